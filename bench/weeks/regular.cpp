/*
 * Plays the game as a person with habits would, turn by turn. In each turn of Sit or Stay he looks
 * on for half a second and then does at most one thing: a journey, the tutorial and an open popup
 * come first, and only when none of them holds him does Act choose between presents, moving on,
 * spending and collecting. A deed may therefore leave a popup open; a later turn answers it. The
 * manner switches off advice or presents, and Gifts, Purchases and ShopsDone record what happened.
 */
#include "bench/weeks/regular.h"

#include "engine/clock.h"
#include "engine/object/world.h"
#include "engine/ui/button.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/ad_offer_setting.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/config/rows/upgrades_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/upgrade_state.h"
#include "game/data/state/weed_plot_state.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_end.h"
#include "game/game.h"
#include "game/goals/event_leaderboard_manager.h"
#include "game/location/location_scene.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/popup_idle_income.h"
#include "game/location/popup_upgrades.h"
#include "game/location/popup_upgrades_list_item.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_upgrade_button.h"
#include "game/location/stations/station_upgrade_tooltip.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/people/customer_tip.h"
#include "game/travel/travel_manager.h"
#include "game/travel/tutorial/tutorial_arrow_controller.h"
#include "game/ui/hud/hud_alert_icon.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/popups/popup_companions.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/reach.h"

namespace {

constexpr double glanceAway = 45;
constexpr double step = 0.05;    // seconds a frame while he only looks on
constexpr double tolerance = 3;  // he stays at a station until its levels cost so many times the next thing

double Now() { return Clock::UnixSeconds(); }
bool IsTraveling() { return TravelManager::Instance() && TravelManager::Instance()->IsTraveling(); }

void LookOn(double seconds) {
    for (double end = Now() + seconds; Now() < end;) PlayFrame(step);
}

Ref<Object> FindButton(std::string_view name) {
    for (Button* button : PopupController::Instance()->AllBelow<Button>())
        if (button->object().Name() == name && button->Interactable() &&
            WhyOutOfReach(button->object()).empty())
            return &button->object();
    return nullptr;
}

}  // namespace

// While there is nothing to do he lays the game aside, for less time than it greets him for.
void Regular::Sit(double seconds) {
    const double end = Now() + seconds, halfTime = Now() + seconds / 2;
    // The move is tried once in a sitting, after half of it, and counts as made even if there is
    // nowhere to go.
    bool hasMoved = false;
    // In a sitting of 600 seconds he last goes away before second 555, so that the absence fits
    // into the sitting. It takes ten seconds without a deed, and as being away isn't one, absences
    // can follow each other.
    for (double lastDeed = Now(); Now() < end;) {
        LookOn(0.5);
        if (IsTraveling() || player.FollowTutorial() || AnswerPopup())
            lastDeed = Now();
        else if (!hasMoved && Now() > halfTime)
            hasMoved = true, GoToTheFestivalOrHome();
        else if (Act())
            lastDeed = Now();
        else if (Now() > lastDeed + 10 && Now() + glanceAway < end)
            FastGame::BeAway(glanceAway);
    }
    while (AnswerPopup()) LookOn(0.5);
}

void Regular::Stay(double seconds) {
    for (double end = Now() + seconds; Now() < end;) {
        LookOn(0.5);
        IsTraveling() || player.FollowTutorial() || AnswerPopup() || Act();
    }
}

std::vector<std::string> Regular::LookAtHUD() {
    std::vector<std::string> news;
    for (Button* button : HUDController::Instance()->AllBelow<Button>()) {
        auto alert = button->Get<HUDAlertIcon>();
        std::string name = alert ? "alert " + alert->AlertType : button->object().Path();
        // Running is asked first, so a button that is still off isn't marked as seen and can be
        // news later. Alerts of the same type count once.
        if (button->Running() && buttonsSeen.insert(name).second) news.push_back(name);
    }
    return news;
}

// The tutorial's last step is only suggested. A busy shop always has another tip, so he buys first.
bool Regular::Act() {
    // While the arrow shows, nothing else is tried, even when SpeedUp finds nothing to do.
    if (manner.TakesAdvice && TutorialArrowController::Instance()->IsShowing()) return presents.SpeedUp();
    return (manner.TakesPresents ? TakePresent() : presents.TendToTheShop()) || GoOn() || Spend() ||
           CollectFromTheShop();
}

