#pragma once

#include "engine/draw/canvas.h"
#include "game/core/singleton.h"

// What lies over the running shop: the counters, which a popup can ask to see above itself, and the places
// that rewards fly to.
class HUDController : public Singleton<HUDController> {
public:
    static void Layout(Describe<HUDController> d);

    SortingLayer DefaultSortingLayer = "UI", ShowInPopupSortingLayer = "UI Over";
    int DefaultSortOrder = 0, ShowInPopupSortOrder = 0;
    Ref<Canvas> CashHUD, IdleIncomeHUD, BudsHUD, GemsHUD;

    // The first three are found by their marks when the layout doesn't name them.
    Ref<Object> CashDooberTarget, BudDooberTarget, GemsDooberTarget;
    Ref<Object> StarsDooberTarget, GoalPointDooberTarget, GrowthBoostDooberTarget, ProfitBoostDooberTarget;
    Ref<Object> EventCardDropDooberTarget, EventStrainDooberTarget, EventManagerDooberTarget;
    Ref<Object> BottomLeft;  // for rewards whose own target is gone
    Ref<Object> bubbleArea;  // where notices of the shop stay inside

    // That part of the world, as the view stands now.
    Box BubbleArea() const;
    // The same, lower by the buttons that reach into it above or below that thing.
    Box FreeAreaFor(const Box& thing) const;
    // From a thing that the HUD covers, or that is out of sight, to the nearest place beside the HUD.
    Vec2 WayToFreeArea(const Box& thing) const;

    static void SetHUDLayer(Canvas& canvas, SortingLayer layer, int order);
    void RestoreAllHUD();
    void ShowCashOverPopup() { Raise(*CashHUD); }
    void ShowGemsOverPopup() { Raise(*GemsHUD); }
    // Where gems are sold.
    void ShowStore();

    void Start();
    // The counter of the events' currency hides while the player has none.
    void Update();

private:
    void Raise(Canvas& canvas) { SetHUDLayer(canvas, ShowInPopupSortingLayer, ShowInPopupSortOrder); }
    void GameEvents_OnPopupStateChanged();
};
