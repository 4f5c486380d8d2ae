/*
 * Ends a table's effect early when the location changes, and frees it from its table when it runs
 * out.
 */
#include "game/location/effects/working_station_particle.h"

#include "game/core/game_events.h"

void WorkingStationParticle::Start() {
    GameEvents::OnLocationChanged.Add(this, &WorkingStationParticle::Stop);
}

void WorkingStationParticle::Stop() {
    Particle->Stop();
    object().SetActive(false);
}

void WorkingStationParticle::Return() {
    Table = nullptr;
    PooledEffect::Return();
}
