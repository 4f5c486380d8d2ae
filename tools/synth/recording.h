#pragma once

#include <cstddef>
#include <filesystem>
#include <vector>

// Stereo sound while it is made.
class Recording {
public:
    static constexpr int Rate = 44100;

    size_t Length() const { return left.size(); }
    // Adds to what sounds at a moment already. `side` is -1 for the left ear, 1 for the right one.
    void Add(size_t sample, float value, float side);
    void Add(const Recording& other, float level);

    // Lets what sounds after the end of a loop go on over its beginning.
    void CloseLoop(size_t length);
    // Cuts off the silence after the last sound.
    void CutSilence();
    // The mean power of its loudest stretch of so many samples, in decibels below the most that a file holds.
    float Loudness(size_t stretch) const;
    void Amplify(float decibels);
    // Refuses what is too loud for a file.
    void SaveWav(const std::filesystem::path& file) const;

private:
    friend class Room;

    void Grow(size_t length);
    double Power(size_t sample) const;

    std::vector<float> left, right;
};
