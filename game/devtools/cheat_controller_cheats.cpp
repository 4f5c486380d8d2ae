// What the cheat panel does to the saved game.
#include "engine/clock.h"
#include "engine/data/random.h"
#include "game/boosts/ad_offer_manager.h"
#include "game/boot/game_manager_controller.h"
#include "game/core/coroutine_manager.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/event_balance_manager.h"
#include "game/data/config/loading/kept.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/goal_slot_state.h"
#include "game/data/state/goal_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/devtools/cheat_controller.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_begin.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/goals/main_game_goal_manager.h"
#include "game/goals/popup_goal_tournament.h"
#include "game/goals/tournament_event_manager.h"
#include "game/goals/tournament_goal_manager.h"
#include "game/location/game_scene.h"
#include "game/location/popup_idle_income.h"
#include "game/rewards/popup_crate_open.h"
#include "game/store/daily_deal_manager.h"
#include "game/store/popup_store.h"
#include "game/store/store_daily_deals.h"
#include "game/travel/tutorial/tutorial_guide.h"
#include "game/travel/tutorial/tutorial_manager.h"
#include "game/ui/flying/doober_controller.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/flying/smooth_move_controller.h"
#include "game/ui/overlay_message.h"
#include "game/ui/popups/popup_controller.h"

namespace {

// Handed along with tokins and goal points as where they came from. The calls that add cash and
// gems take no such word.
constexpr const char* source = "cheat";
constexpr int seedMoney = 10;  // so that there is something to multiply
constexpr int icons = 5;

// What may be added to a count. A few presses would otherwise take it past what a whole number holds.
int Fitting(double amount, int count) {
    // The count is clamped before it is subtracted, so the room left lies between 0 and a billion
    // and the outer clamp gets a valid range. With 999,999,990 already there and an amount of
    // 1,999,999,980, only 10 may be added; at a billion or more, nothing.
    constexpr int most = 1'000'000'000;
    return std::clamp(WholePart(amount), 0, most - std::clamp(count, 0, most));
}

void Finish(const GoalSlots& slots) {
    // Empty and unassigned slots are passed over. Only the flag is set: a goal's progress keeps
    // its value, so nothing should work out completion from the progress after this.
    for (auto& slot : slots)
        if (slot && slot->IsAssigned()) slot->GoalState->HasHitTargetValue = true;
}

// A festival has crates of its own, from the least to the best.
std::string LootBoxHere(CrateSkinType crateType) {
    // At a festival the type's number is the index into the event's own crates, so the order of
    // CrateSkinType has to match theirs. An event with fewer crates than types yields an empty id
    // for the rest.
    if (!EventManager::IsCurrentLocationCardEvent()) return CrateSettingsQuery::LootBoxIdByType(crateType);
    auto& crates = EventManager::CurrentLocationEventSetting()->BalanceSettings()->StoreEventChests;
    return size_t(crateType) < crates.size() ? crates[size_t(crateType)].LootBoxId : "";
}

// A single card has a close button; several end in their review.
bool CanBeClosed(const PopupCrateOpen& crate) {
    return crate.CloseButton->ActiveInTree() || crate.CrateDropRoot->ActiveInTree();
}

EventSetting TestEvent(const std::string& balanceId, const EventBalanceSetting& balance) {
    std::string skin = balance.DefaultLocationSkin;
    auto& skins = GameAccess::gameSettingsManager()->Settings().Enums.EventLocationSkins;
    // The balance's own skin comes first, and chance decides only where it names none. If the
    // settings list no skins either, the skin stays empty.
    if (skin.empty() && !skins.empty()) skin = skins[size_t(GlobalRandom().Whole(0, int(skins.size())))];

    EventSetting event;
    // The random number keeps the records of two tries of the same balance apart, unless it
    // happens to repeat.
    event.Key = "event_test_" + balanceId + "_" + std::to_string(GlobalRandom().Whole(1, 1'000'000));
    event.Name = "Test " + balanceId;
    event.BalanceKeyDefault = balanceId;
    event.StartTimestamp = TimeManager::Time();
    event.DurationDays = balance.DurationDays;
    event.RewardCard1 = "EventStrain1";
    event.RewardCard2 = "EventHat1";
    event.SetLocationSkinId(skin);
    event.SetIconName(balance.DefaultIcon.empty() ? "Tropical-Icon" : balance.DefaultIcon);
    event.SetEventRequiredLocationUnlocked("2");
    return event;
}

}  // namespace

void CheatController::AddCash() {
    GrowLocationState& location = *LocationState();
    // An empty shop gets 10 first, then 50 times that: 510 in the end. A shop with 100 ends at
    // 5,100. Cash is a floating-point number, so it needs no Fitting.
    if (location.Cash() <= 0) location.AddCash(seedMoney);
    location.AddCash(location.Cash() * 50);
    FlyCash(icons);
}

