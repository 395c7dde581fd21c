/*
 * Builds a hero from its config row and keeps the anger that makes its two skills ready. SetConfig
 * loads the values and skills and finds what the skills cost. SetAnger adds anger and runs
 * callBack when a skill becomes ready, and DeductAnger and ClearAnger allow both skills to be
 * announced again. A kill that brings anger also shows a number and a short effect.
 */
#include "battle/units/agent_hero.h"

#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/map/game_mgr.h"
#include "battle/map/tower_bottom.h"
#include "foundation/clock_timer.h"
#include "hero_entity.pb.h"
#include "heroes/skill_manager.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"

namespace lordward {

void AgentHero::Init(int newType, bool battle, int) {
    Agents::Init(newType, battle, 0);
    CurAnger = 0;
}

void AgentHero::SetConfig(const HeroEntity& row, bool assist) {
    isAssist = assist;
    heroEntity = &row;
    id = row.Id();
    name = row.Name();
    memo = row.Memo();
    icon = row.Icon();
    damageType = row.DamageType();
    quality = BaseEntity::HeroQuality_Name(row.Quality());
    renewalAnger = row.RenewalAnger();
    // A row with no recovery speed gives 0, which is taken as 1.
    angerBaseRecSpeed = row.AngerRecoverSpeed() == 0 ? 1 : row.AngerRecoverSpeed();
    SetModel(row.ModelId());
    baseBattleProp = {};
    baseBattleProp.Init(row.BaseBattleProp());
    preHp = curHp = GetMaxHp();
    // InitSkills reads isAssist, heroEntity and id, so they must be set by now.
    InitSkills();
}

void AgentHero::InitSkills() {
    const SkillManager& table = SkillManager::Instance();
    skills.clear();
    for (int skillId : heroEntity->SkillIds()) {
        if (BattleManager::Instance().isEffectEditorOpen) {
            AddAllLevels(skillId);
            continue;
        }
        // An assisting hero has its skills at level 1; for others the level is looked up by hero
        // and skill. Skills that aren't found are left out.
        const auto* level =
            isAssist ? table.GetSkillLevelConfig(skillId, 1) : table.GetSkill(id, skillId, true);
        if (level) skills.push_back(level);
    }
    FindAngerCosts();
}

void AgentHero::AddAllLevels(int skillId) {
    const auto* levels = SkillManager::Instance().GetSkillLevelConfigById(skillId);
    if (!levels) return;
    for (const auto& [level, row] : *levels) skills.push_back(row);
}

// If the list holds several levels of a skill, as in the effect editor, the last one sets the
// cost.
void AgentHero::FindAngerCosts() {
    for (const SkillLevelEntity* level : skills) {
        const SkillEntity* skill = SkillManager::Instance().GetSkillConfigById(level->SkillId());
        if (!skill) continue;
        if (skill->Type() == BaseEntity::TowerSmallSkill) skillAnger = level->AngerConsume();
        if (skill->Type() == BaseEntity::TowerBigSkill) superSkillAnger = level->AngerConsume();
    }
}

const Agents::SkillList& AgentHero::GetSkills() {
    // Levels may have changed since the last call, so the list is built anew, and with it the
    // contents of a reference returned earlier. An assisting hero's skills stay at level 1.
    if (!isAssist) InitSkills();
    return skills;
}

void AgentHero::SetStartBattleAnger(int towerIndex, bool endlessTadayFirstOpen, float v) {
    // On the day's first run, v is ignored. The tower base gets whole anger, so 37.5 arrives there
    // as 37.
    CurAnger = endlessTadayFirstOpen ? float(superSkillAnger) : v;
    if (TowerBottom* tower = GameMgr::Instance()->GetTowerBottom(towerIndex)) {
        tower->SetPveEndlessAnger(int(CurAnger));
    }
}

void AgentHero::SetTowerId(Vector3 direction, int towerId) {
    birthDir = direction;
    towerBottomId = towerId;
    if (TowerBottom* tower = GameMgr::Instance()->GetTowerBottom(towerId)) birthPos = tower->Stand();
}

void AgentHero::SetAnger(int v, bool killEnemy) {
    isKillEnemyAddAnger = killEnemy;
    CurAnger += float(v);
    if (killEnemy && killEnemyCallBack) {
        killEnemyCallBack();
        ShowHarmValue(float(v), false, false, false);
        FrameTimer::Add(obj.Get(), Bind<&AgentHero::OpenEnergyEffect>(this), 1, 1);
    }
    if (CanUseSkill()) callBack();
}

// Each call announces at most one skill, the small one first. With costs of 50 and 100 and a jump
// to 120 anger, the first call returns true for the small skill, the second for the big one, and
// later calls return false until anger is spent.
bool AgentHero::CanUseSkill() {
    if (!useSpecialSkill) return useSpecialSkill = CanUseSpecialSkill();
    if (!useSuperSkill) return useSuperSkill = CanUseSuperSkill();
    return false;
}

void AgentHero::DeductAnger(float v) {
    // What is left may still be enough: 120 less 50 leaves 70, so the next gain announces a small
    // skill of cost 50 again.
    useSpecialSkill = useSuperSkill = false;
    CurAnger -= v;
}

void AgentHero::ClearAnger() {
    useSpecialSkill = useSuperSkill = false;
    CurAnger = 0;
}

void AgentHero::OpenEnergyEffect() {
    // A timer makes this call, so the object may be gone by now.
    if (!obj) return;
    if (energyTickEffect_) {
        // The effect is loaded once; for later kills it is switched off and on to start again.
        energyTickEffect_->SetActive(false);
        energyTickEffect_->SetActive(true);
    } else if (SceneObject* effect = CalculateManager::LoadEntity(ConstantPrefab::EnergyTick, obj->Position(),
                                                                  nullptr, obj.Get())) {
        effect->SetLocalPosition(effect->LocalPosition() +
                                 CalculateManager::SetEffectPos(modelEntity, EffectOffsetType::MIDDLE));
        energyTickEffect_ = effect;
    }
    ClockTimer::AddFixed(obj.Get(), Bind<&AgentHero::CloseEnergyEffect>(this), 0.8f);
}

void AgentHero::CloseEnergyEffect() {
    if (energyTickEffect_) energyTickEffect_->SetActive(false);
}

void AgentHero::SetHp(const AttackHit& hit, HitList) {
    DeductHp(hit.hurtValue, false, false);
    ShowHarmValue(hit.hurtValue, false, false, false);
}

void AgentHero::Clear() {
    isBattle = false;
    heroHurtVaule = 0;
    ClearAnger();
    // No tower base. The config and skills stay as they are.
    towerBottomId = -1;
    ResetBuff();
}

}  // namespace lordward
