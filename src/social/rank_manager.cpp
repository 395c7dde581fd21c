/*
 * Keeps today's praise counts and the reward bands, both keyed by ranking type, and sends the
 * requests for ranking pages and for praise. Init fills the bands from the config table,
 * UpdatePraise fills the counts from server data, and the red dots and the check before praising
 * read those counts. Replies go to the caller's delegates, so no ranking page is stored here. The
 * functions that turn scores into titles sit in a table of their own, which Clear leaves alone.
 */
#include "social/rank_manager.h"

#include <algorithm>

#include "config/language_tool.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "foundation/make_manager.h"
#include "foundation/text_format.h"
#include "game_config_rank_reward.pb.h"
#include "net/ask.h"
#include "net/codes/social.h"
#include "social/arena_rank_data.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<RankManager>;

namespace {

// A static inside a function is built on first use, so SetTitles works even while the globals of
// other files are still being initialised.
std::map<int, RankTitle (*)(std::int64_t)>& Titles() {
    static std::map<int, RankTitle (*)(std::int64_t)> titles;
    return titles;
}

}  // namespace

void RankManager::SetTitles(int rankType, RankTitle (*titleOf)(std::int64_t score)) {
    Titles()[rankType] = titleOf;
}

RankTitle RankManager::TitleOf(int rankType, std::int64_t score) {
    const auto* titleOf = Find(Titles(), rankType);
    // Without a function for this ranking the name stays empty, which callers read as "no title".
    return titleOf ? (*titleOf)(score) : RankTitle();
}

void RankManager::Init() {
    // The loop appends, so a second Init would otherwise list the bands twice. This drops the
    // praise counts too, so UpdatePraise has to come after Init.
    Clear();
    for (const RankRewardEntity& row : LoadTable<GameConfigRankReward>().root()) {
        // These pointers are borrowed: the table's rows must live as long as rewards_ holds them.
        rewards_[row.Type()].push_back(&row);
    }
}

void RankManager::Clear() {
    dailyPraiseRankInfo_.clear();
    rewards_.clear();
}

void RankManager::UpdatePraise(const JsonValue& json) {
    ForEachEntry(json, [&](const JsonValue& entry) {
        dailyPraiseRankInfo_[entry.Get("rankType").GetInt()] = entry.Get("count").GetInt();
    });
}

bool RankManager::RequestComRankInfos(int rankType, int page, int pageNum, NetDelegate success,
                                      NetDelegate fail) const {
    constexpr int lastPlace = 50;
    // Compares the last place of the page: with 10 rows, page 5 ends at 50 and is sent, while page
    // 6 would end at 60 and is refused. Neither delegate runs then.
    if (page * pageNum > lastPlace) return false;
    Ask(NetProtocol::GET_COMMON_RANK_INFO, {{"rankType", rankType}, {"page", page}, {"pageNum", pageNum}},
        std::move(success), std::move(fail));
    return true;
}

void RankManager::OnPraise(int rankType, const std::string& targetId, NetDelegate success,
                           NetDelegate fail) const {
    const int* given = Find(dailyPraiseRankInfo_, rankType);
    // With a count above 0 the player gets a tip and neither delegate runs. A ranking without a
    // count still goes to the server.
    if (given && *given > 0) return (void)WeakTipCtrl::CreateTip("NO_PRAISE_COUNT");
    Ask(NetProtocol::ON_PRAISE, {{"rankType", rankType}, {"targetId", targetId}}, std::move(success),
        std::move(fail));
}

const std::vector<const RankRewardEntity*>& RankManager::GetRankRewardListByType(int rankType) const {
    static const std::vector<const RankRewardEntity*> none;
    auto* rows = Find(rewards_, rankType);
    return rows ? *rows : none;
}

const RewardList& RankManager::GetRankReward(int rankType, int rank) const {
    for (const RankRewardEntity* band : GetRankRewardListByType(rankType)) {
        if (band->RankStart() <= rank && rank <= band->RankEnd()) return band->RewardInfo();
    }
    // The default instance lives as long as the program, so the returned reference stays valid for
    // a place outside the bands.
    return RankRewardEntity::default_instance().RewardInfo();
}

std::string RankManager::ScoreText(int rankType, std::int64_t score) {
    if (rankType != RankType::TowerOfIllusionsRank) return std::to_string(score);
    // 1230045 becomes "123 ★45".
    return FormatText("{0} ★{1}", score / storey, score % storey);
}

std::string RankManager::RoundText(const ArenaRankData& player) {
    if (player.RankType != RankType::ReincarnationHigh) return "";
    return FormatText("{0}: {1}", LanguageTool::GetText("cur_round_num"), player.currRank);
}

bool RankManager::GetPraiseRed(int rankType) const {
    const int* given = Find(dailyPraiseRankInfo_, rankType);
    // A missing count gives no dot; it has to be present and 0. The guild ranking also waits until
    // the player's level opens guilds.
    return given && *given == 0 &&
           (rankType != RankType::SocietyRank ||
            GotoFucManager::Instance().IsLevelFull(WndType::Guild, false));
}

bool RankManager::GetRed() const {
    return GotoFucManager::Instance().IsLevelFull(WndType::Rank, false) &&
           std::ranges::any_of(dailyPraiseRankInfo_,
                               [this](const auto& entry) { return GetPraiseRed(entry.first); });
}

}  // namespace lordward
