/*
 * Colours the ground by quality, at creation from the template's value and later through
 * SetQuality.
 */
#include "ui/controls/quality_ground.h"

#include <algorithm>

namespace lordward {

REGISTER_COMPONENT(QualityGround);

void QualityGround::SetQuality(int newQuality) {
    quality = newQuality;
    ground->SetColor(ColorOf(quality));
}

Color QualityGround::ColorOf(int quality) {
    constexpr unsigned colors[] = {0x8796b8, 0x5fbf5a, 0x4aa3e0, 0xa678e2, 0xf0a93a, 0xe2574c, 0xe6518f};
    // Qualities start at 1 and are clamped to the table: 0 gives the first colour, 9 the seventh.
    return Rgb(colors[std::clamp<int>(quality, 1, std::size(colors)) - 1]);
}

}  // namespace lordward
