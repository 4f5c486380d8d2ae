#pragma once

#include "game/core/base_component.h"
#include "game/core/stored_template.h"

#include <deque>

// A simpler pool: free copies wait below one object, and as many as are wanted are made when none is left.
class PrefabPooler : public BaseComponent {
public:
    static void Layout(Describe<PrefabPooler> d);

    StoredTemplate<Object> Prefab;
    Ref<Object> PooledContainer;
    int IncrementAmount = 1;

    // Takes over what already lies below the container.
    void Initialize();
    Ref<Object> Pull(Object& parent);
    void Put(Object& copy);

private:
    std::deque<Ref<Object>> free;
};
