// The registry of the table files, and the download of the changed ones.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "config/config_file_manager.h"
#include "config/hooks.h"
#include "config/language_manager.h"
#include "config/vorn_data_manager.h"
#include "engine/core/loop.h"
#include "engine/core/scene_object.h"
#include "engine/core/test_data_folder.h"
#include "foundation/json_utility.h"
#include "game_config_config_file.pb.h"
#include "game_config_values.pb.h"

namespace lordward {
namespace {

using testing::ElementsAre;

// Tests the registry and the download against a fake network and a folder of their own. Answer
// replaces the HTTP hook with a prepared list of replies, and Download announces one table as a
// login reply would, starts the routine and steps the loop until it has had time to finish. The
// tests then compare the requested addresses, the stored file and the digest in the registry.
class ConfigFilesTest : public testing::Test {
  protected:
    // The folder member is built before this body runs, so Init already works on the test's
    // folder. It also drops what an earlier test left in the shared registry.
    ConfigFilesTest() { Registry().Init(); }

    static VornDataConfigManager& Registry() { return VornDataConfigManager::GetInstance(); }
    // Works only for names that the registry holds, as GetConfig gives null for others.
    static std::string Digest(const std::string& name) { return Registry().GetConfig(name)->configMD5; }

    // Answers the next requests in turn with a status and a body.
    void Answer(std::vector<std::pair<int, std::string>> answers) {
        configHooks.httpGet = [this, answers](std::string address, BodyReceiver receiver,
                                              HttpAnswer& answer) -> Routine {
            // The number of requests so far picks the answer, so requests_ must be cleared before
            // a second list is set. One request too many makes at() throw.
            const auto [status, body] = answers.at(requests_.size());
            requests_.push_back(address);
            co_await NextFrame();
            // The body comes in pieces of one byte, so a receiver that kept only the last piece
            // would fail.
            for (char c : body) receiver({&c, 1});
            answer.status = status;
        };
    }

    ConfigFileManager* Download(const std::string& name, const std::string& digest) {
        auto* manager = SceneObject::Create("configs")->Add<ConfigFileManager>();
        // This must come before the download: it sets the base address and the announced digest
        // that Store compares with.
        manager->GetDownloadList(JsonUtility::ToObject(
            R"({"notifyList":[{"resCmd":50006,"data":{"downloadUrl":"http://host/cfg/","configs":[
                {"configId":")" +
            name + R"(","configMD5":")" + digest + R"("}]}}]})"));
        manager->StartRoutine(manager->DownLoadConfigFile(name));
        // Each attempt waits at least one frame for its answer, so a single step wouldn't get
        // through three attempts.
        for (int i = 0; i < 10; ++i) Loop::Step(0.1f);
        return manager;
    }

    TestDataFolder folder_;
    std::vector<std::string> requests_;
};

// The file names one table twice: the later digest wins, but the row keeps the place of the first.
// A table that the file doesn't name is still in the registry, with an empty digest.
TEST_F(ConfigFilesTest, TheRegistryIsKeptInItsOrder) {
    GameConfigConfigFile stored;
    for (const char* digest : {"old", "other", "new"}) {
        ConfigFileEntity* row = stored.add_root();
        row->set_configid(digest == std::string("other") ? "GameConfigLanguage_en_1" : "GameConfigHero");
        row->set_configmd5(digest);
    }
    VornDataManager::WriteData("GameConfigConfigFile", stored, VornDataManager::CONFIG_FILE_FORMAT);
    Registry().Init();
    EXPECT_EQ(Digest("GameConfigHero"), "new");
    EXPECT_EQ(Digest("GameConfigItem"), "");

    // Updating an unknown name adds no row, as the count below shows.
    Registry().UpdateConfigMD5("GameConfigNothing", "x");
    ASSERT_TRUE(Registry().Save());
    Registry().Init();
    const auto saved = VornDataManager::LoadExteralData<GameConfigConfigFile>(
        "GameConfigConfigFile", VornDataManager::CONFIG_FILE_FORMAT);
    ASSERT_EQ(saved->root_size(),
              63);  // the two tables that the file names and the 61 that are always in the registry
    EXPECT_EQ(saved->root(0).ConfigId(), "GameConfigHero");
    EXPECT_EQ(saved->root(1).ConfigId(), "GameConfigLanguage_en_1");
}

