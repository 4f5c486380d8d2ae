/*
 * Chooses between the store's prompt inside the game and the store page by the setting
 * UseAndroidInAppReviews. The prompt falls back to the page if one of its steps fails.
 */
#include "game/app/in_app_review_manager.h"

#include "engine/routine/routine.h"
#include "game/data/config/default_settings.h"
#include "services/services.h"

void InAppReviewManager::RequestInAppReview() {
    if (defaultSettings()->UseAndroidInAppReviews)
        StartRoutine(Prompt());
    else
        OpenStorePage();
}

Routine InAppReviewManager::Prompt() {
    // Launch starts only after Request is done and has left no text. A text from either step is
    // logged as the reason and ends the prompt.
    for (auto take : {&ReviewPrompt::Request, &ReviewPrompt::Launch}) {
        ReviewPrompt::Step step = (services().reviews.*take)();
        co_await Until([&] { return step.Done(); });
        if (step.Result().empty()) continue;
        Log(step.Result());
        co_return OpenStorePage();
    }
}

void InAppReviewManager::OpenStorePage() { services().device.OpenUrl(defaultSettings()->AppStoreUrl()); }
