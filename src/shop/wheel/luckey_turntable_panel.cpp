/*
 * Runs the wheel window: it asks the server for prizes and winners, shows the chosen wheel and
 * plays a turn. A turn goes from OnTurntableStart through the server's answer in OnTurned to the
 * spinning wheel, whose callback is ShowReward. From the answer until then isTurning_ is set, and
 * tab changes, redraws, new turns and refreshes are turned away, so that nothing gives the result
 * away early. Heroes won meanwhile are held back and released after the reward tip, or when the
 * window ends without a turn under way.
 */
#include "shop/wheel/luckey_turntable_panel.h"

#include <algorithm>
#include <utility>

#include "activities/task_manager.h"
#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/boxed.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/qz_msg_dispatcher.h"
#include "heroes/hero_manager.h"
#include "items/cells/knapsack_item_ctr.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "net/game_manager.h"
#include "net/net_receive_manager.h"
#include "shop/wheel/winners.h"
#include "task_score_box_entity.pb.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/display/item_texts.h"
#include "ui/rewards/reward_tip.h"

namespace lordward {

REGISTER_COMPONENT(LuckeyTurntablePanel);

namespace {

LuckeyTurntableManager& Wheels() { return LuckeyTurntableManager::Instance(); }

// An empty cost hides the object; of a longer one only the first entry is shown.
void ShowCost(const Ref<SceneObject>& object, const CostList& cost) {
    object->SetActive(!cost.empty());
    if (!cost.empty()) ResourceCtrl::ShowOwnedAndNeeded(object.Get(), cost[0].Type(), cost[0].Num());
}

}  // namespace

void LuckeyTurntablePanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(oneBtn, Bind(this, [this] { OnTurntableStart(1); }));
    BindClick(tenBtn, Bind(this, [this] { OnTurntableStart(10); }));
    BindClick(refreshBtn, Bind<&LuckeyTurntablePanel::OnRefreshTurntableReward>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::UPDATE_TURNTABLE_LOG,
                                 Bind<&LuckeyTurntablePanel::ShowLog>(this));
    tabs->Init({{"luckey_turntable_type_1"}, {"luckey_turntable_type_2"}},
               Bind<&LuckeyTurntablePanel::OnSelectTap>(this));
    InitBoxes();
    // A won hero is shown after the wheel has stopped.
    HeroManager::Instance().newHeroRules.push_back(Bind(this, [] { return HeroManager::NewHero::Hold; }));
    const auto load = [] { Ask(NetProtocol::ON_LOAD_TURNTABLE_INFO); };
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, Bind(this, load));  // new prizes each week
    load();
    Ask(NetProtocol::ON_LOAD_TURNTABLE_REWARD_LOG);
}

// If the player doesn't wait for the wheel, he sees his reward at once.
void LuckeyTurntablePanel::End() {
    UIComponent::End();
    // ShowReward releases the held heroes itself, through the callback of the tip, so they are
    // released directly only when no turn is under way.
    isTurning_ ? ShowReward() : HeroManager::Instance().ShowHeldHeroes();
}

void LuckeyTurntablePanel::InitBoxes() {
    constexpr int wheelBox = 4;
    const auto rows = TaskManager::Instance().GetTaskScoreBoxWithType(wheelBox);
    boxes->Owner()->SetActive(!rows.empty());
    if (rows.empty()) return;
    // The last row's target becomes the slider's maximum, which is at least 1 even for a target of
    // 0.
    boxes->mMaxValue = std::max(rows.back()->TargetScore(), 1);
    boxes->onTake = [](int id) { Ask(NetProtocol::ON_GET_TURNTABLE_BOX_REWARD, {{"boxId", id}}); };
    boxes->InitBoxs(
        rows, Wheels().DrawCount, [](int id) { return Wheels().IsRecvBoxReward(id); },
        LanguageTool::GetText("luckey_turntable_count"));
}

// While the wheel turns, the tab stays.
void LuckeyTurntablePanel::OnSelectTap(int tab) {
    // Puts the strip back on the wheel that turns. Tabs count from 0 and types from 1, so for
    // type_ 2 this chooses tab 1.
    if (isTurning_) return tabs->Choose(type_ - 1);
    type_ = tab + 1;
    SetTitle(LanguageTool::GetText(FormatText("luckey_turntable_type_{0}", type_)));
    wheel->SetSprite(type_ == TurntableType::Normal ? "dzp_putong" : "dzp_gaoji");
    ShowData();
}

// The changes by a turn are shown when the wheel has stopped.
void LuckeyTurntablePanel::ShowData() {
    if (isTurning_) return;
    ShowPrizes();
    ShowCost(oneCost, Wheels().GetCost(type_, 1));
    ShowCost(tenCost, Wheels().GetCost(type_, 10));
    // Both tabs are marked, not only the chosen one, by whether a single turn can be paid.
    for (int type : {TurntableType::Normal, TurntableType::Senior})
        tabs->SetRed(type - 1, Wheels().CanPay(type));
    ShowRefresh();
    boxes->UpdateScore(Wheels().DrawCount);
    boxes->RefreshBox();
}

