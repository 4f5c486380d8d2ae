#pragma once

#include "engine/routine/routine.h"
#include "game/data/config/rows/event_reward_setting.h"
#include "game/data/state/saved_record.h"
#include "game/events/event_reward_tile.h"
#include "game/ui/popups/base_popup.h"
#include "game/ui/ui_list_controller.h"

class EventState;
class ProgressBarAnimator;
class TournamentLeaderboardState;
struct EventSetting;

// The rewards that wait at the end of an event, a tile for each.
class EarnedEventRewardList : public UIListController<EventRewardTile, EventRewardDrop> {
public:
    void Show(std::vector<EventRewardDrop> rewards);

    std::vector<EventRewardDrop> GetDataItems() override { return eventRewards; }
    void RefreshDisplayItem(EventRewardTile& tile, const EventRewardDrop& reward) override {
        tile.Init(reward);
    }

private:
    std::vector<EventRewardDrop> eventRewards;
};

// Tells the player that an event is over, how far he came and what he has won, and lets him claim it, once
// his final rank is known. Closed without a claim, it can be opened again from the HUD.
class PopupEventEnd : public BasePopup<PopupEventEnd> {
public:
    static void Layout(Describe<PopupEventEnd> d);

    Shared<::EventState> EventState;

    // Once nothing else is on the screen, and if the event is over and unclaimed by then.
    void ShowForEvent(Shared<::EventState> event);
    void ClaimRewards();
    void ViewRewards();
    void ViewLeaderboardResultsPressed();
    Ptr<const EventSetting> eventSetting() const;

    void Start();
    void Update();

private:
    Routine ShowWhenFree();
    void Refresh();
    void ShowRewards();
    void ShowProgress();
    void ShowTrophy();
    void ShowSceneArt();
    void ShowPlacement();
    void GameEvents_OnEventLeaderboardDataUpdated(TournamentLeaderboardState*) { ShowPlacement(); }

    Ref<UILabel> TitleLabel, DescriptionLabel, CollectLabel, LBPlacementLabel, rewardCountText;
    Ref<Object> TrophyEarnedRoot, LocationSceneRoot, LBPlacementBubbleRoot, LBResultBtnRoot, progressRoot;
    Ref<Image> TrophyEarnedImage;
    Ref<EarnedEventRewardList> rewardList;
    Ref<ProgressBarAnimator> progresBar;
};
