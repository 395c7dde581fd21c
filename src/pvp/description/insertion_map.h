#pragma once

#include <algorithm>
#include <utility>
#include <vector>

namespace lordward {

// Few values by their numbers, in the order in which the numbers were first set.
template <class Value>
class InsertionMap {
  public:
    // A known number keeps its place.
    void Set(int key, Value value) {
        if (Value* known = Find(key)) {
            *known = std::move(value);
        } else {
            entries_.emplace_back(key, std::move(value));
        }
    }

    Value* Find(int key) {
        auto found = std::ranges::find(entries_, key, &Entry::first);
        return found == entries_.end() ? nullptr : &found->second;
    }
    const Value* Find(int key) const { return const_cast<InsertionMap*>(this)->Find(key); }
    Value Get(int key, Value missing = {}) const {
        const Value* found = Find(key);
        return found ? *found : missing;
    }

    auto begin() const { return entries_.begin(); }
    auto end() const { return entries_.end(); }
    bool empty() const { return entries_.empty(); }

  private:
    using Entry = std::pair<int, Value>;
    std::vector<Entry> entries_;
};

}  // namespace lordward
