/*
 * Fills a customer's bubble from his request; once he is served, it empties the number and moves
 * the icon to local x 0, from where the next Refresh takes it back to the collider's x.
 */
#include "game/people/customer_request_ui.h"

#include "game/location/sprite_resize_to_collider.h"
#include "game/people/customer_request_info.h"

void CustomerRequestUI::Refresh(const CustomerRequestInfo& request) {
    for (auto& line : request.OrderedProducts) {
        Icon->SetSprite(line->GetIconSprite());
        ValueLabel->SetText(std::to_string(line->QuantityRemaining()) + "x");
    }
    PlaceIcon(IconScaleCollider->object().LocalPosition().x);
    SpriteResizeToCollider::Fit(Icon, IconScaleCollider);
}

void CustomerRequestUI::ShowServed() {
    ValueLabel->SetText("");
    PlaceIcon(0);
}

void CustomerRequestUI::PlaceIcon(float x) {
    Vec3 place = Icon->object().LocalPosition();
    // Height and depth stay as they were.
    place.x = x;
    Icon->object().SetLocalPosition(place);
}
