/*
 * Lists the daily gift of each VIP level, and lets the player take the one of his own level.
 * ShowData orders the levels, and ShowLevel draws each from the gift's configuration and the state
 * of the VipGift daily task. Taking it is a daily task request, so a refusal is also settled in
 * TaskManager.
 */
#include "activities/center/vip_daily_act_ctrl.h"

#include "activities/activity_manager.h"
#include "activities/center/activity_base.h"
#include "activities/center/activity_pages.h"
#include "activities/center/go_to_recharge.h"
#include "activities/task_manager.h"
#include "config/language_tool.h"
#include "foundation/json_value.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/lists/cells.h"
#include "vip_level_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(VipDailyActCtrl);
SHOWS_ACTIVITY(VipDaily, ActivityBase::VIP_DAILY_ACT, &OpenActivityPage<VipDailyActCtrl>);

void VipDailyActCtrl::Init(int tab) {
    head->Init(tab, LanguageTool::GetText("vip_daily_act"), LanguageTool::GetText("vip_daily_act_desc"));
}

void VipDailyActCtrl::ShowData() {
    const int own = PlayerInfo::Instance().VipLevel();
    head->SetValue(FormatText("{0}  {1}", LanguageTool::GetText("vip_daily_act_cur"), std::to_string(own)));
    const int count = PlayerManager::Instance().GetVipLevelCount();
    std::vector<int> levels;
    // The own level comes first, then the higher ones, then those already passed. At level 3 of 6
    // levels the order is 3, 4, 5, 0, 1, 2.
    for (int level = own; level < count; ++level) levels.push_back(level);
    for (int level = 0; level < own; ++level) levels.push_back(level);
    FillCells(ItemGrid, preItem, levels, &VipDailyActCtrl::ShowLevel);
}

void VipDailyActCtrl::ShowLevel(StepRow& row, int level) {
    const int own = PlayerInfo::Instance().VipLevel();
    const TaskState task = TaskManager::Instance().GetDailyTaskStateOfTaskId(TaskManager::VipGift);
    const VipLevelEntity* gift = PlayerManager::Instance().GetVipLevelGift(level);
    // The single daily task covers the own level alone, so other levels wait whatever its state
    // is. For the own level, Complete means ready and GetedReward taken.
    const StepRow::State state = level != own                     ? StepRow::Waiting
                                 : task == TaskState::Complete    ? StepRow::Ready
                                 : task == TaskState::GetedReward ? StepRow::Taken
                                                                  : StepRow::Waiting;
    row.Show(LanguageTool::GetText("vip{0}", level), state, 0, 0,
             gift ? RewardsOf(gift->rewardgift()) : std::vector<Reward>(), &VipDailyActCtrl::OnTake);
    // Higher levels offer the way to the shop, while passed ones lose their waiting mark, as there
    // is nothing left to reach.
    if (level > own) row.SetWay(LanguageTool::GetText("recharge"), &GoToRecharge);
    if (level < own) row.waitObj->SetActive(false);
}

void VipDailyActCtrl::OnTake() {
    Ask(NetProtocol::GET_DAILY_TASK_REWARD, {{"taskId", int{TaskManager::VipGift}}}, nullptr,
        &VipDailyActCtrl::OnFail);
}

// If the server says that the gift was taken before, it is shown as taken.
void VipDailyActCtrl::OnFail(const JsonValue& reply) {
    constexpr int takenBefore = 2000;
    // Other failures change nothing here, so the gift can still be taken afterwards.
    if (reply.Get("sc").GetInt() != takenBefore) return;
    // The reward is recorded before the update below, so that the update can take it into account.
    TaskManager::Instance().AddDailyTaskGetedRewards(TaskManager::VipGift);
    TaskManager::Instance().UpdataDailyTaskRed();
}

}  // namespace lordward
