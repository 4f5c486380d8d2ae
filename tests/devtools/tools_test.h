#pragma once

#include "engine/text/text_renderer.h"
#include "game/data/state/game_state.h"
#include "game/devtools/dev_tools.h"
#include "tests/support/game_test.h"

// A test of the game as the developers' program has it.
class ToolsTest : public GameTest {
protected:
    static constexpr const char* Panel = "Developer Tools/Cheats/Panel/";

    ToolsTest() { InstallDevTools(); }

    static GameState& Game() { return *GameAccess::gameState(); }

    static Object& InPanel(const std::string& path) { return At(Panel + path); }
    static Object& Cheat(const std::string& path) { return InPanel("List/Rows/" + path); }
    static void OpenPanel() {
        Play(0.1);
        if (!InPanel(".").Active()) Tap("Developer Tools/Cheats/Button");
    }
    // By its group and name: "Money/Add Cash".
    static void Press(const std::string& cheat) {
        OpenPanel();
        Tap(Cheat(cheat));
    }

    // The overlay message shown last.
    static std::string Message() {
        auto texts = At("Notices/Messages").AllBelow<TextRenderer>();
        return texts.empty() ? "" : texts.back()->text();
    }
};
