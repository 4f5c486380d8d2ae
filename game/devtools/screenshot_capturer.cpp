/*
 * On a key press, lays out the interface at the picture's size, draws the world apart from the
 * screen and saves the result as a PNG file.
 */
#include "game/devtools/screenshot_capturer.h"

#include "engine/draw/graphics.h"
#include "engine/engine.h"
#include "engine/log.h"
#include "engine/touch/input.h"
#include "engine/ui/arranging.h"
#include "services/services.h"

void ScreenshotCapturer::Update() {
    if (input().KeyWentDown(Key::P) && graphics().IsOpen()) Capture();
}

// The interface is arranged for the picture, and then for the screen again.
void ScreenshotCapturer::Capture() {
    if (filenamePrefix.find_first_of("/\\") != std::string::npos)
        return LogError("ScreenshotCapturer.Capture: the prefix " + filenamePrefix + " is no file name");
    // The first picture is screenshot_0.png by default. The number rises even if saving fails.
    std::string file =
        services().files.Folder() / (filenamePrefix + "_" + std::to_string(screenshotCount++) + ".png");
    graphics().DrawApart(width, height, [&] {
        RebuildNow();
        DrawWorld();
        if (graphics().Save(file)) Log("Screenshot saved to: " + file);
    });
    RebuildNow();
}
