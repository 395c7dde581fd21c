#pragma once

#include <memory>
#include <vector>

#include "foundation/qz_random.h"
#include "pvp/simulation/buffs/pvp_buff_base.h"
#include "pvp/simulation/buffs/pvp_buff_manager.h"
#include "pvp/simulation/pvp_anger_init_allot_manager.h"
#include "pvp/simulation/pvp_logic_camp.h"

class PvpBattleFunctionEntity;

namespace lordward {

class PvpTables;
struct PvpField;

// The battle while it is computed. It is fought in rounds, each between one player of either camp; in each
// step of time the fighters choose what they do.
class PvpBattleManager {
  public:
    PvpBattleManager(const PvpBattleInfo& info, const PvpField& field, const PvpTables& tables);
    ~PvpBattleManager();

    PvpBattleRecord Run();

    const PvpField& field;
    const PvpTables& tables;
    QZRandom random;
    PvpAngerInitAllotManager angerAllotment;
    PvpBuffManager buffs;

    PvpLogicCamp& GetCamp(PvpCampType type) { return type == PvpCampType::Attack ? attack_ : defend_; }
    PvpLogicCamp& GetEnemyCamp(PvpCampType type) { return type == PvpCampType::Attack ? defend_ : attack_; }
    const std::vector<std::unique_ptr<PvpPlayerBase>>& Players() const { return players_; }

    // Draws with a chance from 0 to 1.
    bool Chance(float rate) { return rate >= float(random.NextDouble()); }
    // Draws a fighter and takes it out of the list.
    PvpPlayerBase* Draw(std::vector<PvpPlayerBase*>& players);

    // Whether the round ends with the death of a lord, or only with that of all heroes.
    bool EndsWithLord() const;
    bool IsCurCampBossIn(PvpCampType type) const;
    // Whether all monsters of the wave have come; true without a wave.
    bool IsCurWaveAllLoad() const;

    // The result of the round. If several fighters decide it in one step of time, the last one counts; but
    // the death of a lord stays decided.
    bool isGameOver = false;
    bool isAttackWin = false;
    void EndRound(bool attackWins) {
        isGameOver = true;
        isAttackWin = attackWins;
    }
    void DecideByLord(bool attackWins) {
        if (!std::exchange(isHadFinish_, true)) isAttackWin = attackWins;
    }

    void AddPlayerDamage(const PvpPlayerBase& player, std::int64_t damage);

    // Whether skills lay their buffs on their targets.
    bool laysBuffs = true;

  protected:
    // Bring in the lord of a camp's present player, and a hero.
    void AddLord(PvpCampType type);
    PvpLogicPlayer& AddHero(const PvpCampHeroInfo& hero, PvpCampType type);

  private:
    // The players of one side: the one who fights now, and the next in the list.
    struct Side {
        const PvpBattleCampInfo& info;
        std::size_t next = 0;
        std::size_t current = 0;
        int winCount = 0;

        bool IsOut() const { return next >= info.playerList.size(); }
        const PvpBattleCampPlayerInfo& Player() const { return info.playerList[current]; }
    };
    Side& SideOf(PvpCampType type) { return type == PvpCampType::Attack ? attackers_ : defenders_; }

    void FightRound();
    void AddWaveMonster();
    void FinishRound();
    bool IsBattleOver();

    // What happens between the rounds (round_change.cpp).
    void SetUpRound(bool isFirst);
    void ChangePlayers();
    void Leave(PvpCampType type, PvpRoundFrame& frame);
    void Stay(PvpCampType type, bool isReset, PvpRoundFrame& frame);
    void Enter(PvpCampType type);
    void AddHeroes(PvpCampType type);
    void AddAction(PvpRoundFrameAction action) { record_.frames.push_back({0, {std::move(action)}, {}}); }
    template <class Player>
    Player& Keep(std::unique_ptr<Player> player, bool isBoss);

    const PvpBattleInfo& info_;
    const PvpBattleFunctionEntity& play_;
    PvpBattleRecord record_;
    PvpLogicCamp attack_, defend_;
    std::vector<std::unique_ptr<PvpPlayerBase>> players_;
    Side attackers_, defenders_;
    bool isHadFinish_ = false;
    int index_ = 1;  // number of the next step
    float useTime_ = 0, totalTime_ = 0, waveTime_ = 0;
    int waveCount_ = 0;
};

}  // namespace lordward
