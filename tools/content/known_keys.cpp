/*
 * Walks two documents side by side, objects by key and lists by position, and returns the path to
 * the first key that the second one lacks, such as "levels.3.cost", with list places counted from
 * one.
 */
#include "tools/content/known_keys.h"

#include "engine/data/dynamic_value.h"

std::string UnknownKey(const DynamicValue& document, const DynamicValue& record) {
    for (const auto& [key, value] : document.Members()) {
        if (!record.Members().contains(key)) return key;
        if (std::string below = UnknownKey(value, record[key]); !below.empty()) return key + "." + below;
    }
    for (size_t i = 0; i < std::min(document.Items().size(), record.Items().size()); ++i) {
        std::string below = UnknownKey(document.Items()[i], record.Items()[i]);
        if (!below.empty()) return std::to_string(i + 1) + "." + below;
    }
    return "";
}
