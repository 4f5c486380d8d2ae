/*
 * Holds the two ears' samples while sounds are mixed, then finishes them and writes a 16-bit
 * stereo WAV file. Adding lengthens the recording as needed, while CloseLoop and CutSilence set
 * its final length. Samples may go beyond 1 in the meantime, because they are floats; SaveWav is
 * where the range is checked, so Amplify has to come before it.
 */
#include "tools/synth/recording.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <fstream>
#include <stdexcept>

// Resizes both ears together, so left.size() holds for both. New samples are 0.
void Recording::Grow(size_t length) {
    if (length <= left.size()) return;
    left.resize(length);
    right.resize(length);
}

void Recording::Add(size_t sample, float value, float side) {
    // Grows a second ahead, so that adding sample by sample seldom resizes. The spare silence
    // stays until the end is cut.
    if (sample >= left.size()) Grow(sample + Rate);
    // The middle is full in both ears; a side of 0.5 leaves the right at 1 and halves the left.
    left[sample] += value * std::min(1.0f, 1 - side);
    right[sample] += value * std::min(1.0f, 1 + side);
}

void Recording::Add(const Recording& other, float level) {
    Grow(other.Length());
    for (size_t i = 0; i < other.Length(); i++) {
        left[i] += other.left[i] * level;
        right[i] += other.right[i] * level;
    }
}

void Recording::CloseLoop(size_t length) {
    Grow(length);
    for (auto* ear : {&left, &right}) {
        // A tail longer than the loop wraps repeatedly: with a length of 100, sample 250 is added
        // to sample 50. The length must be above 0.
        for (size_t i = length; i < ear->size(); i++) (*ear)[i % length] += (*ear)[i];
        ear->resize(length);
    }
}

void Recording::CutSilence() {
    constexpr float Audible = 0.0006f;
    constexpr size_t FadeOut = Rate / 50;
    size_t end = left.size();
    while (end > 0 && std::abs(left[end - 1]) < Audible && std::abs(right[end - 1]) < Audible) end--;
    // Keeps up to 882 samples, a fiftieth of a second, after the last audible one, and fades the
    // end down to exactly 0 so that it doesn't click.
    end = std::min(end + FadeOut, left.size());
    for (auto* ear : {&left, &right}) {
        ear->resize(end);
        for (size_t i = 0; i < std::min(FadeOut, end); i++) (*ear)[end - 1 - i] *= float(i) / FadeOut;
    }
}

double Recording::Power(size_t sample) const {
    return (double(left[sample]) * left[sample] + double(right[sample]) * right[sample]) / 2;
}

// Slides a window along by adding the newest power and taking away the one that drops out. A sound
// shorter than the stretch is still divided by all of it, as if silence followed. A steady 0.1 in
// both ears has a power of 0.01, which is -20 decibels.
float Recording::Loudness(size_t stretch) const {
    double sum = 0, most = 1e-12;  // silence has a loudness too
    for (size_t i = 0; i < Length(); i++) {
        sum += Power(i) - (i >= stretch ? Power(i - stretch) : 0);
        most = std::max(most, sum);
    }
    return float(10 * std::log10(most / double(stretch)));
}

void Recording::Amplify(float decibels) {
    float level = std::pow(10.0f, decibels / 20);
    for (auto* ear : {&left, &right})
        for (float& value : *ear) value *= level;
}

void Recording::SaveWav(const std::filesystem::path& file) const {
    std::vector<int16_t> samples;
    samples.reserve(left.size() * 2);
    for (size_t i = 0; i < left.size(); i++)
        for (float value : {left[i], right[i]}) {
            if (std::abs(value) > 1)
                throw std::runtime_error(file.stem().string() + " is too loud for a file");
            samples.push_back(int16_t(std::lround(value * 32767)));
        }

    auto size = uint32_t(samples.size() * sizeof(int16_t));
    // Written as raw bytes, so the fields must follow each other without gaps, in the order of a
    // WAV header.
    struct {
        char Riff[4] = {'R', 'I', 'F', 'F'};
        uint32_t FileSize = 0;
        char Wave[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
        uint32_t FormatSize = 16;
        uint16_t Kind = 1, Ears = 2;
        uint32_t SamplesASecond = Rate, BytesASecond = Rate * 4;
        uint16_t BytesASample = 4, Bits = 16;
        char Data[4] = {'d', 'a', 't', 'a'};
        uint32_t DataSize = 0;
    } header;
    static_assert(sizeof(header) == 44);
    // The size leaves out the first 8 of the 44 header bytes: the RIFF mark and this field.
    header.FileSize = 36 + size;
    header.DataSize = size;

    // Renamed when it is whole, since a game may be reading the old one.
    std::filesystem::path draft = file.string() + ".draft";
    std::ofstream out(draft, std::ios::binary);
    out.write(reinterpret_cast<const char*>(&header), sizeof(header));
    out.write(reinterpret_cast<const char*>(samples.data()), size);
    // Closing writes out what is still buffered, so a failure shows in the check below, before the
    // old file is replaced.
    out.close();
    if (!out) throw std::runtime_error("can't write " + draft.string());
    rename(draft, file);
}