bool Regular::TakePresent() {
    // TakeOne doesn't tell which errand ran; the counter shows whether an offer was claimed by it.
    int claimed = gameState()->TotalAdOffersClaimed;
    if (!presents.TakeOne()) return false;
    if (gameState()->TotalAdOffersClaimed == claimed || EventManager::IsCurrentLocationEvent()) return true;
    auto offer = gameSettingsManager()->FindAdOffer(gameState()->PreviousAdOffer);
    auto boost = gameSettingsManager()->FindConsumableBoost(offer->RewardValue());
    Gift gift{gameState()->CurrentLocationId, boost ? boost->BaseIncome() : 0};
    // With offers in rising order this ends at the dearest thing the gift pays for, or at the
    // cheapest if it pays for none. With prices of 100, 400 and 900, a gift of 500 is set against
    // 400 and one of 50 against 100.
    for (Offer& thing : Offers())
        if (gift.Price == 0 || thing.Price <= gift.Cash) gift.Price = thing.Price;
    if (gift.Cash > 0 && gift.Price > 0) Gifts.push_back(gift);
    return true;
}

// What doesn't go away by its own button is closed.
bool Regular::AnswerPopup() {
    if (!PopupController::Instance()->IsPopupVisible()) {
        answers = 0;
        return false;
    }
    // Counts the turns in a row with a popup open; the count starts again once none is.
    if (++answers > 200) throw std::runtime_error("he is stuck in a popup");
    if (manner.TakesPresents && PopupIdleIncome::Instance()->IsVisible())
        if (auto video = FindButton("Video")) return Presents::Watch(*video), true;
    std::vector<std::string_view> waysOn{"Expand", "Tap Area", "Start", "Claim", "Collect", "Ok", "Close"};
    // Without presents, Close and Collect change places. Without advice, Start gives its place to
    // whatever is fifth by then, so with neither the order is Expand, Tap Area, Close, Claim,
    // Start, Ok, Collect.
    if (!manner.TakesPresents) std::swap(waysOn[4], waysOn[6]);
    if (!manner.TakesAdvice) std::swap(waysOn[2], waysOn[4]);
    // Every twentieth answer goes through the list backwards, to get out of popups that the usual
    // choice brings back.
    if (answers % 20 == 0) std::ranges::reverse(waysOn);
    for (std::string_view wayOn : waysOn)
        if (auto button = FindButton(wayOn)) {
            FastGame::TapOver(*button);
            return true;
        }
    return player.AnswerPopup();
}

// A festival that has ended is collected at home.
bool Regular::GoToTheFestivalOrHome() {
    if (!manner.TakesAdvice) return false;
    if (EventManager::IsCurrentLocationEvent()) {
        FastGame::Tap("HUD/Event/Return");
        return true;
    }
    const std::string disc = "HUD/Festival/Event/Disc";
    if (!EventManager::IsPlayerEligible() || !EventManager::FirstOpenEvent() || !FastGame::IsActive(disc))
        return false;
    FastGame::Tap(disc);
    return true;
}

bool Regular::GoOn() {
    if (EventManager::IsCurrentLocationEvent()) return false;
    if (auto ended = EventManager::EventWithUncollectedRewards()) {
        FastGame::Tap("HUD/Festival/Event/Disc");
        return true;
    }
    if (GameStateQuery::NextLevelProgress() < 1) return false;
    // try_emplace keeps the first time, though this can run again on later turns in the same shop.
    ShopsDone.try_emplace(gameState()->CurrentLocationId, Clock::UnixSeconds());
    if (!gameSettingsManager()->FindLevelSettings(GameStateQuery::NextLocationId())) return false;
    FastGame::Tap("HUD/Bottom Bar/Season Progress");
    return true;
}

bool Regular::CollectFromTheShop() {
    if (auto crate = world().Find<UpgradeDeliveryCrate>()) {
        player.Reach(crate->object().Position().XY() + Vec2{0, 50});
        return true;
    }
    if (!manner.TakesPresents) return false;
    auto tip = world().Find<CustomerTip>();
    if (tip) player.Reach(tip->object().Position().XY() + Vec2{0, 20});
    return bool(tip);
}

