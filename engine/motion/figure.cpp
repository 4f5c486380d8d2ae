/*
 * Links the channels of a clip set to the object's parts. Find fills parts and rest and has to
 * come first, since the other methods look parts up through the set, which is held by pointer and
 * must outlive its use here.
 */
#include "engine/motion/figure.h"

void Figure::Find(const Object& top, const ClipSet& next) {
    set = &next;
    parts.resize(set->Parts.size());
    rest.resize(set->Channels.size());
    for (size_t i = 0; i < parts.size(); ++i) {
        // A known part keeps its first rest values; one still missing is looked for again on each
        // call.
        if (parts[i]) continue;
        parts[i] = top.Find(set->Parts[i]);
        if (!parts[i]) continue;
        for (size_t c = 0; c < rest.size(); ++c)
            if (set->Channels[c].Part == int(i)) rest[c] = ReadTrait(*parts[i], set->Channels[c].Trait);
    }
}

void Figure::Read(std::vector<ClipValue>& pose) const {
    // Channels without a part keep their rest value.
    pose = rest;
    for (size_t c = 0; c < pose.size(); ++c)
        if (Object* part = PartOf(int(c))) pose[c] = ReadTrait(*part, set->Channels[c].Trait);
}

void Figure::Write(const std::vector<ClipValue>& pose) const {
    for (size_t c = 0; c < pose.size(); ++c)
        if (Object* part = PartOf(int(c))) WriteTrait(*part, set->Channels[c].Trait, pose[c]);
}

void Figure::Show(const Clip& clip, float time) const {
    clip.At(time, [&](int channel, ClipTrait trait, const ClipValue& value) {
        if (Object* part = PartOf(channel)) WriteTrait(*part, trait, value);
    });
}
