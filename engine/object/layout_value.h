#pragma once

#include "engine/object/component.h"
#include "engine/object/read_text.h"
#include "engine/object/ref.h"
#include "engine/prefix.h"

namespace pugi {
struct xml_node_struct;
}

class ComponentType;
class LayoutFields;
class Layouts;
class Object;
struct ActionEntry;

// One field's value as a layout writes it: the text of an attribute, or elements for records and lists.
class LayoutValue {
public:
    // Where a value stands: the object and component it belongs to, and the reader that knows the rest.
    LayoutValue(class LayoutReader& reader, Object& at, Component* component, std::string_view name,
                std::string_view text);

    std::string_view Text() const { return text; }
    // The values of a list: its elements, or the parts of its text between commas.
    std::vector<LayoutValue> Items() const;
    void ReadRecord(void* record, const LayoutFields& fields) const;

    // Finds objects by path (`Time`, `../Icon`, `/Bottom HUD`); empty text gives nothing.
    Ref<Object> FindObject(std::string_view path) const;
    template <class T>
    Ref<T> FindComponent(std::string_view path) const;

    // Runs when the whole layout stands, since a reference may point to what comes later.
    void Refer(std::function<void()> resolve) const;

    // Reports a mistake in the layout, with its place.
    void Fail(std::string_view what) const;

private:
    friend class LayoutReader;

    LayoutReader* reader;
    Object* at;
    Component* component;
    std::string_view name;
    std::string_view text;
    std::vector<pugi::xml_node_struct*> elements;
};

// A method that a layout binds to an event, as in Click="BottomHUD.UpgradePressed" or "Toggle.Show(Ready)".
class Action {
public:
    Action() = default;
    Action(Ref<Component> target, const ActionEntry* entry, std::string argument)
        : target(target), entry(entry), argument(std::move(argument)) {}

    void operator()() const;
    Action For(const Twins& twins) const { return {twins(target), entry, argument}; }

private:
    Ref<Component> target;
    const ActionEntry* entry = nullptr;
    std::string argument;
};
