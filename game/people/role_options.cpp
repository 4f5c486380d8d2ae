/*
 * Compares the role with the enumerators' names letter for letter, so an unknown spelling fits
 * only an unlimited place.
 */
#include "game/people/role_options.h"

#include "engine/data/enum_names.h"
#include "engine/prefix.h"

bool SupportsRole(const std::vector<RoleOptions>& limitToRoles, std::string_view role) {
    return limitToRoles.empty() ||
           std::ranges::any_of(limitToRoles, [&](RoleOptions option) { return EnumName(option) == role; });
}
