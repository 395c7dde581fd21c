/*
 * Runs a small battle in which a hero can try out skills on passing monsters. Init sets up the
 * battle, the road and a repeated call that adds monsters up to a limit. LoadHero then puts a hero
 * on the field, and Cast plays a skill on the monster nearest to it, so Cast needs a hero whose
 * object exists; Hero() tells that. OnDestroy clears the battle that Init began.
 */
#include "tools/effects/effect_preview.h"

#include <glm/geometric.hpp>

#include "battle/battle_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/controllers/agent_monster_controller.h"
#include "battle/map/battle_field.h"
#include "battle/modes/layout_of.h"
#include "battle/units/agent_hero.h"
#include "battle/waves/monster_manager.h"
#include "engine/core/checked.h"
#include "engine/stage/ground.h"
#include "engine/stage/physics.h"
#include "foundation/guid.h"
#include "map_path_entity.pb.h"
#include "monster_entity.pb.h"
#include "skill_level_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(EffectPreview);

void EffectPreview::Init() {
    constexpr int path = 8;
    BattleManager& battle = BattleManager::Instance();
    battle.isEffectEditorOpen = true;
    battle.battleType = BattleType::Main;
    battle.Init();
    battle.gameStart = true;
    const MapPathEntity* row = MonsterManager::Instance().GetMapPathConfigById(path);
    if (!row) throw MissingData("no path for the monsters of the effect editor");
    for (const auto& point : row->PathPoints()) pathNodes_.push_back(ToVector3(point));
    SceneObject::Create("Ground")->Add<Ground>();
    BattleField::Complete("");
    Scenery scenery = BattleField::LayRoads({pathNodes_});
    scenery.KeepFree(Vector3(0), 4);
    scenery.Grow();
    CallLater(Bind<&EffectPreview::CreatMonster>(this), 1, 1);
}

void EffectPreview::OnDestroy() {
    BattleManager& battle = BattleManager::Instance();
    // The flag is set in Init; without it there is no battle of this preview to clear.
    if (!battle.isEffectEditorOpen) return;
    battle.Clear(true);
    battle.isEffectEditorOpen = false;
}

void EffectPreview::CreatMonster() {
    constexpr int mostMonsters = 30, monsterId = 100001;
    // The repeated call ends itself: it finds the count at 30 on the call after the thirtieth
    // monster was made.
    if (monsterCount_ == mostMonsters) return CancelCall(Bind<&EffectPreview::CreatMonster>(this));
    const MonsterEntity* row = MonsterManager::Instance().GetMonsterConfigById(monsterId);
    if (!row) throw MissingData("no monster for the effect editor");
    ++monsterCount_;
    auto monster = NewUnit<AgentMonster>();
    monster->Init(AgentType::MONSTER, true, 0);
    monster->SetConfig(*row, pathNodes_, 0, 1);
    CreatObj(monster);
}

void EffectPreview::CreatObj(const std::shared_ptr<Agents>& agent) const {
    if (agent->agentType == AgentType::HERO) agent->CreatObj<AgentHeroController>(NewGuid());
    if (agent->agentType == AgentType::MONSTER) agent->CreatObj<AgentMonsterController>(NewGuid());
    BattleManager::Instance().agentManager->AddAgent(agent);
}

void EffectPreview::LoadHero(const HeroEntity& row) {
    // The former hero goes first, so the field holds at most one from here.
    RemoveHero();
    hero_ = NewUnit<AgentHero>();
    hero_->Init(AgentType::HERO, true, 0);
    hero_->SetConfig(row, false);
    CreatObj(hero_);
}

AgentHero* EffectPreview::Hero() const { return hero_ && hero_->obj ? hero_.get() : nullptr; }

void EffectPreview::RemoveHero() {
    if (!hero_) return;
    // hero_ is let go last, because the steps before it still need its gpid and controller.
    BattleManager::Instance().agentManager->RemoveAgent(AgentType::HERO, hero_->gpid);
    if (hero_->agentController) hero_->agentController->DestroyObj();
    hero_.reset();
}

Agents* EffectPreview::NearestTarget() const {
    const Vector3 place = hero_->obj->Position();
    // The reach is that of the hero's first skill, whichever skill is to be cast.
    const float range = At(hero_->skills, 0)->AttackRange();
    const SceneObject* nearest = nullptr;
    for (const SceneObject* object : OverlapSphere(place, range, LayerMask({TagType::TAG_TYPE_MONSTER}))) {
        const auto distance = [&](const SceneObject* other) {
            return glm::distance(other->Position(), place);
        };
        // Of monsters at equal distance the later one in the list wins.
        if (!nearest || distance(object) <= distance(nearest)) nearest = object;
    }
    if (!nearest) return nullptr;
    return BattleManager::Instance().agentManager->FindAgentById(AgentType::MONSTER, nearest->Name());
}

bool EffectPreview::Cast(const SkillLevelEntity& skill) {
    constexpr int lastOrdinarySkill = 2;
    Agents* target = NearestTarget();
    if (!target) return false;
    Vector3 place = target->obj->Position();
    auto& controller = static_cast<AgentHeroController&>(*hero_->agentController);
    // The target's height is replaced by the hero's own, so that the hero turns without tilting up
    // or down.
    controller.Owner()->LookAt({place.x, controller.Owner()->Position().y, place.z});
    // The last four digits decide: 30002 gives 2 and strikes the target directly, while 30004
    // gives 4 and is prepared, then cast at the target's place.
    if (skill.SkillId() % 10000 <= lastOrdinarySkill) {
        controller.Combat(skill, *target, false);
    } else {
        controller.PrepareSkill(skill);
        controller.Combat(skill, place, target, 0);
    }
    return true;
}

}  // namespace lordward
