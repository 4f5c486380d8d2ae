/*
 * Fits elements to the part of the screen that nothing covers, in two ways. SafeAreaFitter
 * computes its anchors from the whole screen each time, so it can run again at every change of
 * orientation. SafeAreaWorldSpaceOffset adds to the position and size it finds, so a second run
 * would shift the element further.
 */
#include "game/app/safe_area.h"

#include "engine/draw/camera.h"
#include "engine/draw/canvas.h"
#include "engine/draw/screen.h"
#include "game/core/device_state_manager.h"
#include "game/core/game_events.h"

namespace {

constexpr float ASPECT_TOLERANCE = 0.001f;

bool IsPartlyCovered() {
    Vec2 covered = screen().Size() - screen().SafeArea().Size();
    return std::abs(covered.x) > ASPECT_TOLERANCE || std::abs(covered.y) > ASPECT_TOLERANCE;
}

bool IsNotchAtTheRight() {
    auto device = DeviceStateManager::Instance();
    return device && device->ScreenOrientation() == ScreenOrientation::LandscapeRight;
}

}  // namespace

void SafeAreaFitter::Layout(Describe<SafeAreaFitter> d) {
    using F = SafeAreaFitter;
    d.Field("Platforms", &F::Platforms)
        .Field("UseHorizontalSafeArea", &F::UseHorizontalSafeArea)
        .Field("UseVerticalSafeArea", &F::UseVerticalSafeArea)
        .Field("Padding", &F::Padding)
        .Field("ExemptRects", &F::ExemptRects)
        .Action("FitToSafeArea", &F::FitToSafeArea);
}

void SafeAreaFitter::Wake() {
    GameEvents::OnScreenOrientationChanged.Add(this, &SafeAreaFitter::GameEvent_OnSceneOrientationChanged);
    FitToSafeArea();
}

bool SafeAreaFitter::RequiresSafeArea() const {
    // iOS_Only switches the fitting off; Both and Android_Only let it run.
    return Platforms != PlatformSupported::iOS_Only && IsPartlyCovered();
}

Box SafeAreaFitter::GetConstrainedSafeArea() const {
    Box safe = screen().SafeArea(), area{{}, screen().Size()};
    if (UseVerticalSafeArea) {
        area.Min.y = safe.Min.y;
        area.Max.y = safe.Max.y - Padding.y;
    }
    if (!UseHorizontalSafeArea) return area;
    // On a screen 2400 wide with a safe area from 100 to 2300 and a padding of 10, a notch at the
    // left gives 110 to 2400, one at the right 0 to 2290. Without a device manager the left side
    // is given up.
    if (IsNotchAtTheRight())
        area.Max.x = safe.Max.x - Padding.x;
    else
        area.Min.x = safe.Min.x + Padding.x;
    return area;
}

void SafeAreaFitter::FitToSafeArea() {
    if (!RequiresSafeArea()) return;
    Box area = GetConstrainedSafeArea();
    Vec2 whole = screen().Size();
    object().AddRect().SetAnchors({area.Min.x / whole.x, area.Min.y / whole.y},
                                  {area.Max.x / whole.x, area.Max.y / whole.y});
    // Exempt elements are sized in canvas units. If a camera width of 1145 fills an area of 2290
    // pixels, a pixel is 0.5 units and a screen of 2400 by 1080 becomes 1200 by 540. A canvas with
    // a least height can raise that factor.
    float unitsPerPixel = Camera::Width / area.Size().x;
    if (auto canvas = Get<Canvas>())
        unitsPerPixel = std::max(unitsPerPixel, canvas->LeastHeight / area.Size().y);
    for (Ref<Object> exempt : ExemptRects) exempt->rect().SetSize(whole * unitsPerPixel);
}

void SafeAreaWorldSpaceOffset::Wake() {
    if (!IsPartlyCovered()) return;
    Vec2 strips = screen().SafeArea().Min;
    Vec2 inset = Border == OffsetBorder::Bottom
                     ? Vec2{0, strips.y}
                     : Vec2{Border == OffsetBorder::Left ? strips.x : -strips.x, 0};
    Rect& rect = object().rect();
    // With a centred pivot, half the inset in position and all of it in size leave the opposite
    // edge in place. For Right the inset is negative, so the element grows to the left.
    rect.SetAnchoredPosition(rect.AnchoredPosition() + inset / 2);
    rect.SetSize(rect.Size() - inset);
}
