#pragma once

#include <string>
#include <vector>

#include "engine/data/or_null.h"
#include "engine/data/ordered_map.h"
#include "engine/data/shared.h"
#include "game/core/base_non_component.h"

// The base of the saved game's records with rules of their own. Popups and managers may hold on to one after
// it left the save: a `Shared` made from what a search found keeps it alive.
class SavedRecord : public BaseNonComponent, public std::enable_shared_from_this<SavedRecord> {};

// How the save keeps its records: null until the first one, in the order in which they came.
template <class Record>
using RecordList = OrNull<std::vector<Shared<Record>>>;
template <class Record, class Key = std::string>
using RecordMap = OrNull<OrderedMap<Key, Shared<Record>>>;

using TextList = OrNull<std::vector<std::string>>;
template <class Value>
using TextMap = OrNull<OrderedMap<std::string, Value>>;
