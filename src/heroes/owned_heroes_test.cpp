/*
 * Checks the heroes a player owns, from the data the server sends up to the windows that show
 * them. The tests fill HeroManager from JSON and the bag through Hold, replace a config table with
 * a few rows where exact numbers matter, and then read the result from a hero, a manager or the
 * labels of a window. The managers are shared instances, so order counts: a table must be given
 * before SkillManager::Init reads it, and a hero must be loaded before Update can change him.
 */
#include <gmock/gmock.h>

#include "config/load_table.h"
#include "game_config_grade.pb.h"
#include "game_config_hero_level.pb.h"
#include "game_config_skill.pb.h"
#include "game_config_skill_level.pb.h"
#include "heroes/hero_comments.h"
#include "heroes/hero_item_ctrl.h"
#include "heroes/skill_manager.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "heroes/ui/hero_detail_panel_ctrl.h"
#include "heroes/ui/hero_detail_talent_ctrl.h"
#include "heroes/ui/hero_list_panel_ctrl.h"
#include "heroes/ui/owned_hero.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_test.h"
#include "ui/controls/step_row.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/items/item_cell.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/navigation/wnd_type.h"
#include "ui/panels/wnd_panel.h"

namespace lordward {
namespace {

using testing::ElementsAre;
using testing::Pair;

// The constructor reads the skill tables as they stand before the test's body runs. A test that
// gives its own GameConfigSkillLevel rows must therefore call Init again, or SkillManager goes on
// answering from the rows it read here.
struct OwnedHeroesTest : PlayerTest {
    OwnedHeroesTest() { SkillManager::Instance().Init(); }
    ~OwnedHeroesTest() override { SkillManager::Dispose(); }

    static HeroManager& Heroes() { return HeroManager::Instance(); }
    // Dereferences the result without a check, so the hero must have been loaded before.
    static const HeroInfo& Hero(int id) { return *Heroes().GetHeroInfoById(id); }
    // Sends an update as a push of the server does.
    static void Update(const std::string& hero) {
        // Hero hands out a const reference while Refresh changes the hero in place, hence the
        // cast. The id comes from the same JSON, which must name a hero who is already loaded.
        const_cast<HeroInfo&>(Hero(Json(hero).Get("heroId").GetInt())).Refresh(Json(hero));
    }
    // Sets the number rather than adding to it. The rows of cases below rely on that: as a sum, 99
    // and then 250 coins would already pay for a cost of 300.
    static void Hold(int item, int num) { Bag().AddBagInfo(item, num); }
};

TEST_F(OwnedHeroesTest, AWayToAHeroIsOpenUntilThePlayerHasHim) {
    Heroes().InitHeroInfo(Json(R"([{"heroId":70001}])"));
    const auto& isOpen = GotoFucManager::Registered().checks.at(WndType::Hero);
    EXPECT_TRUE(isOpen({70002}, false));
    EXPECT_FALSE(isOpen({70001}, false));
    // No hero is loaded under id 0 either, yet the way stays shut: 0 counts as no hero at all, not
    // as one who is still missing.
    EXPECT_FALSE(isOpen({0}, false));
}

TEST_F(OwnedHeroesTest, AnUpdateChangesOnlyWhatItNames) {
    Heroes().InitHeroInfo(Json(R"([{"heroId":70001,"level":3,"battleSword":100,"isNew":0,
        "battleProp":[{"attr":1,"value":50},{"attr":2,"value":7}],
        "skillMap":{"10003":{"skillId":10003,"level":2,"artifactLevel":1}}}])"));
    // A copy by value; the checks at the end make sure that the updates don't reach it.
    const HeroInfo before = Hero(70001);
    std::vector<int> levels, powers;
    Hero(70001).onLevelChange.Add([&](int level) { levels.push_back(level); });
    Heroes().powerDel.Set([&](int now, int old) { powers = {now, old}; });

