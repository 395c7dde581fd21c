/*
 * Fills a window about one skill of a hero, limited to the levels that one grade teaches. ShowData
 * compares these levels with the hero's current one and keeps the result in learnt_, shown_ and
 * paid_. The helpers for texts and limits, and later the check behind the study button, read these
 * fields, so ShowData must run before them. The buttons don't change the hero here: they test the
 * conditions, then call a delegate given to Create or show a tip.
 */
#include "heroes/ui/hero_detail_talent_ctrl.h"

#include <algorithm>
#include <array>

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "skill_level_entity.pb.h"
#include "ui/display/game_util.h"
#include "ui/items/reward_grid.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HeroDetailTalentCtrl);

namespace {

// The value that grows with the levels, most of which share their description.
std::string PowerOf(const SkillLevelEntity& row) {
    // Values that aren't above zero are left out, so a row without any of them and without bonuses
    // gives an empty string.
    std::string text;
    const auto add = [&](const std::string& name, const std::string& value) {
        text += FormatText("{0} [ffd98a]{1}[-]   ", name, value);
    };
    if (row.AngerConsume() > 0)
        add(LanguageTool::GetText("skill_tips_manacost"), std::to_string(row.AngerConsume()));
    if (row.SkillPower() > 0)
        add(LanguageTool::GetText("skill_tips_power"), FormatText("{0}%", row.SkillPower()));
    if (row.BaseHurtValue() > 0)
        add(LanguageTool::GetText("skill_tips_basehurt"), std::to_string(row.BaseHurtValue()));
    for (const auto& bonus : row.AddBattleProp()) {
        add(GameUtil::GetAttributeText(bonus.Attr()),
            "+" + GameUtil::GetAttributeValue(bonus.Attr(), bonus.Value(), 1));
    }
    return text;
}

// Tells which tab of the window teaches a level.
std::string PlaceOf(const SkillLevelEntity& row) {
    // The tabs start at grade 2: a level unlocked at grade 2 gets index 0, "I", and one unlocked
    // at grade 6 gets index 4, "V".
    constexpr std::array tabs{"I", "II", "III", "IV", "V"};
    constexpr int firstGrade = 2;
    return LanguageTool::GetText("skill_tips_next_place", LanguageTool::GetText(row.Name()),
                                 At(tabs, row.UnlockGrade() - firstGrade));
}

}  // namespace

HeroDetailTalentCtrl* HeroDetailTalentCtrl::Create(int heroId, int skillId, int grade,
                                                   SkillManager::Levels levels,
                                                   SystemDelegate::IntDelegate study,
                                                   SystemDelegate::IntDelegate awaken) {
    // ShowData reads an entry of levels_ even when nothing is learnt, so an empty set gets no
    // window. Callers must expect nullptr.
    if (!HeroManager::Instance().GetHeroInfoById(heroId) || levels.empty()) return nullptr;
    auto* panel = UIComponent::Create<HeroDetailTalentCtrl>(PATH);
    panel->heroId_ = heroId;
    panel->skillId_ = skillId;
    panel->grade_ = grade;
    panel->levels_ = std::move(levels);
    panel->study_ = std::move(study);
    panel->awaken_ = std::move(awaken);
    return panel;
}

void HeroDetailTalentCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&HeroDetailTalentCtrl::End>(this));
    BindClick(studyBtn, Bind<&HeroDetailTalentCtrl::OnStudy>(this));
    BindClick(skillAwakenBtn, Bind<&HeroDetailTalentCtrl::OnClickAwaken>(this));
}

std::string HeroDetailTalentCtrl::NameOf(const SkillLevelEntity* row) const {
    return row ? LanguageTool::GetText(row->Name()) : "";
}

