/*
 * Sends requests about the world boss, which comes every hour, and about the wild bosses, which
 * all players hunt together, and checks the replies and the saved data. The player in gpId is the
 * one who asks; Join brings in a second one and makes him the asker, so tests with two players
 * switch gpId back and forth. Time passes by changes of world.clockOffset, and what has become
 * due, such as rewards and letters, is looked for after a further request. Several tests write
 * into the saved data to reach a state quickly.
 */
#include "net/codes/bosses.h"

#include "engine/core/test_data_folder.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "server/profile.h"
#include "server/requests/campaign/challenge_test.h"
#include "server/requests/social/ranking.h"

namespace lordward::server {
namespace {

// A visit of the world boss begins 300 seconds past the hour, and the constructor moves the clock
// to 900 seconds past it. From 1000 seconds past the hour that is a step of -100, so the clock may
// also go back. Adding 3600 leads to the same moment of the next visit.
struct BossRequests : ChallengeRequests {
    // Ten minutes after the world boss has come.
    BossRequests() { world.clockOffset += 600 + 300 - world.Now() % 3600; }

    // Gives the data of the first message with this code, or null if there is none. Indexing that
    // null by a key gives null again, so a check for null also passes when the message is missing.
    Json Data(int code, const Json& reply) {
        for (const Json& entry : reply["notifyList"]) {
            if (entry["resCmd"] == code) return entry["data"];
        }
        return nullptr;
    }
    Json WorldBossRank() {
        return Data(NetCall::WORLD_BOSS_ALL_HURT, Ask(NetProtocol::WORLD_BOSS_HURT_RANK));
    }
    // A lastLoadTime of 0 asks for all logs of the boss, not just the new ones.
    Json Boss(const std::string& id) {
        const Json reply = Ask(NetProtocol::ON_LOAD_WILD_BOSS_INFO, {{"bossId", id}, {"lastLoadTime", 0}});
        return Data(NetCall::ON_LOAD_WILD_BOSS_INFO, reply);
    }
    Json WildBosses() {
        const Json reply = Ask(NetProtocol::ON_LOAD_WILD_BOSS_LIST_INFO);
        return Data(NetCall::ON_LOAD_FIELD_BOSS_LIST_INFO, reply)["bossInfo"];
    }
};

// The first report uses up the battle, so the second is refused and the rank shows 5000, not
// 10000.
TEST_F(BossRequests, AFightAgainstTheWorldBossCountsOnce) {
    EXPECT_EQ(Status(NetProtocol::WORLD_BOSS_BATTLE), 0);
    EXPECT_EQ(Status(NetProtocol::WORLD_BOSS_BATTLE_OVER, {{"injury", 5000}, {"assistantid", ""}}), 0);
    EXPECT_NE(Status(NetProtocol::WORLD_BOSS_BATTLE_OVER, {{"injury", 5000}, {"assistantid", ""}}), 0);
    EXPECT_EQ(WorldBossRank()["myInjury"], 5000);
    EXPECT_NE(Status(NetProtocol::WORLD_BOSS_BATTLE), 0) << "the heroes rest";

    world.clockOffset += 3600;  // at the next visit, the last one is paid
    EXPECT_EQ(WorldBossRank()["myInjury"], 0);
    EXPECT_EQ(Player()["worldBoss"]["count"], 0);
}

// A fight that ends in time counts for the rank. One that ends in the next visit brings coins, but
// no injury in the new rank.
TEST_F(BossRequests, AFightThatOutlastsTheVisitOfTheWorldBossIsPaid) {
    const auto hurt = [this] {
        return Data(NetCall::WORLD_BOSS_HURT_ITEM,
                    Ask(NetProtocol::WORLD_BOSS_BATTLE_OVER, {{"injury", 5000}, {"assistantid", ""}}));
    };
    Ask(NetProtocol::WORLD_BOSS_BATTLE);
    // 900 + 2880 = 3780 seconds, and the next visit begins at 3900.
    world.clockOffset += 2880;  // two minutes before the next visit
    EXPECT_FALSE(hurt().is_null());
    EXPECT_EQ(WorldBossRank()["myInjury"], 5000);

    world.clockOffset += 240;
    Ask(NetProtocol::WORLD_BOSS_BATTLE);
    world.clockOffset += 3600;
    Ask(NetProtocol::HEART);  // pays for the last visit
    // Counted after the last visit is paid, so that the gain below comes from the late fight.
    const std::int64_t coins = ItemCount(Player(), 10001);
    EXPECT_TRUE(hurt().is_null());
    EXPECT_GT(ItemCount(Player(), 10001), coins);
    EXPECT_EQ(WorldBossRank()["myInjury"], 0);
}

// One blow must carry its surplus over from level to level. A rise by a single level wouldn't show
// that, hence the + 1.
TEST_F(BossRequests, ALongFightTakesTheWorldBossThroughSeveralLevels) {
    const auto boss = [this] {
        return Data(NetCall::WORLD_BOSS_BOSS_INFO, Ask(NetProtocol::WORLD_BOSS_LOAD));
    };
    const Json before = boss();
    Ask(NetProtocol::WORLD_BOSS_BATTLE);
    Ask(NetProtocol::WORLD_BOSS_BATTLE_OVER, {{"injury", 2'000'000}, {"assistantid", ""}});
    EXPECT_GT(boss()["level"], before["level"].get<int>() + 1);
}

TEST_F(BossRequests, WhoFoughtTheWorldBossHearsOfItsNextVisit) {
    Ask(NetProtocol::WORLD_BOSS_LOAD);
    Ask(NetProtocol::WORLD_BOSS_BATTLE);
    EXPECT_TRUE(Data(NetCall::ON_PLAYER_ADD, Ask(NetProtocol::HEART))["worldBoss"].is_null());
    world.clockOffset += 3600;
    // This is the first request of the new visit, yet the news must still come with the HEART
    // after it.
    Ask(NetProtocol::WORLD_BOSS_RED_BAG_LOAD);  // as the main screen asks for them
    EXPECT_EQ(Data(NetCall::ON_PLAYER_ADD, Ask(NetProtocol::HEART))["worldBoss"]["count"], 0);
}

// A big hit brings red bags. Each player may open the same bag once, and its log names both.
TEST_F(BossRequests, WhoeverLooksOnSharesTheRedBagsOfTheWorldBoss) {
    Player()["worldBossVisit"]["begin"] = 0;
    Ask(NetProtocol::WORLD_BOSS_LOAD);
    Player()["worldBossVisit"]["hits"].push_back({{"time", world.Now()}, {"injury", 500'000}});
    const Json bags = Data(NetCall::WORLD_BOSS_RED_BAG_LOAD, Ask(NetProtocol::WORLD_BOSS_RED_BAG_LOAD));
    ASSERT_FALSE(bags.empty());
    const Json open = {{"envelopeId", bags.back()["id"]}, {"type", 0}};
    EXPECT_EQ(Status(NetProtocol::WORLD_BOSS_RED_BAG_OPEN, open), 0);
    EXPECT_GT(ItemCount(Player(), 10000), 1000);
    EXPECT_NE(Status(NetProtocol::WORLD_BOSS_RED_BAG_OPEN, open), 0);

    const std::string ada = gpId;
    Join("bea");
    Ask(NetProtocol::WORLD_BOSS_LOAD);
    EXPECT_EQ(Status(NetProtocol::WORLD_BOSS_RED_BAG_OPEN, open), 0);
    // Keeps bea's id, which Join has put into gpId, and lets ada ask again.
    const std::string bea = std::exchange(gpId, ada);
    const Json bag = Data(NetCall::WORLD_BOSS_RED_BAG_INFO,
                          Ask(NetProtocol::WORLD_BOSS_RED_BAG_INFO, {{"envelopeId", open["envelopeId"]}}));
    for (const std::string& who : {ada, bea}) {
        EXPECT_TRUE(std::ranges::any_of(bag["log"], [&](const Json& share) { return share["gpId"] == who; }));
    }

    world.clockOffset += 3600;
    Ask(NetProtocol::WORLD_BOSS_LOAD);
    EXPECT_TRUE(HasLetter("boss")) << "for the last blow";
}

// Ways 1 and 2 multiply the free share by 2 and 5. If way 2 yields 500, the free share is 500 / 5
// = 100, and the gain after the price must be above 100.
TEST_F(BossRequests, ADearerShareOfARedBagBringsMoreThanItCosts) {
    Ask(NetProtocol::WORLD_BOSS_LOAD);
    Player()["worldBossVisit"]["hits"].push_back({{"time", world.Now()}, {"injury", 500'000}});
    const Json bags = Data(NetCall::WORLD_BOSS_RED_BAG_LOAD, Ask(NetProtocol::WORLD_BOSS_RED_BAG_LOAD));
    ASSERT_FALSE(bags.empty());
    const std::string id = bags.back()["id"];
    for (const auto& [way, times] : {std::pair{1, 2}, {2, 5}}) {
        for (int draw = 0; draw < 50; ++draw) {
            Json& opened = Player()["worldBossVisit"]["bags"];
            // The entry marks the bag as opened; if it stayed, the next draw would be refused.
            opened.clear();
            const std::int64_t before = ItemCount(Player(), 10000);
            ASSERT_EQ(Status(NetProtocol::WORLD_BOSS_RED_BAG_OPEN, {{"envelopeId", id}, {"type", way}}), 0);
            const std::int64_t free = opened[id]["num"].get<std::int64_t>() / times;
            EXPECT_GT(ItemCount(Player(), 10000) - before, free);
        }
    }
}

// The index is the borrowed hero's place, or -1 for none. The team is saved without him: the hero
// who made room takes that place again, unless he already stands elsewhere, and then it stays 0.
TEST_F(BossRequests, WhoMadeRoomForABorrowedHeroStandsThereAgain) {
    const auto saved = [this](const Json& team, int borrowed) {
        EXPECT_EQ(Status(NetProtocol::WORLD_BOSS_EMBATTLE, {{"team", team}, {"index", borrowed}}), 0);
        return Player()["worldBossVisit"]["team"];
    };
    // The & belongs to heroes alone; a and b are copies, which later requests can't change.
    const Json &heroes = Player()["heroInfo"], a = heroes[0]["heroId"], b = heroes[1]["heroId"];
    const int lent = 1;
    // Each call starts from the team that the one before has saved, so their order matters.
    saved({a, b, 0}, -1);
    EXPECT_EQ(saved({lent, b, 0}, 0), Json({a, b, 0}));
    EXPECT_EQ(saved({b, lent, 0}, 1), Json({b, a, 0})) << "the two have changed places";
    EXPECT_EQ(saved({b, lent, a}, 1), Json({b, 0, a})) << "he stands elsewhere";
}

// Ada's request after the visit must not spoil the list for bea: ada is first with 3,000,000 and
// bea second with 2,000,000, each with a letter titled for that place.
TEST_F(BossRequests, AllWhoFoughtTheWorldBossArePaidFromOneListWhoeverComesFirst) {
    const std::string ada = gpId;
    Join("bea");
    const std::string bea = gpId;
    const auto fight = [this](const std::string& who, int injury) {
        gpId = who;
        Ask(NetProtocol::WORLD_BOSS_BATTLE);
        Ask(NetProtocol::WORLD_BOSS_BATTLE_OVER, {{"injury", injury}, {"assistantid", ""}});
    };
    fight(ada, 3'000'000);
    fight(bea, 2'000'000);
    world.clockOffset += 3600;
    constexpr int hurtRank = 10;
    std::int64_t place = 0;
    for (const std::string& who : {ada, bea}) {
        gpId = who;
        Ask(NetProtocol::WORLD_BOSS_LOAD);
        EXPECT_TRUE(HasLetter("boss")) << "for the last blow at some level";
        const Json title = TitleOfPlace(hurtRank, ++place);
        EXPECT_TRUE(std::ranges::any_of(Player()["mails"], [&](const Json& mail) {
            return mail["title"] == title;
        })) << title;
    }
}

TEST_F(BossRequests, APlayersLentHeroHelpsTheOthers) {
    const std::string ada = gpId;
    ASSERT_EQ(Status(NetProtocol::WORLD_BOSS_HELP_HERO, {{"heroId", 70002}}), 0);
    Join("bea");
    const Json lent = Data(NetCall::WORLD_BOSS_HELP_HERO, Ask(NetProtocol::WORLD_BOSS_HELP_HERO_LIST))[0];
    EXPECT_EQ(lent["gpId"], ada);
    const Json team = Data(NetCall::WORLD_BOSS_EM_BATTLE_TEAM,
                           Ask(NetProtocol::WORLD_BOSS_LOAD_EMTEAM, {{"targetId", ada}}));
    EXPECT_EQ(team["assistHero"]["heroId"], 70002);
    EXPECT_EQ(team["assistHero"]["battleProp"], world.players[ada]["heroInfo"][0]["battleProp"]);

    // Swaps the lent hero without a request. Bea can't borrow from ada until she has loaded the
    // list again.
    world.players[ada]["worldBoss"]["heroId"] = world.players[ada]["heroInfo"][1]["heroId"];
    EXPECT_NE(Status(NetProtocol::WORLD_BOSS_LOAD_EMTEAM, {{"targetId", ada}}), 0) << "bea saw another";
    Ask(NetProtocol::WORLD_BOSS_HELP_HERO_LIST);
    EXPECT_EQ(Status(NetProtocol::WORLD_BOSS_LOAD_EMTEAM, {{"targetId", ada}}), 0);
}

// Nobody else has joined, so these helpers are made up. Their heroes must have the level that
// DescribeOther gives for the owner.
TEST_F(BossRequests, ALentHeroIsAsFarAsHisOwner) {
    const Json helpers = Data(NetCall::WORLD_BOSS_HELP_HERO, Ask(NetProtocol::WORLD_BOSS_HELP_HERO_LIST));
    EXPECT_FALSE(helpers.empty());
    for (const Json& lent : helpers) {
        const std::string owner = lent["gpId"];
        EXPECT_EQ(lent["level"], DescribeOther({world, gpId, ""}, owner)["level"]) << owner;
    }
}

// Place 0 means that the player isn't ranked yet: a hero lent just now has no place, but after
// 1200 seconds he has one.
TEST_F(BossRequests, ALentHeroIsPaidForHoweverLateThePlayerComesBack) {
    Ask(NetProtocol::WORLD_BOSS_LOAD);
    ASSERT_EQ(Status(NetProtocol::WORLD_BOSS_HELP_HERO, {{"heroId", 70002}}), 0);
    const auto place = [this] {
        return Data(NetCall::WORLD_BOSS_GOOD_PERSON, Ask(NetProtocol::WORLD_BOSS_GOOD_PERSON_RANK))["rank"];
    };
    EXPECT_EQ(place(), 0);
    world.clockOffset += 1200;
    EXPECT_EQ(place(), 7) << "the others' are stronger";
    // The power decides the place. It is put back before the long pause, so the letter is for a
    // plain hero.
    Json& power = Player()["heroInfo"][0]["battleSword"];
    const Json plain = std::exchange(power, 1'000'000);
    EXPECT_EQ(place(), 1);
    power = plain;
    world.clockOffset += 5 * 86400;
    Ask(NetProtocol::WORLD_BOSS_LOAD);
    EXPECT_TRUE(HasLetter("ranking"));

    // The player isn't paid for visits during which he never looked at the boss.
    world.clockOffset += 3600;
    Ask(NetProtocol::HEART);
    // The clock stood 2100 seconds past the hour, and 2100 + 1800 = 3900 is the start of a visit.
    // The HEART there lets anything still due arrive before the letters are counted.
    world.clockOffset += 1800;
    Ask(NetProtocol::HEART);
    const std::size_t letters = Player()["mails"].size();
    world.clockOffset += 1800;
    Ask(NetProtocol::HEART);
    EXPECT_EQ(Player()["mails"].size(), letters);
}

// Follows one hunt from the fight over the robbery and the deadline to the opening of a box. Each
// step needs the state that the one before has left.
TEST_F(BossRequests, AWildBossIsFoughtRobbedForAndSettled) {
    const std::string id = WildBosses().back()["id"];
    world.clockOffset += 7;  // between two steps of the made-up players
    const Json fight = {{"bossId", id}, {"battleArray", {70002, 0, 0, 0, 0, 0}}};
    ASSERT_EQ(Status(NetProtocol::ON_WILD_BOSS_BATTLE, fight), 0);
    const Json end = {{"bossId", WildBosses().front()["id"]},  // the fought boss counts, not this one
                      {"damage", 900'000'000},
                      {"battleId", Player()["wildBossHunt"]["battle"]}};
    EXPECT_EQ(Status(NetProtocol::ON_WILD_BOSS_BATTLE_END, end), 0);
    EXPECT_NE(Status(NetProtocol::ON_WILD_BOSS_BATTLE_END, end), 0);

    const Json boss = Boss(id);
    EXPECT_EQ(boss["isDead"], 1);
    EXPECT_EQ(boss["killer"], Player()["name"]);
    // Reaches into the world itself, as Boss gives a copy. The victim is the last member, or the
    // first if the player is the last.
    Json& members = FindBy(world.wildBosses, "id", id)->at("members");
    Json& victim = members.back()["gpId"] == gpId ? members.front() : members.back();
    victim["score"] = 0;
    const Json rob = {{"bossId", id}, {"targetGpId", victim["gpId"]}};
    EXPECT_EQ(Status(NetProtocol::ON_WILD_BOSS_ROB_OTHER_PLAYER, rob), 0);
    EXPECT_GT(Boss(id)["myLogs"][0]["deltaScore"], 0) << "though there was nothing to be had";
    EXPECT_NE(Status(NetProtocol::ON_WILD_BOSS_ROB_OTHER_PLAYER, rob), 0) << "the heroes rest";

    const Json box = {{"type", 60031}, {"num", 1}};
    // An array of five copies of the box, as many as boxCapacity allows at first. A sum above 5
    // later shows that the boxes won were not lost.
    Player()["wildBoss"]["boxList"] = Json(5, box);
    const auto boxes = [this] {
        int sum = 0;
        for (const Json& place : Player()["wildBoss"]["boxList"]) sum += place["num"].get<int>();
        return sum;
    };
    world.clockOffset += boss["deadline"].get<std::int64_t>() - world.Now();
    Ask(NetProtocol::ON_LOAD_WILD_BOSS_LIST_INFO);
    EXPECT_EQ(Player()["wildBoss"]["id"], "");
    const int all = boxes();
    EXPECT_GT(all, 5) << "there is room for those that were won";
    EXPECT_EQ(Status(NetProtocol::ON_OPEN_WILD_BOSS_BOX, {{"type", box["type"]}}), 0);
    EXPECT_EQ(boxes(), all - 1);
}

// A boss's whole health is worth 1000 points. If he has 70% left, the scores must add up to 300,
// give or take one point.
TEST_F(BossRequests, TheScoresOfAWildBossAddUpToWhatHeHasLost) {
    const std::string id = WildBosses().back()["id"];
    const auto check = [&] {
        const Json boss = Boss(id);
        std::int64_t sum = 0;
        for (const Json& member : boss["rank"]) sum += NumberOf(member, "score");
        EXPECT_GT(sum, 0);
        EXPECT_NEAR(double(sum) / 1000, 1 - boss["hp"].get<double>() / boss["maxHp"].get<double>(), 0.001);
    };
    check();
    Ask(NetProtocol::ON_WILD_BOSS_BATTLE, {{"bossId", id}, {"battleArray", {70002, 0, 0, 0, 0, 0}}});
    Player()["wildBossHunt"].erase("health");  // as older servers saved it
    Ask(NetProtocol::ON_WILD_BOSS_BATTLE_END,
        {{"bossId", id}, {"damage", 900'000'000}, {"battleId", Player()["wildBossHunt"]["battle"]}});
    check();
}

// Both begin at the same health, and bea slays the boss first. Ada's late report brings the same
// score, as its limit is the health when her fight began, but bea stays the killer.
TEST_F(BossRequests, WhoStillFightsAWildBossThatAMateSlaysHasHisScore) {
    const std::string id = WildBosses().back()["id"], ada = gpId;
    const auto begin = [&] {
        Ask(NetProtocol::ON_WILD_BOSS_BATTLE, {{"bossId", id}, {"battleArray", {70002, 0, 0, 0, 0, 0}}});
    };
    const auto end = [&] {
        const Json battle = Player()["wildBossHunt"]["battle"];
        return Data(NetCall::ON_WILD_BOSS_RESULT,
                    Ask(NetProtocol::ON_WILD_BOSS_BATTLE_END,
                        {{"bossId", id}, {"damage", 900'000'000}, {"battleId", battle}}));
    };
    begin();
    Join("bea");
    begin();
    const Json score = end()["deltaScore"];
    EXPECT_GT(score, 1);
    const Json bea = Player()["name"];
    gpId = ada;
    EXPECT_EQ(end()["deltaScore"], score);
    EXPECT_EQ(Boss(id)["killer"], bea) << "he dies once";
}

TEST_F(BossRequests, TheBoxesOfAWildBossOutlastARestartAndARefusal) {
    const TestDataFolder folder;
    world.options.save = DataFolder::Path() + "/players.json";
    const std::string id = WildBosses().back()["id"];
    Ask(NetProtocol::ON_WILD_BOSS_BATTLE, {{"bossId", id}, {"battleArray", {70002, 0, 0, 0, 0, 0}}});
    Ask(NetProtocol::ON_WILD_BOSS_BATTLE_END,
        {{"bossId", id}, {"damage", 900'000'000}, {"battleId", Player()["wildBossHunt"]["battle"]}});
    // The offset at which Now() reaches the deadline. It is set again after the restart, because
    // the new world replaces the old one with its clock.
    const std::int64_t time = world.clockOffset + Boss(id)["deadline"].get<std::int64_t>() - world.Now();

    world = World(world.options);
    world.clockOffset = time;
    constexpr int gone = 7302;
    EXPECT_EQ(Status(NetProtocol::ON_LOAD_WILD_BOSS_INFO, {{"bossId", id}, {"lastLoadTime", 0}}), gone);
    Ask(NetProtocol::HEART);
    EXPECT_FALSE(Player()["wildBoss"]["boxList"].empty());
}

// Ada gets the new list without asking, and the caller isn't among those who get the news.
TEST_F(BossRequests, ACalledWildBossShowsInTheOthersLists) {
    const std::string ada = gpId;
    Join("bea");
    Player()["bagInfo"].push_back({{"type", PlainBall}, {"num", 1}});
    world.news.clear();
    ASSERT_EQ(Status(NetProtocol::ON_CALL_WILD_BOSS, {{"ballId", PlainBall}}), 0);
    ASSERT_EQ(world.news.size(), 1u);
    EXPECT_EQ(world.news[0].first, ada);
    EXPECT_EQ(Data(NetCall::ON_LOAD_FIELD_BOSS_LIST_INFO, world.news[0].second)["bossInfo"], WildBosses());
}

// The player strikes no blow: he waits until made-up players have slain a boss and joins the hunt
// by robbing.
TEST_F(BossRequests, WhoComesAfterTheFightCanStillRob) {
    std::string slain;
    // Looks once a minute, 200 times at most. The clock also moves on after the step that finds a
    // slain boss, so the robbery comes a minute later.
    for (int step = 0; step < 200 && slain.empty(); ++step, world.clockOffset += 60) {
        for (const Json& boss : WildBosses()) {
            if (boss["isDead"] == 1) slain = boss["id"];
        }
    }
    const Json rob = {{"bossId", slain}, {"targetGpId", Boss(slain)["rank"][0]["gpId"]}};
    ASSERT_EQ(Status(NetProtocol::ON_WILD_BOSS_ROB_OTHER_PLAYER, rob), 0);
    EXPECT_EQ(Player()["wildBoss"]["id"], slain);
    EXPECT_GT(Boss(slain)["myLogs"][0]["deltaScore"], 0);

    const std::string robbed = gpId;
    Join("bea");
    world.news.clear();
    ASSERT_EQ(Status(NetProtocol::ON_WILD_BOSS_ROB_OTHER_PLAYER, {{"bossId", slain}, {"targetGpId", robbed}}),
              0);
    EXPECT_TRUE(std::ranges::count(world.news, robbed, &std::pair<std::string, Json>::first) > 0);
}

}  // namespace
}  // namespace lordward::server
