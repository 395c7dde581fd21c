#pragma once

#include <cstdint>
#include <vector>

#include "battle/modes/battle_layout.h"

namespace lordward {

// The player's run through the lost cloister, as the server keeps it from one battle to the next.
struct LostCloisterData {
    int myRank = 0;  // 0: not ranked
    int lastRank = 0;
    int currWave = 0;                           // the last wave that was cleared
    int battleWave = 1;                         // the next wave
    int highWave = 0;                           // the best wave ever
    int startWave = 0;                          // the wave where today's run began
    std::vector<int> battleArray, energyArray;  // the hero on each tower base, and the hero's anger
    std::vector<LostCloisterMonsterInfo> monsterInfoList;
    std::vector<int> buffInfo;            // ids of the buff cards
    int recvedMaxWaves = 0;               // the rewards of a first visit are claimed up to this wave
    std::int64_t lastRecvProfitTime = 0;  // when the idle rewards were claimed

    // Each of these takes the fields that the data hold, and keeps the others.
    void SetInfo(const JsonValue& data);
    void SetCloisterInfo(const JsonValue& info);
    void SetRecvedWaves(const JsonValue& data);

    bool TadayFirstOpen() const { return currWave == startWave; }
};

}  // namespace lordward
