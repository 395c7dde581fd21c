#include "bosses/wild/wild_boss_battle_ctrl.h"

#include <algorithm>

#include "battle/battle_manager.h"
#include "bosses/wild/wild_boss_item_ctrl.h"
#include "bosses/wild/wild_boss_manager.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/bosses.h"
#include "net/game_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_info.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/display/game_util.h"
#include "ui/lists/cells.h"
#include "ui/models/view_manager.h"
#include "ui/scenes/kx_scene_manager.h"
#include "wild_boss_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(WildBossBattleCtrl);

namespace {
WildBossManager& Bosses() { return WildBossManager::Instance(); }
}  // namespace

void WildBossBattleCtrl::Create(const WildBossListConfig& boss) {
    auto* panel = UIComponent::Create<WildBossBattleCtrl>(PATH);
    panel->boss_ = boss;
    Bosses().log.ChooseBoss(boss.id);
    panel->Load();
}

void WildBossBattleCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(fightBtn, Bind<&WildBossBattleCtrl::OnFight>(this));
    BindClick(autoBtn, Bind<&WildBossBattleCtrl::OnAuto>(this));
    BindClick(coolBtn, Bind<&WildBossBattleCtrl::OnCool>(this));
    BindClick(closeBtn, Bind<&WildBossBattleCtrl::End>(this));
    autoMark->SetActive(false);
    autoBtn->SetActive(false);
    hurtObj->SetActive(false);
    showMenbersBtn->SetActive(false);
    BindClick(hideMenbersBtn, Bind(this, [this] { SlideMenbers(true); }));
    BindClick(showMenbersBtn, Bind(this, [this] { SlideMenbers(false); }));
    logTabs->Init({{"all_log"}, {"my_log"}}, Bind<&WildBossBattleCtrl::ShowLogs>(this));
    Listen();
    NetReceiveManager::Instance().AddHandler(NetCall::ON_WILD_BOSS_UPDATE_INFO,
                                             Bind<&WildBossBattleCtrl::OnHurt>(this));
    CallLater(Bind<&WildBossBattleCtrl::Tick>(this), 1, 1);
}

void WildBossBattleCtrl::Listen() {
    QZMsgDispatcher::RegisterMsg(SceneEvent::CLOSE_WILD_BOSS_BATTLE_PANEL,
                                 Bind<&WildBossBattleCtrl::OnSettled>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::CLOSE_WILD_BOSS_STATUE_CHANGE,
                                 Bind<&WildBossBattleCtrl::OnStateChange>(this));
    if (KXSceneManager::HasInstance()) {
        KXSceneManager::GetInstance().onPause.Add(Bind<&WildBossBattleCtrl::OnPause>(this));
    }
}

// The boss's state may have changed while the player was in another program.
void WildBossBattleCtrl::OnPause(bool isPaused) {
    if (!isPaused && !BattleManager::Instance().IsOnBattle()) Load();
}

void WildBossBattleCtrl::SlideMenbers(bool isAway) {
    isAway ? menberSlide->PlayForward() : menberSlide->PlayReverse();
    showMenbersBtn->SetActive(isAway);
}

void WildBossBattleCtrl::OnResume() {
    UIComponent::OnResume();
    RecoveryUI();
}

void WildBossBattleCtrl::RecoveryUI() {
    UIComponent::RecoveryUI();
    if (BattleManager::Instance().IsOnBattle()) return;
    if (isSettled_) return End();
    Load();
}

void WildBossBattleCtrl::Load() {
    const std::int64_t since = Bosses().log.LastLoadTime();
    Ask(NetProtocol::ON_LOAD_WILD_BOSS_INFO, {{"bossId", boss_.id}, {"lastLoadTime", since}},
        Bind(this, [this, since](const JsonValue& reply) { OnLoaded(reply, since); }),
        Bind<&WildBossBattleCtrl::OnRefused>(this));
}

void WildBossBattleCtrl::OnLoaded(const JsonValue& reply, std::int64_t since) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_LOAD_WILD_BOSS_INFO);
    if (data.IsNull()) return;
    loaded_.emplace(data);
    boss_ = loaded_->boss;
    // When two requests run at once, the second reply repeats the log lines of the first.
    if (since == Bosses().log.LastLoadTime()) Bosses().log.Add(*loaded_);
}

