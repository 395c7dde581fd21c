/*
 * Runs the page of the guild's boss: its health, model, drops, reward boxes and the buttons to
 * fight, buy fights or change settings. Showing the page or the start of a new day asks the server
 * for the boss's data. RecvBossInfo stores the answer in SocietyManager and draws the boss from
 * there, while ShowData draws the buttons and boxes. The player's actions only send requests, and
 * the price, the fights left and the box states are read from SocietyManager whenever they are
 * drawn.
 */
#include "guild/story/society_story_boss_ctrl.h"

#include <algorithm>

#include "activities/task_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "guild/guild_panel.h"
#include "guild/society_manager.h"
#include "guild/story/society_story_boss_box_ctrl.h"
#include "guild/story/society_story_warehouse_rank_ctrl.h"
#include "items/knapsack_type.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/net_receive_manager.h"
#include "society_boss_entity.pb.h"
#include "society_boss_level_entity.pb.h"
#include "task_score_box_entity.pb.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/basic_widget_factory.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/display/number_texts.h"
#include "ui/items/reward_grid.h"
#include "ui/lists/cells.h"
#include "ui/models/view_manager.h"
#include "ui/rewards/show_reward_ctrl.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SocietyStoryBossCtrl);

namespace {

SocietyManager& Guild() { return SocietyManager::Instance(); }

}  // namespace

void SocietyStoryBossCtrl::OnCreate() {
    BindClick(downLevelBtn, Bind<&SocietyStoryBossCtrl::OnDownLevel>(this));
    BindClick(setTimeBtn, Bind<&SocietyStoryBossCtrl::OnSetTime>(this));
    BindClick(battleBtn, [] { Guild().OnSocietyBossBattle(); });
    BindClick(buyBtn, Bind<&SocietyStoryBossCtrl::OnBuy>(this));
    BindClick(rankBtn, [] { SocietyStoryWarehouseRankCtrl::Create(); });
    // The boss's data tells which of the two buttons is shown.
    for (const auto& button : {battleBtn, buyBtn}) button->SetActive(false);
    NetReceiveManager& net = NetReceiveManager::Instance();
    net.AddHandler(NetCall::ON_SOCIETY_STORY_LOAD_BOSS_INFO, Bind<&SocietyStoryBossCtrl::RecvBossInfo>(this));
    net.AddHandler(NetCall::ON_SOCIETY_STORY_UPDATE_BOSS_INFO,
                   Bind<&SocietyStoryBossCtrl::UpdateBossInfo>(this));
    // Fights that were bought don't last beyond their day.
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&SocietyStoryBossCtrl::LoadBossInfo>(this));
}

void SocietyStoryBossCtrl::OnShow() {
    PanelPart::OnShow();
    LoadBossInfo();
}

void SocietyStoryBossCtrl::ShowData() {
    dutyObj->SetActive(Guild().IsOfficer());
    // Before the boss is known the fight and buy buttons are left as they are, which at first
    // means hidden.
    if (!Guild().GetCurSocietyBossEntity()) return;
    UpdateBtnStatue();
    RefreshBoxInfo();
}

void SocietyStoryBossCtrl::LoadBossInfo() { Ask(NetProtocol::ON_SOCIETY_STORY_LOAD_BOSS_INFO); }

void SocietyStoryBossCtrl::RecvBossInfo(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    if (data.IsNull()) return;
    // The data must be stored before anything is drawn, because the boss, its level and its full
    // health are all read back from the manager below.
    Guild().InitSocietyBossInfo(data);
    ShowDoubleTime(data.Get("doubleInjuryTime").GetLong());
    const SocietyBossEntity* boss = Guild().GetCurSocietyBossEntity();
    if (!boss) return;
    nameLab->SetTextKey(boss->Name());
    levelLab->SetText(LanguageTool::GetText("level_format", Guild().SocietyBossLv()));
    ShowHp(data.Get("hp").GetLong());
    CreateModel(boss->ModelId());
    CreateReward(boss->Id());
}

