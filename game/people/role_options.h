#pragma once

#include <string_view>
#include <vector>

// For whom a place can be kept.
enum class RoleOptions { Worker, Chef, Waiter, Customer };

// Whether a place is open to a role. One that is kept for nobody is open to all.
bool SupportsRole(const std::vector<RoleOptions>& limitToRoles, std::string_view role);
