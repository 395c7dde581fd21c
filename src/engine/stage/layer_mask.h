/*
 * Packs a set of layers into 64 bits, one for each layer number, so that testing a layer is a
 * single bit operation.
 */
#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/core/scene_object.h"

namespace lordward {

// A set of layers, by their names: `LayerMask({"Hero", "AssistTower"})`.
class LayerMask {
  public:
    static constexpr LayerMask All() { return LayerMask(~std::uint64_t{0}); }

    constexpr LayerMask() = default;
    // A braced list has no type to deduce, so the default type takes it; other containers of names
    // deduce theirs. Repeated names do no harm, as their bits are merged.
    template <class Names = std::initializer_list<std::string_view>>
    requires requires(const Names& names) { std::string_view(*names.begin()); }
    explicit LayerMask(const Names& names) {
        for (std::string_view name : names) bits_ |= BitOf(Layers::Number(name));
    }

    constexpr bool Has(int layer) const { return (bits_ & BitOf(layer)) != 0; }
    constexpr LayerMask Without(LayerMask other) const { return LayerMask(bits_ & ~other.bits_); }

  private:
    constexpr explicit LayerMask(std::uint64_t bits) : bits_(bits) {}
    // Keeps the shift within 0 to 63, since a shift by 64 or more is undefined.
    static constexpr std::uint64_t BitOf(int layer) { return std::uint64_t{1} << (layer & 63); }

    std::uint64_t bits_ = 0;
};

}  // namespace lordward
