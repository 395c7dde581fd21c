/*
 * Changes one number inside a text by the sideways way of the pointer. OnPress keeps the text and
 * the offset that was hit, and each OnDrag works out the new text from these and the whole way so
 * far, not from the text shown last.
 */
#include "tools/editor/number_drag.h"

#include <algorithm>
#include <cmath>

#include "engine/core/scene_object.h"
#include "foundation/number_text.h"

namespace lordward {

REGISTER_COMPONENT(NumberDrag);

std::string NumberDrag::Changed(const std::string& text, std::size_t offset, int steps) const {
    constexpr std::string_view separators = ",;|";
    offset = std::min(offset, text.size());
    // The search starts before the offset, so a separator right at it ends the number. In
    // "0.3,0.8" offset 3 means 0.3 and offset 4 means 0.8. At offset 0 the subtraction would wrap
    // round and search the whole text.
    const std::size_t before = offset == 0 ? text.npos : text.find_last_of(separators, offset - 1);
    const std::size_t begin = before == text.npos ? 0 : before + 1;
    const std::size_t end = std::min(text.find_first_of(separators, begin), text.size());
    const auto number = ParseNumber(std::string_view(text).substr(begin, end - begin));
    if (!number) return text;
    // Rounded, to remove the small error of adding fractions.
    const double moved = std::round((*number + steps * double(step)) * 1000) / 1000;
    return text.substr(0, begin) + NumberText(std::max(moved, double(least))) + text.substr(end);
}

void NumberDrag::OnPress(bool down) {
    const auto* input = Owner()->Get<Input>();
    if (!down || !input || !input->label) return;
    text_ = input->Text();
    const Vector2 point =
        Vector2(input->label->Owner()->ToLocal({Touch::Position(), 0})) - input->label->TextCorner();
    offset_ = input->label->Layout().OffsetAt(point);
    way_ = 0;
}

// A pull up or down scrolls the list with the field.
bool NumberDrag::OnDragStart() {
    const bool isSideways = std::abs(Touch::Total().x) > std::abs(Touch::Total().y);
    // A trial step shows whether there is a number to change; if not, the drag is refused.
    return isSideways && Changed(text_, offset_, 1) != text_;
}

void NumberDrag::OnDrag(Vector2 delta) {
    constexpr float pointsPerStep = 6;
    way_ += delta.x;
    // The cast cuts towards zero: 13 points make 2 steps, and -5 points make none.
    Owner()->Get<Input>()->SetText(Changed(text_, offset_, int(way_ / pointsPerStep)));
}

}  // namespace lordward