    Update(R"({"heroId":70001,"level":4,"battleSword":120,"battleProp":[{"attr":1,"value":60}]})");
    // Repeats level 4, so the level event must not fire a second time, and leaves out battleSword,
    // so 120 and 100 remain the last pair reported.
    Update(R"({"heroId":70001,"level":4,"isNew":1})");
    EXPECT_THAT(levels, ElementsAre(4));
    EXPECT_THAT(powers, ElementsAre(120, 100));
    EXPECT_FLOAT_EQ(Hero(70001).GetAttrValue(1), 60);
    // A new battleProp replaces the whole list: attribute 2 isn't in it and falls from 7 to 0
    // instead of keeping its value.
    EXPECT_FLOAT_EQ(Hero(70001).GetAttrValue(2), 0);
    // Level 2 plus artifactLevel 1 gives 3. Neither update names skillMap, so the skill is still
    // there.
    EXPECT_EQ(Hero(70001).GetSkillLevel(10003, true), 3);
    // The flag is the reverse of the server's number: 0 made the hero new, and 1 ends that.
    EXPECT_FALSE(Hero(70001).isNew);
    // An empty array in place of the object must not wipe out the count of 3 that was read just
    // before.
    for (const char* exchanged : {R"({"80001":3})", "[]"}) Heroes().LoadExchangeInfo(Json(exchanged));
    EXPECT_EQ(Heroes().GetExchangeCount(80001), 3);

