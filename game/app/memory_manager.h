#pragma once

#include "engine/draw/atlases.h"
#include "engine/memory.h"
#include "game/core/singleton.h"

// When the device runs short of memory, the game gives back the pictures that aren't on the screen. Each
// comes back by itself when it is next drawn.
class MemoryManager : public Singleton<MemoryManager> {
public:
    static void UnloadUnusedTextures() {
        atlases().UnloadUnseen();
        GiveFreeMemoryBack();
    }

    void OnLowMemory() { UnloadUnusedTextures(); }
};
