#pragma once

#include <string>
#include <vector>

#include "arena/opponents/team_view.h"
#include "arena/score/score_arena_enem_item.h"
#include "ui/controls/box_item_controller.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct ScoreArenaEnemyInfo;

// The score arena: opponents, the player's score and line-up, and the boxes of the day. A new stage of the
// peak game closes the window.
class ScoreArenaCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "ScoreArenaPanel";

    Ref<Label> rankLab, scoreLab, divisionLab, countLab, activityLab, refreshLab, seasonLab;
    Ref<Sprite> divisionIcon;
    Ref<Grid> enemyGrid;
    Ref<ScoreArenaEnemItem> enemyCell;
    Ref<TeamView> team;
    Ref<Slider> activityBar;
    Ref<SceneObject> boxParent;
    Ref<BoxItemController> box;
    Ref<SceneObject> rankBtn, rewardBtn, recordBtn, shopBtn, embattleBtn, refreshBtn, addBtn;
    Ref<SceneObject> leftBtn, rightBtn;
    FIELDS(UIComponent, rankLab, scoreLab, divisionLab, countLab, activityLab, refreshLab, seasonLab,
           divisionIcon, enemyGrid, enemyCell, team, activityBar, boxParent, box, rankBtn, rewardBtn,
           recordBtn, shopBtn, embattleBtn, refreshBtn, addBtn, leftBtn, rightBtn)

    void OnCreate() override;
    void OnResume() override;
    void RecoveryUI() override;
    void ShowData() override;

  private:
    void BindButtons();
    void ShowEnemies();
    void ShowBoxes();
    void OnBox(int id);
    void ShowSeason();
    void ShowTeam(int number);
    void OpenLineUp();

    void AskAfterBattle();
    void OnBattleFinish();
    void OnNewDay();
    void OnChallenge(const ScoreArenaEnemyInfo& enemy);
    void Fight(const std::string& gpId);
    void OnRefresh();
    void UpdateLeftTime();
    void OnAddCost();
    void RefreshBuyCount();

    std::vector<Ref<BoxItemController>> boxes_;
    int page_ = 0;                 // the shown page of the player's own teams
    int leftTime_ = 0;             // seconds until the player can ask for other opponents
    bool isBattleFinish_ = false;  // a fight has begun, so the list of opponents is old
};

}  // namespace lordward
