#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/data/enum_names.h"
#include "engine/data/json_reader.h"
#include "engine/data/json_writer.h"
#include "engine/data/or_null.h"
#include "engine/data/ordered_map.h"

// Records of the game's documents to JSON text and back. A record lists its members once:
//
//     struct UpgradeState {
//         OrNull<std::string> Key;
//         int Level = 0;
//         static void Fields(auto& f) { f("k", &UpgradeState::Key)("lvl", &UpgradeState::Level); }
//     };
//
// Only the files that call ToJson or FromJson include this header. A record with something to do after it was
// read has a public `void AfterRead()`. Another type joins in with its own ReadJson and WriteJson.

// The members of a record, in the order of the document.
template <class Record>
class FieldList {
public:
    struct Field {
        std::string Key;
        std::function<void(JsonWriter&, const Record&)> Write;
        std::function<void(JsonReader&, Record&)> Read;
    };

    static const FieldList& Get() {
        static const FieldList list = [] {
            FieldList fields;
            Record::Fields(fields);
            return fields;
        }();
        return list;
    }

    template <class Owner, class Member>
    FieldList& operator()(std::string_view key, Member Owner::*member) {
        fields.push_back(
            {std::string(key),
             [member](JsonWriter& writer, const Record& record) { WriteJson(writer, record.*member); },
             [member](JsonReader& reader, Record& record) { ReadJson(reader, record.*member); }});
        return *this;
    }

    // A member that the record works out: written with what getter(record) gives, not read back.
    template <class Getter>
    FieldList& Computed(std::string_view key, Getter getter) {
        fields.push_back({std::string(key),
                          [getter](JsonWriter& writer, const Record& record) {
                              WriteJson(writer, std::invoke(getter, record));
                          },
                          [](JsonReader& reader, Record&) { reader.Skip(); }});
        return *this;
    }

    // The same, read back with setter(record, value).
    template <class Getter, class Setter>
    FieldList& Computed(std::string_view key, Getter getter, Setter setter) {
        Computed(key, getter);
        fields.back().Read = [setter](JsonReader& reader, Record& record) {
            std::remove_cvref_t<std::invoke_result_t<Getter, const Record&>> value{};
            ReadJson(reader, value);
            std::invoke(setter, record, std::move(value));
        };
        return *this;
    }

    auto begin() const { return fields.begin(); }
    auto end() const { return fields.end(); }

    // The field of a key, or null. Documents mostly keep the order of the list, so the search goes on from
    // `next`, where the last one ended.
    const Field* Find(std::string_view key, size_t& next) const {
        for (size_t tried = 0; tried < fields.size(); ++tried) {
            const Field& field = fields[next];
            next = next + 1 < fields.size() ? next + 1 : 0;
            if (field.Key == key) return &field;
        }
        return nullptr;
    }

private:
    std::vector<Field> fields;
};

template <class T>
concept RecordType = requires(FieldList<T>& fields) {
    T::Fields(fields);
};

template <class T>
concept ScalarType = std::is_arithmetic_v<T> || std::is_enum_v<T>;

template <ScalarType T>
void WriteJson(JsonWriter& writer, T value) {
    if constexpr (std::is_same_v<T, bool>) {
        writer.Flag(value);
    } else if constexpr (std::is_floating_point_v<T>) {
        writer.Real(value);
    } else {
        writer.Whole(static_cast<int64_t>(value));
    }
}

template <ScalarType T>
void ReadJson(JsonReader& reader, T& value) {
    if constexpr (std::is_same_v<T, bool>) {
        value = reader.Flag();
    } else if constexpr (std::is_enum_v<T>) {
        value = static_cast<T>(reader.Number<std::underlying_type_t<T>>());
    } else {
        value = reader.Number<T>();
    }
}

inline void WriteJson(JsonWriter& writer, const std::string& text) { writer.Text(text); }

inline void ReadJson(JsonReader& reader, std::string& text) {
    if (reader.TakeNull()) {
        text.clear();
    } else {
        text = reader.Text();
    }
}

template <class T>
void WriteJson(JsonWriter& writer, const OrNull<T>& value) {
    if (value.IsNull()) {
        writer.Null();
    } else {
        WriteJson(writer, static_cast<const T&>(value));
    }
}

