/*
 * Describes one scheduled event: its time span, what a player needs to join, and the keys that
 * lead to its balance, cards and currency look. Values with a fallback are private and read
 * through methods, while the rest are public. The const methods can fill the caches at the end of
 * the struct, so reading an event may change it.
 */
#pragma once

#include <cstdint>
#include <string>

#include "game/core/base_non_component.h"
#include "game/data/config/rows.h"
#include "game/data/config/rows/event_reward_setting.h"

class CurrencySkin;
struct EventBalanceSetting;
struct LevelSettings;
struct Sprite;

struct EventTypes {
    static constexpr const char* EventGear = "EventGear";
};

// A live event: when it runs, and where its shop and rewards stand.
struct EventSetting : BaseNonComponent {
    std::string Key;
    std::string Name;
    int64_t StartTimestamp = 0;
    int64_t EndTimestampDeprecated = 0;  // counts only without a duration
    std::string BalanceKeyDefault;
    // Empty when the event has no alternative balance.
    std::string BalanceKeyAlt;
    std::string LeaderboardRewardGroup;
    std::string CashSkinName = "EventCash";
    int DurationDays = 0;
    std::string RewardCard1;
    std::string RewardCard2;
    // Compared with the prestige count plus one, so 0 and 1 both demand nothing.
    int EventRequiredRenoUnlocked = 0;

    const std::string& EventId() const { return Key; }
    const std::string& CountryId() const { return Key; }

    // The test group is named after the event: "spring" gives "spring_alt".
    std::string BalanceTestGroupKey() const { return Key + "_alt"; }
    bool UsesAltBalanceKey() const;
    const std::string& BalanceKey() const;
    Ptr<const EventBalanceSetting> BalanceSettings() const;
    std::string EventType() const;
    bool IsCardEvent() const;
    bool IsCardBasedEvent() const { return IsCardEvent(); }
    bool IsTournamentEvent() const;

    // The 64-bit factor keeps the product from overflowing an int, which would happen from 24856
    // days on.
    int64_t DurationSeconds() const { return int64_t{86400} * DurationDays; }
    int64_t EndTimestamp() const;
    int64_t TimeRemaining() const;
    bool IsEventLive() const;
    bool HasEventStarted() const;
    bool HasEventEnded() const;

    std::string LocationSkinId() const;
    std::string IconName() const;
    std::string EventRequiredLocationUnlocked() const;
    // Call ClearCache() after this or SetIconName if LocationSetting() has already been used,
    // since it keeps the old values.
    void SetLocationSkinId(std::string id) { locationSkinId = std::move(id); }
    void SetIconName(std::string name) { iconName = std::move(name); }
    void SetEventRequiredLocationUnlocked(std::string id) { requiredLocation = std::move(id); }
    int RequiredTableUnlocked() const;
    // Why the player may not join yet: this event's own demand, else that of all events.
    std::string EventUnlockRequirementMessage() const;
    static std::string RequiredLocationMessage();
    // The steps of its reward track, with this event's own cards.
    const Rows<EventRewardSetting>& Rewards() const;
    // Null if no step has that key.
    Ptr<const EventRewardSetting> FindReward(std::string_view rewardKey) const;
    // The event's location, made up once its balance is there.
    Ptr<const LevelSettings> LocationSetting() const;
    // Drops the location alone; the reward list renews itself when the balance changes.
    void ClearCache() const { location = nullptr; }

    // Nothing when its template doesn't exist.
    Ref<::CurrencySkin> CurrencySkin() const;
    static Ptr<const Sprite> DefaultIcon();
    Ptr<const Sprite> EventIcon() const;

    static void Fields(auto& f) {
        using S = EventSetting;
        f("k", &S::Key)("n", &S::Name)("sts", &S::StartTimestamp)("ets", &S::EndTimestampDeprecated);
        f("l", &S::BalanceKeyDefault)("bka", &S::BalanceKeyAlt)("lrg", &S::LeaderboardRewardGroup);
        // Skin and icon go to the private members, so their fallbacks apply to loaded rows too.
        f("ls", &S::locationSkinId)("i", &S::iconName)("cs", &S::CashSkinName)("dd", &S::DurationDays);
        f("sr1", &S::RewardCard1)("sr2", &S::RewardCard2)("erl", &S::requiredLocation);
        f("ert", &S::requiredTables)("err", &S::EventRequiredRenoUnlocked);
    }

private:
    std::string locationSkinId;
    std::string iconName;
    std::string requiredLocation;
    // Kept as text so that an unset value can be told from 0.
    std::string requiredTables;

    // The balance that rewards was built from, compared by pointer to see whether the list is
    // still current.
    mutable Ptr<const EventBalanceSetting> rewardsSource;
    // Points partly into the balance row and partly to copies made for this event.
    mutable Rows<EventRewardSetting> rewards;
    mutable Ptr<const LevelSettings> location;
};
