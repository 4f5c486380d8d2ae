#pragma once

#include "engine/object/object.h"

// Marks for the icons that rewards fly to, on the HUD and in popups.
class CashDooberTarget : public Component {};
class GemsDooberTarget : public Component {};
class TokinDooberTarget : public Component {};
class BoostDooberTarget : public Component {};
class GoalPointDooberTarget : public Component {};
class TournamentPointDooberTarget : public Component {};
class SkillPointDooberTarget : public Component {};
