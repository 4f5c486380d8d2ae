/*
 * Small helpers that run per frame or at start: they show bones for certain clips, pass one alpha
 * on to a text, and set up a copied Outfit.
 */
#include "game/people/outfit_companions.h"

#include "engine/draw/image.h"
#include "engine/motion/animator.h"
#include "engine/text/text_renderer.h"
#include "game/people/outfit.h"

void BoneVisToggleOnAnim::Layout(Describe<BoneVisToggleOnAnim> d) {
    d.Field("ClipsToShowBone", &BoneVisToggleOnAnim::clipsToShowBone)
        .Field("Bones", &BoneVisToggleOnAnim::bones);
}

void BoneVisToggleOnAnim::Update() {
    std::string_view playing = Get<Animator>()->ClipName();
    // Without a clip name the bones stay as they last were.
    if (playing.empty()) return;
    bool show = std::ranges::find(clipsToShowBone, playing) != clipsToShowBone.end();
    for (auto& bone : bones) bone->SetActive(show);
}

void LinkAlphaChannels::Layout(Describe<LinkAlphaChannels> d) {
    d.Field("Text", &LinkAlphaChannels::textPr).Field("TargetAlpha", &LinkAlphaChannels::targetAlpha);
}

void LinkAlphaChannels::Update() { textPr->SetAlpha(targetAlpha->Alpha()); }

// SetRando turns randomizing off, so Outfit::Start takes the hand-picked pictures.
void InstantiationDemo::Start() { Copy(*charTemplate.Find(), object()).GetBelow<Outfit>(true)->SetRando(); }
