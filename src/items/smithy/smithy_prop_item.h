#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"

class BaseEntity_AddBattleProp;

namespace lordward {

// An attribute before and after a step.
class SmithyPropItem : public Component {
  public:
    Ref<Label> propTxt, preProp, afterProp, disProp;
    Ref<Sprite> arrow;
    OptionalRef<Sprite> icon;
    FIELDS(Component, propTxt, preProp, afterProp, disProp, arrow, icon)

    // Without a next value the attribute stays as it is.
    struct Step {
        int attribute = 0;
        float now = 0;
        float next = 0;
        bool isLast = false;
        std::string name;  // in place of the attribute's own
    };
    void Init(const Step& step, int decimals = 0);
    // Either of the two may be missing.
    void Init(const BaseEntity_AddBattleProp* now, const BaseEntity_AddBattleProp* next, bool isLast,
              int decimals = 0);
    // Any two texts, such as levels.
    void Show(const std::string& name, const std::string& now, const std::string& next);
};

// So many lines as are needed; the others are hidden.
void ShowSteps(const std::vector<Ref<SmithyPropItem>>& lines, const std::vector<SmithyPropItem::Step>& steps);

}  // namespace lordward
