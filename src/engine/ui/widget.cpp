/*
 * Reports changes of depth through treeVersion, and places a widget's area so that the pivot is
 * its origin.
 */
#include "engine/ui/widget.h"

#include "engine/core/scene_roots.h"

namespace lordward {

REGISTER_COMPONENT(Widget);

void Widget::SetDepth(int depth) {
    if (depth_ == depth) return;
    depth_ = depth;
    ++treeVersion;
}

Rect Widget::Area() const {
    Vector2 min = -PartOf(pivot_) * size_;
    return {min, min + size_};
}

}  // namespace lordward
