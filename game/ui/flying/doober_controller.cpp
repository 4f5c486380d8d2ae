/*
 * Turns a reward into icons that fly to the place that counts it. A drop method picks a picture
 * and a target, copies one of the controller's stored settings, changes the copy and hands it to
 * DOAnimate. That either starts Burst, which lets icons out one after another, or pulls a single
 * icon from the pool for DOAnimateObject to move. Values left at 0 are filled in by Burst, just
 * before the first icon. The loot card brings its own object and goes straight to DOAnimateObject.
 */
#include "game/ui/flying/doober_controller.h"

#include "engine/draw/camera.h"
#include "engine/draw/image.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/motion/tween.h"
#include "engine/object/world.h"
#include "engine/routine/routine.h"
#include "game/core/asset_manager.h"
#include "game/core/pool_manager.h"
#include "game/data/config/crate_skin.h"
#include "game/data/config/currency_skin.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/event_reward_setting.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/state/grow_location_state.h"
#include "game/events/button_exit_event_last_location.h"
#include "game/events/event_manager.h"
#include "game/events/goal_progress_dots.h"
#include "game/goals/tournament_skin.h"
#include "game/store/store_button_controller.h"
#include "game/ui/flying/doober_targets.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/flying/milestone_loot_card_drop_doober.h"
#include "game/ui/flying/radial_doober.h"
#include "game/ui/hud/bottom_hud.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/popups/popup_controller.h"

