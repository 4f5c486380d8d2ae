#pragma once

#include <string>
#include <vector>

#include "engine/data/shared.h"

class ConsultantState;
struct ConsultantSetting;

// Makes up consultants whose gear has a given power. A rating that the configuration leaves out counts as the
// nearest lower one, and somebody who would bring no gear at all isn't made.
class ConsultantGenerator {
public:
    // One of the regulars: only the rarities of his gear are drawn.
    static Shared<ConsultantState> GenerateFrom(const ConsultantSetting& setting, int targetPowerRating);
    // A stranger in any gear, named after his best piece and unlike the others.
    static Shared<ConsultantState> GenerateRandom(int targetPowerRating,
                                                  const std::vector<Shared<ConsultantState>>& others = {});
    // What the player reads of a saved name. A stranger keeps his adjective in English only.
    static std::string ShownName(const std::string& name);
};
