#pragma once

// Leads the player to where he can review the game: its page in the store.
class InAppReviewManager {
public:
    static void RequestInAppReview();
};
