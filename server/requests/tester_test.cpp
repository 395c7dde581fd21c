/*
 * Checks that the testers' command and a victory without a battle are refused until the world's
 * `testers` option is on.
 */
#include "server/requests/challenge_test.h"

namespace lordward::server {
namespace {

TEST_F(ChallengeRequests, OnlyTestersMayCommand) {
    const Json command = {{"module", "addBag"}, {"type", 10000}, {"num", 500}};
    const Json victory = {{"id", 1}, {"parentId", 1101}, {"remainHp", 100}};
    EXPECT_NE(Status(NetProtocol::ON_CHEAT, command), 0);
    EXPECT_NE(Status(NetProtocol::ON_SERVER_BATTLE_CHECK, victory), 0);
    // The refused command must not have added its 500; after the allowed one there are 1500.
    EXPECT_EQ(ItemCount(Player(), 10000), 1000);

    world.options.testers = true;
    EXPECT_EQ(Status(NetProtocol::ON_CHEAT, command), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SERVER_BATTLE_CHECK, victory), 0);
    EXPECT_EQ(ItemCount(Player(), 10000), 1500);
}

}  // namespace
}  // namespace lordward::server
