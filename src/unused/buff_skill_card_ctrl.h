#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class EndlessBuffCardEntity;

namespace lordward {

// Asks the player whether to use a buff card, which he may also get for watching a film.
class BuffSkillCardCtrl : public UIComponent {
  public:
    Ref<Label> titleLab, contentLab;
    Ref<SceneObject> closeBtn, diamondBtn, videoBtn;
    FIELDS(UIComponent, titleLab, contentLab, closeBtn, diamondBtn, videoBtn)

    static void Create(const EndlessBuffCardEntity& card, Callback<void()> use);

    void OnCreate() override;

  private:
    void Use();

    Callback<void()> use_;
};

}  // namespace lordward
