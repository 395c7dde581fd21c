/*
 * Checks buffs from the written row to what the unit shows. The tests write rows of their own, let
 * HeroManager read them, put units on an empty field and give them buffs through the
 * BufferManager, without a blow or a skill. Time passes by calling the BufferManager's update
 * alone, so the battle loop stands still meanwhile. Rows must be set before a buff is given, since
 * AddBuff ignores ids it can't find.
 */
#include "battle/battle_test.h"
#include "battle/buffs/buffer_manager.h"
#include "buff_Entity.pb.h"
#include "foundation/text_format.h"
#include "game_config_buff.pb.h"
#include "skill_level_entity.pb.h"

namespace lordward {
namespace {

struct BuffsTest : Arena {
    // Rows without a rule of their own run beside each other.
    void SetBuffs(const std::string& rows) {
        SetTable<GameConfigBuff>(rows);
        // Without reading again, the manager would go on with the rows it had.
        HeroManager::Instance().Init();
    }

    void Give(Agents& target, int buffId, const Agents& source) {
        battle.bufferManager->AddBuff(target.gpid, source.gpid, buffId, nullptr);
    }
    void RunBuffs(float seconds) {
        // Steps of 0.1 s; the limit of half a step absorbs rounding, so 3.5 s makes 35 updates.
        for (float left = seconds; left > 0.05f; left -= 0.1f) battle.bufferManager->OnUpdate(0.1f);
    }
};

// Covers what AddCheckBuff does when a second buff of the same type and rule meets a live one.
TEST_F(BuffsTest, TheRuleOfTheRowsDecidesWhatTwoBuffsDoTogether) {
    // The first one raises attack by 30 % for 4 s, the second by 20 % for 5 s or, stronger, by 40 %.
    struct Case {
        int rule;
        float second;
        std::vector<float> factors;  // after 1, 4.5 and 8.5 seconds
    };
    // Covering leaves only the second, 1.2 until 5 s. Side by side they give 1.5 until 4 s and
    // then 1.2. With the longer time the first also lasts 5 s, so 1.5 still holds at 4.5 s. Where
    // the second has no effect, 1.3 ends at 4 s. Added times last 9 s, hence no 1 at 8.5 s.
    const Case cases[] = {
        {BuffOverlayType::COVER, 0.2f, {1.2f, 1.2f, 1}},
        {BuffOverlayType::TIME_PART, 0.2f, {1.5f, 1.2f, 1}},
        {BuffOverlayType::TIME_OVERLAY, 0.2f, {1.3f, 1.3f, 1.3f}},
        {BuffOverlayType::TIME_OVERLAY, 0.4f, {1.4f, 1.4f, 1.4f}},
        {BuffOverlayType::TIME_LONGER, 0.2f, {1.5f, 1.5f, 1}},
        {BuffOverlayType::HAVE_SAME_UNOPERANT, 0.2f, {1.3f, 1, 1}},
    };
    for (const Case& test : cases) {
        SetBuffs(FormatText(
            "root {{ id: 1 type: 16 overlay: {0} duration: 4 hurtValue: [2, 0.3, 0, 2] buffSpeciesType: 1 }}"
            "root {{ id: 2 type: 16 overlay: {0} duration: 5 hurtValue: [2, {1}, 0, 2] buffSpeciesType: 1 }}",
            test.rule, test.second));
        // A new hero for each case, because the buffs with added times still have half a second
        // left when their case ends.
        AgentHero& hero = AddHero();
        const float attack = hero.GetAttack();
        Give(hero, 1, hero);
        Give(hero, 2, hero);
        std::vector<float> factors;
        // These are the spans between the checks: 1, then 1 + 3.5 = 4.5, then 4.5 + 4 = 8.5.
        for (float seconds : {1.0f, 3.5f, 4.0f}) {
            RunBuffs(seconds);
            // Rounded to two places, so that the factors can be compared exactly.
            factors.push_back(std::round(100 * hero.GetAttack() / attack) / 100);
        }
        EXPECT_EQ(factors, test.factors) << test.rule << " " << test.second;
    }
}

TEST_F(BuffsTest, BurningTicksAndIgniteBurnsItAllAtOnce) {
    SetBuffs(
        "root { id: 1 type: 12 overlay: 2 duration: 3 hurtInterval: 1 hurtValue: [1, 50] }"
        "root { id: 2 type: 61 overlay: 2 duration: 1 hurtValue: [2, 0.1] }");
    AgentHero& hero = AddHero();
    AgentMonster& monster = AddMonster();
    // A round number in place of the table's health, so the losses below can be read off directly.
    monster.InitWorlfBossHp(1000);
    Give(monster, 2, hero);  // without a fire it does nothing
    EXPECT_EQ(monster.curHp, 1000);
    Give(monster, 1, hero);
    // Ticks come each second, so 2.5 s bring two of them: 1000 - 2 * 50 = 900.
    RunBuffs(2.5f);
    EXPECT_EQ(monster.curHp, 900);
    Give(monster, 2, hero);
    EXPECT_EQ(monster.curHp, 800);
    // The burning had half a second and one tick left. That the health stays at 800 shows that
    // igniting ended it.
    RunBuffs(2);
    EXPECT_EQ(monster.curHp, 800);
}

// Several buffs may hold a unit at once, and the end of one must not free it while another lasts.
TEST_F(BuffsTest, AUnitMovesAgainWhenNothingHoldsIt) {
    SetBuffs(
        "root { id: 1 type: 3 overlay: 2 duration: 1 } root { id: 2 type: 5 overlay: 2 duration: 2 }"
        "root { id: 3 type: 64 overlay: 2 duration: 4 hurtValue: [2, 0.5, 0, 20] buffSpeciesType: 2 }"
        "root { id: 4 type: 84 overlay: 2 duration: 1 }");
    AgentMonster& monster = AddMonster();
    for (int buff : {1, 2, 3, 4}) Give(monster, buff, monster);
    // At 1.5 s buffs 1 and 4 are over, but buff 2 holds the monster for half a second more.
    RunBuffs(1.5f);
    EXPECT_TRUE(monster.isStopMove && monster.isActionMotionless);
    // At 2.5 s only the slowing is left, which halves the speed until 4 s.
    RunBuffs(1);
    EXPECT_FALSE(monster.isStopMove || monster.isActionMotionless);
    EXPECT_FLOAT_EQ(monster.agentController->moveSpeed, 0.5f * monster.moveSpeed);
    RunBuffs(2);
    EXPECT_FLOAT_EQ(monster.agentController->moveSpeed, monster.moveSpeed);
}

TEST_F(BuffsTest, TwoThatTurnAMonsterBackTurnItOnce) {
    SetBuffs("root { id: 1 type: 15 overlay: 2 duration: 1 } root { id: 2 type: 49 overlay: 2 duration: 2 }");
    AgentMonster& monster = AddMonster();
    auto& walk = dynamic_cast<AgentMonsterController&>(*monster.agentController);
    // Heads for the last of the lane's three points, so that there is one before it to turn back
    // to.
    walk.SetPathIndex(2);
    for (int buff : {1, 2}) Give(monster, buff, monster);
    EXPECT_EQ(walk.pathIndex, 1);
    // The first buff has ended and the second still runs, so the monster must keep going back. At
    // 2.5 s both are over and it heads for point 2 again.
    RunBuffs(1.5f);
    EXPECT_EQ(walk.pathIndex, 1);
    RunBuffs(1);
    EXPECT_EQ(walk.pathIndex, 2);
}

TEST_F(BuffsTest, AnEffectGoesWithTheLastBuffThatShowsIt) {
    // The two rows have the same type but different rules, so neither replaces the other. The
    // first outlasts the 5 s below; the second ends after 4 s.
    SetBuffs(
        "root { id: 1 type: 16 overlay: 2 duration: 99 hurtValue: [2, 0.1, 0, 2] buffSpeciesType: 1 "
        "buffEffect: 44 }"
        "root { id: 2 type: 16 overlay: 1 duration: 4 hurtValue: [2, 0.2, 0, 2] buffSpeciesType: 2 "
        "buffEffect: 41 }");
    AgentHero& hero = AddHero();
    for (int buff : {1, 2}) Give(hero, buff, hero);
    const std::vector<SceneObject*> effects = hero.obj->Children();
    // Counts active children, the unit's other parts included, which is why the result is compared
    // with the count before and not with a fixed number.
    const auto shown = [&] { return std::ranges::count_if(effects, &SceneObject::IsActiveSelf); };
    const auto before = shown();
    RunBuffs(5);
    EXPECT_EQ(shown(), before - 1) << "the other buff lasts";
}

TEST_F(BuffsTest, StarsCircleTheHeadOfALargeMonster) {
    SetBuffs("root { id: 1 type: 3 overlay: 2 duration: 1 buffEffect: 42 }");
    AgentMonster& boss = AddMonster(1021);
    // On a monster of ordinary size the check below would prove little, so the test stops if the
    // table's row is no longer a large one.
    ASSERT_GT(boss.modelScale, 1.5f);
    Give(boss, 1, boss);
    // The effect was added last, so it is the last child.
    EXPECT_NEAR(boss.obj->Children().back()->Position().y, boss.offset.y, 0.2f);
}

TEST_F(BuffsTest, OneSourceCantRepeatABuffTooSoon) {
    SetBuffs("root { id: 1 type: 70 overlay: 5 triggerInterval: 3 duration: 1 hurtValue: [1, 10] }");
    AgentHero& hero = AddHero();
    AgentHero& friendly = AddHero();
    Give(hero, 1, hero);
    // Refused, as the same hero gave it less than 3 s ago: the anger stays at 10.
    Give(hero, 1, hero);
    EXPECT_EQ(hero.CurAnger, 10);
    RunBuffs(0.2f);
    // The interval is kept for each attacker, so another hero's buff works at once and adds its
    // 10.
    Give(hero, 1, friendly);
    EXPECT_EQ(hero.CurAnger, 20);
}

// What the designers can write, and what is missing or makes no sense, does no harm.
TEST_F(BuffsTest, EveryTypeRunsOnEveryUnitAndLeavesItAsItWas) {
    std::string rows;
    // Two rows for a type, one that raises and one that lowers; the ids stay distinct, as 161 and
    // 162 for type 16. Numbers without a registered kind are included, and AddBuff must drop them
    // quietly.
    for (int type = 0; type < 140; ++type) {
        for (int species : {1, 2}) {
            rows += FormatText(
                "root {{ id: {0} type: {1} overlay: 2 duration: 1 hurtInterval: 0.3 buffTarget: 1 "
                "hurtValue: [2, 0.1, 0.2, 2] buffSpeciesType: {2} buffEffect: 41 }}",
                type * 10 + species, type, species);
        }
    }
    SetBuffs(rows);
    AgentHero& hero = AddHero();
    AgentMonster& monster = AddMonster();
    // Enough health to outlive the damage of the buffs, since a dead unit gets nothing taken back
    // and the comparison would fail.
    monster.InitWorlfBossHp(100000);
    for (Agents* unit : {static_cast<Agents*>(&hero), static_cast<Agents*>(&monster)}) {
        for (int type = 0; type < 140; ++type) {
            for (int species : {1, 2}) {
                // Read anew before each buff, so a failure points to the type just given and not
                // to an earlier one.
                const float attack = unit->GetAttack(), speed = unit->GetMoveSpeed(),
                            reduce = unit->GetDamageReduce();
                Give(*unit, type * 10 + species, hero);
                // The rows last 1 s, so at 2.5 s their buffs have ended, including those that need
                // an update more.
                RunBuffs(2.5f);
                EXPECT_FLOAT_EQ(unit->GetAttack(), attack) << type;
                EXPECT_FLOAT_EQ(unit->GetMoveSpeed(), speed) << type;
                EXPECT_FLOAT_EQ(unit->GetDamageReduce(), reduce) << type;
                EXPECT_FALSE(unit->isStopMove || unit->isReverse || unit->UseStopSkill) << type;
                unit->ResetBuff2();
            }
        }
    }
}

}  // namespace
}  // namespace lordward
