/*
 * Edits the jumps of one path in rows that are hidden and reused instead of destroyed. Choosing a
 * path stores its number, tells onPath and fills the rows from the records. Row n stands for jump
 * n, so its handlers keep only the number and look up the path when clicked. Changes in a row stay
 * there until its save button puts that jump into the records and writes the paths.
 */
#include "tools/map/map_set_jump_point_ctrl.h"

#include <numeric>

#include "config/language_tool.h"
#include "tools/editor/editor_file.h"
#include "tools/map/map_editor_mgr.h"
#include "tools/map/number_choice.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(MapJumpPointItem);
REGISTER_COMPONENT(MapSetJumpPointCtrl);

namespace {

constexpr const char* pathText = "map_editor_path";
constexpr const char* pointText = "map_editor_point";

MapEditorMgr& Editor() { return MapEditorMgr::Instance(); }

}  // namespace

void MapJumpPointItem::OnCreate() {
    BindClick(saveBtn, Bind(this, [this] { onSave(); }));
    BindClick(deleteBtn, Bind(this, [this] { onDelete(); }));
}

void MapJumpPointItem::Init(int number, int points, const MapEditorSpecialPath& jump) {
    titleLabel->SetText(LanguageTool::GetText("map_editor_jump", number));
    std::vector<int> numbers(static_cast<std::size_t>(points));
    // The choices are the point numbers from 1: a path with 3 points offers 1, 2 and 3.
    std::iota(numbers.begin(), numbers.end(), 1);
    for (const auto& [list, point] : {std::pair(startPopup, jump.start), std::pair(endPopup, jump.end)}) {
        NumberChoice::Fill(*list, numbers, pointText);
        NumberChoice::Choose(*list, point, pointText);
    }
}

MapEditorSpecialPath MapJumpPointItem::Jump() const {
    return {NumberChoice::Chosen(*startPopup), NumberChoice::Chosen(*endPopup)};
}

void MapSetJumpPointCtrl::OnCreate() {
    BindClick(addNewJumPointBtn, Bind<&MapSetJumpPointCtrl::OnAddNewJumpPoint>(this));
    pathPopup->onChange.Add(Bind(this, [this] {
        curPathIndex_ = NumberChoice::Chosen(*pathPopup);
        onPath(curPathIndex_);
        CreateCurJumpPoint();
    }));
}

void MapSetJumpPointCtrl::OnShow() {
    std::vector<int> numbers;
    for (const auto& [number, path] : Editor().records.paths) numbers.push_back(number);
    addNewJumPointBtn->SetActive(!numbers.empty());
    NumberChoice::Fill(*pathPopup, numbers, pathText);
    const int shown = Editor().curPathIndex;
    // The path shown elsewhere in the editor is preferred, and the first one stands in if it no
    // longer exists. The choice's onChange sets curPathIndex_ and fills the rows, so only the case
    // without paths does this below.
    if (!numbers.empty())
        return NumberChoice::Choose(*pathPopup, Editor().GetPath(shown) ? shown : numbers.front(), pathText);
    curPathIndex_ = 0;
    CreateCurJumpPoint();
}

void MapSetJumpPointCtrl::CreateCurJumpPoint() {
    for (const auto& row : rows_) row->Owner()->SetActive(false);
    // Ends one past the last jump in the records: with two jumps, the next new row is number 3.
    // Added rows that weren't saved disappear here.
    jumpPointIndex_ = 1;
    if (const MapMonsterPathConfig* path = Editor().GetPath(curPathIndex_)) {
        for (const MapEditorSpecialPath& jump : path->specialPath) {
            Row(jumpPointIndex_).Init(jumpPointIndex_, int(path->pathPoints.size()), jump);
            ++jumpPointIndex_;
        }
    }
    grid->Reposition();
}

MapJumpPointItem& MapSetJumpPointCtrl::Row(int number) {
    // Adds at most one row, so numbers must be asked for in order, without gaps, as both callers
    // do.
    if (std::size_t(number) > rows_.size()) {
        SceneObject* object = preItem->Copy(grid->Owner());
        object->SetName(std::to_string(number));
        MapJumpPointItem& row = *rows_.emplace_back(object->Get<MapJumpPointItem>());
        row.onSave = Bind(this, [this, number] { Save(number); });
        row.onDelete = Bind(this, [this, number] {
            Editor().RemoveJumpPoint(curPathIndex_, number);
            CreateCurJumpPoint();
        });
    }
    MapJumpPointItem& row = *rows_[std::size_t(number) - 1];
    row.Owner()->SetActive(true);
    return row;
}

// A new jump is only a row here. The path gets it when it is saved.
void MapSetJumpPointCtrl::OnAddNewJumpPoint() {
    const MapMonsterPathConfig* path = Editor().GetPath(curPathIndex_);
    if (!path) return;
    MapJumpPointItem& row = Row(jumpPointIndex_);
    row.Init(jumpPointIndex_++, int(path->pathPoints.size()));
    grid->Reposition();
}

void MapSetJumpPointCtrl::Save(int number) {
    const MapEditorSpecialPath jump = rows_.at(std::size_t(number) - 1)->Jump();
    // A jump must lead forward: 3 to 5 passes, 4 to 4 and 5 to 2 are refused. A new row, with 1 at
    // both ends, can't be saved until its end is changed.
    if (jump.start >= jump.end) {
        WeakTipCtrl::CreateTip("map_editor_wrong_jump");
        return;
    }
    MapMonsterPathConfig* path = Editor().GetPath(curPathIndex_);
    if (!path) return;
    MapEditorMgr::Put(path->specialPath, number, jump);
    // The jump is already in the records at this point and stays there even if the file can't be
    // written.
    if (Editor().SavePathJson()) EditorFile::TellSaved(true);
}

}  // namespace lordward
