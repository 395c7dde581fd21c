#pragma once

#include <string>

#include "engine/core/tween.h"
#include "engine/ui/widgets.h"

namespace lordward {

// A long health bar in layers of different colours, all equally large: below an emptied layer the next one
// shows.
class HpLayers : public Component {
  public:
    Ref<Label> hpBarNum;
    Ref<Sprite> hpBg0;       // the next layer
    Ref<Sprite> hpBar1;      // the top layer
    Ref<Sprite> hpBar2;      // follows the top layer down, more slowly
    Ref<Sprite> hpBarLight;  // flashes at each hit
    std::string countFormat = "x{0}";
    FIELDS(Component, hpBarNum, hpBg0, hpBar1, hpBar2, hpBarLight, countFormat)

    // `layerHp` is the most that one layer holds; 0 for a single layer.
    void Init(float maxHp, float layerHp, float hp);
    // False when nothing has changed.
    bool SetHp(float hp);

  private:
    struct Layers {
        int left;    // number of layers left, the top one included
        float part;  // how much of the top layer is left, 0 to 1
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
