/*
 * Dresses the map of a battle. Complete comes first and adds what the scene lacks, above all the
 * ground, which LayRoads needs. Furnish turns the paths of the layout into lanes, has LayRoads
 * draw them with bridges over the river, then adds gates and the castle. All these steps share one
 * Scenery: each marks the spots that must stay free, and Grow fills the rest at the end.
 */
#include "battle/map/battle_field.h"

#include <cmath>
#include <functional>
#include <glm/geometric.hpp>
#include <optional>
#include <set>

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/map/map_manger.h"
#include "battle/modes/layout_of.h"
#include "battle/skills/aim/aiming_shade.h"
#include "battle/waves/monster_manager.h"
#include "engine/core/scenes.h"
#include "engine/stage/box_collider.h"
#include "engine/stage/camera.h"
#include "engine/stage/ground.h"
#include "engine/stage/landscape.h"
#include "engine/stage/prop.h"
#include "map_path_entity.pb.h"
#include "story_chapter_wave_round_entity.pb.h"

namespace lordward {
namespace {

Vector3 Mixed(Vector3 a, Vector3 b, float part) { return a + (b - a) * part; }

// A map without a ground of its own gets one that is always the same.
Ground& AddGround(const std::string& mapName) {
    // The hash of the name decides both the seed, from 1 to 1000, and the landscape. A hash of
    // 2999, for one, gives the seed 1000.
    auto* ground = SceneObject::Create("Ground")->Add<Ground>();
    const std::size_t number = std::hash<std::string>()(mapName);
    ground->seed = int(number % 1000) + 1;
    ground->landscape = Landscapes()[number % Landscapes().size()].name;
    return *ground;
}

// What the player's aim meets where nobody stands.
void AddFloor() {
    SceneObject* floor = SceneObject::Create("Floor");
    MapManger::SetTagAndLayer(floor, TagType::TAG_TYPE_MAPGROUND);
    auto* collider = floor->Add<BoxCollider>();
    // Half a unit down with a height of 1, so that the top of the box lies at height 0.
    collider->center = {0, -0.5f, 0};
    collider->size = {80, 1, 80};
}

struct Lanes {
    std::vector<Vector3> starts;
    BattleField::Ways ways;
};

// A way ends where monsters jump, and goes on where they land: a jump leaves the point with the number of its
// start and lands at that of its end, counted from 1.
void AddLane(Lanes& lanes, const MapPathEntity& path) {
    // Tells whether the stretch from this point to the next belongs to a jump. With a jump from 2
    // to 4 this holds for 2 and 3, so the ways are 1-2, then 3 alone, then 4 and onwards; a point
    // alone makes no stretch of road.
    const auto isJump = [&](int from) {
        return std::ranges::any_of(
            path.SpecialPath(), [&](const auto& jump) { return jump.Start() <= from && from < jump.End(); });
    };
    lanes.ways.emplace_back();
    int number = 0;
    for (const auto& point : path.PathPoints()) {
        const Vector3 place = ToVector3(point);
        // Only the first point of the whole path is a start; places where monsters land get no
        // gate.
        if (++number == 1) lanes.starts.push_back(place);
        lanes.ways.back().push_back(place);
        if (isJump(number)) lanes.ways.emplace_back();
    }
}

Lanes LanesOf(const BattleLayout& layout) {
    // A set, because several rounds may share a path, and its road should be laid once.
    std::set<int> paths(layout.pathId.begin(), layout.pathId.end());
    for (const auto* rounds : {&layout.waves, &layout.bossWaves}) {
        for (const StoryChapterWaveRoundEntity* round : *rounds) paths.insert(round->PathId());
    }
    Lanes lanes;
    for (int id : paths) {
        if (const auto* path = MonsterManager::Instance().GetMapPathConfigById(id)) AddLane(lanes, *path);
    }
    return lanes;
}

void AddRoad(const std::vector<Vector3>& way, const std::string& landscape) {
    for (bool isRim : {true, false}) {
        auto* road = SceneObject::Create(isRim ? "RoadRim" : "Road")->Add<Road>();
        road->points = way;
        road->landscape = landscape;
        road->isRim = isRim;
        // The rim goes one step lower in the queue than the road itself, which keeps the two apart
        // in drawing order.
        if (isRim) --road->queue;
    }
}

// Where two stretches cross, seen from above.
std::optional<Vector3> Crossing(Vector3 a, Vector3 b, Vector3 c, Vector3 d) {
    const auto cross = [](Vector3 p, Vector3 q) { return p.x * q.z - p.z * q.x; };
    // Height plays no part. For a way from (0, 0) to (4, 0) and a river from (1, -1) to (1, 1),
    // given as x and z, turn is 8, first 0.25 and second 0.5, so they meet at (1, 0). Both parts
    // must lie from 0 to 1, or only the lines beyond the stretches meet.
    const float turn = cross(b - a, d - c);
    // Parallel stretches, and those without length, would lead to a division by zero.
    if (turn == 0) return std::nullopt;
    const float first = cross(c - a, d - c) / turn, second = cross(c - a, b - a) / turn;
    if (first < 0 || first > 1 || second < 0 || second > 1) return std::nullopt;
    return Mixed(a, b, first);
}

void AddBridges(const Scenery& scenery, const std::vector<Vector3>& way, const std::vector<Vector3>& river) {
    // Tries each stretch of the way against each of the river; with no river, or a way of a single
    // point, the loops do nothing.
    for (std::size_t i = 1; i < way.size(); ++i) {
        for (std::size_t k = 1; k < river.size(); ++k) {
            const auto place = Crossing(way[i - 1], way[i], river[k - 1], river[k]);
            if (!place) continue;
            Prop& bridge = scenery.Place("prop_field_bridge", *place);
            bridge.foot = {116, 79};
            bridge.shadow.a = 0;
            bridge.queue = Drawable::Below + 300;
        }
    }
}

// Where monsters come from, if that can be seen in a window of 21:9.
void AddGate(Scenery& scenery, Vector3 place) {
    constexpr float width = 20, depth = 11;
    if (std::abs(place.x) > width || std::abs(place.z) > depth) return;
    Prop& gate = scenery.Place("prop_field_gate", place);
    gate.foot = {104, 206};
    gate.nearer = -1;
    scenery.KeepFree(place + Vector3(0, 0, 2.5f), 2);
}

// The lord stands before its door.
void AddCastle(Scenery& scenery, Vector3 place) {
    Prop& castle = scenery.Place("prop_field_castle", place);
    castle.foot = {132, 290};
    castle.nearer = -1;
    scenery.KeepFree(place + Vector3(0, 0, 3), 2.6f);
    scenery.KeepFree(place, 2);
}

}  // namespace

void BattleField::Complete(const std::string& mapName) {
    // Each part is added only if the scene has none, so a map's own ground or camera wins. The
    // floor is added regardless.
    if (!Scenes::FindComponent<Ground>()) AddGround(mapName);
    if (!Camera::Main()) MakeBattleCamera();
    if (!Scenes::FindComponent<Scheduler>()) SceneObject::Create("Scheduler")->Add<Scheduler>();
    if (!Scenes::FindComponent<AimingShade>()) SceneObject::Create("AimingShade")->Add<AimingShade>();
    AddFloor();
}

Scenery BattleField::LayRoads(const Ways& ways) {
    const Ground& ground = *Scenes::FindComponent<Ground>();
    Scenery scenery(FindLandscape(ground.landscape), ground.seed);
    std::vector<Vector3> water;
    if (auto* river = Scenes::FindComponent<River>()) {
        river->landscape = ground.landscape;
        // Stays empty on a map without a river, and then AddBridges finds no crossing.
        water = river->Points();
        scenery.KeepFree(water, 1.4f);
    }
    for (const std::vector<Vector3>& way : ways) {
        AddRoad(way, ground.landscape);
        AddBridges(scenery, way, water);
        scenery.KeepFree(way, 1.2f);
    }
    return scenery;
}

void BattleField::Furnish(const BattleLayout& layout) {
    const Lanes lanes = LanesOf(layout);
    Scenery scenery = LayRoads(lanes.ways);
    std::vector<Vector3> gates;
    for (Vector3 start : lanes.starts) {
        const auto isNear = [&](Vector3 gate) { return glm::distance(gate, start) < 3; };
        // A start less than 3 from an earlier kept one shares its gate. With starts at x = 0, 2
        // and 4 in a row, the second is dropped, and the third gets a gate, since it is 4 from the
        // first. A start outside the view is kept in the list too, though AddGate draws nothing
        // there.
        if (std::ranges::none_of(gates, isNear)) AddGate(scenery, gates.emplace_back(start));
    }
    for (Vector3 place : layout.tower) {
        // Both the base and a smaller circle next to it, 2 further along z, stay free of growth.
        scenery.KeepFree(place, 1.5f);
        scenery.KeepFree(place + Vector3(0, 0, 2), 1);
    }
    if (layout.assistTowerId) scenery.KeepFree(layout.assistTowerPosition, 1.8f);
    if (layout.hasLord) AddCastle(scenery, layout.mainHeroBirth.position);
    // Has to come after all the calls that keep places free, since growth goes by them.
    scenery.Grow();
}

}  // namespace lordward
