/*
 * Tests of a monster's life: its walk along the lane, jumps and tosses, the conditions that set
 * off its skills, its death with the rewards for it, and the special rules of some modes. Most of
 * them place one monster on a lane of known length, let time run or deal blows with Hit, and
 * compare position, health or a hero's anger with numbers worked out by hand. Heroes in these
 * tests often stand far away, so that they can deal blows through Hit without joining the fight
 * themselves.
 */
#include "base_entity.pb.h"
#include "battle/battle_test.h"
#include "battle/units/agent_main_hero.h"
#include "bosses/world/world_boss_manager.h"
#include "campaign/hero_trial/hero_trial_manager.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "foundation/json_utility.h"
#include "foundation/text_format.h"
#include "game_config_buff.pb.h"
#include "game_config_skill_level.pb.h"
#include "game_config_world_boss.pb.h"
#include "player_main_hero_entity.pb.h"
#include "trial_story_entity.pb.h"
#include "trial_story_wave_entity.pb.h"

namespace lordward {
namespace {

struct MonstersTest : Arena {
    const AgentManager::AgentList& Monsters() {
        return battle.agentManager->GetAgentList(AgentType::MONSTER);
    }

    static const MonsterEntity& Row() { return *MonsterManager::Instance().GetMonsterConfigById(1011); }

    // A skill of this damage type sends a monster back to the start of its lane.
    static const SkillLevelEntity& SendingBack() {
        return *TestRow<SkillLevelEntity>("skillDamageType: 101");
    }

