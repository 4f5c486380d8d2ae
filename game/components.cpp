/*
 * Runs the folders' lists one after another, so moving a call shifts when a whole folder updates
 * within a frame: core comes first, store last.
 */
#include "game/components.h"

void RegisterGame() {
    RegisterCoreComponents();
    RegisterBootComponents();
    RegisterConfigComponents();
    RegisterStateComponents();
    RegisterGearComponents();
    RegisterBoostsComponents();
    RegisterEventsComponents();
    RegisterGoalsComponents();
    RegisterAppComponents();
    RegisterPeopleComponents();
    RegisterLocationComponents();
    RegisterTravelComponents();
    RegisterRewardsComponents();
    RegisterAccountComponents();
    RegisterUIComponents();
    RegisterStoreComponents();
}
