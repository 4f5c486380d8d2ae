/*
 * Answers each request for an event's balance with null, whatever the id.
 */
#include "game/data/config/event_balance_manager.h"

Ptr<const EventBalanceSetting> EventBalanceManager::GetEventBalance(std::string_view) { return nullptr; }
