#pragma once

#include "engine/data/shared.h"
#include "game/core/base_component.h"
#include "game/data/config/rarity_levels.h"

class CardAnimation;
class EquipmentInfoComponent;
class EquipmentModifierInfoUI;
class Image;
class LootDropData;
class UILabel;
struct Sprite;

// What a card has shown, for the review that outlives it.
struct RevealedCard {
    Shared<LootDropData> Drop;
    std::string Title, Value;
    const Sprite* Icon = nullptr;
};

// One card of loot. It shows what was won, and once it lies in its place it counts up to what the player
// owns of that with it.
class CrateCard : public BaseComponent {
public:
    static void Layout(Describe<CrateCard> d);

    Shared<LootDropData> DropSetting;

    Ref<UILabel> TitleLabel, SubtitleLabel, ValueLabel;
    Ref<Image> CardIcon, Frame;
    // What the player owns.
    Ref<Object> ResourceInfo;
    Ref<UILabel> ProgressTitleLabel, ResourceProgressValueLabel;
    Ref<Image> ResourceMeterIcon, ResourceProgressHighlight;
    // What gear does.
    Ref<Object> EquipmentInfoRoot;
    Ref<EquipmentInfoComponent> EquipmentInfoCard;
    Ref<EquipmentModifierInfoUI> EquipmentStat1, EquipmentStat2, EquipmentStat3;

    std::vector<Ref<Object>> EquipmentCardFrames, ConsumableBoostRoots;
    std::vector<Ref<Object>> ShowIfRare, ShowIfEpic, ShowIfLegendary;
    Ref<Object> LeaderboardIcon;

    // A hidden copy beside this template, for a drop that has just been granted.
    CrateCard& CopyFor(Shared<LootDropData> drop, int number) const;

    void Refresh();
    RevealedCard Revealed() const;
    bool IsInPlace() const;
    void JumpToAnimationEnd();
    // One step of the counting.
    void Tick();

    void Update();

private:
    void ShowResource(const char* icon, const std::string& title, const std::string& value);
    void ShowBoost();
    void ShowGear();
    void ShowRarity(RarityLevels rarity);
    std::string Times() const;

    double Owned() const;
    void Count(double owned);
    void Flash();

    double ownedWithIt = 0;  // cards that come after it have been granted too by the time that it counts
    float timeBetweenTicks = 0.15f, tickT = 0;
    int tickCount = 0, totalTicks = 0;
};
