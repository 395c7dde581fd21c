#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/graphics/color.h"
#include "engine/graphics/picture.h"

namespace lordward {

struct Range {
    float low = 0, high = 0;
    float At(float part) const { return low + (high - low) * part; }
};

// One kind of particles of an effect. The head of effects.xml tells what the values mean.
struct Emitter {
    enum class Way { All, Up, Around, Ahead };

    Picture picture;
    int count = 1;
    float delay = 0, every = 0;
    Range life, speed, size;
    std::vector<Color> colors;
    Way way = Way::All;
    float gravity = 0, height = 0, radius = 0, spin = 0;
    bool flat = false, stays = false;
    std::optional<float> points;
};

// The look of an effect.
struct EffectLook {
    std::vector<std::string> names;
    std::vector<Emitter> emitters;
    float unit = 1;
    float trail = 0, trailWidth = 0;
    Color trailColor;
    float rayWidth = 0, rayJags = 0;  // of lines that a skill draws
    Color rayColor;
};

// The first look that fits the name; one without particles when none does.
const EffectLook& FindEffect(std::string_view name);

}  // namespace lordward
