/*
 * Turns each attack message into a flash that fades over the next frames, with a sound at its
 * start.
 */
#include "battle/ui/window/lord_alarm.h"

#include "foundation/qz_msg_dispatcher.h"
#include "ui/audio/audio_manager.h"

namespace lordward {

REGISTER_COMPONENT(LordAlarm);

void LordAlarm::OnCreate() {
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_MAIN_HERO_BE_ATTACK,
                                 Bind<&LordAlarm::MainHeroBeAttack>(this));
}

void LordAlarm::MainHeroBeAttack(const Params& params) {
    if (params.at(0).As<bool>()) mainHeroDyingTex->SetActive(true);
    // A blow that lands while the flash is still fading renews it but doesn't play the sound
    // again.
    if (beAttackTexScale_ <= 0) AudioManager::Instance().PlayBeside("beAttack");
    beAttackTexScale_ = 1;
    mainHeroBeAttackTex->Owner()->SetActive(true);
}

void LordAlarm::OnFrame() {
    if (beAttackTexScale_ <= 0) return;
    // Counted in frames, not seconds: from 1, the flash lasts about 20 frames.
    beAttackTexScale_ -= 0.05f;
    mainHeroBeAttackTex->SetAlpha(std::max(0.0f, beAttackTexScale_));
    if (beAttackTexScale_ <= 0) mainHeroBeAttackTex->Owner()->SetActive(false);
}

}  // namespace lordward
