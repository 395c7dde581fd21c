#include "engine/ui/anchor.h"

#include "engine/ui/interface.h"
#include "engine/ui/panel.h"
#include "engine/ui/placement.h"
#include "engine/ui/widget.h"

namespace lordward {

REGISTER_COMPONENT(Anchor);

Anchor& Anchor::Set(SceneObject* object, SceneObject* target, float left, float bottom, float right,
                    float top) {
    Anchor& anchor = *object->GetOrAdd<Anchor>();
    anchor.target = target;
    anchor.left = left;
    anchor.bottom = bottom;
    anchor.right = right;
    anchor.top = top;
    anchor.leftOffset = anchor.bottomOffset = anchor.rightOffset = anchor.topOffset = 0;
    anchor.Update();
    return anchor;
}

// In the interface's space.
Rect Anchor::TargetArea() const {
    if (!target) return Interface::Area();
    if (const Widget* widget = target->Get<Widget>()) return Covered(PlaceOf(*target), widget->Area());
    if (const Panel* panel = target->Get<Panel>(); panel && panel->Clips()) {
        return Covered(PlaceOf(*target), panel->Window());
    }
    return target->Get<Panel>() ? Interface::Area() : Interface::Bounds(target.Get(), Owner()->Root());
}

void Anchor::Update() {
    lastTarget_ = TargetArea();
    auto edge = [](float low, float high, float part, float offset) {
        return low + (high - low) * part + offset;
    };
    Rect area{{edge(lastTarget_.min.x, lastTarget_.max.x, left, leftOffset),
               edge(lastTarget_.min.y, lastTarget_.max.y, bottom, bottomOffset)},
              {edge(lastTarget_.min.x, lastTarget_.max.x, right, rightOffset),
               edge(lastTarget_.min.y, lastTarget_.max.y, top, topOffset)}};
    SceneObject* object = Owner();
    Vector2 part(0.5f);
    if (auto* widget = object->Get<Widget>()) {
        Affine at = PlaceOf(*object);
        Vector2 scale{glm::length(at.x), glm::length(at.y)};
        if (area.Width() > 0 && scale.x > 0) widget->SetWidth(area.Width() / scale.x);
        if (area.Height() > 0 && scale.y > 0) widget->SetHeight(area.Height() / scale.y);
        part = PartOf(widget->GetPivot());
    }
    object->SetPosition({area.min + area.Size() * part, object->Position().z});
}

void Anchor::UpdateBelow(const SceneObject* object) {
    for (Anchor* anchor : object->GetAllBelow<Anchor>()) anchor->Update();
}

void Anchor::OnStart() {
    hasStarted_ = true;
    Update();
}

void Anchor::OnShow() {
    if (hasStarted_) Update();
}

// Whoever moves the panel for good calls UpdateBelow; only the screen changes by itself.
void Anchor::OnLateFrame() {
    if (!target && TargetArea() != lastTarget_) Update();
}

}  // namespace lordward
