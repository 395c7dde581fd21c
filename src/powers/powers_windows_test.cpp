// A player who has everything uses everything that makes heroes stronger, in the whole client.
#include <gtest/gtest.h>

#include <algorithm>

#include "base_entity.pb.h"
#include "battle/units/agent_hero.h"
#include "battle/units/hero_units.h"
#include "engine/core/test_data_folder.h"
#include "heroes/hero_manager.h"
#include "home/play_steps.h"
#include "server/requests/requests.h"
#include "skill_level_entity.pb.h"

namespace lordward {
namespace {

using server::Json;

// Run against a new account. The waits before taps keep a step from touching a window that is
// still opening. The steps on tab 5 exchange an emblem, which the test later checks through the
// count of item 40011.
constexpr const char* allPowers = R"(
open AvalonCodePanel
wait 0
tap 0
wait raiseBtn
sleep 0.5
tap raiseBtn
sleep 0.5
tap likeBtn
open StarAtlasPanel
wait atlasParent/3
sleep 0.5
tap atlasParent/3
wait activeBtn
sleep 0.5
tap activeBtn
sleep 0.5
open HallowsPanel
wait summonBtn
sleep 0.5
tap summonBtn
wait HallowsSealRemovePanel
sleep 3
tap HallowsSealRemovePanel/bg
wait superBtn
sleep 0.5
tap superBtn
wait saveBtn
sleep 0.5
tap saveBtn
wait normalBtn
open MainHeroPanel
wait badgeBtn
sleep 0.5
tap badgeBtn
wait emblemGird/0
sleep 0.5
tap emblemGird/0
sleep 0.5
tap confirmBtn
sleep 1.5
tap tab(Clone)#5
sleep 0.5
tap emblemGird/0
wait itemGrid/0
sleep 0.5
tap itemGrid/0
sleep 1
tap confirmBtn
sleep 1
tap Column/closeBtn
sleep 0.5
tap EmblemCompoundPanel/closeBtn
sleep 0.5
tap LPBtn
wait oneKeyBtn
sleep 0.5
tap oneKeyBtn
sleep 0.5
open HeroDetailPanel
)";

// Hero 70009 gets an atlas entry, equipment and a strengthened artifact here. The battle script
// and the checks in the test name the same hero, so another id has to be changed in all of them.
constexpr const char* heroPowers = R"(
tap heroBtn
wait 70009
sleep 0.5
tap 70009
wait atlasSlot
sleep 0.5
tap atlasSlot
wait AtlasActiveAndUpPanel
sleep 0.5
tap confirmBtn
sleep 0.5
tap tabs_3
wait wearBtn
sleep 0.5
tap wearBtn
sleep 3
tap artifactSlot
wait ArtifactPanel
sleep 0.5
tap tabBtns_1
sleep 0.5
tap strengthBtn
sleep 1
)";

// The hero must be dragged into the field before the start, or the test would find no fighter to
// compare. No step leaves the battle, so its units can still be looked up when the script has
// ended.
constexpr const char* battle = R"(
tap storyBtn
wait 2_4
sleep 0.5
tap 2_4/item
wait battleBtn
sleep 0.5
tap battleBtn
wait startBtn 60
sleep 0.5
drag hero_70009_name 1
sleep 0.5
tap startBtn
sleep 0.5
tap confirmBtn
sleep 8
)";

// Three runs of the client share one server: the first two build up the player's powers and the
// third takes them into battle. Each run needs what the one before has left, so a failed run ends
// the test at once.
TEST(PowersWindows, EverythingStrengthensTheHeroes) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    ASSERT_EQ(PlaySteps(server, std::string(enterAsNewPlayer) + allPowers), 0);
    ASSERT_EQ(PlaySteps(server, std::string(enterAgain) + heroPowers), 0);
    // Reads the server's own record, so a power that only the windows show would not pass. The
    // checks inside are EXPECT, so one wrong value doesn't hide the others.
    server.Edit([](server::World& world) {
        const Json& player = world.players.begin()->second;
        EXPECT_EQ(player["avalonCode"][0]["codePoint"], 5);
        EXPECT_EQ(player["starAtlasInfo"][0]["positions"].size(), 4);
        EXPECT_EQ(player["mainHeroInfo"]["battleProp"][0]["value"], 1060);
        EXPECT_EQ(player["mainHeroInfo"]["powerStar"], 1);
        EXPECT_EQ(player["heroAtlasInfo"].size(), 1);
        EXPECT_EQ(player["holyDeviceInfo"].size(), 1);
        EXPECT_EQ(server::ItemCount(player, 40011), 25) << "exchanged for another emblem";
        // Counts only the pieces that this hero wears. The check below sets a lower limit, so
        // further pieces don't break it.
        const auto worn = std::ranges::count_if(player["equipInfo"],
                                                [](const Json& piece) { return piece["userId"] == 70009; });
        EXPECT_GE(worn, 4) << "pieces of equipment";
    });

    // The hero fights with the numbers that its window shows.
    ASSERT_EQ(PlaySteps(server, std::string(enterAgain) + battle), 0);
    const HeroInfo* shown = HeroManager::Instance().GetHeroInfoById(70009);
    const auto fighter = HeroUnits::Of(70009);
    // Equal numbers alone would also pass if the window and the battle both lacked the powers, so
    // the health must first exceed a floor.
    EXPECT_GT(shown->GetAttrValue(BaseEntity::MaxHp), 2000);
    // EXPECT_FLOAT_EQ allows four rounding steps of a float, which is about 0.001 for a value near
    // 2100.
    EXPECT_FLOAT_EQ(fighter->baseBattleProp.MaxHp(), shown->GetAttrValue(BaseEntity::MaxHp));
    EXPECT_FLOAT_EQ(fighter->baseBattleProp.Attack(), shown->GetAttrValue(BaseEntity::Attack));
    // With its own artifact, the hero has the stronger skill.
    EXPECT_EQ(fighter->GetSkills()[1]->SkillId(), 90103);
}

// Chooses what to change it into once more before the first answer comes.
constexpr const char* changeTheLastEmblem = R"(
open MainHeroPanel
wait badgeBtn
sleep 0.5
tap badgeBtn
wait tab(Clone)#5
sleep 0.5
tap tab(Clone)#5
sleep 0.5
tap emblemGird/0
wait itemGrid/0
sleep 0.5
tap itemGrid/0
sleep 0.5
server hold 20203
tap confirmBtn
tap targetBtn
server release
wait itemGrid/0
sleep 0.5
tap itemGrid/0
wait emptyObj
)";

// The script holds back the answer to the first exchange, chooses again meanwhile, and then
// releases it. By then the only emblem has been used up, and the window has to end at emptyObj.
TEST(PowersWindows, AnEmblemThatIsGoneIsChangedNoMore) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    // Edited between two runs, so that the client reads the changed bag when it enters again. With
    // a single emblem left, the first exchange takes the last one.
    server.Edit([](server::World& world) {
        for (Json& item : world.players.begin()->second["bagInfo"]) {
            if (item["type"] == 40001) item["num"] = 1;
        }
    });
    // The result is 0 only if the last wait, for emptyObj, has succeeded too.
    EXPECT_EQ(PlaySteps(server, std::string(enterAgain) + changeTheLastEmblem), 0);
}

}  // namespace
}  // namespace lordward
