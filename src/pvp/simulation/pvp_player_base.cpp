/*
 * Keeps a fighter's health, attribute changes and times, and tells subclasses of new health
 * through OnHpChange() and OnHpSet(). After construction, health changes only through SetCurHp(),
 * which stores the value before it calls these hooks. Changes of attributes are summed up as they
 * come and limited only when read, so that taking a change back leaves no trace of the limit.
 */
#include "pvp/simulation/pvp_player_base.h"

#include <utility>

#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "pvp/simulation/buffs/pvp_buff_base.h"
#include "pvp/simulation/numbers.h"

namespace lordward {
namespace {

// Some attribute values are thousandths; this is their divisor.
constexpr float attributeRatio = 1000;
bool IsShare(int attribute) {
    return attribute == BaseEntity::DamageBonus || attribute == BaseEntity::DamageReduce ||
           attribute == BaseEntity::CritDamage;
}

}  // namespace

PvpPlayerBase::PvpPlayerBase(PvpBattleManager& owner, const PvpFighterInfo& values, PvpCampType camp,
                             int team)
    : battle(owner), info(values), campType(camp), teamIndex(team) {
    curHp_ = maxHp_ = std::floor(GetBase(BaseEntity::MaxHp));
}

// Defined here because the buffs' unique_ptr needs the complete PvpBuffBase, which the header only
// declares.
PvpPlayerBase::~PvpPlayerBase() = default;

void PvpPlayerBase::SetCurHp(float hp) {
    hp = std::min(std::max(hp, 0.0f), maxHp_);
    const float old = std::exchange(curHp_, std::trunc(hp));
    // A fighter raised from 0 gets OnHpSet() alone.
    if (old > 0 && old != hp) OnHpChange();
    OnHpSet();
}

void PvpPlayerBase::ChangeMaxHp(int hurtType, float value) {
    // Rounding up favours the fighter both ways: with a limit of 1001, a share of 0.25 adds 251,
    // and -0.25 takes only 250.
    const float change = hurtType == HurtValueType::PERCENT ? std::ceil(maxHp_ * value) : value;
    maxHp_ = std::floor(std::clamp(maxHp_ + change, 0.0f, mostHealth));
    if (IsDead()) return;
    SetCurHp(value < 0 ? std::min(curHp_, maxHp_) : maxHp_);
}

float PvpPlayerBase::Get(int attribute) const {
    const float base = GetBase(attribute);
    const Changes& changes = changes_.at(std::size_t(attribute));
    // The limits apply to copies; the stored sums stay. With base 200, increment 100 and ratio
    // 0.5, a plain attribute reads 300 * 1.5 = 450, a share 0.5 + 0.3 = 0.8.
    const float increment = std::max(changes.increment, -base), ratio = std::max(changes.ratio, -1.0f);
    return IsShare(attribute) ? ratio + (base + increment) / attributeRatio
                              : (base + increment) * (ratio + 1);
}

void PvpPlayerBase::Change(int attribute, int hurtType, float value) {
    Changes& changes = changes_.at(std::size_t(attribute));
    if (hurtType == HurtValueType::REAL) changes.increment += value;
    if (hurtType == HurtValueType::PERCENT) changes.ratio += value;
}

float PvpPlayerBase::ExtraDamage(int hurtType) const {
    return std::max(hurtType == HurtValueType::REAL ? extraDamage_.increment : extraDamage_.ratio, 0.0f);
}

void PvpPlayerBase::ChangeExtraDamage(int hurtType, float value) {
    if (hurtType == HurtValueType::REAL) extraDamage_.increment += value;
    if (hurtType == HurtValueType::PERCENT) extraDamage_.ratio += value;
}

std::vector<PvpBuffBase*> PvpPlayerBase::Buffs() const {
    // A list of its own, so a caller can loop over it while buffs come or go. The pointers stay
    // owned by the fighter.
    std::vector<PvpBuffBase*> list;
    list.reserve(buffs.size());
    for (const auto& buff : buffs) list.push_back(buff.get());
    return list;
}

std::vector<PvpBuffBase*> PvpPlayerBase::BuffsOfType(int buffType) const {
    std::vector<PvpBuffBase*> list;
    for (const auto& buff : buffs) {
        if (buff->Type() == buffType) list.push_back(buff.get());
    }
    return list;
}

bool PvpPlayerBase::IsHaveNotActionBuff() const {
    return std::ranges::any_of(buffs, [](const auto& buff) { return buff->IsBuffCausePlayerNotAction(); });
}

void PvpPlayerBase::OpenDeadWait(float seconds) {
    // The first call counts; later ones can't prolong the wait.
    if (std::exchange(isDeadWait_, true)) return;
    deadWaitTime_ = seconds;
    curDeadWaitTime_ = 0;
}

void PvpPlayerBase::OnUpdate(float deltaTime) {
    attackIntervalTime_ += deltaTime;
    if (isDeadWait_) curDeadWaitTime_ += deltaTime;
}

}  // namespace lordward
