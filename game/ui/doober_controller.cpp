/*
 * Sends icons flying to a target, such as a currency counter. The drop methods copy a template
 * setting, fill in sprite, target and count, and pass it to DOAnimate. That either starts Burst,
 * which hands pooled icons to RadialDoober one after another, or moves a single pooled icon there
 * by tween and puts it back in the pool on arrival. The templates themselves stay unchanged.
 */
#include "game/ui/doober_controller.h"

#include "engine/draw/camera.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/motion/tween.h"
#include "engine/object/world.h"
#include "engine/routine/routine.h"
#include "game/core/asset_manager.h"
#include "game/core/pool_manager.h"
#include "game/data/config/crate_skin.h"
#include "game/data/config/currency_skin.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/level_settings.h"
#include "game/ui/bottom_hud.h"
#include "game/ui/doober_targets.h"
#include "game/ui/hud_controller.h"
#include "game/ui/popup_controller.h"
#include "game/ui/radial_doober.h"

namespace {

// In seconds; keeps a burst of few icons from dragging.
constexpr float longestInterval = 0.1f;

// The caller's choice wins, then a mark in a visible popup, then the HUD's counter. The result is
// null when there is no HUD either.
template <class Mark>
Ref<Object> TargetFor(Ref<Object> chosen, Ref<Object> HUDController::*counter) {
    if (chosen) return chosen;
    auto popups = PopupController::Instance();
    if (popups && popups->IsPopupVisible())
        if (auto mark = popups->GetBelow<Mark>()) return &mark->object();
    auto hud = HUDController::Instance();
    return hud ? (*hud).*counter : nullptr;
}

}  // namespace

void RadialDooberSettings::Layout(Describe<RadialDooberSettings> d) {
    using R = RadialDooberSettings;
    d.Field("ObjectCount", &R::ObjectCount)
        .Field("MoveAnimCurve", &R::MoveAnimCurve)
        .Field("ScaleAnimCurve", &R::ScaleAnimCurve)
        .Field("EmitRadius", &R::EmitRadius)
        .Field("EmitDuration", &R::EmitDuration)
        .Field("SpinSpeed", &R::SpinSpeed)
        .Field("TargetHitTime", &R::TargetHitTime);
}

// Zero counts as unset, and so do negative values, except for SpinSpeed, where a negative number
// is kept. ObjectCount ends up at 1 or more, which Burst needs for its division.
void RadialDooberSettings::FillFrom(const RadialDooberSettings& defaults) {
    if (MoveAnimCurve.IsEmpty()) MoveAnimCurve = defaults.MoveAnimCurve;
    if (ScaleAnimCurve.IsEmpty()) ScaleAnimCurve = defaults.ScaleAnimCurve;
    if (ObjectCount <= 0) ObjectCount = std::max(defaults.ObjectCount, 1);
    if (EmitRadius <= 0) EmitRadius = defaults.EmitRadius;
    if (EmitDuration <= 0) EmitDuration = defaults.EmitDuration;
    if (SpinSpeed == 0) SpinSpeed = defaults.SpinSpeed;
    if (TargetHitTime <= 0) TargetHitTime = defaults.TargetHitTime;
}

void DooberSettings::Layout(Describe<DooberSettings> d) {
    using D = DooberSettings;
    d.Field("PoolManager", &D::PoolManager)
        .Field("Sprite", &D::Sprite)
        .Field("TargetTransform", &D::TargetTransform)
        .Field("Pulsate", &D::Pulsate)
        .Field("HitSound", &D::HitSound)
        .Field("TriggerEvent", &D::triggerEvent)
        .Field("StartScale", &D::StartScale)
        .Field("EndScale", &D::EndScale)
        .Field("IsRadial", &D::IsRadial)
        .Field("Radial", &D::RadialSettings);
}

void DooberController::Layout(Describe<DooberController> d) {
    using D = DooberController;
    d.Field("DooberSpeed", &D::DooberSpeed)
        .Field("RadialDooberDefaults", &D::RadialDooberDefaults)
        .Field("TokinSetting", &D::TokinSetting)
        .Field("CrateSetting", &D::CrateSetting)
        .Field("MassSpriteSetting", &D::MassSpriteSetting);
}

Ref<Object> DooberController::DOAnimate(DooberSettings settings, Vec2 start, float delayAtPlace) {
    // The origin stands for "no position given" and becomes the centre of the view, so a flight
    // cannot start at exactly (0, 0).
    if (start == Vec2{}) start = MainView().World.Centre();
    if (settings.IsRadial) {
        // Burst takes the settings by value, because it runs on after this call has returned. Its
        // icons are pulled later, so there is none to return.
        StartRoutine(Burst(std::move(settings), start, delayAtPlace));
        return nullptr;
    }
    Ref<Object> icon = settings.PoolManager->Pull();
    if (icon) DOAnimateObject(*icon, settings, start, delayAtPlace);
    return icon;
}

