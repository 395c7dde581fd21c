/*
 * Draws whole and fractional numbers from one shared generator, made and seeded from
 * std::random_device on first use.
 */
#include "engine/core/random.h"

#include <random>

namespace lordward {
namespace {

std::mt19937& Generator() {
    static std::mt19937 generator{std::random_device{}()};
    return generator;
}

}  // namespace

int Random::Range(int low, int high) {
    if (high <= low) return low;
    // Both ends of the distribution count, so Range(0, 3) gives 0, 1 or 2.
    return std::uniform_int_distribution<int>(low, high - 1)(Generator());
}

float Random::Range(float low, float high) {
    if (high <= low) return low;
    return low + (high - low) * std::generate_canonical<float, 24>(Generator());
}

void Random::Seed(unsigned seed) { Generator().seed(seed); }

}  // namespace lordward
