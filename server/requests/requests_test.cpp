/*
 * Sends requests to a dispatcher and checks two things: the reply, and the player's data that the
 * request leaves in the world. The fixture builds a world with one player, and the tests ask in
 * his name. Where a test needs a special state, it writes to the player's record before asking,
 * and it moves the clock instead of waiting. The last two tests leave the dispatcher aside: they
 * complete a player's record and load save files directly.
 */
#include "server/requests/requests.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "net/codes/login.h"
#include "net/codes/player.h"
#include "net/codes/shop.h"
#include "net/codes/social.h"
#include "server/dispatcher.h"
#include "server/new_player.h"
#include "server/player_test.h"

namespace lordward::server {
namespace {

// `world` has to stay declared above `dispatcher`, which is built from it: members are made in the
// order of their declaration.
struct RequestsTest : testing::Test {
    RequestsTest() {
        Json player = NewPlayer(world, "ada", 1);
        gpId = player["gpId"];
        // The world holds a copy, and this copy is what requests change. Tests must look at it
        // through Player().
        world.players[gpId] = player;
    }

    // A refusal doesn't throw here; it comes back as the status in "sc". Each call draws its own
    // opId, so asking twice with equal fields makes two requests.
    Json Ask(int code, const Json& fields = Json::object()) {
        Envelope request{
            .code = code, .opId = RandomHex(16), .gpId = gpId, .isSigned = true, .fields = fields};
        return Json::parse(dispatcher.Answer(request, code < 20000));
    }

    Json& Player() { return *world.Player(gpId); }

