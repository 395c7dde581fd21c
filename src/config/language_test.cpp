/*
 * These tests write small language tables into a test data folder, register them, choose a
 * language and call Init, then read the texts back through LanguageManager or LanguageTool. Store
 * has to run before Init, since SetLanguage loads no texts. The manager is a singleton that
 * outlives each test, so the fixture resets it when a test ends.
 */
#include <gtest/gtest.h>

#include <set>

#include "config/hooks.h"
#include "config/language_manager.h"
#include "config/language_tool.h"
#include "config/vorn_data_config_manager.h"
#include "config/vorn_data_manager.h"
#include "engine/core/log.h"
#include "engine/core/test_data_folder.h"
#include "engine/graphics/text_layout.h"
#include "game_config_language.pb.h"

namespace lordward {
namespace {

// The values 0 to 3 are written into the table's type column as they stand, so reordering the
// names changes what the rows mean.
enum Type { Family, Boy, Girl, Text };

struct Row {
    const char* key;
    Type type;
    const char* text;
};

class LanguageTest : public testing::Test {
  protected:
    LanguageTest() { VornDataConfigManager::GetInstance().Init(); }
    // Kept texts would go on answering GetText(key) in the next test, so they are dropped along
    // with the loaded ones.
    ~LanguageTest() override {
        manager_.StopPreData();
        manager_.SetLanguage("_zh");
        manager_.Clear();
    }

    // Writing the table is only half of it: the name is also added to the config list. Rows keep
    // the order given here, which matters when a key occurs twice.
    static void Store(const std::string& name, std::initializer_list<Row> rows) {
        GameConfigLanguage table;
        for (const Row& row : rows) {
            LanguageEntity* entity = table.add_root();
            entity->set_key(row.key);
            entity->set_type(row.type);
            entity->set_name(row.text);
        }
        VornDataManager::WriteData(name, table, VornDataManager::CONFIG_FILE_FORMAT);
        VornDataConfigManager::GetInstance().AddConfig({name, ""});
    }

