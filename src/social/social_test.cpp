/*
 * Checks how letters, chat lines and friends change when messages from the server arrive. Most
 * tests push JSON through the receive path into the mail, friend and chat managers, which are
 * singletons shared by a whole test, and then read the managers' state. A login is imitated by
 * calling Chat().Init(), setting the player and calling LoadRecords(), in that order before any
 * stored line is expected. The last three tests run a game server and a client instead, and steer
 * the client with a script of taps, drags and server pushes.
 */
#include "chat_record_root.pb.h"
#include "config/vorn_data_manager.h"
#include "foundation/loom.h"
#include "foundation/qz_utility.h"
#include "home/play_steps.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "net/session_manager.h"
#include "net/socket_io_manager.h"
#include "player/player_test.h"
#include "social/chat/chat_list.h"
#include "social/chat/chat_panel_ctrl.h"
#include "social/chat/chat_unit_ctrl.h"
#include "social/chat_manager.h"
#include "social/friend_manager.h"
#include "social/mail_manager.h"
#include "ui/panels/ui_manager.h"

namespace lordward {
namespace {

struct SocialTest : PlayerTest {
    SocialTest() {
        Loom::noop();
        // The id must be set before LoadRecords(), because the stored private talks that come back
        // depend on who is playing.
        Player().GpId = "me";
        Mails().Init();
        Friends().Init();
        Chat().Init();
        Chat().LoadRecords();
        NetCmdManager::Instance().InitCmd();
    }
    ~SocialTest() override {
        // The commands go first and the managers after them, so that no test inherits letters,
        // friends or lines from the one before.
        NetCmdManager::Instance().Clear();
        MailManager::Dispose();
        FriendManager::Dispose();
        ChatManager::Dispose();
    }
    static MailManager& Mails() { return MailManager::Instance(); }
    static FriendManager& Friends() { return FriendManager::Instance(); }
    static ChatManager& Chat() { return ChatManager::Instance(); }

    // Receives data as the server sends it.
    static void Receive(int code, const std::string& data) {
        // The data is pasted in as it is, so it must be complete JSON: an array, an object or a
        // quoted text.
        const std::string entry = R"({"resCmd":)" + std::to_string(code) + R"(,"data":)" + data + "}";
        NetReceiveManager::Instance().HandleNormalCommand(Json(R"({"sc":0,"notifyList":[)" + entry + "]}"),
                                                          true);
    }
    // The time is given in seconds and sent in milliseconds. The text travels as Base64 and may
    // hold any characters, but the id is pasted in unescaped. The sender's name has escaped
    // quotes, so each such line also tests that they survive.
    static void Say(int type, const std::string& gpId, const std::string& text, std::int64_t time = now) {
        Receive(50007, R"([{"type":)" + std::to_string(type) + R"(,"gpId":")" + gpId +
                           R"(","name":"A \"B\"","time":)" + std::to_string(time * 1000) + R"(,"message":")" +
                           QZUtility::EncodeBase64(text) + R"("}])");
    }
};

// The rewards are a JSON array, pasted in unquoted. By default a letter has begun and ends 100
// seconds from now. The doubled braces stand for single ones in the formatted text.
std::string Letter(const char* id, int created, int isRead, int isRecv, const char* rewards,
                   std::int64_t begin = 0, std::int64_t end = SocialTest::now + 100) {
    return FormatText(
        R"({{"id":"{0}","created":{1},"isRead":{2},"isRecv":{3},"rewardInfo":{4},"begin":{5},"end":{6}}})",
        id, created, isRead, isRecv, rewards, begin, end);
}

