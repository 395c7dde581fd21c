/*
 * Computes a whole battle in steps of fixed length and records a frame for each step. Run repeats
 * the same course for each round: it ranks the heroes, brings in the players, lets both camps act
 * until the round is decided, and books the result. The camps report through isGameOver and
 * isAttackWin; IsBattleOver may then overwrite isAttackWin, so that it holds the result of the
 * battle instead of the last round.
 */
#include "pvp/simulation/pvp_battle_manager.h"

#include <cmath>

#include "battle/battle_constants.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "pvp/pvp_constants.h"
#include "pvp/simulation/compute_battle.h"
#include "pvp/simulation/numbers.h"
#include "pvp/simulation/pvp_field.h"
#include "pvp_battle_function_entity.pb.h"

namespace lordward {
namespace {

// Far beyond any real battle: ten minutes for a round, and an hour and a half for all.
constexpr int mostSteps = 3000, mostStepsOfBattle = 27000;

// Runs while the members are being initialized: play_ is a reference and can't be left unset, so a
// missing play has to throw here.
const PvpBattleFunctionEntity& PlayOf(const PvpBattleInfo& info) {
    if (!info.play) throw MissingData(FormatText("no play {0}", info.id));
    return *info.play;
}

}  // namespace

PvpBattleRecord ComputeBattle(const PvpBattleInfo& info, const PvpField& field, const PvpTables& tables) {
    return PvpBattleManager(info, field, tables).Run();
}

// The manager keeps references to the info, the field and the tables, and each Side refers to a
// camp inside the info. All three must outlive it.
PvpBattleManager::PvpBattleManager(const PvpBattleInfo& info, const PvpField& battleField,
                                   const PvpTables& battleTables)
    : field(battleField),
      tables(battleTables),
      random(std::uint64_t(info.battleSeed)),
      buffs(*this),
      info_(info),
      play_(PlayOf(info)),
      attack_(*this, PvpCampType::Attack),
      defend_(*this, PvpCampType::Defend),
      attackers_{info.attack},
      defenders_{info.defend} {
    for (Side* side : {&attackers_, &defenders_}) {
        if (side->info.playerList.empty()) throw MissingData("a camp without players");
        // One count for each player, made in advance because FinishRound uses the player's place
        // in the list as the index.
        record_.Of(side->info.campType).killNums.resize(side->info.playerList.size());
    }
}

PvpBattleManager::~PvpBattleManager() = default;

PvpBattleRecord PvpBattleManager::Run() {
    for (bool isFirst = true;; isFirst = false) {
        // The ranking has to come before the heroes are made or reset, since
        // PvpLogicPlayer::AllotAnger reads its starting anger from it.
        if (!attackers_.IsOut() && !defenders_.IsOut()) {
            angerAllotment.SortBySkillRate(info_.attack.playerList[attackers_.next],
                                           info_.defend.playerList[defenders_.next]);
        }
        SetUpRound(isFirst);
        FightRound();
        FinishRound();
        if (IsBattleOver()) break;
    }
    record_.isAttackWin = isAttackWin;
    record_.totalTime = int(std::ceil(totalTime_));
    record_.attack.current = int(attackers_.current);
    record_.defend.current = int(defenders_.current);
    // A member isn't moved out by itself. The move leaves record_ without its frames, so a manager
    // can run only one battle.
    return std::move(record_);
}

void PvpBattleManager::FightRound() {
    for (int step = 1; !isGameOver; ++step) {
        if (play_.BattleType() == PvpBattleType::PveWave) AddWaveMonster();
        random.frame = index_;
        PvpRoundFrame frame{index_, {}, {}};
        // The attacker acts first and the defender sees what has come of it. The loop tests
        // isGameOver only at its head, so the defender still plays the step in which the attacker
        // has decided the round.
        attack_.InitFrame(frame.frames);
        defend_.InitFrame(frame.frames);
        buffs.OnUpdate(field.frameTime);
        record_.frames.push_back(std::move(frame));
        ++index_;
        // The time is up: the defender has held out.
        const bool isLimit = step >= mostSteps || index_ > mostStepsOfBattle;
        // The time is tested before this step is added. With a timeout of 60 and steps of 0.2,
        // useTime_ reaches 60 in about step 301.
        if (useTime_ >= float(info_.timeout) || isLimit) EndRound(false);
        useTime_ += field.frameTime;
        waveTime_ += field.frameTime;
    }
}

void PvpBattleManager::AddWaveMonster() {
    const auto& wave = defenders_.Player().wave;
    if (!wave || waveCount_ >= wave->totalNum) return;
    // With an interval of 2, the monsters are due at 0, 2 and 4 seconds. At most one comes in a
    // step.
    const float due = float(std::int64_t{waveCount_} * wave->intervalTime);
    if (waveTime_ != 0 && waveTime_ < due) return;
    ++waveCount_;
    AddAction({.state = PvpFrameActionState::AddModel,
               .players = {AddHero(wave->hero, PvpCampType::Defend).number}});
}

void PvpBattleManager::FinishRound() {
    buffs.Clear();
    totalTime_ += std::exchange(useTime_, 0);
    Side& winner = isAttackWin ? attackers_ : defenders_;
    ++winner.winCount;
    ++record_.Of(winner.info.campType).killNums[winner.current];

    // The damage that a staying hero has done before is counted again.
    for (PvpLogicCamp* camp : {&attack_, &defend_}) {
        for (PvpLogicPlayer* hero : camp->Heroes()) AddPlayerDamage(*hero, hero->totalDamage);
    }
    const bool isWinnerStaying = play_.SaveHpWay() == SaveHpWay::SaveHp;
    // If the winner stays, only the loser's list moves on: after a won attack, attackers_.next
    // still names the same player. Otherwise both sides send their next one.
    if (!isWinnerStaying || !isAttackWin) ++attackers_.next;
    if (!isWinnerStaying || isAttackWin) ++defenders_.next;
}

// Needs the lists that FinishRound has moved on. Two sides that run out together with equally many
// won rounds give the battle to the defender, because the comparison is strict.
bool PvpBattleManager::IsBattleOver() {
    if (attackers_.IsOut() && !isAttackWin) return true;
    const auto hasMost = [](const Side& side) {
        // More than half of the side's own players: of 3 players 2 wins are enough (2 > 1), of 4
        // it takes 3, since 2 > 2 fails.
        return side.winCount > int(side.info.playerList.size()) - side.winCount;
    };
    if (play_.BattleType() == PvpBattleType::PvpBO) {
        if (hasMost(attackers_) || hasMost(defenders_)) {
            isAttackWin = hasMost(attackers_);
            return true;
        }
    } else if (defenders_.IsOut() && isAttackWin && play_.BattleType() >= PvpBattleType::Pvp &&
               play_.BattleType() <= PvpBattleType::PvpAllWin) {
        return true;
    } else if (play_.BattleType() == PvpBattleType::PvpAllWin && defenders_.winCount > 0) {
        // Here the attacker may not lose a single round.
        isAttackWin = false;
        return true;
    }
    if (!attackers_.IsOut() && !defenders_.IsOut()) return false;
    // A side has nobody left to send: then the other side wins. If that is so for both or neither, the side
    // with more won rounds wins.
    isAttackWin = attackers_.IsOut() == defenders_.IsOut() ? attackers_.winCount > defenders_.winCount
                                                           : defenders_.IsOut();
    return true;
}

// The list must not be empty, since the drawn place is read at once. Each draw also moves the
// shared random sequence on, so an additional call changes what is drawn later.
PvpPlayerBase* PvpBattleManager::Draw(std::vector<PvpPlayerBase*>& players) {
    const auto place = players.begin() + random.NextInt(int(players.size()));
    PvpPlayerBase* drawn = *place;
    players.erase(place);
    return drawn;
}

bool PvpBattleManager::EndsWithLord() const {
    return play_.RoundEndCondition() == RoundEndCondition::MainHeroDead;
}

// The constants are seen from the attacker: MineInEnemyOut gives true for Attack and false for
// Defend.
bool PvpBattleManager::IsCurCampBossIn(PvpCampType type) const {
    const int lords = play_.EnterMainhero();
    return lords == EnterMainHero::MineInEnemyIn ||
           lords ==
               (type == PvpCampType::Attack ? EnterMainHero::MineInEnemyOut : EnterMainHero::MineOutEnemyIn);
}

// The camps ask this before they end a round, so that the attacker doesn't win while monsters are
// still due.
bool PvpBattleManager::IsCurWaveAllLoad() const {
    if (play_.BattleType() != PvpBattleType::PveWave) return true;
    const auto& wave = defenders_.Player().wave;
    return !wave || waveCount_ >= wave->totalNum;
}

void PvpBattleManager::AddPlayerDamage(const PvpPlayerBase& player, std::int64_t damage) {
    // Damage of fighters without a gpId is left out; the others get one entry for each gpId, in
    // the order of their first damage.
    if (player.gpId.empty()) return;
    auto& damages = record_.Of(player.campType).damages;
    auto found = std::ranges::find(damages, player.gpId, &std::pair<std::string, std::int64_t>::first);
    if (found == damages.end()) found = damages.insert(damages.end(), {player.gpId, 0});
    found->second = Sum(found->second, damage);
}

}  // namespace lordward
