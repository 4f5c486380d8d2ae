/*
 * Compares the role as text with the enum names of the options, so it must be spelled exactly like
 * its enumerator.
 */
#include "game/people/worker_role_options.h"

#include "engine/data/enum_names.h"
#include "engine/prefix.h"

bool SupportsRole(const std::vector<WorkerRoleOptions>& limitToRoles, std::string_view role) {
    return limitToRoles.empty() || std::ranges::any_of(limitToRoles, [&](WorkerRoleOptions option) {
               return EnumName(option) == role;
           });
}
