/*
 * Plays the competition through its requests, with numeric codes as a client would send them, and
 * reads the pushed replies back with Entry. Time is the main tool: EnterPeakStage puts the world
 * into a stage, and peakOffset carries it past the end of a season. Some tests also write scores,
 * strengths or spent fights straight into the player's data, or ask PeakBracket for pairings and
 * results. The first tests cover the fights for points, the later ones mainly finals, bets,
 * champions and prizes.
 */
#include <gtest/gtest.h>

#include "net/codes/arena.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "net/codes/social.h"
#include "pvp/pvp_constants.h"
#include "server/peak/bracket.h"
#include "server/peak/season.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

struct PeakGameRequests : ChallengeRequests {
    PeakGameRequests() {
        // One hero stands in each half of the ten places, which makes the two teams that the tests
        // count on.
        Player()["battleFormationInfo"].push_back({{"playId", 10111101},
                                                   {"camp", false},
                                                   {"formation", {70002, 0, 0, 0, 0, 70003, 0, 0, 0, 0}},
                                                   {"hideIndex", -1}});
        for (Json& item : Player()["bagInfo"]) item["num"] = 1000;
        // These 500 coins are the start of the sums in the bet tests, as in 500 - 50 + 100 = 550.
        Player()["bagInfo"].push_back({{"type", 10069}, {"num", 500}});
        EnterPeakStage(world, ScorePhase);
    }
    Json Opponents(int code = 25000) { return Entry(Ask(code), 65000); }
    std::int64_t Coins() { return ItemCount(Player(), 10069); }
    std::string Group() { return Entry(Ask(25012), 65006)["groupName"]; }
    Json Bracket(const std::string& group) {
        return Entry(Ask(25006, {{"groupName", group}, {"step", 0}}), 65003);
    }
};

TEST_F(PeakGameRequests, AfterThreeFightsAgainstOneRivalAVictoryCountsLess) {
    std::int64_t score = 0;
    std::vector<std::int64_t> points;
    for (int fight = 0; fight < 4; ++fight) {
        Json offers = Json::array({{{"gpId", "r5"}}});
        Opponents();
        // The offers are replaced after the server has made its own, since a rival who isn't
        // offered can't be fought.
        Player()["peakGame"]["offers"] = offers;
        const Json start = Ask(25002, {{"targetGpId", "r5"}});
        const Json battle = Entry(start, NetCall::ON_LOAD_PVP_BATTLE_INFO);
        EXPECT_EQ(battle["attack"]["playerList"].size(), 2U);
        EndPvpBattle(start);
        const std::int64_t now = Opponents()["myScore"];
        // exchange returns the old total and stores the new one, so totals of 60, 120, 180 and 225
        // give 60, 60, 60 and 45.
        points.push_back(now - std::exchange(score, now));
    }
    EXPECT_EQ(points, (std::vector<std::int64_t>{60, 60, 60, 45}));
    const Json log = Entry(Ask(24103, {{"lastLogTime", 0}}), 60001);
    ASSERT_EQ(log.size(), 4U);
    EXPECT_EQ(Entry(Ask(24104, {{"id", log[0]["id"]}}), NetCall::ON_ARENA_LOG)["isVideo"], 1);
    EXPECT_EQ(Status(25004, {{"id", 2}}), 0);
    EXPECT_EQ(Status(25004, {{"id", 2}}), AlreadyReceived);
}

TEST_F(PeakGameRequests, OnlyOnePlayerIsTheFirst) {
    const auto enter = [&](int score) {
        Opponents();
        Player()["peakGame"]["score"] = score;
        return Opponents()["myRank"];
    };
    const std::string ada = gpId;
    EXPECT_EQ(enter(50000), 1);
    Join("bea");
    EXPECT_EQ(enter(60000), 1);
    // Ada's rank is read from the world without a request of hers, so bea's higher score must have
    // moved her down already.
    EXPECT_EQ(world.players[ada]["peakGame"]["scoreRank"], 2) << "also when she doesn't look again";
    const std::string bea = gpId;
    Join("cid");
    EXPECT_NE(enter(60000), world.players[bea]["peakGame"]["scoreRank"]) << "with the same score";
}

TEST_F(PeakGameRequests, OthersAreOthersAlsoWithoutAScore) {
    Json before = Opponents()["enemyInfo"];
    for (int i = 0; i < 20; ++i) {
        // A new offer has other rivals after a fight, too, as long as fights are left today.
        EndPvpBattle(Ask(25002, {{"targetGpId", before[0]["gpId"]}}));
        const Json now = Opponents(25001)["enemyInfo"];
        for (const Json& rival : now) {
            EXPECT_TRUE(std::ranges::none_of(
                before, [&](const Json& known) { return known["gpId"] == rival["gpId"]; }));
        }
        before = now;
    }
}

