/*
 * Checks the display functions by fixed examples, with item rows and settings that the tests
 * supply themselves. The fixture points uiHooks.itemRow at a map that a test fills, and switches
 * the language to English for its duration. Tables of cases run through one loop, while the tests
 * for frames and buttons reuse one object across several calls to prove that a later state
 * replaces the earlier one.
 */
#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_manager.h"
#include "engine/stage/box_collider.h"
#include "item_entity.pb.h"
#include "ui/display/game_util.h"
#include "ui/interface_test.h"

namespace lordward {
namespace {

using namespace GameUtil;

struct DisplayTest : InterfaceTest {
    // Static, so the hook's lambda reaches it without capturing the fixture; as it outlives a
    // test, the destructor empties it.
    static inline std::map<int, ItemEntity> items;

    DisplayTest() {
        uiHooks.itemRow = [](int id) -> const ItemEntity* { return Find(items, id); };
        LanguageManager::GetInstance().SetLanguage("_en");
    }
    ~DisplayTest() override {
        items.clear();
        // The language is shared state, so it is set back for the tests that follow.
        LanguageManager::GetInstance().SetLanguage("_zh");
    }
};

TEST_F(DisplayTest, NumbersAreShort) {
    // Several cases sit at the limits: 1000000 still appears in full and one more gives "1M";
    // 999999999 still counts in 万 and one more in 亿.
    struct {
        std::string text;
        const char* expected;
    } cases[] = {
        {GetCustomUnit(1'000'000), "1000000"},  {GetCustomUnit(1'000'001), "1M"},
        {GetCustomUnit(2'500'000'000), "2B"},   {Current_CN(99'999), "99999"},
        {Current_CN(123'456), "12万"},          {Current_CN(999'999'999), "100000万"},
        {Current_CN(1'000'000'000), "10亿"},    {GetNumString(9999, 1), "9999"},
        {GetNumString(15'000, 1), "1.5W"},      {GetNumString(20'000, 1), "2W"},
        {GetNumString(230'000'000, 1), "2.3E"}, {GetDiamonToMoney(5), "3"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

TEST_F(DisplayTest, AttributesHaveTheUnitOfTheirKind) {
    struct {
        int kind;
        float value;
        int decimals;
        const char* expected;
    } cases[] = {{14, 50, 1, "5%"},    {2, 0, 2, "0"},        {2, 102.5f, 2, "102.5"},
                 {2, 100, 0, "100"},   {31, 125, 1, "12.5%"}, {19, 30, 0, "30/S"},
                 {2, 1234, 0, "1234"}, {12, 40, 0, "40"},     {101, 5, 0, "5%"}};
    for (const auto& [kind, value, decimals, expected] : cases) {
        EXPECT_EQ(GetAttributeValue(kind, value, decimals), expected);
    }
    EXPECT_EQ(GetAttributeGrowth(5, 37.4f, 37.6f, 0), "+1") << "37 → 38";
    EXPECT_EQ(GetAttributeGrowth(5, 36.6f, 37.4f, 0), "") << "37 → 37";
    EXPECT_EQ(GetAttributeGrowth(31, 125, 150, 1), "+2.5%");
    // A floating-point first argument picks the overload that calculates; with 200 as an int the
    // call would make a text.
    EXPECT_EQ(GetAttributeValue(200.0f, 102, 5), 10);
    EXPECT_EQ(GetAttributeValue(200.0f, 12, 50), 10);
    EXPECT_EQ(GetAttributeValue(200.0f, 2, 5), 205);
    EXPECT_EQ(GetIntensifyValue(2, 0), "");
    EXPECT_EQ(GetAttributeByName("DamageReduce"), 11);
}

TEST_F(DisplayTest, StarsChangeTheirColourFromSixOn) {
    EXPECT_EQ(GetStarString(3), "hxx|hxx|hxx|");
    // Seven stars are five entries, of which 7 - 5 = 2 have changed, and those come first.
    EXPECT_EQ(GetStarString(7), "xx|xx|hxx|hxx|hxx|");
    EXPECT_EQ(GetStarString(11), "redxx|xx|xx|xx|xx|");
    EXPECT_EQ(GetStarString(25), "yredxx|yredxx|yredxx|yredxx|yredxx|");
    EXPECT_EQ(GetStarString(-1), "");
}

TEST_F(DisplayTest, AFrameKeepsItsFootprintWhenFragmentsComeAndGo) {
    items[1].set_type(17);
    items[1].set_quality(4);
    items[2].set_quality(0);
    auto* frame = SceneObject::Create("frame")->Add<Sprite>();
    frame->SetSize({102, 102});
    SetItemQualityBgById(frame, 3);
    EXPECT_EQ(frame->SpriteName(), "") << "an unknown item";
    SetItemQualityBgById(frame, 1);
    EXPECT_EQ(frame->Size(), Vector2(96, 134));
    EXPECT_NEAR(frame->Owner()->LocalEuler().z, 45, 0.01);
    // The same sprite has just shown the turned and resized frame, so this checks that an ordinary
    // item gets the first size back.
    SetItemQualityBgById(frame, 2);
    EXPECT_EQ(frame->Size(), Vector2(102, 102));
    EXPECT_EQ(frame->SpriteName(), "ty_pz");
}

TEST_F(DisplayTest, EquipmentFollowsItsOccupation) {
    EXPECT_EQ(GetEquipMaterial(2, 2), EquipMaterial::lightArmour);
    EXPECT_EQ(GetEquipMaterial(3, 2), EquipMaterial::lockingNail);
    EXPECT_EQ(GetEquipMaterial(124), EquipMaterial::dagger);
    EXPECT_EQ(GetEquipMaterial(25), EquipMaterial::heavyArmor);
    EXPECT_TRUE(IsMasterTypeEqual(EquipMaterial::sword, EquipMaterial::archer));
    EXPECT_FALSE(IsMasterTypeEqual(EquipMaterial::sword, EquipMaterial::skinNail));
}

TEST_F(DisplayTest, AGreyButtonTakesNoTapsAndKeepsItsItemIcon) {
    SceneObject* button = Templates::Create("ControlsDemo")->Descendant("greyBtn");
    // The icon hangs below the button, so SetButtonState meets it and has to pass over it because
    // of its atlas.
    auto* icon = SceneObject::Create("icon", button)->Add<Sprite>();
    icon->SetSprite("ItemAtlas", "item_10000");
    SetButtonState(button, 1, true);
    EXPECT_EQ(button->Get<Sprite>()->GetLook(), Look::Grey);
    EXPECT_EQ(icon->Atlas(), "ItemAtlas");
    EXPECT_FALSE(button->Get<BoxCollider>()->IsEnabled());
    SetButtonState(button, 1, false);
    EXPECT_EQ(button->Get<Sprite>()->GetLook(), Look::Normal);
    EXPECT_TRUE(button->Get<BoxCollider>()->IsEnabled());
}

TEST_F(DisplayTest, BattlePowerWeighsAttributes) {
    GlobalConfig& config = GlobalConfig::Instance();
    BattlePropList weights;
    auto* attack = weights.Add();
    attack->set_attr(BaseEntity::Attack);
    attack->set_value(1.5f);
    config.battleSworldAttrParam.Swap(&weights);
    config.battleSworldBaseParam = 100;
    // 200 * 1.5 = 300; kind 3 has no weight and does not count.
    EXPECT_EQ(GetBattleSword({{2, 200.0f}, {3, 999.0f}}, false), 300);
    EXPECT_EQ(GetBattleSword({{2, 200.0f}}, true), 200);
    EXPECT_EQ(GetBattleSword(std::map<int, float>(), true), -100);
    config.mineNumberAddition = {{10, 5}, {50, 7}, {100, 9}};
    EXPECT_EQ(GetMineAddtion(5), 0);
    // 99 has reached the step at 50 but not the one at 100.
    EXPECT_EQ(GetMineAddtion(99), 7);
    EXPECT_EQ(GetMineAddtion(100), 9);
    // The weights went into the shared GlobalConfig. EXPECT checks go on after a failure, so this
    // line is reached even then and keeps them from later tests.
    GlobalConfig::Dispose();
}

TEST_F(DisplayTest, TextsAreFoundBetweenMarks) {
    EXPECT_EQ(ExtractStringBetweenBeginAndEnd("[url=a]x[/url] [url=b]", "\\[url=", "\\]"),
              (std::vector<std::string>{"a", "b"}));
    // A beginning without an end gives nothing.
    EXPECT_TRUE(ExtractStringBetweenBeginAndEnd("(", "\\(", "\\)").empty());
}

}  // namespace
}  // namespace lordward
