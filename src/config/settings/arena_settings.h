/*
 * Declares the settings for the arenas, score matches and teams, each with its key and, for some,
 * a starting value. The fields can be used from construction on, and Read later puts the
 * configured values in their place. As the base is virtual, this group can be joined with others
 * in one class without a second SettingGroup.
 */
#pragma once

#include <string>
#include <vector>

#include "config/settings/setting_group.h"

namespace lordward {

// Arena, team arenas, score arena, peak game and teams.
struct ArenaSettings : virtual SettingGroup {
    SETTING(int, teamArena5v5FreeCount);
    SETTING(int, teamArena3v3FreeCount);
    // Written out because the key begins with a small t and the field with a capital one. The key
    // is spelled again in Read, so a new name has to go into both places.
    int TeamArena5v5OpenLevel = Setting("teamArena5v5OpenLevel", &TeamArena5v5OpenLevel);
    int TeamArena3v3OpenLevel = Setting("teamArena3v3OpenLevel", &TeamArena3v3OpenLevel);
    SETTING(int, numberOfArenaTeam, 22);  // a line-up holds fewer heroes
    SETTING(int, arenaRewardTime, 22);
    SETTING(int, starBuffShareCdTime);
    SETTING(int, maxBattleCountOfArena, 5);  // a day
    SETTING(int, buyArenaCount, 1);
    SETTING(int, arenaEnemyRefreshTime, 2);  // seconds
    SETTING(int, intarenaLogsShowCount, 20);
    SETTING(int, buyArenaCountMax, 20);  // a day
    SETTING(int, inviteToRoomCoolTime);
    SETTING(int, teamBattleAutoInviteLevelLimit);
    SETTING(int, teamBattleAutoInviteVipLimit);
    SETTING(int, autoBeginCountDown);
    SETTING(int, teamEmbattleTimeLimit);
    SETTING(int, teamBanHeroTimeLimit);
    SETTING(int, teamInvitationUpdateListCDTime);
    SETTING(int, summitScoreMatchDailyBuyCount);
    SETTING(int, scoreArenaShowRed, 1);  // tickets from which the red dot shows
    SETTING(int, scoreMatchOpen);
    SETTING(int, summitScoreMatchDailyFightCount);
    // Read passes the present value of this field and the next as the second argument, so this 3
    // is what it passes the first time.
    SETTING(int, summitScoreMatchRefreshCd, 3);  // seconds
    SETTING(int, summitScoreMatchFightCountTip,
            3);  // fights with one opponent after which the client asks first
    SETTING(float, teamChapterGamerAddRatio);
    SETTING(float, teamArena5v5GamerAddRatio);
    SETTING(float, teamArena3v3GamerAddRatio);
    SETTING(float, shareStarBuffExtraReward);
    SETTING(std::string, summitBetTimeRange);
    SETTING(std::string, summitEmbattleTimeRange);
    SETTING(std::string, summitBanHeroInvalidTimeRange);
    SETTING(std::vector<int>, teamArena5v5BattleCost);
    SETTING(std::vector<int>, teamArena3v3BattleCost);
    // The vector passes its own address before it is constructed. Setting may note the address but
    // must not look at the content yet.
    std::vector<int> TeamArena5v5SettleTime = Setting("teamArena5v5SettleTime", &TeamArena5v5SettleTime);
    std::vector<int> TeamArena3v3SettleTime = Setting("teamArena3v3SettleTime", &TeamArena3v3SettleTime);
    SETTING(std::vector<int>, buyArenaCountMoney);
    SETTING(std::vector<int>, summitBetNumRange);
    SETTING(std::vector<int>, teamListOption);
    SETTING_LIST(CostList, teamUnlockRobotCost);
    SETTING_LIST(CostList, scoreMatchFightCost);
    SETTING_LIST(CostList, summitScoreMatchBuyFightCountCost);
    SETTING_LIST(RewardList, teamArena3v3WinReward);
    SETTING_LIST(RewardList, teamArena5v5WinReward);
    // Read leaves this list and the next alone when their keys are absent.
    SETTING(std::vector<int>, teamArena3v3DoubleScoreTime);
    SETTING(std::vector<int>, teamArena5v5DoubleScoreTime);
};

}  // namespace lordward
