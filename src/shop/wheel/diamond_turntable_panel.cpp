/*
 * Runs the diamond wheel: it works out the price and the number of turns left, asks the server for
 * a turn and rolls to the prize in the reply. The festival's state and the turntable's config rows
 * feed the helpers at the top, which keep nothing themselves. A turn goes from OnTurn to OnTurned,
 * which stores the prize and starts the wheel, and ends in ShowReward. While isTurning_ is set,
 * ShowData does nothing, so the result isn't given away early.
 */
#include "shop/wheel/diamond_turntable_panel.h"

#include <algorithm>
#include <utility>

#include "activities/activity_manager.h"
#include "activities/event_ids.h"
#include "config/language_tool.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "game_config_diamond_turntable.pb.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "shop/wheel/luckey_turntable_manager.h"
#include "shop/wheel/winners.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/rewards/reward_tip.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(DiamondTurntablePanel);

namespace {

const FestivalActReceiveState& Festival() {
    return ActivityManager::Instance().GetFestivalAct(OperateEvenType::DiamondTurntable);
}

// The row of the next turn after this many, or the last row; none in an empty table.
const DiamondTurntableEntity* RowOfTurn(int turns) {
    // The search takes the first row with a higher gear, so it needs rows in ascending order. With
    // gears 1, 2 and 3, two finished turns give row 3, and so do five, because the last row serves
    // all later turns.
    const auto& rows = LoadTable<GameConfigDiamondTurntable>().root();
    const auto row = std::ranges::find_if(rows, [turns](const auto& each) { return each.Gear() > turns; });
    return row != rows.end() ? &*row : rows.empty() ? nullptr : &rows[rows.size() - 1];
}

// The price of a turn. Turns that were kept from earlier weeks come first.
Reward PriceOfTurn() {
    const auto& kept = Festival().keptTurns;
    // A kept turn is stored by its own number, while RowOfTurn expects the turns before it, hence
    // the minus 1: kept turn 3 asks for the row after 2. A missing row or cost gives an empty
    // Reward, whose type 0 means no price to the callers.
    const DiamondTurntableEntity* row = RowOfTurn(kept.empty() ? Festival().finishCount : kept.front() - 1);
    return row && row->costinfo_size() > 0 ? Reward{row->costinfo(0).type(), row->costinfo(0).num()}
                                           : Reward();
}

int TurnsLeft() {
    const auto& rows = LoadTable<GameConfigDiamondTurntable>().root();
    const auto earned =
        std::ranges::count_if(rows, [](const auto& row) { return row.Target() <= Festival().Money; });
    // Each row whose target is reached earns one turn. With targets 100, 300 and 600 and 350
    // recharged, two are earned; after one finished turn and with one kept turn, 2 are left.
    return static_cast<int>(earned) - Festival().finishCount + static_cast<int>(Festival().keptTurns.size());
}

// How much money the player has to recharge for another turn; below 0 when he has earned all turns.
int MissingMoney() {
    const auto& rows = LoadTable<GameConfigDiamondTurntable>().root();
    const auto next =
        std::ranges::find_if(rows, [](const auto& row) { return row.Target() > Festival().Money; });
    // With targets 100, 300 and 600 and 350 recharged, 250 are missing. The first higher target is
    // the nearest only if the rows ascend.
    return next == rows.end() ? -1 : next->Target() - Festival().Money;
}

}  // namespace

void DiamondTurntablePanel::OnCreate() {
    constexpr int festivalLog = 10;
    UIComponent::OnCreate();
    SetTitle(LanguageTool::GetText("act_tab_505"));
    BindClick(turnBtn, Bind<&DiamondTurntablePanel::OnTurn>(this));
    BindClick(rechargeBtn, [] { GotoFucManager::Instance().GotoMainShop(ShopPageType::Diamond); });
    // The handler is registered before the log is requested, so the answer can't arrive without a
    // listener.
    QZMsgDispatcher::RegisterMsg(SceneEvent::UPDATE_TURNTABLE_LOG,
                                 Bind<&DiamondTurntablePanel::ShowLog>(this));
    Ask(NetProtocol::ON_LOAD_TURNTABLE_REWARD_LOG, {{"type", festivalLog}});
}

