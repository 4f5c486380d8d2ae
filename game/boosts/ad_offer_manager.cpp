/*
 * Runs the cycle of the host's offers: one is picked, stands until its timer ends or it is claimed
 * or skipped, and a cooldown follows. Update drives this from three timers, for the cycle, the
 * offer and the cooldown. VisitsHere chooses whether the saved state of the main game or of the
 * current event is meant, and PaceHere the matching lengths and limit. An empty Current means that
 * no offer stands. Both helpers are asked afresh at each step, so a change of location takes
 * effect at once.
 */
#include "game/boosts/ad_offer_manager.h"

#include "game/app/analytics_manager.h"
#include "game/app/test_group_manager.h"
#include "game/boosts/ad_offer_rewards.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/core/timer_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/events/event_manager.h"
#include "game/location/location_scene.h"

namespace {

// What is saved of the offers where the player is.
struct Visits {
    // These are references, so writing to them changes the saved state itself.
    OrNull<std::string>&Current, &Previous;
    int& Claims;
    std::string_view CycleTimer, OfferTimer, CooldownTimer;
};

Visits VisitsHere() {
    if (auto event = EventManager::CurrentLocationEventState())
        return {event->CurrentAdOffer, event->PreviousAdOffer, event->CurrentAdOfferCount,
                "ev_host_offer_reset", "ev_host_offer_timer",  "ev_host_offer_cooldown"};
    GameState& game = *GameAccess::gameState();
    return {game.CurrentAdOffer, game.PreviousAdOffer, game.CurrentAdOfferCount,
            "host_offer_reset",  "host_offer_timer",   "host_offer_cooldown"};
}

// In seconds, and in claims a cycle.
struct Pace {
    int CycleLength, MaxPerCycle, Duration, Cooldown;
};

Pace PaceHere() {
    const DefaultSettings& usual = *BaseComponent::defaultSettings();
    Pace pace{usual.HostOffersCycleLength, usual.HostOfferMaxPerCycle, usual.HostOfferDuration,
              usual.HostOfferCooldown};
    if (!EventManager::IsCurrentLocationEvent()) {
        // The test group changes the pause in the main game alone; events return further down with
        // their own.
        if (TestGroupManager::IsInGroup("host_cooldown")) pace.Cooldown = usual.HostOfferCooldownTestGroup;
        return pace;
    }
    auto event = EventManager::CurrentLocationEventSetting();
    auto balance = event ? event->BalanceSettings() : nullptr;
    // An event without balance settings keeps the main game's cycle, limit and duration, but takes
    // the events' cooldown.
    if (!balance) return {pace.CycleLength, pace.MaxPerCycle, pace.Duration, usual.EventHostOfferCooldown};
    // An override of 0 means that none is set: 600 against a usual 900 gives 600, and 0 gives 900.
    // An event therefore can't ask for a value of 0 this way.
    auto either = [](int own, int otherwise) { return own != 0 ? own : otherwise; };
    return {either(balance->EventHostOffersCycleLengthOverride, usual.EventHostOffersCycleLength),
            either(balance->EventHostOfferMaxPerCycleOverride, usual.EventHostOfferMaxPerCycle),
            either(balance->EventHostOfferDurationOverride, usual.EventHostOfferDuration),
            either(balance->EventHostOfferCooldownOverride, usual.EventHostOfferCooldown)};
}

// Once an improvement makes gems more likely, he brings only gems and boosts. The offers of a kind share its
// chance.
float WeightOf(const AdOfferSetting& offer, const Rows<AdOfferSetting>& offers) {
    // The chance is a factor, with 1 for no improvement. At 1.25 gems get 25 and boosts 75; with
    // three boost offers each of them weighs 25. Cards and crates weigh 0.
    float gemsPercent = (GameAccess::gameState()->improvementModifiersState().InvestorGemsChance - 1) * 100;
    if (gemsPercent <= 0) return float(offer.Weight);
    // At a factor of 2.5 the 150 percent are cut to 100, which keeps the boosts' share from
    // falling below 0.
    int gems = std::min(100, RoundToWhole(gemsPercent));
    auto kind = offer.RewardType();
    int chance = kind == RewardDropTypes::Gems ? gems : kind == RewardDropTypes::Boost ? 100 - gems : 0;
    // The offer being weighed is itself in the list, so the count is at least 1.
    return float(chance) /
           float(std::ranges::count(offers, kind, [](auto* row) { return row->RewardType(); }));
}

}  // namespace

