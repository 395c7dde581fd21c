#include "heroes/ui/hero_detail_talent_ctrl.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "skill_level_entity.pb.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HeroDetailTalentCtrl);

HeroDetailTalentCtrl* HeroDetailTalentCtrl::Create(int heroId, int skillId, int grade,
                                                   SystemDelegate::IntDelegate study,
                                                   SystemDelegate::IntDelegate awaken) {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId);
    if (!hero) return nullptr;
    auto* panel = UIComponent::Create<HeroDetailTalentCtrl>(GUI_PATH);
    panel->heroId_ = heroId;
    panel->skillId_ = skillId;
    panel->grade_ = grade;
    panel->study_ = std::move(study);
    panel->awaken_ = std::move(awaken);
    panel->Refresh(*hero);
    return panel;
}

void HeroDetailTalentCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&HeroDetailTalentCtrl::End>(this));
    BindClick(studyBtn, Bind<&HeroDetailTalentCtrl::OnStudy>(this));
    BindClick(skillAwakenBtn, Bind<&HeroDetailTalentCtrl::OnClickAwaken>(this));
}

void HeroDetailTalentCtrl::Refresh(const HeroInfo& hero) {
    const SkillManager& skills = SkillManager::Instance();
    const int learnt = hero.GetSkillLevel(skillId_, false);
    const int highest = skills.GetSkillMaxLevelById(skillId_);
    const SkillLevelEntity* current = skills.GetSkillLevelConfig(skillId_, learnt);
    const SkillLevelEntity* next = skills.GetSkillLevelConfig(skillId_, learnt + 1);
    const bool isFull = learnt >= highest;
    const bool isAwake = hero.IsHeroSkillAwaken(skillId_);

    skill->SetInfo(skillId_, heroId_);
    curLevelLab->SetText(FormatText("{0}/{1}", learnt, highest));
    currDesc->SetText(LanguageTool::GetText(current ? current->Desc() : "skill_tips_not_stady"));
    maxLevelTip->SetText(!isFull   ? ""
                         : isAwake ? LanguageTool::GetText("hero_skill_awaken_desc_2")
                                   : LanguageTool::GetText("already_learned"));
    skillAwakenBtn->SetActive(isFull && !isAwake);
    upgradeCostObj->Owner()->SetActive(!isFull && next);
    ShowNext(hero, isFull ? nullptr : next);
}

void HeroDetailTalentCtrl::ShowNext(const HeroInfo& hero, const SkillLevelEntity* next) {
    nextDesc->SetText(next ? FormatText("{0}: {1}%  ·  {2}: {3}", LanguageTool::GetText("skill_tips_power"),
                                        next->SkillPower(), LanguageTool::GetText("skill_tips_basehurt"),
                                        next->BaseHurtValue())
                           : LanguageTool::GetText("skill_tips_max_stady"));
    levelLimit->SetText("");
    studyBtn->SetActive(next && hero.grade >= next->UnlockGrade());
    if (!next) return;
    if (hero.grade < next->UnlockGrade()) {
        const int stage = HeroManager::Instance().GetStage(heroId_, next->UnlockGrade(), 0);
        levelLimit->SetText(LanguageTool::GetText("skill_tips_rank_lock_text", stage));
    } else if (PlayerInfo::Instance().Level < next->UnlockLevel()) {
        levelLimit->SetText(LanguageTool::GetText("need_level_tip", next->UnlockLevel()));
    }
    for (std::size_t i = 0; i < costItems.size(); ++i) {
        const bool isShown = std::cmp_less(i, next->CostInfo().size());
        costItems[i]->Owner()->SetActive(isShown);
        if (!isShown) continue;
        const auto& cost = next->CostInfo()[static_cast<int>(i)];
        costItems[i]->Init(cost.Type(), cost.Num(), 1);
    }
    upgradeCostObj->Reposition();
}

void HeroDetailTalentCtrl::OnStudy() {
    constexpr int fourthGrade = 4;
    const GotoFucManager& functions = GotoFucManager::Instance();
    if (!functions.IsLevelFull(WndType::Talent, true)) return;
    if (grade_ >= fourthGrade && !functions.IsLevelFull(WndType::FourTalentOpen, true)) return;
    const SkillLevelEntity* next = SkillManager::Instance().GetSkillNextLevel(heroId_, skillId_, true);
    if (!next) {
        WeakTipCtrl::CreateTip("grade_skill_level_full");
    } else if (PlayerInfo::Instance().Level < next->UnlockLevel()) {
        WeakTipCtrl::CreateTip("grade_level_not_enough");
    } else if (!KnapsackManager::Instance().IsCostEnough(next->CostInfo(), false)) {
        WeakTipCtrl::CreateTip("material_not_enough");
    } else if (!IsClosed()) {
        End();
        study_(skillId_);
    }
}

void HeroDetailTalentCtrl::OnClickAwaken() {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId_);
    if (!hero || hero->awakenValue < 1) {
        WeakTipCtrl::CreateTip("hero_skill_no_awakenvalue");
    } else if (!IsClosed()) {
        End();
        awaken_(skillId_);
    }
}

}  // namespace lordward
