/*
 * Runs the popup that closes an event: it waits for a free screen, checks that there is still
 * something to settle, then fills its parts from the saved event state and the leaderboard.
 * ShowForEvent sets EventState, on which the other methods depend. Refresh fills the popup as a
 * whole, while Update renews only the button's text, because the final rank can still be on its
 * way; ClaimRewards holds to the same condition.
 */
#include "game/events/popup_event_end.h"

#include "engine/data/text.h"
#include "engine/draw/image.h"
#include "game/data/config/event_trophy_type.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/event_completed_state.h"
#include "game/data/state/event_state.h"
#include "game/events/event_manager.h"
#include "game/events/goal_progress.h"
#include "game/events/popup_event_rewards.h"
#include "game/goals/event_leaderboard_manager.h"
#include "game/goals/leaderboard_texts.h"
#include "game/goals/popup_event_tournament.h"
#include "game/location/location_skin.h"
#include "game/location/location_skin_manager.h"
#include "game/ui/hud/announcements.h"
#include "game/ui/overlay_message.h"
#include "game/ui/progress_bar_animator.h"
#include "game/ui/ui_label.h"

namespace {

std::string Summary(const EventSetting& event, size_t rewards) {
    std::string text =
        rewards == 0
            ? Language::Lookup("event-over-no-reward-description", "The {0} event has come to an end.")
            : Language::Lookup(
                  "event-over-description",
                  "The {0} event has come to an end!  \n \n Tap below to claim {count} rewards.");
    // The name goes in last, so that nothing inside it is taken for a placeholder.
    return Replaced(Replaced(text, "{count}", std::to_string(rewards)), "{0}", Translated(event.Name));
}

}  // namespace

void EarnedEventRewardList::Show(std::vector<EventRewardDrop> rewards) {
    eventRewards = std::move(rewards);
    // An empty list is hidden, and PopupEventEnd::Update reads this to choose between the claim
    // and the ok text.
    object().SetActive(!eventRewards.empty());
    DestroyDisplayItems();
    Refresh();
}

void PopupEventEnd::Layout(Describe<PopupEventEnd> d) {
    using P = PopupEventEnd;
    d.Field("TitleLabel", &P::TitleLabel)
        .Field("DescriptionLabel", &P::DescriptionLabel)
        .Field("CollectLabel", &P::CollectLabel)
        .Field("TrophyEarnedRoot", &P::TrophyEarnedRoot)
        .Field("TrophyEarnedImage", &P::TrophyEarnedImage)
        .Field("LocationSceneRoot", &P::LocationSceneRoot)
        .Field("LBPlacementLabel", &P::LBPlacementLabel)
        .Field("LBPlacementBubbleRoot", &P::LBPlacementBubbleRoot)
        .Field("LBResultBtnRoot", &P::LBResultBtnRoot)
        .Field("RewardList", &P::rewardList)
        .Field("ProgressRoot", &P::progressRoot)
        .Field("ProgressBar", &P::progresBar)
        .Field("RewardCountText", &P::rewardCountText)
        .Action("ClaimRewards", &P::ClaimRewards)
        .Action("ViewRewards", &P::ViewRewards)
        .Action("ViewLeaderboardResultsPressed", &P::ViewLeaderboardResultsPressed);
}

// The final rank may arrive while the popup is up.
void PopupEventEnd::Start() {
    GameEvents::OnEventLeaderboardDataUpdated.Add(this,
                                                  &PopupEventEnd::GameEvents_OnEventLeaderboardDataUpdated);
}

// EventState must be set; the result can still be null, which ShowWhenFree and ViewRewards test
// for.
Ptr<const EventSetting> PopupEventEnd::eventSetting() const { return EventState->eventSetting(); }

void PopupEventEnd::ShowForEvent(Shared<::EventState> event) {
    EventState = std::move(event);
    // Ends an earlier wait, so a second call before the popup shows leaves just one routine, for
    // the newer event.
    StopAllRoutines();
    StartRoutine(ShowWhenFree());
}

Routine PopupEventEnd::ShowWhenFree() {
    co_await Until([] { return Announcements::IsScreenFree(); });
    bool isKnown = eventSetting() && eventSetting()->BalanceSettings();
    // Tested after the wait, as the rewards may have been collected meanwhile. Past this line the
    // setting is known, so Refresh uses it without a test.
    if (!isKnown || !EventState->HasEventEnded() || EventState->HasCollectedRewards) co_return;
    Show();
    Refresh();
    // Comes after Refresh because the button's text depends on whether the reward list is showing.
    Update();
}

