/*
 * Connects the tabs of the map editor with the shared records in MapEditorMgr and with the map's
 * field in the scene. OnCreate starts with fresh records, creates the field and wires the panels
 * to each other; OnStart opens the map selection. Edits can sit in a panel until it is hidden or
 * TakeOver collects them. Rebuild goes the other way and is for records that have changed under
 * the panels.
 */
#include "tools/map/map_editor_ctrl.h"

#include "battle/waves/monster_manager.h"
#include "config/language_tool.h"
#include "net/platform_meta_data.h"
#include "tools/editor/battle_editor_scene.h"
#include "tools/editor/local_data_manager.h"
#include "tools/map/map_editor_field.h"
#include "tools/map/map_editor_monster_mgr.h"
#include "tools/map/map_select_map_ctrl.h"
#include "tools/map/map_set_jump_point_ctrl.h"
#include "tools/map/map_set_path_ctrl.h"
#include "tools/map/map_things_ctrl.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/hooks.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_EDITOR(MapEditorCtrl);

namespace {

// The game plays the saved changes. A designer without an account comes to the login.
void OnEnterGame() {
    PlatformMetaData::Instance().isUseLocalData = true;
    // Without a player the monsters and local battle data aren't loaded here, and the login scene
    // comes instead of the main one.
    const bool hasPlayer = BattleEditorScene::HasPlayer();
    if (hasPlayer) {
        MonsterManager::Instance().Init();
        LocalDataManager::Instance().LoadBattleLocalData();
    }
    KXSceneManager::GetInstance().LoadScene(hasPlayer ? uiHooks.makeMainScene() : uiHooks.makeLoginScene());
}

}  // namespace

void MapEditorCtrl::OnCreate() {
    EditorWindow::OnCreate();
    // The old manager is dropped, so that changes left from an earlier window don't carry over.
    MapEditorMgr::Dispose();
    MapEditorMgr::Instance().InitConfig();
    field_ = SceneObject::Create("MapEditor")->Add<MapEditorField>();
    // The preview sits on the field's object, so OnDestroy removes both by destroying that one.
    preview_ = field_->Owner()->Add<MapEditorMonsterMgr>();
    MapEditorMgr::Instance().onSaved = Bind<&MapEditorField::Load>(field_.Get());

    for (const auto& [button, panel] : Tabs()) {
        // The panel is copied into the handler, because the list from Tabs() is gone after the
        // loop.
        BindClick(button, Bind(this, [this, panel = panel] { SetActivePanel(panel.Get()); }));
    }
    BindClick(effectPreviewBtn, Bind<&MapEditorCtrl::OnEffectPreview>(this));
    BindClick(setCameraScaleBtn, Bind<&MapEditorCtrl::OnSetCameraScale>(this));
    BindClick(transConfigBtn, Bind<&MapEditorCtrl::OnTransConfig>(this));
    BindClick(enterGameBtn, Bind(this, [this] { LeaveBy(&OnEnterGame); }));

    // The jump point panel reports a path through this, and the path panel shows it.
    setJumpPointPanel->Get<MapSetJumpPointCtrl>()->onPath =
        Bind<&MapSetPathCtrl::ShowPath>(setPathPanel->Get<MapSetPathCtrl>());

    auto* selection = setSelectMapPanel->Get<MapSelectMapCtrl>();
    selection->onLeave = Bind<&MapEditorCtrl::TakeOver>(this);
    selection->onChoose = Bind<&MapEditorCtrl::Rebuild>(this);
    selection->onLoad = Bind<&MapEditorField::Load>(field_.Get());
}

void MapEditorCtrl::OnStart() {
    EditorWindow::OnStart();
    SetActivePanel(setSelectMapPanel.Get());
}

void MapEditorCtrl::OnDestroy() {
    EditorWindow::OnDestroy();
    if (field_) field_->Owner()->Destroy();
}

bool MapEditorCtrl::IsChanged() const {
    // The question has a side effect: edits still held by the panels go into the records, or they
    // would not be counted.
    TakeOver();
    return MapEditorMgr::Instance().IsChanged();
}

std::vector<MapEditorCtrl::Tab> MapEditorCtrl::Tabs() const {
    return {{selectMapBtn, setSelectMapPanel},    {setPathBtn, setPathPanel},
            {setJumpPointBtn, setJumpPointPanel}, {setMonsterBtn, setMonsterPanel},
            {setTowerBtn, setTowerPanel},         {setStartPointBtn, setStartPointPanel},
            {setMainHeroBtn, setMainHeroPanel},   {setAssistTowerBtn, setAssistTowerPanel}};
}

// All panels are hidden first: each writes its changes into the records then, and the next one reads them.
void MapEditorCtrl::SetActivePanel(SceneObject* panel) const {
    for (const Tab& tab : Tabs()) {
        const bool isChosen = tab.panel.Get() == panel;
        tab.panel->SetActive(false);
        tab.button->Get<Sprite>()->SetSprite(isChosen ? "button_gold" : "button_blue");
        tab.button->GetBelow<Label>(true)->SetColor(Rgb(isChosen ? 0x4a2c05 : 0xf4f1e6));
    }
    panel->SetActive(true);
}

void MapEditorCtrl::TakeOver() const {
    for (const Tab& tab : Tabs()) {
        if (auto* things = tab.panel->Get<MapThingsCtrl>()) things->TakeOver();
    }
}

void MapEditorCtrl::Rebuild() const {
    for (const Tab& tab : Tabs()) {
        if (auto* things = tab.panel->Get<MapThingsCtrl>()) things->Rebuild();
    }
}

void MapEditorCtrl::OnEffectPreview() const {
    TakeOver();
    preview_->ShowResult();
}

void MapEditorCtrl::OnSetCameraScale() const {
    field_->IsCamerScale = !field_->IsCamerScale;
    // The label names what the next click does, so it offers "off" while the scaling is on.
    setCameraScaleBtn->GetBelow<Label>(true)->SetText(
        LanguageTool::GetText(field_->IsCamerScale ? "map_editor_zoom_off" : "map_editor_zoom_on"));
}

// The designer is asked first, because this can't be undone.
void MapEditorCtrl::OnTransConfig() {
    const auto transfer = [this] {
        // A failed transfer leaves the panels as they are.
        if (!MapEditorMgr::Instance().TransServerToLocalFile()) return;
        // Rebuild comes before the panel is shown again, because hiding a panel writes its
        // contents into the records, and old contents would overwrite the transferred data.
        Rebuild();
        for (const Tab& tab : Tabs()) {
            if (tab.panel->IsActive()) return SetActivePanel(tab.panel.Get());
        }
    };
    ConfirmDlg::CreateConfirm(Bind(this, transfer), nullptr,
                              LanguageTool::GetText("map_editor_transfer_question"));
}

}  // namespace lordward
