/*
 * Holds what the pointers share: the chosen arrow, the frame around the target, the look with or
 * without a mask, the dialog and the count of idle seconds. OnCreate hides the parts, and the
 * derived classes show what they need. They must call StartGuide first, because it stores the step
 * that ShowDialog and PutOn read.
 */
#include "tutorial/steps/guide_view_point.h"

#include <array>

#include "battle/ui/window/fight_wnd.h"
#include "engine/core/time.h"
#include "tutorial/steps/guide_view_dialog.h"
#include "ui/panels/ui_manager.h"

namespace lordward {
namespace {

// The place of each arrow relative to its target: opposite to the arrow's direction, and rather beside the
// target than below or above it, where it would cover other things.
constexpr std::array<Vector2, 6> sides = {Vector2(1, -0.5f), {-1, -0.5f}, {1, 0.5f},
                                          {-1, 0.5f},        {0, -1},     {0, 1}};

}  // namespace

void GuideViewPoint::OnCreate() {
    mContainer->SetActive(false);
    mFullCollider->SetActive(false);
    mFingerObj->SetActive(false);
    ChangeToMask();
    Owner()->SetLocalPosition({0, 0, 0});
}

void GuideViewPoint::SetMask(bool on) {
    mMaskBtn->SetActive(on);
    mFocus->Owner()->SetActive(on);
    mFocusNoMask->Owner()->SetActive(!on);
}

void GuideViewPoint::StartGuide(const GuideStepEntity& step) {
    GuideViewModel::StartGuide(step);
    // The order must match that of sides, since the step's arrow number is the index into both.
    const std::array arrows = {mLeftUpArrow,    mRightUpArrow, mLeftDownArrow,
                               mRightDownArrow, mUpArrow,      mDownArrow};
    // A number past the last arrow falls back to the first one.
    const auto chosen = std::size_t(step.ArrowPos()) < arrows.size() ? std::size_t(step.ArrowPos()) : 0;
    for (const auto& arrow : arrows) arrow->SetActive(false);
    mArrow = arrows[chosen];
    mArrow->SetActive(true);
    // OnCreate has already set the mask, so only a step that leaves the game free needs a change.
    if (IsSkip(step)) ChangeToNoMask();
}

void GuideViewPoint::ShowDialog() {
    if (mGuideData->Content().empty()) return;
    auto* dialog =
        GuideViewDialog::Create({.position = ::Center, .content = mGuideData->Content(), .isMask = true});
    GuideView::Instance()->AddToRemovedList(dialog->Owner());
    dialog->StartGuide(*mGuideData);
    // GetDialog has nothing to give before the dialog's StartGuide, so this must come after it.
    dialog_ = dialog->GetDialog();
}

void GuideViewPoint::MoveDialog(Vector2 to) {
    if (dialog_) dialog_->SetPosition(Owner()->ToWorld({to, 0}));
}

void GuideViewPoint::PutOn(const Rect& area) {
    constexpr float rim = 8;
    const Rect frame = area.Grow(rim);
    mContainer->SetActive(true);
    mContainer->SetLocalPosition({frame.Center(), 0});
    mFocus->SetSize(frame.Size());
    mFocusNoMask->SetSize(frame.Size());
    mFocusCollider->Get<Widget>()->SetSize(frame.Size());
    // For a frame of 100 by 60 and a side of {1, -0.5}, the arrow's local position is {50, -15}.
    const Vector2 side = sides[std::size_t(mGuideData->ArrowPos())];
    mArrow->SetLocalPosition({side * frame.Size() / 2.0f, 0});
}

bool GuideViewPoint::IsCovered() {
    return UIManager::GetInstance().PeakUIComponent() != FightWnd::Instance().Get();
}

bool GuideViewPoint::HasHesitated(float seconds) {
    // The count pauses while a window covers the battle and is never set back, so it adds up over
    // the whole step. A held pointer delays the result but doesn't stop the count.
    if (!IsCovered()) before_ += Time::UnscaledDelta();
    return before_ > seconds && !Touch::Input().pointer.held;
}

void GuideViewPoint::HidePointer() {
    GuideView::Instance()->CompleteGuide();
    mMaskBtn->SetActive(false);
    mContainer->SetActive(false);
    mFullCollider->SetActive(false);
}

}  // namespace lordward