void PopupEventEnd::Refresh() {
    TitleLabel->SetText(Translated(eventSetting()->Name));
    ShowRewards();
    ShowProgress();
    ShowTrophy();
    ShowSceneArt();
    ShowPlacement();
}

void PopupEventEnd::ShowRewards() {
    std::vector<EventRewardDrop> rewards;
    // Goals without a setting or a reward are left out, so the text counts what the list shows: of
    // 4 cleared goals, one of them without a reward, it says 3.
    for (auto& goal : EventState->AllClearedGoals())
        if (auto setting = goal->RewardSetting(); setting && IsPresent(setting->Reward))
            rewards.push_back(*setting->Reward);
    // The count must be taken before the rewards are moved into the list.
    DescriptionLabel->SetText(Summary(*eventSetting(), rewards.size()));
    rewardList->Show(std::move(rewards));
}

void PopupEventEnd::ShowProgress() {
    auto& goals = EventState->RewardGoalState;
    progressRoot->SetActive(!goals.empty());
    if (goals.empty()) return;
    // The last goal stands for the track as a whole: with 12 of 20 the bar runs from 0 to 0.6. The
    // return above is needed, since back() requires a list that isn't empty.
    GoalProgress progress{goals.back()->CurrentValue(), goals.back()->GoalTarget()};
    rewardCountText->SetText(progress.Text());
    progresBar->LerpFillValue(0, progress.Share());
}

void PopupEventEnd::ShowTrophy() {
    std::string trophy = EventState->HighestTrophyEarned();
    TrophyEarnedRoot->SetActive(trophy != EventTrophyType::None);
    if (trophy != EventTrophyType::None)
        TrophyEarnedImage->SetSprite(EventCompletedState::GetTrophySprite(trophy));
}

void PopupEventEnd::ShowSceneArt() {
    // Removes the art of an earlier showing. The skin arrives by callback, and one that is missing
    // or has no scene art adds nothing.
    LocationSceneRoot->DestroyChildren();
    locationSkinManager()->GetBySkinIdAsync(eventSetting()->LocationSkinId(), [this](Ref<LocationSkin> skin) {
        if (skin && skin->UISceneArt) Copy(*skin->UISceneArt.Find(), *LocationSceneRoot).SetActive(true);
    });
}

void PopupEventEnd::ShowPlacement() {
    auto leaderboard = EventLeaderboardManager::ActiveEventLeaderboardState();
    // A rank of 0 hides the bubble but keeps the results button, which needs only a leaderboard.
    LBPlacementBubbleRoot->SetActive(leaderboard && leaderboard->PlayerRank() > 0);
    LBResultBtnRoot->SetActive(bool(leaderboard));
    if (!leaderboard) return;
    std::string rank = "<b><color=#419A4E>" + std::to_string(leaderboard->PlayerRank()) + "</color></b>";
    LBPlacementLabel->SetText(Replaced(
        Language::Lookup("event-leaderboard-placement", "You also placed {0} in the Event Cash Leaderboard!"),
        "{0}", rank));
}

void PopupEventEnd::Update() {
    if (!IsVisible()) return;
    if (EventLeaderboardManager::IsFinalRankAwaited())
        CollectLabel->SetText(Language::Lookup("loading", "Loading…"));
    else
        CollectLabel->SetText(rewardList->object().Active()
                                  ? Language::Lookup("claim-rewards", "Claim Rewards")
                                  : Language::Lookup("ok", "Ok"));
}

void PopupEventEnd::ClaimRewards() {
    // Nothing is collected while the final rank is awaited; the popup stays open so that the
    // player can press again.
    if (EventLeaderboardManager::IsFinalRankAwaited())
        return overlayMessage()->Show(LeaderboardTexts::UpdateFailed());
    eventManager()->CollectRewardsForEvent(EventState);
    Hide();
}

void PopupEventEnd::ViewRewards() {
    if (auto event = eventSetting()) PopupEventRewards::Instance()->ShowForEvent(*event);
}

void PopupEventEnd::ViewLeaderboardResultsPressed() { PopupEventTournament::Instance()->Show(); }
