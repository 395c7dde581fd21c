/*
 * Draws one daily task and handles its button, with the state read from TaskManager both when
 * drawing and when tapped. SetData stores the row, fills the texts and rewards, and leaves bar,
 * buttons and background to ShowState. The stamina gift, the VIP gift and the two cards share the
 * item but differ in text, reward or request, which the helpers at the top sort out.
 */
#include "activities/daily/daily_task_item_ctrl.h"

#include <algorithm>

#include "activities/task_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "daily_task_entity.pb.h"
#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "net/game_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/items/reward_grid.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "vip_level_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(DailyTaskItemCtrl);

namespace {

// The time at which the player can next take a gift of stamina; empty while he can take one, and after the
// last.
std::string NextStaminaText() {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    const auto& gifts = PlayerInfo::Instance().PhyPowerTimeInfo;
    // Finds the first gift in the list that has yet to begin. With begins at 100 and 200 and the
    // time at 150, that is the second.
    const auto next = std::ranges::find_if(gifts, [&](const auto& gift) { return now < gift.begin; });
    if (next == gifts.end() || TaskManager::Instance().IsTaskPhyPower()) return {};
    // The times in the text come from the configuration under the gift's id, not from the player's
    // data; an id without an entry leaves the text empty.
    const auto* hours = Find(GlobalConfig::Instance().dailyTaskPhysicPowerTimeConfig, next->id);
    return hours ? LanguageTool::GetText("daily_power_des", hours->begin, hours->end) : "";
}

std::string TextOf(const DailyTaskEntity& row) {
    if (row.TaskId() == TaskManager::StaminaGift) return NextStaminaText();
    if (row.TaskId() == TaskManager::VipGift) {
        // The VIP gift's text has a place for the player's current level.
        return LanguageTool::GetText(row.Content(), PlayerInfo::Instance().VipLevel());
    }
    return LanguageTool::GetText(row.Content());
}

std::vector<Reward> RewardsOfTask(const DailyTaskEntity& row) {
    // The VIP gift's rewards depend on the player's level and not on the task's row. A level
    // without a gift gives an empty list.
    if (row.TaskId() != TaskManager::VipGift) return RewardsOf(row.rewardinfo());
    const VipLevelEntity* level =
        PlayerManager::Instance().GetVipLevelGift(PlayerInfo::Instance().VipLevel());
    return level ? RewardsOf(level->rewardgift()) : std::vector<Reward>();
}

int CodeOf(int taskId) {
    // The two cards have requests of their own; all other tasks share one and are told apart by
    // the taskId that OnClick_Ope adds.
    if (taskId == TaskManager::MONTH_CARD_ID) return NetProtocol::ON_GET_MONTH_CARD_REWARD;
    if (taskId == TaskManager::LIFE_CARD_ID) return NetProtocol::ON_GET_LIFE_CARD_REWARD;
    return NetProtocol::GET_DAILY_TASK_REWARD;
}

}  // namespace

void DailyTaskItemCtrl::OnCreate() {
    // Both buttons lead to one handler, which decides by the task's state and not by the button.
    BindClick(operateBtn, Bind<&DailyTaskItemCtrl::OnClick_Ope>(this));
    BindClick(goBtn, Bind<&DailyTaskItemCtrl::OnClick_Ope>(this));
}

void DailyTaskItemCtrl::SetData(const DailyTaskEntity& row) {
    constexpr float cellScale = 0.72f;
    // Has to be set before ShowState, which reads the task through it, as does a later tap.
    row_ = &row;
    title->SetText(LanguageTool::GetText(FormatText("daily_name_{0}", row.TaskId())));
    contentLab->SetText(TextOf(row));
    // A score of 0 is still shown; a negative one hides the whole object.
    scoreObj->SetActive(row.ActiveScore() >= 0);
    scoreVal->SetText(std::to_string(row.ActiveScore()));
    ShowRewards(*rewardGrid, RewardsOfTask(row), cellScale);
    ShowState();
}

void DailyTaskItemCtrl::ShowState() {
    constexpr float faded = 0.45f;
    TaskManager& tasks = TaskManager::Instance();
    const TaskState state = tasks.GetDailyTaskStateOfTaskId(row_->TaskId());
    const bool isOpen = state == TaskState::Doing || state == TaskState::UnCondition;
    const std::int64_t done = tasks.GetDailyTaskInfoOfTaskId(row_->TaskId()).operateValue;
    // A target above 0 also guards the division below. With 3 done of 5 the bar stands at 0.6. The
    // stamina gift depends on the time, so it has neither bar nor go button.
    const bool hasBar = isOpen && row_->TaskId() != TaskManager::StaminaGift && row_->Target() > 0;
    bar->Owner()->SetActive(hasBar);
    targetVal->Owner()->SetActive(hasBar);
    if (hasBar) bar->SetValue(static_cast<float>(done) / static_cast<float>(row_->Target()));
    targetVal->SetText(FormatText("{0}/{1}", done, row_->Target()));
    operateBtn->SetActive(state == TaskState::Complete);
    goBtn->SetActive(isOpen && row_->TaskId() != TaskManager::StaminaGift);
    getedBtn->SetActive(state == TaskState::GetedReward);
    ground->SetSprite(state == TaskState::Complete ? "row_chosen" : "row");
    ground->SetAlpha(state == TaskState::GetedReward ? faded : 1);
}

void DailyTaskItemCtrl::OnClick_Ope() {
    const int id = row_->TaskId();
    const TaskState state = TaskManager::Instance().GetDailyTaskStateOfTaskId(id);
    if (state == TaskState::Doing) {
        // The row's values are copied into the list that the target function receives as its
        // arguments.
        const auto& values = row_->functionvalue();
        GotoFucManager::Instance().GotoFunctionOfId(row_->FunctionId(), {values.begin(), values.end()});
    }
    if (state != TaskState::Complete) return;
    const int code = CodeOf(id);
    RequestFields fields = {};
    // The card requests carry no fields, since their code already says which reward is meant.
    if (code == NetProtocol::GET_DAILY_TASK_REWARD) fields.object.Add("taskId", id);
    // Captures the id and not this, so the answer can be handled even if the item has been closed
    // or shows another task by then.
    Ask(code, fields, nullptr, [id](const JsonValue& reply) { OnFail(id, reply); });
}

// If the server says that the reward was taken before, it is shown as taken.
void DailyTaskItemCtrl::OnFail(int taskId, const JsonValue& reply) {
    constexpr int takenBefore = 2000;
    if (reply.Get("sc").GetInt() != takenBefore) return;
    // Recorded before the update that follows, so that the update can count the reward as taken.
    TaskManager::Instance().AddDailyTaskGetedRewards(taskId);
    TaskManager::Instance().UpdataDailyTaskRed();
}

}  // namespace lordward
