// How a hero comes to its tower base, and how it leaves.
#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/hooks.h"
#include "battle/map/game_mgr.h"
#include "battle/map/map_manger.h"
#include "battle/map/tower_bottom.h"
#include "config/global_config.h"
#include "engine/core/checked.h"
#include "foundation/clock_timer.h"
#include "foundation/json_value.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {
namespace {

// Keeps a text over a hero, wherever the camera looks.
class OverHead : public Component {
  public:
    Ref<SceneObject> hero;
    // Offset from the hero's position to the text.
    Vector3 head{0, 0, 0};

    void OnFrame() override {
        // Without a hero the text stays where it was.
        if (hero) Owner()->SetPosition(MapManger::RefreshHpPos(hero->Position() + head));
    }
};

}  // namespace

// The cast is unchecked: this controller must only be given an AgentHero.
AgentHero& AgentHeroController::Hero() const { return static_cast<AgentHero&>(*mAgent); }

void AgentHeroController::InitData(Agents& agent) {
    AgentBaseController::InitData(agent);
    const BattleManager& battle = BattleManager::Instance();
    // The effect editor shows heroes without battle values, a collider or a tower base.
    if (!battle.isEffectEditorOpen) {
        InitAgentBattleProp();
        SetBoxCollider();
        SetTowerBottom();
    }
    // Must come before the talent, the attack speed and the aiming line, which all read the skills
    // assigned here.
    SortSkills();
    TalentStrike(SkillTriggerCondition::ENTER_ARENA);
    SetAttackSpeed(normalSkill->AttackInterval());
    MapManger::SetTagAndLayer(Owner(), TagType::TAG_TYPE_HERO);
    agent.callBack = Bind<&AgentHeroController::CreatSkillJoystick>(this);
    agent.killEnemyCallBack = Bind<&AgentHeroController::KillEnemy>(this);
    // The line is added if either the small or the big skill needs it, since the same aiming
    // object serves both.
    const bool aimsAtOne = CalculateManager::CanDrawLine(specailSkill->SkillDamageType()) ||
                           CalculateManager::CanDrawLine(superSkill->SkillDamageType());
    if (aimsAtOne) aiming_.AddLine(Owner(), 0.2f);
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_BATTLE_START,
                                 Bind<&AgentHeroController::OnBattleStart>(this));
    if (battleHooks.isHiddenByGuide(agent.id)) Owner()->SetActive(false);
    PlayAnimator("Leisure");
    if (BattleMode::Current().HasStandingBoss()) InitHpBar();
}

void AgentHeroController::InitAgentBattleProp() {
    AgentHero& hero = Hero();
    // The player's own heroes take their values from the hero data. The battle's assist hero keeps
    // the values it came with and gets an attack bonus on top; other heroes stay as they are.
    if (!hero.isAssist && HeroManager::Instance().GetHeroInfoById(hero.id)) {
        hero.baseBattleProp.InitHeroProp(hero.id);
        // The hero may have fallen in an earlier battle.
        if (BattleMode::Current().HasStandingBoss() || hero.IsDie()) {
            hero.preHp = hero.curHp = hero.GetMaxHp();
        }
    } else if (&hero == BattleManager::Instance().instacneAssistHero.get()) {
        hero.baseBattleProp.SetAttack(hero.baseBattleProp.Attack() + GlobalConfig::Instance().helpHeroAttack);
    }
}

void AgentHeroController::InitBattleProp(const JsonValue& json) {
    mAgent->baseBattleProp.SetProp(json.Get("battleProp"));
}

