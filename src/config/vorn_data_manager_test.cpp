/*
 * Checks how game data is stored and read back: as encrypted base64 text in release builds and as
 * plain bytes in debug builds. The fixture gives a test its data folder and, by its parameter, one
 * of the two modes; the tests then write through the manager, read back, and look at or damage the
 * file itself in between. The table tests also follow the order of sources, where a downloaded
 * table comes before the packaged one, and the cache that LoadTable keeps.
 */
#include "config/vorn_data_manager.h"

#include <gtest/gtest.h>
#include <sys/stat.h>

#include <fstream>
#include <iterator>

#include "config/hooks.h"
#include "config/load_table.h"
#include "engine/core/test_data_folder.h"
#include "foundation/json_utility.h"
#include "game_config_item.pb.h"
#include "game_config_values.pb.h"

namespace lordward {
namespace {

using Manager = VornDataManager;
constexpr auto logs = Manager::DATA_LOG_FORMAT;
constexpr auto tables = Manager::CONFIG_FILE_FORMAT;

class DataManagerTest : public testing::TestWithParam<bool> {
  protected:
    DataManagerTest() {
        if (GetParam()) configHooks.isDebugMode = [] { return true; };
    }

    static std::string FileText(const std::string& path) {
        std::ifstream file(path, std::ios::binary);
        return {std::istreambuf_iterator<char>(file), {}};
    }

