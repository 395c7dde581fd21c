#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

// The emoticons of the chat to choose from. In a text an emoticon is its number in brackets.
class PhizBoard : public Component {
  public:
    Ref<Grid> phizGrid;
    Ref<SceneObject> phizItem;
    FIELDS(Component, phizGrid, phizItem)

    // The field into which the chosen emoticon is written.
    Ref<Input> input;

    void OnCreate() override;

  private:
    void SelectPhiz(int id);
};

}  // namespace lordward
