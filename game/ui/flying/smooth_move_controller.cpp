/*
 * Turns a named way to fly into icons from a pool. DropElement has GetSetting look up the name and
 * bundle a copy of the settings with picture, target, sound and callback. The Drop routine then
 * waits out the delays and hands that one shared bundle to each icon it pulls. The icon count is
 * written into the stored settings before they are copied, so it also holds for later drops of
 * that name.
 */
#include "game/ui/flying/smooth_move_controller.h"

#include "engine/log.h"
#include "engine/object/world.h"
#include "engine/routine/routine.h"
#include "game/core/asset_manager.h"
#include "game/core/pool_manager.h"
#include "game/ui/flying/smooth_move_element.h"

namespace {

constexpr int mostIcons = 50;
// Seconds between two icons at most, so that a burst of few icons doesn't drag on.
constexpr float longestInterval = 0.1f;

}  // namespace

void SmoothMoveRadialSettings::Layout(Describe<SmoothMoveRadialSettings> d) {
    using S = SmoothMoveRadialSettings;
    d.Field("ObjectCount", &S::objectCount)
        .Field("EmitRadius", &S::emitRadius)
        .Field("EmitDuration", &S::emitDuration)
        .Field("DelayAtPlace", &S::delayAtPlace);
}

void SmoothMoveSettings::Layout(Describe<SmoothMoveSettings> d) {
    using S = SmoothMoveSettings;
    d.Field("Name", &S::settingName)
        .Field("Sprite", &S::spriteName)
        .Field("StartScale", &S::startScale)
        .Field("EndScale", &S::endScale)
        .Field("TravelTime", &S::travelTime)
        .Field("Delay", &S::delay)
        .Field("IsRadial", &S::isRadial)
        .Field("PoolManager", &S::poolManager)
        .Field("Radial", &S::radialSettings);
}

void SmoothMoveController::DropElement(std::string_view settingName, std::string hitSound, Vec2 fromPosition,
                                       Ref<Object> target, Ptr<const Sprite> sprite, int radialAmount,
                                       std::function<void()> callback) {
    // Whole division: 27 gives 5 icons, while 9 gives 1, which GetSetting doesn't take as a count.
    if (auto drop = GetSetting(settingName, target, std::move(hitSound), sprite, radialAmount / 5,
                               std::move(callback)))
        StartRoutine(Drop(drop, fromPosition));
}

std::shared_ptr<const SmoothMoveDrop> SmoothMoveController::GetSetting(
    std::string_view settingName, Ref<Object> target, std::string hitSound, Ptr<const Sprite> sprite,
    int radialAmount, std::function<void()> callback) {
    auto setting = std::ranges::find(smoothMoveSettings, settingName, &SmoothMoveSettings::settingName);
    if (setting == smoothMoveSettings.end()) {
        LogError("SmoothMoveController::Setting name not found: '" + std::string(settingName) + "'");
        return nullptr;
    }
    // Changes the entry in the list itself, not a copy. A count of 60 is cut to 50; one of 0 or 1
    // leaves the last count standing.
    if (radialAmount > 1 && setting->isRadial)
        setting->radialSettings.objectCount = std::min(radialAmount, mostIcons);
    if (!sprite) sprite = assetManager()->FindSprite(setting->spriteName);
    // The settings are copied here, so a later call that changes the count doesn't touch a burst
    // that is already on its way.
    return std::make_shared<SmoothMoveDrop>(
        SmoothMoveDrop{*setting, sprite, target, std::move(hitSound), std::move(callback)});
}

Routine SmoothMoveController::Drop(std::shared_ptr<const SmoothMoveDrop> drop, Vec2 from) {
    // The routine holds the shared pointer as its own parameter, which keeps this reference valid
    // across the waits.
    const SmoothMoveSettings& settings = drop->Settings;
    if (settings.delay > 0) co_await Seconds(settings.delay);
    if (!settings.isRadial) {
        // When the pool gives nothing, the icon is left out, and with it the sound and callback of
        // its arrival.
        if (Ref<Object> icon = settings.poolManager->Pull())
            icon->Get<SmoothMoveElement>()->IninitMovement(from, drop);
        co_return;
    }
    const SmoothMoveRadialSettings& burst = settings.radialSettings;
    if (burst.delayAtPlace > 0) co_await Seconds(burst.delayAtPlace);
    double start = world().Frame().Now;
    // One second for 50 icons gives 0.02 between them; for 5 it would be 0.2, which is cut to 0.1.
    float interval = std::min(burst.emitDuration / float(burst.objectCount), longestInterval);
    // Icon i is due at interval * i after the common start, so late frames don't add up. At 0.02
    // apart, a frame that takes 0.05 lets the second and third icon go together.
    for (int i = 0; i < burst.objectCount; ++i) {
        while (world().Frame().Now - start < double(interval) * i) co_await NextFrame();
        if (Ref<Object> icon = settings.poolManager->Pull())
            icon->Get<SmoothMoveElement>()->InitRadialMovement(from, drop);
    }
}
