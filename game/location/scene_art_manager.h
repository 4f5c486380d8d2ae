#pragma once

#include "game/core/singleton.h"

class LocationSkin;

// Puts the current location on the screen: a fresh copy of its scene whenever the player comes there.
class SceneArtManager : public Singleton<SceneArtManager> {
public:
    static void Layout(Describe<SceneArtManager> d) {
        d.Field("SceneArtRoot", &SceneArtManager::SceneArtRoot);
    }

    Ref<Object> SceneArtRoot;

    // Whether the scene stands and people can walk in it.
    bool HasInitialized() const { return hasInitialized; }
    void RefreshSkin();

    void Start();

private:
    void Show(const LocationSkin& skin);
    Routine BuildFloor();

    bool hasInitialized = false;
};
