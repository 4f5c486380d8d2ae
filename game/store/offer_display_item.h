#pragma once

#include "engine/draw/image.h"
#include "engine/draw/sprite.h"
#include "engine/object/object.h"
#include "game/data/config/rarity_levels.h"

class UILabel;
struct EquipmentSetting;
struct StoreChestSetting;
struct StorePackageSetting;

// One thing of the starter pack, on a tile. A crate is shown by its first piece of gear where that is
// certain.
class OfferDisplayItem : public Component {
public:
    static void Layout(Describe<OfferDisplayItem> d);

    // A copy of this tile for each reward. A crate that doesn't begin with gear ends the row.
    void MakeTiles(const StorePackageSetting& package, Object& parent) const;
    void InfoIconClicked();

private:
    OfferDisplayItem& AddTile(Object& parent, Ptr<const Sprite> icon, const std::string& text) const;
    bool AddCrateTile(Object& parent, const StoreChestSetting& chest) const;

    Ref<Image> Icon, BackgroundImage;
    Ref<UILabel> Label;
    Ref<Object> InfoIcon;
    Ptr<const StoreChestSetting> Chest;
    Ptr<const ::EquipmentSetting> EquipmentSetting;
    RarityLevels EquipmentRarity = RarityLevels::Common;
};
