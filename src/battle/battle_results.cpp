// What comes before and after a battle, and the smaller things that its windows ask for.
#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/hooks.h"
#include "battle/map/game_mgr.h"
#include "battle/map/map_manger.h"
#include "battle/map/tower_bottom.h"
#include "battle/units/agent_hero.h"
#include "engine/core/checked.h"
#include "engine/stage/box_collider.h"
#include "engine/ui/pending_click.h"
#include "foundation/qz_debug.h"
#include "heroes/hero_manager.h"
#include "ui/hooks.h"
#include "ui/panels/ui_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {
namespace {

// Whether a battle between players goes on, or is being loaded.
bool IsBetweenPlayers() {
    if (!KXSceneManager::HasInstance()) return false;
    const KXSceneManager& scenes = KXSceneManager::GetInstance();
    const KXScene* scene = scenes.GetCurrentScene();
    // The scene alone doesn't count: once the battle there has been left and nothing is loading,
    // another one may be entered.
    return scene && scene->GetSceneType() == KXSceneType::PvPBattleScene &&
           (scenes.IsLoadingScene() || BattleManager::Instance().IsOnBattle());
}

}  // namespace

// A battle between players may have begun since the player asked for this one.
void BattleManager::Enter(int type, const JsonValue& reply) {
    if (IsBetweenPlayers()) return;
    // After "again" the map is empty, and waits for it.
    if (isOnBattle_ && agentManager) {
        // A story wave is part of what makes a fight the same: with wave 302 set up, a request for
        // 303 of the same type replaces it, unless the fight has started or a scene is loading.
        const bool isSame = type == battleType && GetStoryWaveId() == wave_;
        if (isSame || gameStart || KXSceneManager::GetInstance().IsLoadingScene()) return;
        Clear(true);
    }
    battleType = type;
    OnFightOver(reply);
}

void BattleManager::SetUpAnew() {
    if (!isOnBattle_) return;
    // Reply, line-up and the lent hero's place are read before Clear, which empties the map and
    // resets both kept values. These are therefore set only afterwards, for the new battle to
    // find. A lent hero who isn't placed gives -1.
    const JsonValue reply = battleJson;
    std::vector<int> lineUp = GameMgr::Instance()->battleHeros;
    const auto lent = assistHeroAgent();
    const int lentPlace = lent && lent->isBattle ? lent->towerBottomId : -1;
    Clear(true);
    keptLineUp = std::move(lineUp);
    keptLentPlace = lentPlace;
    OnFightOver(reply);
}

void BattleManager::OnQuitGame() {
    // Comes first, as it also drops a pending follow-up.
    SetIsOnBattle(false);
    KXSceneManager& scenes = KXSceneManager::GetInstance();
    const KXScene* scene = scenes.GetCurrentScene();
    if (scene && scene->GetSceneBackUIState() == SceneBackUIState::storeContent) {
        scenes.RecoveryUIContext();
        if (BattleMode::Current().IsFoughtHere()) Clear(true);
        // Whoever came from the main screen itself has left nothing open.
        if (UIManager::GetInstance().IsBasePanel()) scenes.LoadScene(uiHooks.makeMainScene());
        return;
    }
    BreakScene();
    scenes.LoadScene(uiHooks.makeMainScene());
}

void BattleManager::BreakScene() {
    // The page is asked for before Clear, which clears the mode as well. A mode without one leaves
    // the battle uncleared here.
    std::optional<GotoPageInfo> page = BattleMode::Current().ReturnPage();
    if (!page) return;
    Clear(true);
    GotoFucManager::Instance().SetOpenPanel({std::move(*page)});
}

void BattleManager::OnResetGame() {
    const bool isKept = BattleMode::Current().KeepsLineUp();
    // The line-up is copied into the callback now, since FollowUp clears the map before it calls
    // it. An empty one means that the mode doesn't keep it.
    FollowUp([this, lineUp = isKept ? GameMgr::Instance()->battleHeros : std::vector<int>()] {
        keptLineUp = lineUp;
        BattleMode::Current().Reset();
    });
}

void BattleManager::OnNextPassGame() {
    FollowUp([] { BattleMode::Current().Next(); });
}

void BattleManager::FollowUp(const std::function<void()>& enter) {
    Clear(true);
    auto attempt = std::make_shared<PendingClick>(nullptr);
    // Only a weak reference stays here, while the attempt itself is handed to GoOn. Once nobody
    // holds it any more, no battle can come of it, and LeaveWithoutFollower notices that in a
    // later frame.
    followUp_ = attempt;
    PendingClick::GoOn(std::move(attempt), enter);
}

// The map is empty by then, and nothing on it leads away.
void BattleManager::LeaveWithoutFollower() {
    if (!followUp_ || !followUp_->expired()) return;
    // Reset first, so that the outcome is judged once. An agentManager means that Init has run and
    // the new battle is there; without one the player is taken out.
    followUp_.reset();
    if (!agentManager && !IsBetweenPlayers()) OnQuitGame();
}

void BattleManager::OnFightOver(const JsonValue& reply) {
    if (IsBetweenPlayers()) return;
    // Init has to precede the map, because it begins the mode whose layout names the map.
    Init(reply);
    MapManger::OnLoadPveScene(BattleMode::Current().Layout().mapName);
}

void BattleManager::OnFightFail(const JsonValue&) { QZDebug::Log("进入失败"); }

void BattleManager::ShowMonster() const { battleHooks.showMonsters(); }

void BattleManager::SetAssistHeroForInstance() {
    constexpr int heroId = 70015, towerId = 4;
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(heroId);
    const TowerBottom* tower = GameMgr::Instance()->GetTowerBottom(towerId);
    // Checked before the hero is made, so a missing row or tower leaves instacneAssistHero as it
    // was.
    if (!row || !tower) throw MissingData("no place for the hero who comes to help");
    instacneAssistHero = NewUnit<AgentHero>();
    instacneAssistHero->Init(AgentType::HERO, true, 0);
    instacneAssistHero->SetConfig(*row, true);
    instacneAssistHero->towerBottomId = towerId;
    instacneAssistHero->birthPos = tower->Stand();
    GameMgr::Instance()->CreatObj(instacneAssistHero);
    // He is made ahead of time and waits unseen, with his collider off as well.
    instacneAssistHero->obj->SetActive(false);
    if (auto* collider = instacneAssistHero->obj->Get<BoxCollider>()) collider->SetEnabled(false);
}

void BattleManager::HeroTrialStop() {
    if (!agentManager->GetAgentList(AgentType::HERO).empty()) return;
    // Makes GameStart() false, so units and buffs stand still while the mode deals with the end of
    // the time.
    battleStop = true;
    BattleMode::Current().OnTimeUp();
}

}  // namespace lordward
