/*
 * Finds the place where a reward is counted and sends icons there through SmoothMoveController.
 * CounterFor looks for a mark in a visible popup first and then on the HUD; the doober controller
 * uses it too. The Fly functions choose a picture, a way and an amount, and most pass through Fly,
 * which does nothing without a controller or a target.
 */
#include "game/ui/flying/flying_rewards.h"

#include "engine/data/numbers.h"
#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/level_settings.h"
#include "game/goals/tournament_skin.h"
#include "game/ui/flying/doober_targets.h"
#include "game/ui/flying/smooth_move_controller.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/popups/popup_controller.h"

namespace {

// 25 points fly as 10; this limits the show and not what was earned.
constexpr int mostPointsShown = 10;

template <class Mark>
Ref<Object> MarkBelow(const Component* root) {
    // A null root is allowed and gives null, so callers can pass an instance unchecked.
    auto mark = root ? root->GetBelow<Mark>() : nullptr;
    return mark ? &mark->object() : nullptr;
}

template <class Mark>
Ref<Object> MarkInPopup() {
    auto popups = PopupController::Instance();
    return popups && popups->IsPopupVisible() ? MarkBelow<Mark>(popups) : nullptr;
}

// The pointer to a member names the HUD field to fall back on. It may hold null, so the result can
// be null even with a HUD.
template <class Mark>
Ref<Object> MarkOr(Ref<Object> HUDController::*counter) {
    if (auto mark = MarkInPopup<Mark>()) return mark;
    auto hud = HUDController::Instance();
    return hud ? (*hud).*counter : nullptr;
}

void Fly(std::string_view way, Ptr<const Sprite> icon, int amount, Vec2 from, Counter counter,
         std::string hitSound) {
    auto icons = SmoothMoveController::Instance();
    if (Ref<Object> target = CounterFor(counter); icons && target)
        icons->DropElement(way, std::move(hitSound), from, target, icon, amount);
}

}  // namespace

Ref<Object> CounterFor(Counter counter) {
    switch (counter) {
        case Counter::Cash:
            return MarkOr<CashDooberTarget>(&HUDController::CashDooberTarget);
        case Counter::Gems:
            return MarkOr<GemsDooberTarget>(&HUDController::GemsDooberTarget);
        case Counter::Tokins:
            return MarkOr<TokinDooberTarget>(&HUDController::BudDooberTarget);
        case Counter::GoalPoints:
            return MarkOr<GoalPointDooberTarget>(&HUDController::GoalPointDooberTarget);
        // Has no HUD field to fall back on, so the mark is searched for below the HUD as well.
        case Counter::TournamentPoints:
            if (auto mark = MarkInPopup<TournamentPointDooberTarget>()) return mark;
            return MarkBelow<TournamentPointDooberTarget>(HUDController::Instance());
    }
    return nullptr;
}

void FlyGems(int count, Vec2 from, std::string hitSound) {
    Fly("Simple-Sprite", GameAccess::assetManager()->FindSprite("Icon-Gem"), count, from, Counter::Gems,
        std::move(hitSound));
}

void FlyCash(double amount, Vec2 from) {
    // Less than 1 has no whole part to show.
    if (amount < 1) return;
    auto location = GameAccess::gameSettingsManager()->CurrentLocationSettings();
    Fly("Simple-Sprite", location->CashIconSprite(), WholePart(amount), from, Counter::Cash, "");
}

void FlyGoalPoints(int points, Vec2 from) {
    if (points <= 0) return;
    Fly("GoalPoints-Radial", GameAccess::assetManager()->FindSprite("Icon-Goal-Point"),
        std::min(points, mostPointsShown), from, Counter::GoalPoints, "");
}

void FlyTournamentPoints(int points) {
    Fly("TournamentPoints", TournamentSkinManager::PointIconOr("Icon-Crown"),
        std::min(points, mostPointsShown), {}, Counter::TournamentPoints, "Glass-Ping");
}

void FlyBoost(const ConsumableBoostSetting& boost, int count) {
    // Takes the HUD's target directly, so an open popup doesn't draw the boost to itself.
    SmoothMoveController::Instance()->DropElement("Boost-Single", "Glass-Ping", {},
                                                  HUDController::Instance()->ProfitBoostDooberTarget,
                                                  boost.IconSprite(), count);
}
