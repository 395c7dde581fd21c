/*
 * Casts skills in a running battle and compares the blows, written down as text, with what is
 * expected. PlaceUnits has to come first, because it begins the battle and gives the monsters the
 * letters that the text uses. Cast then sets the random seed, hands the skill to the action
 * manager and lets the battle run, while Note writes down the hits that the dispatcher reports.
 * Tests that call the action manager themselves set cast and clear log beforehand if they want to
 * read the blows.
 */
#include <iomanip>
#include <sstream>

#include "assist_tower_entity.pb.h"
#include "base_entity.pb.h"
#include "battle/battle_test.h"
#include "battle/controllers/agent_assist_tower_control.h"
#include "battle/skill_damage_type.h"
#include "battle/units/agent_assist_tower.h"
#include "engine/core/scenes.h"
#include "foundation/json_utility.h"
#include "game_config_effect.pb.h"
#include "player/player_info.h"
#include "skill_entity.pb.h"

namespace lordward {
namespace {

using Kind = SkillDamageType;

// A hero in the middle, and monsters that walk past him to the right: a, b and c side by side before him, d
// farther on and e at the edge of the field.
struct ActionsTest : Arena {
    // The numbers in moveSpeed mean what each action makes of them. For 104 they are steps of a
    // sixtieth of a second, so 0.1 is 6 units outwards and 3 is 180 degrees of turning in a
    // second. For 103 the 0.5 is the whole flight time in seconds.
    ActionsTest() {
        AddRows<GameConfigEffect>(R"(
            root { id: 101 path: "Effect/bolt" moveSpeed: [10, 20, 0] lifeTime: 1 }
            root { id: 102 path: "Effect/hopper" moveSpeed: [10, 20, 3] lifeTime: 1 }
            root { id: 103 path: "Effect/swerver" moveSpeed: [0.5] lifeTime: 1 }
            root { id: 104 path: "Effect/circler" moveSpeed: [0.1, 3] lifeTime: 1 }
            root { id: 105 path: "Effect/landing" lifeTime: 0.5 })");
        ViewManager::Instance().Init();
        // Note sees the hits of the whole battle and picks out those of the skill under test.
        QZMsgDispatcher::RegisterMsg(SceneEvent::ON_ATTACK_HIT,
                                     [this](const Params& params) { Note(params.at(0).As<AttackHit>()); });
    }

    // An anger skill, unless its id says something else.
    static SkillLevelEntity Skill(const char* values) {
        // The second merge overwrites single values, so a skillId of 30001 in the argument
        // replaces the usual 30003. The argument alone fills the lists, as the usual part has
        // none.
        SkillLevelEntity skill;
        const std::string usual = "skillId: 30003 level: 1 skillPower: 100 ";
        EXPECT_TRUE(google::protobuf::TextFormat::MergeFromString(usual, &skill));
        EXPECT_TRUE(google::protobuf::TextFormat::MergeFromString(values, &skill)) << values;
        return skill;
    }

    void PlaceUnits() {
        Begin(BattleType::Main);
        hero = &AddHero(70003, {0, 0, 0});
        hero->baseBattleProp.SetProp(JsonValue::Array().Add(  // no blow is stronger by chance
            JsonValue().Add("attr", int(BaseEntity::Crit)).Add("value", 0)));
        dynamic_cast<AgentHeroController&>(*hero->agentController).SetCurAttackTime(1e6f);
        names.clear();
        for (float x : {-1.5f, 0.0f, 1.5f, 6.0f, 11.0f}) {
            AgentMonster& monster = AddMonster(1011, {x, 0, 3});
            // Enough life to outlast blows of a few hundred each, so that later blows still find
            // the same monsters.
            monster.InitWorlfBossHp(1e6f);
            // The right side is evaluated before names gets its new key, so the size is still 0
            // for the first monster and it becomes 'a'. Clearing the map above makes the letters
            // start again with each placing.
            names[monster.gpid] = char('a' + names.size());
        }
        // The second monster is b, straight before the hero at x = 0.
        target = battle.agentManager->GetAgentList(AgentType::MONSTER)[1].get();
        hero->obj->LookAt(target->obj->Position());
        // Comes last, so that what a test sets here replaces the setup above, such as the crit
        // value of 0.
        prepare();
    }

