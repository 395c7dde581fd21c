// The stages of the peak game, a season of battles between players: first the score phase, fought in the
// score arena, then the finals, a bracket of the best players, whose matches the servers compute.
//
//     if (PeakGameManager::Instance().IsFinals()) ...
//
// The server announces each new stage, and onStage is fired: windows of the old stage close.
#pragma once

#include <cstdint>
#include <string>

#include "engine/core/signal.h"
#include "foundation/base_manager.h"
#include "foundation/json_value.h"
#include "foundation/singleton_manager.h"

namespace lordward {

// Numbers below the score phase mean that there is no season. In the finals the number is that of the present
// round.
struct PeakStage {
    enum : int { Score = 1, ThirdPlace = 7, Final = 8, LastOfFinals = 99 };
};

class PeakGameManager : public ISingletonManager<PeakGameManager>, public IBaseManager {
  public:
    void Init() override;
    void Clear() override;
    // Reads the login data or a push; missing fields keep their values.
    void SetState(const JsonValue& data);

    int gameState = 0;
    int betStatus = 0;                // the round on which players can bet
    std::int64_t nextStateTime = -1;  // when the score phase ends
    int groupBattleCount = 0;         // players in the finals; too few for two groups: only kings
    bool isTipNoHide = false;         // the player isn't asked again whether to hide a team

    bool IsOn() const { return gameState >= PeakStage::Score; }
    bool IsFinals() const { return gameState > PeakStage::Score; }
    bool HasMasters() const;
    Signal<> onStage;

    // Whether it is now within "10:00-20:00", both ends included. An empty range always holds.
    static bool Checkime(const std::string& range);

  private:
    static std::int64_t ConvertStringToTime(std::string_view time);
};

}  // namespace lordward
