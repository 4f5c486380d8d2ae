#pragma once

#include <list>
#include <utility>

// Keeps a document, or a row made at run time, until the app ends. Whoever holds a row may then go on reading
// it after its document was replaced.
template <class T>
T& Keep(T value) {
    static std::list<T> kept;
    return kept.emplace_back(std::move(value));
}