void AgentHeroController::SortSkills() {
    skills = Hero().GetSkills();
    // Such modes ignore the levels the hero has reached and take the last, highest level of each
    // skill in its table row.
    if (BattleMode::Current().HasHighestSkills()) {
        skills.clear();
        for (int id : Hero().heroEntity->SkillIds()) {
            const auto* levels = SkillManager::Instance().GetSkillLevelConfigById(id);
            if (levels) skills.push_back(levels->rbegin()->second);
        }
    }
    // Sorts the skills into their slots by type. If two share a type, the later one wins; a skill
    // without a table row is passed over.
    for (const SkillLevelEntity* level : skills) {
        const SkillEntity* skill = SkillManager::Instance().GetSkillConfigById(level->SkillId());
        switch (skill ? skill->Type() : BaseEntity::SkillTypeEnumNone) {
            case BaseEntity::TowerNormalAttack:
                normalSkill = level;
                break;
            case BaseEntity::TowerPassiveSkill:
                passiveSkill = level;
                break;
            case BaseEntity::TowerSmallSkill:
                specailSkill = level;
                break;
            case BaseEntity::TowerBigSkill:
                superSkill = level;
                break;
            case BaseEntity::TowerTalentSkill:
                talentSkill = level;
                break;
            default:
                break;
        }
    }
    // These three are used elsewhere without a null check, so a hero without them must not get
    // further. The passive and talent skills may be missing, and their users check for that.
    if (!normalSkill || !specailSkill || !superSkill) {
        throw MissingData("hero " + std::to_string(mAgent->id) + " lacks a normal, small or big skill");
    }
    SetNormalAttackRange();
}

void AgentHeroController::SetNormalAttackRange() { attackRange_ = normalSkill->AttackRange(); }

// Takes the tower base for this hero, provided that the unit is in battle and the map exists. The
// base is remembered so that ClearHero can free it.
void AgentHeroController::SetTowerBottom() {
    const int id = mAgent->towerBottomId;
    TowerBottom* tower =
        mAgent->isBattle && GameMgr::Instance() ? GameMgr::Instance()->GetTowerBottom(id) : nullptr;
    if (!tower) return;
    tower->SetCurHero(mAgent->gpid, Owner());
    preTowerBottom = tower->Owner();
    QZMsgDispatcher::FireMsg(SceneEvent::EMBATTLE_CHANGE, {id, mAgent->id});
}

// Needs normalSkill, so it must run after SortSkills. The interval becomes the wait between normal
// attacks, and the speed found for it drives the animation in Strike.
void AgentHeroController::SetAttackSpeed(float intervalAttackTime) {
    intervalAttackTime_ = intervalAttackTime;
    const int modelId = Hero().heroEntity->ModelId();
    const auto speed =
        BattleManager::Instance().GetAttackSpeed(modelId, normalSkill->SkillId(), intervalAttackTime);
    attackSpeed_ = speed.speed;
    attackBaseSpeed_ = speed.baseSpeed;
}

float AgentHeroController::GetAttackSpeed() const {
    // A speed of 1.5 on a base of 0.8 gives 1.2 in battle, but 0.8 in the effect editor.
    return BattleManager::Instance().isEffectEditorOpen ? attackBaseSpeed_ : attackSpeed_ * attackBaseSpeed_;
}

void AgentHeroController::OnBattleStart() {
    // An anger bar that is already there is kept, so the hero doesn't get a second one.
    if (!angerBar_) StartAnger();
    ContinueAnger();
    StartCountDown();
    ReclaimHeroTip();
}

void AgentHeroController::StartCountDown() {
    const std::optional<int> time = BattleMode::Current().TimeOf(mAgent->id);
    // Heroes without a time limit get no countdown, and a running one is not started again. When
    // it runs out, HeroTrailTimeOut takes the hero off the field.
    if (!time || heroCountDown_) return;
    heroCountDown_ = PlaceOverHead(ConstantPrefab::CountDownWnd);
    if (!heroCountDown_) return;
    battleHooks.countDown(heroCountDown_.Get(), *time, Bind<&AgentHeroController::HeroTrailTimeOut>(this));
}

void AgentHeroController::ContinueAnger() {
    // The mode may have kept anger for this hero; if not, the hero goes on with what it has.
    mAgent->CurAnger = BattleMode::Current().AngerOf(mAgent->id).value_or(mAgent->CurAnger);
    if (Hero().CanUseSpecialSkill()) mAgent->SetAnger(0, false);
    if (Hero().CanUseSuperSkill()) mAgent->SetAnger(0, false);
}