void SocietyStoryBossCtrl::UpdateBossInfo(const JsonValue& push) {
    // These pushes need not carry the number of bought fights. Without this check, one that lacks
    // it would still write to the stored number.
    if (!push.Get("data").HasKey("buyCount")) return;
    Guild().SetBossFightsBought(push.Get("data").Get("buyCount").GetInt());
}

void SocietyStoryBossCtrl::ShowDoubleTime(std::int64_t begin) {
    const std::vector<int>& setting = GlobalConfig::Instance().societyStoryBossDoubleDamageTime;
    // The second number of the setting is the length in hours. With a length of 2, a beginning at
    // 20:00 shows as "20:00-22:00". If the setting is too short, the length is 0 and both times
    // are the same.
    const std::int64_t length = setting.size() >= 2 ? setting[1] * TimeUtility::hour : 0;
    const auto clock = [](std::int64_t time) { return TimeUtility::ConvertIntDateTime(time).Text("HH:mm"); };
    doubleTimeLab->SetText(
        LanguageTool::GetText("double_damage_time", clock(begin) + "-" + clock(begin + length)));
}

void SocietyStoryBossCtrl::ShowHp(std::int64_t hp) {
    const std::int64_t most = Guild().GetCurSocietyBossMaxHp();
    // An unknown full health of 0 shows an empty bar instead of dividing by zero.
    hpBar->SetValue(most > 0 ? float(double(hp) / double(most)) : 0);
    // The number shown is held at the maximum, so the text never reads more than full.
    hpLab->SetText(std::to_string(std::min(hp, most)) + "/" + std::to_string(most));
}

void SocietyStoryBossCtrl::CreateModel(int modelId) {
    // This stores the new model and compares the old one in a single step. Data for the same model
    // returns here, so the model isn't torn down and built again with each answer.
    if (std::exchange(modelId_, modelId) == modelId) return;
    modelPos->DestroyChildren(true);
    ViewManager::Instance().CreateUIModel(modelId, modelPos.Get(), 1, "UI", "Hero");
}

void SocietyStoryBossCtrl::CreateReward(int bossId) {
    const SocietyBossLevelEntity* row = Guild().GetSocietyBossLevelEntityById(bossId);
    if (!row) return;
    std::vector<Reward> drops;
    // The 1 is only a filler, because the drops are shown by kind and not by amount. The loop
    // below blanks the number and has to come after ShowRewards, which makes the cells.
    for (const auto& drop : row->KillDropInfo()) drops.push_back({drop.Type(), 1});
    ShowRewards(*rewardGrid, drops, 0.8f);
    for (auto* cell : rewardGrid->Owner()->GetAllBelow<ItemCell>()) cell->SetNumLab("");
}

// The price of the next fight. After the last price of the list, it no longer rises.
int SocietyStoryBossCtrl::GetBuyNum() const {
    const std::vector<int>& prices = GlobalConfig::Instance().societyBossBattleCost;
    if (prices.empty()) return 0;
    // With prices of 10, 20 and 50, the first fight costs 10, the third 50, and so does the
    // eighth. A negative count is raised to 0 before the conversion, as it would otherwise become
    // a huge unsigned number and pick the last price.
    return prices[std::min(std::size_t(std::max(Guild().BossFightsBought(), 0)), prices.size() - 1)];
}

void SocietyStoryBossCtrl::UpdateBtnStatue() {
    const std::int64_t left = Guild().BossFightsLeft();
    // The two conditions exclude each other, so exactly one of the buttons is shown: fights can be
    // bought only when none are left.
    battleBtn->SetActive(left > 0);
    buyBtn->SetActive(left <= 0);
    ResourceCtrl::BindResourceController(*priceLab, *priceIcon, KnapsackType::Diamond, GetBuyNum());
    leftCountLab->SetText(LanguageTool::GetText("call_altar_dis_count", left));
}