TEST_F(PeakGameRequests, HoweverStrongThePlayerIsHisRivalsAreNearlyAsStrong) {
    for (Json& hero : Player()["heroInfo"]) hero["battleSword"] = 50000;  // the line-up has two of them
    const Json rivals = Opponents()["enemyInfo"];
    for (const Json& rival : rivals) {
        const std::int64_t power = rival["battleSword"];
        // The line-up is worth 2 * 50000 = 100000, so rivals must have more than 60% of it and
        // stay below it.
        EXPECT_GT(power, 60000);
        EXPECT_LT(power, 100000);
        const Json battle =
            Entry(Ask(25002, {{"targetGpId", rival["gpId"]}}), NetCall::ON_LOAD_PVP_BATTLE_INFO);
        const Json& teams = battle["defend"]["playerList"];
        // The strength shown before the fight must be shared out between the two teams without
        // loss.
        EXPECT_EQ(NumberOf(teams[0], "battleSword") + NumberOf(teams[1], "battleSword"), power);
    }
    const Json page =
        Entry(Ask(NetProtocol::GET_COMMON_RANK_INFO, {{"rankType", 18}, {"page", 1}, {"pageNum", 50}}),
              NetCall::RANK_);
    for (const Json& row : page["rankInfo"]) {
        if (row["gpId"] != gpId) EXPECT_GT(row["battleSword"], 60000) << "also who wasn't met";
    }
}

TEST_F(PeakGameRequests, AFightCostsOneOfTheDay) {
    const std::string somebody = Opponents()["enemyInfo"][0]["gpId"];
    EXPECT_NE(Status(25002, {{"targetGpId", "r999"}}), 0) << "he wasn't offered";
    // Five fights use up the day, so the next is refused with 4404 until 25003 has bought one
    // more.
    Player()["scoreArena"]["fightCount"] = 5;
    EXPECT_EQ(Status(25002, {{"targetGpId", somebody}}), 4404) << "more can be bought";
    EXPECT_EQ(Entry(Ask(25003), 65000)["buyCount"], 1);
    EXPECT_EQ(Status(25002, {{"targetGpId", somebody}}), 0);
    EnterPeakStage(world, Draw);
    EXPECT_NE(Status(25002, {{"targetGpId", somebody}}), 0);
}

// The rounds have 16, 8, 4, 2, 1 and 1 matches. The player is in them as long as he wins.
TEST_F(PeakGameRequests, TheFinalsPassRoundByRound) {
    // Running totals, one for each stage from Draw on: 16 until the first round is over, 16 + 8 =
    // 24, then 28 and 30. The last two matches appear together, as both take their players from
    // the round of two, and the total stays at 32.
    const std::size_t matches[] = {16, 16, 24, 28, 30, 32, 32, 32};
    for (int stage = Draw; stage <= Champion; ++stage) {
        EnterPeakStage(world, stage);
        const std::string group = Group();
        ASSERT_FALSE(group.empty());
        const Json bracket = Bracket(group);
        std::size_t count = 0;
        const auto check = [&](const Json& rounds) {
            for (const Json& round : rounds) {
                for (const Json& match : round["groupInfo"]) {
                    // A match is open exactly as long as the stage hasn't passed the step of its
                    // round.
                    EXPECT_EQ(match["isWin"] == -1, round["step"] >= stage) << stage;
                    ++count;
                }
            }
        };
        for (const Json& quarter : bracket["groupBattleInfo"]) check(quarter["teamInfo"]);
        check(bracket["championInfo"]);
        EXPECT_EQ(count, matches[stage - Draw]) << stage;
        const bool isIn = bracket["myTeamId"] > 0;
        EXPECT_EQ(Status(25005, {{"heroId", 70001}}) == 0, isIn)
            << "only who has an opponent can ban him a hero";
    }
    const Json champions = Entry(Ask(25010), 65005);
    EXPECT_FALSE(champions["currInfo"].empty());
    // The second id gets a leading zero. It must count as the same season both times, or the
    // honour could be claimed again under another spelling.
    for (const auto& [champion, zeros] : {std::pair{0, ""}, {1, "0"}}) {
        const std::string id = champions["historyInfo"][champion]["id"];
        const Json honour = {{"type", 2}, {"id", zeros + id}, {"isHistory", 1}};
        EXPECT_EQ(Status(25011, honour), 0);
        EXPECT_EQ(Status(25011, honour), AlreadyReceived) << honour["id"];
    }
}

