/*
 * Runs the window that lists heroes, all or those of one camp, and keeps the player's place in it.
 * A toggle sets currType_, by which LoadHeroes fills heroEndList_; the endless list then has
 * InitItem fill a card by its index in that vector, so the vector must be loaded before the list
 * is shown. A card that opens a hero leaves his id in selectId_, and OnResume reloads the data and
 * scrolls to him.
 */
#include "heroes/ui/hero_list_panel_ctrl.h"

#include <algorithm>
#include <utility>

#include "foundation/qz_utility.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/hero_list_item.h"
#include "items/hooks.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "ui/controls/red_point.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(HeroListPanelCtrl);

namespace {

constexpr float wheelOfPage = 4.5f;  // notches that bring the next six heroes

// Heroes to recruit come first, then the player's own, the strongest first.
bool ComesFirst(const HeroEntity* a, const HeroEntity* b) {
    const HeroManager& heroes = HeroManager::Instance();
    const bool isOwned = heroes.IsOwnHero(a->Id());
    if (isOwned != heroes.IsOwnHero(b->Id())) return !isOwned;
    // Both heroes are owned at this point, so both have a HeroInfo to compare.
    if (isOwned) return heroes.IsStronger(*heroes.GetHeroInfoById(a->Id()), *heroes.GetHeroInfoById(b->Id()));
    // Higher quality comes first, then the higher id: quality 5 with id 2 precedes quality 4 with
    // id 9.
    return std::pair(a->Quality(), a->Id()) > std::pair(b->Quality(), b->Id());
}

}  // namespace

HeroListPanelCtrl* HeroListPanelCtrl::Create(SystemDelegate::VoidDelegate onClose) {
    auto* panel = UIComponent::Create<HeroListPanelCtrl>(PATH);
    if (onClose) {
        panel->SetWndPanelCloseEvent(Bind(panel, [panel, onClose = std::move(onClose)] {
            // Keeps onClose from running for a panel that has already ended.
            if (panel->IsClosed()) return;
            panel->End();
            onClose();
        }));
    }
    // The old panel is ended before lastPanel_ is overwritten, as it couldn't be reached through
    // it afterwards.
    if (lastPanel_) lastPanel_->End();
    lastPanel_ = panel;
    return panel;
}

void HeroListPanelCtrl::OnCreate() {
    UIRootComponent::OnCreate();
    itemAnim->AwaitGuide(*Owner());
    BindClick(heroPreviewBtn, [] { itemHooks.previewHero(0); });
    BindClick(leftEffect, Bind(this, [this] { endList->scrollView->Wheel(wheelOfPage); }));
    BindClick(rightEffect, Bind(this, [this] { endList->scrollView->Wheel(-wheelOfPage); }));
    guideBtn->onClick.Set(Bind<&HeroListPanelCtrl::OnGuideBtn>(this));
    // A toggle's place in the list below is its camp number: allTog is 0 and yiyuTog is 6. Another
    // order would make the toggles show the wrong camps.
    int camp = 0;
    for (const auto& toggle : {allTog, diguoTog, buluoTog, senlinTog, haiyangTog, shenyuanTog, yiyuTog}) {
        toggle->onChange.Add(Bind(this, [this, camp](Toggle* changed) {
            if (changed->Value()) ShowCamp(camp);
        }));
        ++camp;
    }
}

void HeroListPanelCtrl::OnStart() {
    UIRootComponent::OnStart();
    // Comes after OnCreate has bound the handlers, so that switching this toggle on can reach
    // ShowCamp with camp 0.
    allTog->SetValue(true);
}

void HeroListPanelCtrl::OnResume() {
    UIRootComponent::OnResume();
    ShowData();
    // Must follow ShowData, since ScrollTo searches the list that it rebuilds. The exchange resets
    // the id, so that a later return from another window doesn't scroll to the same hero again.
    ScrollTo(std::exchange(selectId_, 0));
}

void HeroListPanelCtrl::ScrollTo(int heroId) {
    const auto chosen = std::ranges::find(heroEndList_, heroId, &HeroEntity::Id);
    if (chosen != heroEndList_.end()) {
        endList->RepositionNow(static_cast<int>(chosen - heroEndList_.begin()));
    }
}

// "goto|70003" brings a hero into view, "open" opens the window of the hero that the tutorial is about.
void HeroListPanelCtrl::OnGuideBtn() {
    constexpr int guidedHero = 70009;
    constexpr std::string_view scroll = "goto|";
    // Taken and cleared in one go, so a second tap doesn't repeat the instruction.
    const std::string tag = std::exchange(guideBtn->guideData, "");
    if (tag.starts_with(scroll)) ScrollTo(QZUtility::ParseStringToInt(tag.substr(scroll.size())));
    if (tag == "open") GotoFucManager::Instance().GotoFunctionOfId(WndType::Hero, {guidedHero});
}

void HeroListPanelCtrl::ShowCamp(int camp) {
    currType_ = camp;
    LoadHeroes();
    endList->Init(Bind<&HeroListPanelCtrl::InitItem>(this), static_cast<int>(heroEndList_.size()));
}

void HeroListPanelCtrl::ShowData() {
    GameUtil::SetRedPoint(heroPreviewBtn.Get(), StarAtlasMgr::Instance().ShowRed());
    LoadHeroes();
    endList->Show(Bind<&HeroListPanelCtrl::InitItem>(this), static_cast<int>(heroEndList_.size()));
}

void HeroListPanelCtrl::LoadHeroes() {
    const HeroManager& heroes = HeroManager::Instance();
    heroEndList_.clear();
    int count = 0;
    for (const auto& [id, row] : heroes.GetHeroConfig()) {
        if (currType_ != BaseEntity::HeroCampAll && row->Camp() != currType_) continue;
        // Counts the whole camp, including heroes who aren't listed. With 40 heroes, 12 of them
        // owned and 3 others ready to recruit, the text reads 12/40 while the list has 15 cards.
        ++count;
        if (heroes.IsOwnHero(id) || heroes.CanCall(id)) heroEndList_.push_back(row);
    }
    ownNumLab->SetText(FormatText("{0}/{1}", heroes.GetHeroNumber(currType_), count));
    std::ranges::sort(heroEndList_, &ComesFirst);
    noneObj->SetActive(heroEndList_.empty());
}

void HeroListPanelCtrl::InitItem(SceneObject* card, int index) {
    card->Get<HeroListItem>()->Init(*heroEndList_[static_cast<std::size_t>(index)],
                                    Bind(this, [this](int heroId) { selectId_ = heroId; }));
}

void HeroListPanelCtrl::OnFrame() {
    const ScrollView& view = *endList->scrollView;
    const float way = view.DragAmount().x;
    // The margin of 0.01 at either end hides an arrow when the list rests almost at the edge: at
    // 0.005 the left one is off and the right one on. A list that can't scroll shows neither.
    leftEffect->SetActive(view.CanScroll() && way > 0.01f);
    rightEffect->SetActive(view.CanScroll() && way < 0.99f);
}

}  // namespace lordward
