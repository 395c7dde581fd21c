// A switch. Of the toggles of one group only one is on; each panel has its own groups.
#pragma once

#include "engine/core/signal.h"
#include "engine/ui/control.h"

namespace lordward {

class Panel;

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
    int Group() const { return group_; }
    void SetGroup(int group) { group_ = group; }
    // Whether a tap may switch off the last one of a group.
    bool canBeNone = false;
    // The toggle of a group that is on, or none.
    static Toggle* Active(const Panel* panel, int group);

    // Shown while the toggle is on, and while it is off.
    OptionalRef<SceneObject> onObject, offObject;

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnClick() override;

    FIELDS(Control, change, value_, group_, canBeNone, onObject, offObject)

  private:
    void ShowState();
    bool IsOf(const Panel* panel, int group) const;

    bool value_ = false;
    int group_ = 0;
};

}  // namespace lordward
