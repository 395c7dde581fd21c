#include "bosses/world/world_boss_red_bag_info.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "foundation/time_utility.h"
#include "items/knapsack_type.h"
#include "net/game_manager.h"
#include "player/player_info.h"

namespace lordward {

WorldBossRedBagInfo::WorldBossRedBagInfo(const JsonValue& json)
    : id(json.Get("id").GetString()),
      authorName(PlayerText(json.Get("authorName"))),
      createTime(json.Get("createTime").GetLong()),
      expiredTime(json.Get("expiredTime").GetLong()),
      maxCount(json.Get("maxCount").GetInt()),
      recvCount(json.Get("recvCount").GetInt()),
      isOpen(json.Get("status").GetInt() == 1) {}

bool WorldBossRedBagInfo::IsTimeOut() const {
    return GameManager::Instance().GetCurrentTime() >= expiredTime;
}

std::string WorldBossRedBagInfo::GetDisTime() const {
    const std::int64_t left = expiredTime - GameManager::Instance().GetCurrentTime();
    return TimeUtility::ConvertTimeFromTimeSpan(std::max<std::int64_t>(left, 0));
}

WorldBossLookRedBagInfo::WorldBossLookRedBagInfo(const JsonValue& json)
    : WorldBossRedBagInfo(json),
      authorIcon(json.Get("authorIcon").GetInt()),
      lootAllTime(json.Get("lootAllTime").GetLong()) {
    ForEachEntry(json.Get("log"), [this](const JsonValue& share) {
        logList.push_back({share.Get("gpId").GetString(), PlayerText(share.Get("gpName")),
                           share.Get("icon").GetInt(), share.Get("opTime").GetLong(),
                           ReadRewards(share.Get("rewardInfo"))});
    });
}

std::int64_t WorldBossLookRedBagInfo::MyDiamonds() const {
    std::int64_t diamonds = 0;
    for (const auto& share : logList) {
        if (share.gpId != PlayerInfo::Instance().GpId) continue;
        for (const Reward& reward : share.rewardList) {
            if (reward.type == KnapsackType::Diamond) diamonds = reward.num;
        }
    }
    return diamonds;
}

std::string WorldBossLookRedBagInfo::StateText() const {
    if (lootAllTime == 0) return LanguageTool::GetText("world_boss_red_bag_unopen", recvCount, maxCount);
    return LanguageTool::GetText("world_boss_red_bag_over", maxCount,
                                 TimeUtility::GetTimeHMS(lootAllTime - createTime));
}

}  // namespace lordward
