/*
 * Sends guild requests to a test world and checks the status, the pushes in the reply, the letters
 * and the stored records. The fixtures build on each other: one player with helpers for time and
 * pushes, then a guild that its founder has left, then two players of whom one leads and the other
 * has applied. The field gpId decides who sends the next request and whose records the helpers
 * return, so the tests switch players by assigning it. Time moves through the world's clock, and
 * much of what the guilds do shows after a further request. Many tests write into the records
 * directly to reach a limit quickly.
 */
#include "net/codes/guild.h"

#include <set>

#include "net/codes/login.h"
#include "net/codes/player.h"
#include "net/codes/social.h"
#include "server/requests/campaign/challenge_test.h"
#include "server/requests/guild/guild.h"
#include "server/requests/guild/guild_features.h"

namespace lordward::server {
namespace {

// Adds to the challenge fixture what the guild tests share: finding a push, reaching the current
// player's guild, joining one, and letting time pass.
struct GuildRequests : ChallengeRequests {
    // Returns the data of the first push with this code, or null if the reply has none. A
    // comparison with a field of null then fails.
    Json Entry(const Json& reply, int code) {
        for (const Json& entry : reply.value("notifyList", Json::array())) {
            if (entry["resCmd"] == code) return entry["data"];
        }
        return nullptr;
    }
    // The guild is looked up again in each call, so after a change of gpId the same expression
    // means the other player's guild.
    Json& Guild() { return GuildOf({world, gpId, ""}); }
    // The guild g4 takes him at once, so the tests go on without waiting. A failed ASSERT_EQ
    // leaves this function but not the test that called it.
    void Join() { ASSERT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", "g4"}}), 0); }
    // Moving the clock is half of it: the heartbeat then gives the server a request with which to
    // act on the new time. Its reply is dropped, so pushes in it can't be checked afterwards.
    void Pass(int seconds) {
        world.clockOffset += seconds;
        Ask(NetProtocol::HEART);
    }
};

// Goes through the answers to an application in turn: closed, full, declined after a while,
// accepted, and refused because he has a guild or has just left one.
TEST_F(GuildRequests, JoiningTakesWhatTheGuildAsks) {
    const Json page = Entry(Ask(NetProtocol::ON_SOCIETY_LIST, {{"page", 1}, {"pageNum", 10}}),
                            NetCall::ON_LOAD_SOCIETY_LIST);
    EXPECT_EQ(page.size(), 10u);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", "g10"}}), NotAllowed) << "closed";
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", "g6"}}), GuildFull);
    // Status 0 means that the application has arrived, not that he is a member. The decision comes
    // by letter within the minute that passes below.
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", "g9"}}), 0);
    EXPECT_EQ(Player()["societyId"], "") << "somebody reads it first";
    Pass(60);
    EXPECT_TRUE(HasLetter("declined")) << "his level is too low";

    // With more experience and power he asks the same guild again, so the different answer comes
    // from his own values.
    SetExperience(10000000);
    Player()["battleSword"] = 20000;
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", "g9"}}), 0);
    Pass(60);
    EXPECT_EQ(Player()["societyId"], "g9");
    EXPECT_TRUE(HasLetter("accepted"));
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", "g4"}}), InGuildAlready) << "he has one";
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WITHDRAW), 0);
    // This is the guild that Join() enters without trouble, so the refusal comes from his having
    // just left another.
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", "g4"}}), JustLeft);
}

TEST_F(GuildRequests, OnlyOfficersDecide) {
    Join();
    const Json guild = Entry(Ask(NetProtocol::ON_SOCIETY_LOAD), NetCall::ON_LOAD_SOCIETY_INFO);
    // The member at index 1 is somebody other than the player, so the requests below aim at
    // another person.
    const Json other = {{"targetGpId", guild["members"][1]["gpId"]}};
    // The first pair names its type because the type of the whole list is deduced from it. The
    // other entries are bare braces that are converted to it.
    for (const auto& [code, fields] : {std::pair{NetProtocol::ON_SOCIETY_CHANGE, Json{{"icon", 2}}},
                                       {NetProtocol::ON_SOCIETY_APPLY_ALL_OK, Json::object()},
                                       {NetProtocol::ON_SOCIETY_DUTY_DOWN, other},
                                       {NetProtocol::ON_SOCIETY_MEMBER_OUT, other}}) {
        EXPECT_EQ(Status(code, fields), NotAllowed) << code;
    }
    // Writing the duty into the record is enough to make him lord for the requests that follow.
    Player()["societyDuty"] = Lord;
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WITHDRAW), NotAllowed) << "a lord stays";
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_DUTY_DOWN, other), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_MEMBER_OUT, other), 0);
    // The same request a second time shows that the member has really gone from the list.
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_MEMBER_OUT, other), MemberGone);
}

