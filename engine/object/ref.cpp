/*
 * Gives each living Mortal a slot and raises the slot's generation at death, so that older Refs no
 * longer match when the slot is reused.
 */
#include "engine/object/ref.h"

std::vector<uint32_t> Mortal::generations;

namespace {
std::vector<uint32_t> freeSlots;
}

Mortal::Mortal() {
    if (freeSlots.empty()) {
        slot = uint32_t(generations.size());
        generations.push_back(0);
    } else {
        slot = freeSlots.back();
        freeSlots.pop_back();
    }
}

Mortal::~Mortal() {
    Die();
    freeSlots.push_back(slot);
}

void Mortal::Die() {
    if (!alive) return;
    alive = false;
    ++generations[slot];
}

Twins::Twins() {
    // Numbers start at 1, because a twinOf of 0 means not copied.
    static uint32_t last = 0;
    number = ++last;
}