    // Puts a lord at the end of the monsters' lane.
    AgentMainHero& AddLord() {
        PlayerManager::Instance().LoadMainHero(
            JsonUtility::ToObject(R"({"id":1000,"battleProp":[{"attr":18,"value":1000}]})"));
        auto lord = NewUnit<AgentMainHero>();
        lord->Init(AgentType::MIAN_HERO, true, 0);
        lord->SetConfig(*PlayerManager::Instance().GetCurMainHeroConfig());
        lord->SetLocation({10, 0, 10}, Vector3(0));
        GameMgr::Instance()->CreatObj(lord);
        return *lord;
    }
};

TEST_F(MonstersTest, TheyWalkTheirLaneAndHurtTheLordAtItsEnd) {
    AgentMainHero& lord = AddLord();
    ASSERT_EQ(lord.curHp, 1000);
    AgentMonster& monster = AddMonster();
    // Both values are read now, as the monster is gone by the time they are compared. A monster is
    // at its goal 1 short of the lord, hence a way of 19. The two runs stop half a second before
    // and after its arrival.
    const float attack = monster.GetAttack(), seconds = 19 / monster.moveSpeed;
    BattleWorld::Run(seconds - 0.5f);
    EXPECT_EQ(lord.curHp, 1000);
    EXPECT_NEAR(monster.obj->Position().x, 10, 0.1f);
    BattleWorld::Run(1);
    EXPECT_EQ(lord.curHp, 1000 - attack);
    EXPECT_TRUE(Monsters().empty());
}

TEST_F(MonstersTest, WithoutALordTheyJustLeaveOrWalkInALoop) {
    struct Case {
        int battleType;
        std::size_t left;
    };
    for (const Case& test : {Case{BattleType::Main, 0}, Case{BattleType::PveEndless, 1}}) {
        Begin(test.battleType);
        const Vector3 loop(1, 0, 0);
        // The last node equals node 1, so in the endless mode the monster circles between nodes 1,
        // 2 and 3, which all have x = 1. In the main mode the same lane simply ends.
        AgentMonster& monster = AddMonster(Row(), {{0, 0, 0}, loop, {1, 0, 1}, loop});
        BattleWorld::Run(20);
        ASSERT_EQ(Monsters().size(), test.left) << test.battleType;
        // In the main mode the monster has been removed, so its reference must not be used.
        if (test.left == 0) continue;
        EXPECT_NEAR(monster.obj->Position().x, 1, 0.01f);
    }
}

TEST_F(MonstersTest, WhoIsSentBackInMidJumpWalksOn) {
    const AgentHero& hero = AddHero(70003, {90, 0, 90});
    AgentMonster& monster = AddMonster(Row(), {{0, 0, 0}, {1, 0, 0}, {9, 0, 0}, {13, 0, 0}, {17, 0, 0}});
    monster.specialPaths = {{2, 3}};
    // A reference to the controller's own speed, so the checks below see each change.
    const float& speed = monster.agentController->moveSpeed;
    // A way of 1.5 leads past the node at 1, where the jump begins. The nodes at 9 and 13 are 4
    // apart, hence the factor 4.
    BattleWorld::Run(1.5f / speed);
    EXPECT_FLOAT_EQ(speed, 4 * monster.moveSpeed);
    Hit(monster, hero, 1, &SendingBack());
    EXPECT_FLOAT_EQ(speed, monster.moveSpeed);
    // The monster was put anywhere between 0 and 1, so 1.5 again takes it past node 1. Even from 1
    // it gets no further than 7 at the fourfold speed, which is short of the node at 9.
    BattleWorld::Run(1.5f / speed);
    EXPECT_FLOAT_EQ(speed, 4 * monster.moveSpeed);
}

TEST_F(MonstersTest, AFlightEndsWhenTheyAreSentBackOrKilled) {
    const AgentHero& hero = AddHero(70003, {90, 0, 90});
    // The blow of 1 sends the monster back alive, the big one kills it in the air.
    for (float hurt : {1.0f, 100000.0f}) {
        AgentMonster* monster = &AddMonster();
        monster->obj->SetPosition({8, 0, 0});
        monster->isStrikeFly = true;
        monster->strikeFlyTime = 2;
        BattleWorld::Run(0.1f);
        Hit(*monster, hero, hurt, hurt == 1 ? &SendingBack() : nullptr);
        // Longer than the 0.6 s for which a body stays, so the figure is back in its pool, while
        // the toss of 2 s would still be running.
        BattleWorld::Run(0.7f);
        if (hurt > 1) monster = &AddMonster();  // gets the same pooled figure
        BattleWorld::Run(0.1f);
        EXPECT_EQ(monster->obj->Position().y, 0) << hurt;
    }
}

TEST_F(MonstersTest, SkillsFireAtTheirConditions) {
    // Each time that the skill fires, it gives the heroes 10 anger, and then lasts for 1 s.
    SetTable<GameConfigBuff>(
        "root { id: 1 type: 70 overlay: 2 duration: 1 hurtValue: [1, 10] buffTarget: 6 }");
    HeroManager::Instance().Init();
    using Act = std::function<void(AgentMonster&, const AgentHero&)>;
    const auto walk = [](float seconds) -> Act {
        return [seconds](auto&, auto&) { BattleWorld::Run(seconds); };
    };
    // An empty skill is enough to make a blow count as an attack, which one without a skill does
    // not.
    const SkillLevelEntity blow;
    const auto blows = [&](int count, float hurt) -> Act {
        // The skill is captured by reference because Hit gets its address; the rest is copied, as
        // count and hurt are gone when the act is called.
        return [=, this, &blow](AgentMonster& monster, const AgentHero& hero) {
            for (int i = 0; i < count; ++i) Hit(monster, hero, hurt, &blow);
        };
    };
    struct Case {
        int condition;
        const char* values;
        Act act;
        int times;
    };
    // The monster has 1000 health. Four blows of 100 leave 600, which is above half; seven leave
    // 300, and the skill still fires just once. Of seven attacks the third and the sixth fire it.
    // One blow of 900 leaves the monster alive, the second kills it.
    const Case cases[] = {
        {SkillTriggerCondition::INTERVAL_TIME, "1, 3", walk(2.9f), 0},
        {SkillTriggerCondition::INTERVAL_TIME, "1, 3", walk(7.2f), 2},  // at 3 s and 7 s: it lasts for 1 s
        {SkillTriggerCondition::INTERVAL_DISTANCE, "1, 2, 6", walk(8), 2},
        {SkillTriggerCondition::UNDER_BLOOD, "1, 0.5", blows(4, 100), 0},
        {SkillTriggerCondition::UNDER_BLOOD, "1, 0.5", blows(7, 100), 1},
        {SkillTriggerCondition::BE_ATTACK_COUNT, "1, 3", blows(7, 1), 2},
        {SkillTriggerCondition::DEATH, "1", blows(1, 900), 0},
        {SkillTriggerCondition::DEATH, "1", blows(2, 900), 1},
    };
    for (const Case& test : cases) {
        AddRows<GameConfigSkillLevel>(FormatText(
            "root {{ skillId: 1 level: 1 triggerCondition: {0} triggerConditionValues: [{1}] buffId: [1] }}",
            test.condition, test.values));
        SkillManager::Instance().Init();
        Begin(BattleType::Main);
        const AgentHero& hero = AddHero(70003, {90, 0, 90});
        // A copy, so that the added skill doesn't stay in the table for other tests.
        MonsterEntity row = Row();
        row.mutable_skillids()->Add(1);
        // The long lane keeps the monster from its goal, where it would vanish before the act is
        // over.
        AgentMonster& monster = AddMonster(row, {{0, 0, 0}, {50, 0, 0}});
        monster.InitWorlfBossHp(1000);
        test.act(monster, hero);
        EXPECT_EQ(hero.CurAnger, float(10 * test.times)) << test.condition;
    }
}

TEST_F(MonstersTest, TheKillerGetsItsAngerWhenTheSparkArrives) {
    AgentHero& hero = AddHero(70003, {20, 0, 20});
    AgentMonster& monster = AddMonster();
    const int anger = monster.angerValue;
    Hit(monster, hero, 10000);
    // The anger is on its way with the spark and must not be there yet.
    EXPECT_EQ(hero.CurAnger, 0);
    BattleWorld::Run(0.6f);
    EXPECT_EQ(hero.CurAnger, float(anger));
    // That makes 0.8 s since the blow, more than the 0.6 s for which the body stays.
    BattleWorld::Run(0.2f);
    EXPECT_TRUE(Monsters().empty());
}

// The battle may end while the points still fly to their counter.
TEST_F(MonstersTest, TheirPointsInTheHeroTrialCountAtOnce) {
    Begin(BattleType::PveHeroTrail);
    const AgentHero& hero = AddHero(70003, {20, 0, 20});
    AgentMonster& monster = AddMonster();
    monster.heroTrialIntegral = 5;
    // No time runs between this blow and the check, so the points can't have come from anything
    // that flies or waits.
    Hit(monster, hero, 10000);
    EXPECT_EQ(HeroTrialManager::Instance().heroTrialIntegral, 5);
}

TEST_F(MonstersTest, TheWorldBossRisesInsteadOfDying) {
    SetTable<GameConfigWorldBoss>("root { id: 1 level: 1 bossHp: 1000 }");
    WorldBossManager& world = WorldBossManager::Instance();
    world.Init();
    world.BossId = world.BossLv = 1;
    Begin(BattleType::PveWorldBoss);
    const AgentHero& hero = AddHero(70003, {90, 0, 90});
    AgentMonster& boss = AddMonster();
    boss.isWorldBoss = true;
    // This blow would kill and raises the boss to level 2 instead. The next one falls while he is
    // still rising and must not raise him to level 3.
    Hit(boss, hero, 10000);
    BattleWorld::Run(0.1f);
    Hit(boss, hero, 10000);  // while the boss rises to its next level
    EXPECT_EQ(world.BossLv, 2);
    // Long enough for the animation to end, after which Rise gives him the health of his new
    // level.
    BattleWorld::Run(3);
    EXPECT_EQ(boss.curHp, float(world.GetCurWorldBossHp()));
    const float x = boss.obj->Position().x;
    BattleWorld::Run(0.5f);
    // He must walk again, which he does once Rise has cleared isDie_.
    EXPECT_GT(boss.obj->Position().x, x);
}

TEST_F(MonstersTest, ATrialMayTakeTheirHealthBitByBit) {
    // Static, because the manager keeps a pointer to it after the test has ended.
    static TrialStoryWaveEntity wave;
    wave.set_type(4);
    TrialLandManager& trials = TrialLandManager::Instance();
    trials.battleEntity = &wave;
    trials.trialStoryList = {TestRow<TrialStoryEntity>("type: 4 hpAmplification: 1000")};
    struct Case {
        std::vector<float> loss;
        float after;  // health after 7 s
    };
    // The values are a kind, an amount and a period. 50 every 2 s falls due three times in 7 s:
    // 1005 - 150 = 855. A share of 0.1 every 3 s falls due twice, with 100.5 rounded up: 1005 - 2
    // * 101 = 803.
    for (const Case& test : {Case{{1, 50, 2}, 855}, Case{{2, 0.1f, 3}, 803}}) {
        // This must be set before the monster is added, as its controller reads the loss on entry
        // and keeps a copy.
        wave.mutable_continuousbloodloss()->Assign(test.loss.begin(), test.loss.end());
        Begin(BattleType::TrialStory);
        AgentMonster& monster = AddMonster(Row(), {{0, 0, 0}, {50, 0, 0}});
        monster.InitWorlfBossHp(1005);
        BattleWorld::Run(7);
        EXPECT_EQ(monster.curHp, test.after);
    }
}

}  // namespace
}  // namespace lordward
