#include "ui/controls/wide_land.h"

#include <algorithm>

#include "engine/core/scene_object.h"
#include "engine/ui/interface.h"

namespace lordward {

REGISTER_COMPONENT(WideLand);

void WideLand::OnStart() {
    constexpr float usual = 16.0f / 9;
    const Rect screen = Interface::Area();
    Owner()->SetLocalScale(Vector3(std::max(1.0f, screen.Width() / screen.Height() / usual)));
}

}  // namespace lordward
