#pragma once

#include "engine/routine/routine.h"
#include "game/data/state/loot_drop_controller.h"
#include "game/rewards/crate_card.h"
#include "game/ui/popups/base_popup.h"

class CrateDroppedItem;
class ScrollView;

// The one way in which crates reach the player. The crate springs open, each tap turns over the next card,
// and a review shows them all side by side. Everything is his from the first moment: turning the cards only
// shows them, so nothing is lost however the opening ends.
//
//     PopupCrateOpen::Instance()->OpenLootBox(chest.LootBoxId, {}, [&] { return game.DeductGems(price); });
class PopupCrateOpen : public BasePopup<PopupCrateOpen> {
public:
    static void Layout(Describe<PopupCrateOpen> d);

    // Charges the price, uses up a held crate or marks one as collected; false calls the opening off.
    using Payment = std::function<bool()>;
    // What came out, granted already.
    using Loot = std::optional<LootDropController>;

    // Rolls the box for a location, or for the current one. An empty box is refused before the payment is
    // asked for; then, as after a refused payment, nothing has changed and nothing is returned.
    Loot OpenLootBox(const LootBoxSetting& box, std::string_view locationId = {}, const Payment& pay = {});
    Loot OpenLootBox(std::string_view boxId, std::string_view locationId = {}, const Payment& pay = {});
    // Only the first three looks have a box of their own.
    Loot OpenLootBox(CrateSkinType crateType, std::string_view locationId = {}, const Payment& pay = {});
    // For whoever has to know before he offers one. A card event has boxes of its own, and no others.
    static bool HoldsSomething(std::string_view boxId);

    void OnPlayerTap();
    void HideCratePopup() { Hide(); }
    void RemoveCrateAndCards();

    // Also while only the review shows.
    bool IsVisible() const override;
    void OnHide() override;

    Ref<UILabel> CardsRemainingLabel;
    Ref<Object> CardsRemainingPile, CloseButton;
    Ref<Object> PresetCrate;
    Ref<CrateCard> PresetCard;
    Ref<Object> CrateDropRoot, SingleRowRoot;  // the review, and the parent of its tiles
    Ref<CrateDroppedItem> DroppedItem;
    Ref<ScrollView> RewardScreenScroll;

    Ref<Object> CurrentCrate;
    Ref<CrateCard> CurrentCard;
    std::vector<Ref<CrateCard>> CrateCards;  // not yet turned over
    std::vector<RevealedCard> DroppedItems;
    bool IsSingleDrop = false;

private:
    void Grant(const LootDropController& loot);
    Routine SaveAtEndOfFrame();
    void MakeCrate(const LootBoxSetting& box);
    void FlipNextCard();
    void ShowCardReviewList();
    void RemoveReview();
};
