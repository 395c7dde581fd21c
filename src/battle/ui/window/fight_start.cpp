// The start of a fight: the checks, the request to the server, and what follows its answer.
#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_base_controller.h"
#include "battle/map/game_mgr.h"
#include "battle/resources/pve_resources.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/ui/window/assist_hero_entrance.h"
#include "battle/ui/window/fight_wnd.h"
#include "battle/units/agent_hero.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/guard.h"
#include "foundation/clock_timer.h"
#include "foundation/qz_msg_dispatcher.h"
#include "heroes/lord_power_manager.h"
#include "lord_power_skill_entity.pb.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "player/player_info.h"
#include "ui/audio/audio_manager.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/hooks.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

// Takes the values of the heroes and of the lord from the server's answer.
void TakeBattleEntry(const JsonValue& reply) {
    BattleManager& battle = BattleManager::Instance();
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_LOAD_PVP_BATTLE_INFO);
    if (data.IsNull()) return;
    battle.battleId = data.Get("battleId").ToString();
    if (data.HasKey("injuryRatio")) battle.injuryRatio = data.Get("injuryRatio").GetFloat();

    const JsonValue players = data.Get("attack").Get("playerList");
    if (players.GetLength() < 1) return;
    for (const JsonValue& entry : players.Get(0).Get("teamHeros").GetElements()) {
        const Agents* hero = battle.agentManager->GetHeroAgentForId(entry.Get("heroId").GetInt());
        if (hero && hero->agentController) hero->agentController->InitBattleProp(entry);
    }
    const JsonValue powers = players.Get(0).Get("mainHero").Get("powerSkills");
    Agents* lord = battle.agentManager->MainHeroAgent();
    if (lord && !powers.IsNull()) lord->AddTalentSkillInfo(powers);
}

// In a battle that doesn't wait for an answer, the lord gets the power that the player's data name.
void TakeOwnPower() {
    Agents* lord = BattleManager::Instance().agentManager->MainHeroAgent();
    const auto* power = LordPowerManager::Instance().GetOwnSkill(LordPowerManager::Tower);
    if (!lord || !power) return;
    lord->AddTalentSkillInfo(JsonValue::Array().Add(
        JsonValue().Add("skillId", power->SkillId()).Add("level", power->SkillLevel())));
}

// Whether the tutorial points at the start button.
bool IsLedToStart() { return uiHooks.guideTarget() == "FightWnd/startBtn"; }

}  // namespace

// The heroes on the field, without the one who will drop in to help.
int FightWnd::HeroesOnField() {
    const BattleManager& battle = BattleManager::Instance();
    const int heroes = int(battle.agentManager->GetAgentList(AgentType::HERO).size());
    return battle.instacneAssistHero ? heroes - 1 : heroes;
}

// Whether there is room for one more hero.
bool FightWnd::HaveHeroNoBattle() {
    return !uiHooks.isGuiding() && HeroesOnField() < ModeView::Current().MostHeroes();
}

void FightWnd::OnHeroEmbattle() {
    heroContainer->ShowCount(HeroesOnField(), ModeView::Current().MostHeroes());
    const GlobalConfig& settings = GlobalConfig::Instance();
    if (!settings.isOpenPveAutoStartBattleConfig || !ModeView::Current().StartsByItself() ||
        PlayerInfo::Instance().Level < settings.pveAutoStartBattleLevel) {
        return;
    }
    if (HaveHeroNoBattle()) return autoBattleNextLab->Stop();
    autoBattleNextLab->Begin(settings.pveAutoStartBattleUseTime, "after_time_auto_battle_format",
                             Bind<&FightWnd::GameStart>(this));
}

