#pragma once

#include <vector>

#include "engine/draw/drawable.h"
#include "engine/draw/sorting.h"

// A line of one width and colour through points in its object's space. On an object with a rectangle it is an
// interface element; anywhere else it sorts by its own layer and order.
class LineRenderer : public Drawable, public Sorted {
public:
    static void Layout(Describe<LineRenderer> d) {
        d.Field("Width", &LineRenderer::Width);
        SortedLayout(d);
    }

    std::vector<Vec2> Points;
    float Width = 6;

    Box WorldBox() const override;
    bool Shows() const override { return Points.size() > 1 && Width > 0; }
    const Sorted* OwnPlace() const override { return object().HasRect() ? nullptr : this; }
    void Draw(Painter& painter) const override;
};
