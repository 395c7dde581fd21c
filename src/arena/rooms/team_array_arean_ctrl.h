#pragma once

#include "arena/rooms/team_array_base_ctrl.h"
#include "heroes/hero_item_ctrl.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The line-up of one member. The player can ask other members to change places.
class TeamArrayArenaTeamItem : public Component {
  public:
    std::vector<Ref<TeamArrayHeroItemCtrl>> embattleList;
    Ref<Label> embattleSort, nameLab, swordNum;
    Ref<SceneObject> changeBtn, readyStatus, ownObj;
    FIELDS(Component, embattleList, embattleSort, nameLab, swordNum, changeBtn, readyStatus, ownObj)
};

// The heroes whom the captain may ban. The other members can suggest one to him.
class TeamArrayAreanBanListCtrl : public PanelPart {
  public:
    Ref<UIEndlessList> heroList;
    Ref<SceneObject> wantBanBtn, banBtn;
    FIELDS(PanelPart, heroList, wantBanBtn, banBtn)

    void OnStart() override;
    void ShowData() override;

  private:
    void FillHero(SceneObject* cell, int index);
    void OnWantBan() const;
    void OnBan();

    std::vector<int> heroes_;
    int curSelectHero_ = 0;
};

// The team arena: a hero is banned, and then each member puts up a team of his own.
class TeamArrayAreanCtrl : public TeamArrayBaseCtrl {
  public:
    static constexpr const char* PATH = "TeamAreanArrayPanel";

    Ref<SceneObject> heroSelectObj, banListObj;
    Ref<Grid> heroArrayTable;
    Ref<TeamArrayArenaTeamItem> heroArrayPreObj;
    FIELDS(TeamArrayBaseCtrl, heroSelectObj, banListObj, heroArrayTable, heroArrayPreObj)

    static void Create(int playId);

  protected:
    void ShowTeams() override;
    void ShowPhase(const MyTeamInfo& room) override;
    bool IsBanned(int heroId) const override;

  private:
    void ShowTeam(TeamArrayArenaTeamItem& item, const TeamArrayInfo& team);

    int curRoomState_ = 0;
    int ownPlace_ = 0;  // place of the own team in the list, to which the window scrolls
};

}  // namespace lordward
