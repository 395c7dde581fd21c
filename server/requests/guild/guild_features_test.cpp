/*
 * Plays through research, the boss, the warehouse, applicants and the war by sending requests as a
 * client does, and checks both the replies and the state they leave in the shared `world`. The
 * fixture's player leads a guild at noon with plenty of four items. Deadlines are reached by
 * moving `world.clockOffset` or by PassDay, after which a further request shows what has come due.
 * Where a state would take long to reach, the tests write it straight into the guild's or the
 * war's Json. Tests with several players switch between them by assigning `gpId`, for which
 * Player(), Ask, Status and Entry then act.
 */
#include "server/requests/guild/guild_features.h"

#include <set>

#include "net/codes/arena.h"
#include "net/codes/guild.h"
#include "net/codes/login.h"
#include "server/requests/campaign/challenge_test.h"
#include "server/requests/guild/guild_war.h"

namespace lordward::server {
namespace {

constexpr int much = 1000000;
constexpr int guildCoins = 10007, diamonds = 10000, key = 10045, iron = 11001;

struct GuildFeatures : ChallengeRequests {
    // Moves the clock to noon of the current day. At 9:00 the next day is 15 hours off, so 3 hours
    // are added; at 18:00 it is 6 hours off, and the clock goes back by 6.
    GuildFeatures() {
        // It is noon: lots are drawn by day only, and the war goes on until midnight.
        world.clockOffset += world.NextDay() - 12 * hour - world.Now();
        LeadGuild(session);
        // The order matters: guild coins come first, and OnlyLotsThatOneLeadsHoldHisCoins changes
        // them as `bagInfo[0]`.
        Player()["bagInfo"] = Json::array();
        for (int item : {guildCoins, diamonds, key, iron})
            Player()["bagInfo"].push_back({{"type", item}, {"num", much}});
    }

    // Sends the request and returns the data of the first notification with this code, or null if
    // the reply has none. A reply without a list counts as one with an empty list.
    Json Entry(int request, int code, const Json& fields = Json::object()) {
        const Json reply = Ask(request, fields);
        for (const Json& entry : reply.value("notifyList", Json::array())) {
            if (entry["resCmd"] == code) return entry["data"];
        }
        return nullptr;
    }
    std::int64_t Has(int item) { return ItemCount(Player(), item); }

    // Lets tests call server functions such as GuildOf and GuildBonus directly, on the same world
    // that the requests change.
    Session session{world, gpId, ""};
};

TEST_F(GuildFeatures, AResearchTakesItsTimeAndThenPays) {
    const Json study = {{"techId", 101}, {"level", 1}};
    const Json research =
        Entry(NetProtocol::ON_SOCIETY_TECHONLOGY_STUDY, NetCall::ON_SOCIETY_TECHNOLOGY_UPDATE, study);
    EXPECT_EQ(Has(guildCoins), much - 50);
    constexpr int slowness = 60;
    // The server has read the clock before the test does, so the end may differ by the seconds
    // that have passed in between; up to 60 are allowed.
    EXPECT_NEAR(research["developEndTime"].get<double>(), double(world.Now() + 1800), slowness);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_TECHONLOGY_STUDY, {{"techId", 101}, {"level", 2}}),
              BegunMeanwhile);
    // A research under way adds nothing yet.
    EXPECT_EQ(GuildBonus(session, 1, 100), 0);

    const Json faster = Entry(NetProtocol::ON_SOCIETY_TECHONLOGY_ACCELERATE,
                              NetCall::ON_SOCIETY_TECHNOLOGY_UPDATE, {{"techId", 101}, {"type", 1}});
    EXPECT_LT(faster["developEndTime"], research["developEndTime"]);
    // 1800 seconds are the whole time without help, so the accelerated research is surely over.
    // The bonus on 100 is then 5, and there is nothing left to accelerate.
    world.clockOffset += 1800;
    EXPECT_EQ(GuildBonus(session, 1, 100), 5);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_TECHONLOGY_ACCELERATE, {{"techId", 101}, {"type", 1}}),
              NeedsNoHelp);
}

