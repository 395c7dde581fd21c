// The base of the components that show a step. Such a component is a child of the overlay, and ends with the
// step.
#pragma once

#include <string_view>

#include "engine/core/scene_object.h"
#include "guide_step_entity.pb.h"
#include "tutorial/guide_view.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

class GuideViewModel : public Component {
  public:
    const GuideStepEntity* mGuideData = nullptr;

    virtual void StartGuide(const GuideStepEntity& step) { mGuideData = &step; }
    // Whether the step leaves the game free.
    static bool IsSkip(const GuideStepEntity& step) { return step.IsSkip() == 1; }

    // Raises an error when the template is missing or has no such component.
    template <class T>
    static T* CreateFrom(std::string_view path) {
        SceneObject* object = ResourceManager::Instance().Create(path, GuideView::Instance()->Owner());
        T* view = object ? object->Get<T>() : nullptr;
        if (!view) throw MissingObject(typeid(T));
        return view;
    }
};

}  // namespace lordward
