/*
 * Runs the window about one hero: a header with model and side slots, and tabs whose pages are
 * filled when they are chosen. Init points the window at a hero, and the arrows, LookFor and
 * GoBack call it again instead of opening another window. Pages change through the toggles:
 * GoToPage switches a tab on, and its listener calls OnTab, which shows the page and gives it the
 * hero. ShowData redraws from heroId_ and tab_, so both must be right before it runs. Jumps from
 * elsewhere arrive through the functions registered with GotoFucManager.
 */
#include "heroes/ui/hero_detail_panel_ctrl.h"

#include <algorithm>

#include "config/language_tool.h"
#include "engine/stage/animator.h"
#include "engine/ui/pending_click.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "heroes/ui/hero_comment_ctr.h"
#include "heroes/ui/hero_detail_rank_ctrl.h"
#include "heroes/ui/hero_list_panel_ctrl.h"
#include "heroes/ui/maybe_up.h"
#include "items/hooks.h"
#include "net/ask.h"
#include "net/codes/heroes.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "ui/controls/red_point.h"
#include "ui/display/game_util.h"
#include "ui/models/model_voice.h"
#include "ui/models/turn_model.h"
#include "ui/models/view_manager.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/new_combat_wnd.h"

namespace lordward {

REGISTER_COMPONENT(HeroDetailPanelCtrl);

namespace {

// Without a value, the list of heroes opens; a hero id below 1 stands for any of the player's heroes.
void OpenHeroes(const GotoFucManager::Values& values) {
    if (values.empty()) {
        HeroListPanelCtrl::Create();
        return;
    }
    // For example, {0, 2} opens one of the player's heroes at Rank, and {7} opens hero 7 at
    // Attributes.
    int heroId = values[0];
    const HeroInfo* any = HeroManager::Instance().GetOneHeroInfo();
    if (heroId < 1 && any) heroId = any->heroId;
    const int page = values.size() > 1 ? values[1] : HeroDetailPanelCtrl::Attributes;
    HeroDetailPanelCtrl::Create(heroId, static_cast<HeroDetailPanelCtrl::Page>(page));
}

// Whether the values name a hero that the player doesn't have yet.
bool IsHeroMissing(const GotoFucManager::Values& values, bool) {
    if (values.empty()) return true;
    const HeroManager& heroes = HeroManager::Instance();
    // An id below 1 accepts any hero, so it is missing only when the player has none.
    return values[0] < 1 ? !heroes.GetOneHeroInfo() : !heroes.IsOwnHero(values[0]);
}

// The constant exists for the side effect of its initializer, which registers both functions at
// start-up; the check is registered only if the first call returns true.
[[maybe_unused]] const bool opensHeroes = GotoFucManager::Register(WndType::Hero, &OpenHeroes) &&
                                          GotoFucManager::RegisterCheck(WndType::Hero, &IsHeroMissing);

}  // namespace

HeroDetailPanelCtrl* HeroDetailPanelCtrl::Create(int heroId, Page page) {
    auto* panel = UIComponent::Create<HeroDetailPanelCtrl>(PATH);
    if (lastPanel_) {
        // The panels that the old window has hidden stay hidden below the new one.
        lastPanel_->isHideUnderAllPanel = false;
        lastPanel_->End();
    }
    lastPanel_ = panel;
    panel->Init(heroId);
    // For a hero that isn't owned, Init has already gone to the attributes and hidden the other
    // tabs, so the wanted page is ignored.
    if (HeroManager::Instance().IsOwnHero(heroId)) panel->GoToPage(page);
    // The exchange clears the wish even when another page is open, so that it can't reach a later
    // window.
    if (const int talent = std::exchange(goToSkill, 0); talent != 0 && pageOrder[panel->tab_] == Rank) {
        panel->pages[panel->tab_]->Owner()->Get<HeroDetailRankCtrl>()->ShowTalent(talent);
    }
    return panel;
}

void HeroDetailPanelCtrl::OnCreate() {
    UIRootComponent::OnCreate();
    listItemAnim->AwaitGuide(*Owner());
    // The arrows follow this list as it was when the window opened; a hero gained afterwards isn't
    // in it.
    for (const HeroInfo* hero : HeroManager::Instance().GetHeroInfoList()) heroIds_.push_back(hero->heroId);
    TurnByDrag(modelDragGo.Get(), heroParent.Get());
    BindClick(modelDragGo, Bind(this, [this] {
                  const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(heroId_);
                  if (row) PlayHeroAni(row->ShowActionName());
              }));
    BindClick(mask, Bind<&HeroDetailPanelCtrl::CloseDialog>(this));
    BindClick(lastPage, Bind(this, [this] { ChangeHero(-1); }));
    BindClick(commentTog, Bind(this, [this] { HeroCommentCtr::Create(heroId_); }));
    BindClick(heroPreviewBtn, Bind(this, [this] { itemHooks.previewHero(heroId_); }));
    BindClick(nextPage, Bind(this, [this] { ChangeHero(1); }));
    for (std::size_t i = 0; i < tabs.size(); ++i) {
        tabs[i]->onChange.Add(Bind(this, [this, i](Toggle* tab) {
            // Acts on the tab that is switched on, so that switching the old one off doesn't show
            // its page again.
            if (tab->Value()) OnTab(i);
        }));
    }
}

void HeroDetailPanelCtrl::OnDestroy() {
    // Init leaves the flag set for a hero that isn't owned; here it is dropped, so that it doesn't
    // outlive the window.
    isShowDialog = false;
    UIRootComponent::OnDestroy();
}

void HeroDetailPanelCtrl::Init(int heroId) {
    // Must run while heroId_ still names the old hero, or its listener would stay behind. ShowData
    // adds the one for the new hero.
    Listen(false);
    heroId_ = heroId;
    upLevelEff->SetActive(false);
    // The arrows would change the hero without touching seenBefore_, so they are hidden while a
    // way back over bonds exists.
    for (const auto& arrow : {lastPage, nextPage})
        arrow->SetActive(heroIds_.size() > 1 && seenBefore_.empty());
    const bool isOwned = HeroManager::Instance().IsOwnHero(heroId);
    // The page must change before the tabs are hidden: a hidden tab would stay the chosen one.
    if (!isOwned) GoToPage(Attributes);
    for (std::size_t i = 1; i < tabs.size(); ++i) tabs[i]->Owner()->SetActive(isOwned);
    ShowData();
    MarkSeen();
    dialog->SetActive(isOwned && std::exchange(isShowDialog, false));
}

void HeroDetailPanelCtrl::CloseDialog() {
    dialog->SetActive(false);
    GoToPage(Rank);
    pages[tab_]->Owner()->Get<HeroDetailRankCtrl>()->ShowWay();
}

// From hero 3 over a bond to 8 and on to 5, seenBefore_ holds {3, 8}: closing leads to 8, then to
// 3, and after that closes the window as usual. The id is stored before Init, which overwrites
// heroId_ and hides the arrows by the length of this list.
void HeroDetailPanelCtrl::LookFor(int heroId) {
    seenBefore_.push_back(heroId_);
    SetWndPanelCloseEvent(Bind<&HeroDetailPanelCtrl::GoBack>(this));
    Init(heroId);
    GoToPage(Attributes);
}

void HeroDetailPanelCtrl::GoBack() {
    const int heroId = seenBefore_.back();
    // Shortened before Init, so that the arrows come back when the first hero is reached again.
    seenBefore_.pop_back();
    // Without this the next close would come here with an empty list, and back() needs at least
    // one entry.
    if (seenBefore_.empty()) SetWndPanelCloseEvent(nullptr);
    Init(heroId);
    GoToPage(Fate);
}

void HeroDetailPanelCtrl::Listen(bool on) {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId_);
    // A hero that isn't owned has no HeroInfo, and so nothing to listen to.
    if (!hero) return;
    const auto levelChange = Bind<&HeroDetailPanelCtrl::OnLevelChange>(this);
    if (on) {
        hero->onLevelChange.Add(levelChange);
    } else {
        hero->onLevelChange.Remove(levelChange);
    }
}

