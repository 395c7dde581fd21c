#pragma once

#include "engine/ui/center_on_child.h"

namespace lordward {

// Browses pages: a short pull goes back to the page that was shown.
class UICenteronChildEx : public CenterOnChild {
  public:
    void Recenter() override;
    void CenterOn(SceneObject* child) override;
    void OnDragFinished() override;

    void OnStart() override;

  private:
    void OnDragStarted();
    void OnArrived() { isMoving_ = false; }
    float ScrollPosition() const;

    float startPos_ = 0;
    float endPos_ = 0;
    bool isMoving_ = false;
};

}  // namespace lordward
