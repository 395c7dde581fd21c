/*
 * Puts a tip on the screen with a sound, and takes it down after 1.5 seconds or when the battle is
 * quit, whichever comes first.
 */
#include "battle/ui/bars/boss_attack_tip.h"

#include "engine/core/scene_object.h"
#include "engine/core/tween.h"
#include "foundation/qz_msg_dispatcher.h"
#include "ui/audio/audio_manager.h"
#include "ui/panels/ui_manager.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(BossAttackTip);

void BossAttackTip::Create() {
    SceneObject* tip = ResourceManager::Instance().Create("BossAttackTip");
    // Without the object there is no sound either.
    if (!tip) return;
    // A hundred above the current depth, which BossHpBar takes as it is.
    UIManager::GetInstance().CreateDefaultLayer(tip, UIManager::GetInstance().CurDepth() + 100);
    AudioManager::Instance().PlaySound("boss_enter");
}

void BossAttackTip::OnStart() {
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_QUIT_BATTLE, Bind<&BossAttackTip::Close>(this));
    Tween::Sequence().Pause(1.5f).RealTime().OnDone(Bind<&BossAttackTip::Close>(this));
}

void BossAttackTip::Close() { Owner()->Destroy(); }

}  // namespace lordward
