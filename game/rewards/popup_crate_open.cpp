/*
 * Rolls a loot box, takes the payment, awards the drops and then plays them back card by card.
 * Grant fills CrateCards; FlipNextCard moves the front one to CurrentCard and notes it in
 * DroppedItems. Those two lists are the state that OnPlayerTap decides by: cards left means turn
 * one, none left means the review, or closing after a single drop. OnHide clears both lists and
 * ends the crate moment that OpenLootBox began.
 */
#include "game/rewards/popup_crate_open.h"

#include "engine/motion/tween.h"
#include "engine/ui/grid_group.h"
#include "engine/ui/scroll_view.h"
#include "game/core/asset_manager.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/events/event_manager.h"
#include "game/rewards/crate_animation_controller.h"
#include "game/rewards/crate_card_animation.h"
#include "game/rewards/crate_dropped_item.h"
#include "game/rewards/crate_moment.h"
#include "game/rewards/skinned_crate_icon.h"
#include "game/ui/sound_manager.h"
#include "game/ui/ui_label.h"

namespace {

constexpr size_t tilesInSight = 8, tilesInOneRow = 5;
constexpr float timeBetweenTiles = 0.06f;

// Two rows share their tiles evenly.
int ColumnsFor(size_t tiles) {
    // Up to 5 tiles keep five columns in one row. Six give (6 + 1) / 2 = 3 columns, seven and
    // eight give 4. More are capped at 8 first, so 12 tiles also get 4 columns and run to three
    // rows.
    return int(tiles <= tilesInOneRow ? tilesInOneRow : (std::min(tiles, tilesInSight) + 1) / 2);
}

}  // namespace

void PopupCrateOpen::Layout(Describe<PopupCrateOpen> d) {
    using P = PopupCrateOpen;
    d.Field("CardsRemainingLabel", &P::CardsRemainingLabel)
        .Field("CardsRemainingPile", &P::CardsRemainingPile)
        .Field("CloseButton", &P::CloseButton)
        .Field("PresetCrate", &P::PresetCrate)
        .Field("PresetCard", &P::PresetCard)
        .Field("CrateDropRoot", &P::CrateDropRoot)
        .Field("SingleRowRoot", &P::SingleRowRoot)
        .Field("DroppedItem", &P::DroppedItem)
        .Field("RewardScreenScroll", &P::RewardScreenScroll)
        .Action("OnPlayerTap", &P::OnPlayerTap)
        .Action("HideCratePopup", &P::HideCratePopup)
        .Action("RemoveCrateAndCards", &P::RemoveCrateAndCards);
}

PopupCrateOpen::Loot PopupCrateOpen::OpenLootBox(CrateSkinType crateType, std::string_view locationId,
                                                 const Payment& pay) {
    return OpenLootBox(CrateSettingsQuery::LootBoxIdByType(crateType), locationId, pay);
}

PopupCrateOpen::Loot PopupCrateOpen::OpenLootBox(std::string_view boxId, std::string_view locationId,
                                                 const Payment& pay) {
    return OpenLootBox(gameSettingsManager()->FindLootBox(boxId), locationId, pay);
}

PopupCrateOpen::Loot PopupCrateOpen::OpenLootBox(const LootBoxSetting& box, std::string_view locationId,
                                                 const Payment& pay) {
    if (locationId.empty()) locationId = gameState()->CurrentLocationId;
    auto loot = LootDropController::ForLootBox(box, locationId);
    // Without a pay function the crate is free. The tests stop early, so pay runs once at most,
    // and only when the roll has brought something.
    if (!loot.HasDropAvailable() || (pay && !pay())) return std::nullopt;

    // Both lists must be empty before Grant: it numbers the cards by the size of CrateCards, and
    // OnPlayerTap knows the first card by DroppedItems holding just one.
    RemoveReview();
    RemoveCrateAndCards();
    Grant(loot);
    // Has to be read between Grant and FlipNextCard, which takes a card out of the list.
    IsSingleDrop = CrateCards.size() == 1;
    CloseButton->SetActive(IsSingleDrop);
    MakeCrate(loot.LootBoxSetting);

    Show();
    CrateMoment::Begin();
    soundManager()->Play("Purchase-Crate-Short");
    if (auto animation = CurrentCrate->GetBelow<CrateAnimationController>()) animation->TriggerCrateOpen();
    FlipNextCard();
    // Only the first card waits for the crate. FlipNextCard must have run, since it sets
    // CurrentCard.
    CurrentCard->Get<CrateCardAnimationController>()->WaitForCrate();
    return loot;
}

bool PopupCrateOpen::HoldsSomething(std::string_view boxId) {
    LootBoxSetting box = gameSettingsManager()->FindLootBox(boxId);
    // One entry with a filled loot table is enough; a box without entries gives false.
    return std::ranges::any_of(box.BoxEntries, [](auto& entry) { return !entry.LootTable().empty(); });
}

