// The team arenas, three against three and five against five: their rules, the fights left, and the ways to a
// team.
#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class JsonValue;

// One of the two arenas.
class TeamArenaItem : public Component {
  public:
    Ref<Label> title, desc, tip, remainValue;
    Ref<Grid> rewardGrid;
    Ref<SceneObject> selectItem, addBtn, bg;
    FIELDS(Component, title, desc, tip, remainValue, rewardGrid, selectItem, addBtn, bg)

    void Init(int playId, Callback<void(int)> onChoose);
    void SetCount();
    void SelectItem(bool isSelected) { selectItem->SetActive(isSelected); }

  private:
    void AddCount();
    void BuyCount(int count);

    int playId_ = 0;
};

class TeamArenaCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "TeamArenaPanel";

    Ref<TeamArenaItem> threeItem, fiveItem;
    Ref<Label> rankValue, scoreValue;
    Ref<SceneObject> rankBtn, rewardBtn, storeBtn, creatTeamBtn, teamListBtn, embattleBtn, teamObj, hintObj;
    FIELDS(UIComponent, threeItem, fiveItem, rankValue, scoreValue, rankBtn, rewardBtn, storeBtn,
           creatTeamBtn, teamListBtn, embattleBtn, teamObj, hintObj)

    void OnCreate() override;
    void OnResume() override;
    void ShowData() override;

  private:
    void BindButtons();
    void RequestRank();
    void OnRank(const JsonValue& reply);
    void OnSelectItem(int playId);
    void OnCreateTeam();

    int curPlayId_ = -1;  // -1: no arena is chosen yet
    int rank_ = 0;
};

}  // namespace lordward