    TestDataFolder folder_;
    LanguageManager& manager_ = LanguageManager::GetInstance();
};

TEST_F(LanguageTest, TheFirstTextOfAKeyHolds) {
    // The text holds a backslash and the letter n, which must come out as a real line break, while
    // the backslash in the path must survive.
    Store("GameConfigLanguage_en_1",
          {{"set_success", Text, "Saved\\nfor good"}, {"two_num", Text, "II"}, {"path", Text, "C:\\users"}});
    Store(
        "GameConfigLanguage_en_2",
        {{"set_success", Text, "Done"}, {"level", Text, "Level {0:D2} of {1}"}, {"only_here", Text, "Old"}});
    manager_.SetLanguage("_en");
    manager_.Init();

    EXPECT_EQ(LanguageTool::GetText("Set_Success"), "Saved\nfor good");
    // The manager looks a key up exactly as written; only LanguageTool turns capitals into small
    // letters first.
    EXPECT_EQ(manager_.GetText("Set_Success"), "Set_Success");
    EXPECT_EQ(LanguageTool::GetText("No_Such_Key"), "no_such_key");
    EXPECT_EQ(LanguageTool::GetText("level", 3, "ten"), "Level 03 of ten");
    // One value for two placeholders doesn't fit, so the text comes back with both placeholders
    // still in it.
    EXPECT_EQ(LanguageTool::GetText("level", 3), "Level {0:D2} of {1}");
    // Only the digit 2 has a sign here, so 2, 0, 1, 2 become II, 0, 1, II.
    EXPECT_EQ(manager_.GetNums("2012"), "II01II");
    EXPECT_EQ(manager_.GetText("path"), "C:\\users");

    // The texts must be kept before Init loads the others. Afterwards GetText with a default skips
    // the kept texts and gives "none".
    manager_.UsePreData();
    manager_.SetLanguage("_zh");
    manager_.Init();
    EXPECT_EQ(manager_.GetText("only_here"), "Old");
    EXPECT_EQ(manager_.GetText("only_here", "none"), "none");
}

TEST_F(LanguageTest, ValuesInATextStandAsTheyWereWritten) {
    Store("GameConfigLanguage_en_1", {{"left", Text, "{0} left"}});
    manager_.SetLanguage("_en");
    manager_.Init();
    const auto letters = [](const std::string& text) { return TextLayout(text, {}).Glyphs().size(); };
    // The code has 8 signs, Bob 3 and left 4, which makes 15 without the space. More are allowed
    // because WithoutCodes adds signs of its own. As Coded, only 3 + 4 = 7 remain.
    EXPECT_GE(letters(LanguageTool::GetText("left", std::string("[ff0000]Bob"))), 15u);
    EXPECT_EQ(letters(LanguageTool::GetText("left", Coded{"[ff0000]Bob[-]"})), 7u);
}

TEST_F(LanguageTest, ANumberStaysBehindANameFromRightToLeft) {
    Store("GameConfigLanguage_en_1", {{"score", Text, "{0}: +{1}"}, {"won", Text, "{0} has won {1}"}});
    manager_.SetLanguage("_en");
    manager_.Init();
    const auto number = TextLayout("7", {}).Glyphs().at(0).index;
    for (const char* key : {"score", "won"}) {
        // The glyphs of a line stand in their order from the left.
        const TextLayout layout(LanguageTool::GetText(key, std::string("אבגדהוזחטיך"), 7), {});
        EXPECT_EQ(layout.Glyphs().back().index, number) << key;
    }
}

TEST_F(LanguageTest, AMissingTextIsHeardOnce) {
    Store("GameConfigLanguage_en_1", {{"left", Text, "Left"}});
    manager_.SetLanguage("_en");
    manager_.Init();
    std::vector<std::string> errors;
    // The listener is set after Init, so that only messages from the lookups are collected.
    Log::SetListener([&](Log::Level level, std::string_view line) {
        if (level == Log::Level::Error) errors.emplace_back(line);
    });
    for (int i = 0; i < 2; ++i) LanguageTool::GetText("right");
    manager_.GetText("right", "");
    // The listener refers to the local list of errors, so it has to go before the test returns.
    Log::SetListener(nullptr);
    EXPECT_EQ(errors, std::vector<std::string>{"There is no text of the key right"});
}

TEST_F(LanguageTest, DrawsNamesThatFitTheLord) {
    // With a single name of each kind the random draw has only one possible result. The space
    // between the names belongs to the family name.
    Store("GameConfigLanguage_en_1", {{"f", Family, "Van "}, {"b", Boy, "Aldric"}, {"g", Girl, "Mira"}});
    manager_.SetLanguage("_en");
    manager_.Init();
    EXPECT_EQ(manager_.GetRandomName(SuzerainType::BoySuzerain), "Van Aldric");
    EXPECT_EQ(manager_.GetRandomName(SuzerainType::GirlSuzerain), "Van Mira");
    EXPECT_TRUE((std::set<std::string>{"f", "b", "g"}).contains(manager_.GetRandomSingleName()));
    manager_.Clear();
    EXPECT_EQ(manager_.GetRandomName(SuzerainType::BoySuzerain), "");
}

TEST_F(LanguageTest, ChoosesTheSavedThenTheFixedThenTheDevicesLanguage) {
    setenv("LC_ALL", "zh_TW.UTF-8", 1);
    manager_.FetchLanguage();
    EXPECT_EQ(manager_.GetLanguage(), "tw");
    EXPECT_TRUE(manager_.IsForeignLanguages());

    // The same fixed number gives "zh" or "tw", depending on isSimpleChinese.
    configHooks.fixedLanguage = [] { return std::optional(6); };
    manager_.FetchLanguage();
    EXPECT_EQ(manager_.GetLanguage(), "zh");
    configHooks.isSimpleChinese = [] { return false; };
    manager_.FetchLanguage();
    EXPECT_EQ(manager_.GetLanguage(), "tw");

    // The fixed language is still set here, which shows that the saved one goes before it.
    configHooks.savedLanguage = [] { return std::string("_en"); };
    manager_.FetchLanguage();
    EXPECT_TRUE(manager_.IsEnglish());
    unsetenv("LC_ALL");
}

}  // namespace
}  // namespace lordward
