#pragma once

#include "engine/draw/image.h"
#include "game/store/store_shelf.h"
#include "game/ui/game_list.h"

class UILabel;
struct StoreChestSetting;

// A crate for gems, which is opened at once. While the player holds some, its tile offers those instead.
class StoreChestListItem : public BaseComponent {
public:
    static void Layout(Describe<StoreChestListItem> d);

    // "Steel Crate Equipment"
    static std::string ContentsOf(const StoreChestSetting& chest);
    static void ShowOddsOf(const StoreChestSetting& chest);

    Ptr<const StoreChestSetting> StoreChest;

    void Init(const StoreChestSetting* chest);
    // Up to the legendary ones.
    int GetCardCount() const;

    void Clicked();
    void ShowChestInfo() { ShowOddsOf(*StoreChest); }

    void Update();

private:
    Ref<UILabel> CostLabel, CrateLabel, CardCountLabel, HeldLabel;
    Ref<Image> Ground, CrateIcon;
    Ref<Object> BuyButton, HeldRoot;
};

// The crates for sale: at a card event, its own.
class StoreChestList : public GameList<StoreChestListItem, const StoreChestSetting*> {
public:
    static void Layout(Describe<StoreChestList> d);

    std::vector<const StoreChestSetting*> GetDataItems() override;
    void PostRefresh() override;

private:
    Ref<UILabel> SectionTitleLabel;
};

// The picture of a crate, which leads to what it holds. There one that the player has is opened for free.
class StrainStoreChestInfo : public BaseComponent {
public:
    static void Layout(Describe<StrainStoreChestInfo> d) {
        d.Action("InfoClick", &StrainStoreChestInfo::InfoClick);
    }

    void InfoClick();
};

// Counts, on the menu's way to the crates, all that wait to be opened.
class StoreChestsButtonBadge : public BaseComponent {
public:
    static void Layout(Describe<StoreChestsButtonBadge> d);

    void Refresh();

    void Start();
    void OnEnable() { Refresh(); }

private:
    Ref<Object> BadgeRoot;
    Ref<UILabel> BadgeCountLabel;
    Ref<Image> ChestIcon;  // may be missing
};

// The store's section of crates.
class StoreCratesController : public StoreSection {
public:
    static void Layout(Describe<StoreCratesController> d) {
        d.Field("IsLinkingToManagerCrates", &StoreCratesController::IsLinkingToManagerCrates);
    }

    bool IsLinkingToManagerCrates = false;  // those stand at the right end

    void OnEnable() { ScrollSidewaysAfter(2, IsLinkingToManagerCrates ? 1 : 0); }
};
