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
    int effectType = 1;             // see BattleEditorSkillLevelConfig::GetId
    bool isBeAttackEffect = false;  // there is only one
    FIELDS(Component, effectSelectObj, selectEffectNamesLab, grid, effectGrid, preItem, preNameItem,
           effectType, isBeAttackEffect)

    // Who hears that the designer has chosen others, and that the panel has another height.
    Callback<void()> onChange, onResize;

    // With the numbers that the effects have now.
    void Init(int heroId, int skillId, const std::vector<std::string>& names, const std::vector<int>& ids);
    std::vector<std::string> GetEffectNames() const;
    // Hands the values of all effects to the store.
    void OnSaveEffect() const;

    void OnStart() override;

  private:
    void OnEffectSelect();
    void CreateNameItems();
    void OnSelectBack(const std::string& name);
    void OnEffectChange();
    void Resize();
    // As the fields have them now.
    std::vector<BattleEditorEffectConfig> ReadEffects() const;

    int heroId_ = 0, skillId_ = 0;
    std::vector<BattleEditorEffectConfig> effects_;
    std::vector<Ref<PvpEditorEffectItemController>> items_;
};

}  // namespace lordward
