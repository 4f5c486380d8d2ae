/*
 * Lays children out in equal cells. The number of rows follows from the columns, so the width must
 * be set before Y is measured.
 */
#include "engine/ui/grid_group.h"

int GridGroup::Columns() const {
    if (columns > 0) return columns;
    float pitch = cellSize.x + spacing.x;
    // The last cell needs no spacing, hence the one added: room 320, cells of 100 and spacing 10
    // give 330 / 110, so 3. The 0.01 keeps rounding from losing a column.
    return pitch > 0 ? std::max(1, int((Room(Axis::X) + spacing.x + 0.01f) / pitch)) : 1;
}

float GridGroup::MeasureChildren(Axis axis) const {
    int count = int(Arranged().size()), across = std::min(Columns(), count);
    if (count == 0) return 0;
    if (axis == Axis::X) return float(across) * (cellSize.x + spacing.x) - spacing.x;
    return float((count + across - 1) / across) * (cellSize.y + spacing.y) - spacing.y;
}

// A last row that isn't full is aligned by itself.
void GridGroup::Arrange(Axis axis) {
    auto children = Arranged();
    int count = int(children.size()), across = Columns();
    float start = Margin(axis) + (Room(axis) - MeasureChildren(axis)) * Slack(axis);
    float size = axis == Axis::X ? cellSize.x : cellSize.y;
    float pitch = size + (axis == Axis::X ? spacing.x : spacing.y);
    for (int i = 0; i < count; ++i) {
        // Of 7 children in rows of 3 the last row lacks 2 cells, which shifts it by one when
        // centred. For the first row start already allows for that.
        int row = i / across, missing = row == 0 ? 0 : std::max(0, (row + 1) * across - count);
        float cells = axis == Axis::X ? float(i % across) + float(missing) * Slack(axis) : float(row);
        Place(*children[size_t(i)], axis, start + cells * pitch, size);
    }
}