TEST_F(SocialTest, LettersComeInTheOrderInWhichTheyMatter) {
    const char* gift = R"([{"type":10000,"num":5}])";
    // The creation times contradict the expected order on purpose: "read" is from 900 and still
    // comes last, while "gift" is from 100 and comes first. Unread letters precede read ones, and
    // within each group those with a gift come first. "later" begins at now + 10 and isn't listed
    // yet.
    Receive(50701, "[" + Letter("read", 900, 1, 0, "[]") + "," + Letter("new", 200, 0, 0, "[]") + "," +
                       Letter("gift", 100, 0, 0, gift) + "," + Letter("left", 50, 1, 0, gift) + "," +
                       Letter("later", 999, 0, 0, gift, now + 10) + "]");
    std::string order;
    for (const auto& mail : Mails().GetMail()) order += mail->id + " ";
    EXPECT_EQ(order, "gift new left read ");
    EXPECT_TRUE(Mails().IsShowRed());

    // The entry with the unknown id must not disturb the two before it. "gift" is now read and
    // received, which makes it removable, but "left" was read without its gift being taken and
    // keeps the red mark on.
    Receive(50702, R"([{"id":"gift","isRead":1,"isRecv":1},{"id":"new","isRead":1,"isRecv":0},{"id":"?"}])");
    EXPECT_TRUE(Mails().GetMail("gift")->isCanRemove());
    EXPECT_TRUE(Mails().IsShowRed()) << "one letter still has its gift";
    // With "left" deleted the mark goes out, although "later" has a gift too: a letter that hasn't
    // begun doesn't count.
    Receive(50703, R"(["left"])");
    EXPECT_FALSE(Mails().IsShowRed());
    // The end is exclusive: a letter that ends exactly now has already expired.
    Receive(50701, "[" + Letter("gone", 1, 0, 0, gift, 0, now) + "]");
    EXPECT_FALSE(Mails().IsShowRed()) << "what has expired needs nothing";
}

TEST_F(SocialTest, ChannelsKeepTheirLastLines) {
    Heard heard(SceneEvent::ON_CHAT_INFO_ADD);
    for (int i = 0; i < 53; ++i) Say(ChatType::World, "p1", std::to_string(i), now + i);
    // A system line carries its text as a list by language instead of Base64. Its time, now + 60,
    // is later than that of the last player's line, now + 52, so it has to come first.
    Receive(50007, FormatText(R"([{{"type":2,"time":{0},"message":[{{"lang":"en","value":"news"}}]}}])",
                              (now + 60) * 1000));
    EXPECT_EQ(heard.times, 53) << "the system's lines are read with the others";
    const auto lines = Chat().GetWorldChatInfoList();
    // The newest line is at the front. The 51 are the system's line and 50 of the 53 others: "52"
    // down to "3", so "0", "1" and "2" have been dropped.
    ASSERT_EQ(lines.size(), 51);
    EXPECT_EQ(lines[1]->GetMessage(), "52");
    EXPECT_EQ(lines.back()->GetMessage(), "3");
    EXPECT_EQ(std::dynamic_pointer_cast<ChatInfo>(lines[1])->Name, "A \"B\"");
}

TEST_F(SocialTest, PrivateTalksOutliveTheClient) {
    GlobalConfig::Instance().chatLimitTime = 1000;
    // This line is exactly as old as the limit allows. It still counts while the client runs, but
    // is gone after the next load.
    Say(ChatType::Private, "p1", "old", now - 1000);
    Say(ChatType::Private, "p1", "are you there? [3]");
    // A line of one's own names no partner, so "yes" goes into the talk that is open at that
    // moment. This must be set before the line arrives.
    Chat().CurPrivateChatPlayerGpid = "p1";
    Say(ChatType::Private, "me", "yes");
    // The missing message and the byte that isn't valid UTF-8 must neither lose this line nor
    // spoil the record that is stored with it.
    Receive(50007, "[{\"type\":3,\"gpId\":\"p2\",\"name\":\"no text: \xff\",\"time\":1797940000000}]");
    EXPECT_EQ(Chat().ChatInfoRedCounts(), 3) << "one's own lines are read";
    // Gives the client time to store the records before the login that follows.
    Run(0.1f);

    Chat().Init();
    Player().GpId = "another on this device";
    Chat().LoadRecords();
    EXPECT_TRUE(Chat().GetPrivateRecordPlayerList().empty());
    Chat().Init();
    Player().GpId = "me";
    Chat().LoadRecords();
    // Of the three unread lines "old" has passed its limit, which leaves one from p1 and one from
    // p2. What was unread stays so across a login.
    EXPECT_EQ(Chat().ChatInfoRedCounts(), 2);
    ASSERT_EQ(Chat().GetPrivateRecordPlayerList().size(), 2);
    EXPECT_EQ(Chat().GetPrivateRecordPlayerList().begin()->second->PLayerName, "A \"B\"");
    ASSERT_EQ(Chat().GetPrivateChatInfoListByGpid("p1").size(), 2);
    Chat().RedMsgByGpid("p1");
    EXPECT_EQ(Chat().ChatInfoRedCounts(), 1);
    Chat().RemovePrivateRecordPlayer("p1", nullptr);
    EXPECT_EQ(Chat().GetPrivateRecordPlayerList().size(), 1);
    // There is no Run() after this line, so Init() itself has to save what is still waiting. The
    // two talks at the end are those of p2 and p3.
    Say(ChatType::Private, "p3", "in the frame of the logout");
    Chat().Init();
    Chat().LoadRecords();
    EXPECT_EQ(Chat().GetPrivateRecordPlayerList().size(), 2);
}

