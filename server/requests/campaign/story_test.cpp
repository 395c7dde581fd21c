/*
 * Plays story waves through the server's requests and checks both the replies and what the
 * player's data holds afterwards. A fight takes two steps: Start asks for it and returns the
 * battle, and End reports the health left under that battle's id. Where a state would take many
 * fights to reach, a test writes it straight into the player, such as a used-up fight count or a
 * list of won chapters. Those writes depend on the field names and the layout that the requests
 * use.
 */
#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

namespace P = NetProtocol;

struct StoryRequests : ChallengeRequests {
    // The id and the chapter go in last, so they win over given fields of the same name.
    static Json Wave(int id, Json fields = Json::object()) {
        fields.update({{"id", id}, {"parentId", 1101}});
        return fields;
    }
    // Gives null when the reply holds no battle, which is how a refused start shows.
    Json Start(int id) { return Entry(Ask(P::ON_STORY_FIGHT, Wave(id)), NetCall::ON_LOAD_PVP_BATTLE_INFO); }
    // The wave is given apart from the battle, so that a test can report a battle under the wrong
    // wave.
    Json End(int id, const Json& battle, int health) {
        return Ask(P::ON_SERVER_BATTLE_CHECK,
                   Wave(id, {{"remainHp", health}, {"battleId", battle["battleId"]}}));
    }
};

TEST_F(StoryRequests, ALineUpHoldsHeroesOfHisOwn) {
    // A text instead of a list, one hero twice, and two ids that are no heroes of his: saving and
    // recommending must refuse them alike.
    for (const Json& team : {Json("all"), Json({70002, 70002}), Json({79999}), Json({-1})}) {
        EXPECT_EQ(Status(P::ON_UPDATE_EMBATTLE_INFO, Wave(1, {{"team", team}})), BadRequest) << team;
        EXPECT_EQ(Status(P::ON_LIKE_RECOMMEND_EMBATTLE, Wave(1, {{"embattle", team}})), BadRequest) << team;
    }
    EXPECT_EQ(Status(P::ON_UPDATE_EMBATTLE_INFO, Wave(99, {{"team", {70002}}})), BadRequest)
        << "no such wave";
    // Zeros are empty places. The line-up comes back with all six places, but only its two heroes
    // go into the battle.
    EXPECT_EQ(Status(P::ON_UPDATE_EMBATTLE_INFO, Wave(1, {{"team", {70002, 0, 70009, 0, 0, 0}}})), 0);
    EXPECT_EQ(Entry(Ask(P::ON_LOAD_EMBATTLE_INFO, Wave(1)), NetCall::ON_LOAD_EMBATTLE_INFO),
              Json({70002, 0, 70009, 0, 0, 0}));
    EXPECT_EQ(Start(1)["attack"]["playerList"][0]["teamHeros"].size(), 2U);
}

TEST_F(StoryRequests, WhoStandsOnASeventhBaseStaysThereWhileOthersMove) {
    // The request names six places while the stored team has seven, so the last one must survive a
    // save that doesn't mention it.
    Player()["storyTeam"] = {70002, 70003, 0, 0, 0, 0, 70009};
    const auto place = [&](const Json& team) {
        EXPECT_EQ(Status(P::ON_UPDATE_EMBATTLE_INFO, Wave(1, {{"team", team}})), 0);
        return Player()["storyTeam"];
    };
    EXPECT_EQ(place({70003, 70002, 0, 0, 0, 0}), Json({70003, 70002, 0, 0, 0, 0, 70009}));
    // 70009 now stands among the first six, so the seventh place is emptied; otherwise he would
    // stand there twice.
    EXPECT_EQ(place({70003, 70009, 0, 0, 0, 0}), Json({70003, 70009, 0, 0, 0, 0, 0}));
}

TEST_F(StoryRequests, ABattleEndsOnceAndTheBestResultStays) {
    const auto stamina = ItemCount(Player(), 10010);
    // The results rise and then fall, 2, 3, 1 and 0 stars, so the 3 has to outlast two worse ones.
    for (const auto& [health, star] : {std::pair{600, 2}, {1000, 3}, {1, 1}, {0, 0}}) {
        const Json battle = Start(1);
        // A report for the wrong wave mustn't use up the battle, because the right one after it
        // still has to count.
        EXPECT_NE(End(2, battle, health)["sc"], 0) << "that was another wave";
        EXPECT_EQ(Entry(End(1, battle, health), NetCall::ON_BATTLE_END_REWARD)["star"], star);
        EXPECT_EQ(End(1, battle, health)["sc"], BadRequest);
    }
    EXPECT_EQ(Player()["chapterInfo"][0]["waves"], Json::parse(R"([{"id": 1, "star": 3}])"));
    // Four starts at 6 stamina each make 24, the lost fight included; the refused reports cost
    // nothing.
    EXPECT_EQ(ItemCount(Player(), 10010), stamina - 4 * 6);
}

