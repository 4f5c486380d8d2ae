/*
 * Answers questions about a live event by joining its own row with the balance document it points
 * to, the player's state and test groups. BalanceKey picks the document, and type, skin, icon,
 * rewards and location all go through BalanceSettings. That may give null, so the methods fall
 * back to the event's own values or to nothing. The reward track and the location are built on
 * first use and cached in mutable members.
 */
#include "game/data/config/rows/event_setting.h"

#include "engine/data/numbers.h"
#include "engine/data/text.h"
#include "game/app/test_group_manager.h"
#include "game/core/asset_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/currency_skin.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/event_balance_manager.h"
#include "game/data/config/loading/kept.h"
#include "game/data/config/period.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"

namespace {

// Players of this test may join events early.
bool UnlocksEarly() { return TestGroupManager::IsInGroup("adjusted_event_unlock"); }

}  // namespace

// The choice holds for as long as the player takes part.
bool EventSetting::UsesAltBalanceKey() const {
    // A saved state for this event outranks the test group, so a later group change can't swap the
    // balance in the middle of the event. Without a game or such a state, the current group
    // decides.
    if (auto game = gameState()) {
        if (auto* state = game->AllEventState.Find(Key)) return (*state)->WasAssignedAltBalanceKeyAtStart;
    }
    return TestGroupManager::IsInGroup(BalanceTestGroupKey());
}

const std::string& EventSetting::BalanceKey() const {
    // The empty check comes first, so an event without an alternative never asks for the group.
    // Both branches are members, which makes it valid to return a reference.
    return !BalanceKeyAlt.empty() && UsesAltBalanceKey() ? BalanceKeyAlt : BalanceKeyDefault;
}

Ptr<const EventBalanceSetting> EventSetting::BalanceSettings() const {
    return EventBalanceManager::GetEventBalance(BalanceKey());
}

std::string EventSetting::EventType() const {
    auto balance = BalanceSettings();
    // Without a balance the type is empty, so IsCardEvent() is false as well.
    return balance ? balance->EventType : "";
}

bool EventSetting::IsCardEvent() const { return EventType() == EventTypes::EventGear; }

// Stays false while the balance is missing, even if a leaderboard group is set.
bool EventSetting::IsTournamentEvent() const { return BalanceSettings() && !LeaderboardRewardGroup.empty(); }

int64_t EventSetting::EndTimestamp() const {
    // A duration always wins over the fixed end. With a start of 1000 and 3 days, the end is 1000
    // + 259200 = 260200; with neither a duration nor a fixed end, it equals the start.
    if (DurationSeconds() <= 0 && EndTimestampDeprecated > 0) return EndTimestampDeprecated;
    return StartTimestamp + DurationSeconds();
}

int64_t EventSetting::TimeRemaining() const { return Period{StartTimestamp, EndTimestamp()}.TimeRemaining(); }
bool EventSetting::IsEventLive() const { return Period{StartTimestamp, EndTimestamp()}.IsNow(); }
bool EventSetting::HasEventStarted() const { return TimeManager::Time() >= StartTimestamp; }
// The start is checked too, so that an event still to come never counts as ended.
bool EventSetting::HasEventEnded() const { return HasEventStarted() && TimeRemaining() <= 0; }

std::string EventSetting::LocationSkinId() const {
    // The balance is fetched only when the event has no skin of its own. If it is missing, the
    // empty id is returned.
    auto balance = locationSkinId.empty() ? BalanceSettings() : nullptr;
    return balance ? balance->DefaultLocationSkin : locationSkinId;
}

std::string EventSetting::IconName() const {
    auto balance = iconName.empty() ? BalanceSettings() : nullptr;
    return balance ? balance->DefaultIcon : iconName;
}

std::string EventSetting::EventRequiredLocationUnlocked() const {
    return UnlocksEarly() ? "1" : requiredLocation;
}

int EventSetting::RequiredTableUnlocked() const {
    const DefaultSettings& defaults = *defaultSettings();
    // The test group comes before the event's own number.
    if (UnlocksEarly()) return defaults.AdjustedRequiredTableUnlockedForEvent;
    // Empty or unreadable text counts as not set, and the default for all events applies.
    if (auto own = ParseNumber<int>(requiredTables)) return *own;
    return ParseNumber<int>(defaults.DefaultRequiredTableUnlockedForEvent).value_or(0);
}

