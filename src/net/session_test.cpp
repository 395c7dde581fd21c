// The data that the client keeps between two runs, and the server list and notices beside them.
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "config/hooks.h"
#include "config/vorn_data_manager.h"
#include "foundation/json_utility.h"
#include "net/account_record.h"
#include "net/battle_logs.h"
#include "net/client_fixture.h"
#include "net/platform_meta_data.h"
#include "net/session_manager.h"
#include "vorn_account_entity.pb.h"
#include "vorn_score_arena_record_datas.pb.h"

namespace lordward {
namespace {

using testing::ElementsAre;

// The manager is a singleton, so the tests share one object, and Init in the constructor loads its
// record anew. Within a test, another Init plays the part of the next run: it drops the record in
// memory and reads the file.
class SessionTest : public ClientTest {
  protected:
    SessionTest() { session.Init(); }
    ~SessionTest() override { session.InitServersInfo(JsonValue()); }

    static std::vector<int> Ids(const std::vector<ServerList::Server>& servers) {
        std::vector<int> ids;
        for (const auto& area : servers) ids.push_back(area->GetID());
        return ids;
    }

    SessionManager& session = SessionManager::GetInstance();
};

TEST_F(SessionTest, TheRecordOutlastsTheRun) {
    EXPECT_TRUE(session.IsMusicOn() && session.IsSoundOn() && session.IsPushMsg() && session.IsOpenDM());
    EXPECT_EQ(session.GetPveCopySpeed(), 1);
    session.SetLoginId("ada");
    session.SetMusicOn(false);
    session.SetUserAccount(
        JsonUtility::ToObject(R"({"loginAccounts":[{"accountType":105,"account":"guest"}]})"));
    session.SetD2Dot("lord", 1);  // this setter saves the record
    // Changes only memory, so the Init below must bring back "ada", which the save by SetD2Dot
    // wrote along with the music setting and the account.
    session.SetLoginId("not saved");

    session.Init();
    EXPECT_EQ(session.GetLoginId(), "ada");
    EXPECT_FALSE(session.IsMusicOn());
    EXPECT_TRUE(session.HasLoginAccount("guest", 105));
    EXPECT_EQ(session.GetD2Dot("lord"), 1);

    // The file still holds "ada"; the fixed id has to win over it while loading.
    PlatformMetaData::Instance().loginId = "fixed";
    session.Init();
    EXPECT_EQ(session.GetLoginId(), "fixed");
    // PlatformMetaData is shared too, and a fixed id left there would override whatever SetLoginId
    // is given.
    PlatformMetaData::Instance().loginId.clear();
    session.ClearSession();
    EXPECT_FALSE(session.HasLoginId());
}

TEST_F(SessionTest, WhatCouldntBeSavedIsSavedLater) {
    // A folder with the name of the new file keeps the record from being written.
    const std::string path = VornDataManager::GetStoredPath("VornSession", VornDataManager::DATA_LOG_FORMAT) +
                             "." + std::to_string(getpid()) + ".new";
    std::filesystem::create_directory(path);
    // This setter saves, and the write fails. By then saved_ already holds the record with speed
    // 3.
    session.SetPveCopySpeed(3);
    std::filesystem::remove(path);
    // The record equals saved_, so only the failed result makes Save write again. That needs the
    // first write to have finished by now. Reading 3 after Init, not the default 1, proves the
    // second write.
    session.Save();
    session.Init();
    EXPECT_EQ(session.GetPveCopySpeed(), 3);
}

TEST_F(SessionTest, ServersKeepTheOrderInWhichTheyCame) {
    session.InitServersInfo(JsonUtility::ToObject(R"({"totalPageCount":3,"gpId":"lord",
        "lastLoginAreaList":[{"areaId":7,"isAudit":1}],
        "areaList":[{"areaId":5,"areaName":"old"},{"areaId":7,"isAudit":1},{"areaId":6}]})"));
    // Server 7 is added first, from the last-login list. When it comes again in "areaList" it
    // keeps its place, so the order isn't 5, 7, 6.
    EXPECT_THAT(Ids(session.GetServers()), ElementsAre(7, 5, 6));
    // Server 7 stands first but has "isAudit" set, so it's passed over.
    EXPECT_EQ(session.GetFirstServer()->GetID(), 5);
    session.SetServers(
        JsonUtility::ToObject(R"({"totalPageCount":3,"areaList":[{"areaId":5,"areaName":"new"}]})"), 1);
    EXPECT_EQ(session.GetServer(5)->GetName(), "new");
    EXPECT_THAT(Ids(session.GetServers()), ElementsAre(7, 5, 6));
    // InitServersInfo passes page -1, which becomes 3, the total count. The page keeps the order
    // of "areaList", unlike the whole list.
    EXPECT_THAT(Ids(session.GetPageServers().at(3)), ElementsAre(5, 7, 6));
    // The second answer has no "gpId", and so the earlier one stays.
    EXPECT_EQ(session.gpId, "lord");
    session.SetLastAreaId(7);
    EXPECT_EQ(session.GetLastLoginServer()->GetID(), 7) << "a remembered review server";
}

TEST_F(SessionTest, OddServersSpoilOnlyThemselves) {
    // The first entry has an object where its id should be. It must vanish without leaving an
    // empty slot, and the count must be clamped to 1000.
    session.InitServersInfo(
        JsonUtility::ToObject(R"({"totalPageCount":2147483647,"areaList":[{"areaId":{}},{"areaId":8}]})"));
    EXPECT_THAT(Ids(session.GetServers()), ElementsAre(8));
    EXPECT_LE(session.totalPageCount, 1000) << "the player waits for a tab of each";
}

TEST_F(SessionTest, NoticesAreNewUntilTheyWereLoadedOnce) {
    const auto news = [this] {
        std::vector<bool> isNew;
        for (const NoticeNode& notice : session.GetNotice()) isNew.push_back(notice.isNew);
        return isNew;
    };
    const JsonValue first = JsonUtility::ToObject(R"({"notices":[{"type":1,"flag":4},{"type":2,"flag":4}]})");
    session.LoadPublishNoticeSuccess(first);
    EXPECT_THAT(news(), ElementsAre(true, true));
    // Reloads the notice records, so the same type and flag must count as seen.
    session.Init();
    session.LoadPublishNoticeSuccess(first);
    EXPECT_THAT(news(), ElementsAre(false, false));
    // Only the second notice has another flag, 5 instead of 4, so it alone is new again.
    session.LoadPublishNoticeSuccess(
        JsonUtility::ToObject(R"({"notices":[{"type":1,"flag":4},{"type":2,"flag":5}]})"));
    EXPECT_THAT(news(), ElementsAre(false, true));
}

TEST_F(SessionTest, BattleLogsKeepTheLastTwenty) {
    // The log must be found again under an id that contains folder steps.
    playerId = "../../lord";
    auto log = LoadScoreArenaLog();
    JsonValue entries = JsonValue::Array();
    // The first merge keeps times 1 to 20 and drops 21 to 25, since the cut follows the order of
    // arrival. Time 0 then pushes out 1, which leaves 20 down to 2 and then 0: index 18 holds 2
    // and index 19 holds 0.
    for (int time = 1; time <= 25; ++time) entries.Add(JsonValue().Add("createAt", time).Add("id", time));
    MergeScoreArenaLog(*log, entries);
    // The list is cut before it's sorted: an old battle that comes late takes the place of the oldest.
    MergeScoreArenaLog(*log, JsonValue::Array().Add(JsonValue().Add("createAt", 0)));

    log = LoadScoreArenaLog();
    EXPECT_EQ(log->scorearenalogs_size(), 20);
    EXPECT_EQ(log->lastlogtime(), 20);
    EXPECT_EQ(log->scorearenalogs(18).createdat(), 2);
    EXPECT_EQ(log->scorearenalogs(19).createdat(), 0);

    // Another player has challenged this one. Earlier battles may still have to be asked for.
    AddToScoreArenaLog(*log, JsonValue().Add("createAt", 90).Add("id", "new"));
    EXPECT_EQ(log->lastlogtime(), 20);
    MergeScoreArenaLog(*log, JsonValue::Array().Add(JsonValue().Add("createAt", 90).Add("id", "new")));
    // The battle at 90 is at index 0. Were it stored twice, index 1 would hold 90 as well.
    EXPECT_EQ(log->scorearenalogs(1).createdat(), 20) << "each battle stands there once";
}

TEST_F(SessionTest, PasswordsAreEncipheredInEveryBuild) {
    EXPECT_EQ(LoadAccountRecord(), nullptr);
    configHooks.isDebugMode = [] { return true; };
    VornAccountEntity account;
    account.set_password("hunter2");
    EXPECT_TRUE(SaveAccountRecord(account));
    std::ifstream file(DataFolder::Path() + "/DataLog/VornAccount.qzs");
    const std::string text{std::istreambuf_iterator<char>(file), {}};
    // A file that can't be read gives an empty text, which doesn't contain the password either, so
    // the text must not be empty.
    EXPECT_TRUE(!text.empty() && text.find("hunter2") == std::string::npos);
    // The record was written with debug mode on and has to be readable with the default hooks too.
    configHooks = {};
    EXPECT_EQ(LoadAccountRecord()->password(), "hunter2");
}

TEST_F(SessionTest, TheBuildRecordIsReadByLines) {
    PlatformMetaData build;
    // Covers spaces around the equals sign, an empty line, and a dotted name that sets a member of
    // buildConfig.
    build.Read("isDebugMode = true\n\nslbHost=balancer\nbuildConfig.channelName = web\n");
    EXPECT_TRUE(build.isDebugMode);
    EXPECT_EQ(build.Host() + build.buildConfig.channelName, "balancerweb");
    // With the local server switched on, Port has to return the local port.
    build.Set("isUseLocalServer", "true");
    build.Set("slbLocalPort", "3000");
    EXPECT_EQ(build.Port(), 3000);
    std::ifstream sample(SOURCE_DIR "/assets/PlatformMetaData.txt");
    build.Read(std::string(std::istreambuf_iterator<char>(sample), {}));
    EXPECT_FALSE(build.isThirdSDK);
    // A value that isn't a number raises an error, and so does a name in the wrong case, even with
    // a good value.
    EXPECT_ANY_THROW(build.Set("slbPort", "many"));
    EXPECT_ANY_THROW(build.Set("slbport", "1"));
}

}  // namespace
}  // namespace lordward
