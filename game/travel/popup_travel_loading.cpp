/*
 * Runs the travel screen between two fades of one cover. Show() starts the clip and lifts the
 * cover; FadeOut() lowers it again and leaves the rest to Close(), which hides the popup and
 * unloads its art. The covering tween also marks that closing has begun, so a second FadeOut()
 * changes nothing. PassingLand scrolls its strip on its own, frame by frame.
 */
#include "game/travel/popup_travel_loading.h"

#include "engine/draw/alpha_group.h"
#include "engine/draw/atlases.h"
#include "engine/draw/image.h"
#include "engine/motion/animator.h"
#include "game/data/config/texts/language.h"
#include "game/travel/destination.h"
#include "game/ui/ui_label.h"

namespace {

constexpr float fadeTime = 0.5f;

}  // namespace

void PopupTravelLoading::Layout(Describe<PopupTravelLoading> d) {
    using P = PopupTravelLoading;
    d.Field("Picture", &P::picture)
        .Field("Fade", &P::fade)
        .Field("Anim", &P::anim)
        .Field("CityIconImage", &P::cityIconImage)
        .Field("DestName", &P::destName)
        .Field("ArtFolders", &P::ArtFolders)
        .Action("OnFinished", &P::OnFinished)
        .Action("SkipAnim", &P::SkipAnim);
}

void PopupTravelLoading::Show() {
    BasePopup::Show();
    anim->Restart("Start");  // the screen of the last journey may still be closing
    animFinished = false;
    uncovering.Stop();
    // Left running, the last journey's cover would end in Close() and take the new screen away.
    covering.Stop();
    fade->Alpha = 1;
    uncovering = StartTween(FadeTo(*fade, 0), fadeTime);
}

void PopupTravelLoading::SetTravelCityInfo(const std::string& locationId) {
    Destination target(locationId);
    destName->SetText(Language::Lookup("travel-message", "Traveling to") + "\n" + target.SignName());
    if (auto icon = target.SignIcon()) cityIconImage->SetSprite(icon);
}

void PopupTravelLoading::FlipDirection() {
    isFlipped = !isFlipped;
    Vec2 scale{isFlipped ? -1.f : 1.f, 1};
    picture->SetLocalScale(scale);
    destName->object().SetLocalScale(scale);
}

void PopupTravelLoading::SkipAnim() {
    if (!std::exchange(animFinished, true)) anim->SetTrigger("skip");
}

// A cover that is still lifting comes down again from where it is.
void PopupTravelLoading::FadeOut() {
    if (!IsVisible() || covering.Running()) return;
    uncovering.Stop();
    covering = StartTween(FadeTo(*fade, 1), fadeTime).OnEnd([this] { Close(); });
}

void PopupTravelLoading::Close() {
    if (isFlipped) FlipDirection();
    // The base is named because this class's own Hide() does nothing.
    BasePopup::Hide();
    for (const std::string& folder : ArtFolders) atlases().Unload(folder);
}

void PassingLand::Update() {
    // The remainder keeps what goes beyond the seam: with a Length of 1000, 990 plus a step of 20
    // gives 10, not 0. Length must not be 0, for which fmod gives NaN.
    passed = std::fmod(passed + Speed * world().Frame().Delta, Length);
    object().rect().SetAnchoredPosition({-passed, object().rect().AnchoredPosition().y});
}
