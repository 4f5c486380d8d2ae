#pragma once

#include <atomic>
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

// One member of a record. The record's type is left out, so that the compiler makes this once for all
// records.
struct RecordField {
    std::string Key;
    std::function<void(JsonWriter&, const void* record)> Write;
    std::function<void(JsonReader&, void* record)> Read;
};

// Gives the fields back, and throws when two of them have one key: one of the two would be lost.
std::vector<RecordField> WithOwnKeys(std::vector<RecordField> fields);

void WriteFields(JsonWriter& writer, const std::vector<RecordField>& fields, const void* record);
void ReadFields(JsonReader& reader, const std::vector<RecordField>& fields, void* record);

template <class Member>
RecordField MakeField(std::string_view key, size_t offset) {
    return {std::string(key),
            [offset](JsonWriter& writer, const void* record) {
                WriteJson(writer,
                          *reinterpret_cast<const Member*>(static_cast<const char*>(record) + offset));
            },
            [offset](JsonReader& reader, void* record) {
                ReadJson(reader, *reinterpret_cast<Member*>(static_cast<char*>(record) + offset));
            }};
}

// What a record's `Fields` is called with: collects the members in the order of the document.
template <class Record>
class FieldList {
public:
    static const std::vector<RecordField>& Get() {
        static const std::vector<RecordField> fields = [] {
            FieldList list;
            Record::Fields(list);
            return WithOwnKeys(std::move(list.fields));
        }();
        return fields;
    }

    template <class Owner, class Member>
    FieldList& operator()(std::string_view key, Member Owner::*member) {
        auto place = reinterpret_cast<const char*>(&(sample.*member));
        fields.push_back(MakeField<Member>(key, place - reinterpret_cast<const char*>(&sample)));
        return *this;
    }

    // A member that the record works out: written with what getter(record) gives, not read back.
    template <class Getter>
    FieldList& Computed(std::string_view key, Getter getter) {
        auto write = [getter](JsonWriter& writer, const void* record) {
            WriteJson(writer, std::invoke(getter, *static_cast<const Record*>(record)));
        };
        fields.push_back({std::string(key), write, [](JsonReader& reader, void*) { reader.Skip(); }});
        return *this;
    }

    // The same, read back with setter(record, value).
    template <class Getter, class Setter>
    FieldList& Computed(std::string_view key, Getter getter, Setter setter) {
        Computed(key, getter);
        fields.back().Read = [setter](JsonReader& reader, void* record) {
            std::remove_cvref_t<std::invoke_result_t<Getter, const Record&>> value{};
            ReadJson(reader, value);
            std::invoke(setter, *static_cast<Record*>(record), std::move(value));
        };
        return *this;
    }

private:
    Record sample;  // shows where in a record its members lie
    std::vector<RecordField> fields;
};

template <class T>
concept RecordType = requires(FieldList<T>& fields) {
    T::Fields(fields);
};

template <class T>
concept ScalarType = std::is_arithmetic_v<T> || FixedEnum<T>;

// Lists and maps of shared records have no gaps: a null among them is left out.
template <class T>
concept SharedType = requires(T value) {
    value.use_count();
};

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
    if (reader.TakeNull()) return;
    reader.Items([&] {
        if (SharedType<T> && reader.TakeNull()) return;
        ReadJson(reader, list.emplace_back());
    });
}

// Keys of a map: texts as they are, numbers as decimal text, enumerations by their members' names.
template <class Key, class Value>
void WriteJson(JsonWriter& writer, const OrderedMap<Key, Value>& map) {
    writer.Open('{');
    for (const auto& [key, value] : map) {
        if constexpr (std::is_enum_v<Key>) {
            writer.Key(EnumName(key));
        } else if constexpr (std::is_integral_v<Key>) {
            writer.Key(std::to_string(key));
        } else {
            writer.Key(key);
        }
        WriteJson(writer, value);
    }
    writer.Close('}');
}

template <class Key>
Key ReadKey(JsonReader& reader, std::string_view text) {
    std::optional<Key> key;
    if constexpr (std::is_enum_v<Key>) {
        key = ParseEnum<Key>(text);
    } else if constexpr (std::is_integral_v<Key>) {
        key = ParseNumber<Key>(text);
    } else {
        key = text;
    }
    if (!key) reader.Fail("a key of its map's type");
    return *key;
}

template <class Key, class Value>
void ReadJson(JsonReader& reader, OrderedMap<Key, Value>& map) {
    using KeyView = typename OrderedMap<Key, Value>::KeyView;
    map.clear();
    if (reader.TakeNull()) return;
    reader.Members([&](std::string_view key) {
        if (SharedType<Value> && reader.TakeNull()) return;
        ReadJson(reader, map[ReadKey<KeyView>(reader, key)]);
    });
}

template <RecordType Record>
void WriteJson(JsonWriter& writer, const Record& record) {
    WriteFields(writer, FieldList<Record>::Get(), &record);
}

template <RecordType Record>
void ReadJson(JsonReader& reader, Record& record) {
    if (reader.TakeNull()) {
        record = Record();
        return;
    }
    ReadFields(reader, FieldList<Record>::Get(), &record);
    if constexpr (requires { record.AfterRead(); }) record.AfterRead();
}

// Compact JSON text of a record, list, map or single value.
template <class T>
std::string ToJson(const T& value) {
    JsonWriter writer;
    WriteJson(writer, value);
    return writer.Take();
}

// A document is written again and again, and is then about as long as the last time.
template <RecordType Record>
std::string ToJson(const Record& record) {
    static std::atomic<size_t> lastSize = 0;
    JsonWriter writer(lastSize + lastSize / 16);
    WriteJson(writer, record);
    std::string text = writer.Take();
    lastSize = text.size();
    return text;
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
