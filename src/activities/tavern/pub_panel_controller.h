#pragma once

#include <vector>

#include "activities/tavern/pub_task_item_ctr.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class JsonValue;

// The tavern's board: tasks for which heroes are sent out. New ones come by themselves, or for diamonds. All
// goes by the number of a task: the board may change while a request is under way or a hero is chosen.
class PubPanelController : public UIComponent {
  public:
    static constexpr const char* PATH = "PubPanel";

    Ref<Grid> grid;
    Ref<PubTaskItemCtr> itemPre;
    Ref<Label> nextTimeLab, nextLab, remainLab, priceLab;
    Ref<Sprite> priceIcon;
    Ref<SceneObject> buyBtn, bg, pandoraBtn, tipObj;
    FIELDS(UIComponent, grid, itemPre, nextTimeLab, nextLab, remainLab, priceLab, priceIcon, buyBtn, bg,
           pandoraBtn, tipObj)

    void OnCreate() override;

    // Turns the task's card to the side that takes heroes, and every other back. Those that were chosen on it
    // stay.
    void SetCurItem(int taskId);
    // A hero for a place of the card that is turned; the first free ones for all of them; and off they go.
    void ChooseHero(int slot);
    void OnQuickOrStart();
    void OnGet(int taskId);
    void OnGiveUp();
    void OnRefreshTask(int taskId);
    // Whether somebody is free for a place.
    bool CanFill(int camp) const { return GetCampHero(camp) != 0; }

    void ShowData() override;

  private:
    void ShowTimes();
    void Tick();
    void ProduceNextTask();
    void ShowPrice();
    void OnBuyTask();
    void RequestRefresh();
    void OnTaskRefused(int taskId, const JsonValue& reply);
    int GetCampHero(int camp) const;
    void SetHeroId(int taskId, int slot, int heroId);

    int curTaskId_ = 0;         // whose card is turned
    std::vector<int> heroIds_;  // that were chosen on it, 0 for none
    bool isCanRequest_ = true;
};

}  // namespace lordward
