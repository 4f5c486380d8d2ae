#pragma once

#include <array>
#include <cstring>

#include "engine/object/ref.h"
#include "engine/prefix.h"

// Something that happens and that others listen to. A subscription ends with its owner. Who listens while it
// is raised is settled when the raise begins; an error thrown by a listener ends the raise and reaches the
// raiser.
template <class... Args>
class Signal {
public:
    template <class T, class C>
    requires std::is_base_of_v<C, T>
    void Add(T* owner, void (C::*method)(Args...)) {
        Append({owner, Id(method), [owner, method](Args... args) { (owner->*method)(args...); }});
    }

    // A listener that can only be removed with all others of its owner.
    template <class T>
    void Add(T* owner, std::function<void(Args...)> call) {
        Append({owner, {}, std::move(call)});
    }

    // Ends the latest subscription of this method.
    template <class T, class C>
    requires std::is_base_of_v<C, T>
    void Remove(T* owner, void (C::*method)(Args...)) {
        if (!listeners) return;
        auto rest = *listeners;
        auto last = std::find_if(rest.rbegin(), rest.rend(),
                                 [&](auto& l) { return l.owner == owner && l.method == Id(method); });
        if (last == rest.rend()) return;
        rest.erase(std::next(last).base());
        listeners = std::make_shared<const std::vector<Listener>>(std::move(rest));
    }

    void RemoveAll(const Mortal* owner) {
        if (!listeners) return;
        auto rest = *listeners;
        std::erase_if(rest, [&](auto& l) { return l.owner == owner; });
        listeners = std::make_shared<const std::vector<Listener>>(std::move(rest));
    }

    void Clear() { listeners = nullptr; }

    // The number of listeners whose owners are alive.
    int Count() const {
        return listeners ? int(std::count_if(listeners->begin(), listeners->end(),
                                             [](auto& l) { return l.owner.Get() != nullptr; }))
                         : 0;
    }

    void operator()(Args... args) const {
        auto present = listeners;
        if (!present) return;
        for (auto& listener : *present)
            if (listener.owner) listener.call(args...);
    }

private:
    using MethodId = std::array<char, 2 * sizeof(void*)>;

    struct Listener {
        Ref<const Mortal> owner;
        MethodId method;
        std::function<void(Args...)> call;
    };

    template <class Method>
    static MethodId Id(Method method) {
        static_assert(sizeof method == sizeof(MethodId));
        MethodId id;
        std::memcpy(id.data(), &method, sizeof method);
        return id;
    }

    void Append(Listener listener) {
        std::vector<Listener> all;
        if (listeners)
            for (auto& old : *listeners)
                if (old.owner) all.push_back(old);
        all.push_back(std::move(listener));
        listeners = std::make_shared<const std::vector<Listener>>(std::move(all));
    }

    std::shared_ptr<const std::vector<Listener>> listeners;
};
