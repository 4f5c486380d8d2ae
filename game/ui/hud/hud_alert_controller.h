#pragma once

#include "engine/data/ordered_map.h"
#include "engine/routine/routine.h"
#include "game/core/singleton.h"

class BaseHUDAlertProcessor;
class HUDAlertIcon;

// A column of small icons that remind the player of what waits for him. Each kind is asked now and then
// whether it applies; those that do queue by their urgency for the few places there are, and the more urgent
// take the places of others. One that has gone, tapped or by itself, stays away for a while, also over a
// restart.
class HUDAlertController : public Singleton<HUDAlertController> {
public:
    static void Layout(Describe<HUDAlertController> d);

    // From the bottom up, and from the most urgent on.
    std::vector<std::string> VisibleAlertTypes, PendingAlertTypesToAdd;

    void PollForCheapAlerts() { PollForAlerts(CheapHUDAlertProcessors); }
    void PollForExpensiveAlerts() { PollForAlerts(ExpensiveHUDAlertProcessors); }
    void PollAllAlerts();
    // Gives the first in the queue its icon, if there is room.
    void CheckPendingAlerts();
    void ClearAlert(std::string type);

    static bool IsEligibleForAlerts();
    // Or waiting for its icon.
    bool IsAlertTypeVisible(const std::string& type) const;
    bool IsAlertOnCooldown(const std::string& type) const;
    std::shared_ptr<BaseHUDAlertProcessor> GetAlertProcessor(std::string_view type) const;
    Ref<HUDAlertIcon> FindUIForAlert(std::string_view type) const;

    void Wake();
    void Start();
    void Update();

private:
    using Processors = OrderedMap<std::string, std::shared_ptr<BaseHUDAlertProcessor>>;

    Processors Enter(std::initializer_list<std::string_view> types);
    Routine Repeat(void (HUDAlertController::*step)(), float first, float every);
    void PollForAlerts(const Processors& table);
    int PriorityOf(const std::string& type) const;
    void SortPendingAlerts();
    // Sends a less urgent one back to the queue where all places are taken.
    bool MakeRoomForPendingAlert();
    OrderedMap<std::string, int64_t>& LastShownTimes(const std::string& type) const;
    HUDAlertIcon& CreateHUDAlertIcon();
    void UpdateAlertLayout();

    Ref<HUDAlertIcon> AlertIconPrefab;
    Ref<Object> IconRoot;
    float IconSpacing = 0;
    Vec2 DefaultRootPosition, EventRootPosition;
    Processors HUDAlertProcessors, CheapHUDAlertProcessors, ExpensiveHUDAlertProcessors;
};