// A complete founding request that lets anybody in: joining is open and both limits are 0. Tests
// that need another name or joining on request change a copy.
const Json wish = {{"name", "Wanderers"}, {"icon", 2},       {"iconBg", 1},     {"frame", 1},
                   {"frameBg", 2},        {"joinStatus", 0}, {"swordLimit", 0}, {"levelLimit", 0},
                   {"notice", ""},        {"inNotice", ""}};

TEST_F(GuildRequests, FoundingCostsAndNamesAreUnique) {
    Json taken = wish;
    // A guild with this name is there before the player founds any. The name is free of charge to
    // try, and the balance is read after the refusal, so just the real founding is measured.
    taken["name"] = "lanterns";
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_CREATE, taken), NameTaken);
    const std::int64_t before = ItemCount(Player(), 10000);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_CREATE, wish), 0);
    EXPECT_EQ(ItemCount(Player(), 10000), before - 200);
    EXPECT_EQ(Player()["societyDuty"], Lord);
    EXPECT_EQ(Guild()["icon"], 2);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WITHDRAW), 0) << "he is alone there";
    // The map holds the shared guilds of server "1". His was the one guild in it, so it must be
    // empty again.
    EXPECT_TRUE(world.guilds["1"].empty()) << "it ends with him";
}

// Founds a guild, waits until it has so many members, and leaves it to the first who came. Returns that heir.
struct LeftGuild : GuildRequests {
    Json FoundAndLeave(std::size_t members) {
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_CREATE, wish), 0);
        // Newcomers arrive over time. A hundred steps of 900 seconds are 25 hours at most, and the
        // loop ends as soon as there are enough, or gives up instead of hanging.
        for (int i = 0; i < 100 && Guild()["members"].size() < members; ++i) Pass(900);
        // The founder stands at index 0, so index 1 is the first who came.
        Json heir = {{"targetGpId", Guild()["members"][1]["gpId"]}};
        // The order matters: the heir is promoted first, then made lord, and then the founder may
        // leave, since a lord with members is refused.
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_DUTY_UP, heir), 0);
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_TRANSFER_LORD, heir), 0);
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WITHDRAW), 0);
        // Whoever has just left a guild is refused by the next one, so a day passes before the
        // tests go on.
        PassDay();
        return heir;
    }
};

// The founder finds his old guild by its name, comes back as a plain member, and finds the heir
// still leading.
TEST_F(LeftGuild, LivesOnWithoutItsFounder) {
    const Json heir = FoundAndLeave(2);
    const Json found =
        Entry(Ask(NetProtocol::ON_SOCIETY_LIST, {{"name", "Wanderers"}}), NetCall::ON_LOAD_SOCIETY_LIST);
    ASSERT_EQ(found.size(), 1u);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", found[0]["id"]}}), 0);
    Ask(NetProtocol::ON_SOCIETY_LOAD);
    // The list counted the members before he came back, hence the 1. Loading the guild must not
    // bring in anybody else.
    EXPECT_EQ(Guild()["members"].size(), found[0]["memberCount"].get<std::size_t>() + 1)
        << "only he has come";
    EXPECT_EQ(Guild()["lord"], heir["targetGpId"]);
    EXPECT_EQ(Player()["societyDuty"], Member);
}

TEST_F(LeftGuild, LosesThoseWhoFollowThePlayerToTheNext) {
    const Json heir = FoundAndLeave(15);
    Json next = wish;
    next["name"] = "Settlers";
    ASSERT_EQ(Status(NetProtocol::ON_SOCIETY_CREATE, next), 0);
    constexpr std::size_t enough = 10;  // more than there are players without a guild
    // As the new guild needs more members than there are free people, some have to come out of the
    // old one.
    for (int i = 0; i < 100 && Guild()["members"].size() < enough; ++i) Pass(900);
    EXPECT_GE(Guild()["members"].size(), enough);
    std::set<std::string> met;
    // The set takes each id once, so insert fails as soon as a person stands in two guilds, or
    // twice in one, on this server.
    for (const auto& [id, guild] : world.guilds["1"]) {
        for (const Json& member : guild["members"]) EXPECT_TRUE(met.insert(member["gpId"]).second) << member;
    }
    EXPECT_FALSE(FindBy(Guild()["members"], "gpId", heir["targetGpId"])) << "a lord stays";
}

