/*
 * Runs the window of the two team arenas and the item that stands for each of them. A click on an
 * item that is open passes its play id to OnSelectItem, and the buttons for teams, rooms and
 * line-ups then work with that id. Fights left and bought come from TeamChapterManager, prices and
 * free fights from GlobalConfig. The player's rank arrives later, as the reply to a request made
 * on creation and again on each resume.
 */
#include "arena/team/team_arena_ctrl.h"

#include "arena/line_up/team_embattle_controller.h"
#include "arena/team/team_arena_rank_ctrl.h"
#include "arena/team/team_chapter_manager.h"
#include "base_entity.pb.h"
#include "battle_total_function_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "items/knapsack_manager.h"
#include "items/knapsack_type.h"
#include "net/ask.h"
#include "net/codes/social.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"
#include "shop/store_types.h"
#include "social/rank_manager.h"
#include "social/rankings/ranking_reward.h"
#include "ui/dialogs/com_buy_count_controller.h"
#include "ui/items/reward_grid.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(TeamArenaItem);
REGISTER_COMPONENT(TeamArenaCtrl);

OPENS(TeamArena, TeamArenaCtrl);

namespace {

TeamChapterManager& Teams() { return TeamChapterManager::Instance(); }
// A play id other than the arena of three is treated as the arena of five throughout this code.
bool IsOfThree(int playId) { return playId == PvpPlayId::TeamArena3V3; }

// "20:00-22:30", or nothing where a number is missing.
std::string WindowText(const std::vector<int>& window) {
    // A window takes four numbers: hour and minute of the start, then of the end. Further ones are
    // ignored.
    if (window.size() < 4) return "";
    return FormatText("{0:D2}:{1:D2}-{2:D2}:{3:D2}", window[0], window[1], window[2], window[3]);
}

}  // namespace

void TeamArenaItem::Init(int playId, Callback<void(int)> onChoose) {
    const GlobalConfig& settings = GlobalConfig::Instance();
    // Stored first, because SetCount at the end of Init and the later clicks on addBtn read it.
    playId_ = playId;
    title->SetTextKey(FormatText("team_arena_{0}", playId));
    const auto* schedule = PvpBattleLogManager::Instance().GetBattleTotalFunctionEntity(playId);
    // The row's number of players serves for both sides: 3 gives "3V3". Without a row the text
    // stays empty.
    desc->SetText(schedule ? FormatText("{0}V{0}", schedule->MaxPlayer()) : "");
    tip->SetText(FormatText("[A5A5A5FF]{0}[-][88C6FFFF]{1}[-]", LanguageTool::GetText("battle_double_reward"),
                            WindowText(IsOfThree(playId) ? settings.teamArena3v3DoubleScoreTime
                                                         : settings.teamArena5v5DoubleScoreTime)));
    ShowRewards(
        *rewardGrid,
        RewardsOf(IsOfThree(playId) ? settings.teamArena3v3WinReward : settings.teamArena5v5WinReward), 0.7f);
    BindClick(bg, Bind(this, [playId, onChoose] {
                  // The opening is checked at the click and not when the item is built, since the
                  // arena may open or close while the window is up.
                  if (Teams().IsTeamArenaOpen(playId, true)) onChoose(playId);
              }));
    BindClick(addBtn, Bind<&TeamArenaItem::AddCount>(this));
    SelectItem(false);
    SetCount();
}

void TeamArenaItem::SetCount() { remainValue->SetText(std::to_string(Teams().FightsLeft(playId_))); }

// Offers to buy more fights, after these checks in turn: the arena is open, buys remain, the
// diamonds cover the next price, and fewer than the free number of fights are left. The first
// check that fails ends the attempt.
void TeamArenaItem::AddCount() {
    if (!Teams().IsTeamArenaOpen(playId_, true)) return;
    const GlobalConfig& settings = GlobalConfig::Instance();
    const auto& prices =
        IsOfThree(playId_) ? settings.teamArena3v3BattleCost : settings.teamArena5v5BattleCost;
    const int free = IsOfThree(playId_) ? settings.teamArena3v3FreeCount : settings.teamArena5v5FreeCount;
    const int bought = IsOfThree(playId_) ? Teams().TeamArena3V3BoughtCount : Teams().TeamArena5V5BoughtCount;
    // The list holds one price for each buy, so its length is also the limit. With 5 prices and 2
    // bought, 3 buys remain and the next price is at index 2.
    const int most = static_cast<int>(prices.size()) - bought;
    // This must come before the price is read: once all are bought, the index would lie past the
    // end of the list.
    if (most < 1) return (void)WeakTipCtrl::CreateTip("buy_count_limit");
    // Just the next single buy is checked here, not the sum for several.
    if (KnapsackManager::Instance().GetItemNum(KnapsackType::Diamond) < At(prices, bought)) {
        return (void)WeakTipCtrl::CreateTip("not_enough_10000");
    }
    if (Teams().FightsLeft(playId_) >= free) return (void)WeakTipCtrl::CreateTip("server_error_message_4402");
    ComBuyCountController::Create(KnapsackType::Diamond, prices, most, Bind<&TeamArenaItem::BuyCount>(this),
                                  bought);
}

