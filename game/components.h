#pragma once

// Makes all component classes of the game known to layouts and scenes. The classes update in the order of
// these lists.
void RegisterGame();

// One list a folder, in its components.cpp.
void RegisterCoreComponents();
void RegisterBootComponents();
void RegisterConfigComponents();
void RegisterStateComponents();
void RegisterGearComponents();
void RegisterBoostsComponents();
void RegisterEventsComponents();
void RegisterGoalsComponents();
void RegisterAppComponents();
void RegisterPeopleComponents();
void RegisterLocationComponents();
void RegisterTravelComponents();
void RegisterRewardsComponents();
void RegisterAccountComponents();
void RegisterUIComponents();
void RegisterStoreComponents();
