/*
 * Adds up amounts as they arrive and shows the sum with a short effect and a bounce. ShowTotal
 * puts a final number in its place, which stands until Reset or Show.
 */
#include "battle/ui/window/collect_counter.h"

#include "engine/core/tween.h"
#include "foundation/clock_timer.h"

namespace lordward {

REGISTER_COMPONENT(CollectCounter);

void CollectCounter::Show(const std::string& sprite) {
    goldIcon->SetSprite(sprite);
    Owner()->SetActive(true);
    Reset();
}

void CollectCounter::Reset() {
    tempGoldNum_ = 0;
    isTotal_ = false;
    goldNumLab->SetText("0");
}

void CollectCounter::ShowTotal(int total) {
    isTotal_ = true;
    goldNumLab->SetText(std::to_string(total));
}

void CollectCounter::SetTrialGlodNum(int amount) {
    // A late arrival would otherwise overwrite the total, which already includes it.
    if (isTotal_) return;
    tempGoldNum_ += amount;
    goldNumLab->SetText(std::to_string(tempGoldNum_));

    goldEffect->SetActive(true);
    ClockTimer::AddFixed(goldEffect.Get(), Bind(this, [this] { goldEffect->SetActive(false); }), 0.5f);
    SceneObject* number = goldNumLab->Owner();
    // Ends a bounce that still runs, so that quick arrivals don't set two tweens on the same
    // scale.
    Tween::StopAllOf(number);
    Tween::Sequence().Then(Tween::ScaleTo(number, 1.5f, 0.1f)).Then(Tween::ScaleTo(number, 1, 0.1f));
}

}  // namespace lordward
