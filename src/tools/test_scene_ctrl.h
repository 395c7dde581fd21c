#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "tools/editor/battle_editor_scene.h"
#include "tools/test_end_item.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Tests how many figures the client can show: a tap on the ground places the chosen one, and the corner shows
// their number and the frames per second. From here designers reach all editors, and the game, to play their
// changes. lordward --show TestScenePanel
class TestSceneCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "TestScenePanel";

    Ref<SceneObject> ground, objParent, clearBtn, modelEditorBtn, closeBtn;
    Ref<SceneObject> editorBtn;
    Ref<Grid> editors;  // buttons that lead to all editors
    Ref<Label> countLab, fpsLab;
    std::vector<Ref<SceneObject>> playerBtns;
    std::vector<int> players;  // models of the figures
    Ref<TestEndItem> sizeItem;
    std::vector<int> sizes;  // heights for a list whose cells aren't equally high
    FIELDS(UIComponent, ground, objParent, clearBtn, modelEditorBtn, closeBtn, editorBtn, editors, countLab,
           fpsLab, playerBtns, players, sizeItem, sizes)

    // A short text such as "999", "1.5k" or "2.5M".
    static std::string FormatNumber(int num);

    void OnCreate() override;
    void OnFrame() override;
    void End() override { BattleEditorScene::EnterGame(); }

  private:
    void ListEditors();
    void ListSizes();
    void OnGround();
    void CreatePlayer(Vector2 position);
    void Clear();

    int chosen_ = 0, count_ = 0;
    int frames_ = 0;
    double sampleBegin_ = 0;
};

}  // namespace lordward
