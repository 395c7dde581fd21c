/*
 * Checks that large numbers become short texts and that a list cell gets the height it reports,
 * without opening the panel itself.
 */
#include <gtest/gtest.h>

#include "engine/core/loop.h"
#include "tools/test_scene_ctrl.h"

namespace lordward {
namespace {

TEST(TestScene, CountsAreShort) {
    for (const auto& [num, text] : {std::pair{999, "999"}, {1500, "1.5k"}, {2500000, "2.5M"}}) {
        EXPECT_EQ(TestSceneCtrl::FormatNumber(num), text);
    }
}

TEST(TestScene, CellsAreAsHighAsTheySay) {
    SceneObject* cell = SceneObject::Create("cell");
    auto* entry = cell->Add<TestEndItem>();
    entry->bg = cell->Add<Sprite>();
    entry->lab = SceneObject::Create("lab", cell)->Add<Label>();
    // Heights below 30 are raised to 30 and larger ones stay: 24 gives 30, 31 gives 31. The list's
    // itemSize is 5 more, so 35 and 36.
    for (const auto& [size, height] : {std::pair{24, 30}, {30, 30}, {31, 31}}) {
        entry->Init(size);
        EXPECT_EQ(entry->bg->Size().y, height);
        EXPECT_EQ(entry->item.itemSize, height + 5);
        EXPECT_EQ(entry->lab->Text(), std::to_string(size));
    }
    Loop::Reset();
}

}  // namespace
}  // namespace lordward
