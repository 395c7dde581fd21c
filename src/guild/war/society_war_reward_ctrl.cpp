/*
 * Shows the guild war's final ranking and its rewards on three tabs, and claims the player's own.
 * Create asks for the ranking before the panel exists; Open then builds the panel, passes the
 * ranking to RecvRanking and sets up the tabs. RecvRanking also asks for the own guild's rank,
 * which arrives later in SetMyRank and decides the reward shown by ShowMine. page_ selects between
 * the rank and the joining reward throughout, while the claim states live in SocietyManager,
 * outside the panel.
 */
#include "guild/war/society_war_reward_ctrl.h"

#include <algorithm>

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/qz_msg_dispatcher.h"
#include "guild/society_icon_ctrl.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "rank_reward_entity.pb.h"
#include "social/rank_manager.h"
#include "society_war_point_reward_entity.pb.h"
#include "ui/items/reward_grid.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(SocietyWarRankItem);
REGISTER_COMPONENT(SocietyWarRewardItem);
REGISTER_COMPONENT(SocietyWarOccupyItem);
REGISTER_COMPONENT(SocietyWarRewardCtrl);

namespace {

// These are the types under which RankManager lists the rewards for a guild's rank and for taking
// part.
constexpr int rankRewards = 8, joinRewards = 9;

SocietyManager& Guild() { return SocietyManager::Instance(); }
const auto& RowsOf(int type) { return RankManager::Instance().GetRankRewardListByType(type); }

}  // namespace

void SocietyWarRankItem::Init(const SocietyListItem& guild) {
    rank->Init(guild.rank);
    nameLab->SetText(guild.name);
    badge->Init(guild.badge);
}

void SocietyWarRewardItem::InitItem(const RankRewardEntity& places, const RankRewardEntity* join) {
    rank->Init(places.RankStart(), places.RankEnd());
    ShowRewards(*rankRewards, RewardsOf(places.rewardinfo()), 0.72f);
    // Places without a joining reward pass an empty list, so the grid is still set for this row.
    ShowRewards(*joinRewards, join ? RewardsOf(join->rewardinfo()) : std::vector<Reward>(), 0.72f);
}

void SocietyWarOccupyItem::Init(const SocietyWarPointRewardEntity& row) {
    levelLab->SetText(LanguageTool::GetText("point_level_format", row.Level()));
    icon->SetSprite("war_point_" + std::to_string(row.Level()));
    ShowRewards(*rewards, RewardsOf(row.rewardinfo()), 0.8f);
}

void SocietyWarRewardCtrl::Create(const Object* opener) {
    Guild().GetWarRank(Bind(opener, &SocietyWarRewardCtrl::Open));
}

void SocietyWarRewardCtrl::Open(const JsonValue& ranking) {
    auto* panel = UIComponent::Create<SocietyWarRewardCtrl>(PATH);
    // The guilds must be stored before the tabs are set up, since the Rank page takes its row
    // count from guilds_.
    panel->RecvRanking(ranking);
    panel->tabs->Init({{"society_rank_text"}, {"society_reward_text"}, {"occupy_reward"}},
                      Bind<&SocietyWarRewardCtrl::ShowPage>(panel));
}

void SocietyWarRewardCtrl::RecvRanking(const JsonValue& ranking) {
    Refill(guilds_, GameUtil::GetServerJsonToData(ranking, NetCall::SOCIETY_WAR_RANK),
           [](auto& guilds, const JsonValue& json) { guilds.emplace_back(json); });
    // The own rank comes in a separate answer; until the first one arrives rank_ is -1, which
    // matches no reward on the player's line.
    Guild().GetMyWarRank(Bind<&SocietyWarRewardCtrl::SetMyRank>(this));
}

// On the new day the war is over, and its last ranking decides the rewards.
void SocietyWarRewardCtrl::OnNewDay() {
    Guild().GetWarRank(Bind(this, [this](const JsonValue& ranking) {
        RecvRanking(ranking);
        // The tab in view is drawn again, because the list must get the new number of guilds.
        ShowPage(tabs->Chosen());
    }));
}

void SocietyWarRewardCtrl::OnCreate() {
    GuildPanel::OnCreate();
    BindClick(closeBtn, Bind(this, [this] { End(); }));
    BindClick(getBtn, Bind<&SocietyWarRewardCtrl::OnGet>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&SocietyWarRewardCtrl::OnNewDay>(this));
}

