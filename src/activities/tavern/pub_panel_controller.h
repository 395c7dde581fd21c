#pragma once

#include <vector>

#include "activities/tavern/pub_task_item_ctr.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class JsonValue;

// The tavern's board: tasks for which heroes are sent out. New ones come by themselves, or for diamonds.
// Everything here names a task by its id, as the board may change while a request is on its way or the player
// chooses a hero.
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

    // Turns the task's card to the side with places for heroes, and all other cards back. Heroes that were
    // chosen on the card stay there.
    void SetCurItem(int taskId);
    // For the turned card: ChooseHero asks for a hero for one place; OnQuickOrStart fills all places with
    // free heroes, or sends the heroes out.
    void ChooseHero(int slot);
    void OnQuickOrStart();
    void OnGet(int taskId);
    void OnGiveUp();
    void OnRefreshTask(int taskId);
    // Whether a hero of this camp is free.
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

    int curTaskId_ = 0;         // the task whose card is turned
    std::vector<int> heroIds_;  // heroes chosen on that card, 0 for none
    bool isCanRequest_ = true;
};

}  // namespace lordward
