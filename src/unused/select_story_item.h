#pragma once

#include <vector>

#include "engine/ui/widgets.h"

namespace lordward {

// Lifts and shrinks the items of a horizontal list, the more the farther they are from its middle.
class SelectStoryItem : public Component {
  public:
    float yFloat = 0.2f, scaleFloat = 0.05f;
    Ref<ScrollView> mScroll;
    std::vector<Ref<SceneObject>> items;
    FIELDS(Component, yFloat, scaleFloat, mScroll, items)

    void OnStart() override;

  private:
    void Arrange();
};

}  // namespace lordward
