/*
 * Tests what players see of each other and do to each other: pages, rankings, guild names, the
 * talk of made-up players and friendships. Requests go through Ask or Status as the player in
 * `gpId`, and Entry picks one kind of push out of the reply. Join makes another player the current
 * one, so tests with two keep the first id and set `gpId` back when needed. Many tests change the
 * stored data directly through Player or the guild, to reach a state without playing up to it.
 */
#include <set>

#include "net/codes/arena.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "net/codes/social.h"
#include "server/pvp_battles.h"
#include "server/requests/campaign/challenge_test.h"
#include "server/requests/guild/guild.h"

namespace lordward::server {
namespace {

TEST_F(ChallengeRequests, EverybodySeesTheSamePlayer) {
    constexpr int joinGuild = 24705, levels = 2;
    world.options.testers = true;
    ASSERT_EQ(Status(joinGuild), 0);
    const Json said =
        Entry(Ask(NetProtocol::ON_SEND_SOCIETY_CHAT_MSG, {{"msg", "aGk="}}), NetCall::ON_SYNC_MESSAGE)[0];
    const Json page = Entry(Ask(NetProtocol::PLAYER_INFO_DET, {{"targetGpId", gpId}, {"module", 1}}),
                            NetCall::PLAYER_INFO_DES);
    const Json rows =
        Entry(Ask(NetProtocol::GET_COMMON_RANK_INFO, {{"rankType", levels}, {"page", 1}, {"pageNum", 50}}),
              NetCall::RANK_)["rankInfo"];
    const auto row = std::ranges::find_if(rows, [&](const Json& one) { return one["gpId"] == gpId; });
    // Must stop the test here, since the row is dereferenced below.
    ASSERT_NE(row, rows.end());
    // The chat, the page and the ranking are compared with the stored player, so a description
    // that differs in any one of them fails.
    for (const Json& shown : {said, page, *row}) {
        EXPECT_EQ(shown["level"], PlayerLevel(Player(), world));
        EXPECT_EQ(shown["icon"], Player()["icon"]);
        EXPECT_EQ(shown["societyName"], GuildOf({world, gpId, ""})["name"]);
    }
}

class Talk : public ChallengeRequests {
  protected:
    static constexpr int minutes = 20;

