/*
 * Shows one fighter of a recorded battle: frames come in through OnAction and become walking,
 * skill views or buff changes. Damage takes a path of its own: Harm lowers the health, and a fall
 * starts only when OnActionAttacked is called after it. Health, the falling flag and the sets of
 * buff numbers are shared by nearly all steps; SetHp is the one place that writes the health, so
 * the bar and the boss display stay in step with it. Reset takes the fighter into a new round, and
 * Revive undoes a fall. Model, animator and bar may each be missing, so they are checked before
 * use.
 */
#include "pvp/playback/pvp_action_player.h"

#include "battle/battle_constants.h"
#include "config/global_config.h"
#include "engine/core/random.h"
#include "engine/core/scene_object.h"
#include "engine/core/tween.h"
#include "engine/stage/animator.h"
#include "engine/stage/model.h"
#include "foundation/qz_msg_dispatcher.h"
#include "model_entity.pb.h"
#include "pvp/playback/pvp_hp_bar.h"
#include "pvp/playback/pvp_skill_view.h"
#include "pvp/playback/pvp_view_battle_manager.h"
#include "skill_level_entity.pb.h"
#include "ui/audio/battle_audio_manager.h"
#include "ui/models/model_animator_manager.h"
#include "ui/models/view_manager.h"

namespace lordward {

PvpActionPlayer::PvpActionPlayer(PvpViewBattleManager& battle, const PvpFighter& fighter, int number,
                                 SceneObject* parent)
    : battle_(battle), fighter_(fighter), number_(number), maxHp_(fighter.maxHp) {
    const int range = GlobalConfig::Instance().pvpStanceRange;
    // The random whole number counts tenths: a 3 shifts the fighter by 0.3. It must be known
    // before LoadModel, which adds it to the start position; a lord keeps 0.
    if (!fighter.isLord) deviation_ = float(Random::Range(-range, range + 1)) / 10;
    // Creates the bar, so it comes before SetHp, which fills it for the first time.
    LoadModel(parent);
    SetHp(maxHp_);
    if (fighter.isBoss) QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_BOSS_HP, {curHp_, maxHp_});
}

PvpActionPlayer::~PvpActionPlayer() {
    // Buff effects may hang on the model, so they go back to the pool before it is destroyed.
    battle_.effects.RemoveBuffs(*this);
    if (hpBar_) hpBar_->Owner()->Destroy();
    if (model_) model_->Destroy();
}

void PvpActionPlayer::LoadModel(SceneObject* parent) {
    modelRow_ = ViewManager::Instance().GetModelConfigById(fighter_.modelId);
    if (!modelRow_) return;
    model_ = ViewManager::Instance().CreateModel(fighter_.modelId, modelRow_->ModelScale());
    if (!model_) return;
    model_->SetParent(parent);
    model_->SetPosition(fighter_.startPos + Vector3(0, 0, deviation_));
    const float ahead = fighter_.campType == PvpCampType::Attack ? 1 : -1;
    LookAt(model_->Position() + Vector3(ahead, 0, 0));
    animator_ = model_->GetBelow<Animator>(true);
    // A boss has no bar here, as its health goes out by messages. UpdateHpBar divides by the
    // maximum, so a fighter with a maximum of 0 gets no bar either.
    if (!fighter_.isBoss && maxHp_ > 0) hpBar_ = PvpHpBar::Create(*this, battle_.Bars());
}

Vector3 PvpActionPlayer::Position() const { return model_ ? model_->Position() : fighter_.startPos; }

void PvpActionPlayer::LookAt(Vector3 place) {
    // A place equal to the model's own gives no direction to turn to.
    if (model_ && place != model_->Position()) model_->LookAt(place);
}

void PvpActionPlayer::Play(std::string_view state, float speed) {
    if (!animator_) return;
    animator_->Play(state);
    // While frozen, the state changes but the animator keeps the speed it has.
    if (!IsFrozen()) animator_->speed = speed;
}

void PvpActionPlayer::SetBarActive(bool active) {
    if (hpBar_) hpBar_->Owner()->SetActive(active);
}

void PvpActionPlayer::OnAction(const PvpBattleFrame& frame) {
    if (IsDead()) return;
    if (const auto* move = std::get_if<PvpMoveFrame>(&frame.action)) {
        OnMove(move->targetPos);
    } else if (const auto* skill = std::get_if<PvpSkillFrame>(&frame.action)) {
        StopMoving();
        PvpSkillView::Show(battle_, *this, *skill);
    } else if (const auto* buff = std::get_if<PvpBuffFrame>(&frame.action)) {
        OnBuff(*buff);
    } else {
        StopMoving();
        // Only walking is cut short; another animation, such as that of a skill, plays on.
        if (animator_ && animator_->IsPlaying("Walk")) Play("Stand");
    }
}

