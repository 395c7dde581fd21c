// The editor of every line-up that fights other players: heroes are pulled from the list to the open places
// of the play, or put there all at once.
//
//     TeamEmbattleController::Create(PvpPlayId::Arena, Bind<&ArenaCtrl::Fight>(this));
//
// The editor closes only once a line-up is saved. With a callback, which goes on to the fight, it stays open
// until the battle is there, in case the server refuses.
//
// A play with an editor of its own derives from this class, overrides what differs, and calls Init itself.
#pragma once

#include <vector>

#include "arena/line_up/team_embattle_pit_ctrl.h"
#include "foundation/system_delegate.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

class PvpBattleFunctionEntity;

namespace lordward {

struct HeroInfo;

class TeamEmbattleController : public UIComponent {
  public:
    static constexpr const char* PATH = "TeamEmbattlePanel";

    OptionalRef<Label> sword;
    Ref<Label> allowBattleNum;
    Ref<SceneObject> oneEmbattleBtn, saveEmbattleBtn, closeBtn;
    OptionalRef<SceneObject> lordPos;
    Ref<UIEndlessList> endless;
    std::vector<Ref<TeamEmbattlePitCtrl>> teamEmbattlePitList;
    FIELDS(UIComponent, sword, allowBattleNum, oneEmbattleBtn, saveEmbattleBtn, closeBtn, lordPos, endless,
           teamEmbattlePitList)

    static TeamEmbattleController* Create(int playId, SystemDelegate::VoidDelegate saveBack = nullptr,
                                          bool isDefence = false);
    // Whether a line-up is saved. If not, the player is told, and may make one.
    static bool HasLineUp(int playId, bool isDefence = false);

    // Called when the editor has closed and a line-up is saved.
    SystemDelegate::VoidDelegate closeBack;

    void OnCreate() override;
    void OnDestroy() override;
    void End() override;

  protected:
    // Shows the saved line-up of a play, without the banned hero.
    void Init(int playId, bool isDefence, int banHeroId = 0);

    virtual void SetBattleSword();
    virtual void onOneEmbattle();
    // Called before a complete line-up is sent. An editor that has to ask the player first returns false, and
    // calls SendTeam after his answer.
    virtual bool MaySave() { return true; }
    // Whether the editor closes once the line-up is saved, although the callback goes on to a fight.
    virtual bool ClosesOnSave() const { return false; }

    void SaveTeam(bool onlySave);
    void SendTeam(bool onlySave);
    // Shows the line-up after every change.
    void Show();
    // The heroes who aren't in the line-up, the strongest first.
    std::vector<const HeroInfo*> FreeHeroes() const;
    std::int64_t PowerOf(int firstPlace, int count) const;
    int HeroesInTeam() const;

    const PvpBattleFunctionEntity* pvpBattleFunctionEntity = nullptr;
    std::vector<int> upBattleList;  // hero by place, 0 for none
    int mNeedHidentIndex = -1;      // the team that opponents don't see; -1: none
    SystemDelegate::VoidDelegate saveBack;

  private:
    void OnDrop(const LineUpHero& hero, int target);
    bool CanTake(int place) const;
    void FillCell(SceneObject* cell, int index);
    // The camp to show beside a hero: only in the arena, whose star task asks for heroes of a camp.
    std::string CampOf(int heroId) const;
    bool IsComplete() const;
    bool MayLeave() const;
    void OnSaved(bool onlySave);

    std::vector<const HeroInfo*> heroList_;
    int banHeroId_ = 0;
    bool isDefence_ = false;
    bool isRefused_ = false;  // the server has refused the line-up
};

}  // namespace lordward
