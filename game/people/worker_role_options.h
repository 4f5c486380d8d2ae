#pragma once

#include <string_view>
#include <vector>

// For whom a place can be kept.
enum class WorkerRoleOptions { Worker, Chef, Waiter, Customer };

// Whether a place is open to a role. One that is kept for nobody is open to all.
bool SupportsRole(const std::vector<WorkerRoleOptions>& limitToRoles, std::string_view role);
