/*
 * Feeds JSON texts to the player as a login or a push and checks what the player's fields, the
 * tables, the bag and the listeners hold afterwards. A login runs through NetLoadInfo and may set
 * fields whose keys are missing back to their defaults, while a push runs through PlayerInfoAdd
 * and leaves alone what it doesn't name. Other tests change the experience or the counts directly
 * and follow the effect to the level window, the gold prices and the counts of returning players.
 */
#include "foundation/text_format.h"
#include "heroes/player_main_hero_info.h"
#include "net/session_manager.h"
#include "player/player_test.h"
#include "publishing/other_sdk_mgr.h"
#include "server/new_player.h"

namespace lordward {
namespace {

TEST_F(PlayerTest, LoginHandsEachFeatureItsPart) {
    server::Json data = server::NewPlayer(server::World({}), "ada", 3);
    // The experience at which level 3 begins, so the level checked below must come from the table
    // and not from the JSON.
    const std::int64_t exp = Tables().GetExpByLevelAnd(3, PlayerManager::PlayerLevel);
    data.update({{"name", "Ada \"the Owl\""},
                 {"exp", exp},
                 {"vipScore", Tables().GetPlayerVipLvScoreByLv(2)},
                 {"autoRecoverProp", {{"10010", now + 60}}},
                 {"mallStoreInfo", {{{"goodId", 5}, {"boughtCount", 2}}}},
                 {"heroInfo", {{{"heroId", 70001}}}},
                 {"talentInfo", {{{"id", 101}, {"level", 2}}}},
                 {"luxuryGiftInfo", {{{"id", "damaged"}}}},  // damaged data stop only their own step
                 {"accountRewardInfo", {{{"type", 3}, {"value", 1}}}}});
    // Listens before the login, so the count of 0 below shows that a level taken over from the
    // login fires no level change.
    Heard levelUp(SceneEvent::ON_PLAYER_LEVEL_CHANGE);
    // No level is -1, so the 2 expected below can only come from a call of the delegate.
    int vipLevel = -1;
    Player().VipLevelChangeDel.Add([&](int level) { vipLevel = level; });
    Login(data.dump());

    EXPECT_EQ(Player().Name, "Ada \"the Owl\"");
    EXPECT_EQ(Player().AreaId, 3);
    EXPECT_EQ(Player().Level, 3);
    EXPECT_EQ(levelUp.times, 0);
    EXPECT_EQ(vipLevel, 2);
    EXPECT_EQ(Player().nextRecoverPpTime, now + 60);
    EXPECT_EQ(Player().GetStoreBuyedNum(5), 2);
    EXPECT_EQ(Bag().GetItemNum(KnapsackType::Coin), 20000);
    EXPECT_EQ(Tables().GetPlayerMainHeroInfo()->id, 1000);
    EXPECT_EQ(Tables().GetPlayerTalentLevelById(101), 2);
    EXPECT_TRUE(HeroManager::Instance().GetHeroInfo().contains(70001));
    EXPECT_TRUE(OtherSDKMgr::Instance().IsAccountReward(3));
}

TEST_F(PlayerTest, BareLoginKeepsWhatHasNoKey) {
    Login(R"({"name":"Ada","gpId":"a1","vipScore":10,"nextResetTime":500,"boughtIapInfo":["x"],
              "onlineRevRecord":[1],"unlockIconFrames":[80001]})");
    // The second login names nothing. Steps that always run at a login store the default, such as
    // an empty name or level 1 for no experience; steps that need a key are skipped, so the reset
    // time and both lists stay.
    Login("{}");

