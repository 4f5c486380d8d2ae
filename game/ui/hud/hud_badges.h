#pragma once

#include "engine/draw/alpha_group.h"

// Lets no more of the HUD's badges call at once than the player can follow beside those in the shop. The
// next one shows when he has seen to one of those before it. Upgrades and the next shop call as soon as
// he can have them, and aren't among these.
class HUDBadges : public Component {
public:
    static void Layout(Describe<HUDBadges> d) {
        d.Field("Badges", &HUDBadges::Badges).Field("Most", &HUDBadges::Most);
    }

    std::vector<Ref<Object>> Badges;  // the most urgent first
    int Most = 2;

    void LateUpdate() {
        int calling = 0;
        for (auto& badge : Badges)
            if (badge->ActiveInTree()) badge->GetOrAdd<AlphaGroup>().Alpha = calling++ < Most ? 1 : 0;
    }
};
