/*
 * Prepares a battle's scene and sets up its map. OnPreLoad queues the prefabs that the mode's
 * layout, line-up and waves call for, together with a fixed set for the interface. OnPostLoad then
 * completes the field, creates the GameMgr, and leaves the music and the spare interface objects
 * to a timer.
 */
#include "battle/map/pve_scene.h"

#include "battle/battle_manager.h"
#include "battle/hooks.h"
#include "battle/map/battle_field.h"
#include "battle/map/game_mgr.h"
#include "battle/resources/pve_resources.h"
#include "battle/units/agent_hero.h"
#include "battle/units/hero_units.h"
#include "battle/waves/monster_manager.h"
#include "engine/core/guard.h"
#include "foundation/clock_timer.h"
#include "model_entity.pb.h"
#include "monster_entity.pb.h"
#include "player/player_manager.h"
#include "player_main_hero_entity.pb.h"
#include "story_chapter_wave_round_entity.pb.h"
#include "ui/audio/audio_manager.h"
#include "ui/models/view_manager.h"

namespace lordward {
namespace {

// An id without a config row is passed over, so that one gap in the data doesn't keep the other
// models from being queued.
void PushModel(int modelId) {
    if (const ModelEntity* model = ViewManager::Instance().GetModelConfigById(modelId)) {
        PveResources::Push(model->Prefab());
    }
}

// Layout() raises an error for a mode without a battle, and then nothing has been pushed yet.
void PushUnits() {
    const BattleMode& mode = BattleMode::Current();
    const BattleLayout layout = mode.Layout();
    PushModel(layout.towerId);
    const PlayerMainHeroEntity* lord = PlayerManager::Instance().GetCurMainHeroConfig();
    if (layout.hasLord && lord) PushModel(lord->ModelId());
    // The line-up has one entry for each base, and 0 is an empty base: {7, 0, 9} looks up heroes 7
    // and 9 only.
    for (int heroId : mode.GetLineUp(BattleManager::Instance().battleJson, int(layout.tower.size())).heroes) {
        if (const auto hero = heroId ? HeroUnits::Of(heroId) : nullptr) PveResources::Push(hero->prefabName);
    }
    for (const StoryChapterWaveRoundEntity* round : layout.waves) {
        const MonsterEntity* monster = MonsterManager::Instance().GetMonsterConfigById(round->MonsterId());
        if (monster) PushModel(monster->ModelId());
    }
}

}  // namespace

void PveScene::Init(const std::string& mapName) {
    KXScene::Init(mapName, false);
    battleHooks.fightWnd.end();
    type_ = KXSceneType::PveBattleScene;
    SetBackUIState(SceneBackUIState::storeContent);
}

void PveScene::OnPreLoad() {
    PveResources::ServePools();
    // Kept apart from the list below, which depends neither on the mode nor on its data.
    Guard("preload", &PushUnits);
    for (const char* path : {"GUI/Fight/FightWnd", ConstantPrefab::Shadow, ConstantPrefab::HarmValueWnd,
                             ConstantPrefab::HpBar, ConstantPrefab::angle, ConstantPrefab::anger}) {
        PveResources::Push(path);
    }
}

void PveScene::OnPostLoad(KXScene*) {
    // From here on OnLoadPveScene accepts a request again in modes that load once.
    BattleManager::Instance().IsPveSceneLoading = false;
    BattleField::Complete(name_);
    auto* map = SceneObject::Create("GUI/Fight/GameMgr")->Add<GameMgr>();
    map->Init();
    // The function captures nothing and asks for the current mode when it runs, so the music is
    // that of the mode at that moment. Both prefabs that it instantiates were queued in OnPreLoad.
    ClockTimer::AddFixed(map->Owner(),
                         Bind(map,
                              [] {
                                  AudioManager::Instance().SetMusic(BattleMode::Current().Music());
                                  PveResources::AsyncInstantiate(ConstantPrefab::HarmValueWnd, 20);
                                  PveResources::AsyncInstantiate(ConstantPrefab::HpBar, 10);
                              }),
                         0.2f);
}

}  // namespace lordward