void FightWnd::OnGameStart() {
    if (const std::string obstacle = ModeView::Current().Obstacle(); !obstacle.empty()) {
        WeakTipCtrl::Create(obstacle);
        return;
    }
    if (HeroesOnField() == 0) {
        WeakTipCtrl::CreateTip("can_not_fight_without_nobody");
        return;
    }
    canUpHero = false;
    const auto lent = BattleManager::Instance().assistHeroAgent();
    const bool isLentIdle = lent && !lent->isBattle;
    if (IsLedToStart() || !(isLentIdle || HaveHeroNoBattle())) return GameStart();
    ConfirmDlg::CreateTwo(Bind<&FightWnd::GameStart>(this), Bind(this, [this] { canUpHero = true; }),
                          LanguageTool::GetText("dialog_tip"),
                          LanguageTool::GetText(isLentIdle ? "lent_hero_unbattle_tip" : "hero_unbattle_tip"),
                          "", LanguageTool::GetText("continue"), LanguageTool::GetText("cancel"));
}

void FightWnd::GameStart() {
    autoBattleNextLab->Stop();
    canUpHero = false;
    if (!std::exchange(isCanClick_, false)) return;

    const ModeView& mode = ModeView::Current();
    const JsonValue lineUp = DeploymentBar::LineUp();
    if (const auto report = mode.LineUpReport(lineUp); report && mode.IsLineUpChecked()) {
        Ask(report->code, report->fields);
    }
    const ModeView::Request request = mode.StartRequest(lineUp);
    if (mode.AwaitsReply()) {
        AskWithMask(request.code, request.fields, Bind<&FightWnd::OnFightOver>(this),
                    Bind<&FightWnd::OnFightFail>(this));
    } else {
        Ask(request.code, request.fields);
        TakeOwnPower();
        BattleStart();
    }
}

// A battle between players may have begun in the same frame, and ended this one.
void FightWnd::OnFightOver(const JsonValue& reply) {
    if (IsClosed()) return;
    Guard("battle entry", [&] { TakeBattleEntry(reply); });
    AssistHeroEntrance::Prepare(Owner());
    BattleStart();
}

// Nobody may be there to tap once more: the countdown begins anew.
void FightWnd::OnFightFail() {
    if (IsClosed()) return;
    isCanClick_ = canUpHero = true;
    OnHeroEmbattle();
}

void FightWnd::ShowCounters() {
    if (ModeView::Current().HasClock()) {
        titleLab->SetText("");  // the clock stands in the title's place, and names the floor
        endlessWaveContainer->Owner()->SetActive(true);
    }
    if (const auto collected = ModeView::Current().Collects()) {
        goldItem->Show(collected->sprite);
        PveResources::AsyncInstantiate(collected->object, 20);
    }
}

void FightWnd::BattleStart() {
    ShowCounters();
    topContainer->SetActive(false);
    upTipObj->SetActive(false);
    heroContainer->Close();
    stateContainer->Owner()->SetActive(true);
    if (const int monster = ModeView::Current().NewMonster(); monster != 0) {
        newMonsterTipWnd->Init(monster, Bind<&FightWnd::Begin>(this));
    } else {
        Begin();
    }
}

void FightWnd::Begin() {
    AudioManager::Instance().PlayBeside("startBattle", 0.2f);
    battleStartTip->SetActive(true);
    ClockTimer::AddFixed(Owner(), Bind<&FightWnd::StartWaves>(this), 1.2f);
}

void FightWnd::StartWaves() {
    BattleManager& battle = BattleManager::Instance();
    battleStartTip->SetActive(false);
    battle.gameStart = true;
    // A battle that was held goes on with its present monsters: no new ones come.
    GameMgr::Instance()->BattleStart();
    battle.battleStop = false;
    isCanClick_ = true;
    QZMsgDispatcher::FireMsg(SceneEvent::ON_BATTLE_START);
    CalculateManager::CacheSkillEffect();
    StartRoutine(TellGuide());
}

Routine FightWnd::TellGuide() {
    co_await ::lordward::NextFrame();
    co_await ::lordward::NextFrame();
    QZMsgDispatcher::FireMsg(SceneEvent::BATTLE_STATE_EVENT, {int(GuideBattleType::StartGame), 0});
}

}  // namespace lordward
