#include "game/events/event_goal_reached_overlay_message.h"

#include "engine/draw/image.h"
#include "game/data/config/event_reward_setting.h"
#include "game/ui/ui_label.h"

void EventGoalReachedOverlayMessage::Layout(Describe<EventGoalReachedOverlayMessage> d) {
    d.Field("RewardIcon", &EventGoalReachedOverlayMessage::RewardIcon)
        .Field("QtyLabel", &EventGoalReachedOverlayMessage::QtyLabel);
}

void EventGoalReachedOverlayMessage::SetupFor(const EventRewardDrop& reward) {
    RewardIcon->SetSprite(reward.IconSprite());
    RewardIcon->SetColor(reward.IconSpriteColor());
    QtyLabel->SetText(reward.Label());
}
