/*
 * Fills the panel with a cell for each listed camp and opens the training panel from its button.
 * Each cell gets ShowData as its opening callback, so that one camp's change refreshes the whole
 * list.
 */
#include "campaign/time_temple/time_temple_ctrl.h"

#include "campaign/time_temple/camp_trial_mgr.h"
#include "campaign/time_temple/time_cultivation_ctrl.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(TimeTempleCtrl);
OPENS(TimeTemple, TimeTempleCtrl);

void TimeTempleCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(timeTrialBtn, [] { UIComponent::Create<TimeCultivationCtrl>(TimeCultivationCtrl::PATH); });
}

void TimeTempleCtrl::ShowData() {
    FillCells(
        grid, preItem, CampTrialMgr::Instance().GetTimeTempleList(),
        [this](TimeTempleItem& item, int type) { item.Init(type, Bind<&TimeTempleCtrl::ShowData>(this)); });
}

}  // namespace lordward
