#pragma once

#include "engine/core/boxed.h"
#include "engine/core/component.h"

namespace lordward {

// Darkens the field while the player aims. Whom his skill would strike, its marks and its caster stay bright.
class AimingShade : public Component {
  public:
    void OnCreate() override;

  private:
    void OpenShadeCamera(const Params& params);

    Ref<SceneObject> shadeCamera_, shadeObj_;
};

}  // namespace lordward
