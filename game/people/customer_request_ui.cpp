#include "game/people/customer_request_ui.h"

#include "game/location/sprite_resize_to_collider.h"
#include "game/people/customer_request_info.h"

void CustomerRequestUI::Refresh(const CustomerRequestInfo& request) {
    for (auto& line : request.OrderedProducts) {
        Icon->SetSprite(line->GetIconSprite());
        ValueLabel->SetText(std::to_string(line->QuantityRemaining()) + "x");
    }
    SpriteResizeToCollider::Fit(Icon, IconScaleCollider);
}
