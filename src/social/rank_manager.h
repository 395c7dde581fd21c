// The rankings that the server keeps, page by page, and the praise that the player gives to those who stand
// there.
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

// What a score is called in its ranking, such as a division.
struct RankTitle {
    std::string icon = "null";
    std::string name;
};

class RankManager : public ISingletonManager<RankManager>, public IBaseManager {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    void Init() override;
    void Clear() override;
    // What the player has praised today: a list of {"rankType", "count"}.
    void UpdatePraise(const JsonValue& json);

    // A score of the tower holds the highest storey and, below this, the stars won on the way.
    static constexpr int storey = 10000;

    // Pages begin with 1. Rankings end after 50 places: false, and no request, beyond them.
    bool RequestComRankInfos(int rankType, int page, int pageNum, NetDelegate success,
                             NetDelegate fail) const;
    // Once a day in each ranking.
    void OnPraise(int rankType, const std::string& targetId, NetDelegate success, NetDelegate fail) const;

    // What the places of a ranking bring: the bands of places, best first; and what one place brings.
    const std::vector<const RankRewardEntity*>& GetRankRewardListByType(int rankType) const;
    const RewardList& GetRankReward(int rankType, int rank) const;

    // In the cloister's ranking, which round somebody is in now; elsewhere empty.
    static std::string RoundText(const ArenaRankData& player);
    // What a ranking goes by, as the player reads it.
    static std::string ScoreText(int rankType, std::int64_t score);

    // The features that are ranked tell the titles of their scores.
    static void SetTitles(int rankType, RankTitle (*titleOf)(std::int64_t score));
    static RankTitle TitleOf(int rankType, std::int64_t score);

    bool GetPraiseRed(int rankType) const;
    bool GetRed() const;

  private:
    std::map<int, int> dailyPraiseRankInfo_;
    std::map<int, std::vector<const RankRewardEntity*>> rewards_;
};

}  // namespace lordward
