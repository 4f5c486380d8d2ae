#pragma once

#include "game/core/base_component.h"

// A conveyor belt: its markings travel from one end to the other and come back behind the last one.
class ConveyorAnimator : public BaseComponent {
public:
    static void Layout(Describe<ConveyorAnimator> d) {
        d.Field("StartTransform", &ConveyorAnimator::StartTransform)
            .Field("TargetTransform", &ConveyorAnimator::TargetTransform)
            .Field("Speed", &ConveyorAnimator::Speed)
            .Field("LineSpacing", &ConveyorAnimator::LineSpacing)
            .Field("LineOffset", &ConveyorAnimator::LineOffset)
            .Field("ConveyorLineRoot", &ConveyorAnimator::ConveyorLineRoot)
            .Field("ConveyorLinePreset", &ConveyorAnimator::ConveyorLinePreset)
            .Field("AddConveyorLinesOnStart", &ConveyorAnimator::AddConveyorLinesOnStart)
            .Field("Pause", &ConveyorAnimator::Pause);
    }

    Ref<Object> StartTransform, TargetTransform;
    float Speed = 0;
    float LineSpacing = 100;
    Vec2 LineOffset;
    Ref<Object> ConveyorLineRoot;
    Ref<Object> ConveyorLinePreset;  // the first marking, which the others are copies of
    bool AddConveyorLinesOnStart = false;
    bool Pause = false;

    void AddConveyorLines();
    void RemoveConveyorLines();
    void AdvanceLines(float t);

    Vec2 StartPosition() const { return StartTransform->Position().XY() + LineOffset; }
    Vec2 TargetPosition() const { return TargetTransform->Position().XY() + LineOffset; }
    Vec2 SpaceBetweenLines() const;

    void Start();
    void Update();

private:
    void CollectLines();

    std::vector<Ref<Object>> allConveyorLines;
    Ref<Object> mostRecentLine;  // the one at the back
};
