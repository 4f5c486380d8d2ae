#pragma once

#include "engine/data/shared.h"
#include "engine/draw/image.h"
#include "game/data/config/rows/loot_box_setting.h"
#include "game/people/equipped_worker_character_base.h"

class CountdownLabel;
class FigureStand;
class TransformToggle;
class UILabel;
struct GearSetSetting;
struct IAPPurchaseInfo;

// One piece of a gear set, on the colour of its rarity. A tap tells what it does.
class GearSetStoreSlotItem : public BaseComponent {
public:
    static void Layout(Describe<GearSetStoreSlotItem> d);

    void Init(Shared<EquipmentState> piece);
    void ShowItemInfo();

private:
    Ref<Image> RarityFrame, ItemImage;
    Ref<UILabel> ItemName;
    Shared<EquipmentState> item;
};

// Somebody who wears gear only to show it.
class GearSetModel : public EquippedWorkerCharacterBase {
public:
    std::vector<Shared<EquipmentState>> Pieces;

    Ptr<EquipmentState> GetEquippedItemForSlot(EquipmentType slot) const override;
    void Refresh() override;
};

// The gear set of the day, for gems or for money: a worker who wears it, its pieces, and how long it stays.
class GearSetStoreItem : public BaseComponent {
public:
    static void Layout(Describe<GearSetStoreItem> d);

    Ptr<const GearSetSetting> GearSetting;

    void Refresh();

    void PurchaseGearSet();
    void On_IAP_Purchase_Success(const IAPPurchaseInfo&);
    void On_IAP_Purchase_Fail();

private:
    std::vector<Shared<EquipmentState>> Pieces() const;
    void ShowCharacterGearSetPreview();
    bool PayGems(const GearSetSetting& set);

    LootBoxSetting LootBox;
    Ref<FigureStand> CharacterRoot;
    Ref<UILabel> Name, Cost;
    Ref<TransformToggle> LoadingToggle;  // "Loaded" or "Loading"
    Ref<Object> GemIconRoot;
    std::vector<Ref<GearSetStoreSlotItem>> ItemSlots;
    Ref<CountdownLabel> TimeLeftTimer;
};
