/*
 * Runs the tavern's board of tasks, on which the player picks a task, fills its slots with heroes
 * and sends them off. The tasks themselves live in PlayerManager; the panel keeps only the chosen
 * task and its heroes, in curTaskId_ and heroIds_. Taps change these two and draw the board anew
 * through ShowData, while Tick renews the times and asks for the next task when it is due.
 * Requests that name a task share OnTaskRefused or rely on the server's answer alone.
 */
#include "activities/tavern/pub_panel_controller.h"

#include <algorithm>

#include "activities/tavern/pub_manager.h"
#include "activities/tavern/pub_task_complete_ctr.h"
#include "activities/tavern/select_hero_panel.h"
#include "bar_task_entity.pb.h"
#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/json_utility.h"
#include "foundation/time_utility.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "net/game_manager.h"
#include "player/player_manager.h"
#include "shop/pandora/pandora_box_data_mgr.h"
#include "ui/controls/red_point.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/items/reward.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(PubPanelController);
OPENS(Pub, PubPanelController);

namespace {

PlayerManager& Player() { return PlayerManager::Instance(); }

int TaskCount() { return static_cast<int>(Player().GetBarTaskInfos().size()); }
bool IsBoardFull() { return TaskCount() >= GlobalConfig::Instance().barTaskInitCount; }

bool IsOver(const BarTaskInfo& task) {
    // A finish time of 0 means that the task hasn't been started, so it can't be over.
    return task.finishTime != 0 && task.finishTime < GameManager::Instance().GetCurrentTime();
}

// After the last price of the settings, the price stays the same.
Reward NextPrice() {
    // The count is of purchases already made, so after 2 of them this looks up the price of the
    // third.
    const auto* cost = PubManager::Instance().GetCostByCount(Player().barTaskRefreshedCount + 1);
    return cost ? Reward{cost->Type(), cost->Num()}
                : Reward{KnapsackType::Diamond, GlobalConfig::Instance().barTaskRefreshMoneyCost};
}

}  // namespace

void PubPanelController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(buyBtn, Bind<&PubPanelController::OnBuyTask>(this));
    // Task 0 stands for no choice, so a tap on the background drops the chosen task.
    BindClick(bg, Bind(this, [this] { SetCurItem(0); }));
    BindClick(pandoraBtn, [] { GotoFucManager::Instance().GotoFunctionOfId(WndType::Pandora); });
    // Without a registered opener a tap on the button would lead nowhere, so the switch alone
    // isn't enough.
    pandoraBtn->SetActive(GlobalConfig::Instance().pandoraBoxSwitch == 1 &&
                          GotoFucManager::Registered().openers.contains(WndType::Pandora));
    CallLater(Bind<&PubPanelController::Tick>(this), 1, 1);
}

void PubPanelController::ShowData() {
    const BarTaskInfo* turned = Player().GetBarTaskInfoById(curTaskId_);
    // A chosen task that has gone or has been started can't take heroes any more, so the choice is
    // dropped before the cards are drawn.
    if (!turned || turned->finishTime != 0) curTaskId_ = 0;
    FillCells(grid, itemPre, Player().GetBarTaskInfos(),
              [this](PubTaskItemCtr& card, const BarTaskInfo* info) {
                  // Only the chosen card gets the heroes. It gets a pointer to the panel's own
                  // list, the others null.
                  card.Init(*info, info->taskId == curTaskId_ ? &heroIds_ : nullptr, *this);
              });
    // A second row of cards covers the steward and his words.
    tipObj->SetActive(TaskCount() <= grid->maxPerLine);
    GameUtil::SetRedPoint(pandoraBtn.Get(), PandoraBoxDataMgr::Instance().IsShowRed());
    const int most = Player().GetBarTaskRefreshCount();
    // Shows what is left of the limit: with 2 of 5 used, the label reads 3/5.
    remainLab->SetText(FormatText("{0}/{1}", most - Player().barTaskRefreshedCount, most));
    ShowPrice();
    ShowTimes();
}

void PubPanelController::ShowPrice() {
    const Reward price = NextPrice();
    ResourceCtrl::BindResourceController(*priceLab, *priceIcon, price.type, price.num);
}

