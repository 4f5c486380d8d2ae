#pragma once

#include "game/core/touchable_object.h"

// Cash that a customer has left. A tap collects it with all that lies close by.
class CustomerTip : public TouchableObject {
public:
    static void Layout(Describe<CustomerTip> d) {
        d.Field("XOffsetRange", &CustomerTip::xOffsetRange).Field("YOffsetRange", &CustomerTip::yOffsetRange);
    }

    // Set by the tutorial: the next customer who pays enough leaves one.
    static inline bool ForceGivingNextTip = false;

    // Whether somebody who has paid so much for his last unit leaves a tip at that place. One below 1 is
    // never left, even if it is forced.
    static bool CheckToTip(double saleProfit, Vec3 position, bool isForced = false);
    // Nothing when too many lie about already.
    static Ref<CustomerTip> Create(double tipAmount, Vec3 position);
    static std::vector<CustomerTip*> QueryAllTipsWithinRadius(Vec3 position, float radius);
    static void RemoveAllTips();

    void Tapped(const Touch& touch) override;
    void RemoveTip();

private:
    double tipAmount = 0;
    float xOffsetRange = 40, yOffsetRange = 10;
};
