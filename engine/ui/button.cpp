/*
 * Turns pointer events into clicks. A landing settles in isHasty whether the finger means this
 * button, the lifting takes it off the count, and the click that follows asks Answers before it
 * runs the listeners. The time in since, set by a click or by a new thing on a costly button,
 * holds back the next press.
 */
#include "engine/ui/button.h"

#include "engine/draw/alpha_group.h"
#include "engine/draw/camera.h"
#include "engine/object/world.h"
#include "engine/touch/input.h"
#include "engine/ui/looks.h"

namespace {

constexpr Vec2 sinking{0, -7};
constexpr Color dull = Color::Hex(0xa8a0b4);

}  // namespace

void Button::Click() {
    // Works on a copy, so a listener may change the list while the loop runs.
    auto all = actions;
    for (const Action& action : all) Guarded(this, action);
    Guarded(this, [&] { OnClick(); });
}

void Button::SetInteractable(bool on) {
    if (std::exchange(interactable, on) != on) ShowWhetherInteractable();
}

// What the code has changed about the picture meanwhile stays.
void Button::ShowWhetherInteractable() {
    Ref<Image> picture = Graphic();
    if (!picture) return;
    if (!disabledSprite) {
        if (!interactable && picture->color() == Color()) picture->SetColor(dull);
        if (interactable && picture->color() == dull) picture->SetColor({});
    } else if (!interactable && picture->sprite() != disabledSprite) {
        enabledSprite = picture->sprite();
        picture->SetSprite(disabledSprite);
    } else if (interactable && picture->sprite() == disabledSprite && enabledSprite) {
        picture->SetSprite(enabledSprite);
    }
}

bool Button::IsPressed() const {
    if (!finger || !Running()) return false;
    for (const Touch& touch : input().Touches())
        if (touch.FingerId == *finger && !touch.IsOver())
            return object().rect().Contains(MainView().ToWorld(touch.Position));
    return false;
}

bool Button::IsMeantAt(Vec2 pixel) const {
    if (quick) return true;
    // With a rest of 2 and a last click at 10, a finger at 11.5 is refused.
    if (Looks::Now() - since < std::max(rest, Looks::Moment)) return false;
    return !Costly || (Looks::HaveShown(since) && Looks::Show(object(), pixel));
}

void Button::StandFor(const void* next) {
    if (std::exchange(thing, next) != next && Costly) since = Looks::Now();
}

bool Button::Answers() const {
    if (!interactable || isHasty || !Running()) return false;
    for (Ref<AlphaGroup> group = GetAbove<AlphaGroup>(); group;) {
        if (!group->Interactable && group->Running()) return false;
        Ref<Object> above = group->object().Parent();
        group = above ? above->GetAbove<AlphaGroup>() : nullptr;
    }
    return true;
}

void Button::OnEnable() {
    ShowWhetherInteractable();
    costlyOnes += Costly;
}

void Button::OnDisable() {
    finger.reset();
    // A button that is off hears of no lifting, so the count starts afresh.
    fingers = 0;
    costlyOnes -= Costly;
}

void Button::OnPointerDown(PointerEvent& event) {
    isHasty = !IsMeantAt(event.Position);
    landed = Looks::Now();
    ++fingers;
    if (Answers()) finger = event.FingerId;
}

void Button::OnPointerUp(PointerEvent&) {
    finger.reset();
    // A finger that landed before the button went off and on again would take the count to -1.
    fingers = std::max(fingers - 1, 0);
}

void Button::OnPointerClick(PointerEvent&) {
    if (!Answers()) return;
    // Set before Click, so that a listener calling StandFor can still move it on.
    since = landed;
    // The lifting has already been counted: of two fingers the first leaves 1 here, and the second
    // then fails in Answers.
    isHasty = !quick && fingers > 0;  // a second one that landed together with this one presses nothing
    Click();
}

Vec2 Button::Nudge() const { return IsPressed() || Looks::Now() - since < rest ? sinking : Vec2{}; }
