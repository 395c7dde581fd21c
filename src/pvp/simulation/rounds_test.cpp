// How rounds begin, end, and decide the battle.
#include "pvp/pvp_test.h"

namespace lordward {
namespace {

using ::testing::ElementsAre;
using ::testing::Pair;

int CountSteps(const PvpBattleRecord& record) { return record.frames.back().index; }

// Finds the steps in which fighters were added after the start. An addition counts for the step
// after the last numbered frame: one that follows frame 15 gives 16. Fighters who come before the
// first numbered frame are left out, because next is still 1.
std::vector<int> WaveSteps(const PvpBattleRecord& record) {
    std::vector<int> steps;
    int next = 1;
    for (const PvpRoundFrame& frame : record.frames) {
        if (frame.index > 0) next = frame.index + 1;
        for (const PvpRoundFrameAction& action : frame.actions) {
            if (action.state == PvpFrameActionState::AddModel && next > 1) steps.push_back(next);
        }
    }
    return steps;
}

// With an attack of 0 and no skills, such a hero can't decide a round.
const std::map<int, float> harmless = {{BaseEntity::Attack, 0}};

TEST_F(PvpTest, ARoundThatNobodyWinsRunsToItsLimitAndGoesToTheDefender) {
    // The counts fit about five steps a second, with one or two more until the limit is passed: 60
    // seconds give 300 + 1, 90 give 450 + 2. Even a timeout of 0 takes one step.
    for (const auto& [seconds, steps] : {std::pair(0, 1), {60, 301}, {90, 452}, {100, 502}}) {
        timeout = seconds;
        const PvpBattleRecord record = Fight({Hero({}, harmless)}, {Hero({}, harmless)});
        EXPECT_EQ(CountSteps(record), steps) << seconds;
        EXPECT_FALSE(record.isAttackWin);
    }
    // A round can't last longer than this, whatever timeout the server sends.
    timeout = 2000000000;
    EXPECT_EQ(CountSteps(Fight({Hero({}, harmless)}, {Hero({}, harmless)})), 3000);
}

TEST_F(PvpTest, OnlyASkillLetsTheRoundWaitUntilItsVictimHasFallen) {
    PvpBattleRecord record = Fight({Hero({1})}, {Hero({}, {{BaseEntity::MaxHp, 100}})});
    EXPECT_EQ(CountSteps(record), 6);  // one blow, and a second for the fall
    EXPECT_TRUE(record.isAttackWin);

    // Skill 2 names no power of its own, so the victim's 100 health is taken by the buff. The
    // round then ends after 2 steps instead of 6, without the second for the fall.
    AddBuff(9, BuffType::Harm, "hurtValue: [1, 100, 9] buffTarget: 1");
    AddSkill(2, "BattleNormalAttack", "attackRange: 50 damageCount: 0 buffId: 9");
    record = Fight({Hero({2})}, {Hero({}, {{BaseEntity::MaxHp, 100}})});
    EXPECT_EQ(CountSteps(record), 2);
    EXPECT_TRUE(record.isAttackWin);
}

TEST_F(PvpTest, TheWinnerStaysAndHisDamageCountsAgain) {
    const JsonValue strong = Hero({1}, {{BaseEntity::Attack, 1000}}), weak = Hero({}, harmless);
    const PvpBattleRecord record = FightCamps({Player({strong})}, {Player({weak}), Player({weak})});
    EXPECT_TRUE(record.isAttackWin);
    EXPECT_THAT(record.attack.killNums, ElementsAre(2));
    // The hero stays on with the damage he has already done. His total is 1000 after the first
    // round and 2000 after the second, and both totals are added to the player's account.
    EXPECT_THAT(record.attack.damages, ElementsAre(Pair("p", 1000 + 2000)));
    EXPECT_EQ(record.defend.LeftPlayers(), 1);
}

TEST_F(PvpTest, EachKindOfBattleHasItsOwnEnd) {
    const JsonValue strong = Player({Hero({1}, {{BaseEntity::Attack, 1000}})}), weak = Player({Hero({1})});
    using List = std::vector<JsonValue>;
    // In the first case the weak attacker falls, then the strong one beats all three defenders: 4
    // rounds. PvpBO stops at two wins of three, and a 1:1 goes to the defender. PvpAllWin ends
    // with the first round that the attacker loses. In the sixth case the attacker wins his only
    // round, but loses the battle because a defender is left over.
    const struct {
        int type, save;
        List attack, defend;
        bool isAttackWin;
        int rounds;
    } cases[] = {
        {PvpBattleType::Pvp, SaveHpWay::SaveHp, {weak, strong}, {strong, weak, weak}, true, 4},
        {PvpBattleType::PvpBO, SaveHpWay::SaveHp, {strong, weak, weak}, {weak, weak, weak}, true, 2},
        {PvpBattleType::PvpBO, SaveHpWay::NotSaveHp, {strong, weak}, {weak, strong}, false, 2},
        {PvpBattleType::PvpAllWin,
         SaveHpWay::NotSaveHp,
         {strong, weak, strong},
         {weak, strong, weak},
         false,
         2},
        {PvpBattleType::PvpAllWin, SaveHpWay::NotSaveHp, {strong, strong}, {weak, weak}, true, 2},
        // One side is left without an opponent.
        {PvpBattleType::Pvp, SaveHpWay::NotSaveHp, {strong}, {weak, weak}, false, 1},
        {PvpBattleType::Pvp, SaveHpWay::NotSaveHp, {weak, weak}, {strong}, true, 1},
        {99, 99, {strong, strong}, {weak, weak}, true, 2},
    };
    for (const auto& battle : cases) {
        play.set_battletype(battle.type);
        play.set_savehpway(battle.save);
        const PvpBattleRecord record = FightCamps(battle.attack, battle.defend);
        int rounds = 0;
        // Each round is expected to give one kill to one of the camps, so the kills of both
        // together count the rounds.
        for (const auto* camp : {&record.attack, &record.defend}) {
            for (int kills : camp->killNums) rounds += kills;
        }
        EXPECT_EQ(record.isAttackWin, battle.isAttackWin) << battle.type << " " << rounds;
        EXPECT_EQ(rounds, battle.rounds) << battle.type;
    }
}

TEST_F(PvpTest, AWaveComesOneByOneAndHasToBeBeatenWhole) {
    play.set_battletype(PvpBattleType::PveWave);
    play.set_entermainhero(EnterMainHero::MineOutEnemyOut);
    const auto fight = [&](int attack, int interval) {
        const JsonValue monster = Hero({}, {{BaseEntity::MaxHp, 100}, {BaseEntity::Attack, 0}});
        const JsonValue wave = JsonValue()
                                   .Add("totalNum", 4)
                                   .Add("intervalTime", interval)
                                   .Add("modelId", 1)
                                   .Add("battleProp", monster.Get("battleProp"));
        const JsonValue hero = Hero({1}, {{BaseEntity::Attack, attack}});
        return FightCamps({Player({hero})}, {JsonValue().Add("wave", wave)});
    };
    // Four monsters give three entries, as the first one is there from the start. An interval of 3
    // seconds is 15 or 16 steps.
    const PvpBattleRecord record = fight(1000, 3);
    EXPECT_THAT(WaveSteps(record), ElementsAre(16, 32, 47));
    EXPECT_TRUE(record.isAttackWin);
    // Without an interval one monster still comes at each step, not all at once.
    EXPECT_THAT(WaveSteps(fight(1000, 0)), ElementsAre(2, 3, 4));
    // The monsters do no harm either, so nobody falls; a wave that isn't beaten counts as a win
    // for the defender.
    EXPECT_FALSE(fight(0, 0).isAttackWin);
}

TEST_F(PvpTest, WithoutEnemiesHeroesWalkOnAndKillTheLord) {
    play.set_roundendcondition(RoundEndCondition::MainHeroDead);
    play.set_entermainhero(EnterMainHero::MineInEnemyIn);
    AddSkill(2, "BattleNormalAttack", "skillPower: 100 attackRange: 2 damageCount: 0");
    const auto player = [&](const JsonValue& hero) {
        JsonValue lord = JsonValue().Add("battleProp", PropList({{BaseEntity::MaxHp, 100}}));
        return Player({hero}).Add("mainHero", lord);
    };
    // One point of health, so that the enemy hero falls at the first blow and the road to the lord
    // is free.
    const JsonValue weak = player(Hero({}, {{BaseEntity::MaxHp, 1}}, 6));
    const PvpBattleRecord record = FightCamps({player(Hero({2}, {}, 6))}, {weak});
    EXPECT_TRUE(record.isAttackWin);
    EXPECT_LT(record.totalTime, 12);
    // A missing lord can't fall.
    EXPECT_FALSE(FightCamps({player(Hero({2}, {}, 6))}, {Player({Hero({}, harmless, 6)})}).isAttackWin);
}

TEST_F(PvpTest, ACampWithoutPlayersIsRefused) {
    EXPECT_ANY_THROW(FightCamps({}, {Player({Hero({1})})}));
    EXPECT_ANY_THROW(FightCamps({Player({Hero({1})})}, {}));
    // A player without heroes is accepted, unlike a camp without players, and loses as attacker.
    EXPECT_FALSE(FightCamps({Player({})}, {Player({Hero({1})})}).isAttackWin);
}

}  // namespace
}  // namespace lordward
