/*
 * Checks the area searches, the side lanes of a path and the thinning out of effects when many are
 * hit at once. The area test moves a single monster through points just inside and just outside
 * each shape and asks the same question again after every move. The lane test compares lanes point
 * by point with known distances, and the last test draws the shown effects as a string. The
 * numbers sit close to the borders, so a changed comparison or tolerance shows up here.
 */
#include "battle/battle_test.h"
#include "battle/calculate/calculate_manager.h"

namespace lordward {
namespace {

TEST_F(Arena, AreasTakeInWhoStandsInThem) {
    // Read from the configuration, so the height cases follow the setting.
    const float height = GlobalConfig::Instance().pveAttackRangeHeight;
    const Agents& hero = AddHero(70003, {0, 0, 0});
    Agents& monster = AddMonster();
    using Test = std::function<bool()>;
    const auto forward = Vector3(0, 0, 1);
    // Gives back a question to be asked later, once the monster has been moved. Form, size and
    // offset are copied into it, while the hero is held by reference and must outlive it.
    const auto collect = [&](int form, Vector2 size, Vector3 offset = Vector3(0)) -> Test {
        return [=, &hero] {
            return !CalculateManager::DoCollect(&hero, forward, Vector3(0), Quaternion(1, 0, 0, 0), form,
                                                size, offset)
                        .empty();
        };
    };
    const Test round = [] {
        return !CalculateManager::CalculateRoundessEnemy(AgentType::MONSTER, Vector3(0), 5).empty();
    };
    const Test roundWithoutRim = [] {
        return !CalculateManager::CalculateRoundessEnemyAgents(AgentType::MONSTER, Vector3(0), 5).empty();
    };
    const Test sector = collect(FormType::SECTOR, {5, 90}), rect = collect(FormType::RECTANGLE, {10, 2});
    // The point (diagonal, diagonal) is sqrt(24), about 4.9, away and at exactly 45 degrees, so it
    // lies within radius 5 on the very edge of a 90 degree sector.
    const float diagonal = std::sqrt(12.0f);
    struct Case {
        const char* name;
        Test isIn;
        std::vector<Vector3> inside, outside;
    };
    // The point (3, 4) is exactly 5 away, which separates the search with the rim from the one
    // without. In the sector (2.1, 2) is near enough but at about 46 degrees. An offset of 3 ahead
    // moves the apex to z = 3, so 8 is the furthest point and 2.9 is behind. An offset of 2 to the
    // right makes the rectangle reach from x = 1 to x = 3.
    const Case cases[] = {
        {"round", round, {{3, 0, 4}, {0, height, 0}}, {{3, 0, 4.1f}, {0, height + 0.1f, 0}}},
        {"round, no rim", roundWithoutRim, {{3, 0, 3.9f}}, {{3, 0, 4}}},
        {"sector",
         sector,
         {{0, 0, 5}, {0, 0, 0}, {diagonal, 0, diagonal}},
         {{0, 0, 5.1f}, {2.1f, 0, 2}, {0, 0, -1}}},
        {"rectangle", rect, {{1, 0, 10}, {-1, 0, 0}}, {{1.01f, 0, 5}, {0, 0, 10.1f}, {0, 0, -0.1f}}},
        {"further ahead", collect(FormType::SECTOR, {5, 90}, {0, 0, 3}), {{0, 0, 8}}, {{0, 0, 2.9f}}},
        {"to the right", collect(FormType::RECTANGLE, {10, 2}, {2, 0, 0}), {{3, 0, 5}}, {{0.9f, 0, 5}}},
        {"no such shape", collect(FormType::ROUNDNESS, {5, 90}), {}, {{0, 0, 1}}},
    };
    for (const Case& test : cases) {
        for (Vector3 place : test.inside) {
            monster.obj->SetPosition(place);
            EXPECT_TRUE(test.isIn()) << test.name << " " << place.x << " " << place.z;
        }
        for (Vector3 place : test.outside) {
            monster.obj->SetPosition(place);
            EXPECT_FALSE(test.isIn()) << test.name << " " << place.x << " " << place.z;
        }
    }
}

TEST_F(Arena, SideLanesNeverCrossTheirPath) {
    using Path = CalculateManager::Path;
    const Path bends{{-9, 0, 3}, {-4, 0, 3}, {-4, 0, -3}, {4, 0, -3}, {4, 0, 3}, {9, 0, 3}};
    const auto [path, up, down] = CalculateManager::GetPathNodeList(bends);
    EXPECT_EQ(path, bends);
    for (std::size_t i = 1; i < bends.size(); ++i) {
        EXPECT_FALSE(CalculateManager::IsIntersection(up[i - 1], up[i], down[i - 1], down[i])) << i;
        // At the bends the lanes are 1 apart; at the end each lies 0.7 from the path, which makes
        // 1.4.
        EXPECT_NEAR(glm::distance(up[i], down[i]), i + 1 == bends.size() ? 1.4f : 1, 1e-5f);
    }
    const auto straight = CalculateManager::GetPathNodeList({{0, 0, 0}, {5, 0, 0}, {9, 0, 0}});
    // A middle point without a bend stays on the path itself; only the two ends are moved aside.
    EXPECT_EQ(straight[1], (Path{{0, 0, 0.7f}, {5, 0, 0}, {9, 0, 0.7f}}));

    // Set only now, since the cases above expect lanes that do not close.
    battle.battleType = BattleType::PveEndless;
    const auto loop =
        CalculateManager::GetPathNodeList({{0, 0, 0}, {5, 0, 0}, {5, 0, 5}, {0, 0, 5}, {5, 0, 0}});
    // The path returns to its second point, so each lane must return to its own second point, or
    // the loop would have a gap.
    for (const Path& lane : loop) EXPECT_EQ(lane.back(), lane[1]);
    EXPECT_TRUE(CalculateManager::GetPathNodeList({})[1].empty());
}

TEST_F(Arena, ManyBlowsAtOnceShowFewEffects) {
    const auto shown = [](int count, bool isSound) {
        std::string which;
        for (int i = 0; i < count; ++i)
            which += CalculateManager::IsPlaySoundAnfCreateEffect({count, i}, isSound) ? 'x' : '.';
        return which;
    };
    EXPECT_EQ(shown(5, true), "xxxxx");
    // Of 14 blows the ones with odd indices show, which makes 7; with only 5 blows, as above, none
    // is dropped.
    EXPECT_EQ(shown(14, false), ".x.x.x.x.x.x.x");
    // With sound the same rhythm stops after the fifth, at index 9.
    EXPECT_EQ(shown(14, true), ".x.x.x.x.x....");
}

}  // namespace
}  // namespace lordward