TEST_F(GuildFeatures, TheBossFallsAndLeavesSomethingToAll) {
    const Json boss =
        Entry(NetProtocol::ON_SOCIETY_STORY_LOAD_BOSS_INFO, NetCall::ON_SOCIETY_STORY_LOAD_BOSS_INFO);
    const std::int64_t keys = Has(key);
    // Goes through a whole fight in a client's order: line-up page, start, end. The battle's id is
    // read from the player's data after the start. Only the status of the last request is
    // returned, so that is where a fight that couldn't start shows.
    const auto fight = [&](std::int64_t injury) {
        Ask(NetProtocol::ON_SOCIETY_LOAD_EMBATTLE_INFO);
        Ask(NetProtocol::ON_SOCIETY_BATTLE_START, {{"teams", {70002, 0, 0, 0, 0, 0}}});
        const Json battle = Player()["societyBossBattle"];
        return Status(NetProtocol::ON_SOCIETY_BATTLE_OVER, {{"battleId", battle}, {"injury", injury}});
    };
    // One point of damage doesn't fell the boss, so no key comes. The next fight deals twice his
    // full health, more than he can have left.
    EXPECT_EQ(fight(1), 0);
    EXPECT_EQ(Has(key), keys);
    Json& gifts = GuildOf(session)["gifts"];
    // This constructor makes an array of 30 copies: gifts that are still open and that nobody has
    // taken. The one for the boss's fall has to come on top, which makes 31.
    gifts = Json(30, {{"endTime", world.Now() + hour}, {"takers", Json::object()}});
    EXPECT_EQ(fight(2 * boss["hp"].get<std::int64_t>()), 0) << "harder than needed";
    EXPECT_EQ(Has(key), keys + 1) << "the last blow";
    EXPECT_EQ(gifts.size(), 31u) << "however many are there";
    EXPECT_NE(fight(1), 0) << "two fights a day";
    const Json next =
        Entry(NetProtocol::ON_SOCIETY_STORY_LOAD_BOSS_INFO, NetCall::ON_SOCIETY_STORY_LOAD_BOSS_INFO);
    EXPECT_EQ(next["level"], boss["level"].get<int>() + 1);
    const auto lower = [&](int levels) {
        return Status(NetProtocol::ON_SOCIETY_STORY_SET_BOSS_LEVEL, {{"level", levels}});
    };
    EXPECT_EQ(lower(next["level"].get<int>() - 1), 0);
    // The level has just been changed, and a second change is refused.
    EXPECT_EQ(lower(1), BossLevelChanged);

    EXPECT_EQ(Status(NetProtocol::ON_GET_SOCIETY_BOSS_BOX_REWARD, {{"boxId", 502}}), 0);
    EXPECT_EQ(Status(NetProtocol::ON_GET_SOCIETY_BOSS_BOX_REWARD, {{"boxId", 502}}), AlreadyReceived);
    EXPECT_EQ(Status(NetProtocol::ON_GET_SOCIETY_BOSS_BOX_REWARD, {{"boxId", 503}}), BadRequest);

    constexpr int tooStrong = 50;
    // With 70 million health left, the 600000 damage below can't fell him, so the 50 coins are for
    // the damage alone.
    GuildOf(session)["boss"].update({{"level", tooStrong}, {"hp", 70 * much}});
    // The day's two fights are spent; the next day allows new ones. The coins are counted after
    // the change of day, so that nothing it may bring is mistaken for the fight's pay.
    PassDay();
    const std::int64_t coins = Has(guildCoins);
    EXPECT_EQ(fight(600000), 0);
    EXPECT_EQ(Has(guildCoins), coins + 50) << "as much as the first one's health has brought";
    // The boss has survived the day, and the change of day is when his level is lowered.
    PassDay();
    const Json lowered =
        Entry(NetProtocol::ON_SOCIETY_STORY_LOAD_BOSS_INFO, NetCall::ON_SOCIETY_STORY_LOAD_BOSS_INFO);
    EXPECT_LT(lowered["level"], tooStrong) << "by officers";
}

