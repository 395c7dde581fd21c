// How a movement gets from its start (0) to its end (1).
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace lordward {

enum class Ease { Linear, In, Out, InOut, OutBack, OutBounce, InOutBounce, OutElastic };

// Where a movement of that kind stands after a part (0 to 1) of its time.
float Apply(Ease ease, float part);

// A curve through keys with tangents, or one of the eases.
class Curve {
  public:
    struct Key {
        float time, value, inTangent, outTangent;
    };

    Curve(Ease ease = Ease::Linear) : ease_(ease) {}
    Curve(std::vector<Key> keys) : keys_(std::move(keys)) {}

    float At(float time) const;

    // "out-back", or keys such as "0 0 1.3, 0.6 0.8 1, 1 1 -0.4": time, value and tangent of each, or one
    // tangent for each side.
    static Curve Parse(std::string_view text);
    std::string Text() const;

  private:
    Ease ease_ = Ease::Linear;
    std::vector<Key> keys_;
};

}  // namespace lordward
