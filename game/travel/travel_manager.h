#pragma once

#include "engine/routine/routine.h"
#include "game/core/base_game_manager.h"

struct AddressableLoadProgressReport;

// Takes the player from one location to another: to the next shop, to an event and back. While the travel
// screen shows, it gets what the target needs; then it changes the location in one step. Until that step
// nothing in the saved game is touched, so a journey that fails or is cut short leaves no trace.
class TravelManager : public BaseGameManager<TravelManager> {
public:
    // In place of a journey under way. One that is watched says so when it takes too long, and goes on.
    void TravelTo(const std::string& locationId, bool checkIfTimeout);
    bool IsTraveling() const { return isTraveling; }

    // For what greets the player on arrival: waits until he has put away the crate for the shop he left.
    static Routine AfterEndCrate();

    // Only a skin that had to be downloaded is reported.
    void SendLoadLocationAnalytics(const std::string& locationId,
                                   const AddressableLoadProgressReport& report) const;

    void Update();

private:
    Routine Travel(std::string locationId);
    void FinishTravelTo(const std::string& locationId);
    void GiveUp(const std::string& locationId);
    void EndTravel();

    int64_t _travelBeginTimeStamp = 0;
    bool _watchingTimeout = false;
    float secondsWatched = 0;  // of play: a night on the way is none
    bool isTraveling = false;
};
