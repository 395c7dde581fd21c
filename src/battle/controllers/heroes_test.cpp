/*
 * Tests of how heroes fight: whom a normal attack picks, when auto battle spends anger on skills,
 * how anger passes from one battle to the next, and how a fight with a standing boss runs and
 * ends. A test fills the config tables it needs, begins a battle, puts units on the field, lets
 * simulated time run and then reads health, anger or recorded events. The managers are singletons
 * that live on between battles, so tables are changed and loaded by Init before the units that use
 * them are made.
 */
#include "base_entity.pb.h"
#include "battle/battle_test.h"
#include "foundation/json_utility.h"
#include "foundation/text_format.h"
#include "game_config_skill_level.pb.h"
#include "game_config_society_boss.pb.h"
#include "guild/society_manager.h"
#include "player/player_info.h"

namespace lordward {
namespace {

struct HeroesTest : Arena {
    // Sets the number of targets of the hero's normal attack.
    void SetTargetCount(int count) {
        // FormatText turns the doubled braces into single ones and puts the count in place of {0}.
        // The test below builds on the range of 5 and the interval of 1.
        AddRows<GameConfigSkillLevel>(
            FormatText("root {{ skillId: 30001 level: 1 skillPower: 10 skillDamageType: 1 skillEffect: [2] "
                       "attackRange: 5 "
                       "attackInterval: 1 damageCount: [0] targetCount: {0} }}",
                       count));
        SkillManager::Instance().Init();
    }

