#pragma once

#include <algorithm>
#include <vector>

#include "engine/object/ref.h"

// Rows picked out of a document, in its order. None is null, and all live as long as the app runs.
template <class Row>
using Rows = std::vector<const Row*>;

template <class Row, class Test>
Rows<Row> Where(const std::vector<Row>& rows, Test test) {
    Rows<Row> found;
    for (const Row& row : rows)
        if (test(row)) found.push_back(&row);
    return found;
}

template <class Row, class Test>
Ptr<const Row> FirstWhere(const std::vector<Row>& rows, Test test) {
    auto found = std::ranges::find_if(rows, test);
    return found == rows.end() ? nullptr : &*found;
}
