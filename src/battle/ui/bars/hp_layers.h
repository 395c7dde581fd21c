#pragma once

#include <string>

#include "engine/core/tween.h"
#include "engine/ui/widgets.h"

namespace lordward {

// A long health bar in layers of different colours, all equally large: each that is emptied shows the next.
class HpLayers : public Component {
  public:
    Ref<Label> hpBarNum;
    Ref<Sprite> hpBg0;       // the next layer
    Ref<Sprite> hpBar1;      // the top one
    Ref<Sprite> hpBar2;      // follows it down
    Ref<Sprite> hpBarLight;  // flashes at each hit
    std::string countFormat = "x{0}";
    FIELDS(Component, hpBarNum, hpBg0, hpBar1, hpBar2, hpBarLight, countFormat)

    // `layerHp` is the most that one layer holds; 0 for a single layer.
    void Init(float maxHp, float layerHp, float hp);
    // False when nothing has changed.
    bool SetHp(float hp);

  private:
    struct Layers {
        int left;    // with the top one
        float part;  // of the top one
    };
    Layers Measure(float hp) const;
    void SetColors(int left);
    void ShowLoss(const Layers& layers);

    float maxHp_ = 1, hp_ = 0;
    int layerCount_ = 1;
    Layers shown_{1, 1};
    Tween loss_, light_;
};

}  // namespace lordward
