/*
 * Runs a lottery round on screen: the player picks prizes for three levels, then turns the cards
 * singly or together, and a finished round leads to the next. The panel changes no lottery state
 * itself. It sends requests, and the manager's events bring the results back. ShowData switches
 * between choosing and turning by whether the manager has chosen prizes. Both ways of paying go
 * through Offer, and both ways into the next round, timer and button, go through NextRound.
 */
#include "shop/lottery/happy_lottery_panel.h"

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "shop/lottery/happy_lottery_mgr.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/display/item_texts.h"
#include "ui/lists/cells.h"
#include "ui/panels/ui_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HappyLotteryRewardItem);
REGISTER_COMPONENT(HappyLotteryPanel);

namespace {

HappyLotteryMgr& Lottery() { return HappyLotteryMgr::Instance(); }

// Asks the player, and sends the request if the price is still the one that he has agreed to.
void Offer(Reward (*price)(), const char* titleKey, const char* textKey, int code,
           const RequestFields& fields) {
    // No price in the settings means no offer, so neither a dialog nor a request follows.
    const Reward cost = price();
    if (cost.type == 0) return;
    CostConfirmDlg::Create(
        cost.type, static_cast<int>(cost.num),
        [=] {
            // The price is worked out again on confirmation, because a push may have come while
            // the dialog was open. If a first card was opened meanwhile, the price of all cards
            // has lost its special rate and one card, and the player must agree anew.
            if (price() != cost) return (void)WeakTipCtrl::CreateTip("offer_changed");
            if (!KnapsackManager::Instance().IsItemEnoughWithTip(cost.type, cost.num, true)) return;
            Ask(code, fields);
        },
        nullptr, LanguageTool::GetText(titleKey), LanguageTool::GetText(textKey), "");
}

}  // namespace

void HappyLotteryRewardItem::OnCreate() { BindClick(unOpenObj, Bind<&HappyLotteryRewardItem::OnOpen>(this)); }

// Whether a card is open depends on its position, and what it shows on the value. A value of 0 on
// a card shows neither a prize nor the sign for nothing, as long as no prize has that id.
void HappyLotteryRewardItem::InitData(int position, int value) {
    position_ = position;
    const bool isOpen = Lottery().IsPickUp(position);
    const Reward prize = Lottery().PrizeOf(value);
    unOpenObj->SetActive(!isOpen);
    openObj->SetActive(isOpen);
    notReward->SetActive(value < 0);
    const Reward price = HappyLotteryMgr::SingleCost();
    cost->SetActive(price.type > 0);
    if (price.type > 0) {
        ResourceCtrl::BindResourceController(cost.Get(), price.type, price.num);
    }
    rewardItem->Owner()->SetActive(prize.type > 0);
    if (prize.type > 0) rewardItem->Init(prize.type, prize.num, 1);
}

void HappyLotteryRewardItem::OnOpen() {
    // The position goes to the server as the card's index, so it has to match the place in the
    // manager's list, counted from 0.
    Offer(&HappyLotteryMgr::SingleCost, "lottery_one_title", "lottery_one_content",
          NetProtocol::ON_OPEN_CARD_LOTTERY_REWARD, {{"index", position_}});
}

void HappyLotteryPanel::OnCreate() {
    UIComponent::OnCreate();
    SetTitle(LanguageTool::GetText("act_tab_506"));
    AddCostInfo({KnapsackType::Diamond});
    BindClick(sureButton, Bind<&HappyLotteryPanel::OnSure>(this));
    BindClick(lotteryBtn, Bind<&HappyLotteryPanel::OnFastLottery>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::UPDATE_HAPPY_LOTTERY_INFO,
                                 Bind<&HappyLotteryPanel::OnChanged>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::UPDATE_HAPPY_LOTTERY_LOG,
                                 Bind<&HappyLotteryPanel::UpdateLotteryLog>(this));
    // Both parts start hidden. ShowData takes a visible chooseObj as a sign that the player is
    // already choosing, and would then never fill the levels.
    chooseObj->SetActive(false);
    roundObj->SetActive(false);
    if (!Lottery().IsLoadInfo()) Ask(NetProtocol::ON_LOAD_LOTTERY_INFO);
    OnChanged();
}

// A change of the round can bring new log entries and can open the last card, so the log is asked
// for again and the wait is set anew.
void HappyLotteryPanel::OnChanged() {
    Ask(NetProtocol::ON_LOAD_LOTTERY_LOG);
    AwaitNextRound();
}

void HappyLotteryPanel::OnResume() {
    UIComponent::OnResume();
    // NextRound does nothing while another panel lies on top, so the wait has to start again on
    // return.
    AwaitNextRound();
}

