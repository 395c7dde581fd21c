// Rows of a table by their key, in the order in which the keys first appeared. It is used as a std::map, and
// each table decides about a second row with the same key:
//
//     rows_[row.Id()] = &row;               // it takes the first one's place
//     rows_.try_emplace(row.Id(), &row);    // the first one stays
//     AddOnce(rows_, row.Id(), &row);       // it is refused: the table doesn't load
#pragma once

#include <deque>
#include <map>
#include <utility>

namespace lordward {

template <class Key, class Value>
class RowIndex {
  public:
    using key_type = Key;
    using mapped_type = Value;
    using value_type = std::pair<Key, Value>;

    // The value of a key, or none.
    Value Get(const Key& key) const {
        const auto found = find(key);
        return found == end() ? Value() : found->second;
    }

    Value& operator[](const Key& key) { return try_emplace(key).first->second; }

    template <class... Arguments>
    auto try_emplace(const Key& key, Arguments&&... arguments) {
        const auto [place, isNew] = places_.try_emplace(key, rows_.size());
        if (isNew) rows_.emplace_back(key, Value(std::forward<Arguments>(arguments)...));
        return std::pair(rows_.begin() + place->second, isNew);
    }

    void erase(const Key& key) {
        const auto found = places_.find(key);
        if (found == places_.end()) return;
        const std::ptrdiff_t place = found->second;
        rows_.erase(rows_.begin() + place);
        places_.erase(found);
        for (auto& [other, at] : places_) at -= at > place;
    }

    void clear() {
        rows_.clear();
        places_.clear();
    }

    auto find(const Key& key) { return rows_.begin() + PlaceOf(key); }
    auto find(const Key& key) const { return rows_.begin() + PlaceOf(key); }
    bool contains(const Key& key) const { return places_.contains(key); }
    auto begin() { return rows_.begin(); }
    auto begin() const { return rows_.begin(); }
    auto end() { return rows_.end(); }
    auto end() const { return rows_.end(); }
    std::size_t size() const { return rows_.size(); }
    bool empty() const { return rows_.empty(); }

  private:
    std::ptrdiff_t PlaceOf(const Key& key) const {
        const auto found = places_.find(key);
        return found == places_.end() ? static_cast<std::ptrdiff_t>(rows_.size()) : found->second;
    }

    std::deque<value_type> rows_;  // a deque: new rows don't move the others
    std::map<Key, std::ptrdiff_t> places_;
};

}  // namespace lordward
