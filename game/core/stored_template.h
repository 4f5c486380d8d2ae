#pragma once

#include "engine/object/layouts.h"

// A stored template that a layout names, to be copied or read: what customers look like, a whole shop. It is
// made when it is first asked for.
template <class T>
class StoredTemplate {
public:
    explicit operator bool() const { return !name.empty(); }

    // Its component T, or the object itself; nothing when no template is named.
    Ref<T> Find() const {
        Ref<Object> found = name.empty() ? nullptr : layouts().Template(name);
        if constexpr (std::is_same_v<T, Object>)
            return found;
        else
            return found ? found->Get<T>() : nullptr;
    }

private:
    friend bool ReadText(std::string_view text, StoredTemplate& stored) {
        stored.name = text;
        return layouts().HasTemplate(text);
    }

    std::string name;
};
