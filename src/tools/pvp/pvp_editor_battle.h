#pragma once

#include <deque>
#include <map>

#include "buff_Entity.pb.h"
#include "pvp/game_tables.h"
#include "pvp/simulation/pvp_battle_manager.h"
#include "pvp/simulation/pvp_field.h"

namespace lordward {

// The data that a battle needs besides the fighters: a description of two camps with their lords, and tables
// in which every buff can be made certain.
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

// A battle that doesn't run by itself: the editor adds heroes one by one, and makes them use their skills.
// They have much health, and their skills cause no buffs.
class PvpEditorBattle : private PvpEditorWorld, public PvpBattleManager {
  public:
    explicit PvpEditorBattle(const PvpField& battleField);

    // Adds a hero as the table has it, with all skills at their first level. Raises an error for an unknown
    // hero.
    PvpLogicPlayer& AddHero(PvpCampType camp, int heroId);

    // Uses a skill at once. False when the caster has no skill of this kind.
    bool UseSkill(PvpLogicPlayer& caster, PvpPlayerBase& enemy, int skillId, int level, PvpSkillFrame& frame);
    void AddBuff(PvpLogicPlayer& caster, PvpPlayerBase& enemy, int skillId, int buffId);

  private:
    std::deque<PvpCampHeroInfo> heroes_;
};

}  // namespace lordward
