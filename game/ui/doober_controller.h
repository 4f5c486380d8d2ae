#pragma once

#include "game/core/singleton.h"
#include "game/data/config/crate_skin_type.h"
#include "game/ui/doober_settings.h"

// Lets icons fly from where something was earned to the counter or button that holds it: crates and tokins,
// and whatever else has its settings here.
class DooberController : public Singleton<DooberController> {
public:
    static void Layout(Describe<DooberController> d);

    float DooberSpeed = 0.1f;  // of single icons, units a second; 0 takes them there in a second
    RadialDooberSettings RadialDooberDefaults;
    DooberSettings TokinSetting, CrateSetting, MassSpriteSetting;

    // From a place in the world; 0 0 is the middle of the screen. Gives the icon when it is a single one.
    Ref<Object> DOAnimate(DooberSettings settings, Vec2 startPosition, float delayAtPlace);
    void DOAnimateObject(Object& icon, const DooberSettings& settings, Vec2 startPosition,
                         float delayAtPlace);

    DooberSettings GetRadialSpriteDooberSetting(Ptr<const Sprite> sprite, Ref<Object> target, int count,
                                                float scale, float emitRadius, std::string hitSound,
                                                bool triggerEvent) const;

    // Without a target of the caller's, they go to the HUD, or to the mark of a popup that is open.
    void DropCash(int count, Vec2 fromPosition, Ref<Object> target = nullptr);
    void DropGems(int count, Vec2 fromPosition, Ref<Object> target = nullptr);
    void DropTokins(int count, Vec2 fromPosition, Ref<Object> target = nullptr);
    Ref<Object> DropCrate(CrateSkinType crateType, Vec2 fromPosition, float delay);

private:
    Routine Burst(DooberSettings settings, Vec2 start, float delay);
};
