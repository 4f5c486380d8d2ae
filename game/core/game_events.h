/*
 * Connects the parts of the game that change something with those that react to it, without either
 * knowing the other. Each signal is a static member, shared by the whole program, and each has a
 * trigger that passes its arguments on unchanged. Nothing is stored or checked on the way, and no
 * trigger raises a second signal. A change that concerns the listeners of two signals therefore
 * needs two calls.
 */
#pragma once

#include "engine/signal.h"

// Names are enough here, because the signals carry these types by pointer or reference. A listener
// that looks inside one must include its definition itself, and a change to one of them doesn't
// recompile every user of this header.
struct LootBoxSetting;
struct StoreDailyDealSetting;
class ProductStationState;
class TournamentLeaderboardState;
class ConsultantState;
struct Timestep;

// The game's event bus: one signal for each kind of change. Whoever changes something raises it at once,
// through the method beside it; a listener subscribes when it starts and its subscription ends with it.
class GameEvents {
public:
    // "inline" lets the header define the signals itself: however many source files include it,
    // they share one object. This signal carries no amount, so a listener reads the balance
    // elsewhere.
    static inline Signal<> OnCashChanged;
    // The id of a location, then the amount. Raising it doesn't raise OnCashChanged.
    static inline Signal<const std::string&, double> OnCashAdded;
    // Gems have a signal for each direction and none for both, so a listener that follows the
    // balance needs this one and the next.
    static inline Signal<int> OnGemsAdded;
    static inline Signal<int> OnGemsRemoved;
    static inline Signal<> OnGrowRoomUpgradeOptionChanged;
    static inline Signal<> OnPopupStateChanged;
    static inline Signal<> OnPopupHidden;
    static inline Signal<> OnHUDAlertTapped;
    // The item's key, then the difference, not the new count.
    static inline Signal<const std::string&, int> OnInventoryChanged;
    static inline Signal<> OnGameConfigReloaded;
    static inline Signal<> OnPreloaderConfigComplete;
    // Separate from OnLocationChanged: nothing here pairs the two or ensures their order, which is
    // up to whoever changes the location.
    static inline Signal<> OnBeforeLocationChange;
    static inline Signal<> OnLocationChanged;
    static inline Signal<> OnLocationSkinInstantiated;
    // Carries the enum ScreenOrientation as a number, so this header needn't know it: 1 is
    // Portrait, 3 is LandscapeLeft. Reordering the enum changes what listeners receive.
    static inline Signal<int> OnScreenOrientationChanged;
    // The setting is const: listeners may read it but not alter it. Null would be passed on like
    // any other pointer.
    static inline Signal<const LootBoxSetting*> OnCrateOpened;
    static inline Signal<const std::string&> OnAdViewed;
    static inline Signal<const StoreDailyDealSetting*> OnDailyDealClaimed;
    static inline Signal<> OnFreeCrateClaimed;
    // This pointer isn't const, so a listener can change the station, and whoever looks at it
    // afterwards sees the change.
    static inline Signal<ProductStationState*> OnStationMilestoneReached;
    static inline Signal<ProductStationState*> OnDobberTargetReached;
    // Tells which boost changed but not how; the listener looks up its state.
    static inline Signal<const std::string&> OnConsumableBoostStateChanged;
    // The points just earned, then their source; the total isn't included.
    static inline Signal<int, const std::string&> OnGoalPointsEarned;
    static inline Signal<> OnGoalTargetReached;
    // The reference is only good for as long as the caller's object lives; a listener that needs
    // the time later must copy it.
    static inline Signal<const Timestep&> OnReturnFromIdle;
    // True while the leaderboard is available.
    static inline Signal<bool> OnLeaderboardStateChange;
    static inline Signal<> OnVIPSubscriptionChanged;
    static inline Signal<> OnQualitySettingChanged;
    // Independent of OnLeaderboardDataUpdated, which carries no data; raising one leaves the
    // listeners of the other uninformed.
    static inline Signal<TournamentLeaderboardState*> OnEventLeaderboardDataUpdated;
    static inline Signal<> OnStrainQualityChanged;
    static inline Signal<> OnLeaderboardDataUpdated;
    static inline Signal<> OnLanguageChanged;
    static inline Signal<> OnStationUpgraded;
    static inline Signal<> OnEquipmentInventoryChange;
    static inline Signal<> OnEquippedItemChange;
    static inline Signal<> OnWalkSpeedChanged;
    static inline Signal<> OnMaxCustomersChanged;
    static inline Signal<> OnAdBoostChanged;
    static inline Signal<ConsultantState*> OnConsultantHired;
    static inline Signal<ConsultantState*> OnConsultantExpired;
    // Carries no consultant, unlike the two before it, so a listener can't tell from it whose
    // cooldown ended.
    static inline Signal<> OnConsultantCooldownExpired;
    static inline Signal<> OnMainCharacterAppearanceChange;

