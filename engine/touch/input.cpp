/*
 * Collects what SDL reports of fingers, wheel and keys, and shows it to the game frame by frame.
 * Hear translates events and fills the waiting members; BeginFrame moves these into the ones that
 * the game reads, which then hold still for the frame unless someone takes keys or wheel. Touch
 * news passes through Apply, which can put it off to a later frame, while wheel, keys and text are
 * handed over whole.
 */
#include "engine/touch/input.h"

#include <SDL.h>

#include "engine/clock.h"
#include "engine/draw/screen.h"

namespace {

constexpr std::pair<SDL_Keycode, Key> knownKeys[] = {{SDLK_ESCAPE, Key::Escape},
                                                     {SDLK_AC_BACK, Key::Escape},
                                                     {SDLK_RETURN, Key::Return},
                                                     {SDLK_KP_ENTER, Key::Return},
                                                     {SDLK_BACKSPACE, Key::Backspace},
                                                     {SDLK_DELETE, Key::Delete},
                                                     {SDLK_LEFT, Key::Left},
                                                     {SDLK_RIGHT, Key::Right},
                                                     {SDLK_UP, Key::Up},
                                                     {SDLK_DOWN, Key::Down},
                                                     {SDLK_HOME, Key::Home},
                                                     {SDLK_END, Key::End},
                                                     {SDLK_p, Key::P},
                                                     {SDLK_r, Key::R},
                                                     {SDLK_v, Key::V}};

constexpr int64_t noFinger = -1;
constexpr double quick = 0.3;  // seconds between taps that count together
constexpr float near = 0.03f;  // and the part of the screen's width between them
constexpr float notch = 150;   // units of the interface that a notch of the wheel moves things

// SDL gives fingers as parts of the window from its upper left corner, so y is turned over: 0.5,
// 0.25 on 1080 by 1920 pixels is 540, 1440.
Vec2 Pixel(float partX, float partY) { return Vec2{partX, 1 - partY} * screen().Size(); }

// The system counts in units of the window, which may not be pixels.
Vec2 MousePixel(Uint32 windowId, int x, int y) {
    // One by one keeps the division valid when no window has that id.
    int width = 1, height = 1;
    if (SDL_Window* window = SDL_GetWindowFromID(windowId)) SDL_GetWindowSize(window, &width, &height);
    return Pixel(float(x) / float(width), float(y) / float(height));
}

std::string Clipboard() {
    char* text = SDL_GetClipboardText();
    // SDL's text must go back through SDL_free, so it is copied first; null becomes an empty
    // string.
    std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

}  // namespace

Input& input() {
    static Input input;
    return input;
}

void Input::TakeKeys() {
    keys.clear();
    text.clear();
}

void Input::CancelTouches() {
    // A landing that still waits is dropped and never shows. Touches already shown end where they
    // are, and later news of those fingers finds no touch and is ignored.
    waiting.clear();
    for (const Touch& touch : touches)
        if (!touch.IsOver()) waiting.push_back({touch.FingerId, touch.Position, TouchPhase::Cancelled});
}

void Input::WheelTurned(Vec2 pixel, Vec2 notches) {
    waitingWheel = {pixel, waitingWheel.Way + notches * notch};
}

void Input::BeginFrame() {
    // Ended touches must leave first, or their fingers couldn't land again in this frame.
    std::erase_if(touches, [](const Touch& touch) { return touch.IsOver(); });
    for (Touch& touch : touches) touch.Phase = TouchPhase::Stationary;
    std::vector<int> held;  // fingers whose further news waits for the next frame
    std::erase_if(waiting, [&](const Touch& news) {
        // A tap queued as Began, Moved, Ended shows its landing now and the rest in the next
        // frame. Held fingers are looked up before Apply runs, so that their news keeps its order.
        bool waits = std::find(held.begin(), held.end(), news.FingerId) != held.end() || !Apply(news);
        if (waits || news.Phase == TouchPhase::Began) held.push_back(news.FingerId);
        return !waits;
    });
    wheel = std::exchange(waitingWheel, {});
    // Turns made while a finger is down are lost, not saved for later.
    if (!touches.empty()) wheel = {};
    keys = std::exchange(waitingKeys, {});
    text = std::exchange(waitingText, {});
}

// False when the finger's last touch has only just ended.
bool Input::Apply(const Touch& news) {
    auto known = std::find_if(touches.begin(), touches.end(),
                              [&](const Touch& touch) { return touch.FingerId == news.FingerId; });
    if (news.Phase == TouchPhase::Began) {
        if (known != touches.end()) return false;
        touches.push_back(news);
        touches.back().TapCount = CountTaps(news);
    } else if (known != touches.end()) {
        // The first end counts; what follows it is used up without effect.
        if (known->IsOver()) return true;
        bool moved = known->Position != news.Position;
        known->Position = news.Position;
        // Moved without a new position leaves the phase alone, so a resting finger stays
        // Stationary.
        if (moved || news.Phase != TouchPhase::Moved) known->Phase = news.Phase;
    }
    return true;
}

int Input::CountTaps(const Touch& landing) {
    double now = Clock::RealSeconds();
    // Each landing is compared with the one before, not with the first: taps at 0, 0.25 and 0.5
    // seconds in one place count 1, 2, 3. On a screen 1080 wide they may lie up to 32 pixels
    // apart.
    bool again = lastLandingTime >= 0 && now - lastLandingTime < quick &&
                 Distance(landing.Position, lastLanding.Position) < near * screen().Size().x;
    int count = again ? lastLanding.TapCount + 1 : 1;
    lastLanding = landing;
    lastLanding.TapCount = count;
    lastLandingTime = now;
    return count;
}

// The lowest number that no other finger has.
int Input::NumberOf(int64_t finger) {
    auto place = std::find(fingers.begin(), fingers.end(), finger);
    // With fingers 70 and 71 as 0 and 1, lifting 70 frees 0 for the next to land, while 71 stays
    // 1.
    if (place == fingers.end()) place = std::find(fingers.begin(), fingers.end(), noFinger);
    if (place == fingers.end()) place = fingers.insert(place, noFinger);
    *place = finger;
    return int(place - fingers.begin());
}

void Input::Hear(const SDL_Event& event) {
    const SDL_MouseWheelEvent& turn = event.wheel;
    const SDL_TouchFingerEvent& finger = event.tfinger;
    switch (event.type) {
        case SDL_MOUSEWHEEL:
            WheelTurned(MousePixel(turn.windowID, turn.mouseX, turn.mouseY), {turn.preciseX, turn.preciseY});
            break;
        case SDL_FINGERDOWN:
            FingerDown(NumberOf(finger.fingerId), Pixel(finger.x, finger.y));
            break;
        case SDL_FINGERMOTION:
            FingerMoved(NumberOf(finger.fingerId), Pixel(finger.x, finger.y));
            break;
        case SDL_FINGERUP: {
            int number = NumberOf(finger.fingerId);
            FingerUp(number, Pixel(finger.x, finger.y));
            // Freed only after FingerUp has used it. If a new finger gets the number at once,
            // Apply holds its landing back until the old touch is gone.
            fingers[size_t(number)] = noFinger;
            break;
        }
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) CancelTouches();
            break;
        case SDL_TEXTINPUT:
            Type(event.text.text);
            break;
        case SDL_KEYDOWN:
            HearKey(event.key.keysym.sym, event.key.keysym.mod);
            break;
    }
}

void Input::HearKey(int code, int held) {
    // Pasting returns before the table is searched, so it doesn't count as the V key too.
    if (code == SDLK_v && held & (KMOD_CTRL | KMOD_GUI)) return Type(Clipboard());
    for (auto& [known, key] : knownKeys)
        if (known == code) KeyDown(key);
}
