/*
 * Checks the equipment requests by sending them to a prepared player and reading his data
 * afterwards. Each test gets a fresh fixture, puts pieces and items straight into that data with
 * Give and Hold, sends requests with Ask and compares the status: 0, or the code of a refusal.
 * Steps build on earlier ones, so their order within a test matters.
 */
#include "server/items/equipment.h"

#include <gtest/gtest.h>

#include "game_config_hero.pb.h"
#include "server/player_test.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

struct EquipmentRequestsTest : PlayerRequests {
    EquipmentRequestsTest() {
        Player()["exp"] = 4500;  // level 10
        Player()["bagInfo"] = {{{"type", 10001}, {"num", 2000}}};
        Player()["equipInfo"] = Json::array();
    }

    int Ask(int code, const Json& fields) { return Status(code, fields); }
    std::string Give(int equipId) {
        Player()["equipInfo"].push_back(NewPiece(equipId));
        return Player()["equipInfo"].back()["id"];
    }
    // Adds a new entry without looking for an old one of the same item, so hold an item only once
    // per test.
    void Hold(int item, int num) { Player()["bagInfo"].push_back({{"type", item}, {"num", num}}); }
    // The hero is an index into heroInfo, not an id: 0 is the hero with the id 70002. Without an
    // entry for attribute 2 the result is 0.
    double Attack(int hero) {
        for (const Json& entry : Player()["heroInfo"][hero]["battleProp"]) {
            if (entry["attr"] == 2) return entry["value"];
        }
        return 0;
    }
};

TEST_F(EquipmentRequestsTest, APieceStrengthensWhoeverWearsIt) {
    const std::string bow = Give(30302), sword = Give(30102);
    const double before = Attack(0);
    EXPECT_EQ(Ask(20402, {{"heroId", 70002}, {"equipId", sword}}), BadRequest) << "he is no swordsman";
    EXPECT_EQ(Ask(20402, {{"heroId", 70002}, {"equipId", bow}}), 0);
    EXPECT_NEAR(Attack(0), before + 21.6, 0.01);
    EXPECT_EQ(Ask(20401, {{"id", bow}, {"count", 2}}), 0);
    // Each of the two levels adds 2.16, a tenth of the bow's 21.6, which makes 25.92 in all.
    EXPECT_NEAR(Attack(0), before + 21.6 + 2 * 2.16, 0.01);

    // Nobody takes the bow off first: the same request must also remove it from 70002, as the next
    // two lines check.
    EXPECT_EQ(Ask(20402, {{"heroId", 70003}, {"equipId", bow}}), 0) << "from hero to hero";
    EXPECT_NEAR(Attack(0), before, 0.01);
    EXPECT_TRUE(Player()["heroInfo"][0]["equipInfo"].empty());
    EXPECT_EQ(Ask(20404, {{"ids", {bow}}}), BadRequest) << "somebody wears it";
    EXPECT_EQ(Ask(20407, {{"heroId", 70003}}), 0);
    EXPECT_EQ(Ask(20404, {{"ids", {bow, sword}}}), 0);
    EXPECT_TRUE(Player()["equipInfo"].empty());
}

TEST_F(EquipmentRequestsTest, NobodyCarriesMoreThanHeCan) {
    const std::string bow = Give(30306), armour = Give(31206), helmet = Give(32106), boots = Give(32206);
    // The two requests differ only in the boots, so it is the fourth piece that brings the
    // refusal.
    EXPECT_EQ(Ask(20406, {{"heroId", 70002}, {"equipIds", {bow, armour, helmet, boots}}}), BadRequest);
    EXPECT_EQ(Ask(20406, {{"heroId", 70002}, {"equipIds", {bow, armour, helmet}}}), 0);
}

