#pragma once

#include "engine/ui/widgets.h"

class FunctionEntity;

namespace lordward {

// A function that opens at a level: what it is, and what it still waits for. Once it is open a tap leads
// there.
class OpenFunItem : public Component {
  public:
    Ref<Label> funName, funDesc, conditionLab;
    Ref<Sprite> funIcon, funBg;
    Ref<SceneObject> unlockObj;
    FIELDS(Component, funName, funDesc, conditionLab, funIcon, funBg, unlockObj)

    // Any tap closes, too.
    void Init(const FunctionEntity& row, Callback<void()> close);
    // There is no more to come.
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