void HeroDetailTalentCtrl::ShowData() {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId_);
    if (!hero) return;
    const SkillManager& skills = SkillManager::Instance();
    const int level = hero->GetSkillLevel(skillId_, false);
    // For a grade that teaches levels 3 and 4: at skill level 2, learnt_ is 0 and level 3 is
    // shown; at 3 it is 1 and level 3 is shown; at 5 it is 2 and level 4 is shown.
    learnt_ = int(std::ranges::count_if(levels_, [&](auto& row) { return row.first <= level; }));
    const auto next = levels_.upper_bound(level);
    // The entry before upper_bound is the last learnt level. At begin() there is no such entry, so
    // the first level stands in.
    const int shownLevel = (next == levels_.begin() ? next : std::prev(next))->first;
    shown_ = skills.GetSkillLevelConfig(skillId_, shownLevel);
    if (!shown_) return;

    const int total = int(levels_.size()), top = skills.GetSkillMaxLevelById(skillId_);
    const bool isFull = learnt_ >= total, isTop = level >= top;
    const bool isAwake = hero->IsHeroSkillAwaken(skillId_);
    // Other grades may teach further levels, which come before awakening.
    const int last = !isFull ? shownLevel : isAwake ? top : level;
    // With levels 3 and 4 here and a highest level of 6: at level 3 this is row 4, at level 5 it
    // is row 6 of another grade, and at level 6 it is row 7, for awakening. With nothing learnt,
    // the first level itself is to be paid.
    paid_ = learnt_ > 0 ? skills.GetSkillLevelConfig(skillId_, last + 1) : shown_.Get();
    skill->SetInfo(skillId_, heroId_);
    titleLab->SetText(!isTop ? NameOf(shown_)
                             : FormatText("{0} [2c6b10]{1}[-]", NameOf(shown_),
                                          LanguageTool::GetText(isAwake ? "hero_skill_awaken_desc_2"
                                                                        : "hero_skill_awaken_desc_1")));
    curLevelLab->SetText(FormatText("{0}/{1}", learnt_, total));
    // An awakened talent takes its effect from the row after the highest level, if there is one.
    const SkillLevelEntity* effect = isFull && isAwake && paid_ ? paid_ : shown_;
    currDesc->SetText(LanguageTool::GetText(learnt_ > 0 ? effect->Desc() : "skill_tips_not_stady"));
    // With none of these levels learnt, the power still comes from the hero's present level, which
    // another grade may have taught. Without a row for it the label stays blank.
    const SkillLevelEntity* known = learnt_ > 0 ? effect : skills.GetSkillLevelConfig(skillId_, level);
    currPower->SetText(known ? PowerOf(*known) : "");
    ShowNext(paid_);
    // This and the next step overwrite labels that ShowNext has just set, so they must stay after
    // it.
    if (isFull) SetNextName(isTop || !paid_ ? LanguageTool::GetText("awaken_skill_lab") : PlaceOf(*paid_));
    if (isFull && isAwake) {
        nextName->SetText("");
        nextDesc->SetText(LanguageTool::GetText("skill_tips_max_stady"));
        nextPower->SetText("");
    }

    maxLevelTip->SetText(isFull && !isTop ? LanguageTool::GetText("already_learned") : "");
    skillAwakenBtn->SetActive(isTop && !isAwake);
    // Reads whether the awaken button is active, so it must follow the SetActive above.
    ShowAwakenCost(*hero);
    studyBtn->SetActive(!isFull && hero->grade >= shown_->UnlockGrade());
    upgradeCostObj->Owner()->SetActive(!isFull);
    levelLimit->SetText("");
    // The limit is cleared before this return, so that no text from an earlier call remains once
    // the last level is learnt.
    if (isFull) return;
    ShowCosts(*upgradeCostObj, paid_ ? RewardsOf(paid_->CostInfo()) : std::vector<Reward>());
    ShowLimit(*hero);
}

// Awakening costs one of the points that the hero's grades bring.
void HeroDetailTalentCtrl::ShowAwakenCost(const HeroInfo& hero) {
    skillAwakenCost->Owner()->SetActive(skillAwakenBtn->IsActiveSelf());
    skillAwakenCost->SetText(
        FormatText("{0}  {1}/1", LanguageTool::GetText("hero_awaken_title"), hero.awakenValue));
    skillAwakenCost->SetColor(hero.awakenValue < 1 ? Rgb(0xff5a4a) : kWhite);
}