    TestDataFolder folder_;
};

INSTANTIATE_TEST_SUITE_P(Builds, DataManagerTest, testing::Bool(),
                         [](const auto& info) { return info.param ? "Debug" : "Release"; });

TEST_P(DataManagerTest, ReadsWhatItWrote) {
    // Lengths around the ends of cipher blocks, base64 groups and the pieces that files are read in.
    for (std::size_t size : {0, 1, 7, 8, 9, 23, 24, 49151, 65536, 200000}) {
        std::string text(size, '\0');
        // i * 7 runs through the 256 byte values, zero included, and i / 256 shifts each further
        // run by one: byte 0 is 0 and byte 256 is 1. A lost or repeated run therefore changes the
        // text.
        for (std::size_t i = 0; i < size; ++i) text[i] = static_cast<char>(i * 7 + i / 256);
        ASSERT_TRUE(Manager::WriteData("Notes", text, logs));
        ASSERT_EQ(Manager::LoadText("Notes", logs), text) << size;
    }

    GameConfigValues record;
    record.add_root()->set_key("heartRate");
    ASSERT_TRUE(Manager::WriteData("Values", record, logs));
    const auto read = Manager::LoadExteralData<GameConfigValues>("Values", logs);
    ASSERT_TRUE(read);
    EXPECT_EQ(read->SerializeAsString(), record.SerializeAsString());

    ASSERT_TRUE(Manager::WriteData("Notice", JsonUtility::ToObject(R"({"id":[1,2]})"), logs));
    EXPECT_EQ(Manager::LoadJson("Notice", logs).Get("id").Get(1).GetInt(), 2);
}

TEST_P(DataManagerTest, StoresOneUnbrokenBase64TextOrThePlainBytes) {
    Manager::WriteData("Empty", std::string(), logs);
    Manager::WriteData("Notes", std::string(100, 'a'), logs);
    const std::string folder = DataFolder::Path() + "/DataLog/";
    if (GetParam()) {
        EXPECT_EQ(FileText(folder + "Notes.json"), std::string(100, 'a'));
    } else {
        // Padding adds a whole block to an empty text: 8 bytes fill three base64 groups, which are
        // 12 characters.
        EXPECT_EQ(FileText(folder + "Empty.qzs").size(), 12u);
        const std::string stored = FileText(folder + "Notes.qzs");
        EXPECT_EQ(stored.size(), 140u);  // 104 bytes in groups of three
        EXPECT_EQ(stored.find('\n'), std::string::npos);
    }
    EXPECT_EQ(Manager::LoadText("Empty", logs), "");
    struct stat notes;
    ASSERT_EQ(stat(Manager::GetStoredPath("Notes", logs).c_str(), &notes), 0);
    EXPECT_EQ(notes.st_mode & 0777, 0600u) << "others could read the account";
}

TEST(DataManager, PutsARecordIntoText) {
    GameConfigItem record;
    record.add_root()->set_name("Iron shard");
    std::string text = Manager::ProtobufToBase64String(record);
    // The line break lands after the first base64 group, and the reader has to skip it.
    const auto read = Manager::Base64StringToProtobuf<GameConfigItem>(text.insert(4, "\r\n"));
    ASSERT_TRUE(read);
    EXPECT_EQ(read->root(0).name(), "Iron shard");
    // No text at all, characters outside the alphabet, and valid base64 of four 0xFF bytes, which
    // break off inside a protobuf tag.
    for (const std::string damaged : {"", "????", "/////w=="}) {
        EXPECT_FALSE(Manager::Base64StringToProtobuf<GameConfigItem>(damaged)) << damaged;
    }
}

TEST_P(DataManagerTest, TakesThePackagedTableWhenTheDownloadedOneIsMissingOrDamaged) {
    const auto packaged = Manager::LoadData<GameConfigItem>("GameConfigItem", tables);
    ASSERT_TRUE(packaged);
    ASSERT_GT(packaged->root_size(), 0);

    GameConfigItem downloaded;
    downloaded.add_root()->set_name(std::string(100, 'x'));
    ASSERT_TRUE(Manager::WriteData("GameConfigItem", downloaded, tables));
    EXPECT_EQ(Manager::LoadData<GameConfigItem>("GameConfigItem", tables)->root(0).name(),
              std::string(100, 'x'));

    const std::string path = Manager::GetConfigWritablePath("GameConfigItem");
    const std::string whole = FileText(path);
    // The cuts leave 50 and 53 characters, neither a multiple of four; as plain bytes they end
    // inside the name of 100 letters. A leading ? is no base64 character, and as a protobuf tag it
    // has wire type 7, which doesn't exist.
    for (const std::string& damaged :
         {whole.substr(0, 50), whole.substr(0, 53), "?" + whole, std::string()}) {
        // The temporary stream closes at the end of this statement, so the damage is on disk
        // before the table is loaded.
        std::ofstream(path, std::ios::binary) << damaged;
        const auto read = Manager::LoadData<GameConfigItem>("GameConfigItem", tables);
        ASSERT_TRUE(read);
        // A plain empty file is a table without rows.
        const int rows = GetParam() && damaged.empty() ? 0 : packaged->root_size();
        EXPECT_EQ(read->root_size(), rows) << damaged;
    }
    Manager::RemoveConfigs();
    EXPECT_EQ(Manager::LoadExteralData<GameConfigItem>("GameConfigItem", tables), nullptr);
    EXPECT_EQ(Manager::LoadData<GameConfigItem>("NoSuchTable", tables), nullptr);
}

TEST(LoadTable, RowsOutliveTheirTable) {
    TestDataFolder folder;
    GameConfigItem table;
    table.add_root()->set_id(7);
    ASSERT_TRUE(Manager::WriteData("GameConfigItem", table, tables));
    // This pointer is held across the second write: the new table has to be a new object, and the
    // old one has to stay in memory.
    const ItemEntity* row = &LoadTable<GameConfigItem>().root(0);
    EXPECT_EQ(&LoadTable<GameConfigItem>().root(0), row);

    table.mutable_root(0)->set_id(8);
    ASSERT_TRUE(Manager::WriteData("GameConfigItem", table, tables));
    EXPECT_EQ(LoadTable<GameConfigItem>().root(0).Id(), 8);
    EXPECT_EQ(row->Id(), 7);
    EXPECT_EQ(LoadTable<GameConfigValues>("NoSuchTable").root_size(), 0);
}

}  // namespace
}  // namespace lordward
