/*
 * Finds the target once, at the start, and puts a frame of fixed size over the place where it
 * appears; the frame doesn't follow it later. A click on the frame is passed on as the step's
 * click.
 */
#include "tutorial/steps/guide_view_point_3d.h"

#include "engine/core/scenes.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"
#include "tutorial/data/base_guide_data_manager.h"
#include "tutorial/paths/find_obj_qz_utility.h"
#include "tutorial/state/guide_manager.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(GuideViewPoint3D);

void GuideViewPoint3D::StartGuide(const GuideStepEntity& step) {
    GuideViewPoint::StartGuide(step);
    ShowDialog();
    const GuideTask* task = BaseGuideDataManager::Instance().GetTaskDataConfig(step.Id());
    // A step without a request would wait for ever, so only one with a request is shown this way.
    if (task && GuideManager::IsBattleType(task->row->Type()) && step.Action() != 0) return HidePointer();

    QZDebug::Log(step.Path());
    SceneObject* target = FindObjQZUtility::Find(step.Path(), true);
    // The scenes are searched only when the first search finds nothing.
    if (!target && !step.Path().empty()) target = Scenes::Find(step.Path());
    if (!target) return GuideView::Instance()->GiveUp("its target is missing");
    const Vector3 point = UIManager::GetInstance().ToWixPoint(target->Position());
    QZDebug::Log(FormatText("screenPos is {0},{1}", point.x, point.y));
    const Vector2 place = Owner()->ToLocal(point);
    PutOn(Rect::Centered(place, {120, 120}));
    // With Arrow the offset counts from the target: an offset of {0, 100} and a target at {50, 20}
    // give {50, 120}. With another anchor the dialog goes to {0, 100}.
    if (step.Anchor() != AnchorTypeNone) {
        MoveDialog(Vector2(step.X(), step.Y()) + (step.Anchor() == ::Arrow ? place : Vector2(0)));
    }
    BindClick(mFocusCollider, Bind<&GuideViewPoint3D::ClickStep>(this));
}

void GuideViewPoint3D::ClickStep() {
    mContainer->SetActive(false);
    // Passes no object, because the target belongs to the scene and not to the interface.
    GuideView::Instance()->OnClickStep(nullptr);
}

}  // namespace lordward
