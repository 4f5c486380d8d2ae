/*
 * Brings up the stash popup when the button's action is called.
 */
#include "game/ui/hud/hud_stash_button.h"

#include "game/travel/popup_stash.h"

void HUDStashButton::WebsiteBtnPressed() { PopupStash::Instance()->Show(); }
