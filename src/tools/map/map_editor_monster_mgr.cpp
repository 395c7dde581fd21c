/*
 * Plays the chosen wave's record on the map as a preview. ShowResult starts one routine that waits
 * for each timed wave, and for each of these another routine that makes its monsters one by one. A
 * monster gets a copy of its path, walks it by itself frame by frame and destroys itself at the
 * end.
 */
#include "tools/map/map_editor_monster_mgr.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "battle/waves/monster_manager.h"
#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "engine/stage/animator.h"
#include "model_entity.pb.h"
#include "monster_entity.pb.h"
#include "tools/map/map_editor_mgr.h"
#include "ui/models/view_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

REGISTER_COMPONENT(MapAI_Monster);
REGISTER_COMPONENT(MapEditorMonsterMgr);

void MapAI_Monster::OnFrame() {
    constexpr float arrived = 0.1f, turning = 5;
    // Close enough counts as arrived, and at most one point is passed in a frame.
    if (index_ < pathNodes.size() && glm::distance(Owner()->Position(), pathNodes[index_]) < arrived)
        ++index_;
    // A monster without a path also ends here, in its first frame.
    if (index_ >= pathNodes.size()) return Owner()->Destroy();
    const Vector3 place = MoveTowards(Owner()->Position(), pathNodes[index_], moveSpeed * Time::Delta());
    Owner()->SetPosition(place);
    const Vector3 way = pathNodes[index_] - place;
    // Exactly on the point there is no direction to look in.
    if (glm::dot(way, way) == 0) return;
    // Turns by a share of the remaining angle: at 60 frames a second that is 5 / 60, about 0.08.
    // The cap at 1 keeps a frame longer than 0.2 seconds from turning too far.
    Owner()->SetRotation(
        glm::slerp(Owner()->Rotation(), LookRotation(way), std::min(1.0f, turning * Time::Delta())));
}

void MapEditorMonsterMgr::ShowResult() {
    StartRoutine(SendWaves(MapEditorMgr::Instance().CurMapChapterWaveConfig().waves));
}

// The waves are taken by value because the routine lives on while the designer may edit the
// record.
Routine MapEditorMonsterMgr::SendWaves(std::vector<MapEditorWave> waves) {
    constexpr int atTime = 1;
    float last = 0;
    for (const MapEditorWave& wave : waves) {
        if (wave.appearCondition != atTime) continue;
        // The times count from the start of the preview, so only the difference is waited for:
        // waves at 3 and 10 seconds wait 3 and then 7.
        co_await Seconds(wave.conditionParam - last);
        last = wave.conditionParam;
        // An earlier wave's routine that is still running reads these same fields, and goes on
        // with the new wave's monsters and count.
        curIndex_ = 0;
        curConfig_ = wave;
        StartRoutine(CreatMonsters());
    }
}

Routine MapEditorMonsterMgr::CreatMonsters() {
    while (curIndex_ < curConfig_.monsterNum && CreatMonster()) {
        ++curIndex_;
        co_await Seconds(curConfig_.intervalTime);
    }
}

bool MapEditorMonsterMgr::CreatMonster() const {
    constexpr Vector3 nowhere{-0.5f, 0, -0.5f};
    const MonsterEntity* row = MonsterManager::Instance().GetMonsterConfigById(curConfig_.monsterId);
    const ModelEntity* model = row ? ViewManager::Instance().GetModelConfigById(row->ModelId()) : nullptr;
    SceneObject* object = model ? EntityMgr::LoadEntity(model->Prefab()) : nullptr;
    // A missing row, model or object ends the wave's routine, as the next monster would fail in
    // the same way.
    if (!object) return false;
    object->SetParent(Owner());
    object->SetLocalScale(Vector3(model->ModelScale()));
    auto* walk = object->Add<MapAI_Monster>();
    walk->moveSpeed = row->MoveSpeed();
    if (const auto* path = MapEditorMgr::Instance().GetPath(curConfig_.pathId))
        walk->pathNodes = path->pathPoints;
    object->SetPosition(walk->pathNodes.empty() ? nowhere : walk->pathNodes.front());
    if (auto* animator = object->GetBelow<Animator>()) animator->SetBool("run", true);
    return true;
}

}  // namespace lordward
