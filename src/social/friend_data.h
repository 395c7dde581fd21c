#pragma once

#include <cstdint>
#include <string>

namespace lordward {

class JsonValue;

// A friend, or a player who might become one.
struct FriendData {
    std::string gpid;
    std::string name;
    std::string societyName;
    int icon = 0;
    int frame = 0;
    int lv = 0;
    std::int64_t battleSword = 0;
    int onLine = 0;             // 1: online
    int sentEnergy = 0;         // above 0: has got the player's gift of today
    int recvEnergy = 0;         // 1: a gift from this friend waits
    std::int64_t updateAt = 0;  // when the friend was last online

    // Takes the fields of the object; gifts and frame only when they are there.
    void SetInfo(const JsonValue& json);
    void UpdateEnergy(const JsonValue& json);
};

}  // namespace lordward
