#pragma once

#include "engine/ui/widgets.h"
#include "heroes/hero_item_ctrl.h"
#include "items/cells/knapsack_item_ctr.h"
#include "publishing/hall/hall_badge.h"
#include "social/arena_rank_data.h"
#include "social/players/player_head_ctrl.h"
#include "social/players/player_icon_ctr.h"

namespace lordward {

// The hero who brought a player into the ranking of single heroes, and the hero's equipment.
class RankedHero : public Component {
  public:
    Ref<PlayerIconCtr> icon;
    Ref<Label> nameLab, powerLab, praiseLab;
    Ref<Grid> equipGrid;
    Ref<KnapsackItemCtr> equipCell;
    FIELDS(Component, icon, nameLab, powerLab, praiseLab, equipGrid, equipCell)

    void Show(const ArenaRankData& player);
};

// A row of a ranking. Rankings with more to show derive their rows from it.
class RankItemCtrl : public Component {
  public:
    Ref<Label> rankLab;      // the number of a place without a medal
    Ref<Sprite> rankSprite;  // the medal
    Ref<SceneObject> selectObj;
    OptionalRef<PlayerHeadCtrl> headCtrl;
    OptionalRef<Label> playerName, socityLab, valueLab, titleLab;
    OptionalRef<Sprite> titleIcon;
    OptionalRef<HallBadge> hallBadge;
    OptionalRef<RankedHero> hero;
    OptionalRef<Grid> teamGrid;  // the heroes of the player's team in this ranking
    OptionalRef<HeroItemCtrl> teamCell;
    FIELDS(Component, rankLab, rankSprite, selectObj, headCtrl, playerName, socityLab, valueLab, titleLab,
           titleIcon, hallBadge, hero, teamGrid, teamCell)

    SystemDelegate::Callback<RankItemCtrl*> ItemDel;  // the row was tapped

    virtual void Init(const ArenaRankData& data);
    // Shows a place without a player.
    virtual void Init(int rank);
    // Shows a range of places that get the same reward.
    void Init(int min, int max);

    const ArenaRankData& Data() const { return data_; }
    int Rank() const { return mRank_; }

    // Opens the page of the row's player, if there is one.
    void ShowPlayer();

    void OnCreate() override;

  private:
    void ShowTeam();

    ArenaRankData data_;
    int mRank_ = 0;
};

}  // namespace lordward
