#pragma once

#include "game/ui/overlay_message.h"

class Image;
class UILabel;
struct EventRewardDrop;

// The message that a goal of an event is reached, with what it brings.
class EventGoalReachedOverlayMessage : public OverlayMessage {
public:
    static void Layout(Describe<EventGoalReachedOverlayMessage> d);

    Ref<Image> RewardIcon;
    Ref<UILabel> QtyLabel;

    void SetupFor(const EventRewardDrop& reward);
};