TEST_F(PeakGameRequests, ARoundIsToldWhenItBegins) {
    world.isConnected = [](const auto&) { return true; };
    EnterPeakStage(world, Last32);
    // Twenty seconds before the stage ends, a request makes the server plan the announcement in
    // world.later. Then the time passes and the test runs the planned events itself.
    world.clockOffset += PeakNow(world).end - world.Now() - 20;
    Ask(NetProtocol::HEART);
    world.clockOffset += 20;
    // exchange empties the list first, so events that plan others don't change the list being run
    // through.
    for (const auto& event : std::exchange(world.later, {})) event.happen(world);
    ASSERT_FALSE(world.news.empty());
    EXPECT_EQ(Entry(world.news.back().second, NetCall::ON_SYNC_MESSAGE)[0]["processStatus"], int{Last16});
}

TEST_F(PeakGameRequests, AllWhoPlayHereSeeTheSameFinals) {
    const std::string ada = gpId;
    const Json lineUps = Player()["battleFormationInfo"];
    Opponents();
    Join("bea");
    // The fixture has given this line-up to the first player alone, so bea gets a copy of it.
    Player()["battleFormationInfo"] = lineUps;
    Opponents();
    EnterPeakStage(world, Champion);
    const Json seen = Bracket(Group());
    EXPECT_NE(seen.dump().find(ada), std::string::npos);
    EXPECT_NE(seen.dump().find(gpId), std::string::npos);
    gpId = ada;
    EXPECT_EQ(Bracket(Group()), seen);
}

TEST_F(PeakGameRequests, WhoIsFarStrongerWinsTheFinals) {
    for (Json& hero : Player()["heroInfo"]) {
        for (Json& entry : hero["battleProp"]) entry["value"] = 1000 * entry["value"].get<double>();
    }
    EnterPeakStage(world, Champion);
    const std::string group = Group();
    Session session{world, gpId, "en"};
    EXPECT_EQ(PeakBracket(session, group).back().Winner(), gpId);
}

TEST_F(PeakGameRequests, AFormerChampionStaysAsHeWas) {
    const auto champions = [&] { return Entry(Ask(25010), 65005); };
    // In the first season a rival wins, in the second the player, so both kinds of champion are
    // covered.
    for (const bool isPlayer : {false, true}) {
        if (isPlayer) {
            Player()["peakGame"]["score"] = 60000;  // enough for the kings
            for (Json& hero : Player()["heroInfo"]) {
                for (Json& entry : hero["battleProp"]) entry["value"] = 1000 * entry["value"].get<double>();
            }
        }
        Opponents();
        EnterPeakStage(world, Champion);
        const Json champion = champions()["currInfo"];
        EXPECT_EQ(champion["gpId"] == gpId, isPlayer);
        world.peakOffset += PeakNow(world).end - world.Now();
        Ask(NetProtocol::HEART);
        // The player's strength is changed after the season has ended. If he won, a champion put
        // together anew from his present data would differ from the one seen before.
        const int power = isPlayer ? 90000 : 50000;
        for (Json& hero : Player()["heroInfo"]) hero["battleSword"] = power;
        Player()["battleSword"] = 2 * power;
        EXPECT_EQ(champions()["historyInfo"][0], champion);
    }
    const std::string season = std::to_string(PeakNow(world).season - 1);
    // Removes the kept champions and leaves just an id under titles, so WinnerOf has to build the
    // champion from that.
    world.peakFinals.update({{"titles", {{season, gpId}}}, {"champions", nullptr}});
    EXPECT_EQ(champions()["historyInfo"][0]["gpId"], gpId) << "an older server kept no more";
}

TEST_F(PeakGameRequests, AWonBetPaysTwice) {
    EnterPeakStage(world, Last32);
    std::int64_t coins = Coins();
    // Bets on the attacker in 16 matches of each group: 32 bets of 10, which the 500 coins cover.
    for (const std::string group : {"king", "master"}) {
        Session session{world, gpId, "en"};
        for (const PeakMatch& match : PeakBracket(session, group)) {
            if (match.stage != Last32) continue;
            const Json bet = {
                {"groupName", group}, {"teamId", match.id}, {"targetGpId", match.attacker}, {"betNum", 10}};
            EXPECT_EQ(Status(25008, bet), 0);
            EXPECT_NE(Status(25008, bet), 0) << "one bet on each match";
        }
    }
    EXPECT_NE(Status(25008, {{"groupName", "king"}, {"teamId", 9}, {"targetGpId", "r1"}, {"betNum", 5}}), 0);
    coins -= 32 * 10;
    EXPECT_EQ(Coins(), coins);
    EnterPeakStage(world, Last16);
    const Json bets = Entry(Ask(25009, {{"count", 20}, {"lastLoadTime", 0}}), 65004);
    // More than the 20 that ForgetOldBets keeps: none was settled while bets were being placed, so
    // none could go.
    EXPECT_EQ(bets.size(), 32U);
    for (const Json& bet : bets) {
        EXPECT_NE(bet["isWin"], -1);
        // As the bets are all on attackers, isWin 1 means a won bet: 10 brings 20.
        EXPECT_EQ(bet["winNum"], bet["isWin"] == 1 ? 20 : 0);
        coins += bet["winNum"].get<int>();
        EXPECT_EQ(Status(24104, {{"id", bet["logId"]}}), 0);
    }
    EXPECT_EQ(Coins(), coins);
    Ask(25009, {{"count", 20}, {"lastLoadTime", 0}});
    EXPECT_EQ(Coins(), coins) << "it is paid once";
}

