#include "game/boosts/popup_fake_ad.h"
#include "tests/support/popup_samples.h"

namespace {

const PopupSamples samples = {
    {"PopupFakeAd", [] { PopupFakeAd::Instance()->ShowWithCallback([] {}); }},
};

}  // namespace
