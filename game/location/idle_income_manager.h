#pragma once

#include "engine/routine/routine.h"
#include "game/core/base_game_manager.h"
#include "game/data/state/timestep.h"

// Knows what time away is worth, and shows the player what it has brought him. Gear and improvements make its
// seconds count more than once, and more of them count.
class IdleIncomeManager : public BaseGameManager<IdleIncomeManager> {
public:
    // By what is worn at that location, or at the current one.
    static double IncomeSpeed(std::string_view locationId = {});
    static double MaxIncomeSeconds(std::string_view locationId = {});

    // For a boot that has paid time away and then failed.
    static void KeepForNextBoot();

    void Start();
    void OnTimeSync(const Timestep& delta);

private:
    void ShowLater(const Timestep& delta);
    Routine ShowOnceReady(Timestep delta);

    static inline Timestep kept;
    Timestep awaited;
    RoutineHandle waiting;
};
