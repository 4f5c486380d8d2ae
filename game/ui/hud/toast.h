#pragma once

#include "engine/draw/sprite.h"
#include "engine/math/color.h"
#include "game/core/singleton.h"

#include <deque>

class Image;
class PoolManager;
class TextRenderer;

// A card at the edge of the screen with a picture and a text, which goes after three seconds.
class Toast : public Component {
public:
    static void Layout(Describe<Toast> d);

    Ref<TextRenderer> Message;
    Ref<Image> Icon;

    // Without a picture it has the manager's.
    void Create(const std::string& message, const Sprite* icon = nullptr, Color iconColor = {});
    // Out of sight, for the next time.
    void Reset();

    float Alpha() const;
    void SetAlpha(float alpha);

    void OnEnable();

private:
    std::string AnimID() const { return "ToastItem-" + object().Name(); }
};

// Lets toasts in one after another, at most one a frame; the newest stands at the edge and pushes the others
// on.
class ToastManager : public Singleton<ToastManager> {
public:
    static void Layout(Describe<ToastManager> d);

    void CreateToast(const Sprite* icon, const std::string& message, Color iconColor = {});
    void RestoreToastObject(Object& toast);

    const Sprite* DefaultIcon = nullptr;

    void Update();

private:
    struct ToastData {
        const Sprite* Icon;
        Color IconColor;
        std::string Message;
    };

    Ref<Object> FreeToast();
    void MakeRoom() const;

    Ref<::PoolManager> PoolManager;
    Ref<Toast> ToastPreset;  // its size gives the distance between them
    float yOffsetIfEvent = 0;
    std::deque<ToastData> ToastToCreate;
    std::vector<Ref<Object>> ActiveToastObjects;  // the oldest first
};
