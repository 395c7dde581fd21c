#pragma once

#include <string>
#include <vector>

#include "config/settings/setting_group.h"

namespace lordward {

// Friends, chat and rankings.
struct SocialSettings : virtual SettingGroup {
    SETTING(int, friendLimit, 1);           // most friends
    SETTING(int, recvEnergyLimit, 1);       // stamina gifts a day
    SETTING(int, chatLimitTime, 604800);    // seconds after which messages are no longer kept
    SETTING(int, chatContentMaxCount, 30);  // length of a message
    SETTING(int, chatEasyMsgShowTime);
    SETTING(int, chatHeartBeatsFaster);
    SETTING(int, danmuMaxCount);
    SETTING(int, danmuLevelLimit, 50);  // player level from which bullet comments are open
    SETTING(int, chatLevelLimit);       // player level from which the chat is open
    SETTING(std::vector<int>, rankingList);
    CostList& msgDMCost = SettingList<CostList>("danmuChatCost");
};

}  // namespace lordward
