/*
 * Looks up sprites, templates, fonts and clips by name in the engine's own collections and keeps
 * nothing itself. The sprite searches differ in their fallback: a given default, the sprite passed
 * in, or the drawing of ordinary size.
 */
#include "game/core/asset_manager.h"

#include "engine/log.h"
#include "engine/motion/clip_set.h"
#include "engine/object/layouts.h"
#include "engine/text/font.h"

Ptr<const Sprite> AssetManager::FindSprite(std::string_view name, const Sprite* defaultSprite) const {
    if (name.empty()) return defaultSprite;
    // The leading colons reach the engine's function; without them the method would call itself.
    if (Ptr<const Sprite> found = ::FindSprite(name)) return found;
    return defaultSprite;
}

Ptr<const Sprite> AssetManager::LateBindSprite(const Sprite& unboundSprite) const {
    // If nothing has the name now, the sprite passed in comes back.
    return FindSprite(unboundSprite.Name, &unboundSprite);
}

Ref<Object> AssetManager::FindPrefab(std::string_view name) const {
    if (Ref<Object> found = layouts().Template(name)) return found;
    LogWarning("Failed to find prefab: " + std::string(name));
    return nullptr;
}

Ptr<const Sprite> AssetManager::FindLargeSprite(std::string_view name) const {
    // For "coin" this tries "large-coin", then "coin"; if both are missing the result is null.
    auto large = ::FindSprite("large-" + std::string(name));
    return large ? large : FindSprite(name);
}

Ptr<const Font> AssetManager::FindFontSDF(std::string_view name) const { return FindFont(name); }

Ptr<const Clip> AssetManager::FindAnimationClip(std::string_view name) const { return FindClip(name); }
