// The heroes' own skills, from the packaged tables.
#include <set>

#include "config/load_table.h"
#include "engine/core/test_data_folder.h"
#include "game_config_hero.pb.h"
#include "pvp/pvp_test.h"

namespace lordward {
namespace {

struct ArenaSkills : PvpTest {
    TestDataFolder folder;

    ArenaSkills() {
        tables.skills.MergeFrom(LoadTable<GameConfigSkill>());
        tables.levels.MergeFrom(LoadTable<GameConfigSkillLevel>());
        tables.buffs.MergeFrom(LoadTable<GameConfigBuff>());
        tables.talents.MergeFrom(LoadTable<GameConfigTalentLevel>());
    }
    // The skills that reach anybody, in a battle that leaves the hero with a quarter of his health.
    std::set<int> Reaching(const std::vector<int>& skills) {
        const Props tough = {{BaseEntity::MaxHp, 1e6f}, {BaseEntity::SkillRate, 1000}};
        tables.settings.skillTrigger = 1000;
        std::set<int> reaching;
        Props strong = tough;
        strong[BaseEntity::Attack] = 25000;
        const PvpBattleRecord record = Fight({Hero(skills, tough)}, {Hero({1}, strong)});
        for (const PvpRoundFrame& frame : record.frames) {
            for (const PvpBattleFrame& battle : frame.frames) {
                const auto* skill = std::get_if<PvpSkillFrame>(&battle.action);
                if (skill && !skill->damages.empty()) reaching.insert(skill->skillId);
            }
        }
        return reaching;
    }
};

TEST_F(ArenaSkills, EverySkillOfEveryHeroReachesSomebody) {
    for (const HeroEntity& hero : LoadTable<GameConfigHero>().root()) {
        std::vector<int> skills;
        for (int id : hero.skillids()) {
            if (id % 10 >= 6 && id % 10 <= 8) skills.push_back(id);
        }
        const std::set<int> reaching = Reaching(skills);
        for (int id : skills) EXPECT_TRUE(reaching.contains(id)) << id;
    }
}

}  // namespace
}  // namespace lordward
