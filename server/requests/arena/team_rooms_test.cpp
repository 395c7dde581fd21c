/*
 * Plays team-room requests through as two players, ada and bea, against one simulated world. The
 * outcome is read in three places: the status of the reply, the room and player data, and the
 * pushes collected in world.news. Delayed work does not run by itself but sits in world.later
 * until a test calls Wait. The usual path is to gather members, begin, ban a hero, place heroes,
 * report ready, wait for the battle push and submit a result made from it. Which player acts is
 * shared state in gpId, so the order of the calls matters.
 */
#include "server/team_rooms.h"

#include <set>
#include <tuple>
#include <utility>

#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "net/codes/player.h"
#include "pvp/pvp_constants.h"
#include "server/profile.h"
#include "server/requests/campaign/challenge_test.h"
#include "server/team_line_ups.h"

namespace lordward::server {
namespace {

// Ada has a room, and Bea is another player on the same server.
struct TeamRoomRequests : ChallengeRequests {
    TeamRoomRequests() {
        Join("bea");
        // Joining has left the new player's id in gpId. The exchange keeps that id as bea and
        // makes ada the acting player again, so that the room below becomes hers.
        bea = std::exchange(gpId, ada);
        // The lambda reads away at the time of the call, so a test can let a player vanish or
        // return in the middle of a room's life by assigning to it. Only one player can be gone at
        // a time.
        world.isConnected = [this](const std::string& who) { return who != away; };
        Ask(NetProtocol::PVP_TEAM_CTREATE, {{"type", 0}});
    }

    // The acting player stays switched after the call. A plain Ask, Status or Player that follows
    // therefore works on who, until gpId is set again.
    Json AskAs(const std::string& who, int code, const Json& fields = Json::object()) {
        gpId = who;
        return Ask(code, fields);
    }
    int StatusAs(const std::string& who, int code, const Json& fields = Json::object()) {
        return AskAs(who, code, fields)["sc"];
    }
    // A failed ASSERT leaves only this function, not the test that called it. The call also makes
    // ada the acting player.
    void Invite() {
        ASSERT_EQ(StatusAs(ada, NetProtocol::TEAM_INVITATION_SEND,
                           {{"targetId", bea}, {"roomId", Room()["roomId"]}}),
                  0);
    }
    int Accept() { return StatusAs(bea, NetProtocol::TEAM_INVITATION_OPERATOR, {{"fromGpId", ada}}); }
    // Looks up ada's room whoever is acting, and gives a reference to the stored data, so a test
    // can change the room through it. For bea's room the tests call RoomOf with her id.
    Json& Room() { return RoomOf({world, ada, ""}); }

    // The last push of this code that a player has received.
    Json Heard(const std::string& who, int code) {
        // Stays null if nothing has matched. The news is not cleared between steps, so a push from
        // an earlier fight can still be the answer when no newer one has come.
        Json heard;
        for (const auto& [to, reply] : world.news) {
            if (to == who && !Entry(reply, code).is_null()) heard = Entry(reply, code);
        }
        return heard;
    }
    // Runs all events of the next seconds, with those that follow from them.
    void Wait(double seconds) {
        // The exchange empties the queue before its events run, so what they schedule lands in the
        // fresh queue and has its turn in the next pass. Ten passes bound the work even if events
        // keep scheduling others.
        for (int i = 0; i < 10; ++i) {
            for (const World::Event& event : std::exchange(world.later, {})) {
                // The limit is exclusive and is compared with the event's own delay, which is not
                // reduced for one that is put back. Two calls of Wait(5) thus never reach an event
                // of 8 seconds, while a chain of 4-second events runs on within a single call.
                event.seconds < seconds ? event.happen(world) : world.later.push_back(event);
            }
        }
    }

