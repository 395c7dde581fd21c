/*
 * Shows one heraldry for one slot of a hero. Create fills in what stays fixed, the name and the
 * first attribute, while ShowData fills in what depends on the hero and the bag. The button is
 * labelled with the step that is possible now. Confirming either opens the tips on how to get what
 * is wanted, or closes the window and hands over to the caller's callback.
 */
#include "heroes/ui/hero_detail_heraldry_ctrl.h"

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "heraldry_entity.pb.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "items/tips/get_path_tips.h"
#include "ui/display/game_util.h"
#include "ui/items/reward_grid.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(HeroDetailHeraldryCtrl);

HeroDetailHeraldryCtrl* HeroDetailHeraldryCtrl::Create(const HeroInfo& hero, const BaseHeraldryItem& tapped,
                                                       SystemDelegate::VoidDelegate inlay) {
    const int id = tapped.HeraldryId();
    const HeraldryEntity* row = HeroManager::Instance().GetHeraldryConfigById(id);
    if (!row) return nullptr;
    auto* panel = UIComponent::Create<HeroDetailHeraldryCtrl>(PATH);
    panel->inlay_ = std::move(inlay);
    panel->heroId_ = hero.heroId;
    panel->place_ = tapped.Slot();
    panel->row_ = row;
    GameUtil::SetItemNameById(panel->heraldryName.Get(), id);
    if (!row->AddBattleProp().empty()) {
        const auto& bonus = row->AddBattleProp()[0];
        panel->attrName->SetText(GameUtil::GetAttributeText(bonus.Attr()));
        panel->attrValue->SetText("+" + GameUtil::GetAttributeValue(bonus.Attr(), bonus.Value(), 0));
    }
    return panel;
}

void HeroDetailHeraldryCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&HeroDetailHeraldryCtrl::End>(this));
    BindClick(confirmBtn, Bind<&HeroDetailHeraldryCtrl::OnConfirm>(this));
}

void HeroDetailHeraldryCtrl::ShowData() {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId_);
    if (!hero) return;
    const int id = row_->HeraldryId();
    // The slot comes first: the button's state and ShowCost are both read from it.
    slot->Init(place_, *hero, id);
    ownNumLab->SetText(LanguageTool::GetText("own_num_format", KnapsackManager::Instance().GetItemNum(id)));
    // Stays usable while the heraldry is missing, because the button then leads to the ways of
    // getting it.
    confirmBtn->Get<Button>()->SetUsable(slot->IsOpen());
    ShowCost(*row_);
}

void HeroDetailHeraldryCtrl::ShowCost(const HeraldryEntity& row) {
    // For an open slot, one heraldry in the bag gives "inlay". With none there, CanInlay decides
    // between composing it first and looking for it elsewhere.
    const bool isMissing = slot->IsOpen() && !KnapsackManager::Instance().IsItemEnough(row.HeraldryId(), 1);
    const char* action = !slot->IsOpen()    ? "grade_is_inlay"
                         : !isMissing       ? "inlay"
                         : slot->CanInlay() ? "compose_and_inlay"
                                            : "get_path";
    confirmBtnLab->SetText(LanguageTool::GetText(action));
    debrisContent->Owner()->SetActive(isMissing && !row.CostInfo().empty());
    ShowRewards(*debrisContent, RewardsOf(row.CostInfo()));
    for (ItemCell* cell : debrisContent->Owner()->GetAllBelow<ItemCell>()) cell->ShowEnough();
}

void HeroDetailHeraldryCtrl::OnConfirm() {
    if (IsClosed() || !GotoFucManager::Instance().IsLevelFull(WndType::Rune, true)) return;
    if (!slot->CanInlay()) {
        const int id = row_->HeraldryId();
        // Without a cost there is nothing to compose it from, so the player is sent after one
        // finished piece instead of the ingredients.
        row_->CostInfo().empty() ? GetPathTips::CreateWanting(id, 1)
                                 : GetPathTips::CreateWanting(id, row_->CostInfo());
        return;
    }
    End();
    inlay_();
}

}  // namespace lordward