Routine DooberController::Burst(DooberSettings settings, Vec2 start, float delay) {
    if (delay > 0) co_await Seconds(delay);
    settings.RadialSettings.FillFrom(RadialDooberDefaults);
    int count = settings.RadialSettings.ObjectCount;
    // Five icons over 1 second would come 0.2 apart; the limit makes that 0.1, and the last one
    // leaves after 0.4 seconds.
    float interval = std::min(settings.RadialSettings.EmitDuration / float(count), longestInterval);
    double begin = world().Frame().Now;
    // Measured from the start of the burst and not from the last icon, so a slow frame catches up:
    // at an interval of 0.01, a first frame of 0.035 seconds releases icons 1 to 3 together.
    for (int i = 0; i < count; ++i) {
        while (world().Frame().Now - begin < double(interval) * i) co_await NextFrame();
        if (Ref<Object> icon = settings.PoolManager->Pull())
            icon->Get<RadialDoober>()->Setup(settings, start);
    }
}

void DooberController::DOAnimateObject(Object& icon, const DooberSettings& settings, Vec2 start,
                                       float delayAtPlace) {
    if (!settings.TargetTransform) return;
    // A pooled icon may still have the place and scale of its last flight, so both are set before
    // it is shown.
    icon.SetPosition(start);
    icon.SetLocalScale(settings.StartScale);
    icon.SetActive(true);
    // Read once at launch: the icon does not follow a target that moves afterwards.
    Vec2 end = settings.TargetTransform->Position().XY();
    // A distance of 600 at speed 300 takes 2 seconds. With no positive speed, each flight takes 1
    // second.
    float duration = DooberSpeed > 0 ? Distance(start, end) / DooberSpeed : 1;
    // Captures its own references, as the settings passed in may be gone when the tween ends.
    auto arrive = [icon = Ref(&icon), pulsate = settings.Pulsate, pool = settings.PoolManager] {
        if (pulsate) Pulse(*pulsate);
        if (pool && icon) pool->Put(*icon);
    };
    StartTween(icon)
        .Wait(delayAtPlace)
        .Then(MoveTo(icon, end), duration, EaseType::InOutSine)
        .With(ScaleTo(icon, settings.EndScale), duration, EaseType::InOutSine)
        .OnEnd(arrive);
}

DooberSettings DooberController::GetRadialSpriteDooberSetting(Ptr<const Sprite> sprite, Ref<Object> target,
                                                              int count, float scale, float emitRadius,
                                                              std::string hitSound, bool triggerEvent) const {
    // Whatever is not set below, such as the pool, the curves and the emit time, comes from the
    // template.
    DooberSettings settings = MassSpriteSetting;
    settings.Sprite = sprite;
    settings.TargetTransform = settings.Pulsate = target;
    settings.StartScale = settings.EndScale = scale;
    settings.RadialSettings.ObjectCount = count;
    settings.RadialSettings.EmitRadius = emitRadius;
    settings.HitSound = std::move(hitSound);
    settings.triggerEvent = triggerEvent;
    return settings;
}

void DooberController::DropCash(int count, Vec2 fromPosition, Ref<Object> target) {
    target = TargetFor<CashDooberTarget>(target, &HUDController::CashDooberTarget);
    auto sprite = gameSettingsManager()->CurrentLocationSettings()->CashIconSprite();
    // The radius of 0 counts as unset, so Burst takes it from RadialDooberDefaults.
    DOAnimate(GetRadialSpriteDooberSetting(sprite, target, count, 100, 0, "", false), fromPosition, 0);
}

// One icon for every five gems.
void DooberController::DropGems(int count, Vec2 fromPosition, Ref<Object> target) {
    int icons = std::min(count / 5, 250);
    // 100 gems give 20 icons and a radius of 40. A single icon gets 1 and not 0, which FillFrom
    // would replace with the default.
    float radius = icons < 2 ? 1 : std::min(2.f * float(icons), 500.f);
    target = TargetFor<GemsDooberTarget>(target, &HUDController::GemsDooberTarget);
    auto sprite = assetManager()->FindSprite("Icon-Gem");
    DOAnimate(GetRadialSpriteDooberSetting(sprite, target, icons, 75, radius, "Glass-Ping", false),
              fromPosition, 0);
}

void DooberController::DropTokins(int count, Vec2 fromPosition, Ref<Object> target) {
    DooberSettings settings = TokinSetting;
    settings.Sprite = CurrencySkin::TokinSprite();
    // The HUD's counter for tokins is its BudDooberTarget.
    settings.TargetTransform = settings.Pulsate =
        TargetFor<TokinDooberTarget>(target, &HUDController::BudDooberTarget);
    settings.StartScale = settings.EndScale = 30;
    settings.HitSound = "Coin-Single";
    settings.RadialSettings.ObjectCount = count;
    settings.RadialSettings.EmitRadius = count < 2 ? 1 : 90;
    settings.RadialSettings.SpinSpeed = 1;
    DOAnimate(std::move(settings), fromPosition, 0);
}

Ref<Object> DooberController::DropCrate(CrateSkinType crateType, Vec2 fromPosition, float delay) {
    DooberSettings settings = CrateSetting;
    // The bar's section is used only where the template names no target.
    if (auto bar = BottomHUD::Instance(); bar && !settings.TargetTransform)
        settings.TargetTransform = settings.Pulsate = bar->FindSection("Store");
    Ref<Object> crate = DOAnimate(std::move(settings), fromPosition, delay);
    // The straight flight does not apply settings.Sprite, so the crate's picture is set on the
    // icon itself. There is no icon if the pool gave none or the template is radial.
    if (crate) crate->Get<SpriteRenderer>()->SetSprite(CrateSkinsPrefab::Icon(crateType));
    return crate;
}
