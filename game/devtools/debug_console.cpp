/*
 * Brings the log's errors from whichever thread wrote them onto the screen. The listener set in
 * Wake puts them into a locked inbox, Update empties it once a frame, and LogConsole adds each to
 * two texts: a coloured one to show and a plain one to copy. Whether the console shows is kept in
 * the preferences.
 */
#include "game/devtools/debug_console.h"

#include <mutex>

#include "engine/draw/image.h"
#include "engine/text/rich_text.h"
#include "engine/text/text_renderer.h"
#include "game/core/build_info_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/ui/overlay_message.h"
#include "services/services.h"

namespace {

constexpr const char* wantedKey = "ShowConsole";

}  // namespace

// Errors come from any thread, also from one that is still logging when the console ends.
struct DebugConsole::Inbox {
    void Put(const std::string& error) {
        std::lock_guard lock(mutex);
        errors.push_back(error);
    }
    std::vector<std::string> Take() {
        std::lock_guard lock(mutex);
        // Hands over the whole list and leaves an empty one. The lock is held only for the
        // exchange, so an error logged while the others are being shown can still be put in and
        // waits for the next Take.
        return std::exchange(errors, {});
    }

private:
    std::mutex mutex;
    std::vector<std::string> errors;
};

void DebugConsole::Layout(Describe<DebugConsole> d) {
    d.Field("ConsoleText", &DebugConsole::_consoleText)
        .Field("ConsoleBtnText", &DebugConsole::_consoleBtnText)
        .Field("ConsoleBtnOutline", &DebugConsole::_consoleBtnOutline)
        .Field("ConsoleHandle", &DebugConsole::_consoleHandle)
        .Action("ToggleConsoleOpen", &DebugConsole::ToggleConsoleOpen)
        .Action("CopyPressed", &DebugConsole::CopyPressed)
        .Action("ClearPressed", &DebugConsole::ClearPressed);
}

bool DebugConsole::IsWanted() { return services().preferences.GetInt(wantedKey) == 1; }

void DebugConsole::SetWanted(bool wanted) {
    // Off is stored as -1, and IsWanted accepts nothing but 1.
    services().preferences.SetInt(wantedKey, wanted ? 1 : -1);
    if (auto console = world().Find<DebugConsole>(true)) console->object().SetActive(wanted);
}

void DebugConsole::Wake() {
    inbox = std::make_shared<Inbox>();
    // Taking the listener out is how its predecessor is learned, which the new one must hold
    // before it is set.
    former = SetLogListener(nullptr);
    // The listener holds the inbox and not the console, so a thread still inside it after
    // OnDestroy writes to memory that lives on.
    SetLogListener([inbox = inbox, former = former](LogLevel level, const std::string& line) {
        if (level == LogLevel::Error) inbox->Put(line);
        if (former) former(level, line);
    });
}

void DebugConsole::Start() {
    _consoleHandle->SetActive(false);
    object().SetActive(IsWanted());
}

// Our log knows no stack traces.
void DebugConsole::Update() {
    for (const std::string& error : inbox->Take()) LogConsole(error, "", LogLevel::Error);
}

void DebugConsole::LogConsole(const std::string& message, const std::string& stackTrace, LogLevel level) {
    if (level != LogLevel::Error) return;
    // Tags are removed here, or those in a message could upset the colouring around it.
    _consoleOutputLog.insert(0, "> <color=red>" + WithoutTags(message) + "</color>\n" + stackTrace + "\n");
    _consoleLog.insert(0, "> " + message + "\n" + stackTrace + "\n");
    _consoleText->SetText(_consoleOutputLog);
    DisplayErrorDetected(true);
}

void DebugConsole::DisplayErrorDetected(bool isDetected) {
    Color color = Color::Hex(isDetected ? 0xff0000 : 0x00ff00);
    _consoleBtnText->SetColor(color);
    _consoleBtnOutline->SetColor(color);
}

std::string DebugConsole::Report() const {
    return "PID: " + gameState()->PlayerID() + "\nPlatform: " + BuildInfoManager::Platform() +
           "\nBuild Version: " + BuildInfoManager::VersionString() +
           "\nConfig: " + gameSettingsManager()->Settings().SettingID +
           "\nAsset Version: " + defaultSettings()->AddressablesVersion() + "\n\n" + _consoleLog;
}

void DebugConsole::CopyPressed() {
    services().device.CopyText(Report());
    if (auto overlay = overlayMessage()) overlay->Show("Console Copied!");
}

void DebugConsole::ClearPressed() {
    // Errors still in the inbox aren't cleared; the next Update shows them and turns the button
    // red again.
    _consoleOutputLog = _consoleLog = "";
    _consoleText->SetText("");
    DisplayErrorDetected(false);
}
