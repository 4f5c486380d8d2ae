/*
 * Keeps inactive copies below a container and lends them out under another parent, first in, first
 * out.
 */
#include "game/core/prefab_pooler.h"

void PrefabPooler::Layout(Describe<PrefabPooler> d) {
    d.Field("Prefab", &PrefabPooler::Prefab)
        .Field("PooledContainer", &PrefabPooler::PooledContainer)
        .Field("IncrementAmount", &PrefabPooler::IncrementAmount);
}

void PrefabPooler::Initialize() {
    for (Object* copy : PooledContainer->Children()) {
        copy->SetActive(false);
        free.push_back(copy);
    }
}

Ref<Object> PrefabPooler::Pull(Object& parent) {
    std::erase_if(free, [](auto& copy) { return !copy; });
    // New copies go through Put, so they are queued and hidden like returned ones. With an
    // IncrementAmount of 0 none are made and the pull gives nothing.
    if (free.empty())
        for (int i = 0; i < IncrementAmount; ++i) Put(Copy(*Prefab.Find(), *PooledContainer));
    if (free.empty()) return nullptr;
    Ref<Object> copy = free.front();
    free.pop_front();
    copy->SetParent(parent);
    copy->SetActive(true);
    return copy;
}

// Meant once for each pull, as every call adds an entry to the queue.
void PrefabPooler::Put(Object& copy) {
    free.push_back(&copy);
    copy.SetActive(false);
    copy.SetParent(*PooledContainer);
}
