// A switch. Of the toggles of one group only one is on; each panel has its own groups.
#pragma once

#include "engine/core/signal.h"
#include "engine/ui/control.h"

namespace lordward {

class Toggle : public Control {
  public:
    // Called when the value has changed, by a tap or by code.
    Signal<Toggle*> onChange;
    // The method to call, by name (see Handlers).
    std::string change;

    bool Value() const { return value_; }
    void SetValue(bool value);
    // Switches without calling onChange.
    void SetSilently(bool value);

    // A toggle of group 0 is on its own.
    void SetGroup(int group) { group_ = group; }

    // Shown while the toggle is on, and while it is off.
    OptionalRef<SceneObject> onObject, offObject;

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnClick() override;

    FIELDS(Control, change, value_, group_, onObject, offObject)

  private:
    void ShowState();

    bool value_ = false;
    int group_ = 0;
};

}  // namespace lordward
