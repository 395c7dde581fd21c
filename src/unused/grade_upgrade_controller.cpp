/*
 * Shows a hero's last upgrade as a comparison of before and after. The hero must already be
 * upgraded when Create is called: the new values are read from his HeroInfo, while the old health
 * and attack come from the caller. Init fills both sides and leaves the skill to ShowSkill.
 */
#include "unused/grade_upgrade_controller.h"

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "hero_grade_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "skill_level_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(GradeUpgradeController);

GradeUpgradeController* GradeUpgradeController::Create(int heroId, float maxHp, float attack) {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId);
    // Checked before the panel is made, so an unknown hero opens nothing.
    if (!hero) return nullptr;
    auto* panel = UIComponent::Create<GradeUpgradeController>(PATH);
    panel->Init(*hero, maxHp, attack);
    return panel;
}

void GradeUpgradeController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&GradeUpgradeController::End>(this));
}

void GradeUpgradeController::Init(const HeroInfo& hero, float maxHp, float attack) {
    // Step 0 means that the grade itself has just changed. Grade 4 at step 0 compares 3 with 4;
    // grade 4 at step 2 shows 4 on both sides.
    const int before = hero.gradeStep == 0 ? hero.grade - 1 : hero.grade;
    heroItem_1->SetInfo(hero.heroId, 0, before, 0, 1);
    heroItem_2->SetInfo(hero.heroId, 0, hero.grade, 0, 1);
    const bool hasRows = HeroManager::Instance().GetHeroGradeConfigByHeroId(hero.heroId, hero.grade);
    heroPos_2->SetActive(hasRows);
    // The shift is relative to the present position, so a second Init on the same panel would move
    // it another 150.
    if (hasRows) heroPos_1->SetLocalPosition(heroPos_1->LocalPosition() - Vector3(150, 0, 0));
    attri_1->SetInfo(BaseEntity::MaxHp, maxHp, hero.GetAttrValue(BaseEntity::MaxHp));
    attri_2->SetInfo(BaseEntity::Attack, attack, hero.GetAttrValue(BaseEntity::Attack));
    ShowSkill(hero);
}

// The first step of a grade brings the skill of the grade before.
void GradeUpgradeController::ShowSkill(const HeroInfo& hero) {
    const HeroGradeEntity* row =
        HeroManager::Instance().GetHeroGradeConfigByHeroId(hero.heroId, hero.grade - 1, 0);
    // For grade 4 at step 0 this takes the skill named in the row of grade 3, step 0, at level 1.
    // A missing row or a later step leaves null, which hides the skill block.
    const SkillLevelEntity* skill =
        row && hero.gradeStep == 0 ? SkillManager::Instance().GetSkillLevelConfig(row->UnlockSkillId(), 1)
                                   : nullptr;
    skillObj->SetActive(skill);
    if (!skill) return;
    SkillManager::SetSkillIcon(skillIcon.Get(), skill->Icon(), false);
    skillName->SetText(LanguageTool::GetText(skill->Name()));
    skillDesc->SetText(LanguageTool::GetText(skill->Desc()));
}

}  // namespace lordward
