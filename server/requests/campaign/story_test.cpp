#include <gtest/gtest.h>

#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

using StoryRequests = ChallengeRequests;

TEST_F(StoryRequests, HeroesWhomAChapterBansStayAtHome) {
    const Json team = {70002, 0, 70009}, dunes = {{"id", 1}, {"parentId", 1107}},
               pass = {{"id", 1}, {"parentId", 1106}};
    Ask(NetProtocol::ON_UPDATE_EMBATTLE_INFO, {{"id", 1}, {"parentId", 1106}, {"team", team}});
    const auto lineUp = [&](const Json& wave) {
        return Entry(Ask(NetProtocol::ON_LOAD_EMBATTLE_INFO, wave), NetCall::ON_LOAD_EMBATTLE_INFO);
    };
    EXPECT_EQ(lineUp(dunes), Json({0, 0, 70009}));
    EXPECT_EQ(lineUp(pass), team);
}

}  // namespace
}  // namespace lordward::server
