// The panel itself, its switches and what it shows. What changes the saved game is in
// cheat_controller_cheats.cpp.
#include "game/devtools/cheat_controller.h"

#include <ctime>

#include "engine/draw/atlases.h"
#include "engine/ui/text_input.h"
#include "game/app/popup_rate_us.h"
#include "game/app/segmentation_manager.h"
#include "game/app/test_group_manager.h"
#include "game/core/json_helper.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/game_config_group_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/devtools/config_validator.h"
#include "game/devtools/debug_console.h"
#include "game/devtools/edit_test_groups_cheat_panel.h"
#include "game/devtools/event_playtest_stats_recorder.h"
#include "game/devtools/memory_stats_ui.h"
#include "game/devtools/placeholder_panels.h"
#include "game/events/event_manager.h"
#include "game/ui/overlay_message.h"
#include "game/ui/small_parts.h"
#include "game/ui/ui_label.h"
#include "services/services.h"

namespace {

constexpr const char* qualityKey = "QualityOverride";
constexpr const char* quickSaveKey = "quicksave";
// Doubles as the default for a missing preference, so quality is automatic until an override has
// been stored.
constexpr int automatic = -1;

bool IsQualityAutomatic() { return services().preferences.GetInt(qualityKey, automatic) == automatic; }

std::string OnOrOff(bool isOn) { return isOn ? "On" : "Off"; }

// "Mon, 05 Feb 14:03:09 UTC"
std::string ClockText() {
    std::time_t now = TimeManager::Time();
    std::tm date;
    char text[32];
    // The text is 24 characters long and fits the buffer with its terminator. strftime fills the
    // buffer and returns the length before the string is built from both; gmtime_r fills the date
    // and hands back its address for that call.
    return {text, std::strftime(text, sizeof text, "%a, %d %b %H:%M:%S UTC", gmtime_r(&now, &date))};
}

std::string SkipText(double seconds) {
    if (seconds == 0) return "<i>None</i>";
    // The sign is written by hand because the formatter is given the absolute value.
    return (seconds < 0 ? "- " : "+ ") +
           OrvantisTimespanExtensions::ToReadableStringLong(std::abs(seconds), 2);
}

// Nothing, and a word about it, when the field holds no such number.
template <class Number>
std::optional<Number> AmountIn(const TextInput& field) {
    auto amount = ParseNumber<Number>(field.text());
    // The finite test keeps out infinity, which would pass the comparison; NaN fails the
    // comparison already.
    if (amount && *amount >= 0 && std::isfinite(*amount)) return amount;
    GameAccess::overlayMessage()->Show("Enter a number, 0 or more");
    return {};
}

}  // namespace

