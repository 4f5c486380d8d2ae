#pragma once

#include "game/data/config/rows/loot_box_setting.h"
#include "game/ui/popups/base_popup.h"

class Image;
class SkinnedCrateIcon;
class UILabel;
struct Sprite;
struct StoreChestSetting;

// One line of what a crate holds.
class PopupChestDropItemUI : public Component {
public:
    static void Layout(Describe<PopupChestDropItemUI> d);

    Ref<Image> DropItemIcon;
    Ref<UILabel> DropItemValue;
};

// What a crate holds: gems, boosts and cards by rarity. One of the store's can be opened from here, for gems
// or for nothing when the player holds one.
class PopupChestInfo : public BasePopup<PopupChestInfo> {
public:
    static void Layout(Describe<PopupChestInfo> d);

    Ref<SkinnedCrateIcon> CrateIcon;
    Ref<UILabel> CrateTitle, CrateGemCost;
    Ref<Object> ConfirmPurchaseButton, OpenHeldButton;
    Ref<UILabel> HeldCountLabel;
    Ref<PopupChestDropItemUI> DropItem;
    Ref<Object> DropItemContainer;
    const Sprite *GemSprite = nullptr, *BoostSprite = nullptr;
    Ref<Object> RarityLevelRoot;
    std::vector<Ref<PopupChestDropItemUI>> RarityRows;  // common to legendary
    Ptr<const StoreChestSetting> StoreChest;            // null when nothing is for sale

    // Without a look, the box's own.
    void ShowInfoForLootBox(const LootBoxSetting& box, std::optional<CrateSkinType> look = {});
    void ShowForStoreChest(const StoreChestSetting& chest);
    void ConfirmBoxPurchase();
    void HideInfoPopup() { Hide(); }

    // "5 Gems", "5 - 10 Gems"
    static std::string QuantityRangeString(int min, int max, const std::string& label);

private:
    void RefreshButtons();
    void ShowEntry(const LootBoxEntrySetting& entry);
    void ShowCards(const LootBoxSetting& box);
    void AddRow(Ptr<const Sprite> icon, const std::string& text);
};
