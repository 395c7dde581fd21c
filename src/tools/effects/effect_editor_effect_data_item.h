#pragma once

#include "engine/ui/widgets.h"
#include "tools/effects/effect_editor_mgr.h"

namespace lordward {

// One effect, with a text field for each of its values.
class EffectEditorEffectDataItem : public Component {
  public:
    Ref<Input> nameInput, hangPointInput, moveSpeedInput, lifeTimeInput, offsetInput;
    FIELDS(Component, nameInput, hangPointInput, moveSpeedInput, lifeTimeInput, offsetInput)

    // Called after changes by the designer, not after those that Init makes.
    Callback<void(const EffectValues&)> onChange;

    // Shows an effect. For an unknown one the fields stay empty and show their hints. For a buff's effect the
    // whole path is shown.
    void Init(int effectId, bool isBuff);

    void OnCreate() override;

  private:
    void Change(Input* input);
    std::vector<float> ReadMoveSpeed() const;

    EffectValues values_;
    bool isFilling_ = false;
};

}  // namespace lordward