// Compares two ways to the same number. After a day without any player in the guild, the power in
// the list must equal the one that DescribeGuild works out from the seed.
TEST_F(GuildRequests, TheListKnowsHowAGuildGrowsThatNobodyPlaysIn) {
    const GuildSeed& seed = *FindGuild("g2");  // some of its members are in People()
    ASSERT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", seed.id}}), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_LOAD), 0);
    // He joins, loads and leaves, so the day that follows passes for a guild that a player has
    // visited but no longer belongs to.
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WITHDRAW), 0);
    PassDay();
    const Json found =
        Entry(Ask(NetProtocol::ON_SOCIETY_LIST, {{"name", seed.name}}), NetCall::ON_LOAD_SOCIETY_LIST);
    EXPECT_EQ(found.at(0)["totalSword"], DescribeGuild({world, gpId, ""}, seed)["totalSword"]);
}

TEST_F(GuildRequests, SigningInOpensBoxes) {
    Join();
    const std::int64_t coins = ItemCount(Player(), 10007);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_SIGN_IN, {{"status", 1}}), 0);
    EXPECT_GT(ItemCount(Player(), 10007), coins);
    // Two sign-ins a day are allowed, and the third is refused.
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_SIGN_IN, {{"status", 1}}), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_SIGN_IN, {{"status", 1}}), DailyLimit);

    const Json box = {{"boxId", 201}};
    // The box needs an activity of 30, so 29 and 30 test both sides of the limit. The value is
    // written directly, since earning it would take many requests.
    Guild()["societyActiveValue"] = 29;
    EXPECT_EQ(Status(NetProtocol::SOCIETY_BOX_REWARD, box), BadRequest);
    Guild()["societyActiveValue"] = 30;
    EXPECT_EQ(Status(NetProtocol::SOCIETY_BOX_REWARD, box), 0);
    EXPECT_EQ(Status(NetProtocol::SOCIETY_BOX_REWARD, box), BoxTaken);
    // The new day sets the guild's activity back to 0.
    PassDay();
    EXPECT_EQ(Guild()["societyActiveValue"], 0);
}

TEST_F(GuildRequests, SigningInLeavesTheChronicleAlone) {
    Join();
    // Counts the lines of the log that are about something other than signing in.
    const auto lines = [&] {
        return std::ranges::count_if(Guild()["log"],
                                     [](const Json& line) { return line["type"] != SignedIn; });
    };
    const auto before = lines();
    // So many lines would push out the older ones if a single limit held for the whole log.
    for (int i = 0; i < 300; ++i) WriteGuildLog(Guild(), SignedIn, world.Now(), Json::object());
    // Without any other line at the start, the comparison below would hold for 0 and 0 and prove
    // nothing.
    EXPECT_GT(before, 0);
    EXPECT_EQ(lines(), before);
}

TEST_F(GuildRequests, TheSettingsTellWhoMayJoin) {
    Join();
    Player()["societyDuty"] = ViceLord;
    Json& guild = Guild();
    // Sets who may join, empties the list of applicants, and waits. The result is a pair: whether
    // a member has come, and whether somebody has applied.
    const auto come = [&](int joinStatus, int levelLimit) {
        guild.update({{"joinStatus", joinStatus}, {"levelLimit", levelLimit}, {"applyInfo", Json::array()}});
        const std::size_t members = guild["members"].size();
        const auto has = [&] {
            return std::pair(guild["members"].size() > members, !guild["applyInfo"].empty());
        };
        // Forty steps of 900 seconds are 10 hours. The loop ends at the first change, so a result
        // of two false values has waited the whole time.
        for (int i = 0; i < 40 && has() == std::pair(false, false); ++i) Pass(900);  // at a random time
        return has();
    };
    // In turn: a level limit that nobody reaches, joining on request, and open joining. The first
    // shows that the limit keeps even applicants away.
    EXPECT_EQ(come(1, 1000), std::pair(false, false));
    EXPECT_EQ(come(1, 0), std::pair(false, true));
    EXPECT_EQ(come(0, 0), std::pair(true, false));
    // Copies of one member fill the guild up to its limit, as just their number matters for the
    // last case.
    while (guild["members"].size() < MostMembers(world, guild))
        guild["members"].push_back(Json(guild["members"][1]));
    EXPECT_EQ(come(1, 0), std::pair(false, false)) << "it is full";
}

