#pragma once

#include <cstdint>

#include "bosses/world/help_heroes.h"
#include "bosses/world/world_boss_box_ctrl.h"
#include "bosses/world/world_boss_hurt_rank_ctr.h"
#include "campaign/story/waves/story_cost_button.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The panel of the world boss: the boss with the damage that others deal right now, the heroes to borrow on
// the left, the ranking on the right, and the fight below. While the boss is away, its box stands in its
// place.
class WorldBossController : public UIComponent {
  public:
    static constexpr const char* PATH = "WorldBossPanel";

    // The boss
    Ref<SceneObject> modelPos, bossObj;
    Ref<Label> nameLab, levelLab, hpLab, timeLab;
    Ref<Slider> hpBar;
    Ref<WorldBossHurtFeed> feed;
    Ref<WorldBossBoxCtrl> box;
    // Heroes to borrow
    Ref<TabStrip> pages;
    Ref<HelpHeroSelectCtr> helpers;
    Ref<HelpRankCtr> helpRanks;
    Ref<StoryCostButton> refreshBtn;
    Ref<SceneObject> myHelpBtn, myHelpPos;
    // The ranking
    Ref<WorldBossHurtRankCtr> ranking;
    // The fight
    Ref<SceneObject> fightBtn, greyFightBtn, autoBtn, greyAutoBtn, stopAutoBtn, autoTip, coolingObj;
    Ref<StoryCostButton> coolBtn;
    Ref<Label> countLab, coolingLab;
    // Other buttons
    Ref<SceneObject> rewardBtn, redBagBtn, shopBtn, talkBtn;
    Ref<Sprite> talkSp;
    FIELDS(UIComponent, modelPos, bossObj, nameLab, levelLab, hpLab, timeLab, hpBar, feed, box, pages,
           helpers, helpRanks, refreshBtn, myHelpBtn, myHelpPos, ranking, fightBtn, greyFightBtn, autoBtn,
           greyAutoBtn, stopAutoBtn, autoTip, coolingObj, coolBtn, countLab, coolingLab, rewardBtn, redBagBtn,
           shopBtn, talkBtn, talkSp)

    static void Create();

    void OnCreate() override;
    void OnResume() override;
    void RecoveryUI() override;
    void ShowData() override;

  private:
    void BindButtons();
    void Begin();
    void Pause();

    void LoadInfo();
    void LoadRanks();
    void OnInfo(const JsonValue& reply);
    void OnFeed(const JsonValue& reply);
    void OnHurtRank(const JsonValue& reply);
    void OnHelpRank(const JsonValue& reply);
    void OnOwnHurt(const JsonValue& push);
    void ShowBoss(int bossId);
    void ShowHealth();

    void Tick();
    void ShowFight();
    void ShowBox();
    void LoadBox();
    void ShowTalk();

    void SetPage(int page);
    void LoadHelpers();
    void OnHelpers(const JsonValue& reply);
    void OnRefreshHelpers();
    void ShowMyHelp();

    void OnFight();
    void EnterBattle(const JsonValue& reply);
    void OnCool();
    std::int64_t CoolingCost() const;
    void SetAuto(bool isAuto);
    void GoToAuto();
    void OnAuto(const JsonValue& reply);

    int shownModel_ = 0;
    int hurtRank_ = 0, helpRank_ = 0;
    bool isAuto_ = false, isAutoAsked_ = false;
    bool wasCooling_ = false;
    bool hasInfo_ = false, hasRanks_ = false;  // each is loaded once, also while the boss is away
    bool isBoxKnown_ = false;                  // whether the box was loaded since the boss left
    bool isPaused_ = false;                    // while a battle runs
    std::vector<WorldBossHurtInfo> ownHurts_;  // the player's damage in that battle
};

}  // namespace lordward
