// The heroes' own skills, from the packaged tables.
#include <set>

#include "config/load_table.h"
#include "engine/core/test_data_folder.h"
#include "game_config_hero.pb.h"
#include "pvp/pvp_test.h"

namespace lordward {
namespace {

// The folder is a member so that it exists before the constructor's body loads the tables, and
// remains while the tests load the heroes.
struct ArenaSkills : PvpTest {
    TestDataFolder folder;

    ArenaSkills() {
        // Merging keeps the rows of PvpWorld in front, so skill 1 is still its simple strike,
        // which the opponents below use.
        tables.skills.MergeFrom(LoadTable<GameConfigSkill>());
        tables.levels.MergeFrom(LoadTable<GameConfigSkillLevel>());
        tables.buffs.MergeFrom(LoadTable<GameConfigBuff>());
        tables.talents.MergeFrom(LoadTable<GameConfigTalentLevel>());
    }
    // The skills that strike anybody, in a battle that leaves the hero with a quarter of its health.
    std::set<int> Reaching(const std::vector<int>& skills) {
        const Props tough = {{BaseEntity::MaxHp, 1e6f}, {BaseEntity::SkillRate, 1000}};
        tables.settings.skillTrigger = 1000;
        std::set<int> reaching;
        // One blow of 25000 a second for 30 seconds takes 750000 of the hero's 1000000 health and
        // leaves a quarter.
        Props strong = tough;
        strong[BaseEntity::Attack] = 25000;
        const PvpBattleRecord record = Fight({Hero(skills, tough)}, {Hero({1}, strong)});
        for (const PvpRoundFrame& frame : record.frames) {
            for (const PvpBattleFrame& battle : frame.frames) {
                const auto* skill = std::get_if<PvpSkillFrame>(&battle.action);
                // Frames of both sides are counted, so the opponent's skill 1 can be in the set as
                // well. A skill that was used but struck nobody is not.
                if (skill && !skill->damages.empty()) reaching.insert(skill->skillId);
            }
        }
        return reaching;
    }
    // Adds the health that each blow has left its target.
    static void Append(std::vector<float>& healths, const PvpBattleRecord& record) {
        // Takes the blows of both sides in the order of the record, with one value for each target
        // of a skill, however many hits it took.
        for (const PvpRoundFrame& frame : record.frames) {
            for (const PvpBattleFrame& battle : frame.frames) {
                const auto* skill = std::get_if<PvpSkillFrame>(&battle.action);
                if (!skill) continue;
                for (const PvpDamagePlayerInfo& damage : skill->damages) healths.push_back(damage.curHp);
            }
        }
    }
};

TEST_F(ArenaSkills, EverySkillOfEveryHeroReachesSomebody) {
    for (const HeroEntity& hero : LoadTable<GameConfigHero>().root()) {
        std::vector<int> skills;
        for (int id : hero.skillids()) {
            // The last digit of the id selects the skills: 1016 would be tested, 1015 and 1019
            // would not.
            if (id % 10 >= 6 && id % 10 <= 8) skills.push_back(id);
        }
        // All selected skills fight together in one battle, so each must find its turn beside the
        // others.
        const std::set<int> reaching = Reaching(skills);
        for (int id : skills) EXPECT_TRUE(reaching.contains(id)) << id;
    }
}

// The stronger a hero's attack, the slower it is.
TEST_F(ArenaSkills, AHerosSpeedIsThatOfHisAttack) {
    for (const HeroEntity& hero : LoadTable<GameConfigHero>().root()) {
        const auto attack = std::ranges::find_if(hero.skillids(), [&](int id) {
            return tables.Skill(id)->type() == BaseEntity::BattleNormalAttack;
        });
        const auto speed = std::ranges::find(hero.basebattleprop(), BaseEntity::AttackSpeed,
                                             &BaseEntity_AddBattleProp::attr);
        // The interval is 2 divided by the speed: a speed of 1.6 belongs to an interval of 1.25.
        EXPECT_NEAR(2 / speed->value(), tables.SkillLevel(*attack, 1)->attackinterval(), 0.01) << hero.id();
    }
}

// Compares a battle with each buff to the same battle without it. The computation knows fewer of them than
// the battles against monsters, and some only for certain attributes and species.
TEST_F(ArenaSkills, EveryBuffOfEveryHeroChangesTheBattle) {
    // All heroes get the same attributes, so that they differ only by their skills, type and
    // place.
    const Props values = {{BaseEntity::MaxHp, 30000},  {BaseEntity::Attack, 2000},
                          {BaseEntity::Defence, 1500}, {BaseEntity::Hit, 300},
                          {BaseEntity::Dodge, 100},    {BaseEntity::Crit, 200},
                          {BaseEntity::Tenacity, 100}, {BaseEntity::SkillRate, 1000}};
    tables.settings.skillTrigger = 1000;
    const GameConfigHero heroes = LoadTable<GameConfigHero>();
    const auto fighter = [&](const HeroEntity& row, int place) {
        std::vector<int> skills;
        for (int id : row.skillids()) {
            // Unlike the test of reach, this one includes ids that end in 9.
            if (id % 10 >= 6) skills.push_back(id);
        }
        // TestTables gives the model id back as the hero's type, so the row's type goes in here.
        return Hero(skills, values, place).Add("modelId", static_cast<int>(row.type()));
    };
    // Lets the hero fight beside every hero of the table in turn, against those 7 and 12 rows
    // after the partner, counted round the end: among 30 heroes, partner 25 meets 2 and 7. The
    // healths of all these battles form one list, so a buff need make a difference in only one of
    // them.
    const auto outcome = [&](int hero) {
        std::vector<float> healths;
        for (int i = 0; i < heroes.root_size(); ++i) {
            const auto other = [&](int step) { return heroes.root((i + step) % heroes.root_size()); };
            Append(healths, Fight({fighter(heroes.root(hero), 1), fighter(other(0), 2)},
                                  {fighter(other(7), 1), fighter(other(12), 2)}));
        }
        return healths;
    };
    for (int hero = 0; hero < heroes.root_size(); ++hero) {
        // The seed does not change, so without a change in the tables the same list would come out
        // again.
        const std::vector<float> usual = outcome(hero);
        for (int id : heroes.root(hero).skillids()) {
            if (id % 10 < 6) continue;
            for (int buffId : tables.SkillLevel(id, 1)->BuffId()) {
                // The row belongs to the fixture's own table, which is not const, so it may be
                // changed in place.
                auto* buff = const_cast<BuffEntity*>(tables.Buff(buffId));
                const int type = buff->type();
                // Only the type is taken away. The row stays, so the skill still finds its buff.
                buff->set_type(0);
                // A failed expectation does not end the test, so one run names every buff without
                // effect and the type is still put back.
                EXPECT_NE(outcome(hero), usual) << "buff " << buffId << " of skill " << id;
                // Without this, later comparisons would run with the buff missing while usual was
                // computed with it.
                buff->set_type(type);
            }
        }
    }
}

TEST_F(ArenaSkills, ALordHelpsHisHeroes) {
    constexpr int battleCry = 202, lordPower = 900002;
    play.set_entermainhero(EnterMainHero::MineInEnemyIn);
    const JsonValue lord = JsonValue().Add("battleProp", PropList({{BaseEntity::MaxHp, 1000}}));
    // Only the attacker has a lord and talents. He has the lord in every run, so the outcomes
    // differ by the talent alone.
    const auto outcome = [&](int talent) {
        const JsonValue talents = JsonValue::Array().Add(JsonValue().Add("id", talent).Add("level", 5));
        // With 10000 health and blows of 100, about one a second for 30 seconds, neither hero
        // falls in the plain battle.
        const JsonValue helped = Player({Hero({1}, {{BaseEntity::MaxHp, 10000}})});
        std::vector<float> healths;
        Append(healths, FightCamps({JsonValue(helped).Add("mainHero", lord).Add("talentInfo", talents)},
                                   {Player({Hero({1}, {{BaseEntity::MaxHp, 10000}})})}));
        return healths;
    };
    // Talent id 0 serves as the battle without help to which the two talents are compared.
    const std::vector<float> alone = outcome(0);
    EXPECT_NE(outcome(battleCry), alone);
    EXPECT_NE(outcome(lordPower), alone);
}

}  // namespace
}  // namespace lordward
