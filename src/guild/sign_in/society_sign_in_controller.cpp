/*
 * Runs the window where members sign in to their guild, with the boxes earned by the guild's score
 * and a log of the sign-ins. OnCreate connects the events, builds the boxes and asks for the log;
 * ShowData then refreshes what is on display. The data stays in SocietyManager, TaskManager and
 * PlayerInfo, and the window reads it anew at each refresh.
 */
#include "guild/sign_in/society_sign_in_controller.h"

#include <algorithm>

#include "activities/task_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "guild/members/society_sign_in_look_controller.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "player/player_info.h"
#include "task_score_box_entity.pb.h"
#include "ui/lists/cells.h"
#include "ui/rewards/show_reward_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SignInLogLine);
REGISTER_COMPONENT(SocietySignInController);

namespace {
SocietyManager& Guild() { return SocietyManager::Instance(); }
}  // namespace

void SocietySignInController::Create() {
    if (Guild().IsOpenAtLevel(GlobalConfig::Instance().societySignInOpenLevel, true)) {
        UIComponent::Create<SocietySignInController>(PATH);
    }
}

void SocietySignInController::OnCreate() {
    GuildPanel::OnCreate();
    // Set before the log is asked for at the end of this method, so that InitLog is in place when
    // the log comes.
    Guild().SetLogDel(Bind<&SocietySignInController::InitLog>(this));
    BindClick(lookBtn, [] { SocietySignInLookController::Create(); });
    // Both events can make the log on display out of date, so it is asked for again.
    for (std::string_view event :
         {SceneEvent::ON_SOCIETY_ASSETS_SIGNIN_CHANGE, SceneEvent::ON_SOCIETY_CREATE_OK}) {
        QZMsgDispatcher::RegisterMsg(event, Bind(this, [] { Guild().LoadSocietyLog(); }));
    }
    // A new day begins without sign-ins, so the guild is loaded anew.
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE,
                                 Bind(this, [] { Guild().LoadSociety(SocietyManager::NetDelegate()); }));
    InitBox();
    Guild().LoadSocietyLog();
}

void SocietySignInController::InitBox() {
    const SliderBoxCtrl::BoxList rows =
        TaskManager::Instance().GetTaskScoreBoxWithType(TaskManager::SocietyBox);
    // The bar has to reach the highest target, so its maximum is raised before the boxes are set
    // up. It is never lowered here.
    for (const TaskScoreBoxEntity* row : rows)
        boxes->mMaxValue = std::max(boxes->mMaxValue, row->TargetScore());
    boxes->InitBoxs(
        rows, Guild().GetScore(), [](int id) { return TaskManager::Instance().IsGetedDailyTaskBox(id); },
        LanguageTool::GetText("total_act_score"));
    boxes->onTake = Bind<&SocietySignInController::OnClickBox>(this);
}

void SocietySignInController::ShowData() {
    const int most = GlobalConfig::Instance().societyDonationMaxCount;
    // Never below 0: with a limit of 1 and a count of 2, the label reads 0/1.
    const int left = std::max(most - PlayerInfo::Instance().SocietyDonationCount, 0);
    remainLab->SetText(FormatText("{0}/{1}", left, most));
    memberLab->SetText(FormatText("{0}/{1}", Guild().GetSocietySignInNum(), Guild().GetSocietyMemberNum()));
    RefreshBox();
    for (const auto& way : ways) way->UpdateStatus();
    InitLog();
}

void SocietySignInController::RefreshBox() {
    boxes->UpdateScore(Guild().GetScore());
    boxes->RefreshBox();
    // The plant grows with each box that the guild has earned, up to a tree.
    constexpr std::ptrdiff_t lastStage = 3;
    // Counts the boxes whose target the score has reached, whether or not the player has taken
    // them.
    const auto earned = std::ranges::count_if(
        TaskManager::Instance().GetTaskScoreBoxWithType(TaskManager::SocietyBox),
        [](const TaskScoreBoxEntity* row) { return row->TargetScore() <= Guild().GetScore(); });
    // Without an earned box this is picture 1, with two it is 3, and from three on it stays at 4.
    // lastStage has the type of the count, because std::min needs both arguments alike.
    progressIcon->SetSprite(FormatText("LM_qd_sjs{0}", std::min(earned, lastStage) + 1));
}

void SocietySignInController::InitLog() {
    // The log comes a moment after the window opens: until then the number of sign-ins tells whether it is
    // empty.
    noLogObj->SetActive(Guild().GetSignInLog().empty() && Guild().GetSocietySignInNum() == 0);
    // InitLog runs on each ShowData and again as the manager's log delegate, so the lines are
    // filled from the whole log each time. The status picks the text: 2 gives the key
    // donation_status_2.
    FillCells(logGrid, logLine, Guild().GetSignInLog(), [](SignInLogLine& line, const SocietyLogInfo& entry) {
        line.timeLab->SetText(TimeUtility::ConvertIntDateTime(entry.time).Text("MM.dd HH:mm"));
        line.nameLab->SetText(entry.name);
        line.wayLab->SetTextKey(FormatText("donation_status_{0}", entry.status));
    });
}

void SocietySignInController::OnClickBox(int id) {
    const TaskScoreBoxEntity* row = TaskManager::Instance().GetTaskBoxById(id);
    // An id without a row in the table shows nothing.
    if (!row) return;
    // The click just shows what is in the box. The request goes out from the handler given to the
    // reward window, which keeps the id for it.
    ShowRewardCtrl::Create(RewardsOf(row->rewardinfo()), LanguageTool::GetText("box_reward"), "", "",
                           ShowRewardCtrl::FirstButton, Bind(this, [this, id] { TakeBox(id); }))
        ->SetButtonLab(LanguageTool::GetText("get_lab"));
}

// A refusal needs no handler: it means that the box was taken already, and the server tells the client so.
void SocietySignInController::TakeBox(int id) { Ask(NetProtocol::SOCIETY_BOX_REWARD, {{"boxId", id}}); }

}  // namespace lordward
