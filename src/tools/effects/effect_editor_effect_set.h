#pragma once

#include <vector>

#include "tools/effects/effect_editor_effect_data_item.h"

namespace lordward {

// The effects of one group, one below the other.
class EffectEditorEffectSet : public Component {
  public:
    Ref<Grid> grid;
    Ref<SceneObject> preItemObj;
    FIELDS(Component, grid, preItemObj)

    // Shows this many effects of the skill that is being changed. Those beyond the skill's own are new.
    void Init(EffectGroup group, std::size_t count);

  private:
    EffectEditorEffectDataItem& Item(std::size_t place);
};

}  // namespace lordward
