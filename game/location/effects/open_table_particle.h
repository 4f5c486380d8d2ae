#pragma once

#include "game/location/effects/pooled_effect.h"

// The burst around a table, a station or a decoration that appears.
class OpenTableParticle : public PooledEffect {};
