#pragma once

#include <vector>

#include "engine/ui/popup_list.h"
#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "tools/map/map_records.h"

namespace lordward {

// The fields of one wave of monsters.
class MapMonsterWaveItem : public Component {
  public:
    Ref<Label> titleLabel;
    Ref<PopupList> apperaConditionPopup;
    Ref<Input> conditionParamInput, pathIdInput, monsterIdInput, monsterNumInput, intervalTimeInput,
        pathTypeInput, hpRatioInput;
    Ref<SceneObject> saveBtn, deleteBtn;
    FIELDS(Component, titleLabel, apperaConditionPopup, conditionParamInput, pathIdInput, monsterIdInput,
           monsterNumInput, intervalTimeInput, pathTypeInput, hpRatioInput, saveBtn, deleteBtn)

    SystemDelegate::VoidDelegate onChange, onSave, onDelete;

    void Init(int number, const MapEditorWave& wave);
    // The wave in the fields. A text that is no number counts as the value of a new wave.
    MapEditorWave Wave() const;

    void OnCreate() override;

  private:
    bool isShowing_ = false;
};

// The monsters of the chosen story wave. Typed values reach the records at once.
class MapSetMonsterCtrl : public Component {
  public:
    Ref<SceneObject> monsterWaveItem, addWaveBtn;
    Ref<Table> table;
    FIELDS(Component, monsterWaveItem, addWaveBtn, table)

    void OnCreate() override;
    void OnShow() override { CreateCurSceneWave(); }

  private:
    void CreateCurSceneWave();
    void OnAddWave();
    MapMonsterWaveItem& Row(int number);

    std::vector<Ref<MapMonsterWaveItem>> rows_;
};

}  // namespace lordward
