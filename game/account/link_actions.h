#pragma once

#include <memory>

#include "game/account/base_link_action.h"

// All that links can do. Of those that one link asks for, the earlier goes first.
std::vector<std::unique_ptr<BaseLinkAction>> MakeLinkActions();
