#pragma once

#include <cstdint>
#include <vector>

#include "engine/ui/widgets.h"
#include "ui/items/reward.h"

namespace lordward {

class JsonValue;

// The idle rewards, with the lord at work on one monster after another.
class LostCloisterHangUpCtr : public Component {
  public:
    Ref<Label> timeLab;
    std::vector<Ref<Sprite>> rewardIcons;
    std::vector<Ref<Label>> rewardLabs;
    Ref<Sprite> claimBtn;  // a button whose picture grows with the time
    Ref<SceneObject> lookBtn, hint, heroPos, monsterPos, hitPos;
    FIELDS(Component, timeLab, rewardIcons, rewardLabs, claimBtn, lookBtn, hint, heroPos, monsterPos, hitPos)

    // Shows the rewards of the best wave's band.
    void Init();

    void OnCreate() override;
    void OnShow() override;

  private:
    static std::int64_t SecondsSinceClaim();
    void SetTime();
    void ShowClaimButton(std::int64_t minutes);
    void OnLook();
    void OnGetReward();
    void OnGot(const JsonValue& reply);

    void MakeLord();
    Routine Fight();
    SceneObject* NextMonster();

    std::vector<Reward> basics_;  // certain rewards for the longest time that counts
    Ref<SceneObject> hero_, attackEffect_, hitEffect_;
};

}  // namespace lordward
