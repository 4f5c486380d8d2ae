/*
 * Finds a layer's place by its exact name in a list whose order is the order of drawing.
 */
#include "engine/draw/sorting.h"

#include <algorithm>
#include <iterator>

#include "engine/log.h"

namespace {

constexpr std::string_view layers[] = {
    "Default", "Gameplay [Below UI]", "UI", "Crate Back", "UI Over", "Tutorial", "Barrier"};

}  // namespace

SortingLayer::SortingLayer(std::string_view name) {
    // A failed read leaves the layer untouched, so place stays 0.
    if (!ReadText(name, *this)) LogWarning("SortingLayer: no layer named " + std::string(name));
}

bool ReadText(std::string_view text, SortingLayer& layer) {
    auto found = std::find(std::begin(layers), std::end(layers), text);
    if (found == std::end(layers)) return false;
    layer.place = int(found - std::begin(layers));
    return true;
}
