#pragma once

#include <string>
#include <vector>

#include "config/value_lists.h"

namespace lordward {

class SettingValues;

// Arena, team arenas, score arena, peak game and teams.
struct ArenaSettings {
    int teamArena5v5FreeCount = 0;
    int teamArena3v3FreeCount = 0;
    int TeamArena5v5OpenLevel = 0;
    int TeamArena3v3OpenLevel = 0;
    int numberOfArenaTeam = 0;  // a line-up holds fewer heroes
    int arenaRewardTime = 0;
    int starBuffShareCdTime = 0;
    int maxBattleCountOfArena = 0;  // a day
    int buyArenaCount = 0;
    int arenaEnemyRefreshTime = 0;  // seconds
    int intarenaLogsShowCount = 0;
    int buyArenaCountMax = 0;  // a day
    int inviteToRoomCoolTime = 0;
    int teamBattleAutoInviteLevelLimit = 0;
    int teamBattleAutoInviteVipLimit = 0;
    int autoBeginCountDown = 0;
    int teamEmbattleTimeLimit = 0;
    int teamBanHeroTimeLimit = 0;
    int teamInvitationUpdateListCDTime = 0;
    int summitScoreMatchDailyBuyCount = 0;
    int scoreArenaShowRed = 0;  // tickets from which the red dot shows
    int scoreMatchOpen = 0;
    int summitScoreMatchDailyFightCount = 0;
    int summitScoreMatchRefreshCd = 3;      // seconds
    int summitScoreMatchFightCountTip = 3;  // fights with one opponent after which the client asks first
    float teamChapterGamerAddRatio = 0;
    float teamArena5v5GamerAddRatio = 0;
    float teamArena3v3GamerAddRatio = 0;
    float shareStarBuffExtraReward = 0;
    std::string summitBetTimeRange;
    std::string summitEmbattleTimeRange;
    std::string summitBanHeroInvalidTimeRange;
    std::vector<int> teamArena5v5BattleCost;
    std::vector<int> teamArena3v3BattleCost;
    std::vector<int> TeamArena5v5SettleTime;
    std::vector<int> TeamArena3v3SettleTime;
    std::vector<int> buyArenaCountMoney;
    std::vector<int> summitBetNumRange;
    std::vector<int> teamListOption;
    CostList& teamUnlockRobotCost = NewList<CostList>();
    CostList& scoreMatchFightCost = NewList<CostList>();
    CostList& summitScoreMatchBuyFightCountCost = NewList<CostList>();
    RewardList& teamArena3v3WinReward = NewList<RewardList>();
    RewardList& teamArena5v5WinReward = NewList<RewardList>();
    std::vector<int> teamArena3v3DoubleScoreTime;
    std::vector<int> teamArena5v5DoubleScoreTime;

  protected:
    void Read(const SettingValues& values);
};

}  // namespace lordward
