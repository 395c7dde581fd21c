#pragma once

#include "engine/ui/widgets.h"

class FunctionEntity;

namespace lordward {

// A function that opens at a level: its name, and the conditions that aren't met yet. Once the function is
// open, a tap leads there.
class OpenFunItem : public Component {
  public:
    Ref<Label> funName, funDesc, conditionLab;
    Ref<Sprite> funIcon, funBg;
    Ref<SceneObject> unlockObj;
    FIELDS(Component, funName, funDesc, conditionLab, funIcon, funBg, unlockObj)

    // Any tap also calls `close`.
    void Init(const FunctionEntity& row, Callback<void()> close);
    // Shows that no more functions are to come.
    void InitNoFunction(Callback<void()> close);

    void OnCreate() override;

  private:
    void SetStatus(bool isOpen);
    void GoTo() const;

    int function_ = 0;
    bool isOpen_ = false;
    Callback<void()> close_;
};

}  // namespace lordward
