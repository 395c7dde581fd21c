// The battle window: the heroes to place and the start button before the fight, the speed, auto and pause
// buttons during it, and the counters and tips of both. Its parts are components of their own, each with what
// it shows:
//
//     if (const auto& window = FightWnd::Instance()) window->totalContainer->TotalDamageTip(skillId, damage);
//
// What differs by the kind of battle stands in battle/ui/modes.
#pragma once

#include "battle/battle_hold.h"
#include "battle/ui/deployment/deployment_bar.h"
#include "battle/ui/monsters/new_monster_tip_panel.h"
#include "battle/ui/window/aim_tips.h"
#include "battle/ui/window/battle_buttons.h"
#include "battle/ui/window/collect_counter.h"
#include "battle/ui/window/count_down_start.h"
#include "battle/ui/window/endless_clock.h"
#include "battle/ui/window/lord_alarm.h"
#include "battle/ui/window/total_damage_box.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class JsonValue;

class FightWnd : public UIComponent {
  public:
    static constexpr const char* PATH = "GUI/Fight/FightWnd";

    Ref<Label> titleLab, chapteLab, costNum, upTipLab;
    Ref<SceneObject> powerObj, consumeObj, upTipObj, chapterTip, battleStartTip;
    Ref<SceneObject> monseterBtn, heroInfoBtn, embattleRecBtn;
    Ref<Sprite> costIcon, msgDMBtn, startBtn;
    Ref<SceneObject> topContainer;  // what is only there before the fight
    Ref<DeploymentBar> heroContainer;
    Ref<BattleButtons> stateContainer;
    Ref<CountDownStart> autoBattleNextLab;
    Ref<NewMonsterTipPanel> newMonsterTipWnd;
    Ref<EndlessClock> endlessWaveContainer;
    Ref<CollectCounter> goldItem;
    Ref<TotalDamageBox> totalContainer;
    Ref<AimTips> changeSkillContainer;
    Ref<LordAlarm> lordAlarm;
    FIELDS(UIComponent, titleLab, chapteLab, costNum, upTipLab, powerObj, consumeObj, upTipObj, chapterTip,
           battleStartTip, monseterBtn, heroInfoBtn, embattleRecBtn, costIcon, msgDMBtn, startBtn,
           topContainer, heroContainer, stateContainer, autoBattleNextLab, newMonsterTipWnd,
           endlessWaveContainer, goldItem, totalContainer, changeSkillContainer, lordAlarm)

    bool canUpHero = true;  // heroes may be placed

    // The open one, or none.
    static const Ref<FightWnd>& Instance() { return instance_; }
    // Opens the deployment bar, after the window if there is none yet.
    static void OpenBar();
    // At once. What is seen then depends on the battle.
    static void Close();

    void OpenHeroContainer();
    // While the player aims a skill, the places to cancel it take the place of the buttons.
    void ChangeSkill(bool show);
    // The condition of the star battlefield may have changed.
    void SetBattleStat();
    void CloseSettingWnd();

    // What the buttons do.
    void OnGameStart();
    void OnSetWnd();
    void OnBack();
    void OnMonseter();
    void OnGetHeroInfoList();
    void OnMsgDM();
    void OnEmbattleRec();

    void OnCreate() override;
    void OnStart() override;
    void OnResume() override;
    void OnFrame() override;
    void ShowData() override;

  private:
    void ShowBattle();
    void ShowBanner();
    void ShowComments();

    // fight_start.cpp
    static int HeroesOnField();
    static bool HaveHeroNoBattle();
    void OnHeroEmbattle();
    void GameStart();
    void OnFightOver(const JsonValue& reply);
    void OnFightFail();
    void ShowCounters();
    void BattleStart();
    void Begin();
    void StartWaves();
    Routine TellGuide();

    static inline Ref<FightWnd> instance_;

    bool isCanClick_ = true;  // no start is on its way
    Ref<UIComponent> settingWnd_;
    bool isMinimised_ = false;
    BattleHold hold_;  // while the player can't see the battle
};

}  // namespace lordward
