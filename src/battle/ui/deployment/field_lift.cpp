#include "battle/ui/deployment/field_lift.h"

#include <algorithm>

#include "battle/map/game_mgr.h"
#include "battle/map/tower_bottom.h"
#include "engine/core/tween.h"
#include "engine/stage/camera.h"
#include "engine/ui/interface.h"
#include "ui/panels/ui_manager.h"

namespace lordward {
namespace {

// The camera rests in its stand, which looks at the middle of the field from this distance.
constexpr float distance = 75, seconds = 0.3f;

SceneObject* Stand() {
    const Camera* camera = Camera::Main();
    return camera ? camera->Owner()->Parent() : nullptr;
}

void Glide(SceneObject* stand, Vector3 place) {
    Tween::StopAllOf(stand);
    Tween::MoveLocalTo(stand, place, seconds).Eased(Ease::Out);
}

}  // namespace

void FieldLift::Raise(float covered) {
    constexpr float halfBase = 40;
    SceneObject* stand = Stand();
    if (!stand || !GameMgr::Instance() || !UIManager::HasInstance()) return;
    const Camera& camera = *Camera::Main();
    const Camera* interface = UIManager::GetInstance().camera2D.Get();
    if (!interface) return;
    const float least = interface->WorldToScreen({0, Interface::Area().min.y + covered + halfBase, 0}).y;
    Vector3 lowest(0, least, 0);
    for (const auto& [id, base] : GameMgr::Instance()->towerBottomDic) {
        const Vector3 place = camera.WorldToScreen(base->Stand());
        if (place.y < lowest.y) lowest = place;
    }
    if (lowest.y >= least) return;
    const Vector3 way = camera.ScreenToWorld(lowest) - camera.ScreenToWorld({lowest.x, least, lowest.z});
    Glide(stand, stand->LocalPosition() + way);
}

void FieldLift::Lower() {
    if (SceneObject* stand = Stand()) Glide(stand, stand->Forward() * -distance);
}

}  // namespace lordward
