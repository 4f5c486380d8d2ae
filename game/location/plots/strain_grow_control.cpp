/*
 * Draws a potted plant for a level by scaling its stem, leaves and extra parts. Wake hides the
 * parts and takes the full height from the scene. SetCurrentLevel just stores a level, and the
 * next Update sees that it differs from the shown one and calls SetLevel, which redraws the plant.
 * SetLevel can also be called directly, and then the level is not clamped.
 */
#include "game/location/plots/strain_grow_control.h"

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "engine/touch/input.h"
#include "game/core/asset_manager.h"
#include "game/core/build_info_manager.h"
#include "game/core/game_access.h"
#include "game/ui/ui_label.h"

namespace {

// How far a level is on the way between two others, 0 to 1.
float Progress(int level, int from, int to) {
    // Level 10 between 5 and 15 gives 0.5; equal ends give 0 instead of a division by zero.
    return from == to ? 0 : std::clamp(float(level - from) / float(to - from), 0.f, 1.f);
}

}  // namespace

void StraingGrowElement::Layout(Describe<StraingGrowElement> d) {
    using S = StraingGrowElement;
    d.Field("ShowAtLevel", &S::showAtLevel)
        .Field("ControlScale", &S::controlScale)
        .Field("Preset", &S::preset);
    d.Field("MinScale", &S::minScale).Field("MaxScale", &S::maxScale).Field("MaxLevelGrow", &S::maxLevelGrow);
}

void StrainGrowControl::Layout(Describe<StrainGrowControl> d) {
    using S = StrainGrowControl;
    d.Field("Root", &S::root).Field("Pot", &S::pot).Field("Icon", &S::icon).Field("Label", &S::label);
    d.Field("MaxLevel", &S::maxLevel).Field("MinHeight", &S::minHeight);
    d.Field("MinWidth", &S::minWidth).Field("MaxWidth", &S::maxWidth);
    d.Field("GrowStartAtLevel", &S::growStartAtLevel).Field("MaxLeafGrowLevel", &S::maxLeafGrowLevel);
    d.Field("MinScale", &S::minScale).Field("MaxScale", &S::maxScale);
    d.Field("Leafs", &S::leafs).Field("Elements", &S::elements);
}

void StrainGrowControl::Wake() {
    // Read before ShowStem first resizes the root, as this height is the size of the full-grown
    // stem.
    maxHeight = root->rect().Size().y;
    if (label) label->object().Parent()->SetActive(false);
    for (auto& leaf : leafs) leaf->SetLocalScale(0);
    for (auto& element : elements) {
        element.preset->SetActive(false);
        if (element.controlScale) element.preset->SetLocalScale(0);
    }
}

void StrainGrowControl::Update() {
    if (BuildInfoManager::DevelopmentMode() && input().KeyWentDown(Key::Up)) SetCurrentLevel(level + 1);
    // shownLevel starts empty and so differs from any level, which makes the first Update draw
    // even level 0 unless SetLevel came first.
    if (shownLevel != level) SetLevel(level, false);
}

void StrainGrowControl::SetLevel(int newLevel, bool firstLoad) {
    shownLevel = level = newLevel;
    if (label) label->SetText("lvl.- " + std::to_string(level));
    ShowPot();
    ShowStem();
    // With the default fields, level 10 is halfway from 5 to 15, so the leaves scale to 0.6.
    if (level >= growStartAtLevel)
        for (auto& leaf : leafs)
            Grow(*leaf, std::lerp(minScale, maxScale, Progress(level, growStartAtLevel, maxLeafGrowLevel)),
                 firstLoad);
    for (auto& element : elements) {
        if (level < element.showAtLevel) continue;
        element.preset->SetActive(true);
        float grown = Progress(level, element.showAtLevel, element.maxLevelGrow);
        if (element.controlScale)
            Grow(*element.preset, std::lerp(element.minScale, element.maxScale, grown), firstLoad);
    }
}

void StrainGrowControl::ShowPot() {
    if (auto sprite = GameAccess::assetManager()->FindSprite(level != 0 ? "pot" : "pot_empty"))
        pot->SetSprite(sprite);
}

void StrainGrowControl::ShowStem() {
    // The stem is full-grown at half of maxLevel: with 20, level 5 gives 0.5 and level 10 gives 1.
    float grown = Progress(level, 0, maxLevel / 2);
    Vec2 size{std::lerp(minWidth, maxWidth, grown), std::lerp(minHeight, maxHeight, grown)};
    root->rect().SetSize(level > 0 ? size : Vec2{});
}

void StrainGrowControl::Grow(Object& part, float scale, bool atOnce) {
    // A tween still running from an earlier level would fight over the scale.
    StopTweens(part);
    if (atOnce)
        part.SetLocalScale(scale);
    else
        StartTween(ScaleTo(part, scale), 0.5f, EaseType::OutBounce);
}
