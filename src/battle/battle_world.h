// The ground of tests and benchmarks that fight: the sample tables, and a battle that needs no window.
#pragma once

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/battle_tables.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/controllers/agent_monster_controller.h"
#include "battle/hooks.h"
#include "battle/map/battle_field.h"
#include "battle/map/game_mgr.h"
#include "battle/modes/battle_mode.h"
#include "battle/resources/pve_resources.h"
#include "battle/units/hero_units.h"
#include "battle/waves/assist_tower_manager.h"
#include "battle/waves/monster_manager.h"
#include "config/global_config.h"
#include "config/vorn_data_manager.h"
#include "engine/core/loop.h"
#include "engine/core/packaged.h"
#include "engine/core/random.h"
#include "engine/core/time.h"
#include "engine/templates/templates.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/singleton_manager.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "monster_entity.pb.h"
#include "player/player_manager.h"
#include "skill_level_entity.pb.h"
#include "ui/models/model_animator_manager.h"
#include "ui/models/view_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

// The tables and a player's record, without a login.
struct BattleWorld {
    // The asset folder is set first, since the loading that follows needs to know where the assets
    // lie.
    BattleWorld() {
        Packaged::SetFolder(SOURCE_DIR "/assets");
        LoadBattleTables();
        PveResources::ServePools();
    }

    // The managers and hooks are global and outlive this object, so they are reset here; otherwise
    // the next test would start with this one's battle type, loaders, handlers and time scale. The
    // battle is cleared first, while the managers are still there, and only if one was begun.
    ~BattleWorld() {
        BattleManager& battle = BattleManager::Instance();
        if (battle.agentManager) battle.Clear(true);
        battle.battleType = BattleType::Main;
        HeroUnits::Forget();
        EntityMgr::loadObject = nullptr;
        EntityMgr::destroyInTurn = nullptr;
        Loop::Reset();
        Templates::Reload();
        QZMsgDispatcher::Clear();
        DisposeManagers();
        battleHooks = {};
        Time::SetScale(1);
    }

    static constexpr float frame = 1.0f / 60;
    static void Run(float seconds) {
        // The limit of half a frame absorbs the rounding of the repeated subtraction: Run(1) makes
        // 60 steps, whether the rest comes out slightly above or below zero.
        for (float left = seconds; left > frame / 2; left -= frame) Loop::Step(frame);
    }
};

// An empty field, on which to put single units.
struct EmptyField {
    EmptyField() { Begin(BattleType::Main); }

    // Another battle on an empty field.
    void Begin(int battleType) {
        // A test may call Begin again, so the former battle goes before its type is changed and a
        // new one is set up.
        if (battle.agentManager) battle.Clear(true);
        Loop::Step(BattleWorld::frame);
        battle.battleType = battleType;
        battle.Init(nullptr);
        battle.gameStart = true;
        BattleField::Complete("arena");
        // One wave that never ends, so that the battle goes on when all monsters are dead.
        SceneObject::Create("map")->Add<GameMgr>()->monsterWaveCout = 1;
    }

    // On a lane of its own, along x.
    AgentMonster& AddMonster(int id = 1011, Vector3 from = {0, 0, 0}) {
        // With the default start the lane has three points, (0, 0, 0), (10, 0, 0) and (10, 0, 10),
        // so it turns along z at the end. The id must be in the monster table, since the result is
        // dereferenced unchecked.
        return AddMonster(*MonsterManager::Instance().GetMonsterConfigById(id),
                          {from, from + Vector3(10, 0, 0), from + Vector3(10, 0, 10)});
    }

    AgentMonster& AddMonster(const MonsterEntity& row, const AgentMonster::Path& lane) {
        auto monster = NewUnit<AgentMonster>();
        monster->Init(AgentType::MONSTER, true, 1);
        monster->SetConfig(row, lane, PathType::Middle, 1);
        // Heroes and monsters share the counter, so no two names on a field have the same number:
        // monster1, then hero2.
        monster->CreatObj<AgentMonsterController>("monster" + std::to_string(++count));
        battle.agentManager->AddAgent(monster);
        return *monster;
    }

    AgentHero& AddHero(int id = 70003, Vector3 place = {0, 0.1f, 2}) {
        auto hero = NewUnit<AgentHero>();
        hero->Init(AgentType::HERO, true, 0);
        // Here too the id must exist in the table.
        hero->SetConfig(*HeroManager::Instance().GetHeroConfigById(id), true);
        hero->birthPos = place;
        hero->CreatObj<AgentHeroController>("hero" + std::to_string(++count));
        battle.agentManager->AddAgent(hero);
        return *hero;
    }

    // Declared first because members are built in this order: the tables are loaded before the
    // constructor's body calls Begin. It is also destroyed after the other members.
    BattleWorld world;
    BattleManager& battle = BattleManager::Instance();
    int count = 0;
};

}  // namespace lordward
