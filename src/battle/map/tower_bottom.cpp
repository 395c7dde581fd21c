#include "battle/map/tower_bottom.h"

#include "battle/battle_constants.h"
#include "battle/map/map_manger.h"
#include "engine/core/scene_object.h"
#include "engine/stage/box_collider.h"

namespace lordward {

void TowerBottom::Init(Vector3 position, int id) {
    towerBottomId = id;
    Owner()->SetLocalPosition(position);
    MapManger::SetTagAndLayer(Owner(), TagType::TAG_TYPE_TOWERBOTTOM);
    auto* collider = Owner()->GetOrAdd<BoxCollider>();
    collider->center = {0, 0, 0};
    collider->size = {3.5f, 3.5f, 1};
}

void TowerBottom::SetCurHero(const std::string& gpid, SceneObject* hero) {
    curHeroGpId = gpid;
    curHero = hero;
}

Vector3 TowerBottom::Stand() const { return Owner()->Position() + Vector3(0, 0.1f, 0); }

}  // namespace lordward
