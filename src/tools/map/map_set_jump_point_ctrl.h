#pragma once

#include <vector>

#include "engine/ui/popup_list.h"
#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "tools/map/map_records.h"

namespace lordward {

// A stretch of a path that monsters jump, from one of its points to a later one.
class MapJumpPointItem : public Component {
  public:
    Ref<Label> titleLabel;
    Ref<PopupList> startPopup, endPopup;
    Ref<SceneObject> saveBtn, deleteBtn;
    FIELDS(Component, titleLabel, startPopup, endPopup, saveBtn, deleteBtn)

    SystemDelegate::VoidDelegate onSave, onDelete;

    // Without a jump, the row begins with the first point at both ends.
    void Init(int number, int points, const MapEditorSpecialPath& jump = {1, 1});
    MapEditorSpecialPath Jump() const;

    void OnCreate() override;
};

// The jumps of one path.
class MapSetJumpPointCtrl : public Component {
  public:
    Ref<PopupList> pathPopup;
    Ref<Grid> grid;
    Ref<SceneObject> preItem, addNewJumPointBtn;
    FIELDS(Component, pathPopup, grid, preItem, addNewJumPointBtn)

    SystemDelegate::IntDelegate onPath;  // called when a path was chosen

    void OnCreate() override;
    void OnShow() override;

  private:
    void CreateCurJumpPoint();
    void OnAddNewJumpPoint();
    MapJumpPointItem& Row(int number);
    void Save(int number);

    int curPathIndex_ = 0;
    int jumpPointIndex_ = 1;  // number of the next jump
    std::vector<Ref<MapJumpPointItem>> rows_;
};

}  // namespace lordward
