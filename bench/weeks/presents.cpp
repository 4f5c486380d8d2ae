/*
 * Takes whatever the game has to give by tapping through its HUD and popups. TakeOne goes down the
 * list of errands and stops at the first that acts. An errand first checks the game's state and
 * returns false before it has tapped anything, or taps its way through and returns true. Run
 * stands between the two: it turns an exception into a pause for that errand, kept in its
 * NotBefore. Popups that an errand leaves open are the caller's to close before the next one.
 */
#include "bench/weeks/presents.h"

#include <cstdio>

#include "engine/clock.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/object/world.h"
#include "engine/ui/button.h"
#include "game/boosts/ad_offer_character_controller.h"
#include "game/boosts/boost_refill_list_item.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/boosts/global_ad_boost_manager.h"
#include "game/boosts/popup_ad_offer.h"
#include "game/boosts/popup_boost_details.h"
#include "game/boosts/popup_fake_ad.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/config/rows/goal_reward_schedule_setting.h"
#include "game/data/config/rows/improvement_setting.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/config/rows/store_daily_deal_setting.h"
#include "game/data/state/consultant_state.h"
#include "game/data/state/daily_deal_slot_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/improvement_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/events/event_manager.h"
#include "game/gear/active_equipment_manager.h"
#include "game/gear/consultant_manager.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/gear/equipment_level_up_tiles.h"
#include "game/gear/popup_consultants.h"
#include "game/gear/popup_equipment.h"
#include "game/gear/popup_equipment_inventory.h"
#include "game/goals/main_game_goal_manager.h"
#include "game/goals/popup_goals.h"
#include "game/goals/popup_goals_chests.h"
#include "game/goals/popup_goals_list.h"
#include "game/goals/tournament_event_manager.h"
#include "game/location/popup_preferred_product.h"
#include "game/location/preferred_product.h"
#include "game/store/daily_deal_manager.h"
#include "game/store/free_crates.h"
#include "game/store/popup_store.h"
#include "game/travel/popup_stash.h"
#include "game/travel/popup_stash_list_item.h"
#include "tests/support/fast_game.h"

namespace {

using Gear = EquipmentInventoryManager;

constexpr double patience = 120;  // seconds until he tries again what has failed
constexpr double glance = 0.4;    // seconds that he looks at a new screen

const std::string popups = "Popups/";

// The glance comes before the tap, which gives a screen opened by the previous tap time to appear.
// The element has to outlive those 0.4 seconds.
void Tap(Object& element) {
    FastGame::Play(glance);
    FastGame::Tap(element);
}
void Tap(const std::string& path) { Tap(FastGame::At(path)); }

bool Shows(const std::string& path) { return FastGame::IsActive(path); }

template <class Tile>
Tile* FindTile(const Object& screen, auto&& isWanted) {
    for (Tile* tile : screen.AllBelow<Tile>())
        if (isWanted(*tile)) return tile;
    return nullptr;
}

// Three equal pieces, as long as they can become more.
Shared<EquipmentState> FirstToMerge() {
    // One piece stands for the three: MergeGear finds the others by its key and rarity.
    for (auto& piece : Gear::BySlot(ActiveEquipmentManager::Slots))
        if (!piece->MaxLevelReached() && piece->CanLevel()) return piece;
    return nullptr;
}

// Better than what is worn in its slot.
Shared<EquipmentState> FirstToWear() {
    // Slots are tried in order and only one piece is returned, so gear for several slots takes
    // several errands.
    for (EquipmentType slot : ActiveEquipmentManager::Slots) {
        auto gear = Gear::BySlot(slot);
        if (gear.empty()) continue;
        auto best = *std::ranges::max_element(gear, {}, [](auto& piece) { return Presents::Worth(*piece); });
        auto worn = Gear::EquippedItemStateForSlot(slot);
        // An empty slot takes any piece. A filled one wants strictly more, or a piece would be put
        // on again although nothing is gained.
        if (!worn || Presents::Worth(*best) > Presents::Worth(*worn)) return best;
    }
    return nullptr;
}

double Worth(const ConsultantState& consultant) {
    double worth = 0;
    for (EquipmentType slot : ActiveEquipmentManager::Slots)
        if (auto piece = consultant.GetEquippedItemForSlot(slot)) worth += Presents::Worth(*piece);
    return worth;
}

}  // namespace

