#include "server/requests/guild/guild.h"

#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

struct GuildRequests : ChallengeRequests {
    Json Entry(const Json& reply, int code) {
        for (const Json& entry : reply.value("notifyList", Json::array())) {
            if (entry["resCmd"] == code) return entry["data"];
        }
        return nullptr;
    }
    void Join() { ASSERT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", "g4"}}), 0); }
    void Pass(int seconds) {
        world.clockOffset += seconds;
        Ask(NetProtocol::HEART);
    }
};

TEST_F(GuildRequests, JoiningTakesWhatTheGuildAsks) {
    const Json page = Entry(Ask(NetProtocol::ON_SOCIETY_LIST, {{"page", 1}, {"pageNum", 10}}),
                            NetCall::ON_LOAD_SOCIETY_LIST);
    EXPECT_EQ(page.size(), 10u);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", "g10"}}), NotAllowed) << "closed";
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", "g6"}}), GuildFull);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", "g9"}}), 0);
    EXPECT_EQ(Player()["societyId"], "") << "somebody reads it first";
    Pass(60);
    EXPECT_EQ(Player()["societyId"], "") << "his level is too low";

    SetExperience(10000000);
    Player()["battleSword"] = 20000;
    Pass(60);
    EXPECT_EQ(Player()["societyId"], "g9");
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", "g4"}}), BadRequest) << "he has one";
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WITHDRAW), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", "g4"}}), JustLeft);
}

TEST_F(GuildRequests, OnlyOfficersDecide) {
    Join();
    const Json guild = Entry(Ask(NetProtocol::ON_SOCIETY_LOAD), NetCall::ON_LOAD_SOCIETY_INFO);
    const Json other = {{"targetGpId", guild["members"][1]["gpId"]}};
    for (const auto& [code, fields] : {std::pair{NetProtocol::ON_SOCIETY_CHANGE, Json{{"icon", 2}}},
                                       {NetProtocol::ON_SOCIETY_APPLY_ALL_OK, Json::object()},
                                       {NetProtocol::ON_SOCIETY_DUTY_DOWN, other},
                                       {NetProtocol::ON_SOCIETY_MEMBER_OUT, other}}) {
        EXPECT_EQ(Status(code, fields), NotAllowed) << code;
    }
    Player()["societyDuty"] = Lord;
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WITHDRAW), NotAllowed) << "a lord stays";
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_DUTY_DOWN, other), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_MEMBER_OUT, other), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_MEMBER_OUT, other), BadRequest) << "he is gone";
}

const Json wish = {{"name", "Wanderers"}, {"icon", 2},       {"iconBg", 1},     {"frame", 1},
                   {"frameBg", 2},        {"joinStatus", 0}, {"swordLimit", 0}, {"levelLimit", 0},
                   {"notice", ""},        {"inNotice", ""}};

TEST_F(GuildRequests, FoundingCostsAndNamesAreUnique) {
    Json taken = wish;
    taken["name"] = "Lanterns";
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_CREATE, taken), NameTaken);
    const std::int64_t before = ItemCount(Player(), 10000);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_CREATE, wish), 0);
    EXPECT_EQ(ItemCount(Player(), 10000), before - 200);
    EXPECT_EQ(Player()["societyDuty"], Lord);
    EXPECT_EQ(Player()["guild"]["icon"], 2);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WITHDRAW), 0) << "he is alone there";
    EXPECT_TRUE(Player()["leftGuilds"].empty()) << "it ends with him";
}

TEST_F(GuildRequests, AGuildLivesOnWithoutItsFounder) {
    ASSERT_EQ(Status(NetProtocol::ON_SOCIETY_CREATE, wish), 0);
    for (int i = 0; i < 20 && Player()["guild"]["members"].size() < 2; ++i) Pass(900);
    const Json heir = {{"targetGpId", Player()["guild"]["members"][1]["gpId"]}};
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_DUTY_UP, heir), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_TRANSFER_LORD, heir), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_WITHDRAW), 0);

    Pass(3700);
    const Json found =
        Entry(Ask(NetProtocol::ON_SOCIETY_LIST, {{"name", "Wanderers"}}), NetCall::ON_LOAD_SOCIETY_LIST);
    ASSERT_EQ(found.size(), 1u);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_APPLY, {{"societyId", found[0]["id"]}}), 0);
    EXPECT_EQ(Player()["guild"]["lord"], heir["targetGpId"]);
    EXPECT_EQ(Player()["societyDuty"], Member);
}

TEST_F(GuildRequests, SigningInOpensBoxes) {
    Join();
    const std::int64_t coins = ItemCount(Player(), 10007);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_SIGN_IN, {{"status", 1}}), 0);
    EXPECT_GT(ItemCount(Player(), 10007), coins);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_SIGN_IN, {{"status", 1}}), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_SIGN_IN, {{"status", 1}}), DailyLimit);

    const Json box = {{"boxId", 201}};
    Player()["guild"]["societyActiveValue"] = 29;
    EXPECT_EQ(Status(NetProtocol::SOCIETY_BOX_REWARD, box), BadRequest);
    Player()["guild"]["societyActiveValue"] = 30;
    EXPECT_EQ(Status(NetProtocol::SOCIETY_BOX_REWARD, box), 0);
    EXPECT_EQ(Status(NetProtocol::SOCIETY_BOX_REWARD, box), 2101);
    PassDay();
    EXPECT_EQ(Player()["guild"]["societyActiveValue"], 0);
}

TEST_F(GuildRequests, TheSettingsTellWhoMayJoin) {
    Join();
    Player()["societyDuty"] = ViceLord;
    Json& guild = Player()["guild"];
    const auto come = [&](int joinStatus, int levelLimit) {
        guild.update({{"joinStatus", joinStatus}, {"levelLimit", levelLimit}, {"applyInfo", Json::array()}});
        const std::size_t members = guild["members"].size();
        for (int i = 0; i < 10; ++i) Pass(900);
        return std::pair(guild["members"].size() > members, !guild["applyInfo"].empty());
    };
    EXPECT_EQ(come(1, 1000), std::pair(false, false));
    EXPECT_EQ(come(1, 0), std::pair(false, true));
    EXPECT_EQ(come(0, 0), std::pair(true, false));
}

TEST_F(GuildRequests, TheOthersLive) {
    Join();
    for (int i = 0; i < 10 && Player()["guild"]["gifts"].empty(); ++i) Pass(900);
    ASSERT_FALSE(Player()["guild"]["gifts"].empty());
    const Json gift = {{"id", Player()["guild"]["gifts"][0]["id"]}};
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_GIFE_OPEN, gift), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_GIFE_OPEN, gift), AlreadyReceived);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_GIFE_ONE_OPEN), BadRequest) << "it isn't full yet";
    Player()["guild"]["giftScore"] = 60;
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_GIFE_ONE_OPEN), 0);
    EXPECT_EQ(Status(NetProtocol::ON_SOCIETY_GIFE_OPEN, gift), BadRequest) << "the big box took it along";
}

}  // namespace
}  // namespace lordward::server
