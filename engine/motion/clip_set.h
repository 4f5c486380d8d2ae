#pragma once

#include "engine/motion/clip.h"

// Everything that a kind of figure can play: files under assets/clips hold them.
//
//   <clips name="Person">
//     <clip name="Idle" length="2" loop="true"> ... </clip>
//     <clip name="Walk" length="0.6" loop="true" blend="0.1">
//       <part path="Leg Left" angle="0 20, 0.3 -20, 0.6 20"/>
//       <event time="0.3" action="Step"/>
//     </clip>
//     <layer name="Carry" length="0"> ... </layer>
//   </clips>
//
// A part's attributes are pos, scale, angle, color, alpha, active and sprite, each with its keys: a time and
// the value then. The first clip is the one that plays from the start, and the trigger of a clip's name plays
// it from wherever the figure is. Further attributes of a clip:
//   blend   seconds in which the figure goes over from what it did before
//   waits   "true" lets the clip before play to its end first
//   next    the clip that follows at its end; without one the figure stays as it is
//   while   a switch: the clip plays as long as it is on
//   for     numbers, as in "HorizontalPos 1": of several clips of one name the one nearest to them plays
class ClipSet {
public:
    struct Channel {
        int Part;
        ClipTrait Trait;
        friend bool operator==(const Channel&, const Channel&) = default;
    };
    struct Variant {
        Clip Movement;
        std::vector<float> For;  // as many as there are numbers
    };
    struct State {
        std::string Name;
        float Blend = 0;
        bool Waits = false;
        int Next = -1;
        int While = -1;
        std::vector<Variant> Variants;
    };

    std::string Name;
    std::vector<std::string> Parts;  // their paths below the figure
    std::vector<Channel> Channels;   // all that some clip moves
    std::vector<std::string> Switches, Numbers;
    std::vector<State> States;
    std::vector<Clip> Layers;  // that can be laid over the clip playing

    // By name; -1 when there is none.
    int FindState(std::string_view name) const;
};

// By its exact name; nothing when there is none.
Ptr<const ClipSet> FindClipSet(std::string_view name);
bool ReadText(std::string_view name, const ClipSet*& set);
// The first clip of that name, in whichever set.
Ptr<const Clip> FindClip(std::string_view name);

// Reads a file's text, for tests and tools; mistakes go to the log as errors.
void ReadClips(const std::string& file, std::string_view text);
