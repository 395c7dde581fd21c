/*
 * Offers the heroes who aren't on the field as a row of icons, and lets the player drag them there
 * and back. Open raises the field and has InitHeros run a little later, which picks and sorts the
 * heroes, fills the cells and slides the bar in. A drag starts in OnSelected from the bar or in
 * PickUp from the field; both end in Lift, which sends the bar away, and OnFrame moves the drag
 * on. The cells live until Clear, and whether they exist decides where the bar is scrolled to.
 */
#include "battle/ui/deployment/deployment_bar.h"

#include <algorithm>
#include <tuple>

#include "battle/battle_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/hooks.h"
#include "battle/map/game_mgr.h"
#include "battle/map/tower_bottom.h"
#include "battle/ui/deployment/field_lift.h"
#include "battle/ui/deployment/fight_hero_icon.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/ui/window/fight_wnd.h"
#include "battle/units/agent_hero.h"
#include "battle/units/hero_units.h"
#include "engine/ui/interface.h"
#include "foundation/clock_timer.h"
#include "foundation/json_utility.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/qz_utility.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "ui/display/game_util.h"
#include "ui/hooks.h"
#include "ui/lists/grid_cells.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

REGISTER_COMPONENT(DeploymentBar);

namespace {

constexpr Vector3 below{0, -180, 0};
constexpr float barHeight = 122;

// A lent hero's unit is kept by the BattleManager, apart from the player's own. The result can be
// empty.
std::shared_ptr<AgentHero> UnitOf(const HeroInfo& hero) {
    return hero.isAssist ? BattleManager::Instance().assistHeroAgent() : HeroUnits::Of(hero.heroId);
}

// The heroes that the player can place: a lent one first, then the player's own, the strongest first.
std::vector<const HeroInfo*> HeroesOffField() {
    std::vector<const HeroInfo*> heroes;
    for (const auto& [id, hero] : HeroManager::Instance().GetHeroInfo()) {
        if (ModeView::Current().IsOffered(id)) heroes.push_back(&hero);
    }
    std::ranges::stable_sort(
        heroes, [](const HeroInfo* a, const HeroInfo* b) { return DeploymentBar::CompareTo(*a, *b); });
    // Put in after the sorting, so that the lent hero comes first however weak he is.
    if (const HeroInfo* lent = BattleManager::Instance().assistHero()) heroes.insert(heroes.begin(), lent);
    std::erase_if(heroes, [](const HeroInfo* hero) {
        const auto unit = UnitOf(*hero);
        return !unit || unit->isBattle || battleHooks.isHiddenByGuide(hero->heroId);
    });
    return heroes;
}

// The bar opens at the first hero who may fight, with the banned one before it still in view: that one shows
// why the bar doesn't begin at its start.
int PlaceToOpenAt(const std::vector<const HeroInfo*>& heroes) {
    const auto first = std::ranges::find_if(
        heroes, [](const HeroInfo* hero) { return ModeView::Current().Ban(hero->heroId).empty(); });
    // If the fourth hero is the first who may fight, the bar opens at the third. It opens at the
    // start when the first hero may fight or when nobody may.
    return first == heroes.end() ? 0 : std::max(int(first - heroes.begin()) - 1, 0);
}

}  // namespace

void DeploymentBar::Open() {
    Owner()->SetActive(true);
    bar->SetLocalPosition(below);
    MoveBack(false, false);
    RaiseField();
    FrameTimer::Add(Owner(), Bind<&DeploymentBar::InitHeros>(this), 2, 1);
}

// The cells are kept, so that the bar is still scrolled to the same place when it opens again.
void DeploymentBar::Close() {
    Owner()->SetActive(false);
    DropMarks::LightBases(false);
    FieldLift::Lower();
}

void DeploymentBar::Clear() {
    // The next InitHeros sees the missing pool and makes a new one from preIconObj, which
    // therefore has to survive the loop.
    cells_.reset();
    for (SceneObject* cell : QZUtility::GetChildList(grid, false, false)) {
        if (cell != preIconObj) cell->Destroy();
    }
}

void DeploymentBar::ShowCount(int heroes, int most) {
    countLab->SetText(FormatText("{0} / {1}", heroes, most));
}

