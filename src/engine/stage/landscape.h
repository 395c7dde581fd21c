#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/graphics/color.h"

namespace lordward {

// The colours of a battlefield; the head of landscapes.xml tells what each is for.
struct Landscape {
    std::string name;
    Color far, near, patch, dark;
    Color road, border, dash;
    Color shadow;
    Color shore, water, light;
};

const std::vector<Landscape>& Landscapes();

// The landscape of a name; the first one when none has the name.
const Landscape& FindLandscape(std::string_view name);

}  // namespace lordward
