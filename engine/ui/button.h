#pragma once

#include "engine/draw/image.h"
#include "engine/draw/nudged.h"
#include "engine/signal.h"
#include "engine/ui/pointer_event.h"

// Something to press. While a finger holds it, or it rests, it lies a little lower. A finger means what the
// player has seen there for a moment: the second click of a double click goes for nothing, unless the button
// is made for quick hands, and one that is costly has to have lain there itself.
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
            .Field("Costly", &Button::Costly)
            .Field("Rest", &Button::rest)
            .Field("Graphic", &Button::graphic)
            .Field("DisabledSprite", &Button::disabledSprite);
    }

    // It spends, chooses, opens or closes something. To be set while the button is off.
    bool Costly = false;

    // For listeners in the code; those of the layout are called first.
    Signal<> OnClick;
    // Calls all listeners, as a click does.
    void Click();

    // Whether it can be pressed. One that can't shows its grey sprite, or a dull colour.
    bool Interactable() const { return interactable; }
    void SetInteractable(bool on);
    // Whether a finger that lands there now means this button, and what it does now.
    bool IsMeantAt(Vec2 pixel) const;
    // What it buys. A costly one counts as another button then, which has only just appeared.
    void StandFor(const void* thing);
    // Whether there is a costly one, which is watched all the time that it shows.
    static bool AnyCostly() { return costlyOnes > 0; }
    // A finger holds it, and is still on it.
    bool IsPressed() const;

    // Its picture: that of its own object unless the layout names another.
    Ref<Image> Graphic() const { return graphic ? graphic : Get<Image>(); }

    void Wake() { object().AddRect(); }
    void OnEnable();
    void OnDisable();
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
    double rest = 0;              // seconds from a click to the next one, where others wait less
    bool isHasty = false;         // the last finger meant something else
    double landed = 0;            // when that finger did, in the time of Looks
    double since = -1;            // when the finger of its last click did, or it began to stand for its thing
    const void* thing = nullptr;  // what it buys
    Ref<Image> graphic;
    const Sprite* disabledSprite = nullptr;
    const Sprite* enabledSprite = nullptr;
    std::optional<int> finger;
    int fingers = 0;  // that rest on it

    static inline int costlyOnes = 0;
};