void DeploymentBar::InitHeros() {
    const bool isNew = !cells_;
    if (isNew) cells_ = ObjectPool::Create(&*preIconObj);
    // Read before the cells are replaced, so that the player's place can be restored after a
    // refill.
    const float scrolled = scrollView->DragAmount().x;
    const std::vector<const HeroInfo*> heroes = HeroesOffField();
    FillCells(heroes);
    FitGround(int(heroes.size()));
    // The bases light up when there is both a hero to place and room for one.
    DropMarks::LightBases(!heroes.empty() && ModeView::Current().HasRoom());
    if (isNew) {
        ScrollToCell(*grid, PlaceToOpenAt(heroes));
    } else {
        // The amount is a share of the content's length, which has changed with the number of
        // cells.
        scrollView->InvalidateBounds();
        scrollView->SetDragAmount(scrolled, 0);
    }
    uiHooks.setGuideReady(FightWnd::Instance()->Owner(), true);
    bar->SetLocalPosition(below);
    TweenPosition::Begin(bar, 0.3f, {0, 0, 0}).curve = "out";
    QZMsgDispatcher::FireMsg(SceneEvent::ON_HERO_EMBATTLE);
}

void DeploymentBar::FillCells(const std::vector<const HeroInfo*>& heroes) {
    cells_->RecycleItems();
    for (const HeroInfo* hero : heroes) {
        const auto unit = UnitOf(*hero);
        SceneObject* cell = cells_->GetItem(grid->Owner());
        // The unit can't be empty here: HeroesOffField has dropped the heroes without one.
        cell->SetName(unit->name);
        cell->Get<FightHeroIcon>()->Init(unit, Bind(this, [this](SceneObject* item) { OnSelected(item); }));
    }
    grid->Reposition();
}

void DeploymentBar::FitGround(int heroes) {
    constexpr int least = 4, most = 10;
    constexpr float left = 20, rim = 40;
    // Two heroes get a ground of 4 cells and the rim, fifteen get one of 10 cells; the rest is
    // reached by scrolling.
    const float width = grid->cellWidth * float(std::clamp(heroes, least, most)) + rim;
    barGround->Owner()->SetActive(heroes > 0);
    barGround->SetWidth(width);
    // The ground is placed by its middle, so half the width is added to keep its left edge at 20.
    barGround->Owner()->SetLocalPosition({left + width / 2, barGround->Owner()->LocalPosition().y, 0});
}

// Compares strength, then quality, level and id. Where the battle mode has a time for a hero, that
// time stands in for the strength, and level and id no longer count. Equal heroes give false both
// ways, as sorting requires.
bool DeploymentBar::CompareTo(const HeroInfo& a, const HeroInfo& b) {
    auto rank = [](const HeroInfo& hero) {
        const int quality = GameUtil::GetHeroQualityNum(hero.heroId);
        if (const auto time = BattleMode::Current().TimeOf(hero.heroId)) {
            // The time is widened so that both returns have the same tuple type.
            return std::tuple(std::int64_t{*time}, quality, 0, 0);
        }
        return std::tuple(hero.battleSword, quality, hero.level, hero.heroId);
    };
    return rank(a) > rank(b);
}

void DeploymentBar::OnSelected(SceneObject* item) {
    if (item && FightWnd::Instance()->canUpHero) Lift(item, nullptr);
}

void DeploymentBar::PickUp(AgentHeroController& hero) {
    if (!FightWnd::Instance()->canUpHero || !hero.preTowerBottom) return;
    SceneObject* item = EntityMgr::LoadEntity("GUI/Fight/heroIcon");
    // Checked before TakeOff, so that a hero whose icon can't be loaded stays on the field.
    if (!item) return;
    Ref<TowerBottom> from = hero.preTowerBottom->Get<TowerBottom>();
    item->Get<FightHeroIcon>()->Init(FightCreatHeroControl::TakeOff(hero), nullptr);
    Lift(item, from.Get());
}

// `from` is the base that the hero was taken from, or null when he comes from the bar.
void DeploymentBar::Lift(SceneObject* item, TowerBottom* from) {
    FightWnd& window = *FightWnd::Instance();
    // The fight doesn't start by itself while the player drags a hero.
    window.autoBattleNextLab->Stop();
    // The bar isn't filled again either: it would show the dragged hero, too.
    FrameTimer::Remove(Owner(), Bind<&DeploymentBar::InitHeros>(this));
    drag_.InitItem(item, from, Bind<&FightWnd::OpenHeroContainer>(&window));
    TweenPosition::Begin(bar, 0.15f, below).curve = "in";
}

void DeploymentBar::MoveBack(bool open, bool moveBack) {
    moveBackIcon->SetActive(open);
    moveBackTip->SetActive(moveBack);
}

JsonValue DeploymentBar::LineUp() {
    return JsonUtility::CreateJsonByIntList(GameMgr::Instance()->battleHeros);
}

void DeploymentBar::RaiseField() {
    screen_ = Interface::Area().Size();
    FieldLift::Raise(barHeight);
}

void DeploymentBar::OnFrame() {
    // The field was raised for the old size of the screen, so a change of size raises it anew.
    if (Interface::Area().Size() != screen_) RaiseField();
    drag_.Update(*this);
}

}  // namespace lordward
