#pragma once

#include "engine/data/record.h"
#include "engine/log.h"

// Documents as JSON text and back, on any thread.
class JsonHelper {
public:
    template <class T>
    static std::string Serialize(const T& object) {
        return ToJson(object);
    }

    // Null, with a warning, when the text can't be read.
    template <class T>
    static std::shared_ptr<T> Deserialize(std::string_view json) {
        std::shared_ptr<T> object;
        std::string reason;
        if (FromJson(json, object, &reason)) return object;
        LogWarning("Invalid json, exception while parsing: " + reason);
        return nullptr;
    }
};