TEST_F(SocialTest, WhatAGuildSaidEndsWithTheMembership) {
    // The membership must be set between Init() and LoadRecords(), since it decides whether the
    // guild's stored lines are loaded or discarded.
    const auto linesAfterLogin = [](bool isMember) {
        Run(0.1f);
        Chat().Init();
        Chat().IsInSociety = isMember;
        Chat().LoadRecords();
        return Chat().GetSocietyChatInfoList().size();
    };
    Say(ChatType::Society, "p1", "welcome");
    EXPECT_EQ(linesAfterLogin(true), 1);
    // Clearing must reach the stored record as well, otherwise the line would come back at the
    // next login of a member.
    Chat().ClearSocietyChat();
    EXPECT_EQ(linesAfterLogin(true), 0);
    Say(ChatType::Society, "p1", "you are out, and don't know it yet");
    EXPECT_EQ(linesAfterLogin(false), 0);
    // The login as a non-member has deleted the stored line for good, so joining again doesn't
    // bring it back.
    EXPECT_EQ(linesAfterLogin(true), 0);
}

TEST_F(SocialTest, LongTalksLoseTheirOldestLinesAlone) {
    // The start times lie 100 seconds apart and each talk spans 25, so the talks don't overlap:
    // all of p3's lines are older than p2's, and those are older than p1's.
    for (const auto& [partner, time] : {std::pair{"p1", now}, {"p2", now - 100}, {"p3", now - 200}}) {
        for (int line = 1; line <= 25; ++line)
            Say(ChatType::Private, partner, std::to_string(line), time + line);
    }
    Chat().RedMsgByGpid("p2");
    Chat().RedMsgByGpid("p3");
    // Only p1 is still unread. Of its 25 lines the 5 oldest were dropped, and their unread marks
    // went with them.
    EXPECT_EQ(Chat().ChatInfoRedCounts(), 20) << "what is gone needn't be read";
    Run(0.1f);
    Chat().Init();
    Chat().LoadRecords();
    EXPECT_EQ(Chat().GetPrivateChatInfoListByGpid("p1").size(), 20);
    // The talk with the oldest lines loses more when it is stored and loaded: p3 keeps 10 where p1
    // keeps 20.
    EXPECT_EQ(Chat().GetPrivateChatInfoListByGpid("p3").size(), 10);
}

// All accounts of a device once shared one file.
TEST_F(SocialTest, AnOldRecordGoesToWhoeverWroteIt) {
    GlobalConfig::Instance().chatLimitTime = 1000;
    ChatRecordRoot root;
    ChatRecordEntity& line = *root.add_root();
    // The line is the player's own (isme is 1), so its sender is the one who wrote the record, and
    // gpidroot names the partner.
    line.set_gpid("first");
    line.set_isme(1);
    line.set_time(now);
    line.set_gpidroot("p1");
    const int server = SessionManager::GetInstance().GetCurrentServerId();
    // The name has the server's number but no player's id, so every account on this server finds
    // the same file.
    VornDataManager::WriteData(FormatText("ChatRecord_{0}_Private", server), root,
                               VornDataManager::DATA_LOG_FORMAT);
    // "second" logs in first, to show that a stranger's login neither takes the talk nor destroys
    // it for its owner.
    for (const char* player : {"second", "first"}) {
        Chat().Init();
        Player().GpId = player;
        Chat().LoadRecords();
        // The comparison gives 0 talks for "second" and 1 for "first".
        EXPECT_EQ(Chat().GetPrivateRecordPlayerList().size(), player == std::string("first"));
    }
}

TEST_F(SocialTest, ABroadcastRestsBetweenItsTurns) {
    Receive(57000, R"([{"type":2,"frequence":60,"message":[{"lang":"en","value":"often"}]},
                       {"type":0,"message":[{"lang":"en","value":"always"}]}])");
    // This call uses up the turn of the broadcast with a frequence of 60. No time passes before
    // the next call, which therefore has to fall back to the other one.
    Chat().GetMauquee();
    EXPECT_EQ(Chat().GetMauquee()->Type, ChatType::MarqueeFreeTime);
}

