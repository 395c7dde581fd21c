#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "tools/editor/editor_window.h"

namespace lordward {

class MapEditorField;
class MapEditorMonsterMgr;
class MapSelectMapCtrl;

// The editor of the story's maps: the monsters' paths, their waves, and the places of things on the map.
//
//     lordward --show MapEditorPanel
class MapEditorCtrl : public EditorWindow {
  public:
    static constexpr const char* PATH = "MapEditorPanel";

    Ref<SceneObject> selectMapBtn, setPathBtn, setJumpPointBtn, setMonsterBtn, setTowerBtn, setStartPointBtn,
        setMainHeroBtn, setAssistTowerBtn;
    Ref<SceneObject> effectPreviewBtn, setCameraScaleBtn, transConfigBtn, enterGameBtn;
    Ref<SceneObject> setSelectMapPanel, setPathPanel, setJumpPointPanel, setMonsterPanel, setTowerPanel,
        setStartPointPanel, setMainHeroPanel, setAssistTowerPanel;
    FIELDS(EditorWindow, selectMapBtn, setPathBtn, setJumpPointBtn, setMonsterBtn, setTowerBtn,
           setStartPointBtn, setMainHeroBtn, setAssistTowerBtn, effectPreviewBtn, setCameraScaleBtn,
           transConfigBtn, enterGameBtn, setSelectMapPanel, setPathPanel, setJumpPointPanel, setMonsterPanel,
           setTowerPanel, setStartPointPanel, setMainHeroPanel, setAssistTowerPanel)

    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;
    bool IsChanged() const override;

  private:
    struct Tab {
        Ref<SceneObject> button, panel;
    };
    std::vector<Tab> Tabs() const;
    void SetActivePanel(SceneObject* panel) const;
    // Writes changes on the map into the records, and shows the records on the map.
    void TakeOver() const;
    void Rebuild() const;
    void OnEffectPreview() const;
    void OnSetCameraScale() const;
    void OnTransConfig();

    Ref<MapEditorField> field_;
    Ref<MapEditorMonsterMgr> preview_;
};

}  // namespace lordward
