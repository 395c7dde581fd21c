#pragma once

#include <cstdint>
#include <string>

#include "bosses/wild/wild_boss_records.h"
#include "engine/ui/widgets.h"

class WildBossEntity;

namespace lordward {

// A wild boss in the list: alive, dead or gone, with the time until its state changes.
class WildBossItemCtrl : public Component {
  public:
    Ref<Label> nameLab, callerTitle, callerLab, stateLab, hpLab;
    Ref<Sprite> bossSp, qualitySp, robBoxSp, notRobBoxSp;
    Ref<Slider> hpBar;
    Ref<SceneObject> callerObj, fightBtn, notFightBtn, robBtn, notRobBtn, inBattleObj, deadObj, stateObj;
    FIELDS(Component, nameLab, callerTitle, callerLab, stateLab, hpLab, bossSp, qualitySp, robBoxSp,
           notRobBoxSp, hpBar, callerObj, fightBtn, notFightBtn, robBtn, notRobBtn, inBattleObj, deadObj,
           stateObj)

    // Calls `onOver` when the boss's time is over.
    void Init(const WildBossListConfig& boss, Callback<void()> onOver);

    void OnCreate() override;

    // "05:00", "01:05:00" and "2 d 01:05:00"; the long form always shows the hours.
    static std::string TimeText(std::int64_t seconds, bool isShort);

  private:
    // Whether the player may take part: he fights no other boss.
    bool IsOpen() const;
    void ShowLive(const WildBossEntity& row);
    void ShowDead(const WildBossEntity& row);
    void ShowButtons(const WildBossEntity& row);
    void CountDown(const char* title, std::string_view color);
    std::int64_t Left() const;
    void ShowTime();
    void Tick();
    void OnGo();

    WildBossListConfig boss_{nullptr};
    Callback<void()> onOver_;
    std::string title_;
};

}  // namespace lordward
