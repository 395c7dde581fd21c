#pragma once

#include "engine/core/checked.h"

namespace lordward {

// The table row that a window or a part of one is about. While there is none, using it raises an error.
template <class Row>
class RowRef {
  public:
    RowRef(const Row* row = nullptr) : row_(row) {}
    const Row* Get() const { return row_; }
    operator const Row*() const { return row_; }
    const Row& operator*() const {
        if (!row_) throw MissingData("no row is chosen");
        return *row_;
    }
    const Row* operator->() const { return &**this; }

  private:
    const Row* row_;
};

}  // namespace lordward
