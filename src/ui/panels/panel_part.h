#pragma once

#include "engine/core/component.h"

namespace lordward {

// A part of a panel that shows data of managers, such as the page of a tab. Its ShowData is called before its
// first frame, and whenever that of its panel is: see UIComponent.
class PanelPart : public Component {
  public:
    virtual void ShowData() = 0;

    void OnShow() override;
};

}  // namespace lordward
