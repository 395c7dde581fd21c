/*
 * Keeps at most one arrow that it made per object by finding it again under its name, and creates
 * it only when it is first to be shown.
 */
#include "heroes/ui/maybe_up.h"

#include "engine/core/scene_object.h"
#include "engine/ui/interface.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

void GameUtil::SetMaybeUp(SceneObject* object, bool shown) {
    constexpr const char* name = "MaybeUp";
    SceneObject* mark = object->Child(name);
    if (!mark && shown) {
        // Measured before the arrow exists, so that it can't widen the bounds itself.
        const Rect area = Interface::Bounds(object, object);
        mark = ResourceManager::Instance().Create(name, object);
        if (mark) mark->SetLocalPosition({area.min.x + 4, area.max.y - 4, 0});
    }
    if (mark) mark->SetActive(shown);
}

}  // namespace lordward