// The server refuses requests about a boss that is dead and settled, or gone.
void WildBossBattleCtrl::OnRefused(const JsonValue& reply) {
    constexpr int gone = 7302, slain = 7311;
    const int status = reply.Get("sc").GetInt();
    if (status == gone || status == slain) OnSettled();
}

void WildBossBattleCtrl::OnSettled() {
    isSettled_ = true;
    if (!BattleManager::Instance().IsOnBattle()) End();
}

void WildBossBattleCtrl::ShowData() {
    ShowBoss();
    ShowMembers();
    ShowOwnScore();
    ShowLogs();
    ShowRests();
}

void WildBossBattleCtrl::ShowBoss() {
    const WildBossEntity* row = Bosses().GetWildBossEntityById(boss_.configId);
    if (!row) return;
    if (std::exchange(shownModel_, row->ModelId()) != row->ModelId()) {
        modelPos->DestroyChildren(true);
        ViewManager::Instance().CreateUIModel(row->ModelId(), modelPos.Get(), 1, "UI", "Hero");
    }
    nameLab->SetTextKey(row->Name());
    nameLab->SetColor(GameUtil::GetQualityColor(row->Quality()));
    levelLab->SetText(LanguageTool::GetText("level_format", boss_.bossLevel));
    hpBar->SetValue(boss_.maxHp > 0 ? float(double(boss_.hp) / double(boss_.maxHp)) : 0);
    hpLab->SetText(FormatText("{0}/{1}", boss_.hp, boss_.maxHp));

    const bool isStable = row->IsStable() > 0, isLive = boss_.bossStatue == WildBossStatue::Live;
    callerLab->Owner()->SetActive(!isStable);
    callerLab->SetText(LanguageTool::GetText("caller") + ": " + LanguageTool::WithoutCodes(boss_.callerName));
    const bool hasClock = boss_.deadline > 0 && !(isStable && isLive);
    phaseLab->Owner()->SetActive(hasClock);
    if (isLive) phaseLab->SetText(LanguageTool::GetText("run_countdown") + ":");
    if (boss_.bossStatue == WildBossStatue::Rob) {
        phaseLab->SetText(LanguageTool::GetText("rob_countdown") + ":");
    }
    timeLab->Owner()->SetActive(hasClock);
    ShowPhaseTime();
    fightPart->SetActive(isLive);
    fledObj->SetActive(!isStable && boss_.bossStatue == WildBossStatue::Disappear);
    autoBtn->SetActive(loaded_ && loaded_->myMaxDamage > 0);
}

void WildBossBattleCtrl::ShowMembers() {
    if (!loaded_) return;
    FillCells(menberGrid, menberItem, loaded_->menberList,
              [this](WildBossMenberItem& row, const auto& member) { row.Init(*loaded_, member); });
}

void WildBossBattleCtrl::ShowOwnScore() {
    std::int64_t score = 0;
    int boxes = 0;
    if (loaded_) {
        const auto own =
            std::ranges::find(loaded_->menberList, PlayerInfo::Instance().GpId, &WildBossMenberConfig::gpId);
        if (own != loaded_->menberList.end()) {
            score = own->score;
            boxes = WildBossMenberItem::BoxesOf(own->rank, int(loaded_->menberList.size()));
        }
    }
    const WildBossEntity* row = Bosses().GetWildBossEntityById(boss_.configId);
    scoreLab->SetText(std::to_string(score));
    boxSp->SetSprite(row && boxes > 0 ? GameUtil::GetItemIconOfId(row->BoxId()) : "null");
    boxLab->SetText(boxes > 0 ? FormatText("x{0}", boxes) : "–");
}

void WildBossBattleCtrl::ShowLogs() {
    const bool isAll = logTabs->Chosen() != 1;
    const auto& logs = isAll ? Bosses().log.All() : Bosses().log.Mine();
    noLogObj->SetActive(logs.empty());
    FillCells(logGrid, logItem, logs,
              [this](WildBossLogItem& row, const auto& log) { row.Init(log, boss_.id); });
}