// If the player doesn't wait for the wheel, he sees his reward at once.
void DiamondTurntablePanel::End() {
    UIComponent::End();
    // Does nothing unless a turn is running, so an ordinary close shows no reward.
    ShowReward();
}

// The changes by a turn are shown when the wheel has stopped.
void DiamondTurntablePanel::ShowData() {
    if (isTurning_) return;
    const FestivalActReceiveState& festival = Festival();
    // Stops at the shorter of the two lists, so neither a spot without a prize nor a prize without
    // a spot is touched.
    for (std::size_t i = 0; i < turntable->spots.size() && i < festival.turntableInfo.size(); ++i) {
        turntable->spots[i]->GetBelow<Label>()->SetText(
            LanguageTool::GetText("turntable_item_reward", festival.turntableInfo[i].odds));
    }
    const int missing = MissingMoney();
    // Once all turns are earned there is no amount to name, so a text without it is used.
    timesLab->SetText(missing < 0 ? LanguageTool::GetText("turntable_505_times_desc_1", TurnsLeft())
                                  : LanguageTool::GetText("turntable_505_times_desc", TurnsLeft(), missing));
    const Reward price = PriceOfTurn();
    cost->SetActive(price.type > 0);
    if (price.type > 0) ResourceCtrl::ShowOwnedAndNeeded(cost.Get(), price.type, price.num);
    remainLab->Begin(festival.EndTime);
}

void DiamondTurntablePanel::ShowLog(const std::vector<Boxed>& params) {
    const std::string winners = TextOfWinners(At(params, 0));
    winnersObj->SetActive(!winners.empty());
    logLab->SetText(winners);
}

void DiamondTurntablePanel::OnTurn() {
    // Taken before the request and carried along to OnTurned. After the turn the finished count is
    // higher, and PriceOfTurn could name the price of the next turn.
    const Reward price = PriceOfTurn();
    if (isTurning_ || price.type == 0) return;
    // Each check ends the click before anything is sent, and this one brings its own tip.
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(price.type, price.num, true)) return;
    if (TurnsLeft() < 1) return (void)WeakTipCtrl::CreateTip("turntable_505_no_times");
    if (!ActivityManager::Instance().CheckFestivalActOpen(OperateEvenType::DiamondTurntable)) {
        return (void)WeakTipCtrl::CreateTip("turntable_505_not_in_time");
    }
    AskWithMask(NetProtocol::ON_DIAMOND_TURNTABLE_START, {},
                Bind(this, [this, price](const JsonValue& reply) { OnTurned(price, reply); }));
}

void DiamondTurntablePanel::OnTurned(const Reward& price, const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::TURNTABLE_DIAMOND_REWARD);
    const auto& prizes = Festival().turntableInfo;
    const auto prize = std::ranges::find(prizes, data.Get("gear").GetInt(), &FestivalPrize::gear);
    // A gear that isn't among the prizes leaves the panel as it was: no roll, no reward and no new
    // count.
    if (prize == prizes.end()) return;
    ActivityManager::Instance().SetFinishCount(OperateEvenType::DiamondTurntable,
                                               data.Get("drawCount").GetInt());
    isTurning_ = true;
    // The prize is the price times the odds, in the same currency: 200 at odds 1.5 gives 300. A
    // fraction is cut off.
    won_ = {price.type, static_cast<std::int64_t>(prize->odds * static_cast<float>(price.num))};
    // The prize's index also picks the spot, as ShowData labels the spots in the order of this
    // list.
    turntable->OnClickRoll(static_cast<int>(prize - prizes.begin()),
                           Bind<&DiamondTurntablePanel::ShowReward>(this));
}

void DiamondTurntablePanel::ShowReward() {
    constexpr int festivalLog = 10;
    // Both the end of the roll and the closing of the panel lead here. Clearing the flag while
    // testing it makes sure that the reward is shown once per turn, and it has to happen before
    // ShowData, which returns while the flag is set.
    if (!std::exchange(isTurning_, false)) return;
    ShowData();
    RewardTip::Create(std::vector{won_});
    Ask(NetProtocol::ON_LOAD_TURNTABLE_REWARD_LOG, {{"type", festivalLog}});
}

}  // namespace lordward
