/*
 * Checks how often each condition lets a talent give its buff, which shows in the hero's anger in
 * steps of 1000. Each case writes its own skill level row, reloads the skills, begins a battle
 * with one hero and one monster, and then acts on the hero.
 */
#include "battle/battle_test.h"
#include "foundation/text_format.h"
#include "game_config_buff.pb.h"
#include "game_config_skill.pb.h"
#include "game_config_skill_level.pb.h"

namespace lordward {
namespace {

TEST_F(Arena, TalentsCountWhatTheyWaitFor) {
    // Each time the talent gives its hero 1000 anger.
    SetTable<GameConfigBuff>("root { id: 1 type: 70 overlay: 2 hurtValue: [1, 1000] }");
    AddRows<GameConfigSkill>("root { skillId: 30006 type: TowerTalentSkill }");
    HeroManager::Instance().Init();
    using Act = std::function<void(AgentHero&)>;
    const auto repeat = [](int count, const Act& act) -> Act {
        return [=](AgentHero& hero) {
            for (int i = 0; i < count; ++i) act(hero);
        };
    };
    const Act kill = [](AgentHero& hero) { hero.SetAnger(1, true); };
    const Act useAngerSkill = [](AgentHero& hero) {
        QZMsgDispatcher::FireMsg(SceneEvent::ON_USE_ANGER_SKILL, {hero.gpid});
    };
    // In 3.5 seconds an interval of 1 runs out three times, and attacks 1.1 apart start at 0, 1.1,
    // 2.2 and 3.3, so four times.
    const Act fight = [](AgentHero&) { BattleWorld::Run(3.5f); };
    struct Case {
        int condition;
        const char* values;
        Act act;
        int times;
    };
    // Seven kills at three each fire on the third and the sixth; the seventh is left over.
    const Case cases[] = {
        {SkillTriggerCondition::KILLER_ANYONE, "1, 3", repeat(7, kill), 2},
        {SkillTriggerCondition::OUR_USE_ANGERSKILL_INCLUDE_SELF, "1, 1", repeat(2, useAngerSkill), 2},
        {SkillTriggerCondition::OUR_USE_ANGERSKILL_EXCLUDE_SELF, "1, 1", repeat(2, useAngerSkill), 0},
        {SkillTriggerCondition::INTERVAL_TIME, "1, 1", fight, 3},
        {SkillTriggerCondition::NORMAL_ATTACK, "2, 1", fight, 4},  // always; an attack takes 1.1 s
        {SkillTriggerCondition::PASSIVITY_SKILL, "2, 1", fight, 0},
        {SkillTriggerCondition::DEATH, "2, 1", fight, 0},
    };
    for (const Case& test : cases) {
        AddRows<GameConfigSkillLevel>(
            FormatText("root {{ skillId: 30006 level: 1 triggerCondition: {0} "
                       "triggerConditionValues: [{1}] buffId: [1] talentType: 2 }}",
                       test.condition, test.values));
        // Comes after the row is added, so that the skills are read with this case's condition.
        SkillManager::Instance().Init();
        Begin(BattleType::Main);
        AgentHero& hero = AddHero(70003, {0, 0, 0});
        // Enough health to outlast the act, so that the hero keeps a target.
        AddMonster().InitWorlfBossHp(1e6f);
        test.act(hero);
        // The whole division drops smaller gains of anger from other causes.
        EXPECT_EQ(int(hero.CurAnger) / 1000, test.times) << test.condition;
    }
}

}  // namespace
}  // namespace lordward
