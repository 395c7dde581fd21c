/*
 * Gives all buffs their clock, their end and their frames for the playback. OnUpdate lets the
 * clock run until it has passed the row's Duration; End then writes a last frame, has the buff
 * removed and lets its kind undo its changes. Frames go to the list of the fighter concerned. A
 * heal also raises the health here, while Hurt only writes a frame.
 */
#include "pvp/simulation/buffs/pvp_buff_base.h"

#include <utility>

#include "buff_Entity.pb.h"
#include "pvp/simulation/numbers.h"
#include "pvp/simulation/pvp_battle_manager.h"
#include "pvp/simulation/pvp_player_base.h"
#include "tables/number_list.h"

namespace lordward {

PvpBuffBase::PvpBuffBase(const Origin& origin)
    : row_(origin.row),
      holder_(origin.holder),
      caster_(origin.caster),
      battle_(origin.holder.battle),
      id_(row_.Id()),
      type_(row_.Type()),
      species_(row_.BuffSpeciesType()),
      skillId_(origin.skillId),
      number_(battle_.buffs.NewNumber()) {}

double PvpBuffBase::HurtValue(int place) const { return NumberAt(row_.HurtValue(), place); }

void PvpBuffBase::OnUpdate(float deltaTime) {
    if (IsOver(row_.Duration())) return End();
    Advance(deltaTime);
}

void PvpBuffBase::Advance(float deltaTime) { curTime_ = Round3(curTime_ + deltaTime); }

bool PvpBuffBase::IsBelowOverlayCount() const {
    // An OverlayCount of 0 means no limit. With 3, a holder of two buffs with this id may get
    // another, whoever cast them, and a holder of three may not.
    if (row_.OverlayCount() == 0) return true;
    const auto isSame = [this](const auto& buff) { return buff->Id() == Id(); };
    return std::ranges::count_if(holder_.buffs, isSame) < row_.OverlayCount();
}

void PvpBuffBase::End() {
    // Set before anything else, so that a second call, even from within Remove or OnEnd, does
    // nothing.
    if (std::exchange(hasEnded_, true)) return;
    PvpBuffFrame frame = Frame();
    frame.isEffect = frame.isEnd = true;
    holder_.buffFrames.push_back(frame);
    // Remove must leave the object alive, since OnEnd still runs on it.
    battle_.buffs.Remove(holder_, *this);
    OnEnd();
}

PvpBuffFrame PvpBuffBase::Frame(PvpSkillActionType type) const {
    PvpBuffFrame frame;
    frame.buffId = Id();
    frame.skillId = skillId_;
    frame.number = number_;
    frame.type = type;
    return frame;
}

void PvpBuffBase::ShowEffect() const {
    PvpBuffFrame frame = Frame();
    frame.isEffect = true;
    holder_.buffFrames.push_back(frame);
}

void PvpBuffBase::ShowState(PvpSkillActionType type, bool isEnd) const {
    PvpBuffFrame frame = Frame(type);
    frame.isEnd = isEnd;
    holder_.buffFrames.push_back(frame);
}

void PvpBuffBase::Hurt(PvpPlayerBase& player, float hp) const {
    PvpBuffFrame frame = Frame(PvpSkillActionType::DecHp);
    frame.value = Whole(hp);
    player.buffFrames.push_back(frame);
}

void PvpBuffBase::Cure(PvpPlayerBase& player, float hp, int damageIndex) const {
    PvpBuffFrame frame = Frame(PvpSkillActionType::CureHp);
    frame.value = Whole(hp);
    frame.damageIndex = damageIndex;
    // Not std::max, for which processors differ in the sign of a zero.
    const float cured = std::min(hp, player.MaxHp() - player.CurHp());
    frame.cureHp = cured > 0 ? cured : 0;
    // A place and not a reference, because SetCurHp may set off buffs that add frames to this list
    // and move its elements. The frame goes in first to stand before theirs.
    const std::size_t place = player.buffFrames.size();
    player.buffFrames.push_back(frame);
    if (frame.cureHp > 0) player.SetCurHp(player.CurHp() + frame.cureHp);
    player.buffFrames[place].curHp = player.CurHp();
}

}  // namespace lordward
