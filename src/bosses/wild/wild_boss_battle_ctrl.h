#pragma once

#include <optional>

#include "bosses/wild/wild_boss_menber_item.h"
#include "bosses/wild/wild_boss_records.h"
#include "engine/core/boxed.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The panel of one wild boss: its health and its time, the log of its fights on the left, the players who
// take part on the right, and the fight below.
class WildBossBattleCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "WildBossBattlePanel";

    Ref<SceneObject> modelPos, hurtObj, fightPart, fledObj, fightBtn, coolBtn, autoBtn, autoMark, closeBtn,
        hideMenbersBtn, showMenbersBtn, noLogObj;
    Ref<Label> nameLab, levelLab, hpLab, phaseLab, timeLab, callerLab, hurtLab, coolLab, robCoolLab, scoreLab,
        boxLab;
    Ref<Slider> hpBar;
    Ref<Sprite> boxSp;
    Ref<TabStrip> logTabs;
    Ref<ScrollView> logView;
    Ref<Grid> logGrid;
    Ref<WildBossLogItem> logItem;
    Ref<Grid> menberGrid;
    Ref<WildBossMenberItem> menberItem;
    Ref<TweenPosition> hurtRise, menberSlide;
    Ref<TweenAlpha> hurtFade;
    FIELDS(UIComponent, modelPos, hurtObj, fightPart, fledObj, fightBtn, coolBtn, autoBtn, autoMark, closeBtn,
           nameLab, levelLab, hpLab, phaseLab, timeLab, callerLab, hurtLab, coolLab, robCoolLab, scoreLab,
           boxLab, hpBar, boxSp, logTabs, logView, logGrid, logItem, menberGrid, menberItem, hurtRise,
           hurtFade, hideMenbersBtn, showMenbersBtn, menberSlide, noLogObj)

    static void Create(const WildBossListConfig& boss);

    void OnCreate() override;
    void OnResume() override;
    void RecoveryUI() override;
    void ShowData() override;

  private:
    void Listen();
    void OnPause(bool isPaused);
    void SlideMenbers(bool isAway);
    void Load();
    void OnLoaded(const JsonValue& reply, std::int64_t since);
    void OnRefused(const JsonValue& reply);
    void ShowBoss();
    void ShowMembers();
    void ShowOwnScore();
    void ShowLogs();
    void ShowRests();
    void Tick();
    void ShowPhaseTime();

    void OnFight();
    void OnAuto();
    void GoToAuto();
    void OnCool();
    void ClearFightRest();

    void OnHurt(const JsonValue& push);
    void OnStateChange(const Params& params);
    void OnSettled();

    WildBossListConfig boss_{nullptr};      // from the list, until the server tells more
    std::optional<WildBossConfig> loaded_;  // with all players who take part
    int shownModel_ = 0;
    bool isAuto_ = false, isAutoAsked_ = false;
    bool wasResting_ = false, wasRobResting_ = false;
    bool isSettled_ = false;       // the panel closes as soon as no battle runs
    std::int64_t endedPhase_ = 0;  // the last deadline after which the boss was loaded anew
};

}  // namespace lordward
