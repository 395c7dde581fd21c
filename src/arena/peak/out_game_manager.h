// The finals of the peak game: a knockout among the best of all servers, in two groups, the kings and the
// masters. The servers compute the matches; the player looks on, bets, sets his line-up and bans a hero of
// his opponent.
//
// Each request hands its result to its callback; the manager keeps only what several windows need.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "arena/peak/out_game_match.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

class PeakBetRecordDatas;

namespace lordward {

class OutGameManager : public ISingletonManager<OutGameManager>, public IBaseManager {
  public:
    using VoidDelegate = SystemDelegate::VoidDelegate;

    void Init() override { Clear(); }
    void Clear() override;

    bool isKingGame = false;  // the group that the player looked at last
    int myTeamId = 0;         // the player's own match; 0: none, or not known yet
    std::string myGroupName;  // "king" or "master"; empty for a player who isn't in the finals
    static const char* GroupName(bool isKing) { return isKing ? "king" : "master"; }

    void LoadMyGroupName(VoidDelegate success);
    void LoadOutGameInfo(bool isKing, SystemDelegate::Callback<const OutGameBracket&> success);
    // Does nothing for match 0.
    void LoadMatchGameInfo(const OutGameMatchId& match,
                           SystemDelegate::Callback<const OutGameMatch&> success);
    // Hero 0 lifts the ban.
    void BanHero(int heroId, SystemDelegate::IntDelegate success);
    static void WatchFight(std::int64_t logId);

    // Bets on one of the match's two players. The callback gets the match with the new bet.
    void Bet(const OutGameMatchId& id, const OutGameMatch& match, const std::string& targetGpId, int betNum,
             SystemDelegate::Callback<const OutGameMatch&> success);
    // The last bets, newest first. They are read once the player is logged in.
    void ReadLogFromFile();
    void LoadBetHistory(VoidDelegate success);
    const PeakBetRecordDatas& GetBetRecordDatas() const;

    // The champion of this season, once there is one, and the champions of earlier seasons, the last one
    // first.
    std::optional<OverLord> curOverLordInfo;
    std::vector<OverLord> histioryOverLordInfo;
    void LoadOverLordInfo(VoidDelegate success);
    void LoadOverLordReward(OverLord::Reward reward, const std::string& id, bool isHistory,
                            VoidDelegate success);

  private:
    void WriteBet(const OutGameMatchId& id, const OutGameMatch& match, const std::string& targetGpId,
                  int betNum);

    std::shared_ptr<PeakBetRecordDatas> betRecordDatas_;
};

}  // namespace lordward
