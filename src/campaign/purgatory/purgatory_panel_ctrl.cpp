/*
 * Shows one boss with its rewards, favored camps and hero bonuses, and starts fights against it.
 * Create makes the panel and then hands it the boss; SetPurgatoryInfo fills what stays fixed, and
 * ShowData what changes with the boss's life. Both fight buttons meet in FightMore, one with a
 * ratio of 1 and the other with the number picked in a further window.
 */
#include "campaign/purgatory/purgatory_panel_ctrl.h"

#include "base_entity.pb.h"
#include "campaign/purgatory/purgatory_manager.h"
#include "campaign/story/sweep/sweep_controller.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "purgatory_monster_entity.pb.h"
#include "ui/display/attribute_texts.h"
#include "ui/display/colors.h"
#include "ui/display/item_texts.h"
#include "ui/items/reward_grid.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(PurgatoryPanelCtrl);

void PurgatoryPanelCtrl::Create(const PurgatoryMonsterEntity& boss) {
    UIComponent::Create<PurgatoryPanelCtrl>(PATH)->SetPurgatoryInfo(boss);
}

void PurgatoryPanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&PurgatoryPanelCtrl::End>(this));
    BindClick(fightBtn, Bind<&PurgatoryPanelCtrl::OnFight>(this));
    BindClick(moreBtn, Bind<&PurgatoryPanelCtrl::OnMore>(this));
}

void PurgatoryPanelCtrl::SetPurgatoryInfo(const PurgatoryMonsterEntity& boss) {
    boss_ = &boss;
    descLab->SetTextKey(boss.Desc());
    ShowRewards(*fightRewardGrid, RewardsOf(boss.ChallangeRewardInfo()), 0.75f);
    ShowRewards(*killRewardGrid, RewardsOf(boss.RewardInfo()), 0.75f);
    // Icons are added to the grid without clearing it, so this method is meant to run once per
    // panel, as Create does.
    for (int camp : boss.Camps()) {
        SceneObject* icon = campIcon->Owner()->Copy(campGrid->Owner());
        icon->SetActive(true);
        icon->Get<Sprite>()->SetSprite(GameUtil::GetCampSpriteName(camp));
    }
    campGrid->Reposition();
    std::string bonus;
    for (const auto& attribute : boss.HeroBattleProp()) {
        // Each bonus ends in a space that parts it from the next, as in "Attack +10 Speed +5 ".
        bonus += GameUtil::GetAttributeText(attribute.Attr()) + " +" +
                 GameUtil::GetAttributeValue(attribute.Attr(), attribute.Value(), 0) + " ";
    }
    buffLab->SetText(bonus);
    buffObj->SetActive(!bonus.empty());
    ShowData();
}

void PurgatoryPanelCtrl::ShowData() {
    // The boss arrives only after the panel has been made, so until then there is nothing to show.
    if (!boss_) return;
    // Passes this very method as the callback, so the fight buttons appear as soon as the
    // countdown ends. That does not loop: a boss who is back starts no new countdown.
    view->Init(*boss_, Bind<&PurgatoryPanelCtrl::ShowData>(this));
    const PurgatoryMonsterInfo* info = PurgatoryManager::Instance().GetPurgatoryInfo(boss_->Id());
    // A boss without a record counts as not alive too, and gets deadObj instead of the buttons.
    const bool isAlive = info && info->GetCD() == 0;
    fightObj->SetActive(isAlive);
    for (StoryCostButton* button : {fightBtn.Get(), moreBtn.Get()})
        button->SetCost(KnapsackType::PurgatoryCoin, 1);
    deadObj->SetActive(!isAlive);
}

void PurgatoryPanelCtrl::OnFight() { FightMore(1); }

void PurgatoryPanelCtrl::OnMore() {
    constexpr int most = 10;
    // The picker gets 1 and 10 as its numbers, and FightMore receives its outcome as the ratio.
    SweepController::Create(KnapsackType::PurgatoryCoin, 1, most, Bind<&PurgatoryPanelCtrl::FightMore>(this),
                            "HurtMorePanel");
}

void PurgatoryPanelCtrl::FightMore(int ratio) {
    if (KnapsackManager::Instance().IsItemEnough(KnapsackType::PurgatoryCoin, 1)) {
        return PurgatoryManager::Instance().Fight(*boss_, ratio);
    }
    WeakTipCtrl::Create(
        LanguageTool::GetText("item_not_enough", GameUtil::GetItemNameById(KnapsackType::PurgatoryCoin)));
}

}  // namespace lordward
