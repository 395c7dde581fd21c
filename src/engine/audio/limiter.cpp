#include "engine/audio/limiter.h"

#include <algorithm>
#include <cmath>

namespace lordward {

// A peak lowers the gain at once, and it comes back within a fraction of a second.
void Limiter::Raise(std::span<std::int16_t> samples) {
    constexpr float highest = 32000, recovery = 0.0001f;
    for (std::size_t i = 1; i < samples.size(); i += 2) {
        const float peak = std::max(std::abs(float(samples[i - 1])), std::abs(float(samples[i])));
        gain_ += (headroom - gain_) * recovery;
        if (peak * gain_ > highest) gain_ = highest / peak;
        for (std::int16_t* sample : {&samples[i - 1], &samples[i]}) {
            *sample = std::int16_t(float(*sample) * gain_);
        }
    }
}

}  // namespace lordward
