#pragma once

#include "engine/ui/widgets.h"
#include "heroes/ui/hero_page.h"
#include "heroes/ui/skill_item.h"

namespace lordward {

// A hero's ratings: its role, its strengths and where it is best used, three abilities with their grades, and
// the kinds of its skills on a pedestal and in the arena.
class HeroEvaluateShow : public HeroPage {
  public:
    std::vector<Ref<Label>> types;
    std::vector<Ref<Label>> abilities, abilityValues;
    std::vector<Ref<Slider>> abilityBars;
    std::vector<Ref<SkillItem>> towerSkills, battleSkills;
    FIELDS(HeroPage, types, abilities, abilityValues, abilityBars, towerSkills, battleSkills)

    void Refresh() override;

  private:
    void ShowSkills(const std::vector<Ref<SkillItem>>& cells, const std::vector<int>& skills);
};

}  // namespace lordward
