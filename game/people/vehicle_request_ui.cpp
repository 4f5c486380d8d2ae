/*
 * Fills the bubble's rows with the lines of an order that are not complete, and bounces an icon
 * when its number changes.
 */
#include "game/people/vehicle_request_ui.h"

#include "engine/motion/tween.h"

void VehicleRequestItemUI::Refresh() {
    Icon->SetSprite(Order->GetIconSprite());
    std::string text = std::to_string(Order->QuantityRemaining()) + "x";
    // Compares with the old text before it is replaced, so going from 3x to 2x bounces and a mere
    // refresh doesn't.
    if (Order->QuantityRemaining() > 0 && ValueLabel->text() != text) BounceOrderIcon();
    ValueLabel->SetText(text);
}

void VehicleRequestItemUI::BounceOrderIcon() {
    Object& icon = Icon->object();
    // A bounce that is still running would otherwise go on beside the new one.
    StopTweens(icon);
    icon.SetLocalScale(1);
    StartTween(PunchScale(icon, {0.3f, 0.3f}, 1, 5), 0.25f, EaseType::OutBounce).OnEnd([&icon] {
        icon.SetLocalScale(1);
    });
}

std::vector<Shared<OrderedProductInfo>> VehicleRequestUI::GetDataItems() {
    // A copy, so that dropping finished lines leaves the order itself whole.
    auto lines = RequestInfo->OrderedProducts;
    std::erase_if(lines, [](auto& line) { return line->QuantityRemaining() <= 0; });
    return lines;
}

void VehicleRequestUI::RefreshDisplayItem(VehicleRequestItemUI& row, const Shared<OrderedProductInfo>& line) {
    row.Order = line;
    row.Refresh();
}
