/*
 * Plays one battle with a lord, from the skill that strengthens his heroes at the start to the
 * blow that kills him and ends the battle. The skill tables are loaded first, then the lord enters
 * and learns his talents, and the start event sets them off.
 */
#include "battle/battle_test.h"
#include "battle/units/agent_main_hero.h"
#include "foundation/json_utility.h"
#include "game_config_buff.pb.h"
#include "game_config_skill_level.pb.h"
#include "player_main_hero_entity.pb.h"

namespace lordward {
namespace {

TEST_F(Arena, TheLordHelpsHisHeroesAndLosesTheBattleWithHisLife) {
    // The lord's power: from the start of the battle all heroes strike harder by half.
    SetTable<GameConfigBuff>(
        "root { id: 1 type: 16 overlay: 2 duration: 9 hurtValue: [2, 0.5, 0, 2] buffSpeciesType: 1 "
        "buffTarget: 8 }");
    AddRows<GameConfigSkillLevel>("root { skillId: 1 level: 1 triggerCondition: 1 buffId: [1] }");
    SkillManager::Instance().Init();
    HeroManager::Instance().Init();
    PlayerManager::Instance().LoadMainHero(
        JsonUtility::ToObject(R"({"id":1000,"battleProp":[{"attr":18,"value":1000}]})"));
    auto lord = NewUnit<AgentMainHero>();
    lord->Init(AgentType::MIAN_HERO, true, 0);
    lord->SetConfig(*PlayerManager::Instance().GetCurMainHeroConfig());
    GameMgr::Instance()->CreatObj(lord);
    lord->AddTalentSkillInfo(JsonUtility::ToObject(R"([{"skillId":1,"level":1},{"skillId":2,"level":1}])"));

    const AgentHero& hero = AddHero();
    // The attack is read before the start event, so it is the plain value. The buff's 0.5 then
    // makes it 1.5 times as much.
    const float attack = hero.GetAttack();
    QZMsgDispatcher::FireMsg(SceneEvent::ON_BATTLE_START);
    EXPECT_FLOAT_EQ(hero.GetAttack(), 1.5f * attack);

    std::vector<bool> alarms;
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_MAIN_HERO_BE_ATTACK,
                                 [&](const Params& params) { alarms.push_back(params.at(0).As<bool>()); });
    const AgentMonster& monster = AddMonster();
    // From 1000 health the blows leave 310, 300 and 0. Three blows give two alarms, the first
    // false and the second true. The last blow is far bigger than what is left, yet health stops
    // at 0.
    for (float hurt : {690.0f, 10.0f, 5000.0f}) Hit(*lord, monster, hurt);
    EXPECT_EQ(alarms, (std::vector<bool>{false, true}));
    EXPECT_EQ(lord->curHp, 0);
    EXPECT_FALSE(battle.gameStart);
}

}  // namespace
}  // namespace lordward
