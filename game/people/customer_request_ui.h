#pragma once

#include "engine/draw/sprite_renderer.h"
#include "engine/text/text_renderer.h"
#include "game/core/base_component.h"
#include "game/core/box_collider.h"

class CustomerRequestInfo;

// The bubble above a customer: what he wants and how many are still to come.
class CustomerRequestUI : public BaseComponent {
public:
    static void Layout(Describe<CustomerRequestUI> d) {
        d.Field("Icon", &CustomerRequestUI::Icon)
            .Field("ValueLabel", &CustomerRequestUI::ValueLabel)
            .Field("IconScaleCollider", &CustomerRequestUI::IconScaleCollider);
    }

    Ref<SpriteRenderer> Icon;
    Ref<TextRenderer> ValueLabel;
    Ref<BoxCollider> IconScaleCollider;  // the room for the icon

    // Of several products the last one shows.
    void Refresh(const CustomerRequestInfo& request);
    // He has all he wanted: the last product is left alone in the bubble.
    void ShowServed();

private:
    void PlaceIcon(float x);
};