// Renews only the texts, so that Tick can call it without filling the cells again.
void PubPanelController::ShowTimes() {
    for (PubTaskItemCtr* card : grid->Owner()->GetAllBelow<PubTaskItemCtr>()) card->RefreshTimeLab();
    const std::int64_t next = Player().produceNextTaskTime;
    const bool isWaiting = !IsBoardFull() && next != 0;
    nextLab->SetTextKey(isWaiting ? "next_bar_task" : "bar_task_max");
    const std::int64_t left = next - GameManager::Instance().GetCurrentTime();
    // Once the time is up, the label stays empty until a new time arrives.
    nextTimeLab->SetText(isWaiting && left > 0 ? TimeUtility::ConvertTimeFromTimeSpan(left) : "");
}

void PubPanelController::Tick() {
    ShowTimes();
    const std::int64_t next = Player().produceNextTaskTime;
    const bool isDue = next != 0 && next <= GameManager::Instance().GetCurrentTime();
    if (isDue && !IsBoardFull()) ProduceNextTask();
}

// Asks for the next task. While the server refuses, this is called again every second.
void PubPanelController::ProduceNextTask() {
    // One request at a time: Tick comes back here while the answer is still on its way. Success
    // and failure both open the way again, or a single refusal would stop new tasks for as long as
    // the panel lives.
    if (!isCanRequest_) return;
    isCanRequest_ = false;
    const auto onAnswer = Bind(this, [this] { isCanRequest_ = true; });
    Ask(NetProtocol::PRODUCE_NEXT_TASK, {}, onAnswer, onAnswer);
}

void PubPanelController::OnBuyTask() {
    // A full board is refused before the price is even looked at. The limit on purchases is tested
    // later, in RequestRefresh, after the player has confirmed.
    if (IsBoardFull()) return (void)WeakTipCtrl::CreateTip("bar_task_max");
    const Reward price = NextPrice();
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(price.type, price.num, true)) return;
    CostConfirmDlg::Create(price.type, static_cast<int>(price.num),
                           Bind<&PubPanelController::RequestRefresh>(this), nullptr,
                           LanguageTool::GetText("buy_confirm"), "", LanguageTool::GetText("buy_task_cost"))
        ->SetUpTip();
}

void PubPanelController::RequestRefresh() {
    // With a limit of 5, a purchase goes out at a count of 4, and at 5 the tip appears instead.
    if (Player().barTaskRefreshedCount >= Player().GetBarTaskRefreshCount()) {
        return (void)WeakTipCtrl::CreateTip("refresh_count_not_enough");
    }
    Ask(NetProtocol::REFRESH_BAR_TASK);
}

void PubPanelController::SetCurItem(int taskId) {
    if (taskId == curTaskId_) return;
    curTaskId_ = taskId;
    const BarTaskEntity* row = Player().GetBarTaskEntity(taskId);
    // One slot for each camp of the task, where 0 means empty. Without a row, as when the choice
    // is dropped, the list is empty too.
    heroIds_.assign(row ? row->camps_size() : 0, 0);
    ShowData();
}

// Gives the first free hero of the camp who isn't in a slot yet. The 0 for none is also the mark
// of an empty slot, so OnQuickOrStart can store the result as it is.
int PubPanelController::GetCampHero(int camp) const {
    for (const int hero : Player().FreeHeroes(camp)) {
        if (std::ranges::count(heroIds_, hero) == 0) return hero;
    }
    return 0;
}

void PubPanelController::ChooseHero(int slot) {
    const BarTaskEntity* row = Player().GetBarTaskEntity(curTaskId_);
    if (!row || slot >= row->camps_size()) return;
    std::vector<int> heroes = Player().FreeHeroes(row->camps(slot));
    // A hero can't be in two places.
    std::erase_if(heroes, [&](int hero) {
        const auto place = std::ranges::find(heroIds_, hero);
        // The hero in this very slot may be chosen again. With heroes 7, 0 and 9 in the slots and
        // slot 0 tapped, 7 stays in the list and 9 goes.
        return place != heroIds_.end() && place - heroIds_.begin() != slot;
    });
    if (heroes.empty()) return (void)WeakTipCtrl::CreateTip("none_can_dispatch");
    SelectHeroPanel::Create(
        heroes, Bind(this, [this, task = curTaskId_, slot](int hero) { SetHeroId(task, slot, hero); }));
}