TEST_F(GuildRequests, TheOthersLive) {
    Join();
    // Gifts come from the other members. Ten steps of 900 seconds give them two and a half hours.
    for (int i = 0; i < 10 && Guild()["gifts"].empty(); ++i) Pass(900);
    ASSERT_FALSE(Guild()["gifts"].empty());
    const Json gift = {{"id", Guild()["gifts"][0]["id"]}};
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_GIFE_OPEN, gift), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_GIFE_OPEN, gift), AlreadyReceived);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_GIFE_ONE_OPEN), BadRequest) << "it isn't full yet";
    // The score is kept for each player under his id, and 60 fills the big box.
    Guild()["giftScores"][gpId] = 60;
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_GIFE_ONE_OPEN), 0);
    // The big box has taken the gift out of reach, so the answer is no longer that he has received
    // it.
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_GIFE_OPEN, gift), BadRequest) << "the big box took it along";
}

TEST_F(GuildRequests, WhoeverFindsANewGuildFightsTheWarOfThatDay) {
    // Asking for the points is what brings the war of the day into being. It has to end with that
    // day, so after PassDay the next guild must find a new one.
    const auto fightAndLeave = [&](int way, const Json& guild) {
        EXPECT_EQ(Status(way, guild), 0);
        EXPECT_EQ(Status(NetProtocol::WAR_POINT_LIST), 0);
        EXPECT_EQ(world.wars["1"]["ends"], world.NextDay());
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WITHDRAW), 0);
        PassDay();
    };
    // He founds, joins, and founds again under the same name, which is free because his first
    // guild ended when he left it.
    fightAndLeave(NetProtocol::ON_SOCIETY_CREATE, wish);
    fightAndLeave(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", "g7"}});  // the old guild is dissolved
    fightAndLeave(NetProtocol::ON_SOCIETY_CREATE, wish);
}

// Ada leads a guild, and Bea has asked for it.
struct TwoInAGuild : GuildRequests {
    // Founds a guild that takes members on request, lets Bea apply, and hands the requests back to
    // Ada. Bea is still without a guild when a test begins, until Accept() is called or something
    // else decides.
    TwoInAGuild() {
        // It is noon: an hour later it is still the same day.
        world.clockOffset += world.NextDay() - world.Now() - 12 * 3600;
        Json onRequest = wish;
        onRequest["joinStatus"] = 1;
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_CREATE, onRequest), 0);
        // The full name is needed because the Join() of GuildRequests hides this one. Afterwards
        // gpId is Bea's, and so is kept in the next line.
        ChallengeRequests::Join("bea");
        bea = gpId;
        const Json found =
            Entry(Ask(NetProtocol::ON_SOCIETY_LIST, {{"name", "wander"}}), NetCall::ON_LOAD_SOCIETY_LIST);
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", found.at(0)["id"]}}), 0);
        Pass(60);
        EXPECT_EQ(Player()["societyId"], "") << "its lord decides";
        gpId = ada;
    }
    // The lord has to send this, so gpId must be Ada's when it is called.
    void Accept() { ASSERT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY_OK, {{"targetGpId", bea}}), 0); }
    // The last push of each code that a player has received since the last call.
    std::map<int, Json> Heard(const std::string& who) {
        // The exchange empties the news for everybody, so pushes to the other player are lost with
        // it. Ask for one player's news before the other's if both matter.
        std::map<int, Json> heard;
        for (const auto& [to, reply] : std::exchange(world.news, {})) {
            if (to != who) continue;
            for (const Json& entry : reply["notifyList"]) heard[entry["resCmd"]] = entry["data"];
        }
        return heard;
    }
    // Initialized before the constructor's body runs, so it holds the first player's id and not
    // Bea's.
    const std::string ada = gpId;
    std::string bea;
};

// A lord who hasn't been heard of for 8 days no longer decides, and Bea's application goes through
// with her next heartbeat.
TEST_F(TwoInAGuild, WhoeverStaysAwayKeepsNobodyOut) {
    (*world.Player(ada))["lastHeard"] = world.Now() - 8 * day;
    gpId = bea;
    Pass(1);
    EXPECT_EQ(Player()["societyId"], (*world.Player(ada))["societyId"]);
}

