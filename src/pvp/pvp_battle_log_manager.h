// The door to the battles between players: their plays, the player's line-ups, and the battle that the server
// has sent last.
//
// A feature asks the server for a battle, and the reply brings it (push 50800): the manager computes,
// reports and shows the battle, and BATTLE_FINISH_ENTER tells that the player has left its result. A recorded
// battle (50901) is only shown.
#pragma once

#include <memory>

#include "foundation/base_manager.h"
#include "foundation/json_value.h"
#include "foundation/singleton_manager.h"
#include "pvp/pvp_line_ups.h"
#include "pvp/pvp_plays.h"
#include "pvp/simulation/battle_record.h"

namespace lordward {

struct PvpField;

class PvpBattleLogManager : public ISingletonManager<PvpBattleLogManager>,
                            public IBaseManager,
                            public PvpPlays,
                            public PvpLineUps {
  public:
    void Init() override;
    void Clear() override;

    void OnPvpBattleInfo(const JsonValue& push);

    // Raises an error when there is no battle.
    bool HasBattle() const { return info_ != nullptr; }
    const PvpBattleInfo& GetPvpBattleInfo() const;
    const PvpBattleFunctionEntity& GetPlay() const { return *GetPvpBattleInfo().play; }
    // The record of the battle, once it is computed.
    const std::shared_ptr<const PvpBattleRecord>& GetRecord() const;

    // Computes the battle, and tells the server how it ended unless it is only watched.
    void Compute(const PvpField& field);

    // Whether the player is on this side; in a guild war, the player's guild.
    bool IsPlayerIn(const PvpBattleCampInfo& camp) const;
    // Once the end of the battle was shown, it is only watched.
    void SetWatched() { info_->isVideo = true; }
    void ShowBattleResult();

    // The rewards of the battle; no value for none.
    JsonValue GetResultReward() const;
    std::int64_t GetPlayerDamage(const std::string& gpId) const;
    void ClearBattleResultReward();

  private:
    void AddResultReward(const JsonValue& push);
    bool GetResult() const;
    void Submit();
    void OnSubmitSuccess(const JsonValue& reply);
    void OnSubmitFail(const JsonValue& reply);
    void ShowFailure();

    std::unique_ptr<PvpBattleInfo> info_;
    std::shared_ptr<const PvpBattleRecord> record_;
    bool hasWon_ = false;                       // whether the player has won; the server has the last word
    std::map<std::string, JsonValue> rewards_;  // by battle id
    JsonValue replyReward_ = nullptr;           // the rewards that came with the server's verdict
    int failure_ = 0;                           // a server status that the main screen still has to show
};

}  // namespace lordward
