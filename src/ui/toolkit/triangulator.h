#pragma once

#include <vector>

#include "engine/core/math.h"

namespace lordward {

// Cuts a polygon without crossing sides into triangles.
class Triangulator {
  public:
    explicit Triangulator(std::vector<Vector2> points) : m_points_(std::move(points)) {}

    // Three indices of corners for each triangle. Only a part of a polygon is covered when its sides cross.
    std::vector<int> Triangulate() const;

  private:
    bool IsEar(const std::vector<int>& corners, std::size_t u, std::size_t v, std::size_t w) const;

    std::vector<Vector2> m_points_;
};

}  // namespace lordward