// Follows the two through one guild's life: acceptance, chat, signing in, being offline, a new
// lord and an expulsion. After each act of one player, the other's pushes are checked.
TEST_F(TwoInAGuild, WhatOneDoesTheOtherSees) {
    // This push stems from the application in the fixture's constructor.
    EXPECT_EQ(Heard(ada)[NetCall::ON_ADD_SOCIETY_APPLY]["gpId"], bea);
    (*world.Player(bea))["battleSword"] = 1000000000;
    // Her huge power is already set, so the push on her joining can show the guild at rank 1.
    Accept();
    std::map<int, Json> heard = Heard(bea);
    EXPECT_EQ(heard[NetCall::ON_PLAYER_ADD]["societyId"], Guild()["id"]);
    EXPECT_EQ(heard[NetCall::ON_SOCIETY_INFO_CHANGE]["societyRank"], 1);

    // With both connected, Ada's pushes turn up in the news without a request of hers.
    world.isConnected = [](const auto&) { return true; };
    gpId = bea;
    const std::int64_t before = ItemCount(Player(), 10007);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_SIGN_IN, {{"status", 1}}), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SEND_SOCIETY_CHAT_MSG, {{"msg", "aGk="}}), 0);
    EXPECT_GT(ItemCount(Player(), 10007), before);
    heard = Heard(ada);
    EXPECT_EQ(heard[NetCall::ON_SOCIETY_INFO_CHANGE]["signInCount"], 1);
    EXPECT_EQ(heard[NetCall::ON_SYNC_MESSAGE][0]["gpId"], bea);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_CHANGE, {{"icon", 3}}), NotAllowed);

    // From here on Ada is offline. Bea hears of that with a heartbeat, and the chat message has to
    // wait until Ada's own heartbeat fetches it.
    world.isConnected = [this](const auto& who) { return who != ada; };
    EXPECT_EQ(Entry(Ask(NetProtocol::HEART), NetCall::ON_ADD_SOCIETY_MENBER)["isOnline"], 0);
    EXPECT_EQ(Status(NetProtocol::ON_SEND_SOCIETY_CHAT_MSG, {{"msg", "aGk="}}), 0);
    gpId = ada;
    EXPECT_EQ(Entry(Ask(NetProtocol::HEART), NetCall::ON_SYNC_MESSAGE)[0]["gpId"], bea);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_SIGN_IN, {{"status", 1}}), 0) << "each for himself";
    // The guild counts both sign-ins, though each player has a daily count of his own.
    EXPECT_EQ(Guild()["signInCount"], 2);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_DUTY_UP, {{"targetGpId", bea}}), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_TRANSFER_LORD, {{"targetGpId", bea}}), 0);
    gpId = bea;
    // This is the request that was refused to Bea above. What has changed is that she now leads
    // the guild.
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_CHANGE, {{"icon", 3}}), 0);
    EXPECT_EQ(Heard(ada)[NetCall::ON_SOCIETY_INFO_CHANGE]["icon"], 3);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_MEMBER_OUT, {{"targetGpId", ada}}), 0);
    EXPECT_EQ(Heard(ada)[NetCall::ON_PLAYER_ADD]["societyId"], "");
    EXPECT_EQ(Guild()["members"].size(), 1u);
    gpId = ada;
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_LOAD), NoGuild);
    EXPECT_TRUE(HasLetter("expelled"));

    // A boss fight that ends after the expulsion still pays its coins, though the player has no
    // guild.
    Player()["societyBossBattle"] = "fight";  // a fight that began before
    const std::int64_t coins = ItemCount(Player(), 10007);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_BATTLE_OVER, {{"battleId", "fight"}, {"injury", 1}}), 0);
    EXPECT_GT(ItemCount(Player(), 10007), coins);
}