std::string EventSetting::EventUnlockRequirementMessage() const {
    std::string required = EventRequiredLocationUnlocked();
    // Without a location of its own, the renovation demand is measured at location "2".
    if (required.empty()) required = "2";
    auto* location = gameState()->AllGrowLocationsState.Find(required);
    // Renovation levels count from 1, so a prestige count of 2 is level 3. If level 3 is required,
    // that player gets the general location message, while a count of 1 gives the renovation text.
    // A location not yet in the state counts as level 1.
    if ((location ? (*location)->PrestigeCount : 0) + 1 >= EventRequiredRenoUnlocked)
        return RequiredLocationMessage();

    auto setting = gameSettingsManager()->FindLevelSettings(required);
    std::string text =
        Language::Lookup("event-req-reno", "Renovate {0} to Renovation level {1} to join this event!");
    text = Replaced(text, "{0}", setting ? Translated(setting->Name) : "");
    return Replaced(text, "{1}", std::to_string(EventRequiredRenoUnlocked));
}

std::string EventSetting::RequiredLocationMessage() {
    auto settings = gameSettingsManager();
    // Locations are found by text id, so the number from the defaults is converted first.
    auto location = settings->FindLevelSettings(std::to_string(settings->Defaults().EventRequiredLocation));
    return Replaced(Language::Lookup("event-req-location", "Reach {0} to unlock events"), "{0}",
                    location ? Translated(location->Name) : "");
}

// Several events share a balance document, but each gives its own cards: a step whose card the event chooses
// is copied for it.
const Rows<EventRewardSetting>& EventSetting::Rewards() const {
    auto balance = BalanceSettings();
    // The list is rebuilt only when the balance pointer changes. A caller holding the reference
    // will then see new contents.
    if (balance == rewardsSource) return rewards;
    rewardsSource = balance;
    rewards.clear();
    if (!balance) return rewards;
    for (const EventRewardSetting& step : balance->EventRewardSettings) {
        // Only the reward for the end of the event is examined; a step without one has an empty
        // type and is used as it is.
        std::string type = step.Reward ? step.Reward->RewardType() : "";
        if (type == RewardDropTypes::CardReward1 || type == RewardDropTypes::CardReward2) {
            // The balance row is shared, so choosing the card in place would change it for the
            // other events too.
            EventRewardSetting own = step;
            own.Reward->ChooseCard(type == RewardDropTypes::CardReward1 ? RewardCard1 : RewardCard2);
            // The list holds pointers, and the local copy ends with this block, so Keep has to
            // give it a lasting place.
            rewards.push_back(&Keep(std::move(own)));
        } else {
            rewards.push_back(&step);
        }
    }
    return rewards;
}

Ptr<const EventRewardSetting> EventSetting::FindReward(std::string_view rewardKey) const {
    // Searches the event's own list rather than the balance, so the chosen cards are included. The
    // first match wins.
    for (const EventRewardSetting* step : Rewards())
        if (step->Key == rewardKey) return step;
    return nullptr;
}

Ptr<const LevelSettings> EventSetting::LocationSetting() const {
    // While there is no balance nothing is cached, so a later call tries again.
    if (!location && BalanceSettings()) {
        LevelSettings made;
        made.LocationId = Key;
        made.Name = Name;
        // An event with key "spring" gets the balance id "spring.1".
        made.BalanceId = Key + ".1";
        // Skin and icon are copied at this moment; later changes to them show only after
        // ClearCache().
        made.SkinId = LocationSkinId();
        made.IconName = IconName();
        location = &Keep(std::move(made));
    }
    return location;
}

Ref<CurrencySkin> EventSetting::CurrencySkin() const {
    // The leading :: is needed because the method has the same name as the class and hides it
    // here.
    return assetManager()->FindPrefab<::CurrencySkin>(CashSkinName);
}

Ptr<const Sprite> EventSetting::DefaultIcon() { return assetManager()->FindSprite("Event-Trophy-Icon"); }

Ptr<const Sprite> EventSetting::EventIcon() const {
    std::string name = IconName();
    // Without an icon name, a skin "beach" leads to "beach-icon". The default icon is handed along
    // as the fallback.
    return assetManager()->FindSprite(name.empty() ? LocationSkinId() + "-icon" : name, DefaultIcon());
}
