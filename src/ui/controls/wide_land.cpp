/*
 * Scales its owner by how much wider than 16:9 the screen is: 2400 by 1200 gives 2 / 1.78, about
 * 1.125, while narrower screens stay at 1.
 */
#include "ui/controls/wide_land.h"

#include <algorithm>

#include "engine/core/scene_object.h"
#include "engine/ui/interface.h"

namespace lordward {

REGISTER_COMPONENT(WideLand);

void WideLand::OnLateFrame() {
    constexpr float usual = 16.0f / 9;
    const Rect screen = Interface::Area();
    const Vector3 scale(std::max(1.0f, screen.Width() / screen.Height() / usual));
    if (scale != Owner()->LocalScale()) Owner()->SetLocalScale(scale);
}

}  // namespace lordward
