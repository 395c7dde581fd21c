#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/value_lists.h"

namespace lordward {

class SettingValues;

// Player, connection, advertisements and publishing editions.
struct PlayerSettings {
    int autoRecoverSpeedInfo_10010 = 30;  // seconds for one point of stamina
    int changePlayerNameMoneyCost = 0;    // diamonds
    int playerNameMaxLength = 0;
    int playerNameMinLength = 0;
    int buyCoinCostParam1 = 0;
    int buyCoinCostParam2 = 0;
    int buyCoinRewardParam1 = 0;
    int buyCoinRewardParam3 = 0;
    int heartRate = 30;          // seconds between two heartbeats
    int socialShareState = 0;    // above 0: share buttons show
    int quorinSocialSwitch = 0;  // 1: the partner's page shows
    int videoCoinNum = 0;
    int videoMaxNum = 0;
    bool videoA_dOpen = false;
    int watchA_dCount1 = 0;
    int watchA_dCount3 = 0;
    int watchA_dCount7 = 0;
    int watchA_dCount13 = 0;
    int watchA_dCount101 = 0;
    int watchA_dCount102 = 0;
    int watchA_dCount103 = 0;
    int watchA_dCount104 = 0;
    int a_dSpeedupTime = 0;
    int a_dVideoCdTime = 0;
    int blueVipHeros = 0;
    float buyCoinRewardParam2 = 0;
    std::string ordinaryQq;
    std::string privacyPolicy = "https://lordward.example/privacy";    // address
    std::string userAgreement = "https://lordward.example/agreement";  // address
    std::string fanPageUrl;                                            // of the partner edition
    std::vector<int> buyPpCost;
    std::vector<int> buyGoldCost;
    std::vector<int> quorinSdkLevelDot;  // player levels that the partner hears of
    std::vector<int> loadingImage = {1, 2, 3,  4,  5,  6,  7,
                                     8, 9, 10, 11, 12, 13, 14};  // numbers of the loading screen's pictures
    std::vector<int> a_dReceiveCoinCount;
    CostList& buyPpReward = NewList<CostList>();
    RewardList& accountReward_1 = NewList<RewardList>();
    RewardList& accountReward_2 = NewList<RewardList>();
    RewardList& accountReward_3 = NewList<RewardList>();
    RewardList& blueVipNewPlayerGift = NewList<RewardList>();
    RewardList& superBlueVipDailyReward = NewList<RewardList>();
    RewardList& blueYearVipDailyReward = NewList<RewardList>();
    RewardList& hallNewPlayerGift = NewList<RewardList>();
    RewardList& qqHallDailyReward = NewList<RewardList>();
    RewardList& accountReward_101 = NewList<RewardList>();
    RewardList& accountReward_102 = NewList<RewardList>();
    RewardList& accountReward_103 = NewList<RewardList>();
    std::map<std::string, std::string> sceneMusicDic;  // see GetSceneMusic
    std::vector<std::vector<int>> guideChangeNameChoices;
    std::vector<std::vector<int>> guideChangeNameResult;

  protected:
    void Read(const SettingValues& values);
};

}  // namespace lordward
