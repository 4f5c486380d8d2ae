/*
 * Holds which way a character at this spot faces and which worker roles it is limited to, both
 * read from the layout.
 */
#pragma once

#include "engine/object/object.h"
#include "game/people/character_direction.h"
#include "game/people/worker_role_options.h"

// A place for one: at a machine, on a chair.
class CharacterStandPoint : public Component {
public:
    static void Layout(Describe<CharacterStandPoint> d) {
        d.Field("FaceDirection", &CharacterStandPoint::FaceDirection)
            .Field("LimitToRoles", &CharacterStandPoint::LimitToRoles);
    }

    CharacterDirection FaceDirection = CharacterDirection::Front;
    std::vector<WorkerRoleOptions> LimitToRoles;

    // The :: reaches the free function, which this method's name hides.
    bool SupportsRole(std::string_view role) const { return ::SupportsRole(LimitToRoles, role); }
};
