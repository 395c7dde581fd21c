/*
 * Turns a part of a movement's time into its progress, by a fixed ease or by interpolation between
 * keys. A curve without keys uses its ease, and both At and Text choose by that. Parse and Text
 * convert to and from the form used in text.
 */
#include "engine/core/curve.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <sstream>

namespace lordward {
namespace {

// In the order of Ease, since Parse and Text cast between position and value: "out-back" is at 4,
// as is Ease::OutBack.
constexpr std::string_view easeNames[] = {"linear",   "in",         "out",           "in-out",
                                          "out-back", "out-bounce", "in-out-bounce", "out-elastic"};

float Bounce(float t) {
    // Steep is width squared, so the first arc reaches 1 at t = 1 / width. Each later arc starts
    // and ends at 1 too, with a shallower dip.
    constexpr float steep = 7.5625f, width = 2.75f;
    if (t < 1 / width) return steep * t * t;
    if (t < 2 / width) return steep * (t - 1.5f / width) * (t - 1.5f / width) + 0.75f;
    if (t < 2.5f / width) return steep * (t - 2.25f / width) * (t - 2.25f / width) + 0.9375f;
    return steep * (t - 2.625f / width) * (t - 2.625f / width) + 0.984375f;
}

}  // namespace

float Apply(Ease ease, float t) {
    float rest = 1 - t;
    switch (ease) {
        case Ease::Linear:
            return t;
        case Ease::In:
            return t * t;
        case Ease::Out:
            return 1 - rest * rest;
        case Ease::InOut:
            return t < 0.5f ? 2 * t * t : 1 - 2 * rest * rest;
        case Ease::OutBack:
            // Goes past 1 before it settles: at t = 0.5 it gives about 1.088.
            return 1 - rest * rest * (2.70158f * rest - 1.70158f);
        case Ease::OutBounce:
            return Bounce(t);
        case Ease::InOutBounce:
            return t < 0.5f ? (1 - Bounce(1 - 2 * t)) / 2 : (1 + Bounce(2 * t - 1)) / 2;
        case Ease::OutElastic:
            // The formula gives about 1.0005 at t = 1, so the ends are returned exactly.
            if (t <= 0 || t >= 1) return t;
            return std::exp2(-10 * t) * std::sin((t * 10 - 0.75f) * 2 * std::numbers::pi_v<float> / 3) + 1;
    }
    return t;
}

// Between two keys the curve leaves and arrives with their tangents.
float Curve::At(float time) const {
    if (keys_.empty()) return Apply(ease_, time);
    // Expects keys in ascending time; Parse keeps the order of the text.
    auto next = std::find_if(keys_.begin(), keys_.end(), [&](const Key& key) { return key.time > time; });
    if (next == keys_.begin()) return next->value;
    if (next == keys_.end()) return keys_.back().value;
    const Key& last = next[-1];
    // Above zero even when keys share a time, because next is later than the asked time and last
    // isn't.
    float length = next->time - last.time;
    float t = (time - last.time) / length, t2 = t * t, t3 = t2 * t;
    // Tangents are slopes per unit of time, so they are scaled by the length of the span.
    return (2 * t3 - 3 * t2 + 1) * last.value + (t3 - 2 * t2 + t) * length * last.outTangent +
           (3 * t2 - 2 * t3) * next->value + (t3 - t2) * length * next->inTangent;
}

Curve Curve::Parse(std::string_view text) {
    auto named = std::find(std::begin(easeNames), std::end(easeNames), text);
    if (named != std::end(easeNames)) return static_cast<Ease>(named - std::begin(easeNames));
    std::vector<Key> keys;
    std::istringstream all{std::string(text)};
    for (std::string part; std::getline(all, part, ',');) {
        std::istringstream numbers(part);
        Key key{};
        // A part without time and value makes the whole curve linear.
        if (!(numbers >> key.time >> key.value)) return {};
        numbers >> key.inTangent;
        // A single tangent serves both sides; without one both are 0.
        if (!(numbers >> key.outTangent)) key.outTangent = key.inTangent;
        keys.push_back(key);
    }
    return keys;
}

std::string Curve::Text() const {
    if (keys_.empty()) return std::string(easeNames[static_cast<std::size_t>(ease_)]);
    std::ostringstream text;
    // Nine digits are enough to read the same float back.
    text.precision(9);
    for (const Key& key : keys_) {
        if (&key != &keys_.front()) text << ", ";
        text << key.time << ' ' << key.value << ' ' << key.inTangent << ' ' << key.outTangent;
    }
    return text.str();
}

}  // namespace lordward