TEST_F(GuildFeatures, TheWarehouseGivesNothingTwice) {
    const std::int64_t before = Has(7003);
    // The inner braces make `rewardInfo` a list with a single item. Twelve pieces are more than
    // half of what the warehouse holds: the first gift is covered, the same one again isn't.
    const Json gift = {{"targetId", gpId}, {"rewardInfo", {{{"type", 7003}, {"num", 12}}}}};
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_STORY_ALLOT_TO_MENBER, gift), 0);
    EXPECT_EQ(Has(7003), before + 12);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_STORY_ALLOT_TO_MENBER, gift), NotEnoughItems);

    const Json lot = Entry(NetProtocol::ON_SOCIETY_WARE_HOUSE_ROCK_DETAIL,
                           NetCall::ON_SOCIETY_WARE_HOUSE_DATA_ROCK_DETAIL_UPDATE, {{"type", key}});
    // A player draws once for a lot; the second try is refused.
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WARE_HOUSE_ROCK_DETAIL, {{"type", key}}), BadRequest);
    const Json drawnFor = {{"targetId", gpId}, {"rewardInfo", {{{"type", key}, {"num", lot["num"]}}}}};
    // The items are still in the warehouse, but while a lot for them runs they can't be handed
    // out. Hence the answer is DrawnFor and not NotEnoughItems.
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_STORY_ALLOT_TO_MENBER, drawnFor), DrawnFor);
    // The lot's time is over after an hour, and the next request settles it. The test doesn't fix
    // who wins: it expects a letter exactly if the player's number was the highest one in the
    // reply.
    world.clockOffset += hour;
    Ask(NetProtocol::HEART);
    EXPECT_EQ(HasLetter("lot"), lot["maxLotNum"] == lot["myLotNum"]);
}

TEST_F(GuildFeatures, OnlyLotsThatOneLeadsHoldHisCoins) {
    const Json lot = {{"type", key}}, other = {{"type", 7003}};
    ASSERT_EQ(Status(NetProtocol::ON_SOCIETY_WARE_HOUSE_ROCK_DETAIL, lot), 0);
    Player()["bagInfo"][0]["num"] = 60;  // the price of the dearer lot
    // Replaces the number that he has drawn, so that he leads the first lot for certain. The coins
    // it would cost him are then bound, and the 60 that he has don't cover a second lot as well.
    GuildOf(session)["lots"][0]["drawn"] = {{{"gpId", gpId}, {"name", "ada"}, {"num", 50}}};
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WARE_HOUSE_ROCK_DETAIL, other), LeadsTooMuch);
    // 51 beats his 50. He no longer leads, his coins are free again, and the request just refused
    // passes.
    GuildOf(session)["lots"][0]["drawn"].push_back({{"gpId", "p1"}, {"name", "Mira"}, {"num", 51}});
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WARE_HOUSE_ROCK_DETAIL, other), 0);
}

TEST_F(GuildFeatures, TheRefusedAskAgainTheNextDayAndWhoWasSentAwayNeverDoes) {
    // Lets a quarter of an hour pass and returns those who are asking now. It is a copy, so later
    // answers to the applicants don't change it.
    const auto asking = [&] {
        world.clockOffset += hour / 4;
        Ask(NetProtocol::HEART);
        return GuildOf(session)["applyInfo"];
    };
    Json applicants;
    // Tries for at most two and a half hours, which from noon stays within the same day.
    for (int i = 0; i < 10 && applicants.empty(); ++i) applicants = asking();
    ASSERT_FALSE(applicants.empty());
    const std::string sentAway = applicants[0]["gpId"];
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY_OK, {{"targetGpId", sentAway}}), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_MEMBER_OUT, {{"targetGpId", sentAway}}), 0);

    // Keeps duplicates: comparing its size with that of a set shows whether somebody has asked
    // twice on one day.
    std::multiset<std::string> asked;
    // Refuses all after each of ten rounds, so whoever is in a later list has asked since. Returns
    // the number of applications over all calls so far.
    const auto refuseAll = [&] {
        for (int i = 0; i < 10; ++i) {
            for (const Json& each : asking()) asked.insert(each["gpId"]);
            Ask(NetProtocol::ON_SOCIETY_APPLY_ALL_NOT);
        }
        return asked.size();
    };
    const std::size_t once = refuseAll();
    EXPECT_EQ(std::set(asked.begin(), asked.end()).size(), once);
    PassDay();
    // The sum includes the first day, so it grows only if somebody asks on the second.
    EXPECT_GT(refuseAll(), once);
    // Counting began after he was sent away, so he must not appear on either day.
    EXPECT_FALSE(asked.contains(sentAway));
}

