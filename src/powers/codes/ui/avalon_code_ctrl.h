#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_root_component.h"

class AvalonCodeEntity;

namespace lordward {

// A code with the number of points that the player has in it.
class AvalonCodeItem : public Component {
  public:
    Ref<Sprite> icon;
    Ref<Label> nameLab, pointLab;
    Ref<Slider> bar;
    FIELDS(Component, icon, nameLab, pointLab, bar)

    void Init(const AvalonCodeEntity& code);

    void OnCreate() override;

  private:
    RowRef<AvalonCodeEntity> code_;
};

// The window with all codes.
class AvalonCodeCtrl : public UIRootComponent {
  public:
    static constexpr const char* PATH = "AvalonCodePanel";

    Ref<Label> pointLab;
    Ref<SceneObject> overviewBtn;
    Ref<Grid> grid;
    Ref<AvalonCodeItem> itemPre;
    FIELDS(UIRootComponent, pointLab, overviewBtn, grid, itemPre)

    void OnCreate() override;

  private:
    void ShowData() override;
};

}  // namespace lordward
