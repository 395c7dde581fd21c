// The arena: the opponents whom the player can challenge for a better rank, the rewards of his rank, and the
// ways to his defence, his battles, the ranking, the rewards and the star task.
#pragma once

#include <string>
#include <vector>

#include "arena/arena/arena_mode_item_ctr.h"
#include "heroes/hero_item_ctrl.h"
#include "social/players/player_head_ctrl.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

class ArenaController : public UIRootComponent {
  public:
    static constexpr const char* PATH = "ArenaPanel";

    std::vector<Ref<ArenaModeItemCtr>> items;
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> rankLab, nameLab, countLab, defenceLab, taskLab;
    Ref<Grid> rewardGrid, defenceGrid, starGrid;
    Ref<Sprite> campIcon;
    Ref<Label> starLab;
    Ref<SceneObject> embattleBtn, recordBtn, rankBtn, storeBtn, rewardBtn, addBtn, changeBtn, starBtn;
    Ref<HeroItemCtrl> heroCell;
    FIELDS(UIRootComponent, items, headCtrl, rankLab, nameLab, countLab, defenceLab, taskLab, rewardGrid,
           defenceGrid, starGrid, campIcon, starLab, embattleBtn, recordBtn, rankBtn, storeBtn, rewardBtn,
           addBtn, changeBtn, starBtn, heroCell)

    void OnCreate() override;
    void ShowData() override;

  private:
    void BindButtons();
    void RequestData();
    void OnData(const JsonValue& reply);
    void ShowRank();
    void ShowEnemies();
    void ShowCount();
    void ShowDefence();
    void ShowStarTask();
    void ShowRedDots();

    void OnChallenge(const std::string& gpId);
    void OnAdd();
    void Buy();
    void OnChange();
    void OnRank();

    std::vector<ArenaEnemyData> datas_;
    bool isLoaded_ = false;
    int remainCount_ = 0;  // fights left today
    int hasBuyTimes_ = 0;
    std::int64_t lockTime_ = 0;  // until then the player can't ask for other opponents
};

}  // namespace lordward
