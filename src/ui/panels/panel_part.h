#pragma once

#include "engine/core/component.h"

namespace lordward {

// A part of a panel that shows what managers know, such as the page of a tab. It does so before its first
// frame, and whenever its panel does: see UIComponent.
class PanelPart : public Component {
  public:
    virtual void ShowData() = 0;

    void OnShow() override;
};

}  // namespace lordward