    // The triggers' names aren't uniform: some keep the "On" of their signal and some drop it.
    // Searching for the signal's name finds its trigger reliably.
    static void Trigger_CashChanged() { OnCashChanged(); }
    static void Trigger_CashAdded(const std::string& locationId, double amount) {
        OnCashAdded(locationId, amount);
    }
    static void Trigger_GemsAdded(int amount) { OnGemsAdded(amount); }
    // The amount goes out as given; its sign is neither checked nor turned round, so callers and
    // listeners have to agree on it.
    static void Trigger_OnGemsRemoved(int amount) { OnGemsRemoved(amount); }
    static void Trigger_GrowRoomUpgradeOptionChanged() { OnGrowRoomUpgradeOptionChanged(); }
    static void Trigger_PopupStateChanged() { OnPopupStateChanged(); }
    static void Trigger_PopupHidden() { OnPopupHidden(); }
    static void Trigger_OnHUDAlertTapped() { OnHUDAlertTapped(); }
    static void Trigger_InventoryChanged(const std::string& itemKey, int delta) {
        OnInventoryChanged(itemKey, delta);
    }
    static void Trigger_GameConfigReloaded() { OnGameConfigReloaded(); }
    static void Trigger_PreloaderConfigComplete() { OnPreloaderConfigComplete(); }
    static void Trigger_BeforeLocationChange() { OnBeforeLocationChange(); }
    static void Trigger_LocationChanged() { OnLocationChanged(); }
    static void Trigger_LocationSkinInstantiated() { OnLocationSkinInstantiated(); }
    static void Trigger_ScreenOrientationChanged(int orientation) { OnScreenOrientationChanged(orientation); }
    static void Trigger_OnCrateOpened(const LootBoxSetting* crate) { OnCrateOpened(crate); }
    static void Trigger_AdViewed(const std::string& adViewSource) { OnAdViewed(adViewSource); }
    static void Trigger_DailyDealClaimed(const StoreDailyDealSetting* deal) { OnDailyDealClaimed(deal); }
    static void Trigger_FreeCrateClaimed() { OnFreeCrateClaimed(); }
    static void Trigger_StationMilestoneReached(ProductStationState* station) {
        OnStationMilestoneReached(station);
    }
    static void Trigger_DobberTargetReached(ProductStationState* station) { OnDobberTargetReached(station); }
    // Named slightly differently from its signal, which ends in "Changed".
    static void Trigger_ConsumableBoostStateChange(const std::string& boostId) {
        OnConsumableBoostStateChanged(boostId);
    }
    static void Trigger_OnGoalPointsEarned(int delta, const std::string& source) {
        OnGoalPointsEarned(delta, source);
    }
    static void Trigger_OnGoalTargetReached() { OnGoalTargetReached(); }
    static void Trigger_OnReturnFromIdle(const Timestep& timeAway) { OnReturnFromIdle(timeAway); }
    static void Trigger_OnLeaderboardStateChange(bool isLeaderboardAvailable) {
        OnLeaderboardStateChange(isLeaderboardAvailable);
    }
    static void Trigger_OnVIPSubscriptionChanged() { OnVIPSubscriptionChanged(); }
    static void Trigger_OnQualitySettingChanged() { OnQualitySettingChanged(); }
    static void Trigger_OnEventLeaderboardDataUpdated(TournamentLeaderboardState* eventLeaderboardState) {
        OnEventLeaderboardDataUpdated(eventLeaderboardState);
    }
    static void Trigger_OnStrainQualityChanged() { OnStrainQualityChanged(); }
    static void Trigger_OnLeaderboardDataUpdated() { OnLeaderboardDataUpdated(); }
    static void Trigger_LanguageChanged() { OnLanguageChanged(); }
    static void Trigger_OnStationUpgraded() { OnStationUpgraded(); }
    static void Trigger_OnEquipmentInventoryChange() { OnEquipmentInventoryChange(); }
    static void Trigger_OnEquippedItemChange() { OnEquippedItemChange(); }
    static void Trigger_OnWalkSpeedChanged() { OnWalkSpeedChanged(); }
    static void Trigger_OnMaxCustomersChanged() { OnMaxCustomersChanged(); }
    static void Trigger_AdBoostChanged() { OnAdBoostChanged(); }
    static void Trigger_ConsultantHired(ConsultantState* consultant) { OnConsultantHired(consultant); }
    static void Trigger_ConsultantExpired(ConsultantState* consultant) { OnConsultantExpired(consultant); }
    static void Trigger_ConsultantCooldownExpired() { OnConsultantCooldownExpired(); }
    static void Trigger_MainCharacterAppearanceChange() { OnMainCharacterAppearanceChange(); }
};
