/*
 * Drives SocietyManager the way the server does: JSON pushes go in through NetReceiveManager, and
 * the tests read the results from the manager's getters. The fixture gives small config tables,
 * initialises the managers and logs in the player "me" as a member of guild "g1" with duty 1. A
 * test then usually calls Load for the guild's full record, sends single changes with Tell or
 * Push, and moves the clock with GoTo where hours matter. Login alone makes the player a member,
 * but GetInfo stays null until the record has been loaded.
 */
#include "guild/society_manager.h"

#include <gmock/gmock.h>

#include "activities/task_manager.h"
#include "game_config_battle_total_function.pb.h"
#include "game_config_society_level.pb.h"
#include "game_config_technology_level.pb.h"
#include "net/codes/guild.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "net/socket_io_manager.h"
#include "player/player_test.h"
#include "pvp/pvp_battle_log_manager.h"

namespace lordward {
namespace {

using testing::ElementsAre;

struct SocietyManagerTest : PlayerTest {
    SocietyManagerTest() {
        SceneObject::Create("net")->Add<SocketIOManager>();
        // The exp column is the total at which a level begins, so level 2 spans 100 to 299 and
        // level 3 has no upper end.
        GiveTable<GameConfigSocietyLevel>(
            "root { level: 1 exp: 0 maxMemberCount: 2 } root { level: 2 exp: 100 maxMemberCount: 3 } "
            "root { level: 3 exp: 300 maxMemberCount: 4 }");
        // All rows share prop 8, which the tests read back as the bonus for battle type 2. The
        // three values 2, 5 and 3 differ, so a result tells which technology and level it came
        // from.
        GiveTable<GameConfigTechnologyLevel>(
            "root { techId: 1 level: 1 prop: 8 value: 2 } root { techId: 1 level: 2 prop: 8 value: 5 } "
            "root { techId: 2 level: 1 prop: 8 value: 3 }");
        GiveTable<GameConfigBattleTotalFunction>(
            "root { id: 170110101 unlockDay: [6, 7] unlockTime: [20, 0, 22, 0] }");
        PvpBattleLogManager::Instance().Init();
        TaskManager::Instance().Init();
        Guild().Init();
        NetCmdManager::Instance().InitCmd();
        Login(R"({"gpId":"me","societyId":"g1","societyDuty":1})");
    }

