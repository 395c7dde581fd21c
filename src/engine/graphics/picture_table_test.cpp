/*
 * Checks name lookup against a small folder made anew for each test, with two rule files and two
 * tiny pictures in a subfolder, and loads the packaged pictures once to see that nothing is
 * logged. The cases depend on how those rules overlap, so a change to one rule can shift what
 * several tests expect.
 */
#include "engine/graphics/picture_table.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/core/log.h"
#include "engine/graphics/image.h"

namespace lordward {
namespace {

class PictureTableTest : public testing::Test {
  protected:
    void SetUp() override {
        std::filesystem::create_directories(folder_ + "/sub");
        std::ofstream(folder_ + "/pictures.xml") << R"(<pictures>
            <picture name="base" fill="2c4474, 22345a 60%" border="4c6aa8 2" radius="12" size="40 30"/>
            <picture name="item_*" glyph="A B C"/>
            <picture name="*" atlas="Face*Atlas" glyph="F"/>
            <picture name="photo" glyph="P"/>
            <picture name="badge_*" style="base" drawing="photo_*" scale="0.5"/>
        </pictures>)";
        // The exact "item_7" stands in another file than the pattern "item_*" and must still win
        // over it.
        std::ofstream(folder_ + "/feature.xml") << R"(<pictures>
            <picture name="item_7, special" style="base" glyph="X"/>
        </pictures>)";
        SavePng({2, 1, std::vector<uint8_t>(8, 255)}, folder_ + "/sub/photo.png");
        // This is the drawing for badge_3, while badge_4 finds none and keeps only its shape.
        SavePng({2, 1, std::vector<uint8_t>(8, 255)}, folder_ + "/sub/photo_3.png");
        ASSERT_TRUE(table_.Load(folder_));
    }
    void TearDown() override { std::filesystem::remove_all(folder_); }

    // The process id keeps test programs that run at the same time out of each other's folder.
    std::string folder_ = testing::TempDir() + "pictures" + std::to_string(getpid());
    PictureTable table_;
};

TEST_F(PictureTableTest, FindsTheFirstRuleThatFits) {
    struct Case {
        const char *name, *atlas, *glyph;
        bool known;
    };
    for (const Case& c : {
             Case{"item_4", "", "B", true},
             Case{"Atlas/GUI/item_5", "", "C", true},
             Case{"item_7", "", "X", true},  // an exact name comes before an earlier pattern
             Case{"12", "Atlas/FaceSmallAtlas", "F", true},
             Case{"12", "", "", false},
             Case{"💎", "", "💎", false},
         }) {
        EXPECT_EQ(table_.Find(c.name, c.atlas).glyph, c.glyph) << c.name;
        EXPECT_EQ(table_.Has(c.name, c.atlas), c.known) << c.name;
    }
    const Shape& shape = table_.Find("special").shape;
    // The second stop comes from the style "base", whose 60% reads as 0.6.
    EXPECT_EQ(shape.fill[1].color, Rgb(0x22345a));
    EXPECT_FLOAT_EQ(shape.fill[1].at, 0.6f);
    EXPECT_EQ(shape.borderWidth, 2);
}

TEST_F(PictureTableTest, PrefersPictureFiles) {
    EXPECT_EQ(table_.Find("photo").size, glm::vec2(2, 1));
    EXPECT_FALSE(table_.Find("photo").file.empty());
}

TEST_F(PictureTableTest, PutsDrawingsOnShapes) {
    const Picture& badge = table_.Find("badge_3");
    EXPECT_TRUE(badge.hasShape);
    EXPECT_TRUE(badge.file.ends_with("photo_3.png"));
    // The size from the style stays, although the drawing is only 2 by 1.
    EXPECT_EQ(badge.size, glm::vec2(40, 30));
    EXPECT_TRUE(table_.Find("badge_4").file.empty());
}

TEST_F(PictureTableTest, KnowsEmptyGreyAndUnknownNames) {
    for (const char* name : {"", "null", "-------"}) EXPECT_TRUE(table_.Find(name).empty);
    EXPECT_TRUE(table_.Find("item_7", "ItemGrayAtlas").grey);
    EXPECT_EQ(table_.Find("12", "FaceGrayAtlas").glyph, "F");
    EXPECT_FALSE(table_.Find("who knows").empty);
    // Equal addresses show that the second call returns the kept picture and not a new one.
    EXPECT_EQ(&table_.Find("who knows"), &table_.Find("who knows"));
}

TEST(PackagedPictures, HaveNoFaults) {
    std::string complaints;
    Log::SetListener([&](Log::Level, std::string_view line) { complaints += line; });
    EXPECT_TRUE(PictureTable().Load(SOURCE_DIR "/assets/pictures"));
    // The listener writes to a local string, so it has to be gone before the test ends.
    Log::SetListener({});
    EXPECT_EQ(complaints, "");
}

}  // namespace
}  // namespace lordward