    EXPECT_EQ(before.level, 3);
    EXPECT_FLOAT_EQ(before.GetAttrValue(2), 7);
    EXPECT_TRUE(before.isNew);
}

TEST_F(OwnedHeroesTest, AsFarAsTheBagAndThePlayersLevelReach) {
    // From level 1 the costs add up to 100 coins for level 2, 300 and one stone for level 3, and
    // 301 for level 4.
    GiveTable<GameConfigHeroLevel>(
        "root { level: 1 } root { level: 2 costInfo { type: 10001 num: 100 } }"
        "root { level: 3 costInfo { type: 10001 num: 200 } costInfo { type: 11001 num: 1 } }"
        "root { level: 4 costInfo { type: 10001 num: 1 } }");
    LoadTables();
    // With 250 coins the sum of 300 is out of reach, so the jump ends at level 2 for 100. If even
    // the first step can't be paid, reached is 0 but the cost still names that step's 100. The
    // player's level limits the hero's: at level 3 the jump stops at 300 coins, and at level 1
    // both results are 0.
    struct {
        int playerLevel, coins, stones, reached, cost;
    } cases[] = {{4, 99, 9, 0, 100},  {4, 250, 9, 2, 100}, {4, 500, 0, 2, 100},
                 {4, 500, 1, 4, 301}, {3, 500, 1, 3, 300}, {1, 500, 1, 0, 0}};
    for (const auto& row : cases) {
        Player().SetLevel(row.playerLevel);
        Hold(10001, row.coins);
        Hold(11001, row.stones);
        auto jump = Heroes().GetHeroLevelConfigByMaxLevel(1);
        EXPECT_EQ(jump.level, row.reached) << row.coins;
        EXPECT_EQ(jump.costs[10001], row.cost) << row.coins;
    }
}

TEST_F(OwnedHeroesTest, ATalentHasARedDotWhenItCanBeRaised) {
    GiveTable<GameConfigSkillLevel>(
        "root { skillId: 5 level: 1 unlockGrade: 1 } "
        "root { skillId: 5 level: 2 unlockGrade: 2 unlockLevel: 3 costInfo { type: 10001 num: 10 } }"
        "root { skillId: 5 level: 3 unlockGrade: 2 unlockLevel: 3 costInfo { type: 10001 num: 20 } }"
        "root { skillId: 5 level: 4 unlockGrade: 3 unlockLevel: 3 costInfo { type: 10001 num: 20 } }");
    // Reads the rows just given, since the fixture's own Init ran before them.
    SkillManager::Instance().Init();
    // Grade 2 unlocks levels 2 and 3. With 0 or 1 learnt, level 3 is more than one step away, so 2
    // is chosen; with 2 learnt it is 3, and with 4 learnt, beyond both, the last one remains.
    for (const auto& [learnt, next] : {std::pair(0, 2), {1, 2}, {2, 3}, {4, 3}}) {
        EXPECT_EQ(SkillManager::Instance().GetSkillLevelConfig(5, 2, learnt)->Level(), next) << learnt;
    }
    Player().SetLevel(7);  // from this level on there are talents
    // In these rows ofFirst answers for the step to level 2, which grade 2 unlocks, and ofSecond
    // for the step to level 4, which needs grade 3. So {3, 3, 0, 99} lights the second alone:
    // level 4 comes next and its 20 coins are there.
    struct {
        int grade, learnt, awakenings, coins;
        bool ofFirst, ofSecond;
    } cases[] = {
        {2, 1, 0, 10, true, false},   // the next level costs 10
        {2, 1, 0, 9, false, false},   //
        {2, 2, 0, 10, false, false},  // and the one after that 20
        {1, 1, 0, 99, false, false},  // the hero's grade is too low
        {3, 1, 0, 99, true, false},   // one level after the other
        {3, 3, 0, 99, false, true},   //
        {3, 4, 0, 99, false, false},  // nothing left to learn
        {3, 4, 1, 0, true, true},     // except to awaken the talent
    };
    for (const auto& row : cases) {
        Hold(10001, row.coins);
        JsonValue skill, skills, hero;
        skill.Add("skillId", 5).Add("level", row.learnt);
        skills.Add("5", skill);
        hero.Add("heroId", 70001).Add("grade", row.grade).Add("awakenValue", row.awakenings);
        hero.Add("skillMap", skills);
        // Built apart from HeroManager, so each row starts with a fresh hero, while the bag and
        // the player's level come from the shared managers.
        const HeroInfo info(hero);
        EXPECT_EQ(info.GetRedStatus(5, 0, 1), row.ofFirst) << row.grade << row.learnt << row.coins;
        EXPECT_EQ(info.GetRedStatus(5, 0, 2), row.ofSecond) << row.grade << row.learnt << row.coins;
    }
}

TEST_F(OwnedHeroesTest, ATalentTellsWhatItDoesNowAndAtItsNextLevel) {
    // Level 3 has the grade 99, which GetSkillMaxLevelById leaves out of the levels that grades
    // unlock. Its text is expected once the talent is awakened, although the learnt level is still
    // 1.
    GiveTable<GameConfigSkillLevel>(
        "root { skillId: 5 level: 1 unlockGrade: 2 desc: 'effect0' } "
        "root { skillId: 5 level: 2 unlockGrade: 3 desc: 'of another grade' } "
        "root { skillId: 5 level: 3 unlockGrade: 99 desc: 'effect1' }");
    SkillManager& skills = SkillManager::Instance();
    skills.Init();
    // The digit is both the awaken value in the JSON and the end of the expected text, so one
    // string drives the input and the check.
    for (const std::string awaken : {"0", "1"}) {
        Heroes().InitHeroInfo(
            Json(R"([{"heroId":70001,"skillMap":{"5":{"skillId":5,"level":1,"awaken":)" + awaken + "}}}]"));
        // Grade 1 selects the rows whose unlockGrade is 2, here level 1 alone. The last argument,
        // 0, isn't this skill's id, so that first level isn't removed.
        const auto* window = HeroDetailTalentCtrl::Create(
            70001, 5, 1, skills.GetSkillLevelConfigById(5, 1, 0), nullptr, nullptr);
        Run(0.1f);
        EXPECT_EQ(window->currDesc->Text(), "effect" + awaken);
        if (awaken == "0") EXPECT_EQ(window->nextDesc->Text(), "of another grade");
    }
}

TEST_F(OwnedHeroesTest, BeyondTheLastRankEverySlotIsFilled) {
    const HeroInfo usual(Json(R"({"heroId":70001,"grade":1,"gradeStep":0})"));
    const HeroInfo beyond(Json(R"({"heroId":70001,"grade":5,"gradeStep":5})"));
    EXPECT_FALSE(usual.HasAllRanks());
    EXPECT_TRUE(beyond.HasAllRanks());
    EXPECT_EQ(beyond.GetShownHeraldry().size(), 4u);
    EXPECT_TRUE(beyond.GetCurrGradeHeraldry().empty()) << "there is nothing to inlay";
}

TEST_F(OwnedHeroesTest, EveryLevelOfASkillBringsSomething) {
    // Takes the row by value, so that clearing fields leaves the table untouched. Without level,
    // cost, conditions and text, two levels that do the same serialise to the same string.
    const auto effect = [](SkillLevelEntity row) {
        row.clear_level();
        row.clear_costinfo();
        row.clear_unlockgrade();
        row.clear_unlocklevel();
        row.clear_desc();
        return row.SerializeAsString();
    };
    for (const SkillLevelEntity& row : LoadTable<GameConfigSkillLevel>().root()) {
        // This overload looks up an exact level and gives null below a skill's first one, which
        // has nothing to be compared with.
        const auto* before = SkillManager::Instance().GetSkillLevelConfig(row.SkillId(), row.Level() - 1);
        if (before)
            EXPECT_TRUE(effect(row) != effect(*before)) << row.SkillId() << " at level " << row.Level();
    }
}

TEST_F(OwnedHeroesTest, EquipmentTalentsStrengthenTheirMaterial) {
    GiveTable<GameConfigSkillLevel>(
        "root { skillId: 5 level: 1 talentType: 4 unlockGrade: 4 addBattleProp { attr: WeaponResource1 "
        "value: "
        "12.9 } } root { skillId: 6 level: 1 talentType: 4 addBattleProp { attr: 125 value: 5 } }");
    SkillManager::Instance().Init();
    const HeroInfo hero(Json(R"({"heroId":70001,"skillMap":{
        "5":{"skillId":5,"level":1},"6":{"skillId":6,"level":1}}})"));
    using enum GameUtil::EquipMaterial;
    // Sends one piece of the given material, with 200 health, through GetEquipValues together with
    // the hero's mastery of it, and returns the resulting health.
    const auto value = [&](GameUtil::EquipMaterial material) {
        EquipEntity piece;
        piece.set_material(static_cast<int>(material));
        auto* health = piece.add_basebattleprop();
        health->set_attr(BaseEntity::MaxHp);
        health->set_value(200);
        return GetEquipValues({&piece, 1, nullptr, nullptr, hero.GetMasterOf(piece)})
            .total[BaseEntity::MaxHp];
    };
    // The 12.9 of skill 5 adds 12 to the sword, without the fraction, while the 5 of skill 6 adds
    // 10 to the armour, as much as 5 percent of 200. The wand gains nothing.
    EXPECT_FLOAT_EQ(value(sword), 212);
    EXPECT_FLOAT_EQ(value(heavyArmor), 210);
    EXPECT_FLOAT_EQ(value(wand), 200);
    EXPECT_TRUE(hero.IsMasterStady(wand)) << "a weapon, as the sword";
    // The number is matched with a grade, not with a skill's id: skill 5 has unlockGrade 4, so 4
    // is true, and 5 is false although the hero knows skill 5.
    EXPECT_TRUE(hero.IsLockGradSkill(4));
    EXPECT_FALSE(hero.IsLockGradSkill(5));
}

