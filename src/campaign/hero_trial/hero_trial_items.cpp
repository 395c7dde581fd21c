/*
 * Fills the two kinds of cell on the trial's main panel, one for a hero in the list and one for a
 * skill. Both take their data from the managers when Init runs, so a later change shows after
 * another Init.
 */
#include "campaign/hero_trial/hero_trial_items.h"

#include "campaign/hero_trial/hero_trial_manager.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "ui/display/hero_texts.h"

namespace lordward {

REGISTER_COMPONENT(HeroTrialIconItem);
REGISTER_COMPONENT(HeroTrialSkillItem);

void HeroTrialIconItem::Init(const HeroEntity& hero) {
    hero_ = &hero;
    // Icon and frame share one look: a hero whom the player doesn't own is grey in both.
    const Look look = HeroManager::Instance().IsOwnHero(hero.Id()) ? Look::Normal : Look::Grey;
    icon->SetSprite(GameUtil::GetHeroIcon(hero.Id()));
    frame->SetSprite("icon_" + GameUtil::GetHeroQuality(hero.Id()));
    icon->SetLook(look);
    frame->SetLook(look);
    const auto time = HeroTrialManager::Instance().GetHeroTrialActivationInfo(hero.Id()).restTime;
    timeObj->SetActive(time > 0);
    timeLab->SetText(FormatText("{0}s", time));
}

void HeroTrialSkillItem::Init(int skillId) {
    const SkillManager& skills = SkillManager::Instance();
    const SkillEntity* skill = skills.GetSkillConfigById(skillId);
    const auto* levels = skills.GetSkillLevelConfigById(skillId);
    // A skill without a row or without levels hides its cell, and the return below keeps the empty
    // level list from being read.
    Owner()->SetActive(skill && levels && !levels->empty());
    if (!Owner()->IsActiveSelf()) return;
    // The levels are read from the back, where the highest key stands: of levels 1 to 5, the row
    // of 5 is taken.
    const SkillLevelEntity& best = *levels->rbegin()->second;
    skills.SetSkillIcon(skillId, icon.Get(), best.Level(), false);
    const std::string kind = LanguageTool::GetText(FormatText("skill_output_type_{0}", int(skill->Type())));
    nameLab->SetText(LanguageTool::GetText(best.Name()) + " (" + kind + ")");
    descLab->SetText(LanguageTool::GetText(best.Desc()));
}

}  // namespace lordward
