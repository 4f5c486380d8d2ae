#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/data/ordered_map.h"

class JsonReader;
class JsonWriter;

// Any JSON value, for requests and replies that have no record of their own. Reading is forgiving: what is
// missing or of another type gives the default.
class DynamicValue {
public:
    using List = std::vector<DynamicValue>;
    using Object = OrderedMap<std::string, DynamicValue>;

    DynamicValue() = default;  // null
    DynamicValue(std::nullptr_t) {}
    DynamicValue(std::same_as<bool> auto flag) : value(flag) {}
    template <std::integral Whole>
    requires(!std::same_as<Whole, bool>) DynamicValue(Whole number) : value(static_cast<int64_t>(number)) {}
    DynamicValue(std::floating_point auto number) : value(static_cast<double>(number)) {}
    DynamicValue(const std::convertible_to<std::string_view> auto& text)
        : value(std::string(std::string_view(text))) {}
    DynamicValue(List list) : value(std::move(list)) {}
    DynamicValue(Object object) : value(std::move(object)) {}

    bool IsNull() const { return Is<std::monostate>(); }
    bool IsFlag() const { return Is<bool>(); }
    bool IsNumber() const { return Is<int64_t>() || Is<double>(); }
    bool IsList() const { return Is<List>(); }
    bool IsObject() const { return Is<Object>(); }

    bool Flag(bool otherwise = false) const;
    // A number, or a text that is one.
    int64_t Whole(int64_t otherwise = 0) const;
    double Real(double otherwise = 0) const;
    // A text as it is, any other value but null as its JSON text.
    std::string Text(std::string_view otherwise = "") const;
    // Empty for any other value.
    const List& Items() const;
    const Object& Members() const;

    // A member of an object; null when there is none.
    const DynamicValue& operator[](std::string_view key) const;
    // A member to write to. Any other value becomes an object by it.
    DynamicValue& operator[](std::string_view key);
    // Adds to a list. Any other value becomes a list by it.
    void Add(DynamicValue item);

    friend void WriteJson(JsonWriter& writer, const DynamicValue& value);
    friend void ReadJson(JsonReader& reader, DynamicValue& value);

private:
    template <class T>
    bool Is() const {
        return std::holds_alternative<T>(value);
    }

    std::variant<std::monostate, bool, int64_t, double, std::string, List, Object> value;
};