// The prize of a wheel must not be shown while the wheel is still turning.
TEST_F(OwnedHeroesTest, ANewHeroCanBeHeldBack) {
    // The pushes below are found by their command number, so the commands must be registered
    // before the first one comes.
    NetCmdManager::Instance().InitCmd();
    std::vector<int> told;
    Heroes().newHeroDel.Set([&](int id, bool) { told.push_back(id); });
    // The doubled braces are escapes of FormatText and come out as single ones, while {0} becomes
    // the id. The push travels in the notifyList of an ordinary answer.
    const auto come = [](int id) {
        const std::string push = FormatText(R"({{"resCmd":50302,"data":{{"heroId":{0}}}}})", id);
        NetReceiveManager::Instance().HandleNormalCommand(Json(R"({"sc":0,"notifyList":[)" + push + "]}"),
                                                          true);
    };
    SceneObject *wheel = SceneObject::Create("wheel"), *altar = SceneObject::Create("altar");
    // Bind ties the rule to the life of the object, so it lapses once the wheel is destroyed.
    Heroes().newHeroRules.push_back(Bind(wheel, [] { return HeroManager::NewHero::Hold; }));
    come(70001);
    // Both rules now apply to the second hero, and Hide outweighs Hold.
    Heroes().newHeroRules.push_back(Bind(altar, [] { return HeroManager::NewHero::Hide; }));
    come(70002);
    altar->DestroyNow();
    EXPECT_TRUE(told.empty());
    wheel->DestroyNow();
    // Announces 70001, who came under the wheel's rule alone. What counts is the rules at a hero's
    // arrival: the end of the altar doesn't turn 70002 into a held hero.
    Heroes().ShowHeldHeroes();
    EXPECT_THAT(told, ElementsAre(70001));
    NetCmdManager::Instance().Clear();
}