    // The initialiser runs after the base is built but before the constructor's body, so ada is
    // the player whom the base has set up, not the one who joins later.
    std::string ada = gpId, bea, away;
};

TEST_F(TeamRoomRequests, TwoPlayersFightInOneTeam) {
    EXPECT_EQ(Accept(), TeamGone) << "nobody has asked her";
    Invite();
    EXPECT_EQ(Heard(bea, NetCall::ON_TEAM_INVITATION_TARGET)["fromGpId"], ada);
    EXPECT_EQ(Accept(), 0);
    EXPECT_EQ(Heard(ada, NetCall::ON_TEAM_UPDATE)["members"].size(), 2u);

    EXPECT_EQ(StatusAs(ada, NetProtocol::TEAM_BATTLE_BEGIN), NotReady);
    EXPECT_EQ(StatusAs(bea, NetProtocol::TEAM_MEMBER_READY, {{"operator", 1}}), 0);
    EXPECT_EQ(StatusAs(ada, NetProtocol::TEAM_BATTLE_BEGIN), 0);
    EXPECT_EQ(StatusAs(ada, NetProtocol::TEAM_BAN_HERO, {{"heroId", 70001}}), 0);
    EXPECT_EQ(Heard(bea, NetCall::ON_TEAM_UPDATE)["roomStatus"], int{LiningUp});
    EXPECT_EQ(Heard(bea, NetCall::ON_TEAM_UPDATE)["banned"], 70001);
    for (const std::string& who : {ada, bea}) {
        const Json hero = {{"heroId", (*world.Player(who))["heroInfo"][0]["heroId"]}, {"index", 2}};
        EXPECT_EQ(StatusAs(who, NetProtocol::TEAM_ARRAY_BATTLE_HERO, hero), 0);
        // In the second pass ada is already ready and her events below 20 seconds have run, so
        // this also shows that one ready player does not end the line-up.
        EXPECT_EQ(Room()["roomStatus"], int{LiningUp}) << "until both are ready";
        EXPECT_EQ(StatusAs(who, NetProtocol::TEAM_ARRAY_READY), 0);
        Wait(20);
    }

    const Json battle = Heard(ada, NetCall::ON_LOAD_PVP_BATTLE_INFO);
    EXPECT_EQ(battle, Heard(bea, NetCall::ON_LOAD_PVP_BATTLE_INFO));
    const Json& team = battle["attack"]["playerList"];
    ASSERT_EQ(team.size(), 2u);
    for (const Json& fighter : team) EXPECT_EQ(fighter["teamHeros"].size(), 1u);

    EXPECT_EQ(StatusAs(ada, NetProtocol::ON_SUBMIT_BATTLE_RESULT, PvpResult(battle)), 0);
    // Ada has submitted her result but bea has not, and until then the room can't begin again.
    // Leaving is possible all the same, and bea can still submit hers afterwards.
    EXPECT_EQ(StatusAs(ada, NetProtocol::TEAM_BATTLE_BEGIN), NotReady) << "the other one still looks at it";
    EXPECT_EQ(StatusAs(ada, NetProtocol::TEAM_LEAVE), 0);
    EXPECT_EQ(StatusAs(bea, NetProtocol::ON_SUBMIT_BATTLE_RESULT, PvpResult(battle)), 0);
    for (const std::string& who : {ada, bea}) EXPECT_GE((*world.Player(who))["teamArenaScore"], 20);
    const Json left = Entry(AskAs(bea, NetProtocol::TEAM_LOAD), NetCall::ON_TEAM_INFO);
    EXPECT_EQ(left["members"].size(), 1u);
    EXPECT_EQ(left["captainId"], bea) << "the room is hers now";
}

TEST_F(TeamRoomRequests, APlayersRoomIsListedAndFillsUp) {
    const Json play = {{"playId", int{PvpPlayId::TeamArena3V3}}, {"pageNo", 1}};
    // A copy, because its room id is used once more at the end, when the room no longer exists.
    const Json listed =
        Entry(AskAs(bea, NetProtocol::TEAM_SEARCH, play), NetCall::ON_TEAM_SEARCH)["rooms"][0];
    EXPECT_EQ(listed["captainId"], ada);
    Invite();
    // Invite has left ada as the acting player, so it is she who asks for the room to be filled.
    Ask(NetProtocol::TEAM_INVITATION_ONE);
    // An event of exactly 40 seconds is held back here and runs only under the limit of 41 below.
    Wait(40);
    EXPECT_FALSE(IsFull(Room())) << "her seat is kept for a while";
    Wait(41);
    for (const Json& member : Room()["members"]) {
        EXPECT_EQ(member["level"], DescribeOther({world, ada, ""}, member["gpId"])["level"]);
    }
    EXPECT_EQ(Accept(), TeamFull);
    // Accept has made bea the acting player, so this is her data: the refused invitation must not
    // tie her to the room.
    EXPECT_TRUE(Player()["teamRoom"].is_null());
    // Frees one seat of the full room, without which bea could not join by its id.
    EXPECT_EQ(StatusAs(ada, NetProtocol::TEAM_REMOVE_MEMBER, {{"targetId", Room()["position"][1]}}), 0);
    EXPECT_EQ(StatusAs(bea, NetProtocol::TEAM_ROOM_JOIN, {{"roomId", listed["roomId"]}}), 0);
    EXPECT_EQ(StatusAs(ada, NetProtocol::TEAM_REMOVE_MEMBER, {{"targetId", bea}}), 0);
    EXPECT_FALSE(FindMember(Room(), bea));
    EXPECT_TRUE((*world.Player(bea))["teamRoom"].is_null());
    EXPECT_EQ(StatusAs(ada, NetProtocol::TEAM_LEAVE), 0);
    // Another member still sits there when ada leaves, but no real player does. So the room ends
    // instead of passing on, as it does to bea in the first test.
    EXPECT_EQ(StatusAs(bea, NetProtocol::TEAM_ROOM_JOIN, {{"roomId", listed["roomId"]}}), TeamGone);
}

TEST_F(TeamRoomRequests, AHardQuestTakesOnlyThoseWhoHaveComeFarEnough) {
    constexpr int levelTooLow = 2204, openDaily = 6, hard = 2, levelOfHard = 20;
    const Json quests = {{"playId", int{PvpPlayId::TeamStory}}, {"pageNo", 1}};
    const auto listed = [&] {
        std::set<int> levels;
        const Json found = Entry(AskAs(bea, NetProtocol::TEAM_SEARCH, quests), NetCall::ON_TEAM_SEARCH);
        for (const Json& room : found["rooms"]) levels.insert(room["level"].get<int>());
        return levels;
    };
    SetExperience(140000);
    ASSERT_EQ(Status(NetProtocol::TEAM_LEAVE), 0);
    ASSERT_EQ(Status(NetProtocol::TEAM_CTREATE, {{"instanceId", openDaily}, {"level", hard}}), 0);
    gpId = bea;
    SetExperience(38000);
    // The exact set demands two things: the hard room of ada is hidden from bea, and at least one
    // easy room is offered, though no player here has made one.
    EXPECT_EQ(listed(), std::set{1});
    EXPECT_EQ(StatusAs(bea, NetProtocol::TEAM_ROOM_JOIN, {{"roomId", Room()["roomId"]}}), levelTooLow);
    // Still bea's experience, since the request above was hers.
    SetExperience(140000);
    EXPECT_TRUE(listed().contains(hard));

    ASSERT_EQ(StatusAs(ada, NetProtocol::TEAM_INVITATION_ONE), 0);
    Wait(20);
    EXPECT_TRUE(IsFull(Room()));
    for (const Json& member : Room()["members"]) EXPECT_GE(member["level"], levelOfHard);
}

TEST_F(TeamRoomRequests, ANewFightBeginsWithTheHeroesOfTheLast) {
    const Json first = Player()["heroInfo"][0]["heroId"], second = Player()["heroInfo"][1]["heroId"];
    // Begins a fight, bans a hero and returns the places already filled before anybody has chosen,
    // as an object from pit number to hero id.
    const auto begin = [&](const Json& banned) {
        EXPECT_EQ(Status(NetProtocol::TEAM_BATTLE_BEGIN), 0);
        EXPECT_EQ(Status(NetProtocol::TEAM_BAN_HERO, {{"heroId", banned}}), 0);
        Json places = Json::object();
        for (const Json& hero : Room()["teams"][0]["heroInfo"])
            places[std::to_string(hero["index"].get<int>())] = hero["heroId"];
        return places;
    };
    // Reports ready, plays the fight and returns pairs of hero id and battle index. Submitting the
    // result is part of it because the room would otherwise refuse the next begin.
    const auto fight = [&] {
        EXPECT_EQ(Status(NetProtocol::TEAM_ARRAY_READY), 0);
        Wait(20);
        const Json battle = Heard(ada, NetCall::ON_LOAD_PVP_BATTLE_INFO);
        EXPECT_EQ(Status(NetProtocol::ON_SUBMIT_BATTLE_RESULT, PvpResult(battle)), 0);
        Json places = Json::array();
        for (const Json& hero : battle["attack"]["playerList"][0]["teamHeros"])
            places.push_back({hero["heroId"], hero["index"]});
        return places;
    };
    EXPECT_EQ(begin(70001), Json::object());
    for (const auto& [hero, pit] : {std::pair(first, 4), std::pair(second, 2)}) {
        EXPECT_EQ(Status(NetProtocol::TEAM_ARRAY_BATTLE_HERO, {{"heroId", hero}, {"index", pit}}), 0);
    }
    // The battle does not use the pit numbers themselves, only their order: pit 2 comes before pit
    // 4, so second gets index 5 and first gets 6.
    EXPECT_EQ(fight(), Json({{second, 5}, {first, 6}})) << "in a row on the middle road";
    EXPECT_EQ(begin(second), Json({{"4", first}}));
    fight();
    // The ban in the fight before took second out for that fight alone; pit 2 is remembered and
    // filled again.
    EXPECT_EQ(begin(70001), Json({{"4", first}, {"2", second}})) << "he was only banned";
    fight();
    SaveLineUp(PvpPlayId::TeamArena3V3, {0, 0, second});
    // A line-up saved in between takes precedence over the heroes of the last fight. The third
    // entry of the list becomes pit 3, as pits count from 1, and the zeros leave their pits empty.
    EXPECT_EQ(begin(70001), Json({{"3", second}}));
}

TEST_F(TeamRoomRequests, EachFightBringsOtherEquals) {
    std::set<std::string> opponents;
    for (int i = 0; i < 5; ++i) {
        ASSERT_EQ(Status(NetProtocol::TEAM_BATTLE_BEGIN), 0);
        // Nobody bans, places or reports ready here. The high limit lets the timed events carry
        // the room through these steps to the battle.
        Wait(1000);
        const Json battle = Heard(ada, NetCall::ON_LOAD_PVP_BATTLE_INFO);
        const Json &own = battle["attack"]["playerList"][0], &other = battle["defend"]["playerList"][0];
        EXPECT_EQ(other["teamHeros"].size(), own["teamHeros"].size());
        opponents.insert(other["id"]);
        ASSERT_EQ(Status(NetProtocol::ON_SUBMIT_BATTLE_RESULT, PvpResult(battle)), 0);
    }
    // Repeats are allowed; it is enough that the five fights don't all bring the same opponent.
    EXPECT_GT(opponents.size(), 1u);
}

TEST_F(TeamRoomRequests, WhoeverChoosesNobodyFindsHisStrongestInHisLineUpAfterwards) {
    Json& heroes = Player()["heroInfo"];
    // This changes the stored hero, which makes the last one in the list by far the strongest, so
    // the expected choice can't be confused with simply taking the first.
    heroes.back()["battleSword"] = 100000;
    const Json best = heroes.back()["heroId"];
    EXPECT_EQ(Status(NetProtocol::TEAM_BATTLE_BEGIN), 0);
    EXPECT_EQ(Status(NetProtocol::TEAM_BAN_HERO, {{"heroId", 70001}}), 0);
    Wait(1000);
    EXPECT_EQ(Heard(ada, NetCall::ON_PLAYER_ADD)["battleFormationInfo"][0]["formation"][0], best);
}

TEST_F(TeamRoomRequests, OffersThoseWhomThePlayLetsIn) {
    constexpr int openDaily = 6, questLevel = 17, arenaLevel = 21;
    const auto lowest = [&] {
        // Stays at 1000 if nobody is offered. The check for less than 1000 below is therefore
        // needed, as an empty list would pass the lower bound unnoticed.
        int level = 1000;
        const Json list = Entry(AskAs(ada, NetProtocol::TEAM_INVITATION_LIST, {{"type", 0}, {"level", 0}}),
                                NetCall::ON_TEAM_INVITATION_LIST);
        for (const Json& gamer : list["gamers"]) level = std::min(level, gamer["level"].get<int>());
        return level;
    };
    EXPECT_GE(lowest(), arenaLevel);
    EXPECT_LT(lowest(), 1000) << "at least Bea may come";
    ASSERT_EQ(Status(NetProtocol::TEAM_LEAVE), 0);
    ASSERT_EQ(Status(NetProtocol::TEAM_CTREATE, {{"instanceId", openDaily}, {"level", 1}}), 0);
    EXPECT_GE(lowest(), questLevel) << "the easy quest itself is for everybody";
    EXPECT_LT(lowest(), arenaLevel);
}

TEST_F(TeamRoomRequests, TwoTeamsThatLookForOpponentsMeet) {
    const Json first = Player()["heroInfo"][0]["heroId"], second = Player()["heroInfo"][1]["heroId"];
    ASSERT_EQ(StatusAs(bea, NetProtocol::PVP_TEAM_CTREATE, {{"type", 0}}), 0);
    for (const std::string& who : {ada, bea}) EXPECT_EQ(StatusAs(who, NetProtocol::TEAM_BATTLE_BEGIN), 0);
    for (const auto& [who, banned, hero] :
         {std::tuple(ada, first, second), std::tuple(bea, Json(1), first)}) {
        EXPECT_EQ(StatusAs(who, NetProtocol::TEAM_BAN_HERO, {{"heroId", banned}}), 0);
        EXPECT_EQ(StatusAs(who, NetProtocol::TEAM_ARRAY_BATTLE_HERO, {{"heroId", hero}, {"index", 2}}), 0);
        EXPECT_EQ(StatusAs(who, NetProtocol::TEAM_ARRAY_READY), 0);
        // Ada's team must still be searching when bea's is ready, so the limit has to stay below
        // the time after which a search ends without a second team.
        Wait(5);  // the first team waits for the second one
    }
    const Json battle = Heard(ada, NetCall::ON_LOAD_PVP_BATTLE_INFO);
    EXPECT_EQ(battle, Heard(bea, NetCall::ON_LOAD_PVP_BATTLE_INFO));
    for (const auto& [side, who] : {std::pair("attack", ada), std::pair("defend", bea)}) {
        const Json& team = battle[side]["playerList"];
        ASSERT_EQ(team.size(), 1u);
        EXPECT_EQ(team[0]["id"], who);
        ASSERT_EQ(team[0]["teamHeros"].size(), 1u);
        // Bea could place this hero because ada's ban was made in another room. Once the teams
        // meet it counts for her too, and her team still has one hero, a different one.
        EXPECT_NE(team[0]["teamHeros"][0]["heroId"], first) << "banned for both";
        EXPECT_EQ(StatusAs(who, NetProtocol::ON_SUBMIT_BATTLE_RESULT, PvpResult(battle)), 0);
    }
}

TEST_F(TeamRoomRequests, TwoWhoAskEachOtherChangePlacesOnce) {
    Invite();
    ASSERT_EQ(Accept(), 0);
    ASSERT_EQ(StatusAs(bea, NetProtocol::TEAM_MEMBER_READY, {{"operator", 1}}), 0);
    ASSERT_EQ(StatusAs(ada, NetProtocol::TEAM_BATTLE_BEGIN), 0);
    ASSERT_EQ(StatusAs(ada, NetProtocol::TEAM_BAN_HERO, {{"heroId", 70001}}), 0);
    const Json before = TeamOf(Room(), ada)["order"];
    const auto both = {std::pair(ada, bea), std::pair(bea, ada)};
    for (const auto& [who, other] : both) {
        const Json fields = {{"targetGp", other}, {"targetOrder", 1}};
        EXPECT_EQ(StatusAs(who, NetProtocol::TEAM_CHANGE_ARRAY_INDEX, fields), 0);
    }
    for (const auto& [who, other] : both) {
        const Json fields = {{"requestId", other}, {"agree", 1}};
        EXPECT_EQ(StatusAs(who, NetProtocol::TEAM_CHANGE_REQ_ANSWER, fields), 0);
    }
    // Both requests are granted, but only the first answer may swap. A second swap would undo it
    // and give bea her old order back.
    EXPECT_EQ(TeamOf(Room(), bea)["order"], before);
}

TEST_F(TeamRoomRequests, WhoSitsInOneRoomComesIntoNoOther) {
    ASSERT_EQ(StatusAs(ada, NetProtocol::TEAM_LEAVE), 0);
    for (const std::string& who : {ada, bea})
        ASSERT_EQ(StatusAs(who, NetProtocol::PVP_TEAM_CTREATE, {{"type", 1}}), 0);
    for (const std::string& who : {ada, bea}) EXPECT_EQ(StatusAs(who, NetProtocol::TEAM_INVITATION_ONE), 0);
    Wait(20);
    std::set<std::string> people;
    for (const std::string& who : {ada, bea}) {
        for (const Json& member : RoomOf({world, who, ""})["members"]) people.insert(member["gpId"]);
    }
    // Five members in each of two rooms: one person sitting in both would leave only 9 different
    // ids.
    EXPECT_EQ(people.size(), 10u);
    const Json taken = RoomOf({world, bea, ""})["position"][1];
    // Opens a seat first, so that the refusal below comes from the invited person being taken and
    // not from a full room.
    EXPECT_EQ(StatusAs(ada, NetProtocol::TEAM_REMOVE_MEMBER, {{"targetId", Room()["position"][1]}}), 0);
    EXPECT_EQ(
        StatusAs(ada, NetProtocol::TEAM_INVITATION_SEND, {{"targetId", taken}, {"roomId", Room()["roomId"]}}),
        8817);
}

TEST_F(TeamRoomRequests, AMadeUpCaptainBeginsAsSoonAsAllPlayersAreReady) {
    ASSERT_EQ(StatusAs(ada, NetProtocol::TEAM_LEAVE), 0);
    for (const std::string& who : {ada, bea}) {
        ASSERT_EQ(StatusAs(who, NetProtocol::TEAM_ROOM_FAST_JOIN, {{"playId", int{PvpPlayId::TeamArena3V3}}}),
                  0);
    }
    EXPECT_EQ(Room()["members"].size(), 3u) << "with the captain";
    for (const std::string& who : {ada, bea}) {
        // The second pass checks that the captain has not begun while only ada was ready.
        EXPECT_EQ(Room()["roomStatus"], int{Gathering});
        EXPECT_EQ(StatusAs(who, NetProtocol::TEAM_MEMBER_READY, {{"operator", 1}}), 0);
        // The limit must stay low: with a high one the events of the next steps would run too, and
        // the room would already be past the banning.
        Wait(2.5);
    }
    EXPECT_EQ(Room()["roomStatus"], int{BanHeroes});
}

TEST_F(TeamRoomRequests, NobodyWaitsForWhoHasClosedHisGame) {
    Invite();
    ASSERT_EQ(Accept(), 0);
    away = ada;
    // Includes events of exactly 60 seconds, which a limit of 60 would leave in the queue.
    Wait(61);
    EXPECT_TRUE((*world.Player(ada))["teamRoom"].is_null());
    EXPECT_EQ(Heard(bea, NetCall::ON_TEAM_HAS_MEMBER_LEAVE)[0]["operator"], 1);
    const Json left = RoomOf({world, bea, ""});
    EXPECT_EQ(left["captainId"], bea);
    EXPECT_EQ(
        StatusAs(bea, NetProtocol::TEAM_INVITATION_SEND, {{"targetId", ada}, {"roomId", left["roomId"]}}),
        8814)
        << "he can't hear it";
}

TEST_F(TeamRoomRequests, TheResultTellsWhatEachGetsAndLeavesOutWhoHasClosedHisGame) {
    // Uses up ada's rewards for this chapter beforehand, so that her share of the result must come
    // out empty.
    Player()["teamChapterAwardCountInfo"] = {{{"chapterId", 1}, {"count", 99}}};
    Invite();
    ASSERT_EQ(Accept(), 0);
    // Turns the arena room into a quest room in place, which keeps both members seated without a
    // new room and invitation.
    Room().update({{"playId", int{PvpPlayId::TeamStory}}, {"instanceId", 1}, {"level", 1}});
    StatusAs(bea, NetProtocol::TEAM_MEMBER_READY, {{"operator", 1}});
    constexpr int tuesday = 2, sunday = 7;
    // Adding 7 keeps the step positive, so the clock only moves forward. From a Friday, day 5, it
    // is 7 + 2 - 5 = 4 days to Tuesday; from a Tuesday it is a full week.
    world.clockOffset += (7 + tuesday - world.Weekday()) * day;
    EXPECT_EQ(StatusAs(ada, NetProtocol::TEAM_BATTLE_BEGIN), ClosedToday);
    world.clockOffset += (sunday - tuesday) * day;
    ASSERT_EQ(StatusAs(ada, NetProtocol::TEAM_BATTLE_BEGIN), 0);
    // Bea goes only after the fight has begun, so she belongs to it although she places no hero
    // and never reports ready.
    away = bea;
    const Json hero = {{"heroId", Player()["heroInfo"][0]["heroId"]}, {"index", 2}};
    EXPECT_EQ(Status(NetProtocol::TEAM_ARRAY_BATTLE_HERO, hero), 0);
    EXPECT_EQ(Status(NetProtocol::TEAM_ARRAY_READY), 0);
    Wait(20);
    const Json battle = Heard(ada, NetCall::ON_LOAD_PVP_BATTLE_INFO);
    // Submits as whoever is acting and returns the reward list from that player's reply. The same
    // battle is used for both calls, first by ada and then by bea.
    const auto end = [&] {
        const Json reply = Ask(NetProtocol::ON_SUBMIT_BATTLE_RESULT, PvpResult(battle));
        return Entry(reply, NetCall::ON_BATTLE_END_REWARD)["teamRewardInfo"];
    };
    Json rewards = end();
    ASSERT_EQ(rewards.size(), 1u);
    EXPECT_EQ(rewards[0]["gpId"], ada);
    away = "";
    gpId = bea;
    rewards = end();
    // With bea back, the list has both again, ada included although she submitted earlier. It is
    // in the order of the team, so ada comes first.
    ASSERT_EQ(rewards.size(), 2u);
    EXPECT_TRUE(rewards[0]["rewardInfo"].empty()) << "ada has had all that there is today";
    EXPECT_FALSE(rewards[1]["rewardInfo"].empty());
}

}  // namespace
}  // namespace lordward::server