template <class T>
void ReadJson(JsonReader& reader, OrNull<T>& value) {
    value = nullptr;
    if (!reader.TakeNull()) ReadJson(reader, static_cast<T&>(value.Create()));
}

template <class T>
void WriteJson(JsonWriter& writer, const std::optional<T>& value) {
    if (value) {
        WriteJson(writer, *value);
    } else {
        writer.Null();
    }
}

template <class T>
void ReadJson(JsonReader& reader, std::optional<T>& value) {
    value.reset();
    if (!reader.TakeNull()) ReadJson(reader, value.emplace());
}

template <class T>
void WriteJson(JsonWriter& writer, const std::shared_ptr<T>& value) {
    if (value) {
        WriteJson(writer, *value);
    } else {
        writer.Null();
    }
}

template <class T>
void ReadJson(JsonReader& reader, std::shared_ptr<T>& value) {
    value.reset();
    if (!reader.TakeNull()) ReadJson(reader, *(value = std::make_shared<T>()));
}

template <class T>
void WriteJson(JsonWriter& writer, const std::vector<T>& list) {
    writer.Open('[');
    for (const T& item : list) {
        writer.Item();
        WriteJson(writer, item);
    }
    writer.Close(']');
}

template <class T>
void ReadJson(JsonReader& reader, std::vector<T>& list) {
    list.clear();
    if (!reader.TakeNull()) reader.Items([&] { ReadJson(reader, list.emplace_back()); });
}

// Keys of a map: texts as they are, numbers as decimal text, enumerations by their members' names.
template <class Key>
std::string KeyText(const Key& key) {
    if constexpr (std::is_enum_v<Key>) {
        return EnumName(key);
    } else if constexpr (std::is_integral_v<Key>) {
        return std::to_string(key);
    } else {
        return key;
    }
}

template <class Key>
std::optional<Key> ParseKey(std::string_view text) {
    if constexpr (std::is_enum_v<Key>) {
        return ParseEnum<Key>(text);
    } else if constexpr (std::is_integral_v<Key>) {
        return ParseNumber<Key>(text);
    } else {
        return Key(text);
    }
}

template <class Key, class Value>
void WriteJson(JsonWriter& writer, const OrderedMap<Key, Value>& map) {
    writer.Open('{');
    for (const auto& [key, value] : map) {
        writer.Key(KeyText(key));
        WriteJson(writer, value);
    }
    writer.Close('}');
}

template <class Key, class Value>
void ReadJson(JsonReader& reader, OrderedMap<Key, Value>& map) {
    map.clear();
    if (reader.TakeNull()) return;
    reader.Members([&](std::string_view text) {
        auto key = ParseKey<Key>(text);
        if (!key) reader.Fail("a key of its map's type");
        ReadJson(reader, map[*key]);
    });
}

template <RecordType Record>
void WriteJson(JsonWriter& writer, const Record& record) {
    writer.Open('{');
    for (const auto& field : FieldList<Record>::Get()) {
        writer.Key(field.Key);
        field.Write(writer, record);
    }
    writer.Close('}');
}

template <RecordType Record>
void ReadJson(JsonReader& reader, Record& record) {
    if (reader.TakeNull()) {
        record = Record();
        return;
    }
    const auto& fields = FieldList<Record>::Get();
    size_t next = 0;
    reader.Members([&](std::string_view key) {
        if (const auto* field = fields.Find(key, next)) {
            field->Read(reader, record);
        } else {
            reader.Skip();
        }
    });
    if constexpr (requires { record.AfterRead(); }) record.AfterRead();
}

// Compact JSON text of a record, list, map or single value.
template <class T>
std::string ToJson(const T& value) {
    JsonWriter writer;
    WriteJson(writer, value);
    return writer.Take();
}

// Fills a value from JSON text. Absent keys keep what the record was created with, unknown ones are ignored.
// Text that is no JSON, or holds a value of another type than its member, gives false and the reason; throw
// away the half-filled record then.
template <class T>
[[nodiscard]] bool FromJson(std::string_view text, T& value, std::string* reason = nullptr) {
    try {
        JsonReader reader(text);
        ReadJson(reader, value);
        reader.End();
        return true;
    } catch (const JsonError& error) {
        if (reason) *reason = error.what();
        return false;
    }
}
