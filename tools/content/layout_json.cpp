/*
 * Writes JSON with line breaks only where tables are. Write goes down through objects that hold a
 * table, gives each row of a table a line, and leaves anything else to ToJson in its compact form.
 */
#include "tools/content/layout_json.h"

#include <algorithm>

#include "engine/data/record.h"

namespace {

// The first item decides for the whole list; an empty list is no table.
bool IsTable(const DynamicValue& value) {
    return !value.Items().empty() && (value.Items().front().IsObject() || value.Items().front().IsList());
}

bool HasTables(const DynamicValue& value) {
    return std::ranges::any_of(value.Members(), [](auto& member) { return IsTable(member.second); });
}

// An empty indent marks the outermost value, which is spread out even without tables.
void Write(std::string& text, const DynamicValue& value, const std::string& indent) {
    const std::string inner = indent + "  ";
    const char* separator = "";
    if (HasTables(value) || indent.empty()) {
        text += "{";
        for (const auto& [key, member] : value.Members()) {
            // The brackets make a std::string first, as two plain character pointers can't be
            // added.
            text += separator + ("\n" + inner) + ToJson(key) + ": ";
            Write(text, member, inner);
            separator = ",";
        }
        text += "\n" + indent + "}";
    } else if (IsTable(value)) {
        text += "[";
        for (const DynamicValue& row : value.Items()) {
            text += separator + ("\n" + inner) + ToJson(row);
            separator = ",";
        }
        text += "\n" + indent + "]";
    } else {
        text += ToJson(value);
    }
}

}  // namespace

std::string LaidOutJson(const DynamicValue& document) {
    std::string text;
    Write(text, document, "");
    return text + "\n";
}
