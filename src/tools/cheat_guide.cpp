// The game master's buttons for the tutorial.
#include "foundation/number_text.h"
#include "tools/cheat_ctrl.h"
#include "tutorial/data/base_guide_data_manager.h"
#include "ui/hooks.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

// The task with the typed number; none, with a tip, when there is none.
GuideTask* TaskIn(const Input& input) {
    if (input.Text().empty()) {
        WeakTipCtrl::CreateTip("cheat_enter_id");
        return nullptr;
    }
    const int id = ParseInteger<int>(input.Text()).value_or(0);
    GuideTask* task = BaseGuideDataManager::Instance().GetTaskDataConfig(id);
    if (!task) WeakTipCtrl::CreateTip("cheat_no_guide");
    return task;
}

}  // namespace

void CheatCtrl::OnPassGuide() {
    if (GuideTask* task = TaskIn(*passGuideInput)) BaseGuideDataManager::Instance().Finish(*task);
}

void CheatCtrl::OnGoToGuide() {
    if (gotoGuideInput->Text().empty()) {
        WeakTipCtrl::CreateTip("cheat_enter_id");
    } else {
        FinishGuidesUpTo(ParseInteger<int>(gotoGuideInput->Text()).value_or(0));
    }
}

void CheatCtrl::FinishGuidesUpTo(int lastId) {
    BaseGuideDataManager& guide = BaseGuideDataManager::Instance();
    for (const auto& [id, task] : guide.GetTaskDic()) {
        if (id <= lastId) guide.Finish(*task);
    }
}

// The main screen chooses a task when it opens, so it is opened again.
void CheatCtrl::OnResetGuide() {
    const GuideTask* task = TaskIn(*resetGuideInput);
    if (!task) return;
    BaseGuideDataManager::Instance().ResetGuideById(task->Id());
    BaseGuideDataManager::Instance().ForgetFinished();
    KXSceneManager::GetInstance().LoadScene(uiHooks.makeMainScene());
}

}  // namespace lordward
