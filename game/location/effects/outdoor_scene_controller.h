/*
 * Turns one anchor position, a width and a margin into the left and right limits by which outdoor
 * elements tell that they have left the street.
 */
#pragma once

#include "game/core/base_component.h"

// The strip of street or sky beside the shop. Whatever drifts along it is gone beyond its ends.
class OutdoorSceneController : public BaseComponent {
public:
    static void Layout(Describe<OutdoorSceneController> d) {
        d.Field("SceneWidthPadding", &OutdoorSceneController::SceneWidthPadding)
            .Field("MinMaxPositionExtra", &OutdoorSceneController::MinMaxPositionExtra)
            .Field("MinPositionMarker", &OutdoorSceneController::MinPositionMarker)
            .Field("MaxPositionMarker", &OutdoorSceneController::MaxPositionMarker)
            .Field("LocationOutdoorArtRoot", &OutdoorSceneController::LocationOutdoorArtRoot);
    }

    float SceneWidthPadding = 0, MinMaxPositionExtra = 0;
    Ref<Object> MinPositionMarker, MaxPositionMarker;
    Ref<Object> LocationOutdoorArtRoot;

    float SceneWidth() const { return SceneWidthPadding; }
    // The street reaches to the right from this object's own place, and the extra widens both
    // ends. At x 100, with a width of 2000 and an extra of 300, it runs from -200 to 2400.
    float MinX() const { return object().Position().x - MinMaxPositionExtra; }
    float MaX() const { return object().Position().x + SceneWidthPadding + MinMaxPositionExtra; }
};
