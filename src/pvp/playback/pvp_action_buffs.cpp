// What a fighter's buffs do to its looks, and the numbers that they show.
#include "battle/battle_constants.h"
#include "buff_Entity.pb.h"
#include "engine/core/scene_object.h"
#include "engine/stage/animator.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "pvp/playback/pvp_action_player.h"
#include "pvp/playback/pvp_hurt.h"
#include "pvp/playback/pvp_view_battle_manager.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {
namespace {

// The seconds from a skill's start until one of its hits lands; 0 for an unknown skill.
float HitTime(int skillId, int hit) {
    const SkillLevelEntity* row = SkillManager::Instance().GetSkillLevelConfig(skillId, 1);
    return row ? row->SkillReleaseTime() + NumberAt(row->DamageCount(), hit) : 0;
}

}  // namespace

// A buff is seen once the skill that brings it has struck, and never ends before that.
void PvpActionPlayer::OnBuff(const PvpBuffFrame& frame) {
    const double now = battle_.Clock();
    double delay = frame.isEnd ? 0 : HitTime(frame.skillId, 0);
    if (frame.isEnd) {
        const auto start = startOfBuffs_.find(frame.number);
        if (start != startOfBuffs_.end()) delay = std::max(start->second - now, 0.0);
    } else {
        startOfBuffs_[frame.number] = now + delay;
    }
    battle_.hurts.Add(float(delay), [&battle = battle_, number = number_, &frame, now] {
        if (PvpActionPlayer* player = battle.GetPlayer(number)) player->ShowBuffState(frame, now);
    });
    if (fighter_.isLord && animator_ && !animator_->IsPlaying("Skill")) Play("Skill");

    const BuffEntity* row = HeroManager::Instance().GetBuffConfigById(frame.buffId);
    float numberDelay = frame.delayShowTime;
    if (row && row->Duration() == 0 && frame.type == PvpSkillActionType::CureHp) {
        // The buff's number begins with that of its hero, and ends with that of the skill.
        const int skillId = frame.buffId % 10 + frame.buffId / 10000 * 10000;
        numberDelay = HitTime(skillId, frame.damageIndex);
    }
    const bool isFatal = frame.type == PvpSkillActionType::DecHp && frame.curHp <= 0;
    battle_.hurts.Add(numberDelay, [&battle = battle_, number = number_, &frame, place = PvpHurtPlace(*this),
                                    fall = isFatal ? battle_.falls : nullptr] {
        if (PvpActionPlayer* player = battle.GetPlayer(number)) player->ShowBuffNumber(frame, place);
    });
}

void PvpActionPlayer::ShowBuffState(const PvpBuffFrame& frame, double playedAt) {
    if (IsDead()) return;
    if (frame.isEnd) endOfBuffs_[frame.number] = playedAt;
    // The end of a short buff may come before its start. Then only the buff's effect is seen, for its usual
    // time.
    const auto end = endOfBuffs_.find(frame.number);
    const bool isOver = end != endOfBuffs_.end() && end->second >= playedAt;
    const auto change = [&](std::set<int>& buffs) {
        const bool was = !buffs.empty();
        isOver ? void(buffs.erase(frame.number)) : void(buffs.insert(frame.number));
        return was != !buffs.empty();
    };
    switch (frame.type) {
        case PvpSkillActionType::Dizzy:
            if (change(dizzyBy_)) Play(dizzyBy_.empty() ? "Stand" : "Dizzy");
            break;
        case PvpSkillActionType::MotionLess:
            if (change(frozenBy_) && animator_) animator_->speed = IsFrozen() ? 0 : 1;
            break;
        case PvpSkillActionType::Hid:
            if (change(hiddenBy_)) SetHidden(!hiddenBy_.empty());
            break;
        default:
            break;
    }
    const BuffEntity* row = HeroManager::Instance().GetBuffConfigById(frame.buffId);
    if (!frame.isEffect || !row || row->BuffEffect() == 0) return;
    if (!frame.isEnd) battle_.effects.AddBuff(*this, row->BuffEffect(), frame.number);
    if (isOver) battle_.effects.RemoveBuff(*this, row->BuffEffect(), frame.number);
}

void PvpActionPlayer::ShowBuffNumber(const PvpBuffFrame& frame, Vector3 place) {
    if (IsDead()) return;
    ShowPvpHurt(place, frame.type, frame.value, battle_.Bars());
    if (frame.isNewMaxHp) {
        maxHp_ = frame.maxHp;
        SetHp(curHp_ + frame.cureHp);
    } else if (frame.type == PvpSkillActionType::DecHp) {
        Harm(frame.value, frame.curHp <= 0);
        OnActionAttacked(nullptr);
    } else if (frame.type == PvpSkillActionType::CureHp && frame.cureHp > 0) {
        SetHp(curHp_ + frame.cureHp);
    }
}

}  // namespace lordward
