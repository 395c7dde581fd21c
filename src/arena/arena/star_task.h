#pragma once

#include <cstdint>
#include <map>
#include <optional>

#include "arena/arena/stars_buff_info.h"
#include "engine/core/signal.h"

class StarBuffEntity;

namespace lordward {

// The player's star task, and those who ask to share it. Each change fires STARS_UPDATE.
class StarTask {
  public:
    // None before the server has told one.
    std::optional<StarsBuffInfo> starsBuffInfo;
    // The task itself, or a push with it.
    void UpdateStarBuff(const JsonValue& json);

    bool IsStarsShare() const { return starsBuffInfo && starsBuffInfo->IsShare(); }
    bool IsStarRewardRed() const { return starsBuffInfo && starsBuffInfo->CanGetReward(); }
    int GetCurCamp() const { return starsBuffInfo ? starsBuffInfo->camp : -1; }
    const StarBuffEntity* GetStarBuff(int camp, int quality) const;
    const StarBuffEntity* GetCurStarBuff() const { return starsBuffInfo ? starsBuffInfo->config : nullptr; }

    // On the server's clock: when the task can be offered to all again.
    std::int64_t nextShareTime = 0;
    void SetLastShareTime(std::int64_t time);

    // Somebody asks to share it. During a battle he has to wait: the arena calls again, without a new one,
    // once that is over.
    void RecvStarShareTask(bool isReve);
    bool hasStarsShareApply = false;
    Signal<> showApplicants;

  protected:
    void LoadStarTables();
    void ClearStarTask();

  private:
    std::map<int, std::map<int, const StarBuffEntity*>> starBuffDic_;  // by camp and quality
};

}  // namespace lordward
