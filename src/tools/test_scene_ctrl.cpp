/*
 * Runs a window for trials: it opens the editors, lays out cells of different heights, measures
 * the frame rate and places models on a ground. OnCreate binds the buttons, builds both lists and
 * ends with Clear, which also writes the first count. A player button only stores its model in
 * chosen_, and each click on the ground then places one such model until Clear takes the choice
 * back.
 */
#include "tools/test_scene_ctrl.h"

#include "config/language_tool.h"
#include "engine/core/random.h"
#include "engine/core/time.h"
#include "engine/stage/animator.h"
#include "engine/ui/touch.h"
#include "foundation/number_text.h"
#include "tools/model_editor_controller.h"
#include "ui/models/view_manager.h"

namespace lordward {

REGISTER_EDITOR(TestSceneCtrl);

std::string TestSceneCtrl::FormatNumber(int num) {
    // 999 stays "999", 1500 becomes "1.5k" and 2500000 becomes "2.5M". Negative numbers are
    // written out in full.
    if (num < 1000) return std::to_string(num);
    if (num < 1000000) return FixedText(num * 0.001, 1) + "k";
    return FixedText(num * 0.000001, 1) + "M";
}

void TestSceneCtrl::OnCreate() {
    UIComponent::OnCreate();
    if (!BattleEditorScene::HasPlayer()) ViewManager::Instance().Init();
    sampleBegin_ = Time::Real();
    // The shorter list decides: with five buttons and three models, the last two buttons do
    // nothing.
    for (std::size_t i = 0; i < playerBtns.size() && i < players.size(); ++i) {
        BindClick(playerBtns[i], Bind(this, [this, model = players[i]] { chosen_ = model; }));
    }
    BindClick(ground, Bind<&TestSceneCtrl::OnGround>(this));
    BindClick(clearBtn, Bind<&TestSceneCtrl::Clear>(this));
    BindClick(closeBtn, Bind<&TestSceneCtrl::End>(this));
    BindClick(modelEditorBtn,
              [](SceneObject*) { UIComponent::Create<ModelEditorController>(ModelEditorController::PATH); });
    ListEditors();
    ListSizes();
    Clear();
}

void TestSceneCtrl::ListEditors() {
    for (const std::string& window : BattleEditorScene::Windows()) {
        // This window is the one already open, so it gets no button.
        if (window == PATH) continue;
        SceneObject* button = editorBtn->Copy(editors->Owner());
        button->SetName(window);
        button->SetActive(true);
        button->GetBelow<Label>(true)->SetText(LanguageTool::GetText(window));
        BindClick(button, Bind(this, [window] { BattleEditorScene::Open(window, PATH); }));
    }
    // Only now are all the buttons there to be arranged.
    editors->Reposition();
}

void TestSceneCtrl::ListSizes() {
    float top = 0;
    for (int size : sizes) {
        SceneObject* cell = sizeItem->Owner()->Copy(sizeItem->Owner()->Parent());
        cell->SetActive(true);
        auto* entry = cell->Get<TestEndItem>();
        entry->Init(size);
        // Cells are placed by their middle, and y falls down the list. Sizes 10 and 60 take 35 and
        // 65, so their middles lie at -17.5 and -35 - 32.5 = -67.5.
        cell->SetLocalPosition({0, top - entry->item.itemSize / 2, 0});
        top -= entry->item.itemSize;
    }
}

void TestSceneCtrl::OnFrame() {
    constexpr double sample = 0.5;
    ++frames_;
    const double passed = Time::Real() - sampleBegin_;
    if (passed < sample) return;
    // An average over at least half a second, divided by the time that really passed: 31 frames in
    // 0.5 seconds show 62.00.
    fpsLab->SetText("FPS:" + FixedText(frames_ / passed, 2));
    frames_ = 0;
    sampleBegin_ = Time::Real();
}

void TestSceneCtrl::OnGround() {
    // 0 means that no model is chosen.
    if (chosen_ != 0) CreatePlayer(Touch::Position());
}

void TestSceneCtrl::CreatePlayer(Vector2 position) {
    SceneObject* stand = SceneObject::Create("player", objParent.Get());
    stand->SetLocalPosition({position, 0});
    SceneObject* player = ViewManager::Instance().CreateUIModel(chosen_, stand, 40, "UI", "Hero");
    // Without a model the empty stand goes again, and the count stays as it was.
    if (!player) return stand->Destroy();
    // A model without an animator simply stands there; the others idle or run, about half of them
    // each.
    if (auto* animator = player->Get<Animator>())
        animator->Play(Random::Range(0.0f, 1.0f) > 0.5f ? "Idle" : "Run");
    countLab->SetText(LanguageTool::GetText("test_scene_count") + FormatNumber(++count_));
}

void TestSceneCtrl::Clear() {
    objParent->DestroyChildren(true);
    // The choice is dropped too, so clicks on the ground do nothing until a player button is
    // pressed again.
    chosen_ = count_ = 0;
    countLab->SetText(LanguageTool::GetText("test_scene_count") + FormatNumber(0));
}

}  // namespace lordward
