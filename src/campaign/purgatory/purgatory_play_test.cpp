/*
 * Plays a purgatory battle through the real windows, from the map to the running fight, and then
 * checks the first hero's values.
 */
#include "base_entity.pb.h"
#include "battle/agent_manager.h"
#include "battle/units/agents.h"
#include "campaign/challenge_test.h"

namespace lordward {
namespace {

struct PurgatoryPlay : ChallengeTest {
    // Alters the player's data before the play; the last check is about this power.
    PurgatoryPlay() : ChallengeTest([](server::Json& player) { player["mainHeroInfo"]["powerStar"] = 3; }) {}
};

// The server's reply to this battle's start lacks the heroes' values, which other battles bring.
TEST_F(PurgatoryPlay, HeroesAreAsStrongAsElsewhere) {
    // Starting from the map makes the script pass through Fight, which sets the boss that the
    // battle needs.
    EXPECT_EQ(Play("open PurgatoryMapPanel\nsleep 1\ntap bosses_0\nsleep 1\ntap fightBtn\nwait startBtn 60\n"
                   "sleep 1\ntap startBtn\nsleep 1\ntap confirmBtn\nwait stopBtn 10\nsleep 3\n"),
              0);
    const auto& heroes = BattleManager::Instance().agentManager->GetAgentList(AgentType::HERO);
    // Stops the test here if there are no heroes, since front() needs one.
    ASSERT_FALSE(heroes.empty());
    const Agents& hero = *heroes.front();
    EXPECT_FLOAT_EQ(hero.baseBattleProp.CritDamage(), 1.5f);
    EXPECT_GT(hero.GetAttack(), hero.baseBattleProp.Attack()) << "the lord's power";
}

}  // namespace
}  // namespace lordward
