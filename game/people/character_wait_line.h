#pragma once

#include "engine/object/object.h"
#include "game/people/character_direction.h"
#include "game/people/worker_role_options.h"

#include <map>

// A queue with numbered places, the first where its object stands. Whoever has a place keeps it until he is
// released: nobody moves up, and the next to come takes the lowest free place.
class CharacterWaitLine : public Component {
public:
    enum class LineDirections { LeftToRight, RightToLeft, Up, Down, MiddleOutHorizontal, MiddleOutVertical };

    static void BaseLayout(auto d) {
        d.Field("FaceDirection", &CharacterWaitLine::FaceDirection)
            .Field("LimitToRoles", &CharacterWaitLine::LimitToRoles)
            .Field("LineDirection", &CharacterWaitLine::LineDirection)
            .Field("Spacing", &CharacterWaitLine::Spacing);
    }

    CharacterDirection FaceDirection = CharacterDirection::Front;
    std::vector<WorkerRoleOptions> LimitToRoles;
    LineDirections LineDirection = LineDirections::Down;
    float Spacing = 80;

    bool SupportsRole(std::string_view role) const { return ::SupportsRole(LimitToRoles, role); }

    // Where the character stands, who gets a place if he has none.
    Vec3 GetPositionInLine(int characterId);
    void ReleasePosition(int characterId);
    bool IsInLine(int characterId) const;
    int NumInLine() const { return int(characterByPlace.size()); }
    Vec3 WorldPosFromPosition(int linePos) const;
    // How many steps from the middle a place lies: 0, 1, -1, 2, -2 and so on.
    static int MiddleOut(int place) { return place % 2 ? (place + 1) / 2 : -place / 2; }

protected:
    Vec3 ClaimPlace(int characterId);

private:
    std::map<int, int>::const_iterator PlaceOf(int characterId) const;

    std::map<int, int> characterByPlace;
};
