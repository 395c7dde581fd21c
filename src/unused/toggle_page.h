#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A page button that calls its hearers each time it is chosen, also when it was chosen already. It leaves its
// neighbours to them.
class TogglePage : public Component {
  public:
    Ref<SceneObject> select, unSelect;
    OptionalRef<SceneObject> clickObj;  // none: the whole button
    FIELDS(Component, select, unSelect, clickObj)

    Signal<> onChange;

    bool Value() const { return value_; }
    void SetValue(bool value);
    void SetsStatus(bool isShow);

    void OnCreate() override;

  private:
    void OnClick() { SetValue(true); }

    bool value_ = false;
};

}  // namespace lordward