TEST_F(GuildFeatures, APointOfTheWarIsTakenAndPaysTheNextDay) {
    world.clockOffset += world.NextDay() - world.Now() - 300;  // the player's watch lasts until the war's end
    const Json points = Entry(NetProtocol::WAR_POINT_LIST, NetCall::WAR_POINT_LIST);
    const std::string guild = Player()["societyId"];
    // Any point will do that the player's own guild doesn't hold.
    const auto enemy = std::find_if(points.begin(), points.end(),
                                    [&](const Json& point) { return point["societyId"] != guild; });
    ASSERT_NE(enemy, points.end());
    const Json place = {{"pointId", (*enemy)["pointId"]}};
    EXPECT_EQ(Status(NetProtocol::SOCIETY_WAR_DEF, place), PointChangedHands) << "it is another guild's";
    EXPECT_EQ(Entry(NetProtocol::SOCIETY_WAR_FIGHT, NetCall::ON_TEAM_INFO, place)["isAttack"], true);
    EXPECT_EQ(Status(NetProtocol::SOCIETY_WAR_FIGHT, place), 8809) << "in a team already";
    const Json battle = Entry(NetProtocol::TEAM_BATTLE_BEGIN, NetCall::ON_LOAD_PVP_BATTLE_INFO);
    Ask(NetProtocol::ON_SUBMIT_SOCIETY_RESULT, {{"battleId", battle["battleId"]}, {"win", true}});
    // The player has attacked alone, and his reported victory hands the point to his guild.
    EXPECT_EQ(Entry(NetProtocol::SOCIETY_WAR_POINT, NetCall::SOCIETY_WAR_POINT, place)["societyId"], guild);
    const Json log = Entry(NetProtocol::SOCIETY_WAR_LOG, NetCall::SOCIETY_WAR_LOG, {{"fromTime", 0}});
    // The newest entry comes last, and its `logId` is the id under which the battle can be
    // watched. The same seed shows that it is this battle.
    const Json film = Entry(NetProtocol::SOCIETY_WAR_BATTLE_REC, NetCall::ON_ARENA_LOG,
                            {{"battleId", log.back()["logId"]}});
    EXPECT_EQ(film["battleSeed"], battle["battleSeed"]) << "the player's own fight";
    const Json rooms = Entry(NetProtocol::TEAM_SEARCH, NetCall::ON_TEAM_SEARCH,
                             {{"playId", 170110101}, {"pageNo", 1}})["rooms"];
    EXPECT_NE(rooms.at(0)["warPointId"], place["pointId"]);
    EXPECT_EQ(Status(NetProtocol::TEAM_ROOM_JOIN, {{"roomId", rooms[0]["roomId"]}}), 0);
    EXPECT_EQ(Status(NetProtocol::TEAM_LEAVE), 0) << "the battle has ended the team before";
    // The request that was refused as PointChangedHands above passes, now that the point is his
    // guild's.
    EXPECT_EQ(Status(NetProtocol::SOCIETY_WAR_DEF, place), 0);

    // There is nothing to claim while the war goes on.
    EXPECT_NE(Status(NetProtocol::JOIN_SOCIETY_BATTL_EREWARD), 0);
    world.wars["1"]["scores"][guild] = 100000;
    PassDay();
    EXPECT_TRUE(HasLetter("war")) << "for the point that was held";
    EXPECT_EQ(Status(NetProtocol::SOCIETY_WAR_BATTLE_REC, {{"battleId", log.back()["logId"]}}), 0)
        << "the next war has begun, and he can still watch it";
    const auto ownRank = [&] {
        return Entry(NetProtocol::SOCIETY_WAR_MY_RANK, NetCall::SOCIETY_WAR_RANK)["rank"];
    };
    constexpr int guilds = 7;
    // Moves on by one within 1 to 7: rank 3 becomes 4, and 7 becomes 1. The result always differs
    // from the rank in the new war, so the check below can tell the two apart.
    Player()["lastWarRank"] = ownRank().get<int>() % guilds + 1;  // another rank than in the new war
    Ask(NetProtocol::SOCIETY_WAR_RANK);
    EXPECT_EQ(ownRank(), Player()["lastWarRank"]) << "the rank that is paid";
    EXPECT_EQ(Status(NetProtocol::JOIN_SOCIETY_BATTL_EREWARD), 0);
    EXPECT_NE(Status(NetProtocol::JOIN_SOCIETY_BATTL_EREWARD), 0);
    // Ends another war, whose reward he leaves unclaimed.
    PassDay();
    const auto hasLetter = [&] {
        return Player()["mails"].dump().find("society_rank_reward") != std::string::npos;
    };
    EXPECT_TRUE(hasLetter()) << "not claimed";
    Player()["lastWarRank"] = 1000;
    PassDay();
    EXPECT_EQ(Status(NetProtocol::HEART), 0) << "no reward for so late a rank, but a new day";
    // Without the old letters, only one that comes on leaving can satisfy the last check. The
    // fixture has made him lord; here he leaves as a plain member.
    Player().update({{"mails", Json::array()}, {"societyDuty", Member}});
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WITHDRAW), 0);
    EXPECT_TRUE(hasLetter()) << "nor could he any more";
}