void AdOfferManager::Start() {
    // The offer is dropped without StartCooldown, so Previous and the timers stay as they are.
    GameEvents::OnBeforeLocationChange.Add(this, [] { gameState()->CurrentAdOffer = ""; });
}

Ptr<const AdOfferSetting> AdOfferManager::ActiveOffer() {
    const std::string& key = VisitsHere().Current;
    return key.empty() ? nullptr : gameSettingsManager()->FindAdOffer(key);
}

int& AdOfferManager::CurrentCycleAdOfferCount() { return VisitsHere().Claims; }

bool AdOfferManager::IsEligibleForAdOffers() {
    auto shop = LocationScene::Instance();
    return shop && shop->HostAdOfferSpawnPoint && GameStateQuery::ProfitPerSecond() >= 1;
}

void AdOfferManager::Update() {
    if (!gameState() || !defaultSettings()) return;
    Visits visits = VisitsHere();
    // The cycle is checked first, so that a limit reached in the old cycle no longer holds back an
    // offer in this same update.
    if (TimerManager::HasFinished(visits.CycleTimer, true)) {
        TimerManager::SetTimeLeft(visits.CycleTimer, PaceHere().CycleLength);
        visits.Claims = 0;
    }
    if (IsAdOfferActive()) {
        if (TimerManager::HasFinished(visits.OfferTimer, true)) StartCooldown();
    } else if (TimerManager::HasFinished(visits.CooldownTimer, true)) {
        // The place and the profit matter just for a new offer; one that stands isn't withdrawn
        // for them. If nothing can be picked no timer is set, and the next update tries again.
        if (visits.Claims < PaceHere().MaxPerCycle && IsEligibleForAdOffers()) PickNextAdOffer();
    }
}

void AdOfferManager::PickNextAdOffer() {
    Rows<AdOfferSetting> offers;
    // Offers that couldn't pay out now are left out before weighing, so they don't thin the share
    // of their kind either.
    for (auto& offer : gameSettingsManager()->Settings().AdOffers)
        if (CanGrantAdOfferReward(offer)) offers.push_back(&offer);
    auto offer =
        OrvantisListExtensions::WeightedRandom(offers, [&](auto* row) { return WeightOf(*row, offers); });
    if (!offer) return;
    VisitsHere().Current = offer->Key;
    AdOfferImpressionAnalytics(offer->Key);
    StartOfferTimer();
}

void AdOfferManager::AdOfferImpressionAnalytics(const std::string& offerKey) {
    analyticsManager()->Send("ad_offer", {{"source", offerKey}, {"action", "impression"}});
}

void AdOfferManager::StartOfferTimer() {
    Visits visits = VisitsHere();
    TimerManager::RemoveTimer(visits.CooldownTimer);
    TimerManager::SetTimeLeft(visits.OfferTimer, PaceHere().Duration);
}

void AdOfferManager::StartCooldown() {
    Visits visits = VisitsHere();
    // Previous has to be taken before Current is emptied.
    visits.Previous = visits.Current;
    visits.Current = "";
    TimerManager::RemoveTimer(visits.OfferTimer);
    TimerManager::SetTimeLeft(visits.CooldownTimer, PaceHere().Cooldown);
}

void AdOfferManager::ClaimOffer(const AdOfferSetting& offer, std::optional<double> cash) {
    // The offer ends before its reward opens any popup, so it can't be claimed again from there.
    // Skipping and running out end here too, but they don't raise the count of claims.
    StartCooldown();
    CurrentCycleAdOfferCount()++;
    gameState()->TotalAdOffersClaimed++;
    GrantAdOfferReward(offer, cash);
    // Listeners are told last, when the counts and the reward are in place.
    OnAdOfferClaimed();
}
