/*
 * Checks equipment against small tables written in the fixture and JSON in the server's format.
 * The fixture supplies the rows, loads them and sets the player's level; each test then adds its
 * own pieces and compares attributes, costs, refunds or choices with numbers worked out by hand.
 * The tests share these rows, so a changed row can shift the results of several tests.
 */
#include "items/equipment/equip_manager.h"

#include <gmock/gmock.h>

#include "game_config_equip.pb.h"
#include "game_config_equip_devour.pb.h"
#include "game_config_equip_star.pb.h"
#include "game_config_equip_strength.pb.h"
#include "game_config_item.pb.h"
#include "game_config_values.pb.h"
#include "game_config_weight.pb.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_test.h"

namespace lordward {
namespace {

using testing::ElementsAre;
using testing::Pair;

struct EquipManagerTest : PlayerTest {
    EquipManagerTest() {
        GiveTable<GameConfigItem>(R"(
            root { id: 31 type: 4 quality: 5 } root { id: 32 type: 4 quality: 6 }
            root { id: 33 type: 4 quality: 5 }
            root { id: 41 type: 3 quality: 5 specialParam: 32 } root { id: 42 type: 3 quality: 4 specialParam: 32 }
            root { id: 51 type: 9 quality: 3 specialParam: 100 }
            root { id: 52 type: 9 quality: 4 specialParam: 500 })");
        GiveTable<GameConfigEquip>(R"(
            root { id: 31 type: 1 quality: 5 baseBattleProp { attr: Attack value: 50 }
                   addBattleProp { attr: Attack value: 5 } decomposeReward { type: 10008 num: 3 } }
            root { id: 32 type: 3 quality: 6 baseBattleProp { attr: MaxHp value: 100 } }
            root { id: 33 type: 1 quality: 5 baseBattleProp { attr: Attack value: 60 } })");
        // The experience values are totals, not steps: star 2 needs 900 in all, which is 600 more
        // than star 1.
        GiveTable<GameConfigEquipStar>(R"(
            root { equipId: 31 battlePropRatio: 1 }
            root { equipId: 31 star: 1 battlePropRatio: 1.5 exp: 300 extraBattleProp { attr: Crit value: 7 } }
            root { equipId: 31 star: 2 battlePropRatio: 2 exp: 900 })");
        GiveTable<GameConfigEquipStrength>(R"(
            root { type: 1 quality: 5 level: 6 costInfo { type: 10001 num: 100 } }
            root { type: 1 quality: 5 level: 7 costInfo { type: 10001 num: 300 } }
            root { type: 1 quality: 5 level: 8 costInfo { type: 10001 num: 150 } })");
        // The fraction in 2.9 is there on purpose: a test below expects only 2 of it to count.
        GiveTable<GameConfigEquipDevour>(R"(
            root { id: 32 } root { id: 32 stage: 1 potentialLevel: 1 blessingLevel: 1 optionalEquipQuality: 5
                                   optionalEquipNum: 3 blessingAddBattleProp { attr: MaxHp value: 2.9 } })");
        GiveTable<GameConfigValues>(R"(
            root { key: "equipUpStarCostList" value: "[51,52]" } root { key: "equipDevourQuality" value: "6" }
            root { key: "equipDecomposeStarRate" value: "0.8" } root { key: "equipDecomposeStrengthRate" value: "0.8" }
            root { key: "battleSworldAttrParam" value: "[{\"attr\":2,\"ratio\":1},{\"attr\":1,\"ratio\":0.1}]" })");
        // Type 1 is what a piece weighs and type 2 what a hero can carry, both by quality. Quality
        // 6 has no row for pieces, so such a piece weighs 0.
        GiveTable<GameConfigWeight>("root { id: 5 type: 1 weight: 4 } root { id: 3 type: 2 weight: 7 }");
        LoadTables();
        Player().SetLevel(8);
    }

