#pragma once

#include "battle/ui/results/film_reward.h"
#include "engine/ui/widgets.h"

namespace lordward {

class JsonValue;
class PvpBattleResultController;

// The result of a battle that the player has fought alone, or that another player has fought against him.
class PvpBattleSingleResultController : public Component {
  public:
    Ref<SceneObject> winObj, loseObj, rewardObj, intensifyTalentBtn;
    Ref<Grid> winRewardGrid;
    Ref<Grid> buttons;  // buttons of the time temple
    Ref<SceneObject> goOnBtn, quitBtn;
    Ref<FilmReward> adObj;
    FIELDS(Component, winObj, loseObj, rewardObj, intensifyTalentBtn, winRewardGrid, buttons, goOnBtn,
           quitBtn, adObj)

    void Init(bool isAttackWin, PvpBattleResultController& window, const JsonValue& rewards);

    void OnRecruitFriend();
    void OnIntensifyEquip();
    void OnIntensifyTalent();
    void OnRolePromote();
    void OnCampTrialGoOn();
    void OnQuit();

  private:
    void CheckCampTrial();
    void InitReward(const JsonValue& rewards);
    void LeaveFor(int function);

    Ref<PvpBattleResultController> window_;
};

}  // namespace lordward
