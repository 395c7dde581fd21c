/*
 * Keeps the battle's units in one list per kind, with an index by gpid for quick lookup. OnUpdate
 * lets them act, and the scene's events reach them through the handlers that SetNetEvent
 * registers. When a unit leaves, RemoveAgent checks whether that decides the battle. The end then
 * runs from SendBattleEnd through a timer to BattleEnd, waits for a running guide if there is one,
 * and asks the server in SendEnd, whose answer arrives in OnFightOver or OnFightFail.
 */
#include "battle/agent_manager.h"

#include <algorithm>
#include <cmath>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/hooks.h"
#include "battle/map/game_mgr.h"
#include "battle/units/hero_units.h"
#include "engine/core/guard.h"
#include "foundation/clock_timer.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/ask.h"
#include "player/player_info.h"
#include "ui/hooks.h"

namespace lordward {

// The list shares ownership of the unit, while the index holds a bare pointer. Both must therefore
// be changed together, as RemoveAgent and Clear do.
void AgentManager::AddAgent(const std::shared_ptr<Agents>& agent) {
    byGpid_[agent->gpid] = agent.get();
    lists_.at(std::size_t(agent->agentType)).push_back(agent);
}

void AgentManager::RemoveAgent(int agentType, const std::string& gpid) {
    const Agents* agent = FindAgentById(agentType, gpid);
    if (!agent) return;
    // The index entry goes first, since erasing from the list may destroy the unit. After that,
    // agent must not be used.
    byGpid_.erase(gpid);
    std::erase_if(lists_[std::size_t(agentType)],
                  [agent](const auto& listed) { return listed.get() == agent; });

    const BattleMode& mode = BattleMode::Current();
    // Checked after the erase: the last monster, if still listed, would keep the battle going.
    if (agentType == AgentType::MONSTER) EndIfCleared();
    // Against a standing boss the battle is over when the last hero has left. The lord doesn't
    // count here, being in a list of his own.
    if (agentType == AgentType::HERO && mode.HasStandingBoss() && GetAgentList(AgentType::HERO).empty()) {
        SendBattleEnd();
    }
}

void AgentManager::EndIfCleared() {
    const auto& map = GameMgr::Instance();
    // An empty field isn't enough: the map must have reached its end and no monster may be on its
    // way. Otherwise a pause between two waves would end the battle.
    if (!BattleMode::Current().EndsWithMonsters() || !map || !map->IsEnd()) return;
    if (GetAgentList(AgentType::MONSTER).empty() && !BattleManager::Instance().IsMonsterComing())
        SendBattleEnd();
}

Agents* AgentManager::FindAgentById(const std::string& gpid) const {
    auto found = byGpid_.find(gpid);
    return found == byGpid_.end() ? nullptr : found->second;
}

Agents* AgentManager::FindAgentById(int agentType, const std::string& gpid) const {
    Agents* agent = FindAgentById(gpid);
    return agent && agent->agentType == agentType ? agent : nullptr;
}

// Returns the live list, not a copy. A caller whose loop may add or remove units has to copy it
// first, as UseAngerSkill does.
const AgentManager::AgentList& AgentManager::GetAgentList(int agentType) const {
    static const AgentList none;
    const bool isKnown = agentType >= 0 && std::size_t(agentType) < lists_.size();
    return isKnown ? lists_[std::size_t(agentType)] : none;
}

Agents* AgentManager::FindByTableId(int agentType, int id) const {
    Agents* borrowed = nullptr;
    for (const auto& agent : GetAgentList(agentType)) {
        if (agent->id != id) continue;
        // The player's own hero ends the search at once. A borrowed one is just remembered,
        // because an own one may still follow.
        if (!agent->isAssist) return agent.get();
        borrowed = agent.get();
    }
    return borrowed;
}

Agents* AgentManager::MainHeroAgent() const {
    const AgentList& lords = GetAgentList(AgentType::MIAN_HERO);
    return lords.empty() ? nullptr : lords.front().get();
}

std::vector<AgentManager::TopHero> AgentManager::DealtByHeroes() const {
    std::vector<TopHero> heroes;
    // If the mode keeps its own account of harm, that replaces the units' figures entirely, and
    // nobody is marked as borrowed. Harm is rounded to the nearest whole number: 1204.6 becomes
    // 1205.
    if (const auto* all = BattleMode::Current().HeroHarm()) {
        for (const auto& [heroId, harm] : *all) heroes.push_back({heroId, std::llrint(harm)});
        return heroes;
    }
    for (const auto& hero : GetAgentList(AgentType::HERO)) {
        heroes.push_back({hero->id, hero->heroHurtVaule, hero->isAssist});
    }
    return heroes;
}

AgentManager::TopHero AgentManager::GetTopKingAgent() const {
    TopHero top;
    for (const TopHero& hero : DealtByHeroes()) {
        // With 500, 800 and 800 the third hero wins. Since 0 >= 0 holds too, a hero is named even
        // when nobody has dealt anything.
        if (hero.heroHurtVaule >= top.heroHurtVaule) top = hero;
    }
    return top;
}

void AgentManager::OnUpdate(float deltaTime) {
    for (int type : {AgentType::HERO, AgentType::MONSTER, AgentType::MIAN_HERO, AgentType::ASSIST_TOWER}) {
        AgentList& units = lists_[std::size_t(type)];
        // From the last one, because units may leave while they act.
        for (std::size_t i = units.size(); i-- > 0;) {
            // One act may remove several units. If the list shrinks from 5 to 2 while i is 4, then
            // 3 and 2 are skipped. Units that join meanwhile are appended and have their first
            // turn in the next update.
            if (i >= units.size()) continue;
            AgentBaseController* controller = units[i]->agentController.Get();
            if (controller) Guard("battle unit", [&] { controller->OnUpdate(deltaTime); });
        }
    }
}

void AgentManager::HideOrShowHero(bool show) {
    for (const auto& hero : GetAgentList(AgentType::HERO)) {
        // The cast gives null for a hero without a controller or with one of another type, and
        // such a hero is passed over.
        auto* controller = dynamic_cast<AgentHeroController*>(hero->agentController.Get());
        if (controller) show ? controller->ShowHero() : controller->HideHero();
    }
}

void AgentManager::SetNormalStatue() {
    for (const auto& hero : GetAgentList(AgentType::HERO)) {
        auto* controller = dynamic_cast<AgentHeroController*>(hero->agentController.Get());
        if (controller) controller->SetNormalAttackRange();
    }
}

void AgentManager::SetNetEvent() {
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_ADD_ANGER, Bind<&AgentManager::OnAddAnger>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_BUFF_FIRE, Bind<&AgentManager::OnBuffFire>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_ATTACK_HIT, Bind<&AgentManager::Combat>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_USE_ANGER_SKILL, Bind<&AgentManager::UseAngerSkill>(this));
}

