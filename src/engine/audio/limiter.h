#pragma once

#include <cstdint>
#include <span>

namespace lordward {

// Many sounds at once add up to more than can be played, and would crackle. So they are mixed softly, and all
// of it is raised again as far as its peaks allow.
class Limiter {
  public:
    // The factor by which the mix is raised where its peaks allow it.
    static constexpr int headroom = 4;

    // Samples of both speakers, in turns.
    void Raise(std::span<std::int16_t> samples);

  private:
    float gain_ = headroom;
};

}  // namespace lordward
