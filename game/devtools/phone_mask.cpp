/*
 * Picks a phone by the screen's width at the start and then carries the fields over to the objects
 * at each Update, so a changed switch, margin or orientation shows without further calls. If no
 * phone fits, Start destroys the object.
 */
#include "game/devtools/phone_mask.h"

#include "engine/draw/screen.h"

void PhoneMask::Layout(Describe<PhoneMask> d) {
    d.Field("Orientation", &PhoneMask::orientation)
        .Field("MarginSize", &PhoneMask::marginSize)
        .Field("ShowMask", &PhoneMask::showMask)
        .Field("ShowZones", &PhoneMask::showZones)
        .Field("ShowHomeBar", &PhoneMask::showHomeBar)
        .Field("ShowReferenceZone", &PhoneMask::showReferenceZone)
        .Field("ShowMargins", &PhoneMask::showMargins)
        .Field("HomeBar", &PhoneMask::homeBar)
        .Field("StatusBarZone", &PhoneMask::statusBarZone)
        .Field("HomeBarZone", &PhoneMask::homeBarZone)
        .Field("SafeZone", &PhoneMask::safeZone)
        .Field("Margins", &PhoneMask::margins)
        .Field("MaskZone", &PhoneMask::maskZone)
        .Field("ReferenceZone", &PhoneMask::referenceZone)
        .Field("Mask", &PhoneMask::mask)
        .Field("ReferenceZoneBackground", &PhoneMask::referenceZoneBackground)
        .Field("LeftMargin", &PhoneMask::leftMargin)
        .Field("RightMargin", &PhoneMask::rightMargin);
}

void PhoneMask::Start() {
    // Either side may match, so that a screen on its side is recognised too: widths of 1125 and
    // 2436 both find the first phone. The comparison is exact, so a scaled screen finds none.
    auto fits = [width = screen().Size().x](Vec2 size) { return size.x == width || size.y == width; };
    auto found = std::ranges::find_if(DeviceMaskSizes, fits);
    if (found == std::end(DeviceMaskSizes)) return object().Destroy();
    // The place in the table becomes the enum's value, so both must list the phones in the same
    // order.
    device = Device(found - DeviceMaskSizes);
}

void PhoneMask::Update() {
    for (Ref<Object> turned : {mask, referenceZoneBackground}) turned->SetLocalAngle(Angle());
    // The size stays the upright one in every orientation; the turn above is what lays the mask on
    // its side.
    mask->rect().SetSize(DeviceMaskSizes[int(device)]);
    maskZone->SetActive(showMask);
    for (Ref<Object> zone : {statusBarZone, safeZone, homeBarZone}) zone->SetActive(showZones);
    margins->SetActive(showMargins);
    referenceZone->SetActive(showReferenceZone);
    homeBar->SetActive(showHomeBar);
    for (Ref<Object> margin : {leftMargin, rightMargin}) margin->rect().SetSizeAlong(Axis::X, marginSize);
}

float PhoneMask::Angle() const {
    if (orientation == ScreenOrientation::PortraitUpsideDown) return 180;
    if (orientation == ScreenOrientation::LandscapeLeft) return 90;
    // Orientations that aren't named here, Portrait among them, give 0.
    return orientation == ScreenOrientation::LandscapeRight ? -90 : 0;
}
