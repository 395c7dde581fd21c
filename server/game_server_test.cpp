/*
 * Runs real servers inside the test process and talks to them over local connections, as a client
 * of the game would. A test lets Player() make a role over a fresh connection, sends requests and
 * compares the answers, while it steers the server from outside, such as with Edit() or
 * Misbehave(). An answer repeats the opId of its request and a pushed line has none, which is how
 * several tests tell the two apart.
 */
#include "server/game_server.h"

#include <gtest/gtest.h>

#include <boost/algorithm/string/case_conv.hpp>
#include <filesystem>
#include <fstream>
#include <optional>
#include <sstream>

#include "game_config_item.pb.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "net/codes/shop.h"
#include "net/codes/social.h"
#include "server/admin.h"
#include "server/player_test.h"
#include "server/test_client.h"

namespace lordward::server {
namespace {

using std::chrono::milliseconds;
namespace fs = std::filesystem;

const Json role = {{"loginId", "ada"}, {"areaId", 1}, {"heroId", 2000}, {"icon", 2}, {"sex", 2}};

// Gives each test a folder of its own; the random part of the name keeps tests that run at the
// same time apart. Servers are locals of the test body, so they are gone before the destructor
// deletes the folder.
struct GameServerTest : testing::Test {
    GameServerTest() {
        folder = fs::temp_directory_path() / ("lordward_server_" + RandomHex(4));
        fs::create_directory(folder);
    }
    ~GameServerTest() override { fs::remove_all(folder); }

    // The lasting connection of a new player.
    TestClient Player(GameServer& server, const char* name = "ada") {
        TestClient client(server.Port());
        Json own = role;
        own["loginId"] = name;
        // The server picks the id of the new role. The client keeps it, since later requests name
        // their player by it.
        client.gpId =
            Entry(client.Ask(NetProtocol::CREATE_USER_INFO, own), NetCall::SERVER_CREATE_USER_INFO)["gpId"];
        return client;
    }

