/*
 * Runs one battle at a time: Init builds the parts that hold units, actions, buffs and talents,
 * OnUpdate lets them act, End stops the decided fight but leaves its units, and Clear tears
 * everything down. A Scheduler drives OnUpdate once per frame. What depends on the battle type
 * goes to BattleMode::Current(), which must have begun with the reply before Init asks it for the
 * boss. Units and buffs act only while gameStart is set and battleStop isn't; actions run whenever
 * their manager exists.
 */
#include "battle/battle_manager.h"

#include <cmath>

#include "agent_hero_anger_entity.pb.h"
#include "battle/battle_hold.h"
#include "battle/controllers/agent_base_controller.h"
#include "battle/hooks.h"
#include "battle/map/game_mgr.h"
#include "battle/resources/pve_resources.h"
#include "battle/units/agent_hero.h"
#include "battle/units/hero_units.h"
#include "battle/units/lent_hero.h"
#include "config/global_config.h"
#include "engine/core/checked.h"
#include "engine/core/guard.h"
#include "engine/core/time.h"
#include "foundation/clock_timer.h"
#include "foundation/timer_module.h"
#include "heroes/hooks.h"
#include "heroes/skill_manager.h"
#include "skill_entity.pb.h"
#include "ui/models/model_animator_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

REGISTER_COMPONENT(Scheduler);

BattleManager& BattleManager::Instance() {
    // Lasts beyond the end of the program's other objects.
    static BattleManager& instance = *new BattleManager;
    return instance;
}

// Defaulted here because the header only declares AgentHeroAngerEntity, and destroying its
// unique_ptr needs the full type.
BattleManager::BattleManager() = default;
BattleManager::~BattleManager() = default;

void BattleManager::Init(const JsonValue& json) {
    battleJson = json;
    BattleMode::Current().Begin(json);
    Init();
}

void BattleManager::Init() {
    actionManager = std::make_unique<ActionManager>();
    bufferManager = std::make_unique<BufferManager>();
    // Init may run over a battle that wasn't cleared, so the old manager gives up its net events
    // before the new one takes them.
    if (agentManager) agentManager->DeleteNetEvent();
    agentManager = std::make_unique<AgentManager>();
    agentManager->SetNetEvent();
    if (talentManager) talentManager->Clear();
    talentManager = std::make_unique<TalentManager>();
    talentManager->Init();
    curStoryBossId = BattleMode::Current().BossId();
    wave_ = GetStoryWaveId();
}

int BattleManager::GetStoryWaveId() { return heroHooks.storyWave(); }

void BattleManager::OnUpdate(float deltaTime) {
    if (GameStart()) agentManager->OnUpdate(deltaTime);
    if (actionManager) actionManager->OnUpdate(deltaTime);
    // GameStart() is asked again because units or actions may have ended the battle in this very
    // frame. Clear drops gameStart before it destroys the parts, so the buffs aren't reached after
    // it.
    if (GameStart()) bufferManager->OnUpdate(deltaTime);
    LeaveWithoutFollower();
}

void BattleManager::End() {
    gameStart = canDragHero = battleStop = false;
    if (SceneObject* parent = HpParent()) parent->SetActive(false);
    for (const auto& monster : agentManager->GetAgentList(AgentType::MONSTER)) {
        if (monster->agentController) monster->agentController->HideBossBar();
    }
    SetBattleTimeScale(1);
}

void BattleManager::Clear(bool clearCache) {
    gameStart = battleStop = IsPveSceneLoading = false;
    SetBattleTimeScale(1);
    if (actionManager) actionManager->Clear();
    if (bufferManager) bufferManager->Clear();
    if (talentManager) talentManager->Clear();
    if (agentManager) agentManager->Clear();
    monsterQueue_.clear();
    keptLineUp.clear();
    keptLentPlace = -1;
    // The timer that empties the queue is removed with all others below. If this stayed false,
    // AddMonsterQueue would start no new one and the next battle would get no monsters.
    createEnd_ = true;
    canDragHero = selfmotionBattle = false;
    actionManager.reset();
    bufferManager.reset();
    agentManager.reset();

    battleHooks.fightWnd.clear();
    if (const auto& map = GameMgr::Instance()) map->Clear();
    battleHooks.clearHarm();
    battleHooks.clearCollected();
    if (clearCache) EntityMgr::ClearCacheEntities();
    FrameTimerModule::GetInstance().RemoveAll();
    TimerModule::GetInstance().RemoveAll();
    PveResources::AssetClear();

    instacneAssistHero.reset();
    if (hpParent_) hpParent_->Destroy();
    hpParent_ = nullptr;
    BattleMode::Current().Clear();
}

void BattleManager::SetIsOnBattle(bool on) {
    isOnBattle_ = on;
    if (on) return;
    // Whoever leaves on purpose needs no follow-up, and LeaveWithoutFollower must not quit a
    // second time.
    followUp_.reset();
    battleHooks.onLeftBattle();
}