void HeroDetailPanelCtrl::OnLevelChange() {
    // Off and on again, so that the effect starts anew when a level is gained while it still
    // shows.
    upLevelEff->SetActive(false);
    upLevelEff->SetActive(true);
}

// The tab's listener does the rest. A page that pageOrder doesn't hold, such as 9 from the values
// of a jump, changes nothing.
void HeroDetailPanelCtrl::GoToPage(Page page) {
    const auto place = std::ranges::find(pageOrder, page);
    if (place != pageOrder.end()) tabs[static_cast<std::size_t>(place - pageOrder.begin())]->SetValue(true);
}

void HeroDetailPanelCtrl::OnTab(std::size_t tab) {
    tab_ = tab;
    for (std::size_t i = 0; i < pages.size(); ++i) pages[i]->Owner()->SetActive(i == tab);
    pages[tab]->Init(heroId_);
}

void HeroDetailPanelCtrl::ShowData() {
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(heroId_);
    if (!row) return;
    // A login makes new objects for all heroes, so the listeners have to be added again.
    Listen(true);
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId_);
    RefreshHeader(*row, hero);
    RefreshRed(hero);
    upgradePart->Init(heroId_);
    artifactSlot->Init(heroId_);
    atlasSlot->Init(heroId_);
    pages[tab_]->Init(heroId_);
}

