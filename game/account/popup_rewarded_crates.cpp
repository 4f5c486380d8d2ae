/*
 * Shows the crates earned by inviting friends and lets the player open those that wait for him.
 * Whether a crate is unlocked or collected is worked out from the referral count and the collected
 * ids in the game state, so Refresh must follow a change of either. The popup around them tells
 * how many friends the next crate needs and shows the invite code, which may arrive only after
 * opening.
 */
#include "game/account/popup_rewarded_crates.h"

#include "engine/draw/image.h"
#include "engine/text/name_text.h"
#include "game/account/invite_manager.h"
#include "game/app/analytics_manager.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/crate_skin.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/rewards/popup_crate_open.h"
#include "game/ui/overlay_message.h"
#include "game/ui/ui_label.h"

void ReferralCrate::Layout(Describe<ReferralCrate> d) {
    using C = ReferralCrate;
    d.Field("Ground", &C::Ground)
        .Field("Icon", &C::Icon)
        .Field("ReferralRequirement", &C::ReferralRequirement)
        .Field("LightRays", &C::LightRays)
        .Field("Checkmark", &C::Checkmark)
        .Field("AlertIcon", &C::AlertIcon)
        .Action("CollectCrate", &C::CollectCrate);
}

bool ReferralCrate::IsUnlocked(const ReferralRewardSetting& reward) {
    // The required number itself is enough: a crate for 3 friends opens with the third.
    return gameState()->TotalReferralCount >= reward.RequiredFriendCount;
}

bool ReferralCrate::IsCollected(const ReferralRewardSetting& reward) {
    // Goes by the id of the reward, so a changed id would make a collected crate count as new.
    return std::ranges::count(gameState()->ReferralCrateIdsCollected, reward.Id) > 0;
}

void ReferralCrate::Init(const ReferralRewardSetting& reward) {
    RewardSetting = reward;
    Icon->SetSprite(CrateSkinsPrefab::Icon(reward.CrateReward));
    ReferralRequirement->SetText(std::to_string(reward.RequiredFriendCount));
    Refresh();
}

void ReferralCrate::Refresh() {
    // Gives three looks: locked is faint, waiting is larger with rays and alert, and unlocked but
    // no longer waiting has the checkmark.
    bool isUnlocked = IsUnlocked(RewardSetting), isWaiting = IsWaiting(RewardSetting);
    // Waiting is tested first, since such a crate would otherwise get the look of an unlocked one.
    Ground->SetSprite(FindSprite(isWaiting ? "row-chosen" : isUnlocked ? "row-disabled" : "row"));
    Icon->SetAlpha(isUnlocked ? 1 : 0.3f);
    Icon->object().SetLocalScale(isWaiting ? 1.2f : 1);
    LightRays->SetActive(isWaiting);
    AlertIcon->SetActive(isWaiting);
    Checkmark->SetActive(isUnlocked && !isWaiting);
}

// An event has crates of its own: there this one would be empty.
void ReferralCrate::CollectCrate() {
    auto chest = CrateSettingsQuery::ChestOfLook(RewardSetting.CrateReward);
    // A click on a locked or collected crate does nothing, nor does one for which no chest has the
    // right look.
    if (!chest || !IsWaiting(RewardSetting)) return;
    if (EventManager::IsCurrentLocationEvent())
        return overlayMessage()->Show(
            Language::Lookup("referral-crate-at-home", "This crate waits for you in your own shop"));
    // The crate is marked as collected inside the function handed over, not before, so until that
    // runs it still counts as waiting.
    PopupCrateOpen::Instance()->OpenLootBox(chest->LootBoxId, {}, [this] {
        analyticsManager()->Send("referral_reward_collect", {{"reward_id", RewardSetting.Id}});
        gameState()->ReferralCrateIdsCollected.push_back(RewardSetting.Id);
        return true;
    });
    Refresh();
}

std::vector<ReferralRewardSetting> ReferralCrateList::GetDataItems() {
    return gameSettingsManager()->FindFriendReferralCrates();
}

void PopupRewardedCrates::Layout(Describe<PopupRewardedCrates> d) {
    using P = PopupRewardedCrates;
    d.Field("NextRequiredReferralCount", &P::NextRequiredReferralCount)
        .Field("RulesLabel", &P::RulesLabel)
        .Action("InviteClicked", &P::InviteClicked);
}

bool PopupRewardedCrates::IsCrateUncollected() {
    return std::ranges::any_of(gameSettingsManager()->FindFriendReferralCrates(), ReferralCrate::IsWaiting);
}

Ptr<const ReferralRewardSetting> PopupRewardedCrates::GetNextCrate() {
    // Takes the first locked one in the order of the settings, so it is the nearest goal only if
    // they are sorted by friend count. Null means that all are unlocked.
    return FirstWhere(gameSettingsManager()->FindFriendReferralCrates(),
                      std::not_fn(ReferralCrate::IsUnlocked));
}

void PopupRewardedCrates::Start() {
    // The invite code can come or change while the popup is open, and the rules contain it.
    InviteManager::OnInviteUpdated.Add(this, &PopupRewardedCrates::ShowRules);
}

void PopupRewardedCrates::OnShow() {
    NextRequiredReferralCount->SetText(NextCrateText());
    // Drawn at once with the code known so far; the query after it may bring a newer one.
    ShowRules();
    InviteManager::Instance()->QueryForInviteUrl();
}

std::string PopupRewardedCrates::NextCrateText() {
    auto next = GetNextCrate();
    if (!next) return Language::Lookup("popup-invite-done", "All friend crates unlocked!");
    // Always above 0, because the crate is still locked: one for 5 friends with 3 referred leaves
    // 2. The same number chooses between singular and plural.
    int missing = next->RequiredFriendCount - gameState()->TotalReferralCount;
    std::string text =
        Language::Lookup("popup-invite-next", "Need <color=#a5e08a>{0}</color> more {1} for next Crate");
    return Replaced(Replaced(text, "{0}", std::to_string(missing)), "{1}",
                    Language::LookupPlural("friend", "friends", missing, "Friend", "Friends"));
}

void PopupRewardedCrates::ShowRules() {
    std::string code = InviteManager::CachedInviteCode();
    std::string rules = Language::Lookup(
        "popup-invite-rules",
        "Earn more when you invite your friends to play Plantaro! Every new player you refer will get you "
        "closer to a free crate when they use your friend code ({0}). Only new installs will apply!");
    // Dots hold the place until a code is known. Tags are taken out of the code, since it stands
    // inside colour tags of the label.
    RulesLabel->SetText(Replaced(
        rules, "{0}", "<color=#3e9c58>" + (code.empty() ? "..." : ShortenedWithoutTags(code)) + "</color>"));
}

void PopupRewardedCrates::InviteClicked() { InviteManager::Instance()->StartInviteFlow(); }
