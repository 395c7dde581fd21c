/*
 * Plays a client's requests for the arena, its star tasks, mirrors and team fights against a world
 * of players, and checks the replies, the stored data and the news for others. The fixture below
 * loads the arena before a test begins. Requests go out as the player whose id is in gpId, so a
 * test changes sides by setting it or by joining anew. Time passes through world.clockOffset, and
 * planned events wait in world.later until a test runs them. Many tests write the player's data
 * directly to reach a state quickly.
 */
#include "net/codes/arena.h"

#include <gtest/gtest.h>

#include <set>

#include "game_config_hero.pb.h"
#include "game_config_mirror_trial.pb.h"
#include "game_config_star_buff.pb.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "net/codes/social.h"
#include "pvp/pvp_constants.h"
#include "pvp/pvp_world.h"
#include "server/arena_ladder.h"
#include "server/challengers.h"
#include "server/hero_growth.h"
#include "server/line_ups.h"
#include "server/requests/arena/arena.h"
#include "server/requests/campaign/challenge_test.h"
#include "server/table_rows.h"
#include "server/team_rooms.h"

namespace lordward::server {
namespace {

struct ArenaRequests : ChallengeRequests {
    ArenaRequests() { Data(); }

    // Returns the arena's part of the reply by value, so a reference into it does not outlive the
    // statement.
    Json Data() {
        return Entry(Ask(NetProtocol::ON_GET_ARENA_DATA, {{"isGuide", 0}, {"lastLogTime", 0}}),
                     NetCall::ON_ARENA_DATA);
    }
    // Hides the SaveLineUp of the base, which takes a playId. Tests of other battles must
    // therefore name ChallengeRequests::SaveLineUp in full. In a formation, 0 leaves a place
    // empty.
    int SaveLineUp(bool isDefence, const Json& formation) {
        return Status(
            NetProtocol::TEAM_EMBATTLE_SAVE,
            {{"playId", PvpPlayId::Arena}, {"camp", isDefence}, {"formation", formation}, {"hideIndex", -1}});
    }
    // Loads the arena first, so the target is the first of the opponents offered now. The result
    // is the status from EndPvpBattle, which also carries the refusal when the attack could not
    // begin.
    int Fight(bool isWin) {
        return EndPvpBattle(Ask(NetProtocol::ON_ARENA_BATTLE, {{"targetGpId", Data()["ranks"][0]["gpId"]}}),
                            isWin);
    }
    // Gives the player six heroes such as players have when the arenas open.
    void GrowTeam() {
        SetExperience(36200);
        Json& player = Player();
        // The old heroes must go first, else the new ones would be added to them and could hold
        // one hero twice.
        player["heroInfo"].clear();
        for (int id : {70033, 70006, 70009, 70029, 70003, 70001}) {
            const auto row = Row<GameConfigHero>(world, [&](const auto& hero) { return hero.id() == id; });
            player["heroInfo"].push_back(GrownHero(world, row, 18, 2, 2));
        }
        CountHeroes(world, player);
    }
    // Whether the attacker wins, computed as the client does.
    bool Wins(const Json& attacker, const Json& defender) const {
        // Each fight gets its own world, so nothing of an earlier fight reaches the next one. The
        // rules and the time limit set here decide the winner along with the tables.
        PvpWorld arena;
        arena.play.set_roundendcondition(RoundEndCondition::MainHeroDead);
        arena.play.set_entermainhero(EnterMainHero::MineInEnemyIn);
        arena.timeout = 90;
        arena.tables.skills = Rows<GameConfigSkill>(world);
        arena.tables.levels = Rows<GameConfigSkillLevel>(world);
        arena.tables.buffs = Rows<GameConfigBuff>(world);
        arena.tables.talents = Rows<GameConfigTalentLevel>(world);
        // The battle code reads another JSON type than the server's, so the fighters pass through
        // text.
        const auto read = [](const Json& json) { return JsonUtility::ToObject(json.dump()); };
        return arena.FightCamps({read(attacker)}, {read(defender)}).isAttackWin;
    }
};

TEST_F(ArenaRequests, TheFirstAttackBeginsWithTheDefendersWhomHeHasJustChosen) {
    const Json defence = {
        {"playId", PvpPlayId::Arena}, {"camp", true}, {"formation", {0, 70002}}, {"hideIndex", -1}};
    // The change is read from the last notice of the reply. The request saved camp true, the
    // defence, yet the notice must hold camp false, the attack, with the same heroes.
    const Json told = Ask(NetProtocol::TEAM_EMBATTLE_SAVE, defence)["notifyList"].back()["data"];
    EXPECT_EQ(told["battleFormationInfo"][0]["camp"], false);
    EXPECT_EQ(told["battleFormationInfo"][0]["formation"], defence["formation"]);
}

TEST_F(ArenaRequests, ALineUpHoldsOwnHeroesOnOpenPlaces) {
    // In turn: a hero on the first place, one hero twice, a hero he does not have, nobody at all,
    // and text in place of a list. The first place is closed, while the second takes the same
    // 70002 below.
    for (const Json& wrong :
         {Json{70002}, Json{0, 70002, 70002}, Json{0, 79999}, Json{0, 0}, Json("70002")}) {
        EXPECT_EQ(SaveLineUp(false, wrong), BadRequest) << wrong;
    }
    // Also shows that none of the refused line-ups was stored.
    EXPECT_EQ(Fight(true), BadRequest) << "nobody stands there";
    EXPECT_EQ(SaveLineUp(false, {0, 70002, 0, 70003}), 0);
    EXPECT_EQ(Fight(true), 0);
}

TEST_F(ArenaRequests, OnlyAVictoryRaisesTheRankAndFightsRunOut) {
    SaveLineUp(false, {0, 70002});
    const int rank = Player()["currentArenaRank"];
    // This defeat counts as a fight too. With the victory below and three more, five are used up,
    // so the sixth is refused with 4404 until one is bought.
    Fight(false);
    EXPECT_EQ(Player()["currentArenaRank"], rank);
    Fight(true);
    // A smaller number is a better rank.
    EXPECT_LT(Player()["currentArenaRank"], rank);
    for (int i = 0; i < 3; ++i) Fight(true);
    EXPECT_EQ(Fight(true), 4404);
    EXPECT_EQ(Status(NetProtocol::ON_BUY_ARENA_COUNT), 0);
    EXPECT_EQ(Fight(true), 0);
    // Five fights and the bought one. The refused attack must leave no log.
    EXPECT_EQ(Data()["arenaLogs"].size(), 6U);

    const Json step = {{"eventId", 6}, {"gear", 1}};
    EXPECT_EQ(Status(NetProtocol::ON_ARENA_REWARD_RANK, step), 0);
    EXPECT_EQ(Status(NetProtocol::ON_ARENA_REWARD_RANK, step), AlreadyReceived);
    EXPECT_EQ(Status(NetProtocol::ON_ARENA_REWARD_RANK, {{"eventId", 6}, {"gear", 5}}), BadRequest);
    // The new day is worked out at the login that follows, which must therefore come before the
    // checks.
    world.clockOffset += 86400;
    Ask(NetProtocol::GET_USER_INFO, {{"areaId", 1}});  // the player was offline at midnight
    EXPECT_EQ(Data()["battleTimes"], 5);
    EXPECT_EQ(Player()["arenaDailyBattleReward"]["recvInfo"].size(), 0U);
}

// The battle power that players see leaves out skills and lords, so these must be about the same on both
// sides.
TEST_F(ArenaRequests, MostOfThoseALittleWeakerAreBeaten) {
    GrowTeam();
    const Json fighter = PvpPlayer(Player(), ArenaLineUp(Player(), false), world);
    int fights = 0, won = 0;
    for (const Person& person : Challengers()) {
        // The weaker one's share of the player's power: against 1000, those from 850 to 950 are
        // fought.
        const double share = double(PowerOf(person, world)) / fighter["battleSword"].get<double>();
        if (share < 0.85 || share > 0.95) continue;
        ++fights;
        won += Wins(fighter, PvpPlayer(person, world));
    }
    // More than half must be won. If nobody were within the range, 0 > 0 would fail as well, so
    // the test cannot pass without a fight.
    EXPECT_GT(2 * won, fights);
}

TEST_F(ArenaRequests, WhoIsNearTheTopMeetsAllWhoStandAbove) {
    // The player's rank, then the ranks offered to him, from the worst to the best. His own is
    // left out: at rank 3 he sees 5, 4, 2 and 1.
    const std::vector<std::pair<int, std::vector<int>>> offers = {
        {1, {5, 4, 3, 2}}, {2, {5, 4, 3, 1}}, {3, {5, 4, 2, 1}}, {5, {4, 3, 2, 1}}};
    for (const auto& [own, expected] : offers) {
        Player()["currentArenaRank"] = own;
        std::vector<int> ranks;
        // Kept in a variable, as a loop over Data()["ranks"] could run over a part of a temporary
        // that is already gone.
        const Json data = Data();
        for (const Json& opponent : data["ranks"]) ranks.push_back(opponent["rank"]);
        EXPECT_EQ(ranks, expected) << own;
    }
}

TEST_F(ArenaRequests, OthersComeForTheRankOfWhoHasNeverSavedADefence) {
    const int rank = 100;
    Player()["currentArenaRank"] = rank;
    Ask(NetProtocol::HEART);
    // Four heartbeats, 1500 seconds apart, give others 6000 seconds to come. The player himself
    // attacks nobody, so the logs hold just their challenges.
    for (int i = 0; i < 4; ++i) {
        world.clockOffset += 1500;
        Ask(NetProtocol::HEART);
    }
    EXPECT_GT(Player()["currentArenaRank"], rank);
    EXPECT_EQ(Player()["arenaRankDecRedPoint"], 1);
    const Json logs = Data()["arenaLogs"];
    // isWin is told from the attacker's side, so 1 in a challenge by another means that the player
    // lost.
    const auto lost = std::ranges::find_if(logs, [](const Json& log) { return log["isWin"] == 1; });
    // Stops here if there is no such log, since the next line reads through the iterator.
    ASSERT_NE(lost, logs.end());
    // Ranks count from 1 and the list from 0: who stands at rank 101 is at index 100.
    EXPECT_EQ((*lost)["battleGpId"], Challengers()[(*lost)["targetRank"].get<std::size_t>() - 1].gpId)
        << "he stands there now";
    EXPECT_FALSE(Entry(Ask(NetProtocol::ON_GET_ARENA_RECORD, {{"id", logs[0]["id"]}}), NetCall::ON_ARENA_LOG)
                     .is_null());
}

TEST_F(ArenaRequests, EachNightPaysForTheRankAlsoWhenNobodyIsThere) {
    Data();
    Ask(NetProtocol::ON_LOAD_MAIL, {{"lastTime", 0}});
    world.clockOffset += 3 * 86400;
    Ask(NetProtocol::GET_USER_INFO, {{"areaId", 1}});
    // Three nights must come as a single mail marked (×3). Three separate mails would give a count
    // of 0 here.
    EXPECT_EQ(std::ranges::count_if(Player()["mails"],
                                    [](const Json& mail) {
                                        const std::string title = mail["title"];
                                        return title.starts_with("[mail:function_name_14]") &&
                                               title.ends_with("(×3)");
                                    }),
              1);
}

TEST_F(ArenaRequests, NobodyWeakerTakesThePlayersRank) {
    SaveLineUp(true, {0, 70002});
    Ask(NetProtocol::HEART);
    // Both heroes are raised far up, so the defence is strong whichever of them holds it.
    Player()["heroInfo"][0]["battleSword"] = Player()["heroInfo"][1]["battleSword"] = 1000000;
    const int rank = 100;
    Player()["currentArenaRank"] = rank;
    for (int i = 0; i < 4; ++i) {
        world.clockOffset += 1500;
        // The value must be there and be 0. If the heartbeat brought no such entry, the result
        // would be null, which does not equal 0.
        EXPECT_EQ(Entry(Ask(NetProtocol::HEART), NetCall::ON_PLAYER_ADD)["arenaRankDecRedPoint"], 0)
            << "an open arena must hear of it";
    }
    EXPECT_EQ(Player()["currentArenaRank"], rank);
}

TEST_F(ArenaRequests, WhoBeatsAnotherPlayerChangesPlacesWithHim) {
    constexpr int arenaRanking = 3;
    SaveLineUp(true, {0, 70002});
    const std::string ada = gpId;
    Player()["currentArenaRank"] = 1;
    // Midnight passes while she still holds rank 1, before bea joins and beats her. The mail at
    // the end depends on this order.
    world.clockOffset += 86400;  // she is offline

    Join("bea");
    SaveLineUp(false, {0, 70002, 70003});
    Player()["currentArenaRank"] = 2;
    // The best rank comes last, so for a player at rank 2 this is the one at rank 1.
    const Json opponent = Data()["ranks"].back();
    EXPECT_EQ(opponent["gpId"], ada);
    const Json battle = Ask(NetProtocol::ON_ARENA_BATTLE, {{"targetGpId", ada}});
    const Json defender = Entry(battle, NetCall::ON_LOAD_PVP_BATTLE_INFO)["defend"]["playerList"][0];
    // The fight must bring the defender as she was shown, with the single hero of her saved
    // defence.
    EXPECT_EQ(defender["battleSword"], opponent["battleSword"]);
    EXPECT_EQ(defender["teamHeros"].size(), 1U);
    EXPECT_EQ(EndPvpBattle(battle), 0);
    EXPECT_EQ(Player()["currentArenaRank"], 1);
    // Asks as the current gpId and returns the ids in the order of the ranking. It is called once
    // for each of the two players, who must see the same.
    const auto ranking = [&] {
        const Json in = {{"rankType", arenaRanking}, {"page", 1}, {"pageNum", 50}};
        const Json page = Entry(Ask(NetProtocol::GET_COMMON_RANK_INFO, in), NetCall::RANK_);
        EXPECT_EQ(page["rankInfo"][1]["teamHeros"].size(), 1U) << "those who defend her place";
        std::vector<std::string> ids;
        for (const Json& row : page["rankInfo"]) ids.push_back(row["gpId"]);
        return ids;
    };
    const std::vector<std::string> seen = ranking();
    EXPECT_EQ(std::vector(seen.begin(), seen.begin() + 2), (std::vector{gpId, ada}));

    // Just one piece of news, and it is for her who lost the place. The winner learns of it by the
    // reply to his own request.
    ASSERT_EQ(world.news.size(), 1U);
    EXPECT_EQ(world.news[0].first, ada);
    EXPECT_EQ(Entry(world.news[0].second, NetCall::ON_PLAYER_ADD)["currentArenaRank"], 2);
    gpId = ada;
    EXPECT_EQ(ranking(), seen);
    Ask(NetProtocol::GET_USER_INFO, {{"areaId", 1}});
    // The fight is the newest in her log too, under the id that the attacker's client got.
    EXPECT_EQ(Data()["arenaLogs"][0]["id"], Entry(battle, NetCall::ON_LOAD_PVP_BATTLE_INFO)["battleId"]);
    std::vector<std::string> paid;
    for (const Json& mail : Player()["mails"]) {
        const std::string title = mail["title"];
        // The rank is the last word of the title, so the text after the last space is taken.
        if (title.starts_with("[mail:function_name_14]")) paid.push_back(title.substr(title.rfind(' ') + 1));
    }
    EXPECT_EQ(paid, std::vector<std::string>{"1"}) << "she was the first at midnight";
}

TEST_F(ArenaRequests, NoTwoPlayersHoldOnePlace) {
    // A set drops duplicates, so its size equals the number of players only if no two share a
    // rank.
    const auto places = [&] {
        std::set<int> held;
        for (const auto& [id, player] : world.players) held.insert(player["currentArenaRank"].get<int>());
        return held;
    };
    for (const char* name : {"bea", "cid"}) {
        Join(name);
        Data();
    }
    EXPECT_EQ(places().size(), 3U) << "all are as strong";
    // Older servers let several players hold the same rank.
    for (auto& [id, player] : world.players) player["currentArenaRank"] = 1;
    // Three players at rank 1 must be spread over 1, 2 and 3, without a gap.
    SettleArena(world);
    EXPECT_EQ(places(), (std::set{1, 2, 3}));
}

TEST_F(ArenaRequests, WhoWasChosenIsMetThoughOthersHaveCome) {
    SaveLineUp(false, {0, 70002});
    const Json chosen = Data()["ranks"][0]["gpId"];
    // Loads the arena six more times, so that the choice is no longer from the latest load.
    // Fight() would not do here, as it loads the arena and picks anew.
    for (int attack = 0; attack < 6; ++attack) Data();
    EXPECT_EQ(Status(NetProtocol::ON_ARENA_BATTLE, {{"targetGpId", chosen}}), 0);
}

TEST_F(ArenaRequests, TheStarOfTheDayHelpsItsCamp) {
    SaveLineUp(false, {0, 70002});
    // Sets the star's camp, begins an attack and returns the player's first hero as he enters the
    // battle. The quality stays the same, so two calls differ just in the camp.
    const auto attack = [&](int camp) {
        Player()["starBuffInfo"] = {{"camp", camp}, {"quality", 3}, {"schedule", 0}};
        const Json battle =
            Entry(Ask(NetProtocol::ON_ARENA_BATTLE, {{"targetGpId", Data()["ranks"][0]["gpId"]}}),
                  NetCall::ON_LOAD_PVP_BATTLE_INFO);
        return battle["attack"]["playerList"][0]["teamHeros"][0];
    };
    // The first call serves to learn the hero's own camp.
    const int camp = attack(0)["camp"];
    EXPECT_NE(attack(camp)["battleProp"], attack(0)["battleProp"]);
}

TEST_F(ArenaRequests, TheStarTaskAsksForHeroesWhomThePlayerHas) {
    GrowTeam();
    // Leaves a single hero, so that a task could easily ask for too many. The JSON value has no
    // resize of its own, hence the reference to its array.
    Player()["heroInfo"].get_ref<Json::array_t&>().resize(1);
    Session session{world, gpId, "en"};
    // Ten tasks are dealt in a row, as a single one might fit by chance.
    for (int day = 0; day < 10; ++day) {
        const Json task = EndStarTask(session)["starBuffInfo"];
        const auto row = Row<GameConfigStarBuff>(world, [&](const auto& each) {
            return each.camp() == task["camp"] && each.quality() == task["quality"];
        });
        EXPECT_LE(row.herocount(), CampOf(session, row.camp()).heroes);
    }
}

TEST_F(ArenaRequests, TwoPlayersShareAStarTask) {
    const std::string ada = gpId;
    Join("bea");
    const std::string bea = gpId;
    // Ada comes last, so gpId is hers when the task is shared below.
    for (const std::string& who : {bea, ada}) {
        gpId = who;
        Ask(NetProtocol::GET_USER_INFO, {{"areaId", 1}});  // each login brings the player's own task
    }
    // Both count as connected, so that news can reach whoever is not asking.
    world.isConnected = [](const std::string&) { return true; };
    // Goes through all the news and keeps the last entry of this code for the player. The result
    // is null if there was none.
    const auto heard = [&](const std::string& who, int code) {
        Json last;
        for (const auto& [to, reply] : world.news) {
            if (to == who && !Entry(reply, code).is_null()) last = Entry(reply, code);
        }
        return last;
    };
    ASSERT_EQ(Status(NetProtocol::ON_STARS_TASK_SHARE), 0);
    const Json id = heard(bea, NetCall::ON_SYNC_MESSAGE)[0]["starBuffInfo"]["buffId"];

    gpId = bea;
    ASSERT_EQ(Status(NetProtocol::ON_STARS_TASK_SHARE_ACCEPT, {{"taskId", id}}), 0);
    EXPECT_EQ(heard(ada, NetCall::ON_SYNC_MESSAGE)[0]["type"], 20);

    gpId = ada;
    const Json asking =
        Entry(Ask(NetProtocol::ON_STARS_TASK_SHARE_APPLY_MEMBER_LOAD), NetCall::ON_STARS_SHEAR_LOAD_MEMBER);
    ASSERT_EQ(asking.size(), 1u);
    // Without this, the notice from bea's request would still be found, and the check below would
    // prove nothing about a repeated one.
    world.news.clear();
    // The queue is emptied before the events run. An event that plans another one then adds to a
    // new queue and does not disturb this loop.
    for (const auto& event : std::exchange(world.later, {})) event.happen(world);
    EXPECT_EQ(heard(ada, NetCall::ON_SYNC_MESSAGE)[0]["type"], 20) << "she may have closed the window";
    EXPECT_EQ(Player()["starApplicants"].size(), 1u);
    ASSERT_EQ(Status(NetProtocol::ON_STARS_TASK_SHARE_APPLY_MEMBER, {{"targetGpId", asking[0]["gpId"]}}), 0);
    Json& task = Player()["starBuffInfo"];
    EXPECT_EQ(task["shareTo"]["gpId"], bea);
    EXPECT_EQ(heard(bea, NetCall::ON_STARS_SHEAR_LOAD), task);

    // Sets the progress by hand in place of fighting for it. This is done on ada's task alone, yet
    // bea must be paid for it below.
    task.update({{"quality", 3}, {"schedule", 9}});
    const std::int64_t diamonds = ItemCount(Player(), 10000), scrolls = ItemCount(Player(), 10012);
    ASSERT_EQ(Status(NetProtocol::ON_STARS_TASK_SHARE_REWARD), 0);
    EXPECT_EQ(ItemCount(Player(), 10000), diamonds + 48);
    // A fifth more than 2 is 2.4, and 3 are paid, so a part counts as a whole.
    EXPECT_EQ(ItemCount(Player(), 10012), scrolls + 3) << "a fifth more than two";
    gpId = bea;
    EXPECT_EQ(Status(NetProtocol::ON_STARS_TASK_SHARE_REWARD), 0) << "what one has done counts for both";
}

TEST_F(ArenaRequests, AHigherTitleOfTheMirrorsBringsItsRewardAndStrengthensAllHeroes) {
    Json& player = Player();
    player["heroInfo"][0]["level"] = 5;
    // Just short of the next title, so that the one victory below reaches it.
    player["mirrorTrialInfo"]["score"] = 49;
    const int hero = player["heroInfo"][0]["heroId"], power = player["heroInfo"][1]["battleSword"];
    const std::int64_t diamonds = ItemCount(player, 10000);
    ChallengeRequests::SaveLineUp(PvpPlayId::Mirror, {0, hero});
    EXPECT_EQ(EndPvpBattle(Ask(NetProtocol::MIRROR_START_BATTLE, {{"heroId", hero}})), 0);
    EXPECT_EQ(ItemCount(Player(), 10000), diamonds + 30);
    // This hero did not fight, so his gain can come only from the title.
    EXPECT_GT(Player()["heroInfo"][1]["battleSword"], power);
}

TEST_F(ArenaRequests, TheFirstMirrorsAreBeatenByThoseWhomTheLastOnesBeat) {
    GrowTeam();
    Json& player = Player();
    for (Json& hero : player["heroInfo"])
        hero.update({{"level", 60}, {"starLevel", 5}});  // as the last missions require
    ChallengeRequests::SaveLineUp(PvpPlayId::Mirror, ArenaLineUp(player, false));
    // The number of missions cleared before the last one: with 50 rows it would be 49.
    const int last = Rows<GameConfigMirrorTrial>(world).root_size() - 1;
    for (const Json& hero : player["heroInfo"]) {
        for (int cleared : {0, last}) {
            // Replaces the whole list by one entry for this hero. The battles below are not ended,
            // so no result changes it.
            player["mirrorTrialInfo"]["missionInfo"] = {{{"heroId", hero["heroId"]}, {"mission", cleared}}};
            const Json battle = Entry(Ask(NetProtocol::MIRROR_START_BATTLE, {{"heroId", hero["heroId"]}}),
                                      NetCall::ON_LOAD_PVP_BATTLE_INFO);
            // With none cleared the player must win, and before the last mission the same team
            // must lose. This is asked for each hero.
            EXPECT_EQ(Wins(battle["attack"]["playerList"][0], battle["defend"]["playerList"][0]),
                      cleared == 0)
                << hero["heroId"];
        }
    }
}

TEST_F(ArenaRequests, FriendsAndTheWholeGuildCanBeAskedIntoATeam) {
    constexpr int joinGuild = 24705, friends = 1, guild = 2;
    world.options.testers = true;
    ASSERT_EQ(Status(joinGuild), 0);
    const auto candidates = [&](int type) {
        return Entry(Ask(NetProtocol::TEAM_INVITATION_LIST, {{"type", type}, {"level", 1}}),
                     NetCall::ON_TEAM_INVITATION_LIST)["gamers"];
    };
    // The whole guild but for the player himself.
    EXPECT_EQ(candidates(guild).size(), world.guilds["1"].begin()->second["members"].size() - 1);
    const Json found =
        Entry(Ask(NetProtocol::ON_FRIEND_SEARCH, {{"inviteCode", "biscuit"}}), NetCall::ON_FRIEND_SEARCH);
    ASSERT_FALSE(found.empty());
    Ask(NetProtocol::ON_FRIEND_ADD, {{"friendIds", {found[0]["gpId"]}}});
    const Json shown = candidates(friends);
    EXPECT_TRUE(std::ranges::any_of(shown, [&](const Json& one) { return one["gpId"] == found[0]["gpId"]; }));
}

TEST_F(ArenaRequests, TeamFightsRunOutToo) {
    const Json ofThree = {{"type", 0}};
    // Five fights used up close both ways into a team, creating a room and joining one. One bought
    // fight then opens them again.
    Player()["arena3v3BattleCount"] = 5;
    EXPECT_EQ(Status(NetProtocol::PVP_TEAM_CTREATE, ofThree), 8805);
    EXPECT_EQ(Status(NetProtocol::TEAM_ROOM_FAST_JOIN, {{"playId", int{PvpPlayId::TeamArena3V3}}}), 8805);
    Player()["arena3v3BuyCount"] = 1;
    EXPECT_EQ(Status(NetProtocol::PVP_TEAM_CTREATE, ofThree), 0);
}

TEST_F(ArenaRequests, ATeamFightBeginsWithTheSavedLineUpButForTheBannedHero) {
    const Json heroes = Player()["heroInfo"];
    ASSERT_GE(heroes.size(), 2u);
    const Json first = heroes[0]["heroId"], banned = heroes[1]["heroId"];
    // The banned hero is at index 0 and the other at index 2.
    Player()["battleFormationInfo"] = {
        {{"playId", int{PvpPlayId::TeamArena3V3}}, {"camp", false}, {"formation", {banned, 0, first}}}};
    ASSERT_EQ(Status(NetProtocol::PVP_TEAM_CTREATE, {{"type", 0}}), 0);
    ASSERT_EQ(Status(NetProtocol::TEAM_BATTLE_BEGIN), 0);
    ASSERT_EQ(Status(NetProtocol::TEAM_BAN_HERO, {{"heroId", banned}}), 0);
    const Json& placed = Player()["teamRoom"]["teams"][0]["heroInfo"];
    // The banned hero is left out, and nobody moves up into his place. The room counts places from
    // 1, so index 2 becomes 3.
    ASSERT_EQ(placed.size(), 1u);
    EXPECT_EQ(placed[0]["heroId"], first);
    EXPECT_EQ(placed[0]["index"], 3);
}

TEST_F(ArenaRequests, ATeamsPreparationGoesOnAfterTheServerWasAway) {
    ASSERT_EQ(Status(NetProtocol::PVP_TEAM_CTREATE, {{"type", 0}}), 0);
    ASSERT_EQ(Status(NetProtocol::TEAM_BATTLE_BEGIN), 0);
    for (RoomStatus next : {LiningUp, Matching, Fighting}) {
        // Drops the planned events, as they would be lost with a stopped server. ResumeRooms must
        // plan the next step from the stored room alone, and each round takes the room one step
        // further.
        world.later.clear();
        ResumeRooms(world);
        for (const auto& event : std::exchange(world.later, {})) event.happen(world);
        EXPECT_EQ(Player()["teamRoom"]["roomStatus"], next);
    }
    EXPECT_EQ(Player()["teamRoom"]["isMatch"], 0);
}

TEST_F(ArenaRequests, TeamsOfOneGuildGetMoreAndDoubleHoursDoubleTheScore) {
    constexpr std::int64_t prestigeCoins = 10032;
    Json battle = {{"battleId", "b"}, {"id", int{PvpPlayId::TeamArena3V3}}};
    const auto member = [](const std::string& id, bool isRobot) {
        return Json{{"gpId", id}, {"societyId", "g"}, {"gamerType", isRobot ? 1 : 0}};
    };
    // Sets the clock to eleven hours before the next day, whatever the time was, so that the fight
    // falls into the double hours.
    world.clockOffset += world.NextDay() - 11 * 3600 - world.Now();
    // The room is written by hand. All three are of guild g, but one is a robot.
    battle["room"] = {{"playId", battle["id"]},
                      {"captainId", gpId},
                      {"members", {member(gpId, false), member("p1", false), member("p2", true)}}};
    Player().update({{"societyId", "g"}, {"pvpBattle", battle}});
    const std::int64_t before = ItemCount(Player(), prestigeCoins);
    EXPECT_EQ(Status(NetProtocol::ON_SUBMIT_BATTLE_RESULT, PvpResult(battle)), 0);
    // Only p1 counts for the bonus, neither the player himself nor the robot: 30 and 3 make 33.
    // Had the robot counted, it would be 36.
    EXPECT_EQ(ItemCount(Player(), prestigeCoins) - before, 33)
        << "30, and 10 per cent for the one of the guild";
    EXPECT_EQ(Player()["teamArenaScore"], 40);
}

}  // namespace
}  // namespace lordward::server
