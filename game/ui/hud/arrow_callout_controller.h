#pragma once

#include "engine/motion/tween.h"
#include "game/core/singleton.h"

// Two arrows at the sides of the HUD, for places of interest that lie beside the middle of the view. A tap
// moves the view there.
class ArrowCalloutController : public Singleton<ArrowCalloutController> {
public:
    static void Layout(Describe<ArrowCalloutController> d);

    Ref<Object> LeftArrow, RightArrow;
    std::vector<Ref<Object>> ActivePOIs;
    Vec2 ViewportLeft{0.2f, 0.5f}, ViewportRight{0.8f, 0.5f};  // what lies between these needs no arrow

    void OnLeftArrowClicked();
    void OnRightArrowClicked();
    void ScrollToTransform(const Object& place);
    // Brings the view to the station where a level costs least, or to the cheapest that is still closed, and
    // opens its tooltip. Where all is bought, the next shop shows.
    static void ScrollToRightMostGrowRoom(bool isUnlocked);
    void RefreshPOIs() { ActivePOIs.clear(); }
    void RefreshArrows();

    void Start();
    void Update() { RefreshArrows(); }

private:
    // The first place of interest for whose x this holds.
    Ref<Object> FindPOI(const std::function<bool(float)>& isWanted) const;
    void ScrollUnlessBusy(Ref<Object> place);
    void GameEvents_OnConsumableBoostStateChanged(const std::string&) { RefreshPOIs(); }

    Tween scroll;
};
