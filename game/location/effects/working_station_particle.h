#pragma once

#include "game/location/effects/pooled_effect.h"

// The small effect at a table while somebody works there.
class WorkingStationParticle : public PooledEffect {
public:
    // The table that pulled it last and may stop it. Once its time is up, it is anybody's.
    Ref<Object> Table;

    void Stop();

    void Start();

protected:
    void Return() override;
};
