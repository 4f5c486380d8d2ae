/*
 * Turns the name of a goal type into the object that counts it. MakeGoalProcessor looks the name
 * up in a table and builds the matching class around the goal; with a null goal it builds one that
 * serves only to ask whether a row suits the player. Processors keep no count of their own:
 * CurrentValue reads it afresh on each call, so making a new one loses nothing. Those with a Go
 * button or an eligibility rule in common inherit it, and those for events read from the player's
 * active event.
 */
#include "game/goals/goal_processors.h"

#include "engine/data/text.h"
#include "engine/log.h"
#include "game/account/friend_state_manager.h"
#include "game/account/popup_rewarded_crates.h"
#include "game/account/popup_social.h"
#include "game/boosts/ad_offer_manager.h"
#include "game/boosts/popup_ad_offer.h"
#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/rows/goal_setting.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/rows/milestone_setting.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"
#include "game/events/event_manager.h"
#include "game/goals/main_game_goal_manager.h"
#include "game/goals/popup_tournament_rules.h"
#include "game/goals/tournament_event_manager.h"
#include "game/goals/tournament_skin.h"
#include "game/rewards/daily_reward_calendar.h"
#include "game/rewards/popup_daily_rewards.h"
#include "game/store/popup_store.h"
#include "game/ui/hud/arrow_callout_controller.h"
#include "game/ui/popups/popup_controller.h"

