/*
 * Checks the order in which pooled objects come back and how many a path keeps. The fixture's
 * loader makes bare objects, so no packaged resource is needed. Its destructor clears the pools,
 * which are static and would carry objects into the next test.
 */
#include "ui/interface_test.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {
namespace {

struct PoolsTest : InterfaceTest {
    PoolsTest() {
        EntityMgr::loadObject = [](const std::string& path) {
            return path.empty() ? nullptr : SceneObject::Create(path);
        };
    }
    ~PoolsTest() override {
        EntityMgr::ClearCacheEntities();
        EntityMgr::loadObject = nullptr;
    }
};

TEST_F(PoolsTest, WhatWaitsLongestIsUsedFirstAndOnlyIfItStillLives) {
    SceneObject* a = EntityMgr::LoadEntity("arrow");
    SceneObject* b = EntityMgr::LoadEntity("arrow");
    SceneObject* c = EntityMgr::LoadEntity("arrow");
    // The second return of b is ignored, so the queue is a, b, c. After a is destroyed, requests
    // give b, then c, then a new object.
    for (SceneObject* arrow : {a, b, b, c}) EntityMgr::ReclaimObject("arrow", arrow);
    EXPECT_FALSE(b->IsActive());
    a->DestroyNow();
    EXPECT_EQ(EntityMgr::LoadEntity("arrow"), b);
    EXPECT_TRUE(b->IsActive());
    EXPECT_EQ(EntityMgr::LoadEntity("arrow"), c);
    EXPECT_NE(EntityMgr::LoadEntity("arrow"), b);
    EXPECT_EQ(EntityMgr::LoadEntity(""), nullptr);
}

TEST_F(PoolsTest, APathKeepsTwentyButEveryMonster) {
    auto kept = [](int id) {
        std::vector<Ref<SceneObject>> objects;
        for (int i = 0; i < 25; ++i) objects.push_back(EntityMgr::LoadEntity("thing"));
        for (auto& object : objects) EntityMgr::ReclaimObject("thing", object.Get(), id);
        // Gives the objects beyond the limit time to end before the living Refs are counted.
        Run(0.1f);
        auto count = std::count_if(objects.begin(), objects.end(), [](auto& object) { return bool(object); });
        EntityMgr::ClearCacheEntities();
        return count;
    };
    EXPECT_EQ(kept(0), 20);
    EXPECT_EQ(kept(7), 25);
}

}  // namespace
}  // namespace lordward
