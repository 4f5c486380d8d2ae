/*
 * Queues messages and shows them as cards that slide in, fade in, stand and fade out. CreateToast
 * only fills the queue; the manager's Update takes one message, finds a card for it and moves the
 * row along. Switching the card on starts its fade, and the end of the fade hands the card back to
 * the pool through the manager.
 */
#include "game/ui/hud/toast.h"

#include "engine/draw/image.h"
#include "engine/log.h"
#include "engine/motion/tween.h"
#include "engine/text/text_renderer.h"
#include "game/core/pool_manager.h"
#include "game/data/config/texts/localization_manager.h"
#include "game/events/event_manager.h"

namespace {

constexpr float gap = 20;
// Where a card waits. The places in the row start at minus the gap and go down from there, so each
// card slides in from this side.
constexpr float outOfSight = 270;

}  // namespace

void Toast::Layout(Describe<Toast> d) { d.Field("Message", &Toast::Message).Field("Icon", &Toast::Icon); }

void Toast::Create(const std::string& message, const Sprite* icon, Color iconColor) {
    // A card taken from the row may still be on and fading. Reset stops that and switches it off,
    // so that switching it on below starts a new fade.
    Reset();
    Message->SetText(message);
    auto manager = ToastManager::Instance();
    Icon->SetSprite(icon || !manager ? icon : manager->DefaultIcon);
    Icon->SetColor(iconColor);
    object().SetActive(true);
}

void Toast::Reset() {
    StopTweens(AnimID());
    object().SetActive(false);
    object().rect().SetAnchoredPosition({outOfSight, object().rect().AnchoredPosition().y});
}

float Toast::Alpha() const {
    auto first = GetBelow<Drawable>(true);
    return first ? first->Alpha() : 1;
}

void Toast::SetAlpha(float alpha) {
    for (Drawable* part : AllBelow<Drawable>(true)) part->SetAlpha(alpha);
}

void Toast::OnEnable() {
    auto fade = [this](float alpha) { SetAlpha(alpha); };
    // Starts from the alpha the card has now, so one taken in the middle of a fade doesn't jump.
    // 0.3 in, 2.4 standing and 0.3 out make up its three seconds.
    StartTween(ValueTo(object(), Alpha(), 1, fade), 0.3f)
        .Id(AnimID())
        .Wait(2.4f)
        .Then(ValueTo(object(), 1, 0, fade), 0.3f)
        .OnEnd([this] {
            auto manager = ToastManager::Instance();
            if (!manager) return;
            object().SetActive(false);
            manager->RestoreToastObject(object());
        });
}

void ToastManager::Layout(Describe<ToastManager> d) {
    using T = ToastManager;
    d.Field("PoolManager", &T::PoolManager)
        .Field("ToastPreset", &T::ToastPreset)
        .Field("DefaultIcon", &T::DefaultIcon)
        .Field("YOffsetIfEvent", &T::yOffsetIfEvent);
}

// A text that begins with "!" has a placeholder that nobody could fill.
void ToastManager::CreateToast(const Sprite* icon, const std::string& message, Color iconColor) {
    if (message.empty()) return LogWarning("ToastManager::CreateToast -- skipping, message is blank!");
    auto localization = localizationManager();
    std::string text = localization ? localization->Resolve(message) : message;
    if (text.empty() || text.starts_with('!')) return;
    ToastToCreate.push_back({icon, iconColor, std::move(text)});
}

void ToastManager::RestoreToastObject(Object& toast) {
    // It must leave the row before it goes to the pool, or FreeToast could hand out the same card
    // twice.
    std::erase(ActiveToastObjects, &toast);
    toast.Get<Toast>()->Reset();
    PoolManager->Put(toast);
}

void ToastManager::Update() {
    if (ToastToCreate.empty()) return;
    Ref<Object> toast = FreeToast();
    // The message is still in the queue here, so it waits for a later frame when there is no card.
    if (!toast) return;
    ActiveToastObjects.push_back(toast);
    ToastData data = std::move(ToastToCreate.front());
    ToastToCreate.pop_front();
    toast->Get<Toast>()->Create(data.Message, data.Icon, data.IconColor);
    if (EventManager::IsCurrentLocationEvent())
        toast->rect().SetAnchoredPosition({toast->rect().AnchoredPosition().x, yOffsetIfEvent});
    MakeRoom();
}

// When all are in use, the one that has stood longest.
Ref<Object> ToastManager::FreeToast() {
    if (Ref<Object> pulled = PoolManager->Pull()) return pulled;
    if (ActiveToastObjects.empty()) return nullptr;
    Ref<Object> oldest = ActiveToastObjects.front();
    ActiveToastObjects.erase(ActiveToastObjects.begin());
    return oldest;
}

// Places the cards from the newest back: with a card 200 wide at scale 1 the step is 220, so they
// go to -20, -240 and -460. Moves still under way are stopped first, or two would pull at one
// card. An empty entry still takes up its place.
void ToastManager::MakeRoom() const {
    StopTweens("ToastManager-Adjust");
    float step = ToastPreset->object().rect().Size().x * ToastPreset->object().LocalScale().x + gap;
    float x = -gap;
    for (auto toast = ActiveToastObjects.rbegin(); toast != ActiveToastObjects.rend(); ++toast, x -= step)
        if (*toast) StartTween(AnchoredXTo(**toast, x), 0.4f).Id("ToastManager-Adjust");
}
