#pragma once

#include "engine/draw/image.h"
#include "engine/draw/sprite.h"
#include "engine/object/object.h"
#include "game/data/config/rows/loot_box_setting.h"

class UILabel;
struct EquipmentSetting;
struct StorePackageSetting;

// One thing of the starter pack, on a tile. A crate is shown by the first piece of gear that it can hold.
class OfferDisplayItem : public Component {
public:
    static void Layout(Describe<OfferDisplayItem> d);

    // A copy of this tile for each reward. A crate that doesn't begin with gear ends the row.
    void MakeTiles(const StorePackageSetting& package, Object& parent) const;
    void InfoIconClicked();

private:
    OfferDisplayItem& AddTile(Object& parent, Ptr<const Sprite> icon, const std::string& text) const;
    bool AddCrateTile(Object& parent, const LootBoxSetting& box) const;

    Ref<Image> Icon, BackgroundImage;
    Ref<UILabel> Label;
    Ref<Object> InfoIcon;
    Ptr<const ::EquipmentSetting> EquipmentSetting;
    RarityLevels EquipmentRarity = RarityLevels::Common;
};
