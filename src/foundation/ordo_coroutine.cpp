/*
 * Runs routines on one shared host component, created on the first call and kept across scene
 * loads. A new host is made whenever the reference is found empty.
 */
#include "foundation/ordo_coroutine.h"

#include "engine/core/scene_object.h"

namespace lordward {

RoutineHandle OrdoCoroutine::DispatchService(Routine routine) {
    static Ref<Component> host;
    if (!host) {
        SceneObject* object = SceneObject::Create("OrdoCoroutine");
        object->SurviveSceneLoads();
        host = object->Add<Component>();
    }
    return host->StartRoutine(std::move(routine));
}

}  // namespace lordward
