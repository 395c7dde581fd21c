/*
 * Splits a long health bar into equal layers and shows the top one. SetHp measures the new health,
 * changes the colours when a layer has gone and sets the top bar at once, while ShowLoss lets the
 * second bar follow. What was shown last is kept in shown_, which is both the start of that
 * movement and the upper limit for the layers.
 */
#include "battle/ui/bars/hp_layers.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "foundation/text_format.h"

namespace lordward {

REGISTER_COMPONENT(HpLayers);

namespace {

// Colours of the layers from the last one up, in turn.
constexpr std::array<Color, 5> colors{Rgb(0xd81817), Rgb(0xdf5900), Rgb(0xd518d9), Rgb(0x0060ff),
                                      Rgb(0x2aa401)};

}  // namespace

void HpLayers::Init(float maxHp, float layerHp, float hp) {
    maxHp_ = std::max(maxHp, 1.0f);
    hp_ = hp;
    // 11000 health with at most 3000 a layer makes 4 layers of 2750.
    layerCount_ = layerHp > 0 ? std::max(1, int(std::ceil(maxHp_ / layerHp))) : 1;
    // Measure never goes above shown_.left, so the full count has to be in place first.
    shown_ = {layerCount_, 1};
    shown_ = Measure(hp);
    loss_.Stop();
    light_.Stop();
    SetColors(shown_.left);
    hpBar1->SetFill(shown_.part);
    hpBar2->SetFill(shown_.part);
    hpBarLight->SetAlpha(0);
}

// A layer that is emptied exactly stays until the next loss. Healing brings no layer back.
HpLayers::Layers HpLayers::Measure(float hp) const {
    const float layers = hp * float(layerCount_) / maxHp_;
    const int left = std::clamp(int(layers) + 1, 1, shown_.left);
    return {left, std::clamp(layers - float(left - 1), 0.0f, 1.0f)};
}

void HpLayers::SetColors(int left) {
    const int emptied = layerCount_ - left;
    auto colorOf = [](int layersLeft, int turn) {
        // The first colour is kept for the last layer. Four layers take the colours 1, 2, 3 and 0.
        return layersLeft <= 1 ? colors[0] : colors[std::size_t(turn % 4 + 1)];
    };
    hpBar1->SetColor(colorOf(left, emptied));
    hpBg0->Owner()->SetActive(left > 1);
    hpBg0->SetColor(colorOf(left - 1, emptied + 1));
    hpBarNum->SetText(FormatText(countFormat, left));
}

bool HpLayers::SetHp(float hp) {
    if (std::exchange(hp_, hp) == hp) return false;
    const Layers now = Measure(hp);
    if (now.left != shown_.left) {
        SetColors(now.left);
        // The next layer was full until now, so the slower bar falls from its top.
        shown_.part = 1;
    }
    hpBar1->SetFill(now.part);
    ShowLoss(now);
    return true;
}

void HpLayers::ShowLoss(const Layers& layers) {
    loss_.Stop();
    loss_ = Tween::Number(std::max(shown_.part, layers.part), layers.part, 0.5f,
                          Bind(this, [this](float part) { hpBar2->SetFill(part); }), this);
    light_.Stop();
    light_ =
        Tween::Number(0.6f, 0, 0.5f, Bind(this, [this](float alpha) { hpBarLight->SetAlpha(alpha); }), this);
    shown_ = layers;
}

}  // namespace lordward
