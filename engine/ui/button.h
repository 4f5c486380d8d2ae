#pragma once

#include "engine/draw/image.h"
#include "engine/draw/nudged.h"
#include "engine/signal.h"
#include "engine/ui/pointer_event.h"

// Something to press. While a finger holds it, it sinks a little. The second click of a double click goes for
// nothing, unless it is made for quick hands.
class Button : public Component,
               public IPointerDownHandler,
               public IPointerUpHandler,
               public IPointerClickHandler,
               public Nudged {
public:
    static void BaseLayout(auto d) {
        d.Field("Click", &Button::actions)
            .Field("Interactable", &Button::interactable)
            .Field("Quick", &Button::quick)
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
    // Another click now would be the second of two. A hand that taps on steadily has to wait longer before it
    // clicks again what is costly.
    bool WasJustClicked() const;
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
    // Not inside an alpha group that answers no touches, nor to a finger that meant something else.
    bool Answers() const;
    void ShowWhetherInteractable();

    std::vector<Action> actions;
    bool interactable = true, quick = false;
    bool isHasty = false;  // the last finger meant what lay there before
    double clicked = -1;   // in the time of Looks
    Ref<Image> graphic;
    const Sprite* disabledSprite = nullptr;
    const Sprite* enabledSprite = nullptr;
    std::optional<int> finger;
};
