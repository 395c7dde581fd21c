#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "heroes/hero_item_ctrl.h"
#include "ui/controls/video_button.h"
#include "ui/items/item_cell.h"

class BarTaskEntity;

namespace lordward {

class PubPanelController;
struct BarTaskInfo;

// A place for a hero of the wanted camp.
class PubHeroSlot : public Component {
  public:
    Ref<Sprite> campIcon;
    Ref<HeroItemCtrl> icon;
    Ref<SceneObject> puls;
    FIELDS(Component, campIcon, icon, puls)

    void Show(int camp, int heroId, bool canFill, Callback<void(SceneObject*)> onTap);
};

// A task on the tavern's board. One side of the card tells the rewards, the other has the places for heroes.
class PubTaskItemCtr : public Component {
  public:
    Ref<SceneObject> front, behind;
    Ref<Label> nameLab, starLab, expLab, debrisLab, timeLab, showLab, quickLab;
    Ref<Sprite> ground;
    std::vector<Ref<Sprite>> camps;
    std::vector<Ref<PubHeroSlot>> icons;
    Ref<ItemCell> reward;
    Ref<VideoButton> adObj;
    Ref<SceneObject> debrisObj, showBtn, runningObj, quickBtn, giveUpBtn, refreshBtn;
    FIELDS(Component, front, behind, nameLab, starLab, expLab, debrisLab, timeLab, showLab, quickLab, ground,
           camps, icons, reward, debrisObj, showBtn, runningObj, quickBtn, giveUpBtn, refreshBtn, adObj)

    // `heroes`: the chosen heroes, if the card shows the side with the places; otherwise none.
    void Init(const BarTaskInfo& info, const std::vector<int>* heroes, PubPanelController& board);
    void RefreshTimeLab();

    void OnCreate() override;

  private:
    void ShowTask(const BarTaskEntity& row);
    void ShowSlots(const BarTaskEntity& row, const std::vector<int>& heroes);
    void OnShowOrGet();
    bool IsRunning() const;

    Ref<PubPanelController> board_;
    int taskId_ = 0;
    bool wasTurned_ = false;
};

}  // namespace lordward
