/*
 * Lifts an object out of its list, lets it follow the pointer and puts it back on release. A drag
 * that MayStart accepts, or a press held long enough in OnFrame, leads to StartDragging; from then
 * on isDragged_ lets OnDrag move the item and StopDragging release it. OnDragDropStart records the
 * parent and place that OnDragDropRelease needs for the way back.
 */
#include "engine/ui/drag_item.h"

#include <cmath>

#include "engine/core/time.h"
#include "engine/ui/grid.h"
#include "engine/ui/panel.h"
#include "engine/ui/table.h"

namespace lordward {
namespace {

// In lists that can scroll, a pull that goes more sideways than upwards lifts the item only once it has gone
// this far upwards.
constexpr float clearPull = 10;

// A dragged item lies above every panel of the stack.
constexpr int dragOrder = 100;

SceneObject* DragLayer(SceneObject* root) {
    if (SceneObject* layer = root->Child("DragLayer")) return layer;
    SceneObject* layer = SceneObject::Create("DragLayer", root);
    layer->Add<Panel>()->SetSortingOrder(dragOrder);
    return layer;
}

// Grid only marks itself here, so the layout comes after OnDragDropRelease has also restored the
// sibling index.
void LayOut(SceneObject* list) {
    if (!list) return;
    if (auto* grid = list->Get<Grid>()) grid->RepositionLater();
    if (auto* table = list->Get<Table>()) table->RepositionLater();
}

}  // namespace

REGISTER_COMPONENT(DragItem);

// The end of a drag leaves current_ set, so isDragged_ has to decide.
DragItem* DragItem::Current() { return current_ && current_->isDragged_ ? current_.Get() : nullptr; }

void DragItem::OnPress(bool down) {
    isPressed_ = down;
    pressedAt_ = Time::Real();
    // With the pointer at x = 100 and the item at 110, the grip is 10; a pointer at 200 then puts
    // the item at 210, without a jump.
    grip_ = Owner()->Position() - Vector3(Touch::Position(), 0);
}

void DragItem::OnFrame() {
    if (!isPressed_ || isDragged_ || restriction != Restriction::PressAndHold || !interactable) return;
    if (Time::Real() - pressedAt_ < pressAndHoldDelay) return;
    isPressed_ = false;
    StartDragging();
}

bool DragItem::MayStart(Vector2 total) const {
    float sideways = std::abs(total.x), upright = std::abs(total.y);
    switch (restriction) {
        case Restriction::None:
            return true;
        case Restriction::Horizontal:
            return sideways >= upright;
        case Restriction::Vertical:
            if (!isForEmbattle) return upright >= sideways;
            // A pull of (30, 12) lifts the item, (30, 8) doesn't, and a downward pull never does.
            return total.y > 0 && (upright >= sideways || upright >= clearPull);
        case Restriction::PressAndHold:
            return false;
    }
    return false;
}

bool DragItem::OnDragStart() {
    // Moving before the delay is over ends the hold, so OnFrame can't lift the item in the middle
    // of a scroll.
    isPressed_ = false;
    if (isDragged_) return true;
    if (!interactable || !MayStart(Touch::Total())) return false;
    StartDragging();
    return true;
}

void DragItem::StartDragging() {
    if (isDragged_) return;
    isDragged_ = true;
    current_ = this;
    OnDragDropStart();
}

void DragItem::OnDrag(Vector2) {
    if (isDragged_) OnDragDropMove();
}

void DragItem::OnDragEnd() { StopDragging(); }

void DragItem::StopDragging() {
    if (!isDragged_) return;
    // Cleared before the release step, so that Current() gives none there and a second call does
    // nothing.
    isDragged_ = false;
    OnDragDropRelease(Touch::Below(Owner()));
}

void DragItem::OnHide() { isPressed_ = isDragged_ = false; }

void DragItem::MoveTo(SceneObject* parent) {
    SceneObject* old = Owner()->Parent();
    Owner()->SetParent(parent, true);
    LayOut(old);
    LayOut(parent);
}

void DragItem::OnDragDropStart() {
    parent_ = Owner()->Parent();
    place_ = Owner()->SiblingIndex();
    MoveTo(DragLayer(Owner()->Root()));
}

void DragItem::OnDragDropMove() { Owner()->SetPosition(Vector3(Touch::Position(), 0) + grip_); }

void DragItem::OnDragDropRelease(SceneObject*) {
    if (parent_) {
        MoveTo(parent_.Get());
        Owner()->SetSiblingIndex(place_);
    } else {
        Owner()->Destroy();
    }
    OnDragDropEnd();
}

void DragItem::OnDragDropEnd() { parent_ = nullptr; }

}  // namespace lordward
