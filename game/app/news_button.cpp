/*
 * Refresh destroys the whole object when HideNews is above 0; otherwise it clears the mark and
 * shows the button only after the tutorial.
 */
#include "game/app/news_button.h"

#include "game/data/config/default_settings.h"
#include "game/data/state/game_state.h"

void NewsButton::Layout(Describe<NewsButton> d) {
    d.Field("ShowIfUnseedNews", &NewsButton::ShowIfUnseedNews).Action("ShowNews", &NewsButton::ShowNews);
}

void NewsButton::Refresh() {
    if (defaultSettings()->HideNews > 0) return object().Destroy();
    ShowIfUnseedNews->SetActive(false);
    object().SetActive(gameState()->HasCompletedTutorial);
}
