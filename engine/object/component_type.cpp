/*
 * Keeps the registered component classes and, for each, its memory pool and its list of running
 * components. A component's place is its slot in that list: Leave only blanks the slot, Call skips
 * blanks, and CloseGaps packs the list between calls.
 */
#include "engine/object/component_type.h"

#include "engine/object/world.h"

namespace {

std::vector<std::unique_ptr<ComponentType>>& Types() {
    static std::vector<std::unique_ptr<ComponentType>> types;
    return types;
}

}  // namespace

ComponentType::ComponentType(std::string name, size_t size, size_t alignment, Component* (*construct)(void*))
    : Name(std::move(name)), construct(construct), pool(size, alignment) {}

ComponentType& ComponentType::Add(std::unique_ptr<ComponentType> type) {
    type->Index = int(Types().size());
    return *Types().emplace_back(std::move(type));
}

const std::vector<std::unique_ptr<ComponentType>>& ComponentType::All() { return Types(); }

const ComponentType* ComponentType::Find(std::string_view name) {
    // Only hits are kept, so a class registered later can still be found. The keys are views of
    // the names inside the types, which stay where they are.
    static std::unordered_map<std::string_view, const ComponentType*> known;
    if (auto found = known.find(name); found != known.end()) return found->second;
    for (auto& type : Types())
        if (type->Name == name) return known[type->Name] = type.get();
    return nullptr;
}

Component* ComponentType::Make(Object& owner) const {
    Component* component = construct(pool.Take());
    component->kind = this;
    component->owner = &owner;
    return component;
}

void ComponentType::Free(Component* component) const {
    // The start of the whole object, which is the address that Take gave. It must be asked for
    // before the destructor runs.
    void* memory = dynamic_cast<void*>(component);
    component->~Component();
    pool.Return(memory);
}

void ComponentType::Join(Component& component) const {
    component.place = int(running.size());
    running.push_back(&component);
}

// Leaves a gap, so that a walk over the list that is under way stays in step.
void ComponentType::Leave(Component& component) const {
    running[component.place] = nullptr;
    gaps = true;
}

void ComponentType::Call(Hook hook) const {
    // The count is fixed first, so what joins during the walk waits for the next Call.
    for (size_t i = 0, count = running.size(); i < count; ++i) {
        Component* component = running[i];
        if (!component || !component->started || !component->Alive()) continue;
        try {
            hook(*component);
        } catch (...) {
            LogCaught(component);
        }
    }
}

void ComponentType::CloseGaps() const {
    if (!std::exchange(gaps, false)) return;
    std::erase(running, nullptr);
    // Leave blanks the slot that place names, so place must follow each move.
    for (size_t i = 0; i < running.size(); ++i) running[i]->place = int(i);
}
