/*
 * Plays whole sessions of taps against a test server, then compares what the server stored with
 * what the steps should have brought about. World edits prepare the player between two sessions or
 * read the result at the end. The steps are plain text, one command per line, and their sleeps and
 * waits give the windows time to open before the next tap. One test also checks the client's own
 * values while answers arrive.
 */
#include <gtest/gtest.h>

#include "base_entity.pb.h"
#include "engine/core/test_data_folder.h"
#include "foundation/qz_msg_dispatcher.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/hero_level_up_controller.h"
#include "home/play_steps.h"
#include "items/equipment/equip_manager.h"
#include "net/codes/heroes.h"
#include "net/codes/player.h"
#include "server/hero_growth.h"
#include "server/items/equipment.h"
#include "ui/display/game_util.h"
#include "ui/panels/ui_manager.h"

namespace lordward {
namespace {

using server::Json;

// Runs when an answer arrives, before the window shows it: the window still has the values that it promised
// for the step. They must be the new ones.
void CompareWithPromise(const Params& answer) {
    // The first parameter of the event is the code of the request that was answered. Other answers
    // promise no attribute values and are passed over.
    const int request = answer.at(0).As<int>();
    if (request != NetProtocol::ON_HERO_STEP_UPGRADE && request != NetProtocol::ON_HERO_STAR_UPGRADE) return;
    const auto pages = UIManager::GetInstance().Owner()->GetAllBelow<HeroLevelUpController>();
    // An ASSERT leaves only this function, which is enough to keep pages[0] from being read when
    // no page is open.
    ASSERT_EQ(pages.size(), 1u);
    // The hero already has its new health here, while the label still holds the text drawn before
    // the request.
    const float health = HeroManager::Instance().GetHeroInfoById(70003)->GetAttrValue(BaseEntity::MaxHp);
    EXPECT_EQ(pages[0]->heroLevelUpAttrList[0]->nextAttrValue->Text(),
              GameUtil::GetAttributeValue(BaseEntity::MaxHp, health, 0));
}

// A player of level 10 gets a hero from a camp, and raises it in every way.
TEST(HeroWindows, AHeroGrows) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config"});
    server.Start();
    // The first session creates the player, whom the edit below then finds as the first one in the
    // world.
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    server.Edit([](server::World& world) {
        Json& player = world.players.begin()->second;
        player["exp"] = 1700;  // level 10
        player["bagInfo"] = {{{"type", 10003}, {"num", 50000}}, {{"type", 10004}, {"num", 1700}},
                             {{"type", 7003}, {"num", 40}},     {{"type", 30011}, {"num", 1}},
                             {{"type", 30012}, {"num", 1}},     {{"type", 30013}, {"num", 1}},
                             {{"type", 30014}, {"num", 1}},     {{"type", 21201}, {"num", 6}}};
        // 5% more health for all.
        player["avalonCode"] = {{{"id", 1},
                                 {"activatedAttrs", {{{"id", 102}, {"star", 4}}}},
                                 {"skillInfo", Json::array()},
                                 {"codePoint", 30},
                                 {"resetCdTime", 0}}};
    });

    std::string steps = enterAgain;
    steps += "tap heroBtn\nwait senlinTog\nsleep 0.5\ntap senlinTog\nsleep 0.3\ntap 70003\n";
    // When the first answer comes, the window already shows a hero that the player doesn't own.
    server.Misbehave(NetProtocol::ON_HERO_UPGRADE, {.delay = std::chrono::milliseconds(50), .times = 1});
    // No sleep stands between upgradeBtn and nextPage, so the page turns within the 50 ms that the
    // answer is held back. lastPage then returns to the hero for the second kind of upgrade.
    steps += "wait upgradeBtn\nsleep 0.5\ntap upgradeBtn\ntap nextPage\nsleep 0.5\ntap lastPage\n";
    steps += "wait upgradeOneBtn\nsleep 0.5\ntap upgradeOneBtn\nsleep 0.5\ntap tabs_1\n";
    // Each tap waits half a second, so that the answer to the one before can arrive and the page
    // can be redrawn.
    for (int step = 0; step < 6; ++step) steps += "sleep 0.5\ntap upGradeBtn\n";
    steps += "wait backdrop\nsleep 0.5\ntap backdrop\nsleep 0.5\ntap tabs_2\nsleep 0.3\ntap oneKeyInlayBtn\n";
    steps += "wait breachBtn\nsleep 0.3\ntap breachBtn\nwait backdrop\nsleep 0.5\ntap backdrop\nsleep 0.5\n";
    // This heraldry has to be made first.
    steps += "tap heraldrys_0\nwait confirmBtn\nsleep 0.5\ntap confirmBtn\nsleep 1\n";
    steps += "tap tabs_4\nsleep 0.3\ntap button\nsleep 0.5\n";
    const auto prepare = [] {
        // Registered by way of `prepare`, so that the comparison is in place for the session that
        // raises the hero.
        QZMsgDispatcher::RegisterMsg(SceneEvent::RESPONSE_EVENT, &CompareWithPromise);
    };
    ASSERT_EQ(PlaySteps(server, steps, prepare), 0);

