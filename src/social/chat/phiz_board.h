#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

// The emoticons of the chat to choose from. A text has a chosen one as its number in brackets.
class PhizBoard : public Component {
  public:
    Ref<Grid> phizGrid;
    Ref<SceneObject> phizItem;
    FIELDS(Component, phizGrid, phizItem)

    // Writes what is chosen into a field.
    Ref<Input> input;

    void OnCreate() override;

  private:
    void SelectPhiz(int id);
};

}  // namespace lordward