TEST_F(SocialTest, APrivateLineStaysInTheTalkThatItWasWrittenIn) {
    SceneObject::Create("net")->Add<SocketIOManager>();
    Chat().SendChatMsg(ChatType::Private, "see you", nullptr, "p1");
    // The player opens another talk between sending and the server's echo. The echo names no
    // partner, so it must be matched with the line sent to p1 and not with the open talk.
    Chat().CurPrivateChatPlayerGpid = "p2";
    Say(ChatType::Private, "me", "see you");
    EXPECT_EQ(Chat().GetPrivateChatInfoListByGpid("p1").size(), 1);
    EXPECT_TRUE(Chat().GetPrivateChatInfoListByGpid("p2").empty());
}

TEST_F(SocialTest, AnOddEntrySpoilsOnlyItself) {
    // "b" has a level that is no number and is left out alone. The battleSword of "c" is beyond a
    // 32-bit integer, whose maximum is 2147483647, and still doesn't cost the entry.
    Receive(51300, R"({"friendInfo":[{"gpId":"a"},{"gpId":"b","level":"?"},
                                     {"gpId":"c","battleSword":5000000000}]})");
    EXPECT_TRUE(Friends().IsFriend("a"));
    EXPECT_FALSE(Friends().IsFriend("b"));
    EXPECT_TRUE(Friends().IsFriend("c"));
}

TEST_F(SocialTest, WhoAsksBecomesAFriendOrIsForgotten) {
    GlobalConfig::Instance().recvEnergyLimit = 1;
    // The null for friendInfo has to read as an empty list, without keeping the requests after it
    // from being read.
    Receive(
        51300,
        R"({"friendGiftRecvedCount":0,"friendInfo":null,"friendRequestInfo":[{"gpId":"a"},{"gpId":"b"}]})");
    Receive(51302, R"([{"gpId":"a"},{"gpId":"c","iconFrame":7}])");
    EXPECT_TRUE(Friends().IsShowRed());
    // "a" is both an applicant and recommended. Becoming a friend takes it out of both lists, so
    // that only "c" is still recommended.
    Receive(51317, R"([{"gpId":"a","recvEnergyCount":1}])");
    EXPECT_TRUE(Friends().IsFriend("a"));
    EXPECT_FALSE(Friends().IsApplyFriend("a"));
    EXPECT_EQ(Friends().GetRecommendDict().size(), 1);
    Receive(51318, R"(["b"])");
    EXPECT_TRUE(Friends().IsShowRed()) << "a gift waits";
    // The count reaches the limit of 1 set above, so the gift from "a" can't be taken any more and
    // stops raising the mark.
    Receive(51309, R"({"friendGiftRecvedCount":1})");
    EXPECT_FALSE(Friends().IsShowRed()) << "no more gifts today";
}

// A line that comes before the player agrees moves no other talk under his finger, and a second tap on
// "Remove" doesn't hit "Confirm", which has come to lie there.
TEST(Social, TheChosenTalkIsDeleted) {
    TestDataFolder folder;
    server::GameServer server;
    server.Start();
    std::string steps = enterAsNewPlayer + "tap chatBtn\nwait pageCtrlArr_2\nsleep 0.5\ntap pageCtrlArr_2\n";
    const auto write = [&](const std::string& who) {
        steps += R"(server push 50007 [{"type":3,"name":"Ada","message":"SGk=","gpId":")" + who +
                 "\"}]\nsleep 0.5\n";
    };
    for (const char* who : {"p1", "p2", "p3", "p4", "p5", "p6", "p7"}) write(who);
    // Drags the first row to the left to uncover its button, taps that and stops at the open
    // question, so that other steps can come before the answer.
    const std::string choose =
        "drag @500,216 @300,216\nsleep 0.5\ntap outGrid/0\nwait confirmBtn\nsleep 0.5\n";
    const std::string agree = "tap confirmBtn\nsleep 1\n";
    steps += choose + agree + choose;
    // The line arrives while the question about the second deletion is open. p7 already has a
    // talk, so the number of talks doesn't change.
    write("p7");
    const std::string openLast = "drag @418,500 @418,200\nsleep 1\ntap outGrid/4\nsleep 0.5\n";
    // Both taps hit the same point 0.2 seconds after the question appears. The second must not
    // confirm, and the question is then closed without deleting anything.
    const std::string tapTwice =
        "drag @500,412 @300,412\nsleep 0.5\ntap @700,425\nwait confirmBtn\nsleep 0.2\ntap @700,425\n"
        "sleep 0.5\ntap buttons/closeBtn\nsleep 0.5\n";
    ASSERT_EQ(PlaySteps(server, steps + agree + tapTwice + openLast), 0);
    // Two of the seven talks were confirmed away, p1 and p2. Five are left, and so outGrid/4 is
    // the last row, the talk with p7.
    EXPECT_EQ(ChatManager::Instance().GetPrivateRecordPlayerList().size(), 5);
    EXPECT_EQ(ChatManager::Instance().GetPrivateRecordPlayerList().begin()->first, "p3");
    EXPECT_EQ(ChatManager::Instance().CurPrivateChatPlayerGpid, "p7");
}