    server.Edit([](server::World& world) {
        const Json& heroes = world.players.begin()->second["heroInfo"];
        const auto lysa = std::find_if(heroes.begin(), heroes.end(),
                                       [](const Json& hero) { return hero["heroId"] == 70003; });
        // One single upgrade and one jump over several levels must end here together.
        EXPECT_EQ((*lysa)["level"], 10);
        EXPECT_EQ((*lysa)["starLevel"], 2);
        EXPECT_EQ((*lysa)["grade"], 2);
        EXPECT_EQ((*lysa)["heraldrys"], Json({{"1", 30021}}));
        EXPECT_EQ((*lysa)["fates"], Json::array({5}));
    });
}

// With few tokens the list begins with the fragments that they can pay for, with many tokens with others.
TEST(HeroWindows, FragmentsAreThoseOfTheHeroWhoWasChosen) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    // Pushes a change of the same amount under either command, so what the first push takes away
    // the second gives back.
    const auto tokens = [](int command) {
        return "server push 50050 [{\"cmd\":" + std::to_string(command) +
               ",\"data\":[{\"type\":10039,\"num\":128385}]}]\nsleep 0.5\n";
    };
    // The fragment is chosen while tokens are few. They come back while the purchase dialog is
    // open, which changes the order of the list behind it, and only then is the purchase made.
    const std::string steps = enterAsNewPlayer + tokens(NetCall::ON_BAG_REDUCE) +
                              "open HeroExchangePanel\nwait exchangeTog\nsleep 0.5\ntap exchangeTog\n"
                              "sleep 0.5\ntap exchangePage/scrollView/grid/itemPre(Clone)/button\n"
                              "wait buyBtn\nsleep 0.5\n" +
                              tokens(NetCall::ON_BAG_ADD) + "tap buyBtn\nwait sureBtn\n";
    ASSERT_EQ(PlaySteps(server, steps), 0);
    server.Edit([](server::World& world) {
        // The key must belong to the fragment that was tapped. A dialog that remembered only the
        // place in the list would buy another one.
        EXPECT_EQ(world.players.begin()->second["heroExchangeInfo"], Json({{"7003", 1}}));
    });
}

// Better gloves break the hero's suit and would make it weaker.
TEST(HeroWindows, WearBestKnowsWhatASuitIsWorth) {
    constexpr int vael = 70006;
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    const auto heroOf = [](Json& player) -> Json& {
        return *std::ranges::find_if(player["heroInfo"],
                                     [](const Json& hero) { return hero["heroId"] == vael; });
    };
    server.Edit([&](server::World& world) {
        Json& player = world.players.begin()->second;
        player["equipInfo"] = Json::array();
        // The first six pieces are worn and form the hero's whole outfit. The seventh, 32406,
        // stays in the bag as the tempting replacement for 32405.
        for (int id : {30205, 31205, 32105, 32205, 32305, 32405, 32406}) {
            Json piece = server::NewPiece(id);
            piece["level"] = 30;
            // The part number comes from the count before the piece is added: 30205 finds an empty
            // list and gets part 1, and 32405 finds five pieces and gets part 6.
            const std::string part = std::to_string(player["equipInfo"].size() + 1);
            if (id == 32406) {
                piece["devourStage"] = 3;
            } else {
                piece["userId"] = vael;
                heroOf(player)["equipInfo"][part] = piece["id"];
            }
            player["equipInfo"].push_back(piece);
        }
        // Run after the pieces have been changed, so that the hero's stored figures fit the new
        // outfit before the client logs in.
        server::CountHeroes(world, player);
    });
    const std::string steps =
        enterAgain +
        "tap heroBtn\nwait 70006\nsleep 0.5\ntap 70006\nwait tabs_3\n"
        "sleep 0.5\ntap tabs_3\nwait wearBtn\nsleep 0.5\ntap wearBtn\nwait buttons/closeBtn\n"
        "sleep 0.5\ntap buttons/closeBtn\nsleep 0.5\n";
    ASSERT_EQ(PlaySteps(server, steps), 0);

    const HeroInfo& hero = *HeroManager::Instance().GetHeroInfoById(vael);
    EquipInfo* gloves = EquipManager::Instance().GetBestEquipByPartType(vael, EquipPartType::Glove);
    // The better gloves must still be on offer after wearBtn was tapped, which shows that the hero
    // kept the old ones.
    ASSERT_TRUE(gloves) << "he has put them on";
    server.Edit([&](server::World& world) {
        Json& player = world.players.begin()->second;
        // Makes on the server the very exchange that the client declined: the piece in part 6
        // loses its wearer and the gloves get him.
        server::Piece(player, heroOf(player)["equipInfo"]["6"])["userId"] = 0;
        server::Piece(player, gloves->uuid)["userId"] = vael;
        server::CountHeroes(world, player);
        const int power = heroOf(player)["battleSword"];
        // The server's count after the exchange must be lower than the power that the client holds
        // for the present outfit.
        EXPECT_LT(power, hero.battleSword);
        // The client's forecast for the gloves must also agree with the server, with 1 left for
        // rounding.
        EXPECT_NEAR(power, hero.PowerWith({gloves}), 1);
    });
}

}  // namespace
}  // namespace lordward
