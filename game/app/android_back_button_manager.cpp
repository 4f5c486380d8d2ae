/*
 * Each update shows the quit popup if Escape went down, unless a tutorial highlight is showing or
 * the popup has no instance.
 */
#include "game/app/android_back_button_manager.h"

#include "engine/touch/input.h"
#include "game/app/popup_quit_game.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"

void AndroidBackButtonManager::Update() {
    auto popup = PopupQuitGame::Instance();
    if (popup && input().KeyWentDown(Key::Escape) && !TutorialHighlightController::IsShowing()) popup->Show();
}