TEST_F(EquipmentRequestsTest, AWholeSuitStrengthensTheLord) {
    const auto castle = [&]() -> double {
        for (const Json& entry : Player()["mainHeroInfo"]["battleProp"]) {
            if (entry["attr"] == 18) return entry["value"];
        }
        return 0;
    };
    const double before = castle();
    constexpr int strong = 70007;
    Player()["heroInfo"].push_back(
        NewHero(world, Row<GameConfigHero>(world, [](const auto& row) { return row.id() == strong; })));
    Json suit = Json::array();
    for (int piece : {30405, 31305, 32105, 32205, 32305, 32405}) suit.push_back(Give(piece));
    EXPECT_EQ(Ask(20406, {{"heroId", strong}, {"equipIds", suit}}), 0);
    EXPECT_EQ(castle(), before + 100);
    // Five of the six pieces keep no part of the bonus: the whole 100 goes.
    EXPECT_EQ(Ask(20403, {{"heroId", strong}, {"equipId", suit[0]}}), 0);
    EXPECT_EQ(castle(), before);
}

TEST_F(EquipmentRequestsTest, ImprovementsArePaid) {
    const std::string bow = Give(30306);
    Player()["exp"] = 0;
    EXPECT_EQ(Ask(20401, {{"id", bow}, {"count", 1}}), BadRequest) << "above the player's level";
    Player()["exp"] = 4500;
    EXPECT_EQ(Ask(20401, {{"id", bow}, {"count", 9}}), NotEnoughItems);
    EXPECT_EQ(Owned(10001), 2000);

    Hold(12001, 20);
    EXPECT_EQ(Ask(20405, {{"equipId", bow}, {"costInfo", {{{"type", 12001}, {"num", 17}}}}}), 0);
    EXPECT_EQ(Player()["equipInfo"][0]["star"], 1);
    EXPECT_EQ(Ask(20405, {{"equipId", bow}, {"costInfo", {{{"type", 10001}, {"num", 1}}}}}), BadRequest);

    Hold(35305, 3);
    Hold(35405, 5);
    Hold(35304, 9);
    EXPECT_EQ(Ask(20409, {{"equipId", bow}, {"costItems", {35304}}}), BadRequest) << "too plain";
    EXPECT_EQ(Ask(20409, {{"equipId", bow}, {"costItems", {35305}}}), 0);
    EXPECT_EQ(Player()["equipInfo"][0]["devourProgress"], 3);
    // With the progress at 3, a single 35405 completes the stage, so 4 of the 5 remain.
    EXPECT_EQ(Ask(20409, {{"equipId", bow}, {"costItems", {35405}}}), 0);
    EXPECT_EQ(Player()["equipInfo"][0]["devourStage"], 1);
    EXPECT_EQ(Owned(35405), 4);
}

TEST_F(EquipmentRequestsTest, BoxesAndFragmentsBringPieces) {
    Hold(60013, 2);
    Hold(60014, 1);
    Hold(35303, 12);
    EXPECT_EQ(Ask(20015, {{"type", 60013}, {"num", 1}, {"rewardId", 30106}}), BadRequest)
        << "not in this one";
    EXPECT_EQ(Ask(20015, {{"type", 60013}, {"num", 2}, {"rewardId", 30104}}), 0);
    EXPECT_EQ(Ask(20400, {{"debrisId", 35303}, {"num", 2}}), NotEnoughItems);
    EXPECT_EQ(Ask(20400, {{"debrisId", 35303}, {"num", 1}}), 0);
    // Two pieces come from the boxes and one from the fragments; 12 fragments pay for one piece
    // but not for two.
    EXPECT_EQ(Player()["equipInfo"].size(), 3u);
    // Pieces go to equipInfo and not into the bag.
    EXPECT_EQ(Owned(30104), 0);
    Player()["exp"] = 0;
    EXPECT_EQ(Ask(20015, {{"type", 60014}, {"num", 1}, {"rewardId", 30106}}), BadRequest) << "at level 8";
}

}  // namespace
}  // namespace lordward::server
