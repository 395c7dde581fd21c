#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/random.h"

namespace lordward {

// Table rows to draw from, the likelier the higher their weight.
template <class Row>
class WeightedRows {
  public:
    // Adds a row, or replaces the one with the same id.
    void Add(const Row& row) {
        const auto old = std::ranges::find(rows_, row.Id(), &Row::Id);
        old == rows_.end() ? rows_.push_back(&row) : void(*old = &row);
    }
    void Clear() { rows_.clear(); }

    // Draws a row; none when there are no rows.
    const Row* Draw() const {
        int sum = 0;
        for (const Row* row : rows_) sum += row->Weight();
        return DrawAt(Random::Range(0, sum));
    }
    // The row whose share of the sum of weights reaches up to a point.
    const Row* DrawAt(int point) const {
        for (const Row* row : rows_) {
            if (row->Weight() >= point) return row;
            point -= row->Weight();
        }
        return nullptr;
    }

  private:
    std::vector<const Row*> rows_;
};

}  // namespace lordward
