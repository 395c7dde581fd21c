/*
 * Declares the panel that lists monsters and the item that shows a single one; the panel creates
 * the items and hands each its facts.
 */
#pragma once

#include "battle/ui/monsters/monster_facts.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The monsters of a battle, one for each figure.
class MonsterInfoCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "MonseterInfoPanel";

    Ref<Grid> grid;
    // The template for an item. Create copies it and switches on only the copies.
    Ref<SceneObject> preItem;
    FIELDS(UIComponent, grid, preItem)

    static MonsterInfoCtrl* Create(const std::vector<MonsterFacts>& monsters);
};

class MonsterItemInfoCtrl : public Component {
  public:
    Ref<Label> propLab, nameLab, desLab, armourLab;
    Ref<Sprite> icon1, tipIcon;
    FIELDS(Component, propLab, nameLab, desLab, armourLab, icon1, tipIcon)

    void Init(const MonsterFacts& facts);
};

}  // namespace lordward
