// The large notes after a hallow has woken or risen. A tap anywhere closes them, but not in the first moment,
// when it could be an accident.
#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class HolyDeviceEntity;

namespace lordward {

struct HolyDeviceInfo;

class HallowResult : public UIComponent {
  public:
    Ref<SceneObject> bg;
    Ref<Sprite> hallow;
    FIELDS(UIComponent, bg, hallow)

    void OnCreate() override;

  private:
    void OnTap();

    double openedAt_ = 0;
};

class HallowLevelRow : public Component {
  public:
    Ref<Label> attr, val;
    FIELDS(Component, attr, val)
};

// The bonus that a hallow's new level adds to each attribute.
class HallowsLevelCtr : public HallowResult {
  public:
    static constexpr const char* PATH = "HallowsLevelPanel";

    Ref<Label> level1, level2;
    Ref<Grid> grid;
    Ref<HallowLevelRow> propItem;
    FIELDS(HallowResult, level1, level2, grid, propItem)

    static void Create(const HolyDeviceInfo& hallow);
};

class HallowSealCtrl : public HallowResult {
  public:
    static constexpr const char* PATH = "HallowsSealRemovePanel";

    Ref<Label> nameLabl, desLab, addLab;
    Ref<Sprite> campIcom;
    FIELDS(HallowResult, nameLabl, desLab, addLab, campIcom)

    static void Create(const HolyDeviceEntity& hallow);
};

}  // namespace lordward