    // What made-up players say to all in that time.
    std::vector<std::string> Hear() {
        // Four heartbeats a minute, each 15 seconds after the last: 80 of them cover the twenty
        // minutes.
        constexpr int often = 4, toAll = 1;
        std::vector<std::string> said;
        for (int i = 0; i < minutes * often; ++i) {
            world.clockOffset += 60 / often;
            for (const Json& line : Entry(Ask(NetProtocol::HEART), NetCall::ON_SYNC_MESSAGE)) {
                if (line["type"] == toAll) said.push_back(line["message"]);
            }
        }
        return said;
    }
};

// At least one line a minute on average, and no line twice: the set is as large as the list only
// if there are no duplicates.
TEST_F(Talk, SaysSomethingNewForTwentyMinutes) {
    const std::vector<std::string> said = Hear();
    EXPECT_GE(said.size(), minutes);
    EXPECT_EQ(std::set(said.begin(), said.end()).size(), said.size());
}

TEST_F(Talk, TellsNobodyOfWhatHeMayNotDoYet) {
    const auto broadcasts = [&] { return Ask(NetProtocol::ON_GET_OTHER_MARQUEE_MSG)["data"].size(); };
    EXPECT_EQ(broadcasts(), 2) << "the market and guild wars";
    // Takes the player back to no experience. The broadcasts then fall silent, while the talk
    // still has one to four lines in twenty minutes.
    SetExperience(0);
    EXPECT_EQ(broadcasts(), 0);
    const std::size_t heard = Hear().size();
    EXPECT_TRUE(0 < heard && heard < 5) << "only of battles, not " << heard << " times";
}

TEST_F(ChallengeRequests, ARefusedRequestDoesNothingToOthersEither) {
    const std::string ada = gpId;
    Join("bea");
    const Json before = Player();
    // Bea comes first in the list, so her part is handled before the unknown id spoils the
    // request. The checks below show that her data are unchanged and no notice is left for her.
    const Json asked = {{"friendIds", {gpId, "nobody"}}};
    gpId = ada;
    EXPECT_NE(Status(NetProtocol::ON_FRIEND_ADD, asked), 0);
    EXPECT_EQ(world.players[before["gpId"]], before);
    EXPECT_TRUE(world.news.empty());
}

// Collecting sets the made-up friend's counter to 2. Removal keeps that in "formerFriends" and
// adding him again restores it, so the second collection finds nothing. After PassDay the counter
// is 1 again.
TEST_F(ChallengeRequests, AFriendGivesOnceADayAlsoWhenHeIsAddedAgain) {
    const Json friends = {{"friendIds", {"p1"}}};
    const auto collect = [&] { return Status(NetProtocol::ON_FRIEND_RECEIVE_STRENGTH_ALL); };
    EXPECT_EQ(Status(NetProtocol::ON_FRIEND_ADD, friends), 0);
    EXPECT_EQ(collect(), 0);
    EXPECT_EQ(Status(NetProtocol::ON_FRIEND_DEL, friends), 0);
    EXPECT_EQ(Status(NetProtocol::ON_FRIEND_ADD, friends), 0);
    EXPECT_EQ(collect(), DailyLimit);
    PassDay();
    EXPECT_EQ(collect(), 0);
}

TEST_F(ChallengeRequests, BothNeedRoomForAFriend) {
    constexpr std::size_t most = 30;
    const auto befriend = [&](const Json& others) {
        return Status(NetProtocol::ON_FRIEND_ACCEPT, {{"friendIds", others}});
    };
    // Fills the list with invented ids and empty counters, as only its size matters here.
    const auto fill = [&](std::size_t count) {
        Json& friends = Player()["friends"] = Json::object();
        while (friends.size() < count) friends["friend" + std::to_string(friends.size())] = Json::object();
    };
    const std::string ada = gpId;
    fill(most - 1);
    // From 29 friends, "p1" takes the last place and "p3" finds none. The request still succeeds,
    // because one of the two was added.
    EXPECT_EQ(befriend({"p1", "p3"}), 0);
    EXPECT_EQ(Player()["friends"].size(), most);
    // Json::array makes sure that a single id is sent as a list; braces around one value may be
    // taken for the value itself.
    EXPECT_EQ(befriend(Json::array({"p3"})), 5228);
    Join("bea");
    EXPECT_EQ(befriend(Json::array({ada})), 5229);
    // A request from Ada would normally make the friendship at once. Room is checked before
    // requests are, so her full list still prevents it.
    Player()["friendRequests"].push_back(ada);
    EXPECT_EQ(befriend(Json::array({ada})), 5229) << "also when she has asked";
}

TEST_F(ChallengeRequests, SomebodyIsShownWithTheGuildThatHeIsInNow) {
    constexpr int joinGuild = 24705;
    world.options.testers = true;
    ASSERT_EQ(Status(joinGuild), 0);
    // A reference, so that the changes below reach the stored guild.
    Json& guild = GuildOf({world, gpId, ""});
    // Picks a member other than the player: the comparison is 1 if he stands first and 0 if not.
    // It is a copy, because the member is erased later while his id is still needed.
    const Json other = guild["members"][guild["members"][0]["gpId"] == gpId];
    const auto guildOf = [&](const Json& who) {
        const Json in = {{"targetGpId", who}, {"module", 1}};
        return Entry(Ask(NetProtocol::PLAYER_INFO_DET, in), NetCall::PLAYER_INFO_DES)["societyName"];
    };
    const auto shown = [&] { return guildOf(other["gpId"]); };
    EXPECT_EQ(guildOf("a4"), guild["name"]) << "a fighter of the arena, whom it doesn't list";
    guild["name"] = "Renamed";
    EXPECT_EQ(shown(), "Renamed");
    std::erase_if(guild["members"].get_ref<Json::array_t&>(),
                  [&](const Json& member) { return member["gpId"] == other["gpId"]; });
    EXPECT_EQ(shown(), "");
}

TEST_F(ChallengeRequests, ThePageOfAnOpponentShowsThePowerThatHeHasInTheArena) {
    const Json opponent = Entry(Ask(NetProtocol::ON_GET_ARENA_DATA, {{"isGuide", 0}, {"lastLogTime", 0}}),
                                NetCall::ON_ARENA_DATA)["ranks"][0];
    const Json page =
        Entry(Ask(NetProtocol::PLAYER_INFO_DET, {{"targetGpId", opponent["gpId"]}, {"module", 1}}),
              NetCall::PLAYER_INFO_DES);
    // Without this, the comparison below would also pass if both values were missing or zero.
    EXPECT_GT(page["battleSword"], 0);
    EXPECT_EQ(page["battleSword"], opponent["battleSword"]);
}

TEST_F(ChallengeRequests, ThePageOfAPlayerShowsWhomOneFightsInTheArena) {
    const Json last = Player()["heroInfo"].back()["heroId"];
    // A line-up for the arena's defence with one empty place and the player's last hero. The page
    // shows the stored heroes that are in it, so exactly this one is expected.
    Player()["battleFormationInfo"].push_back(
        {{"playId", 10110101}, {"camp", true}, {"formation", {0, last}}, {"hideIndex", -1}});
    const Json team = Entry(Ask(NetProtocol::PLAYER_INFO_DET, {{"targetGpId", gpId}, {"module", 1}}),
                            NetCall::PLAYER_INFO_DES)["teamInfo"];
    ASSERT_EQ(team.size(), 1U);
    EXPECT_EQ(team[0]["heroId"], last);
}

TEST_F(ChallengeRequests, SomebodysHeroesAreAsStrongAsTheListsTell) {
    for (const Person& person : People()) {
        const Json fighter = PvpPlayer(person, world);
        int power = 0;
        for (const Json& hero : fighter["teamHeros"]) {
            power += PowerOfFighter(hero);
            for (const Json& attribute : hero["battleProp"]) EXPECT_GE(attribute["value"], 0) << person.name;
        }
        // Allows a difference of one per cent of the listed power, such as 120 for 12000.
        EXPECT_NEAR(power, FieldedPower(person), person.battleSword / 100) << person.name;
    }
}

}  // namespace
}  // namespace lordward::server
