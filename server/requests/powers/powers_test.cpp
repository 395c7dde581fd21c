// Artifacts, codes, atlases, hallows, emblems and the lord's power, with the sample tables.
#include "net/codes/powers.h"

#include <map>
#include <set>

#include "game_config_artifact_talent.pb.h"
#include "game_config_hero.pb.h"
#include "game_config_skill_level.pb.h"
#include "game_config_star_atlas.pb.h"
#include "game_config_star_position.pb.h"
#include "net/codes/heroes.h"
#include "net/codes/login.h"
#include "net/codes/shop.h"
#include "server/player_test.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

struct PowersTest : PlayerRequests {
    PowersTest() { Ask(NetProtocol::GET_USER_INFO); }

    // Writes straight into the save, past the requests and their checks. It adds an entry each
    // time, even if there is one of that type.
    void Hold(std::int64_t type, std::int64_t num) {
        Player()["bagInfo"].push_back({{"type", type}, {"num", num}});
    }
};

TEST_F(PowersTest, AnArtifactGrowsWornAndIsGivenUp) {
    // Enough for four artifacts, with too little left for the fifth that is asked for below.
    Hold(41001, 80);
    const Json made =
        Entry(Ask(NetProtocol::ON_ARTIFACT_FRAGMENT_SYNTHESIS, {{"artifactId", 40101}, {"num", 4}}),
              NetCall::ON_ARTIFACT_UPDATE_INGO);
    ASSERT_EQ(made.size(), 4);
    EXPECT_EQ(Status(24513, {{"artifactId", 40101}, {"num", 1}}), NotEnoughItems);
    const Json first = made[0]["uuid"], second = made[1]["uuid"], third = made[2]["uuid"];

    const Json dressed = Ask(NetProtocol::ON_ARTIFACT_UP, {{"uuid", first}, {"heroId", 70002}});
    EXPECT_EQ(Entry(dressed, NetCall::ON_ARTIFACT_UPDATE_INGO)[0]["heroId"], 70002);
    EXPECT_GT(Entry(dressed, NetCall::ON_HERO_UPDATE)["battleSword"], 578);
    EXPECT_EQ(Status(24504, {{"ids", {first}}}), BadRequest);
    EXPECT_EQ(Status(24506, {{"uuid", first}, {"heroId", 70006}}), BadRequest);
    // The hero already wears the first artifact, so the update lists two: the one put on and the
    // one it replaces.
    EXPECT_EQ(Entry(Ask(NetProtocol::ON_ARTIFACT_UP, {{"uuid", second}, {"heroId", 70002}}),
                    NetCall::ON_ARTIFACT_UPDATE_INGO)
                  .size(),
              2);

    // An amulet raises the level by five at once. Further levels come one by one, and cost points and
    // material.
    Hold(14011, 1);
    Hold(11003, 2);
    EXPECT_EQ(Entry(Ask(NetProtocol::ON_ARTIFACT_STRENGTH,
                        {{"uuid", second}, {"luckyNum", 0}, {"amuletId", 14011}}),
                    NetCall::ON_ARTIFACT_UPDATE_INGO)[0]["level"],
              5);
    // The single amulet is used up by now.
    EXPECT_EQ(Status(24503, {{"uuid", second}, {"luckyNum", 0}, {"amuletId", 14011}}), NotEnoughItems);
    EXPECT_EQ(
        Entry(Ask(NetProtocol::ON_ARTIFACT_STRENGTH, {{"uuid", first}, {"luckyNum", 0}, {"amuletId", 0}}),
              NetCall::ON_ARTIFACT_STRENGTH_POINT)["pointNum"],
        19);

    // The player can't give up the artifact that profits, or the same one twice.
    EXPECT_EQ(Status(24508, {{"uuid", second}, {"donate", {third, third}}}), BadRequest);
    EXPECT_EQ(Status(24508, {{"uuid", second}, {"donate", {second, third}}}), BadRequest);
    Hold(10047, 1);
    // The change offers talents that the test leaves unchosen, to see that merging keeps the
    // choice open.
    Ask(NetProtocol::ON_ARTIFACT_CHANGE, {{"uuid", second}});
    const Json merged =
        Entry(Ask(NetProtocol::ON_ARTIFACT_SYNTHESIS, {{"uuid", second}, {"donate", {first, third}}}),
              NetCall::ON_ARTIFACT_UPDATE_INGO)[0];
    EXPECT_EQ(merged["artifactId"], 40201);
    EXPECT_EQ(merged["talentList"].size(), 3);
    EXPECT_EQ(merged["tempTalents"].size(), 3) << "still to choose from";
    // Four were made and two given up, so the merged one and the fourth remain.
    EXPECT_EQ(Player()["artifacts"].size(), 2);
}

