#pragma once

#include "game/app/analytic_event_data.h"

class EventRewardGoalState;
class EventState;
struct EventOfferSetting;

// What the analytics hear of an event: that the player has joined it, reached a goal, bought an offer or
// claimed his rewards.
namespace EventReport {

AnalyticEventData OfStart(const EventState& event);
AnalyticEventData OfGoal(const EventState& event, const EventRewardGoalState& goal);
AnalyticEventData OfPurchase(const EventState& event, const EventOfferSetting& offer);
AnalyticEventData OfClaim(const EventState& event);

}  // namespace EventReport