// Must mirror SetNetEvent pair by pair. A handler left behind would still be called after the
// units are cleared.
void AgentManager::DeleteNetEvent() {
    QZMsgDispatcher::RemoveMsg(SceneEvent::ON_ADD_ANGER, Bind<&AgentManager::OnAddAnger>(this));
    QZMsgDispatcher::RemoveMsg(SceneEvent::ON_BUFF_FIRE, Bind<&AgentManager::OnBuffFire>(this));
    QZMsgDispatcher::RemoveMsg(SceneEvent::ON_ATTACK_HIT, Bind<&AgentManager::Combat>(this));
    QZMsgDispatcher::RemoveMsg(SceneEvent::ON_USE_ANGER_SKILL, Bind<&AgentManager::UseAngerSkill>(this));
}

void AgentManager::Combat(const Params& params) {
    const AttackHit& hit = params.at(0).As<AttackHit>();
    if (!BattleManager::Instance().gameStart) return;
    HitList hitList{int(hit.gpids.size()), 0};
    for (const std::string& gpid : hit.gpids) {
        // Looked up anew for each blow, so a unit that an earlier blow removed isn't touched.
        Agents* agent = FindAgentById(gpid);
        if (CalculateManager::HaveThisAgent(agent)) {
            Guard("blow", [&] { agent->BeAttacked(hit, hitList); });
        }
        // Counts missing targets too, so index stays the target's place in gpids: of three, the
        // last gets 2 even if the second is gone.
        ++hitList.index;
    }
}

