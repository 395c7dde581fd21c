/*
 * Shows a skill in a cell and hands it on when tapped. The requested id is first exchanged for the
 * one that the hero uses, and the lookups and the tap then work with that. Name and icon come from
 * the row of level 1, whatever the hero's level is, while the level itself is kept for the tap.
 * Without a hero nothing is locked or awakened.
 */
#include "heroes/ui/skill_item.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(SkillItem);

void SkillItem::SetInfo(int skillId, int heroId, SystemDelegate::DoubleIntDelegate onTap, bool isOutType) {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId);
    skillId_ = hero ? hero->GetExclusiveSkillId(skillId) : skillId;
    // A skill not learnt yet counts as level 1 here, so the tap still has a level to show.
    tipsLevel_ = hero ? std::max(hero->GetSkillLevel(skillId_, true), 1) : 1;
    onTap_ = std::move(onTap);
    BindClick(Owner(), Bind<&SkillItem::OnTap>(this));

    const SkillLevelEntity* row = SkillManager::Instance().GetSkillLevelConfig(skillId_, 1);
    const bool isLocked = hero && (!row || hero->grade < row->UnlockGrade());
    const SkillEntity* skill = SkillManager::Instance().GetSkillConfigById(skillId_);
    // Without a row for the skill, the cell falls back to the name.
    if (isOutType && skill) {
        name->SetText(LanguageTool::GetText(FormatText("skill_output_type_{0}", int{skill->Type()})));
    } else {
        name->SetText(row ? LanguageTool::GetText(row->Name()) : "");
    }
    SkillManager::SetSkillIcon(icon.Get(), row ? row->Icon() : "null", isLocked);
    if (lockObj) lockObj->SetActive(isLocked);
    if (awakeEffect) awakeEffect->SetActive(hero && hero->IsHeroSkillAwaken(skillId_));
    if (skillType) {
        skillType->SetSprite(row ? FormatText("ty_attack_{0}", int{row->AttackEffectType()}) : "null");
    }
}

void SkillItem::OnTap() {
    // Id 0 stands for no skill, and a tap on it does nothing.
    if (skillId_ != 0) onTap_(skillId_, tipsLevel_);
}

}  // namespace lordward
