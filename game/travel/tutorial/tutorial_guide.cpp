/*
 * Passes the lead from one tutorial to another and undoes what they set on widgets. Highlight
 * makes a guide the leader without asking whether there is one, so callers wait for MayLead first;
 * LetGo runs the stored releases and ends the lead.
 */
#include "game/travel/tutorial/tutorial_guide.h"

#include "game/app/analytics_manager.h"
#include "game/location/location_scene.h"
#include "game/location/stations/station_controller.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/ui/popups/popup_controller.h"

bool TutorialGuide::MayLead() const {
    return !popupController()->IsPopupVisible() && (!leader || leader == this);
}

Ref<StationController> TutorialGuide::FirstStation() {
    auto shop = LocationScene::Instance();
    return shop ? shop->FindStationById(1) : nullptr;
}

int TutorialGuide::HighestLevelHere() {
    int highest = 0;
    if (auto shop = LocationScene::Instance())
        for (auto& station : shop->AllStations()) highest = std::max(highest, station->CurrentLevel());
    return highest;
}

void TutorialGuide::Report(const char* stepId) {
    analyticsManager()->Send("tutorial", {{"step_id", stepId}});
}

TutorialHighlightController& TutorialGuide::Highlight() {
    leader = this;
    return *TutorialHighlightController::Instance();
}

void TutorialGuide::ReleaseWidgets() {
    // The list is emptied before the releases run, so each runs once even if LetGo is called
    // again.
    for (auto& release : std::exchange(releases, {})) release();
}

void TutorialGuide::SkipLeader() {
    if (leader) leader->Skip();
}

void TutorialGuide::LetGo() {
    ReleaseWidgets();
    // A guide that doesn't lead must not close the highlight of the one that does.
    if (leader != this) return;
    leader = nullptr;
    if (auto highlight = TutorialHighlightController::Instance()) highlight->Hide(false);
}
