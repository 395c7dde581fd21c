#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A gift for whoever has been to the game's fan page.
class FallowFBFansCtrl : public Component {
  public:
    static constexpr const char* PATH = "FallowFBFansObj";

    Ref<Grid> grid;
    Ref<SceneObject> getBtn, getedBtn;
    Ref<Label> getBtnLab;
    FIELDS(Component, grid, getBtn, getedBtn, getBtnLab)

    void Init(int);

  private:
    void SetStat();
    void OnGet();

    bool wasThere_ = false;
};

}  // namespace lordward
