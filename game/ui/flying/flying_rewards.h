#pragma once

#include "engine/object/object.h"

struct ConsumableBoostSetting;

enum class Counter { Cash, Gems, Tokins, GoalPoints, TournamentPoints };

// Where a reward flies to: the mark of an open popup that has one, else the HUD's counter. Nothing in a scene
// without either.
Ref<Object> CounterFor(Counter counter);

// Lets what has been paid already fly to its counter, from a place in the world or the middle of the screen.
void FlyGems(int count, Vec2 from = {}, std::string hitSound = "Glass-Ping");
void FlyCash(double amount, Vec2 from = {});
void FlyGoalPoints(int points, Vec2 from);
void FlyTournamentPoints(int points);
// To the HUD's badge of boosts.
void FlyBoost(const ConsumableBoostSetting& boost, int count);
