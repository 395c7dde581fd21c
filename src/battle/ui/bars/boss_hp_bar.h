#pragma once

#include <cstdint>
#include <vector>

#include "battle/controllers/bars.h"
#include "battle/ui/bars/camera_shake.h"
#include "battle/ui/bars/hp_layers.h"

namespace lordward {

class Agents;
class Boxed;

// A boss's health at the top of the screen. Against the world boss it also adds up the damage.
class BossHpBar : public HpBarBase {
  public:
    Ref<Label> bossName, harmValueLab;
    Ref<HpLayers> layers;
    Ref<CameraShake> shaken;
    FIELDS(HpBarBase, bossName, harmValueLab, layers, shaken)

    static BossHpBar* Create(Agents& boss);

    void Init(Agents& agent) override;
    void UpdateHpBar() override;
    void SetMaxHp(float) override;

    void OnCreate() override;

  private:
    void HarmValueStatistics(const std::vector<Boxed>& params);
    void ShowHarm();

    Ref<Agents> agent_;
    std::int64_t harmValue_ = 0;
};

}  // namespace lordward
