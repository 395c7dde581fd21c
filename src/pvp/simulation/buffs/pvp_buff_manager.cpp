/*
 * Turns rows of the buff table into live buffs on fighters and steps them through the battle. A
 * buff id from a skill or a talent leads to Apply, which settles the chance and the targets;
 * AddLogicBuff then decides for one target at a time whether the buff lands, and on whom. The
 * fighters own their buffs, while the manager keeps the list of holders that OnUpdate walks and
 * the ended buffs that it frees last. Chances, mirrors and random targets share one generator, so
 * the order of the calls is part of the result.
 */
#include "pvp/simulation/buffs/pvp_buff_manager.h"

#include <algorithm>

#include "battle/battle_constants.h"
#include "buff_Entity.pb.h"
#include "pvp/simulation/buffs/buff_kinds.h"
#include "pvp/simulation/pvp_battle_manager.h"
#include "pvp/simulation/pvp_player_base.h"
#include "pvp/simulation/pvp_tables.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {
namespace {

// In thousandths. This value stands for the chance of the skill that brings the buff.
constexpr int skillRateProbability = 1001;

// Rows of other species pass at once. ImmuneNegative stops both control and debuffs, ImmuneControl
// stops control alone.
bool IsImmune(const PvpPlayerBase& player, int species) {
    const bool isControl = species == BuffSpeciesType::RESTRAIN;
    if (!isControl && species != BuffSpeciesType::DEBUFF) return false;
    return std::ranges::any_of(player.buffs, [&](const auto& buff) {
        return buff->Type() == BuffType::ImmuneNegative ||
               (isControl && buff->Type() == BuffType::ImmuneControl);
    });
}

// Under four of the overlay rules, the buffs of the same id that the holder already has must agree
// to another one. INTERVAL_OPERANT asks just those of the same caster, so two casters can each lay
// theirs.
bool MayAdd(const PvpPlayerBase& holder, const PvpPlayerBase& caster, const BuffEntity& row) {
    const int overlay = row.Overlay();
    const bool goesByCaster = overlay == BuffOverlayType::INTERVAL_OPERANT;
    if (!goesByCaster && overlay != BuffOverlayType::TIME_PART && overlay != BuffOverlayType::TIME_OVERLAY &&
        overlay != BuffOverlayType::TIME_LONGER) {
        return true;
    }
    return std::ranges::all_of(holder.buffs, [&](const auto& buff) {
        return buff->Id() != row.Id() || (goesByCaster && &buff->Caster() != &caster) || buff->IsCanAdd();
    });
}

}  // namespace

PvpBuffManager::PvpBuffManager(PvpBattleManager& battle) : battle_(battle) {}
PvpBuffManager::~PvpBuffManager() = default;

void PvpBuffManager::CreateBuff(int buffId, PvpPlayerBase& caster, PvpPlayerBase* enemy, float skillRate,
                                int skillId) {
    if (const BuffEntity* row = battle_.tables.Buff(buffId)) {
        // MustLive matters for SELF_LOWER_HP alone: a skill passes over the fallen when it looks
        // for the weakest.
        Apply(*row, caster, enemy, skillRate, skillId, Weakest::MustLive);
    }
}

void PvpBuffManager::AddTalentBuff(const SkillLevelEntity& talent, PvpPlayerBase& hero,
                                   PvpPlayerBase* enemy) {
    for (int buffId : talent.BuffId()) {
        if (const BuffEntity* row = battle_.tables.Buff(buffId)) {
            // No rate is passed in for a talent, so the hero's own skillRate stands in for rows
            // that go by the skill's chance.
            Apply(*row, hero, enemy, hero.skillRate, talent.SkillId(), Weakest::MayBeFallen);
        }
    }
}

void PvpBuffManager::Apply(const BuffEntity& row, PvpPlayerBase& caster, PvpPlayerBase* enemy,
                           float skillRate, int skillId, Weakest weakest) {
    // A probability of 250 gives 0.25, while 1001 is replaced by skillRate as it is.
    const float rate =
        row.BuffProbability() == skillRateProbability ? skillRate : float(row.BuffProbability()) / 1000;
    // The targets are settled, with their draws, before the first buff is laid, so a buff laid in
    // this loop can't change who else gets one.
    for (PvpPlayerBase* target : Targets(row, caster, enemy, weakest)) {
        AddLogicBuff(row, caster, *target, rate, skillId);
    }
}

std::vector<PvpPlayerBase*> PvpBuffManager::Targets(const BuffEntity& row, PvpPlayerBase& caster,
                                                    PvpPlayerBase* enemy, Weakest weakest) {
    using Target = BuffTargetType;
    const int rule = row.BuffTarget();
    if (rule == Target::ENEMY) return enemy ? std::vector{enemy} : std::vector<PvpPlayerBase*>();
    if (rule == Target::SELF) return {&caster};

    const bool isOfEnemy = rule == Target::ENEMY_RANDOM || rule == Target::ENEMY_ALL;
    // The list is local, so the erasures below leave the camp as it is.
    std::vector<PvpPlayerBase*> players =
        (isOfEnemy ? battle_.GetEnemyCamp(caster.campType) : battle_.GetCamp(caster.campType)).Players();
    switch (rule) {
        case Target::SELF_ENTIRE:
            return players;
        case Target::ENEMY_RANDOM:
        case Target::OUR_RANDOM:
            // For the random rules the row's TriggerInterval holds the number of fighters to draw.
            return Draw(std::move(players), row.TriggerInterval());
        case Target::ENEMY_ALL:
        case Target::ALL_SELEF_HEROS:
            std::erase_if(players, [](const PvpPlayerBase* player) { return player->IsLord(); });
            return players;
        case Target::SELF_LOWER_HP: {
            // A fallen fighter left in the list can have the lowest health and take the buff.
            if (weakest == Weakest::MustLive) {
                std::erase_if(players, [](const PvpPlayerBase* player) { return player->IsDead(); });
            }
            // Among equals the first in the camp's order wins. An empty list gives no target.
            const auto found = std::ranges::min_element(players, {}, &PvpPlayerBase::CurHp);
            return found == players.end() ? std::vector<PvpPlayerBase*>() : std::vector{*found};
        }
        default:
            return {};
    }
}

