#pragma once

#include "game/core/base_game_manager.h"

class ApiResponse;

// The player's friends, as the backend last told them, and what they are worth: each makes every sale pay a
// little more.
class FriendStateManager : public BaseGameManager<FriendStateManager> {
public:
    static constexpr int MAX_FRIEND_COUNT = 50;
    static inline Signal<> OnFriendsUpdated;

    static int FriendCount();
    static bool IsAtMaxNumberOfFriends() { return FriendCount() >= MAX_FRIEND_COUNT; }
    // In percent.
    static float FriendBonus();
    static double WithFriendBonus(double price) { return price + price * FriendBonus() / 100; }

    // The list that he has stays until a new one is there. Nobody loses all his friends: an empty list is
    // that of a backend which doesn't know them. The callback always hears whether one came.
    void QueryForFriendState(std::function<void(bool)> callback = {});

private:
    static bool OnFriendApiResponse(const ApiResponse& response);
};
