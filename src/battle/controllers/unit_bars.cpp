// The bars over a unit, and the effects on it.
#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_base_controller.h"
#include "battle/hooks.h"
#include "battle/map/map_manger.h"
#include "battle/resources/effect_life_time.h"
#include "effect_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "ui/models/view_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {
namespace {

// Gives the bar's whole object back to the pool under the path it was loaded by, then empties the
// reference, so a second call finds nothing to give back.
template <class Bar>
void ReclaimBar(Ref<Bar>& bar, const char* path) {
    if (bar) EntityMgr::ReclaimObject(path, bar->Owner());
    bar = nullptr;
}

}  // namespace

void AgentBaseController::InitHpBar() {
    // A boss gets its bar from the hook, which by default gives none. The other methods therefore
    // test hpBar_ before they use it, for bosses too.
    if (isBoss) {
        hpBar_ = battleHooks.createBossHpBar(*mAgent);
        return;
    }
    SceneObject* bar = EntityMgr::LoadEntity(ConstantPrefab::HpBar);
    if (!bar) return;
    bar->SetName(ConstantPrefab::HpBar);
    bar->SetParent(BattleManager::Instance().HpParent());
    bar->SetLocalScale({0.6f, 0.8f, 0.8f});
    hpBar_ = bar->Get<HpBarBase>();
    if (hpBar_) hpBar_->Init(*mAgent);
    UpdateHpBarPos();
}

// The bar isn't a child of the unit, so its place has to be worked out anew from the unit's
// position. A boss's bar stays where it was made.
void AgentBaseController::UpdateHpBarPos() {
    if (isBoss || !hpBar_) return;
    constexpr float aboveAnger = 16;
    Vector3 place = MapManger::RefreshHpPos(Owner()->Position() + mAgent->offset);
    if (angerBar_) place.y += aboveAnger;
    hpBar_->Owner()->SetPosition(place);
}

void AgentBaseController::UpdateHpBar() {
    if (hpBar_) hpBar_->UpdateHpBar();
}

void AgentBaseController::HideBossBar() {
    if (isBoss && hpBar_) hpBar_->Owner()->SetActive(false);
}

void AgentBaseController::SetMaxHp(float hp) {
    if (hpBar_) hpBar_->SetMaxHp(hp);
}

void AgentBaseController::ReclaimHpBar() {
    // A boss's bar was not loaded from the pool here, so it is destroyed instead of being given
    // back under the path of the common bar.
    if (isBoss && hpBar_) return hpBar_->Owner()->Destroy();
    ReclaimBar(hpBar_, ConstantPrefab::HpBar);
}

void AgentBaseController::ShowAngerBar() {
    // One unit has one anger bar at most; further calls leave it as it is.
    if (angerBar_) return;
    const Vector3 head = CalculateManager::SetEffectPos(mAgent->modelEntity, EffectOffsetType::UP);
    SceneObject* bar = CalculateManager::LoadEntity(ConstantPrefab::anger, Owner()->Position() + head);
    if (!bar) return;
    angerBar_ = bar->Get<AngerBarBase>();
    if (angerBar_) angerBar_->Init(*mAgent);
    // A unit that is hidden at this moment must not show a bar.
    bar->SetActive(Owner()->IsActive());
    // Now that angerBar_ is set, the health bar has to move up by 16 to make room.
    UpdateHpBarPos();
}

void AgentBaseController::SetAngerBar() {
    if (angerBar_) angerBar_->SetAnger();
}

void AgentBaseController::ReclaimAngerBar() { ReclaimBar(angerBar_, ConstantPrefab::anger); }

void AgentBaseController::DestroyObj() {
    // The common health bar hangs under HpParent and would outlive the unit, so it has to go by
    // itself.
    if (hpBar_) hpBar_->Owner()->Destroy();
    if (angerBar_) angerBar_->Owner()->Destroy();
    Owner()->Destroy();
}

void AgentBaseController::CreatPrepareEffect(const SkillLevelEntity& skill, float playSpeed) {
    constexpr float asLongAsTheRelease = 99;
    for (int id : skill.PrepareEffect()) {
        const EffectEntity* row = ViewManager::Instance().GetEffectEntityById(id);
        if (!row) continue;
        SceneObject* effect =
            CalculateManager::LoadEntity(row->Path(), Owner()->Position(), Owner(), Owner());
        if (!effect) continue;
        // A row with 99 lasts as long as the skill's release: with a release time of 1.5, the
        // effect gets 1.5. Other values are taken as they are.
        const float life = row->LifeTime() == asLongAsTheRelease ? skill.SkillReleaseTime() : row->LifeTime();
        effect->GetOrAdd<EffectLifeTime>()->Init(life);
        // Without a hanging point, or with one that the unit's model lacks, the effect stays where
        // LoadEntity put it.
        if (SceneObject* hang = row->HangPoint().empty() ? nullptr : Owner()->Descendant(row->HangPoint())) {
            effect->SetParent(hang);
        }
        if (playSpeed != 1) CalculateManager::ChangeEffectPlaySpeed(effect, playSpeed);
    }
}

void AgentBaseController::CreatBeAttackEffect(const SkillLevelEntity* skill, HitList hitList) {
    if (!skill || !CalculateManager::IsPlaySoundAnfCreateEffect(hitList, false)) return;
    const EffectEntity* row = ViewManager::Instance().GetEffectEntityById(skill->BeAttackerEffect());
    if (!row) return;
    CreatEffect(row->Path(), row->EffectOffset(), row->LifeTime());
}

SceneObject* AgentBaseController::CreatEffect(const std::string& path, int posType, float seconds) {
    const Vector3 place = Owner()->Position() + CalculateManager::SetEffectPos(mAgent->modelEntity, posType);
    SceneObject* effect = CalculateManager::LoadEntity(path, place, Owner());
    if (effect) effect->GetOrAdd<EffectLifeTime>()->Init(seconds);
    return effect;
}

void AgentBaseController::Clear() {
    // CreatPrepareEffect and CreatEffect put an EffectLifeTime on what they make, and by it
    // effects are found here; other objects below the unit stay. The object's name serves as the
    // pool's key.
    for (const EffectLifeTime* effect : Owner()->GetAllBelow<EffectLifeTime>(true)) {
        EntityMgr::ReclaimObject(effect->Owner()->Name(), effect->Owner());
    }
}

}  // namespace lordward
