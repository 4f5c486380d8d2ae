#pragma once

#include "game/core/base_component.h"
#include "game/core/stored_template.h"

#include <deque>

// Copies of one template that are used again and again: tips, bursts of bills, floating texts. Whoever pulls
// one puts it back.
class PoolManager : public BaseComponent {
public:
    static void Layout(Describe<PoolManager> d);

    bool Verbose = false;
    bool ExtendPool = true;    // when none is free, make one more
    bool RecyclePool = false;  // or else take back the one longest in use
    int PoolSize = 0;
    StoredTemplate<Object> Preset;
    bool DeactivateWhenNotInUse = true;
    bool ResetParentOnDeactivate = true;
    Vec3 OffScreenPosition{-10000, -10000, 0};  // for free copies that stay active

    // Nothing when the pool is exhausted.
    Ref<Object> Pull();
    void Put(Object& copy);

    void Start();

private:
    void Fill();
    void Generate(int number);
    Ref<Object> Take();
    void Tell(const std::string& what) const;

    bool filled = false;
    std::deque<Ref<Object>> free;
    std::vector<Ref<Object>> inUse;  // the longest first
};
