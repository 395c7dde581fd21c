/*
 * Four shades fill the screen around a rectangular hole; above and below take the full width, left
 * and right only the hole's height. If the hole is empty, above and below meet and cover
 * everything.
 */
#include "tutorial/guide_mask.h"

#include "engine/ui/interface.h"

namespace lordward {

REGISTER_COMPONENT(GuideMask);

namespace {

void Cover(Widget& shade, Vector2 low, Vector2 high) {
    // A negative extent would turn the shade inside out, so it becomes 0.
    const Vector2 size = glm::max(high - low, Vector2(0));
    shade.SetSize(size);
    shade.Owner()->SetLocalPosition(Vector3(low + size / 2.0f, 0));
}

}  // namespace

void GuideMask::OnLateFrame() {
    constexpr float beyond = 40;  // reaches over the edges of the screen, whose size may just have changed
    const Rect screen = Interface::Area();
    const Vector2 low = screen.min - beyond, high = screen.max + beyond;
    const Vector2 holeLow = glm::clamp(hole_.min, low, high), holeHigh = glm::clamp(hole_.max, low, high);
    Cover(*above, {low.x, holeHigh.y}, high);
    Cover(*below, low, {high.x, holeLow.y});
    Cover(*left, {low.x, holeLow.y}, {holeLow.x, holeHigh.y});
    Cover(*right, {holeHigh.x, holeLow.y}, {high.x, holeHigh.y});
}

}  // namespace lordward