// A skill whose level has no row would be missing in battle.
TEST_F(PowersTest, SkillsHaveALevelMoreForTheTalentsOfArtifacts) {
    std::map<int, const SkillLevelEntity*> last;
    // Later rows overwrite earlier ones, so this takes the last row of a skill as its highest
    // level.
    for (const auto& row : Rows<GameConfigSkillLevel>(world).root()) last[row.skillid()] = &row;
    std::set<int> raised;
    for (const auto& talent : Rows<GameConfigArtifactTalent>(world).root()) {
        raised.insert(talent.addskilllevel().begin(), talent.addskilllevel().end());
    }
    for (const auto& hero : Rows<GameConfigHero>(world).root()) {
        for (int i = 0; i < hero.skillids_size(); ++i) {
            // Skills that no talent raises need no further level, so they are passed over.
            if (!raised.contains(hero.skillids(i))) continue;
            const int level = last[hero.skillids(i)]->level();
            EXPECT_EQ(last[hero.skillids(i)]->unlockgrade(), 100) << hero.skillids(i);
            // The two lists go by the same index, but the second may be shorter. Where it has a
            // counterpart, that skill must reach the same last level.
            if (i < hero.artifactskillids_size()) {
                EXPECT_EQ(last[hero.artifactskillids(i)]->level(), level) << hero.artifactskillids(i);
            }
        }
    }
}

// The client shows the power of the hero that it hears of last.
TEST_F(PowersTest, WhoTakesAnArtifactIsToldOfAfterWhoLosesIt) {
    const Json taker = Player()["heroInfo"][0]["heroId"], loser = Player()["heroInfo"][1]["heroId"];
    Hold(41001, 20);
    Ask(NetProtocol::ON_ARTIFACT_FRAGMENT_SYNTHESIS, {{"artifactId", 40101}, {"num", 1}});
    const Json uuid = Player()["artifacts"][0]["uuid"];
    // The artifact is worn by the loser first, so that the next request has to move it from one
    // hero to the other.
    Ask(NetProtocol::ON_ARTIFACT_UP, {{"uuid", uuid}, {"heroId", loser}});
    std::vector<Json> told;
    const Json reply = Ask(NetProtocol::ON_ARTIFACT_UP, {{"uuid", uuid}, {"heroId", taker}});
    // Other notices stand in the list as well; just the hero updates count here, in the order in
    // which they were sent.
    for (const Json& entry : reply["notifyList"]) {
        if (entry["resCmd"] == NetCall::ON_HERO_UPDATE) told.push_back(entry["data"]["heroId"]);
    }
    EXPECT_EQ(told, (std::vector<Json>{loser, taker}));
}

TEST_F(PowersTest, ALightOpensTheWayToTheNext) {
    Player()["exp"] = 140000;
    Hold(10074, 300);
    Hold(10073, 20);
    const auto light = [&](int atlas, int position, int oneKey) {
        return Ask(NetProtocol::ON_UNLOCK_STAR_POSITION,
                   {{"starAtlasId", atlas}, {"positionId", position}, {"oneKey", oneKey}});
    };
    // Position 2 is still dark, so the chain to 3 has two links, which is refused without oneKey.
    // The next one fails because the second atlas isn't open yet.
    EXPECT_EQ(light(1, 3, 0)["sc"], BadRequest);
    EXPECT_EQ(light(2, 2, 0)["sc"], BadRequest);
    // Starts with the origin, then comes the chain as Chain returns it, with the target first.
    EXPECT_EQ(Entry(light(1, 4, 1), NetCall::ON_UPDATE_STAR_ATLAS)[0]["positions"], Json({1, 4, 3, 2}));
    EXPECT_EQ(Player()["starPositionCost"], 15);
    const Json opened = light(1, 10, 1);
    EXPECT_TRUE(Entry(opened, NetCall::ON_ADD_STAR_ATLAS).is_null());
    // Position 9 isn't on the way to 10, or it would be lit already and refused. Its price brings
    // the sum up to what the second atlas asks for.
    EXPECT_EQ(Entry(light(1, 9, 1), NetCall::ON_ADD_STAR_ATLAS)[0]["starAtlasId"], 2);
    // Something has to be paid in the second atlas, too, so that its closing has a refund to give.
    light(2, 2, 1);

    // The player gets back what he has paid, and the second atlas closes again.
    EXPECT_EQ(
        Entry(Ask(NetProtocol::ON_RESET_START_ATLAS, {{"starAtlasId", 1}}), NetCall::ON_DELETE_STAR_ATLAS),
        Json::array({2}));
    EXPECT_EQ(ItemCount(Player(), 10074), 300);
    EXPECT_EQ(Status(26404, {{"starAtlasId", 1}}), BadRequest);

    // With all stars lit, all atlases are open.
    for (const auto& star : Rows<GameConfigStarPosition>(world).root()) {
        light(star.staratlasid(), star.starpositionid(), 1);
    }
    EXPECT_EQ(Player()["starAtlasInfo"].size(), Rows<GameConfigStarAtlas>(world).root_size());
}

