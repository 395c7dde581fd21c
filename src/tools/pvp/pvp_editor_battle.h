#pragma once

#include <deque>
#include <map>

#include "buff_Entity.pb.h"
#include "pvp/game_tables.h"
#include "pvp/simulation/pvp_battle_manager.h"
#include "pvp/simulation/pvp_field.h"

namespace lordward {

// What a battle needs besides the fighters: a description of two camps with lords, and tables in which buffs
// can be made sure.
struct PvpEditorWorld {
    explicit PvpEditorWorld(const PvpField& battleField);

    struct Tables : GameTables {
        const BuffEntity* Buff(int id) const override;
        std::map<int, BuffEntity> sureBuffs;
    };

    PvpField plan;
    Tables rows;
    PvpBattleInfo description;
};

// A battle that nobody computes: the editor brings in heroes one by one, and each does what he is told. They
// have much health, and their skills lay no buffs.
class PvpEditorBattle : private PvpEditorWorld, public PvpBattleManager {
  public:
    explicit PvpEditorBattle(const PvpField& battleField);

    // A hero as his table has him, with all skills at their first level. Raises an error for an unknown one.
    PvpLogicPlayer& AddHero(PvpCampType camp, int heroId);

    // Uses a skill at once. False when the caster has no such kind of skill.
    bool UseSkill(PvpLogicPlayer& caster, PvpPlayerBase& enemy, int skillId, int level, PvpSkillFrame& frame);
    void AddBuff(PvpLogicPlayer& caster, PvpPlayerBase& enemy, int skillId, int buffId);

  private:
    std::deque<PvpCampHeroInfo> heroes_;
};

}  // namespace lordward
