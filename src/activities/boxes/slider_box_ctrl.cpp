/*
 * Shows the boxes of a score and takes their rewards, through onTake if it is set and otherwise by
 * its own request. The caller's isTaken decides what counts as taken and is asked again at each
 * refresh, so a change in the caller's record shows after RefreshBox.
 */
#include "activities/boxes/slider_box_ctrl.h"

#include <algorithm>

#include "activities/task_manager.h"
#include "config/language_tool.h"
#include "foundation/json_value.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "task_score_box_entity.pb.h"
#include "ui/items/reward_grid.h"
#include "ui/rewards/show_reward_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SliderBoxCtrl);

void SliderBoxCtrl::InitBoxs(const BoxList& boxes, int score, IsTaken isTaken, const std::string& caption) {
    score_ = score;
    isTaken_ = std::move(isTaken);
    scoreLab->SetText(caption);
    // The width of one point: on a bar 300 wide with mMaxValue 150 it is 2, and a box at 50 stands
    // at 100.
    const float step = slider->Owner()->Get<Widget>()->Width() / static_cast<float>(mMaxValue);
    for (const TaskScoreBoxEntity* row : boxes) {
        auto* item = BoxItemController::Create(boxParent.Get(), box->Owner(), StateOf(*row), *row);
        item->Owner()->SetLocalPosition({step * static_cast<float>(row->TargetScore()), 0, 0});
        item->SetDel(Bind<&SliderBoxCtrl::OnClickBox>(this));
        boxes_.push_back(item);
    }
    RefreshBox();
}

// The score is checked first: 0 is out of reach, 1 can be taken, 2 is taken.
int SliderBoxCtrl::StateOf(const TaskScoreBoxEntity& row) const {
    if (score_ < row.TargetScore()) return 0;
    return isTaken_(row.Id()) ? 2 : 1;
}

void SliderBoxCtrl::RefreshBox() {
    scoreVal->SetText(std::to_string(score_));
    // A score of 180 on a bar of 150 gives 1.2, which is cut to a full bar, while the label still
    // says 180.
    slider->SetValue(std::min(static_cast<float>(score_) / static_cast<float>(mMaxValue), 1.0f));
    for (const auto& item : boxes_) item->RefreshState(StateOf(*item->GetBoxEntity()));
}

void SliderBoxCtrl::OnClickBox(int id) {
    const TaskScoreBoxEntity* row = TaskManager::Instance().GetTaskBoxById(id);
    if (!row || isTaken_(id)) return;
    if (score_ < row->TargetScore()) {
        auto* preview =
            ShowRewardCtrl::Create(WorthNow(RewardsOf(row->rewardinfo())), LanguageTool::GetText("box_show"),
                                   "", "", ShowRewardCtrl::SecondButton);
        return preview->SetButtonLab(LanguageTool::GetText("dialog_button_back"));
    }
    if (onTake) return onTake(id);
    // Success just redraws, so the box turns to taken if isTaken_ knows of it by then.
    Ask(NetProtocol::TASK_BOX_REWARD, {{"id", id}}, Bind<&SliderBoxCtrl::RefreshBox>(this),
        Bind(this, [this, id](const JsonValue& reply) { OnFail(id, reply); }));
}

// If the server says that the box was taken before, it is shown as taken.
void SliderBoxCtrl::OnFail(int id, const JsonValue& reply) {
    constexpr int takenBefore = 2101;
    if (reply.Get("sc").GetInt() != takenBefore) return;
    TaskManager& tasks = TaskManager::Instance();
    // Daily boxes are entered in the local record before the redraw, since StateOf learns from
    // isTaken_ and not from the reply.
    if (tasks.GetDailyTaskBoxDic().contains(id)) {
        tasks.AddDailyTaskBoxGetedRewards(id);
        tasks.UpdataDailyTaskRed();
    }
    RefreshBox();
}

}  // namespace lordward
