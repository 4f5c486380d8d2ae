#pragma once

#include "game/core/singleton.h"

class TextRenderer;

// A short text in front of everything, which grows in, stays a moment and goes.
class OverlayMessage : public Component {
public:
    static void BaseLayout(auto d) { d.Field("Message", &OverlayMessage::Message); }

    Ref<TextRenderer> Message;

    // Everything that it consists of grows and shrinks with it, so its pictures lie side by side.
    void SetAlpha(float alpha);
    virtual void Appear();
    void OnEnable() { Appear(); }
};

// The game's way to tell the player something in passing.
class OverlayMessageManager : public Singleton<OverlayMessageManager> {
public:
    static void Layout(Describe<OverlayMessageManager> d) {
        d.Field("OverlayMessagePreset", &OverlayMessageManager::OverlayMessagePreset);
    }

    Ref<OverlayMessage> OverlayMessagePreset;

    // An empty text shows nothing.
    void Show(const std::string& message);
    // From another template, which may have a text of its own.
    OverlayMessage& Show(const OverlayMessage& messagePrefab, const std::string& message, bool playSound);

    void Wake();
};
