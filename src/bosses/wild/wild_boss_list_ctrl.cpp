/*
 * Runs the panel that lists the wild bosses, calls new ones with tickets and opens the earned
 * boxes. LoadBosses only sends a request; the list arrives through the handler registered in
 * OnCreate, and ShowBosses rebuilds the rows from it. A row whose time is over calls LoadBosses
 * again, which closes the circle. Boxes and their waiting time come from WildBossManager, and a
 * timer runs ShowRest each second to keep the countdown and the box cells in step.
 */
#include "bosses/wild/wild_boss_list_ctrl.h"

#include <algorithm>
#include <ranges>

#include "bosses/wild/wild_boss_compose_ctrl.h"
#include "bosses/wild/wild_boss_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/ui/scroll_view.h"
#include "foundation/entries.h"
#include "foundation/time_utility.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/bosses.h"
#include "net/net_receive_manager.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/display/item_texts.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(WildBossBoxItem);
REGISTER_COMPONENT(WildBossListCtrl);
OPENS(WildBossList, WildBossListCtrl);

namespace {
WildBossManager& Bosses() { return WildBossManager::Instance(); }
}  // namespace

void WildBossBoxItem::Init(const Reward* box, bool canOpen) {
    icon->Owner()->SetActive(box != nullptr);
    shineObj->SetActive(box && canOpen);
    // A single box carries no number; the count appears from 2 up.
    countLab->SetText(box && box->num > 1 ? std::to_string(box->num) : "");
    if (box) icon->SetSprite(GameUtil::GetItemIconOfId(box->type));
}

void WildBossListCtrl::OnCreate() {
    UIComponent::OnCreate();
    noneObj->SetActive(false);
    BindClick(callBtn, Bind<&WildBossListCtrl::OnCall>(this));
    BindClick(composeBtn,
              [](SceneObject*) { UIComponent::Create<WildBossComposeCtrl>(WildBossComposeCtrl::PATH); });
    // There are just two kinds of ball, so both arrows do the same switch.
    for (const auto& arrow : {leftBtn, rightBtn}) {
        BindClick(arrow, Bind<&WildBossListCtrl::OnSwitchBall>(this));
    }
    const std::vector<int>& peak = GlobalConfig::Instance().wildBossPeakPeriod;
    // The hint needs both ends of the period, so a shorter setting leaves the label as it is.
    if (peak.size() > 1) {
        hintLab->SetText(LanguageTool::GetText("call_hight_boss_rate_in_time_format", peak[0], peak[1]));
    }
    // Registered before LoadBosses sends the request at the end of this method, so the answer
    // finds its handler.
    NetReceiveManager::Instance().AddHandler(NetCall::ON_LOAD_FIELD_BOSS_LIST_INFO,
                                             Bind<&WildBossListCtrl::ShowBosses>(this));
    Bosses().log.Load(Bosses().GetWildBossInfo().id);
    CallLater(Bind<&WildBossListCtrl::ShowRest>(this), 1, 1);
    LoadBosses();
}

void WildBossListCtrl::OnResume() {
    UIComponent::OnResume();
    LoadBosses();
}

void WildBossListCtrl::ShowData() {
    ShowBalls();
    ShowBoxes();
}

void WildBossListCtrl::LoadBosses() { Ask(NetProtocol::ON_LOAD_WILD_BOSS_LIST_INFO); }

void WildBossListCtrl::ShowBosses(const JsonValue& push) {
    const JsonValue list = push.Get("data").Get("bossInfo");
    // A push without a list leaves the present rows standing.
    if (!list.IsArray()) return;
    // Keeps the old ids while emptying bosses_ for the new ones; ShowCalled needs both to tell
    // which boss has been added.
    const std::vector<std::string> before = std::exchange(bosses_, {});
    bossGrid->Owner()->DestroyChildren(true);
    ForEachEntry(list, [this](const JsonValue& entry) {
        const WildBossListConfig boss(entry);
        bosses_.push_back(boss.id);
        SceneObject* cell = bossItem->Owner()->Copy(bossGrid->Owner());
        cell->SetActive(true);
        cell->Get<WildBossItemCtrl>()->Init(boss, Bind<&WildBossListCtrl::LoadBosses>(this));
    });
    bossGrid->Reposition();
    noneObj->SetActive(bosses_.empty());
    // Reading the flag also clears it, so later reloads don't move the list again.
    if (std::exchange(hasCalled_, false)) ShowCalled(before);
}

// Scrolls to the boss that the player has just called: it may lie beyond the edge of the list.
void WildBossListCtrl::ShowCalled(const std::vector<std::string>& before) {
    // The called boss is taken to be the first id that the previous list didn't have.
    const auto called = std::ranges::find_if(
        bosses_, [&](const std::string& id) { return std::ranges::find(before, id) == before.end(); });
    // Fewer than two bosses need no scrolling, and the division below would have a divisor of 0
    // for a single one.
    if (called == bosses_.end() || bosses_.size() < 2) return;
    auto* view = bossGrid->Owner()->GetAbove<ScrollView>();
    view->InvalidateBounds();
    // The position runs from 0 to 1: the third of five bosses gives 2 / 4 = 0.5.
    view->SetDragAmount(float(called - bosses_.begin()) / float(bosses_.size() - 1), 0);
}

