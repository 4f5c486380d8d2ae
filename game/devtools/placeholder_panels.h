#pragma once

#include "game/core/base_component.h"

// Pages of the cheat panel that have nothing on them yet.
class JumpToLevelFlowCheatUI : public BaseComponent {};
class TestEventFlowCheatUI : public BaseComponent {};
class TestEventFlowNotesUI : public BaseComponent {};
class TimeMachineCheatUI : public Component {};