// The task may have gone while the player chose a hero.
void PubPanelController::SetHeroId(int taskId, int slot, int heroId) {
    if (taskId != curTaskId_) return;
    // The list was sized when this task was chosen, so the slot still belongs to it.
    At(heroIds_, slot) = heroId;
    ShowData();
}

// One button with two uses: while a slot is empty it fills the slots, and only a further tap with
// all of them full starts the task.
void PubPanelController::OnQuickOrStart() {
    const BarTaskEntity* row = Player().GetBarTaskEntity(curTaskId_);
    if (!row) return;
    if (std::ranges::count(heroIds_, 0) > 0) {
        for (int slot = 0; slot < row->camps_size(); ++slot) {
            // Each hero is stored before the next is looked for, so two slots of the same camp get
            // different heroes. Slots that the player filled himself are left alone.
            if (heroIds_[slot] == 0) heroIds_[slot] = GetCampHero(row->camps(slot));
        }
        if (std::ranges::count(heroIds_, 0) > 0) WeakTipCtrl::CreateTip("none_can_dispatch");
        return ShowData();
    }
    Ask(NetProtocol::START_BAR_TASK,
        {{"taskId", curTaskId_}, {"heroIds", JsonUtility::CreateJsonByIntList(heroIds_)}},
        Bind(this, [this] { SetCurItem(0); }),
        Bind(this, [this, task = curTaskId_](const JsonValue& reply) { OnTaskRefused(task, reply); }));
}

void PubPanelController::OnGet(int taskId) {
    // The row is found before asking and kept for the window that opens on success.
    const BarTaskEntity* row = Player().GetBarTaskEntity(taskId);
    if (!row) return;
    AskWithMask(NetProtocol::COMPLETE_BAR_TASK, {{"taskId", taskId}},
                Bind(this, [row] { PubTaskCompleteCtr::Create(*row); }),
                Bind(this, [this, taskId](const JsonValue& reply) { OnTaskRefused(taskId, reply); }));
}

void PubPanelController::OnGiveUp() {
    // The id is fixed when the dialog opens, so a later change of choice can't give up a different
    // task.
    const auto giveUp = [this, task = curTaskId_] {
        Ask(NetProtocol::GIVE_UP_BAR_TASK, {{"taskId", task}}, nullptr,
            Bind(this, [this, task](const JsonValue& reply) { OnTaskRefused(task, reply); }));
    };
    ConfirmDlg::CreateTwo(Bind(this, giveUp), nullptr, LanguageTool::GetText("give_up_task"),
                          LanguageTool::GetText("give_up_task_tip"));
}

// Replaces a task by another one; heroes who are away for it come home.
void PubPanelController::OnRefreshTask(int taskId) {
    const CostList& costs = GlobalConfig::Instance().useMoneyRefreshBarTask;
    const BarTaskInfo* info = Player().GetBarTaskInfoById(taskId);
    if (costs.empty() || !info) return;
    // A finished task has its reward waiting and can't be exchanged.
    if (IsOver(*info)) return (void)WeakTipCtrl::CreateTip("server_error_message_5029");
    const auto refresh = [taskId] {
        // The costs are tested after the player confirms, as his items may have changed while the
        // dialog was open.
        if (!KnapsackManager::Instance().IsItemEnoughWithTip(GlobalConfig::Instance().useMoneyRefreshBarTask,
                                                             true)) {
            return;
        }
        Ask(NetProtocol::DEL_AND_REFRESH_BAR_TASK, {{"taskId", taskId}});
    };
    CostConfirmDlg::Create(costs[0].Type(), static_cast<int>(costs[0].Num()), Bind(this, refresh), nullptr,
                           "", LanguageTool::GetText("pub_task_refresh_dialog"), "");
}

// A task that the server doesn't know any more goes from the board, too.
void PubPanelController::OnTaskRefused(int taskId, const JsonValue& reply) {
    constexpr int taskGone = 5025;
    // Other refusals, such as a lack of items, say nothing about the task being gone, so it stays
    // on the board.
    if (reply.Get("sc").GetInt() != taskGone) return;
    Player().RemoveBarTask(taskId);
}

}  // namespace lordward
