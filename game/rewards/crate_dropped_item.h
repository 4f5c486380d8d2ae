#pragma once

#include "game/data/config/loot_drop_types.h"
#include "game/rewards/crate_card.h"

// Marks the review of a crate.
class CrateDrops : public BaseComponent {};

// A kind of loot and its amount, as a card would write it.
struct CrateCardSetting {
    LootDropTypes DropType = LootDropTypes::None;
    double Value = 0;

    std::string ValueFormatted() const;
};

// One tile of the review: a thing that came out of the crate. What is more than common shines.
class CrateDroppedItem : public BaseComponent {
public:
    static void Layout(Describe<CrateDroppedItem> d);

    Shared<LootDropData> DropSetting;
    Ref<Image> Icon, IconFrame;
    Ref<UILabel> NameLabel, CountLabel;
    std::vector<Ref<Image>> ShowIfUncommon;
    Ref<Object> LeaderboardIcon;
    bool UseCardFrame = false;  // the rarity chooses the frame's picture, not its colour

    void RefreshFromCrateCard(const RevealedCard& card);

private:
    void ShowRarity(RarityLevels rarity);
};
