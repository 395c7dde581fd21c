#pragma once

#include "battle/modes/battle_layout.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct MonsterFacts;

// The monsters of a battle, one for each look.
class MonsterInfoCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "MonseterInfoPanel";

    Ref<Grid> grid;
    Ref<SceneObject> preItem;
    FIELDS(UIComponent, grid, preItem)

    static MonsterInfoCtrl* Create(const BattleLayout::Rounds& rounds);
    // The guild or wild boss alone.
    static MonsterInfoCtrl* Create();

  private:
    void Add(const MonsterFacts& facts);
};

class MonsterItemInfoCtrl : public Component {
  public:
    Ref<Label> propLab, nameLab, desLab, armourLab;
    Ref<Sprite> icon1, tipIcon;
    FIELDS(Component, propLab, nameLab, desLab, armourLab, icon1, tipIcon)

    void Init(const MonsterFacts& facts);
};

}  // namespace lordward
