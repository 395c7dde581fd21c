#include "campaign/time_temple/time_temple_ctrl.h"

#include "campaign/time_temple/camp_trial_mgr.h"
#include "campaign/time_temple/time_cultivation_ctrl.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(TimeTempleCtrl);
OPENS(TimeTemple, TimeTempleCtrl);

void TimeTempleCtrl::OnCreate() {
    ModePanel::OnCreate();
    BindClick(timeTrialBtn, [] { UIComponent::Create<TimeCultivationCtrl>(TimeCultivationCtrl::PATH); });
}

void TimeTempleCtrl::Refresh() {
    grid->Owner()->DestroyChildren(true);
    for (int type : CampTrialMgr::Instance().GetTimeTempleList()) {
        SceneObject* item = preItem->Copy(grid->Owner());
        item->SetActive(true);
        item->Get<TimeTempleItem>()->Init(type, Bind<&TimeTempleCtrl::Refresh>(this));
    }
    grid->Reposition();
}

}  // namespace lordward
