#pragma once

#include "game/location/preferred_product.h"
#include "game/ui/game_list.h"
#include "game/ui/popups/base_popup.h"

class CountdownLabel;
class Image;
class TransformToggle;
class UILabel;

// A product of the shop, to be chosen once its station is open.
class PreferredProductListItem : public BaseComponent {
public:
    static void Layout(Describe<PreferredProductListItem> d);

    Ref<TransformToggle> SelectionState;
    Ref<Image> ProductIcon;
    int ProductId = 0;

    void Init(const ProductStationSetting* station);
    void ProductSelected() { PreferredProduct::Choose(ProductId); }
};

class PopupPreferredProductList : public GameList<PreferredProductListItem, const ProductStationSetting*> {
public:
    std::vector<const ProductStationSetting*> GetDataItems() override;
};

// Where the popular product is chosen, from a grid of all that the shop sells, and where it is stopped.
class PopupPreferredProduct : public BasePopup<PopupPreferredProduct> {
public:
    static void Layout(Describe<PopupPreferredProduct> d);

    Ref<Image> ProductIcon;
    std::vector<Ref<Image>> Wishes;  // in the bubbles of some customers
    Ref<Object> GridRoot, CountdownRoot;
    Ref<UILabel> Title, Description;
    Ref<CountdownLabel> ActiveCountdown;
    Ref<TransformToggle> ButtonToggle, IconFrames;

    void Refresh();
    void ShowProductGrid() { GridRoot->SetActive(true); }
    void StopCurrentProduct();

    void OnBeforeShow() override { Refresh(); }
    void Update();

private:
    std::string DescriptionText() const;

    PreferredProduct::State shown = PreferredProduct::State::Select;
};
