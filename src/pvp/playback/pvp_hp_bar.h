#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

class PvpActionPlayer;

// The health over a fighter. It follows his model.
class PvpHpBar : public Component {
  public:
    static constexpr const char* PATH = "PvpHpBar";

    Ref<Slider> hpBar;
    Ref<Sprite> hpSprite;
    Ref<Label> hpValueLab;
    FIELDS(Component, hpBar, hpSprite, hpValueLab)

    static PvpHpBar* Create(const PvpActionPlayer& player, SceneObject* parent);
    void UpdateHpBar();

    void OnLateFrame() override;

  private:
    const PvpActionPlayer* player_ = nullptr;  // who ends the bar with himself
};

}  // namespace lordward
