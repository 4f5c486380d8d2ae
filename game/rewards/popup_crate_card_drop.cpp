/*
 * Presents a single granted card: ShowForLootDrop copies the preset card, shows the popup and
 * begins the crate moment, and OnHide removes the card and ends that moment.
 */
#include "game/rewards/popup_crate_card_drop.h"

#include "game/data/config/loot_drop_types.h"
#include "game/data/state/loot_drop_data.h"
#include "game/rewards/crate_card.h"
#include "game/rewards/crate_moment.h"
#include "game/ui/placing.h"

void PopupCrateCardDrop::Layout(Describe<PopupCrateCardDrop> d) {
    using P = PopupCrateCardDrop;
    d.Field("PresetCard", &P::PresetCard).Action("OnPlayerTap", &P::OnPlayerTap);
}

void PopupCrateCardDrop::ShowForLootDrop(Shared<LootDropData> drop) {
    // A card from an earlier call has to go before the reference to it is overwritten.
    RemoveCard();
    card = &PresetCard->CopyFor(drop, 1);
    if (drop->LootDropType() == LootDropTypes::ConsumableBoost)
        card->Get<AttachTransformToAnchor>()->Anchor.y = 0.5f;
    Show();
    CrateMoment::Begin();
    card->object().SetActive(true);
    card->Refresh();
}

void PopupCrateCardDrop::OnPlayerTap() {
    if (card->IsInPlace()) Hide();
}

void PopupCrateCardDrop::OnHide() {
    RemoveCard();
    CrateMoment::End();
}

void PopupCrateCardDrop::RemoveCard() {
    if (card) card->object().Destroy();
}
