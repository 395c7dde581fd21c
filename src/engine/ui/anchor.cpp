#include "engine/ui/anchor.h"

#include "engine/ui/interface.h"
#include "engine/ui/panel.h"
#include "engine/ui/placement.h"
#include "engine/ui/widget.h"

namespace lordward {

REGISTER_COMPONENT(Anchor);

// The area that the edges keep to, in the space of the object's parent. The screen counts as standing where
// the panel does, so that a panel that is moved away or just opening takes its widgets along.
Rect Anchor::TargetArea() const {
    const SceneObject* parent = Owner()->Parent();
    if (target) {
        Affine place = parent ? Between(parent, target.Get()) : PlaceOf(*target);
        if (const Widget* widget = target->Get<Widget>()) return Covered(place, widget->Area());
        const Panel* panel = target->Get<Panel>();
        return Covered(place, panel ? panel->Window() : Interface::Bounds(target.Get()));
    }
    const Panel* panel = parent ? parent->GetAbove<Panel>() : nullptr;
    while (panel && panel->Clips() && panel->Owner()->Parent())
        panel = panel->Owner()->Parent()->GetAbove<Panel>();
    return panel ? Covered(Between(parent, panel->Owner()), Interface::Area()) : Interface::Area();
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
        if (area.Width() > 0) widget->SetWidth(area.Width());
        if (area.Height() > 0) widget->SetHeight(area.Height());
        part = PartOf(widget->GetPivot());
    }
    object->SetLocalPosition({area.min + area.Size() * part, object->LocalPosition().z});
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

// Code that moves the panel for good calls UpdateBelow; only the screen changes by itself.
void Anchor::OnLateFrame() {
    if (!target && TargetArea() != lastTarget_) Update();
}

}  // namespace lordward