void CheatController::AddGems() {
    GameState& game = *gameState();
    if (game.Gems() <= 0) game.AddGems(seedMoney, false);
    // 100 gems grow by 130 to 230. The amount is fixed before it is added, because the event below
    // reports the same number; the seed isn't part of it.
    int amount = Fitting(float(game.Gems()) * 1.3f, game.Gems());
    game.AddGems(amount, false);
    FlyGems(icons, {}, "");
    GameEvents::Trigger_GemsAdded(amount);
}

void CheatController::AddBuds() {
    GameState& game = *gameState();
    if (game.Tokins() <= 0) game.AddTokins(seedMoney, source);
    // Adds double what is there, so each press triples the balance: from nothing to 10, then by 20
    // to 30.
    game.AddTokins(Fitting(2.0 * game.Tokins(), game.Tokins()), source);
    dooberController()->DropTokins(2 * icons, {});
}

void CheatController::AddGoalPoints() {
    GameState& game = *gameState();
    if (game.DailyGoalPointBalance <= 0) game.AddGoalPoints(seedMoney, source);
    // The amount follows the day's balance, but the room is measured on the total collected, which
    // is the other count that has to stay within bounds. A balance of 40 gives 80, yet only 10
    // once the total stands at 999,999,990.
    game.AddGoalPoints(Fitting(2.0 * game.DailyGoalPointBalance, game.TotalGoalPointsCollected), source);
    SmoothMoveController::Instance()->DropElement("GoalPoints-Radial", "Glass-Ping", {},
                                                  CounterFor(Counter::GoalPoints), nullptr, icons);
}

// Rounded up, the deduction takes the small change too.
void CheatController::SetCash(double count) {
    GrowLocationState& location = *LocationState();
    location.DeductCash(std::ceil(location.Cash()));
    location.AddCash(count);
}

void CheatController::SetReferralCount(int count) { gameState()->TotalReferralCount = count; }

void CheatController::ResetCurrency() {
    GameState& game = *gameState();
    SetCash(0);
    // Gems are kept in two counts, free and paid, and both have to go for the player to have none.
    game.mFreeGems = game.mPaidGems = game.SkillPoints = 0;
    game.SetTokins(0);
    // An event keeps skill points of its own in its state, apart from the player's, so they are
    // cleared separately and only while the player is there.
    if (EventManager::IsCurrentLocationEvent()) EventManager::CurrentLocationEventState()->SkillPoints = 0;
    overlayMessage()->Show("All Currencies Reset to 0");
}

void CheatController::SkipTime(double duration) {
    if (auto popup = PopupIdleIncome::Instance(); popup && popup->IsVisible()) popup->Hide();
    // A skip counts as a new session as well, so whatever goes by the session count moves on with
    // it.
    gameState()->SessionCount++;
    gameStateManager()->AddSeconds(duration, TimestepReason::Sync);
    overlayMessage()->Show("Time Travel: +" + OrvantisTimespanExtensions::ToReadableString(duration, 4));
}

void CheatController::ResetTimeCheat() {
    GameState& game = *gameState();
    game.CountdownTimers = {};
    game.mLastFreeCrateCollectedStamp = 0;
    // The deals change before an open store redraws its list, or the list would go on showing the
    // old ones.
    if (DailyDealManager::Instance()) DailyDealManager::RotateDailyDeals();
    if (auto store = PopupStore::Instance(); store && store->IsVisible())
        if (auto deals = store->GetBelow<StoreDailyDealList>()) deals->Refresh();
    AdOfferManager::PickNextAdOffer();
    // The tracked time returns to the device's clock, and the saved stamp follows it in whole
    // seconds so that the two agree. The count of skipped time starts again from zero.
    game.TrackedTs = Clock::UnixSeconds();
    game.SavedTimestamp = int64_t(game.TrackedTs);
    game.CheatTimeSkipped = 0;
    overlayMessage()->Show("Reset Cooldowns & Time Travel back to current date");
}

void CheatController::OpenTenCrates(CrateSkinType crateType) {
    ToggleDebug();
    popupController()->HideAll();
    // The routine belongs to the CoroutineManager and touches no member of the panel, so it can go
    // on when the panel is closed.
    CoroutineManager::Spawn(doCrateOpen(crateType, 10));
}

