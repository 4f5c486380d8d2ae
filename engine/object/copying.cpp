/*
 * Copies an object tree in a fixed order. CopyTree makes all objects and components and pairs each
 * with its original in twins, CopyFields then fills the fields with references turned to the
 * twins, and the copy is attached to its parent. Waking is a step of its own, so that callers can
 * still change the copy.
 */
#include "engine/object/copying.h"

#include "engine/object/layouts.h"

// CopyTree runs while copy is being initialised and already writes to twins, so twins must stay
// declared before copy.
Copying::Copying(const Object& original, Object& parent) : copy(CopyTree(original)) {
    CopyFields(original);
    copy.Attach(parent);
}

void Copying::Wake() { copy.FollowParent(); }

// All parts first, so that references among them can find their counterparts.
Object& Copying::CopyTree(const Object& original) {
    Object& made = *new Object(original.name, nullptr);
    twins.Pair(original, made);
    made.active = original.active;
    made.position = original.position;
    made.scale = original.scale;
    made.angle = original.angle;
    made.turned = original.turned;
    made.hearsChildren = original.hearsChildren;
    if (original.rectangle) {
        made.rectangle = std::make_unique<Rect>(made);
        made.rectangle->CopyFrom(*original.rectangle);
    }
    made.components.reserve(original.components.size());
    for (const Component* component : original.components) {
        Component* twin = component->type().Make(made);
        twin->enabled = component->enabled;
        twins.Pair(*component, *twin);
        made.components.push_back(twin);
    }
    made.children.reserve(original.children.size());
    for (const Object* child : original.children) {
        Object& twin = CopyTree(*child);
        twin.parent = &made;
        made.children.push_back(&twin);
    }
    return made;
}

void Copying::CopyFields(const Object& original) {
    // CopyTree has paired each of these components, so Of finds a twin for every one.
    for (Component* component : original.components)
        component->type().Fields.Copy(Of(*component), component, twins);
    for (const Object* child : original.children) CopyFields(*child);
}

Object& Copy(const Object& original, Object& parent) { return CopyAs(original.Name(), original, parent); }

Object& CopyAs(std::string name, const Object& original, Object& parent) {
    Copying copying(original, parent);
    copying.Result().SetName(std::move(name));
    // Done before Wake, so that the hooks already find the references that lead out of a template.
    layouts().Complete(copying, original);
    copying.Wake();
    return copying.Result();
}
