/*
 * Shows the chosen story wave's map beside the panels and makes the objects that the designer
 * drags over it. Load clears the old map, builds the scene that the table row names, and has
 * Furnish lay the edited records over a copy of that row. What Load built is remembered, so that
 * the next Load can take it away again. Each frame the camera is fitted into the space that the
 * panels leave free, and the wheel may change its angle of view.
 */
#include "tools/map/map_editor_field.h"

#include <algorithm>

#include "battle/map/battle_field.h"
#include "battle/modes/layout_of.h"
#include "battle/waves/monster_manager.h"
#include "engine/core/scenes.h"
#include "engine/stage/box_collider.h"
#include "engine/stage/screen.h"
#include "engine/templates/templates.h"
#include "model_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "tools/editor/battle_editor_scene.h"
#include "tools/map/map_editor_mgr.h"
#include "ui/models/view_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

REGISTER_COMPONENT(MapEditorField);

void MapEditorField::OnCreate() {
    instance_ = this;
    // CreateModel reads its models from the first of these managers, and Furnish lays paths over
    // the rows of the second, so without a player both are initialised before either is used.
    if (!BattleEditorScene::HasPlayer()) {
        ViewManager::Instance().Init();
        MonsterManager::Instance().Init();
    }
    camera_ = MakeBattleCamera();
    // The panels take a part of the screen, so the camera moves back until the whole map can be seen.
    SceneObject* stand = camera_->Owner()->Parent();
    stand->SetLocalPosition(stand->LocalPosition() * 1.32f);
}

void MapEditorField::OnFrame() {
    FitCamera();
    constexpr float nearest = 12, farthest = 14, step = 0.2f;
    const float wheel = Touch::Input().wheel;
    // The wheel may also belong to a widget under the pointer, and then it must not move the
    // camera.
    if (!IsCamerScale || wheel == 0 || Touch::IsOverWidget()) return;
    float& view = camera_->fieldOfView;
    if (wheel < 0) {
        view = view > farthest ? farthest : view + step;
    } else {
        view = view <= nearest ? nearest : view - step;
    }
}

// The map's window is to the right of the panel and below the buttons.
void MapEditorField::FitCamera() {
    // Both sizes are in canvas units, and the viewport takes shares of the canvas. On a canvas of
    // 1280 by 720 the left edge is 388 / 1280 = 0.30 and the upper edge 1 - 58 / 720 = 0.92. It is
    // worked out each frame, so it follows a change of the window's size.
    constexpr float panel = 388, buttons = 58;
    const Vector2 canvas = Screen::ToCanvas(Screen::Size()) - Screen::ToCanvas({0, 0});
    camera_->viewportMin = {panel / canvas.x, 0};
    camera_->viewportMax = {1, 1 - buttons / canvas.y};
}

void MapEditorField::Load() {
    for (const auto& part : map_) {
        if (part) part->DestroyNow();
    }
    map_.clear();
    const StoryChapterWaveEntity* row = MapEditorMgr::Instance().CurRow();
    if (!row) return;
    // The roots from before the build are noted, for only the difference afterwards tells which
    // objects belong to the map.
    const std::vector<SceneObject*> others = Scenes::Roots();
    Templates::BuildScene(row->MapName());
    BattleField::Complete(row->MapName());
    Furnish();
    for (SceneObject* root : Scenes::Roots()) {
        if (std::ranges::find(others, root) == others.end()) map_.emplace_back(root);
    }
}

void MapEditorField::Furnish() const {
    const MapEditorMgr& editor = MapEditorMgr::Instance();
    editor.records.LayPathsOverTables();
    // This is a copy, as the row itself belongs to the table and is shown to others through the
    // index.
    StoryChapterWaveEntity row = *editor.CurRow();
    // FillRow leaves a list of the row alone if the record's list is empty. Without this clearing,
    // a tower that the designer has removed would come back from the table.
    for (auto* list : {row.mutable_tower(), row.mutable_birthtipsposition()}) list->Clear();
    row.clear_waves();
    const MapChapterWaveConfig& record = editor.CurMapChapterWaveConfig();
    record.FillRow(row);
    BattleLayout layout = LayoutOf(row);
    // A record without a hero leaves the row's place in the layout, so the record itself decides
    // here.
    layout.hasLord = record.mainHeroBirthPos.has_value();
    BattleField::Furnish(layout);
}

MapObjectCtrl& MapEditorField::Create(const std::string& resource, float scale, float height) {
    SceneObject* object = resource.empty() ? SceneObject::Create("mark") : EntityMgr::LoadEntity(resource);
    if (!object) throw MissingData("no " + resource);
    object->SetParent(Owner());
    object->SetLocalScale(Vector3(scale));
    auto* collider = object->GetOrAdd<BoxCollider>();
    // The box stands on the ground: with a height of 2 its middle is at 1 and it reaches from 0 to
    // 2, before the object's scale.
    collider->center = {0, height / 2, 0};
    collider->size = {1.6f, height, 1.6f};
    auto* text = SceneObject::Create("text", object)->Add<SceneText>();
    text->Owner()->SetLocalPosition({0, height, 0});
    text->height = 0.9f;
    auto* controller = object->Add<MapObjectCtrl>();
    controller->textMesh = text;
    return *controller;
}

MapObjectCtrl& MapEditorField::CreateModel(int modelId, float height) {
    const ModelEntity* model = ViewManager::Instance().GetModelConfigById(modelId);
    if (!model) throw MissingData("no model " + std::to_string(modelId));
    return Create(model->Prefab(), model->ModelScale(), height);
}

}  // namespace lordward