namespace {

constexpr int mostIcons = 250;
// Seconds between two icons of a burst at most, so that a few icons don't trickle out over a long
// EmitDuration.
constexpr float longestInterval = 0.1f;

// One icon for every five that are counted.
struct Heap {
    // 100 gives 20 icons and radius 40; 1250 and more give 250 icons and radius 500. A count of 4
    // gives 0 icons, which FillFrom later turns into the default number, at least 1. The smallest
    // radius is 1, as FillFrom would replace a 0.
    explicit Heap(int count)
        : Icons(std::min(count / 5, mostIcons)),
          Radius(Icons < 2 ? 1 : std::min(2.f * float(Icons), 500.f)) {}
    // Must stay declared before Radius, which is worked out from it: members are set in the order
    // of declaration.
    int Icons;
    float Radius;
};

// Where boosts and crates are kept. It shows itself for what is on its way.
Ref<Object> StoreTarget() {
    // Asking for this target has an effect, as it makes the store show itself. Call it just when
    // something is really about to fly there.
    auto store = StoreButtonController::Instance();
    if (!store) return nullptr;
    store->ShowForDoober();
    return store->DooberTarget;
}

// The counter of the event's currency; at an event that hides it, the button that leads back home.
Ref<Object> MilestoneTokinTarget() {
    auto hud = HUDController::Instance();
    if (!hud) return nullptr;
    Ref<Object> counter = hud->BudDooberTarget;
    // Away from events the counter is the answer even when it is hidden or null. At an event it
    // has to be active in the tree, or else the exit button's icon takes its place.
    if (!EventManager::IsCurrentLocationEvent() || (counter && counter->ActiveInTree())) return counter;
    auto exit = hud->GetBelow<ButtonExitEventLastLocation>();
    return exit ? &exit->LocationIcon->object() : nullptr;
}

// A boost mark in a popup wins even over the caller's own target, unlike in CounterFor's callers,
// where the caller's target comes first. StoreTarget comes last and is called just when needed,
// because it brings up the store.
Ref<Object> BoostTarget(Ref<Object> chosen) {
    if (auto popups = PopupController::Instance())
        if (auto mark = popups->GetBelow<BoostDooberTarget>()) return &mark->object();
    return chosen ? chosen : StoreTarget();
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

// Fills the gaps of a copy and leaves what the caller has set. A 0 therefore can't mean "none"
// here: who wants hardly any spread passes a small radius such as 1.
void RadialDooberSettings::FillFrom(const RadialDooberSettings& defaults) {
    if (MoveAnimCurve.IsEmpty()) MoveAnimCurve = defaults.MoveAnimCurve;
    if (ScaleAnimCurve.IsEmpty()) ScaleAnimCurve = defaults.ScaleAnimCurve;
    // At least 1 even when the defaults hold 0, since Burst divides by this number.
    if (ObjectCount <= 0) ObjectCount = std::max(defaults.ObjectCount, 1);
    if (EmitRadius <= 0) EmitRadius = defaults.EmitRadius;
    if (EmitDuration <= 0) EmitDuration = defaults.EmitDuration;
    // Compared with 0 exactly, unlike its neighbours, so that a negative speed is kept.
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

DooberSettings DooberSettings::New(Ptr<const ::Sprite> sprite, Ref<Object> target, float scale,
                                   float spinSpeed, Ref<Object> pulsate, float emitDuration, float emitRadius,
                                   bool triggerEvent) {
    // Pool, curves, hit sound and the choice between burst and single icon stay as the default
    // settings have them. The controller must exist by now, as they are read from its instance.
    DooberSettings settings = DooberController::NewDefaultDooberSettings();
    settings.Sprite = sprite;
    settings.TargetTransform = target;
    settings.Pulsate = pulsate;
    settings.StartScale = settings.EndScale = scale;
    settings.triggerEvent = triggerEvent;
    settings.RadialSettings.SpinSpeed = spinSpeed;
    settings.RadialSettings.EmitDuration = emitDuration;
    settings.RadialSettings.EmitRadius = emitRadius;
    return settings;
}

void DooberController::Layout(Describe<DooberController> d) {
    using D = DooberController;
    d.Field("DooberSpeed", &D::DooberSpeed)
        .Field("RadialDooberDefaults", &D::RadialDooberDefaults)
        .Field("RadialStarDooberDefaults", &D::RadialStarDooberDefaults)
        .Field("CurrencySetting", &D::CurrencySetting)
        .Field("TokinSetting", &D::TokinSetting)
        .Field("CrateSetting", &D::CrateSetting)
        .Field("MassSpriteSetting", &D::MassSpriteSetting)
        .Field("TrophySetting", &D::TrophySetting)
        .Field("EventMilestoneCardSetting", &D::EventMilestoneCardSetting)
        .Field("MilestoneLootCardDropDoober", &D::MilestoneLootCardDropDooberPrefab);
}

Ref<Object> DooberController::DOAnimate(DooberSettings settings, Vec2 start, float delayAtPlace) {
    // A zero vector stands for "no place given", so something that really lies at the world's
    // origin starts from the middle of the view too.
    if (start == Vec2{}) start = MainView().World.Centre();
    if (settings.IsRadial) {
        // The burst goes on after this call has returned, so there is no one icon to give back,
        // and the settings are moved into the routine.
        StartRoutine(Burst(std::move(settings), start, delayAtPlace));
        return nullptr;
    }
    Ref<Object> icon = settings.PoolManager->Pull();
    if (icon) DOAnimateObject(*icon, settings, start, delayAtPlace);
    return icon;
}

// Settings come by value because the routine outlives its caller: a reference would dangle after
// the first wait.
Routine DooberController::Burst(DooberSettings settings, Vec2 start, float delay) {
    if (delay > 0) co_await Seconds(delay);
    // Has to come before the count and the interval are worked out, as both may still be 0 up to
    // here.
    settings.RadialSettings.FillFrom(RadialDooberDefaults);
    int count = std::min(settings.RadialSettings.ObjectCount, mostIcons);
    // 20 icons over 1 second leave every 0.05 seconds. 5 icons over 1 second would leave every
    // 0.2, which is cut to 0.1, so the last one starts after 0.4 seconds.
    float interval = std::min(settings.RadialSettings.EmitDuration / float(count), longestInterval);
    double begin = world().Frame().Now;
    // Icon i is due at begin + interval * i, measured from the start and not from the icon before,
    // so slow frames don't add up to a delay. When several are due they leave in the same frame:
    // 250 icons in 1 second are about four a frame at 60 frames a second.
    for (int i = 0; i < count; ++i) {
        while (world().Frame().Now - begin < double(interval) * i) co_await NextFrame();
        // When the pool gives nothing, this icon is left out and the burst goes on with the next.
        if (Ref<Object> icon = settings.PoolManager->Pull())
            icon->Get<RadialDoober>()->Setup(settings, start);
    }
}

// Moves one icon by a tween. HitSound, triggerEvent and the radial settings play no part on this
// path.
void DooberController::DOAnimateObject(Object& icon, const DooberSettings& settings, Vec2 start,
                                       float delayAtPlace) {
    if (!settings.TargetTransform) return;
    icon.SetPosition(start);
    icon.SetLocalScale(settings.StartScale);
    icon.SetActive(true);
    // The target's place is read once, here. If it moves during the wait or the flight, the icon
    // still goes to the old place.
    Vec2 end = settings.TargetTransform->Position().XY();
    // With a speed of 0.1, a way of 0.2 units takes 2 seconds.
    float duration = DooberSpeed > 0 ? Distance(start, end) / DooberSpeed : 1;
    // Runs when the tween ends, long after the settings may be gone, so it holds its own copies of
    // what it needs. An icon without a pool is left for its owner to remove.
    auto arrive = [icon = Ref(&icon), pulsate = settings.Pulsate, pool = settings.PoolManager] {
        if (pulsate) Pulse(*pulsate);
        if (pool && icon) pool->Put(*icon);
    };
    // Move and scale share one duration, so the icon has its end size just as it arrives.
    StartTween(icon)
        .Wait(delayAtPlace)
        .Then(MoveTo(icon, end), duration, EaseType::InOutSine)
        .With(ScaleTo(icon, settings.EndScale), duration, EaseType::InOutSine)
        .OnEnd(arrive);
}

DooberSettings DooberController::NewDefaultDooberSettings() {
    // The radius of 0 asks for the default one, unless the caller sets another, as
    // DooberSettings::New does.
    return Instance()->GetRadialSpriteDooberSetting(nullptr, nullptr, 1, 75, 0, "Glass-Ping", false);
}

DooberSettings DooberController::GetRadialSpriteDooberSetting(Ptr<const Sprite> sprite, Ref<Object> target,
                                                              int count, float scale, float emitRadius,
                                                              std::string hitSound, bool triggerEvent) const {
    // A copy, so that one drop's changes don't reach the next. Whatever isn't set below, such as
    // the pool, the curves and IsRadial, comes from MassSpriteSetting.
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

// Like GetRadialSpriteDooberSetting, but based on TokinSetting, whose own triggerEvent is kept.
DooberSettings DooberController::GetRadialTokinSpriteDooberSetting(Ptr<const Sprite> sprite,
                                                                   Ref<Object> target, int count, float scale,
                                                                   float emitRadius,
                                                                   std::string hitSound) const {
    DooberSettings settings = TokinSetting;
    settings.Sprite = sprite;
    settings.TargetTransform = settings.Pulsate = target;
    settings.StartScale = settings.EndScale = scale;
    settings.HitSound = std::move(hitSound);
    settings.RadialSettings.ObjectCount = count;
    settings.RadialSettings.EmitRadius = emitRadius;
    // Not 0, which FillFrom would replace with the default speed.
    settings.RadialSettings.SpinSpeed = 1;
    return settings;
}

void DooberController::DOAnimate(Ptr<const Sprite> sprite, Vec2 start, float scale, Ref<Object> target,
                                 float delayAtPlace, float spinSpeed, Ref<Object> pulsate, float emitDuration,
                                 float emitRadius) {
    DOAnimate(DooberSettings::New(sprite, target, scale, spinSpeed, pulsate, emitDuration, emitRadius, false),
              start, delayAtPlace);
}

// The function is taken by value, so the routine keeps it and all it has captured through the
// wait.
Routine DooberController::Later(float delay, std::function<void()> drop) {
    if (delay > 0) co_await Seconds(delay);
    drop();
}

void DooberController::DropCash(int count, Vec2 fromPosition, Ref<Object> target) {
    DropCashForCountry(LocationState(), count, fromPosition, target);
}

void DooberController::DropCashForCountry(Ptr<const GrowLocationState> location, int count, Vec2 fromPosition,
                                          Ref<Object> target) {
    if (!location) location = LocationState();
    if (!target) target = CounterFor(Counter::Cash);
    auto sprite = location->LocationSetting()->CashIconSprite();
    // The count goes in as the number of icons, not by fives as for gems and stars; Burst stops at
    // 250. The radius of 0 leaves the spread to the defaults.
    DOAnimate(GetRadialSpriteDooberSetting(sprite, target, count, 100, 0, "", false), fromPosition, 0);
}

void DooberController::DropGems(int count, Vec2 fromPosition, Ref<Object> target, float delay) {
    // The heap is worked out at the call, but the target is looked up after the delay, so a popup
    // that opens or closes meanwhile is taken into account.
    StartRoutine(Later(delay, [=, this, heap = Heap(count)] {
        Ref<Object> to = target ? target : CounterFor(Counter::Gems);
        auto sprite = assetManager()->FindSprite("Icon-Gem");
        DOAnimate(GetRadialSpriteDooberSetting(sprite, to, heap.Icons, 75, heap.Radius, "Glass-Ping", false),
                  fromPosition, 0);
    }));
}

void DooberController::DropStars(int count, Vec2 fromPosition, Ref<Object> target, float delay) {
    StartRoutine(Later(delay, [=, this, heap = Heap(count)] {
        auto hud = HUDController::Instance();
        // The caller's target comes first, then the HUD's. Marks in popups aren't asked, and
        // without a HUD the target stays null.
        Ref<Object> to = target || !hud ? target : hud->StarsDooberTarget;
        auto sprite = assetManager()->FindSprite("Star-Full");
        auto settings =
            GetRadialSpriteDooberSetting(sprite, to, heap.Icons, 100, heap.Radius, "Glass-Ping", true);
        // Set before the burst starts, because FillFrom leaves a curve alone that isn't empty. If
        // the star curve is empty too, the general default takes over.
        settings.RadialSettings.ScaleAnimCurve = RadialStarDooberDefaults.ScaleAnimCurve;
        DOAnimate(std::move(settings), fromPosition, 0);
    }));
}

void DooberController::DropBoost(const ConsumableBoostSetting& boost, int count, Vec2 fromPosition,
                                 Ref<Object> target) {
    DOAnimate(GetRadialSpriteDooberSetting(boost.IconSprite(), BoostTarget(target), count, 50,
                                           count < 2 ? 0 : 100, "Glass-Ping", false),
              fromPosition, 0);
}

// Goes to the store even when a popup with a boost mark is open, unlike DropBoost.
void DooberController::DropInstantIncome(const ConsumableBoostSetting& boost, Vec2 fromPosition) {
    DOAnimate(GetRadialSpriteDooberSetting(boost.IconSprite(), StoreTarget(), 1, 50, 0, "Glass-Ping", false),
              fromPosition, 0);
}

void DooberController::DropGoalPoints(int count, Vec2 fromPosition) {
    auto target = CounterFor(Counter::GoalPoints);
    auto sprite = assetManager()->FindSprite("Icon-Goal-Point");
    // One icon for one point, spread over a small radius of 30.
    DOAnimate(GetRadialSpriteDooberSetting(sprite, target, count, 50, 30, "Glass-Ping", false), fromPosition,
              0);
}

void DooberController::DropTournamentPoints(int count, Vec2 fromPosition) {
    auto target = CounterFor(Counter::TournamentPoints);
    auto sprite = TournamentSkinManager::PointIconOr("Icon-Crown");
    DOAnimate(GetRadialSpriteDooberSetting(sprite, target, count, 50, 30, "Glass-Ping", false), fromPosition,
              0);
}

void DooberController::DropTokins(int count, Vec2 fromPosition, Ref<Object> target) {
    if (!target) target = CounterFor(Counter::Tokins);
    // A single tokin gets radius 1 and so starts almost on the spot, as a 0 would bring in the
    // default radius. Two or more spread over 90.
    DOAnimate(GetRadialTokinSpriteDooberSetting(CurrencySkin::TokinSprite(), target, count, 30,
                                                count < 2 ? 1 : 90, "Coin-Single"),
              fromPosition, 0);
}

void DooberController::DropOneCoin(Vec2 fromPosition, float delay) {
    DooberSettings settings = CurrencySetting;
    // A target from the settings wins and keeps its own Pulsate. Otherwise the cash counter is
    // both the target and what beats.
    if (!settings.TargetTransform) settings.TargetTransform = settings.Pulsate = CounterFor(Counter::Cash);
    DOAnimate(std::move(settings), fromPosition, delay);
}

void DooberController::DropMilestoneCard(Vec2 fromPosition, float delay, std::string_view type) {
    auto hud = HUDController::Instance();
    // Any other type of card ends here and nothing flies.
    if (!hud || !(type.empty() || type == "default")) return;
    auto sprite = assetManager()->FindSprite("Icon-Card-Blank-Single");
    // The delay is left to DOAnimate, so the target is settled now and not after the wait, as it
    // is in DropMilestoneTokin.
    DOAnimate(GetRadialTokinSpriteDooberSetting(sprite, hud->EventCardDropDooberTarget, 1, 32, 1,
                                                "Swipe-Plant-Collect"),
              fromPosition, delay);
}

void DooberController::DropTrophy(const EventRewardSetting& reward, Vec2 fromPosition, Ref<Object> target) {
    // The dot is looked up just when the caller names no target. Without either, the trophy
    // doesn't fly.
    if (auto dot = target ? nullptr : GoalProgressDot::Of(reward)) target = &dot->TrophyImage->object();
    if (!target) return;
    DooberSettings settings = TrophySetting;
    settings.Sprite = reward.TrophySprite();
    settings.TargetTransform = settings.Pulsate = target;
    DOAnimate(std::move(settings), fromPosition, 0);
}

void DooberController::DropMilestoneTokin(int count, Vec2 fromPosition, float delay) {
    StartRoutine(Later(delay, [=, this] {
        // Chosen after the wait, since the counter may be hidden or shown, or the place changed,
        // in the meantime.
        Ref<Object> target = MilestoneTokinTarget();
        if (!target) return;
        auto sprite = CurrencySkin::TokinSprite();
        DOAnimate(GetRadialTokinSpriteDooberSetting(sprite, target, count, 32, 1, "Coin-Single"),
                  fromPosition, 0);
    }));
}

void DooberController::DropMilestoneLootCard(const LootTableEntrySetting& lootDrop, int quantity,
                                             Vec2 fromPosition) {
    auto bar = BottomHUD::Instance();
    auto original = MilestoneLootCardDropDooberPrefab.Find();
    if (!bar || !original) return;
    Object& card = Copy(original->object(), object());
    // DOAnimateObject returns before it places the card when there is no gear target; the card is
    // then still seen where it was won.
    card.SetPosition(fromPosition);
    card.Get<MilestoneLootCardDropDoober>()->Setup(lootDrop, quantity);
    DooberSettings settings = EventMilestoneCardSetting;
    settings.TargetTransform = bar->EventGearTarget;
    // The wait comes from the template's MoveDelayTime, the flight from EventMilestoneCardSetting.
    // The card's own clip removes it, through OnAnimationFinished.
    DOAnimateObject(card, settings, fromPosition, original->MoveDelayTime);
}

Ref<Object> DooberController::DropCrate(CrateSkinType crateType, Vec2 fromPosition, float delay) {
    DooberSettings settings = CrateSetting;
    // A target in the settings keeps the store from being asked, and so from showing itself.
    if (!settings.TargetTransform) settings.TargetTransform = settings.Pulsate = StoreTarget();
    Ref<Object> crate = DOAnimate(std::move(settings), fromPosition, delay);
    // The picture is set after the start, because the crate is pulled from the pool inside
    // DOAnimate. There is none to set when the settings are radial or the pool gave nothing.
    if (crate) crate->Get<SpriteRenderer>()->SetSprite(CrateSkinsPrefab::Icon(crateType));
    return crate;
}
