#pragma once

#include "engine/object/object.h"

class BoxCollider;
class CharacterWaitLine;

// The queue in front of a counter. Its box tells how wide the customers may spread.
class SaleCounterLine : public Component {
public:
    static void Layout(Describe<SaleCounterLine> d) {
        d.Field("LineSelectionWeight", &SaleCounterLine::LineSelectionWeight)
            .Field("MaxCharactersInLine", &SaleCounterLine::MaxCharactersInLine)
            .Field("TipOffset", &SaleCounterLine::TipOffset);
    }

    int LineSelectionWeight = 1;  // against the scene's other lines
    int MaxCharactersInLine = 10;
    Vec3 TipOffset;  // from a customer's place to where his tip lands

    Vec3 ClaimSpot(int customerId);
    void ReleaseSpot(int customerId);
    bool HasRoom() const;

    float Spacing() const;
    void SetSpacing(float spacing);
    // 0 without a box.
    float ContainerWidth() const;

    void Wake();

private:
    Ref<BoxCollider> box;
    Ref<CharacterWaitLine> line;
};