    World world{Options()};
    Dispatcher dispatcher{world};
    std::string gpId;
};

// The simplified 获 stands for both 獲 and 穫. Which one is right depends on the word, and a harvest
// needs the second.
TEST(WordsTest, TraditionalChineseIsMadeAsTheClientsIs) {
    EXPECT_EQ((Words{"Harvest", "收获"}.In("tw")), "收穫");
}

TEST_F(RequestsTest, OwnAccounts) {
    const auto signUp = [&](const char* account, const char* password, const char* again) {
        return Ask(
            460, {{"account", account}, {"password", password}, {"password2", again}, {"accountType", 1000}});
    };
    const auto logIn = [&](const char* account, const char* password) {
        return Ask(NetProtocol::ON_TOLVAR_EMAIL_LOGIN,
                   {{"account", account}, {"password", password}, {"accountType", 1000}});
    };
    for (const char* typed : {"ada", "a b@c d"}) EXPECT_EQ(signUp(typed, "secret", "secret")["sc"], 1060);
    EXPECT_EQ(signUp("ada@home", "secret", "other")["sc"], 1063);
    EXPECT_EQ(signUp("ada@home", "short", "short")["sc"], 1062);
    // Four characters, but twelve bytes in UTF-8. A check of the length in bytes alone would
    // accept it, as the six bytes of "secret" are enough.
    EXPECT_EQ(signUp("ada@home", "秘密密码", "秘密密码")["sc"], 1062) << "no login takes it";
    // Capitals and the space at the end don't make another address: the next sign-up, typed
    // plainly, finds it taken, and the logins below reach the same uid.
    const Json account = signUp("ADA@home ", "secret", "secret");
    EXPECT_EQ(account["sc"], 0);
    EXPECT_EQ(signUp("ada@home", "secret", "secret")["sc"], 1061);

    EXPECT_EQ(logIn("eve@home", "secret")["sc"], 1064);
    EXPECT_EQ(logIn("ada@home", "guessed")["sc"], 1065);
    for (const char* typed : {"ada@home", "ada@home ", "\tAda@Home"}) {
        EXPECT_EQ(logIn(typed, "secret")["uid"], account["uid"]) << typed;
    }
    // Searches the whole dump of the accounts, so the password may not stand in any field as it
    // was typed.
    EXPECT_EQ(Json(world.accounts).dump().find("secret"), std::string::npos);
}

TEST_F(RequestsTest, GuestKeepsHisAccountAndCanBindAnAddress) {
    const Json guest = {{"account", "quick_1"}, {"accountType", 105}, {"channelVersion", "x"}};
    const Json uid = Ask(NetProtocol::ON_THIRD_LOGIN, guest)["uid"];
    const Json bind = {{"account", "ada@home"}, {"password", "secret"}, {"uid", uid}, {"accountType", 1000}};
    // Nothing can be saved in a folder that doesn't exist. The binding must then fail, and the
    // loop below shows that the address is still free afterwards.
    world.options.save = "/nowhere/players.json";
    EXPECT_EQ(Ask(NetProtocol::ON_TOLVAR_EMAIL_BINDING, bind)["sc"], -1) << "it would be forgotten";
    world.options.save.clear();
    // Repeating the same binding succeeds, but once the guest is bound, neither another password
    // nor another address is accepted.
    for (const auto& [address, password, status] : {std::tuple{"ada@home", "secret", 0},
                                                    {"ada@home", "secret", 0},  // after a lost answer
                                                    {"ada@home", "guessed", 1066},
                                                    {"eve@home", "secret", 1066}}) {
        Json typed = bind;
        typed.update({{"account", address}, {"password", password}});
        EXPECT_EQ(Ask(NetProtocol::ON_TOLVAR_EMAIL_BINDING, typed)["sc"], status) << address << password;
    }
    EXPECT_EQ(Ask(NetProtocol::ON_THIRD_LOGIN, guest)["uid"], uid);
    EXPECT_EQ(Ask(NetProtocol::ON_TOLVAR_EMAIL_LOGIN, bind)["uid"], uid);
}

TEST_F(RequestsTest, PurchasesMoveItemsAndTellTheClient) {
    const Json reply = Ask(NetProtocol::BUY_COIN);
    EXPECT_EQ(ItemCount(Player(), 10000), 990);
    EXPECT_EQ(ItemCount(Player(), 10001), 25000);
    EXPECT_EQ(Entry(reply, NetCall::ON_PLAYER_ADD)["buyCoinCount"], 1);
    // The entry lists what was taken: 10 of type 10000, which left 990 of the 1000 he began with.
    EXPECT_EQ(Entry(reply, NetCall::ON_BAG_CHANGE),
              Json::parse(R"([{"cmd": 50004, "data": [{"type": 10000, "num": 10}]}])"));
}

TEST_F(RequestsTest, RefusedRequestChangesNothing) {
    // This has to be a copy; a reference would compare the player with himself.
    const Json before = Player();
    EXPECT_EQ(Ask(NetProtocol::ON_KNAPSACK_BUY_PP, {{"buyCount", 99}})["sc"], 10001);
    EXPECT_EQ(Ask(NetProtocol::ON_PLAYER_POWER_REC, {{"num", 1}})["sc"], -2);
    EXPECT_EQ(Player(), before);
}

TEST_F(RequestsTest, StaminaAndChaosPowerGrowBack) {
    for (Json& item : Player()["bagInfo"]) {
        if (item["type"] == 10010) item["num"] = 100;
        if (item["type"] == 10058) item["num"] = 90;
    }
    // Each offset replaces the one before, so the rows are 0, 900 and 86400 seconds from the
    // start. In 900 seconds stamina grows by 3 and chaos power by 2; after a day both have stopped
    // at their limits, 120 and 100.
    for (const auto& [seconds, stamina, chaos] :
         {std::tuple{0, 100, 90}, {900, 103, 92}, {86400, 120, 100}}) {
        world.clockOffset = seconds;
        const Json grown = Entry(Ask(NetProtocol::HEART), NetCall::ON_TIME_SYNC);
        EXPECT_EQ(grown["pp"], stamina);
        EXPECT_EQ(grown["cc"], chaos);
    }
}

TEST_F(RequestsTest, NewDayBeginsOnceItsTimeHasCome) {
    // Gives the sending of strength below a friend to go to.
    Player()["friends"]["p2"] = {{"sentEnergyCount", 0}};
    Ask(NetProtocol::BUY_COIN);
    const Json reset = Player()["nextResetTime"];
    // Asking too early is no error: the reply repeats the old time, and the day's count of
    // purchases stays at 1.
    EXPECT_EQ(Entry(Ask(NetProtocol::ON_TIME_RESET), NetCall::ON_PLAYER_ADD)["nextResetTime"], reset);
    EXPECT_EQ(Player()["buyCoinCount"], 1);
    EXPECT_EQ(Ask(NetProtocol::ON_FRIEND_GIVE_STRENGTH_ALL)["sc"], 0);

    world.clockOffset = 86400;
    EXPECT_GT(Entry(Ask(NetProtocol::ON_TIME_RESET), NetCall::ON_PLAYER_ADD)["nextResetTime"], reset);
    EXPECT_EQ(Player()["buyCoinCount"], 0);
    EXPECT_EQ(Ask(NetProtocol::ON_FRIEND_GIVE_STRENGTH_ALL)["sc"], 0);
}

TEST_F(RequestsTest, APlayerOfAnOlderBuildGetsWhatHisRecordsLack) {
    Player()["friends"] = Json::object();
    Player()["peakGame"] = {{"season", 0}, {"score", 120}};
    Player().erase("starChapter");
    // Two kinds of gaps are filled: a key missing within a record, as "offers" in "peakGame", and
    // a whole record, as "starChapter". Values that are there stay, even an empty list of friends.
    CompletePlayer(world, Player());
    EXPECT_EQ(Player()["peakGame"]["score"], 120);
    EXPECT_EQ(Player()["peakGame"]["offers"], Json::array());
    EXPECT_EQ(Player()["starChapter"]["currChapterId"], 1);
    EXPECT_TRUE(Player()["friends"].empty()) << "nobody comes back whom he has parted with";
}

TEST_F(RequestsTest, TheOlderSaveFileStandsInForADamagedOne) {
    // The process id keeps test runs at the same time out of each other's folders.
    const auto folder = std::filesystem::path(testing::TempDir()) / ("players" + std::to_string(getpid()));
    std::filesystem::create_directory(folder);
    Options options;
    options.save = folder / "players.json";
    // The stream is a temporary, so the file is written and closed by the end of the statement.
    // What it holds is JSON that breaks off.
    const auto damage = [&] { std::ofstream(options.save) << "{\"accounts\":"; };
    damage();
    // With no older file to turn to, the start must fail, and it must leave the damaged file in
    // place.
    EXPECT_THROW(World{options}, std::runtime_error);
    EXPECT_EQ(std::ifstream(options.save).get(), '{') << "it may still be mended";
    std::filesystem::remove(options.save);

    World saved(options);
    // Three saves hold one, two and three accounts. The older file is therefore the second save,
    // which is why two accounts are expected below.
    for (const char* uid : {"1", "2", "3"}) {
        saved.accounts[uid] = Json::object();
        saved.Save();
    }
    damage();
    // Starts twice, because the first start must not spoil the older file that the second one
    // needs too.
    for (int start = 0; start < 2; ++start) EXPECT_EQ(World(options).accounts.size(), 2);
    std::filesystem::remove(options.save);
    for (int start = 0; start < 2; ++start) EXPECT_EQ(World(options).accounts.size(), 2);
    std::filesystem::remove_all(folder);
}

}  // namespace
}  // namespace lordward::server
