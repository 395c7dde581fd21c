/*
 * Decides what the fighters of one camp do in a step, and when the round is over. InitFrame goes
 * through the heroes road by road, then the lord, then the conditions for the end. A hero who can
 * act attacks the nearest enemy on its road or walks toward it, and turns to the enemy's lord when
 * the road is free. The camps read each other's lists and write the result into the shared
 * manager, so what the first camp does counts for the second in the same step.
 */
#include "pvp/simulation/pvp_logic_camp.h"

#include "pvp/pvp_constants.h"
#include "pvp/simulation/numbers.h"
#include "pvp/simulation/pvp_battle_manager.h"
#include "pvp/simulation/pvp_field.h"
#include "pvp/simulation/skill_damage.h"
#include "skill_level_entity.pb.h"

namespace lordward {
namespace {

// The nearest living player, the first of several; none when all have fallen.
PvpPlayerBase* Nearest(const std::vector<PvpLogicPlayer*>& players, int road, Vector3 from) {
    PvpPlayerBase* nearest = nullptr;
    float least = 0;
    for (PvpLogicPlayer* player : players) {
        // Road 0 stands for all roads; the lord searches that way.
        if (player->IsDead() || (road != 0 && player->hero.roadIndex != road)) continue;
        const float distance = Distance(player->curPos, from);
        if (nearest && distance >= least) continue;
        nearest = player;
        least = distance;
    }
    return nearest;
}

}  // namespace

// Has to come before AddHero, since the lord is appended and Players() promises it in the first
// place.
void PvpLogicCamp::SetLord(PvpLogicLord& lord) {
    lord_ = &lord;
    players_.push_back(&lord);
}

void PvpLogicCamp::AddHero(PvpLogicPlayer& hero) {
    heroes_.push_back(&hero);
    players_.push_back(&hero);
}

// Only the pointers go; the fighter itself lives on with its owner. The same holds for Clear.
void PvpLogicCamp::Remove(const PvpLogicPlayer& hero) {
    std::erase(heroes_, &hero);
    std::erase(players_, &hero);
}

void PvpLogicCamp::Clear() {
    lord_ = nullptr;
    players_.clear();
    heroes_.clear();
}

PvpLogicCamp& PvpLogicCamp::Enemy() const { return battle_.GetEnemyCamp(type_); }

// The position doesn't matter here, only whether anyone is found. A road without heroes counts as
// dead too.
bool PvpLogicCamp::IsRoadDead(int road) const { return !Nearest(heroes_, road, Vector3(0)); }

bool PvpLogicCamp::AreHeroesDead() const { return std::ranges::all_of(heroes_, &PvpPlayerBase::IsDead); }

bool PvpLogicCamp::IsAnyHeroFalling() const {
    return std::ranges::any_of(heroes_, &PvpPlayerBase::IsNeedWaitDeadAniOver);
}

void PvpLogicCamp::InitFrame(Frames& frames) {
    for (int road = 1; road <= 3; ++road) SetRoadFrame(road, frames);
    if (lord_) SetLordFrame(frames);
    CheckRoundEnd();
}

void PvpLogicCamp::SetRoadFrame(int road, Frames& frames) {
    for (PvpLogicPlayer* hero : heroes_) {
        if (hero->hero.roadIndex != road) continue;
        // The timers move on before the hero chooses, so that an attack that becomes due in this
        // step is used in it. Nothing called in this loop may add or remove heroes, as that would
        // break the iteration.
        hero->OnUpdate(battle_.field.frameTime);
        battle_.buffs.TakeBuffFrames(*hero, frames);
        SetHeroFrame(*hero, frames);
    }
}

void PvpLogicCamp::SetHeroFrame(PvpLogicPlayer& hero, Frames& frames) {
    const PvpBattleFrame none{hero.number, PvpNoneFrame()};
    if (hero.IsDead() || hero.IsNeedWaitSkillAniOver() || hero.IsHaveNotActionBuff()) {
        return frames.push_back(none);
    }
    if (Enemy().AreHeroesDead()) {
        if (Enemy().IsAnyHeroFalling()) return frames.push_back(none);
        if (!battle_.EndsWithLord()) {
            // While monsters of a wave are still to come, the heroes only wait for them.
            if (battle_.IsCurWaveAllLoad()) battle_.EndRound(type_ == PvpCampType::Attack);
            return frames.push_back(none);
        }
    }
    const int road = hero.hero.roadIndex;
    if (Enemy().IsRoadDead(road)) {
        if (battle_.IsCurCampBossIn(type_)) CurRoadNoEnemyHandle(hero, frames);
        return;
    }
    // Can't be null: IsRoadDead has just made the same search on this road and found someone.
    PvpPlayerBase& enemy = *Nearest(Enemy().heroes_, road, hero.curPos);
    if (Distance(hero.curPos, enemy.curPos) <= hero.attackRange) return Attack(hero, enemy, frames);
    // A boss stands its ground: the test comes first, so DoMove isn't called for it.
    if (hero.hero.isBoss || !DoMove(hero, frames)) frames.push_back(none);
}

void PvpLogicCamp::Attack(PvpLogicPlayer& hero, PvpPlayerBase& enemy, Frames& frames) {
    // The call spends anger and restarts the attack interval. It may therefore be made only with
    // an enemy in range, and once in a step.
    if (const PvpSkill* skill = hero.GetCurFrameSkill()) {
        const std::vector<PvpPlayerBase*> targets = GetSkillEnemyTargets(*skill->row, enemy, hero);
        frames.push_back({hero.number, hero.GetSkillFrame(*skill, enemy, targets)});
    } else {
        frames.push_back({hero.number, PvpNoneFrame()});
    }
}

// No enemy stands between the hero and the enemy's lord.
void PvpLogicCamp::CurRoadNoEnemyHandle(PvpLogicPlayer& hero, Frames& frames) {
    const PvpBattleFrame none{hero.number, PvpNoneFrame()};
    PvpLogicLord* lord = Enemy().lord_;
    // pathIndex goes on growing when the hero stands at the last point. On a path of 10 points, a
    // hero with index 11 gets only empty frames here.
    const bool isOnRoad = std::cmp_less_equal(hero.pathIndex, battle_.field.Path(hero.hero.roadIndex).size());
    if (!lord || !isOnRoad) return frames.push_back(none);
    if (Distance(hero.curPos, lord->curPos) > hero.attackRange) {
        if (!DoMove(hero, frames)) frames.push_back(none);
        return;
    }
    if (!lord->IsDead()) return Attack(hero, *lord, frames);
    if (battle_.EndsWithLord()) {
        // The result is fixed as soon as the lord is dead, but the round goes on until its fall
        // has been shown.
        battle_.DecideByLord(type_ == PvpCampType::Attack);
        if (!lord->IsNeedWaitDeadAniOver()) battle_.isGameOver = true;
    }
    frames.push_back(none);
}

bool PvpLogicCamp::DoMove(PvpLogicPlayer& hero, Frames& frames) {
    const std::vector<Vector3>& path = battle_.field.Path(hero.hero.roadIndex);
    if (path.empty()) return false;
    ++hero.pathIndex;
    // With 10 points, a defender moving to index 1 stands at point 8. An index beyond 9 is held at
    // 9, the end of the road.
    const int last = int(path.size()) - 1, step = std::min(hero.pathIndex, last);
    hero.curPos = path[std::size_t(type_ == PvpCampType::Attack ? step : last - step)];
    for (PvpBuffBase* buff : hero.Buffs()) buff->OnMove();
    frames.push_back({hero.number, PvpMoveFrame{hero.curPos}});
    return true;
}

void PvpLogicCamp::SetLordFrame(Frames& frames) {
    lord_->OnUpdate(battle_.field.frameTime);
    battle_.buffs.TakeBuffFrames(*lord_, frames);
    if (lord_->IsDead()) return frames.push_back({lord_->number, PvpNoneFrame()});
    if (lord_->IsHaveNotActionBuff()) return;
    PvpPlayerBase* enemy = Nearest(Enemy().heroes_, 0, lord_->curPos);
    if (!enemy || Distance(enemy->curPos, lord_->curPos) > lord_->attackRange) return;
    // Asked last, because a yes restarts the interval: asked before the range, it would use up
    // attacks that have no target.
    if (!lord_->IsAttackReady()) return;
    frames.push_back({lord_->number, DealDamage(*lord_, lord_->normalSkill, *enemy, {enemy})});
}

void PvpLogicCamp::CheckRoundEnd() {
    const bool isAttack = type_ == PvpCampType::Attack;
    if (!battle_.EndsWithLord()) {
        if (Enemy().AreRoadsDead() && (!isAttack || battle_.IsCurWaveAllLoad())) {
            // The winner is set at once, but the round stays open while a hero is still falling.
            battle_.isAttackWin = isAttack;
            if (!Enemy().IsAnyHeroFalling()) {
                battle_.isGameOver = true;
                return;
            }
        }
    } else if (lord_ && lord_->IsDead()) {
        battle_.DecideByLord(!isAttack);
        if (!lord_->IsNeedWaitDeadAniOver()) battle_.isGameOver = true;
        return;
    }
    // With both sides fallen the defender wins. Only the defender's camp decides this, as it acts
    // second and so sees the whole step.
    const bool areAllDead = AreRoadsDead() && Enemy().AreRoadsDead();
    if (!isAttack && battle_.IsCurCampBossIn(type_) && areAllDead) battle_.EndRound(false);
}

}  // namespace lordward