// Ties names to members, first the fields and then the actions. The names are plain strings that
// the compiler can't check, so renaming a member in code leaves its string as it was. Odd
// spellings such as ConsoleLable are part of the name and have to match wherever it is used.
void CheatController::Layout(Describe<CheatController> d) {
    using C = CheatController;
    d.Field("Container", &C::Container)
        .Field("ConfirmResetRoot", &C::ConfirmResetRoot)
        .Field("DebugToggleLabel", &C::DebugToggleLabel)
        .Field("TestGroupsLabel", &C::TestGroupsLabel)
        .Field("ConfigGroupLabel", &C::ConfigGroupLabel)
        .Field("EventBalanceLabel", &C::EventBalanceLabel)
        .Field("AddressableBundleLabel", &C::AddressableBundleLabel)
        .Field("TimeLabel", &C::TimeLabel)
        .Field("AutoQualityLabel", &C::AutoQualityLabel)
        .Field("ToggleServerLabel", &C::ToggleServerLabel)
        .Field("ConsoleLable", &C::ConsoleLable)
        .Field("CashInput", &C::CashInput)
        .Field("ReferralInput", &C::ReferralInput)
        .Field("EditTestGroupsCheatPanel", &C::EditTestGroupsCheatPanel)
        .Field("MemoryStatsUIPanel", &C::MemoryStatsUIPanel)
        .Field("TestEventFlowUI", &C::TestEventFlowUI)
        .Field("TestEventNotesFlowNotesUI", &C::TestEventNotesFlowNotesUI)
        .Field("JumpToLevelFlowUI", &C::JumpToLevelFlowUI)
        .Field("TimeMachine", &C::TimeMachine)
        .Field("LoadGameUI", &C::LoadGameUI);
    d.Action("ToggleDebug", &C::ToggleDebug)
        .Action("HideCheat", &C::HideCheat)
        .Action("AddCash", &C::AddCash)
        .Action("AddGems", &C::AddGems)
        .Action("AddBuds", &C::AddBuds)
        .Action("AddGoalPoints", &C::AddGoalPoints)
        .Action("SubmitCash", &C::SubmitCash)
        .Action("SubmitReferralCount", &C::SubmitReferralCount)
        .Action("ResetCurrency", &C::ResetCurrency)
        .Action("Skip1Hr", &C::Skip1Hr)
        .Action("Skip2Hr", &C::Skip2Hr)
        .Action("Skip6Hr", &C::Skip6Hr)
        .Action("ResetTimeCheat", &C::ResetTimeCheat)
        .Action("openTenCommonCrates", &C::openTenCommonCrates)
        .Action("openTenRareCrates", &C::openTenRareCrates)
        .Action("openTenEpicCrates", &C::openTenEpicCrates)
        .Action("AddCommonEquipment", &C::AddCommonEquipment)
        .Action("AddRareEquipment", &C::AddRareEquipment)
        .Action("AddEpicEquipment", &C::AddEpicEquipment)
        .Action("AddLegendaryEquipment", &C::AddLegendaryEquipment)
        .Action("CycleCollectAllAds", &C::CycleCollectAllAds)
        .Action("SkipTutorial", &C::SkipTutorial)
        .Action("FinishGoals", &C::FinishGoals)
        .Action("ResetGoals", &C::ResetGoals)
        .Action("ResetEvents", &C::ResetEvents)
        .Action("ResetReferralCrates", &C::ResetReferralCrates)
        .Action("ConfirmReset", &C::ConfirmReset)
        .Action("CancelReset", &C::CancelReset)
        .Action("Reset", &C::Reset)
        .Action("EditTestGroups", &C::EditTestGroups)
        .Action("ResetTestGroupAssignements", &C::ResetTestGroupAssignements)
        .Action("ToggleConfigGroupAssignment", &C::ToggleConfigGroupAssignment)
        .Action("ToggleAutoQuality", &C::ToggleAutoQuality)
        .Action("ToggleConsoleCheat", &C::ToggleConsoleCheat)
        .Action("ToggleMemoryStats", &C::ToggleMemoryStats)
        .Action("CheckConfig", &C::CheckConfig)
        .Action("CheckRFM", &C::CheckRFM)
        .Action("GameStateToClipboard", &C::GameStateToClipboard)
        .Action("EventPlayTestDataToClipboard", &C::EventPlayTestDataToClipboard)
        .Action("TriggerReview", &C::TriggerReview)
        .Action("AdMediationDebug", &C::AdMediationDebug)
        .Action("ToggleTournamentBan", &C::ToggleTournamentBan)
        .Action("LoadStateFromClipboard", &C::LoadStateFromClipboard)
        .Action("ToggleTimeMachine", &C::ToggleTimeMachine);
}

Routine CheatController::SetUp() {
    // Everything below waits for the next frame, so until then the panel stays as it was created.
    co_await NextFrame();
    Container->SetActive(false);
    ConfirmResetRoot->SetActive(false);
    // The labels for config, balance and bundle are not filled here; ToggleDebug does that when
    // the panel opens.
    RefreshTestGroupStats();
    RefreshSwitches();
    GameEvents::OnGameConfigReloaded.Add(this, &CheatController::OnConfigReloaded);
    // The recorder is started here just when there is a recording id to go on with.
    if (!EventPlaytestStatsRecorder::CurrentRecordingId().empty())
        EventPlaytestStatsRecorder::CreateIfNotRunning();
}

