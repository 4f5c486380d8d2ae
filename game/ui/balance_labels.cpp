/*
 * Gives each balance label a fresh target in every Update, read from the current state.
 */
#include "game/ui/balance_labels.h"

#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/meta/event_manager.h"
#include "game/popups/popup_idle_income.h"

void CashBalanceLabel::Update() {
    auto idleIncome = PopupIdleIncome::Instance();
    // Income still shown in the popup is held back: 500 cash with 120 in the popup reads 380.
    double shownThere = idleIncome && idleIncome->IsVisible() ? idleIncome->TimeAwayIncome() : 0;
    SetTargetValue(LocationState()->Cash() - shownThere);
}

void GemBalanceLabel::Update() { SetTargetValue(gameState()->Gems()); }

void TokinBalanceLabel::Update() { SetTargetValue(gameState()->Tokins()); }

void EventSkillBalanceLabel::Update() {
    // Outside an event the label keeps its last target.
    if (auto event = EventManager::CurrentLocationEventState()) SetTargetValue(event->SkillPoints);
}
