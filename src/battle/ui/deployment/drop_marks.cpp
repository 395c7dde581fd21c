/*
 * Finds which tower base the pointer means and marks the field to match while a hero is dragged.
 * Show borrows the mark of the reach from the entity pool and remembers whether the mode bans the
 * hero, Follow moves and colours the mark, and Hide gives it back. The lights and the drop both
 * rely on BaseUnderPointer, so a hero lands on the base that was lit for it.
 */
#include "battle/ui/deployment/drop_marks.h"

#include <glm/geometric.hpp>

#include "battle/battle_constants.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/map/game_mgr.h"
#include "battle/map/tower_bottom.h"
#include "battle/ui/modes/mode_view.h"
#include "engine/stage/camera.h"
#include "engine/stage/lines.h"
#include "engine/stage/physics.h"
#include "engine/ui/touch.h"
#include "skill_level_entity.pb.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {
namespace {

constexpr const char* rangePath = "GUI/Fight/attackRangeObj";
constexpr Color green = Rgb(0x6edb63), red = Rgb(0xe2574c);

std::optional<RayHit> HitUnderPointer(LayerMask layers) {
    const Camera* camera = Camera::Main();
    if (!camera) return std::nullopt;
    return RayCast(camera->ScreenRay(Touch::Input().pointer.pixels), layers);
}

// Takes the first active base within the radius, not the nearest, so the result depends on the
// order of the dictionary wherever two bases lie less than 2.4 apart.
TowerBottom* BaseAt(Vector3 ground) {
    constexpr float radius = 1.2f;
    for (const auto& [id, base] : GameMgr::Instance()->towerBottomDic) {
        const bool isThere = base && base->Owner()->IsActive();
        if (isThere && glm::distance(base->Owner()->Position(), ground) < radius) return base.Get();
    }
    return nullptr;
}

// Only the hue changes: each shape keeps its own alpha for fill and border.
void Paint(const SceneObject* mark, const Color& color) {
    for (Polygon* shape : mark->GetAllBelow<Polygon>(true)) {
        shape->color = color.WithAlpha(shape->color.a);
        shape->borderColor = color.WithAlpha(shape->borderColor.a);
    }
}

}  // namespace

void DropMarks::Show(const Agents& hero) {
    mayStand_ = ModeView::Current().Ban(hero.id).empty();
    range_ = EntityMgr::LoadEntity(rangePath);
    if (range_ && !hero.skills.empty()) {
        // The reach of the first skill becomes the scale itself, so a range of 4 draws the area at
        // four times its unscaled size.
        const float reach = hero.skills.front()->AttackRange();
        if (SceneObject* area = range_->Child("area")) area->SetLocalScale(Vector3(reach));
    }
    // Places and colours the mark at once, before the next call of Follow from the drag.
    Follow();
}

void DropMarks::Hide() {
    if (range_) EntityMgr::ReclaimObject(rangePath, range_.Get());
    range_ = nullptr;
}

void DropMarks::Follow() {
    const TowerBottom* base = BaseUnderPointer();
    LightBases(mayStand_, mayStand_ ? base : nullptr);
    if (!range_) return;
    const auto ground = HitUnderPointer(LayerMask({TagType::TAG_TYPE_MAPGROUND}));
    // With neither a base nor ground below the pointer there is no place for the mark, so it is
    // hidden until one is found.
    range_->SetActive(base || ground);
    if (base || ground) range_->SetPosition((base ? base->Stand() : ground->point) + Vector3(0, 0.05f, 0));
    Paint(range_.Get(), base && mayStand_ ? green : red);
}

void DropMarks::LightBases(bool canBeTaken, const TowerBottom* chosen) {
    using Light = TowerBottom::Light;
    if (!GameMgr::Instance()) return;
    for (const auto& [id, base] : GameMgr::Instance()->towerBottomDic) {
        if (!base) continue;
        // The chosen base is tested first below, so it is lit as chosen even when a hero stands on
        // it.
        const bool isFree = canBeTaken && !base->curHero;
        base->SetLight(base.Get() == chosen ? Light::Chosen : isFree ? Light::Free : Light::None);
    }
}

// A free base wins over a hero who stands in front of it; a taken base only counts above its hero's face.
TowerBottom* DropMarks::BaseUnderPointer() {
    constexpr float face = 3;
    const auto ground = HitUnderPointer(LayerMask({TagType::TAG_TYPE_MAPGROUND}));
    const auto hit = HitUnderPointer(LayerMask({TagType::TAG_TYPE_TOWERBOTTOM, TagType::TAG_TYPE_HERO}));
    TowerBottom* base = ground ? BaseAt(ground->point) : nullptr;
    // A taken base counts here only if the ray struck nothing or struck above height 3. A hit at
    // height 4 gives this base, while one at height 2 goes on to the object that was struck, which
    // may be a hero standing on another base.
    if (base && (!base->curHero || !hit || hit->point.y > face)) return base;
    if (!hit) return nullptr;
    if (auto* struck = hit->object->Get<TowerBottom>()) return struck;
    const auto* hero = hit->object->Get<AgentHeroController>();
    // A hero stands for the base it occupies, so pointing at its body is enough to choose that
    // base.
    return hero && hero->preTowerBottom ? hero->preTowerBottom->Get<TowerBottom>() : nullptr;
}

bool DropMarks::IsOverTakeBack(const SceneObject* dragged) {
    const SceneObject* below = Touch::Below(dragged);
    return below && below->Tag() == TagType::TAG_TYPE_BACK_HAUL;
}

}  // namespace lordward