    void Note(const AttackHit& hit) {
        // The skill is known by its address, not by its id. An equal copy of it would not be
        // written down.
        if (hit.gpids.empty() || hit.skillEntity != cast) return;
        // Times are rounded to hundredths and values to whole numbers, so a hit 0.3 seconds after
        // the cast on a and c for 130 reads "0.3 ac 130". The letters keep the order in which the
        // hit names its targets.
        log << (log.str().empty() ? "" : ", ") << std::round((Time::Game() - castAt) * 100) / 100 << " ";
        for (const std::string& gpid : hit.gpids) log << names[gpid];
        log << " " << std::round(hit.hurtValue);
    }

    // Whom a skill strikes: the seconds after the cast, the monsters and the value of each blow.
    std::string Cast(const SkillLevelEntity& skill) {
        PlaceUnits();
        // A fixed seed makes the random choices of a skill, such as the bend of a shot, the same
        // in each run.
        Random::Seed(2);
        log.str("");
        // Taken after the units are placed, so the times count from the cast and not from the
        // beginning of the battle.
        castAt = Time::Game();
        cast = &skill;
        const SkillEntity* row = SkillManager::Instance().GetSkillConfigById(skill.SkillId());
        hero->agentController->agentAnimator->Play(row->ActionName());
        // Rows of this type are cast at a unit alone. The others also get a point on the field,
        // here the place of b.
        if (row->Type() == BaseEntity::TowerNormalAttack) {
            battle.actionManager->CreatAmmoObj(skill, *hero, target);
        } else {
            battle.actionManager->CreatAmmoObj(skill, target->obj->Position(), *hero, nullptr, target);
        }
        // Eight seconds are far more than the latest blow expected below, at 2.62, so a skill has
        // time to clear up before the checks that follow.
        BattleWorld::Run(8);
        EXPECT_EQ(EffectsLeft(), "");
        // Some skills move their caster, as the rotating one does with MoveCaster. He has to be
        // back where he began and still be active.
        EXPECT_EQ(hero->obj->Position(), hero->birthPos);
        EXPECT_TRUE(hero->ActiveSelf());
        return log.str();
    }

    // Gives names instead of a count, so that a failed check tells which effect stayed behind.
    // Only active objects at the root of the scene are looked at, so one that hangs on a unit
    // isn't found.
    static std::string EffectsLeft() {
        std::string left;
        for (const SceneObject* object : Scenes::Roots()) {
            if (object->IsActive() && object->Name().starts_with("Effect/")) left += object->Name() + " ";
        }
        return left;
    }