TEST_F(OwnedHeroesTest, NobodyPaysUnknowinglyForAHeroWhomHeOwns) {
    Heroes().InitHeroInfo(Json(R"([{"heroId":70001}])"));
    int bought = 0;
    const auto buy = [&] { ++bought; };
    BuyKnowingly({{70002, 1}}, buy);
    EXPECT_EQ(bought, 1);
    // The hero stands second in the list, so looking at its first item isn't enough. The purchase
    // has to wait for the answer, and the count stays at 1.
    BuyKnowingly({{KnapsackType::Diamond, 60}, {70001, 1}}, buy);
    EXPECT_EQ(bought, 1);
    // The cast gives null if something else is on top, and ASSERT_TRUE then ends the test before
    // the click uses the pointer.
    const auto* question = dynamic_cast<ConfirmDlg*>(UIManager::GetInstance().PeakUIComponent());
    ASSERT_TRUE(question);
    Touch::Click(question->confirmBtn_);
    EXPECT_EQ(bought, 2);
}

TEST_F(OwnedHeroesTest, AStepPromisesTheFragmentsOfAHeroWhomHeOwns) {
    Heroes().InitHeroInfo(Json(R"([{"heroId":70001}])"));
    auto* step = ResourceManager::Instance()
                     .Create("SingleRechargeObj", Open("panel")->Owner())
                     ->GetBelow<StepRow>(true);
    const auto promised = [&](StepRow::State state, int hero) {
        step->Show("", state, 0, 1, {{hero, 1}}, nullptr);
        const auto* cell = step->rewards->Owner()->GetBelow<ItemCell>(true);
        return std::pair(cell->ItemType(), cell->ItemNum());
    };
    // For a hero the player has, a waiting step shows item 7001 in the number that
    // GetDebrisInstead gives; a step already taken keeps showing the hero.
    EXPECT_THAT(promised(StepRow::Waiting, 70001), Pair(7001, Heroes().GetDebrisInstead(70001)));
    EXPECT_THAT(promised(StepRow::Waiting, 70002), Pair(70002, 1));
    EXPECT_THAT(promised(StepRow::Taken, 70001), Pair(70001, 1)) << "he may have come by it";
}

TEST_F(OwnedHeroesTest, ACellMarksHeroesWhoAreGoodEnough) {
    Heroes().InitHeroInfo(Json(R"([{"heroId":70001,"level":5,"grade":2,"starLevel":3}])"));
    HeroItemCtrl& cell = HeroItemCtrl::Create(Open("panel")->Owner());
    // The mark needs an owned hero whose level, grade and star reach what the cell asks. Equal is
    // enough, as 5, 2 and 3 in the first row show, while grade 3 or star 4 is more than he has. An
    // active cell goes unmarked even if he is good enough.
    struct {
        int hero, level, grade, star;
        bool isActive, isMarked;
    } cases[] = {{70001, 5, 2, 3, false, true},  {70001, 0, 2, 1, false, true},
                 {70001, 5, 3, 3, false, false}, {70001, 5, 2, 4, false, false},
                 {70002, 1, 1, 1, false, false}, {70001, 5, 2, 3, true, false}};
    // One cell serves every row, so the third row also checks that the mark of the second is taken
    // away.
    for (const auto& row : cases) {
        cell.SetInfo(row.hero, row.level, row.grade, row.star, 1);
        cell.SetActiveStatus(row.isActive);
        EXPECT_EQ(cell.hsaObj->IsActiveSelf(), row.isMarked)
            << row.hero << row.level << row.grade << row.star;
    }
}

TEST_F(OwnedHeroesTest, TheNoteShowsWhatHasGrown) {
    const std::map<int, float> old{{1, 100}, {2, 50}, {3, 7}}, now{{1, 130}, {2, 50.4f}, {4, 5}};
    GrowShowTipsCtr::CreateByAttr("", old, now);
    const std::string text = Panels().Owner()->GetBelow<GrowShowTipsCtr>()->text->Text();
    // Attribute 1 grows by 30, and attribute 4, absent before, counts from 0 and gives 5. The 0.4
    // of attribute 2 is left out, as is attribute 3, which is gone. After +30 the pattern allows
    // just one more plus sign.
    EXPECT_THAT(text, testing::ContainsRegex("[+]30[^+]+[+]5[^+]+$"));
}

