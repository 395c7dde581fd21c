/*
 * A 48-bit linear congruential generator. Every draw goes through Next, and the order and number
 * of steps are part of the result: one step more or less changes all later draws.
 */
#include "foundation/qz_random.h"

#include <stdexcept>

#include "foundation/qz_debug.h"

namespace lordward {
namespace {

constexpr std::uint64_t multiplier = 0x5DEECE66D;
constexpr std::uint64_t mask = (std::uint64_t{1} << 48) - 1;

template <class Result>
void LogDraw(int frame, int count, const char* label, Result result) {
    if (!QZDebug::EnableDebug) return;
    QZDebug::LogCG(FormatText("{0}count :{1}    {2}:{3}", frame, count, label, result));
}

}  // namespace

void QZRandom::Init(std::uint64_t seed) {
    // Only the low 48 bits of the seed count; both operands fit in 48 bits, so the state does too.
    seed_ = (seed & mask) ^ multiplier;
    Count = 0;
}

std::uint32_t QZRandom::Next(int bits) {
    // The product may wrap at 64 bits, which leaves the low 48 bits correct.
    seed_ = (seed_ * multiplier + 0xB) & mask;
    return static_cast<std::uint32_t>(seed_ >> (48 - bits));
}

int QZRandom::NextInt(int n) {
    if (n < 1) throw std::invalid_argument("n must be positive");
    std::uint64_t draw = Next(31);
    // For a power of two the highest bits of the draw are taken: n = 8 gives its top three. This
    // path returns without logging or raising Count.
    if ((n & (n - 1)) == 0) return static_cast<int>(static_cast<std::uint64_t>(n) * draw >> 31);
    int result = static_cast<int>(draw % static_cast<std::uint64_t>(n));
    LogDraw(frame, ++Count, "val", result);
    return result;
}

double QZRandom::NextDouble() {
    // Two statements, because within one expression the order of the two steps would be
    // unspecified. Together they give 53 bits, all that a double holds exactly, so the result
    // stays below 1.
    std::uint64_t high = Next(26);
    std::uint64_t low = Next(27);
    double result = static_cast<double>((high << 27) + low) * 0x1p-53;
    LogDraw(frame, ++Count, "ret", result);
    return result;
}

}  // namespace lordward
