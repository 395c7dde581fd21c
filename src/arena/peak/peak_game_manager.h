// The stages of the peak game, a season of battles between players: first the score phase, fought in the
// score arena, then the finals, a bracket that the servers play out among the best.
//
//     if (PeakGameManager::Instance().IsFinals()) ...
//
// The server tells each new stage, and onStage follows: windows that belong to the old one close.
#pragma once

#include <cstdint>
#include <string>

#include "engine/core/signal.h"
#include "foundation/base_manager.h"
#include "foundation/json_value.h"
#include "foundation/singleton_manager.h"

namespace lordward {

// Below the score phase there is no season. In the finals the number is that of the round being played.
struct PeakStage {
    enum : int { Score = 1, ThirdPlace = 7, Final = 8, LastOfFinals = 99 };
};

class PeakGameManager : public ISingletonManager<PeakGameManager>, public IBaseManager {
  public:
    void Init() override;
    void Clear() override;
    // From the login, or a message. What it leaves out stays.
    void SetState(const JsonValue& data);

    int gameState = 0;
    int betStatus = 0;                // the round that takes bets
    std::int64_t nextStateTime = -1;  // the end of the score phase
    int groupBattleCount = 0;         // with less than two groups' players there are only the kings
    bool isTipNoHide = false;         // don't ask again whether a team shall be hidden

    bool IsOn() const { return gameState >= PeakStage::Score; }
    bool IsFinals() const { return gameState > PeakStage::Score; }
    bool HasMasters() const;
    Signal<> onStage;

    // Whether it is now within "10:00-20:00", both ends included. A window that isn't told is always open.
    static bool Checkime(const std::string& range);

  private:
    static std::int64_t ConvertStringToTime(std::string_view time);
};

}  // namespace lordward