std::vector<PvpPlayerBase*> PvpBuffManager::Draw(std::vector<PvpPlayerBase*> players, int count) {
    // With fewer players than asked for, all are returned and nothing is drawn. With exactly as
    // many, the draws still take place. A count of zero or less gives an empty list.
    if (std::cmp_less(players.size(), count)) return players;
    std::vector<PvpPlayerBase*> drawn;
    while (std::cmp_less(drawn.size(), count)) drawn.push_back(battle_.Draw(players));
    return drawn;
}

void PvpBuffManager::AddLogicBuff(const BuffEntity& row, PvpPlayerBase& caster, PvpPlayerBase& target,
                                  float rate, int skillId) {
    const bool isImmune = IsImmune(target, row.BuffSpeciesType());
    // The chance is asked for an immune target too, and the mirrors are asked after a miss too.
    // Leaving earlier would change the numbers that later choices draw.
    const bool isHit = battle_.Chance(rate);
    // Each of the target's mirror buffs draws until one throws the buff back.
    const bool isRebound =
        std::ranges::any_of(target.BuffsOfType(BuffType::ReboundBuff), [this](const PvpBuffBase* mirror) {
            const int draw = battle_.random.NextInt(100);
            return 100 * mirror->Amount() >= float(draw);
        });
    // A mirror that works outweighs the target's immunity, since the buff no longer lands there.
    if (!isHit || (isImmune && !isRebound)) return;

    // A buff thrown back keeps its caster, so holder and caster are then the same fighter, and the
    // overlay rule looks at the caster's own buffs.
    PvpPlayerBase& holder = isRebound ? caster : target;
    if (!MayAdd(holder, caster, row)) return;
    auto buff = MakePvpBuff({row, skillId, holder, caster});
    // There is no buff for a type that these battles don't know; such a row has no effect.
    if (!buff) return;
    // Starts before it joins the holder's buffs, so Start sees just the older ones, and the loop
    // for COVER can't end the new buff itself.
    buff->Start();
    if (row.Overlay() == BuffOverlayType::COVER) {
        for (PvpBuffBase* other : holder.BuffsOfType(row.Type())) other->End();
    }
    holder.buffs.push_back(std::move(buff));
    if (std::ranges::find(holders_, &holder) == holders_.end()) holders_.push_back(&holder);
}

void PvpBuffManager::TriggerTalentBuffs(PvpPlayerBase& holder, PvpPlayerBase& player, int buffType) {
    for (PvpBuffBase* buff : holder.BuffsOfType(buffType)) buff->TriggerEffect(player);
}

void PvpBuffManager::InvalidTalentBuffs(PvpPlayerBase& holder, PvpPlayerBase& player, int buffType) {
    for (PvpBuffBase* buff : holder.BuffsOfType(buffType)) buff->InvalidEffect(player);
}

void PvpBuffManager::OnUpdate(float deltaTime) {
    // Walks a copy, because a buff that acts may lay one on a new holder and so grow holders_.
    // That fighter's buffs get their first step next time.
    for (PvpPlayerBase* holder : std::vector(holders_)) {
        for (PvpBuffBase* buff : holder->Buffs()) buff->OnUpdate(deltaTime);
    }
    // Freed only after the whole walk: a buff may end inside its own OnUpdate and must outlive
    // that call.
    ended_.clear();
}

// Hands the buff from the holder to ended_ instead of destroying it. A buff that the holder
// doesn't have is ignored, so a second call does no harm.
void PvpBuffManager::Remove(PvpPlayerBase& holder, PvpBuffBase& buff) {
    const auto found = std::ranges::find(holder.buffs, &buff, &std::unique_ptr<PvpBuffBase>::get);
    if (found == holder.buffs.end()) return;
    ended_.push_back(std::move(*found));
    holder.buffs.erase(found);
}

void PvpBuffManager::TakeBuffFrames(PvpPlayerBase& player, std::vector<PvpBattleFrame>& into) {
    // The newest frame comes first. Frames that are added meanwhile stay for the next time, and so do those
    // that are left when the fighter falls.
    for (std::size_t i = player.buffFrames.size(); i-- > 0 && !player.IsDead();) {
        PvpBuffFrame frame = player.buffFrames[i];
        player.buffFrames.erase(player.buffFrames.begin() + std::ptrdiff_t(i));
        if (frame.type == PvpSkillActionType::DecHp) {
            player.SetCurHp(player.CurHp() - float(frame.value));
            // Read back after the change, so the frame shows the health that the player really
            // has.
            frame.curHp = player.CurHp();
        }
        into.push_back({player.number, frame});
    }
}

void PvpBuffManager::Clear() {
    for (PvpPlayerBase* holder : holders_) holder->buffs.clear();
    // Goes through all players, not just the holders: a fighter hurt by a counterattack has frames
    // without ever having had a buff.
    for (const auto& player : battle_.Players()) player->buffFrames.clear();
    holders_.clear();
    ended_.clear();
}

}  // namespace lordward
