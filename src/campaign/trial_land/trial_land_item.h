#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"

class FunctionEntity;
class TrialLandEntity;

namespace lordward {

// A building of the trial land, and the challenge that it leads to.
class TrialLandItem : public Component {
  public:
    Ref<Sprite> iconTex;
    Ref<Label> t_name, lockText;
    Ref<SceneObject> lockObj;
    FIELDS(Component, iconTex, t_name, lockText, lockObj)

    void SetInfo(const TrialLandEntity& row);
    // Shows a place without a building.
    void UnOpen();

    void OnCreate() override;

  private:
    void ShowLock(bool isLocked, const std::string& text);
    void OnClick();

    RowRef<TrialLandEntity> trial_;
    bool isPlanned_ = true;  // the feature isn't offered yet
};

}  // namespace lordward
