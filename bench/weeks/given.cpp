/*
 * Reads numbers from environment variables, falling back only when one is unset, and seeds both
 * random generators, the second one higher.
 */
#include "bench/weeks/given.h"

#include <cstdlib>
#include <string>

#include "engine/data/random.h"
#include "game/core/side_random.h"

double Given(const char* name, double usual) {
    const char* text = std::getenv((std::string("PLANTARO_") + name).c_str());
    return text ? std::atof(text) : usual;
}

void SeedLuck() {
    GlobalRandom().Seed(uint64_t(Given("SEED", 1)));
    SideRandom().Seed(uint64_t(Given("SEED", 1)) + 1);
}