void WildBossListCtrl::ShowBalls() {
    const int ball =
        isNormalCall_ ? KnapsackType::NormalBossCallTicket : KnapsackType::AdvancedBossCallTicket;
    ballSp->SetSprite(isNormalCall_ ? "ywboss_zhaohuan" : "ywboss_zhaohuan_gaoji");
    ballLab->SetText(std::to_string(KnapsackManager::Instance().GetItemNum(ball)));
    redObj->SetActive(Bosses().CanCall());
}

void WildBossListCtrl::OnSwitchBall() {
    isNormalCall_ = !isNormalCall_;
    ShowBalls();
}

void WildBossListCtrl::OnCall() {
    const int ball =
        isNormalCall_ ? KnapsackType::NormalBossCallTicket : KnapsackType::AdvancedBossCallTicket;
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(ball, 1, true)) return;
    Ask(NetProtocol::ON_CALL_WILD_BOSS, {{"ballId", ball}}, Bind(this, [this] {
            // Set before the reload, so that the list which answers it is searched for the new
            // boss.
            hasCalled_ = true;
            LoadBosses();
        }));
}

void WildBossListCtrl::ShowBoxes() {
    boxRedObj->SetActive(Bosses().CanOpenBox());
    boxes_ = Bosses().GetWildBossInfo().boxList;
    // Sorts by falling quality; boxes of equal quality keep the order in which they came.
    std::ranges::stable_sort(boxes_, std::greater(),
                             [](const Reward& box) { return GameUtil::GetItemQuality(box.type); });
    const auto places = std::views::iota(0, GlobalConfig::Instance().wildBossMaxBoxCount);
    FillCells(boxGrid, boxItem, places, [this](WildBossBoxItem& cell, int place) {
        // Places beyond the last box get null and are drawn empty. std::cmp_less compares the
        // signed place with the unsigned size without a conversion surprise.
        const Reward* box = std::cmp_less(place, boxes_.size()) ? &boxes_[std::size_t(place)] : nullptr;
        cell.Init(box, Bosses().BoxRest() <= 0);
        // The click keeps the type by value, because the pointer into boxes_ goes stale when the
        // next ShowBoxes replaces the vector.
        BindClick(cell.Owner(), Bind(this, [this, type = box ? box->type : 0] { OnBox(type); }));
    });
    ShowRest();
}

void WildBossListCtrl::ShowRest() {
    const std::int64_t left = Bosses().BoxRest();
    // The label's own visibility serves as the memory of whether a wait was running at the last
    // call.
    const bool wasResting = coolLab->Owner()->IsActiveSelf();
    coolLab->Owner()->SetActive(left > 0);
    if (left > 0) return coolLab->SetText(TimeUtility::ConvertTimeFromTimeSpan(left));
    // The wait has just ended, so the cells are redrawn as ready to open. ShowBoxes calls this
    // method again, but the label is already hidden by then, which ends the recursion.
    if (wasResting) ShowBoxes();
}

// The price falls with each whole minute until the next free box.
int WildBossListCtrl::GetCostNum() {
    const GlobalConfig& settings = GlobalConfig::Instance();
    const std::int64_t left = Bosses().BoxRest();
    // Also keeps a waiting time of 0 out of the division below.
    if (left <= 0 || settings.wildBossOpenBoxCdTime < 1) return 0;
    // Rounds up, so a minute that has begun counts in full: 61 seconds give (61 + 59) / 60 = 2.
    const std::int64_t minutes = (left + 59) / 60;
    // Multiplies before dividing to keep precision: 10 minutes at a top price of 100 and a setting
    // of 30 cost 1000 / 30 = 33.
    return int(minutes * settings.wildBossOpenBoxMaxCost / settings.wildBossOpenBoxCdTime);
}

// Type 0 is an empty place.
void WildBossListCtrl::OnBox(int type) {
    if (type == 0) return (void)WeakTipCtrl::CreateTip("not_box_for_now");
    const int price = GetCostNum();
    // The price can round down to 0 while the wait still runs, as 1 * 20 / 30 does; then no
    // confirmation is asked for.
    if (price < 1) return OpenBox(type);
    CostConfirmDlg::Create(KnapsackType::Diamond, price, Bind(this, [this, type] { OpenBox(type); }), nullptr,
                           LanguageTool::GetText("buy_confirm"), "",
                           LanguageTool::GetText("world_boss_btn_over"))
        ->SetUpTip();
}

// Opens one box at a time: after the first one the others cost something.
void WildBossListCtrl::OpenBox(int type) {
    // A second click while a request is under way is dropped. Both callbacks passed to Ask clear
    // the flag, or the boxes would stay locked.
    if (std::exchange(isBoxAsked_, true)) return;
    const auto done = Bind(this, [this] { isBoxAsked_ = false; });
    Ask(NetProtocol::ON_OPEN_WILD_BOSS_BOX, {{"type", type}}, done, done);
}

}  // namespace lordward
