#pragma once

#include "game/ui/popups/base_popup.h"

class TextInput;
struct InviteClaimResult;

// Takes a friend's code. It closes as soon as the code is sent; what came of it is told later.
class PopupAddFriend : public BasePopup<PopupAddFriend> {
public:
    static void Layout(Describe<PopupAddFriend> d);

    // Only the backend can tell.
    static bool IsCodeValid(std::string_view) { return true; }

    void ShowInvitePopup() { Show(); }
    void OnCodeSubmit();

    void OnShow() override;

private:
    static void OnInviteClaimResult(const InviteClaimResult& result);

    Ref<TextInput> inputField;
};
