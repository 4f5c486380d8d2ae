#include "game/people/character_wait_line.h"

namespace {

// 0, 1, -1, 2, -2 and so on.
int MiddleOut(int place) { return place % 2 ? (place + 1) / 2 : -place / 2; }

}  // namespace

Vec3 CharacterWaitLine::GetPositionInLine(int characterId) {
    int lowestFree = 0;
    for (auto [place, character] : characterByPlace) {
        if (character == characterId) return WorldPosFromPosition(place);
        if (place == lowestFree) ++lowestFree;
    }
    characterByPlace[lowestFree] = characterId;
    return WorldPosFromPosition(lowestFree);
}

void CharacterWaitLine::ReleasePosition(int characterId) {
    std::erase_if(characterByPlace, [&](auto& place) { return place.second == characterId; });
}

bool CharacterWaitLine::IsInLine(int characterId) const {
    return std::ranges::any_of(characterByPlace, [&](auto& place) { return place.second == characterId; });
}

Vec3 CharacterWaitLine::WorldPosFromPosition(int linePos) const {
    Vec3 start = object().Position();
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
