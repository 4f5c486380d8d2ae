#pragma once

#include "engine/data/shared.h"
#include "engine/routine/routine.h"
#include "game/ui/popups/base_popup.h"

class ApiRequest;
class ApiResponse;
class Image;
class UILabel;

// A saved game in three figures, and the button that goes on with it.
class GameSaveInfoUI : public BaseComponent {
public:
    static void Layout(Describe<GameSaveInfoUI> d);

    Shared<GameState> Save;
    Ref<UILabel> CashBalanceLabel, TimePlayedLabel, TimestampLabel;

    bool IsLocal() const;
    void Refresh();
    // Replaces the game on the device, and boots anew.
    void OnLoadClicked();
};

// Shows the backend's copy beside the game on the device, and leaves the choice to the player. Where he has
// left other games, he can turn to them: to longer ones in the cloud, and to those that he has replaced
// here. After a game was lost it opens by itself at each start, until he has chosen or there is nothing
// to choose from.
class PopupCloudSave : public BasePopup<PopupCloudSave> {
public:
    static void Layout(Describe<PopupCloudSave> d);

    Ref<Object> HasCloudSaveRoot, NoCloudSaveRoot, LoadingRoot;  // one at a time
    Ref<Object> NextCopy;                                        // while there are several
    Ref<Image> CopyPicture;                                      // of where the one on show lies
    Ref<UILabel> CopyTitle, NoCloudSaveLabel;
    Ref<GameSaveInfoUI> CloudSaveInfo, LocalSaveInfo;

    // Which game goes on is the player's to say now, or in a moment: whatever is given to him waits, since it
    // would be gone with the game that he leaves.
    static bool IsChoiceOpen();
    // Why a game can't be loaded whose shop this version doesn't have.
    static std::string NeedsUpdate();

    void Refresh();
    void ShowNextCopy();

    void OnShow() override { Refresh(); }
    void Start();

private:
    // A game was lost, and nobody has looked for its copy since the start.
    bool IsOfferPending() const;
    Routine OfferLostGame();
    void OnFindSaveResponse(const ApiResponse& response);
    // Says why there is none.
    std::string TakeCopies(const ApiResponse& response);
    void AddReplacedGames(bool hasNews);
    void ShowGames();
    void ShowNoGame(const std::string& why);
    void ShowOnly(Ref<Object> root);

    std::shared_ptr<ApiRequest> findSaveRequest;
    std::vector<Shared<GameState>> copies;    // the first one shows
    std::vector<Shared<GameState>> replaced;  // those of them that lie on this device
};
