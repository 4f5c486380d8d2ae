#pragma once

#include "engine/motion/clip_set.h"

// The parts of an object that clips move, and how each of them rests while no clip moves it.
class Figure {
public:
    // Finds the parts below the object that it doesn't know yet, and takes their present state for their
    // rest.
    void Find(const Object& top, const ClipSet& set);

    // How the figure is now.
    void Read(std::vector<ClipValue>& pose) const;
    void Write(const std::vector<ClipValue>& pose) const;
    const std::vector<ClipValue>& Rest() const { return rest; }

    // Moves only what the clip moves.
    void Show(const Clip& clip, float time) const;

private:
    Object* PartOf(int channel) const { return parts[size_t(set->Channels[size_t(channel)].Part)]; }

    const ClipSet* set = nullptr;
    std::vector<Ref<Object>> parts;
    std::vector<ClipValue> rest;  // for each channel
};
