/*
 * Gives each counter its target anew every frame, from the saved game. While a popup with pending
 * amounts is visible, the target is held back by these; once it closes, the next frame sets the
 * full amount.
 */
#include "game/ui/hud/balance_labels.h"

#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/events/event_manager.h"
#include "game/location/popup_idle_income.h"
#include "game/store/popup_purchase_summary.h"

namespace {

// What the player owns, without what is still being handed over.
int Received(int owned, int PopupPurchaseSummary::*pending) {
    // The member pointer picks which pending total counts. Owning 120 with 50 pending shows 70;
    // owning 30 shows 0, not -20.
    auto summary = PopupPurchaseSummary::Instance();
    return summary && summary->IsVisible() ? std::max(0, owned - (*summary).*pending) : owned;
}

}  // namespace

void CashBalanceLabel::Update() {
    auto idleIncome = PopupIdleIncome::Instance();
    // With 1000 in cash and 200 in the open popup, the counter aims for 800.
    double shownThere = idleIncome && idleIncome->IsVisible() ? idleIncome->TimeAwayIncome() : 0;
    SetTargetValue(LocationState()->Cash() - shownThere);
}

void GemBalanceLabel::Update() {
    SetTargetValue(Received(gameState()->Gems(), &PopupPurchaseSummary::TotalGemsPending));
}

void TokinBalanceLabel::Update() {
    SetTargetValue(Received(gameState()->Tokins(), &PopupPurchaseSummary::TotalTokinsPending));
}

void EventSkillBalanceLabel::Update() {
    if (auto event = EventManager::CurrentLocationEventState()) SetTargetValue(event->SkillPoints);
}
