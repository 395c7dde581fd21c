// What stands on the map before the fight, and other line-ups to look at.
#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/map/game_mgr.h"
#include "battle/map/tower_bottom.h"
#include "battle/modes/layout_of.h"
#include "battle/units/agent_assist_tower.h"
#include "battle/units/agent_hero.h"
#include "battle/units/agent_main_hero.h"
#include "battle/units/hero_units.h"
#include "battle/waves/assist_tower_manager.h"
#include "battle/waves/monster_manager.h"
#include "engine/core/checked.h"
#include "engine/core/guard.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "map_path_entity.pb.h"
#include "model_entity.pb.h"
#include "player/player_manager.h"
#include "ui/models/view_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {
namespace {

constexpr Vector3 heroDirection{0, 150, 0};

// Turns a missing row into an exception that names the kind and the number. The guards around the
// callers confine it to one step or one unit.
template <class Row>
const Row& Need(const Row* row, const char* what, int id) {
    if (!row) throw MissingData(FormatText("no {0} {1}", what, id));
    return *row;
}

}  // namespace

void GameMgr::CreatTowerBottom() {
    const std::string path =
        Need(ViewManager::Instance().GetModelConfigById(layout_.towerId), "tower base", layout_.towerId)
            .Prefab();
    for (std::size_t i = 0; i < layout_.tower.size(); ++i) {
        SceneObject* object = EntityMgr::LoadEntity(path);
        // The path is the same for all bases, so if one can't be loaded, the rest aren't tried.
        if (!object) return;
        // The place in layout_.tower is the base's number throughout: its name, its key in
        // towerBottomDic and its index in battleHeros.
        const int id = int(i);
        object->SetName(std::to_string(id));
        auto* tower = object->GetOrAdd<TowerBottom>();
        tower->Init(layout_.tower[i], id);
        towerBottomDic[id] = tower;
    }
    if (BattleMode::Current().HasHelper() && !towerBottomDic.empty()) {
        // The map is sorted by number, so this is the last base: of the bases 0 to 4, number 4 is
        // hidden until the helper needs it.
        towerBottomDic.rbegin()->second->Owner()->SetActive(false);
        BattleManager::Instance().SetAssistHeroForInstance();
    }
}

void GameMgr::CreatBirthTipObj() {
    if (BattleMode::Current().HasStandingBoss()) return;
    for (const BattleLayout::Place& place : layout_.birthTips) {
        SceneObject* arrow = EntityMgr::LoadEntity("Effect/other/jiantou_effect");
        if (!arrow) return;
        arrow->SetLocalPosition(place.position);
        arrow->SetLocalEuler(place.direction);
    }
}

void GameMgr::InitMainHero() {
    if (!layout_.hasLord) return;
    const PlayerMainHeroEntity* row = PlayerManager::Instance().GetCurMainHeroConfig();
    auto lord = NewUnit<AgentMainHero>();
    lord->Init(AgentType::MIAN_HERO, true, 0);
    // If the row is missing, this throws before the lord is queued, so no half-made unit gets into
    // the queue.
    lord->SetConfig(Need(row, "lord", 0));
    lord->SetLocation(layout_.mainHeroBirth.position, layout_.mainHeroBirth.direction);
    objQueue_.push_back(std::move(lord));
}

void GameMgr::InitAssistTower() {
    if (layout_.assistTowerId == 0) return;
    auto tower = NewUnit<AgentAssistTower>();
    tower->Init(AgentType::ASSIST_TOWER, true, 0);
    tower->SeConfig(Need(AssistTowerManager::Instance().GetAssistTowetEntityBuyId(layout_.assistTowerId),
                         "assist tower", layout_.assistTowerId));
    tower->SetLocation(layout_.assistTowerPosition, Vector3(0));
    objQueue_.push_back(std::move(tower));
}

void GameMgr::LoadEmbattleHero() {
    BattleManager& battle = BattleManager::Instance();
    const auto lineUp = BattleMode::Current().GetLineUp(battle.battleJson, int(layout_.tower.size()));
    // A kept line-up wins over the mode's and is emptied as it is taken, so it serves for one
    // battle only. The mode is asked in either case, because the angers come from its answer.
    battleHeros = battle.keptLineUp.empty() ? lineUp.heroes : std::exchange(battle.keptLineUp, {});
    for (std::size_t i = 0; i < battleHeros.size(); ++i) {
        if (battleHeros[i] == 0) continue;
        // There may be fewer angers than heroes: with two of them, the hero on base 2 begins with
        // 0.
        const int anger = i < lineUp.angers.size() ? lineUp.angers[i] : 0;
        // A guard for each hero, so that one who can't be found leaves the others in place.
        Guard("line-up", [&] { InitBattleAgent(battleHeros[i], int(i), anger); });
    }
}

