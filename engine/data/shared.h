#pragma once

#include <memory>

#include "engine/object/ref.h"

// A record of a document that outlives its place there for as long as someone still shows or uses it. `->`
// and `*` on nothing throw NullReference.
template <class Record>
class Shared : public std::shared_ptr<Record> {
public:
    Shared() = default;
    Shared(std::nullptr_t) {}
    Shared(std::shared_ptr<Record> record) : std::shared_ptr<Record>(std::move(record)) {}
    // Holds on to what a search has found, for records that know their owners.
    explicit Shared(Ptr<Record> found) {
        if (found) *this = std::static_pointer_cast<Record>(found->shared_from_this());
    }

    Record* operator->() const { return Ptr<Record>(*this).operator->(); }
    Record& operator*() const { return *operator->(); }
    operator Ptr<Record>() const { return this->get(); }
};
