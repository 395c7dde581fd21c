/*
 * Checks lookups by short name against the packaged list, and loads each template on disk whose
 * name is listed.
 */
#include <filesystem>

#include "ui/interface_test.h"

namespace lordward {
namespace {

using ResourcesTest = InterfaceTest;

TEST_F(ResourcesTest, ShortNamesFindTheirPathsInAnyCase) {
    // A lower bound, so resources can be added without touching the test.
    EXPECT_GE(ResBinderManage::GetResMap().size(), 1753u);
    EXPECT_EQ(ResBinderManage::GetResBinderManage("GrowSHOW"), "GUI/HeroSystem/GrowShow");
    EXPECT_EQ(ResBinderManage::GetResBinderManage("zuheyinxiao (6)"), "Sounds/Skill/Zuheyinxiao (6)");
    EXPECT_EQ(ResBinderManage::GetResBinderManage("nothing"), "");
    EXPECT_EQ(ResBinderManage::GetResBinderManage(""), "");
}

TEST_F(ResourcesTest, EveryListedTemplateOfThePackageCanBeRead) {
    for (const auto& file : std::filesystem::recursive_directory_iterator(SOURCE_DIR "/assets/templates")) {
        std::string name = file.path().stem().string();
        // The walk also yields folders; whatever the list doesn't name is passed over.
        if (ResBinderManage::GetResBinderManage(name).empty()) continue;
        // The name is printed on failure, as the loop covers many templates.
        EXPECT_TRUE(ResourceManager::Instance().Load(name)) << name;
    }
}

}  // namespace
}  // namespace lordward
