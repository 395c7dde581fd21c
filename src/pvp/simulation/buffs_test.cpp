// The effects of buffs and talents. The attacker is fighter 0, the defender fighter 1, unless a test says
// otherwise.
#include <set>

#include "pvp/pvp_test.h"

namespace lordward {
namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::Pair;
using ::testing::SizeIs;

constexpr int attacker = 0, defender = 1;
// Without attack these fighters do no damage with their blows, so they don't disturb what a test
// measures.
const std::map<int, float> harmless = {{BaseEntity::Attack, 0}};

// The damage of the first blows, whatever their steps.
std::vector<float> Blows(const PvpBattleRecord& record, int player, std::size_t count) {
    // Keeps the order of the blows. The result is shorter than count if fewer blows fell, and then
    // the comparison with the expected list fails.
    std::vector<float> blows;
    for (const auto& [step, damage] : PvpTest::HitsOn(record, player)) {
        if (blows.size() < count) blows.push_back(damage);
    }
    return blows;
}

// A talent that brings buffs at the start of the battle.
void AddStartTalent(PvpTest& test, int id, const std::string& buffs) {
    test.AddSkill(id, "BattleTalentSkill", "triggerCondition: 1 buffId: [" + buffs + "]");
}

// Fighters 1 and 3 bring the talent. Buff 5 is for the own camp and reaches fighter 0 alone, as
// fighter 1 fires before it counts as present itself. Buff 6 is for the enemies: fighter 3 comes
// last and finds all three attackers, while fighter 1 finds no enemy yet.
TEST_F(PvpTest, StartTalentsReachWhoIsThereAlready) {
    AddBuff(5, BuffType::BountySign, "buffTarget: 3 duration: 9");
    AddBuff(6, BuffType::BountySign, "buffTarget: 6 duration: 9");
    AddStartTalent(*this, 9, "5, 6");
    const PvpBattleRecord record =
        Fight({Hero({}, harmless, 0), Hero({9}, harmless, 5), Hero({}, harmless, 10)}, {Hero({9}, harmless)});
    const auto count = [&](int player, int buff) { return BuffFrames(record, player, buff).size(); };
    EXPECT_EQ(count(0, 5), 2);  // the effect comes, and goes
    for (int player : {1, 2, 3}) EXPECT_EQ(count(player, 5), 0) << player;
    for (int player : {0, 1, 2}) EXPECT_EQ(count(player, 6), 2) << player;
    EXPECT_EQ(count(3, 6), 0);
}

// An interval of 1 is five steps long, so the burns of 10 fall on steps 7, 12 and 17. The duration
// of 3 leaves room for three of them, 30 in all.
TEST_F(PvpTest, APeriodicBuffActsWhenItsIntervalHasPassed) {
    AddBuff(5, BuffType::Burn, "hurtValue: [1, 10, 9] hurtInterval: 1 duration: 3 buffTarget: 2");
    AddStartTalent(*this, 9, "5");
    const PvpBattleRecord record = Fight({Hero({9})}, {Hero({}, harmless)});
    EXPECT_THAT(BuffSteps(record, attacker, PvpSkillActionType::DecHp),
                ElementsAre(Pair(7, 10), Pair(12, 10), Pair(17, 10)));
    // The harm of a fighter's buffs counts as its player's damage.
    EXPECT_THAT(record.attack.damages, ElementsAre(Pair("p", 30)));
}

// The shares are summed before they touch the attack of 100: -0.6 + 0.5 - 0.6 leaves 30, and 90
// once the short cut is over. Multiplied one after the other they would give 24 instead. Species 1
// raises here, and species 2 cuts.
TEST_F(PvpTest, CutsAndRaisesAddUp) {
    AddBuff(5, BuffType::ChangeAtk,
            "hurtValue: [2, 0.6, 0, 2] buffTarget: 2 buffSpeciesType: 2 duration: 99");
    AddBuff(6, BuffType::ChangeAtk,
            "hurtValue: [2, 0.5, 0, 2] buffTarget: 2 buffSpeciesType: 1 duration: 99");
    // This buff is over after five blows.
    AddBuff(7, BuffType::ChangeAtk, "hurtValue: [2, 0.6, 0, 2] buffTarget: 2 buffSpeciesType: 2 duration: 4");
    AddStartTalent(*this, 9, "5, 6, 7");
    const PvpBattleRecord record = Fight({Hero({1, 9})}, {Hero({}, harmless)});
    EXPECT_THAT(Blows(record, defender, 6), ElementsAre(30, 30, 30, 30, 30, 90));
}

// The talent brings the buff anew for each of the skill's targets.
TEST_F(PvpTest, WhatWeakensForABlowIsOverWithIt) {
    // Takes 1000 off the defence of 3000. A blow of 100 does 50 against the full defence and 60
    // against what is left of it.
    AddBuff(5, BuffType::AttackIgnoreDefense,
            "hurtValue: [1, 1000, 0, 3] overlay: 1 buffTarget: 6 buffSpeciesType: 5 duration: 2");
    AddSkill(8, "BattleActiveSkill", "angerConsume: 1 skillDamageType: 5 damageCount: 0");
    AddSkill(9, "BattleTalentSkill", "triggerCondition: 16 buffId: 5");
    const std::map<int, float> armoured = {{BaseEntity::Defence, 3000}, {BaseEntity::Attack, 0}};
    const PvpBattleRecord record = Fight({Hero({1}, {}, 10), Hero({1, 8, 9}, harmless, 11)},
                                         {Hero({}, armoured, 10), Hero({}, armoured, 11)});
    std::set<float> early, late;  // blows on the skill's targets
    for (int player : {2, 3}) {
        for (const auto& [step, damage] : HitsOn(record, player)) {
            // Blows of the harmless fighter do 0 and would spoil the sets. Step 12 parts the time
            // in which the buff can still matter from the time after it.
            if (damage > 0) (step < 12 ? early : late).insert(damage);
        }
    }
    // Other values may appear among the early blows, since not all of them fall while the buff is
    // there.
    EXPECT_THAT(early, ::testing::Contains(60));
    // Every late blow has to be back at 50; a single one of 60 would mean that the defence stayed
    // lowered.
    EXPECT_THAT(late, ElementsAre(50));
}

// Fighter 2 is the second of the weak opponents, so the winner meets it with what the first round
// left. 100 of attack and the raise of 900 give 1000. A lost raise would show as 100, and one that
// was added again as 1900. This fits Clear, which drops buffs but keeps their changes.
TEST_F(PvpTest, WhatIsLeftOfARoundStaysWithTheWinner) {
    AddBuff(5, BuffType::ChangeAtk,
            "hurtValue: [1, 900, 0, 2] buffTarget: 2 buffSpeciesType: 1 duration: 99");
    AddStartTalent(*this, 9, "5");
    const JsonValue weak = Player({Hero({}, harmless)});
    const PvpBattleRecord record = FightCamps({Player({Hero({1, 9})})}, {weak, weak});
    EXPECT_THAT(Blows(record, 2, 1), ElementsAre(1000));
}

TEST_F(PvpTest, APassiveSkillRestsOnlyAfterItHasFired) {
    tables.settings.skillTrigger = 1;
    // The skill does 500 where the normal attack does 100, so the blows show when it fires: at
    // once, and then at every third blow.
    AddSkill(
        2, "BattlePassiveSkill",
        "triggerCondition: 26 triggerConditionValues: [0, 3] skillPower: 500 attackRange: 50 damageCount: 0");
    // The huge rate makes the chance certain. The defender needs the extra health: the first eight
    // blows take 2000 together, twice what a fighter has by default.
    const PvpBattleRecord record =
        Fight({Hero({1, 2}, {{BaseEntity::SkillRate, 1e9f}})}, {Hero({}, {{BaseEntity::MaxHp, 1e6f}})});
    EXPECT_THAT(Blows(record, defender, 8), ElementsAre(500, 100, 100, 500, 100, 100, 500, 100));
    // Without a rate there is no chance.
    tables.settings.skillTrigger = 0;
    // With neither a skill rate nor the basic trigger chance from the settings, the passive skill
    // must stay silent.
    EXPECT_THAT(Blows(Fight({Hero({1, 2})}, {Hero({})}), defender, 2), ElementsAre(100, 100));
}

// The cure changes the lord's health and could set off the talent that brought it. It must act
// once per blow: 1000 - 100 + 10 gives 910, and the next blow 910 - 100 + 10 = 820. A talent that
// called itself would heal further in between.
TEST_F(PvpTest, ALordsTalentDoesNotCallItself) {
    play.set_entermainhero(EnterMainHero::MineInEnemyIn);
    play.set_roundendcondition(RoundEndCondition::MainHeroDead);
    AddBuff(5, BuffType::Cure, "hurtValue: [1, 10] buffTarget: 2");
    AddSkill(7, "BattleTalentSkill",
             "talentType: 3 triggerCondition: 10 triggerConditionValues: [2, 0.9] buffId: 5");
    TestTables::Add(tables.talents, "root { id: 7 level: 1 skillId: 7 }");
    const JsonValue lord = JsonValue().Add("battleProp", PropList({{BaseEntity::MaxHp, 1000}}));
    const JsonValue talents = JsonValue::Array().Add(JsonValue().Add("id", 7).Add("level", 1));
    // The hero has 1 health and the lord 1000, so the expected values can only be the lord's.
    const JsonValue defence = Player({Hero({}, {{BaseEntity::MaxHp, 1}}, 6)});
    const PvpBattleRecord record = FightCamps(
        {Player({Hero({1}, {}, 6)})}, {JsonValue(defence).Add("mainHero", lord).Add("talentInfo", talents)});
    const auto heals = BuffFrames(record, 1, 5);
    std::vector<float> health;
    for (const PvpBuffFrame* frame : heals) {
        if (frame->type == PvpSkillActionType::CureHp && health.size() < 2) health.push_back(frame->curHp);
    }
    EXPECT_THAT(health, ElementsAre(910, 820));
}

// Buff 5 goes to the weakest of the own camp, and the fallen fighter 0 has the least health. A
// skill's buff comes through CreateBuff, which leaves out the fallen, so it lands on fighter 1.
// The talent's comes through AddTalentBuff and goes to fighter 0.
TEST_F(PvpTest, OnlySkillsLookForTheLivingAmongTheWeakest) {
    AddBuff(5, BuffType::BountySign, "buffTarget: 7 duration: 9");
    AddSkill(2, "BattleNormalAttack", "attackRange: 50 damageCount: 0 buffId: 5");
    AddSkill(9, "BattleTalentSkill", "triggerCondition: 15 triggerConditionValues: [0, 3] buffId: 5");
    // A health of 0 makes the fighter fallen from the start.
    const JsonValue fallen = Hero({}, {{BaseEntity::MaxHp, 0}}, 0);
    const auto marked = [&](int skill) {
        const PvpBattleRecord record = Fight({fallen, Hero({skill}, harmless)}, {Hero({}, harmless)});
        return !BuffFrames(record, 1, 5).empty();
    };
    EXPECT_TRUE(marked(2));
    EXPECT_FALSE(marked(9));
}

// One fighter of the two is drawn each time. If the fallen were left out of the draw, fighter 1
// would get every buff in the first battle and just a part of them in the second.
TEST_F(PvpTest, ARandomBuffMayBeSpentOnTheFallen) {
    AddBuff(5, BuffType::BountySign, "buffTarget: 5 triggerInterval: 1 duration: 0.2");
    AddSkill(9, "BattleTalentSkill", "triggerCondition: 15 triggerConditionValues: [0, 1] buffId: 5");
    const auto shownOnHolder = [&](float healthOfOther) {
        const JsonValue other = Hero({}, {{BaseEntity::MaxHp, healthOfOther}}, 0);
        return BuffFrames(Fight({other, Hero({9}, harmless)}, {Hero({}, harmless)}), 1, 5).size();
    };
    // Compares two battles instead of a fixed number, because the count depends on the draws. They
    // must be the same whether the other fighter lives or not.
    EXPECT_EQ(shownOnHolder(0), shownOnHolder(1000));
}

// How a buff of the defender changes blows of 100, and what comes back to the attacker.
struct Reaction {
    int type;
    const char* row;
    std::vector<float> blows;
    std::vector<float> lost;  // the health that the attacker loses
};

TEST_F(PvpTest, BuffsReactToBlows) {
    // Each row changes blows of 100. A hurtValue that starts with 1 is a fixed number, one that
    // starts with 2 a share: ReduceHarm with 0.25 leaves 75. SureCrit doubles one blow and is then
    // used up. An empty last list means that the attacker must lose nothing.
    const Reaction reactions[] = {
        {BuffType::AbsorbHarm, "hurtValue: [1, 150]", {0, 50, 100}, {}},
        {BuffType::ReboundHarm, "hurtValue: [2, 0.3]", {70, 70, 70}, {30, 30}},
        {BuffType::ResistSkillHarm, "hurtValue: [1, 2]", {0, 0, 100}, {}},
        {BuffType::Counterattack, "hurtValue: [2, 0.5]", {100, 100, 100}, {50, 50}},
        {BuffType::Hid, "", {0, 0, 0}, {}},
        {BuffType::ImmuneSkill, "", {100, 100, 100}, {}},
        {BuffType::SureCrit, "", {200, 100, 100}, {}},
        {BuffType::ReduceHarm, "hurtValue: [2, 0.25, 0, 11]", {75, 75, 75}, {}},
        {BuffType::AttackIgnoreDefense, "hurtValue: [1, 3000, 0, 3] buffSpeciesType: 4", {50, 50, 50}, {}},
        {BuffType::AttributeShield, "hurtValue: [1, 3000, 0, 3] buffSpeciesType: 1", {100, 100, 100}, {}},
        {BuffType::Frozen, "", {100, 100, 100}, {}},  // battles between players don't know this buff
    };
    for (const Reaction& reaction : reactions) {
        SCOPED_TRACE(reaction.type);
        // Every case uses the same ids again, so the rows of the case before must go. That takes
        // the normal attack with it, which is why skill 1 is added anew.
        tables.buffs.Clear();
        tables.skills.Clear();
        tables.levels.Clear();
        AddSkill(1, "BattleNormalAttack", "skillPower: 100 attackRange: 50 damageCount: 0");
        AddBuff(5, reaction.type, std::string("duration: 99 buffTarget: 2 ") + reaction.row);
        AddStartTalent(*this, 9, "5");
        const PvpBattleRecord record = Fight({Hero({1})}, {Hero({9})});
        EXPECT_EQ(Blows(record, defender, 3), reaction.blows);
        std::vector<float> lost;
        for (const auto& [step, value] : BuffSteps(record, attacker, PvpSkillActionType::DecHp)) {
            // The first two losses are enough; the battle goes on and would bring more of them.
            if (lost.size() < 2) lost.push_back(value);
        }
        EXPECT_EQ(lost, reaction.lost);
    }
}

// Without a talent the stun lies on the defender. With mirror and immunity together the mirror
// wins, and the stun goes back to the attacker. Immunity alone stops it, and nobody is stunned.
TEST_F(PvpTest, MirrorsThrowBuffsBackAndImmunityStopsThem) {
    AddBuff(5, BuffType::Dizziness, "duration: 99 buffTarget: 1 buffSpeciesType: 3");
    AddSkill(2, "BattleNormalAttack", "attackRange: 50 damageCount: 0 buffId: 5");
    // An amount of 1 makes the mirror's limit 100, so it works on each draw.
    AddBuff(6, BuffType::ReboundBuff, "duration: 99 buffTarget: 2 hurtValue: [1, 1]");
    AddBuff(7, BuffType::ImmuneControl, "duration: 99 buffTarget: 2");
    AddStartTalent(*this, 8, "6, 7");
    AddStartTalent(*this, 9, "7");
    const auto stunned = [&](int talent) {
        const PvpBattleRecord record = Fight({Hero({2})}, {Hero({talent}, harmless)});
        return std::pair(!BuffFrames(record, attacker, 5).empty(), !BuffFrames(record, defender, 5).empty());
    };
    // No talent has the id 0, so this defender has no buffs.
    EXPECT_EQ(stunned(0), std::pair(false, true));
    EXPECT_EQ(stunned(8), std::pair(true, false));
    EXPECT_EQ(stunned(9), std::pair(false, false));
}

// Three blows each try to lay the same stun. One rule allows a single stun, one stops at the
// overlayCount of 2, one counts per caster, and a row without a rule adds one each time.
TEST_F(PvpTest, RulesSayWhetherABuffComesAgain) {
    const struct {
        const char* rule;
        std::size_t count;  // how many stuns lie on the defender after three blows
    } cases[] = {
        {"overlay: 1", 1}, {"overlay: 2 overlayCount: 2", 2}, {"overlay: 5 overlayCount: 1", 1}, {"", 3}};
    for (const auto& rule : cases) {
        tables.buffs.Clear();
        AddBuff(5, BuffType::Dizziness, std::string("duration: 99 buffTarget: 1 ") + rule.rule);
        AddSkill(2, "BattleNormalAttack", "attackRange: 50 damageCount: 0 buffId: 5");
        // Ends the battle after the three blows that the expected counts are made for.
        timeout = 2;
        const PvpBattleRecord record = Fight({Hero({2})}, {Hero({})});
        int lying = 0;
        for (const PvpBuffFrame* frame : BuffFrames(record, defender, 5)) {
            // Counts what still lies there: a stun that has ended takes back the one that its
            // start added.
            if (frame->type == PvpSkillActionType::Dizzy) lying += frame->isEnd ? -1 : 1;
        }
        EXPECT_EQ(lying, rule.count) << rule.rule;
    }
}

// Half of 1000 is added or taken away. After the raise both the limit and the health are 1500, so
// the fighter was healed; after the cut both are 500, because the health can't stay above its
// limit.
TEST_F(PvpTest, ARaiseOfHealthHealsAndACutOnlyLimits) {
    AddBuff(5, BuffType::MaxHp, "hurtValue: [2, 0.5, 0, 1] buffTarget: 2 buffSpeciesType: 1");
    AddBuff(6, BuffType::MaxHp, "hurtValue: [2, 0.5, 0, 1] buffTarget: 2 buffSpeciesType: 2");
    for (const auto& [buff, health] : {std::pair("5", 1500), {"6", 500}}) {
        tables.skills.Clear();
        tables.levels.Clear();
        AddStartTalent(*this, 9, buff);
        const PvpBattleRecord record = Fight({Hero({9})}, {Hero({})});
        EXPECT_EQ(record.fighters[0].maxHp, health);
        const PvpBuffFrame* frame = BuffFrames(record, attacker, std::stoi(buff)).front();
        // The 0 makes the check fail if the first frame doesn't announce a new limit.
        EXPECT_EQ(frame->isNewMaxHp ? frame->curHp : 0, health);
    }
}

}  // namespace
}  // namespace lordward
