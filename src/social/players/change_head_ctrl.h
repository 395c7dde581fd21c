#pragma once

#include <vector>

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "social/players/player_head_ctrl.h"
#include "ui/controls/countdown.h"
#include "ui/controls/panel_page_ctrl.h"

class IconEntity;
class IconFrameEntity;

namespace lordward {

// Another head or frame for the player: a list of each, and a preview of the chosen ones.
class ChangeHeadCtrl : public Component {
  public:
    Ref<PanelPageCtrl> headTab, frameTab;
    Ref<ScrollView> headView, frameView;
    Ref<Grid> headGrid, frameGrid;
    Ref<SceneObject> headItem, frameItem;
    Ref<PlayerHeadCtrl> preview;
    Ref<SceneObject> modelPos, changeBtn;
    Ref<Countdown> timeLab;  // how long the chosen frame may still be used
    FIELDS(Component, headTab, frameTab, headView, frameView, headGrid, frameGrid, headItem, frameItem,
           preview, modelPos, changeBtn, timeLab)

    SystemDelegate::VoidDelegate onChanged;

    void OnCreate() override;
    void OnShow() override;

  private:
    void SelectTab(bool isFrames);
    void RefreshInfo();
    void AddHead(const IconEntity* row, bool isOwned);
    void SelectHead(const IconEntity* row);
    void RefreshFrames();
    void ChooseFrame(const IconFrameEntity* row);
    void SelectFrame(const IconFrameEntity* row);
    void OnChange();
    void OnChanged();

    RowRef<IconEntity> curHeadEntity_;
    RowRef<IconFrameEntity> curFrameEntity_;
    int modelId_ = 0;
};

}  // namespace lordward