    Callback<void()> prepare;  // of the units, before a cast
    AgentHero* hero = nullptr;
    Agents* target = nullptr;
    std::map<std::string, char> names;
    std::ostringstream log;
    double castAt = 0;
    const SkillLevelEntity* cast = nullptr;
};

TEST_F(ActionsTest, HeroesStrikeWithEachOfTheirSkills) {
    struct Case {
        int skill;
        const char* blows;
    };
    // These skills come from the tables at level 1, so other numbers there change the texts here.
    // The monsters walk on during a skill, which is why 20004 strikes abc at 0.6 but only ab from
    // 1.02 on. 180003 strikes nobody; its buff is tested farther below.
    const Case cases[] = {{10001, "0.25 b 221"},
                          {10003, "0.15 b 267, 0.27 b 267, 0.38 b 267"},
                          {10004, "0.1 abc 306, 0.35 abc 306, 0.6 abc 306"},
                          {20001, "0.17 b 234"},
                          {20003, "0.1 b 592"},
                          {20004, "0.2 abc 215, 0.6 abc 215, 1.02 ab 215, 1.42 ab 215, 1.82 ab 215"},
                          {30003, "0.2 abc 358"},
                          {30004, "0.4 abcde 332, 0.92 abcde 332"},
                          {50003, "0.2 ab 462"},
                          {60003, "0.15 abc 566"},
                          {70003, "0.4 abc 514"},
                          {180003, ""}};
    for (const Case& test : cases) {
        EXPECT_EQ(Cast(*SkillManager::Instance().GetSkillLevelConfig(test.skill, 1)), test.blows)
            << test.skill;
    }
}

// Gives each kind a small row of its own, so that a changed text points to the action of that kind
// and not to the tables. A blow falls in a frame, so one due at 0.8 may be written down as 0.82.
TEST_F(ActionsTest, EveryKindOfSkillStrikesInItsOwnWay) {
    struct Case {
        int kind;
        const char* skill;
        const char* blows;
    };
    // A full blow is worth 260 here, and appendAttack [2, 50] gives ALONE two more targets at half
    // of that, 130. With SELFROUNDNESS and a range of 3.2, b is 3 away and is struck at 0.2, while
    // a starts 3.35 away and has come inside by 0.4. TRANSFER_GROUP strikes abc both times,
    // because it chooses them at the cast. SLERP_BULLTE_ROUNDNESS has three shots but two blows:
    // the second lands at 0.68, nothing flies then, and the skill ends before the third starts at
    // 1.
    const Case cases[] = {
        {Kind::NORMAL, "skillId: 30001 skillEffect: 101 damageCount: [0.2, 0.6] skillReleaseTime: 0.4",
         "0.6 b 260, 1.02 b 260"},
        {Kind::ALONE, "skillEffect: [101, 105] damageCount: [0, 0.4] appendAttack: [2, 50]",
         "0.3 b 260, 0.3 ac 130, 0.68 b 260, 0.68 ac 130"},
        {Kind::PARABOLA_ROUNDNESS, "skillEffect: [101, 105] damageCount: [0, 0.2] damageRange: 2",
         "0.3 ab 260, 0.48 ab 260"},
        {Kind::LINE, "skillEffect: [101, 105] damageRange: [0, 1]",
         "1.53 a 260, 1.75 b 260, 1.97 c 260, 2.62 d 260"},
        {Kind::DIRLINE, "skillEffect: 101 damageCount: [0.2, 1.2] damageRange: [4, 2]", "0.2 b 260"},
        {Kind::FULLSCREEN, "skillEffect: 101 damageCount: 0.2", "0.2 abcde 260"},
        {Kind::SECTOR, "skillEffect: 101 damageCount: 0.2 damageRange: [4, 90]", "0.2 abc 260"},
        {Kind::SELFROUNDNESS, "skillEffect: 101 damageCount: [0.2, 0.4] damageRange: 3.2",
         "0.2 b 260, 0.4 ab 260"},
        {Kind::LINE_HERO_MOVE, "skillEffect: 101 damageRange: [0, 1]",
         "1.53 a 260, 1.75 b 260, 1.97 c 260, 2.62 d 260"},
        {Kind::TARGET_POINT_ROUNDNESS, "skillEffect: 101 damageCount: [0.2, 0.8] damageRange: 1",
         "0.2 b 260, 0.82 a 260"},
        {Kind::SELEF_GAIN, "skillEffect: 101 damageCount: 0.2 campType: 3", ""},
        {Kind::ALONE_TARGET_POINT, "skillEffect: 101 damageCount: [0.2, 0.4]", "0.2 b 260, 0.4 b 260"},
        {Kind::DIR_LINE_MOVE, "skillEffect: 101 damageRange: [0, 1]", "0.22 b 260, 0.3 a 260"},
        {Kind::ALONE_MULTI_BULLET, "skillEffect: [101, 101] damageCount: [0, 0.5]", "0.3 b 260, 0.82 b 260"},
        {Kind::DIR_LINE_MULTI_BULLET, "skillEffect: 101 damageCount: [0, 0.3] damageRange: [0, 1]",
         "0.22 b 260, 0.3 a 260, 0.52 a 260, 0.55 b 260"},
        {Kind::ROUNDNESS_LINERENDER, "skillEffect: [101, 105] damageCount: [0.2, 0.4] damageRange: 1",
         "0.2 b 260, 0.4 ab 260"},
        {Kind::ALONE_PARABOLA, "skillEffect: [101, 105] damageCount: [0, 0.2]", "0.35 b 260, 0.53 bb 260"},
        {Kind::ALONE_LINERENDER, "skillEffect: 101 damageCount: 0.2 targetCount: 3 appendAttack: 2",
         "0.2 ba 260"},
        {Kind::REMOTE_MELEE, "skillEffect: 101 damageCount: 0.2", "0.2 b 260"},
        {Kind::SLERP_BULLTE_ROUNDNESS, "skillEffect: [103, 105] damageCount: [0, 0.2, 1] damageRange: 2",
         "0.5 ab 260, 0.68 ab 260"},
        {Kind::ALONE_MULTI_BULLET_AIM, "skillEffect: 101 damageCount: 0", "0.3 b 260"},
        {Kind::DIR_HERO_MOVE, "skillEffect: 101 damageRange: [0, 1]", "0.13 b 260"},
        {Kind::OBJECT_ROTATION, "skillEffect: [104, 104]", "1.68 d 260, 2.42 e 260, 2.43 e 260"},
        {Kind::COWBLOCK, "skillEffect: 101 damageCount: 0.5 damageRange: [4, 2]", "0.5 ab 260"},
        {Kind::TRANSFER_ALONE, "skillEffect: 101", "1.02 b 260"},
        {Kind::TRANSFER_GROUP, "skillEffect: [101, 105] damageCount: [0.2, 0.4] damageRange: 2",
         "0.2 abc 260, 0.4 abc 260"},
        {Kind::DIRECTION_DIFFUSE, "skillEffect: [101, 101] damageCount: 0.2 damageRange: [1, 1]",
         "0.2 b 260, 0.5 a 260, 0.5 ab 260, 0.5 ab 260, 0.5 ab 260, 0.65 c 260, 1.2 d 260, 1.8 e 260"},
        {Kind::DAISY_SKIP, "skillEffect: 102 targetCount: 3", "0.35 b 260, 0.45 a 260, 0.63 b 260"},
        {Kind::ROUNDNESS_VORTEX, "skillEffect: 101 damageCount: [0.2, 0.8] damageRange: 2", "0.82 ab 260"},
        {Kind::HERO_ONRUSH, "skillEffect: 101 damageCount: 0.1 appendAttack: [2, 50]",
         "0.4 b 260, 0.4 ac 130"},
        {Kind::MULTI_BULLET_ROUNDNESS, "skillEffect: [101, 105] damageCount: [0, 0.3] damageRange: 2",
         "0.27 abc 260, 0.55 ab 260"},
        {Kind::HERO_DROP_FIGHT, "skillEffect: 101 damageCount: [0.1, 0.3] damageRange: 2",
         "0.27 abc 260, 0.47 ab 260"},
    };
    for (const Case& test : cases) {
        SkillLevelEntity skill = Skill(test.skill);
        // The kind is set from the enum, so the rows above needn't name it.
        skill.set_skilldamagetype(test.kind);
        EXPECT_EQ(Cast(skill), test.blows) << test.kind;
    }
}

TEST_F(ActionsTest, ABlowIsWorthWhatItsCasterAndItsPlaceInTheSkillSay) {
    const SkillLevelEntity three = Skill(
        "skillDamageType: 11 skillEffect: 101 damageCount: [0.1, 0.2, 0.3] damageCountHurtIncrease: [1.5, "
        "2]");
    // The factors belong to the blows by their order: 260 * 1.5 is 390 and 260 * 2 is 520. The
    // third blow has no factor and stays at 260.
    EXPECT_EQ(Cast(three), "0.1 b 390, 0.2 b 520, 0.3 b 260");
    const SkillLevelEntity one =
        Skill("skillId: 30001 skillDamageType: 11 skillEffect: 101 damageCount: 0.1");
    // The bonus counts in percent, so 10 makes 286 out of 260.
    battleHooks.guildDamageBonus = [](int battleType) { return battleType == BattleType::Main ? 10.0f : 0; };
    EXPECT_EQ(Cast(one), "0.1 b 286");
    // The hooks are shared by the whole program, so the bonus would also raise the blows that
    // follow.
    battleHooks = {};
    // Cast places new units, so the changes to the hero have to go through prepare. A value of
    // 1500 makes the blow 1.5 times as strong, 390 instead of 260.
    prepare = [this] {
        hero->isCrit = true;
        hero->baseBattleProp.SetProp(JsonUtility::ToObject(R"([{"attr":13,"value":1500}])"));
    };
    EXPECT_EQ(Cast(one), "0.1 b 390");

    // An assist tower grows with the player.
    PlaceUnits();
    AssistTowerEntity row;
    row.set_modelid(1011);
    row.set_attackbasevalue(20);
    row.set_attackgrowup(3);
    row.add_skillids(30003);
    auto tower = NewUnit<AgentAssistTower>();
    tower->Init(AgentType::ASSIST_TOWER, true, 0);
    tower->SeConfig(row);
    tower->CreatObj<AgentAssistTowerControl>("tower");
    PlayerInfo::Instance().Level = 10;
    SkillLevelEntity shot = Skill("skillDamageType: 11 skillEffect: 101 damageCount: 0 baseHurtValue: 5");
    shot.set_skillpower(150);
    cast = &shot;
    log.str("");
    battle.actionManager->CreatAmmoObj(shot, *tower, target);
    BattleWorld::Run(0.1f);
    // castAt still belongs to the cast before, so the time at the front of the log says nothing
    // and only the end is compared.
    EXPECT_TRUE(log.str().ends_with(" b 75")) << log.str();
    // The player is one shared instance, and his level would otherwise carry over into later
    // tests.
    PlayerInfo::Instance().Level = 0;
}

TEST_F(ActionsTest, BuffsComeToThoseWhomTheSkillMeans) {
    PlaceUnits();
    const auto slowed = [this] {
        std::string which;
        for (const auto& [gpid, name] : names) {
            if (battle.bufferManager->HaveBuffByType(gpid, BuffType::MoveSpeed)) which += name;
        }
        return which;
    };
    // The first shot starts at once and the second after 3 seconds, so the two runs, 1 and 2.5
    // seconds long, end before and after the second one lands. The range of 1 keeps the neighbours
    // of b out of it.
    const SkillLevelEntity shots = Skill(
        "skillDamageType: 107 skillEffect: [101, 105] damageCount: [0, 3] damageRange: 1 buffId: [30103, "
        "9999]");
    battle.actionManager->CreatAmmoObj(shots, target->obj->Position(), *hero, nullptr, nullptr);
    BattleWorld::Run(1);
    EXPECT_EQ(slowed(), "");  // the second shot slows those whom the first one has struck
    BattleWorld::Run(2.5f);
    EXPECT_EQ(slowed(), "b");

    // Read before the cast, as the buff changes what GetAttack returns.
    const float attack = hero->GetAttack();
    battle.actionManager->CreatAmmoObj(*SkillManager::Instance().GetSkillLevelConfig(180003, 1), *hero, hero);
    BattleWorld::Run(1);
    EXPECT_FLOAT_EQ(hero->GetAttack(), attack * 1.2f);
}

// His talent rides on every blow of one attack, and is spent then.
TEST_F(ActionsTest, ATalentRidesOnOneAttack) {
    PlaceUnits();
    SkillLevelEntity talent = Skill("buffId: 90103");
    talent.set_triggercondition(SkillTriggerCondition::NORMAL_ATTACK);
    auto& controller = dynamic_cast<AgentHeroController&>(*hero->agentController);
    controller.talentSkill = &talent;
    controller.SetTalentTrigger(true);
    // Casts one attack at b and tells whether b is dizzy afterwards, which is how the talent's
    // buff shows.
    const auto strike = [&](const char* kind) {
        const SkillLevelEntity skill = Skill(kind);
        battle.actionManager->CreatAmmoObj(skill, *hero, target);
        BattleWorld::Run(1.2f);
        return battle.bufferManager->HaveBuffByType(target->gpid, BuffType::Dizziness);
    };
    EXPECT_FALSE(strike("skillDamageType: 11 skillEffect: 101 damageCount: 0.1"))
        << "that is no normal attack";
    // Both blows fall within the 1.2 seconds of the run, so the talent has to be spent when it is
    // over.
    EXPECT_TRUE(strike("skillId: 30001 skillDamageType: 11 skillEffect: 101 damageCount: [0.1, 0.2]"));
    EXPECT_FALSE(controller.TalentIsTrigger());

    // Also by one with moments of its own, whatever its row says.
    controller.SetTalentTrigger(true);
    // The answer is left unused, since b may still be dizzy from the strike before. The moment at
    // 5 lies beyond the run, and the talent has to be spent all the same.
    strike("skillId: 30001 skillDamageType: 101 skillEffect: 101 damageCount: [0.1, 5]");
    EXPECT_FALSE(controller.TalentIsTrigger());
}

TEST_F(ActionsTest, WhatAHeroHasThrownEndsWhenHeLeavesTheField) {
    PlaceUnits();
    const SkillLevelEntity shot = Skill("skillDamageType: 13 skillEffect: [101, 101] damageCount: [0, 0.5]");
    cast = &shot;
    log.str("");
    battle.actionManager->CreatAmmoObj(shot, *hero, target);
    BattleWorld::Run(0.1f);
    // Shows that something was in the air. Without this, finding no effects at the end would prove
    // nothing.
    EXPECT_NE(EffectsLeft(), "");
    dynamic_cast<AgentHeroController&>(*hero->agentController).ClearHero();
    BattleWorld::Run(1);
    EXPECT_EQ(EffectsLeft(), "");
    // Neither the shot that was flying nor the one due at 0.5 may strike once the hero is gone.
    EXPECT_EQ(log.str(), "");
}

}  // namespace
}  // namespace lordward
