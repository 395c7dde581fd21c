// What the two line-up windows of a room share: the time that is left, the members, whose words appear above
// their heads, and the player's heroes, to be pulled to a pit. Nothing is kept here: each pull is a request,
// and the window shows what the server tells.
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

// A pit with whoever stands there, whose he is, and how strong.
class TeamArrayHeroItemCtrl : public TeamEmbattlePitCtrl {
  public:
    Ref<Label> arrayName, battleSword;
    FIELDS(TeamEmbattlePitCtrl, arrayName, battleSword)

    // None empties it. The player can pull only his own heroes, and only until he is ready.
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
    // Asks for the line-ups; they come as events.
    void InitBase(int playId);
    // Shows the line-ups, the player's and those of the others.
    virtual void ShowTeams() = 0;
    // What the room's phase asks for.
    virtual void ShowPhase(const MyTeamInfo& room) = 0;
    // How many heroes the player may put up.
    virtual int HeroLimit() const;
    // Somebody else stands there.
    virtual bool IsTaken(int) const { return false; }
    // The hero can't be put up in this fight.
    virtual bool IsBanned(int) const { return false; }

    void StartTime(const char* titleKey, std::int64_t end);
    const TeamArrayInfo* MyTeam() const;
    bool IsReady() const;
    // In the order in which the server named them first.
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