// Adds up what each effect brings, weighted. Multipliers count from 1, CustomerExtraOrderChance
// and WorkstationCost from 0, and PerfectChance from 0.05. A SellValue of 1.2 on a piece whose
// rarity is 2 as a number gives 0.003 + 0.2 = 0.203. Effects that aren't named here add nothing.
double Presents::Worth(const EquipmentState& piece) {
    using enum EquipmentModifierType;
    // Small enough to decide only between pieces whose effects come out nearly the same.
    double worth = 0.001 * (1 + int(piece.Rarity));
    for (auto [modifier, value, next] : piece.Effects()) {
        if (modifier == SellValue) worth += value - 1;
        if (modifier == OfflineEarnMax) worth += 0.7 * (value - 1);
        if (modifier == CustomerExtraOrderChance) worth += 0.7 * value;
        // A chance of 0.15 adds 0.1; one below 0.05 would count against the piece.
        if (modifier == PerfectChance) worth += value - 0.05;
        if (modifier == PerfectValue) worth += 0.05 * (value - 1);
        if (modifier == TipAmount) worth += 0.05 * (value - 1);
        if (modifier == WorkstationCost) worth += 0.7 * value;
        if (modifier == MoveSpeed || modifier == MoveSpeedCustomer) worth += 0.1 * (value - 1);
        // Here less is better: a value of 0.8 adds 0.1 * 0.2 = 0.02.
        if (modifier == ProductionSpeed) worth += 0.1 * (1 - value);
    }
    return worth;
}

bool Presents::TakeOne() {
    // any_of stops at the first true, so the order of the list is the order of preference, and a
    // failure also ends the round.
    return std::ranges::any_of(errands, [this](Errand& errand) { return Run(errand); });
}

bool Presents::Run(Errand& errand) {
    double now = Clock::UnixSeconds();
    // After a failure at second 1000 the errand is passed over until 1120, while the ones behind
    // it in the list get their turn.
    if (now < errand.NotBefore) return false;
    try {
        return (this->*errand.Run)();
    } catch (const std::exception& reason) {
        std::fprintf(stderr, "  couldn't %s: %s\n", errand.Name, reason.what());
        // now was read before the errand ran, so the time it took counts towards the pause.
        errand.NotBefore = now + patience;
        // True tells the caller that something may have been tapped, and lets it clear the screen
        // before the next errand.
        return true;
    }
}

void Presents::Watch(Object& button) {
    Tap(button);
    // The video is a popup that opens some time after the tap; its button can't be tapped earlier.
    FastGame::WaitUntil([] { return PopupFakeAd::Instance()->IsVisible(); }, 5);
    Tap(popups + "Fake Ad Popup/Content/Frame/Body/Buttons/Ok");
    FastGame::Play(glance);
}

bool Presents::MeetHost() {
    auto host = world().Find<AdOfferCharacterController>();
    if (!host || !host->IsBubbleActive() ||
        host->GetState<AdOfferCharacterState>() != AdOfferCharacterState::Idle)
        return false;
    player.Reach(host->OfferIcon->object().Position().XY());
    FastGame::Play(glance);
    // Thrown instead of returning false, so that Run keeps him from walking up again and again.
    if (!PopupAdOffer::Instance()->IsVisible()) throw std::runtime_error("he doesn't answer");
    const std::string buttons = popups + "Ad Offer Popup/Content/Frame/Body/Buttons/";
    // The offer has two layouts, and in the one that also asks for gems the video is still the
    // button chosen.
    Watch(FastGame::At(buttons + (Shows(buttons + "Ad-Only") ? "Ad-Only/Ads" : "Ad-Or-Gems/Video/Ads")));
    return true;
}

