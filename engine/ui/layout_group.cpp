/*
 * Gives the groups their common arithmetic. Measure stores what the children need plus the edges,
 * Room tells what lies between the edges, Arranged picks the children that count, and Place pins
 * one of them at a distance from the left or the top.
 */
#include "engine/ui/layout_group.h"

#include "engine/object/read_text.h"
#include "engine/ui/layout_element.h"

bool ReadText(std::string_view text, Padding& padding) {
    std::array<float, 4> numbers{};
    int count = ReadNumbers(text, numbers);
    if (count == 1) numbers.fill(numbers[0]);
    // Written even when the count is wrong and false is returned.
    padding = {numbers[0], numbers[1], numbers[2], numbers[3]};
    return count == 1 || count == 4;
}

void LayoutGroup::Measure(Axis axis) {
    (axis == Axis::X ? needed.x : needed.y) = MeasureChildren(axis) + Margins(axis);
}

float LayoutGroup::Margins(Axis axis) const {
    return axis == Axis::X ? edges.Left + edges.Right : edges.Top + edges.Bottom;
}

float LayoutGroup::Room(Axis axis) const {
    Vec2 size = object().rect().Size();
    return (axis == Axis::X ? size.x : size.y) - Margins(axis);
}

std::vector<Object*> LayoutGroup::Arranged() const {
    std::vector<Object*> arranged;
    for (Object* child : object().Children()) {
        Ref<LayoutElement> wish = child->Get<LayoutElement>();
        if (child->Active() && child->HasRect() && !(wish && wish->Ignored())) arranged.push_back(child);
    }
    return arranged;
}

void LayoutGroup::Place(Object& child, Axis axis, float distance, float size) {
    Rect& rect = child.rect();
    // Only the axis at hand is changed; the other keeps its values. At distance 10 and size 100
    // with the pivot in the middle, x becomes 60 or y becomes -60.
    Vec2 min = rect.AnchorMin(), max = rect.AnchorMax(), at = rect.AnchoredPosition();
    if (axis == Axis::X)
        min.x = max.x = 0, at.x = distance + rect.Pivot().x * size;
    else
        min.y = max.y = 1, at.y = -distance - (1 - rect.Pivot().y) * size;
    rect.SetAnchors(min, max);
    rect.SetSizeAlong(axis, size);
    rect.SetAnchoredPosition(at);
}

void LayoutElement::SetIgnored(bool on) {
    if (std::exchange(ignored, on) != on) object().MarkForArranging();
}
