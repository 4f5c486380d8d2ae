#pragma once

#include "engine/object/object.h"

// Marks an object that has no place in a running game: it is gone as soon as it wakes.
class DevOnlyComponent : public Component {
public:
    void Wake() { object().Destroy(); }
};

// Where an admin page would hand in a configuration, and where a platform's game kit would be tried. Neither
// has anything to do here, so both go the same way.
class AdminJSHook : public DevOnlyComponent {
public:
    static inline std::string ConfigInput;
};
class GameKitHook : public DevOnlyComponent {};
