/*
 * Keeps three views of the same things in step: the records, the rows of a panel and the objects
 * on the map. Rebuild goes from the records to rows and objects, through the Places of the
 * subclass; TakeOver goes back, through its Put. Numbers start at 1, and thing n has its row and
 * object in rows_[n - 1]. Whatever rebuilds must take over first, or moves that aren't recorded
 * yet are overwritten. The subclasses say where their things are recorded and how they look.
 */
#include "tools/map/map_things_ctrl.h"

#include <algorithm>

#include "config/language_tool.h"
#include "story_chapter_wave_entity.pb.h"
#include "tools/editor/editor_file.h"
#include "tools/map/map_editor_field.h"
#include "ui/display/game_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(MapSetTowerCtrl);
REGISTER_COMPONENT(MapSetStartPointCtrl);
REGISTER_COMPONENT(MapSetMainHeroCtrl);
REGISTER_COMPONENT(MapSetAssistTowerCtrl);

namespace {

constexpr Vector3 firstPlace{-1, 0, 1};

// A thing at the origin has no place yet, and gets the first one.
Vector3 OrFirstPlace(Vector3 position) { return position == Vector3(0) ? firstPlace : position; }

// The records get the place as it comes out of a conversion there and back, not the exact place of
// the drag.
Vector3 Rounded(Vector3 place) { return GameUtil::GetVector3(GameUtil::GetVector3Pos(place)); }

}  // namespace

void MapThingsCtrl::OnCreate() {
    if (addBtn) BindClick(addBtn.Get(), Bind<&MapThingsCtrl::Add>(this));
}

// Things can be dragged while another panel is open, so their rows are filled again.
void MapThingsCtrl::OnShow() {
    // Comes first, because Rebuild puts the objects back to where the records have them.
    TakeOver();
    Rebuild();
}

void MapThingsCtrl::Rebuild() {
    // Rows are hidden and used again, not destroyed: after a change from five things to three,
    // rows 4 and 5 stay hidden until they are needed.
    for (const auto& row : rows_) row->SetActive(false);
    const std::vector<Place> places = Places();
    for (int number = 1; number <= int(places.size()); ++number) {
        const Place& place = places[std::size_t(number) - 1];
        MapSetItem& row = Row(number);
        row.SetActive(true);
        row.mapObj->Place(place.position, place.direction);
        row.Init(NameOf(number));
    }
    grid->Reposition();
    OnMove();
}

MapSetItem& MapThingsCtrl::Row(int number) {
    // Rebuild asks for the numbers in rising order from 1, so at most the next row is missing, and
    // the one added below lands at index number - 1.
    if (std::size_t(number) <= rows_.size()) return *rows_[std::size_t(number) - 1];
    SceneObject* object = preItem->Copy(grid->Owner());
    object->SetName(std::to_string(number));
    MapSetItem& row = *rows_.emplace_back(object->Get<MapSetItem>());
    row.mapObj = &MakeObject();
    row.mapObj->Owner()->SetName(Owner()->Name() + std::to_string(number));
    row.onMove = Bind(this, [this] { OnMove(); });
    // The number can be captured by value, since rows_ only grows and a row keeps its index.
    row.onSave = Bind(this, [this, number] { SaveRow(number); });
    row.onDelete = Bind(this, [this, number] { Delete(number); });
    return row;
}

void MapThingsCtrl::Add() {
    TakeOver();
    // One past the last number makes Put add at the end: with two things, the new one is number 3.
    Put(int(Places().size()) + 1, {firstPlace});
    Rebuild();
}

bool MapThingsCtrl::TakeOver(int number) {
    const MapSetItem& row = *rows_.at(std::size_t(number) - 1);
    // Empty when the row gives no usable position; then neither the records nor the object change.
    const auto position = row.GetPos();
    if (!position) return false;
    Put(number, {*position, row.mapObj->Direction()});
    // Moves the object to the position read from the row, so that map and records agree.
    row.mapObj->Place(*position, row.mapObj->Direction());
    return true;
}

void MapThingsCtrl::TakeOver() {
    for (int number = 1; number <= int(rows_.size()); ++number) {
        const Ref<MapObjectCtrl>& object = rows_[std::size_t(number) - 1]->mapObj;
        // Hidden rows are left over from a longer list, and writing them would bring back things
        // that are gone. A moved row without a usable position is passed over, and its record
        // stays as it was.
        if (object && object->Owner()->IsActive() && object->IsMoved()) TakeOver(number);
    }
}

void MapThingsCtrl::SaveRow(int number) {
    // Just this thing enters the records here; other moved things wait for their own save or for
    // the next TakeOver of all.
    if (!TakeOver(number)) return (void)WeakTipCtrl::CreateTip("map_editor_bad_number");
    if (Save()) EditorFile::TellSaved(true);
}

// Saves all things or none.
void MapThingsCtrl::SaveAll() {
    // The check of all visible rows runs before TakeOver, as that would record the good rows and
    // pass over the bad one.
    const auto isWrong = [](const Ref<MapSetItem>& row) {
        return row->Owner()->IsActiveSelf() && !row->GetPos();
    };
    if (std::ranges::any_of(rows_, isWrong)) return (void)WeakTipCtrl::CreateTip("map_editor_bad_number");
    TakeOver();
    if (Save()) EditorFile::TellSaved(true);
}