// Equal digests aren't enough to skip a table: Skill has a damaged file and Model has none, so
// both are listed. Item is sound and Values is the packaged table, so neither is. The Chinese
// table belongs to another language, and the last two entries are no table names.
TEST_F(ConfigFilesTest, ListsWhatTheServerHasInAnotherForm) {
    LanguageManager::GetInstance().SetLanguage("_en");
    for (const char* name : {"GameConfigItem", "GameConfigSkill", "GameConfigModel"}) {
        Registry().AddConfig({name, "aa"});
        // No bytes at all are a valid encoded table without rows, so these files can be read.
        VornDataManager::WriteData(name, std::string(), VornDataManager::CONFIG_FILE_FORMAT);
    }
    const ConfigFileItem packaged = *Registry().GetConfig("GameConfigValues");
    // Written past the data manager, so that the file exists but can't be loaded.
    std::ofstream(VornDataManager::GetConfigWritablePath("GameConfigSkill")) << "damaged";
    std::filesystem::remove(VornDataManager::GetConfigWritablePath("GameConfigModel"));
    auto* manager = SceneObject::Create("configs")->Add<ConfigFileManager>();
    std::vector<std::string> names;
    for (const ConfigFileItem& file : manager->GetDownloadList(JsonUtility::ToObject(R"({"notifyList":[
             {"resCmd":50001,"data":{}},
             {"resCmd":50006,"data":{"downloadUrl":"http://host/","configs":[
                 {"configId":"GameConfigItem","configMD5":"aa"},
                 {"configId":"GameConfigSkill","configMD5":"aa"},
                 {"configId":"GameConfigModel","configMD5":"aa"},
                 {"configId":"GameConfigValues","configMD5":")" + packaged.configMD5 +
                                                                                     R"("},
                 {"configId":"GameConfigHero","configMD5":"AA"},
                 {"configId":"GameConfigUnheardOf","configMD5":""},
                 {"configId":"GameConfigLanguage_zh_1","configMD5":"x"},
                 {"configId":"GameConfigLanguage_en_1","configMD5":"x"},
                 {"configId":"../../etc/passwd","configMD5":"x"},
                 {"configId":"","configMD5":"x"}]}}]})"))) {
        names.push_back(file.configId);
    }
    EXPECT_THAT(names, ElementsAre("GameConfigSkill", "GameConfigModel", "GameConfigHero",
                                   "GameConfigUnheardOf", "GameConfigLanguage_en_1"));
    // A reply without a list of tables means that there is nothing to download.
    EXPECT_TRUE(manager->GetDownloadList(JsonUtility::ToObject(R"({"sc":0})")).empty());
    // The language manager is shared, so "_en" mustn't stay set for the next test.
    LanguageManager::GetInstance().SetLanguage("_zh");
}

// Only one answer is prepared, so the digest must fit at the first attempt. The address has no
// "json/" part because the tables are in their encoded form.
TEST_F(ConfigFilesTest, StoresADownloadedTable) {
    const std::string digest = "97c6023dab0a91a84901ac2e562cdc24";
    GameConfigValues table;
    table.add_root()->set_key("heartRate");
    Answer({{200, table.SerializeAsString()}});
    EXPECT_FALSE(Download("GameConfigValues", digest)->IsError());

    EXPECT_THAT(requests_, ElementsAre("http://host/cfg/GameConfigValues.json"));
    const auto stored = VornDataManager::LoadExteralData<GameConfigValues>(
        "GameConfigValues", VornDataManager::CONFIG_FILE_FORMAT);
    ASSERT_TRUE(stored);
    EXPECT_EQ(stored->root(0).Key(), "heartRate");
    EXPECT_EQ(Digest("GameConfigValues"), digest);
}

// The first two bodies are refused for their digest, and the third is taken because no attempt is
// left. The registry then gets the digest of what was stored, not "new", so the next login sees a
// difference and asks again.
TEST_F(ConfigFilesTest, AnotherTableIsTakenOnlyUntilTheNextLogin) {
    GameConfigValues old;
    old.add_root()->set_key("heartRate");
    Answer({{200, ""}, {200, old.SerializeAsString()}, {200, old.SerializeAsString()}});
    EXPECT_FALSE(Download("GameConfigValues", "new")->IsError());
    EXPECT_EQ(requests_.size(), 3u);
    EXPECT_EQ(Digest("GameConfigValues"), "97c6023dab0a91a84901ac2e562cdc24");

    requests_.clear();
    // An empty body is refused even at the last attempt.
    Answer({{200, ""}, {200, ""}, {200, ""}});
    EXPECT_TRUE(Download("GameConfigValues", "new")->IsError()) << "nothing at all";
}

// The three answers fail in different ways: a status outside 200 to 299, a broken transfer with
// status 0, and a page that can't be parsed as the table. The last attempt doesn't help the page,
// as Store parses the body before it looks at the digest.
TEST_F(ConfigFilesTest, AnotherPageIsNoTable) {
    const std::string before = Digest("GameConfigValues");
    Answer({{500, "Internal Server Error"}, {0, "half of it"}, {200, "<html>Welcome to our hotel</html>"}});
    ConfigFileManager* manager = Download("GameConfigValues", "new");
    EXPECT_TRUE(manager->IsError());
    EXPECT_EQ(requests_.size(), 3u);
    // A failed download leaves neither a file nor a changed digest behind.
    EXPECT_FALSE(std::filesystem::exists(VornDataManager::GetConfigWritablePath("GameConfigValues")));
    EXPECT_EQ(Digest("GameConfigValues"), before);
}

}  // namespace
}  // namespace lordward
