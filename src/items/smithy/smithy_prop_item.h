#pragma once

#include <string>
#include <vector>

#include "heroes/ui/hero_level_up_attr.h"

class BaseEntity_AddBattleProp;

namespace lordward {

// An attribute, or another value, before and after a step.
class SmithyPropItem : public HeroLevelUpAttr {
  public:
    OptionalRef<Sprite> icon, arrow;
    FIELDS(HeroLevelUpAttr, icon, arrow)

    // The last step has no value after it.
    struct Step {
        int attribute = 0;
        float now = 0;
        float next = 0;
        bool isLast = false;
        std::string name = {};  // a name in place of the attribute's own
        int decimals = 2;
    };
    void Init(const Step& step);
    // Either of the two may be missing.
    void Init(const BaseEntity_AddBattleProp* now, const BaseEntity_AddBattleProp* next, bool isLast);
    void Show(const std::string& name, const std::string& now, const std::string& next,
              const std::string& add = "");

  private:
    void EndHere(bool isLast);
};

// Shows a line for each step.
void ShowSteps(const Ref<Grid>& grid, const Ref<SmithyPropItem>& line,
               const std::vector<SmithyPropItem::Step>& steps);

}  // namespace lordward
