/*
 * Plays one skill use of the computed battle. Show finds the table row, Start moves the caster and
 * queues Release, and from there flashes, missiles and hits follow by the row's kind of damage.
 * The damages and the health left come ready in frame_. Later steps wait as closures in
 * battle_.hurts or with a flying missile, and look fighters up again by number, because one may
 * have left meanwhile.
 */
#include "pvp/playback/pvp_skill_view.h"

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/hooks.h"
#include "battle/skill_damage_type.h"
#include "heroes/skill_manager.h"
#include "pvp/playback/pvp_action_player.h"
#include "pvp/playback/pvp_hurt.h"
#include "pvp/playback/pvp_view_battle_manager.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"
#include "ui/audio/battle_audio_manager.h"

namespace lordward {

// Without a row for this skill and level nothing plays, and no hit lands. Start is apart from the
// constructor because shared_from_this throws until a shared_ptr owns the view.
void PvpSkillView::Show(PvpViewBattleManager& battle, PvpActionPlayer& caster, const PvpSkillFrame& frame) {
    const SkillLevelEntity* row =
        SkillManager::Instance().GetSkillLevelConfig(frame.skillId, frame.skillLevel);
    if (row) std::make_shared<PvpSkillView>(battle, caster.Number(), frame, *row)->Start(caster);
}

PvpSkillView::PvpSkillView(PvpViewBattleManager& battle, int caster, const PvpSkillFrame& frame,
                           const SkillLevelEntity& row)
    : battle_(battle), caster_(caster), frame_(frame), row_(row) {
    const auto isFatal = [](const PvpDamagePlayerInfo& damage) { return damage.curHp <= 0; };
    // This copy raises the use count that OnUpdate checks before it ends a round. It is taken now,
    // not at the deadly blow, or the round could end while that blow is still queued.
    if (std::ranges::any_of(frame.damages, isFatal)) fall_ = battle.falls;
}

bool PvpSkillView::IsBallistic() const {
    const int kind = row_.SkillDamageType();
    return kind == SkillDamageType::ALONE || kind == SkillDamageType::PARABOLA_ROUNDNESS ||
           kind == SkillDamageType::DIR_LINE_MOVE || IsMultiBullet();
}
// DIR_LINE_MOVE is both radial and ballistic: its missile flies, but its hits are queued in
// Release and Arrive does nothing for it.
bool PvpSkillView::IsRadial() const {
    const int kind = row_.SkillDamageType();
    return kind == SkillDamageType::DIRLINE || kind == SkillDamageType::DIR_LINE_MOVE;
}
bool PvpSkillView::IsMultiBullet() const {
    return row_.SkillDamageType() == SkillDamageType::ALONE_MULTI_BULLET;
}

// The closure owns a share of the view, so the view and its hold on the fall last until the action
// has run or the queue is cleared.
template <class Action>
void PvpSkillView::After(float seconds, Action action) {
    battle_.hurts.Add(seconds, [self = shared_from_this(), action] { action(*self); });
}

void PvpSkillView::Start(PvpActionPlayer& caster) {
    if (const PvpActionPlayer* target = battle_.GetPlayer(frame_.target)) caster.LookAt(target->Position());
    const SkillEntity* skill = SkillManager::Instance().GetSkillConfigById(frame_.skillId);
    const auto speed = BattleManager::Instance().GetAttackSpeed(caster.Fighter().modelId, frame_.skillId,
                                                                frame_.intervalTime);
    const bool isStrokes = frame_.type == PvpActionType::StrokesSkill;
    if (skill && !skill->ActionName().empty()) {
        caster.Play(skill->ActionName(), isStrokes ? speed.baseSpeed : speed.speed);
    } else if (caster.Fighter().isLord) {
        caster.Play("Attack");
    }
    if (!IsBallistic()) Shake(0);
    if (caster.Model()) {
        BattleAudioManager::Instance().PlaySound(caster.Model(), BattleSoundType::AttackSound, &row_, false);
    }
    for (int effect : row_.PrepareEffect()) {
        battle_.effects.ShowOn(caster, effect, isStrokes ? 1 : speed.speed);
    }
    // With a release time of 0.5 and a DamageCount of 0.1 and 0.3, the hits land 0.6 and 0.8
    // seconds from now. Radial hits are queued in Release, the other ballistic ones on arrival.
    if (!IsBallistic() && !IsRadial()) LandHits(row_.SkillReleaseTime());
    After(row_.SkillReleaseTime(), [](PvpSkillView& view) { view.Release(); });
}

void PvpSkillView::Release() {
    const PvpActionPlayer* caster = battle_.GetPlayer(caster_);
    const PvpActionPlayer* target = battle_.GetPlayer(frame_.target);
    const auto& effects = row_.SkillEffect();
    if (caster) {
        for (int effect : row_.AttackPrepareEffect()) battle_.effects.ShowOn(*caster, effect);
    }
    if (IsRadial()) LandHits(0);
    if (IsMultiBullet()) {
        // Here DamageCount gives the times of launch: with 0 and 0.2, bullet 1 leaves 0.2 seconds
        // after Release, takes effect 1 and lands hit 1 when it arrives.
        for (int i = 0; i < row_.DamageCount().size(); ++i) {
            After(row_.DamageCount()[i], [i](PvpSkillView& view) { view.LaunchBullet(i, i); });
        }
    } else if (IsBallistic()) {
        if (IsRadial()) Shake(NumberAt(row_.DamageCount(), 0));
        LaunchBullet(0, 0);
    } else if (caster && target) {
        const int kind = row_.SkillDamageType();
        const bool isLine =
            kind == SkillDamageType::ROUNDNESS_LINERENDER || kind == SkillDamageType::ALONE_LINERENDER;
        const bool isThere = isLine || kind == SkillDamageType::TARGET_POINT_ROUNDNESS;
        for (int i = 0; i < effects.size(); ++i) {
            // The first effect is the line, the next ones flash at its end.
            if (isLine && i == 0) {
                battle_.effects.ShowLine(*caster, *target, effects[i]);
            } else {
                battle_.effects.ShowAt(isThere ? *target : *caster, *caster, effects[i]);
            }
        }
    }
}

void PvpSkillView::LaunchBullet(int effect, int hit) {
    const PvpActionPlayer* caster = battle_.GetPlayer(caster_);
    const PvpActionPlayer* target = battle_.GetPlayer(frame_.target);
    const auto onArrived = [self = shared_from_this(), effect, hit] { self->Arrive(effect, hit); };
    // With either end gone nothing can fly, but the arrival still counts, since the frame may hold
    // damages of other fighters.
    if (!caster || !target) return onArrived();
    const bool isArc = row_.SkillDamageType() == SkillDamageType::PARABOLA_ROUNDNESS;
    battle_.effects.Launch(*caster, *target, NumberAt(row_.SkillEffect(), effect), isArc, onArrived);
}

void PvpSkillView::Arrive(int effect, int hit) {
    if (IsMultiBullet()) return LandHit(hit, 0);
    if (IsRadial()) return;
    Shake(0);
    const PvpActionPlayer* caster = battle_.GetPlayer(caster_);
    const PvpActionPlayer* target = battle_.GetPlayer(frame_.target);
    // The effect after the missile's own is the flash at its impact; 0 means none.
    const int impact = NumberAt(row_.SkillEffect(), effect + 1);
    if (caster && target && impact != 0) battle_.effects.ShowAt(*target, *caster, impact);
    LandHits(0);
}

void PvpSkillView::LandHits(float delay) {
    for (int hit = 0; hit < row_.DamageCount().size(); ++hit) LandHit(hit, delay + row_.DamageCount()[hit]);
}

// The row may count more hits than a fighter took, and the surplus is skipped. The place of the
// number is worked out when the hit is queued, not when it lands.
void PvpSkillView::LandHit(int hit, float delay) {
    for (const PvpDamagePlayerInfo& damage : frame_.damages) {
        const PvpActionPlayer* aim = battle_.GetPlayer(damage.player);
        if (!aim || std::cmp_greater_equal(hit, damage.hits.size())) continue;
        After(delay, [&damage, hit, place = PvpHurtPlace(*aim)](PvpSkillView& view) {
            PvpActionPlayer* target = view.battle_.GetPlayer(damage.player);
            if (!target || target->IsDead()) return;
            const PvpHit& blow = damage.hits[std::size_t(hit)];
            ShowPvpHurt(place, blow.type, blow.damage, view.battle_.Bars());
            if (blow.damage <= 0) return;
            // Only the last blow may kill: of three hits that leave curHp at 0, the first two pass
            // false to Harm and the third true.
            const bool isLast = std::size_t(hit) + 1 == damage.hits.size();
            target->Harm(blow.damage, isLast && damage.curHp <= 0);
            target->OnActionAttacked(&view.row_);
        });
    }
}

// These closures don't hold the view, so a shake still to come doesn't by itself delay the end of
// a round.
void PvpSkillView::Shake(float delay) const {
    for (const auto& shake : row_.ShakeCoefCount()) {
        battle_.hurts.Add(delay + shake.time(),
                          [&shake] { battleHooks.shakeCamera(shake.decay(), shake.intensity()); });
    }
}

}  // namespace lordward
