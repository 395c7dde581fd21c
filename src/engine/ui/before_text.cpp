/*
 * Finds the label among the siblings at the start, then moves the picture each late frame, as the
 * text may have changed.
 */
#include "engine/ui/before_text.h"

#include "engine/core/scene_object.h"
#include "engine/ui/label.h"

namespace lordward {

REGISTER_COMPONENT(BeforeText);

void BeforeText::OnStart() {
    for (SceneObject* sibling : Owner()->Parent()->Children()) {
        if (auto* text = sibling->Get<Label>()) text_ = text;
    }
}

void BeforeText::OnLateFrame() {
    const auto* picture = Owner()->Get<Widget>();
    if (!text_ || !picture) return;
    const Rect area = text_->Area();
    // The empty room left of the text: 200 wide with a text of 40 and a centred pivot gives 80.
    const float free = (area.Size().x - text_->TextSize().x) * PartOf(text_->GetPivot()).x;
    const float x = text_->Owner()->LocalPosition().x + area.min.x + free - gap - picture->Size().x / 2;
    const Vector3 place = Owner()->LocalPosition();
    if (place.x != x) Owner()->SetLocalPosition({x, place.y, place.z});
}

}  // namespace lordward
