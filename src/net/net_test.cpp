// The smaller parts of the connection.
#include "config/global_config.h"
#include "config/vorn_data_config_manager.h"
#include "foundation/json_utility.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/client_fixture.h"
#include "net/codes/arena.h"
#include "net/codes/heroes.h"
#include "net/codes/login.h"
#include "net/codes/social.h"
#include "net/line_splitter.h"
#include "net/net_cmd_manager.h"
#include "net/net_log.h"
#include "net/net_status_handler.h"
#include "net/platform_meta_data.h"

namespace lordward {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Cuts one text into pieces of every length from one character to the whole. The result must not
// depend on the cuts, even when "\r" and "\n" arrive in separate calls.
TEST(LineSplitterTest, EndsLinesHoweverTheyArrive) {
    const std::string text = "one\ntwo\r\n\nthree\rfour";
    for (std::size_t piece = 1; piece <= text.size(); ++piece) {
        LineSplitter splitter;
        std::vector<std::string> lines;
        for (std::size_t i = 0; i < text.size(); i += piece) {
            splitter.Add(std::string_view(text).substr(i, piece),
                         [&](std::string_view line) { lines.emplace_back(line); });
        }
        // The pair "\r\n" ends "two" once, the "\n" after it makes the empty line, and the lone
        // "\r" ends "three". No line end follows "four", so it isn't delivered.
        EXPECT_THAT(lines, ElementsAre("one", "two", "", "three")) << piece;
    }
}

TEST(NetLogTest, MasksSecretsWhereverTheyStand) {
    // The mask takes the place of everything from the end of the name to the end of the value, so
    // the name's closing quote and the colon vanish too. In the case with JSON inside a text, the
    // value opens with one backslash before its quote; the inner quote has three and doesn't end
    // it, the next with one does. A value that is an object stays, and a value that is cut off is
    // masked to the end of the text.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"name":"ada","password":"a\"b","age":7})", R"({"name":"ada","password***,"age":7})"},
        {R"({"mac":"a","loginAccounts":[{"account":"b"}]})", R"({"mac***,"loginAccounts":[{"account***}]})"},
        {R"({"qqOpenkey":12,"pfkey":null})", R"({"qqOpenkey***,"pfkey***})"},
        {R"({"data":"{\"openkey\":\"a\\\"b\",\"id\":1}"})", R"({"data":"{\"openkey***,\"id\":1}"})"},
        {"/get?openkey=abc&id=1", "/get?openkey***&id=1"},
        {R"({"warToken":{"level":3},"text":"password"})", R"({"warToken":{"level":3},"text":"password"})"},
        {R"({"password":"cut off)", R"({"password***)"},
        {R"({"password":\)", R"({"password***)"},
    };
    for (const auto& [text, masked] : cases) EXPECT_EQ(MaskSecrets(text), masked);
}

class NetTest : public ClientTest {
  protected:
    // Takes the entries as JSON text, separated by commas, and sends them the way a server message
    // goes. The message has no status, which counts as 0, so nothing is shown to the player.
    static void Push(const std::string& entries) {
        NetReceiveManager::Instance().HandleNormalCommand(
            JsonUtility::ToObject(R"({"notifyList":[)" + entries + "]}"), true);
    }
};

TEST_F(NetTest, ARefusalTellsWhatThePlayerNeedsToKnow) {
    VornDataConfigManager::GetInstance().Init();
    LanguageManager::GetInstance().SetLanguage("_en");
    LanguageManager::GetInstance().Init();
    // TextOf puts this number into the text for 5205, which is why " 3 hours " is expected below.
    GlobalConfig::Instance().societyExitCoolingTime = 3;
    constexpr int banned = -9, justLeftGuild = 5205;
    EXPECT_THAT(NetStatusHandler::TextOf(banned), HasSubstr(PlatformMetaData::Instance().serviceContact));
    EXPECT_THAT(NetStatusHandler::TextOf(justLeftGuild), HasSubstr(" 3 hours "));
    // The language manager is shared, so the language is set again for whatever runs after this
    // test.
    LanguageManager::GetInstance().SetLanguage("_zh");
}

TEST_F(NetTest, EveryoneWhoListensHearsAPushOnce) {
    std::string heard;
    SceneObject* windows[] = {SceneObject::Create("a"), SceneObject::Create("b"), SceneObject::Create("c")};
    // Two rounds stand for two logins in a row. The same windows register in both, yet a push must
    // reach each of them once: "abc", not "abcabc".
    for (int login = 0; login < 2; ++login) {
        for (SceneObject* window : windows) {
            NetCmdManager::Register(NetCall::SCORE_ARENA_DEFEND_TIP, Bind(window, [&heard, window] {
                                        heard += window->Name();
                                        // It throws after its letter is written, so the "c" that
                                        // follows shows that a failing handler doesn't keep the
                                        // next one from being called.
                                        if (window->Name() == "b") throw std::runtime_error("broken");
                                    }));
        }
        NetCmdManager::Instance().InitCmd();
    }
    Push(R"({"resCmd":65007})");
    EXPECT_EQ(heard, "abc");
    // A handler ends with its window. Nobody removes that of "a", and still the second push adds
    // just "bc".
    windows[0]->DestroyNow();
    Push(R"({"resCmd":65007})");
    EXPECT_EQ(heard, "abcbc");
    // The handlers hold a reference to the local text, so both managers are disposed of before it
    // goes away.
    NetCmdManager::Dispose();
    NetReceiveManager::Dispose();
}

// Registering alone connects nothing: the first push is heard by nobody. InitCmd connects the
// handlers, and Clear disconnects them again except the one for the arena defence.
TEST_F(NetTest, PushHandlersLastAsLongAsTheLogin) {
    std::string heard;
    const auto hear = [&](const char* what) { return [&heard, what] { heard += what; }; };
    NetCmdManager::Register(NetCall::ON_HERO_ADD, hear("hero "));
    NetCmdManager::Register(NetCall::SCORE_ARENA_DEFEND_TIP, hear("defence "));
    NetCmdManager::Register(NetCall::ON_MAIL_DATA, [] { throw std::runtime_error("broken"); });
    NetCmdManager::RegisterMessage(1, hear("chat "));
    NetCmdManager::RegisterMessage(14, hear("mail "));
    // Also holds what must be passed over without harm: an entry without a code, and a message of
    // type 99 for which nobody has registered. The types 1 and 14 stand in the data of one entry
    // and reach different handlers.
    const std::string all = R"({"resCmd":50300},{"resCmd":50701},{"resCmd":65007},{"data":1},
        {"resCmd":50007,"data":[{"type":1},{"type":99},{"type":14}]})";
    Push(all);
    EXPECT_EQ(heard, "");
    NetCmdManager::Instance().InitCmd();
    Push(all);
    EXPECT_EQ(heard, "hero defence chat mail ");
    heard.clear();
    NetCmdManager::Instance().Clear();
    Push(all);
    EXPECT_EQ(heard, "defence ");
    NetCmdManager::Dispose();
    NetReceiveManager::Dispose();
}

TEST_F(NetTest, HeartbeatsFollowTheGameTime) {
    NetHeartBeatManager& heart = NetHeartBeatManager::Instance();
    // The second call must not start a second series, or the beats below would come twice.
    heart.KeepHeartBeat();
    heart.KeepHeartBeat();
    std::vector<int> beats;
    std::size_t logged = 0;
    for (int second = 1; second <= 90; ++second) {
        // Four steps of a quarter second make one second of game time.
        for (int i = 0; i < 4; ++i) Loop::Step(0.25f);
        const std::string log = LogText();
        // The search goes on one character behind the last hit, so a request that is already
        // counted isn't found again in the growing log.
        for (std::size_t at; (at = log.find("request 20007", logged)) != std::string::npos; logged = at + 1) {
            beats.push_back(second);
        }
    }
    // The first beat comes after 15 seconds, the others 35 seconds apart: 15, 50, 85.
    EXPECT_THAT(beats, ElementsAre(15, 50, 85));
}

TEST_F(NetTest, TheClockGoesOnAndBeginsTheDay) {
    FillHooksOfLowerLayers();
    GameManager& clock = GameManager::Instance();
    std::string promotion;
    GameManager::OnSyncValue("promotion", [&](const JsonValue& value) { promotion = value.GetString(); });
    clock.OnSyncTime(JsonUtility::ToObject(
        R"({"resCmd":50005,"data":{"tz":8,"tc":1714579199,"promotion":"1,2"}})"));  // 2024-05-01 23:59:59
    EXPECT_EQ(promotion, "1,2");
    EXPECT_EQ(clock.GetNetTimeDate(), (DateTime{2024, 5, 1, 23, 59, 59}));
    // Midnight at the start of 1 May in the server's zone, UTC+8, which is 16:00 UTC on 30 April.
    // The clock stands 86399 seconds later, so one more second belongs to the next day.
    const std::int64_t today = 1714492800;
    EXPECT_EQ(clock.GetSPTZero(clock.GetCurrentTime()), today);
    EXPECT_EQ(clock.GetSPTZero(clock.GetCurrentTime() + 1), today + 86400);

    Connect();
    // One second after the time that the clock was given, so the reset falls due within the frames
    // stepped below.
    netHooks.nextResetTime = [] { return std::int64_t{1714579200}; };
    clock.StartRefreshTime();
    int days = 0;
    const SystemDelegate::WithParams onDay = [&] {
        ++days;
        clock.StartRefreshTime();  // the server's answer tells the same time again
    };
    // The delegate is kept in a variable because RemoveMsg needs the same one at the end; it
    // refers to locals of this test.
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, onDay);
    clock.SetCurrentTime(1714579199);
    Loop::Step(0.1f);
    Loop::Step(1.2f);  // one long frame, as after a sleep
    EXPECT_TRUE(StepUntil([&] { return days == 1; }));
    // Further short frames give a repeated request the chance to show up; there must still be just
    // one.
    for (int i = 0; i < 10; ++i) Loop::Step(0.01f);
    const auto asked = [this] {
        const std::vector<int> requests = server.Requests();
        return std::count(requests.begin(), requests.end(), NetProtocol::ON_TIME_RESET);
    };
    EXPECT_EQ(asked(), 1);
    // Sets the clock back to a second before the same reset time, so that it is passed again and
    // has to be asked for again.
    clock.SetCurrentTime(1714579199);  // the request was sent too early
    Loop::Step(0.1f);
    Loop::Step(1.2f);
    EXPECT_TRUE(StepUntil([&] { return days == 2; }));
    EXPECT_EQ(asked(), 2);
    netHooks.nextResetTime = [] { return std::int64_t{1714579200 + 86400}; };
    // The clock lands on the new reset time itself, without a step across it, and the day must
    // change all the same.
    clock.SetCurrentTime(1714579200 + 86400);  // the next day has begun meanwhile
    EXPECT_TRUE(StepUntil([&] { return days == 3; }));
    QZMsgDispatcher::RemoveMsg(SceneEvent::NEW_DAY_UPDATE, onDay);
}

}  // namespace
}  // namespace lordward
