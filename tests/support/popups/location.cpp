#include "game/location/popup_idle_income.h"
#include "tests/support/popup_samples.h"

namespace {

const PopupSamples samples = {
    {"PopupIdleIncome",
     [] { PopupIdleIncome::Instance()->ShowForTimestep({.Seconds = 5025, .Income = 123456}); }},
};

}  // namespace