TEST_F(GuildFeatures, MembersFightForTheSameGuild) {
    const std::string ada = gpId;
    // Join also makes `gpId` the new player, so Player() and the requests now act for her, while
    // `session` remains the first player's.
    Join("bea");
    const std::string bea = gpId;
    Session other{world, bea, ""};
    // JoinGuild changes the guild but only returns what changes in the player's own data; the
    // caller has to write it there.
    Player().update(JoinGuild(other, GuildOf(session), Member));
    Player()["bagInfo"].push_back({{"type", guildCoins}, {"num", much}});

    const std::int64_t health =
        Entry(NetProtocol::ON_SOCIETY_STORY_LOAD_BOSS_INFO, NetCall::ON_SOCIETY_STORY_LOAD_BOSS_INFO)["hp"];
    // Both open the page before either of them strikes. In the next loop the second one's blow
    // comes after the first has felled the boss, and must still count in full and earn a key.
    for (const std::string& who : {ada, bea}) {
        gpId = who;
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_LOAD_EMBATTLE_INFO), 0);
    }
    for (const std::string& who : {ada, bea}) {
        gpId = who;
        const std::int64_t keys = Has(key);
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_BATTLE_START, {{"teams", {70002, 0, 0, 0, 0, 0}}}), 0);
        const Json end = {{"battleId", Player()["societyBossBattle"]}, {"injury", health}};
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_BATTLE_OVER, end), 0);
        EXPECT_EQ(Has(key), keys + 1) << "each has seen him fall";
        EXPECT_EQ(Player()["societyBossBattleCount"], 1);
    }
    const Json ranking = Entry(NetProtocol::ON_SOCIETY_STORY_LOAD_BOSS_DAMAGE_RANK,
                               NetCall::ON_SOCIETY_STORY_LOAD_BOSS_DAMAGE_RANK);
    // Other members may be in the ranking too, so only these two rows are counted.
    const auto isTheirs = [&](const Json& row) {
        return (row["gpId"] == ada || row["gpId"] == bea) && row["injury"] >= health;
    };
    EXPECT_EQ(std::ranges::count_if(ranking, isTheirs), 2);

    gpId = ada;
    // Leaves the opening of the box as the only news to be found.
    world.news.clear();
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_STORY_OPEN_BOX, {{"index", 0}}), 0);
    ASSERT_EQ(world.news.size(), 1U);
    EXPECT_EQ(world.news[0].first, bea) << "who sees it open";
    gpId = bea;
    // The box belongs to the whole guild: once one member has opened it, another can't.
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_STORY_OPEN_BOX, {{"index", 0}}), BoxTaken);

    const Json lot = {{"type", key}};
    for (const std::string& who : {ada, bea}) {
        gpId = who;
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WARE_HOUSE_ROCK_DETAIL, lot), 0);
        EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WARE_HOUSE_ROCK_DETAIL, lot), BadRequest);
    }

    const Json place = {{"pointId", 1}};
    Ask(NetProtocol::SOCIETY_WAR_POINT, place);
    // Five watches that ended at time 0: they are long over and don't keep the two players from
    // taking up theirs.
    const Json ended = {{"a", 0}, {"b", 0}, {"c", 0}, {"d", 0}, {"e", 0}};
    world.wars["1"]["points"]["1"].update({{"owner", GuildOf(session)["id"]}, {"watch", ended}});
    for (const std::string& who : {ada, bea}) {
        gpId = who;
        EXPECT_EQ(Status(NetProtocol::SOCIETY_WAR_DEF, place), 0);
    }
    const Json defenders =
        Entry(NetProtocol::SOCIETY_WAR_POINT, NetCall::SOCIETY_WAR_POINT, place)["defenders"];
    for (const std::string& who : {ada, bea}) EXPECT_NE(defenders.dump().find(who), std::string::npos);

    // The point that ada watches, 1 in this test, or a negative number if she watches none.
    const auto pointOfAda = [&] {
        const Json page = Entry(NetProtocol::SOCIETY_WAR_ACT_STATE, NetCall::SOCIETY_WAR_ACT_STATE,
                                {{"type", 1}, {"pageSize", 50}, {"pageNo", 1}});
        return FindBy(page["membersInfo"], "gpId", ada)->at("status");
    };
    EXPECT_EQ(pointOfAda(), 1);
    world.wars["1"]["moved"] = world.wars["1"]["ends"];  // keeps made-up players from attacking
    world.clockOffset += watchSeconds;
    EXPECT_LT(pointOfAda(), 0) << "his watch has ended";
}