Routine CheatController::doCrateOpen(CrateSkinType crateType, int count) {
    // No crate opens in the frame in which the caller hid the other popups.
    co_await NextFrame();
    Ref<PopupCrateOpen> popup = PopupCrateOpen::Instance();
    for (int i = 1; i <= count; ++i) {
        // The crate is looked up anew each round, so a change of place on the way is followed. The
        // first one that can't be opened ends the whole run; those before it stay opened.
        if (!popup->OpenLootBox(LootBoxHere(crateType)))
            co_return overlayMessage()->Show("There is no such crate here");
        // The loop below ends at once for a popup that isn't visible, so this one gets half a
        // second to come up.
        co_await Seconds(0.5);
        // Taps ten times a second in the player's place, until the popup can be closed or has gone
        // by itself.
        while (popup->IsVisible() && !CanBeClosed(*popup)) {
            popup->OnPlayerTap();
            co_await Seconds(0.1);
        }
        if (popup->IsVisible()) popup->Hide();
        popupController()->HideAll();
        overlayMessage()->Show("Opened crate " + std::to_string(i) + " of " + std::to_string(count));
    }
}

void CheatController::AddEquipment(RarityLevels rarity) {
    // One item for each row of the equipment table except Strain0, all of the rarity asked for.
    for (const EquipmentSetting& gear : gameSettingsManager()->Settings().Equipment)
        if (gear.Key != "Strain0") EquipmentInventoryManager::AddItem(gear.Key, rarity, 1);
    overlayMessage()->Show("+1 " + EnumName(rarity) + " Of All Costumes");
}

void CheatController::CycleCollectAllAds() {
    // Goes through all configured offers, not just the one that is on offer now.
    for (const AdOfferSetting& offer : gameSettingsManager()->Settings().AdOffers)
        AdOfferManager::ClaimOffer(offer);
}

// That is the one that is on: those that wait for a later day still come.
void CheatController::SkipTutorial() {
    if (TutorialManager::Instance()->IsShowing()) TutorialManager::Instance()->SkipSteps();
    TutorialGuide::SkipLeader();
    // The player stays where he is, but both events fire in the order of a real journey, so that
    // their listeners set themselves up anew.
    GameEvents::Trigger_BeforeLocationChange();
    GameEvents::Trigger_LocationChanged();
    overlayMessage()->Show("Skipped Tutorial");
}

void CheatController::FinishGoals() {
    Finish(gameState()->DailyGoalSlots);
    MainGameGoalManager::OnGoalsReplaced();
    Finish(TournamentGoalManager::Instance()->AllGoalSlots());
    if (auto popup = PopupGoalTournament::Instance(); popup && popup->IsVisible()) popup->Refresh();
}

void CheatController::ResetGoals() {
    if (auto daily = MainGameGoalManager::Instance()) daily->ResetAllGoals();
    if (auto tournament = TournamentGoalManager::Instance()) tournament->ResetAllGoals();
}

void CheatController::ResetEvents() { CoroutineManager::Spawn(ForgetEvents()); }

// A player who is at an event is brought home first: a running shop would make its records anew.
Routine CheatController::ForgetEvents() {
    // The player may still have to travel home, so the rest waits until he is there and no event
    // has state left. The inventory is then emptied as a whole, whichever event its entries came
    // from.
    eventManager()->ResetAllEvents();
    co_await Until(
        [] { return !EventManager::IsCurrentLocationEvent() && EventManager::AllEventsWithState().empty(); });
    gameState()->InventoryState.clear();
    TournamentEventManager::ResetAllTournamentData();
}

// The number of referrals stays; only the record of which crates were taken goes.
void CheatController::ResetReferralCrates() { gameState()->ReferralCrateIdsCollected.clear(); }

void CheatController::Reset() {
    // The scene ends before the data is cleared, so that nothing running in it works on emptied
    // state, and the reboot comes last to start from that emptiness. No member may be used from
    // here on.
    gameScene()->object().DestroyNow();
    GameStateSaveManager::ClearAllPlayerData();
    GameManagerController::Reboot();
}

// The id is taken by value: the routine waits several times, and a reference could outlive the
// caller's string.
Routine CheatController::WaitAndLoadEvent(std::string balanceId) {
    co_await Until(
        [] { return eventManager() && EventBalanceManager::Instance() && PopupEventBegin::Instance(); });
    // Without this a balance that was loaded before would come from the cache, and changes to it
    // since then wouldn't show.
    EventBalanceManager::Instance()->ClearBalanceCache(balanceId);
    co_await EventBalanceManager::Instance()->GetEventBalanceAsync(balanceId);
    auto balance = EventBalanceManager::GetEventBalance(balanceId);
    co_await ForgetEvents();
    // The check stands after ForgetEvents, so the records of former events are gone even when the
    // balance couldn't be loaded.
    if (!balance) co_return;
    // The event is made on the spot and is in no settings table. It goes through Keep because this
    // routine's own locals end as soon as the popup has been told to show.
    const EventSetting& event = Keep(TestEvent(balanceId, *balance));
    Log("Setup " + event.Name + ", theme: " + event.LocationSkinId() + ", balance: " + balanceId);
    PopupEventBegin::Instance()->ShowForEvent(event, false);
}
