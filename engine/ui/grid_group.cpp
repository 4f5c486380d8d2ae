#include "engine/ui/grid_group.h"

int GridGroup::Columns() const {
    if (columns > 0) return columns;
    float pitch = cellSize.x + spacing.x;
    return pitch > 0 ? std::max(1, int((Room(Axis::X) + spacing.x + 0.01f) / pitch)) : 1;
}

float GridGroup::MeasureChildren(Axis axis) const {
    int count = int(Arranged().size()), across = std::min(Columns(), count);
    if (count == 0) return 0;
    if (axis == Axis::X) return float(across) * (cellSize.x + spacing.x) - spacing.x;
    return float((count + across - 1) / across) * (cellSize.y + spacing.y) - spacing.y;
}

void GridGroup::Arrange(Axis axis) {
    auto children = Arranged();
    int across = Columns();
    float start = Margin(axis) + (Room(axis) - MeasureChildren(axis)) * Slack(axis);
    float size = axis == Axis::X ? cellSize.x : cellSize.y;
    float pitch = size + (axis == Axis::X ? spacing.x : spacing.y);
    for (int i = 0; i < int(children.size()); ++i)
        Place(*children[size_t(i)], axis, start + float(axis == Axis::X ? i % across : i / across) * pitch,
              size);
}
