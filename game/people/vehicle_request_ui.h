#pragma once

#include "engine/draw/image.h"
#include "game/people/customer_request_info.h"
#include "game/ui/ui_label.h"
#include "game/ui/ui_list_controller.h"

// One product in a vehicle's bubble, and how many of it are still to come.
class VehicleRequestItemUI : public Component {
public:
    static void Layout(Describe<VehicleRequestItemUI> d) {
        d.Field("Icon", &VehicleRequestItemUI::Icon).Field("ValueLabel", &VehicleRequestItemUI::ValueLabel);
    }

    Shared<OrderedProductInfo> Order;
    Ref<Image> Icon;
    Ref<UILabel> ValueLabel;

    void Refresh();
    void BounceOrderIcon();
};

// The bubble above a vehicle: all that it still waits for.
class VehicleRequestUI : public UIListController<VehicleRequestItemUI, Shared<OrderedProductInfo>> {
public:
    Shared<CustomerRequestInfo> RequestInfo;

    std::vector<Shared<OrderedProductInfo>> GetDataItems() override;
    void RefreshDisplayItem(VehicleRequestItemUI& row, const Shared<OrderedProductInfo>& line) override;
};