    static SocietyManager& Guild() { return SocietyManager::Instance(); }
    // The data is put into the notification as raw JSON, so a plain string needs quotes of its
    // own, as in R"("p1")". Doubled braces are the formatter's way to write a single one.
    static void Tell(int code, const std::string& data) {
        NetReceiveManager::Instance().HandleNormalCommand(
            Json(FormatText(R"({{"notifyList":[{{"resCmd":{0},"data":{1}}}]}})", code, data)), false);
    }
    // The extra fields are appended inside the guild's object right after the members, so a text
    // that isn't empty must begin with a comma. The sword of "p1" is too large for 32 bits, which
    // shows up any narrowing on the way.
    static void Load(const std::string& more = "") {
        Tell(
            NetCall::ON_LOAD_SOCIETY_INFO,
            R"({"id":"g1","name":"Owls","members":[{"gpId":"me","name":"Ada"},{"gpId":"p1","battleSword":5000000000}])" +
                more + "}");
    }
    static void GoTo(const std::string& date) {
        GameManager::Instance().SetCurrentTime(TimeUtility::GetTime(TimeUtility::GetDateByString(date)));
    }
    // A time of 0 means that there is none and becomes an empty text, which lets the war's cases
    // state a missing end.
    static std::string DateOf(std::int64_t time) {
        return time == 0 ? "" : TimeUtility::ConvertIntDateTime(time).Text("MM-dd HH:mm");
    }
};

TEST_F(SocietyManagerTest, TheLevelFollowsTheExperience) {
    struct Case {
        int count, level, exp, toNext;
    };
    // The experience counts from the start of the level, and the last number is the level's whole
    // span, not what is still missing. With 250 the level is 2, the experience 250 - 100 = 150 and
    // the span 300 - 100 = 200. At the last level the span is 0 while the experience keeps
    // growing: 999 - 300 = 699.
    for (const Case& test :
         {Case{0, 1, 0, 100}, Case{250, 2, 150, 200}, Case{300, 3, 0, 0}, Case{999, 3, 699, 0}}) {
        Load(FormatText(R"(,"bagInfo":[{{"type":10014,"num":{0}}}])", test.count));
        EXPECT_EQ(Guild().GetInfo()->level, test.level) << test.count;
        EXPECT_EQ(Guild().GetInfo()->exp, test.exp) << test.count;
        EXPECT_EQ(Guild().GetSocietyLevelExp(), test.toNext) << test.count;
    }
    Load(R"(,"bagInfo":[])");
    // Assets that arrive after the load must move the level too: 120 is past the 100 that level 2
    // needs.
    Tell(NetCall::ON_SOCIETY_ASSETS_ADD, R"([{"type":10014,"num":120}])");
    // Taking away an item that the guild doesn't hold leaves its number at 0 and not at -1.
    Tell(NetCall::ON_SOCIETY_ASSETS_REDUCE, R"([{"type":7,"num":1}])");
    EXPECT_EQ(Guild().GetSocietyLevel(), 2);
    EXPECT_EQ(Guild().GetSocietyAssetsNum(7), 0);
}

TEST_F(SocietyManagerTest, PushesKeepTheRecordCurrent) {
    // Changes may arrive before the record itself. They must neither fail nor create a half-filled
    // record.
    Tell(NetCall::ON_SOCIETY_MEMBER_DEL, R"("p1")");
    Tell(NetCall::ON_REMOVE_SOCIETY_APPLY, R"(["p9"])");
    EXPECT_EQ(Guild().GetInfo(), nullptr) << "there is nothing to change yet";

    Load(R"(,"notice":"old","levelLimit":5)");
    EXPECT_EQ(Guild().GetInfo()->GetMemberInfo("p1")->battleSword, 5000000000);
    // The push carries only the fields that changed. The level limit isn't among them and so must
    // still be 5 afterwards.
    Tell(NetCall::ON_SOCIETY_INFO_CHANGE, R"({"notice":"new","viceLord":["p1"]})");
    EXPECT_EQ(Guild().GetInfo()->notice, "new");
    EXPECT_EQ(Guild().GetInfo()->levelLimit, 5);
    EXPECT_THAT(Guild().GetInfo()->viceLord, ElementsAre("p1"));

    Tell(NetCall::ON_ADD_SOCIETY_APPLY, R"({"gpId":"p9"})");
    EXPECT_TRUE(Guild().HasSocietyApply());
    // The application of "p9" hasn't been withdrawn here; losing the duty is enough to hide it.
    Push(R"({"societyDuty":0})");
    EXPECT_FALSE(Guild().HasSocietyApply()) << "that's for officers";

    // The unknown member stands first on purpose: it has to be passed over without keeping the
    // entry for "p1" from taking effect.
    Tell(NetCall::ON_SOCIETY_MEMBER_DUTY_CHANGE,
         R"([{"gpId":"stranger","dutyType":1},{"gpId":"p1","dutyType":2}])");
    EXPECT_EQ(Guild().GetInfo()->lord, "p1");
    Tell(NetCall::ON_SOCIETY_MEMBER_DEL, R"("p1")");
    EXPECT_EQ(Guild().GetSocietyMemberNum(), 1);
}

TEST_F(SocietyManagerTest, NothingOfAGuildIsLeftToTheNextPlayer) {
    Load();
    Push(R"({"technologyInfo":[{"id":1,"level":2}],"societyBattleCount":3})");
    Tell(NetCall::SOCIETY_WAR_LOG, R"([{"result":1,"time":5}])");
    EXPECT_EQ(Guild().GetTechnologyPropForBattleType(2), 5);

    Guild().Clear();
    Guild().Init();
    // This login names no guild. Since the player is the same as before, the membership and the
    // war log outlast Clear and Init.
    Login(R"({"gpId":"me"})");
    EXPECT_TRUE(Guild().hasSociety()) << "the same player still is a member";
    EXPECT_EQ(Guild().GetWarLogList().size(), 1u);

    // The listener has to exist before the login, because the event is sent while the login is
    // handled.
    Heard left(SceneEvent::ON_SOCIETY_DEL);
    Login(R"({"gpId":"other"})");
    EXPECT_EQ(left.times, 1);
    EXPECT_FALSE(Guild().hasSociety());
    EXPECT_FALSE(Guild().IsOfficer());
    EXPECT_EQ(Guild().GetTechnologyPropForBattleType(2), 0);
    EXPECT_EQ(Guild().war.societyBattleCount, 0);
    EXPECT_TRUE(Guild().GetWarLogList().empty());
}

TEST_F(SocietyManagerTest, ABonusIsThatOfTheLevelThatHolds) {
    Load();
    // The push already names level 2, but its research ends 60 seconds from now. Until then level
    // 1 counts with its value 2; once the clock has passed the end, level 2 gives 5 without
    // another push.
    Tell(NetCall::ON_SOCIETY_TECHNOLOGY_UPDATE,
         FormatText(R"({{"id":1,"level":2,"developEndTime":{0}}})", now + 60));
    EXPECT_EQ(Guild().GetTechnologyPropForBattleType(2), 2) << "the research runs";
    GameManager::Instance().SetCurrentTime(now + 61);
    EXPECT_EQ(Guild().GetTechnologyPropForBattleType(2), 5);
    Tell(NetCall::ON_SOCIETY_TECHNOLOGY_UPDATE, R"({"id":2,"level":1,"developEndTime":0})");
    // Two technologies with the same prop don't add up: the result is 3, from the one updated
    // last, and not 5 + 3 = 8.
    EXPECT_EQ(Guild().GetTechnologyPropForBattleType(2), 3) << "what has changed last";
    EXPECT_EQ(Guild().GetTechnologyPropForBattleType(1), 0);
}

TEST_F(SocietyManagerTest, TheLogIsSortedAndCut) {
    std::string lines;
    const std::int64_t midnight = TimeUtility::GetSomeDayUnix(now);
    // The lines are a minute apart and start 40 minutes before midnight, so 0 to 39 fall on the
    // day before and 40 to 59 on the current day. Only the newest 50 stay: all 20 of the current
    // day and 30 of the 40 before it.
    for (int i = 0; i < 60; ++i) {
        lines += FormatText(R"({{"id":"{0}","type":1,"time":{1}}},)", i, midnight - 40 * 60 + i * 60);
    }
    // The second "59" has a very old time. If it replaced the first, "59" would no longer head the
    // newest day. The lines of type 10 and 12 belong to the sign-in and story logs, one to each.
    Tell(
        NetCall::ON_SOCIETY_LOG,
        "[" + lines + R"({"id":"59","type":1,"time":1},{"id":"s","type":10,"time":1},{"id":"w","type":12}])");
    ASSERT_EQ(Guild().GetSocietyLogDict().size(), 2u) << "by the server's days";
    EXPECT_EQ(Guild().GetSocietyLogDict()[0].lines.size(), 20u);
    EXPECT_EQ(Guild().GetSocietyLogDict()[0].lines[0].id, "59");
    EXPECT_EQ(Guild().GetSocietyLogDict()[1].lines.size(), 30u);
    EXPECT_EQ(Guild().GetSignInLog().size(), 1u);
    EXPECT_EQ(Guild().GetSocietyStoryLogList().size(), 1u);

    Push(R"({"societyId":"g2"})");
    EXPECT_TRUE(Guild().GetSocietyLogDict().empty()) << "another guild has its own";
}

TEST_F(SocietyManagerTest, GiftsComeAndGo) {
    // Sorted by id, "a" would come first, so finding "z" in front proves that the order of arrival
    // is kept.
    Tell(NetCall::ON_SOCIETY_GIFE_LOAD, R"({"giftList":[{"id":"z","received":true},{"id":"a"}],"score":30})");
    EXPECT_EQ(Guild().GetGiftInfoList().begin()->first, "z") << "in the order in which they came";
    Load();
    // With both counts at 9, the red mark depends on the gifts here: it shows while "a" is
    // unreceived and goes once it has been received.
    Push(R"({"societyDonationCount":9,"societyBossBattleCount":9})");
    EXPECT_TRUE(Guild().isRed());
    // A gift with a known id replaces the old entry, so there are still two.
    Tell(NetCall::ON_SOCIETY_GIFE_ADD, R"({"id":"a","received":true})");
    EXPECT_FALSE(Guild().isRed());
    EXPECT_EQ(Guild().GetGiftInfoList().size(), 2u);
    // Opening removes the named gifts, passes over ids that aren't in the list, and sets the score
    // to the one sent: 5, not 30 + 5.
    Tell(NetCall::ON_SOCIETY_GIFE_OPEN, R"({"giftList":["a","z","unknown"],"score":5})");
    EXPECT_TRUE(Guild().GetGiftInfoList().empty());
    EXPECT_EQ(Guild().giftScore(), 5);
}

TEST_F(SocietyManagerTest, TheWarKeepsItsHours) {
    struct Case {
        const char* name;
        const char* time;
        bool isOpen;
        const char *start, *end;
    };
    // 2024-06-01 is a Saturday.
    for (const Case& test :
         {Case{"Saturday before", "2024-06-01 19:59:00", false, "06-01 20:00", "06-01 22:00"},
          Case{"Saturday", "2024-06-01 21:00:00", true, "06-01 20:00", "06-01 22:00"},
          Case{"the last moment", "2024-06-01 22:00:00", false, "06-02 20:00", "06-01 22:00"},
          Case{"Sunday after", "2024-06-02 23:00:00", false, "06-08 20:00", "06-02 22:00"},
          Case{"Thursday", "2024-06-06 21:00:00", false, "06-08 20:00", ""}}) {
        // The opening hour is part of the war and the closing moment is not: at 22:00:00 it is
        // closed and the start has moved on to Sunday. While the war runs, the start is that of
        // the running one. The end is that of the current day, and there is none on a day without
        // war, such as Thursday.
        GoTo(test.time);
        EXPECT_EQ(Guild().IsOpenWar(false), test.isOpen) << test.name;
        EXPECT_EQ(DateOf(Guild().GetStartTime()), test.start) << test.name;
        EXPECT_EQ(DateOf(Guild().GetEndTime()), test.end) << test.name;
    }
    GoTo("2024-06-01 21:00:00");
    // The hour alone isn't enough, as the guild's record must have been loaded as well.
    EXPECT_FALSE(Guild().IsSocietyWarStar()) << "the guild isn't loaded";
    Load();
    EXPECT_TRUE(Guild().IsSocietyWarStar());
}

TEST_F(SocietyManagerTest, TheWarKeepsItsNewestLines) {
    std::string lines;
    for (int time = 1; time <= 25; ++time) lines += FormatText(R"({{"result":1,"time":{0}}},)", time);
    // Two lines share the time 25, but only one of them is kept. The newest 20 therefore run from
    // 25 down to 6; with both, the last would be 7.
    Tell(NetCall::SOCIETY_WAR_LOG, "[" + lines + R"({"result":2,"time":25}])");
    Tell(NetCall::SOCIETY_WAR_LOG_ADD, R"([{"pointId":1,"time":99}])");  // tells of a point
    ASSERT_EQ(Guild().GetWarLogList().size(), 20u);
    EXPECT_EQ(Guild().GetWarLogList().front().Time, 25);
    EXPECT_EQ(Guild().GetWarLogList().back().Time, 6);
}

TEST_F(SocietyManagerTest, TheWarehouseRollsInItsHours) {
    // Both ends belong to the range, so 21:00:00 is still open and 21:00:01 is not. Spaces around
    // the dash don't matter. A setting that isn't a range, whether empty or a single time, puts no
    // limit on the hours.
    for (const auto& [hours, time, isOpen] : {std::tuple{"20:00-21:00", "19:59:59", false},
                                              {"20:00-21:00", "20:00:00", true},
                                              {"20:00 - 21:00", "21:00:00", true},
                                              {"20:00-21:00", "21:00:01", false},
                                              {"", "03:00:00", true},
                                              {"20:00", "03:00:00", true}}) {
        GlobalConfig::Instance().societyPotLotTime = hours;
        GoTo("2024-06-01 " + std::string(time));
        EXPECT_EQ(Guild().CheckWareHouseTime(), isOpen) << hours << " at " << time;
    }
}

}  // namespace
}  // namespace lordward
