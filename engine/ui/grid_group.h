#pragma once

#include "engine/ui/layout_group.h"

// Children in cells of one size, row by row from the upper left.
class GridGroup : public LayoutGroup {
public:
    static void Layout(Describe<GridGroup> d) {
        d.Field("CellSize", &GridGroup::cellSize)
            .Field("Spacing", &GridGroup::spacing)
            .Field("Columns", &GridGroup::columns);
    }

    Vec2 CellSize() const { return cellSize; }
    void SetCellSize(Vec2 size) { Change(cellSize, size); }
    Vec2 Spacing() const { return spacing; }
    void SetSpacing(Vec2 next) { Change(spacing, next); }
    // 0 stands for as many as find room.
    void SetColumns(int count) { Change(columns, count); }

    void Arrange(Axis axis) override;

protected:
    float MeasureChildren(Axis axis) const override;

private:
    int Columns() const;

    Vec2 cellSize{100, 100}, spacing;
    int columns = 0;
};
