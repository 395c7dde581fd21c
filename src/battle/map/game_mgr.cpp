/*
 * Runs a battle's map from set-up to its waves. Init reads the layout and fills a queue of units;
 * a timer then takes one unit per call, gives it the controller of its kind and hands it to the
 * agent manager. When the queue is empty, deployment opens. BattleStart lets the mode start its
 * spawners, and those that come to an end report to CreatEnd, which counts towards IsEnd. Clear
 * drops the bases, the queue and the spawners.
 */
#include "battle/map/game_mgr.h"

#include "battle/battle_manager.h"
#include "battle/controllers/agent_assist_tower_control.h"
#include "battle/controllers/agent_guild_monster_boss_control.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/controllers/agent_main_hero_controller.h"
#include "battle/controllers/agent_monster_controller.h"
#include "battle/hooks.h"
#include "battle/map/battle_field.h"
#include "battle/map/tower_bottom.h"
#include "battle/resources/pve_resources.h"
#include "engine/core/guard.h"
#include "foundation/clock_timer.h"
#include "foundation/guid.h"
#include "ui/audio/battle_audio_manager.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(GameMgr);

void GameMgr::OnCreate() { instance_ = this; }

void GameMgr::Init() {
    layout_ = BattleMode::Current().Layout();
    // Needs the layout from the line above, as do the steps that follow.
    BattleField::Furnish(layout_);
    // What can't be placed is missing, and the battle goes on without it.
    Guard("tower bases", [&] { CreatTowerBottom(); });
    // The order of these steps is the order in the queue, so the lord appears first and restored
    // monsters last. Each has its own guard, so a failure in one leaves the others to run.
    Guard("entries", [&] { CreatBirthTipObj(); });
    Guard("lord", [&] { InitMainHero(); });
    Guard("assist tower", [&] { InitAssistTower(); });
    Guard("line-up", [&] { LoadEmbattleHero(); });
    Guard("monsters", [&] { InitMonster(); });
    ClockTimer::AddFixed(Owner(), Bind<&GameMgr::CreatObject>(this), 0, 0.1f);
}

SceneObject* GameMgr::UiRoot() {
    return UIManager::HasInstance() ? UIManager::GetInstance().GetUIAnchor() : nullptr;
}

TowerBottom* GameMgr::GetTowerBottom(int id) const {
    auto found = towerBottomDic.find(id);
    return found == towerBottomDic.end() ? nullptr : found->second.Get();
}

void GameMgr::CreatObject() {
    // The call after the last unit opens the deployment: with three units queued, that is the
    // fourth. With an empty queue it is the first.
    if (objQueue_.empty()) return OpenDeployment();
    std::shared_ptr<Agents> agent = objQueue_.front();
    objQueue_.pop_front();
    CreatObj(agent);
    // Null for units of other kinds, which have no such tip.
    auto* hero = dynamic_cast<AgentHeroController*>(agent->agentController.Get());
    if (hero) hero->CreateStarHeroTip();
}

void GameMgr::OpenDeployment() {
    // Without this the timer would go on and open the deployment again at each call.
    ClockTimer::Remove(Owner(), Bind<&GameMgr::CreatObject>(this));
    BattleManager::Instance().canDragHero = true;
    battleHooks.fightWnd.openHeroContainer();
    PveResources::AsyncInstantiate(BattleAudioManager::pveSoundPrefabName, 20);
    battleHooks.fightWnd.setBattleStat();
}

void GameMgr::CreatObj(const std::shared_ptr<Agents>& agent) {
    const std::string gpid = NewGuid();
    switch (agent->agentType) {
        case AgentType::HERO:
            agent->CreatObj<AgentHeroController>(gpid);
            break;
        case AgentType::MONSTER:
            if (BattleMode::Current().HasStandingBoss()) {
                agent->CreatObj<AgentGuildMonsterBossControl>(gpid);
            } else {
                agent->CreatObj<AgentMonsterController>(gpid);
            }
            // Monsters are counted here whether they come from the queue or elsewhere, so callers
            // of CreatObj must not count them again.
            CalculateMonsterCount(true);
            break;
        case AgentType::MIAN_HERO:
            agent->CreatObj<AgentMainHeroController>(gpid);
            break;
        case AgentType::ASSIST_TOWER:
            agent->CreatObj<AgentAssistTowerControl>(gpid);
            break;
        default:
            // Units of other kinds get no object and must not reach the agent manager.
            return;
    }
    BattleManager::Instance().agentManager->AddAgent(agent);
}

void GameMgr::CalculateMonsterCount(bool isAddCount) {
    // Taking one away from 0 leaves 0.
    curMonsterCount = isAddCount ? curMonsterCount + 1 : std::max(0, curMonsterCount - 1);
    battleHooks.fightWnd.setMonsterCount(curMonsterCount);
}

void GameMgr::BattleStart() {
    if (BattleManager::Instance().battleStop) return;
    BattleMode::Current().StartWaves(*this);
}

void GameMgr::StartRound(const StoryChapterWaveRoundEntity& round, bool isBoss) {
    spawners_.push_back(std::make_unique<MonsterCreatControl>());
    spawners_.back()->Init(round, Bind<&GameMgr::CreatEnd>(this), isBoss);
}

void GameMgr::StartRounds(BattleLayout::Rounds rounds) {
    spawners_.push_back(std::make_unique<MonsterCreatControl>());
    spawners_.back()->Init(std::move(rounds), Bind<&GameMgr::CreatEnd>(this));
}

void GameMgr::StartPath(int pathId, MonsterCreatControl::Draw draw) {
    spawners_.push_back(std::make_unique<MonsterCreatControl>());
    // Drawn monsters have no end, so no CreatEnd is handed over, and such a spawner never adds to
    // the count of ended ones.
    spawners_.back()->Init(pathId, draw);
}

void GameMgr::CreatEnd() {
    // Counted before the check, so that IsEnd already includes this spawner. With monsterWaveCout
    // at 3, it turns true at the third call.
    ++monsterCurWaveIndex_;
    BattleManager::Instance().agentManager->EndIfCleared();
}

void GameMgr::Clear() {
    for (auto& [id, tower] : towerBottomDic) {
        // A base may be gone already, with its entry still in the map.
        if (tower) tower->Owner()->Destroy();
    }
    towerBottomDic.clear();
    objQueue_.clear();
    spawners_.clear();
    embattleHeroList_.clear();
}

}  // namespace lordward