bool Presents::SpeedUp() {
    const std::string button = "HUD/Bottom Bar/Income Boost";
    // Waits until the boost of this location has run out entirely, so it isn't topped up early.
    if (!Shows(button + "/Face") ||
        GlobalAdBoostManager::LocationBoostTimeRemaining(gameState()->CurrentLocationId) > 0)
        return false;
    Tap(button);
    const std::string buttons = popups + "Ad Boost Popup/Content/Frame/Body/Buttons/";
    if (Shows(buttons + "Free"))
        Tap(buttons + "Free/Collect");
    else
        Watch(FastGame::At(buttons + "Ad-Or-Gem/Video"));
    return true;
}

bool Presents::OpenFreeCrate() {
    // In an ordinary shop one tap on the disc is all. At a festival the HUD button only leads to
    // the store, where the crate has its own button.
    if (!EventManager::IsCurrentLocationEvent()) {
        const std::string disc = "HUD/Free Crate/Crate/Face";
        if (!Shows(disc) || FreeCrateUIController::GetCrateCountReadyToCollect() == 0) return false;
        Tap(disc);
        return true;
    }
    if (FreeEventCrateUIController::GetEventCrateCountReadyToCollect() == 0) return false;
    Tap("HUD/Event/Free Crate/Crate/Face");
    // The crate is searched for before Tap begins its own glance, so the store needs this time to
    // open first.
    FastGame::Play(glance);
    Tap(*PopupStore::Instance()->GetBelow<FreeEventCrateUIController>()->object().Find("Face/Button"));
    return true;
}

bool Presents::CollectDailyReward() {
    const std::string button = "HUD/Main Game/Daily Reward/Button";
    if (!Shows(button + "/Badge")) return false;
    Tap(button);
    const std::string buttons = popups + "Daily Rewards Popup/Content/Frame/Body/Buttons/";
    // Shows answers for the present moment, so the popup gets a second to settle before the choice
    // between its buttons.
    FastGame::Play(1);
    if (Shows(buttons + "AdCollect"))
        Watch(FastGame::At(buttons + "AdCollect"));
    else
        Tap(buttons + "Collect");
    return true;
}

// One chest at a time: its crate closes the screen.
bool Presents::CollectGoals() {
    const std::string button = "HUD/Main Game/Goals/Button/Disc";
    auto waits = [](const GoalRewardScheduleSetting* chest) {
        return MainGameGoalManager::IsFull(*chest) && !MainGameGoalManager::HasClaimed(*chest);
    };
    bool hasChest = std::ranges::any_of(MainGameGoalManager::Chests("daily"), waits) ||
                    std::ranges::any_of(MainGameGoalManager::Chests("weekly"), waits);
    if (!Shows(button) || (PopupGoals::GoalsPendingCount() == 0 && !hasChest)) return false;
    Tap(button);
    FastGame::Play(1);
    auto& screen = PopupGoals::Instance()->object();
    // The search starts anew after each tap, and ends only when no row has an active button left.
    auto canCollect = [](PopupGoalsListItem& row) { return row.CollectButton->ActiveInTree(); };
    while (auto row = FindTile<PopupGoalsListItem>(screen, canCollect)) Tap(*row->CollectButton);
    auto isFull = [](PopupGoalsChestUI& chest) { return chest.IsReadyToClaim() && !chest.HasClaimed(); };
    // Looked up after the rows, so that a chest which they have just filled is found too.
    if (auto chest = FindTile<PopupGoalsChestUI>(screen, isFull)) Tap(chest->object());
    return true;
}

bool Presents::CollectTournament() {
    const std::string panel = "HUD/Main Game/Tournament/Panel/Disc";
    if (!Shows(panel) || !TournamentEventManager::TournamentWithUncollectedRewards()) return false;
    Tap(panel);
    FastGame::Play(1);
    const std::string frame = popups + "Tournament Popup/Content/Frame/";
    if (Shows(frame + "Name Prompt")) Tap(frame + "Name Prompt/Panel/Keep");
    Tap(frame + "Body/State/Ended/Collect");
    return true;
}

