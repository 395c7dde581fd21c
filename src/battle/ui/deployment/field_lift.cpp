#include "battle/ui/deployment/field_lift.h"

#include <algorithm>
#include <optional>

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

Vector3 Rest(const SceneObject& stand) { return stand.Forward() * -distance; }

void Glide(SceneObject* stand, Vector3 place) {
    Tween::StopAllOf(stand);
    Tween::MoveLocalTo(stand, place, seconds).Eased(Ease::Out);
}

// The lowest base, if it is below this height on the screen.
std::optional<Vector3> BaseBelow(float height, const Camera& camera) {
    std::optional<Vector3> lowest;
    for (const auto& [id, base] : GameMgr::Instance()->towerBottomDic) {
        const Vector3 place = camera.WorldToScreen(base->Stand());
        if (place.y < (lowest ? lowest->y : height)) lowest = place;
    }
    return lowest;
}

// Moves the camera's stand so that all bases are seen above `least`, and gates and heroes below the buttons.
// The feet of gates and of heroes have limits of their own.
void Fit(SceneObject& stand, const Camera& camera, float least, float mostForGate, float mostForHero) {
    const auto low = BaseBelow(least, camera);
    if (!low) return;
    float away = 1;
    const auto keepBelow = [&](Vector3 feet, float most) {
        away = std::max(away, (camera.WorldToScreen(feet).y - low->y) / (most - least));
    };
    for (const BattleLayout::Place& gate : GameMgr::Instance()->Layout().birthTips)
        keepBelow(gate.position, mostForGate);
    for (const auto& [id, base] : GameMgr::Instance()->towerBottomDic) keepBelow(base->Stand(), mostForHero);
    stand.SetLocalPosition(Rest(stand) * away);
    const auto base = BaseBelow(least, camera);
    if (!base) return;
    const Vector3 way = camera.ScreenToWorld(*base) - camera.ScreenToWorld({base->x, least, base->z});
    stand.SetLocalPosition(stand.LocalPosition() + way);
}

}  // namespace

void FieldLift::Raise(float covered) {
    constexpr float halfBase = 40, buttons = 85, gate = 125, hero = 95;
    SceneObject* stand = Stand();
    if (!stand || !GameMgr::Instance() || !UIManager::HasInstance()) return;
    const Camera* interface = UIManager::GetInstance().camera2D.Get();
    if (!interface) return;
    const auto pixels = [&](float height) { return interface->WorldToScreen({0, height, 0}).y; };
    const Rect area = Interface::Area();
    const Vector3 seen = stand->LocalPosition();
    stand->SetLocalPosition(Rest(*stand));
    Fit(*stand, *Camera::Main(), pixels(area.min.y + covered + halfBase), pixels(area.max.y - buttons - gate),
        pixels(area.max.y - buttons - hero));
    const Vector3 place = stand->LocalPosition();
    stand->SetLocalPosition(seen);
    if (place != seen) Glide(stand, place);
}

void FieldLift::Lower() {
    if (SceneObject* stand = Stand()) Glide(stand, Rest(*stand));
}

}  // namespace lordward