void BattleManager::ForgetPlayer() {
    if (isOnBattle_) Clear(true);
    HeroUnits::Forget();
    herosAnger_.reset();
}

void BattleManager::SetBattleTimeScale(float scale) {
    timeScale_ = scale;
    // Goes through BattleHold, so a new speed doesn't set a held clock going.
    BattleHold::SetSpeed(scale);
}

bool BattleManager::TimeStop() { return Time::Scale() == 0; }

SceneObject* BattleManager::HpParent() {
    if (!hpParent_) {
        hpParent_ = SceneObject::Create("HpParent", GameMgr::UiRoot());
        hpParent_->SetLocalScale(Vector3(1));
    }
    return hpParent_.Get();
}

void BattleManager::AddMonsterQueue(std::shared_ptr<Agents> monster) {
    monsterQueue_.push_back(std::move(monster));
    // Only the first monster starts the timer; later ones just join the queue. Three queued
    // together take three calls, and a fourth finds the queue empty, removes the timer and sets
    // createEnd_ again.
    if (!std::exchange(createEnd_, false)) return;
    FrameTimer::Add(GameMgr::Instance()->Owner(), Bind<&BattleManager::FrameCreateMonster>(this), 1, -1);
}

void BattleManager::FrameCreateMonster() {
    if (monsterQueue_.empty()) {
        createEnd_ = true;
        FrameTimer::Remove(GameMgr::Instance()->Owner(), Bind<&BattleManager::FrameCreateMonster>(this));
        return;
    }
    // Taken off the queue before it is made, so that IsMonsterComing() no longer counts it if that
    // fails and EndIfCleared has to decide.
    std::shared_ptr<Agents> monster = monsterQueue_.front();
    monsterQueue_.pop_front();
    // One that can't be made is missing, and the battle ends without it.
    if (!Guard("monster", [&] { GameMgr::Instance()->CreatObj(monster); })) agentManager->EndIfCleared();
}

BattleManager::ActionSpeed BattleManager::GetAttackSpeed(int modelId, int skillId, float intervalTime) const {
    const SkillEntity* skill = SkillManager::Instance().GetSkillConfigById(skillId);
    const std::string action = skill ? skill->ActionName() : "";
    const float length = ModelAnimatorManager::Instance().GetAnimatorLength(modelId, action);
    const float speed = ModelAnimatorManager::Instance().GetAnimatorSpeed(modelId, action);
    // At its own speed an action lasts length / speed, and it is only ever sped up. Length 2,
    // speed 1 and interval 1 give 2; length 1, speed 2 and interval 1 stay at 2. An interval of 0
    // or less keeps the base speed and is never divided by.
    const bool isTooLong = length > intervalTime * speed && intervalTime > 0 && !isEffectEditorOpen;
    return {isTooLong ? length / intervalTime : speed, speed};
}

float BattleManager::GetMonsterHp(float baseHp, int level, float hpRatio) {
    const std::vector<int>& ratio = GlobalConfig::Instance().pveChapterMonsterRatio;
    if (ratio.size() < 2 || ratio[1] == 0) throw WrongData("pveChapterMonsterRatio needs two numbers");
    // Health grows with the square of the level plus an offset: with ratios {10, 100}, level 10,
    // base 50 and hpRatio 1 it is 20 * 50 * 20 / 100 = 200.
    const float growth = float(level + ratio[0]);
    return growth * baseHp * growth / float(ratio[1]) * hpRatio;
}

void BattleManager::AddHeroTrialIntegral(int v, Vector3 position) const {
    BattleMode::Current().AddScore(v, position);
}

void BattleManager::FireBuffCard(Vector3 startPos) const { BattleMode::Current().DropCard(startPos); }

void BattleManager::SetSocietyBossHeroHurtValue(int heroId, float v) {
    // Modes that keep no tally return null, and the damage goes uncounted.
    if (auto* harm = BattleMode::Current().HeroHarm()) (*harm)[heroId] += v;
}

const HeroInfo* BattleManager::assistHero() const {
    const LentHero* lent = BattleMode::Current().Lent();
    return lent ? &lent->info : nullptr;
}

std::shared_ptr<AgentHero> BattleManager::assistHeroAgent() const {
    const LentHero* lent = BattleMode::Current().Lent();
    return lent ? lent->unit : nullptr;
}

std::string BattleManager::GetAssistantid() const {
    const LentHero* lent = BattleMode::Current().Lent();
    return lent && !lent->unit->gpid.empty() ? lent->ownerId : "";
}

// Timers fire before the battle acts: what dies in one frame is gone in the next.
void Scheduler::OnCreate() {
    FrameTimerModule::GetInstance();
    TimerModule::GetInstance();
}

void Scheduler::OnFrame() { BattleManager::Instance().OnUpdate(Time::Delta()); }

}  // namespace lordward
