// Mistakes in the tables and texts under assets/ are told with their file and line.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdio>
#include <filesystem>
#include <fstream>

#include "engine/core/test_data_folder.h"

namespace fs = std::filesystem;

namespace lordward {
namespace {

using testing::HasSubstr;

// Members are built in the order of their declaration, so folder_ exists by the time assets_ asks
// DataFolder for its path.
class MistakesTest : public testing::Test {
  protected:
    // A stream doesn't make folders, so they come first. Writing to a path again replaces the
    // file, and the temporary stream is closed before the tool can run.
    void Write(const std::string& path, const std::string& text) {
        fs::create_directories((assets_ / path).parent_path());
        std::ofstream(assets_ / path) << text;
    }

    // Runs the tool. Gives its messages, with its exit code at the end.
    std::string Encode() {
        std::string command =
            BINARY_DIR "/encode_tables " + assets_.string() + " " + assets_.string() + "/out";
        for (const char* folder : {"config/tables", "tables/combat", "tables/modes", "tables/economy"}) {
            command += std::string(" " SOURCE_DIR "/src/") + folder;
        }
        // Errors join the normal output, and the shell's echo puts the exit code in the same text
        // for the tests to search.
        FILE* tool = popen((command + " 2>&1; echo exit $?").c_str(), "r");
        std::string said;
        // The character stays an int until it is compared, so that a byte of 255 isn't taken for
        // EOF.
        for (int c; (c = std::fgetc(tool)) != EOF;) said += static_cast<char>(c);
        pclose(tool);
        return said;
    }

    TestDataFolder folder_;
    fs::path assets_ = DataFolder::Path() + "/assets";
};

TEST_F(MistakesTest, AreToldWithFileAndLine) {
    Write("traditional.txt", "门=門\n");
    Write("relations.txt", "unique ItemEntity.id\nItemEntity.name -> text\n");
    Write("texts/items.txt", "shard\n  en Shard\n  zh 碎片\n");
    const std::string right = "root { id: 1 name: \"shard\" }\n";
    Write("tables/items/GameConfigItem.txt", right);
    Write("tables/items/GameConfigItem2.txt", right);  // another table of the same kind
    ASSERT_THAT(Encode(), HasSubstr("exit 0"));

    Write("tables/items/GameConfigItem.txt",
          right + "root { id: 1 }\n" + "root {\n  id: 2\n  name: \"ore\"\n}\n");
    Write("texts/items.txt", "shard\n  en Shard {0}\n  zh 碎片\n");
    const std::string said = Encode();
    EXPECT_THAT(said, HasSubstr("GameConfigItem.txt:2: a second row with this key"));
    EXPECT_THAT(said, HasSubstr("GameConfigItem.txt:5: ItemEntity.name names no text: ore"));
    EXPECT_THAT(said, HasSubstr("items.txt:1: shard has other placeholders in zh"));
    EXPECT_THAT(said, HasSubstr("exit 1"));

    Write("tables/items/GameConfigItem.txt", right + "root { nmae: 1 }\n");
    EXPECT_THAT(Encode(), HasSubstr("GameConfigItem.txt:2: "));
}

}  // namespace
}  // namespace lordward
