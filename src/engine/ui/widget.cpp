#include "engine/ui/widget.h"

#include "engine/core/scene_object.h"
#include "engine/core/scene_roots.h"
#include "engine/ui/panel.h"

namespace lordward {

REGISTER_COMPONENT(Widget);

void Widget::SetDepth(int depth) {
    if (depth_ == depth) return;
    depth_ = depth;
    ++treeVersion;
}

Panel* Widget::GetPanel() const { return Owner()->GetAbove<Panel>(); }

Rect Widget::Area() const {
    Vector2 min = -PartOf(pivot_) * size_;
    return {min, min + size_};
}

Vector3 Widget::WorldCenter() const { return Owner()->ToWorld({Area().Center(), 0}); }

}  // namespace lordward