TEST_F(PowersTest, ACodesSkillAsksForPoints) {
    Player()["exp"] = 140000;
    Hold(15001, 50);
    Hold(15002, 50);
    const Json code = {{"avalonCodeId", 1}, {"skillId", 11}};
    // The code has no points yet, as no attribute has been raised.
    EXPECT_EQ(Status(26505, code), NoCodePoints);
    // Three raises lead to star 2, and so a refund has to cover several rows, not just the last.
    for (int star = 0; star < 3; ++star)
        Ask(NetProtocol::ON_ACTIVE_OR_UPGRADE_CODE_ATTR, {{"avalonCodeId", 1}, {"attrId", 101}});
    // This attribute isn't among those of the first code.
    EXPECT_EQ(Status(26504, {{"avalonCodeId", 1}, {"attrId", 201}}), BadRequest);
    // Star 0 is the first active one, as a sleeping skill is at -1.
    EXPECT_EQ(Entry(Ask(NetProtocol::ON_ACTIVE_OR_UPGRADE_CODE_SKILL, code),
                    NetCall::ON_UPDATE_AVALON_CODE_INFO)["skillInfo"][0]["star"],
              0);
    const Json reset = Entry(Ask(NetProtocol::ON_AVALON_CODE_RESET, {{"avalonCodeId", 1}}),
                             NetCall::ON_UPDATE_AVALON_CODE_INFO);
    EXPECT_EQ(reset["codePoint"], 0);
    // Both kinds of items are back at the full 50, so attributes and skills have been refunded for
    // all their stars.
    EXPECT_EQ(ItemCount(Player(), 15001), 50);
    EXPECT_EQ(ItemCount(Player(), 15002), 50);
    EXPECT_EQ(Status(26507, {{"avalonCodeId", 1}}), BadRequest);
}

TEST_F(PowersTest, AHallowIsPurifiedForNothingUntilItIsKept) {
    Player()["exp"] = 140000;
    Hold(10013, 10);
    EXPECT_EQ(Status(22600, {{"camp", 5}}), BadRequest);
    EXPECT_EQ(Entry(Ask(NetProtocol::HOLY_DEVICE_SEAL_REMOVE, {{"camp", 2}}), NetCall::UPDATE_PYX)["level"],
              1);
    // Level 2 is the right next one, so it is the stars that fail here.
    EXPECT_EQ(Status(22601, {{"camp", 2}, {"level", 2}}), TooFewStars);
    EXPECT_EQ(Status(22604, {{"camp", 2}}), BadRequest);
    // A copy, not a reference, as it has to outlast the changes to the save.
    const Json before = Player()["holyDeviceInfo"][0]["extraBattleProp"];
    const Json offered =
        Entry(Ask(NetProtocol::HOLY_DEVICE_BATCH_CLEAR, {{"camp", 2}, {"targetProp", 0}, {"count", 10}}),
              NetCall::TRANS_PYX);
    // Purifying has been paid for, but the hallow stays as it was until the result is kept.
    EXPECT_EQ(Player()["holyDeviceInfo"][0]["extraBattleProp"], before);
    const Json kept = Entry(Ask(NetProtocol::HOLY_DEVICE_SAVE_RESULT, {{"camp", 2}}),
                            NetCall::UPDATE_PYX)["extraBattleProp"];
    // Compares doubles with a small tolerance, as the sum is formed from values that have gone
    // through several additions.
    EXPECT_DOUBLE_EQ(kept[0]["value"], before[0]["value"].get<double>() + offered[0]["value"].get<double>());
    EXPECT_EQ(Status(22602, {{"camp", 2}}), NotEnoughItems);
}

