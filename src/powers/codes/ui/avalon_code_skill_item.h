#pragma once

#include "engine/core/signal.h"
#include "engine/ui/widgets.h"

namespace lordward {

// A skill of a code, with the code points that its next star needs.
class AvalonCodeSkillItem : public Component {
  public:
    Ref<Sprite> icon;
    Ref<Label> nameLab, starLab, conditionLab, skillLab, maxLab;
    Ref<SceneObject> skillBtn, resetBtn, lockObj;
    FIELDS(Component, icon, nameLab, starLab, conditionLab, skillLab, maxLab, skillBtn, resetBtn, lockObj)

    void Init(int codeId, int skillId);

    // Fired when the skill was raised or reset.
    Signal<> onChange;

    void OnCreate() override;

  private:
    void OnReset();

    int codeId_ = 0;
    int skillId_ = 0;
};

}  // namespace lordward
