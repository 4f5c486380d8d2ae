/*
 * Lets the player pick a product from a grid, and shows the choice with its remaining time. The
 * grid's items write straight to PreferredProduct and don't tell the popup. The popup compares the
 * present state with the one it drew last, in each Update, and redraws itself when they differ.
 * Everything drawn in Refresh follows from that one state.
 */
#include "game/location/popup_preferred_product.h"

#include "engine/draw/image.h"
#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/level_product_settings.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/product_station_state.h"
#include "game/ui/countdown_label.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

using State = PreferredProduct::State;

void PreferredProductListItem::Layout(Describe<PreferredProductListItem> d) {
    using I = PreferredProductListItem;
    d.Field("SelectionState", &I::SelectionState)
        .Field("ProductIcon", &I::ProductIcon)
        .Action("ProductSelected", &I::ProductSelected);
}

void PreferredProductListItem::Init(const ProductStationSetting* station) {
    ProductId = station->ProductId;
    auto state = LocationState()->FindProductStationStateByProductId(ProductId);
    // A station without a saved state counts as closed, just like one at level 0.
    bool isOpen = state && state->Level > 0;
    SelectionState->Show(isOpen ? "Available" : "Inactive");
    ProductIcon->SetSprite(station->GetIconSprite());
    // An open station sets the material too, so that an item which was grey before loses it.
    ProductIcon->SetMaterial(isOpen ? nullptr : FindMaterial("Greyscale"));
}

std::vector<const ProductStationSetting*> PopupPreferredProductList::GetDataItems() {
    return gameSettingsManager()->CurrentLocationSettings()->BalanceSettings()->ProductStations;
}

void PopupPreferredProduct::Layout(Describe<PopupPreferredProduct> d) {
    using P = PopupPreferredProduct;
    d.Field("ProductIcon", &P::ProductIcon)
        .Field("Wishes", &P::Wishes)
        .Field("GridRoot", &P::GridRoot)
        .Field("CountdownRoot", &P::CountdownRoot)
        .Field("Title", &P::Title)
        .Field("Description", &P::Description)
        .Field("ActiveCountdown", &P::ActiveCountdown)
        .Field("ButtonToggle", &P::ButtonToggle)
        .Field("IconFrames", &P::IconFrames)
        .Action("ShowProductGrid", &P::ShowProductGrid)
        .Action("StopCurrentProduct", &P::StopCurrentProduct);
}

void PopupPreferredProduct::Update() {
    // This is how a choice in the grid, or the end of the timer, reaches the popup.
    if (IsVisible() && PreferredProduct::Now() != shown) Refresh();
}

void PopupPreferredProduct::Refresh() {
    shown = PreferredProduct::Now();
    bool hasChoice = shown == State::Stop;
    // Each redraw closes the grid, so it vanishes once a choice has changed the state from Select
    // to Stop.
    GridRoot->SetActive(false);
    // The toggle is switched by the name of the state, so renaming a State value means renaming
    // its entry there.
    ButtonToggle->Show(EnumName(shown));
    IconFrames->Show(hasChoice ? "Active" : "Inactive");
    CountdownRoot->SetActive(shown != State::Select);
    // Passes the function itself and not its result, so the label can ask for the time again as it
    // runs down.
    ActiveCountdown->SecondsLeft = PreferredProduct::ProductTimeLeft;

    Title->object().SetActive(hasChoice);
    // Only in the Stop state is a station sure to be found; in the others ProductSetting may give
    // null, so the name must stay behind this check.
    if (hasChoice) Title->SetText(PreferredProduct::ProductSetting()->Name());
    Description->SetText(DescriptionText());
    ProductIcon->SetSprite(assetManager()->FindLargeSprite(PreferredProduct::IconName()));
    for (auto& wish : Wishes) wish->SetSprite(assetManager()->FindSprite(PreferredProduct::IconName()));
}

std::string PopupPreferredProduct::DescriptionText() const {
    if (shown == State::Stop)
        return Language::Lookup("preferred-selected", "Customers are now more likely to order the " +
                                                          PreferredProduct::ProductSetting()->Name() + "!");
    // Ready and waiting have a key each but share the English text.
    return Language::Lookup(shown == State::Select ? "preferred-ready" : "preferred-wait",
                            "Select a popular product and customers will be more likely to order it!");
}

// Clears the choice but not the timer, so with time left the state goes from Stop to Cooldown and
// not back to Select. The redraw follows at once instead of at the next Update.
void PopupPreferredProduct::StopCurrentProduct() {
    PreferredProduct::Clear();
    Refresh();
}
