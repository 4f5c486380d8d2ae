#pragma once

#include "engine/data/shared.h"
#include "game/ui/popups/base_popup.h"

class CrateCard;
class LootDropData;

// Shows one card that came without a crate. Whoever shows it has granted it before.
class PopupCrateCardDrop : public BasePopup<PopupCrateCardDrop> {
public:
    static void Layout(Describe<PopupCrateCardDrop> d);

    Ref<CrateCard> PresetCard;

    void ShowForLootDrop(Shared<LootDropData> drop);
    void OnPlayerTap();
    void OnHide() override;

private:
    void RemoveCard();

    Ref<CrateCard> card;
};
