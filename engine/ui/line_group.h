#pragma once

#include "engine/ui/layout_group.h"

// Children in a row or a column. It can give them the sizes that their contents need, and share out what is
// left. Where room lacks, the texts give way.
class LineGroup : public LayoutGroup {
public:
    static void BaseLayout(auto d) {
        LayoutGroup::BaseLayout(d);
        d.Field("Spacing", &LineGroup::spacing)
            .Field("ControlWidth", &LineGroup::controlsWidth)
            .Field("ControlHeight", &LineGroup::controlsHeight)
            .Field("ExpandWidth", &LineGroup::expandsWidth)
            .Field("ExpandHeight", &LineGroup::expandsHeight);
    }

    float Spacing() const { return spacing; }
    void SetSpacing(float next) { Change(spacing, next); }

    void Arrange(Axis axis) override;

protected:
    explicit LineGroup(Axis line) : line(line) {}
    float MeasureChildren(Axis axis) const override;

private:
    bool Controls(Axis axis) const { return axis == Axis::X ? controlsWidth : controlsHeight; }
    bool Expands(Axis axis) const { return axis == Axis::X ? expandsWidth : expandsHeight; }
    float SizeOf(const Object& child, Axis axis) const;
    void ArrangeLine();
    void ArrangeAcross(Axis axis);

    const Axis line;
    float spacing = 0;
    bool controlsWidth = false, controlsHeight = false, expandsWidth = false, expandsHeight = false;
};

// From left to right.
class HorizontalGroup : public LineGroup {
public:
    HorizontalGroup() : LineGroup(Axis::X) {}
};

// From the top down.
class VerticalGroup : public LineGroup {
public:
    VerticalGroup() : LineGroup(Axis::Y) {}
};
