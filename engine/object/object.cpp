/*
 * Builds and maintains a tree of objects: their order, places, activity, components and end. A
 * change of place only marks cached matrices stale, and World works them out again from the parent
 * downwards when asked. A change of activity goes through FollowParent, which first sets the flags
 * of the subtree and then rouses or rests its components. Destruction marks a subtree dead, takes
 * it out of its parent's list and hands it to the world, so freeing its memory is a separate,
 * later step.
 */
#include "engine/object/object.h"

#include "engine/object/world.h"

namespace {

// The class is final, so blocks of exactly this size fit whatever operator new is asked for. The
// pool is built on first use.
BlockPool& Pool() {
    static BlockPool pool(sizeof(Object), alignof(Object));
    return pool;
}

constexpr float degree = 3.14159265f / 180;

// Hooks may change the tree under a walk, so it goes over a list of its own and passes over what has died
// since. Walks within walks stack their lists in the same memory.
template <class T>
class Walk {
public:
    Walk() = default;
    explicit Walk(const std::vector<T*>& stops) { Add(stops); }
    Walk(const Walk&) = delete;
    ~Walk() { stack.resize(first); }

    void Add(const std::vector<T*>& stops) { stack.insert(stack.end(), stops.begin(), stops.end()); }
    void Visit(auto&& visit) {
        // The end is fixed before the first visit, since a nested walk appends its own stops
        // behind it. Indexes are used because such growth can move the stack's memory.
        for (size_t i = first, end = stack.size(); i < end; ++i)
            if (T* stop = stack[i]) visit(*stop);
    }

private:
    static inline std::vector<Ref<T>> stack;
    // Where this walk's stops begin. The destructor cuts the stack back to here, so walks have to
    // end in the reverse order of their start.
    size_t first = stack.size();
};

// Goes by the child's own flag, because Mark has already cleared the activity in the tree by the
// time Rest gathers its list.
void AddComponentsBelow(const Object& object, Walk<Component>& walk) {
    walk.Add(object.Components());
    for (const Object* child : object.Children())
        if (child->Active()) AddComponentsBelow(*child, walk);
}

}  // namespace

Object::Object(std::string name, Object* parent) : name(std::move(name)) {
    if (parent) Attach(*parent);
}

Object::~Object() = default;

void* Object::operator new(size_t) { return Pool().Take(); }
void Object::operator delete(void* memory) { Pool().Return(memory); }

std::string Object::Path() const { return parent ? parent->Path() + "/" + name : name; }

Ref<Object> Object::Child(int index) const {
    return index >= 0 && index < ChildCount() ? children[index] : nullptr;
}

Ref<Object> Object::Child(std::string_view childName) const {
    for (Object* child : children)
        if (child->name == childName) return child;
    return nullptr;
}

Ref<Object> Object::Find(std::string_view path) const {
    const Object* at = this;
    // "../Icon" first steps to the parent, leaving "Icon", then looks for that child and leaves
    // nothing. An empty path gives the object itself, and a step above the root gives null.
    while (at && !path.empty()) {
        auto slash = path.find('/');
        auto step = path.substr(0, slash);
        at = step == ".." ? at->parent : step == "." ? at : at->Child(step).Get();
        path = slash == path.npos ? "" : path.substr(slash + 1);
    }
    return const_cast<Object*>(at);
}

bool Object::IsBelow(const Object& other) const {
    for (const Object* object = this; object; object = object->parent)
        if (object == &other) return true;
    return false;
}

int Object::Index() const {
    return parent ? int(std::find(parent->children.begin(), parent->children.end(), this) -
                        parent->children.begin())
                  : 0;
}

void Object::SetIndex(int index) {
    auto& row = parent->children;
    auto from = row.begin() + Index();
    // An index out of range goes to the nearest end. Only the stretch between the two places
    // shifts: in A B C D, moving A to 2 gives B C A D, and moving D to 1 gives A D B C.
    auto to = row.begin() + std::clamp(index, 0, int(row.size()) - 1);
    if (from == to) return;
    if (from < to)
        std::rotate(from, from + 1, to + 1);
    else
        std::rotate(to, from, from + 1);
    parent->ChildrenChanged();
}