    EXPECT_EQ(Player().Name, "");
    EXPECT_EQ(Player().GpId, "");
    EXPECT_EQ(Player().Level, 1);
    EXPECT_EQ(Player().VipLevel(), 0);
    EXPECT_TRUE(Player().isFirstRecharge("x"));
    EXPECT_EQ(Player().nextResetTime, 500);
    EXPECT_TRUE(Player().IsGotOnlineRewardById(1));
    EXPECT_TRUE(Player().IsUnlockIconFrame(80001));
}

TEST_F(PlayerTest, AnOddFieldSpoilsOnlyItself) {
    // The step of gpId comes before those of the two odd values and the step of nextResetTime
    // after them, so the second check proves that the later steps still ran.
    Login(R"({"vipScore":"abc","gpId":"a1","createdAt":"?","nextResetTime":500})");
    EXPECT_EQ(Player().GpId, "a1");
    EXPECT_EQ(Player().nextResetTime, 500);
}

TEST_F(PlayerTest, PushChangesOnlyWhatItNames) {
    Login(R"({"name":"Ada","icon":1,"battleSword":100,"societyDonationCount":4})");
    Heard bought(SceneEvent::BOUGHT_ITEM), power(SceneEvent::ON_PLAYER_SWORD_CHANGE);

    // Null has two meanings in a push: the step for name skips it, so "Ada" stays, while the one
    // for societyDonationCount takes it as 0.
    Push(R"({"icon":2,"name":null,"societyDonationCount":null})");
    EXPECT_EQ(Player().Icon, 2);
    EXPECT_EQ(Player().Name, "Ada");
    EXPECT_EQ(Player().SocietyDonationCount, 0);

    // Each bought id fires its own event, hence 3. The power event is fired although 100 is also
    // what the login brought, and it carries that one number.
    Push(R"({"iconFrame":80001,"boughtIapInfo":["a","b","c"],"battleSword":100})");
    EXPECT_EQ(bought.times, 3);
    EXPECT_EQ(power.times, 1);
    EXPECT_EQ(power.numbers, std::vector{100});
    EXPECT_EQ(Player().preBattleSword, 100);

    // This message has no "data" around its content, unlike those made by Push, and must leave the
    // player as it was.
    Player().PlayerInfoAdd(Json("{}"));
    EXPECT_EQ(Player().HeadFrame, 80001);
}

// The server's next day may lie far ahead: the gifts' days aren't counted up one by one.
TEST_F(PlayerTest, StaminaGiftsReturnBeforeTheNextDay) {
    Login(R"({"physicPowerTimeInfo":[{"id":1,"begin":1000,"end":2000}]})");
    for (const auto& [reset, begin] :
         {std::pair{900, 1000}, {87400, 1000}, {87401, 87400}, {260201, 260200}}) {
        // The pushes build on one another. A reset at 900 or 87400 moves nothing, since 87400 is
        // exactly one day after 1000; 87401 moves the gift by one day to 87400, and 260201 moves
        // it by two more to 260200.
        Push(FormatText(R"({{"nextResetTime":{0}}})", reset));
        EXPECT_EQ(Player().PhyPowerTimeInfo[0].begin, begin) << reset;
        EXPECT_EQ(Player().PhyPowerTimeInfo[0].end, begin + 1000);
    }
    // About 10^14 days lie in between, which a loop over single days wouldn't finish in any useful
    // time.
    Push(R"({"nextResetTime":9223372036854775807})");
}

class LevelUpTest : public PlayerTest {
  protected:
    static void GainUpTo(int level) {
        // The bag message adds to the experience, so it gets the difference between the beginning
        // of the level and what the player has now. The level must be in the table, since
        // GetExpByLevelAnd gives 0 or -1 for others.
        const std::int64_t gained =
            Tables().GetExpByLevelAnd(level, PlayerManager::PlayerLevel) - Player().Exp;
        Bag().OnBagInfoChange(
            Json(R"({"data":[{"cmd":50009,"data":[{"type":10004,"num":)" + std::to_string(gained) + "}]}]}"));
    }
    static UIComponent* Window() { return Panels().GetUIComponentByName("PlayerLevelUpPanel"); }
    // Needs an open window, as Window() gives null without one.
    static std::string ShownLevel() {
        return Window()->Owner()->Descendant("currLevel")->Get<Label>()->Text();
    }
};

TEST_F(LevelUpTest, ExperienceRaisesTheLevel) {
    Login("{}");
    Heard levelUp(SceneEvent::ON_PLAYER_LEVEL_CHANGE);
    GainUpTo(4);
    EXPECT_EQ(levelUp.times, 1);
    // The new level comes first, then the old one; a jump over several levels is a single event.
    EXPECT_EQ(levelUp.numbers, (std::vector{4, 1}));
    EXPECT_EQ(ShownLevel(), "4");

    Window()->CloseImmediately();
    // Falling experience lowers the level too, but without another event.
    Player().UpdateExp(0);
    EXPECT_EQ(Player().Level, 1);
    EXPECT_EQ(levelUp.times, 1);
}

TEST_F(LevelUpTest, WaitsForTheResultOfABattle) {
    Login("{}");
    // Leaves only the windows of the two gains below in the queue, as the loop takes out exactly
    // two.
    GotoFucManager::Instance().Clear();
    Player().IsDelay = true;
    GainUpTo(2);
    GainUpTo(5);
    Run(0.1f);
    EXPECT_FALSE(Window());

    // Both windows show the level that is reached when they open.
    for (int i = 0; i < 2; ++i) {
        GotoFucManager::Instance().DequeueFunc();
        ASSERT_TRUE(Window());
        EXPECT_EQ(ShownLevel(), "5");
        // Closed in each round, so that the next one can't mistake this window for its own.
        Window()->CloseImmediately();
        Run(0.1f);
    }
    EXPECT_FALSE(Player().IsDelay);
}

TEST_F(PlayerTest, GoldCostsMoreEachTime) {
    GlobalConfig& config = GlobalConfig::Instance();
    config.buyGoldCost = {10, 20, 50};
    config.buyCoinRewardParam1 = 1000;
    config.buyCoinRewardParam2 = 50;
    Player().SetLevel(10);
    // Diamonds follow the cost list and stay at its last entry, 50, from the third purchase on.
    // The gold fits (1000 + 10 * 50) * (count + 1): 1500, 3000, 4500, 6000.
    const std::vector<std::pair<int, int>> prices{{10, 1500}, {20, 3000}, {50, 4500}, {50, 6000}};
    for (Player().buyCoinCount = 0; Player().buyCoinCount < 4; ++Player().buyCoinCount) {
        const auto [diamonds, gold] = prices[Player().buyCoinCount];
        EXPECT_EQ(Player().GetBuyCoinCostDiamond(), diamonds);
        EXPECT_EQ(Player().GetBuyCoinGetCoinNum(), gold);
    }
    // Without any costs there is nothing to buy, even at a count of 0.
    config.buyGoldCost.clear();
    Player().buyCoinCount = 0;
    EXPECT_FALSE(Player().IsHaveBuyCoinCount());
}

TEST_F(PlayerTest, CountsWhoComesBackOnce) {
    constexpr std::int64_t day = 86400;
    SessionManager& session = SessionManager::GetInstance();
    session.Init();
    // The day of creation is the first day, so an age of 1 is the second day and an age of 6 the
    // seventh; an age of 2 counts for neither.
    for (const auto& [age, second, seventh] : {std::tuple{0, 0, 0}, {1, 1, 0}, {2, 0, 0}, {6, 0, 1}}) {
        // Each age has its own id, so that no count carries over from an earlier round.
        const std::string id = "days" + std::to_string(age);
        Login(R"({"gpId":")" + id + R"(","createdAt":)" + std::to_string(now - age * day) + "}");
        EXPECT_EQ(session.GetD2Dot(id), second) << age;
        EXPECT_EQ(session.GetD7Dot(id), seventh) << age;
    }
}

}  // namespace
}  // namespace lordward