void AgentManager::OnAddAnger(const Params& params) {
    const AngerGain& gain = params.at(0).As<AngerGain>();
    // The kind must match as well as the gpid, or the gain is dropped.
    if (Agents* agent = FindAgentById(gain.agentType, gain.attackGpId)) agent->SetAnger(gain.anger, true);
}

void AgentManager::OnBuffFire(const Params& params) {
    Agents* agent = FindAgentById(params.at(0).As<std::string>());
    if (CalculateManager::HaveThisAgent(agent)) agent->BeBuff(params.at(1).As<BuffResult>());
}

void AgentManager::UseAngerSkill(const Params& params) {
    // Works on a copy, because a skill may change the list during the loop. The copied pointers
    // also keep each hero alive until the loop ends.
    for (const auto& hero : AgentList(GetAgentList(AgentType::HERO))) {
        if (hero->agentController)
            hero->agentController->SceneHeroUseAngerSkill(params.at(0).As<std::string>());
    }
}

void AgentManager::Clear() {
    // Events are cut off first, so that none reaches a half-cleared field.
    DeleteNetEvent();
    byGpid_.clear();
    for (AgentList& list : lists_) {
        // The list is emptied before its units are destroyed. If DestroyObj leads back to
        // RemoveAgent, the unit is no longer found, so the loop isn't disturbed and clearing up
        // can't end the battle.
        for (const auto& agent : std::exchange(list, {})) {
            if (agent->agentController) agent->agentController->DestroyObj();
        }
    }
    HeroUnits::Clear();
}

void AgentManager::SendBattleEnd() {
    BattleManager& battle = BattleManager::Instance();
    // No end is reported for a battle that isn't running.
    if (!battle.gameStart) return;
    battleHooks.fightWnd.allowHeroes();
    battle.End();
    ClockTimer::AddFixed(GameMgr::Instance()->Owner(), Bind<&AgentManager::BattleEnd>(this), 1);
}

void AgentManager::BattleEnd() {
    if (BattleMode::Current().HasLessons()) {
        const Agents* lord = MainHeroAgent();
        // The second value is 1 if the lord is alive, and 0 if he is dead or missing. The message
        // goes out before isGuiding is asked, so that a lesson it starts is waited for.
        QZMsgDispatcher::FireMsg(SceneEvent::BATTLE_STATE_EVENT,
                                 {int(GuideBattleType::EndGame), lord && !lord->IsDie() ? 1 : 0});
        if (uiHooks.isGuiding()) {
            return FrameTimer::Add(GameMgr::Instance()->Owner(), Bind<&AgentManager::WaitGuide>(this), 1, -1);
        }
    }
    SendEnd();
}

void AgentManager::WaitGuide() {
    if (uiHooks.isGuiding()) return;
    // Taken off the timer before the request goes out, so that the end is sent once.
    FrameTimer::Remove(GameMgr::Instance()->Owner(), Bind<&AgentManager::WaitGuide>(this));
    SendEnd();
}

void AgentManager::SendEnd() {
    const auto request = BattleMode::Current().EndRequest();
    // A mode without an end request stops here: the server isn't asked, and IsDelay is left alone.
    if (!request) return;
    // Set before asking, because the player's new data arrives before the callback runs.
    PlayerInfo::Instance().IsDelay = true;  // a new level is told once the result can be seen
    AskWithMask(request->code, request->fields, Bind<&AgentManager::OnFightOver>(this),
                Bind<&AgentManager::OnFightFail>(this));
}

void AgentManager::OnFightOver(const JsonValue& reply) {
    battleHooks.fightWnd.closeSettingWnd();
    // The mode may have no result to show. Then just the settings window is closed.
    if (const auto result = BattleMode::Current().TakeResult(reply)) {
        battleHooks.fightWnd.hideState();
        battleHooks.showResult(result->isWin, result->data);
    }
}

void AgentManager::OnFightFail(const JsonValue&) {
    QZDebug::LogCG(
        ">>>>>>>>>>>>>>>>>>>>>>>>>>>>>>>战斗结算失败，返回主界面！<<<<<<<<<<<<<<<<<<<<<<<<<<<<<<<<");
    // No result window will follow, so the delay set in SendEnd has to be lifted here, or news of
    // a new level would stay held back.
    PlayerInfo::Instance().IsDelay = false;
    battleHooks.fightWnd.end();
    BattleManager::Instance().OnQuitGame();
}

}  // namespace lordward