SceneObject* AgentHeroController::PlaceOverHead(const char* path) {
    SceneObject* object = EntityMgr::LoadEntity(path);
    if (!object) return nullptr;
    object->SetName(path);
    object->SetParent(BattleManager::Instance().HpParent());
    object->SetLocalScale(Vector3(1));
    // An object from the pool may still carry this component from earlier use, so its hero and
    // offset are set anew.
    auto* place = object->GetOrAdd<OverHead>();
    place->hero = Owner();
    place->head =
        CalculateManager::SetEffectPos(mAgent->modelEntity, EffectOffsetType::UP) + Vector3(0, 1, 0);
    // Places the text at once, so that it doesn't show at its old place before the next frame.
    place->OnFrame();
    return object;
}

void AgentHeroController::CreateStarHeroTip() {
    if (heroContent_) return;
    const std::string text = BattleMode::Current().TipOf(mAgent->id);
    if (text.empty()) return;
    heroContent_ = PlaceOverHead(ConstantPrefab::ContentWnd);
    if (heroContent_) {
        battleHooks.setContent(heroContent_.Get(), text);
        // The name tells the tips of different heroes apart. ReclaimHeroTip therefore has to pass
        // the prefab's path to the pool instead of the object's name.
        heroContent_->SetName(FormatText("ContentWnd_{0}", mAgent->id));
    }
    battleHooks.fightWnd.setBattleStat();
}

void AgentHeroController::ReclaimHeroTip() {
    if (!heroContent_) return;
    EntityMgr::ReclaimObject(ConstantPrefab::ContentWnd, heroContent_.Get());
    heroContent_ = nullptr;
    battleHooks.fightWnd.setBattleStat();
}

// The anger bar and the ready effect are objects of their own, so hiding the hero has to switch
// them too.
void AgentHeroController::SetShown(bool on) {
    Owner()->SetActive(on);
    if (angerBar_) angerBar_->Owner()->SetActive(on);
    if (readyEffect_) readyEffect_->SetActive(on);
}

void AgentHeroController::BeCombat(const SkillLevelEntity* skill, bool isDie, HitList hitList) {
    CreatBeAttackEffect(skill, hitList);
    // Only in battles with a standing boss does a hit touch the hero's health bar or kill the
    // hero; elsewhere it just shows its effect.
    if (!BattleMode::Current().HasStandingBoss()) return;
    UpdateHpBar();
    if (!isDie) return;
    ReclaimHpBar();
    PlayAnimator("Die");
    // The delay leaves the death animation time to play. OnUpdate keeps the dead hero idle until
    // then.
    ClockTimer::AddFixed(Owner(), Bind<&AgentHeroController::ClearHero>(this), 1.5f);
}

void AgentHeroController::ClearHero() {
    const auto& map = GameMgr::Instance();
    // Copied first, because the object and the unit they come from are given up below.
    const std::string gpid = mAgent->gpid, prefab = mAgent->prefabName;
    if (auto* tower = preTowerBottom ? preTowerBottom->Get<TowerBottom>() : nullptr) {
        // Frees the base on the tower and, in the next step, in the map's list, where 0 stands for
        // no hero.
        tower->SetCurHero("", nullptr);
        if (std::cmp_less(tower->towerBottomId, map->battleHeros.size())) {
            map->battleHeros[std::size_t(tower->towerBottomId)] = 0;
        }
    }
    ReclaimAngerBar();
    ReclaimReadyEffect();
    aiming_.Close();
    MapManger::ReclaimHeroObj(prefab, Owner());
    // Comes last, since the steps above still need the unit.
    BattleManager::Instance().agentManager->RemoveAgent(AgentType::HERO, gpid);
}

void AgentHeroController::HeroTrailTimeOut() {
    // The hero leaves the field before the trial is stopped, and nothing of it is read afterwards.
    ClearHero();
    BattleManager::Instance().HeroTrialStop();
}

}  // namespace lordward
