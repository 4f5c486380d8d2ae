#pragma once

#include "engine/text/text_renderer.h"
#include "engine/touch/input.h"
#include "game/data/state/game_state.h"
#include "game/ui/overlay_message.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/test_mail.h"

// The whole game, with what a player does on the screens of his account.
class AccountTest : public GameTest, protected GameAccess {
protected:
    static std::string Body(const std::string& popup) {
        return "Popups/" + popup + " Popup/Content/Frame/Body/";
    }
    static bool Shows(const std::string& popup) { return IsActive("Popups/" + popup + " Popup/Content"); }

    // Into the field that has the focus, and Return.
    static void Enter(std::string_view text) {
        input().Type(text);
        Play(0.1);
        input().KeyDown(Key::Return);
        Play(0.5);
    }

    // The latest message in passing; empty when none shows.
    static std::string Overlay() {
        auto messages = overlayMessage()->AllBelow<OverlayMessage>();
        return messages.empty() ? "" : messages.back()->Message->text();
    }

    static int Reported(std::string_view event) {
        return int(std::ranges::count_if(services().recorder.Entries(), [&](auto& entry) {
            return entry.service == "engine-analytics" && entry.name == event;
        }));
    }

    // The ways in which a backend fails.
    static std::vector<LocalBackend::Manner> Failures() {
        return {{.delay = std::numeric_limits<double>::infinity()},
                {.status = 500},
                {.body = "<html>"},
                {.body = R"({"data": {"friend": 7, "friends": "all", "rewards": 3, "url": ""}})"}};
    }
};
