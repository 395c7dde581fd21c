/*
 * Fills the friend, chat and ranking settings from the values table, repeating the defaults of
 * their declarations.
 */
#include "config/settings/social_settings.h"

#include "base_entity.pb.h"
#include "config/settings/setting_values.h"

namespace lordward {

void SocialSettings::Read(const SettingValues& values) {
    friendLimit = values.GetGameIntByKey("friendLimit", 1);
    recvEnergyLimit = values.GetGameIntByKey("recvEnergyLimit", 1);
    // 604800 seconds are 7 days of 86400 seconds.
    chatLimitTime = values.GetGameIntByKey("chatLimitTime", 604800);
    chatContentMaxCount = values.GetGameIntByKey("chatContentMaxCount", 30);
    chatEasyMsgShowTime = values.GetGameIntByKey("chatEasyMsgShowTime");
    chatHeartBeatsFaster = values.GetGameIntByKey("chatHeartBeatsFaster");
    danmuMaxCount = values.GetGameIntByKey("danmuMaxCount");
    danmuLevelLimit = values.GetGameIntByKey("danmuLevelLimit", 50);
    chatLevelLimit = values.GetGameIntByKey("chatLevelLimit");
    rankingList = values.GetGameIntArrayByKey("rankingList");
    // The key differs from the member's name, and the assignment goes through a reference into the
    // list that SettingList provided.
    msgDMCost = values.GetGameCostList("danmuChatCost");
}

}  // namespace lordward
