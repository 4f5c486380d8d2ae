#pragma once

#include "game/location/effects/pooled_effect.h"

// The burst of a station or plot that has gone up a level.
class UpgradeParticle : public PooledEffect {};
