#pragma once

#include "engine/object/object.h"
#include "game/data/config/rows.h"

struct EventOfferSetting;
struct EventSetting;

// Checks the events that are running or still to come: each needs a balance of the right type, with rewards
// and with offers whose pictures and goods exist. Every fault is counted and logged as an error.
class ConfigValidator : public Component {
public:
    // Of the last run.
    static inline int totalErrors = 0;
    static inline Rows<EventSetting> AllEvents;

    static void InitiateConfigTests();
    // Only the event that a designer is trying out.
    static void InitiateSingleConfigTest();
    static void CheckEvent(const EventSetting& event);

    // Nothing about these can be wrong so far.
    static void CheckSkillGroupAssigned(const EventSetting&) {}
    static void CheckAssignedCrates(const EventSetting&) {}

private:
    static void CheckEventBalanceKey(const EventSetting& event);
    static void CheckEventType(const EventSetting& event);
    static void CheckForEventRewards(const EventSetting& event);
    static void CheckForEventOffers(const EventSetting& event);
    static void CheckIcons(const EventOfferSetting& offer, const EventSetting& event);
    static void CheckGoods(const EventOfferSetting& offer, const EventSetting& event);

    static void ShowError(const std::string& message);
    // Progress and success are shown nowhere.
    static void ShowInfo(const std::string& /*message*/) {}
    static void ShowSuccess(const std::string& /*message*/) {}
    static void ShowTotal();
};
