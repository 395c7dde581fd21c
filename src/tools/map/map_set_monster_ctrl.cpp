/*
 * Shows the monster waves of the chosen story wave in reusable rows and carries each edit straight
 * into the editor's records. A change in any field reads the whole row and replaces the wave with
 * the row's number. Adding and deleting change the records first and then fill the rows from them.
 * Saving therefore reads no fields and just writes the records to the file.
 */
#include "tools/map/map_set_monster_ctrl.h"

#include "config/language_tool.h"
#include "foundation/number_text.h"
#include "tools/editor/editor_file.h"
#include "tools/map/map_editor_mgr.h"

namespace lordward {

REGISTER_COMPONENT(MapMonsterWaveItem);
REGISTER_COMPONENT(MapSetMonsterCtrl);

namespace {

MapEditorMgr& Editor() { return MapEditorMgr::Instance(); }

int Whole(const Ref<Input>& input, int otherwise = 0) {
    return ParseInteger<int>(input->Text()).value_or(otherwise);
}
float Decimal(const Ref<Input>& input, float otherwise = 0) {
    return float(ParseNumber(input->Text()).value_or(otherwise));
}

}  // namespace

void MapMonsterWaveItem::OnCreate() {
    const auto change = Bind(this, [this] {
        // Init sets the fields one by one. Without this check, the first one set would store a
        // wave mixed from new values and those the reused row showed before.
        if (!isShowing_) onChange();
    });
    apperaConditionPopup->onChange.Add(change);
    for (const auto& input : {conditionParamInput, pathIdInput, monsterIdInput, monsterNumInput,
                              intervalTimeInput, pathTypeInput, hpRatioInput}) {
        input->onChange.Add(change);
    }
    BindClick(saveBtn, Bind(this, [this] { onSave(); }));
    BindClick(deleteBtn, Bind(this, [this] { onDelete(); }));
}

void MapMonsterWaveItem::Init(int number, const MapEditorWave& wave) {
    isShowing_ = true;
    titleLabel->SetText(LanguageTool::GetText("map_editor_wave", number));
    // The popup's values are the condition numbers as text, which Wave turns back into integers.
    apperaConditionPopup->SetValue(std::to_string(wave.appearCondition));
    conditionParamInput->SetText(NumberText(wave.conditionParam));
    pathIdInput->SetText(std::to_string(wave.pathId));
    monsterIdInput->SetText(std::to_string(wave.monsterId));
    monsterNumInput->SetText(std::to_string(wave.monsterNum));
    intervalTimeInput->SetText(NumberText(wave.intervalTime));
    pathTypeInput->SetText(std::to_string(wave.pathType));
    hpRatioInput->SetText(NumberText(wave.hpRatio));
    isShowing_ = false;
}

MapEditorWave MapMonsterWaveItem::Wave() const {
    // Supplies the two fallbacks that aren't 0: an unreadable path type counts as 3 and an
    // unreadable ratio as 1. The other fields rely on the helpers' 0, which must match the
    // defaults of MapEditorWave.
    constexpr MapEditorWave fresh;
    return {.appearCondition = ParseInteger<int>(apperaConditionPopup->Value()).value_or(0),
            .conditionParam = Decimal(conditionParamInput),
            .pathId = Whole(pathIdInput),
            .monsterId = Whole(monsterIdInput),
            .monsterNum = Whole(monsterNumInput),
            .intervalTime = Decimal(intervalTimeInput),
            .pathType = Whole(pathTypeInput, fresh.pathType),
            .hpRatio = Decimal(hpRatioInput, fresh.hpRatio)};
}

void MapSetMonsterCtrl::OnCreate() { BindClick(addWaveBtn, Bind<&MapSetMonsterCtrl::OnAddWave>(this)); }

void MapSetMonsterCtrl::CreateCurSceneWave() {
    // Hides the rows left from a longer list: after four waves, a story wave with two shows rows 1
    // and 2 only.
    for (const auto& row : rows_) row->Owner()->SetActive(false);
    int number = 0;
    for (const MapEditorWave& wave : Editor().CurMapChapterWaveConfig().waves) {
        ++number;
        Row(number).Init(number, wave);
    }
    table->Reposition();
}

void MapSetMonsterCtrl::OnAddWave() {
    // The new wave enters the records at once, with default values, but reaches the file only with
    // a save.
    Editor().GetCurMapChapterWaveConfig().waves.emplace_back();
    CreateCurSceneWave();
}

MapMonsterWaveItem& MapSetMonsterCtrl::Row(int number) {
    if (std::size_t(number) > rows_.size()) {
        SceneObject* object = monsterWaveItem->Copy(table->Owner());
        object->SetName(std::to_string(number));
        MapMonsterWaveItem* row = rows_.emplace_back(object->Get<MapMonsterWaveItem>()).Get();
        // The records are looked up at each change, so a row made for one story wave also serves
        // those chosen later.
        row->onChange = Bind(row, [row, number] {
            MapEditorMgr::Put(Editor().GetCurMapChapterWaveConfig().waves, number, row->Wave());
        });
        row->onSave = [] {
            if (Editor().SaveMonsterWaveJson()) EditorFile::TellSaved(true);
        };
        // All rows are filled again after a removal, so that each shows the wave that now has its
        // number.
        row->onDelete = Bind(this, [this, number] {
            Editor().RemoveWave(number);
            CreateCurSceneWave();
        });
    }
    MapMonsterWaveItem& row = *rows_[std::size_t(number) - 1];
    row.Owner()->SetActive(true);
    return row;
}

}  // namespace lordward
