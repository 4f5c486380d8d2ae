#pragma once

#include "engine/motion/change.h"

struct Sprite;

// What a clip can move about a part of a figure.
enum class ClipTrait : uint8_t { Position, Scale, Angle, Color, Alpha, Active, Sprite };

struct ClipValue {
    Numbers Amount{};
    const Sprite* Picture = nullptr;
};

ClipValue ReadTrait(const Object& part, ClipTrait trait);
void WriteTrait(Object& part, ClipTrait trait, const ClipValue& value);
ClipValue Mix(const ClipValue& from, const ClipValue& to, float share);

// A short movement of a figure, such as two steps of a walk. What changes smoothly is kept as a table of its
// values at every sixtieth of a second, so that a crowd costs little more than reading them.
class Clip {
public:
    struct Key {
        float Time;
        ClipValue Value;
    };
    struct Event {
        float Time;
        std::string Action, Argument;
    };

    Clip(std::string name, float length, bool loops);

    // The channel is the place of a part's trait among all that the figure's clips move.
    void Add(int channel, ClipTrait trait, const std::vector<Key>& keys);

    // Calls `show(channel, trait, value)` for all that it moves.
    template <class F>
    void At(float time, F&& show) const {
        float row = Length > 0 ? std::clamp(time / Length, 0.f, 1.f) * float(moments) : 0;
        for (const Track& track : tracks) show(track.Channel, track.Trait, track.At(time, row));
    }

    std::string Name;
    float Length;
    bool Loops;
    std::vector<Event> Events;  // in the order of their times

private:
    struct Track {
        int Channel;
        ClipTrait Trait;
        std::vector<float> Table;  // a row for each moment
        size_t Width = 0;          // of a row
        std::vector<Key> Steps;    // of what changes at once

        ClipValue At(float time, float row) const;
    };

    int moments;  // from the first to the last
    std::vector<Track> tracks;
};
