#pragma once

#include "battle/battle_hold.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class EndlessBuffCardEntity;

namespace lordward {

// Explains the first buff card that the player has ever found. The battle stands still meanwhile.
class NewBuffCardTipPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "NewBuffCardTipPanel";

    Ref<Sprite> icon;
    Ref<Label> nameLab, descLab;
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, icon, nameLab, descLab, closeBtn)

    static void Create(const EndlessBuffCardEntity& card);

    void OnCreate() override;

  private:
    BattleHold hold_;
};

}  // namespace lordward
