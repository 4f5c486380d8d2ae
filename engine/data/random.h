#pragma once

#include <array>
#include <cstdint>

// A source of random numbers. The same seed gives the same numbers on every machine and build, so that a look
// or a reward drawn from a saved seed stays what it was.
class Random {
public:
    // What the next numbers depend on.
    struct State {
        std::array<uint64_t, 4> Words;
        bool operator==(const State&) const = default;
    };

    Random();  // seeded by the operating system
    explicit Random(int64_t seed) { Seed(seed); }

    void Seed(int64_t seed);
    State Save() const { return state; }
    void Restore(const State& saved) { state = saved; }

    // From `from` up to, not including, `to`; `from` when nothing lies between.
    int Whole(int from, int to);
    // Both ends can come up.
    float Real(float from, float to);
    double Real(double from, double to);

private:
    uint64_t Next();

    State state;
};

// The one that all choices of the game share. Main thread only.
Random& GlobalRandom();

// Draws from a seed in between: the global numbers go on afterwards as if nothing had been drawn.
class SeededDraw {
public:
    explicit SeededDraw(int64_t seed) : saved(GlobalRandom().Save()) { GlobalRandom().Seed(seed); }
    ~SeededDraw() { GlobalRandom().Restore(saved); }
    SeededDraw(const SeededDraw&) = delete;
    SeededDraw& operator=(const SeededDraw&) = delete;

private:
    Random::State saved;
};
