#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

class PvpActionPlayer;

// The health bar over a fighter. It follows the fighter's model.
class PvpHpBar : public Component {
  public:
    static constexpr const char* PATH = "PvpHpBar";

    Ref<Slider> hpBar;
    Ref<Sprite> hpSprite;
    Ref<Label> hpValueLab;
    FIELDS(Component, hpBar, hpSprite, hpValueLab)

    static PvpHpBar* Create(const PvpActionPlayer& player, SceneObject* parent);
    void UpdateHpBar(float curHp, float maxHp);

    void OnLateFrame() override;

  private:
    Ref<SceneObject> model_;
    Vector3 above_{0, 0, 0};
};

}  // namespace lordward
