/*
 * Walks the object tree to name, find, switch, scale or destroy objects. The path is built by
 * climbing to the root, and the search by name goes down depth first; the others deal with direct
 * children.
 */
#include "game/core/orvantis_transform_extensions.h"

#include "game/core/orvantis_game_object_extensions.h"

std::string OrvantisGameObjectExtensions::GetHierarchyPath(const Object& object) {
    Ref<Object> parent = object.Parent();
    return parent ? GetHierarchyPath(*parent) + " / " + object.Name() : object.Name();
}

Ref<Object> OrvantisTransformExtensions::GetChildByName(const Object& object, std::string_view name) {
    for (Object* child : object.Children()) {
        // An object with children is searched but its own name isn't compared, so a group that
        // bears the name is passed over in favour of a childless object.
        if (child->ChildCount() == 0) {
            if (child->Name() == name) return child;
        } else if (Ref<Object> found = GetChildByName(*child, name)) {
            return found;
        }
    }
    return nullptr;
}

Ref<Object> OrvantisTransformExtensions::GetLastChild(const Object& object, bool includeInactive) {
    auto& children = object.Children();
    // Searched from the back, so the first match is the last child that qualifies.
    auto last = std::find_if(children.rbegin(), children.rend(),
                             [&](Object* child) { return includeInactive || child->ActiveInTree(); });
    return last == children.rend() ? nullptr : *last;
}

void OrvantisTransformExtensions::SetChildrenActive(const Object& object, bool active) {
    // Goes through a copy of the list, so a change to the children during SetActive doesn't upset
    // the loop.
    for (Object* child : AllChildren(object)) child->SetActive(active);
}

Object& OrvantisTransformExtensions::ResetChildrenScale(Object& object, Vec2 scale) {
    for (Object* child : object.Children()) child->SetLocalScale(scale);
    return object;
}

Object& OrvantisTransformExtensions::DestroyChildren(Object& object) {
    object.DestroyChildren();
    return object;
}

// The count is read anew each round, as every destroyed child leaves the list; taking the last one
// spares the others a move.
Object& OrvantisTransformExtensions::DestroyChildrenImmediate(Object& object) {
    while (object.ChildCount() > 0) object.Children().back()->DestroyNow();
    return object;
}
