// Shows a battle without a server:
//
//     lordward --show BattleDemo
#include "battle/battle_manager.h"
#include "battle/battle_tables.h"
#include "battle/hooks.h"
#include "battle/map/game_mgr.h"
#include "battle/ui/start_battle_ui.h"
#include "battle/waves/monster_manager.h"
#include "campaign/story/story_manager.h"
#include "config/language_manager.h"
#include "config/vorn_data_config_manager.h"
#include "engine/core/component.h"
#include "engine/templates/templates.h"
#include "foundation/qz_msg_dispatcher.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "net/codes/campaign.h"
#include "net/net_status.h"
#include "player/player_manager.h"
#include "story_chapter_wave_entity.pb.h"
#include "ui/panels/ui_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

// Works as two instances. The one in the demo's scene prepares tables, player and battle; it makes
// a second one that outlives the scene change, waits until the battle is ready and starts it.
class BattleDemo : public Component {
  public:
    std::string wave;
    std::vector<int> heroes;
    float speed = 1;
    int anger = 0;      // with which each hero begins
    bool casts = true;  // whether heroes use their skills by themselves
    FIELDS(Component, wave, heroes, speed, anger, casts)

    void OnStart() override {
        // Only the second instance has isFighting_ set, so its own OnStart does nothing instead of
        // making yet another one.
        if (isFighting_) return;
        LoadBattleTables();
        VornDataConfigManager::GetInstance().Init();
        LanguageManager::GetInstance().FetchLanguage();
        LanguageManager::GetInstance().Init();
        StartBattleUi();
        battleHooks.fightWnd = {};  // without a server, this mustn't ask it to start the fight
        MakePlayer();
        // The demo's scene ends when the scene of the battle is loaded.
        auto* demo = SceneObject::Create("BattleDemo")->Add<BattleDemo>();
        demo->Owner()->SurviveSceneLoads();
        demo->isFighting_ = true;
        // Only what OnFrame needs is handed on. The wave and the heroes are used up by MakePlayer
        // and Enter, which run on this first instance.
        demo->speed = speed;
        demo->anger = anger;
        demo->casts = casts;
        Enter();
    }

    void OnFrame() override {
        BattleManager& battle = BattleManager::Instance();
        // Asks again each frame until heroes can be dragged, and leaves a battle that has already
        // started alone.
        if (!isFighting_ || !battle.canDragHero || battle.gameStart) return;
        battle.gameStart = true;
        battle.SetBattleTimeScale(speed);
        battle.selfmotionBattle = casts;
        GameMgr::Instance()->BattleStart();
        QZMsgDispatcher::FireMsg(SceneEvent::ON_BATTLE_START);
        for (const auto& hero : battle.agentManager->GetAgentList(AgentType::HERO))
            hero->SetAnger(anger, false);
        // With the battle running its work is done; the object goes, and OnFrame with it.
        Owner()->Destroy();
    }

  private:
    // Makes a lord and the demo's heroes, all without any growth.
    void MakePlayer() const {
        // The managers are fed JSON records in place of a server's. The lord gets a single
        // attribute, 1000 points of TowerHp.
        const JsonValue health = JsonValue().Add("attr", int(BaseEntity::TowerHp)).Add("value", 1000);
        PlayerManager::Instance().LoadMainHero(
            JsonValue().Add("id", 1000).Add("battleProp", JsonValue::Array().Add(health)));
        JsonValue records = JsonValue::Array();
        for (int id : heroes) {
            const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(id);
            // An id without a row in the hero table gets no record.
            if (!row) continue;
            JsonValue skills;
            for (int skill : row->SkillIds()) {
                // Skills are keyed by their id as text, each at level 1: skill 101 becomes "101":
                // {"skillId": 101, "level": 1}.
                skills.Add(std::to_string(skill), JsonValue().Add("skillId", skill).Add("level", 1));
            }
            JsonValue attributes = JsonValue::Array();
            // The attributes are the row's base values, copied unchanged.
            for (const auto& entry : row->BaseBattleProp()) {
                attributes.Add(JsonValue().Add("attr", int(entry.Attr())).Add("value", entry.Value()));
            }
            records.Add(JsonValue().Add("heroId", id).Add("skillMap", skills).Add("battleProp", attributes));
        }
        HeroManager::Instance().InitHeroInfo(records);
    }

    // Builds by hand the reply from which the battle learns its team: one notification,
    // ON_LOAD_EMBATTLE_INFO, whose data are the hero ids. The wave is stored in StoryManager
    // before the battle is entered.
    void Enter() const {
        const auto* fought = MonsterManager::Instance().GetChapWaveConfigById(wave);
        StoryManager::Instance().battleStoryChapterWaveEntity = fought;
        JsonValue team = JsonValue::Array(), entry, reply;
        for (int hero : heroes) team.Add(hero);
        entry.Add(NetStatus::RES_CMD, NetCall::ON_LOAD_EMBATTLE_INFO).Add("data", team);
        reply.Add(NetStatus::NOTIFY_LIST, JsonValue::Array().Add(entry));
        // The interface and the scene manager are made only where none exists yet, so starting the
        // demo inside a running game doesn't double them.
        if (!UIManager::HasInstance()) Templates::Create("_Main");
        if (!KXSceneManager::HasInstance()) SceneObject::Create("KXSceneManager")->Add<KXSceneManager>();
        BattleManager::Instance().Enter(BattleType::PveInstance, reply);
    }

    // Not among the FIELDS; set by hand on the surviving instance alone.
    bool isFighting_ = false;
};
REGISTER_COMPONENT(BattleDemo);

}  // namespace lordward
