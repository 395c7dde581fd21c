/*
 * Copies the values for the arenas, score matches and teams from a SettingValues into the fields
 * of ArenaSettings. Each line pairs a key with a field, and the getter's name tells the form of
 * the value: number, text, array, cost or reward. Apart from the two lists of double score times,
 * the fields are assigned on every Read, so what they held before is replaced.
 */
#include "config/settings/arena_settings.h"

#include "base_entity.pb.h"
#include "config/settings/setting_values.h"

namespace lordward {

void ArenaSettings::Read(const SettingValues& values) {
    teamArena5v5FreeCount = values.GetGameIntByKey("teamArena5v5FreeCount");
    teamArena3v3FreeCount = values.GetGameIntByKey("teamArena3v3FreeCount");
    // The key starts with a small letter and the field with a capital. The same holds for the
    // settle times below, so a search for the one in exact case misses the other.
    TeamArena5v5OpenLevel = values.GetGameIntByKey("teamArena5v5OpenLevel");
    TeamArena3v3OpenLevel = values.GetGameIntByKey("teamArena3v3OpenLevel");
    // The second argument repeats the starting value from the header, 22 in both places. A change
    // to one needs the same change in the other.
    numberOfArenaTeam = values.GetGameIntByKey("numberOfArenaTeam", 22);
    arenaRewardTime = values.GetGameIntByKey("arenaRewardTime", 22);
    starBuffShareCdTime = values.GetGameIntByKey("starBuffShareCdTime");
    maxBattleCountOfArena = values.GetGameIntByKey("maxBattleCountOfArena", 5);
    buyArenaCount = values.GetGameIntByKey("buyArenaCount", 1);
    arenaEnemyRefreshTime = values.GetGameIntByKey("arenaEnemyRefreshTime", 2);
    intarenaLogsShowCount = values.GetGameIntByKey("intarenaLogsShowCount", 20);
    buyArenaCountMax = values.GetGameIntByKey("buyArenaCountMax", 20);
    inviteToRoomCoolTime = values.GetGameIntByKey("inviteToRoomCoolTime");
    teamBattleAutoInviteLevelLimit = values.GetGameIntByKey("teamBattleAutoInviteLevelLimit");
    teamBattleAutoInviteVipLimit = values.GetGameIntByKey("teamBattleAutoInviteVipLimit");
    autoBeginCountDown = values.GetGameIntByKey("autoBeginCountDown");
    teamEmbattleTimeLimit = values.GetGameIntByKey("teamEmbattleTimeLimit");
    teamBanHeroTimeLimit = values.GetGameIntByKey("teamBanHeroTimeLimit");
    teamInvitationUpdateListCDTime = values.GetGameIntByKey("teamInvitationUpdateListCDTime");
    summitScoreMatchDailyBuyCount = values.GetGameIntByKey("summitScoreMatchDailyBuyCount");
    scoreArenaShowRed = values.GetGameIntByKey("scoreArenaShowRed", 1);
    scoreMatchOpen = values.GetGameIntByKey("scoreMatchOpen");
    summitScoreMatchDailyFightCount = values.GetGameIntByKey("summitScoreMatchDailyFightCount");
    // The field's present value is passed, not a fixed 3. If an earlier Read has set it to 5, then
    // 5 is passed here, while maxBattleCountOfArena above passes its 5 every time.
    summitScoreMatchRefreshCd =
        values.GetGameIntByKey("summitScoreMatchRefreshCd", summitScoreMatchRefreshCd);
    summitScoreMatchFightCountTip =
        values.GetGameIntByKey("summitScoreMatchFightCountTip", summitScoreMatchFightCountTip);
    teamChapterGamerAddRatio = values.GetGameFloatByKey("teamChapterGamerAddRatio");
    teamArena5v5GamerAddRatio = values.GetGameFloatByKey("teamArena5v5GamerAddRatio");
    teamArena3v3GamerAddRatio = values.GetGameFloatByKey("teamArena3v3GamerAddRatio");
    shareStarBuffExtraReward = values.GetGameFloatByKey("shareStarBuffExtraReward");
    // The time ranges are stored as plain strings. Nothing here splits or checks them, so a badly
    // written range isn't noticed until something uses it.
    summitBetTimeRange = values.GetGameStringByKey("summitBetTimeRange");
    summitEmbattleTimeRange = values.GetGameStringByKey("summitEmbattleTimeRange");
    summitBanHeroInvalidTimeRange = values.GetGameStringByKey("summitBanHeroInvalidTimeRange");
    // The length of an array isn't checked here, so code that picks an element by its place has to
    // check the size itself.
    teamArena5v5BattleCost = values.GetGameIntArrayByKey("teamArena5v5BattleCost");
    teamArena3v3BattleCost = values.GetGameIntArrayByKey("teamArena3v3BattleCost");
    TeamArena5v5SettleTime = values.GetGameIntArrayByKey("teamArena5v5SettleTime");
    TeamArena3v3SettleTime = values.GetGameIntArrayByKey("teamArena3v3SettleTime");
    buyArenaCountMoney = values.GetGameIntArrayByKey("buyArenaCountMoney");
    summitBetNumRange = values.GetGameIntArrayByKey("summitBetNumRange");
    teamListOption = values.GetGameIntArrayByKey("teamListOption");
    teamUnlockRobotCost = values.GetGameCostList("teamUnlockRobotCost");
    scoreMatchFightCost = values.GetGameCostList("scoreMatchFightCost");
    summitScoreMatchBuyFightCountCost = values.GetGameCostList("summitScoreMatchBuyFightCountCost");
    teamArena3v3WinReward = values.GetGameRewardList("teamArena3v3WinReward");
    teamArena5v5WinReward = values.GetGameRewardList("teamArena5v5WinReward");
    // Without the key the list keeps its earlier content, whereas the lines above assign whatever
    // the getter returns. Times from a first Read therefore survive a second one that lacks the
    // key.
    if (values.Has("teamArena3v3DoubleScoreTime")) {
        teamArena3v3DoubleScoreTime = values.GetGameIntArrayByKey("teamArena3v3DoubleScoreTime");
    }
    // Checked apart from the 3v3 times, so either list can be replaced while the other stays.
    if (values.Has("teamArena5v5DoubleScoreTime")) {
        teamArena5v5DoubleScoreTime = values.GetGameIntArrayByKey("teamArena5v5DoubleScoreTime");
    }
}

}  // namespace lordward