void SocietyWarRewardCtrl::ShowPage(int page) {
    rankPage->SetActive(page == Rank);
    rewardPage->SetActive(page == Join);
    occupyPage->SetActive(page == Occupy);
    if (page == Occupy) {
        std::vector<const SocietyWarPointRewardEntity*> rows;
        // Inserting at the front reverses the dictionary's order: levels 1, 2, 3 are listed as 3,
        // 2, 1.
        for (const auto& [level, row] : Guild().GetWarPointRewardDic()) rows.insert(rows.begin(), row);
        // Returning here leaves page_ as it was, so the player's reward and the claim button go on
        // belonging to the Rank or Join page shown before.
        return FillCells(occupyGrid, occupyCell, rows, [](auto& cell, const auto* row) { cell.Init(*row); });
    }
    // This must precede ShowMine, which picks the reward rows, the caption and the claim state by
    // page_.
    page_ = page;
    ShowMine();
    if (page == Rank)
        return rankList->Init(Bind<&SocietyWarRewardCtrl::FillGuild>(this), int(guilds_.size()));
    rewardList->Init(Bind<&SocietyWarRewardCtrl::FillReward>(this), int(RowsOf(rankRewards).size()));
}

void SocietyWarRewardCtrl::FillGuild(SceneObject* row, int index) {
    row->Get<SocietyWarRankItem>()->Init(At(guilds_, index));
}

void SocietyWarRewardCtrl::FillReward(SceneObject* row, int index) {
    const auto& join = RowsOf(joinRewards);
    row->Get<SocietyWarRewardItem>()->InitItem(
        *At(RowsOf(rankRewards), index),
        std::cmp_less(index, join.size()) ? join[std::size_t(index)] : nullptr);
}

void SocietyWarRewardCtrl::SetMyRank(const JsonValue& reply) {
    rank_ = GameUtil::GetServerJsonToData(reply, NetCall::SOCIETY_WAR_RANK).Get("rank").GetInt();
    myRankLab->SetText(rank_ < 1 ? LanguageTool::GetText("operate_not_rank") : std::to_string(rank_));
    // The reward line may have been drawn before the rank was known, so it is drawn again.
    ShowMine();
}

// Shows the player's reward for his guild's rank: for the rank itself or for taking part, by the page that is
// shown.
void SocietyWarRewardCtrl::ShowMine() {
    const auto& rows = RowsOf(page_ == Rank ? rankRewards : joinRewards);
    // Both ends of a band count: rank 5 falls into a band from 4 to 10, and so does rank 10. An
    // unranked guild finds no band and gets an empty grid.
    const auto row = std::ranges::find_if(
        rows, [this](const auto* band) { return band->RankStart() <= rank_ && rank_ <= band->RankEnd(); });
    myRewardLab->SetText(
        LanguageTool::GetText(page_ == Rank ? "society_rank_reward" : "society_join_reward"));
    ShowRewards(*myRewardGrid, row == rows.end() ? std::vector<Reward>() : RewardsOf((*row)->rewardinfo()),
                0.8f);
    ShowData();
}

// The reward may become claimable while the panel is open: the war ends.
void SocietyWarRewardCtrl::ShowData() { getBtn->SetUsable(State() == SocietyManager::CanClaim); }

// Returns a reference into SocietyManager's war data, so OnGet can change the same state that
// ShowData reads.
int& SocietyWarRewardCtrl::State() const {
    return page_ == Rank ? Guild().war.SocietyBattleRankReward : Guild().war.JoinSocietyBattleReward;
}

void SocietyWarRewardCtrl::OnGet() {
    if (State() != SocietyManager::CanClaim) return;
    // The state is chosen at the click, not when the answer comes. If the player claims the rank
    // reward and switches to Join while waiting, the rank reward is still the one marked as
    // claimed.
    const auto onGot = Bind(this, [this, state = &State()] {
        *state = SocietyManager::Claimed;
        // ShowMine ends with ShowData, which disables the button if the reward of the current page
        // is the one just claimed.
        ShowMine();
    });
    page_ == Rank ? Guild().GetSocietyBattleRankReward(onGot) : Guild().GetJoinBattleReward(onGot);
}

}  // namespace lordward