void TeamArenaItem::BuyCount(int count) {
    // The arena may have closed while the dialog was open, so this is asked again.
    if (!Teams().IsTeamArenaOpen(playId_, true)) return;
    // The count on the item is refreshed by the callback and not right after the request.
    TeamChapterManager::BuyPvpCount(playId_, count, Bind<&TeamArenaItem::SetCount>(this));
}

void TeamArenaCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindButtons();
    threeItem->Init(PvpPlayId::TeamArena3V3, Bind<&TeamArenaCtrl::OnSelectItem>(this));
    fiveItem->Init(PvpPlayId::TeamArena5V5, Bind<&TeamArenaCtrl::OnSelectItem>(this));
    // The team buttons' object stays hidden until the player chooses an arena, because curPlayId_
    // is -1 until then.
    teamObj->SetActive(false);
    RequestRank();
}

void TeamArenaCtrl::BindButtons() {
    BindClick(creatTeamBtn, Bind<&TeamArenaCtrl::OnCreateTeam>(this));
    // The lambda reads curPlayId_ at the click, so one binding serves both arenas.
    BindClick(teamListBtn, Bind(this, [this] { Teams().showRooms(curPlayId_); }));
    BindClick(embattleBtn, Bind(this, [this] { TeamEmbattleController::Create(curPlayId_); }));
    BindClick(rankBtn, [] { TeamArenaRankCtrl::Create(RankType::TeamArenaRank); });
    // Passes on the rank from the last reply, or 0 if none has come yet.
    BindClick(rewardBtn,
              Bind(this, [this] { RankingReward::CreateByType(RankType::TeamArenaRank, rank_, 1, false); }));
    BindClick(storeBtn, [] {
        GotoFucManager::Instance().GotoFunctionOfId(WndType::BlackMark, {StoreTabId::ReputationShop});
    });
}

void TeamArenaCtrl::OnResume() {
    UIComponent::OnResume();
    RequestRank();
}

void TeamArenaCtrl::ShowData() {
    threeItem->SetCount();
    fiveItem->SetCount();
}

void TeamArenaCtrl::RequestRank() {
    // Asks for page 1 with a single row. The rows aren't used: OnRank reads the player's own rank
    // and score, which come in the same reply.
    RankManager::Instance().RequestComRankInfos(RankType::TeamArenaRank, 1, 1,
                                                Bind<&TeamArenaCtrl::OnRank>(this), nullptr);
}

void TeamArenaCtrl::OnRank(const JsonValue& reply) {
    constexpr int lastPlace = 9998;
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::RANK_);
    // A reply without data leaves the old rank and score on display.
    if (data.IsNull()) return;
    rank_ = data.Get("myRank").GetInt();
    // Places 1 to 9998 count as ranked; 0 or 9999 shows the text for no rank.
    const bool isRanked = rank_ >= 1 && rank_ <= lastPlace;
    rankValue->SetText(isRanked ? std::to_string(rank_) : LanguageTool::GetText("none_rank"));
    scoreValue->SetText(std::to_string(data.Get("myScore").GetLong()));
}

void TeamArenaCtrl::OnSelectItem(int playId) {
    // True just for the first choice, as curPlayId_ is never set back to -1. Later choices move
    // the mark and leave the objects alone.
    if (curPlayId_ < 0) {
        teamObj->SetActive(true);  // the object's tweens bring it in
        hintObj->SetActive(false);
    }
    curPlayId_ = playId;
    // The two conditions are opposites, so one item is marked and the other is not.
    threeItem->SelectItem(IsOfThree(playId));
    fiveItem->SelectItem(!IsOfThree(playId));
}

void TeamArenaCtrl::OnCreateTeam() {
    // The fights left are looked at only if the arena is open, so a closed arena stops the attempt
    // first.
    if (!Teams().IsTeamArenaOpen(curPlayId_, true) || !Teams().HasCount(curPlayId_, true)) return;
    TeamChapterManager::CreatePVPTeam(curPlayId_);
}

}  // namespace lordward
