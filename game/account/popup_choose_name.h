#pragma once

#include "game/ui/popups/base_popup.h"

class ApiResponse;
class Image;
class TextInput;
class TransformToggle;
class UILabel;

// Where the player chooses the name that friends and leaderboards know him by. The backend judges it and
// keeps it for him. His first is free; a change costs gems, which are taken once it has been accepted.
class PopupChooseName : public BasePopup<PopupChooseName> {
public:
    static void Layout(Describe<PopupChooseName> d);

    using NameCallback = std::function<void(const std::string&)>;

    // The callback hears of his first name, whenever he gets it.
    void ShowNamePopup(NameCallback callback = {});
    void OnNameSubmit();
    // Without charge. One that he is given, as by a tournament, leaves him his free choice.
    static void CreatePlayerName(const std::string& name, bool isAuto);

    static std::string TranslateServerMessage(const std::string& text);

    void OnShow() override { Refresh(); }

private:
    void Refresh();
    void ShowButton();
    void SendPlayerNicknameSetApi(const std::string& name);
    void ProcessSetNameResponse(const ApiResponse& response, const std::string& name);
    void UpdateName(const std::string& name);
    void ResetPlayerName(const std::string& name);

    Ref<TextInput> inputField;
    Ref<TransformToggle> SetNameToggle;
    Ref<UILabel> ButtonCostLabel;
    Ref<Image> PlayerProfilePicture;
    NameCallback CallbackWhenNameSet;
    bool isLoading = false;
};
