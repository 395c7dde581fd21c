/*
 * Fills the members of PlayerSettings from the values table, one lookup by key for each, with
 * SettingValues doing the conversion from text. Most defaults written here repeat those of the
 * member declarations, so a changed default has to be changed in both places. Some settings behave
 * differently when their key is missing: the two agreement addresses and the scene music keep what
 * they have, while the number and list settings fall back to a default, 0 or an empty list.
 */
#include "config/settings/player_settings.h"

#include "base_entity.pb.h"
#include "config/settings/setting_values.h"

namespace lordward {

void PlayerSettings::Read(const SettingValues& values) {
    // The default counts only for a missing key. A text that is there but can't be read as a
    // number gives 0, not 30.
    autoRecoverSpeedInfo_10010 = values.GetGameIntByKey("autoRecoverSpeedInfo_10010", 30);
    changePlayerNameMoneyCost = values.GetGameIntByKey("changePlayerNameMoneyCost", 100);
    playerNameMaxLength = values.GetGameIntByKey("playerNameMaxLength", 14);
    playerNameMinLength = values.GetGameIntByKey("playerNameMinLength", 6);
    buyCoinCostParam1 = values.GetGameIntByKey("buyCoinCostParam1");
    buyCoinCostParam2 = values.GetGameIntByKey("buyCoinCostParam2");
    buyCoinRewardParam1 = values.GetGameIntByKey("buyCoinRewardParam1");
    buyCoinRewardParam3 = values.GetGameIntByKey("buyCoinRewardParam3");
    heartRate = values.GetGameIntByKey("heartRate", 30);
    socialShareState = values.GetGameIntByKey("socialShareState", 1);
    quorinSocialSwitch = values.GetGameIntByKey("quorinSocialSwitch");
    videoCoinNum = values.GetGameIntByKey("videoCoinNum");
    videoMaxNum = values.GetGameIntByKey("videoMaxNum");
    // Only a number above 0 turns this on; a missing key, a 0 and an unreadable text all give
    // false.
    videoA_dOpen = values.GetGameIntByKey("videoAdOpen") > 0;
    watchA_dCount1 = values.GetGameIntByKey("watchAdCount_1");
    watchA_dCount3 = values.GetGameIntByKey("watchAdCount_3");
    watchA_dCount7 = values.GetGameIntByKey("watchAdCount_7");
    watchA_dCount13 = values.GetGameIntByKey("watchAdCount_13");
    watchA_dCount101 = values.GetGameIntByKey("watchAdCount_101");
    watchA_dCount102 = values.GetGameIntByKey("watchAdCount_102");
    watchA_dCount103 = values.GetGameIntByKey("watchAdCount_103");
    watchA_dCount104 = values.GetGameIntByKey("watchAdCount_104");
    a_dSpeedupTime = values.GetGameIntByKey("adSpeedupTime");
    a_dVideoCdTime = values.GetGameIntByKey("adVideoCdTime");
    blueVipHeros = values.GetGameIntByKey("blueVipHeros");
    buyCoinRewardParam2 = values.GetGameFloatByKey("buyCoinRewardParam2");
    ordinaryQq = values.GetGameStringByKey("ordinaryQq");
    // The member's present value is its own default, so a table without the key leaves the address
    // alone, be it the built-in one or one from an earlier table.
    privacyPolicy = values.GetGameStringByKey("privacyPolicy", privacyPolicy);
    userAgreement = values.GetGameStringByKey("userAgreement", userAgreement);
    fanPageUrl = values.GetGameStringByKey("fanPageUrl");
    buyPpCost = values.GetGameIntArrayByKey("buyPpCost");
    buyGoldCost = values.GetGameIntArrayByKey("buyGoldCost");
    quorinSdkLevelDot = values.GetGameIntArrayByKey("quorinSdkLevelDot");
    // A table without this key empties the list, because the built-in picture numbers are not
    // passed as a default.
    loadingImage = values.GetGameIntArrayByKey("loadingImage");
    a_dReceiveCoinCount = values.GetGameIntArrayByKey("adReceiveCoinCount");
    // The cost and reward members are references, so the assignment replaces the content of the
    // list behind them, which the reader registered by SettingList fills as well.
    buyPpReward = values.GetGameCostList("buyPpReward");
    accountReward_1 = values.GetGameRewardList("accountReward_1");
    accountReward_2 = values.GetGameRewardList("accountReward_2");
    accountReward_3 = values.GetGameRewardList("accountReward_3");
    blueVipNewPlayerGift = values.GetGameRewardList("blueVipNewPlayerGift");
    superBlueVipDailyReward = values.GetGameRewardList("superBlueVipDailyReward");
    blueYearVipDailyReward = values.GetGameRewardList("blueYearVipDailyReward");
    hallNewPlayerGift = values.GetGameRewardList("hallNewPlayerGift");
    qqHallDailyReward = values.GetGameRewardList("qqHallDailyReward");
    accountReward_101 = values.GetGameRewardList("accountReward_101");
    accountReward_102 = values.GetGameRewardList("accountReward_102");
    accountReward_103 = values.GetGameRewardList("accountReward_103");
    // Without the key, the map from an earlier table stays. With it, the map is emptied first, so
    // that a scene which the new table no longer names loses its music.
    if (values.Has("sceneMusics")) {
        sceneMusicDic.clear();
        for (const auto& [scene, music] : values.GetDicByKey("sceneMusics").GetDictionary()) {
            sceneMusicDic[scene.GetString()] = music.GetString();
        }
    }
    guideChangeNameChoices = values.GetGameListArrayByKey("guideChangeNameChoices");
    guideChangeNameResult = values.GetGameListArrayByKey("guideChangeNameResult");
}

}  // namespace lordward