TEST_F(OwnedHeroesTest, LikedCommentsComeFirstThenNewOnes) {
    GlobalConfig::Instance().heroCommentTopCount = 2;
    GlobalConfig::Instance().heroCommentMaxCount = 4;
    GlobalConfig::Instance().heroCommentIndex = 60;
    std::vector<HeroCommentInfo> comments;
    // Two places go by likes: 5000000 comes first, and of the two with 8 the newer wins, 120
    // minutes against 600. The rest follow by age, 0 and then 119 minutes, and the limit of four
    // cuts off "liked long ago".
    const std::tuple<const char*, int, int> given[] = {{"liked long ago", 8, 600},
                                                       {"liked", 8, 120},
                                                       {"new", 0, 0},
                                                       {"newer than the liked", 1, 119},
                                                       {"liked by all", 5000000, 1}};
    for (const auto& [uuid, likes, minutesAgo] : given) {
        comments.emplace_back();
        comments.back().uuid = uuid;
        comments.back().likeCount = likes;
        comments.back().time = now - 60 * minutesAgo;
    }
    std::vector<std::string> order;
    for (const HeroCommentInfo& comment : InOrder(comments, now)) order.push_back(comment.uuid);
    EXPECT_THAT(order, ElementsAre("liked by all", "liked", "new", "newer than the liked"));
}

TEST_F(OwnedHeroesTest, TheListShowsThoseToRecruitThenTheStrongest) {
    // With 60 of item 7015, hero 70015 heads the list, before the owned heroes; 59 of item 7018
    // don't bring 70018 into it.
    Hold(7015, 60);
    Hold(7018, 59);
    Heroes().InitHeroInfo(Json(R"([{"heroId":70001,"battleSword":10},{"heroId":70002,"battleSword":30},
        {"heroId":70003,"battleSword":20}])"));
    auto* list = HeroListPanelCtrl::Create();
    Run(0.5f);
    const auto cards = [&] {
        std::vector<std::string> names;
        for (const SceneObject* card : list->endList->containerObj->Children()) names.push_back(card->Name());
        return names;
    };
    EXPECT_THAT(cards(), ElementsAre("70015", "70002", "70003", "70001"));
    // Counts the three owned heroes but not the one who can be recruited, although his card is in
    // the list.
    EXPECT_EQ(list->ownNumLab->Text(), "3/24");
    list->senlinTog->SetValue(true);
    EXPECT_THAT(cards(), ElementsAre("70003"));
    EXPECT_EQ(list->ownNumLab->Text(), "1/4");
}

TEST_F(OwnedHeroesTest, TheWindowFollowsItsHeroAndLeadsToTheOthers) {
    Heroes().InitHeroInfo(Json(R"([{"heroId":70001,"battleSword":10,"level":1},
        {"heroId":70002,"battleSword":30,"level":2}])"));
    auto* window = HeroDetailPanelCtrl::Create(70001, HeroDetailPanelCtrl::Star);
    Run(0.5f);
    EXPECT_TRUE(window->tabs[1]->Value());
    Update(R"({"heroId":70001,"battleSword":44,"level":5})");
    // Update changes the hero directly, past the network code, so onData is raised by hand to make
    // the window draw the new values.
    NetReceiveManager::Instance().onData();
    Run(0.1f);
    EXPECT_EQ(window->powerVal->Text(), "44");
    EXPECT_EQ(window->levelAndTitle->Text(), "Lv.5");

    window->LookFor(70015);
    EXPECT_FALSE(window->tabs[1]->Owner()->IsActive()) << "he isn't the player's";
    EXPECT_EQ(window->levelAndTitle->Text(), "");
    EXPECT_FALSE(window->nextPage->IsActive()) << "he has no neighbours here";
    // Closing leads back to 70001 instead of ending the window, and to tabs[4] rather than to
    // tabs[1], where the window was opened.
    TouchListener::Of(Panels().Owner()->GetBelow<WndPanel>()->closeBtn).OnClick();
    EXPECT_TRUE(window->tabs[4]->Value()) << "back to the bond";
    EXPECT_EQ(window->levelAndTitle->Text(), "Lv.5");
    TouchListener::Of(window->nextPage).OnClick();
    EXPECT_EQ(window->levelAndTitle->Text(), "Lv.2");
    window->Owner()->DestroyNow();
    // Changes the level once more after the window is gone. Nothing is left to compare: the test
    // passes if no handler touches the destroyed window.
    Update(R"({"heroId":70001,"level":6})");
}

}  // namespace
}  // namespace lordward
