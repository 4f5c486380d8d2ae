#include "engine/data/record.h"

#include <set>
#include <stdexcept>

std::vector<RecordField> WithOwnKeys(std::vector<RecordField> fields) {
    std::set<std::string_view> keys;
    for (const RecordField& field : fields)
        if (!keys.insert(field.Key).second)
            throw std::logic_error("two members of a record have the key " + field.Key);
    return fields;
}

void WriteFields(JsonWriter& writer, const std::vector<RecordField>& fields, const void* record) {
    writer.Open('{');
    for (const RecordField& field : fields) {
        writer.Key(field.Key);
        field.Write(writer, record);
    }
    writer.Close('}');
}

// Documents mostly keep the order of the list, so the search for a key goes on where the last one ended.
void ReadFields(JsonReader& reader, const std::vector<RecordField>& fields, void* record) {
    size_t next = 0;
    reader.Members([&](std::string_view key) {
        for (size_t tried = 0; tried < fields.size(); ++tried) {
            const RecordField& field = fields[next];
            next = (next + 1) % fields.size();
            if (field.Key == key) return field.Read(reader, record);
        }
        reader.Skip();
    });
}