// Without a hero, that is for one the player doesn't own, the header shows grade 0, no level, star
// level 0 and the base power.
void HeroDetailPanelCtrl::RefreshHeader(const HeroEntity& row, const HeroInfo* hero) {
    heroName->SetText(LanguageTool::GetText(row.Name()));
    const int grade = hero ? hero->grade : 0;
    heroName->SetColor(GameUtil::GetRankSpr1Color(grade));
    // The dull colour of the lowest rank can't be read on the dark card without a light edge.
    heroName->SetEffect(TextEffect::Outline, Rgb(grade > 0 ? 0x0a1122 : 0xf4f1e6));
    heroTitle->SetText(LanguageTool::GetText(row.Title()));
    heroQuality->SetText(GameUtil::GetHeroQualityTxt(row.Quality()));
    ground->SetSprite("card_" + GameUtil::GetHeroQuality(row.Id()));
    department->SetSprite(GameUtil::SetHeroCamp(row.Camp()));
    levelAndTitle->SetText(hero ? FormatText("Lv.{0}", hero->level) : "");
    starLab->SetText(GameUtil::GetStarString(hero ? hero->starLevel : 0));
    const std::int64_t power =
        hero ? hero->battleSword : HeroManager::Instance().GetHeroBaseBattleSword(heroId_);
    powerVal->SetText(std::to_string(power));
    ShowModel(row.ModelId());
}

void HeroDetailPanelCtrl::RefreshRed(const HeroInfo* hero) {
    // One entry for each place in pageOrder; the attributes have no red dot. The loop runs over
    // the tabs, so there must not be more tabs than entries.
    const std::array<bool, pageOrder.size()> red{false, hero && hero->isRedStar(), hero && hero->IsRedGrade(),
                                                 hero && hero->isRedEquip(), hero && hero->IsRedFate()};
    for (std::size_t i = 0; i < tabs.size(); ++i) GameUtil::SetRedPoint(tabs[i]->Owner(), red[i]);
    GameUtil::SetMaybeUp(tabs[2]->Owner(), hero && hero->IsGradeMaybeUp());
    heroPreviewBtn->SetActive(hero);
    GameUtil::SetRedPoint(heroPreviewBtn.Get(), StarAtlasMgr::Instance().ShowRed());
}

void HeroDetailPanelCtrl::ShowModel(int modelId) {
    // ShowData can run again for the same hero; making the model anew would restart its animation
    // and voice.
    if (modelId == modelId_) return;
    if (model_) model_->Destroy();
    modelId_ = modelId;
    model_ = ViewManager::Instance().CreateUIModel(modelId, heroParent.Get(), 1, "UI", "HeroView");
    PlayHeroAni("Leisure");
    PlayVoice(modelId);
}

void HeroDetailPanelCtrl::PlayHeroAni(const std::string& name) {
    auto* animator = model_ ? model_->GetBelow<Animator>(true) : nullptr;
    if (animator) animator->Play(name);
}

void HeroDetailPanelCtrl::ChangeHero(int way) {
    if (heroIds_.empty()) return;
    const int count = static_cast<int>(heroIds_.size());
    const auto place = std::ranges::find(heroIds_, heroId_);
    // A hero outside the list, such as one that isn't owned, counts as the first.
    const int index = place == heroIds_.end() ? 0 : static_cast<int>(place - heroIds_.begin());
    // The note about the last hero's gains doesn't belong to the next hero.
    GrowShowTipsCtr::Close();
    NewCombatWnd::Close();
    // Adding the count keeps the sum from being negative: with 4 heroes, a step back from 0 gives
    // (0 - 1 + 4) % 4 = 3, and a step on from 3 gives (3 + 1 + 4) % 4 = 0.
    Init(heroIds_[static_cast<std::size_t>((index + way + count) % count)]);
}

void HeroDetailPanelCtrl::MarkSeen() {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId_);
    if (!hero || !hero->isNew) return;
    // The request is no part of the click: the arrow to the next hero needn't wait for its answer.
    PendingClick::GoOn(nullptr, [this] { Ask(NetProtocol::ON_NEW_HERO_OPEN, {{"heroId", heroId_}}); });
}

}  // namespace lordward