bool Presents::TakeDeal() {
    if (!Shows("HUD/Bottom Bar/Store/Face")) return false;
    auto slots = DailyDealManager::GetSlotStateList();
    // A slot may have no deal assigned, hence the check for null first. Deals that are neither
    // free nor paid for by a video are left alone.
    auto isFree = [](Ptr<DailyDealSlotState> slot) {
        auto deal = slot->AssignedOfferSetting();
        return deal && slot->IsUnlocked() && !slot->HasPurchased &&
               (deal->RequiresAdView() || deal->IsFree());
    };
    auto found = std::ranges::find_if(slots, isFree);
    if (found == slots.end()) return false;
    Tap("HUD/Bottom Bar/Store");
    FastGame::Play(glance);
    // Relies on the tiles standing in the same order as the slot states: the third slot is
    // Child(2).
    Object& tile = *FastGame::At(popups + "Store Popup/Content/Frame/Body/Page/Rows/Deals/Tiles")
                        .Child(int(found - slots.begin()));
    if ((*found)->AssignedOfferSetting()->RequiresAdView())
        Watch(*tile.Find("Video/AdCollect/Ads"));
    else
        Tap(*tile.Find("Free/Collect"));
    return true;
}

bool Presents::HireConsultant() {
    const std::string button = "HUD/Consultants/Button/Root";
    auto& offers = ConsultantManager::ActiveConsultantOffers();
    if (!Shows(button) || ConsultantManager::ActiveConsultant() || offers.empty() ||
        ConsultantManager::OfferCooldownTimeRemaining() > 0)
        return false;
    Tap(button);
    // The :: is needed: inside the class, the member Worth for a single piece of gear hides the
    // one that adds up a consultant's.
    auto best = *std::ranges::max_element(offers, {}, [](auto& offer) { return ::Worth(*offer); });
    auto isBest = [&](ConsultantListItem& tile) { return tile.Consultant == best; };
    Tap(*FindTile<ConsultantListItem>(PopupConsultants::Instance()->object(), isBest)
             ->object()
             .Child("View"));
    Watch(FastGame::At(popups + "Consultant Popup/Content/Frame/Body/Hire/Ad-Or-Gems/Video"));
    return true;
}

bool Presents::MergeGear() {
    auto piece = FirstToMerge();
    if (!piece || !Shows("HUD/Bottom Bar/Character/Face")) return false;
    const std::string screen = popups + "Gear Popup/Content/";
    std::string key = piece->Key;
    RarityLevels rarity = piece->Rarity;
    Tap("HUD/Bottom Bar/Character");
    Tap(screen + "Frame/Merge");
    int chosen = 0;
    for (auto* tile : FastGame::At(screen + "Frame/Body/LevelUp/List").AllBelow<EquipmentLevelUpListItem>()) {
        // Key and rarity must both match. Of five equal pieces the first three are tapped and the
        // other two passed over.
        if (chosen == 3 || tile->EquipmentState->Key != key || tile->EquipmentState->Rarity != rarity)
            continue;
        FastGame::Tap(tile->object());
        ++chosen;
    }
    if (chosen < 3) throw std::runtime_error("the three aren't in the list");
    // The size shows whether the merge happened: three pieces that become one turn 9 into 7, and
    // an unchanged size counts as a failure.
    size_t before = Gear::GetInventory().size();
    Tap(screen + "Frame/Body/LevelUp/Stage/Merge");
    FastGame::Play(2);
    if (Gear::GetInventory().size() == before) throw std::runtime_error("the button does nothing");
    Tap(screen + "Merge Show/Tap Area");
    return true;
}

