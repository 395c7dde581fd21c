#include "tutorial/steps/guide_view_point_2d.h"

#include <algorithm>
#include <sstream>

#include "engine/core/guard.h"
#include "engine/core/time.h"
#include "engine/graphics/window.h"
#include "engine/ui/caption.h"
#include "engine/ui/interface.h"
#include "engine/ui/placement.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_utility.h"
#include "foundation/text_format.h"
#include "tutorial/guide_mask.h"
#include "tutorial/paths/find_obj_qz_utility.h"
#include "ui/dialogs/message_dlg.h"
#include "ui/panels/ui_component.h"
#include "ui/tips/loading_controller.h"

namespace lordward {

REGISTER_COMPONENT(GuideViewPoint2D);

namespace {

// The area of an object, with the caption beside it.
Rect AreaOf(SceneObject* object, const SceneObject* space) {
    const Widget* widget = object->Get<Widget>();
    Rect area = widget ? Covered(Between(space, object), widget->Area()) : Interface::Bounds(object, space);
    for (const SceneObject* child : object->Children()) {
        if (!child->IsActive() || !child->Get<Caption>() || !child->Get<Widget>()) continue;
        const Rect name = Covered(Between(space, child), child->Get<Widget>()->Area());
        area = {glm::min(area.min, name.min), glm::max(area.max, name.max)};
    }
    return area;
}

// Whether two objects belong to the same thing. If not, one of them may cover the other: a hint also waits
// while a list of its own window lies over its target.
bool IsOfOneThing(const SceneObject* a, const SceneObject* b) {
    return a == b || a->IsBelow(b) || b->IsBelow(a);
}

bool IsOfOneWindow(const SceneObject* a, const SceneObject* b) {
    return a->GetAbove<UIComponent>() == b->GetAbove<UIComponent>();
}

// Whether the target is in a folded group of buttons, while its window can be seen.
bool IsFolded(const SceneObject& target, const Rect& area) {
    if (area.IsEmpty()) return true;
    const auto* window = target.GetAbove<UIComponent>();
    return !target.IsActive() && window && window->Owner()->IsActive() &&
           window->Owner()->Layer() != Layers::Number("HideLayer");
}

// Whether the client's window has the focus, and not another program's.
bool IsPlayerHere() { return !Window::Current() || Window::Current()->HasFocus(); }

}  // namespace

void GuideViewPoint2D::StartGuide(const GuideStepEntity& step) {
    GuideViewPoint::StartGuide(step);
    Guard("tutorial target", [&] { FindTarget(); });
    ShowDialog();
    if (mTargetObj) {
        QZDebug::Log(FormatText("{0} mTargetObj is {1}", step.Path(), mTargetObj->Name()));
    }
    BindClick(mFocusCollider, Bind<&GuideViewPoint2D::WeakStep>(this));
    OnFrame();
}

void GuideViewPoint2D::FindTarget() {
    std::istringstream paths(QZUtility::GetPathWithoutParam(mGuideData->Path()));
    for (std::string path; !mTargetObj && std::getline(paths, path, '|');) {
        SceneObject* found = FindObjQZUtility::Find(path, !IsSkip(*mGuideData));
        if (found && found->IsActiveSelf()) mTargetObj = found;
    }
}

void GuideViewPoint2D::OnFrame() {
    constexpr double patience = 3;
    constexpr float hintSeconds = 15, readingSeconds = 8;
    if (!mGuideData) return;
    const bool isHint = IsSkip(*mGuideData);
    if (!mTargetObj) FindTarget();
    const Rect area = mTargetObj ? AreaOf(mTargetObj.Get(), Owner()) : Rect();
    const std::string trouble = Trouble(area);
    const bool isSeen = trouble.empty();
    if (isSeen) Place(area);
    ShowPointer(isSeen);
    if (isHint) {
        const bool isFolded = mTargetObj && IsFolded(*mTargetObj, area);
        const bool isRead = (isSeen || isFolded) && IsPlayerHere();
        shown_ = isRead ? shown_ + Time::UnscaledDelta() : std::min(shown_, hintSeconds - readingSeconds);
        // While a finger is down, the player may be about to tap the target.
        if (shown_ > hintSeconds && !Touch::Input().pointer.held) GuideView::Instance()->EndHint();
        return;
    }
    // No time counts while the wait mask or a question lies over the target: the mask goes with the server's
    // answer, the question with the player's.
    if (isSeen || since_ < 0 || LoadingController::IsShown() || IsAsked(area)) since_ = Time::Real();
    if (Time::Real() - since_ > patience) GuideView::Instance()->GiveUp(trouble);
}

std::string GuideViewPoint2D::Trouble(const Rect& area) const {
    if (!mTargetObj) return "its target is missing";
    // A window that fills the screen hides everything below it from the camera, by its layer.
    const bool isSeen = mTargetObj->IsActive() && mTargetObj->Layer() != Layers::Number("HideLayer");
    if (!isSeen || area.IsEmpty()) return "its target is hidden";
    if (!Interface::Area().Contains(PlaceOf(*Owner()) * area.Center())) {
        return "its target lies outside the screen";
    }
    const SceneObject* hit = Hit(area);
    const bool isFree = !hit || (IsSkip(*mGuideData) ? IsOfOneThing(hit, mTargetObj.Get())
                                                     : IsOfOneWindow(hit, mTargetObj.Get()));
    return isFree ? "" : "its target is covered";
}

SceneObject* GuideViewPoint2D::Hit(const Rect& area) const {
    return Touch::At(PlaceOf(*Owner()) * area.Center(), GuideView::Instance()->Owner());
}

bool GuideViewPoint2D::IsAsked(const Rect& area) const {
    const SceneObject* hit = area.IsEmpty() ? nullptr : Hit(area);
    return hit && hit->GetAbove<MessageDlg>();
}

void GuideViewPoint2D::Place(const Rect& area) {
    PutOn(area);
    const GuideStepEntity& step = *mGuideData;
    const Vector2 offset(step.X(), step.Y()), shift(step.Width(), step.Height());
    if (step.Anchor() != AnchorTypeNone) {
        MoveDialog(step.Anchor() == ::Screen ? offset : area.Center() + offset);
        mContainer->SetLocalPosition(mContainer->LocalPosition() + Vector3(shift, 0));
    }
}

void GuideViewPoint2D::ShowPointer(bool on) {
    mContainer->SetActive(on);
    const bool isMasked = on && !IsSkip(*mGuideData);
    mMaskBtn->SetActive(isMasked);
    if (dialog_) dialog_->SetActive(on);
    GuideMask& mask = *GuideView::Instance()->mCommonMask;
    mask.Owner()->SetActive(isMasked);
    const Rect frame = Rect::Centered(mContainer->LocalPosition(), mFocus->Size());
    mask.SetHole(on ? frame.Grow(-3) : Rect());
}

void GuideViewPoint2D::WeakStep() { GuideView::Instance()->OnClickStep(mTargetObj.Get()); }

}  // namespace lordward
