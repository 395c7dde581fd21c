/*
 * Explains one skill at one level, with a hero or without. SetInfo settles the id, lets the nested
 * SkillItem draw icon and name, and then adds the figures of the level and the note on the rank.
 * What depends on the hero, such as the exclusive skill, the awakening and the lock, is left out
 * when there is none.
 */
#include "heroes/ui/skill_tips_ctr.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(SkillTipsCtr);

SkillTipsCtr* SkillTipsCtr::Create(int heroId, int skillId, int level) {
    auto* tips = UIComponent::Create<SkillTipsCtr>(PATH);
    // A level of 0 is raised to 1, so a skill not learnt yet is described by its first level.
    tips->SetInfo(heroId, skillId, std::max(level, 1));
    return tips;
}

void SkillTipsCtr::OnCreate() {
    UIComponent::OnCreate();
    for (const auto& object : {closeBtn, closeZone}) BindClick(object, Bind<&SkillTipsCtr::End>(this));
}

void SkillTipsCtr::SetInfo(int heroId, int skillId, int atLevel) {
    const SkillManager& skills = SkillManager::Instance();
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId);
    // Exchanged before any lookup, so that all the texts speak of the same skill.
    // SkillItem::SetInfo exchanges the id once more, so the two agree only as long as an exchanged
    // id stays as it is.
    if (hero) skillId = hero->GetExclusiveSkillId(skillId);
    const bool isExclusive = hero && hero->IsExclusiveSkill(skillId);
    skillItem->SetInfo(skillId, heroId);
    if (hero && hero->IsHeroSkillAwaken(skillId)) {
        // Has to follow SkillItem::SetInfo, which writes the name afresh: the mark is added to
        // that text, and can't pile up when the panel is filled again.
        skillItem->name->SetText(FormatText("{0} [4AF805]{1}[-]", skillItem->name->Text(),
                                            LanguageTool::GetText("hero_skill_awaken_desc_2")));
    }
    const SkillLevelEntity* row = skills.GetSkillLevelConfig(skillId, atLevel);
    // Icon and name are set by now, but without a row the labels below keep what they had.
    if (!row) return;
    level->SetText(std::to_string(atLevel));
    manaCost->SetText(std::to_string(row->AngerConsume()));
    skillPower->SetText(FormatText("{0}%", row->SkillPower()));
    baseHurt->SetText(std::to_string(row->BaseHurtValue()));
    skillType->SetText(
        LanguageTool::GetText(FormatText("attack_effect_type_{0}", int{row->AttackEffectType()})));
    skillEff_text->SetText(
        LanguageTool::GetText(isExclusive ? "skill_tips_eff_exclusive" : "skill_tips_eff"));
    skillEff->SetText(LanguageTool::GetText(row->Desc()));
    for (const auto& label : {skillEff_text, skillEff}) {
        label->SetColor(isExclusive ? Rgb(0xffb800) : Rgb(0x89c7ff));
    }
    const SkillEntity* skill = skills.GetSkillConfigById(skillId);
    typeLab->SetText(skill ? GameUtil::GetSkillType(skill->Type()) : "");

    const SkillLevelEntity* first = skills.GetSkillLevelConfig(skillId, 1);
    // The rank comes from the row of level 1, not of atLevel, because that is where the skill is
    // first learnt. Being locked includes having that row, so it can be read below.
    const bool isLocked = hero && first && hero->GetSkillLevel(skillId, false) < 1;
    nextLvDesc->SetText(
        isLocked ? LanguageTool::GetText("skill_tips_rank_lock_text",
                                         HeroManager::Instance().GetStage(heroId, first->UnlockGrade(), 0))
                 : "");
}

}  // namespace lordward
