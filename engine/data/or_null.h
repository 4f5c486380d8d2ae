#pragma once

#include <concepts>
#include <initializer_list>
#include <type_traits>
#include <utility>

// A text, list or map that a document can also hold as null. It is null until a value is assigned to it,
// reads as empty then, and is never null while it holds something.
template <class Value>
class OrNull : public Value {
public:
    OrNull() : created(false) {}
    OrNull(std::nullptr_t) : OrNull() {}
    OrNull(const Value& value) : Value(value) {}
    OrNull(Value&& value) : Value(std::move(value)) {}
    using Value::Value;

    template <class Other>
    requires(!std::derived_from<std::remove_cvref_t<Other>, OrNull>) OrNull& operator=(Other&& other) {
        created = !std::is_null_pointer_v<std::remove_cvref_t<Other>>;
        if constexpr (std::is_null_pointer_v<std::remove_cvref_t<Other>>) {
            this->clear();
        } else {
            Value::operator=(std::forward<Other>(other));
        }
        return *this;
    }
    // So that "= {}" gives an empty one.
    OrNull& operator=(std::initializer_list<typename Value::value_type> items) {
        return *this = Value(items);
    }

    bool IsNull() const { return !created && this->empty(); }

    // Makes it an empty one if it is null.
    OrNull& Create() {
        created = true;
        return *this;
    }

private:
    bool created = true;
};
