/*
 * Shows the way to the event's leaderboard while the player has an active board, and fills in his
 * rank whenever new leaderboard data comes.
 */
#include "game/goals/event_tournament_active_hud.h"

#include "engine/motion/tween.h"
#include "game/core/orvantis_transform_extensions.h"
#include "game/data/config/default_settings.h"
#include "game/data/state/tournament_event_state.h"
#include "game/goals/event_leaderboard_manager.h"
#include "game/goals/popup_event_tournament.h"
#include "game/ui/ui_label.h"

void EventTournamentActiveHUD::Layout(Describe<EventTournamentActiveHUD> d) {
    using H = EventTournamentActiveHUD;
    d.Field("RankLabel", &H::_rankLabel).Field("RankRoot", &H::_rankRoot).Action("OnClicked", &H::OnClicked);
}

void EventTournamentActiveHUD::Wake() {
    GameEvents::OnEventLeaderboardDataUpdated.Add(this, [this](TournamentLeaderboardState*) { ShowRank(); });
}

void EventTournamentActiveHUD::Update() {
    bool isDue =
        EventLeaderboardManager::ActiveEventLeaderboardState() && defaultSettings()->EventTournamentsEnabled;
    // The first child stands for all of them, as they are switched together. Stopping here while
    // nothing has changed keeps PopIn from starting again each frame.
    if (isDue == object().Child(0)->Active()) return;
    // Only the children are switched, so this object stays active and can notice the next change.
    OrvantisTransformExtensions::SetChildrenActive(object(), isDue);
    if (isDue) PopIn(object());
}

// The HUD outlives an event: the next one begins without a rank again.
void EventTournamentActiveHUD::ShowRank() {
    auto board = EventLeaderboardManager::ActiveEventLeaderboardState();
    // With 0 points the rank stays hidden, even though the label below is still set.
    _rankRoot->SetActive(board && board->Points > 0);
    if (board) _rankLabel->SetText("#" + std::to_string(board->PlayerRank()));
}

void EventTournamentActiveHUD::OnClicked() { PopupEventTournament::Instance()->Show(); }
