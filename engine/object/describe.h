#pragma once

#include "engine/object/layout_value.h"

class Component;

// A field that layouts can set: found by name, read from a layout, copied with its object. `owner` is the
// component or record that holds it.
class LayoutField {
public:
    explicit LayoutField(std::string name) : Name(std::move(name)) {}
    virtual ~LayoutField() = default;
    virtual void Read(void* owner, const LayoutValue& value) const = 0;
    virtual void Copy(void* to, const void* from, const Twins& twins) const = 0;

    const std::string Name;
};

// A method that layouts, clips and buttons can call by name, with one constant text at the most.
struct ActionEntry {
    std::string Name;
    std::function<void(void* owner, std::string_view argument)> Call;
};

// What a class offers to layouts.
class LayoutFields {
public:
    const LayoutField* Find(std::string_view name) const;
    const ActionEntry* FindAction(std::string_view name) const;
    void Copy(void* to, const void* from, const Twins& twins) const;

    void Add(std::unique_ptr<LayoutField> field);
    void Add(ActionEntry action);

private:
    std::vector<std::unique_ptr<LayoutField>> fields;
    std::vector<ActionEntry> actions;
};

// Lets a class T tell its fields and actions: `static void Layout(Describe<T> d) { d.Field("Speed",
// &T::Speed); }`. A derived class with a Layout of its own calls its base's with the same `d`.
template <class T>
class Describe {
public:
    // T lies `distance` bytes behind the start of what holds it.
    Describe(LayoutFields& list, std::ptrdiff_t distance) : list(list), distance(distance) {}

    template <class Base>
    requires(std::is_base_of_v<Base, T> && !std::is_same_v<Base, T>) operator Describe<Base>() const {
        return {list, distance + DistanceTo<Base>()};
    }

    template <class M, class C>
    requires(std::is_base_of_v<C, T> && !std::is_function_v<M>) Describe& Field(std::string name,
                                                                                M C::*member) {
        list.Add(std::make_unique<Member<M>>(std::move(name), distance, member));
        return *this;
    }

    template <class R, class C>
    requires std::is_base_of_v<C, T> Describe& Action(std::string name, R (C::*method)()) {
        list.Add({std::move(name), [=, distance = distance](void* owner, std::string_view) {
                      (At(owner, distance)->*method)();
                  }});
        return *this;
    }

    // The argument is whatever a layout can write: a text, a number, a name of an enumeration.
    template <class R, class C, class A>
    requires std::is_base_of_v<C, T> Describe& Action(std::string name, R (C::*method)(A)) {
        list.Add({std::move(name), [=, distance = distance](void* owner, std::string_view text) {
                      std::remove_cvref_t<A> argument{};
                      ReadText(text, argument);
                      (At(owner, distance)->*method)(argument);
                  }});
        return *this;
    }

private:
    template <class M>
    class Member : public LayoutField {
    public:
        Member(std::string name, std::ptrdiff_t distance, M T::*member)
            : LayoutField(std::move(name)), distance(distance), member(member) {}
        void Read(void* owner, const LayoutValue& value) const override {
            ReadField(value, At(owner, distance)->*member);
        }
        void Copy(void* to, const void* from, const Twins& twins) const override {
            CopyField(At(to, distance)->*member, At(const_cast<void*>(from), distance)->*member, twins);
        }

    private:
        std::ptrdiff_t distance;
        M T::*member;
    };

    static T* At(void* owner, std::ptrdiff_t distance) {
        return reinterpret_cast<T*>(static_cast<char*>(owner) + distance);
    }

    template <class Base>
    static std::ptrdiff_t DistanceTo() {
        alignas(T) static char place[sizeof(T)];
        T* derived = reinterpret_cast<T*>(place);
        return reinterpret_cast<char*>(static_cast<Base*>(derived)) - reinterpret_cast<char*>(derived);
    }

    LayoutFields& list;
    std::ptrdiff_t distance;
};

// A plain record that layouts can fill: it describes its fields as components do.
template <class T>
concept LayoutRecord = requires(Describe<T> d) {
    T::Layout(d);
}
&&!std::is_base_of_v<Mortal, T>;

// Collects what a class offers. A framework base adds its own through BaseLayout, which every derived class
// keeps.
template <class T>
void DescribeFields(LayoutFields& list) {
    std::ptrdiff_t distance = 0;
    if constexpr (std::is_base_of_v<Component, T>) {
        alignas(T) static char place[sizeof(T)];
        T* self = reinterpret_cast<T*>(place);
        distance = reinterpret_cast<char*>(self) - reinterpret_cast<char*>(static_cast<Component*>(self));
    }
    Describe<T> d(list, distance);
    if constexpr (requires { T::BaseLayout(d); }) T::BaseLayout(d);
    if constexpr (requires { T::Layout(d); }) T::Layout(d);
}

template <class T>
const LayoutFields& FieldsOf() {
    static const LayoutFields list = [] {
        LayoutFields fields;
        DescribeFields<T>(fields);
        return fields;
    }();
    return list;
}

// How each kind of field is read from a layout and copied.

template <class M>
void ReadField(const LayoutValue& value, M& field) {
    if constexpr (LayoutRecord<M>)
        value.ReadRecord(&field, FieldsOf<M>());
    else if (!ReadText(value.Text(), field))
        value.Fail("can't be read");
}

template <class T>
void ReadField(const LayoutValue& value, Ref<T>& field) {
    value.Refer([value, &field] {
        if constexpr (std::is_same_v<T, Object>)
            field = value.FindObject(value.Text());
        else
            field = value.FindComponent<T>(value.Text());
    });
}

void ReadField(const LayoutValue& value, std::vector<Action>& field);

template <class M>
void ReadField(const LayoutValue& value, std::vector<M>& field) {
    auto items = value.Items();
    field.clear();
    field.resize(items.size());  // before any is read: references are filled in later, in place
    for (size_t i = 0; i < items.size(); ++i) ReadField(items[i], field[i]);
}

template <class M>
void CopyField(M& to, const M& from, const Twins& twins) {
    if constexpr (LayoutRecord<M>)
        FieldsOf<M>().Copy(&to, &from, twins);
    else
        to = from;
}

template <class T>
void CopyField(Ref<T>& to, const Ref<T>& from, const Twins& twins) {
    to = twins(from);
}

inline void CopyField(Action& to, const Action& from, const Twins& twins) { to = from.For(twins); }

template <class M>
void CopyField(std::vector<M>& to, const std::vector<M>& from, const Twins& twins) {
    to.resize(from.size());
    for (size_t i = 0; i < from.size(); ++i) CopyField(to[i], from[i], twins);
}
