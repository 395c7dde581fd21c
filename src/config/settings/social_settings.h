#pragma once

#include <string>
#include <vector>

#include "config/value_lists.h"

namespace lordward {

class SettingValues;

// Friends, chat and rankings.
struct SocialSettings {
    int friendLimit = 0;          // most friends
    int recvEnergyLimit = 0;      // stamina gifts a day
    int chatLimitTime = 0;        // seconds after which messages are no longer kept
    int chatContentMaxCount = 0;  // length of a message
    int chatEasyMsgShowTime = 0;
    int chatHeartBeatsFaster = 0;
    int danmuMaxCount = 0;
    int danmuLevelLimit = 0;  // player level from which bullet comments are open
    int chatLevelLimit = 0;   // player level from which the chat is open
    std::vector<int> rankingList;
    CostList& msgDMCost = NewList<CostList>();

  protected:
    void Read(const SettingValues& values);
};

}  // namespace lordward
