#include "battle/map/battle_field.h"

#include <functional>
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
#include "engine/stage/model.h"
#include "map_path_entity.pb.h"
#include "story_chapter_wave_round_entity.pb.h"

namespace lordward {
namespace {

void AddGround(const std::string& mapName) {
    auto* ground = SceneObject::Create("Ground")->Add<Ground>();
    ground->seed = int(std::hash<std::string>()(mapName) % 1000);
}

// What the player's aim meets where nobody stands.
void AddFloor() {
    SceneObject* floor = SceneObject::Create("Floor");
    MapManger::SetTagAndLayer(floor, TagType::TAG_TYPE_MAPGROUND);
    auto* collider = floor->Add<BoxCollider>();
    collider->center = {0, -0.5f, 0};
    collider->size = {80, 1, 80};
}

// Its border lies below all roads, so that they join where they cross.
void AddRoad(const std::vector<Vector3>& points) {
    auto* border = SceneObject::Create("RoadBorder")->Add<Road>();
    border->points = points;
    border->color = border->border;
    --border->queue;
    auto* road = SceneObject::Create("Road")->Add<Road>();
    road->points = points;
    road->border = road->border.WithAlpha(0);
}

// Behind the lord, so that he stands before its gate.
void AddCastle(const BattleLayout::Place& lord) {
    SceneObject* castle = SceneObject::Create("Castle");
    castle->SetPosition(lord.position + Vector3(0.9f, 0, 1.1f));
    auto* model = castle->Add<Model>();
    model->glyph = "🏰";
    model->height = 4.6f;
}

}  // namespace

void BattleField::Complete(const std::string& mapName) {
    if (!Scenes::FindComponent<Ground>()) AddGround(mapName);
    if (!Camera::Main()) MakeBattleCamera();
    if (!Scenes::FindComponent<Scheduler>()) SceneObject::Create("Scheduler")->Add<Scheduler>();
    if (!Scenes::FindComponent<AimingShade>()) SceneObject::Create("AimingShade")->Add<AimingShade>();
    AddFloor();
}

void BattleField::AddRoads(const BattleLayout& layout) {
    std::set<int> paths(layout.pathId.begin(), layout.pathId.end());
    for (const auto* rounds : {&layout.waves, &layout.bossWaves}) {
        for (const StoryChapterWaveRoundEntity* round : *rounds) paths.insert(round->PathId());
    }
    for (int id : paths) {
        const MapPathEntity* path = MonsterManager::Instance().GetMapPathConfigById(id);
        if (!path) continue;
        std::vector<Vector3> points;
        for (const auto& point : path->PathPoints()) points.push_back(ToVector3(point));
        AddRoad(points);
    }
    if (layout.hasLord) AddCastle(layout.mainHeroBirth);
}

}  // namespace lordward