TEST_F(TwoInAGuild, ANameIsOnesOwnAndTheGuildKnowsItsLordsNewOne) {
    Accept();
    const auto rename = [&](const char* name) {
        return Status(NetProtocol::CHANGE_USER_NAME, {{"name", name}});
    };
    EXPECT_EQ(rename("mira"), NameOfAnother);
    // The first change is free and the second has a price, so the same request fails although the
    // name is his own.
    EXPECT_EQ(rename("Adalind"), 0);
    EXPECT_NE(rename("Adalind"), 0) << "it would cost something";
    gpId = bea;
    EXPECT_EQ(rename("Adalind"), NameOfAnother);
    const Json found =
        Entry(Ask(NetProtocol::ON_SOCIETY_LIST, {{"name", "wander"}}), NetCall::ON_LOAD_SOCIETY_LIST);
    // Both the list and the guild's page must show the new name, so the lord's name may not stay
    // as it was at the founding.
    EXPECT_EQ(found.at(0)["lordName"], "Adalind");
    EXPECT_EQ(Entry(Ask(NetProtocol::ON_SOCIETY_LOAD), NetCall::ON_LOAD_SOCIETY_INFO)["lordName"], "Adalind");
}

TEST_F(TwoInAGuild, EverybodySeesAllPraiseForAGuild) {
    constexpr int guilds = 100;
    // Taken while Ada is the player: Bea hasn't been accepted here, so Guild() wouldn't lead her
    // to this guild.
    const Json id = Guild()["id"];
    for (const std::string& who : {ada, bea}) {
        gpId = who;
        EXPECT_EQ(Status(NetProtocol::ON_PRAISE, {{"rankType", guilds}, {"targetId", id}}), 0);
    }
    const Json ranking =
        Entry(Ask(NetProtocol::SOCIETY_RANK, {{"page", 1}, {"pageNum", 50}}), NetCall::SOCIETY_RANK);
    const auto isPraised = [&](const Json& row) { return row["id"] == id && row["praiseCount"] == 2; };
    // One row with a count of 2 means that the praise of both players was added up in one place.
    EXPECT_EQ(std::ranges::count_if(ranking["rankInfo"], isPraised), 1);
}

TEST_F(TwoInAGuild, WhoIsTurnedDownHearsOfItAndMayAskAgain) {
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY_NO, {{"targetGpId", bea}}), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY_OK, {{"targetGpId", bea}}), AsksNoMore) << "it is decided";
    const Json guild = Heard(bea)[NetCall::ON_LOAD_SOCIETY_LIST][0];
    EXPECT_EQ(guild["applyStatus"], 0);
    // Replaces the guild's applicants by so many copies of one entry, through Ada's session, since
    // Bea is the one who asks.
    const auto setAsking = [&](std::size_t count) {
        SharedGuilds({world, ada, ""})[guild["id"]]["applyInfo"] =
            Json::array_t(count, {{"gpId", "somebody"}});
    };
    // The limit is 20 applicants: with 20 waiting Bea is refused, and with 19 she is the last who
    // fits in.
    setAsking(20);
    gpId = bea;
    EXPECT_TRUE(HasLetter("declined"));
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", guild["id"]}}), HasManyApplicants)
        << "so do many";
    setAsking(19);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", guild["id"]}}), 0);
    EXPECT_EQ(Heard(ada)[NetCall::ON_ADD_SOCIETY_APPLY]["gpId"], bea);
}

