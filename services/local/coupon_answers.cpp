// Coupons, each good once for every player. They stand in coupons.json, their rewards by their code:
//
//     {"SPRING": [{"t": "Gems", "v": "50"}, {"t": "Boost", "v": "profit-2x-30m"}]}
#include <utility>

#include "engine/data/text.h"
#include "services/local/answers.h"

namespace {

DynamicValue::Object Claim(const Question& question) {
    for (auto& [code, rewards] : question.records.Record("coupons.json").Members()) {
        if (!EqualInAnyCase(code, question.Field("code"))) continue;
        if (std::exchange(question.Player()["coupons"][code], true).Flag()) break;
        return {{"code", code}, {"rewards", rewards}};
    }
    return {{"error", "Coupon limit reached"}};
}

}  // namespace

Answers CouponAnswers() { return {{"players/coupon/claim", Claim}}; }