void CheatController::Update() {
    // The text holds a running clock and is built again on each update, which would be wasted
    // while the panel is hidden.
    if (IsVisible())
        SetTextOf(TimeLabel, ClockText() + "\n<size=60%>Time Skip: " +
                                 SkipText(gameState()->CheatTimeSkipped) + "</size>");
}

void CheatController::ToggleDebug() {
    // The switch comes first, so that the label and the test below see the new state. Opening
    // refreshes the labels, since what they show may have changed while the panel was hidden;
    // closing stops after the toggle's own label.
    Container->SetActive(!Container->Active());
    SetTextOf(DebugToggleLabel, "Cheat: " + OnOrOff(IsVisible()));
    if (!IsVisible()) return;
    RefreshTestGroupStats();
    RefreshConfigGroupStats();
    RefreshSwitches();
}

void CheatController::SubmitCash() {
    // For a bad entry AmountIn has already shown its message, and the cash stays as it is.
    if (auto cash = AmountIn<double>(*CashInput)) SetCash(*cash);
}

void CheatController::SubmitReferralCount() {
    if (auto count = AmountIn<int>(*ReferralInput)) SetReferralCount(*count);
}

void CheatController::EditTestGroups() { EditTestGroupsCheatPanel->Show(); }

void CheatController::ResetTestGroupAssignements() {
    // The old assignments have to go before the check, so that it starts from an empty list. The
    // label comes last, to show the outcome.
    gameState()->TestGroupDatas.clear();
    TestGroupManager::CheckGroupAssignment();
    RefreshTestGroupStats();
}

void CheatController::ToggleConfigGroupAssignment() {
    // Whichever group is assigned, not just "dev", gives way to the empty name, which the label
    // shows as "default". Without a group, "dev" is assigned.
    GameConfigGroupManager::AssignConfigGroup(GameConfigGroupManager::HasAssignedConfigGroup() ? "" : "dev",
                                              "QA");
    // The dots are there to be kept: RefreshConfigGroupStats fills in a version just where the
    // string is empty, so it won't show the versions of the config that is still loaded.
    // OnConfigReloaded empties both strings, and then the new versions are read.
    displayConfigVersion = displayBalanceVersion = "...";
    RefreshConfigGroupStats();
}

void CheatController::ToggleAutoQuality() {
    // Turning automatic off pins the quality in use at this moment; turning it on stores -1 again.
    services().preferences.SetInt(qualityKey, IsQualityAutomatic() ? int(atlases().quality()) : automatic);
    RefreshSwitches();
}

void CheatController::ToggleConsoleCheat() {
    DebugConsole::SetWanted(!DebugConsole::IsWanted());
    RefreshSwitches();
}

void CheatController::ToggleMemoryStats() { MemoryStatsUIPanel->ToggleUI(); }

void CheatController::CheckConfig() {
    ConfigValidator::InitiateConfigTests();
    // The total is read as soon as the call returns, so this relies on the tests being finished by
    // then.
    overlayMessage()->Show("Errors Found: " + std::to_string(ConfigValidator::totalErrors));
}

void CheatController::CheckRFM() {
    SegmentationManager::Instance()->GetSegmentationValueFromServer([](const SegmentationValue& value) {
        // The answer comes through a callback, by which time the overlay may be gone, hence the
        // test. The callback captures nothing, so it doesn't depend on this panel still being
        // there.
        if (auto overlay = overlayMessage()) overlay->Show("RFM Value is: " + value.GetRFMString());
    });
}

void CheatController::GameStateToClipboard() {
    // Saving comes first, so that the copied text is that of the state just saved.
    GameStateSaveManager::Instance()->Save();
    services().device.CopyText(gameState()->JSON());
    overlayMessage()->Show("Game state copied to clipboard");
}