void GameMgr::InitBattleAgent(int heroId, int towerIndex, int anger) {
    const BattleManager& battle = BattleManager::Instance();
    const BattleMode& mode = BattleMode::Current();
    // The lent hero is known by its base, not by its number, and comes from the battle manager
    // instead of the player's own units.
    const bool isLent = towerIndex == battle.keptLentPlace;
    std::shared_ptr<AgentHero> hero = isLent ? battle.assistHeroAgent() : HeroUnits::Of(heroId);
    if (!hero) throw MissingData(FormatText("no hero {0}", heroId));
    hero->isBattle = true;
    // Ties the hero to its base; IsAgentEmbattled relies on the base's number together with
    // isBattle.
    hero->SetTowerId(heroDirection, towerIndex);
    // Elsewhere the mode's angers are left unused.
    if (mode.KeepsAnger()) {
        hero->SetStartBattleAnger(towerIndex, mode.BeginsWithFullAnger(), float(anger));
    }
    objQueue_.push_back(std::move(hero));
}

// Bosses that stand here, and monsters that an earlier battle has left.
void GameMgr::InitMonster() {
    // The boss goes through the battle manager, not straight into objQueue_ as the monsters below
    // do.
    if (auto boss = BattleMode::Current().StandingBoss())
        BattleManager::Instance().AddMonsterQueue(std::move(boss));
    for (const LostCloisterMonsterInfo& info : BattleMode::Current().LeftMonsters()) {
        // Those with less than 1 left count as dead and don't return.
        if (info.hp < 1) continue;
        Guard("monster", [&] { objQueue_.push_back(Restore(info)); });
    }
}

std::shared_ptr<Agents> GameMgr::Restore(const LostCloisterMonsterInfo& info) {
    const MonsterManager& rows = MonsterManager::Instance();
    AgentMonster::Path path;
    // A missing path or monster row throws here, and the guard in InitMonster then skips this one
    // monster.
    for (const auto& point : Need(rows.GetMapPathConfigById(info.pathId), "path", info.pathId).PathPoints()) {
        path.push_back(ToVector3(point));
    }
    // The lanes are worked out anew from the path, and pathType picks the one the monster walked
    // on before.
    const auto lanes = CalculateManager::GetPathNodeList(path);
    auto monster = NewUnit<AgentMonster>();
    monster->Init(AgentType::MONSTER, true, info.pathId);
    monster->SetConfig(Need(rows.GetMonsterConfigById(info.monsterId), "monster", info.monsterId),
                       lordward::At(lanes, info.pathType), info.pathType, 1);
    // Comes after SetConfig, so that the health left from the earlier battle is what counts, not a
    // value set there.
    monster->curHp = info.hp;
    monster->restored = {info.pos, info.dir, info.pathIndex};
    return monster;
}

bool GameMgr::IsAgentEmbattled(int heroId, int towerBottomId) {
    const auto hero = HeroUnits::Of(heroId);
    // The number of a base alone isn't enough: the hero must also be marked as taking part.
    if (!hero || !hero->isBattle) return false;
    return towerBottomId == -1 ? hero->towerBottomId >= 0 : hero->towerBottomId == towerBottomId;
}

void GameMgr::SetEmbattleHero(const std::vector<int>& heroes) {
    // The player's own heroes are only hidden, not removed, so ResetEmbattleHero can show them
    // again.
    ShowOwnLineUp(false);
    embattleHeroList_.clear();
    for (std::size_t i = 0; i < heroes.size(); ++i) {
        const HeroEntity* hero = HeroManager::Instance().GetHeroConfigById(heroes[i]);
        const ModelEntity* model =
            hero ? ViewManager::Instance().GetModelConfigById(hero->ModelId()) : nullptr;
        // The index in the list is the number of the base. Heroes beyond the last base are left
        // out, as are empty places and heroes without a model.
        const TowerBottom* tower = GetTowerBottom(int(i));
        if (!model || !tower) continue;
        // A bare model without a unit or controller: it is there to be looked at, and the agent
        // manager doesn't know it.
        SceneObject* figure = CalculateManager::LoadEntity(model->Prefab(), tower->Owner()->Position());
        if (!figure) continue;
        figure->SetLocalEuler(heroDirection);
        figure->SetLocalScale(Vector3(model->ModelScale()));
        // Kept so that ResetEmbattleHero can give the figure back to the pool.
        embattleHeroList_.emplace_back(figure);
    }
}

void GameMgr::ResetEmbattleHero() {
    // The list is emptied before the figures are given back, so a second call has none left to
    // return and merely shows the line-up.
    for (const auto& figure : std::exchange(embattleHeroList_, {})) {
        if (figure) EntityMgr::ReclaimObject(figure->Name(), figure.Get());
    }
    ShowOwnLineUp(true);
}

void GameMgr::ShowOwnLineUp(bool on) {
    // There may be no agent manager at this time; the lights of the bases are switched all the
    // same.
    if (const auto& units = BattleManager::Instance().agentManager) units->HideOrShowHero(on);
    for (const auto& [id, tower] : towerBottomDic) {
        if (tower) tower->ShowLight(on);
    }
}

}  // namespace lordward
