/*
 * Holds one JSON value in a variant, converts it on reading and moves it to and from JSON text.
 * Readers don't throw on a wrong type but fall back to the caller's default or a shared empty
 * value, while writers turn the value into the list or object they need. WriteJson and ReadJson
 * call themselves for nested values through the overloads for lists and objects.
 */
#include "engine/data/dynamic_value.h"

#include <cmath>

#include "engine/data/record.h"

bool DynamicValue::Flag(bool otherwise) const {
    const bool* flag = std::get_if<bool>(&value);
    return flag ? *flag : otherwise;
}

// A whole number is returned directly, since a double would round those beyond 2^53:
// 9007199254740993 would become 9007199254740992. Only what is no whole number goes through Real.
int64_t DynamicValue::Whole(int64_t otherwise) const {
    if (const int64_t* whole = std::get_if<int64_t>(&value)) return *whole;
    if (const std::string* text = std::get_if<std::string>(&value)) {
        if (auto whole = ParseNumber<int64_t>(*text)) return *whole;
    }
    // NaN marks that there is no number, so a flag, a null or a list ends in the default.
    double real = Real(std::nan(""));
    return std::isnan(real) ? otherwise : WholePart<int64_t>(real);
}

double DynamicValue::Real(double otherwise) const {
    if (const double* real = std::get_if<double>(&value)) return *real;
    if (const int64_t* whole = std::get_if<int64_t>(&value)) return static_cast<double>(*whole);
    if (const std::string* text = std::get_if<std::string>(&value)) {
        return ParseNumber<double>(*text).value_or(otherwise);
    }
    return otherwise;
}

std::string DynamicValue::Text(std::string_view otherwise) const {
    if (IsNull()) return std::string(otherwise);
    const std::string* text = std::get_if<std::string>(&value);
    return text ? *text : ToJson(*this);
}

const DynamicValue::List& DynamicValue::Items() const {
    // Static, so that the returned reference outlives the call.
    static const List none;
    const List* items = std::get_if<List>(&value);
    return items ? *items : none;
}

const DynamicValue::Object& DynamicValue::Members() const {
    static const Object none;
    const Object* members = std::get_if<Object>(&value);
    return members ? *members : none;
}

// A missing member gives a null that can be indexed again, so a chain such as value["a"]["b"]
// needs no checks between.
const DynamicValue& DynamicValue::operator[](std::string_view key) const {
    static const DynamicValue none;
    const DynamicValue* member = Members().Find(key);
    return member ? *member : none;
}

DynamicValue& DynamicValue::operator[](std::string_view key) {
    // Whatever the value held before is lost here.
    if (!IsObject()) value = Object();
    return std::get<Object>(value)[key];
}

void DynamicValue::Add(DynamicValue item) {
    if (!IsList()) value = List();
    std::get<List>(value).push_back(std::move(item));
}

void WriteJson(JsonWriter& writer, const DynamicValue& value) {
    std::visit(
        [&](const auto& held) {
            // A null has no content to pass on, so it is written here.
            if constexpr (std::is_same_v<decltype(held), const std::monostate&>) {
                writer.Null();
            } else {
                WriteJson(writer, held);
            }
        },
        value.value);
}

void ReadJson(JsonReader& reader, DynamicValue& value) {
    auto read = [&](auto kind) { ReadJson(reader, value.value.emplace<decltype(kind)>()); };
    // Clears the old value first; a JSON null then needs nothing more.
    value = nullptr;
    if (reader.TakeNull()) return;
    switch (reader.Peek()) {
        case '{':
            return read(DynamicValue::Object());
        case '[':
            return read(DynamicValue::List());
        case '"':
            return read(std::string());
        case 't':
        case 'f':
            return read(bool());
        default:
            std::string_view number = reader.Text();
            // Whole numbers are tried first, so 3 stays an int64_t and 3.5 becomes a double.
            if (auto whole = ParseNumber<int64_t>(number)) {
                value = *whole;
            } else if (auto real = ParseNumber<double>(number)) {
                value = *real;
            } else {
                reader.Fail("a smaller number");
            }
    }
}
