#pragma once

#include "engine/draw/sprite.h"
#include "game/core/singleton.h"

class PoolManager;

// How many icons a burst has, and how it spreads.
struct SmoothMoveRadialSettings {
    int objectCount = 1;
    float emitRadius = 0;    // world units
    float emitDuration = 0;  // seconds
    float delayAtPlace = 0;

    static void Layout(Describe<SmoothMoveRadialSettings> d);
};

// A way to fly, which callers name.
struct SmoothMoveSettings {
    std::string settingName;
    std::string spriteName;  // for callers who bring no picture
    float startScale = 1, endScale = 1;
    float travelTime = 1, delay = 0;
    bool isRadial = false;  // a burst, or a single icon
    Ref<PoolManager> poolManager;
    SmoothMoveRadialSettings radialSettings;

    static void Layout(Describe<SmoothMoveSettings> d);
};

// One reward on its way: what flies, where to, and what happens there.
struct SmoothMoveDrop {
    SmoothMoveSettings Settings;
    Ptr<const Sprite> Picture;
    Ref<Object> Target;
    std::string HitSound;
    std::function<void()> Callback;
};

// Lets rewards fly as icons from where they were earned to the counter that they go to.
class SmoothMoveController : public Singleton<SmoothMoveController> {
public:
    static void Layout(Describe<SmoothMoveController> d) {
        d.Field("SmoothMoveSettings", &SmoothMoveController::smoothMoveSettings);
    }

    // From a place in the world; a burst from 0 0 begins in the middle of the screen. One icon flies for
    // every five of the amount, up to fifty. Below ten there are as many as the last time.
    void DropElement(std::string_view settingName, std::string hitSound, Vec2 fromPosition,
                     Ref<Object> target, Ptr<const Sprite> sprite, int radialAmount,
                     std::function<void()> callback = {});

    // The way to fly of that name, with what flies on it and where to; null when there is none. A burst has
    // as many icons as the amount says, if that is above one.
    std::shared_ptr<const SmoothMoveDrop> GetSetting(std::string_view settingName, Ref<Object> target,
                                                     std::string hitSound, Ptr<const Sprite> sprite,
                                                     int radialAmount, std::function<void()> callback = {});

private:
    Routine Drop(std::shared_ptr<const SmoothMoveDrop> drop, Vec2 from);

    std::vector<SmoothMoveSettings> smoothMoveSettings;
};
