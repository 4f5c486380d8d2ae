/*
 * Fills a short notice about a missing currency, then leads from it to the gem section of the
 * store.
 */
#include "game/store/popup_not_enough_currency.h"

#include <cctype>

#include "engine/data/text.h"
#include "engine/draw/image.h"
#include "game/core/asset_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/store/popup_store.h"
#include "game/ui/ui_label.h"

void PopupNotEnoughCurrency::Layout(Describe<PopupNotEnoughCurrency> d) {
    d.Field("CurrencyIcon", &PopupNotEnoughCurrency::CurrencyIcon)
        .Field("DescriptionLabel", &PopupNotEnoughCurrency::DescriptionLabel)
        .Action("OpenStore", &PopupNotEnoughCurrency::OpenStore);
}

void PopupNotEnoughCurrency::ShowForCurrency(const std::string& currency) {
    CurrencyType = currency;
    // The parameter is an unsigned char because tolower is undefined for negative values, which a
    // plain char can have.
    std::ranges::transform(CurrencyType, CurrencyType.begin(),
                           [](unsigned char c) { return std::tolower(c); });
    // English puts the lower-case name into the sentence, so "Gems" reads "Not enough gems." Other
    // languages look up the name as it was passed in, not the lowered copy.
    std::string name = Language::SelectedLanguage() == "English" ? CurrencyType : Translated(currency);
    DescriptionLabel->SetText(Replaced(
        Language::Lookup("not-enough-visit", "Not enough {0}. Visit the store to get more!"), "{0}", name));
    CurrencyIcon->SetSprite(assetManager()->FindSprite("Icon-Gem"));
    Show();
}

void PopupNotEnoughCurrency::OpenStore() {
    PopupStore::Instance()->ShowSection(PopupStoreSections::Gems);
    Hide();
}
