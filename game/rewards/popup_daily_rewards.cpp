/*
 * Shows the calendar of daily rewards and collects the next one, directly or after a rewarded
 * video. OnShow refreshes the list, picks the button that fits the player and rolls to the current
 * day; Update then keeps the button sprites in step with the timer. Both buttons lead to
 * CollectButtonClicked, the video one by way of OnVideoEnded.
 */
#include "game/rewards/popup_daily_rewards.h"

#include "engine/motion/tween.h"
#include "engine/ui/button.h"
#include "game/boosts/ad_manager.h"
#include "game/core/date_time_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/rewards/daily_reward_calendar.h"
#include "game/ui/countdown_label.h"
#include "game/ui/transform_toggle.h"

std::vector<Ptr<const DailyRewardSetting>> DailyRewardsList::GetDataItems() {
    std::vector<Ptr<const DailyRewardSetting>> days;
    // The days are pointed to, not copied, so the list is good only as long as the calendar's rows
    // stay where they are.
    for (const DailyRewardSetting& day : DailyRewardCalendar::GetAllDailyRewards()) days.push_back(&day);
    return days;
}

void DailyRewardsList::RefreshDisplayItem(DailyRewardItem& row, const Ptr<const DailyRewardSetting>& day) {
    // Drawing the row is what sets PendingReward; between refreshes of the list it keeps its last
    // value.
    if (DailyRewardCalendar::IsNextReward(*day) &&
        TimeManager::TimeSince(gameState()->LastDailyRewardCollectTime) >= SecondsPerDay)
        PendingReward = day;
    row.RewardSetting = day;
    row.Refresh();
}

void PopupDailyRewards::Layout(Describe<PopupDailyRewards> d) {
    using P = PopupDailyRewards;
    d.Field("RewardsList", &P::RewardsList)
        .Field("TimeUntilNext", &P::TimeUntilNext)
        .Field("CollectButtonToggle", &P::CollectButtonToggle)
        .Field("ReadySprite", &P::ReadySprite)
        .Field("WaitingSprite", &P::WaitingSprite)
        .Action("CollectButtonClicked", &P::CollectButtonClicked)
        .Action("AdViewClicked", &P::AdViewClicked);
}

bool PopupDailyRewards::IsRewardActive() { return DailyRewardCalendar::HasTimerExpired(); }

void PopupDailyRewards::OnShow() {
    // A function instead of a number, so the label can ask for the time left again.
    TimeUntilNext->SecondsLeft = [] { return double(DailyRewardCalendar::SecondsUntilNext()); };
    RewardsList->Refresh();
    RefreshCollectButton();
    VerticalScrollTo(GetRowYPosition(gameState()->GetDailyRewardIndex()), 1);
}

void PopupDailyRewards::Update() {
    if (!IsVisible()) return;
    for (Button* button : CollectButtonToggle->AllBelow<Button>())
        button->Graphic()->SetSprite(IsRewardActive() ? ReadySprite : WaitingSprite);
}

void PopupDailyRewards::RefreshCollectButton() {
    CollectButtonToggle->Show(GameStateQuery::IsPlayerGeneratingRevenue() ? "Collect" : "AdCollect");
}

float PopupDailyRewards::GetRowYPosition(int day) {
    // Day 6 still gives the top, day 7 gives 0.7, day 16 gives 0.41, day 21 gives 0.12, and from
    // day 22 on it is the end.
    if (day < 7) return 1;
    if (day < 12) return 0.7f;
    if (day < 17) return 0.41f;
    return day < 22 ? 0.12f : 0;
}

void PopupDailyRewards::VerticalScrollTo(float normalizedY, float scrollTime) {
    ScrollView& view = *GetBelow<ScrollView>();
    // An earlier roll has to stop first, or two tweens would move the same view. Each roll starts
    // from the end of the calendar, so from day 22 on there is no way left to go.
    StopTweens(view.object());
    view.SetNormalizedY(0);
    StartTween(ScrollYTo(view, normalizedY), scrollTime, EaseType::InOutCubic);
}

void PopupDailyRewards::CollectButtonClicked() {
    if (auto day = DailyRewardCalendar::NextReward()) DailyRewardCalendar::Collect(*day);
    if (IsVisible()) Hide();
}

void PopupDailyRewards::AdViewClicked() {
    // No video is asked for while there is nothing to collect.
    if (!IsRewardActive() || !DailyRewardCalendar::NextReward()) return CollectButtonClicked();
    CollectButtonToggle->Show("Loading");
    // The video can outlast the popup, so the callback holds a Ref and tests it before use.
    AdManager::Instance()->ShowRewardedVideo("daily_free_reward", [self = Ref(this)](bool isRewarded) {
        if (self) self->OnVideoEnded(isRewarded);
    });
}

// The popup may have been closed since.
void PopupDailyRewards::OnVideoEnded(bool isRewarded) {
    if (isRewarded)
        CollectButtonClicked();
    else
        AdManager::ShowVideoError();
    // Replaces the "Loading" state, also after a video that failed.
    RefreshCollectButton();
}