std::vector<Regular::Offer> Regular::Offers() {
    std::vector<Offer> offers;
    GrowLocationState& shop = *gameState()->CurrentLocationState();
    // Only the first locked station is offered, and those behind it aren't looked at.
    for (auto& station : LocationScene::Instance()->AllStations()) {
        if (!station->IsUnlocked()) {
            offers.push_back({station->productStationSetting()->UnlockCost,
                              [this, station](double) { player.Open(*station); }});
            break;
        }
        auto state = station->productStationState();
        if (!state->MaxLevelReached())
            offers.push_back({state->GetUpgradePriceForNextLevels(1),
                              [this, station](double next) { BuyLevels(*station, next); },
                              !manner.TakesAdvice && station == LocationScene::Instance()->AllStations()[0]});
    }
    for (auto& plot : LocationScene::Instance()->Plots().All()) {
        WeedPlotState& state = plot->weedPlotState();
        if (state.MaxLevelReached()) continue;
        double price = plot->IsUnlocked() ? state.GetUpgradePriceForNextLevels(1) : state.UnlockCost();
        offers.push_back({price, [this, plot](double) { player.Tend(*plot); }});
    }
    // One upgrade at a time: BuyUpgrades takes the first row of the popup, so no other could be
    // chosen.
    for (auto* upgrade : gameSettingsManager()->CurrentLocationBalanceSetting()->Upgrades)
        if (!shop.FindOrCreateUpgradeState(upgrade->Key)->Unlocked) {
            offers.push_back({upgrade->Cost(), [this](double next) { BuyUpgrades(next); }});
            break;
        }
    // false sorts before true, so what is left for last follows everything else whatever it costs.
    std::ranges::sort(offers, {},
                      [](const Offer& offer) { return std::pair(offer.IsLeftForLast, offer.Price); });
    return offers;
}

bool Regular::Spend() {
    auto offers = Offers();
    GrowLocationState& shop = *gameState()->CurrentLocationState();
    double before = shop.Cash();
    auto offer = std::ranges::find_if(offers, [&](const Offer& one) { return one.Price <= before; });
    if (offer == offers.end()) return false;
    try {
        // The price of the offer after this one limits how far levels are bought; for the last
        // there is no such limit.
        offer->Buy(offer + 1 != offers.end() ? offer[1].Price : INFINITY);
    } catch (const std::exception& reason) {  // a tooltip that was open has closed, say
        std::fprintf(stderr, "  couldn't buy: %s\n", reason.what());
        player.TapTheGround();
    }
    // Judged by the cash, so a purchase that failed isn't counted, and a whole run of levels
    // counts once.
    if (shop.Cash() < before && !EventManager::IsCurrentLocationEvent()) ++Purchases;
    return true;
}

void Regular::BuyLevels(StationController& station, double nextPrice) {
    player.Reach(station.object().Position().XY() + Vec2{0, 40});
    Object& button = StationUpgradeTooltip::Instance()->Button()->object();
    auto state = station.productStationState();
    finger.Down(button.rect().WorldBox().Centre());
    // The finger stays down while levels are bought. With the next thing at 200 it lifts once a
    // level costs more than 600 or more than the cash, at the highest level, or after 8 seconds.
    for (double start = Now(); Now() < start + 8 && !state->MaxLevelReached();) {
        PlayFrame(step);
        double price = state->GetUpgradePriceForNextLevels(1);
        if (price > nextPrice * tolerance || price > gameState()->CurrentLocationState()->Cash()) break;
    }
    finger.Up();
    player.TapTheGround();
}

// Buys one upgrade a call, so the next price isn't needed.
void Regular::BuyUpgrades(double) {
    FastGame::Tap("HUD/Bottom Bar/Upgrades");
    FastGame::Play(0.5);
    auto popup = PopupUpgrades::Instance();
    // There is no row when the popup hasn't opened or has none to show; then nothing more is
    // tapped.
    auto row = popup->IsVisible() ? popup->GetBelow<PopupUpgradesListItem>() : nullptr;
    if (row) FastGame::Tap(row->GetBelow<Button>()->object());
    FastGame::Play(0.3);
}
