#pragma once

#include <stdexcept>
#include <string>

#include "engine/data/dynamic_value.h"
#include "engine/data/record.h"

// The way to the first key of a document that the record read from it hasn't taken over, or an empty text.
std::string UnknownKey(const DynamicValue& document, const DynamicValue& record);

// Reads a record from a text whose every key has to be one of its members: a misspelt one would be ignored.
template <class Record>
Record ReadStrictly(const std::string& json, const std::string& name) {
    Record record;
    DynamicValue document, known;
    std::string reason;
    if (!FromJson(json, record, &reason) || !FromJson(json, document, &reason) ||
        !FromJson(ToJson(record), known, &reason))
        throw std::runtime_error(name + ": " + reason);
    if (std::string key = UnknownKey(document, known); !key.empty())
        throw std::runtime_error(name + ": nothing is called " + key);
    return record;
}
