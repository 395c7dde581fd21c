/*
 * Darkens the field on ON_OPEN_SHADECAMERA by laying a half-transparent square over the main
 * camera's view, while a second camera draws a few layers once more on top of it. The component
 * registers for the event when it is created. Both objects are built together on demand, kept for
 * later aims, and switched on or off by the event's boolean.
 */
#include "battle/skills/aim/aiming_shade.h"

#include "battle/battle_constants.h"
#include "engine/core/scene_object.h"
#include "engine/stage/camera.h"
#include "engine/stage/lines.h"
#include "foundation/qz_msg_dispatcher.h"

namespace lordward {
namespace {

// Lies over all that the main camera sees.
SceneObject* MakeShade() {
    constexpr float halfField = 30;
    SceneObject* object = SceneObject::Create("shade");
    object->SetLocalEuler({90, 0, 0});
    object->SetLocalScale(Vector3(halfField));
    auto* shade = object->Add<Polygon>();
    shade->shape = "square";
    shade->color = Rgb(0x0a1122).WithAlpha(0.6f);
    shade->queue = 2 * Drawable::InFront;
    return object;
}

// Sees the same once more, but only what stays bright.
SceneObject* MakeCamera(const Camera& main) {
    SceneObject* object = SceneObject::Create("shadeCamera", main.Owner());
    auto* camera = object->Add<Camera>();
    camera->fieldOfView = main.fieldOfView;
    camera->keepsWidth = main.keepsWidth;
    // Just above the main camera, so that its layers are drawn after the shade and not under it.
    camera->depth = main.depth + 0.5f;
    camera->layers = {TagType::TAG_TYPE_HERO, TagType::TAG_TYPE_MONSTER, TagType::TAG_TYPE_ASSIST_TOWER,
                      TagType::TAG_TYPE_SKILL_EFFECT};
    return object;
}

}  // namespace

void AimingShade::OnCreate() {
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_OPEN_SHADECAMERA, Bind<&AimingShade::OpenShadeCamera>(this));
}

void AimingShade::OpenShadeCamera(const Params& params) {
    // Built at the first event that finds a main camera. Without one both references stay empty
    // and the loop below skips them.
    if (!shadeCamera_ && Camera::Main()) {
        shadeCamera_ = MakeCamera(*Camera::Main());
        shadeObj_ = MakeShade();
    }
    // The battle may end while the player aims.
    for (const Ref<SceneObject>& part : {shadeCamera_, shadeObj_}) {
        if (part) part->SetActive(params.at(0).As<bool>());
    }
}

}  // namespace lordward
