/*
 * Turns a finished event's record into what can be shown: the event's setting by its key, and a
 * title and picture for its trophy. The title and the picture are static and go by the reward's
 * name alone.
 */
#include "game/data/state/event_completed_state.h"
#include "game/core/asset_manager.h"

#include "game/data/config/event_trophy_type.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/texts/language.h"

Ptr<const EventSetting> EventCompletedState::GetEventCompletedSetting() const {
    return gameSettingsManager()->FindEvent(Key);
}

std::string EventCompletedState::GetRewardTitle(std::string_view reward) {
    if (reward == EventTrophyType::Trophy1) return Language::Lookup("bronze-cup", "Bronze Cup");
    if (reward == EventTrophyType::Trophy2) return Language::Lookup("silver-cup", "Silver Cup");
    if (reward == EventTrophyType::Trophy3) return Language::Lookup("gold-cup", "Gold Cup");
    if (reward == EventTrophyType::Trophy4) return Language::Lookup("diamond-cup", "Diamond Cup");
    // A name that matches none of the four trophies gets the general title.
    return Language::Lookup("event-cup", "Event Cup");
}

Ptr<const Sprite> EventCompletedState::GetTrophySprite(std::string_view reward) {
    return assetManager()->FindSprite(reward);
}
