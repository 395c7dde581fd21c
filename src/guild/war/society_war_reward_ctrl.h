#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "guild/guild_panel.h"
#include "guild/records/society_list_item.h"
#include "guild/society_icon_ctrl.h"
#include "social/rankings/rank_item_ctrl.h"
#include "ui/controls/tab_strip.h"
#include "ui/lists/ui_endless_list.h"

class RankRewardEntity;
class SocietyWarPointRewardEntity;

namespace lordward {

// A guild's place when the war ended.
class SocietyWarRankItem : public Component {
  public:
    Ref<RankItemCtrl> rank;
    Ref<Label> nameLab;
    Ref<SocietyIconCtrl> badge;
    FIELDS(Component, rank, nameLab, badge)

    void Init(const SocietyListItem& guild);
};

// The rewards for a range of places: for the guild's rank, and for taking part.
class SocietyWarRewardItem : public Component {
  public:
    Ref<RankItemCtrl> rank;
    Ref<Grid> rankRewards, joinRewards;
    FIELDS(Component, rank, rankRewards, joinRewards)

    void InitItem(const RankRewardEntity& places, const RankRewardEntity* join);
};

// The reward for holding a point of some level at the end of the war.
class SocietyWarOccupyItem : public Component {
  public:
    Ref<Sprite> icon;
    Ref<Label> levelLab;
    Ref<Grid> rewards;
    FIELDS(Component, icon, levelLab, rewards)

    void Init(const SocietyWarPointRewardEntity& row);
};

// The rewards of the guild war, with the buttons to claim the player's own.
class SocietyWarRewardCtrl : public GuildPanel {
  public:
    static constexpr const char* PATH = "SocietyWarRewardPanel";

    Ref<TabStrip> tabs;
    Ref<SceneObject> rankPage, rewardPage, occupyPage, mineObj;
    Ref<UIEndlessList> rankList, rewardList;
    Ref<Grid> occupyGrid, myRewardGrid;
    Ref<SocietyWarOccupyItem> occupyCell;
    Ref<Label> myRankLab, myRewardLab;
    Ref<Button> getBtn;
    Ref<SceneObject> closeBtn;
    FIELDS(GuildPanel, tabs, rankPage, rewardPage, occupyPage, mineObj, rankList, rewardList, occupyGrid,
           myRewardGrid, occupyCell, myRankLab, myRewardLab, getBtn, closeBtn)

    // Opens the panel when the ranking has come, unless `opener` is gone by then.
    static void Create(const Object* opener);

    void OnCreate() override;
    void ShowData() override;

  private:
    enum Page { Rank, Join, Occupy };

    static void Open(const JsonValue& ranking);
    void RecvRanking(const JsonValue& ranking);
    void OnNewDay();
    void ShowPage(int page);
    void ShowMine();
    void SetMyRank(const JsonValue& reply);
    void FillGuild(SceneObject* row, int index);
    void FillReward(SceneObject* row, int index);
    int& State() const;
    void OnGet();

    std::vector<SocietyListItem> guilds_;
    int rank_ = -1;
    int page_ = Rank;  // Rank or Join, whichever was shown last
};

}  // namespace lordward
