/*
 * Keeps a panel's place in the drawing order and its clip window. Changes of depth or order raise
 * the shared treeVersion, while changes of the window go to the listeners of onClipMoved; setting
 * an equal value does neither.
 */
#include "engine/ui/panel.h"

#include "engine/core/scene_object.h"
#include "engine/core/scene_roots.h"
#include "engine/ui/interface.h"
#include "engine/ui/pending_click.h"

namespace lordward {

REGISTER_COMPONENT(Panel);

// Outside the handling of a click this is null, and the panel has no opener.
void Panel::OnCreate() { openedBy_ = PendingClick::CurrentObject(); }

void Panel::SetDepth(int depth) {
    if (depth_ == depth) return;
    depth_ = depth;
    ++treeVersion;
}

void Panel::SetSortingOrder(int order) {
    if (sortingOrder_ == order) return;
    sortingOrder_ = order;
    ++treeVersion;
}

void Panel::SetClipRegion(Vector2 center, Vector2 size) {
    if (center == clipCenter_ && size == clipSize_) return;
    clipCenter_ = center;
    clipSize_ = size;
    // Sent after both values are stored, so listeners already read the new window.
    onClipMoved(this);
}

void Panel::SetClipOffset(Vector2 offset) {
    if (offset == clipOffset_) return;
    clipOffset_ = offset;
    onClipMoved(this);
}

Rect Panel::Window() const {
    if (!clips_) {
        Rect area = Interface::Area();
        return {area.min + clipOffset_, area.max + clipOffset_};
    }
    // A region of 100 × 300 around (0, 0) with the offset (0, -100) reaches from (-50, -250) to
    // (50, 50).
    return Rect::Centered(clipCenter_ + clipOffset_, clipSize_);
}

std::array<Vector3, 4> Panel::WorldCorners() const {
    Rect window = Window();
    const SceneObject* object = Owner();
    return {object->ToWorld({window.min, 0}), object->ToWorld({window.min.x, window.max.y, 0}),
            object->ToWorld({window.max, 0}), object->ToWorld({window.max.x, window.min.y, 0})};
}

}  // namespace lordward
