#include "game/travel/popup_strain_refund.h"
#include "tests/support/popup_samples.h"

namespace {

const PopupSamples samples = {
    {"PopupStrainRefund", [] { PopupStrainRefund::Instance()->ShowStrainRefund(120); }},
};

}  // namespace
