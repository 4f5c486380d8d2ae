#pragma once

#include "engine/draw/material.h"
#include "engine/draw/sprite.h"
#include "game/core/singleton.h"

class Clip;
class Font;

// Finds pictures and stored templates by name, as the configuration names them.
class AssetManager : public Singleton<AssetManager> {
public:
    // The default when the name is empty or nothing has it.
    Ptr<const Sprite> FindSprite(std::string_view name, const Sprite* defaultSprite = nullptr) const;
    // An icon as it is drawn for larger sizes, with finer lines, where there is such a drawing.
    Ptr<const Sprite> FindLargeSprite(std::string_view name) const;
    // The sprite that has this one's name now.
    Ptr<const Sprite> LateBindSprite(const Sprite& unboundSprite) const;

    // A template to be copied or read; nothing, with a warning, when there is none of that name.
    Ref<Object> FindPrefab(std::string_view name) const;
    // Its component.
    template <class T>
    Ref<T> FindPrefab(std::string_view name) const {
        Ref<Object> prefab = FindPrefab(name);
        return prefab ? prefab->Get<T>() : nullptr;
    }

    Ptr<const Material> FindMaterial(std::string_view name) const { return ::FindMaterial(name); }
    Ptr<const Font> FindFontSDF(std::string_view name) const;
    Ptr<const Clip> FindAnimationClip(std::string_view name) const;
};
