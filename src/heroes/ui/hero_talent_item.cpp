#include "heroes/ui/hero_talent_item.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "heroes/hero_info.h"
#include "heroes/skill_manager.h"
#include "skill_level_entity.pb.h"
#include "ui/controls/red_point.h"

namespace lordward {

REGISTER_COMPONENT(HeroTalentItem);

void HeroTalentItem::Init(const HeroInfo& hero, int skillId, int grade, int unlockSkillId) {
    skillId_ = hero.GetExclusiveSkillId(skillId);
    const SkillManager& skills = SkillManager::Instance();
    const SkillManager::Levels levels = skills.GetSkillLevelConfigById(skillId, grade, unlockSkillId);
    const int learnt = hero.GetSkillLevel(skillId_, false);
    const auto studied = std::ranges::count_if(levels, [&](auto& level) { return level.first <= learnt; });
    levelLab->SetText(FormatText("{0}/{1}", studied, levels.size()));

    const SkillLevelEntity* row = skills.GetSkillLevelConfig(skillId_, std::max(learnt, 1));
    const bool isLocked = hero.grade <= grade;
    nameLab->SetText(row ? LanguageTool::GetText(row->Name()) : "");
    nameLab->SetAlpha(studied > 0 ? 1 : 0.7f);
    SkillManager::SetSkillIcon(icon.Get(), row ? row->Icon() : "null", isLocked);
    awakeEffect->SetActive(hero.IsHeroSkillAwaken(skillId_));
    GameUtil::SetRedPoint(Owner(), hero.GetRedStatus(skillId_, unlockSkillId, grade));
}

}  // namespace lordward
