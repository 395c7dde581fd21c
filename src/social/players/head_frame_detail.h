#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class IconFrameEntity;

namespace lordward {

// What a head frame is, how long it lasts and where it comes from.
class PlayerHeadFrameDetailCtrl : public UIComponent {
  public:
    Ref<Sprite> frameSp;
    Ref<Label> nameLab, descLab, timeLab, wayLab;
    Ref<SceneObject> sureBtn, maskBg;
    FIELDS(UIComponent, frameSp, nameLab, descLab, timeLab, wayLab, sureBtn, maskBg)

    static PlayerHeadFrameDetailCtrl* Create(const IconFrameEntity& row);
};

}  // namespace lordward