TEST_F(StoryRequests, TheRewardForUsedFightsIsNeverLost) {
    constexpr int fightsLeft = 8819;
    Player()["vipScore"] = 1000000;
    End(1, Start(1), 1000);
    EXPECT_EQ(Status(P::ON_RESET_FIGHT_COUNT, Wave(1)), fightsLeft);
    // Overwrites the count in the first entry, so a real fight has to come before it, on a new day
    // as well.
    const auto useFights = [&] { Player()["chapterFightInfo"][0]["fightCount"] = 10; };
    const auto claim = [&] { return Status(P::ON_GET_CHAPTER_WAVE_REWARD, Wave(1)); };
    const auto reset = [&](bool claimsBefore) {
        const auto gold = ItemCount(Player(), Coins);
        useFights();
        if (claimsBefore) EXPECT_EQ(claim(), 0);
        EXPECT_EQ(Status(P::ON_RESET_FIGHT_COUNT, Wave(1)), 0);
        return ItemCount(Player(), Coins) - gold;
    };
    // Both ways bring 1000 coins: after a claim the reset adds none, and without one the reset
    // pays them itself.
    EXPECT_EQ(reset(true), 1000);
    EXPECT_EQ(reset(false), 1000);

    useFights();
    EXPECT_EQ(claim(), 0);
    PassDay();
    // This reward was claimed before the day ended, so no letter comes; the unclaimed one below
    // arrives by letter.
    EXPECT_FALSE(HasLetter("goals"));
    End(1, Start(1), 1000);
    useFights();
    PassDay();
    EXPECT_TRUE(HasLetter("goals"));
}

TEST_F(StoryRequests, EachWaveOpensWithTheOneBefore) {
    EXPECT_TRUE(Start(2).is_null());
    End(1, Start(1), 1000);
    EXPECT_FALSE(Start(2).is_null());
    const Json nextChapter = {{"id", 1}, {"parentId", 1102}};
    EXPECT_NE(Status(P::ON_STORY_FIGHT, nextChapter), 0);
    // A wave that doesn't exist is a bad request, unlike one that is merely still closed.
    EXPECT_EQ(Status(P::ON_STORY_FIGHT, {{"id", 9}, {"parentId", 1101}}), BadRequest) << "there is none";
}

TEST_F(StoryRequests, AWaveAddedLaterClosesNoHarderChapter) {
    Player()["exp"] = 1000000;
    const Json won = Json::parse(R"([{"id":1,"star":3},{"id":2,"star":3},{"id":3,"star":3}])");
    Player()["chapterInfo"].clear();
    // Three waves are won in each, which leaves 1102 short of its five and so keeps 1202 closed.
    for (const int chapter : {1101, 1102, 1201}) {
        Player()["chapterInfo"].push_back(
            {{"chapterId", chapter}, {"waves", won}, {"recvInfo", Json::array()}});
    }
    const auto fight = [&] { return Status(P::ON_STORY_FIGHT, {{"id", 1}, {"parentId", 1202}}); };
    EXPECT_NE(fight(), 0) << "the second chapter has five waves";
    // 1102 still lacks two waves, but wins in the chapter after it show that he had got past it.
    Player()["chapterInfo"].push_back({{"chapterId", 1103}, {"waves", won}, {"recvInfo", Json::array()}});
    EXPECT_EQ(fight(), 0);
}

TEST_F(StoryRequests, TheFirstChapterBringsItsHeadFrame) {
    for (int wave : {1, 2, 3}) {
        // Checked before each fight, so neither the first nor the second wave may bring the frame.
        EXPECT_TRUE(Player()["unlockIconFrames"].empty());
        End(wave, Start(wave), 1000);
    }
    EXPECT_EQ(Player()["unlockIconFrames"], Json::array({80001}));
}

TEST_F(StoryRequests, HeroesWhomAChapterBansStayAtHome) {
    world.options.veterans = true;  // veterans have all chapters open
    const Json team = {70002, 0, 70009, 0, 0, 0}, dunes = {{"id", 1}, {"parentId", 1107}},
               pass = {{"id", 1}, {"parentId", 1106}};
    const auto place = [&](Json wave, const Json& heroes) {
        wave["team"] = heroes;
        EXPECT_EQ(Status(NetProtocol::ON_UPDATE_EMBATTLE_INFO, wave), 0);
    };
    const auto lineUp = [&](const Json& wave) {
        return Entry(Ask(NetProtocol::ON_LOAD_EMBATTLE_INFO, wave), NetCall::ON_LOAD_EMBATTLE_INFO);
    };
    place(pass, team);
    // 70002 is banned here: his place shows as empty, and nobody else moves up.
    EXPECT_EQ(lineUp(dunes), Json({0, 0, 70009, 0, 0, 0}));
    EXPECT_EQ(lineUp(pass), team);
    place(dunes, {70003, 0, 70009, 0, 0, 0});
    EXPECT_EQ(lineUp(dunes), Json({70003, 0, 70009, 0, 0, 0})) << "others may come in their places";
    // The save for the other chapter must not overwrite the line-up that 70002 belongs to.
    EXPECT_EQ(lineUp(pass), team);
    const Json advice =
        Entry(Ask(NetProtocol::ON_LOAD_RECOMMEND_EMBATTLE, dunes), NetCall::ON_LOAD_RECOMMEND_EMBATTLE);
    EXPECT_EQ(advice.at(0)["embattle"], Json({70003, 70009, 70005, 70001, 70015, 0}));
}

}  // namespace
}  // namespace lordward::server
