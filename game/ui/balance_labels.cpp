#include "game/ui/balance_labels.h"

#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/meta/event_manager.h"

void CashBalanceLabel::Update() { SetTargetValue(LocationState()->Cash); }

void GemBalanceLabel::Update() { SetTargetValue(gameState()->Gems()); }

void TokinBalanceLabel::Update() { SetTargetValue(gameState()->Tokins()); }

void EventSkillBalanceLabel::Update() {
    if (auto event = EventManager::CurrentLocationEventState()) SetTargetValue(event->SkillPoints);
}
