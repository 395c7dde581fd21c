/*
 * Fills one talent row from the hero, the skill tables and the grade it belongs to. Init looks up
 * the levels that the grade teaches, counts those already learnt, and picks the row whose name and
 * icon are shown.
 */
#include "heroes/ui/hero_talent_item.h"

#include <iterator>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "heroes/hero_info.h"
#include "heroes/ui/maybe_up.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "ui/controls/red_point.h"
#include "ui/display/hero_texts.h"

namespace lordward {

REGISTER_COMPONENT(HeroTalentItem);

void HeroTalentItem::Init(const HeroInfo& hero, int skillId, int grade, int unlockSkillId) {
    skillId_ = hero.GetExclusiveSkillId(skillId);
    levels_ = SkillManager::Instance().GetSkillLevelConfigById(skillId, grade, unlockSkillId);
    const int learnt = hero.GetSkillLevel(skillId_, false);
    // The levels are sorted by number. If the grade teaches 3, 4 and 5 and the hero has learnt 4,
    // this points at 5, so `studied` is 2 and the label reads 2/3.
    const auto next = levels_.upper_bound(learnt);
    const auto studied = std::distance(levels_.begin(), next);
    levelLab->SetText(FormatText("{0}/{1}", studied, levels_.size()));
    const SkillEntity* skill = SkillManager::Instance().GetSkillConfigById(skillId_);
    skillType->SetText(skill ? GameUtil::GetSkillType(skill->Type()) : "");

    // The row of the last level that the hero has learnt, or of the first one.
    const SkillLevelEntity* row =
        levels_.empty() ? nullptr : (next == levels_.begin() ? next : std::prev(next))->second;
    // A talent of grade 2 is still locked for a hero of grade 2 and opens at grade 3.
    const bool isLocked = hero.grade <= grade;
    nameLab->SetText(row ? LanguageTool::GetText(row->Name()) : "");
    nameLab->SetAlpha(studied > 0 ? 1 : 0.7f);
    SkillManager::SetSkillIcon(icon.Get(), row ? row->Icon() : "null", isLocked);
    awakeEffect->SetActive(hero.IsHeroSkillAwaken(skillId_));
    GameUtil::SetRedPoint(Owner(), hero.GetRedStatus(skillId_, unlockSkillId, grade));
    GameUtil::SetMaybeUp(Owner(), hero.GetMaybeUpStatus(skillId_, unlockSkillId, grade));
}

}  // namespace lordward
