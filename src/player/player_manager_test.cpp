/*
 * Checks the rules of the player's tables with small tables written as text. A test gives its
 * rows, calls LoadTables so that the managers read them, and then sets the player's state by a
 * login, a push or a direct call. Tests that give no rows use the sample tables.
 */
#include "player/player_manager.h"

#include "game_config_bar_task.pb.h"
#include "game_config_desire.pb.h"
#include "game_config_hero.pb.h"
#include "game_config_player_level.pb.h"
#include "game_config_talent_level.pb.h"
#include "game_config_vip_level.pb.h"
#include "player/player_test.h"

namespace lordward {
namespace {

TEST_F(PlayerTest, LevelsByExperienceAndScore) {
    GiveTable<GameConfigPlayerLevel>(
        "root { level: 1 } root { level: 2 exp: 100 rewardInfo { type: 10010 num: 5 } }"
        "root { level: 3 exp: 300 rewardInfo { type: 10000 num: 9 } rewardInfo { type: 10010 num: 7 } }");
    GiveTable<GameConfigVipLevel>("root { level: 1 score: 60 } root { level: 2 score: 300 }");
    LoadTables();

    // Covers both sides of each beginning: 99 is still level 1 and 100 is already level 2. Values
    // below the first level and beyond the last one end at those levels.
    for (const auto& [exp, level] :
         {std::pair{-5, 1}, {0, 1}, {99, 1}, {100, 2}, {299, 2}, {300, 3}, {5000, 3}}) {
        EXPECT_EQ(Tables().GetLevelByExp(exp, PlayerManager::PlayerLevel), level) << exp;
    }
    // Unlike experience, a score below the first row gives level 0.
    for (const auto& [score, level] : {std::pair{10, 0}, {60, 1}, {299, 1}, {1000, 2}}) {
        EXPECT_EQ(Tables().GetPlayerVipLvByScore(score), level) << score;
    }
    // Level 4 lies beyond the last of three rows, level 0 is missing, and 3 is no type of level.
    EXPECT_EQ(Tables().GetExpByLevelAnd(4, PlayerManager::PlayerLevel), 0);
    EXPECT_EQ(Tables().GetExpByLevelAnd(0, PlayerManager::PlayerLevel), -1);
    EXPECT_EQ(Tables().GetExpByLevelAnd(2, 3), -1);
    // Level 2 gives 5 and level 3 gives 7; the 9 of the other type isn't stamina and doesn't
    // count.
    EXPECT_EQ(Tables().GetLevelUpStrengthReward(1, 3), 12);
    EXPECT_EQ(Tables().GetLevelUpStrengthReward(3, 3), 0);
}

TEST_F(PlayerTest, RechargeGiftToShow) {
    // The first value lies two days back, despite its name, so it can't fall on today's date.
    const std::string yesterday = std::to_string(now - 2 * 86400), today = std::to_string(now);
    const auto shown = [&](const std::vector<std::pair<std::string, int>>& gifts) {
        JsonValue list = JsonValue::Array();
        for (std::size_t i = 0; i < gifts.size(); ++i) {
            // Ids start at 1, so that a result of 0 can only mean that there is no gift.
            list.Add(JsonValue()
                         .Add("id", static_cast<int>(i) + 1)
                         .Add("time", gifts[i].first)
                         .Add("status", gifts[i].second));
        }
        Tables().UpdatePayEventInfo(list, PayEvent::ADD_RECHARGE);
        const PayEventInfo* gift = Tables().GetCurrentPayEvent(PayEvent::ADD_RECHARGE);
        return gift ? gift->id : 0;
    };
    // Gifts with status 1 from an earlier day give way to the next one. If the second has today's
    // time it stays until the day is over, and when none is left the last one stays.
    EXPECT_EQ(shown({{yesterday, 1}, {yesterday, 1}, {"0", 0}}), 3);
    EXPECT_EQ(shown({{yesterday, 1}, {today, 1}, {"0", 0}}), 2);
    EXPECT_EQ(shown({{yesterday, 1}, {yesterday, 1}}), 2);
    EXPECT_EQ(shown({}), 0);
}

TEST_F(PlayerTest, TavernTasksNeedFreeHeroes) {
    GiveTable<GameConfigHero>("root { id: 7 camp: 1 } root { id: 8 camp: 3 }");
    GiveTable<GameConfigBarTask>(
        "root { id: 1 camps: [1, 3] } root { id: 2 camps: [3] } root { id: 3 camps: [3, 3] }");
    LoadTables();
    const auto isRed = [](const std::string& finishTime) {
        // Task 1 needs one hero of camp 1 and one of camp 3. Hero 8 is the only one of camp 3, so
        // task 1 depends on whether task 2 still holds that hero.
        Login(R"({"exp":1000000,"heroInfo":[{"heroId":7},{"heroId":8}],"barTaskInfo":{"taskList":[
            {"taskId":1,"finishTime":0},{"taskId":2,"finishTime":)" +
              finishTime + R"(,"heroIdList":[8]}]}})");
        return Tables().PubShowRed();
    };
    EXPECT_FALSE(isRed(std::to_string(now + 9)));  // hero 8 is away
    // A finish time equal to the present already counts as finished.
    EXPECT_TRUE(isRed(std::to_string(now)));       // and is back
    EXPECT_TRUE(isRed("0"));                       // no hero is away
    Login(
        R"({"exp":1000000,"heroInfo":[{"heroId":7},{"heroId":8}],"barTaskInfo":{"taskList":[{"taskId":3}]}})");
    EXPECT_FALSE(Tables().PubShowRed());  // the task needs two heroes of a camp
}

TEST_F(PlayerTest, TalentsNeedLevelForerunnerAndPrice) {
    GiveTable<GameConfigTalentLevel>(
        "root { id: 1 level: 1 playerLevel: 20 preTalentInfo { id: 2 level: 2 } costInfo { type: 10001 num: "
        "5 } }"
        "root { id: 1 level: 2 costInfo { type: 10001 num: 9 } }");
    LoadTables();
    Bag().AddBagInfo(KnapsackType::Coin, 9);
    const auto canRaise = [](int playerLevel, const std::string& talents) {
        Player().SetLevel(playerLevel);
        Tables().LoadMainHeroTalent(Json(talents));
        return Tables().CanUpgradeMainHeroTalent(1);
    };
    EXPECT_FALSE(canRaise(19, R"([{"id":2,"level":2}])"));
    EXPECT_TRUE(canRaise(20, "[]"));
    EXPECT_FALSE(canRaise(20, R"([{"id":2,"level":1}])"));
    // With talent 1 at level 1 the row of level 2 counts, which asks for no player level and no
    // forerunner, only for 9 coins, exactly what the bag holds.
    EXPECT_TRUE(canRaise(1, R"([{"id":1,"level":1}])"));
    // Sets the amount to 8 and doesn't add to it: 17 coins would be enough for the price of 9.
    Bag().AddBagInfo(KnapsackType::Coin, 8);
    EXPECT_FALSE(Tables().CanUpgradeMainHeroTalent(1));
}

TEST_F(PlayerTest, WishesFollowOneAnother) {
    GiveTable<GameConfigDesire>("root { id: 1 value: 50 } root { id: 2 value: 90 }");
    LoadTables();
    Login(R"({"battleSword":50,"desireInfo":{"id":1,"item":7,"status":0}})");
    // Must follow the login, which works out the level anew from the experience and would
    // overwrite the 60.
    Player().SetLevel(60);
    // The wish asks for 50, and a power of exactly 50 is enough.
    EXPECT_TRUE(Tables().DesireRed());
    // Status 1 ends the first wish, so the second one takes its place without a chosen item.
    Push(R"({"desireInfo":{"id":1,"item":7,"status":1}})");
    EXPECT_EQ(Tables().GetDesireInfo().id, 2);
    EXPECT_EQ(Tables().GetDesireInfo().item, 0);
    EXPECT_TRUE(Tables().GetDesireOpen());
    // No wish follows the second one, so its id stays and the wishes close.
    Push(R"({"desireInfo":{"id":2,"item":7,"status":1}})");
    EXPECT_EQ(Tables().GetDesireInfo().id, 2);
    EXPECT_FALSE(Tables().GetDesireOpen());
}

}  // namespace
}  // namespace lordward
