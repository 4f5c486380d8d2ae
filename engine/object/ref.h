#pragma once

#include <cstdint>
#include <stdexcept>
#include <type_traits>
#include <vector>

// Thrown where something is asked of nothing. Every callback's caller catches it and the frame goes on.
struct NullReference : std::runtime_error {
    NullReference() : std::runtime_error("nothing is there") {}
    explicit NullReference(const char* what) : std::runtime_error(what) {}
};

// The answer to a search that may find nothing, for things that nobody destroys: a plain pointer whose `->`
// and `*` throw NullReference on null.
template <class T>
class Ptr {
public:
    Ptr(T* target = nullptr) : target(target) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ptr(Ptr<U> other) : target(other.Get()) {}

    T* Get() const { return target; }
    operator T*() const { return target; }
    T* operator->() const {
        if (target) return target;
        throw NullReference();
    }
    T& operator*() const { return *operator->(); }

private:
    T* target;
};

// What a Ref can point to: objects and components. Each takes a slot for as long as it lives; the slot's
// generation moves on with its death, so that every Ref to it reads as null from then on.
class Mortal {
public:
    Mortal();
    Mortal(const Mortal&) = delete;
    Mortal& operator=(const Mortal&) = delete;

    bool Alive() const { return alive; }

protected:
    ~Mortal();
    void Die();

private:
    template <class T>
    friend class Ref;
    friend class Twins;

    static std::vector<uint32_t> generations;

    uint32_t slot;
    bool alive = true;
    // While an object is copied: the counterpart of this part in the copy numbered twinOf.
    mutable uint32_t twinOf = 0;
    mutable Mortal* twin = nullptr;
};

// A weak reference to an object, a component or an interface of one: null once that is destroyed.
// Cheap to copy; `->` and `*` on null throw NullReference.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) {
        if (!target) return;
        const Mortal* mortal;
        if constexpr (std::is_base_of_v<Mortal, T>)
            mortal = target;
        else
            mortal = dynamic_cast<const Mortal*>(target);
        if (!mortal || !mortal->alive) return;
        pointer = target;
        slot = mortal->slot;
        generation = Mortal::generations[slot];
    }
    template <class U>
    requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>) Ref(const Ref<U>& other)
        : pointer(other.pointer), slot(other.slot), generation(other.generation) {}

    // The target, or null.
    T* Get() const { return pointer && Mortal::generations[slot] == generation ? pointer : nullptr; }
    operator T*() const { return Get(); }

    T* operator->() const {
        if (T* target = Get()) return target;
        throw NullReference();
    }
    T& operator*() const { return *operator->(); }

private:
    template <class U>
    friend class Ref;
    friend class Twins;

    T* pointer = nullptr;
    uint32_t slot = 0, generation = 0;
};

// The counterparts of a copied tree's parts, for moving the references inside it over to the copy.
class Twins {
public:
    Twins();

    void Pair(const Mortal& original, Mortal& copy) const {
        original.twinOf = number;
        original.twin = &copy;
    }

    // The counterpart of a part of the original; null for anything outside it.
    Mortal* Of(const Mortal& original) const { return original.twinOf == number ? original.twin : nullptr; }

    // A reference into the original points into the copy; any other stays as it is.
    template <class T>
    Ref<T> operator()(const Ref<T>& original) const {
        T* target = original.Get();
        if (!target) return {};
        const Mortal* mortal;
        if constexpr (std::is_base_of_v<Mortal, T>)
            mortal = target;
        else
            mortal = dynamic_cast<const Mortal*>(target);
        Mortal* twin = Of(*mortal);
        if (!twin) return original;
        // Both are of one class, so the part T lies at the same distance from the start of each.
        auto distance = reinterpret_cast<const char*>(target) - reinterpret_cast<const char*>(mortal);
        return Ref<T>(reinterpret_cast<T*>(reinterpret_cast<char*>(twin) + distance));
    }

private:
    uint32_t number;
};
