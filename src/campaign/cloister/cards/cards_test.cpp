/*
 * Tests the tray of buff cards in an endless battle: cards that fly in, cards that are used, and a
 * battle that ends or vanishes in between. Each test begins the battle, creates the panel and lets
 * the world run for a moment before it looks at the tray. The cards the player already owns are
 * placed in the cloister data beforehand.
 */
#include "battle/battle_test.h"
#include "campaign/cloister/cards/endless_buff_card_panel.h"
#include "campaign/cloister/lost_cloister_manager.h"
#include "campaign/cloister/new_buff_card_tip_panel.h"
#include "player/player_info.h"
#include "ui/panels/ui_manager.h"

namespace lordward {
namespace {

TEST_F(Arena, BuffCardsFlyIntoTheTrayAndHelpWhereTheyAreUsed) {
    Templates::Create("_Main");
    Begin(BattleType::PveEndless);
    LostCloisterManager::Instance().lostCloisterData.emplace().buffInfo = {303};
    PlayerInfo::Instance().firstGetBuffCard = 1;

    const AgentHero& hero = AddHero();
    AgentMonster& monster = AddMonster();
    monster.InitWorlfBossHp(1e6f);
    const float attack = hero.GetAttack(), speed = monster.GetMoveSpeed();
    SceneObject* object = Templates::Create("EndlessBuffCardPanel");
    auto* tray = object->Get<EndlessBuffCardPanel>();
    BattleWorld::Run(0.1f);
    EXPECT_EQ(tray->BuffList(), std::vector{303});
    tray->DropCard(301, monster.obj->Position());
    // The dropped card must be listed at once and still after 1 second; the check after the loop
    // repeats this at 2.1 seconds.
    for (float flight : {1.0f, 1.1f}) {
        EXPECT_EQ(tray->BuffList(), (std::vector{303, 301})) << "also if the battle ends before it lands";
        EXPECT_EQ(tray->BuffCount(), 2);
        BattleWorld::Run(flight);
    }
    EXPECT_EQ(tray->BuffList(), (std::vector{303, 301}));

    // A tap uses a card; a long press only shows its effect.
    const auto press = [&](float seconds) {
        // Takes the last card in the tray, so 301 is used before 303.
        auto* card = object->GetAllBelow<BuffCardItem>().back();
        card->OnPress(true);
        BattleWorld::Run(seconds);
        // The two presses, 0.4 and 0.1 seconds, lie on either side of the 0.3 at which
        // BuffCardItem shows the effect.
        EXPECT_EQ(tray->buffCardTip->IsActive(), seconds >= 0.3f);
        card->OnPress(false);
        BattleWorld::Run(0.7f);
    };
    press(0.4f);
    EXPECT_EQ(tray->BuffCount(), 2);
    press(0.1f);
    EXPECT_EQ(tray->BuffList(), std::vector{303});
    // Card 301 raises the heroes' attack by 30 percent and must leave the monster alone; card 303,
    // used next, halves the monster's speed.
    EXPECT_FLOAT_EQ(hero.GetAttack(), attack * 1.3f);
    EXPECT_EQ(monster.GetMoveSpeed(), speed);
    press(0.1f);
    EXPECT_EQ(tray->BuffCount(), 0);
    EXPECT_FLOAT_EQ(monster.GetMoveSpeed(), speed / 2);
}

TEST_F(Arena, AFirstCardThatLandsAfterTheFightOpensNoWindow) {
    Templates::Create("_Main");
    Begin(BattleType::PveEndless);
    const AgentMonster& monster = AddMonster();
    auto* tray = Templates::Create("EndlessBuffCardPanel")->Get<EndlessBuffCardPanel>();
    BattleWorld::Run(0.1f);
    tray->DropCard(301, monster.obj->Position());
    // Ends the battle while the card is still on its way. The card must count all the same, but
    // the window for a first card must stay shut.
    battle.End();
    BattleWorld::Run(2.1f);
    EXPECT_EQ(tray->BuffList(), std::vector{301});
    EXPECT_FALSE(UIManager::GetInstance().IsHaveUIComponentByName(NewBuffCardTipPanel::PATH));
}

// As when a battle between players takes the place of this one in the same frame: no reason to crash.
TEST_F(Arena, ACardMayLandJustWhenTheBattleIsGone) {
    Begin(BattleType::PveEndless);
    LostCloisterManager::Instance().lostCloisterData.emplace().buffInfo = {301};
    SceneObject* object = Templates::Create("EndlessBuffCardPanel");
    BattleWorld::Run(0.1f);
    // Calls the use directly, without a press, and clears the battle before the world runs again.
    // Whatever the tray still does for this card happens without a battle, and the card must be
    // gone from the count all the same.
    object->GetAllBelow<BuffCardItem>().back()->useCallBack();
    battle.Clear(true);
    BattleWorld::Run(0.7f);
    EXPECT_EQ(object->Get<EndlessBuffCardPanel>()->BuffCount(), 0);
}

}  // namespace
}  // namespace lordward