    static EquipManager& Equipment() { return EquipManager::Instance(); }
    // Adds to the pieces already there; it does not replace them.
    static void Own(const std::string& list) { Equipment().InitEquipInfos(Json(list)); }
    // Dereferences the result at once, so the piece must exist.
    static const EquipInfo& Piece(const char* uuid) { return *Equipment().GetEquipInfoOfUUid(uuid); }
};

TEST_F(EquipManagerTest, APieceGivesWhatItsLevelStarAndBlessingAre) {
    Own(R"([{"id":"a","equipId":31,"level":3,"star":1,"starExp":400},
            {"id":"b","equipId":32,"level":1,"devourStage":1},{"id":"odd","equipId":999,"level":1}])");
    const EquipInfo& sword = Piece("a");
    // Level 3 is two steps above level 1, each worth 5, and the star's ratio of 1.5 applies to
    // these steps but not to the base: 50 + 15 = 65.
    EXPECT_FLOAT_EQ(sword.GetAttrDicByType(BaseEntity::Attack), 50 + 5 * 2 * 1.5F);
    EXPECT_FLOAT_EQ(sword.GetAttrDicByType(BaseEntity::Crit), 7);
    EXPECT_EQ(sword.swordVal, 65);
    EXPECT_EQ(sword.currExp, 100);
    EXPECT_EQ(sword.GetNextUpStarExp(), 500);
    EXPECT_FLOAT_EQ(Piece("b").GetAttrDicByType(BaseEntity::MaxHp), 102);
    // A piece whose equipId is in no table is still kept, with no rows and no power.
    EXPECT_EQ(Piece("odd").swordVal, 0);
}

TEST_F(EquipManagerTest, CoinsReachForSomeLevels) {
    Own(R"([{"id":"a","equipId":31,"level":5,"userId":70001}])");
    const auto plan = Equipment().GetCostAndCountForCurStrengthenEquip(Piece("a"), 300);
    EXPECT_THAT(std::tuple(plan.next, plan.levels, plan.total), testing::FieldsAre(100, 2, 250));
    // The player's level limits the piece's level: at 5 for both, 300 coins buy nothing.
    Player().SetLevel(5);
    EXPECT_EQ(Equipment().GetCostAndCountForCurStrengthenEquip(Piece("a"), 300).levels, 0);
    EXPECT_FALSE(Equipment().CanStrength(Piece("a")));
}

TEST_F(EquipManagerTest, DecomposingGivesMostOfItBack) {
    Own(R"([{"id":"a","equipId":31,"level":7,"starExp":1000},{"id":"z","equipId":31,"level":2147483647}])");
    // Of 1000 star experience 0.8 comes back: 800, paid as one item worth 500 and three worth 100.
    // The coins are 0.8 of the 100 and 300 for levels 6 and 7; the three of item 10008 are the
    // fixed reward.
    EXPECT_THAT(Equipment().GetTotalStarCostInfoByEquipInfo(Piece("a")),
                ElementsAre(Pair(52, 1), Pair(51, 3), Pair(10008, 3), Pair(10001, 80 + 240)));
    // The huge level is clamped, and only levels 6 to 8 have cost rows, so level 8 adds 0.8 of
    // 150.
    EXPECT_EQ(Equipment().GetTotalStarCostInfoByEquipInfo(Piece("z")).Get(10001), 80 + 240 + 120);
}

TEST_F(EquipManagerTest, DevouringWaitsForEnoughOfTheRightFragments) {
    // The stage needs three fragments of quality 5 and one is already devoured, so two are
    // missing. The nine of item 42 have quality 4 and do not count.
    Own(R"([{"id":"b","equipId":32,"level":1,"devourProgress":1}])");
    Bag().LoadBag(Json(R"([{"type":42,"num":9},{"type":41,"num":1}])"));
    EXPECT_FALSE(Equipment().CanDevourNextLevel(Piece("b")));
    Bag().LoadBag(Json(R"([{"type":41,"num":2}])"));
    EXPECT_TRUE(Equipment().CanDevourNextLevel(Piece("b")));
}

TEST_F(EquipManagerTest, AHeroIsOfferedTheBestThatHeCanCarry) {
    // The hero names piece "a" before that piece exists, so the link has to work once the piece
    // arrives.
    HeroManager::Instance().InitHeroInfo(Json(R"([{"heroId":70003,"equipInfo":{"1":"a"}}])"));
    Own(R"([{"id":"a","equipId":31,"level":1,"userId":70003},{"id":"c","equipId":33,"level":1},
            {"id":"b","equipId":32,"level":1}])");
    const HeroInfo& hero = *HeroManager::Instance().GetHeroInfoById(70003);
    EXPECT_EQ(hero.disWeightNegative(), 7 - 4);
    // Both weapons have quality 5, so power decides: 60 against 50.
    EXPECT_EQ(hero.GetEquipByPartType(1, false), &Piece("c"));
    EXPECT_TRUE(Piece("a").isEquipBetter());
    EXPECT_THAT(hero.GetBestEquipByPartTypesAll(false, true), ElementsAre(&Piece("b"), &Piece("c")));
}

TEST_F(EquipManagerTest, FollowsTheServer) {
    Own(R"([{"id":"a","equipId":31,"level":1}])");
    const auto push = [](int code, const std::string& data) {
        NetReceiveManager::Instance().HandleNormalCommand(
            Json(R"({"sc":0,"notifyList":[{"resCmd":)" + std::to_string(code) + R"(,"data":)" + data + "}]}"),
            false);
    };
    NetCmdManager::Instance().InitCmd();
    push(50401, R"([{"id":"unknown"},{"id":"a","equipId":31,"level":2,"userId":70003}])");
    // Also shows that the unknown id was not added, as it would be listed here without a wearer.
    EXPECT_TRUE(Equipment().GetUndressEquipInfoList().empty());
    push(50400, R"({"id":"c","equipId":33,"level":1})");
    push(50400, R"({"id":"","equipId":33,"level":1})");  // nobody could name it
    push(50402, R"(["a","unknown"])");
    // Compares addresses, so the list must hold the very object that the lookup by uuid finds.
    EXPECT_THAT(Equipment().GetAllEquipInfo(), ElementsAre(&Piece("c")));
}

}  // namespace
}  // namespace lordward
