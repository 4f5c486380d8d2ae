/*
 * Fills the message with a reward's picture, colour and label, looking up the large version of the
 * icon by its name.
 */
#include "game/events/event_goal_reached_overlay_message.h"

#include "engine/draw/image.h"
#include "game/core/asset_manager.h"
#include "game/data/config/rows/event_reward_setting.h"
#include "game/ui/ui_label.h"

void EventGoalReachedOverlayMessage::Layout(Describe<EventGoalReachedOverlayMessage> d) {
    d.Field("RewardIcon", &EventGoalReachedOverlayMessage::RewardIcon)
        .Field("QtyLabel", &EventGoalReachedOverlayMessage::QtyLabel);
}

void EventGoalReachedOverlayMessage::SetupFor(const EventRewardDrop& reward) {
    auto icon = reward.IconSprite();
    // A reward without an icon clears the sprite, so no picture from an earlier reward remains.
    RewardIcon->SetSprite(icon ? GameAccess::assetManager()->FindLargeSprite(icon->Name) : nullptr);
    RewardIcon->SetColor(reward.IconSpriteColor());
    QtyLabel->SetText(reward.Label());
}
