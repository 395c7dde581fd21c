/*
 * Spins the wheel with a tween and sets the prizes on it upright again in each late frame.
 */
#include "shop/wheel/luckey_turntable.h"

#include "ui/audio/audio_manager.h"

namespace lordward {

REGISTER_COMPONENT(LuckeyTurntable);

void LuckeyTurntable::OnClickRoll(int sector, Callback<void()> onStopped) {
    constexpr float duration = 3.6f, pause = 0.5f, turns = 3600, width = 45;
    // Ten full turns, then 45 degrees for each sector: sector 3 ends at -3600 - 135 = -3735.
    const Vector3 end{0, 0, -turns - width * static_cast<float>(sector)};
    TweenRotation::Begin(Owner(), duration, end).SetCurve(Curve::Parse("out"));
    AudioManager::Instance().PlaySound("lucky_roll_effect");
    CallLater(std::move(onStopped), duration + pause);
}

void LuckeyTurntable::OnLateFrame() {
    for (const auto& spot : spots) spot->SetRotation({1, 0, 0, 0});
}

}  // namespace lordward
