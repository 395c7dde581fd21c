// The shared generator for everything whose outcome needn't repeat.
#pragma once

namespace lordward {

class Random {
  public:
    // A whole number from low up to, but not including, high; low when no number lies between.
    static int Range(int low, int high);
    // A number from low to high, both included.
    static float Range(float low, float high);
    static void Seed(unsigned seed);
};

}  // namespace lordward
