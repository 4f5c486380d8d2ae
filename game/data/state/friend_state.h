#pragma once

#include <string>

#include "engine/data/or_null.h"

// A friend of the player, as the backend tells it.
struct FriendState {
    OrNull<std::string> PlayerId;
    OrNull<std::string> Name;
    OrNull<std::string> PictureUrl;
    OrNull<std::string> AvatarSelection;
    OrNull<std::string> HighestLocation;

    static void Fields(auto& f) {
        using S = FriendState;
        f("i", &S::PlayerId)("n", &S::Name)("p", &S::PictureUrl)("avs", &S::AvatarSelection);
        f("hl", &S::HighestLocation);
    }
};
