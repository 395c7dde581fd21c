/*
 * Compares the points of RoadPoints, at a spacing of 0.14, with roads worked out beforehand:
 * straight ones in both directions, one whose bend moves, and some too short for a full step.
 */
#include "tools/pvp/road_points.h"

#include <gtest/gtest.h>

namespace lordward {
namespace {

using Road = std::vector<Vector3>;

void ExpectRoad(const Road& bends, const Road& expected) {
    const Road road = RoadPoints(bends, 0.14f);
    // Stops the check here if the sizes differ, because the loop indexes both lists.
    ASSERT_EQ(road.size(), expected.size());
    for (std::size_t i = 0; i < road.size(); ++i) {
        EXPECT_NEAR(glm::distance(road[i], expected[i]), 0, 1e-5) << "point " << i;
    }
}

TEST(RoadPoints, LieAboutEquallyFarFromOneAnother) {
    // 1 / 0.14 is about 7.14, which gives 7 points up to 0.84. The end follows after a gap of
    // 0.16.
    ExpectRoad({{0, 0, 0}, {1, 0, 0}}, {{0, 0, 0},
                                        {0.14f, 0, 0},
                                        {0.28f, 0, 0},
                                        {0.42f, 0, 0},
                                        {0.56f, 0, 0},
                                        {0.7f, 0, 0},
                                        {0.84f, 0, 0},
                                        {1, 0, 0}});
    // Towards smaller x: 0.4 / 0.14 is about 2.86 and rounds to 3 points, with 0.12 left before
    // the end.
    ExpectRoad({{0.5f, 0, 1}, {0.1f, 0, 1}}, {{0.5f, 0, 1}, {0.36f, 0, 1}, {0.22f, 0, 1}, {0.1f, 0, 1}});
    // The bend moves to the last point before it.
    ExpectRoad({{0, 0, 0}, {0.3f, 0, 0.4f}, {0.45f, 0, 0.224f}}, {{0, 0, 0},
                                                                  {0.08f, 0, 0.11f},
                                                                  {0.17f, 0, 0.22f},
                                                                  {0.17f, 0, 0.22f},
                                                                  {0.31f, 0, 0.22f},
                                                                  {0.45f, 0, 0.224f}});
}

TEST(RoadPoints, ARoadThatIsTooShortHasItsEnds) {
    ExpectRoad({}, {});
    ExpectRoad({{1, 0, 1}}, {});
    // 0.05 / 0.14 rounds to 0 points, so only the end is left.
    ExpectRoad({{0, 0, 0}, {0.05f, 0, 0}}, {{0.05f, 0, 0}});
    // The first stretch is too short and its bend moves back to the start. The second then runs
    // from there over about 0.11, which rounds to one step.
    ExpectRoad({{0, 0, 0}, {0.05f, 0, 0.05f}, {0.1f, 0, 0.05f}}, {{0, 0, 0}, {0.1f, 0, 0.05f}});
}

}  // namespace
}  // namespace lordward
