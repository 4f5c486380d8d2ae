#include "game/core/build_info_manager.h"
#include "game/devtools/cheat_controller.h"
#include "game/devtools/config_validator.h"
#include "game/devtools/debug_console.h"
#include "game/devtools/debug_labels.h"
#include "game/devtools/dev_tools.h"
#include "game/devtools/development_hooks.h"
#include "game/devtools/edit_test_groups_cheat_panel.h"
#include "game/devtools/event_playtest_stats_recorder.h"
#include "game/devtools/fake_touch_input_controller.h"
#include "game/devtools/memory_stats_ui.h"
#include "game/devtools/nav_diagnostics.h"
#include "game/devtools/phone_mask.h"
#include "game/devtools/placeholder_panels.h"
#include "game/devtools/player_stats_snapshot.h"
#include "game/devtools/position_inspectors.h"
#include "game/devtools/screenshot_capturer.h"

void RegisterDevTools() {
    // Comes before the first registration, so that the mode is already set when any of the types
    // below becomes known.
    BuildInfoManager::EnterDevelopmentMode();
    RegisterComponent<CheatController>();
    // A new tool needs a line here and its header above. Several types, such as FPSLabel, come
    // from a header that bears another name.
    RegisterComponent<EditTestGroupsCheatPanel>();
    RegisterComponent<EditTestGroupListItem>();
    RegisterComponent<MemoryStatsUI>();
    RegisterComponent<JumpToLevelFlowCheatUI>();
    RegisterComponent<TestEventFlowCheatUI>();
    RegisterComponent<TestEventFlowNotesUI>();
    RegisterComponent<TimeMachineCheatUI>();
    RegisterComponent<EventPlaytestStatsRecorder>();
    RegisterComponent<GameplayStatsRecorder>();
    RegisterComponent<ConfigValidator>();
    RegisterComponent<DebugConsole>();
    RegisterComponent<AdminJSHook>();
    RegisterComponent<DevOnlyComponent>();
    RegisterComponent<GameKitHook>();
    RegisterComponent<PhoneMask>();
    RegisterComponent<NavMeshAgentDiagnostic>();
    RegisterComponent<NavMeshAgentStuckDetector>();
    RegisterComponent<ScreenshotCapturer>();
    RegisterComponent<FPSLabel>();
    RegisterComponent<PPSLabel>();
    RegisterComponent<GlobalPositionInspector>();
    RegisterComponent<ScreenPositionInspector>();
    RegisterComponent<FakeTouchInputController>();
}