void HeroDetailTalentCtrl::SetNextName(const std::string& name) {
    nextName->SetText(FormatText("[8fa6cf]{0}[-]  {1}", LanguageTool::GetText("skill_tips_next_desc"), name));
}

void HeroDetailTalentCtrl::ShowNext(const SkillLevelEntity* next) {
    // Without a next row, the shown level's effect fills the place under an empty name.
    const SkillLevelEntity& effect = next ? *next : *shown_;
    SetNextName(NameOf(next));
    nextDesc->SetText(LanguageTool::GetText(effect.Desc()));
    nextPower->SetText(PowerOf(effect));
}

void HeroDetailTalentCtrl::ShowLimit(const HeroInfo& hero) {
    // The hero's grade comes first; the player's level is mentioned only when the grade is high
    // enough.
    if (hero.grade < shown_->UnlockGrade()) {
        const int stage = HeroManager::Instance().GetStage(heroId_, shown_->UnlockGrade(), 0);
        levelLimit->SetText(LanguageTool::GetText("skill_tips_rank_lock_text", stage));
    } else if (paid_ && PlayerInfo::Instance().Level < paid_->UnlockLevel()) {
        levelLimit->SetText(LanguageTool::GetText("need_level_tip", paid_->UnlockLevel()));
    }
}

// Tests the player's level, the grade, the materials and the earlier levels in this order, and the
// first that fails gives the text. It relies on learnt_ and paid_ as ShowData left them.
std::string HeroDetailTalentCtrl::WhatIsMissing(const HeroInfo& hero) const {
    const SkillManager& skills = SkillManager::Instance();
    const SkillLevelEntity* next = skills.GetSkillNextLevel(heroId_, skillId_, true);
    if (!next || learnt_ >= int(levels_.size())) return LanguageTool::GetText("grade_skill_level_full");
    if (PlayerInfo::Instance().Level < next->UnlockLevel())
        return LanguageTool::GetText("grade_level_not_enough");
    // On a tab below the hero's own grade this reason is skipped, and the later tests decide.
    if (hero.grade < next->UnlockGrade() && grade_ >= hero.grade)
        return LanguageTool::GetText("grade_not_enough");
    if (!paid_ || !KnapsackManager::Instance().IsCostEnough(paid_->CostInfo(), false))
        return LanguageTool::GetText("material_not_enough");
    // The levels of earlier grades must be learnt first.
    if (paid_->Level() <= hero.GetSkillLevel(skillId_, false) + 1) return "";
    // Example: at skill level 1, in a grade that starts at level 3, paid_ is level 3, which is
    // more than 1 + 1, so the tip names level 2.
    const SkillLevelEntity* before = skills.GetSkillLevelConfig(skillId_, levels_.begin()->first - 1);
    return LanguageTool::GetText("material_not_level_enough", NameOf(before));
}

void HeroDetailTalentCtrl::OnStudy() {
    constexpr int fourthGrade = 4;
    const GotoFucManager& functions = GotoFucManager::Instance();
    if (!functions.IsLevelFull(WndType::Talent, true)) return;
    // From the fourth grade on, a second function must be open as well.
    if (grade_ >= fourthGrade && !functions.IsLevelFull(WndType::FourTalentOpen, true)) return;
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId_);
    if (!hero) return;
    const std::string missing = WhatIsMissing(*hero);
    // The cast to void lets both branches have the same type.
    missing.empty() ? study_(skillId_) : (void)WeakTipCtrl::Create(missing);
}

void HeroDetailTalentCtrl::OnClickAwaken() {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId_);
    // A missing hero gets the same tip as a hero without points.
    if (!hero || hero->awakenValue < 1) return (void)WeakTipCtrl::CreateTip("hero_skill_no_awakenvalue");
    awaken_(skillId_);
}

}  // namespace lordward
