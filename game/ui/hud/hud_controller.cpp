/*
 * Keeps the HUD's canvases in the right order as popups come and go, finds the targets that
 * rewards fly to, and works out which part of the world the HUD leaves free. Each change of popup
 * puts the counters back on their usual layer and then raises those that the front popup wants.
 * The three area methods build on each other: the notice area, that area cut by buttons, and the
 * way into it. They shift the HUD's boxes to the present view, which the HUD has yet to reach.
 */
#include "game/ui/hud/hud_controller.h"

#include "engine/draw/camera.h"
#include "engine/ui/button.h"
#include "game/core/game_events.h"
#include "game/data/state/game_state.h"
#include "game/store/popup_store.h"
#include "game/ui/flying/doober_targets.h"
#include "game/ui/popups/popup_controller.h"

void HUDController::Layout(Describe<HUDController> d) {
    using H = HUDController;
    d.Field("DefaultSortingLayer", &H::DefaultSortingLayer)
        .Field("DefaultSortOrder", &H::DefaultSortOrder)
        .Field("ShowInPopupSortingLayer", &H::ShowInPopupSortingLayer)
        .Field("ShowInPopupSortOrder", &H::ShowInPopupSortOrder)
        .Field("CashHUD", &H::CashHUD)
        .Field("IdleIncomeHUD", &H::IdleIncomeHUD)
        .Field("BudsHUD", &H::BudsHUD)
        .Field("GemsHUD", &H::GemsHUD)
        .Field("CashDooberTarget", &H::CashDooberTarget)
        .Field("BudDooberTarget", &H::BudDooberTarget)
        .Field("GemsDooberTarget", &H::GemsDooberTarget)
        .Field("StarsDooberTarget", &H::StarsDooberTarget)
        .Field("GoalPointDooberTarget", &H::GoalPointDooberTarget)
        .Field("GrowthBoostDooberTarget", &H::GrowthBoostDooberTarget)
        .Field("ProfitBoostDooberTarget", &H::ProfitBoostDooberTarget)
        .Field("EventCardDropDooberTarget", &H::EventCardDropDooberTarget)
        .Field("EventStrainDooberTarget", &H::EventStrainDooberTarget)
        .Field("EventManagerDooberTarget", &H::EventManagerDooberTarget)
        .Field("BottomLeft", &H::BottomLeft)
        .Field("BubbleArea", &H::bubbleArea)
        .Action("ShowCashOverPopup", &H::ShowCashOverPopup)
        .Action("ShowGemsOverPopup", &H::ShowGemsOverPopup)
        .Action("ShowStore", &H::ShowStore);
}

void HUDController::Start() {
    // The second parameter only tells the compiler which mark to look for, so a null pointer will
    // do. The leading "::" in the calls picks the mark's type, which the field of the same name
    // would hide.
    auto findMark = [this]<class Mark>(Ref<Object>& target, Mark*) {
        if (target) return;
        if (auto mark = GetBelow<Mark>()) target = &mark->object();
    };
    findMark(CashDooberTarget, static_cast<::CashDooberTarget*>(nullptr));
    findMark(BudDooberTarget, static_cast<TokinDooberTarget*>(nullptr));
    findMark(GemsDooberTarget, static_cast<::GemsDooberTarget*>(nullptr));
    GameEvents::OnPopupStateChanged.Add(this, &HUDController::GameEvents_OnPopupStateChanged);
}

void HUDController::Update() {
    if (BudsHUD) BudsHUD->SetEnabled(gameState()->Tokins() > 0);
}

// The HUD itself follows the view only at the end of the frame.
Box HUDController::BubbleArea() const {
    Box area = bubbleArea->rect().WorldBox();
    Box view = MainView().World;
    Vec2 middle = (object().rect().AnchorMin() + object().rect().AnchorMax()) / 2;
    // How far the HUD is behind: with anchors from 0 to 1 the middle is 0.5, so in a view from x
    // 10 to 30 the HUD belongs at 20. If it still stands at 17, the area moves by 3.
    Vec2 behind = view.Min + middle * view.Size() - object().Position().XY();
    return {area.Min + behind, area.Max + behind};
}

Box HUDController::FreeAreaFor(const Box& thing) const {
    Box free = BubbleArea();
    float middle = object().Position().y, behind = MainView().World.Centre().y - middle;
    for (Button* button : object().AllBelow<Button>()) {
        Box taken = button->object().rect().WorldBox();
        // Buttons wholly to the left or right of the thing take no height from it; touching edges
        // count as beside.
        if (taken.Max.x <= thing.Min.x || taken.Min.x >= thing.Max.x) continue;
        // Button and middle are both compared where the HUD stands now; only the resulting edge is
        // moved on by the lag.
        if (taken.Centre().y > middle)
            free.Max.y = std::min(free.Max.y, taken.Min.y + behind);
        else
            free.Min.y = std::max(free.Min.y, taken.Max.y + behind);
    }
    return free;
}

Vec2 HUDController::WayToFreeArea(const Box& thing) const {
    // The shortest shift that brings a box into an area, for each axis. With an area from 0 to 10,
    // a box from 12 to 14 gets -4 and one from -3 to 1 gets 3; a box already inside gets 0.
    auto into = [](const Box& area, const Box& box) {
        Vec2 below = area.Min - box.Min, above = box.Max - area.Max;
        return Vec2{std::max(below.x, 0.f) - std::max(above.x, 0.f),
                    std::max(below.y, 0.f) - std::max(above.y, 0.f)};
    };
    if (into(FreeAreaFor(thing), thing).y == 0) return {};
    // Sideways comes first, since the buttons that matter depend on the thing's x. The height is
    // then worked out afresh for the moved box.
    Vec2 aside{into(BubbleArea(), thing).x, 0};
    Box there{thing.Min + aside, thing.Max + aside};
    return {aside.x, into(FreeAreaFor(there), there).y};
}

void HUDController::SetHUDLayer(Canvas& canvas, SortingLayer layer, int order) {
    canvas.Layer = layer;
    canvas.Order = order;
}

void HUDController::RestoreAllHUD() {
    for (Canvas* canvas : {CashHUD.Get(), IdleIncomeHUD.Get(), BudsHUD.Get(), GemsHUD.Get()})
        if (canvas) SetHUDLayer(*canvas, DefaultSortingLayer, DefaultSortOrder);
}

void HUDController::ShowStore() { PopupStore::Instance()->ShowSection(PopupStoreSections::Gems); }

void HUDController::GameEvents_OnPopupStateChanged() {
    // The popup before may have raised counters that this one doesn't want, so all go back first.
    // With no popup left they stay there.
    RestoreAllHUD();
    Ref<IPopup> popup = popupController()->FrontPopup();
    if (!popup) return;
    if (popup->GetShowCashHUD()) ShowCashOverPopup();
    if (popup->GetShowGemsHUD()) ShowGemsOverPopup();
}
