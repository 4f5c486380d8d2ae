#pragma once

#include "engine/object/object.h"

// At the key P it draws what the camera sees into a numbered picture in the data folder, at a size of its
// own.
class ScreenshotCapturer : public Component {
public:
    static void Layout(Describe<ScreenshotCapturer> d) {
        d.Field("Width", &ScreenshotCapturer::width)
            .Field("Height", &ScreenshotCapturer::height)
            .Field("FilenamePrefix", &ScreenshotCapturer::filenamePrefix);
    }

    int width = 1080, height = 1920;
    std::string filenamePrefix = "screenshot";  // a name, never a path

    void Update();

private:
    void Capture();

    int screenshotCount = 0;
};