void CheatController::EventPlayTestDataToClipboard() {
    std::string rows = EventPlaytestStatsRecorder::CurrentSnapshotData();
    // Without recorded rows the clipboard keeps what it had, and the message tells how to get
    // some.
    if (rows.empty()) return overlayMessage()->Show("Start event with Playtest data recording enabled");
    services().device.CopyText(rows);
    overlayMessage()->Show("Copied PlayTest Data to clipboard");
}

void CheatController::TriggerReview() { PopupRateUs::Instance()->Show(); }

void CheatController::AdMediationDebug() { overlayMessage()->Show("This video network has no debugger"); }

std::string CheatController::PendingQuickSaveToLoadJson() {
    // The copy in memory goes first; the stored one serves when this object has not been given
    // any, as after a restart.
    return _pendingQuickSave.empty() ? services().preferences.GetText(quickSaveKey) : _pendingQuickSave;
}

void CheatController::SetPendingQuickSaveToLoadJson(const std::string& json) {
    // Both copies are written together, so an empty text clears both and the getter has no older
    // save to fall back on.
    _pendingQuickSave = json;
    services().preferences.SetText(quickSaveKey, json);
}

void CheatController::OnConfigReloaded() {
    if (!Container || !IsVisible()) return;
    // Emptying the strings makes the refresh read both versions from the reloaded config;
    // otherwise it would keep the old ones or the dots.
    displayConfigVersion = displayBalanceVersion = "";
    RefreshConfigGroupStats();
}

void CheatController::RefreshTestGroupStats() {
    std::string text;
    for (const TestGroupSetting& test : gameSettingsManager()->Settings().TestGroups) {
        if (!test.IsLive()) continue;
        // The comma goes before each entry but the first. With live tests A and B and a player in
        // A alone, the label reads "A:1, B:0", the 1 in green and the 0 in red.
        if (!text.empty()) text += ", ";
        text +=
            test.TestId + ":" +
            (TestGroupManager::IsInGroup(test.TestId) ? "<color=green>1</color>" : "<color=red>0</color>");
    }
    SetTextOf(TestGroupsLabel, text);
}

void CheatController::RefreshConfigGroupStats() {
    // The two version strings work as a small cache: a filled one is shown as it stands until
    // someone empties it.
    if (displayConfigVersion.empty()) displayConfigVersion = gameSettingsManager()->Settings().SettingID;
    // Without a balance for the current location, the balance version is left as it was.
    if (auto balance = gameSettingsManager()->CurrentLocationBalanceSetting();
        balance && displayBalanceVersion.empty())
        displayBalanceVersion = balance->VersionId;
    std::string group = GameConfigGroupManager::AssignedConfigGroup();
    SetTextOf(ConfigGroupLabel, "Group: <color=#41FFFF>" + (group.empty() ? "default" : group) +
                                    "</color>\nVersion: " + displayConfigVersion +
                                    "\nBalance: " + displayBalanceVersion);

    auto event = EventManager::LiveOrActiveEventSetting();
    // There may be no event, or an event without a balance; either way the label is cleared, so
    // that no earlier event's version stays on it.
    auto balance = event ? event->BalanceSettings() : nullptr;
    SetTextOf(EventBalanceLabel, balance ? "Bal Ver: <color=#41FFFF>" + balance->VersionId : "");
    SetTextOf(AddressableBundleLabel,
              "Asset Bundle: <color=#41FFFF>" + defaultSettings()->AddressablesVersion());
}

// Reads each switch back from where it is kept, in the preferences, the game state or the console,
// and holds no copy here. Whatever changes one of them has to call this afterwards, or the label
// stays behind until the panel is next opened.
void CheatController::RefreshSwitches() {
    SetTextOf(AutoQualityLabel, "Auto-detect Quality:\n" + OnOrOff(IsQualityAutomatic()));
    SetTextOf(ToggleServerLabel, gameState()->HasDevServerToggledOn ? "Server:\nDev" : "Server:\nProd");
    SetTextOf(ConsoleLable, "Console:\n" + OnOrOff(DebugConsole::IsWanted()));
}
