/*
 * Fits the strip to its label in each late frame: a text 100 wide with `more` at 8 gives 108.
 */
#include "ui/controls/text_ground.h"

namespace lordward {

REGISTER_COMPONENT(TextGround);

void TextGround::OnLateFrame() {
    const bool isShown = label && label->Owner()->IsActive() && !label->Text().empty();
    auto* strip = Owner()->Get<Widget>();
    strip->SetAlpha(isShown ? 1.0f : 0.0f);
    if (isShown) strip->SetWidth(label->TextSize().x + more);
}

}  // namespace lordward
