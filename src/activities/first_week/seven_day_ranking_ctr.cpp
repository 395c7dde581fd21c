/*
 * Fills a window with the players of one ranking and the player's own place. Create stores the
 * type before it calls Ask, since the request and the rows depend on it. The reply comes in one of
 * two shapes, depending on whether the ranking has ended, and each handler reduces it to a list of
 * players and an own place for Show. A reply without the expected data closes the window.
 */
#include "activities/activity_manager.h"
#include "activities/first_week/seven_rank_ctrl.h"
#include "config/language_tool.h"
#include "foundation/entries.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "net/codes/social.h"
#include "net/net_receive_manager.h"
#include "player/player_info.h"
#include "social/rank_manager.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(SevenDayRankingCtr);

void SevenDayRankingCtr::Create(int rankType) {
    auto* panel = UIComponent::Create<SevenDayRankingCtr>(PATH);
    panel->rankType_ = rankType;
    panel->title->SetText(LanguageTool::GetText(FormatText("seven_rank_{0}", rankType)));
    panel->valueText->SetText(LanguageTool::GetText(FormatText("seven_ranking_{0}", rankType)));
    panel->Ask();
}

void SevenDayRankingCtr::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&SevenDayRankingCtr::End>(this));
    BindClick(closeZone, Bind<&SevenDayRankingCtr::End>(this));
}

// The server keeps a ranking that has ended apart from the running ones.
void SevenDayRankingCtr::Ask() {
    const auto close = Bind<&SevenDayRankingCtr::End>(this);
    // The status comes from the data that the activity manager holds at this moment. A ranking it
    // knows nothing about reads as locked and so takes the same way as a running one.
    if (ActivityManager::Instance().GetSevenRankData(rankType_).Status == SevenRankData::END_STATUS) {
        return lordward::Ask(NetProtocol::GET_SEVEN_RANK, {{"rankType", rankType_}},
                             Bind<&SevenDayRankingCtr::OnEnded>(this), close);
    }
    RankManager::Instance().RequestComRankInfos(rankType_, 1, 50, Bind<&SevenDayRankingCtr::OnRunning>(this),
                                                close);
}

void SevenDayRankingCtr::OnEnded(const JsonValue& reply) {
    const JsonValue entry = NetReceiveManager::ExtractCommand(NetCall::SEVEN_RANKING_DATA, reply);
    if (entry.IsNull()) return End();
    // Only the players are read from this reply; the own place comes from the data already held
    // for the ranking.
    Show(entry.Get("data"), ActivityManager::Instance().GetSevenRankData(rankType_).MyRank);
}

void SevenDayRankingCtr::OnRunning(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::RANK_);
    if (data.IsNull()) return End();
    Show(data.Get("rankInfo"), data.Get("myRank").GetInt());
}

void SevenDayRankingCtr::Show(const JsonValue& players, int myRank) {
    // Built only to use the same test for being ranked as the other window: a place of 57 is shown
    // as a number, -1 as the text for no rank.
    const SevenRankData own{rankType_, myRank};
    rankValue->SetText(own.IsRanked() ? std::to_string(myRank) : LanguageTool::GetText("operate_not_rank"));
    std::vector<ArenaRankData> rows;
    ForEachEntry(players, [&](const JsonValue& json) {
        ArenaRankData& player = rows.emplace_back();
        player.Init(json);
        player.RankType = rankType_;
        if (rankType_ == RankType::ArenaRank) player.Value = player.Rank;  // ranked by place
    });
    FillCells(list, arenaRankItem, rows, [](RankItemCtrl& row, const ArenaRankData& player) {
        row.Init(player);
        row.ItemDel = [](RankItemCtrl* tapped) { tapped->ShowPlayer(); };
        if (player.GpId == PlayerInfo::Instance().GpId) row.Owner()->Get<Sprite>()->SetSprite("row_chosen");
    });
}

}  // namespace lordward
