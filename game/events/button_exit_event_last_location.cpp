/*
 * Shows which main location the button leads to and travels there when tapped. The picture and the
 * journey both rely on EventManager::MainLocationToReturnTo, so they follow the same rule.
 */
#include "game/events/button_exit_event_last_location.h"

#include "engine/draw/image.h"
#include "game/core/asset_manager.h"
#include "game/core/game_events.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/texts/language.h"
#include "game/events/event_manager.h"
#include "game/ui/ui_label.h"

void ButtonExitEventLastLocation::Layout(Describe<ButtonExitEventLastLocation> d) {
    using B = ButtonExitEventLastLocation;
    d.Field("ReturnLabel", &B::ReturnLabel)
        .Field("LocationIcon", &B::LocationIcon)
        .Action("OnExitEventClicked", &B::OnExitEventClicked);
}

void ButtonExitEventLastLocation::Start() {
    GameEvents::OnLocationChanged.Add(this, &ButtonExitEventLastLocation::Refresh);
    // The subscription reports only later changes, so the first display has to be filled in by
    // hand.
    Refresh();
}

void ButtonExitEventLastLocation::Refresh() {
    auto location = gameSettingsManager()->FindLevelSettings(EventManager::MainLocationToReturnTo());
    // Without settings for the location, the label and icon stay as they were.
    if (!location) return;
    ReturnLabel->SetText(Language::Lookup("event-return", "Return"));
    LocationIcon->SetSprite(assetManager()->FindSprite(location->CityIcon));
}

void ButtonExitEventLastLocation::OnExitEventClicked() { EventManager::ExitEvent(); }
