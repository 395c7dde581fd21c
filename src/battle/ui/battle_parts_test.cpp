// The parts of the battle window, each by itself.
#include "battle/battle_test.h"
#include "battle/ui/bars/boss_hp_bar.h"
#include "battle/ui/deployment/deployment_bar.h"
#include "battle/ui/drops/show_gold_manager.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/ui/numbers/harm_wnd_manager.h"
#include "battle/ui/results/battle_statistics.h"
#include "battle/ui/window/collect_counter.h"
#include "battle/ui/window/endless_clock.h"
#include "battle/ui/window/total_damage_box.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "foundation/json_utility.h"

namespace lordward {
namespace {

// Each test gets a fresh fixture, and with it a new "_Main", before its own lines run.
struct BattlePartsTest : Arena {
    BattlePartsTest() { Templates::Create("_Main"); }
    static std::string TextOf(const Ref<Label>& label) { return label->Text(); }
};

// 11 numbers come at once, then one in each frame, and no more than 30 in all.
TEST_F(BattlePartsTest, ManyNumbersComeOneAfterTheOther) {
    for (int i = 0; i < 40; ++i) HarmWndManager::Instance().AddHarm({float(i)});
    const auto& numbers = battle.HpParent()->Children();
    Loop::Step(0.001f);
    EXPECT_EQ(numbers.size(), 11u);
    Loop::Step(0.001f);
    EXPECT_EQ(numbers.size(), 12u);
    // 18 numbers are missing up to 30, so 40 frames are more than enough: the count then shows the
    // limit and not the pace.
    for (int i = 0; i < 40; ++i) Loop::Step(0.001f);
    EXPECT_EQ(numbers.size(), 30u);

    // The limit cuts off a crowd that waits, not the total: with 30 already shown, one more still
    // comes.
    HarmWndManager::Instance().AddHarm({1});
    Loop::Step(0.001f);
    EXPECT_EQ(numbers.size(), 31u) << "a new blow is shown again";
    BattleWorld::Run(2);
    // Numbers that have run their course stay among the children, switched off, which is why the
    // counts above don't fall.
    for (const SceneObject* number : numbers) EXPECT_FALSE(number->IsActive());
}

TEST_F(BattlePartsTest, ABossLosesLayerAfterLayer) {
    AgentMonster& boss = AddMonster(1021);
    boss.curHp = boss.GetMaxHp();  // the health is 11000, in layers of 3000 at most
    BossHpBar* bar = BossHpBar::Create(boss);
    // 11000 / 3000 is rounded up to 4 layers, which makes each of them 2750 and not 3000.
    EXPECT_EQ(TextOf(bar->layers->hpBarNum), "x4");
    // The layer below must keep this colour when it becomes the top one.
    const Color second = bar->layers->hpBg0->GetColor();
    // One whole layer: 8250 is left, exactly three layers, and the fourth is shown empty.
    boss.curHp -= 2750;
    bar->UpdateHpBar();
    EXPECT_EQ(TextOf(bar->layers->hpBarNum), "x4") << "emptied exactly, it stays until the next blow";
    EXPECT_FLOAT_EQ(bar->layers->hpBar1->Fill(), 0);
    // 7700 is left, which is 2.8 layers: the third is on top, filled to 0.8.
    boss.curHp -= 550;
    bar->UpdateHpBar();
    EXPECT_EQ(TextOf(bar->layers->hpBarNum), "x3");
    EXPECT_EQ(bar->layers->hpBar1->GetColor(), second);
    EXPECT_NEAR(bar->layers->hpBar1->Fill(), 0.8f, 0.001f);
    boss.curHp = 10;
    bar->UpdateHpBar();
    EXPECT_FALSE(bar->layers->hpBg0->Owner()->IsActive()) << "nothing lies below the last one";
    // The Ref tells whether the bar still exists after its boss has died; the plain pointer
    // couldn't.
    Ref<BossHpBar> gone = bar;
    boss.curHp = 0;
    bar->UpdateHpBar();
    BattleWorld::Run(0.1f);
    EXPECT_FALSE(gone);
}

// If each shake took the displaced spot of the one before as its centre, the offsets would add up
// over 300 blows. The distance is checked after each frame, so that a drift shows at the blow
// where it passes the limit.
TEST_F(BattlePartsTest, ABossBarKeepsItsPlaceUnderManyBlows) {
    AgentMonster& boss = AddMonster(1021);
    BossHpBar* bar = BossHpBar::Create(boss);
    for (int i = 0; i < 300; ++i) {
        boss.curHp -= 10;
        bar->UpdateHpBar();
        Loop::Step(BattleWorld::frame);
        ASSERT_LE(glm::length(bar->shaken->Owner()->LocalPosition()), 4.01f) << i;
    }
}

TEST_F(BattlePartsTest, OnlyTheLastSkillsDamageAddsUp) {
    auto* window = Templates::Create("FightWnd")->GetBelow<TotalDamageBox>(true);
    window->SetEnemyCount(7, 3, false);
    EXPECT_EQ(TextOf(window->totalDamageValue), "3");
    // From here on the label holds damage instead of the count, and the sum starts at 0: 120 + 80
    // = 200 for the skill 7, without the 3 from before. The 999 belongs to the skill 8 and is left
    // out.
    window->SetEnemyCount(7, 3, true);
    window->TotalDamageTip(7, 120);
    window->TotalDamageTip(8, 999);
    window->TotalDamageTip(7, 80);
    EXPECT_EQ(TextOf(window->totalDamageValue), "200");
    EXPECT_TRUE(window->Owner()->IsActiveSelf());
}

TEST_F(BattlePartsTest, DamageDropsCoins) {
    Begin(BattleType::TrialStory);
    TrialLandManager::Instance().MeanHp = 1000;
    TrialLandManager::Instance().MeanGold = 12.5f;
    ShowGoldManager& gold = ShowGoldManager::Instance();
    // Each full 1000 of damage brings 12 coins, the half being dropped each time: 2500 gives 24,
    // not 25, and leaves 500 over.
    gold.CalculateTrialHurtGold(2500, {});
    EXPECT_EQ(gold.allTrailHurtGold, 24);
    // 500 + 499 is one short of the next 1000. The rest is kept, so a single point more brings the
    // next 12 coins.
    gold.CalculateTrialHurtGold(499, {});
    EXPECT_EQ(gold.allTrailHurtGold, 24);
    gold.CalculateTrialHurtGold(1, {});
    EXPECT_EQ(gold.allTrailHurtGold, 36);
}

TEST_F(BattlePartsTest, TheCounterEndsWithWhatTheTrialHasBrought) {
    Begin(BattleType::TrialStory);
    auto* counter = Templates::Create("FightWnd")->GetBelow<CollectCounter>(true);
    // Reset lets one counter serve for both results, although ShowTotal has closed it to later
    // coins.
    const auto end = [counter](const char* result) {
        counter->Reset();
        counter->SetTrialGlodNum(2900);
        counter->ShowTotal(*ModeView::Current().CollectedTotal(JsonUtility::ToObject(result)));
        counter->SetTrialGlodNum(100);  // these coins were still on their way
        return TextOf(counter->goldNumLab);
    };
    // The total is the number beside type 10001; the 20 of the other type don't count.
    EXPECT_EQ(end(R"({"star":3,"rewardInfo":[{"type":10001,"num":3000},{"type":10012,"num":20}]})"), "3000");
    // Without a reward list the coins are taken. 1200 is less than the 2900 counted so far, so the
    // total replaces the count even when it is lower.
    EXPECT_EQ(end(R"({"star":0,"coin":1200})"), "1200");
}

TEST_F(BattlePartsTest, StrongerHeroesComeFirst) {
    auto hero = [](int id, int power, int level) {
        HeroInfo info;
        info.heroId = id;
        info.battleSword = power;
        info.level = level;
        return info;
    };
    // Strength goes before level, as 900 at level 1 beats 500 at level 9. The other two are the
    // same hero, so that the level alone decides between them.
    const HeroInfo strong = hero(70002, 900, 1), skilled = hero(70003, 500, 9), fresh = hero(70003, 500, 1);
    EXPECT_TRUE(DeploymentBar::CompareTo(strong, skilled));
    EXPECT_TRUE(DeploymentBar::CompareTo(skilled, fresh));
    EXPECT_TRUE(DeploymentBar::CompareTo(hero(70009, 500, 1), fresh)) << "of equal ones the newer";
}

TEST_F(BattlePartsTest, SharesOfTheDamage) {
    Begin(BattleType::PveInstance);
    AddHero(70002).heroHurtVaule = 300;
    AddHero(70003).heroHurtVaule = 700;
    auto* panel = UIComponent::Create<BattleStatisticsController>(BattleStatisticsController::PATH);
    BattleWorld::Run(0.1f);
    EXPECT_EQ(TextOf(panel->battleValueLab), "1000");
    const auto rows = panel->grid->Owner()->GetAllBelow<BattleStatisticsItem>();
    ASSERT_EQ(rows.size(), 2u);
    // 700 of 1000. The hero who was added second is in the first row, so the rows follow the
    // damage and not the order of arrival.
    EXPECT_EQ(TextOf(rows[0]->hurtValueRate), "70%");
    EXPECT_TRUE(rows[0]->mvpObj->IsActive());
    EXPECT_FALSE(rows[1]->mvpObj->IsActive());
}

TEST_F(BattlePartsTest, ABorrowedHeroIsntTakenForThePlayersOwn) {
    AgentHero& borrowed = AddHero(70002);
    borrowed.isAssist = true;
    borrowed.heroHurtVaule = 5;
    // As long as no own hero has this id, the borrowed one is found.
    EXPECT_EQ(battle.agentManager->GetHeroAgentForId(70002), &borrowed);
    const AgentHero& own = AddHero(70002);
    EXPECT_EQ(battle.agentManager->GetHeroAgentForId(70002), &own);
    // The borrowed hero has done 5 damage and still counts here, though the search by id now
    // passes him over.
    EXPECT_TRUE(battle.agentManager->GetTopKingAgent().isAssist);
}

TEST(EndlessClock, TellsMinutesAndSeconds) {
    // Fractions of a second are dropped, not rounded: 75.5 stays at 15 seconds and 5.9 at 5.
    EXPECT_EQ(EndlessClock::GetCountDownText(75.5f), "01:15");
    EXPECT_EQ(EndlessClock::GetCountDownText(5.9f), "00:05");
    EXPECT_EQ(EndlessClock::GetCountDownText(600), "10:00");
}

}  // namespace
}  // namespace lordward
