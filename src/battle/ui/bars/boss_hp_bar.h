#pragma once

#include <cstdint>
#include <vector>

#include "battle/controllers/bars.h"
#include "battle/ui/bars/camera_shake.h"
#include "engine/core/tween.h"
#include "engine/ui/widgets.h"

namespace lordward {

class Agents;
class Boxed;

// A boss's health at the top of the screen, in layers of different colours: each that is emptied shows the
// next. Against the world boss it also adds up the damage.
class BossHpBar : public HpBarBase {
  public:
    Ref<Label> bossName, hpBarNum, harmValueLab;
    Ref<Sprite> hpBg0;       // the next layer
    Ref<Sprite> hpBar1;      // the top one
    Ref<Sprite> hpBar2;      // follows it down
    Ref<Sprite> hpBarLight;  // flashes at each hit
    Ref<CameraShake> shaken;
    FIELDS(HpBarBase, bossName, hpBarNum, harmValueLab, hpBg0, hpBar1, hpBar2, hpBarLight, shaken)

    static BossHpBar* Create(Agents& boss);

    void Init(Agents& agent) override;
    void UpdateHpBar() override;
    void SetMaxHp(float) override;

    void OnCreate() override;

  private:
    struct Layers {
        int left;    // with the top one
        float part;  // of the top one
    };
    Layers Measure() const;
    void SetColors(int left);
    void ShowLoss(const Layers& layers);
    void HarmValueStatistics(const std::vector<Boxed>& params);
    void ShowHarm();

    Ref<Agents> agent_;
    int layerCount_ = 1;
    Layers shown_{1, 1};
    std::int64_t harmValue_ = 0;
    Tween loss_, light_;
};

}  // namespace lordward
