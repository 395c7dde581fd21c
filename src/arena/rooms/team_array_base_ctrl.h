// What the two line-up windows of a room share: the time that is left, the members, whose words appear above
// their heads, and the player's heroes, to be pulled to a pit. The window keeps no line-up of its own: each
// pull is a request, and the window shows the server's answer.
#pragma once

#include <string>
#include <vector>

#include "arena/line_up/team_embattle_pit_ctrl.h"
#include "arena/rooms/team_array_info.h"
#include "config/row_ref.h"
#include "engine/core/boxed.h"
#include "social/players/player_head_ctrl.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

class PvpBattleFunctionEntity;

namespace lordward {

struct HeroInfo;
struct MyTeamInfo;
struct MyTeamMemberInfo;

class TeamArrayPlayerCtrl : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> heroName, talkMsg;
    Ref<SceneObject> talkObj, readyObj;
    FIELDS(Component, headCtrl, heroName, talkMsg, talkObj, readyObj)

    std::string gpID;  // empty for an empty seat

    void Init(const MyTeamMemberInfo* member);
    void Talk(const std::string& text);
};

// A pit with its hero, the hero's owner, and its power.
class TeamArrayHeroItemCtrl : public TeamEmbattlePitCtrl {
  public:
    Ref<Label> arrayName, battleSword;
    FIELDS(TeamEmbattlePitCtrl, arrayName, battleSword)

    // Shows a hero; none for an empty pit. The player can pull only his own heroes, and only until he is
    // ready.
    void SetHeroInfo(const TeamArrayHeroInfo* info, const std::string& owner, bool canPull);
};

class TeamArrayBaseCtrl : public UIComponent {
  public:
    Ref<Label> timeTitle, time;
    Ref<SceneObject> onSureBtn, sendMsgBtn;
    Ref<Label> onSureBtnLab;
    Ref<Input> chatInput;
    Ref<UIEndlessList> myHeroPanel;
    std::vector<Ref<TeamArrayPlayerCtrl>> playerListInfos;
    FIELDS(UIComponent, timeTitle, time, onSureBtn, sendMsgBtn, onSureBtnLab, chatInput, myHeroPanel,
           playerListInfos)

    void OnCreate() override;

  protected:
    // Asks for the line-ups, which come as events.
    void InitBase(int playId);
    // Shows the line-ups of all members.
    virtual void ShowTeams() = 0;
    // Shows the controls of the room's phase.
    virtual void ShowPhase(const MyTeamInfo& room) = 0;
    // How many heroes the player may put up.
    virtual int HeroLimit() const;
    // Whether another member's hero stands in a pit.
    virtual bool IsTaken(int) const { return false; }
    // Whether a hero can't be put up in this fight.
    virtual bool IsBanned(int) const { return false; }

    void StartTime(const char* titleKey, std::int64_t end);
    const TeamArrayInfo* MyTeam() const;
    bool IsReady() const;
    // The members' line-ups, in the order in which the server first sent them.
    const std::vector<TeamArrayInfo>& TeamArrays() const { return teams_; }
    const PvpBattleFunctionEntity& Play() const { return *play_; }
    void BindPit(TeamArrayHeroItemCtrl& pit, int place, bool isOpen);

  private:
    void UpdatePlayer();
    void TeamBattleArrayUpdate(const Params& params);
    void OnPause(bool isPaused);
    void ShowSeats();
    void ShowLineUps();
    void OnChat(const Params& params);
    void ShowHeroes();
    void FillHero(SceneObject* cell, int index);
    void OnDrop(const LineUpHero& hero, int target);
    void SetBattleArray(int heroId, int place);
    void TimeTic();

    RowRef<PvpBattleFunctionEntity> play_;
    std::vector<TeamArrayInfo> teams_;
    std::vector<const HeroInfo*> heroList_;
    std::int64_t endReadyTime_ = 0;  // on the server's clock
    double pausedAt_ = 0;
};

}  // namespace lordward
