/*
 * Checks the arithmetic of battle units inside the Arena fixture: damage after reductions, the
 * credit a hero gets for it, the limits of buffed attributes, the calls made when anger reaches a
 * skill's cost, and the health of monsters by level. Skills are built in memory from a damage kind
 * and buff ids, and expected values are written out as plain numbers.
 */
#include "base_entity.pb.h"
#include "battle/battle_test.h"
#include "skill_level_entity.pb.h"

namespace lordward {
namespace {

SkillLevelEntity Skill(BaseEntity::AttackEffectType kind, std::vector<int> buffs = {}) {
    SkillLevelEntity skill;
    skill.set_attackeffecttype(kind);
    skill.mutable_buffid()->Add(buffs.begin(), buffs.end());
    return skill;
}

TEST_F(Arena, AMonsterTakesWhatItsReductionsLeave) {
    const SkillLevelEntity physical = Skill(BaseEntity::Physical, {7, 8}), magic = Skill(BaseEntity::Magic);
    AgentHero& hero = AddHero();
    struct Case {
        const char* name;
        std::function<void(AgentMonster&)> prepare;
        const SkillLevelEntity& skill;
        float expected;
        int shownAs;
    };
    const Case cases[] = {
        {"as it is", [](auto&) {}, physical, 1000, DamageShowType::None},
        {"neutralised", [](auto& m) { m.ChangePhysicalNeut(0.2f); }, physical, 800,
         DamageShowType::physicalDamageReduce},
        {"the other kind", [](auto& m) { m.ChangePhysicalNeut(0.2f); }, magic, 1000, DamageShowType::None},
        {"weak against it", [](auto& m) { m.ChangeMagicNeut(-0.2f); }, magic, 1200,
         DamageShowType::magicDamageBouns},
        {"neutralised and reduced",
         [](auto& m) {
             // The two reductions multiply: 1000 × 0.8 × 0.9 = 720. Added together they would
             // leave 700.
             m.ChangePhysicalNeut(0.2f);
             m.IncRatio(BaseEntity::DamageReduce, 0.1f);
         },
         physical, 720, DamageShowType::physicalDamageReduce},
        {"marked",
         [](auto& m) {
             // The physical skill carries buff 8, so the mark applies: 1000 × 1.5 = 1500. The
             // second call for the same buff neither adds to the first, which would give 2500, nor
             // replaces it, which would give 2000.
             m.SetDamageBonusByBuffType(true, 0.5f, 8);
             m.SetDamageBonusByBuffType(true, 1, 8);
         },
         physical, 1500, DamageShowType::None},
        {"rounded up", [](auto& m) { m.IncRatio(BaseEntity::DamageReduce, 0.00049f); }, physical, 1000,
         DamageShowType::DamageReduce},
        {"behind a shield", [](auto& m) { m.isOpenShield = true; }, physical, 1,
         DamageShowType::DamageReduce},
    };
    // Static, so the hook's lambda can write it without a capture.
    static int shownAs;
    battleHooks.addHarm = [](const HarmEntity& harm) { shownAs = harm.damageShowType; };
    for (const Case& test : cases) {
        AgentMonster& monster = AddMonster();
        // Well above the largest blow of 1500, so the drop in curHp shows the whole damage.
        monster.InitWorlfBossHp(10000);
        test.prepare(monster);
        Hit(monster, hero, 1000, &test.skill);
        EXPECT_EQ(10000 - monster.curHp, test.expected) << test.name;
        EXPECT_EQ(shownAs, test.shownAs) << test.name;
    }
    // One hero strikes all eight monsters, so its total is the sum of their losses, 7221.
    EXPECT_EQ(hero.heroHurtVaule, 1000 + 800 + 1000 + 1200 + 720 + 1500 + 1000 + 1);
}

TEST_F(Arena, OnlyWhatMonstersLoseCountsAsDealt) {
    AgentHero &healer = AddHero(), &patient = AddHero(70003);
    // The healer is set as the source of the patient's 50, yet gets no credit, because the patient
    // is a hero.
    patient.SetAttackGpid(healer.gpid);
    patient.ShowHarmValue(50, false, false, false);
    EXPECT_EQ(healer.heroHurtVaule, 0);
}

TEST_F(Arena, BuffsNeverPushAnAttributeBelowZeroOrTooFar) {
    AgentHero& hero = AddHero();
    AgentMonster& monster = AddMonster();
    const float attack = hero.GetAttack(), interval = hero.GetAttackSpeed(), speed = monster.GetMoveSpeed();
    ASSERT_GT(attack, 0);
    ASSERT_GT(interval, 0);

    hero.Dec(BaseEntity::Attack, 10 * attack);
    EXPECT_EQ(hero.GetAttack(), 0);
    hero.ResetBuff();
    hero.IncRatio(BaseEntity::Attack, 0.5f);
    EXPECT_FLOAT_EQ(hero.GetAttack(), 1.5f * attack);
    // The ratios now sum to 1 + 0.5 - 2 = -0.5, which reads as 0. Giving the 2 back must lead to
    // 1.5 again; had the sum itself been cut off at 0, the result would be 2.
    hero.DecRatio(BaseEntity::Attack, 2);
    EXPECT_EQ(hero.GetAttack(), 0);
    hero.IncRatio(BaseEntity::Attack, 2);
    EXPECT_FLOAT_EQ(hero.GetAttack(), 1.5f * attack) << "what ends takes back no more than it gave";

    // Attack speed is an interval, so lowering it by half makes the wait 1.5 times as long.
    // Raising it by 5 would push the interval below zero; it stops at a fifth of the base.
    hero.DecRatio(BaseEntity::AttackSpeed, 0.5f);
    EXPECT_FLOAT_EQ(hero.GetAttackSpeed(), 1.5f * interval);
    hero.IncRatio(BaseEntity::AttackSpeed, 5);
    EXPECT_FLOAT_EQ(hero.GetAttackSpeed(), 0.2f * interval);
    monster.IncRatio(BaseEntity::DamageReduce, 5);
    EXPECT_EQ(monster.GetDamageReduce(), 1);
    monster.IncRatio(BaseEntity::MoveSpeed, -0.5f);
    EXPECT_FLOAT_EQ(monster.agentController->moveSpeed, 0.5f * speed);
    // Attributes that battles don't use change nothing.
    for (int attribute : {0, 3, 21, 101, -1}) hero.Inc(attribute, 100);
}

TEST_F(Arena, AHeroTellsOnceThatASkillIsReady) {
    AgentHero& hero = AddHero();
    hero.skillAnger = 40;
    hero.superSkillAnger = 80;
    static int told;
    told = 0;
    hero.callBack = [] { ++told; };
    std::vector<int> after;
    // Gains of 30 leave the first step short of 40; the second passes 40 and the third passes 80.
    // Later gains reach no new cost, so the count stays at 2.
    for (int i = 0; i < 5; ++i) {
        hero.SetAnger(30, false);
        after.push_back(told);
    }
    EXPECT_EQ(after, (std::vector<int>{0, 1, 2, 2, 2}));
    // Spending anger makes the hero ready to tell again: even a gain of 0 then brings the third
    // call.
    hero.DeductAnger(40);
    hero.SetAnger(0, false);
    EXPECT_EQ(told, 3);
}

TEST_F(Arena, HealthOfMonstersGrowsWithTheirLevel) {
    // The 3000 below rests on this configured pair, so a changed table shows up here as the cause.
    EXPECT_EQ(GlobalConfig::Instance().pveChapterMonsterRatio, (std::vector<int>{9, 100}));
    EXPECT_FLOAT_EQ(BattleManager::GetMonsterHp(500, 11, 1.5f), 3000);
}

}  // namespace
}  // namespace lordward
