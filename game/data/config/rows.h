#pragma once

#include <vector>

// Rows picked out of a document, in its order. None is null, and all live as long as the app runs.
template <class Row>
using Rows = std::vector<const Row*>;
