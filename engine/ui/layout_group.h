#pragma once

#include "engine/object/object.h"

// The room that a group leaves free at its edges. Layouts write one number for all of them, or four: left,
// bottom, right, top.
struct Padding {
    float Left = 0, Bottom = 0, Right = 0, Top = 0;
    friend bool operator==(const Padding&, const Padding&) = default;
};
bool ReadText(std::string_view text, Padding& padding);

// Arranges the active children of its object, in their order: their anchors, positions and, when told so,
// their sizes. It never touches their scale, so that they can pop in while they are arranged.
class LayoutGroup : public Component {
public:
    static void BaseLayout(auto d) {
        d.Field("Padding", &LayoutGroup::edges).Field("Align", &LayoutGroup::align);
    }

    const Padding& padding() const { return edges; }
    void SetPadding(const Padding& padding) { Change(edges, padding); }
    // Where the children lie when there is room left: from 0 0, the lower left, to 1 1.
    void SetAlign(Vec2 next) { Change(align, next); }

    void Wake() { object().AddRect(); }
    void OnEnable() { object().MarkForArranging(); }
    void OnDisable() { object().MarkForArranging(); }

    // What its children and edges need, as measured last.
    float Needed(Axis axis) const { return axis == Axis::X ? needed.x : needed.y; }
    // The steps of the layout pass: the needs from the innermost group outwards, then the places inwards.
    void Measure(Axis axis);
    virtual void Arrange(Axis axis) = 0;

protected:
    // Along both edges of the axis together, and along its beginning: the left one or the top.
    float Margins(Axis axis) const;
    float Margin(Axis axis) const { return axis == Axis::X ? edges.Left : edges.Top; }
    // The room between the edges.
    float Room(Axis axis) const;
    // How the room that is left over is shared between the beginning and the end.
    float Slack(Axis axis) const { return axis == Axis::X ? align.x : 1 - align.y; }

    virtual float MeasureChildren(Axis axis) const = 0;
    // The children that it arranges.
    std::vector<Object*> Arranged() const;
    // Puts a child at a distance from the left or the top.
    static void Place(Object& child, Axis axis, float distance, float size);

    template <class T>
    void Change(T& field, const T& next) {
        if (field == next) return;
        field = next;
        object().MarkForArranging();
    }

private:
    Padding edges;
    Vec2 align{0, 1};
    Vec2 needed;
};
