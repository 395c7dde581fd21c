#pragma once

#include <string>
#include <vector>

#include "tools/pvp/pvp_editor_effect_item_controller.h"

namespace lordward {

// The effects of one kind that a skill has: their names, and the values of each. A tap on the names offers
// all effects of the game.
class PvpEditorEffectController : public Component {
  public:
    Ref<SceneObject> effectSelectObj;
    Ref<Label> selectEffectNamesLab;
    Ref<Grid> grid, effectGrid;
    Ref<SceneObject> preItem, preNameItem;
    int effectType = 1;             // the kind, see BattleEditorSkillLevelConfig::GetId
    bool isBeAttackEffect = false;  // the skill has only one effect of this kind
    FIELDS(Component, effectSelectObj, selectEffectNamesLab, grid, effectGrid, preItem, preNameItem,
           effectType, isBeAttackEffect)

    // onChange: the designer has chosen other effects; onResize: the panel has another height.
    Callback<void()> onChange, onResize;

    // Shows the effects with these names and their present numbers.
    void Init(int heroId, int skillId, const std::vector<std::string>& names, const std::vector<int>& ids);
    std::vector<std::string> GetEffectNames() const;
    // Gives the values of all effects to the manager of the records.
    void OnSaveEffect() const;

    void OnStart() override;

  private:
    void OnEffectSelect();
    void CreateNameItems();
    void OnSelectBack(const std::string& name);
    void OnEffectChange();
    void Resize();
    // The effects with the values of the fields.
    std::vector<BattleEditorEffectConfig> ReadEffects() const;

    int heroId_ = 0, skillId_ = 0;
    std::vector<BattleEditorEffectConfig> effects_;
    std::vector<Ref<PvpEditorEffectItemController>> items_;
};

}  // namespace lordward
