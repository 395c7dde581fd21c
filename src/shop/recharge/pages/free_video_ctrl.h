#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

// Rewards for films, without the films.
class FreeVideoCtrl : public Component {
  public:
    Ref<Label> buyBtnLab;
    Ref<SceneObject> buyBtn, activedObj;
    FIELDS(Component, buyBtnLab, buyBtn, activedObj)

    void Init(SystemDelegate::VoidDelegate onOrdered);

    void OnCreate() override;

  private:
    void OnBuy();

    SystemDelegate::VoidDelegate onOrdered_;
};

}  // namespace lordward
