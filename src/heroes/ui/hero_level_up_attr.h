#pragma once

#include <vector>

#include "engine/ui/widgets.h"

namespace lordward {

// An attribute as it is, as it will be, and by how much it grows.
class HeroLevelUpAttr : public Component {
  public:
    Ref<Label> attrType, attrValue, nextAttrValue;
    OptionalRef<Label> addValue;
    OptionalRef<SceneObject> arrow;
    FIELDS(Component, attrType, attrValue, nextAttrValue, addValue, arrow)

    void SetInfo(int type, float now, float next, int decimals = 0);
    // Shows an attribute that can't grow any further.
    void SetFull(int type, float now);
};

struct Growth {
    int attr = 0;
    float old = 0, now = 0;
    bool isPerLevel = false;  // the values are added for each level
};

// How a new star changes the attributes that each level adds.
std::vector<Growth> LevelGrowths(int heroId, int oldStar);
// Rows without a growth are hidden.
void ShowGrowths(const std::vector<Ref<HeroLevelUpAttr>>& rows, const std::vector<Growth>& growths);

}  // namespace lordward
