/*
 * Hands out copies of a template and takes them back. Free copies wait in a queue: Pull takes from
 * its front and Put adds to its back. When the queue is empty, Take makes a new copy, reclaims one
 * in use or gives nothing, depending on the settings. A pool that deactivates its copies also
 * lists those in use, in the order they were pulled.
 */
#include "game/core/pool_manager.h"

#include "engine/log.h"
#include "engine/object/copying.h"

void PoolManager::Layout(Describe<PoolManager> d) {
    d.Field("Verbose", &PoolManager::Verbose)
        .Field("ExtendPool", &PoolManager::ExtendPool)
        .Field("RecyclePool", &PoolManager::RecyclePool)
        .Field("PoolSize", &PoolManager::PoolSize)
        .Field("Preset", &PoolManager::Preset)
        .Field("DeactivateWhenNotInUse", &PoolManager::DeactivateWhenNotInUse)
        .Field("ResetParentOnDeactivate", &PoolManager::ResetParentOnDeactivate)
        .Field("OffScreenPosition", &PoolManager::OffScreenPosition);
}

void PoolManager::Start() { Fill(); }

// Also by the first pull, when that comes before the start.
void PoolManager::Fill() {
    // The flag is set before any copy is made, so the pool is filled once, whichever of Start and
    // Pull comes first.
    if (std::exchange(filled, true)) return;
    for (int number = 1; number <= PoolSize; ++number) Generate(number);
}

void PoolManager::Generate(int number) {
    const Object& original = *Preset.Find();
    Object& copy = CopyAs(original.Name() + std::to_string(number), original, object());
    free.push_back(&copy);
    Tell("Generated " + copy.Name() + " for Pool: " + object().Name());
    if (DeactivateWhenNotInUse) copy.SetActive(false);
}

Ref<Object> PoolManager::Pull() {
    Fill();
    Ref<Object> copy = Take();
    // Copies in use are listed only here, so recycling needs DeactivateWhenNotInUse. A recycled
    // copy joins the back again, which keeps the oldest in front.
    if (copy && DeactivateWhenNotInUse) {
        inUse.push_back(copy);
        copy->SetActive(true);
    }
    return copy;
}

// Copies that died with whatever they had been put under are forgotten.
Ref<Object> PoolManager::Take() {
    std::erase_if(free, [](auto& copy) { return !copy; });
    std::erase_if(inUse, [](auto& copy) { return !copy; });
    std::string pool = " from Pool: " + object().Name();
    if (!free.empty()) {
        Tell("Pulled " + Preset.Find()->Name() + pool + ", count: " + std::to_string(free.size()));
    } else if (ExtendPool) {
        // The raised size also numbers the new copy: a pool of 5 makes number 6. Generate puts it
        // in the free queue, from which it is taken below. While ExtendPool is on, the recycling
        // branch isn't reached.
        Generate(++PoolSize);
        Tell("Pulled " + Preset.Find()->Name() + pool + ", EXTENDED: " + std::to_string(PoolSize));
    } else if (RecyclePool && !inUse.empty()) {
        Ref<Object> oldest = inUse.front();
        inUse.erase(inUse.begin());
        Tell("Recycled " + oldest->Name() + pool + ", pool size: " + std::to_string(PoolSize));
        return oldest;
    } else {
        Tell("Failed to pull object" + pool + ", pool empty and not extended");
        return nullptr;
    }
    Ref<Object> copy = free.front();
    free.pop_front();
    return copy;
}

void PoolManager::Put(Object& copy) {
    // A copy that is already free isn't queued again, or two pullers would get the same one. It is
    // still moved and hidden below.
    if (std::ranges::find(free, &copy, &Ref<Object>::Get) == free.end()) {
        Tell("Put " + copy.Name() + " in Pool: " + object().Name());
        free.push_back(&copy);
        std::erase_if(inUse, [&](auto& used) { return used == &copy; });
    }
    if (ResetParentOnDeactivate) copy.SetParent(object());
    if (DeactivateWhenNotInUse)
        copy.SetActive(false);
    else
        copy.SetPosition(OffScreenPosition);
}

void PoolManager::Tell(const std::string& what) const {
    if (Verbose) Log(what);
}
