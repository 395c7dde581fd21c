#pragma once

#include <cstdint>
#include <string>

#include "foundation/player_text.h"

namespace lordward {

// A box that a member has brought the guild. Every member may open it once.
struct SocietyGiftInfo {
    explicit SocietyGiftInfo(const JsonValue& json)
        : id(json.Get("id").GetString()),
          giftId(json.Get("giftId").GetInt()),
          gpId(json.Get("gpId").GetString()),
          name(PlayerText(json.Get("name"))),
          vipLevel(json.Get("vipLevel").GetInt()),
          type(json.Get("type").GetInt()),
          endTime(json.Get("endTime").GetLong()),
          received(json.Get("received").GetBoolean()),
          receivedCount(json.Get("receivedCount").GetInt()) {}

    // Whether the time to open the box is over.
    bool IsOver(std::int64_t now) const { return endTime > 0 && endTime <= now; }

    std::string id;
    int giftId = 0;    // the item
    std::string gpId;  // the member who has brought it
    std::string name;
    int vipLevel = 0;
    int type = 0;  // how the box looks
    std::int64_t endTime = 0;
    bool received = false;  // whether the player has opened it
    int receivedCount = 0;  // how many members have opened it
};

}  // namespace lordward
