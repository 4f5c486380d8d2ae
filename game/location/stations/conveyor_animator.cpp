/*
 * Keeps a row of markings moving along a belt. AddConveyorLines tops up the copies, spreads them
 * from the start and notes the rearmost one; Update then moves them on, and each arrival goes
 * behind that one and becomes the rearmost itself. AddConveyorLines must therefore run before a
 * line arrives.
 */
#include "game/location/stations/conveyor_animator.h"

#include "engine/draw/sprite_renderer.h"
#include "engine/object/world.h"

namespace {

constexpr float Arrived = 1;

Vec2 Towards(Vec2 from, Vec2 to, float way) {
    float distance = Distance(from, to);
    // Stops at the goal instead of overshooting, and for equal points returns before dividing by a
    // distance of zero.
    return distance <= way ? to : from + (to - from) * (way / distance);
}

}  // namespace

void ConveyorAnimator::Start() {
    CollectLines();
    if (AddConveyorLinesOnStart) AddConveyorLines();
}

void ConveyorAnimator::CollectLines() {
    allConveyorLines.clear();
    for (SpriteRenderer* line : ConveyorLineRoot->AllBelow<SpriteRenderer>())
        allConveyorLines.push_back(&line->object());
}

void ConveyorAnimator::AddConveyorLines() {
    CollectLines();
    // A belt of 450 with a spacing of 100 needs 5 lines, standing at 0, 100, 200, 300 and 400.
    // Lines already there count towards it.
    int wanted = int(std::ceil(Distance(StartPosition(), TargetPosition()) / LineSpacing));
    for (int i = int(allConveyorLines.size()); i < wanted; ++i) Copy(*ConveyorLinePreset, *ConveyorLineRoot);
    CollectLines();
    for (size_t i = 0; i < allConveyorLines.size(); ++i)
        allConveyorLines[i]->SetPosition(StartPosition() + SpaceBetweenLines() * float(i));
    mostRecentLine = allConveyorLines.empty() ? nullptr : allConveyorLines.front();
}

void ConveyorAnimator::RemoveConveyorLines() {
    // The preset is spared, so AddConveyorLines can still make copies of it later.
    for (auto& line : allConveyorLines)
        if (line && line != ConveyorLinePreset) line->DestroyNow();
    allConveyorLines.clear();
}

Vec2 ConveyorAnimator::SpaceBetweenLines() const {
    return Towards(StartPosition(), TargetPosition(), LineSpacing) - StartPosition();
}

void ConveyorAnimator::AdvanceLines(float t) {
    for (auto& line : allConveyorLines) {
        line->SetPosition(Towards(line->Position().XY(), TargetPosition(), Speed * t));
        if (Distance(line->Position().XY(), TargetPosition()) >= Arrived) continue;
        // Measured from the rearmost line rather than the start, which keeps the gaps even when a
        // line arrives late in a frame.
        line->SetPosition(mostRecentLine->Position().XY() - SpaceBetweenLines());
        mostRecentLine = line;
    }
}

void ConveyorAnimator::Update() {
    if (!Pause) AdvanceLines(world().Frame().SmoothDelta);
}