void MapThingsCtrl::Delete(int number) {
    // Moves are recorded while the row numbers still match the records; after Remove, a later
    // thing may have another number.
    TakeOver();
    Remove(number);
    Rebuild();
}

std::vector<MapThingsCtrl::Place> MapSetTowerCtrl::Places() const {
    std::vector<Place> places;
    for (Vector3 base : Editor().CurMapChapterWaveConfig().tower) places.push_back({OrFirstPlace(base)});
    return places;
}

std::string MapSetTowerCtrl::NameOf(int number) const {
    return LanguageTool::GetText("map_editor_tower", number);
}

MapObjectCtrl& MapSetTowerCtrl::MakeObject() const {
    constexpr int usualBase = 9001;
    // Without a row, or with a row whose tower is 0, the usual base is shown. Row calls this once
    // for each new row, so a row used again keeps its model.
    const StoryChapterWaveEntity* row = Editor().CurRow();
    return MapEditorField::Instance()->CreateModel(row && row->TowerId() != 0 ? row->TowerId() : usualBase,
                                                   1);
}

void MapSetTowerCtrl::Put(int number, const Place& place) {
    MapEditorMgr::Put(Editor().GetCurMapChapterWaveConfig().tower, number, place.position);
}

std::vector<MapThingsCtrl::Place> MapSetStartPointCtrl::Places() const {
    const MapChapterWaveConfig& wave = Editor().CurMapChapterWaveConfig();
    std::vector<Place> places;
    for (std::size_t i = 0; i < wave.birthTipsPosition.size(); ++i) {
        // Positions and directions are two lists with the same numbering; at() raises an error if
        // a direction is missing. Put therefore writes both under one number.
        places.push_back({wave.birthTipsPosition[i], wave.birthTipsDirction.at(i)});
    }
    return places;
}

std::string MapSetStartPointCtrl::NameOf(int number) const {
    return LanguageTool::GetText("map_editor_start_point", number);
}

MapObjectCtrl& MapSetStartPointCtrl::MakeObject() const {
    MapObjectCtrl& mark = MapEditorField::Instance()->Create("Effect/other/jiantou_effect", 1, 1);
    // The text is below the point: above it is the name of the path's first point.
    mark.textMesh->Owner()->SetLocalPosition({0, -1.7f, 0});
    return mark;
}

void MapSetStartPointCtrl::Put(int number, const Place& place) {
    MapChapterWaveConfig& wave = Editor().GetCurMapChapterWaveConfig();
    MapEditorMgr::Put(wave.birthTipsPosition, number, place.position);
    MapEditorMgr::Put(wave.birthTipsDirction, number, place.direction);
}

std::vector<MapThingsCtrl::Place> MapSetMainHeroCtrl::Places() const {
    const MapChapterWaveConfig& wave = Editor().CurMapChapterWaveConfig();
    // Either a recorded place or the open panel is enough to show the lord. Without a record he
    // stands at the origin, and opening the panel alone records nothing.
    if (!wave.mainHeroBirthPos && !IsActive()) return {};
    return {{wave.mainHeroBirthPos.value_or(Vector3(0)), wave.mainHeroBirthDir.value_or(Vector3(0))}};
}

std::string MapSetMainHeroCtrl::NameOf(int) const { return LanguageTool::GetText("map_editor_lord"); }

MapObjectCtrl& MapSetMainHeroCtrl::MakeObject() const {
    constexpr int lord = 100;
    return MapEditorField::Instance()->CreateModel(lord, 3);
}

void MapSetMainHeroCtrl::Put(int, const Place& place) {
    MapChapterWaveConfig& wave = Editor().GetCurMapChapterWaveConfig();
    // There is one lord, so the number is ignored. Position and direction are set together, and
    // from then on Places shows him with the panel closed too.
    wave.mainHeroBirthPos = Rounded(place.position);
    wave.mainHeroBirthDir = Rounded(place.direction);
}

void MapSetAssistTowerCtrl::OnCreate() {
    MapThingsCtrl::OnCreate();
    BindClick(editorAssistBtn, Bind(this, [this] { SetActive(true); }));
    BindClick(notEditorAssistBtn, Bind(this, [this] { SetActive(false); }));
}

void MapSetAssistTowerCtrl::SetActive(bool isActive) {
    assistObj->SetActive(isActive);
    // Changes what is seen, not the records: the position is kept, and the next Rebuild shows the
    // row again.
    for (const auto& row : Rows()) row->SetActive(isActive);
}

std::vector<MapThingsCtrl::Place> MapSetAssistTowerCtrl::Places() const {
    const auto& position = Editor().CurMapChapterWaveConfig().assistTowerPosition;
    if (!position && !IsActive()) return {};
    return {{position.value_or(Vector3(0))}};
}

std::string MapSetAssistTowerCtrl::NameOf(int) const { return LanguageTool::GetText("map_editor_assist"); }

MapObjectCtrl& MapSetAssistTowerCtrl::MakeObject() const {
    constexpr int tower = 501;
    return MapEditorField::Instance()->CreateModel(tower, 3);
}

void MapSetAssistTowerCtrl::Put(int, const Place& place) {
    // Only the position is recorded; a direction given to the object is dropped.
    Editor().GetCurMapChapterWaveConfig().assistTowerPosition = Rounded(place.position);
}

}  // namespace lordward
