#pragma once

#include "engine/log.h"
#include "game/core/base_component.h"

class Image;
class TextRenderer;

// The log's errors on the screen, the newest first, behind a button that turns red with the first of them. It
// listens also while it is switched off, and passes every line on to whoever listened before it.
class DebugConsole : public BaseComponent {
public:
    static void Layout(Describe<DebugConsole> d);

    // Whether the console shows, in this run and the next.
    static bool IsWanted();
    static void SetWanted(bool wanted);

    void LogConsole(const std::string& message, const std::string& stackTrace, LogLevel level);
    void DisplayErrorDetected(bool isDetected);
    void ToggleConsoleOpen() { _consoleHandle->SetActive(!_consoleHandle->Active()); }
    // The errors as plain text, below what tells the player and his build.
    std::string Report() const;
    void CopyPressed();
    void ClearPressed();

    void Wake();
    void Start();
    void Update();
    void OnDestroy() { SetLogListener(former); }

private:
    struct Inbox;

    Ref<TextRenderer> _consoleText, _consoleBtnText;
    Ref<Image> _consoleBtnOutline;
    Ref<Object> _consoleHandle;
    std::string _consoleOutputLog, _consoleLog;  // with colours, and without

    std::shared_ptr<Inbox> inbox;
    LogListener former;
};