TEST_F(GuildFeatures, GuardsHoldAPointWhereTooFewPeopleDo) {
    // A copy of all members. The player is the last one, since LeadGuild has him join through
    // JoinGuild, which appends.
    const Json place = {{"pointId", 1}}, all = GuildOf(session)["members"];
    Ask(NetProtocol::SOCIETY_WAR_POINT, place);
    world.wars["1"]["moved"] = world.wars["1"]["ends"];  // keeps made-up players from attacking
    // Gives the point to `owner`, leaves the guild the player and the first `people` others, and
    // expects several different defenders who are all guards (1) or all members (0). Members are
    // restored from `all`, so the cases don't affect one another.
    const auto check = [&](const std::string& owner, std::size_t people, int isNpc) {
        world.wars["1"]["points"]["1"]["owner"] = owner;
        Json& members = GuildOf(session)["members"];
        members = Json::array({all.back()});  // only the player
        members.insert(members.end(), all.begin(), all.begin() + std::ptrdiff_t(people));
        const Json defenders =
            Entry(NetProtocol::SOCIETY_WAR_POINT, NetCall::SOCIETY_WAR_POINT, place)["defenders"];
        std::set<std::string> different;
        for (const Json& defender : defenders) {
            different.insert(defender["gpId"]);
            EXPECT_EQ(defender["isNpc"], isNpc) << owner << people;
        }
        EXPECT_GT(defenders.size(), 1U) << owner << people;
        EXPECT_EQ(different.size(), defenders.size()) << owner << people;
    };
    const std::string guild = Player()["societyId"];
    // A point without an owner has guards however many members there are. One of the player's
    // guild has them with no or one other member; with two others the members themselves defend
    // it.
    check("", 3, 1);
    check(guild, 0, 1);
    check(guild, 1, 1);
    check(guild, 2, 0);
}

