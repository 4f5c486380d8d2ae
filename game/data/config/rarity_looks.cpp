/*
 * Finds the colours and sprites of a rarity in two templates, which the asset manager looks up by
 * name. The static Lookup calls fetch a template through Reference and pass the rarity on to it.
 * The template searches its list from the front, so the first of two entries for one rarity
 * counts. A missing sprite gives null.
 */
#include "game/data/config/rarity_looks.h"

#include "engine/data/enum_names.h"
#include "engine/log.h"
#include "game/core/asset_manager.h"

void RarityColorsPrefab::Layout(Describe<RarityColorsPrefab> d) {
    d.Field("Colors", &RarityColorsPrefab::Colors)
        .Field("CommonColorFill", &RarityColorsPrefab::CommonColorFill);
}

Ref<RarityColorsPrefab> RarityColorsPrefab::Reference() {
    return assetManager()->FindPrefab<RarityColorsPrefab>("RarityColors");
}

Color RarityColorsPrefab::GetRarityColor(RarityLevels rarity) const {
    auto found = std::ranges::find(Colors, rarity, &RarityColor::Rarity);
    if (found != Colors.end()) return found->Color;
    LogWarning("Unable to find color for: " + EnumName(rarity));
    return {0, 0, 0, 1};
}

Color RarityColorsPrefab::GetRarityFillColor(RarityLevels rarity) const {
    // Common alone has a fill colour of its own; the others fill with their colour from the list.
    return rarity == RarityLevels::Common ? CommonColorFill : GetRarityColor(rarity);
}

Ref<RarityFramesPrefab> RarityFramesPrefab::Reference() {
    return assetManager()->FindPrefab<RarityFramesPrefab>("RarityFrames");
}

Ptr<const Sprite> RarityFramesPrefab::GetRarityFrame(RarityLevels rarity) const {
    auto found = std::ranges::find(Frames, rarity, &RarityFrame::Rarity);
    return found == Frames.end() ? nullptr : found->FrameSprite;
}

Ptr<const Sprite> RarityFramesPrefab::GetRarityCard(RarityLevels rarity) const {
    auto found = std::ranges::find(Frames, rarity, &RarityFrame::Rarity);
    return found == Frames.end() ? nullptr : found->CardSprite;
}

Color RarityColors::Lookup(RarityLevels rarity) {
    return RarityColorsPrefab::Reference()->GetRarityColor(rarity);
}

Color RarityColors::Lookup(std::string_view rarityString) {
    auto rarity = ParseEnum<RarityLevels>(rarityString, LetterCase::Any).value_or(RarityLevels::Common);
    // The order of the enum makes this cut: Mythic, Perfect and None do parse, but then become
    // Common. So "EPIC" gives the colour of Epic and "Mythic" that of Common.
    return Lookup(rarity <= RarityLevels::Legendary ? rarity : RarityLevels::Common);
}

Ptr<const Sprite> RarityFrames::Lookup(RarityLevels rarity) {
    return RarityFramesPrefab::Reference()->GetRarityFrame(rarity);
}

Ptr<const Sprite> RarityFrames::LookupCard(RarityLevels rarity) {
    return RarityFramesPrefab::Reference()->GetRarityCard(rarity);
}
