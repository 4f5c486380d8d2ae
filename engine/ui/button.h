#pragma once

#include "engine/draw/image.h"
#include "engine/draw/nudged.h"
#include "engine/signal.h"
#include "engine/ui/pointer_event.h"

// Something to press. While a finger holds it, it sinks a little.
class Button : public Component,
               public IPointerDownHandler,
               public IPointerUpHandler,
               public IPointerClickHandler,
               public Nudged {
public:
    static void BaseLayout(auto d) {
        d.Field("Click", &Button::actions)
            .Field("Interactable", &Button::interactable)
            .Field("Graphic", &Button::graphic)
            .Field("DisabledSprite", &Button::disabledSprite);
    }

    // For listeners in the code; those of the layout are called first.
    Signal<> OnClick;
    // Calls all listeners, as a click does.
    void Click();

    // Whether it can be pressed. One that can't shows its grey sprite, or a dull colour.
    bool Interactable() const { return interactable; }
    void SetInteractable(bool on);
    // A finger holds it, and is still on it.
    bool IsPressed() const;

    // Its picture: that of its own object unless the layout names another.
    Ref<Image> Graphic() const { return graphic ? graphic : Get<Image>(); }

    void Wake() { object().AddRect(); }
    void OnEnable() { ShowWhetherInteractable(); }
    void OnDisable() { finger.reset(); }
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;
    Vec2 Nudge() const override;

private:
    // Also not inside an alpha group that answers no touches.
    bool Answers() const;
    void ShowWhetherInteractable();

    std::vector<Action> actions;
    bool interactable = true;
    Ref<Image> graphic;
    const Sprite* disabledSprite = nullptr;
    const Sprite* enabledSprite = nullptr;
    std::optional<int> finger;
};
