/*
 * Plays purchases against a test server and compares the diamonds in the server's own data. The
 * server and the data folder last for a whole test while Play is called several times, so a later
 * start meets what an earlier one left behind. One test loses steps of a payment on the way; the
 * other checks the order of the windows after it.
 */
#include <gtest/gtest.h>

#include "engine/core/test_data_folder.h"
#include "home/play_steps.h"
#include "net/codes/shop.h"
#include "server/world.h"

namespace lordward {
namespace {

// Taps add_10000 twice while the server is held, then goes on to a purchase. It ends with the
// question about the payment still open; the caller adds the tap that answers it.
constexpr const char* order =
    "server hold 301\ntap add_10000\nsleep 0.5\ntap add_10000\nserver release\nwait diamondGrid\nsleep "
    "0.5\ntap buyBtn\nwait silentBtn\nsleep 0.5\n";

class PaymentTest : public testing::Test {
  protected:
    PaymentTest() { server_.Start(); }

    void Play(const std::string& enter, const std::string& steps) {
        EXPECT_EQ(PlaySteps(server_, enter + steps), 0);
    }
    // Reads the bag of the first player in the server's world. Without an entry of type 10000 the
    // result is 0.
    std::int64_t Diamonds() {
        std::int64_t num = 0;
        server_.Edit([&](const server::World& world) {
            for (const server::Json& item : world.players.begin()->second["bagInfo"]) {
                if (item["type"] == 10000) num = item["num"];
            }
        });
        return num;
    }

    // Declared before the server, so it is created first and removed last.
    TestDataFolder folder_;
    server::GameServer server_{{.tables = BINARY_DIR "/assets/Config"}};
};

// The first pack holds 60 diamonds, and brings as many again on the first purchase.
TEST_F(PaymentTest, WhatWasPaidForArrivesOnceWhateverIsLost) {
    Play(enterAsNewPlayer,
         std::string(order) + "tap refuseBtn\nsleep 1\n" + order + "tap silentBtn\nsleep 1\n");
    // Read after the refused and the silent payment, so the 120 below, twice 60 for a first
    // purchase, arrive with the next start.
    const std::int64_t before = Diamonds();
    Play(enterAgain, "wait RewardTipPanel\nsleep 0.5\ntap sureBtn\nsleep 0.5\n");
    EXPECT_EQ(Diamonds(), before + 120) << "the receipt waited on disk";
    Play(enterAgain, "sleep 1\n");
    EXPECT_EQ(Diamonds(), before + 120);

    // Drops one reply. The purchase then has to succeed by a repeated request, which is why the
    // step below waits longer. It adds 60, not 120, because the first purchase is used up: 120 +
    // 60 = 180.
    server_.Misbehave(NetProtocol::ON_PAY_GOOGLE_PLAY, {.copies = 0, .times = 1});
    Play(enterAgain, std::string(order) + "tap payBtn\nwait RewardTipPanel 30\nsleep 1\n");
    EXPECT_EQ(Diamonds(), before + 180) << "the reply got lost";
    // Another start must not credit the same payment again.
    Play(enterAgain, "sleep 1\n");
    EXPECT_EQ(Diamonds(), before + 180);
}

TEST_F(PaymentTest, WhoPaysIsOfferedAnotherPackOnlyAfterwards) {
    Play(enterAsNewPlayer, "");
    // Changed between two runs of the game, so the next start loads the new experience.
    server_.Edit([](server::World& world) {
        constexpr int level10 = 1700;
        world.players.begin()->second["exp"] = level10;
    });
    // The final waits fix the order: first the rewards, then the VIP score, and PrivilegeGiftPanel
    // only after both have been dismissed.
    Play(enterAgain, R"(
tap festivalBtn
wait privilegeBtn
sleep 0.5
tap privilegeBtn
wait PrivilegeGiftPanel
sleep 0.5
tap 2/buyBtn
wait PrivilegeNormalDetailPanel
sleep 2.5
tap PrivilegeNormalDetailPanel/Column/Row/buyBtn
wait payBtn
sleep 1
tap payBtn
wait RewardTipPanel
sleep 0.5
tap sureBtn
wait VIPAddPanel
sleep 0.5
tap closeZone
wait PrivilegeGiftPanel
)");
}

}  // namespace
}  // namespace lordward
