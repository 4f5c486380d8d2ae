#include "engine/data/random.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <random>

Random::Random() {
    std::random_device device;
    for (uint64_t& word : state.Words) word = uint64_t{device()} << 32 | device();
}

// SplitMix64 spreads the seed, so that neighbouring seeds have nothing in common.
void Random::Seed(int64_t seed) {
    auto mix = static_cast<uint64_t>(seed);
    for (uint64_t& word : state.Words) {
        mix += 0x9E3779B97F4A7C15;
        word = (mix ^ mix >> 30) * 0xBF58476D1CE4E5B9;
        word = (word ^ word >> 27) * 0x94D049BB133111EB;
        word ^= word >> 31;
    }
}

// xoshiro256**, by David Blackman and Sebastiano Vigna.
uint64_t Random::Next() {
    auto& [a, b, c, d] = state.Words;
    uint64_t result = std::rotl(b * 5, 7) * 9;
    uint64_t shifted = b << 17;
    c ^= a;
    d ^= b;
    b ^= c;
    a ^= d;
    c ^= shifted;
    d = std::rotl(d, 45);
    return result;
}

int Random::Whole(int from, int to) {
    if (to <= from) return from;
    uint64_t count = static_cast<int64_t>(to) - from;
    return static_cast<int>(from + static_cast<int64_t>(Next() % count));
}

float Random::Real(float from, float to) { return static_cast<float>(Real(double{from}, double{to})); }

// One rounding, asked for by name, whatever the compiler makes of a product and a sum.
double Random::Real(double from, double to) {
    constexpr uint64_t last = (uint64_t{1} << 53) - 1;
    double share = static_cast<double>(Next() >> 11) / static_cast<double>(last);
    return std::clamp(std::fma(to - from, share, from), std::min(from, to), std::max(from, to));
}

Random& GlobalRandom() {
    static Random random;
    return random;
}
