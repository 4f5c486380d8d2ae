/*
 * Makes notes out of sine tones and filtered noise, and reads the instruments that describe them.
 * Play adds the tones and noises of a note on top of what the recording holds already, so notes
 * may overlap in any order. Both kinds shape their loudness with an exponential fade and with
 * Envelope. ReadInstruments fills a map from a text in which a line without indent names an
 * instrument and the indented lines below it set its sound.
 */
#include "tools/synth/instrument.h"

#include <algorithm>
#include <cmath>
#include <complex>
#include <numbers>
#include <random>

#include "tools/synth/text.h"

namespace {

constexpr double Turn = 2 * std::numbers::pi;
constexpr float HighestHz = 15000;
constexpr float Faded = 6.9f;  // a sound has faded away at a thousandth of its loudness, which is exp(-6.9)
constexpr int Block = 16;      // samples for which pitch and loudness change evenly

}  // namespace

void Instrument::Play(const Note& note, Recording& recording) const {
    for (const Tone& tone : Tones) PlayTone(tone, note, recording);
    for (const Noise& noise : Noises) PlayNoise(noise, note, recording);
}

// Rises along half a cosine wave during Attack, reaching 0.5 halfway, and falls in a straight line
// during Release. Tremble then swings the result five times a second between its full level and 1
// - Tremble of it.
float Instrument::Envelope(double seconds, double length) const {
    float level = 1;
    if (seconds < Attack) level = float((1 - std::cos(seconds / Attack * Turn / 2)) / 2);
    if (Release > 0 && seconds > length) level *= std::max(0.0f, 1 - float((seconds - length) / Release));
    return level * (1 - Tremble / 2 * (1 - float(std::cos(seconds * 5 * Turn))));
}

void Instrument::PlayTone(const Tone& tone, const Note& note, Recording& recording) const {
    float hz = note.Hz * tone.Pitch;
    // Tones beyond half of Rate, 22050 Hz, would come out at wrong, lower pitches.
    if (hz > HighestHz) return;
    // Low notes ring longer; soft ones have less of the high tones.
    float seconds = tone.Seconds * std::pow(261.6f / note.Hz, 0.35f);
    // Tones above the note's pitch count its loudness twice: at 0.5 they get 0.25 where the others
    // get 0.5.
    float loudness = Level * tone.Loudness * note.Loudness * (tone.Pitch > 1 ? note.Loudness : 1);
    double end = Release > 0 ? note.Length + Release : seconds * 1.2;
    if (seconds > 0) end = std::min(end, seconds * 1.2);

    size_t start = size_t(note.Start * Recording::Rate), length = size_t(end * Recording::Rate);
    // The imaginary part is the sine wave, starting at 0. Turning this one number on from sample
    // to sample keeps the wave unbroken when the pitch changes between blocks.
    std::complex<double> swing = 1;
    float level = 0;
    for (size_t i = 0; i < length; i += Block) {
        double now = double(i) / Recording::Rate, next = double(i + Block) / Recording::Rate;
        // After GlideSeconds about 5% of the glide is left, exp(-3).
        double glide = GlideSeconds > 0 ? GlideFrom * std::exp(-now / GlideSeconds * 3) : 0;
        auto turn = std::polar(1.0, Turn * hz * std::exp2(glide / 12) / Recording::Rate);
        float fade = seconds > 0 ? std::exp(-Faded * float(next) / seconds) : 1;
        // This is the level at the end of the block. The samples move towards it from the last
        // block's level, as jumps would be heard as clicks.
        float nextLevel = loudness * fade * Envelope(next, note.Length);
        for (int k = 0; k < Block; k++) {
            recording.Add(start + i + k,
                          float(swing.imag()) * (level + (nextLevel - level) * float(k) / Block), Side);
            swing *= turn;
        }
        level = nextLevel;
    }
}

void Instrument::PlayNoise(const Noise& noise, const Note& note, Recording& recording) const {
    constexpr float Narrowness = 1.1f;
    // Seeding with the start in milliseconds gives the same noise whenever the same note is
    // played.
    std::minstd_rand random(unsigned(note.Start * 1000) + 1);
    size_t start = size_t(note.Start * Recording::Rate),
           length = size_t(noise.Seconds * 1.2f * Recording::Rate);
    float low = 0, band = 0;
    for (size_t i = 0; i < length; i++) {
        float now = float(i) / Recording::Rate, share = std::min(1.0f, now / noise.Seconds);
        // Moves by equal ratios, as pitch is heard: from 400 to 1600 Hz it is at 800 halfway. Both
        // ends must be above 0.
        float hz = noise.FromHz * std::pow(noise.ToHz / noise.FromHz, share);
        float cut = 2 * std::sin(float(Turn) / 2 * hz / Recording::Rate);
        float value = float(random()) / float(random.max()) * 2 - 1;
        // A filter with two memories: low follows the band, and the band takes what is left of the
        // noise without the low part and some of itself. The order matters, since band needs the
        // new low.
        low += cut * band;
        band += cut * (value - low - band / Narrowness);
        float level = Level * noise.Loudness * note.Loudness * std::exp(-Faded * now / noise.Seconds);
        recording.Add(start + i, band * level * Envelope(now, noise.Seconds), Side);
    }
}

Instruments ReadInstruments(const std::filesystem::path& file) {
    Instruments all;
    // Points into the map, whose entries stay in place while others are added.
    Instrument* instrument = nullptr;
    for (const TextLine& line : ReadLines(file)) {
        const std::string& name = line.Words[0];
        if (!line.IsIndented) {
            instrument = &all[name];
            continue;
        }
        if (!instrument) line.Fail("belongs to no instrument");
        if (name == "tone")
            instrument->Tones.push_back({line.Number(1), line.Number(2), line.Number(3)});
        else if (name == "noise")
            instrument->Noises.push_back({line.Number(1), line.Number(2), line.Number(3), line.Number(4)});
        else if (name == "attack")
            instrument->Attack = line.Number(1);
        else if (name == "release")
            instrument->Release = line.Number(1);
        else if (name == "glide")
            instrument->GlideFrom = line.Number(1), instrument->GlideSeconds = line.Number(2);
        else if (name == "tremble")
            instrument->Tremble = line.Number(1);
        else if (name == "side")
            instrument->Side = line.Number(1);
        else if (name == "level")
            instrument->Level = line.Number(1);
        else
            line.Fail("instruments have no " + name);
    }
    return all;
}