TEST_F(PowersTest, OnlyTheResultOfManyIsKeptWhenTheGameEndsBefore) {
    Player()["exp"] = 140000;
    Hold(10013, 100);
    Ask(NetProtocol::HOLY_DEVICE_SEAL_REMOVE, {{"camp", 2}});
    // Asks for the user info again, as at a new start of the game, which settles any waiting
    // result.
    const auto login = [&] {
        Ask(NetProtocol::GET_USER_INFO, {{"areaId", 1}});
        return Player()["holyDeviceInfo"][0]["extraBattleProp"];
    };
    const Json before = login();
    Ask(NetProtocol::HOLY_DEVICE_SUPER_TRANS, {{"camp", 2}});
    // The result of a single purifying lapses, whether it would have helped or not.
    EXPECT_EQ(login(), before);
    Ask(NetProtocol::HOLY_DEVICE_BATCH_CLEAR, {{"camp", 2}, {"targetProp", 0}, {"count", 50}});
    const Json kept = login();
    // Without a target, each draw that is applied raises the total, so the offer is worth keeping
    // as soon as one of the fifty has helped.
    EXPECT_NE(kept, before);
    EXPECT_EQ(login(), kept) << "once";
}

TEST_F(PowersTest, AHallowThatCannotGetBetterTakesNothing) {
    Player()["exp"] = 140000;
    Hold(10013, 2000);
    Ask(NetProtocol::HOLY_DEVICE_SEAL_REMOVE, {{"camp", 2}});
    const auto hallow = [&]() -> Json& { return Player()["holyDeviceInfo"][0]; };
    // A reference into the save, so it shows the values as they are at each use.
    const Json& attributes = hallow()["extraBattleProp"];
    // Asks for the largest batch, so that the loop should end at the limit and not at the count.
    const auto purify = [&](int target) {
        return Status(NetProtocol::HOLY_DEVICE_BATCH_CLEAR,
                      {{"camp", 2}, {"targetProp", target}, {"count", 999}});
    };
    const int first = attributes[0]["attr"], second = attributes[1]["attr"];
    EXPECT_EQ(purify(first), 0);
    // The batch just offers its result; the attribute reaches its limit in the save only when that
    // is kept.
    Ask(NetProtocol::HOLY_DEVICE_SAVE_RESULT, {{"camp", 2}});
    const auto left = ItemCount(Player(), 10013);
    // All 999 purifyings would have left 1001 of the 2000, so more than that shows that the loop
    // stopped early and charged only what it made.
    EXPECT_GT(left, 1001) << "it has ended at the highest value";
    EXPECT_EQ(purify(first), AtItsHighest);
    EXPECT_EQ(ItemCount(Player(), 10013), left);
    // One attribute at its limit isn't enough, since the others can still rise.
    EXPECT_EQ(hallow()["isFull"], false);
    // This result isn't kept. The next batch starts from the saved values again and replaces it.
    EXPECT_EQ(purify(second), 0) << "another one can still rise";
    EXPECT_EQ(purify(0), 0);
    Ask(NetProtocol::HOLY_DEVICE_SAVE_RESULT, {{"camp", 2}});
    EXPECT_EQ(Status(NetProtocol::HOLY_DEVICE_SUPER_TRANS, {{"camp", 2}}), AtItsHighest);
    EXPECT_EQ(Status(NetProtocol::HOLY_DEVICE_NOR_TRANS, {{"camp", 2}}), AtItsHighest);
    EXPECT_EQ(hallow()["isFull"], true);
    // Stands for a save from before the field existed; the login has to work it out from the
    // values.
    hallow().erase("isFull");
    Ask(NetProtocol::GET_USER_INFO, {{"areaId", 1}});
    EXPECT_EQ(hallow()["isFull"], true) << "in an old save, too";
}

TEST_F(PowersTest, TheStoreKeepsAPartOfTheStaminaThatCannotBeHeld) {
    // A point of stamina takes 300 seconds, and the store gets one for every tenth point, up to
    // 60.
    constexpr int point = 300, tenth = 10, capacity = 60;
    const auto stored = [&](int points) {
        // Sets the offset rather than adding to it, so each call counts from the same start.
        world.clockOffset = points * point;
        Ask(NetProtocol::HEART);
        return Player()["chargingStation"]["power"].get<int>();
    };
    // Nine points aren't enough for one in the store, but they aren't lost either: the tenth
    // completes it.
    EXPECT_EQ(stored(tenth - 1), 0);
    EXPECT_EQ(stored(tenth), 1);
    // 3000 points would make 300 in the store, five times what it holds.
    EXPECT_EQ(stored(50 * capacity), capacity) << "no more than it holds";
    // Asking for more than the full store holds is refused as a whole, not cut to what is there.
    EXPECT_EQ(Status(NetProtocol::ON_PLAYER_POWER_REC, {{"num", capacity + 1}}), BadRequest);
}

}  // namespace
}  // namespace lordward::server
