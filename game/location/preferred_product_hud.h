#pragma once

#include "game/core/base_component.h"
#include "game/location/preferred_product.h"

class Image;
class TransformToggle;

// The popular product at the edge of the shop, in a ring that empties with its time. While the player must
// wait for the next choice it is grey, and the ring fills. It also ends a choice whose time is up.
class PreferredProductHUD : public BaseComponent {
public:
    static void Layout(Describe<PreferredProductHUD> d);

    Ref<Object> Root;
    Ref<Image> ProductIcon, CircleFill;
    std::vector<Ref<Image>> HUDIcons;
    Ref<TransformToggle> OutlineToggle;
    bool IsVisible = false;

    void RefreshIcon();
    void ButtonClicked();

    void Start();
    void Update();

private:
    void RefreshVisibility();

    PreferredProduct::State shown = PreferredProduct::State::Select;
};
