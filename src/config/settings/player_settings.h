/*
 * Declares settings whose initializers do two things at once: they give the member its starting
 * value and register a reader for its key in the SettingGroup base. ReadSettings later runs those
 * readers against a values table. The readers keep the addresses of the members, so an object has
 * to stay where it was built. The base is virtual, so a class that joins several groups has one
 * common list of readers.
 */
#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/settings/setting_group.h"

namespace lordward {

// Player, connection, advertisements and publishing editions.
struct PlayerSettings : virtual SettingGroup {
    // The macro makes the key out of the member's name, so renaming a member also changes the key
    // that is looked up.
    SETTING(int, autoRecoverSpeedInfo_10010, 30);  // seconds for one point of stamina
    SETTING(int, changePlayerNameMoneyCost, 100);  // diamonds
    SETTING(int, playerNameMaxLength, 14);
    SETTING(int, playerNameMinLength, 6);
    SETTING(int, buyCoinCostParam1);
    SETTING(int, buyCoinCostParam2);
    SETTING(int, buyCoinRewardParam1);
    SETTING(int, buyCoinRewardParam3);
    SETTING(int, heartRate, 30);        // seconds between two heartbeats
    SETTING(int, socialShareState, 1);  // above 0: share buttons show
    SETTING(int, quorinSocialSwitch);   // 1: the partner's page shows
    SETTING(int, videoCoinNum);
    SETTING(int, videoMaxNum);
    // Key and member differ in name, so Setting is called without the macro. The member's address
    // is only stored here; nothing is written through it until a table is read.
    bool videoA_dOpen = Setting("videoAdOpen", &videoA_dOpen);
    int watchA_dCount1 = Setting("watchAdCount_1", &watchA_dCount1);
    int watchA_dCount3 = Setting("watchAdCount_3", &watchA_dCount3);
    int watchA_dCount7 = Setting("watchAdCount_7", &watchA_dCount7);
    int watchA_dCount13 = Setting("watchAdCount_13", &watchA_dCount13);
    int watchA_dCount101 = Setting("watchAdCount_101", &watchA_dCount101);
    int watchA_dCount102 = Setting("watchAdCount_102", &watchA_dCount102);
    int watchA_dCount103 = Setting("watchAdCount_103", &watchA_dCount103);
    int watchA_dCount104 = Setting("watchAdCount_104", &watchA_dCount104);
    int a_dSpeedupTime = Setting("adSpeedupTime", &a_dSpeedupTime);
    int a_dVideoCdTime = Setting("adVideoCdTime", &a_dVideoCdTime);
    SETTING(int, blueVipHeros);
    SETTING(float, buyCoinRewardParam2);
    SETTING(std::string, ordinaryQq);
    SETTING(std::string, privacyPolicy, "https://lordward.example/privacy");    // address
    SETTING(std::string, userAgreement, "https://lordward.example/agreement");  // address
    SETTING(std::string, fanPageUrl);                                           // of the partner edition
    SETTING(std::vector<int>, buyPpCost);
    SETTING(std::vector<int>, buyGoldCost);
    SETTING(std::vector<int>, quorinSdkLevelDot);  // player levels that the partner hears of
    // The empty list is the value for a table without the key, and the fourteen numbers hold until
    // the first table is read. The macro hands on everything after the name, so the commas inside
    // the braces are harmless.
    SETTING(std::vector<int>, loadingImage, {},
            {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14});  // numbers of the loading screen's pictures
    std::vector<int> a_dReceiveCoinCount = Setting("adReceiveCoinCount", &a_dReceiveCoinCount);
    SETTING_LIST(CostList, buyPpReward);
    SETTING_LIST(RewardList, accountReward_1);
    SETTING_LIST(RewardList, accountReward_2);
    SETTING_LIST(RewardList, accountReward_3);
    SETTING_LIST(RewardList, blueVipNewPlayerGift);
    SETTING_LIST(RewardList, superBlueVipDailyReward);
    SETTING_LIST(RewardList, blueYearVipDailyReward);
    SETTING_LIST(RewardList, hallNewPlayerGift);
    SETTING_LIST(RewardList, qqHallDailyReward);
    SETTING_LIST(RewardList, accountReward_101);
    SETTING_LIST(RewardList, accountReward_102);
    SETTING_LIST(RewardList, accountReward_103);
    // No reader is registered for this map, so ReadSettings doesn't touch it; PlayerSettings::Read
    // fills it.
    std::map<std::string, std::string> sceneMusicDic;  // see GetSceneMusic
    SETTING(std::vector<std::vector<int>>, guideChangeNameChoices);
    SETTING(std::vector<std::vector<int>>, guideChangeNameResult);
};

}  // namespace lordward
