#pragma once

#include <memory>
#include <string>
#include <vector>

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "guild/mine/mine_info.h"
#include "ui/controls/box_item_controller.h"
#include "ui/panels/ui_component.h"

class MineEntity;

namespace lordward {

// A point of the mines: its holder, what it yields, its boxes, and the button to take or improve it.
class MineInfoPanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "MineInfoPanel";

    Ref<Sprite> icon, stepFill;  // stepFill: how many of the point's four steps are reached
    Ref<Label> titleLab, playerLab, outputLab, totalLab, timeLab, timeCaption;
    Ref<Slider> timeBar;
    Ref<SceneObject> totalObj, boxParent, closeBtn;
    Ref<Button> occupyBtn;
    Ref<BoxItemController> box;
    Ref<Label> occupyLab, costLab;
    Ref<Sprite> costIcon;
    FIELDS(UIComponent, icon, stepFill, titleLab, playerLab, outputLab, totalObj, totalLab, timeLab,
           timeCaption, timeBar, boxParent, occupyBtn, closeBtn, box, occupyLab, costLab, costIcon)

    static void Create(std::shared_ptr<MineInfo> info, const MineEntity& mine);

    void OnCreate() override;
    void ShowData() override;

  private:
    enum BoxState { Closed, Ready, Opened };

    void ShowButton();
    void ShowOccupier();
    void ShowBoxes();
    void ShowTime();
    void Tick();
    void Reload();
    void RecvPoint(const JsonValue& push);

    std::string Holder() const;  // the holder's gpId
    BoxState StateOfBox(int place);
    std::int64_t DueTime(int boxId) const;
    void OnBox(int boxId);
    void OnBoxTaken(int boxId);
    void OnOccupy();
    void Occupy();

    std::shared_ptr<MineInfo> info_;
    RowRef<MineEntity> mine_;
    std::vector<Ref<BoxItemController>> boxes_;
    bool wasOccupied_ = false;
    std::int64_t nextDueTime_ = 0;  // when the next box falls due; 0: none is left
};

}  // namespace lordward