// When all cards are open, the next round begins by itself, once the player has looked at them.
void HappyLotteryPanel::AwaitNextRound() {
    constexpr float timeToLook = 4;
    const auto next = Bind<&HappyLotteryPanel::NextRound>(this);
    // Repeated updates leave at most one waiting call, and a round that is no longer over leaves
    // none.
    CancelCall(next);
    if (Lottery().IsRoundOver()) CallLater(next, timeToLook);
}

void HappyLotteryPanel::NextRound() {
    // The button can come before the timer. Cancelling the waiting call keeps it from asking a
    // second time.
    CancelCall(Bind<&HappyLotteryPanel::NextRound>(this));
    const bool isSeen = UIManager::GetInstance().PeakUIComponent() == this;
    if (isSeen && Lottery().IsRoundOver()) Ask(NetProtocol::ON_UPDATE_LOTTERY_INFO);
}

// Prizes that the player is choosing stay as he has left them.
void HappyLotteryPanel::ShowData() {
    if (!Lottery().IsLoadInfo()) return;
    // The former state has to be read before SetActive changes it.
    const bool isChosen = Lottery().IsChooseReward(), wasChoosing = chooseObj->IsActiveSelf();
    chooseObj->SetActive(!isChosen);
    roundObj->SetActive(isChosen);
    if (isChosen) {
        ShowRound();
    } else if (!wasChoosing) {
        // Filling the levels calls InitBase, which drops the choice, so it is done only when
        // choosing begins.
        ShowLevels();
    }
}

void HappyLotteryPanel::ShowLevels() {
    FillCells(levelGrid, levelItem, std::vector{1, 2, 3},
              [](HappyLotterySelectRewardItem& item, int level) { item.InitBase(level); });
}

// Once all cards are open, the button begins another round.
void HappyLotteryPanel::ShowRound() {
    // The counter gives the right positions only because the cells are filled in the order of the
    // list.
    int position = 0;
    FillCells(cardGrid, card, Lottery().GetLotteryInfo(),
              [&](HappyLotteryRewardItem& item, int value) { item.InitData(position++, value); });
    const int covered = Lottery().CoveredCount();
    // The hint is shown only until the first card is turned.
    hintLab->Owner()->SetActive(covered == int(Lottery().GetLotteryInfo().size()));
    timesLab->SetText(
        LanguageTool::GetText("lottery_times_desc", covered, Lottery().GetLotteryInfo().size()));
    const Reward cost = Lottery().CostOfAll();
    lotteryCost->SetActive(covered > 0 && cost.type > 0);
    auto* text = lotteryBtn->GetBelow<Label>();
    text->SetTextKey(covered > 0 ? "lottery_fast_btn_lab" : "lottery_next_round");
    // The text sits higher while cards are covered and moves to the middle when the price is gone.
    text->Owner()->SetLocalPosition({0, covered > 0 ? 15.0f : 0, 0});
    if (covered > 0 && cost.type > 0) {
        ResourceCtrl::BindResourceController(lotteryCost.Get(), cost.type, cost.num);
    }
}

// One incomplete level stops the whole request. Otherwise the ids of all levels go out in one flat
// list, without their levels.
void HappyLotteryPanel::OnSure() {
    JsonValue chosen = JsonValue::Array();
    for (const auto* level : levelGrid->Owner()->GetAllBelow<HappyLotterySelectRewardItem>()) {
        if (!level->IsComplete()) return (void)WeakTipCtrl::CreateTip("lottery_select_reward_dialog");
        for (int id : level->GetSelectReward()) chosen.Add(id);
    }
    Ask(NetProtocol::ON_CHOOSE_LOTTERY_REWARD, {{"rewardList", chosen}});
}

void HappyLotteryPanel::OnFastLottery() {
    // At the end of a round the same button asks for the next one and costs nothing here.
    if (Lottery().IsRoundOver()) return NextRound();
    Offer([] { return Lottery().CostOfAll(); }, "lottery_cost_dlg_title", "lottery_all_content",
          NetProtocol::ON_FAST_OPEN_CARD_LOTTERY_REWARD, {});
}

void HappyLotteryPanel::UpdateLotteryLog(const std::vector<Boxed>& params) {
    std::string lines;
    ForEachEntry(JsonValue(At(params, 0)), [&](const JsonValue& entry) {
        const Reward prize = Lottery().PrizeOf(entry.Get("rewardId").GetInt());
        // The log names a prize by its id alone. Entries whose prize isn't in the table are left
        // out, and if none remain, the text for an empty log appears.
        if (prize.type == 0) return;
        lines += FormatText("{0}  [9fb2d6]{1}[-]\n",
                            LanguageTool::GetText("turntable_log", PlayerText(entry.Get("name")),
                                                  GameUtil::GetItemNameById(prize.type), prize.num),
                            TimeUtility::GetTimeShortText2(entry.Get("time").GetLong()));
    });
    logLab->SetText(lines.empty() ? LanguageTool::GetText("null_record") : lines);
}

}  // namespace lordward
