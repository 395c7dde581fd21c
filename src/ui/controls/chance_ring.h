#pragma once

#include <vector>

#include "engine/ui/widgets.h"

namespace lordward {

// A chance, as gems around the thing that it is about. Each gem stands for 5 per cent: green ones for the
// chance itself, golden ones for what a bonus adds, dark ones for the risk.
class ChanceRing : public Component {
  public:
    static constexpr int gemCount = 20;

    Ref<Sprite> gem;  // the original of all gems
    Ref<Label> chanceLab;
    float radius = 187;
    FIELDS(Component, gem, chanceLab, radius)

    // Both numbers are in per cent.
    void Show(float chance, float bonus = 0);

    void OnCreate() override;

  private:
    std::vector<Ref<Sprite>> gems_;
};

}  // namespace lordward
