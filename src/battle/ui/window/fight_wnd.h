// The battle window: the heroes to place and the start button before the fight, the speed, auto and pause
// buttons during it, and the counters and tips of both. Its parts are components of their own:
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
    Ref<SceneObject> topContainer;  // parts that are only there before the fight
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

    bool canUpHero = true;  // the player may place heroes

    // The open window, or none.
    static const Ref<FightWnd>& Instance() { return instance_; }
    // Opens the deployment bar; if there is no battle window yet, opens that first.
    static void OpenBar();
    // Closes the window at once. After that, the battle decides what is seen.
    static void Close();

    void OpenHeroContainer();
    // While the player aims a skill, places where he can cancel it are shown instead of the buttons.
    void ChangeSkill(bool show);
    // Shows the star battlefield's condition, which may have changed.
    void SetBattleStat();
    void CloseSettingWnd();

    // Handlers of the buttons.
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

    // In fight_start.cpp:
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

    bool isCanClick_ = true;  // no request to start is on its way
    Ref<UIComponent> settingWnd_;
    bool isMinimised_ = false;
    BattleHold hold_;  // holds the battle while the player can't see it
};

}  // namespace lordward
