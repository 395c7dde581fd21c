// The rankings that the server keeps, page by page, and the praise that the player gives to the players in
// them.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/value_lists.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

class RankRewardEntity;

namespace lordward {

struct ArenaRankData;

struct RankType {
    enum Id : int {
        BattleSwordRank = 1,
        LevelRank = 2,
        ArenaRank = 3,
        Reincarnation = 4,
        TowerOfIllusionsRank = 5,
        MirrorRank = 6,
        SingleHeroBattleSword = 7,
        WorldBossHurtRank = 10,
        WorldBossHelpRank = 11,
        AchieveRank = 12,
        ReincarnationHigh = 13,
        TeamArenaRank = 14,
        StoryStarRank = 15,
        HeroTrialGroupRank = 16,
        HeroTrialSeasonRank = 17,
        ScoreArenaRank = 18,
        OutKingGameRank = 19,
        OutMasterGameRank = 20,
        CampTrial = 21,
        PrayCall = 22,
        Grade = 23,
        MainHero = 24,
        StarCoin = 25,
        AvalonCode = 26,
        Artifact = 27,
        SocietyRank = 100,
        historyTopRank = 101,
    };
};

// The name and icon that a score has in its ranking, such as a division.
struct RankTitle {
    std::string icon = "null";
    std::string name;
};

class RankManager : public ISingletonManager<RankManager>, public IBaseManager {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    void Init() override;
    void Clear() override;
    // The player's praise of today: a list of {"rankType", "count"}.
    void UpdatePraise(const JsonValue& json);

    // A score of the tower holds the highest storey and, below this, the stars won on the way.
    static constexpr int storey = 10000;

    // Asks for a page of a ranking; pages begin with 1. A ranking has 50 places: behind them this returns
    // false, and sends no request.
    bool RequestComRankInfos(int rankType, int page, int pageNum, NetDelegate success,
                             NetDelegate fail) const;
    // Praises a player, once a day in each ranking.
    void OnPraise(int rankType, const std::string& targetId, NetDelegate success, NetDelegate fail) const;

    // The rewards of a ranking: the bands of places, best first; and the rewards of one place.
    const std::vector<const RankRewardEntity*>& GetRankRewardListByType(int rankType) const;
    const RewardList& GetRankReward(int rankType, int rank) const;

    // In the cloister's ranking, the round that a player is in now; elsewhere empty.
    static std::string RoundText(const ArenaRankData& player);
    // A score as the player reads it.
    static std::string ScoreText(int rankType, std::int64_t score);

    // Each ranked feature sets the titles of its scores.
    static void SetTitles(int rankType, RankTitle (*titleOf)(std::int64_t score));
    static RankTitle TitleOf(int rankType, std::int64_t score);

    bool GetPraiseRed(int rankType) const;
    bool GetRed() const;

  private:
    std::map<int, int> dailyPraiseRankInfo_;
    std::map<int, std::vector<const RankRewardEntity*>> rewards_;
};

}  // namespace lordward
