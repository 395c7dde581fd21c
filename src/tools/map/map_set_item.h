#pragma once

#include <optional>
#include <string>

#include "engine/ui/widgets.h"
#include "tools/map/map_object_ctrl.h"

namespace lordward {

// The fields of something on the map. They follow the thing when it is dragged, and the thing follows what is
// typed.
class MapSetItem : public Component {
  public:
    OptionalRef<Label> nameLabel;
    Ref<Input> xInput, yInput, zInput;
    OptionalRef<Input> yRotateInput;  // the thing's angle in degrees, and as a number from 0 to 1
    OptionalRef<Slider> ySlider;
    Ref<SceneObject> saveBtn;
    OptionalRef<SceneObject> deleteBtn;
    bool isOnGround = false;  // stays on the ground, whatever height is typed
    bool isShort = false;     // writes 1.5 instead of 1.50
    FIELDS(Component, nameLabel, xInput, yInput, zInput, yRotateInput, ySlider, saveBtn, deleteBtn,
           isOnGround, isShort)

    Ref<MapObjectCtrl> mapObj;
    SystemDelegate::VoidDelegate onMove, onSave, onDelete;

    void Init(const std::string& name);
    // Shows or hides the row together with its object.
    void SetActive(bool isActive);

    // None while a field holds no number.
    std::optional<Vector3> GetPos() const;

    void OnCreate() override;

  private:
    void ShowPlace();
    void Show(Input& input, float number) const;
    void OnInputChange();
    void OnRotateChange();
    void OnYSliderChange();

    bool isShowing_ = false;
};

}  // namespace lordward
