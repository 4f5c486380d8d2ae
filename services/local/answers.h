#pragma once

#include "engine/data/dynamic_value.h"

using RequestFields = OrderedMap<std::string, std::string>;

// How the local backend answers one path: the "data" of the reply, from the fields of the request and from
// what is kept of the player, which the answer may change.
using Answer = DynamicValue::Object (*)(const RequestFields& fields, DynamicValue& player);

// Null for a path that nobody answers.
Answer FindAnswer(std::string_view path);

// A field of the request, empty when it is missing.
std::string FieldOf(const RequestFields& fields, std::string_view name);
