/*
 * Follows buff cards in an endless battle, from the drop through the flight into the tray to their
 * use. The tests drop and count cards through the hooks of the fight window, which FillHooks must
 * set beforehand, and press them in the tray itself.
 */
#include "battle/battle_test.h"
#include "battle/skills/cards/endless_buff_card_panel.h"
#include "player/player_info.h"

namespace lordward {
namespace {

TEST_F(Arena, BuffCardsFlyIntoTheTrayAndHelpWhereTheyAreUsed) {
    Templates::Create("_Main");
    Begin(BattleType::PveEndless);
    modeHooks.endless.heldCards = [] { return std::vector{303}; };
    EndlessBuffCardPanel::FillHooks(battleHooks.fightWnd);
    const FightWndHooks& hooks = battleHooks.fightWnd;
    PlayerInfo::Instance().firstGetBuffCard = 1;

    const AgentHero& hero = AddHero();
    AgentMonster& monster = AddMonster();
    monster.InitWorlfBossHp(1e6f);
    const float attack = hero.GetAttack(), speed = monster.GetMoveSpeed();
    SceneObject* tray = Templates::Create("EndlessBuffCardPanel");
    BattleWorld::Run(0.1f);
    EXPECT_EQ(hooks.buffCards(), std::vector{303});
    hooks.dropBuffCard(301, monster.obj->Position());
    // Checks right after the drop and again after 1 second; the check behind the loop follows at
    // 2.1 seconds. The card counts all along.
    for (float flight : {1.0f, 1.1f}) {
        EXPECT_EQ(hooks.buffCards(), (std::vector{303, 301})) << "also if the battle ends before it lands";
        EXPECT_EQ(hooks.buffCardCount(), 2);
        BattleWorld::Run(flight);
    }
    EXPECT_EQ(hooks.buffCards(), (std::vector{303, 301}));

    // A tap uses a card; a long press only tells what it does.
    const auto press = [&](float seconds) {
        // The last card, so 301 is used first and 303 after it.
        auto* card = tray->GetAllBelow<BuffCardItem>().back();
        card->OnPress(true);
        BattleWorld::Run(seconds);
        EXPECT_EQ(tray->Get<EndlessBuffCardPanel>()->buffCardTip->IsActive(), seconds >= 0.3f);
        card->OnPress(false);
        BattleWorld::Run(0.7f);
    };
    press(0.4f);
    EXPECT_EQ(hooks.buffCardCount(), 2);
    press(0.1f);
    EXPECT_EQ(hooks.buffCards(), std::vector{303});
    EXPECT_FLOAT_EQ(hero.GetAttack(), attack * 1.3f);
    // Card 301 raises the attack alone; the monster slows down when 303 is used.
    EXPECT_EQ(monster.GetMoveSpeed(), speed);
    press(0.1f);
    EXPECT_EQ(hooks.buffCardCount(), 0);
    EXPECT_FLOAT_EQ(monster.GetMoveSpeed(), speed / 2);
}

TEST_F(Arena, AFirstCardThatLandsAfterTheFightOpensNoWindow) {
    // Static, so that the hook can reach it without a capture, and therefore set anew at each run.
    static bool isExplained;
    isExplained = false;
    Templates::Create("_Main");
    Begin(BattleType::PveEndless);
    modeHooks.endless.showNewCard = [](int) { isExplained = true; };
    EndlessBuffCardPanel::FillHooks(battleHooks.fightWnd);
    const AgentMonster& monster = AddMonster();
    Templates::Create("EndlessBuffCardPanel");
    BattleWorld::Run(0.1f);
    battleHooks.fightWnd.dropBuffCard(301, monster.obj->Position());
    // Ends the fight while the card is still in flight. It must land in the tray all the same, but
    // without its explanation.
    BattleManager::Instance().End();
    BattleWorld::Run(2.1f);
    EXPECT_EQ(battleHooks.fightWnd.buffCards(), std::vector{301});
    EXPECT_FALSE(isExplained);
}

}  // namespace
}  // namespace lordward
