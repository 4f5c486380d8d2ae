/*
 * Asks the alert processors on timers and turns their answers into a column of icons. A type that
 * begins to apply enters PendingAlertTypesToAdd; CheckPendingAlerts moves one at a time to
 * VisibleAlertTypes and gives it an icon. ClearAlert takes a type out of both lists and notes the
 * time, from which its cooldown runs. A lower Priority number is more urgent throughout.
 */
#include "game/ui/hud/hud_alert_controller.h"

#include "engine/draw/canvas.h"
#include "engine/motion/tween.h"
#include "game/core/game_events.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/events/event_manager.h"
#include "game/ui/hud/announcements.h"
#include "game/ui/hud/hud_alert_icon.h"
#include "game/ui/hud/hud_alert_processor.h"
#include "game/ui/popups/popup_controller.h"

void HUDAlertController::Layout(Describe<HUDAlertController> d) {
    using C = HUDAlertController;
    d.Field("AlertIconPrefab", &C::AlertIconPrefab)
        .Field("IconRoot", &C::IconRoot)
        .Field("IconSpacing", &C::IconSpacing)
        .Field("DefaultRootPosition", &C::DefaultRootPosition)
        .Field("EventRootPosition", &C::EventRootPosition);
}

// The prefab serves only as a pattern; CreateHUDAlertIcon switches its copies on.
void HUDAlertController::Wake() { AlertIconPrefab->object().SetActive(false); }

void HUDAlertController::Start() {
    // The tables must be filled before the routines start. These two kinds are asked every 10
    // seconds, those below every 2.
    ExpensiveHUDAlertProcessors = Enter({"addFriend", "email"});
    CheapHUDAlertProcessors =
        Enter({"dailyReward", "freeCrate", "eventCollect", "eventJoin", "tournCollect"});
    StartRoutine(Repeat(&HUDAlertController::PollForCheapAlerts, 0, 2));
    StartRoutine(Repeat(&HUDAlertController::PollForExpensiveAlerts, 1, 10));
    StartRoutine(Repeat(&HUDAlertController::CheckPendingAlerts, 0.25f, 0.25f));
    GameEvents::OnLocationChanged.Add(this, &HUDAlertController::PollAllAlerts);
}

HUDAlertController::Processors HUDAlertController::Enter(std::initializer_list<std::string_view> types) {
    Processors table;
    // Both tables share one processor, so a lookup by type reaches the one that is polled. The
    // type must be one that MakeHUDAlertProcessor knows: polling uses the pointer unchecked.
    for (std::string_view type : types) table[type] = HUDAlertProcessors[type] = MakeHUDAlertProcessor(type);
    return table;
}

Routine HUDAlertController::Repeat(void (HUDAlertController::*step)(), float first, float every) {
    // The first wait differs from the rest: with 1 and 10 the step runs after about 1, 11 and 21
    // seconds.
    for (float wait = first;; wait = every) {
        co_await Seconds(wait);
        (this->*step)();
    }
}

void HUDAlertController::Update() {
    Get<Canvas>()->SetEnabled(popupController() && !popupController()->IsPopupVisible());
    if (VisibleAlertTypes.empty()) return;
    bool isEvent = EventManager::IsCurrentLocationEvent();
    IconRoot->rect().SetAnchoredPosition(isEvent ? EventRootPosition : DefaultRootPosition);
}

// ---- What applies ----

bool HUDAlertController::IsEligibleForAlerts() { return gameState() && gameState()->HasCompletedTutorial; }

void HUDAlertController::PollAllAlerts() {
    PollForCheapAlerts();
    PollForExpensiveAlerts();
}

void HUDAlertController::PollForAlerts(const Processors& table) {
    if (!IsEligibleForAlerts()) return;
    for (const auto& [type, processor] : table) {
        // A kind without settings never applies, and one on cooldown isn't even asked. If the
        // answer matches what is shown or queued, nothing happens; otherwise a new one queues, and
        // one that no longer applies is cleared, which starts its cooldown.
        bool applies = processor->GetAlertSetting() && !IsAlertOnCooldown(type) && processor->ShouldAlert();
        if (applies == IsAlertTypeVisible(type)) continue;
        applies ? PendingAlertTypesToAdd.push_back(type) : ClearAlert(type);
    }
    SortPendingAlerts();
    // What an alert is about can change while it stays: one festival follows another.
    for (HUDAlertIcon* icon : IconRoot->AllBelow<HUDAlertIcon>()) icon->Refresh();
}

