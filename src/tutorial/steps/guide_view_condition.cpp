/*
 * Holds a step until GUIDE_CONDITION_COMPLETE arrives, then lets the guide view go on. The message
 * names no object, so the end of any marked one will do.
 */
#include "tutorial/steps/guide_view_condition.h"

#include "foundation/qz_msg_dispatcher.h"
#include "tutorial/state/guide_pause.h"

namespace lordward {

REGISTER_COMPONENT(GuideViewCondition);

void GuideViewCondition::StartGuide(const GuideStepEntity& step) {
    GuideViewModel::StartGuide(step);
    // The object whose end is awaited is gone already, for example after a restart.
    if (!GuideDestroyEvent::IsAnywhere()) return GuideView::Instance()->OnPostClickStep();
    QZMsgDispatcher::RegisterMsg(SceneEvent::GUIDE_CONDITION_COMPLETE,
                                 Bind<&GuideViewCondition::OnComplete>(this));
}

void GuideViewCondition::OnComplete() {
    // Removed before going on, so that the end of another marked object can't complete a later
    // step through this view.
    QZMsgDispatcher::RemoveMsg(SceneEvent::GUIDE_CONDITION_COMPLETE,
                               Bind<&GuideViewCondition::OnComplete>(this));
    if (GuideView* view = GuideView::Instance()) view->OnPostClickStep();
}

}  // namespace lordward
