/*
 * Sends the testers' commands as a client would and looks at what they change in the player and
 * the world. One test covers the `testers` option itself, the other goes through peak stages,
 * rankings, chaos and guilds.
 */
#include "net/codes/activities.h"
#include "net/codes/campaign.h"
#include "net/codes/player.h"
#include "server/peak/season.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

TEST_F(ChallengeRequests, OnlyTestersMayCommand) {
    const Json command = {{"module", "addBag"}, {"type", 10000}, {"num", 500}};
    // It has no `battleId`, which marks it as a victory without a battle.
    const Json victory = {{"id", 1}, {"parentId", 1101}, {"remainHp", 100}};
    EXPECT_NE(Status(NetProtocol::ON_CHEAT, command), 0);
    EXPECT_NE(Status(NetProtocol::ON_SERVER_BATTLE_CHECK, victory), 0);
    EXPECT_EQ(ItemCount(Player(), 10000), 1000);

    world.options.testers = true;
    EXPECT_EQ(Status(NetProtocol::ON_CHEAT, command), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SERVER_BATTLE_CHECK, victory), 0);
    EXPECT_EQ(ItemCount(Player(), 10000), 1500);
}

TEST_F(ChallengeRequests, TestersPassTheSeasons) {
    constexpr int joinGuild = 24705;
    EXPECT_NE(Status(joinGuild), 0);
    world.options.testers = true;
    // Sends one command with its own fields beside the `module` name and returns the status, 0 for
    // success.
    const auto command = [&](const char* module, Json fields = Json::object()) {
        fields["module"] = module;
        return Status(NetProtocol::ON_CHEAT, fields);
    };
    EnterPeakStage(world, ScorePhase);
    // With -1 no stage is asked for, so the one after ScorePhase must follow.
    EXPECT_EQ(command("summitBattle", {{"processStatus", ScorePhase}, {"betStatus", -1}}), 0);
    EXPECT_EQ(PeakNow(world).stage, Draw);
    EXPECT_EQ(command("summitBattle", {{"processStatus", -1}, {"betStatus", Final}}), 0);
    EXPECT_EQ(PeakNow(world).stage, Final);

    // Set to something other than 0 first, so that the reset shows.
    Player()["scoreArena"]["fightCount"] = 5;
    EXPECT_EQ(command("resetScoreMatch"), 0);
    EXPECT_EQ(Player()["scoreArena"]["fightCount"], 0);

    // There is no such ranking until a week has been settled; the same request must work right
    // after that.
    EXPECT_NE(Status(NetProtocol::GET_SEVEN_RANK, {{"rankType", 7}}), 0);
    EXPECT_EQ(command("settleServerRank"), 0);
    EXPECT_EQ(Status(NetProtocol::GET_SEVEN_RANK, {{"rankType", 7}}), 0);

    EXPECT_EQ(command("chaotic"), 0);
    EXPECT_EQ(Player()["chaoticRealmInfo"][0]["waves"][0]["star"], 3);

    EXPECT_EQ(Status(joinGuild), 0);
    EXPECT_NE(Player()["societyId"], "");
    EXPECT_NE(Status(joinGuild), 0) << "one guild is enough";
}

}  // namespace
}  // namespace lordward::server