void LuckeyTurntablePanel::ShowPrizes() {
    const auto& prizes = Wheels().GetTurnableDataByType(type_);
    // Spots without a prize are hidden: with 6 prizes, those from index 6 on. They must be left
    // before prizes[i] is read.
    for (std::size_t i = 0; i < turntable->spots.size(); ++i) {
        SceneObject* spot = turntable->spots[i].Get();
        spot->SetActive(i < prizes.size());
        if (i >= prizes.size()) continue;
        // A cell from an earlier call is used again, so that redrawing doesn't pile up cells on
        // the spot.
        auto* cell = spot->GetBelow<KnapsackItemCtr>(true);
        if (!cell) cell = &KnapsackItemCtr::Create(spot, prizes[i].type, prizes[i].rewardNum);
        cell->Init(prizes[i].type, prizes[i].rewardNum, 0.84f);
        cell->SetQualityEffect(prizes[i].isBest);
    }
}

void LuckeyTurntablePanel::ShowRefresh() {
    const bool isFree = GameManager::Instance().GetCurrentTime() >= Wheels().NextRefreshTime;
    freeLab->Owner()->SetActive(isFree);
    const CostList& cost = GlobalConfig::Instance().turntableRefreshCost;
    refreshCost->SetActive(!isFree && !cost.empty());
    if (!cost.empty()) ResourceCtrl::BindResourceController(refreshCost.Get(), cost[0].Type(), cost[0].Num());
    // The countdown gets this same method as its callback, so that the label and the price can
    // change over without the player doing anything. A refresh that is free already gets 0 as its
    // end.
    nextFreeTime->Begin(isFree ? 0 : Wheels().NextRefreshTime,
                        Bind<&LuckeyTurntablePanel::ShowRefresh>(this));
}

void LuckeyTurntablePanel::ShowLog(const std::vector<Boxed>& params) {
    const std::string winners = TextOfWinners(At(params, 0));
    winnersObj->SetActive(!winners.empty());
    logLab->SetText(winners);
}

// Only asks for the turn; OnTurned does the rest. The type goes out counted from 0, so Senior is
// sent as 1.
void LuckeyTurntablePanel::OnTurntableStart(int count) {
    const CostList& cost = Wheels().GetCost(type_, count);
    // The check of the items comes last because it can show a tip, which would be out of place
    // while the wheel turns or where no price is set.
    if (isTurning_ || cost.empty() || !KnapsackManager::Instance().IsItemEnoughWithTip(cost, true)) return;
    // Until the answer is there, the player can neither change the wheel nor leave it.
    AskWithMask(NetProtocol::ON_TURNTABLE_START, {{"count", count}, {"type", type_ - 1}},
                Bind<&LuckeyTurntablePanel::OnTurned>(this));
}

// Finds the prizes for the gears in the reply. A gear that no prize has is skipped, and a prize
// won twice is listed twice. If the prizes have the gears 1, 3, 5, 7 and the reply says 7, 3, then
// `first` is 3, and the rewards are those at index 3 and 1, in that order.
void LuckeyTurntablePanel::OnTurned(const JsonValue& reply) {
    const auto& prizes = Wheels().GetTurnableDataByType(type_);
    rewards_.clear();
    std::ptrdiff_t first = 0;
    const JsonValue won = NetReceiveManager::ExtractCommand(NetCall::TURNTABLE_REWARD_INFO, reply);
    ForEachEntry(won.Get("data"), [&](const JsonValue& gear) {
        const auto prize = std::ranges::find(prizes, gear.GetInt(), &TurntableData::gear);
        if (prize == prizes.end()) return;
        // Has to come before the push_back, since the empty list is the sign that this is the
        // first prize found.
        if (rewards_.empty()) first = prize - prizes.begin();
        rewards_.push_back({prize->type, prize->rewardNum});
    });
    // With no known gear the wheel doesn't start, and the flag stays down because no spin would
    // follow to clear it.
    if (rewards_.empty()) return;
    isTurning_ = true;
    turntable->OnClickRoll(static_cast<int>(first), Bind<&LuckeyTurntablePanel::ShowReward>(this));
}

void LuckeyTurntablePanel::ShowReward() {
    // The wheel's callback and End can both get here for one turn; the exchange lets only the
    // first through, so the reward is shown once. The flag must be down before ShowData, which
    // returns at once while it is set.
    if (!std::exchange(isTurning_, false)) return;
    ShowData();
    RewardTip::Create(rewards_, [] { HeroManager::Instance().ShowHeldHeroes(); });
    Ask(NetProtocol::ON_LOAD_TURNTABLE_REWARD_LOG);
}

// A free refresh goes straight on, a paid one only after the player confirms the price. If it
// isn't free yet and no price is set, the button does nothing.
void LuckeyTurntablePanel::OnRefreshTurntableReward() {
    const CostList& cost = GlobalConfig::Instance().turntableRefreshCost;
    if (isTurning_) return;
    if (GameManager::Instance().GetCurrentTime() >= Wheels().NextRefreshTime) return OnRefreshReward();
    if (cost.empty()) return;
    CostConfirmDlg::Create(cost[0].Type(), cost[0].Num(), Bind<&LuckeyTurntablePanel::OnRefreshReward>(this),
                           nullptr, LanguageTool::GetText("refresh_confirm"),
                           LanguageTool::GetText("refresh_turntable_tip"), "");
}

void LuckeyTurntablePanel::OnRefreshReward() {
    // Looked up anew, since the free time may have come while the dialog was open. If it hasn't,
    // the player must have the cost at this moment.
    const bool isFree = GameManager::Instance().GetCurrentTime() >= Wheels().NextRefreshTime;
    const CostList& cost = GlobalConfig::Instance().turntableRefreshCost;
    if (!isFree && !KnapsackManager::Instance().IsItemEnoughWithTip(cost, true)) return;
    Ask(NetProtocol::ON_UPDATE_TURNTABLE_INFO);
}

}  // namespace lordward