namespace {

// ---- In the shop ----

// Its Go button leads to a station where the player can get on with it.
class ShopGoalProcessor : public BaseGoalProcessor {
public:
    using BaseGoalProcessor::BaseGoalProcessor;
    bool SupportsGoButton() const override { return true; }
    void HandleGoPressed() override {
        // The popups go first, because the arrow points at something in the shop behind them.
        popupController()->HideAll();
        ArrowCalloutController::ScrollToRightMostGrowRoom(IsAboutUnlockedStations());
    }

protected:
    virtual bool IsAboutUnlockedStations() const { return false; }
    // The goal is tested first, since a processor made to judge a row has none. For a tournament
    // goal the derived classes then read the global totals in place of the main ones.
    bool CountsEventsToo() const { return goalState && goalState->IsTournamentGoal; }
};

struct UnlockRowGoalProcessor : ShopGoalProcessor {
    using ShopGoalProcessor::ShopGoalProcessor;
    double CurrentValue() const override {
        return CountsEventsToo() ? gameState()->GlobalTablesPurchased : gameState()->TotalTablesPurchased;
    }
};

// Whether the main game still sells so many station levels of that kind. Another shop always does.
bool AreLeft(int wanted, auto&& isOfThatKind) {
    auto settings = GameAccess::gameSettingsManager();
    int number = GameStateQuery::MainGameLocationNumber();
    auto shop = settings->FindLevelSettings(std::to_string(number));
    auto balance = shop ? shop->BalanceSettings() : nullptr;
    // As long as a following shop is configured, enough levels are taken to be left, and the same
    // goes for missing balance data. Counting is needed only in the last shop.
    if (!balance || settings->FindLevelSettings(std::to_string(number + 1))) return true;
    auto state = GameAccess::gameState()->FindLocationState(std::to_string(number));
    int left = 0;
    for (auto* row : balance->ProductStations) {
        auto station = state ? state->FindProductStationStateByStationId(row->StationId) : nullptr;
        // Starts one above the present level: at level 3 with at most 5, levels 4 and 5 are looked
        // at. A station without a saved state starts from level 1.
        for (int level = (station ? station->Level : 0) + 1; level <= shop->MaxUpgrades(); ++level)
            left += isOfThatKind(*balance, level);
    }
    return left >= wanted;
}

struct UpgradeRowMilestoneGoalProcessor : ShopGoalProcessor {
    using ShopGoalProcessor::ShopGoalProcessor;
    bool IsPlayerEligible(const GoalSetting& row) const override {
        auto isMilestone = [](const LevelBalanceSettings& balance, int level) {
            // Level 1 doesn't count, even if it were listed as a milestone, because a station's
            // levels begin there.
            return level > 1 &&
                   std::ranges::count(balance.MilestoneSettings, level, &MilestoneSetting::Level) > 0;
        };
        // Asks for the highest count, since the target is drawn later and may come out that high:
        // for a row of 2 to 5, five milestones must be left. Tournament rows skip the test, as it
        // looks at the main game alone.
        return row.IsTournamentGoal || AreLeft(row.GoalCountMax(), isMilestone);
    }
    // A milestone is reached by upgrading, so the arrow has to lead to a station that is already
    // unlocked.
    bool IsAboutUnlockedStations() const override { return true; }
    double CurrentValue() const override {
        auto game = gameState();
        return CountsEventsToo() ? game->GlobalTableMilestonesPurchased : game->TotalTableMilestonesPurchased;
    }
};

struct UpgradeRowGoalProcessor : BaseGoalProcessor {
    using BaseGoalProcessor::BaseGoalProcessor;
    bool IsPlayerEligible(const GoalSetting& row) const override {
        // Each level that is left counts, also the first one of a station without a saved state.
        auto isAny = [](const LevelBalanceSettings&, int) { return true; };
        return row.IsTournamentGoal || AreLeft(row.GoalCountMax(), isAny);
    }
    double CurrentValue() const override { return gameState()->TotalTablesUpgraded; }
};

struct UnlockRoomProcessor : BaseGoalProcessor {
    using BaseGoalProcessor::BaseGoalProcessor;
    double CurrentValue() const override { return gameState()->RoomExpansionCount; }
    // Replaces the base's 0 with the number of rooms at the moment the goal is made.
    double StartingCounterForState() const override { return CurrentValue(); }
};

// ---- In the store ----

struct StoreGoalProcessor : BaseGoalProcessor {
    using BaseGoalProcessor::BaseGoalProcessor;
    bool SupportsGoButton() const override { return true; }
    // The goals below share this way to the crates unless they override it.
    void HandleGoPressed() override { PopupStore::Instance()->ShowSection(PopupStoreSections::Crates); }
};

struct OpenCrateGoalProcessor : StoreGoalProcessor {
    using StoreGoalProcessor::StoreGoalProcessor;
    double CurrentValue() const override { return gameState()->TotalCratesOpened; }
};

struct ClaimFreeCrateGoalProcessor : StoreGoalProcessor {
    using StoreGoalProcessor::StoreGoalProcessor;
    double CurrentValue() const override { return gameState()->TotalFreeChestsCollected; }
};

struct ClaimDailyGoalProcessor : StoreGoalProcessor {
    using StoreGoalProcessor::StoreGoalProcessor;
    double CurrentValue() const override { return gameState()->TotalDailyDealsClaimed; }
    // Opens the store without going to the crates, where the base class would lead.
    void HandleGoPressed() override { PopupStore::Instance()->Show(); }
};

struct SpendCurrencyProcessor : BaseGoalProcessor {
    using BaseGoalProcessor::BaseGoalProcessor;
    double StartingCounterForState() const override { return CurrentValue(); }
    double CurrentValue() const override {
        // The currency is named by the goal itself, so this must not be called on a processor made
        // without one.
        std::string currency = goalState->GoalTarget();
        if (currency == "Tokin") return gameState()->TotalTokinsSpent();
        if (currency == "Gem") return gameState()->TotalGemsSpent;
        LogWarning("SpendCurrencyProcessor: Unsure how to track currency spent for: " + currency +
                   ", for goal: " + goalState->GoalId);
        // A currency other than the two above stays at 0, so a goal for it makes no progress.
        return 0;
    }
};

// ---- Videos and visitors ----

struct WatchAdGoalProcessor : BaseGoalProcessor {
    using BaseGoalProcessor::BaseGoalProcessor;
    // Skipped videos count like watched ones, so a VIP player can do the goal too: 3 viewed and 2
    // skipped make 5.
    double CurrentValue() const override { return gameState()->TotalAdsViewed + gameState()->VipAdsSkipped; }
};

struct ClaimAdOfferGoalProcessor : BaseGoalProcessor {
    using BaseGoalProcessor::BaseGoalProcessor;
    double CurrentValue() const override { return gameState()->TotalAdOffersClaimed; }
    // The button is there only while there is an offer to lead to.
    bool SupportsGoButton() const override { return AdOfferManager::IsAdOfferActive(); }
    void HandleGoPressed() override {
        // Looks for the offer again, because it can run out between the drawing of the button and
        // the press.
        if (auto offer = AdOfferManager::ActiveOffer()) PopupAdOffer::Instance()->ShowForOffer(*offer);
    }
};

// ---- On screens of their own ----

struct ClaimDailyLoginGoalProcessor : BaseGoalProcessor {
    using BaseGoalProcessor::BaseGoalProcessor;
    // Not on a day whose reward he has already.
    bool IsPlayerEligible(const GoalSetting& row) const override {
        // The next reward has to come before the daily goals are reset: with 5 hours to the reward
        // and 8 to the reset the goal can be given, with 8 and 5 it can't. Tournament goals aren't
        // tied to that reset and are let through.
        return row.IsTournamentGoal ||
               DailyRewardCalendar::SecondsUntilNext() < MainGameGoalManager::TimeSpanUntilDailyGoalReset();
    }
    double CurrentValue() const override { return gameState()->TotalDailyLoginRewardsClaimed; }
    bool SupportsGoButton() const override { return true; }
    void HandleGoPressed() override { PopupDailyRewards::Instance()->ShowDailyRewards(); }
};

// Only while there is room for more friends.
struct FriendGoalProcessor : BaseGoalProcessor {
    using BaseGoalProcessor::BaseGoalProcessor;
    // Makes no exception for tournament rows, unlike the other eligibility rules here: the limit
    // on friends holds for those as well.
    bool IsPlayerEligible(const GoalSetting&) const override {
        return !FriendStateManager::IsAtMaxNumberOfFriends();
    }
    bool SupportsGoButton() const override { return true; }
};

struct AddFriendProcessor : FriendGoalProcessor {
    using FriendGoalProcessor::FriendGoalProcessor;
    double CurrentValue() const override { return FriendStateManager::FriendCount(); }
    void HandleGoPressed() override { PopupSocial::Instance()->ShowSocialPopup(); }
};

struct InviteFriendProcessor : FriendGoalProcessor {
    using FriendGoalProcessor::FriendGoalProcessor;
    double CurrentValue() const override { return gameState()->TotalInviteShareCount; }
    void HandleGoPressed() override { PopupRewardedCrates::Instance()->ShowRewards(); }
};

struct EarnTournamentPointsGoalProcessor : BaseGoalProcessor {
    using BaseGoalProcessor::BaseGoalProcessor;
    double CurrentValue() const override { return gameState()->TotalTournamentPointsEarned; }
    Ptr<const Sprite> CustomIconSprite() const override {
        // The icon comes from the tournament's skin, with the trophy named here to fall back on.
        return TournamentSkinManager::PointIconOr("HUD-Trophy");
    }
    bool SupportsGoButton() const override { return TournamentEventManager::IsPlayerInActiveTournament(); }
    void HandleGoPressed() override {
        // Asked for again at the press, as the tournament may have ended since the button was
        // drawn.
        if (auto tournament = TournamentEventManager::ActiveTournamentState())
            PopupTournamentRules::Instance()->ShowRules(*tournament);
    }
};

// ---- At an event ----

double EventCount(auto counter) {
    // Callers pass a pointer to the member they want, such as &EventState::SkillPointsEarned, and
    // std::invoke reads it from the event. Without an active event the count is 0, so these goals
    // need no test of their own.
    auto event = EventManager::ActivePlayerEvent();
    return event ? std::invoke(counter, *event) : 0;
}

// A title that names the event; empty while there is none.
std::string EventTitle(std::string_view key, std::string_view english, std::string_view place = "{0}") {
    // This isn't the same question that EventCount asks: a title can name an event for which the
    // count is still 0.
    auto event = EventManager::LiveOrActiveEventSetting();
    // An empty result makes HasCustomTitle false. The place can be chosen because a text may need
    // {0} for something else.
    return event ? Replaced(Language::Lookup(key, english), place, Translated(event->Name)) : "";
}

struct UnlockEventRowGoalProcessor : ShopGoalProcessor {
    using ShopGoalProcessor::ShopGoalProcessor;
    double CurrentValue() const override { return EventCount(&EventState::TotalTablesPurchased); }
    std::string CustomTitle() const override {
        return EventTitle("goal-title-UnlockEventRow", "Unlock tables in {0}");
    }
};

struct UpgradeEventRowGoalProcessor : BaseGoalProcessor {
    using BaseGoalProcessor::BaseGoalProcessor;
    // Counts milestones and not single levels, in keeping with the title below.
    double CurrentValue() const override { return EventCount(&EventState::TotalTableMilestonesPurchased); }
    std::string CustomTitle() const override {
        return EventTitle("goal-title-EventRowMilestone", "Upgrade table milestones in {0}");
    }
};

struct RenovateEventLocationProcessor : BaseGoalProcessor {
    using BaseGoalProcessor::BaseGoalProcessor;
    double CurrentValue() const override {
        auto event = EventManager::ActivePlayerEvent();
        // The count lies with the event's location and not with the event, so the location is
        // looked up by the event's key. If either is missing, the goal stands at 0.
        auto location = event ? gameState()->FindLocationState(event->Key) : nullptr;
        return location ? location->PrestigeCount : 0;
    }
    std::string CustomTitle() const override {
        return EventTitle("goal-title-RenovateEventLocation", "Renovate {0}");
    }
};

struct CollectEventSkillPointsProcessor : BaseGoalProcessor {
    using BaseGoalProcessor::BaseGoalProcessor;
    double CurrentValue() const override { return EventCount(&EventState::SkillPointsEarned); }
    std::string CustomTitle() const override {
        return EventTitle("goal-title-EventSkillPoints", "Earn Skill Points in {0}");
    }
};

struct WatchEventAdGoalProcessor : BaseGoalProcessor {
    using BaseGoalProcessor::BaseGoalProcessor;
    double CurrentValue() const override {
        // Here too the videos that a VIP player skipped count as watched. Both parts are 0 without
        // an active event.
        return EventCount(&EventState::AdsWatchedInEvent) + EventCount(&EventState::EventAdsVIPSkipped);
    }
    std::string CustomTitle() const override { return EventTitle("goal-title-EventAds", "Watch ads in {0}"); }
};

class CollectEventTokinsProcessor : public BaseGoalProcessor {
public:
    using BaseGoalProcessor::BaseGoalProcessor;
    double CurrentValue() const override { return EventCount(&EventState::TokinsEarned); }
    Ptr<const Sprite> CustomIconSprite() const override { return assetManager()->FindSprite("Icon-Tokins"); }
    std::string CustomTitle() const override {
        // Filled in two passes: EventTitle puts the event's name at {1} and leaves {0} for the
        // name of the tokins. With the default place the event's name would land at {0}. An empty
        // title stays empty through the second pass.
        return Replaced(EventTitle("goal-title-EventTokins", "Earn {0} in {1}", "{1}"), "{0}", TokinsName());
    }

private:
    static std::string TokinsName() {
        auto event = EventManager::LiveOrActiveEventSetting();
        // The plain word is used until the event has a saved state. The null test has to stand
        // first, because the second one reads the event's key.
        if (!event || !gameState()->FindEventState(event->Key)) return "Tokins";
        // The key is built from the skin: a skin with the id "beach" looks up "beach-tokins", with
        // the plain word as the default.
        return Language::Lookup(event->LocationSkinId() + "-tokins", "Tokins");
    }
};

template <class Processor>
std::shared_ptr<BaseGoalProcessor> Make(Ptr<GoalState> goal) {
    // Gives each class's constructor the same signature and result, so that the table below can
    // hold plain function pointers.
    return std::make_shared<Processor>(goal);
}

// A type without a row here gets no processor: CanBeGiven then turns its goals down, and CheckSlot
// empties a slot that still holds one. A new type therefore needs a class above and a row in this
// table.
constexpr struct {
    std::string_view Type;
    std::shared_ptr<BaseGoalProcessor> (*Make)(Ptr<GoalState>);
} Processors[] = {
    {GoalTypes::WatchAd, Make<WatchAdGoalProcessor>},
    {GoalTypes::OpenCrate, Make<OpenCrateGoalProcessor>},
    {GoalTypes::ClaimDailyDeal, Make<ClaimDailyGoalProcessor>},
    {GoalTypes::ClaimFreeCrate, Make<ClaimFreeCrateGoalProcessor>},
    {GoalTypes::ClaimDailyLogin, Make<ClaimDailyLoginGoalProcessor>},
    {GoalTypes::SpendCurrency, Make<SpendCurrencyProcessor>},
    {GoalTypes::UnlockRow, Make<UnlockRowGoalProcessor>},
    {GoalTypes::UpgradeRow, Make<UpgradeRowGoalProcessor>},
    {GoalTypes::UpgradeRowMilestone, Make<UpgradeRowMilestoneGoalProcessor>},
    {GoalTypes::UnlockRoom, Make<UnlockRoomProcessor>},
    {GoalTypes::AddFriend, Make<AddFriendProcessor>},
    {GoalTypes::EarnTournamentPoints, Make<EarnTournamentPointsGoalProcessor>},
    {GoalTypes::ClaimAdOffer, Make<ClaimAdOfferGoalProcessor>},
    {GoalTypes::InviteFriend, Make<InviteFriendProcessor>},
    {GoalTypes::UnlockEventRow, Make<UnlockEventRowGoalProcessor>},
    {GoalTypes::UpgradeEventRowMilestone, Make<UpgradeEventRowGoalProcessor>},
    {GoalTypes::RenovateEventLocation, Make<RenovateEventLocationProcessor>},
    {GoalTypes::CollectEventTokins, Make<CollectEventTokinsProcessor>},
    {GoalTypes::CollectEventSkillPoints, Make<CollectEventSkillPointsProcessor>},
    {GoalTypes::WatchEventAd, Make<WatchEventAdGoalProcessor>},
};

}  // namespace

// The goal may be null and is handed on as it is; the result is then good for IsPlayerEligible,
// while some of the counters would read through the missing goal. Each call builds a new
// processor.
std::shared_ptr<BaseGoalProcessor> MakeGoalProcessor(std::string_view goalType, Ptr<GoalState> goal) {
    for (auto& processor : Processors)
        if (processor.Type == goalType) return processor.Make(goal);
    // An unknown type isn't logged here, since CanBeGiven meets it as a normal case; GetProcessor
    // does the logging for goals in use.
    return nullptr;
}
