/*
 * Fills the page from the hero's config row each time it is refreshed: three texts, three rated
 * abilities, and the skills split into two groups of cells. The labels and bars are matched to the
 * values by index, so their order in the layout matters.
 */
#include "heroes/ui/hero_evaluate_show.h"

#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "heroes/ui/skill_tips_ctr.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(HeroEvaluateShow);

void HeroEvaluateShow::Refresh() {
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(HeroId());
    if (!row) return;
    types[0]->SetText(GameUtil::GetHeroPosition(row->Position()));
    types[1]->SetText(GameUtil::GetHeroSpecial(row->Special()));
    types[2]->SetText(GameUtil::GetHeroRecommend(row->Recommend()));

    const int values[] = {row->LiveAbility(), row->AttackAbility(), row->SkillAbility()};
    // Each of the three ability lists needs at least three entries, in the order live, attack,
    // skill.
    for (std::size_t i = 0; i < std::size(values); ++i) {
        abilities[i]->SetText(GameUtil::GetHeroAbilityQuality(values[i]));
        abilityValues[i]->SetText(std::to_string(values[i]));
        // The cast comes before the division: 85 gives 0.85, where whole numbers would give 0.
        abilityBars[i]->SetValue(float(values[i]) / 100);
    }

    std::vector<int> tower, battle;
    for (int skillId : row->SkillIds()) {
        // A skill that belongs to neither half is left out of both lists.
        const auto half = SkillManager::Instance().isBattleSkill(skillId);
        if (half == SkillManager::OfTower) tower.push_back(skillId);
        if (half == SkillManager::OfBattle) battle.push_back(skillId);
    }
    ShowSkills(towerSkills, tower);
    ShowSkills(battleSkills, battle);
}

// Cells beyond the number of skills are hidden, and skills beyond the number of cells aren't
// shown.
void HeroEvaluateShow::ShowSkills(const std::vector<Ref<SkillItem>>& cells, const std::vector<int>& skills) {
    for (std::size_t i = 0; i < cells.size(); ++i) {
        cells[i]->Owner()->SetActive(i < skills.size());
        if (i >= skills.size()) continue;
        const auto tell = [this](int skillId, int level) { SkillTipsCtr::Create(HeroId(), skillId, level); };
        cells[i]->SetInfo(skills[i], HeroId(), Bind(this, tell), true);
    }
}

}  // namespace lordward
