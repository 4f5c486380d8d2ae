#pragma once

#include "game/core/singleton.h"

// Lets the player review the game: in the store's own prompt where there is one, else on the game's page in
// the store.
class InAppReviewManager : public Singleton<InAppReviewManager> {
public:
    void RequestInAppReview();

private:
    static Routine Prompt();
    static void OpenStorePage();
};
