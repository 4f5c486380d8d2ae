/*
 * Hands out numbered places by character id and turns a place into a point in the world. The map
 * characterByPlace holds the queue: claiming adds an entry and releasing erases it.
 */
#include "game/people/character_wait_line.h"

// The map is keyed by place, so this searches the values and gives end() for an id without a
// place.
std::map<int, int>::const_iterator CharacterWaitLine::PlaceOf(int characterId) const {
    return std::ranges::find(characterByPlace, characterId, [](auto& place) { return place.second; });
}

Vec3 CharacterWaitLine::GetPositionInLine(int characterId) {
    return IsInLine(characterId) ? WorldPosFromPosition(PlaceOf(characterId)->first)
                                 : ClaimPlace(characterId);
}

// try_emplace fails on a taken place: with 0 and 2 taken, the newcomer gets 1.
Vec3 CharacterWaitLine::ClaimPlace(int characterId) {
    int place = 0;
    while (!characterByPlace.try_emplace(place, characterId).second) ++place;
    return WorldPosFromPosition(place);
}

void CharacterWaitLine::ReleasePosition(int characterId) {
    if (IsInLine(characterId)) characterByPlace.erase(PlaceOf(characterId));
}

bool CharacterWaitLine::IsInLine(int characterId) const {
    return PlaceOf(characterId) != characterByPlace.end();
}

Vec3 CharacterWaitLine::WorldPosFromPosition(int linePos) const {
    Vec3 start = object().Position();
    // Place 3 at a spacing of 80 lies 240 along the line, or 160 out from the middle.
    float along = Spacing * float(linePos), outward = Spacing * float(MiddleOut(linePos));
    switch (LineDirection) {
        case LineDirections::LeftToRight:
            return start + Vec3{along, 0};
        case LineDirections::RightToLeft:
            return start - Vec3{along, 0};
        case LineDirections::Up:
            return start + Vec3{0, along};
        case LineDirections::Down:
            return start - Vec3{0, along};
        case LineDirections::MiddleOutHorizontal:
            return start + Vec3{outward, 0};
        case LineDirections::MiddleOutVertical:
            return start + Vec3{0, outward};
    }
    return start;
}
