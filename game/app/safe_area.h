#pragma once

#include "game/core/base_component.h"

enum class PlatformSupported { Both, Android_Only, iOS_Only };

// Keeps a canvas clear of a phone's notch and rounded corners, by its anchors. Of the two sides it gives up
// only the one where the notch is as the phone is held.
class SafeAreaFitter : public BaseComponent {
public:
    static void Layout(Describe<SafeAreaFitter> d);

    PlatformSupported Platforms = PlatformSupported::Both;
    bool UseHorizontalSafeArea = true, UseVerticalSafeArea = true;
    Vec2 Padding;                          // further pixels, beside the notch and at the top
    std::vector<Ref<Object>> ExemptRects;  // they stay as large as the screen

    // Does nothing on a screen that is all safe.
    void FitToSafeArea();

    void Wake();

private:
    void GameEvent_OnSceneOrientationChanged(int) { FitToSafeArea(); }
    bool RequiresSafeArea() const;
    // In pixels.
    Box GetConstrainedSafeArea() const;
};

enum class OffsetBorder { Bottom, Left, Right };

// Moves one edge of an element by the unsafe strip at the screen's bottom or left, once.
class SafeAreaWorldSpaceOffset : public BaseComponent {
public:
    static void Layout(Describe<SafeAreaWorldSpaceOffset> d) {
        d.Field("Border", &SafeAreaWorldSpaceOffset::Border);
    }

    OffsetBorder Border = OffsetBorder::Bottom;

    void Wake();
};
