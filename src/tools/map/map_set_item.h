#pragma once

#include <optional>
#include <string>

#include "engine/ui/widgets.h"
#include "tools/map/map_object_ctrl.h"

namespace lordward {

// The fields of something on the map. Where it is dragged they follow, and it follows what is typed.
class MapSetItem : public Component {
  public:
    OptionalRef<Label> nameLabel;
    Ref<Input> xInput, yInput, zInput;
    OptionalRef<Input> yRotateInput;  // the same angle in degrees, and from 0 to 1
    OptionalRef<Slider> ySlider;
    Ref<SceneObject> saveBtn;
    OptionalRef<SceneObject> deleteBtn;
    bool isOnGround = false;  // whatever height is typed
    bool isShort = false;     // 1.5 in place of 1.50
    FIELDS(Component, nameLabel, xInput, yInput, zInput, yRotateInput, ySlider, saveBtn, deleteBtn,
           isOnGround, isShort)

    Ref<MapObjectCtrl> mapObj;
    SystemDelegate::VoidDelegate onMove, onSave, onDelete;

    void Init(const std::string& name);
    // The row together with its object.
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
