/*
 * Sets up a base for a hero, notes who stands on it, and shows its light by changing the base's
 * picture. SetLight stores the light and shows it at once. ShowLight(false) leaves the stored one
 * alone, so ShowLight(true) brings it back.
 */
#include "battle/map/tower_bottom.h"

#include "battle/battle_constants.h"
#include "battle/map/map_manger.h"
#include "engine/core/scene_object.h"
#include "engine/stage/box_collider.h"
#include "engine/stage/prop.h"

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

void TowerBottom::SetLight(Light light) {
    light_ = light;
    ShowLight(true);
}

void TowerBottom::ShowLight(bool on) {
    auto* plate = Owner()->Get<Prop>();
    // Without a Prop there is nothing to draw on, but SetLight has stored the light already, so a
    // later call can still show it.
    if (!plate) return;
    const Light light = on ? light_ : Light::None;
    plate->picture = light == Light::Free     ? "prop_field_base_lit"
                     : light == Light::Chosen ? "prop_field_base_gold"
                                              : "prop_field_base";
}

Vector3 TowerBottom::Stand() const { return Owner()->Position() + Vector3(0, 0.1f, 0); }

}  // namespace lordward
