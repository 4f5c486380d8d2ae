#pragma once

#include "tools/synth/recording.h"

#include <filesystem>
#include <map>
#include <string>
#include <vector>

struct Note {
    double Start = 0, Length = 0;  // seconds
    float Hz = 0;
    float Loudness = 1;
};

// Something that can play notes: struck wood, a bubble, a shaker. assets/sounds/instruments.txt says how each
// sounds.
class Instrument {
public:
    // One of the tones that a note is made of.
    struct Tone {
        float Pitch = 1;  // times the note's own
        float Loudness = 1;
        float Seconds = 0;  // until it has faded away; 0: sounds as long as the note is held
    };
    // A puff of noise around a pitch that may move.
    struct Noise {
        float Loudness = 0;
        float Seconds = 0;
        float FromHz = 0, ToHz = 0;
    };

    std::vector<Tone> Tones;
    std::vector<Noise> Noises;
    float Attack = 0.002f;  // seconds until a note is at its loudest
    float Release = 0;      // seconds that it takes to fall silent when let go; 0: rings on
    float GlideFrom = 0;    // semitones above the note's pitch at which it starts
    float GlideSeconds = 0;
    float Tremble = 0;  // how much its loudness goes up and down, 0 to 1
    float Side = 0;     // -1 left, 1 right
    float Level = 1;

    void Play(const Note& note, Recording& recording) const;

private:
    void PlayTone(const Tone& tone, const Note& note, Recording& recording) const;
    void PlayNoise(const Noise& noise, const Note& note, Recording& recording) const;
    float Envelope(double seconds, double length) const;
};

using Instruments = std::map<std::string, Instrument, std::less<>>;
Instruments ReadInstruments(const std::filesystem::path& file);