// A new player takes the gifts of his first letter while another one comes, taps on there, and writes to
// everybody.
TEST(Social, LettersAndTalkFromTheMainScreen) {
    TestDataFolder folder;
    server::GameServer server;
    server.Start();
    const std::string steps = enterAsNewPlayer;
    // The push comes after the letter is open and before its gift is taken. The script ends by
    // waiting for the player's own line, so a message that never shows up fails the play.
    ASSERT_EQ(
        PlaySteps(server,
                  steps + "tap mailBtn\nwait getBtn\nserver push 50007 [{\"type\":14}]\nsleep 0.5\ntap "
                          "getBtn\nwait sureBtn\nsleep 0.5\n"
                          "tap sureBtn\nsleep 0.5\ntap @1083,629\nsleep 1\ntap @1083,629\nsleep 1\ntap "
                          "delBtn\nsleep 0.5\ntap closeBtn\nsleep 0.5\n"
                          "tap chatBtn\nwait inputCtr\nsleep 0.5\ntype inputCtr \"Hello\" [3]\ntap sendBtn\n"
                          "wait myCtrl\n"),
        0);
    server.Edit([](server::World& world) {
        const server::Json& player = world.players.begin()->second;
        EXPECT_EQ(player["mails"].size(), 1);
        EXPECT_EQ(player["bagInfo"][0]["num"], 1120);
    });
    EXPECT_FALSE(MailManager::Instance().GetNewMail()) << "he has seen what came while he read";
}

// Somebody reads further up and comes back to the newest line: the next one is seen, too.
TEST(Social, ATalkRestsAtItsNewestLine) {
    TestDataFolder folder;
    server::GameServer server;
    server.Start();
    // A command that only this test uses: pushing it makes the client measure its list at that
    // point of the script.
    constexpr int look = 59999;
    float lowest = 1000;  // where the newest line ends, from the window's lower edge
    // Handed to PlaySteps instead of being called here. A row's position is its middle, so half
    // its height is taken off to get the lower edge. The minimum over the rows belongs to the
    // newest line; if no row were found, 1000 would remain and the test would fail.
    const auto listen = [&] {
        NetCmdManager::Register(look, [&](const JsonValue&) {
            auto* chat = UIManager::GetInstance().GetUIComponentByName(ChatPanelCtrl::PATH);
            const auto* list = chat->Owner()->GetAllBelow<ChatList>().front();
            for (const auto* row : list->Owner()->GetAllBelow<ChatUnitCtrl>()) {
                const float bottom = row->Owner()->LocalPosition().y - row->Height() / 2;
                lowest = std::min(lowest, bottom - list->Owner()->Get<Panel>()->Window().min.y);
            }
        });
    };
    std::string steps = enterAsNewPlayer + "tap chatBtn\nwait pageCtrlArr_2\nsleep 0.5\n";
    const std::string line =
        "server push 50007 [{\"type\":1,\"name\":\"Ada\",\"message\":\"SGk=\",\"gpId\":\"p1\"}]\nsleep 0.2\n";
    for (int i = 0; i < 9; ++i) steps += line;
    // The first drag moves the list by 150 and the second moves it back by up to 250, which is
    // enough to reach the end again. If the list then didn't follow the tenth line, that row would
    // end below the window and the result would be negative.
    steps += "drag @418,300 @418,450\nsleep 1\ndrag @418,500 @418,250\nsleep 2\n" + line +
             "server push 59999 {}\nsleep 0.2\n";
    ASSERT_EQ(PlaySteps(server, steps, listen), 0);
    EXPECT_NEAR(lowest, 0, 1);
}

}  // namespace
}  // namespace lordward