bool Presents::WearBestGear() {
    auto piece = FirstToWear();
    if (!piece || !Shows("HUD/Bottom Bar/Character/Face")) return false;
    Tap("HUD/Bottom Bar/Character");
    auto isPiece = [&](EquipmentInventoryListItem& tile) { return tile.EquipmentState == piece; };
    auto tile = FindTile<EquipmentInventoryListItem>(PopupEquipment::Instance()->object(), isPiece);
    if (!tile) throw std::runtime_error("it isn't in the list");
    Tap(tile->object());
    Tap(popups + "Gear Piece Popup/Content/Frame/Body/Buttons/Equip");
    return true;
}

bool Presents::ImproveStash() {
    auto& improvements = gameSettingsManager()->Settings().Improvements;
    auto price = [](const ImprovementSetting& improvement) {
        // A locked improvement is priced at its current level, an unlocked one at the next. What
        // can't be bought gets INT_MAX and so sorts behind everything else.
        auto state = gameState()->FindOrCreateImprovementState(improvement.Key);
        auto level = state->IsUnlocked ? state->NextLevel() : state->CurrentLevel();
        return level && !state->MaxLevelReached() ? level->GemCost : INT_MAX;
    };
    auto cheapest = std::ranges::min_element(improvements, {}, price);
    // When the cheapest is too dear, all are. Prices of 50 and 30 with 40 gems buy the second;
    // when all are finished, INT_MAX exceeds the gems.
    if (!Shows("HUD/Bottom Bar/Stash/Face") || price(*cheapest) > gameState()->Gems()) return false;
    Tap("HUD/Bottom Bar/Stash");
    auto isIt = [&](PopupStashListItem& row) { return row.Improvement == &*cheapest; };
    auto row = FindTile<PopupStashListItem>(PopupStash::Instance()->object(), isIt);
    if (!row) throw std::runtime_error("it isn't on the shelves");
    Tap(row->object());
    Tap(row->BuyButton->object());
    return true;
}

bool Presents::UseHeldBoost() {
    const std::string badge = "HUD/Profit Boost/Badge/Tag";
    if (!Shows(badge)) return false;
    auto isUseful = [](const ConsumableBoostSetting& boost) {
        bool isForProfit = boost.BoostType == ConsumableBoostType::ProfitMultiplier;
        // A profit boost stays in the bag while another one is running; the other kinds are used
        // at once.
        return InventoryManager::CountItem(boost.Key) > 0 &&
               !(isForProfit && ConsumableBoostManager::ActiveProfitBoost());
    };
    auto& boosts = gameSettingsManager()->Settings().ConsumableBoosts;
    auto found = std::ranges::find_if(boosts, isUseful);
    if (found == boosts.end()) return false;
    Tap(badge);
    auto isIt = [&](BoostRefillListItem& tile) { return tile.Boost && tile.Boost->Key == found->Key; };
    auto tile = FindTile<BoostRefillListItem>(PopupBoostDetails::Instance()->object(), isIt);
    if (!tile) throw std::runtime_error("it isn't in the bag");
    Tap(*tile->object().Find("State/HasInventory/Use"));
    return true;
}

// The dearest one that is open.
bool Presents::ChoosePopularProduct() {
    const std::string button = "HUD/Popular Product/Button/Root";
    if (!Shows(button) || PreferredProduct::Now() != PreferredProduct::State::Select ||
        GameStateQuery::StationUnlockedCount() == 0)
        return false;
    Tap(button);
    Tap(popups + "Popular Product Popup/Content/Frame/Body/Buttons/Select");
    FastGame::Play(glance);
    // Overwritten by each available tile, so the last one stays. That is the dearest as long as
    // the list runs from cheap to dear.
    PreferredProductListItem* last = nullptr;
    for (auto* tile : PopupPreferredProduct::Instance()->AllBelow<PreferredProductListItem>())
        if (tile->SelectionState->ActiveContentName() == "Available") last = tile;
    if (!last) throw std::runtime_error("there is no choice");
    Tap(last->GetBelow<Button>()->object());
    return true;
}
