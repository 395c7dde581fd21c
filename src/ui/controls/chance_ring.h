#pragma once

#include <vector>

#include "engine/ui/widgets.h"

namespace lordward {

// A chance, as gems around the thing that it is about. Each stands for 5 per cent: green those of the chance
// itself, golden what a bonus adds, dark the risk.
class ChanceRing : public Component {
  public:
    static constexpr int gemCount = 20;

    Ref<Sprite> gem;  // copied for all of them
    Ref<Label> chanceLab;
    float radius = 187;
    FIELDS(Component, gem, chanceLab, radius)

    // In per cent.
    void Show(float chance, float bonus = 0);

    void OnCreate() override;

  private:
    std::vector<Ref<Sprite>> gems_;
};

}  // namespace lordward