void WildBossBattleCtrl::ShowRests() {
    const std::int64_t fight = Bosses().FightRest(), rob = Bosses().RobRest();
    fightBtn->SetActive(fight <= 0);
    coolBtn->SetActive(fight > 0);
    coolLab->Owner()->SetActive(fight > 0);
    coolLab->SetText(FormatText("{0}: {1}S", LanguageTool::GetText("battle_cool_time"), fight));
    robCoolLab->Owner()->SetActive(rob > 0);
    robCoolLab->SetText(FormatText("{0}: {1}S", LanguageTool::GetText("rob_cool_time"), rob));
}

void WildBossBattleCtrl::Tick() {
    ShowPhaseTime();
    // Once the deadline is over, the server is asked for the boss's new state.
    const bool isOver = boss_.deadline > 0 && boss_.deadline <= GameManager::Instance().GetCurrentTime();
    if (isOver && std::exchange(endedPhase_, boss_.deadline) != boss_.deadline) Load();
    ShowRests();
    const bool isResting = Bosses().FightRest() > 0, isRobResting = Bosses().RobRest() > 0;
    if (std::exchange(wasResting_, isResting) && !isResting) GoToAuto();
    if (std::exchange(wasRobResting_, isRobResting) != isRobResting) ShowMembers();
}

void WildBossBattleCtrl::ShowPhaseTime() {
    const std::int64_t left = boss_.deadline - GameManager::Instance().GetCurrentTime();
    timeLab->SetText(left >= 0 ? WildBossItemCtrl::TimeText(left, false) : "");
}

void WildBossBattleCtrl::OnFight() {
    if (!loaded_) return;
    isAuto_ = false;
    autoMark->SetActive(false);
    Bosses().SetCurBattleBossInfo(boss_);
    Bosses().OnBattle();
}

void WildBossBattleCtrl::OnAuto() {
    isAuto_ = !isAuto_;
    autoMark->SetActive(isAuto_);
    GoToAuto();
}

// Starts one automatic fight each time that the heroes have rested.
void WildBossBattleCtrl::GoToAuto() {
    if (!isAuto_ || Bosses().FightRest() > 0 || std::exchange(isAutoAsked_, true)) return;
    Ask(NetProtocol::ON_WILD_BOSS_AUTO_BATTLE, {}, Bind(this, [this] { isAutoAsked_ = false; }),
        Bind(this, [this](const JsonValue& reply) {
            isAutoAsked_ = false;
            OnRefused(reply);
        }));
}

void WildBossBattleCtrl::OnCool() {
    CostConfirmDlg::Create(KnapsackType::Diamond, Bosses().GetClearCoolTimeCost(true),
                           Bind<&WildBossBattleCtrl::ClearFightRest>(this), nullptr,
                           LanguageTool::GetText("buy_confirm"), "",
                           LanguageTool::GetText("clear_battle_cool_time_spend"))
        ->SetUpTip();
}

void WildBossBattleCtrl::ClearFightRest() {
    constexpr int fighting = 1;
    const int price = Bosses().GetClearCoolTimeCost(true);
    if (Bosses().FightRest() <= 0 ||
        !KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::Diamond, price, true)) {
        return;
    }
    Ask(NetProtocol::ON_WILD_BOSS_CLEAR_COOL_TIME, {{"type", fighting}},
        Bind<&WildBossBattleCtrl::GoToAuto>(this));
}

void WildBossBattleCtrl::OnHurt(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    if (data.HasKey("reduceHp")) {
        hurtLab->SetText(FormatText("-{0}", data.Get("reduceHp").GetLong()));
        hurtObj->SetActive(true);
        for (WidgetTween* tween : std::initializer_list<WidgetTween*>{hurtRise.Get(), hurtFade.Get()}) {
            tween->ResetToBeginning();
            tween->PlayForward();
        }
    }
    Load();
}

void WildBossBattleCtrl::OnStateChange(const Params& params) {
    if (At(params, 0).Text() == boss_.id) Load();
}

}  // namespace lordward
