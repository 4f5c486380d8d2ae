/*
 * Lines children up along one axis and aligns each by itself across it. ArrangeLine shares out the
 * difference between the group's size and the need stored by Measure, so Measure must have run on
 * that axis before.
 */
#include "engine/ui/line_group.h"

#include "engine/text/text_renderer.h"
#include "engine/ui/arranging.h"

float LineGroup::SizeOf(const Object& child, Axis axis) const {
    if (Controls(axis)) return NeededSize(child, axis);
    Vec2 size = child.rect().Size();
    return axis == Axis::X ? size.x : size.y;
}

float LineGroup::MeasureChildren(Axis axis) const {
    auto children = Arranged();
    // The max keeps an empty group from wrapping round to a huge unsigned count.
    float sum = spacing * float(std::max<size_t>(children.size(), 1) - 1), largest = 0;
    for (Object* child : children) {
        float size = SizeOf(*child, axis);
        sum += size;
        largest = std::max(largest, size);
    }
    return axis == line ? sum : largest;
}

void LineGroup::Arrange(Axis axis) {
    if (axis == line)
        ArrangeLine();
    else
        ArrangeAcross(axis);
}

void LineGroup::ArrangeLine() {
    auto children = Arranged();
    if (children.empty()) return;
    // Negative when room lacks: a size of 300 against a need of 360 gives -60, so two controlled
    // texts lose 30 each.
    float left = Room(line) + Margins(line) - Needed(line);
    auto gives = [&](Object* child) {
        return Controls(line) && (left > 0 ? Expands(line) : bool(child->Get<TextRenderer>()));
    };
    auto givers = float(std::ranges::count_if(children, gives));
    // Givers use up what is left, so the alignment matters only without them.
    float at = Margin(line) + (givers ? 0 : left * Slack(line));
    for (Object* child : children) {
        float size = SizeOf(*child, line) + (gives(child) ? left / givers : 0);
        Place(*child, line, at, size);
        at += size + spacing;
    }
}

void LineGroup::ArrangeAcross(Axis axis) {
    float room = Room(axis);
    for (Object* child : Arranged()) {
        float size = SizeOf(*child, axis);
        if (Controls(axis)) size = Expands(axis) ? room : std::min(size, room);
        Place(*child, axis, Margin(axis) + (room - size) * Slack(axis), size);
    }
}
