/*
 * Narrows the story waves down by difficulty, chapter and level, and lists the waves of that level
 * as clickable rows. Each change handler fills the next list and chooses its first entry, so one
 * choice runs down the chain until the level builds the rows and asks for the map. This relies on
 * a choice made in code raising onChange. The chosen wave reaches MapEditorMgr as curParentId and
 * curId, between onLeave and onChoose.
 */
#include "tools/map/map_select_map_ctrl.h"

#include "config/language_tool.h"
#include "story_chapter_wave_entity.pb.h"
#include "tables/modes/story_ids.h"
#include "tools/map/map_editor_mgr.h"
#include "tools/map/number_choice.h"

namespace lordward {

REGISTER_COMPONENT(MapSelectMapItem);
REGISTER_COMPONENT(MapSelectMapCtrl);

namespace {

constexpr const char* difficultyText = "map_editor_difficulty";
constexpr const char* chapterText = "map_editor_chapter";
constexpr const char* levelText = "map_editor_level";

MapEditorMgr& Editor() { return MapEditorMgr::Instance(); }

// Fills a list with the keys of an index and chooses the first one.
template <class Index>
void Offer(PopupList& list, const Index* index, const char* textKey) {
    // A null index, from a lookup that found nothing, counts as an empty one: the list gets no
    // numbers and nothing is chosen.
    std::vector<int> numbers;
    if (index) {
        for (const auto& [number, entry] : *index) numbers.push_back(number);
    }
    NumberChoice::Fill(list, numbers, textKey);
    if (!numbers.empty()) NumberChoice::Choose(list, numbers.front(), textKey);
}

std::string DifficultyName(int difficulty) {
    // Only 1 to 3 have a text: 2 asks for map_editor_difficulty_2, while 0 or 4 gives an empty
    // name.
    const bool isKnown = difficulty >= 1 && difficulty <= 3;
    return isKnown ? LanguageTool::GetText("map_editor_difficulty_" + std::to_string(difficulty)) : "";
}

}  // namespace

void MapSelectMapItem::Init(const StoryChapterWaveEntity& row) {
    row_ = &row;
    const StoryPlace place = UnpackParentId(row.ParentId());
    nameLabel->SetText(LanguageTool::GetText("map_editor_wave_name", DifficultyName(place.difficult),
                                             place.chapterId, place.levelId, row.Id()));
}

void MapSelectMapCtrl::OnCreate() {
    difficultPopup->onChange.Add(Bind<&MapSelectMapCtrl::OnDifficultChange>(this));
    chapterPopup->onChange.Add(Bind<&MapSelectMapCtrl::OnChapterChange>(this));
    levelPopup->onChange.Add(Bind<&MapSelectMapCtrl::OnLevelChange>(this));
    BindClick(loadSceneBtn, Bind<&MapSelectMapCtrl::OnLoadScene>(this));
}

void MapSelectMapCtrl::OnStart() { Offer(*difficultPopup, &Editor().mapServerWaveDic, difficultyText); }

void MapSelectMapCtrl::OnDifficultChange() {
    Offer(*chapterPopup, Find(Editor().mapServerWaveDic, NumberChoice::Chosen(*difficultPopup)), chapterText);
}

void MapSelectMapCtrl::OnChapterChange() {
    const auto* chapters = Find(Editor().mapServerWaveDic, NumberChoice::Chosen(*difficultPopup));
    const auto* levels = chapters ? Find(*chapters, NumberChoice::Chosen(*chapterPopup)) : nullptr;
    Offer(*levelPopup, levels, levelText);
}

void MapSelectMapCtrl::OnLevelChange() {
    CreateItem();
    OnLoadScene();
}

// The wave with the chosen number stays chosen, if the new level has one.
void MapSelectMapCtrl::CreateItem() {
    SceneObject* list = grid->Owner();
    for (SceneObject* row : list->Children()) row->SetActive(false);
    const auto* chapters = Find(Editor().mapServerWaveDic, NumberChoice::Chosen(*difficultPopup));
    const auto* levels = chapters ? Find(*chapters, NumberChoice::Chosen(*chapterPopup)) : nullptr;
    const auto* waves = levels ? Find(*levels, NumberChoice::Chosen(*levelPopup)) : nullptr;
    if (!waves) return;
    MapSelectMapItem* first = nullptr;
    for (const auto& [id, row] : *waves) {
        // Rows are named after the wave id and shared by the levels: wave 2 of another level
        // reuses row 2 with its click handler, and Init gives it the new data.
        SceneObject* object = list->Child(std::to_string(id));
        if (!object) {
            object = preItem->Copy(list);
            object->SetName(std::to_string(id));
            BindClick(object, Bind(this, [this, object] { Choose(*object->Get<MapSelectMapItem>()); }));
        }
        object->SetActive(true);
        auto* item = object->Get<MapSelectMapItem>();
        item->Init(*row);
        item->SetBgActive(false);
        if (!first) first = item;
    }
    grid->Reposition();
    // An active item_ means that the new level has its id too. It is chosen again because its
    // parent id may differ: after wave 2, a level with waves 1 to 3 gives its own wave 2, one with
    // only wave 1 gives wave 1.
    Choose(item_ && item_->IsActive() ? *item_ : *first);
}

void MapSelectMapCtrl::Choose(MapSelectMapItem& item) {
    // Clearing comes first because item may be item_ itself, which would otherwise lose its
    // highlight.
    if (item_) item_->SetBgActive(false);
    item_ = &item;
    item.SetBgActive(true);
    curLab->SetText(item.nameLabel->Text());
    // During onLeave the editor still holds the ids of the old wave.
    onLeave();
    Editor().curParentId = item.Row()->ParentId();
    Editor().curId = item.Row()->Id();
    onChoose();
}

void MapSelectMapCtrl::OnLoadScene() {
    if (item_) onLoad();
}

}  // namespace lordward
