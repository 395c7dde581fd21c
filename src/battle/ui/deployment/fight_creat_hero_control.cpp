/*
 * Carries one dragged hero from the lift to the drop and keeps the recorded line-up in step with
 * the field. InitItem takes over the item and its unit, Update moves them while the pointer is
 * held, and the release leads either to RemoveHero or through RayHit to Drop. Whether from_ is set
 * decides most cases: a hero from a base falls back to it, while a hero from the bar just
 * disappears from the pointer. SendEmbattleInfo writes a base's slot in battleHeros and then
 * reports the whole line-up.
 */
#include "battle/ui/deployment/fight_creat_hero_control.h"

#include "battle/battle_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/map/game_mgr.h"
#include "battle/map/map_manger.h"
#include "battle/map/tower_bottom.h"
#include "battle/ui/deployment/deployment_bar.h"
#include "battle/ui/deployment/fight_hero_icon.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/ui/window/fight_wnd.h"
#include "battle/units/agent_hero.h"
#include "engine/core/checked.h"
#include "engine/core/guard.h"
#include "engine/core/tween.h"
#include "engine/ui/touch.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/ask.h"
#include "ui/audio/audio_manager.h"

namespace lordward {
namespace {

AgentHeroController* ControllerOf(const SceneObject* hero) {
    return hero ? hero->Get<AgentHeroController>() : nullptr;
}

// The hero comes down with a little bounce.
void Land(SceneObject* hero) {
    // The size is read before the squash, because the tween has to end at the original one.
    const Vector3 size = hero->LocalScale();
    hero->SetLocalScale(size * Vector3(1.3f, 0.75f, 1));
    Tween::ScaleTo(hero, size, 0.25f).Eased(Ease::OutBack);
    AudioManager::Instance().PlayBeside("main_btn");
}

// Sets the anger of a hero in battles that keep it from one to the next.
void SetStartAnger(Agents& agent, const TowerBottom& base) {
    const BattleMode& mode = BattleMode::Current();
    if (!mode.KeepsAnger()) return;
    // The cast to a reference throws std::bad_cast if the unit isn't an AgentHero, so only heroes
    // may be passed in modes that keep anger.
    auto& hero = dynamic_cast<AgentHero&>(agent);
    if (mode.BeginsWithFullAnger()) {
        hero.SetStartBattleAnger(base.towerBottomId, true, 0);
    } else {
        hero.InitAnger(float(base.pveEndlessAnger));
    }
}

// A mode that returns no report keeps its line-up local, and nothing is sent.
void ReportLineUp() {
    const auto report = ModeView::Current().LineUpReport(DeploymentBar::LineUp());
    if (report) Ask(report->code, report->fields);
}

}  // namespace

// The item must carry a FightHeroIcon. Its unit is shared here, so the unit outlives the item,
// which Update destroys after the drop.
void FightCreatHeroControl::InitItem(SceneObject* item, TowerBottom* from,
                                     SystemDelegate::VoidDelegate done) {
    auto* icon = item->Get<FightHeroIcon>();
    item_ = item;
    agent_ = icon->agent;
    done_ = std::move(done);
    from_ = from;
    item->SetParent(FightWnd::Instance()->Owner());
    item->SetLocalScale(Vector3(1));
    icon->CreateHero();
    marks_.Show(*agent_);
}

void FightCreatHeroControl::Update(DeploymentBar& bar) {
    const auto& window = FightWnd::Instance();
    // While the window forbids placing heroes the drag stands still: the item neither follows the
    // pointer nor drops, even if the pointer is released.
    if (!item_ || !window || !window->canUpHero) return;
    if (Touch::Input().pointer.held) return Follow(bar);

    // This must be asked before MoveBack closes the place, since the answer depends on that place
    // being found under the pointer.
    const bool isTakenBack = IsTakenBack();
    bar.MoveBack(false, false);
    marks_.Hide();
    Guard("drop", [&] { isTakenBack ? RemoveHero() : RayHit(); });
    item_->Destroy();
    item_ = nullptr;
    agent_ = nullptr;
    // The callback comes last, when the item and the unit are already released. from_ keeps its
    // old value until the next InitItem overwrites it.
    done_();
}

void FightCreatHeroControl::Follow(DeploymentBar& bar) {
    item_->SetPosition({Touch::Position(), 0});
    if (from_) bar.MoveBack(true, IsTakenBack());
    marks_.Follow();
}

// Some bases lie below the place that takes heroes back. There the base wins.
bool FightCreatHeroControl::IsTakenBack() const {
    return from_ && !DropMarks::BaseUnderPointer() && DropMarks::IsOverTakeBack(item_.Get());
}

void FightCreatHeroControl::RayHit() {
    if (TowerBottom* base = DropMarks::BaseUnderPointer()) return Drop(*base);
    // Without a base below the pointer, a hero from the bar leaves the line-up as it was.
    if (from_) CreatHero(*from_, agent_);
}

// Settles a drop by trying the cases in order. A swap or replacement needs no room, as the number
// of heroes doesn't grow. A free base needs room only for a hero from the bar, because one from a
// base fills the place it left. If the hero can't stand here it returns to its old base, and the
// message about a full field appears only when room was the sole obstacle.
void FightCreatHeroControl::Drop(TowerBottom& base) {
    AgentHeroController* standing = ControllerOf(base.curHero.Get());
    const ModeView& mode = ModeView::Current();
    const bool mayStand = mode.MayPlace(agent_->id, standing ? standing->mAgent->id : 0);
    if (mayStand && standing) return PlaceHero(*standing, base);
    if (mayStand && (from_ || mode.HasRoom())) return CreatHero(base, agent_);
    if (from_) return CreatHero(*from_, agent_);
    if (mayStand) mode.TellIsFull();
}

void FightCreatHeroControl::CreatHero(TowerBottom& base, const std::shared_ptr<Agents>& agent) {
    agent->isBattle = true;
    agent->towerBottomId = base.towerBottomId;
    agent->birthPos = base.Stand();
    GameMgr::Instance()->CreatObj(agent);
    SetStartAnger(*agent, base);
    // The landing and the star tip work on the unit's object, so both have to come after CreatObj.
    Land(agent->obj.Get());
    if (auto* controller = ControllerOf(agent->obj.Get())) controller->CreateStarHeroTip();
    SendEmbattleInfo(agent->id, base.towerBottomId);
    QZMsgDispatcher::FireMsg(SceneEvent::ON_HERO_EMBATTLE);
}

void FightCreatHeroControl::PlaceHero(AgentHeroController& standing, TowerBottom& base) {
    if (!from_) {
        // The standing hero must leave first: TakeOff clears the base and its slot, and would wipe
        // out the new hero if it ran after CreatHero.
        TakeOff(standing);
        return CreatHero(base, agent_);
    }
    // The two heroes change places. If hero 7 comes from base 2 and hero 9 stands on base 5, slot
    // 5 becomes 7 and then slot 2 becomes 9, with a report after each step.
    CreatHero(base, agent_);
    ReplaceHero(standing, *from_);
}

std::shared_ptr<Agents> FightCreatHeroControl::TakeOff(AgentHeroController& hero) {
    AgentManager& agents = *BattleManager::Instance().agentManager;
    const AgentManager::AgentList& heroes = agents.GetAgentList(AgentType::HERO);
    const auto found = std::find_if(heroes.begin(), heroes.end(),
                                    [&](const auto& agent) { return hero.mAgent == agent.get(); });
    // The controller only has a plain pointer, so the list is searched for the shared one. This
    // copy keeps the unit alive once RemoveAgent has dropped it from the list, and the caller
    // receives it.
    std::shared_ptr<Agents> agent = lordward::At(heroes, found - heroes.begin());
    // Clears the slot without a report. In PlaceHero the CreatHero that follows sends the new
    // line-up.
    GameMgr::Instance()->battleHeros.at(std::size_t(agent->towerBottomId)) = 0;
    hero.preTowerBottom->Get<TowerBottom>()->SetCurHero("", nullptr);
    hero.ReclaimHeroTip();
    agent->isBattle = false;
    agents.RemoveAgent(AgentType::HERO, agent->gpid);
    MapManger::ReclaimHeroObj(agent->prefabName, hero.Owner());
    return agent;
}

// Moves the existing object instead of creating a new one. The unit's base number is changed
// before SetTowerBottom, and the star tip is taken away and made anew at the new place.
void FightCreatHeroControl::ReplaceHero(AgentHeroController& standing, TowerBottom& base) {
    Agents& hero = *standing.mAgent;
    hero.towerBottomId = base.towerBottomId;
    hero.birthPos = base.Stand();
    standing.Owner()->SetPosition(hero.birthPos);
    SetStartAnger(hero, base);
    SendEmbattleInfo(hero.id, base.towerBottomId);
    standing.SetTowerBottom();
    standing.ReclaimHeroTip();
    standing.CreateStarHeroTip();
}

void FightCreatHeroControl::RemoveHero() {
    agent_->isBattle = false;
    // from_ is set here, because IsTakenBack is true only for a hero from a base. Hero number 0
    // marks the slot as empty.
    SendEmbattleInfo(0, from_->towerBottomId);
}

// The base's number is used directly as the index of its slot. The list only ever grows here: 4
// saved places on a map with 6 towers become 6, while a longer list keeps its tail.
void FightCreatHeroControl::SendEmbattleInfo(int heroId, int baseId) {
    GameMgr& map = *GameMgr::Instance();
    // A saved line-up from another map may have fewer places.
    map.battleHeros.resize(std::max(map.battleHeros.size(), map.Layout().tower.size()));
    map.battleHeros.at(std::size_t(baseId)) = heroId;
    FightWnd::Instance()->SetBattleStat();
    ReportLineUp();
}

}  // namespace lordward