    // Marks each monster that has lost health with an x, in their order.
    static std::string Struck(const std::vector<AgentMonster*>& monsters) {
        std::string struck;
        for (const AgentMonster* monster : monsters)
            struck += monster->curHp < monster->GetMaxHp() ? 'x' : '.';
        return struck;
    }
};

TEST_F(HeroesTest, TheyStrikeThoseInRangeThatAreNearestToTheGoal) {
    struct Case {
        int battleType, targets;
        const char* struck;
    };
    // In the endless mode, where monsters have no goal, the hero strikes the weakest one.
    const Case cases[] = {
        {BattleType::Main, 1, "...x"}, {BattleType::Main, 2, "..xx"}, {BattleType::PveEndless, 1, ".x.."}};
    for (const Case& test : cases) {
        SetTargetCount(test.targets);
        Begin(test.battleType);
        AddHero(70003, {0, 0, 0});
        std::vector<AgentMonster*> monsters;
        // One monster is out of the hero's reach, and the one that is added below stands too high.
        for (const Vector3 place : {Vector3(-9, 0, 0), {-3, 0, 0}, {-1, 0, 0}, {2, 0, 0}}) {
            monsters.push_back(&AddMonster(1011, place));
            // Both speeds are cleared, as the controller walks with its own copy of the unit's
            // speed.
            monsters.back()->moveSpeed = 0;
            monsters.back()->agentController->moveSpeed = 0;
        }
        // A hundredth less health makes this monster the weakest, which decides the endless case.
        // It is given back before the check, as Struck would otherwise mark a monster that nobody
        // has hit.
        monsters[1]->curHp -= 0.01f;
        AddMonster(1011, {4, 9, 0});
        // This is shorter than the attack interval of 1 s, so there is time for one attack. In the
        // main mode a single target is the monster at 2, and a second one is that at -1. The
        // monster at -9 is beyond the range of 5.
        BattleWorld::Run(0.9f);
        monsters[1]->curHp += 0.01f;
        EXPECT_EQ(Struck(monsters), test.struck) << test.battleType << " " << test.targets;
    }
}

TEST_F(HeroesTest, InAutoBattleTheyUseTheirAngerSkills) {
    AgentHero& hero = AddHero(70003, {0, 0, 0});
    AgentMonster& monster = AddMonster();
    monster.InitWorlfBossHp(1e6f);
    // A static can be used in the hook without a capture. It keeps its value when the test is
    // repeated, hence the reset.
    static int used;
    used = 0;
    battleHooks.fightWnd.setCurSkillId = [](int skill) { used = skill; };
    // The anger is 5 more than the skill costs. For half a second nothing may happen, as auto
    // battle is still off. The later cast takes its price and leaves the 5.
    hero.SetAnger(hero.skillAnger + 5, false);
    BattleWorld::Run(0.5f);
    EXPECT_EQ(used, 0);
    battle.selfmotionBattle = true;
    BattleWorld::Run(2);
    EXPECT_EQ(used, 30003);
    EXPECT_EQ(hero.CurAnger, 5);
    for (int anger : {hero.superSkillAnger, 0}) hero.SetAnger(anger, false);
    BattleWorld::Run(3);
    EXPECT_EQ(used, 30004);
    EXPECT_EQ(hero.CurAnger, 0);
}

TEST_F(HeroesTest, AngerSkillsOfTheirOwnChoiceStrikeThoseWhoWalkOn) {
    static int skill, struck;
    // The handler is registered once and serves all battles of the loops below. It counts hits of
    // the skill under test alone, so normal attacks don't blur the result, and it passes over hits
    // without a skill.
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_ATTACK_HIT, [](const Params& params) {
        const auto& hit = params.at(0).As<AttackHit>();
        if (hit.skillEntity && hit.skillEntity->SkillId() == skill) struck += int(hit.gpids.size());
    });
    // Anger skills of different kinds: a shell, a strip, a sector, a run, a bolt that flies slowly, and
    // shells in ever wider circles.
    for (const auto& [id, angerSkill] : {std::pair{70007, 70003},
                                         {70002, 20003},
                                         {70009, 90003},
                                         {70021, 210003},
                                         {70034, 340003},
                                         {70028, 280003}}) {
        int casts = 0;
        // Seven starts, from -7 to 5. In 5 s at a speed of 2.4 the monster covers up to 12, so it
        // passes the hero at different moments of his choice.
        for (float start = -7; start < 7; start += 2) {
            Begin(BattleType::Main);
            battle.selfmotionBattle = true;
            AgentHero& hero = AddHero(id, {0, 0.1f, 2});
            AgentMonster& monster = AddMonster(1011, {start, 0, 0});
            monster.InitWorlfBossHp(1e6f);
            monster.agentController->moveSpeed = 2.4f;
            hero.SetAnger(hero.skillAnger, false);
            skill = angerSkill;
            struck = 0;
            BattleWorld::Run(5);
            // Anger must be spent exactly when the skill has hit somebody: a cast into the void
            // fails here, and so does a hit that costs nothing.
            EXPECT_EQ(struck > 0, hero.CurAnger < hero.skillAnger) << id << " " << start;
            casts += struck > 0;
        }
        // If the hero never cast at all, the check above would hold for each start, so at least
        // one cast must have struck.
        EXPECT_GT(casts, 0) << id;
    }
}

TEST_F(HeroesTest, WhoRunsThroughHisEnemiesIsBackBeforeTheNextSkill) {
    static AgentHero* hero;
    static int casts;
    casts = 0;
    battle.selfmotionBattle = true;
    hero = &AddHero(70021);
    AddMonster().InitWorlfBossHp(1e6f);
    QZMsgDispatcher::RegisterMsg(SceneEvent::SKILL_CAST, [](const Params&) {
        ++casts;
        // The skill moves the hero away from his place, so a cast that began before his return
        // would be seen here as a wrong position.
        EXPECT_EQ(hero->obj->Position(), hero->birthPos);
    });
    for (int i = 0; i < 20; ++i) {
        // The anger is filled up every 0.2 s for 4 s, so that the wish to cast again is there
        // while the hero still runs.
        hero->SetAnger(hero->skillAnger, false);
        BattleWorld::Run(0.2f);
    }
    // With a single cast nothing would be known about the way back.
    EXPECT_GT(casts, 1);
}

// Heroes keep their anger only if a tester has asked for it.
TEST_F(HeroesTest, TheyKeepTheirAngerForTheNextStoryBattle) {
    PlayerInfo::Instance().Level = 11;
    battle.pveUseAnger = true;
    // The first round has no saved anger and expects 0, the second expects the 55 that the first
    // has saved.
    for (float kept : {0.0f, 55.0f}) {
        Begin(BattleType::PveInstance);
        AgentHero& hero = AddHero();
        // Neither round expects a 7, so the check shows that the start of the battle has replaced
        // it.
        hero.CurAnger = 7;
        QZMsgDispatcher::FireMsg(SceneEvent::ON_BATTLE_START);
        EXPECT_EQ(hero.CurAnger, kept);
        hero.CurAnger = 55;
        battle.SaveHerosAngerToFile();
        // The anger in memory is dropped first, so that what the next round finds must come from
        // the file.
        battle.ForgetPlayer();
        battle.ReadHerosAngerFromFile();
    }
    battle.pveUseAnger = false;
    battle.ForgetPlayer();
    PlayerInfo::Instance().Level = 0;
}

TEST_F(HeroesTest, AStandingBossStrikesThemUntilTheLastOneFalls) {
    AddRows<GameConfigSkillLevel>(
        "root { skillId: 1 level: 1 skillPower: 150 targetCount: 2 skillReleaseTime: 0.2 }");
    SkillManager::Instance().Init();
    SetTable<GameConfigSocietyBoss>(
        "root { id: 1011 modelId: 1011 skillIds: 1 birthTipsPosition {} birthTipsDirction {} "
        "bossHp: 1000000 }");
    GlobalConfig::Instance().pveWorldBossRatio = {0, 1};
    SocietyManager::Instance().Init();
    SocietyManager::Instance().InitSocietyBossInfo(
        JsonUtility::ToObject(R"({"bossId":1011,"level":1,"hp":900000})"));
    HeroManager::Instance().InitHeroInfo(JsonUtility::ToObject(
        R"([{"heroId":70003,"battleProp":[{"attr":1,"value":500},{"attr":2,"value":100}],"skillMap":{"1":{"skillId":30001,"level":1},"2":{"skillId":30003,"level":1},"3":{"skillId":30004,"level":1}}}])"));

    Begin(BattleType::PveGuildInstance);
    // The test keeps this unit beyond the battle, to put the same one into another battle at the
    // end.
    const auto own = HeroUnits::Of(70003);
    GameMgr::Instance()->CreatObj(own);
    AgentHero& other = AddHero(70002);
    GameMgr::Instance()->CreatObj(BattleMode::Current().StandingBoss());
    const Agents& boss = *battle.agentManager->GetAgentList(AgentType::MONSTER).front();
    EXPECT_EQ(boss.curHp, 900'000);
    EXPECT_EQ(own->curHp, 500);
    GlobalConfig::Instance().bossAttackParameter = {2, 25};
    // The blow grows with the boss's full health of 1000000, not with the 900000 he has left: 2 *
    // 31.62 * 1.5 is 94.87, rounded down to 94. From 900000 it would be 92. The factor 1.5 is the
    // skill power of 150.
    const float hurt = std::floor(2 * std::pow(1e6f, 0.25f) * 1.5f);
    BattleWorld::Run(0.4f);
    EXPECT_EQ(own->curHp, 500 - hurt);
    EXPECT_EQ(other.curHp, other.GetMaxHp() - hurt);

    // With 1 health left the next blow fells this hero. The battle must go on as long as the other
    // one stands.
    own->curHp = 1;
    const SkillLevelEntity& storm = *SkillManager::Instance().GetSkillLevelConfig(330004, 1);
    battle.actionManager->CreatAmmoObj(storm, {2, 0, 0}, other, nullptr, nullptr);
    BattleWorld::Run(3);
    EXPECT_LT(boss.curHp, 900'000);
    EXPECT_EQ(boss.obj->Position(), boss.birthPos) << "he would stay where a storm has dragged him";
    EXPECT_TRUE(battle.gameStart);
    other.curHp = 1;
    BattleWorld::Run(4);
    EXPECT_FALSE(battle.gameStart);
    // The harm done by a hero stays on record after his fall.
    EXPECT_GT(BattleMode::Current().HeroHarm()->at(70003), 0);

    // The same unit has its full health again in its next battle.
    Begin(BattleType::Main);
    GameMgr::Instance()->CreatObj(own);
    EXPECT_EQ(own->curHp, 500);
}

}  // namespace
}  // namespace lordward