TEST_F(GuildFeatures, PlayersAttackInOneTeamAPointOfAnotherPlayersGuild) {
    // No connections stand behind these players, yet they have to count as online.
    world.isConnected = [](const auto&) { return true; };
    const std::string ada = gpId;
    Join("bea");
    const std::string bea = gpId;
    Session mate{world, bea, ""};
    Player().update(JoinGuild(mate, GuildOf(session), Member));
    Join("cyd");
    const std::string cyd = gpId;
    Session enemy{world, cyd, ""};
    // LeadGuild picks a guild that nobody has shared yet, so cyd can't end up in ada's.
    LeadGuild(enemy);
    const Json place = {{"pointId", 1}};
    Ask(NetProtocol::SOCIETY_WAR_POINT, place);
    // `gpId` is cyd's here: the point goes to her guild, and she takes up its defence.
    world.wars["1"]["points"]["1"]["owner"] = Player()["societyId"];
    EXPECT_EQ(Status(NetProtocol::SOCIETY_WAR_DEF, place), 0);
    world.wars["1"]["moved"] = world.Now();  // keeps made-up players from attacking
    // Clears what both guilds have kept of the war, since each log must hold a single entry at the
    // end.
    for (const Session& player : {session, enemy}) GuildOf(player)["war"] = nullptr;

    gpId = ada;
    const Json room = Entry(NetProtocol::SOCIETY_WAR_FIGHT, NetCall::ON_TEAM_INFO, place);
    const Json invitation = {{"targetId", bea}, {"roomId", room["roomId"]}};
    EXPECT_EQ(Status(NetProtocol::TEAM_INVITATION_SEND, invitation), 0);
    gpId = cyd;
    EXPECT_EQ(Status(NetProtocol::TEAM_ROOM_JOIN, {{"roomId", room["roomId"]}}), NotAllowed)
        << "of another guild";
    gpId = bea;
    EXPECT_EQ(Status(NetProtocol::TEAM_INVITATION_OPERATOR, {{"fromGpId", ada}}), 0);
    gpId = ada;
    const Json battle = Entry(NetProtocol::TEAM_BATTLE_BEGIN, NetCall::ON_LOAD_PVP_BATTLE_INFO);
    ASSERT_EQ(battle["attack"]["playerList"].size(), 2u);
    EXPECT_EQ(battle["defend"]["playerList"][0]["id"], cyd);
    EXPECT_FALSE(battle["defend"]["playerList"][0].contains("mainHero")) << "lords stay at home";

    // The member reports the result before the captain does. Both reports are accepted, and for
    // both the fight counts once and the team is over.
    for (const std::string& who : {bea, ada}) {
        gpId = who;
        const Json end = {{"battleId", battle["battleId"]}, {"win", true}};
        EXPECT_EQ(Status(NetProtocol::ON_SUBMIT_SOCIETY_RESULT, end), 0);
        EXPECT_EQ(Player()["societyBattleCount"], 1);
        EXPECT_TRUE(Player()["teamRoom"].is_null());
    }
    // One battle, seen from two sides: a point lost for cyd's guild and taken for ada's. Two
    // reports still make one entry.
    constexpr int took = 10, lost = 31;
    for (const auto& [who, result] : {std::pair(cyd, lost), std::pair(ada, took)}) {
        gpId = who;
        const Json log = Entry(NetProtocol::SOCIETY_WAR_LOG, NetCall::SOCIETY_WAR_LOG, {{"fromTime", 0}});
        ASSERT_EQ(log.size(), 1u);
        EXPECT_EQ(log[0]["result"], result);
    }
    EXPECT_EQ(Entry(NetProtocol::SOCIETY_WAR_POINT, NetCall::SOCIETY_WAR_POINT, place)["societyId"],
              GuildOf(session)["id"]);
}

}  // namespace
}  // namespace lordward::server