void Object::SetParent(Object& next, bool keepWorldPlace) {
    if (parent == &next) return;
    if (next.IsBelow(*this)) throw std::invalid_argument("an object can't come below itself: " + Path());
    // Taken as copies before Detach and Attach, because afterwards the same calls would answer
    // through the new parent.
    Matrix place = World();
    Vec2 size = WorldScale();
    float turn = WorldAngle();
    Detach();
    Attach(next);
    if (keepWorldPlace) {
        Vec2 frame = next.WorldScale();
        // A world scale of 2 below a parent of world scale 4 becomes a local 0.5. A parent scale
        // of 0 gives 0 instead of a division by zero.
        SetLocalScale({frame.x ? size.x / frame.x : 0, frame.y ? size.y / frame.y : 0});
        SetLocalAngle(turn - next.WorldAngle());
        SetPosition(Vec3{place.x, place.y, place.z});
    }
    FollowParent();
}

Object& Object::AddChild(std::string childName) {
    Object& child = *new Object(std::move(childName), this);
    child.FollowParent();
    return child;
}

void Object::SetActive(bool on) {
    if (active == on) return;
    active = on;
    if (parent) parent->MarkForArranging();
    FollowParent();
}

Component& Object::Add(const ComponentType& type) {
    Component* component = type.Make(*this);
    // Listed before it is roused, so that its hooks can already find it on the object. On an
    // inactive object it waits for the object's own Rouse.
    components.push_back(component);
    // Lets ChildrenChanged skip the walk over components when none has such a hook.
    hearsChildren |= type.hooks.ChildrenChanged != nullptr;
    if (activeInTree) component->Rouse();
    return *component;
}

Vec3 Object::LocalPosition() const {
    if (!rectangle) return position;
    Box box = rectangle->ParentBox();
    // The pivot picks a point between the anchors: anchors 0 and 1 with pivot 0.5 give 0.5. In a
    // box from -100 with size 200 that is 0, and a rectangle position of 10 then gives 10.
    Vec2 anchor = rectangle->anchorMin + (rectangle->anchorMax - rectangle->anchorMin) * rectangle->pivot;
    return {box.Min + anchor * box.Size() + rectangle->position, position.z};
}

void Object::SetLocalPosition(Vec3 next) {
    if (rectangle) {
        // Shifts the anchored position by the difference, so the anchors needn't be solved for:
        // going from 30 to 50 turns an anchored 10 into 30.
        Vec2 move = next.XY() - LocalPosition().XY();
        if (position.z != next.z) MarkMoved();
        position.z = next.z;
        rectangle->SetAnchoredPosition(rectangle->position + move);
    } else if (position != next) {
        position = next;
        MarkMoved();
    }
}

void Object::SetLocalScale(Vec2 next) {
    if (scale == next) return;
    scale = next;
    MarkMoved();
}

void Object::SetLocalAngle(float degrees) {
    if (angle == degrees) return;
    angle = degrees;
    MarkMoved();
}

void Object::SetTurned(bool next) {
    if (turned == next) return;
    turned = next;
    MarkMoved();
}

const Matrix& Object::World() const {
    if (!worldStale) return world;
    Vec3 at = LocalPosition();
    float sine = 0, cosine = 1;
    if (angle) {
        sine = std::sin(angle * degree);
        cosine = std::cos(angle * degree);
    }
    // The mirroring comes after the turn: at 90 degrees and scale 1 the first four numbers are
    // about 0, 1, 1, 0 instead of 0, 1, -1, 0.
    float side = turned ? -1.f : 1.f;
    Matrix local{
        side * cosine * scale.x, sine * scale.x, -side * sine * scale.y, cosine * scale.y, at.x, at.y, at.z};
    // Asking the parent first freshens the ancestors too, so no fresh place lies below a stale
    // one. MarkMoved relies on that when it stops early.
    world = parent ? parent->World() * local : local;
    worldStale = false;
    return world;
}

Vec3 Object::Position() const {
    const Matrix& place = World();
    return {place.x, place.y, place.z};
}

