#pragma once

#include "engine/routine/routine.h"
#include "game/core/singleton.h"
#include "game/data/config/crate_skin_type.h"
#include "game/data/config/rarity_levels.h"

class EditTestGroupsCheatPanel;
class JumpToLevelFlowCheatUI;
class LoadGameUI;
class MemoryStatsUI;
class TestEventFlowCheatUI;
class TestEventFlowNotesUI;
class TextInput;
class TimeMachineCheatUI;
class UILabel;

// The developers' panel: its buttons change money, time and progress in the running game, switch what a
// player can't, and copy what is needed to look into a fault. Only its own layout calls it.
class CheatController : public Singleton<CheatController> {
public:
    static void Layout(Describe<CheatController> d);

    bool IsVisible() const { return Container->ActiveInTree(); }
    void ToggleDebug();
    void HideCheat() { object().DestroyNow(); }

    // Money grows by a multiple of what is there, so that a press is worth something in every shop.
    void AddCash();
    void AddGems();
    void AddBuds();
    void AddGoalPoints();
    void SetCash(double count);
    void SetReferralCount(int count);
    void ResetCurrency();

    // A skip moves timers and income, not the game clock.
    static void SkipTime(double duration);
    void Skip1Hr() { SkipTime(3600); }
    void Skip2Hr() { SkipTime(7200); }
    void Skip6Hr() { SkipTime(21600); }
    // The one place where the game clock may go back.
    void ResetTimeCheat();

    // Things to own.
    void openTenCommonCrates() { OpenTenCrates(CrateSkinType::Crate1); }
    void openTenRareCrates() { OpenTenCrates(CrateSkinType::Crate2); }
    void openTenEpicCrates() { OpenTenCrates(CrateSkinType::Crate3); }
    void AddEquipment(RarityLevels rarity);
    void AddCommonEquipment() { AddEquipment(RarityLevels::Common); }
    void AddRareEquipment() { AddEquipment(RarityLevels::Rare); }
    void AddEpicEquipment() { AddEquipment(RarityLevels::Epic); }
    void AddLegendaryEquipment() { AddEquipment(RarityLevels::Legendary); }
    void CycleCollectAllAds();

    // Progress.
    void SkipTutorial();
    void FinishGoals();
    void ResetGoals();
    void ResetEvents();
    void ResetReferralCrates();
    void ConfirmReset() { ConfirmResetRoot->SetActive(true); }
    void CancelReset() { ConfirmResetRoot->SetActive(false); }
    // Boots a new game. The panel ends with the old one, inside this call.
    void Reset();
    // Invites to an event made up around a balance. The configuration doesn't know it, so it can't be played.
    static Routine WaitAndLoadEvent(std::string balanceId);

    // Switches.
    void EditTestGroups();
    void ResetTestGroupAssignements();
    void ToggleConfigGroupAssignment();
    void ToggleAutoQuality();
    void ToggleConsoleCheat();
    void ToggleMemoryStats();

    // Looking into things.
    void CheckConfig();
    void CheckRFM();
    void GameStateToClipboard();
    void EventPlayTestDataToClipboard();
    void TriggerReview();
    void AdMediationDebug();

    // Nothing stands behind these yet.
    void ToggleTournamentBan() {}
    void LoadStateFromClipboard() {}
    void ToggleTimeMachine() {}
    static std::string PendingQuickSaveToLoadJson();
    static void SetPendingQuickSaveToLoadJson(const std::string& json);

    void RefreshTestGroupStats();

    void Start() { StartRoutine(SetUp()); }
    void Update();

private:
    Routine SetUp();
    void SubmitCash();
    void SubmitReferralCount();
    void OpenTenCrates(CrateSkinType crateType);
    static Routine doCrateOpen(CrateSkinType crateType, int count);
    static Routine ForgetEvents();

    void OnConfigReloaded();
    void RefreshConfigGroupStats();
    void RefreshSwitches();

    Ref<Object> Container, ConfirmResetRoot;
    Ref<UILabel> DebugToggleLabel, TestGroupsLabel, ConfigGroupLabel, EventBalanceLabel,
        AddressableBundleLabel;
    Ref<UILabel> TimeLabel, AutoQualityLabel, ToggleServerLabel, ConsoleLable;
    Ref<TextInput> CashInput, ReferralInput;
    Ref<::EditTestGroupsCheatPanel> EditTestGroupsCheatPanel;
    Ref<MemoryStatsUI> MemoryStatsUIPanel;
    Ref<TestEventFlowCheatUI> TestEventFlowUI;
    Ref<TestEventFlowNotesUI> TestEventNotesFlowNotesUI;
    Ref<JumpToLevelFlowCheatUI> JumpToLevelFlowUI;
    Ref<TimeMachineCheatUI> TimeMachine;
    Ref<::LoadGameUI> LoadGameUI;

    std::string displayConfigVersion, displayBalanceVersion;  // looked up while they are empty
    static inline std::string _pendingQuickSave;
};
