#include "game/app/in_app_review_manager.h"

#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "services/services.h"

void InAppReviewManager::RequestInAppReview() {
    services().device.OpenUrl(GameAccess::gameSettingsManager()->Defaults().AppStoreUrl());
}
