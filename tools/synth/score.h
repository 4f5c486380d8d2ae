#pragma once

#include "tools/synth/instrument.h"

#include <random>

struct TextLine;

// What is played for one sound or piece of music, read from its text; assets/sounds/README.md tells how to
// write one.
class Score {
public:
    Score(const std::filesystem::path& file, const Instruments& instruments);

    // A loop's end rings on over its beginning.
    Recording Perform(bool isLoop) const;

private:
    struct Event {
        int Step = 0, Steps = 1;
        float Hz = 0, Loudness = 1;
    };
    // One player's line. It starts over until the section ends.
    struct Voice {
        const Instrument* Player = nullptr;
        float Loudness = 1;
        int Steps = 0;
        std::vector<Event> Events;
    };
    using Section = std::vector<Voice>;

    static std::vector<Section> ReadOrder(const TextLine& line,
                                          const std::map<std::string, Section>& sections);
    static Voice ReadVoice(const TextLine& line, const Instruments& instruments);
    static int Steps(const Section& section);
    void Play(const Section& section, int firstStep, std::minstd_rand& random, Recording& recording) const;

    std::vector<Section> order;
    float stepSeconds = 0.1f;
    float room = 0.15f;  // how much of the echo is heard
    float loudness = 0;  // decibels above the music
    float swing = 0;     // how late every other step comes, in steps
    float loose = 0;     // seconds by which players may drag
};
