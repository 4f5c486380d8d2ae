/*
 * Draws one chest as locked, ready or claimed and acts on a tap by the same three cases. The state
 * is not stored: HasClaimed and IsReadyToClaim ask the goal manager each time, so Refresh must run
 * again after a change. The two lists at the end differ only in which chests they ask for.
 */
#include "game/goals/popup_goals_chests.h"

#include "engine/motion/tween.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/goal_reward_schedule_setting.h"
#include "game/data/config/rows/loot_box_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/rewards/skinned_crate_icon.h"
#include "game/store/popup_chest_info.h"
#include "game/ui/overlay_message.h"
#include "game/ui/ui_label.h"

void PopupGoalsChestUI::Layout(Describe<PopupGoalsChestUI> d) {
    using C = PopupGoalsChestUI;
    d.Field("PointsRequiredLabel", &C::PointsRequiredLabel)
        .Field("Icon", &C::Icon)
        .Field("Background", &C::Background)
        .Field("ShowIfClaimed", &C::ShowIfClaimed)
        .Field("ShowIfReady", &C::ShowIfReady)
        .Field("HideIfClaimed", &C::HideIfClaimed)
        .Action("Tapped", &C::Tapped);
}

void PopupGoalsChestUI::Init(const GoalRewardScheduleSetting* chest) {
    RewardSetting = chest;
    Refresh();
}

LootBoxSetting PopupGoalsChestUI::LootBox() const {
    return gameSettingsManager()->FindLootBox(RewardSetting->LootBoxId);
}

void PopupGoalsChestUI::Refresh() {
    // Points stay after a claim, so a claimed chest is still full and the claim must be looked at
    // first. With 60 points, a chest for 50 is ready before the claim and neither ready nor locked
    // after it.
    bool isClaimed = HasClaimed(), isLocked = !isClaimed && !IsReadyToClaim();
    PointsRequiredLabel->SetText(isLocked ? std::to_string(RewardSetting->RequiredPoints()) : "");
    if (Background) Background->SetActive(isLocked);
    for (auto& part : ShowIfClaimed) part->SetActive(isClaimed);
    for (auto& part : ShowIfReady) part->SetActive(!isClaimed && !isLocked);
    for (auto& part : HideIfClaimed) part->SetActive(!isClaimed);
    // Set before the icon's own Refresh, which draws by it.
    Icon->SkinType = LootBox().CrateSkinType();
    Icon->Refresh();
    AnimateIcon();
}

void PopupGoalsChestUI::AnimateIcon() {
    Object& icon = Icon->object();
    // Refresh comes here again and again; without the stop, endless wobbles would pile up, and
    // without the reset a chest claimed in mid-swing would stay tilted.
    StopTweens(icon);
    icon.SetLocalAngle(0);
    if (HasClaimed() || !IsReadyToClaim()) return;
    // One round takes 1.9 seconds, 1.5 of them at rest. The middle turn covers 20 degrees and so
    // gets twice the time of the others.
    StartTween(icon)
        .Wait(1.5f)
        .Then(TurnTo(icon, 10), 0.1f)
        .Then(TurnTo(icon, -10), 0.2f)
        .Then(TurnTo(icon, 0), 0.1f)
        .Loop(-1);
}

// The claim methods leave the check of the points to their caller, and this is where it is made.
void PopupGoalsChestUI::Tapped() {
    if (HasClaimed()) return overlayMessage()->Show(Language::Lookup("already-claimed", "Already claimed!"));
    if (!IsReadyToClaim()) return PopupChestInfo::Instance()->ShowInfoForLootBox(LootBox());
    if (RewardSetting->IsDaily())
        MainGameGoalManager::ClaimDailyReward(*RewardSetting);
    else
        MainGameGoalManager::ClaimWeeklyReward(*RewardSetting);
    Refresh();
}

std::vector<const GoalRewardScheduleSetting*> PopupGoalsDailyChestList::GetDataItems() {
    return MainGameGoalManager::Chests("daily");
}

std::vector<const GoalRewardScheduleSetting*> PopupGoalsWeeklyChestList::GetDataItems() {
    return MainGameGoalManager::Chests("weekly");
}
