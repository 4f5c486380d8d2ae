#pragma once

#include "game/core/base_component.h"

// Fits a piece of the screen to the kind of place where the player is. It looks again at every change of
// location.
class LocationKindSwitch : public BaseComponent {
public:
    void Wake();

protected:
    virtual void Refresh() = 0;
    void ShowChildren(bool on);
};

// Its children are for events, or for the main game.
class EventVisibility : public LocationKindSwitch {
public:
    static void Layout(Describe<EventVisibility> d) {
        d.Field("VisibleIfEvent", &EventVisibility::VisibleIfEvent);
    }
    bool VisibleIfEvent = false;

protected:
    void Refresh() override;
};

// Its children are for events that are played with cards, or for all other places.
class CardEventVisibility : public LocationKindSwitch {
public:
    static void Layout(Describe<CardEventVisibility> d) {
        d.Field("ShowIfCardEvent", &CardEventVisibility::ShowIfCardEvent);
    }
    bool ShowIfCardEvent = true;

protected:
    void Refresh() override;
};

// Its children are for events with a skill tree, which no longer take place.
class SkillEventVisibility : public LocationKindSwitch {
protected:
    void Refresh() override { ShowChildren(false); }
};

// Stands elsewhere at events.
class EventOffset : public LocationKindSwitch {
public:
    static void Layout(Describe<EventOffset> d) {
        d.Field("OffsetIfEvent", &EventOffset::OffsetIfEvent)
            .Field("OffsetIfNotEvent", &EventOffset::OffsetIfNotEvent);
    }
    Vec2 OffsetIfEvent, OffsetIfNotEvent;

protected:
    void Refresh() override;
};