TEST_F(TwoInAGuild, GoodsAreSharedAndNothingIsTakenTwice) {
    Accept();
    // The gift is put in by hand, valid for an hour and with nobody in its lists, so that both
    // players meet the same one.
    Guild()["gifts"].push_back({{"id", "gift1"},
                                {"type", 1},
                                {"endTime", world.Now() + 3600},
                                {"takers", Json::object()},
                                {"receivers", Json::array()}});
    Guild()["warehouse"] = {{{"type", 7003}, {"num", 12}}};
    for (const std::string& who : {ada, bea}) {
        gpId = who;
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_GIFE_OPEN, {{"id", "gift1"}}), 0);
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_GIFE_OPEN, {{"id", "gift1"}}), AlreadyReceived);
    }
    const Json share = {{"targetId", bea}, {"rewardInfo", {{{"type", 7003}, {"num", 12}}}}};
    // The loop has left gpId at Bea, who is a plain member and may not hand out goods.
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_STORY_ALLOT_TO_MENBER, share), NotAllowed);
    gpId = ada;
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_STORY_ALLOT_TO_MENBER, share), 0);
    // The first share used up all 12, so nothing is left for the same request.
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_STORY_ALLOT_TO_MENBER, share), NotEnoughItems);

    // The first player who comes on the new day ends the old one for both.
    Guild()["societyActiveValue"] = 30;
    const auto boxes = [&] {  // letters with boxes for the guild's activity
        const Json& mails = world.Player(bea)->at("mails");
        return std::count_if(mails.begin(), mails.end(), [](const Json& mail) {
            return mail["title"].get<std::string>().find("function_name_18]") != std::string::npos;
        });
    };
    PassDay();
    // Ada's request ended the day, yet Bea's letter is there before she has sent anything.
    EXPECT_EQ(boxes(), 1);
    Guild()["societyActiveValue"] = 10;
    gpId = bea;
    EXPECT_TRUE(HasLetter("share"));
    // Her own reset comes second. It may neither send the boxes again nor clear the 10 points that
    // already belong to the new day.
    Ask(NetProtocol::ON_TIME_RESET);
    EXPECT_EQ(boxes(), 1);
    EXPECT_EQ(Guild()["societyActiveValue"], 10) << "it is today's already";
    // Leaving pays out at once what the end of the day would have brought, so a second letter
    // arrives.
    Player()["societyBossBattleCount"] = 2;
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WITHDRAW), 0);
    EXPECT_EQ(boxes(), 2) << "what she has earned is hers";

    gpId = ada;
    const Json goods = Json::array({{{"type", 7003}, {"num", 12}}});
    Guild()["warehouse"] = goods;
    // Ada is the last member, so the stock of a guild that ends goes to her by mail.
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WITHDRAW), 0);
    EXPECT_EQ(Player()["mails"].back()["rewardInfo"], goods) << "there is nobody else";
}

// Builds records in an older form by hand, converts them with ShareGuilds, and checks that
// members, goods, gifts, technologies and left guilds survive.
TEST_F(GuildRequests, GuildsOfOlderServersAreKept) {
    const std::string ada = gpId;
    ChallengeRequests::Join("bea");
    const std::string bea = gpId;
    const Json gift = {{"id", "gift1"},
                       {"giftId", 60011},
                       {"endTime", world.Now() + 3600},
                       {"received", true},
                       {"receivers", Json::array()}};
    for (const std::string& who : {ada, bea}) {  // on an older server, both lead a copy of the first guild
        gpId = who;
        Session session{world, gpId, ""};
        LeadGuild(session);
        // Takes the guild out of the shared map and leaves that empty, so that each player starts
        // from a fresh g1 and the conversion finds nothing shared.
        Json old = std::exchange(world.guilds["1"], {}).at("g1");
        // The older form lacks these fields, so the conversion has to supply them.
        for (const char* newer : {"giftScores", "technology", "dayEnds"}) old.erase(newer);
        old.update({{"giftScore", 60}, {"gifts", {gift}}, {"warehouse", {{{"type", 7003}, {"num", 12}}}}});
        Player()["guild"] = old;
        Player()["technologyInfo"] = {{{"id", 101}, {"level", 2}, {"developEndTime", 0}}};
        // The same record serves a second time as a guild that the player has left, with an id of
        // its own for each of the two.
        old.update({{"id", "left by " + who}, {"name", "Left"}});
        Player()["leftGuilds"] = {{"left by " + who, old}};
    }
    ShareGuilds(world);
    std::set<std::string> names;
    for (const std::string& who : {ada, bea}) {
        gpId = who;
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_LOAD), 0);
        EXPECT_EQ(Guild()["lord"], who);
        EXPECT_EQ(Guild()["warehouse"][0]["num"], 12);
        // Level 2 of technology 101 gives 10 percent, which shows that the player's technologies
        // have moved into the guild.
        EXPECT_EQ(GuildBonus({world, gpId, ""}, 1, 100), 10);
        // The old record marked the gift as received, and its score of 60 had filled the big box.
        // Both must still hold.
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_GIFE_OPEN, {{"id", "gift1"}}), AlreadyReceived);
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_GIFE_ONE_OPEN), 0);
        EXPECT_EQ(Status(NetProtocol::WAR_POINT_LIST), 0);
        names.insert(Guild()["name"]);
    }
    // Both led a copy of one guild, so the conversion has to give one of them another name.
    EXPECT_EQ(names.size(), 2u);
    const Json left =
        Entry(Ask(NetProtocol::ON_SOCIETY_LIST, {{"name", "left"}}), NetCall::ON_LOAD_SOCIETY_LIST);
    EXPECT_EQ(left.size(), 2u);
}

}  // namespace
}  // namespace lordward::server
