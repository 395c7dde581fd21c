/*
 * Plays whole purgatory battles through the requests and checks health, tickets and the opening of
 * bosses. Fight sends a start and a finish in one go, and each test reads the outcome from the
 * player's record.
 */
#include <gtest/gtest.h>

#include "net/codes/campaign.h"
#include "net/codes/shop.h"
#include "server/requests/campaign/campaign.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

namespace P = NetProtocol;

struct PurgatoryRequests : ChallengeRequests {
    PurgatoryRequests() { OpenPurgatory(session); }
    // Returns the status of the finish alone.
    int Fight(int boss, int ratio) {
        Ask(P::ON_PURGATORY_EMBATTLE, {{"id", boss}, {"team", {70002, 0}}});
        return Status(P::ON_PURGATORY_BATTLE_FINISH, {{"id", boss}, {"ratio", ratio}, {"reduceHp", 1000}});
    }
    Json& Boss() { return Player()["purgatoryMonsterInfo"][0]; }
    Session session{world, gpId, "en"};
};

TEST_F(PurgatoryRequests, WoundsLastAndTheSlainRest) {
    const std::int64_t health = Boss()["hp"];
    EXPECT_EQ(Fight(1901, 1), 0);
    EXPECT_LT(Boss()["hp"], health);
    EXPECT_EQ(Boss()["team"][0], 70002);
    // Nine tickets are offered, but two are enough for the remaining 60 percent at 40 percent
    // each.
    EXPECT_EQ(Fight(1901, 9), 0);
    EXPECT_GT(Boss()["cdTime"], world.Now());
    EXPECT_EQ(ItemCount(Player(), 10020), 2) << "of five: two more have slain him";
    EXPECT_NE(Fight(1901, 1), 0);
    world.clockOffset += 240 * 60;
    // The boss is back at full health, which takes three tickets, and two are left. The shortage
    // refuses the whole finish, so one ticket can still be spent below.
    EXPECT_EQ(Fight(1901, 9), NotEnoughItems);
    EXPECT_EQ(Fight(1901, 1), 0);
}

TEST_F(PurgatoryRequests, TheDaysTicketsLapseAndBoughtOnesStay) {
    EXPECT_EQ(Status(P::BUY_SHOP_ITEM, {{"storeType", 3}, {"goodId", 310}, {"count", 1}}), 0);
    // Too much health for six tickets, so none of them is spared.
    Boss()["hp"] = 1'000'000'000;
    EXPECT_EQ(Fight(1901, 6), 0);
    for (int day = 0; day < 2; ++day) {
        PassDay();
        // Six on the second day as well, not eleven: the day's five are filled up, not added.
        EXPECT_EQ(ItemCount(Player(), 10020), 5 + 1);
    }
}

TEST_F(PurgatoryRequests, EliteChaptersOpenTheOthers) {
    EXPECT_NE(Fight(2901, 1), 0);
    const auto pass = [&](int chapter) {
        Player()["chapterInfo"].push_back(
            {{"chapterId", chapter}, {"waves", Json::array({{{"id", 3}, {"star", 1}}})}});
        // Counts the bosses that this chapter has newly opened, not those opened before.
        return OpenPurgatory(session).size();
    };
    EXPECT_EQ(pass(1201), 2u);
    EXPECT_EQ(Fight(2901, 1), 0);
    EXPECT_EQ(pass(1202), 2u);
}

}  // namespace
}  // namespace lordward::server
