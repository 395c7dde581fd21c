#pragma once

#include "engine/ui/widgets.h"
#include "tools/effects/effect_editor_mgr.h"

namespace lordward {

// One effect, with a text field for each of its values.
class EffectEditorEffectDataItem : public Component {
  public:
    Ref<Input> nameInput, hangPointInput, moveSpeedInput, lifeTimeInput, offsetInput;
    FIELDS(Component, nameInput, hangPointInput, moveSpeedInput, lifeTimeInput, offsetInput)

    // Who hears of changes; not of those that Init makes.
    Callback<void(const EffectValues&)> onChange;

    // An unknown effect leaves the fields empty: they tell what belongs there. Of a buff's effect the whole
    // path is shown.
    void Init(int effectId, bool isBuff);

    void OnCreate() override;

  private:
    void Change(Input* input);
    std::vector<float> ReadMoveSpeed() const;

    EffectValues values_;
    bool isFilling_ = false;
};

}  // namespace lordward