void Object::SetPosition(Vec3 next) {
    SetLocalPosition(parent ? parent->World().Inverse().Apply(next) : next);
}

Vec2 Object::WorldScale() const { return parent ? parent->WorldScale() * scale : scale; }
float Object::WorldAngle() const { return parent ? parent->WorldAngle() + angle : angle; }

Rect& Object::rect() const {
    if (!rectangle) throw NullReference("the object has no rectangle");
    return *rectangle;
}

Rect& Object::AddRect() {
    if (!rectangle) {
        rectangle = std::make_unique<Rect>(*this);
        rectangle->position = position.XY();
        MarkMoved();
        // The children's rectangles are measured against this one from now on.
        for (Object* child : children)
            if (child->rectangle) child->rectangle->MarkChanged();
        MarkForArranging();
    }
    return *rectangle;
}

// Stops at the first object already marked, counting on its ancestors being marked as well.
// Clearing an ancestor while something below stays marked would stop later marks from reaching it.
void Object::MarkForArranging() {
    for (Object* object = this; object && !object->needsArranging; object = object->parent)
        object->needsArranging = true;
}

void Object::Destroy() {
    if (!Alive()) return;
    // Comes before Detach, whose ChildrenChanged hooks must already find the subtree dead.
    DieBelow();
    Detach();
    ::world().dying.push_back(this);
}

void Object::DestroyNow() {
    if (!Alive()) return;
    DieBelow();
    Detach();
    End();
    ::world().buried.push_back(this);
}

void Object::DestroyChildren() {
    while (!children.empty()) children.back()->Destroy();
}

void Object::Attach(Object& next) {
    parent = &next;
    next.children.push_back(this);
    MarkMoved();
    if (rectangle) rectangle->MarkChanged();
    next.ChildrenChanged();
}

// The pointer to the parent stays: an object that is ending still has its place in the world.
void Object::Detach() {
    std::erase(parent->children, this);
    parent->ChildrenChanged();
}

void Object::FollowParent() {
    bool now = active && parent && parent->activeInTree;
    if (now == activeInTree) return;
    // The whole subtree gets its flags before the first hook runs, so hooks see the new state
    // throughout, and Rouse can choose children by it.
    Mark(now);
    if (now)
        Rouse();
    else
        Rest();
}

void Object::Mark(bool activeNow) {
    activeInTree = activeNow;
    for (Object* child : children)
        if (child->active) child->Mark(activeNow);
}

void Object::Rouse() {
    Walk(components).Visit([](Component& component) { component.Rouse(); });
    Walk(children).Visit([](Object& child) {
        if (child.activeInTree) child.Rouse();
    });
}

// All are listed before the first hook runs: what it moves away or switches off has to come to rest too.
void Object::Rest() {
    Walk<Component> walk;
    AddComponentsBelow(*this, walk);
    walk.Visit([](Component& component) {
        // An earlier hook in this walk may have switched the object on again, and then its
        // components must not be put to rest.
        if (component.object().activeInTree) return;
        component.StopAllRoutines();
        component.Rest();
    });
}

void Object::ChildrenChanged() {
    MarkForArranging();
    if (!hearsChildren || !activeInTree) return;
    Walk(components).Visit([](Component& component) {
        auto hook = component.type().hooks.ChildrenChanged;
        if (hook && component.Running()) Guarded(&component, [&] { hook(component); });
    });
}

// What is stale has only stale places below it, so the walk ends at the first.
void Object::MarkMoved() {
    if (std::exchange(worldStale, true)) return;
    for (Object* child : children) child->MarkMoved();
}

void Object::DieBelow() {
    Die();
    for (Component* component : components) component->Die();
    for (Object* child : children) child->DieBelow();
}

void Object::End() {
    DieBelow();  // what was added meanwhile as well
    // The size is read afresh each round, so the lists may grow while End runs.
    for (size_t i = 0; i < components.size(); ++i) components[i]->End();
    for (size_t i = 0; i < children.size(); ++i) children[i]->End();
}

void Object::Free() {
    for (Component* component : components) component->type().Free(component);
    for (Object* child : children) child->Free();
    delete this;
}
