// The generator of the PvP computation: the same seed gives the same draws on every device.
#pragma once

#include <cstdint>

namespace lordward {

class QZRandom {
  public:
    explicit QZRandom(std::uint64_t seed) { Init(seed); }
    void Init(std::uint64_t seed);

    // A whole number from 0 to n - 1. Always takes one step, so not every number is equally likely; the
    // server draws this way.
    int NextInt(int n);
    // A number from 0 up to, but not including, 1.
    double NextDouble();

    int frame = 0;  // the frame that is being computed: log lines begin with it

  protected:
    // Takes one step, and gives its highest bits.
    std::uint32_t Next(int bits);

    // How many draws were logged since the seed was set.
    int Count = 0;

  private:
    std::uint64_t seed_ = 0;
};

}  // namespace lordward