TEST_F(PeakGameRequests, WinningsComeByMailToWhoDoesSomethingElse) {
    EnterPeakStage(world, Last32);
    Session session{world, gpId, "en"};
    const PeakMatch match = PeakBracket(session, "king")[0];
    // The same round is played twice with a bet on the other side, so exactly one of the two bets
    // wins, whoever that is.
    for (const std::string& player : {match.attacker, match.defender}) {
        // Without this the second bet would be refused as another one on the same match.
        Player()["peakBets"] = Json::array();
        EnterPeakStage(world, Last32);
        Ask(25008, {{"groupName", "king"}, {"teamId", match.id}, {"targetGpId", player}, {"betNum", 50}});
        EnterPeakStage(world, Last16);
        Ask(NetProtocol::HEART);
    }
    // 500 less two stakes of 50: the winnings are in the mail and not in the bag.
    EXPECT_EQ(Coins(), 400);
    EXPECT_EQ(Player()["mails"].size(), 3U) << "one, beside those that everybody gets";
    EXPECT_EQ(Player()["mails"].back()["rewardInfo"][0]["num"], 100);
}

TEST_F(PeakGameRequests, ABetOnTheFinalIsPaidWhenTheNextSeasonHasBegun) {
    EnterPeakStage(world, Champion);
    Session session{world, gpId, "en"};
    const PeakMatch match = PeakBracket(session, "king").back();
    // The final was played out above to learn its winner. Going back works because the same match
    // ends the same way again.
    EnterPeakStage(world, ThirdPlace);  // by now both finalists are known
    const Json bet = {
        {"groupName", "king"}, {"teamId", match.id}, {"targetGpId", match.Winner()}, {"betNum", 50}};
    EXPECT_EQ(Status(25008, bet), 0);
    EnterPeakStage(world, Champion);
    world.peakOffset += PeakNow(world).end - world.Now();
    const Json paid = Entry(Ask(25009, {{"count", 20}, {"lastLoadTime", 0}}), 65004)[0];
    EXPECT_EQ(paid["winNum"], 100);
    EXPECT_EQ(Coins(), 550);
    // The season of the match is over, so the recording is found through the bet and not in the
    // current bracket.
    const auto watch = [&] { return Entry(Ask(24104, {{"id", paid["logId"]}}), NetCall::ON_ARENA_LOG); };
    EXPECT_EQ(watch(), watch()) << "it is the same fight each time";
}

TEST_F(PeakGameRequests, TheOwnMatchIsWatchedAsItWasFought) {
    EnterPeakStage(world, Last32);
    const std::string group = Group();
    const int match = Bracket(group)["myTeamId"];
    // The logId is made of season, group and match: match 7 of the masters in season 30 has 30507.
    const std::int64_t id = PeakNow(world).season * 1000 + (group == "king" ? 0 : 500) + match;
    EnterPeakStage(world, Last16);
    const auto watch = [&] { return Entry(Ask(24104, {{"id", id}}), NetCall::ON_ARENA_LOG); };
    const auto look = [&] {
        return Entry(Ask(25007, {{"groupName", group}, {"teamId", match}}), NetCall::GET_OUT_GAME_MATCH_INFO);
    };
    const Json before = watch(), shown = look();
    // The heroes change after the match, so both views must rest on what they were when it was
    // fought.
    for (Json& hero : Player()["heroInfo"]) hero["level"] = 99;
    EXPECT_EQ(watch(), before);
    EXPECT_EQ(look(), shown);
}

TEST_F(PeakGameRequests, WhoHasFoughtForAPlaceIsPaidAlsoWhenHeIsAwayAtTheEnd) {
    EndPvpBattle(Ask(25002, {{"targetGpId", Opponents()["enemyInfo"][0]["gpId"]}}));
    // lastTime 0 asks for letters of any age, so the difference between two calls is the number of
    // new ones.
    const auto letters = [&] {
        return Entry(Ask(NetProtocol::ON_LOAD_MAIL, {{"lastTime", 0}}), NetCall::ON_MAIL_DATA).size();
    };
    const std::size_t before = letters();
    world.peakOffset += 20 * 3600;
    Ask(NetProtocol::HEART);
    EXPECT_EQ(letters(), before) << "a day brings one prize, however often he looks";
    world.peakOffset += 2 * 86400;
    Ask(NetProtocol::HEART);
    EXPECT_EQ(letters(), before + 3) << "for the place, the division and the finals";
}

}  // namespace
}  // namespace lordward::server