    fs::path folder;
};

// Follows one login id through its states: without an account the answer is -4, with an account
// but no role exist is 0, and with a role the answer names its gpId. The second server has to know
// the player from the save file alone.
TEST_F(GameServerTest, RoleIsThereAtTheNextLoginAndAfterARestart) {
    Options options;
    options.save = folder / "players.json";
    const Json where = {{"loginId", "ada"}, {"areaId", 1}};
    std::string gpId;
    {
        GameServer server(options);
        server.Start();
        EXPECT_EQ(TestClient(server.Port()).Ask(NetProtocol::ON_GET_SAME_TIME, where)["sc"], -4);
        server.Edit([](World& world) { world.accounts["ada"] = {{"loginAccounts", Json::array()}}; });
        EXPECT_EQ(TestClient(server.Port()).Ask(NetProtocol::ON_GET_SAME_TIME, where)["exist"], 0);

        TestClient client = Player(server);
        gpId = client.gpId;
        EXPECT_EQ(client.Ask(NetProtocol::CHANGE_USER_NAME, {{"name", "Ada"}})["sc"], 0);
        EXPECT_EQ(TestClient(server.Port()).Ask(NetProtocol::ON_GET_SAME_TIME, where)["gpId"], gpId);
    }
    GameServer server(options);
    server.Start();
    TestClient client(server.Port());
    client.gpId = client.Ask(NetProtocol::ON_GET_SAME_TIME, where)["gpId"];
    const Json player =
        Entry(client.Ask(NetProtocol::GET_USER_INFO, {{"areaId", 1}}), NetCall::SERVER_CREATE_USER_INFO);
    EXPECT_EQ(player["gpId"], gpId);
    EXPECT_EQ(player["name"], "Ada");
    EXPECT_EQ(player["mainHeroInfo"]["id"], 2000);
}

// With testers on, "fixed" passes as an account that nobody has made, while sixteen hex digits
// still get -4.
TEST_F(GameServerTest, AFixedIdIsAnAccountAndALostOneIsNot) {
    GameServer server({.testers = true});
    server.Start();
    const auto choose = [&](const char* loginId) {
        return TestClient(server.Port())
            .Ask(NetProtocol::ON_GET_SAME_TIME, {{"loginId", loginId}, {"areaId", 1}});
    };
    EXPECT_EQ(choose("fixed")["exist"], 0);
    EXPECT_EQ(choose("0123456789abcdef")["sc"], -4);
}

// Each case expects a status and also its own opId back, by which a client matches answers to
// requests. In these cases -2 is for requests that can't be accepted as they are, -4 for a
// connection without a player and -8 for a wrong sign.
TEST_F(GameServerTest, RepliesRepeatTheOperationIdWhateverTheyRefuse) {
    GameServer server;
    server.Start();
    TestClient player = Player(server);
    TestClient stranger(server.Port()), forger(server.Port()), balancer(server.BalancerPort());
    forger.sign = "guessed";
    const Json crowd = {{"friendIds", std::vector<std::string>(1000, "p1")}};
    const struct {
        TestClient& client;
        int code;
        Json fields;
        int status;
    } cases[] = {
        {player, 29998, Json::object(), -2},     {player, 20007, {{"any", "thing"}}, -2},
        {player, 20004, {{"nam", "Ada"}}, -2},   {player, 20004, {{"name", 7}}, -2},
        {player, 20012, {{"buyCount", -1}}, -2}, {player, 300, {{"areaId", 0}, {"lang", "en"}}, -2},
        {balancer, 20007, Json::object(), -2},   {stranger, 20004, {{"name", "Ada"}}, -4},
        {forger, 20007, Json::object(), -8},     {player, NetProtocol::ON_FRIEND_ADD, crowd, -2},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.fields.dump() + " " + std::to_string(test.code));
        const std::string opId = test.client.Send(test.code, test.fields);
        const Json reply = test.client.Read();
        EXPECT_EQ(reply["sc"], test.status);
        EXPECT_EQ(reply["opId"], opId);
    }
}

// Each bad line has to end its own connection, which ReadLine() shows as an empty string. The
// player's connection is opened before them and asked last, so it has to outlive them all.
TEST_F(GameServerTest, UnreadableLinesEndOnlyTheirConnection) {
    GameServer server;
    server.Start();
    TestClient player = Player(server);
    const std::string deep = std::string(100000, '[') + std::string(100000, ']');
    // A flat list of 300001 empty objects is short as text, but far larger once each has become a
    // value of its own. The closing bracket is added where the line is encoded.
    std::string many = "[{}";
    for (int i = 0; i < 300000; ++i) many += ",{}";
    for (const std::string& line :
         {std::string("no base64!"), EncodeLine("no JSON"), EncodeLine(deep), EncodeLine(many + "]"),
          EncodeLine("{}"), EncodeLine(std::string(longestText + 1, ' ')),
          std::string(longestLine + 1, 'A')}) {
        TestClient client(server.Port());
        client.SendLine(line);
        EXPECT_EQ(client.ReadLine(), "") << line.substr(0, 40);
    }
    TestClient client(server.Port());
    client.Send(NetProtocol::ON_FRIEND_ADD, {{"friendIds", std::vector<std::string>(300000, "p1")}});
    EXPECT_EQ(client.ReadLine(), "") << "it would take half a minute";
    player.SendLine("H");
    EXPECT_EQ(DecodeLine(player.ReadLine()), "R");
}

// The guest is connected but has no role. His first heartbeat makes sure that the server has taken
// his connection before the pushes go out; his last one has to bring an answer with an opId, not a
// push that was waiting.
TEST_F(GameServerTest, PushesReachPlayersOnly) {
    GameServer server;
    server.Start();
    TestClient guest(server.Port());
    TestClient player = Player(server);
    guest.Ask(NetProtocol::HEART);
    server.Push(NetCall::ON_PLAYER_ADD, {{"name", "Ada"}});
    server.PushLine("F&1");
    EXPECT_EQ(Entry(player.Read(), NetCall::ON_PLAYER_ADD)["name"], "Ada");
    EXPECT_EQ(player.ReadLine(), "F&1");
    EXPECT_TRUE(guest.Ask(NetProtocol::HEART).contains("opId"));
}

// Each step of one player reaches the other as a pushed entry. It is read at once, so that it
// isn't taken for the answer to a later request.
TEST_F(GameServerTest, PlayersMakeFriendsAndTalk) {
    GameServer server;
    server.Start();
    TestClient ada = Player(server), bea = Player(server, "bea");
    const auto others = [](const TestClient& who) { return Json{{"friendIds", {who.gpId}}}; };
    // The invite code is the first 8 characters of the gpId, sent in capitals to show that the
    // search ignores case.
    const Json code = {{"inviteCode", boost::to_upper_copy(bea.gpId.substr(0, 8))}};
    const Json found = Entry(ada.Ask(NetProtocol::ON_FRIEND_SEARCH, code), NetCall::ON_FRIEND_SEARCH);
    EXPECT_EQ(found.at(0)["gpId"], bea.gpId) << "however she writes it";
    ada.Ask(NetProtocol::ON_FRIEND_ADD, others(bea));
    EXPECT_EQ(Entry(bea.Read(), NetCall::ON_FRIEND_ADD_APPLY)[0]["gpId"], ada.gpId);
    bea.Ask(NetProtocol::ON_FRIEND_ACCEPT, others(ada));
    EXPECT_EQ(Entry(ada.Read(), NetCall::ON_FRIEND_ADD_ARRAY)[0]["gpId"], bea.gpId);

    ada.Ask(NetProtocol::ON_FRIEND_GIVE_STRENGTH, {{"targetGpId", bea.gpId}});
    EXPECT_EQ(Entry(bea.Read(), NetCall::ON_FRIEND_SEND_POWER)["recvEnergyCount"], 1);
    const Json taking = {{"targetGpId", ada.gpId}};
    EXPECT_EQ(bea.Ask(NetProtocol::ON_FRIEND_RECEIVE_STRENGTH, taking)["sc"], 0);
    EXPECT_NE(bea.Ask(NetProtocol::ON_FRIEND_RECEIVE_STRENGTH, taking)["sc"], 0);

    ada.Ask(NetProtocol::ON_SEND_PRIVATE_CHAT_MSG, {{"chatId", bea.gpId}, {"msg", "aGk="}});
    EXPECT_EQ(Entry(bea.Read(), NetCall::ON_SYNC_MESSAGE)[0]["gpId"], ada.gpId);

    ada.Ask(NetProtocol::ON_FRIEND_DEL, others(bea));
    EXPECT_EQ(Entry(bea.Read(), NetCall::ON_FRIEND_DEL_ARRAY)[0], ada.gpId);
    EXPECT_EQ(bea.Ask(NetProtocol::ON_FRIEND_GIVE_STRENGTH, taking)["sc"], 5226) << "she was too late";
}

// Bea is connected, but her call to the balancer begins a new login. From then until GET_USER_INFO
// a message to her is kept back; it must neither come early nor be lost.
TEST_F(GameServerTest, WhatIsSaidToAPlayerAtTheLoginWaitsForHim) {
    GameServer server;
    server.Start();
    TestClient ada = Player(server), bea = Player(server, "bea"), balancer(server.BalancerPort());
    const auto hearsAda = [&] {
        return bea.Ask(NetProtocol::HEART).dump().find(ada.gpId) != std::string::npos;
    };
    balancer.Ask(NetProtocol::ON_GET_SERVERS, {{"loginId", "bea"}, {"areaId", 1}, {"lang", "en"}});
    ada.Ask(NetProtocol::ON_SEND_PRIVATE_CHAT_MSG, {{"chatId", bea.gpId}, {"msg", "aGk="}});
    EXPECT_FALSE(hearsAda());
    bea.Ask(NetProtocol::GET_USER_INFO, {{"areaId", 1}});
    EXPECT_TRUE(hearsAda());
}

// Both clients use the login id ada, so the second takes the player over and the first is told so
// with -3. The forger names the same player with a wrong sign, which must not displace anybody.
TEST_F(GameServerTest, TheFirstDeviceHearsOfTheSecond) {
    GameServer server;
    server.Start();
    TestClient first = Player(server), second = Player(server);
    EXPECT_EQ(first.Read()["sc"], -3);
    EXPECT_EQ(second.Ask(NetProtocol::HEART)["sc"], 0);

    TestClient forger(server.Port());
    forger.gpId = second.gpId;
    forger.sign = "guessed";
    forger.Ask(NetProtocol::HEART);
    EXPECT_EQ(second.Ask(NetProtocol::HEART)["sc"], 0) << "he still has his seat";
}

// A client that waits in vain for the server connects anew. The server reads the requests of its old
// connection only later.
TEST_F(GameServerTest, AConnectionThatWasGivenUpTakesNobodysSeat) {
    // No request is handled while Edit() runs, so the heartbeats of both connections are waiting
    // when it returns. Whichever the server reads first, the old connection must not win the
    // player back, or the new one would get -3 in place of 0.
    GameServer server;
    server.Start();
    std::optional<TestClient> lost = Player(server);
    TestClient back(server.Port());
    back.gpId = lost->gpId;
    server.Edit([&](World&) {
        back.Send(NetProtocol::HEART);
        // With many unread lines the server also closes the old connection itself, when it can't send its
        // answers.
        for (int line = 0; line < 10; ++line) lost->Send(NetProtocol::HEART);
        lost.reset();
    });
    EXPECT_EQ(back.Read()["sc"], 0);
    EXPECT_EQ(back.Ask(NetProtocol::HEART)["sc"], 0);
}

// Tries the kinds of misbehaviour on a single connection, so the one that closes it has to come
// last. With times = 1 a rule is used up by one answer, and the next rule starts afresh.
TEST_F(GameServerTest, MisbehavesAsTold) {
    GameServer server;
    server.Start();
    TestClient client = Player(server);

    server.Misbehave(NetProtocol::HEART, {.delay = milliseconds(500), .times = 1});
    const std::string late = client.Send(NetProtocol::HEART);
    const std::string next = client.Send(NetProtocol::HEART);
    EXPECT_EQ(client.Read()["opId"], next);
    EXPECT_EQ(client.Read()["opId"], late);

    server.Misbehave(NetProtocol::HEART, {.held = true});
    const std::string held = client.Send(NetProtocol::HEART);
    client.Ask(NetProtocol::BUY_COIN);
    server.Release();
    EXPECT_EQ(client.Read()["opId"], held);

    // Sends the answer twice, cut into pieces of 7 bytes, which the client has to join into whole
    // lines again.
    server.Misbehave(NetProtocol::HEART, {.copies = 2, .piece = 7, .times = 1});
    const std::string twice = client.Send(NetProtocol::HEART);
    EXPECT_EQ(client.Read()["opId"], twice);
    EXPECT_EQ(client.Read()["opId"], twice);

    server.Misbehave(NetProtocol::HEART, {.garbage = "?!\n"});
    client.Send(NetProtocol::HEART);
    EXPECT_EQ(client.ReadLine(), "?!");
    server.Behave();

    server.Misbehave(NetProtocol::HEART, {.status = -5, .times = 1});
    EXPECT_EQ(client.Ask(NetProtocol::HEART)["sc"], -5);

    server.Misbehave(NetProtocol::HEART, {.closeAfter = 9});
    client.Send(NetProtocol::HEART);
    EXPECT_EQ(client.ReadLine().size(), 9);
    EXPECT_EQ(client.ReadLine(), "");
}

// The repeated request acts only once, even if the server was restarted and other players have sent many
// requests.
TEST_F(GameServerTest, RequestSentAgainAfterALostReplyActsOnce) {
    Options options;
    options.save = folder / "players.json";
    std::string gpId, opId;
    {
        GameServer server(options);
        server.Start();
        TestClient client = Player(server);
        gpId = client.gpId;
        // With copies = 0 the purchase is carried out but not answered. The many requests that
        // follow, from another player and for the same one at the balancer, must not make the
        // server forget it.
        server.Misbehave(NetProtocol::BUY_COIN, {.copies = 0, .times = 1});
        opId = client.Send(NetProtocol::BUY_COIN);
        client.Ask(NetProtocol::HEART);  // by now the purchase was handled, too
        TestClient other = Player(server, "bea");
        for (int i = 0; i < 70; ++i) other.Ask(NetProtocol::HEART);
        TestClient balancer(server.BalancerPort());
        balancer.gpId = gpId;
        for (int i = 0; i < 10; ++i) balancer.Ask(NetProtocol::ON_GET_GOODS);
    }
    GameServer server(options);
    server.Start();
    TestClient again(server.Port());
    again.gpId = gpId;
    // The old opId marks this as the same purchase, so the count stays at 1, and the next one
    // makes it 2. Had it acted twice, these would be 2 and 3.
    again.Send(NetProtocol::BUY_COIN, Json::object(), opId);
    EXPECT_EQ(Entry(again.Read(), NetCall::ON_PLAYER_ADD)["buyCoinCount"], 1);
    EXPECT_EQ(Entry(again.Ask(NetProtocol::BUY_COIN), NetCall::ON_PLAYER_ADD)["buyCoinCount"], 2);
}

// A player whose data can't be saved hears so once, by a message of type 6 after his answer, and
// again after a new login. The second round shows that the notice comes back when saving fails
// anew.
TEST_F(GameServerTest, WhoeverPlaysHearsOncePerLoginThatNothingIsSaved) {
    Options options;
    options.save = folder / "players.json";
    GameServer server(options);
    server.Start();
    TestClient client = Player(server), balancer(server.BalancerPort());
    // A folder under this name keeps the server from writing a file there. It stays empty, so
    // fs::remove() can clear the way again.
    const fs::path inTheWay = options.save + ".new";
    for (int round = 0; round < 2; ++round) {
        fs::create_directory(inTheWay);
        for (int login = 0; login < 2; ++login) {
            client.Ask(NetProtocol::BUY_COIN);
            EXPECT_EQ(Entry(client.Read(), NetCall::ON_SYNC_MESSAGE)[0]["type"], 6);
            EXPECT_TRUE(client.Ask(NetProtocol::BUY_COIN).contains("opId"));
            balancer.Ask(NetProtocol::ON_GET_SERVERS, {{"loginId", "ada"}, {"areaId", 1}, {"lang", "en"}});
        }
        fs::remove(inTheWay);
        EXPECT_TRUE(client.Ask(NetProtocol::BUY_COIN).contains("opId"));
    }
}

// While the server is stopped its ports stay taken but lead nowhere: old connections end and new
// ones are closed without an answer. Maintenance shows in a player's answers as -5 and in the list
// of areas as status 4.
TEST_F(GameServerTest, GoesDownAndComesBackOnTheSamePorts) {
    GameServer server;
    server.Start();
    TestClient client = Player(server);
    server.Stop();
    EXPECT_EQ(client.ReadLine(), "");
    EXPECT_EQ(TestClient(server.Port()).ReadLine(), "");
    boost::asio::io_context io;
    const boost::asio::ip::tcp::endpoint itsPort(boost::asio::ip::address_v4::loopback(), server.HttpPort());
    // The last argument turns off the reuse of addresses, which on some systems would let a second
    // socket bind to a port in use.
    EXPECT_ANY_THROW(boost::asio::ip::tcp::acceptor(io, itsPort, false)) << "somebody else could take it";
    server.Start();
    TestClient back(server.Port());
    back.gpId = client.gpId;
    EXPECT_EQ(back.Ask(NetProtocol::GET_USER_INFO, {{"areaId", 1}})["sc"], 0);

    server.SetMaintenance(true);
    EXPECT_EQ(back.Ask(NetProtocol::HEART)["sc"], -5);
    const Json areas = TestClient(server.BalancerPort())
                           .Ask(NetProtocol::ON_GET_SERVERS, {{"areaId", 1}, {"lang", "en"}})["areaList"];
    EXPECT_EQ(areas[0]["status"], 4);
}

// Follows a table from its file to the client: the game port lists its name, checksum and download
// address, and the HTTP port hands it out.
TEST_F(GameServerTest, HandsOutChangedTables) {
    Options options;
    options.tables = folder / "tables";
    fs::create_directory(options.tables);
    GameConfigItem table;
    table.add_root()->set_id(7);
    const std::string rows = table.SerializeAsString();
    std::ofstream(fs::path(options.tables) / "GameConfigItem.bytes") << rows;
    // Lies beside the table folder, not in it, so it must neither be listed nor be reached by a
    // path with two dots.
    std::ofstream(folder / "secret.bytes") << "secret";
    GameServer server(options);
    server.Start();

    const Json list = Entry(TestClient(server.Port()).Ask(NetProtocol::ON_SYNC_CONFIG_HTTP), 50006);
    ASSERT_EQ(list["configs"].size(), 1);
    EXPECT_EQ(list["configs"][0]["configId"], "GameConfigItem");
    EXPECT_EQ(list["configs"][0]["configMD5"], Md5(rows));
    EXPECT_EQ(list["downloadUrl"], "http://127.0.0.1:" + std::to_string(server.HttpPort()) + "/");

    const auto fetch = [&](const std::string& path) {
        boost::asio::ip::tcp::iostream http("127.0.0.1", std::to_string(server.HttpPort()));
        http << "GET " << path << " HTTP/1.1\r\nHost: localhost\r\n\r\n" << std::flush;
        std::stringstream answer;
        answer << http.rdbuf();
        return answer.str();
    };
    EXPECT_TRUE(fetch("/GameConfigItem.json").starts_with("HTTP/1.1 200"));
    // The name ends in .json, but the body is the file's bytes unchanged. Only below /json/ is the
    // table turned into JSON text.
    EXPECT_TRUE(fetch("/GameConfigItem.json").ends_with("\r\n\r\n" + rows));
    EXPECT_TRUE(fetch("/json/GameConfigItem.json").ends_with(R"({"root":[{"id":7}]})"));
    EXPECT_TRUE(fetch("/../secret.json").starts_with("HTTP/1.1 404"));
    server.Misbehave(GameServer::tableFile, {.status = 500});
    EXPECT_TRUE(fetch("/GameConfigItem.json").starts_with("HTTP/1.1 500"));
}

// Admin lines act like Misbehave() and Push(), and give ok only if they were understood. The last
// one has a word without a value, so it must be turned down.
TEST_F(GameServerTest, TakesAdminLines) {
    GameServer server;
    server.Start();
    TestClient client = Player(server);
    EXPECT_EQ(RunAdminLine(server, "misbehave 20007 status=-3 times=1"), "ok");
    EXPECT_EQ(client.Ask(NetProtocol::HEART)["sc"], -3);
    EXPECT_EQ(RunAdminLine(server, R"(push 50002 {"name": "Ada"})"), "ok");
    EXPECT_EQ(Entry(client.Read(), NetCall::ON_PLAYER_ADD)["name"], "Ada");
    EXPECT_NE(RunAdminLine(server, "misbehave 20007 late"), "ok");
}

}  // namespace
}  // namespace lordward::server
