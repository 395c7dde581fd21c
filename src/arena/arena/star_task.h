#pragma once

#include <cstdint>
#include <map>
#include <optional>

#include "arena/arena/stars_buff_info.h"
#include "engine/core/signal.h"

class StarBuffEntity;

namespace lordward {

// The player's star task, and the players who ask to share it. Each change fires STARS_UPDATE.
class StarTask {
  public:
    // None until the server has sent a task.
    std::optional<StarsBuffInfo> starsBuffInfo;
    // `json`: the task itself, or a push with it.
    void UpdateStarBuff(const JsonValue& json);

    bool IsStarsShare() const { return starsBuffInfo && starsBuffInfo->IsShare(); }
    bool IsStarRewardRed() const { return starsBuffInfo && starsBuffInfo->CanGetReward(); }
    int GetCurCamp() const { return starsBuffInfo ? starsBuffInfo->camp : -1; }
    const StarBuffEntity* GetStarBuff(int camp, int quality) const;
    const StarBuffEntity* GetCurStarBuff() const { return starsBuffInfo ? starsBuffInfo->config : nullptr; }

    // When the task can be offered to everybody again, on the server's clock.
    std::int64_t nextShareTime = 0;
    void SetLastShareTime(std::int64_t time);

    // A player asks to share the task. During a battle the list of applicants doesn't open; the arena calls
    // this again after the battle, with `isReve` false.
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