void SocietyStoryBossCtrl::RefreshBoxInfo() {
    constexpr float length = 420;
    constexpr int kind = 5;
    const auto rows = TaskManager::Instance().GetTaskScoreBoxWithType(kind);
    if (rows.empty()) return;
    const std::int64_t fought = Guild().SocietyBossBattleCount();
    // The last row is taken as the end of the bar, so the boxes must be sorted by rising target.
    // At least 1 is used, which rules out a division by zero.
    const auto full = float(std::max(rows.back()->TargetScore(), 1));
    boxBar->SetValue(std::min(float(fought) / full, 1.0f));
    ShowCells(boxParent, box, rows, [&](BoxItemController& item, const TaskScoreBoxEntity* row) {
        const bool isTaken = Guild().IsRecvBoxReward(row->Id());
        // State 0 is a box not yet reached, 1 one that can be taken and 2 one already taken.
        item.Init(fought < row->TargetScore() ? 0 : isTaken ? 2 : 1, *row);
        // Boxes stand in proportion to their targets. With targets of 5, 10 and 20 they are at
        // 105, 210 and 420, and 5 fights fill a quarter of the bar, just up to the first box.
        item.Owner()->SetLocalPosition({float(row->TargetScore()) / full * length, 0, 0});
        item.SetDel(Bind<&SocietyStoryBossCtrl::OnClickBox>(this));
    });
}

void SocietyStoryBossCtrl::OnClickBox(int id) {
    const TaskScoreBoxEntity* row = TaskManager::Instance().GetTaskBoxById(id);
    // A box that was already taken does nothing. One not yet reached only shows its contents, and
    // one that is reached asks for the reward.
    if (!row || Guild().IsRecvBoxReward(id)) return;
    if (Guild().SocietyBossBattleCount() < row->TargetScore()) {
        auto* preview =
            ShowRewardCtrl::Create(RewardsOf(row->rewardinfo()), LanguageTool::GetText("box_show"), "", "",
                                   ShowRewardCtrl::SecondButton);
        return preview->SetButtonLab(LanguageTool::GetText("dialog_button_back"));
    }
    Ask(NetProtocol::ON_GET_SOCIETY_BOSS_BOX_REWARD, {{"boxId", id}});
}

void SocietyStoryBossCtrl::OnDownLevel() {
    // The boss can't go below level 1. At level 4 with a limit of 5, at most 3 levels can be
    // chosen; at level 1 nothing is left and a tip is shown instead. The check also keeps the
    // chooser from getting a range that ends before it starts.
    const int most =
        std::min(GlobalConfig::Instance().societyStoryBossMaxDownLevel, Guild().SocietyBossLv() - 1);
    if (most < 1) return (void)WeakTipCtrl::CreateTip("boss_is_lowest_level");
    SocietyStoryBossBoxCtrl::Create(SocietyBossBoxType::downLevel, most, [](int levels) {
        Ask(NetProtocol::ON_SOCIETY_STORY_SET_BOSS_LEVEL, {{"level", levels}});
    });
}

void SocietyStoryBossCtrl::OnSetTime() {
    constexpr int lastHour = 23;
    SocietyStoryBossBoxCtrl::Create(SocietyBossBoxType::setTime, lastHour, [](int hour) {
        Ask(NetProtocol::ON_SOCIETY_STORY_SET_DOUBLE_DAMAGE_TIME, {{"beginHour", hour}});
    });
}

void SocietyStoryBossCtrl::OnBuy() {
    const int price = GetBuyNum();
    const auto buy = [this, price] {
        // The price is the one the player saw in the question. If it has changed by the time of
        // the answer, for instance because the number of bought fights did, nothing is bought and
        // a tip tells of it.
        if (price != GetBuyNum()) return (void)WeakTipCtrl::CreateTip("offer_changed");
        Ask(NetProtocol::ON_SOCIETY_STORY_BUY_BATTLE_COUNT);
    };
    CloseWithDuty(BasicWidgetFactory::CreateConfirmDlg(
        Bind(this, buy), nullptr,
        LanguageTool::GetText("sure_to_spend_diamond_to_buy_one_battle_format", GameUtil::GetPrice(price))));
}

}  // namespace lordward
