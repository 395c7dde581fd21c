#pragma once

#include <vector>

#include "config/row_ref.h"
#include "engine/ui/popup_list.h"
#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

class StoryChapterWaveEntity;

namespace lordward {

// A story wave to edit.
class MapSelectMapItem : public Component {
  public:
    Ref<Label> nameLabel;
    Ref<Sprite> selectObjBg;
    FIELDS(Component, nameLabel, selectObjBg)

    void Init(const StoryChapterWaveEntity& row);
    void SetBgActive(bool isActive) const { selectObjBg->SetAlpha(isActive ? 1.0f : 0.0f); }
    const StoryChapterWaveEntity* Row() const { return row_; }

  private:
    RowRef<StoryChapterWaveEntity> row_;
};

// Chooses the story wave that is edited, by difficulty, chapter and level.
class MapSelectMapCtrl : public Component {
  public:
    Ref<SceneObject> preItem, loadSceneBtn;
    Ref<Grid> grid;
    Ref<PopupList> difficultPopup, chapterPopup, levelPopup;
    Ref<Label> curLab;
    FIELDS(Component, preItem, loadSceneBtn, grid, difficultPopup, chapterPopup, levelPopup, curLab)

    // onLeave: another story wave is about to be chosen; onChoose: it was chosen; onLoad: its map is to be
    // shown.
    SystemDelegate::VoidDelegate onLeave, onChoose, onLoad;

    void OnCreate() override;
    void OnStart() override;

  private:
    void OnDifficultChange();
    void OnChapterChange();
    void OnLevelChange();
    void CreateItem();
    void Choose(MapSelectMapItem& item);
    void OnLoadScene();

    Ref<MapSelectMapItem> item_;
};

}  // namespace lordward