void HUDAlertController::SortPendingAlerts() {
    std::ranges::sort(PendingAlertTypesToAdd, {}, [this](auto& type) { return PriorityOf(type); });
}

int HUDAlertController::PriorityOf(const std::string& type) const {
    return GetAlertProcessor(type)->Priority();
}

bool HUDAlertController::IsAlertTypeVisible(const std::string& type) const {
    return std::ranges::count(VisibleAlertTypes, type) || std::ranges::count(PendingAlertTypesToAdd, type);
}

bool HUDAlertController::IsAlertOnCooldown(const std::string& type) const {
    const int64_t* gone = LastShownTimes(type).Find(type);
    // A type with no entry has never gone, so it isn't held back. The limit itself still counts:
    // with a cooldown of 60, it is free only after more than 60.
    return gone && double(TimeManager::TimeSince(*gone)) <= GetAlertProcessor(type)->AlertCooldown();
}

OrderedMap<std::string, int64_t>& HUDAlertController::LastShownTimes(const std::string& type) const {
    auto processor = GetAlertProcessor(type);
    // Global alerts have one cooldown for the whole game, the others one for each location.
    return processor && processor->IsGlobalAlert() ? gameState()->GlobalHudAlertLastShownTimeLookup
                                                   : LocationState()->HudAlertLastShownTimeLookup;
}

std::shared_ptr<BaseHUDAlertProcessor> HUDAlertController::GetAlertProcessor(std::string_view type) const {
    auto found = HUDAlertProcessors.Find(type);
    return found ? *found : nullptr;
}

// ---- The icons ----

void HUDAlertController::CheckPendingAlerts() {
    // MakeRoomForPendingAlert must come last, as it may already remove an icon to make the room.
    if (PendingAlertTypesToAdd.empty() || !Announcements::IsScreenFree() || !MakeRoomForPendingAlert())
        return;
    HUDAlertIcon& icon = CreateHUDAlertIcon();
    icon.AlertType = PendingAlertTypesToAdd.front();
    icon.AlertProcessor = GetAlertProcessor(icon.AlertType);
    icon.Refresh();
    std::erase(PendingAlertTypesToAdd, icon.AlertType);
    VisibleAlertTypes.push_back(icon.AlertType);
    UpdateAlertLayout();
}

bool HUDAlertController::MakeRoomForPendingAlert() {
    if (std::ssize(VisibleAlertTypes) < defaultSettings()->MaxHUDAlerts) return true;
    // The highest number is the least urgent. With 3 places held by priorities 1, 4 and 6, a
    // pending 5 sends the 6 back to the queue; a pending 6 has to wait, since equals don't
    // displace each other.
    auto last =
        std::ranges::max_element(VisibleAlertTypes, {}, [this](auto& type) { return PriorityOf(type); });
    if (last == VisibleAlertTypes.end() || PriorityOf(*last) <= PriorityOf(PendingAlertTypesToAdd.front()))
        return false;
    FindUIForAlert(*last)->object().Destroy();
    // Copied to the queue before the erase, which invalidates the iterator. No time is noted, so
    // the displaced alert can return without a cooldown.
    PendingAlertTypesToAdd.push_back(*last);
    VisibleAlertTypes.erase(last);
    SortPendingAlerts();
    return true;
}

HUDAlertIcon& HUDAlertController::CreateHUDAlertIcon() {
    Object& icon = Copy(AlertIconPrefab->object(), *IconRoot);
    icon.SetActive(true);
    return *icon.Get<HUDAlertIcon>();
}

// Takes its own copy of the type, since Dismiss passes the string of the very icon that is
// destroyed here.
void HUDAlertController::ClearAlert(std::string type) {
    std::erase(VisibleAlertTypes, type);
    std::erase(PendingAlertTypesToAdd, type);
    if (auto icon = FindUIForAlert(type)) icon->object().Destroy();
    LastShownTimes(type)[type] = TimeManager::Time();
    UpdateAlertLayout();
}

Ref<HUDAlertIcon> HUDAlertController::FindUIForAlert(std::string_view type) const {
    for (HUDAlertIcon* icon : IconRoot->AllBelow<HUDAlertIcon>())
        if (icon->AlertType == type) return icon;
    return nullptr;
}

void HUDAlertController::UpdateAlertLayout() {
    float y = 0;
    for (Object* icon : IconRoot->Children()) {
        // Ends a move still under way, so that two don't pull at the same icon. With a spacing of
        // 80 the icons head for 0, 80 and 160.
        StopTweens(*icon);
        StartTween(LocalYTo(*icon, y), 0.5f, EaseType::OutQuad);
        y += IconSpacing;
    }
}
