// The rewards of the arena: for new best ranks, for fights every day, for each band of ranks once, and every
// evening for the player's rank at that time.
#pragma once

#include <array>
#include <vector>

#include "social/rankings/ranking_reward.h"
#include "ui/controls/tab_strip.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

class PermanentActivityEntity;

namespace lordward {

// A new best rank and its reward.
class ArenaSprintRankItem : public Component {
  public:
    Ref<Label> rankLab, descLab;
    Ref<Grid> grid;
    FIELDS(Component, rankLab, descLab, grid)
};

// A band of ranks whose reward can be taken once.
class ArenaBattleRankRewardItem : public RankingRewardItem {
  public:
    Ref<Sprite> ground;
    Ref<SceneObject> takeBtn, waitObj, takenObj;
    FIELDS(RankingRewardItem, ground, takeBtn, waitObj, takenObj)

    void SetInfo(const RankRewardEntity& band, Callback<void()> onTake);
};

class ArenaRewardCtr : public UIComponent {
  public:
    static constexpr const char* PATH = "ArenaRewardPanel";

    Ref<TabStrip> tabs;
    std::vector<Ref<SceneObject>> pages;
    Ref<UIEndlessList> sprintList, battleList, bestList, rankList;
    Ref<SceneObject> closeBtn, sprintBtn;
    Ref<Label> topLab, riseLab, battleLab, stepLab, bestLab;
    Ref<Slider> stepBar;
    Ref<Grid> sprintGrid, takenGrid;
    FIELDS(UIComponent, tabs, pages, sprintList, battleList, bestList, rankList, closeBtn, sprintBtn, topLab,
           riseLab, battleLab, stepLab, bestLab, stepBar, sprintGrid, takenGrid)

    void OnCreate() override;
    void OnStart() override;
    void ShowData() override;

  private:
    enum Page { Sprint, Battles, Best, Ranks };

    void ShowPage(int page);
    void ShowRedDots();
    void ShowSprint();
    void ShowBattles();
    void ShowBest();
    void ShowRanks();
    void FillSprint(SceneObject* cell, int index);
    void FillBattle(SceneObject* cell, int index);
    void FillBest(SceneObject* cell, int index);

    std::vector<const PermanentActivityEntity*> steps_;
    std::vector<const RankRewardEntity*> bands_;
};

}  // namespace lordward
