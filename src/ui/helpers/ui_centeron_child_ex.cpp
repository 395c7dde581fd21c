/*
 * Settles a paged scroll view after a drag: a pull shorter than nextPageThreshold returns to the
 * page shown before, a longer one is left to the base class. The start and end positions of the
 * drag are compared in Recenter, and isMoving_ keeps it from interrupting a movement under way.
 */
#include "ui/helpers/ui_centeron_child_ex.h"

#include <cmath>

#include "engine/ui/grid.h"
#include "engine/ui/scroll_view.h"

namespace lordward {

REGISTER_COMPONENT(UICenteronChildEx);

void UICenteronChildEx::OnStart() {
    if (!FindView()) {
        SetEnabled(false);
        return;
    }
    View()->onDragStarted.Add(Bind<&UICenteronChildEx::OnDragStarted>(this));
    onFinished.Add(Bind<&UICenteronChildEx::OnArrived>(this));
    // Calls the base directly, since there is no pull to measure yet.
    if (!Centered()) CenterOnChild::Recenter();
}

float UICenteronChildEx::ScrollPosition() const {
    if (View()->movement == Movement::Free) return 0;
    Vector3 place = View()->Owner()->LocalPosition();
    return View()->MovesVertically() ? place.y : place.x;
}

void UICenteronChildEx::OnDragStarted() {
    startPos_ = ScrollPosition();
    isMoving_ = false;  // the finger has stopped it
}

void UICenteronChildEx::OnDragFinished() {
    endPos_ = ScrollPosition();
    Recenter();
}

void UICenteronChildEx::Recenter() {
    // Two zero positions mean that no drag is waiting; they are cleared below once used.
    if (!FindView() || isMoving_ || (startPos_ == 0 && endPos_ == 0)) return;
    bool isShort = std::abs(endPos_ - startPos_) < nextPageThreshold;
    startPos_ = endPos_ = 0;
    if (!isShort) {
        CenterOnChild::Recenter();
        return;
    }
    const auto& pages = Owner()->Children();
    // Without a centered page, the first one serves.
    SceneObject* page = Centered() ? Centered() : pages.empty() ? nullptr : pages.front();
    CenterOnChild::CenterOn(page);
}

void UICenteronChildEx::CenterOn(SceneObject* child) {
    isMoving_ = child && FindView();
    CenterOnChild::CenterOn(child);
}

}  // namespace lordward
