#pragma once

#include "game/core/singleton.h"
#include "game/core/stored_template.h"
#include "game/data/config/crate_skin_type.h"
#include "game/ui/flying/doober_settings.h"

class GrowLocationState;
class MilestoneLootCardDropDoober;
struct ConsumableBoostSetting;
struct EventRewardSetting;
struct LootTableEntrySetting;

// Lets icons fly from where something was earned to the counter or button that holds it: crates and tokins,
// and whatever else has its settings here.
class DooberController : public Singleton<DooberController> {
public:
    static void Layout(Describe<DooberController> d);

    float DooberSpeed = 0.1f;  // of single icons, units a second; 0 takes them there in a second
    RadialDooberSettings RadialDooberDefaults, RadialStarDooberDefaults;
    DooberSettings CurrencySetting, TokinSetting, CrateSetting, MassSpriteSetting, TrophySetting,
        EventMilestoneCardSetting;

    // From a place in the world; 0 0 is the middle of the screen. Gives the icon when it is a single one.
    Ref<Object> DOAnimate(DooberSettings settings, Vec2 startPosition, float delayAtPlace);
    void DOAnimateObject(Object& icon, const DooberSettings& settings, Vec2 startPosition,
                         float delayAtPlace);

    // A single picture, as `DooberSettings::New` has it.
    void DOAnimate(Ptr<const Sprite> sprite, Vec2 startPosition, float scale, Ref<Object> target,
                   float delayAtPlace, float spinSpeed, Ref<Object> pulsate, float emitDuration,
                   float emitRadius);

    // A single icon without a picture or a target yet.
    static DooberSettings NewDefaultDooberSettings();
    DooberSettings GetRadialSpriteDooberSetting(Ptr<const Sprite> sprite, Ref<Object> target, int count,
                                                float scale, float emitRadius, std::string hitSound,
                                                bool triggerEvent) const;

    // Without a target of the caller's, they go to the HUD, or to the mark of a popup that is open.
    void DropCash(int count, Vec2 fromPosition, Ref<Object> target = nullptr);
    void DropCashForCountry(Ptr<const GrowLocationState> location, int count, Vec2 fromPosition,
                            Ref<Object> target = nullptr);
    void DropGems(int count, Vec2 fromPosition, Ref<Object> target = nullptr, float delay = 0);
    void DropStars(int count, Vec2 fromPosition, Ref<Object> target = nullptr, float delay = 0);
    void DropBoost(const ConsumableBoostSetting& boost, int count, Vec2 fromPosition,
                   Ref<Object> target = nullptr);
    void DropTokins(int count, Vec2 fromPosition, Ref<Object> target = nullptr);

    // These always go to their own place.
    void DropInstantIncome(const ConsumableBoostSetting& boost, Vec2 fromPosition);
    void DropGoalPoints(int count, Vec2 fromPosition);
    void DropTournamentPoints(int count, Vec2 fromPosition);
    void DropOneCoin(Vec2 fromPosition, float delay);
    Ref<Object> DropCrate(CrateSkinType crateType, Vec2 fromPosition, float delay);

    // What an event's stations give. A card has a picture when it is of the plain type, "" or "default".
    void DropMilestoneCard(Vec2 fromPosition, float delay, std::string_view type);
    // The trophy of a step flies to that step's dot, unless another target is named.
    void DropTrophy(const EventRewardSetting& reward, Vec2 fromPosition, Ref<Object> target = nullptr);
    void DropMilestoneTokin(int count, Vec2 fromPosition, float delay);
    void DropMilestoneLootCard(const LootTableEntrySetting& lootDrop, int quantity, Vec2 fromPosition);

private:
    Routine Burst(DooberSettings settings, Vec2 start, float delay);
    Routine Later(float delay, std::function<void()> drop);
    DooberSettings GetRadialTokinSpriteDooberSetting(Ptr<const Sprite> sprite, Ref<Object> target, int count,
                                                     float scale, float emitRadius,
                                                     std::string hitSound) const;

    StoredTemplate<MilestoneLootCardDropDoober> MilestoneLootCardDropDooberPrefab;
};