void PopupCrateOpen::Grant(const LootDropController& loot) {
    if (!EventManager::IsCurrentLocationEvent()) ++gameState()->TotalCratesOpened;
    for (auto& drop : loot.DropsAvailable) {
        drop->Award();
        CrateCards.push_back(&PresetCard->CopyFor(drop, int(CrateCards.size()) + 1));
    }
    StartRoutine(SaveAtEndOfFrame());
}

// By then the opener has finished too, so the loot is never saved without what it cost.
Routine PopupCrateOpen::SaveAtEndOfFrame() {
    co_await EndOfFrame();
    GameStateSaveManager::Instance()->Save();
}

void PopupCrateOpen::MakeCrate(const LootBoxSetting& box) {
    // A box that names no prefab, or one that isn't found, gets the preset crate.
    Ref<Object> own = box.CratePrefab.empty() ? nullptr : assetManager()->FindPrefab(box.CratePrefab);
    CurrentCrate = &Copy(own ? *own : *PresetCrate, *PresetCrate->Parent());
    // SkinnedCrateIcon draws itself in OnEnable, so the crate is switched off while SkinType is
    // set and on again afterwards. Setting SkinType alone would redraw nothing.
    CurrentCrate->SetActive(false);
    if (Ref<SkinnedCrateIcon> icon = CurrentCrate->Get<SkinnedCrateIcon>())
        icon->SkinType = box.CrateSkinType();
    CurrentCrate->SetActive(true);
}

// The first card can't be skipped unseen; after it each tap turns one.
void PopupCrateOpen::OnPlayerTap() {
    if (DroppedItems.size() == 1 && !CurrentCard->IsInPlace()) return;
    // With three cards the opening turns the first, two taps turn the others, and the next tap
    // brings the review.
    if (!CrateCards.empty())
        FlipNextCard();
    else if (DroppedItems.size() > 1)
        ShowCardReviewList();
    else
        Hide();
}

// Takes the front of CrateCards unchecked, so callers must make sure that a card is left.
void PopupCrateOpen::FlipNextCard() {
    if (CurrentCard) CurrentCard->object().Destroy();
    CurrentCard = CrateCards.front();
    CrateCards.erase(CrateCards.begin());
    CurrentCard->object().SetActive(true);
    CurrentCard->Refresh();
    DroppedItems.push_back(CurrentCard->Revealed());
    soundManager()->Play("Card-Flip");

    CardsRemainingLabel->SetText(std::to_string(CrateCards.size()));
    CardsRemainingPile->SetActive(!CrateCards.empty());
    Pulse(*CardsRemainingPile);
}

// The review takes the crate's place at once: in between, nobody must think that the screen is free.
void PopupCrateOpen::ShowCardReviewList() {
    // The cards can go already, because the tiles are filled from DroppedItems, which this call
    // leaves alone.
    RemoveCrateAndCards();
    CrateDropRoot->SetActive(true);
    ContentRoot()->SetActive(false);
    soundManager()->Play("Crate-Card-Review");
    for (const RevealedCard& card : DroppedItems) {
        // Counted before the new tile is added: the first starts at once, the fourth after 3 *
        // 0.06 = 0.18 seconds.
        float delay = float(SingleRowRoot->ChildCount()) * timeBetweenTiles;
        CrateDroppedItem& tile = Copy(*DroppedItem, *SingleRowRoot);
        tile.object().SetActive(true);
        tile.RefreshFromCrateCard(card);
        PopIn(tile.object()).Delay(delay);
        // Keeps the tile unseen while its delay runs.
        tile.object().SetLocalScale(0);
    }
    SingleRowRoot->Get<GridGroup>()->SetColumns(ColumnsFor(DroppedItems.size()));
    SingleRowRoot->SetLocalPosition({});
    // Eight tiles stand still, nine can be scrolled.
    RewardScreenScroll->Vertical = DroppedItems.size() > tilesInSight;
    if (RewardScreenScroll->Vertical) RewardScreenScroll->SetNormalizedY(1);
}

// The review switches ContentRoot off, so its own root is asked as well.
bool PopupCrateOpen::IsVisible() const { return PopupBase::IsVisible() || CrateDropRoot->ActiveInTree(); }

void PopupCrateOpen::OnHide() {
    RemoveReview();
    RemoveCrateAndCards();
    CrateMoment::End();
}

void PopupCrateOpen::RemoveCrateAndCards() {
    if (CurrentCrate) CurrentCrate->Destroy();
    if (CurrentCard) CurrentCard->object().Destroy();
    // The list is emptied before its cards are destroyed, so no queued card can be turned
    // afterwards.
    for (Ref<CrateCard> card : std::exchange(CrateCards, {})) card->object().Destroy();
}

void PopupCrateOpen::RemoveReview() {
    CrateDropRoot->SetActive(false);
    SingleRowRoot->DestroyChildren();
    DroppedItems.clear();
}
