#include "social/rank_manager.h"

#include <algorithm>

#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "net/ask.h"
#include "net/net_protocol.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

void RankManager::UpdatePraise(const JsonValue& json) {
    ForEachEntry(json, [&](const JsonValue& entry) {
        dailyPraiseRankInfo_[entry.Get("rankType").GetInt()] = entry.Get("count").GetInt();
    });
}

bool RankManager::RequestComRankInfos(int rankType, int page, int pageNum, NetDelegate success,
                                      NetDelegate fail) const {
    constexpr int lastPlace = 50;
    if (page * pageNum > lastPlace) return false;
    Ask(NetProtocol::GET_COMMON_RANK_INFO, {{"rankType", rankType}, {"page", page}, {"pageNum", pageNum}},
        std::move(success), std::move(fail));
    return true;
}

void RankManager::OnPraise(int rankType, const std::string& targetId, NetDelegate success,
                           NetDelegate fail) const {
    const int* given = Find(dailyPraiseRankInfo_, rankType);
    if (given && *given > 0) return (void)WeakTipCtrl::CreateTip("NO_PRAISE_COUNT");
    Ask(NetProtocol::ON_PRAISE, {{"rankType", rankType}, {"targetId", targetId}}, std::move(success),
        std::move(fail));
}

bool RankManager::GetPraiseRed(int rankType) const {
    const int* given = Find(dailyPraiseRankInfo_, rankType);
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
