#pragma once

#include "engine/math/vec.h"
#include "engine/prefix.h"

union SDL_Event;

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

// A finger on the screen, or the mouse with its button held. A touch that has ended stays for one frame.
struct Touch {
    int FingerId = 0;
    Vec2 Position;  // in pixels from the lower left corner
    TouchPhase Phase = TouchPhase::Began;
    int TapCount = 1;  // how many there were here in quick succession

    bool IsOver() const { return Phase == TouchPhase::Ended || Phase == TouchPhase::Cancelled; }
};

// What the mouse wheel has done in a frame.
struct WheelTurn {
    Vec2 Position;  // of the mouse, in pixels
    Vec2 Way;       // to the right and up, in units of the interface
};

// The keys that the game knows; a phone's back key is Escape.
enum class Key : uint8_t { Escape, Return, Backspace, Delete, Left, Right, Up, Down, Home, End, P, R, V };

// What the player does with fingers, mouse and keys, frame by frame.
class Input {
public:
    // The first one is the primary finger.
    const std::vector<Touch>& Touches() const { return touches; }
    // That went down in this frame.
    const std::vector<Key>& Keys() const { return keys; }
    bool KeyWentDown(Key key) const { return std::find(keys.begin(), keys.end(), key) != keys.end(); }
    // Typed or pasted since the last frame.
    const std::string& TypedText() const { return text; }
    // Keeps the keys of this frame from everyone who asks later, as a text field does that is written in.
    void TakeKeys();

    // Where nobody holds anything, since that would move away under his finger.
    const WheelTurn& Wheel() const { return wheel; }
    // Keeps the wheel of this frame from everyone who asks later, as the list does that it has moved.
    void TakeWheel() { wheel = {}; }

    // What happens, told by the window or by a test. It shows from the next frame on, each finger's landing
    // for a frame of its own, so that the shortest tap is seen.
    void FingerDown(int finger, Vec2 pixel) { waiting.push_back({finger, pixel, TouchPhase::Began}); }
    void FingerMoved(int finger, Vec2 pixel) { waiting.push_back({finger, pixel, TouchPhase::Moved}); }
    void FingerUp(int finger, Vec2 pixel) { waiting.push_back({finger, pixel, TouchPhase::Ended}); }
    void CancelTouches();
    void WheelTurned(Vec2 pixel, Vec2 notches);
    void KeyDown(Key key) { waitingKeys.push_back(key); }
    void Type(std::string_view typed) { waitingText += typed; }
    void Hear(const SDL_Event& event);

    // The step of a frame, called by the engine.
    void BeginFrame();
    // Forgets everything, for a fresh start.
    void Clear() { *this = {}; }

private:
    bool Apply(const Touch& news);
    int CountTaps(const Touch& landing);
    int NumberOf(int64_t finger);
    void HearKey(int code, int held);

    std::vector<Touch> touches, waiting;
    WheelTurn wheel, waitingWheel;
    std::vector<Key> keys, waitingKeys;
    std::string text, waitingText;
    Touch lastLanding;
    double lastLandingTime = -1;
    std::vector<int64_t> fingers;  // as the system counts them, by our numbers
};

Input& input();