void PvpActionPlayer::OnMove(Vector3 place) {
    if (!model_) return;
    const Vector3 target = place + Vector3(0, 0, deviation_);
    StopMoving();
    LookAt(target);
    // The way takes exactly one battle step, so the model arrives about when the next frame is
    // due.
    Tween::MoveTo(model_.Get(), target, battle_.FrameTime());
    if (animator_ && !animator_->IsPlaying("Walk")) Play("Walk");
}

void PvpActionPlayer::StopMoving() {
    if (model_) Tween::StopAllOf(model_.Get());
}

// A heal may be seen before the blow that it answers: until that blow lands, the fighter seems whole.
void PvpActionPlayer::SetHp(float hp) {
    // Only the lower end is cut. With a maximum of 100, SetHp(120) stores 120 and shows 100; a
    // blow of 30 then leaves 90.
    curHp_ = std::max(hp, 0.0f);
    const float seen = std::min(curHp_, maxHp_);
    if (fighter_.isBoss) QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_BOSS_HP, {seen});
    if (hpBar_) hpBar_->UpdateHpBar(seen, maxHp_);
}

// Blows may land in another order than that in which they were computed: no fighter falls before the fatal
// blow, and none stands after it.
void PvpActionPlayer::Harm(std::int64_t damage, bool isFatal) {
    // With 50 health, a blow of 80 that isn't fatal leaves 1, while a fatal blow of 10 leaves 0.
    SetHp(isFatal ? 0 : std::max(curHp_ - float(damage), 1.0f));
}

void PvpActionPlayer::OnActionAttacked(const SkillLevelEntity* skill) {
    // Stands before the checks below, so that a fighter also falls without a skill to show.
    if (IsDead()) Die();
    if (!skill || !model_) return;
    if (!IsDead()) {
        // Only a standing fighter flinches; walking and attacks aren't interrupted.
        if (animator_ && animator_->IsPlaying("Stand") && !IsFrozen()) Play("Attacked");
        battle_.effects.ShowOn(*this, skill->BeAttackerEffect());
    }
    BattleAudioManager::Instance().PlaySound(model_.Get(), BattleSoundType::BeAttackSound, skill, false);
}

void PvpActionPlayer::Die() {
    if (std::exchange(isFalling_, true) || !model_) return;
    StopMoving();
    // Play leaves the speed of a frozen animator alone, so the fall would not run at normal speed
    // without this.
    frozenBy_.clear();
    Play("Die");
    BattleAudioManager::Instance().PlayDieSound(model_.Get(), fighter_.id, false);
    const float seconds = ModelAnimatorManager::Instance().GetAnimatorLength(fighter_.modelId, "Die");
    battle_.hurts.Add(seconds, [&battle = battle_, number = number_, fall = battle_.falls] {
        PvpActionPlayer* player = battle.GetPlayer(number);
        if (player && player->IsDead()) player->Vanish();
    });
}

void PvpActionPlayer::Vanish() {
    SetBarActive(false);
    battle_.effects.RemoveBuffs(*this);
    // The model is only switched off, not destroyed, so that Revive can show it again.
    if (model_) model_->SetActive(false);
}

void PvpActionPlayer::Revive() {
    SetHp(maxHp_);
    if (!std::exchange(isFalling_, false) || !model_) return;
    model_->SetActive(true);
    SetBarActive(true);
    Play("Stand");
}

void PvpActionPlayer::Reset(const PvpRoundFrameAction::Stay& stay) {
    dizzyBy_.clear();
    frozenBy_.clear();
    hiddenBy_.clear();
    startOfBuffs_.clear();
    endOfBuffs_.clear();
    battle_.effects.RemoveBuffs(*this);
    SetHidden(false);
    SetHp(stay.curHp);
    if (IsDead()) return Vanish();
    if (!model_) return;
    // A tween still running would pull the model away from its new position.
    StopMoving();
    model_->SetPosition(stay.position + Vector3(0, 0, deviation_));
    Play("Stand");
}

void PvpActionPlayer::SetHidden(bool hidden) {
    if (!model_) return;
    // The type needs its namespace, because inside this class the plain name means the method
    // Model().
    for (lordward::Model* picture : model_->GetAllBelow<lordward::Model>(true)) {
        picture->color.a = hidden ? 0.35f : 1.0f;
    }
}

}  // namespace lordward
