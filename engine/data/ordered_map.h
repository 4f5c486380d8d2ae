#pragma once

#include <initializer_list>
#include <list>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <utility>

// A map that keeps its entries in the order in which they were added. An entry stays where it is in memory
// until it is erased, so pointers to values are good while others come and go.
template <class Key, class Value>
class OrderedMap {
    using Entries = std::list<std::pair<const Key, Value>>;

public:
    using value_type = typename Entries::value_type;
    // What entries are looked up by: text keys by any kind of text, without a copy.
    using KeyView = std::conditional_t<std::is_same_v<Key, std::string>, std::string_view, Key>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> items) {
        for (const auto& [key, value] : items) (*this)[key] = value;
    }
    OrderedMap(const OrderedMap& other) : entries(other.entries) {
        for (auto entry = entries.begin(); entry != entries.end(); ++entry)
            index.emplace(entry->first, entry);
    }
    OrderedMap(OrderedMap&& other) noexcept { swap(other); }
    OrderedMap& operator=(OrderedMap other) noexcept {
        swap(other);
        return *this;
    }
    void swap(OrderedMap& other) noexcept {
        entries.swap(other.entries);
        index.swap(other.index);
    }

    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }
    size_t size() const { return entries.size(); }
    bool empty() const { return entries.empty(); }
    void clear() {
        index.clear();
        entries.clear();
    }

    // The value of a key, or null.
    Value* Find(KeyView key) { return Locate(key); }
    const Value* Find(KeyView key) const { return Locate(key); }
    bool contains(KeyView key) const { return index.contains(key); }

    // The value of a key, which is added at the end when it is missing.
    Value& operator[](KeyView key) {
        if (Value* value = Find(key)) return *value;
        auto entry = entries.emplace(entries.end(), std::piecewise_construct, std::forward_as_tuple(key),
                                     std::tuple());
        index.emplace(entry->first, entry);
        return entry->second;
    }

    // Whether there was such an entry.
    bool erase(KeyView key) {
        auto found = index.find(key);
        if (found == index.end()) return false;
        auto entry = found->second;
        index.erase(found);
        entries.erase(entry);
        return true;
    }

private:
    Value* Locate(KeyView key) const {
        auto found = index.find(key);
        return found == index.end() ? nullptr : &found->second->second;
    }

    Entries entries;
    std::unordered_map<KeyView, typename Entries::iterator> index;
};
