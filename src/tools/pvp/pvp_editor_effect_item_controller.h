#pragma once

#include <optional>

#include "engine/ui/widgets.h"
#include "tools/editor/battle_editor_records.h"

namespace lordward {

// One effect, with a text field for each of its values.
class PvpEditorEffectItemController : public Component {
  public:
    Ref<Label> titleLab;
    OptionalRef<Input> titleInput;  // for the path of a buff's effect
    Ref<Input> hangPointInput, lifeTimeInput, effectOffsetInput, moveSpeedInput;
    FIELDS(Component, titleLab, titleInput, hangPointInput, lifeTimeInput, effectOffsetInput, moveSpeedInput)

    // Called when the designer has typed something.
    Callback<void()> onChange;

    // The index is the effect's place in the skill's list, from 1 on.
    void Init(const BattleEditorEffectConfig& record, int index);
    void InitBuffEffect(int effectId);

    // The effect with the values of the fields. The designer is told of unreadable fields; their values stay
    // as they were.
    BattleEditorEffectConfig GetEffectConfig();

    void OnCreate() override;

  private:
    void Fill(const BattleEditorEffectConfig& record);

    BattleEditorEffectConfig effectConfig_;
    bool isBuffEffect_ = false;
    bool isFilling_ = false;
};

}  // namespace lordward
