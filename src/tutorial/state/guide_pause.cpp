/*
 * Sets and reads the readiness mark of objects, and reports the end of objects that a step waits
 * for.
 */
#include "tutorial/state/guide_pause.h"

#include "engine/core/scene_object.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_msg_dispatcher.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

void GuidePause::SetReady(SceneObject* object, bool isReady) {
    if (object) object->GetOrAdd<GuidePause>()->SetIsDone(isReady);
}

bool GuidePause::IsUIReady(const SceneObject* object) {
    if (!object) QZDebug::Log("ui ready with null gameObject");
    const GuidePause* pause = object ? object->Get<GuidePause>() : nullptr;
    // No object counts as ready, so a wait for it ends.
    return !pause || pause->IsDone();
}

void GuideDestroyEvent::OnDestroy() {
    // Counted before the return below, so that the count also falls when a scene is unloaded.
    --count_;
    if (!KXSceneManager::HasInstance() || KXSceneManager::GetInstance().IsLoadingScene()) return;
    QZMsgDispatcher::FireMsg(SceneEvent::GUIDE_CONDITION_COMPLETE);
}

}  // namespace lordward
