/*
 * Shows and hides a popup by switching its content child on or off, then informs the controller
 * and the rest of the game. In both directions the content changes first, then come the sound, the
 * subclass's hook, the new canvas orders and finally the events, so listeners find visibility and
 * order settled. A missing sound manager or controller is passed over.
 */
#include "game/ui/popups/popup_base.h"

#include "engine/object/world.h"
#include "game/core/game_events.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/sound_manager.h"
#include "game/ui/tooltip_component.h"

namespace {

void PlayIfNamed(const std::string& sound) {
    if (auto player = SoundManager::Instance(); player && !sound.empty()) player->Play(sound);
}

void RefreshOrder() {
    if (auto controller = PopupController::Instance()) controller->RefreshPopupOrder();
}

}  // namespace

bool PopupBase::IsVisible() const {
    Ref<Object> content = ContentRoot();
    return content && content->ActiveInTree();
}

Ref<Canvas> PopupBase::RootCanvas() const {
    Ref<Object> content = ContentRoot();
    return content ? content->Get<Canvas>() : nullptr;
}

Ref<Object> PopupBase::Frame() const {
    Ref<Object> content = ContentRoot();
    return content ? content->Child("Frame") : nullptr;
}

bool PopupBase::IsShowAnimationPlaying() const {
    Ref<ClipPlayer> animation = ShowAnimation();
    return animation && animation->IsPlaying();
}

void PopupBase::Show() {
    OnBeforeShow();
    // As the last sibling it comes after the others when the controller hands out rising canvas
    // orders.
    if (Ref<Object> parent = object().Parent()) object().SetIndex(parent->ChildCount() - 1);
    if (Ref<ClipPlayer> animation = ShowAnimation(); animation && UseShowAnimation) {
        // Set while the content may still be off, so the panel doesn't flash at full size before
        // the clip scales it. A popup with a ClipPlayer and UseShowAnimation on needs a child
        // named "Frame".
        Frame()->SetLocalScale(0);
        animation->Play();
    }
    ContentRoot()->SetActive(true);
    PlayIfNamed(ShowSoundName);
    if (HideTooltipsOnShow)
        for (TooltipComponent* tooltip : AllBelow<TooltipComponent>()) tooltip->Hide();
    OnShow();
    RefreshOrder();
    GameEvents::Trigger_PopupStateChanged();
}

void PopupBase::Hide() {
    // Stamped first, so that OnHide and the event listeners already read the new time.
    if (auto controller = PopupController::Instance()) controller->TimePopupHidden = world().Frame().RealNow;
    ContentRoot()->SetActive(false);
    PlayIfNamed(HideSoundName);
    OnHide();
    RefreshOrder();
    GameEvents::Trigger_PopupHidden();
    GameEvents::Trigger_PopupStateChanged();
}

void PopupBase::AfterDestroy() {
    if (auto controller = PopupController::Instance()) controller->OnPopupDestroyed();
}
