/*
 * Sends a player's figures as JSON through FormPost and keeps the number that comes back in the
 * game state. OnReply gets the text once the post has succeeded or run out of attempts.
 */
#include "game/app/conversion_value_controller.h"

#include "engine/data/record.h"
#include "game/app/form_post.h"
#include "game/app/other_platforms.h"
#include "game/core/time_manager.h"
#include "game/data/state/game_state.h"
#include "services/services.h"

Ptr<ConversionValueStateData> ConversionValueController::GetLocalConversionVaueData() {
    auto game = gameState();
    if (!game) return nullptr;
    // The game state shares ownership of this object, so changes made through the returned pointer
    // are changes to the game state.
    if (!game->ConversionValueData) game->ConversionValueData = std::make_shared<ConversionValueStateData>();
    return game->ConversionValueData;
}

Routine ConversionValueController::processConversionValueData(const ConversionValueInputData& input) const {
    std::string url = services().settings.Get("CONVERSION_VALUE_URL") + "/conversionValue";
    return FormPost::Send({"ConversionValueController", url, ToJson(input), Verbose}, OnReply);
}

void ConversionValueController::OnReply(const std::string& reply) {
    int value = 0;
    if (!FromJson(reply, value)) return;
    auto saved = GetLocalConversionVaueData();
    // With 5 saved, a reply of 5 or 3 changes nothing, not even the time stamp; 6 replaces both.
    if (value <= saved->CurrentConversionValue) return;
    saved->CurrentConversionValue = value;
    saved->ConversionValueLastUpdatedStamp = TimeManager::Time();
    SKAdNetworkHelper::updateConversionValue(value);
}
