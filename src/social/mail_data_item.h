#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "ui/items/reward.h"

namespace lordward {

class JsonValue;

// A letter in the player's mailbox. Times are the server's, in seconds.
struct MailDataItem {
    std::string id;
    std::string title;
    std::string desc;        // may hold tags for texts of the client, see QZUtility::CutString
    std::int64_t begin = 0;  // when the letter is first shown
    std::int64_t end = 0;
    int type = 0;
    std::vector<Reward> rewardInfo;
    std::string source;
    std::int64_t created = 0;
    int isRead = 0;
    int isRecv = 0;

    void Init(const JsonValue& json);

    bool HasGoods() const { return !rewardInfo.empty(); }
    bool HasGoods_noRecv() const { return isRecv == 0 && HasGoods(); }
    bool IsRead() const { return isRead > 0; }
    // Whether the letter can be removed: it was read and has nothing left to claim, or it has expired.
    bool isCanRemove() const;
};

}  // namespace lordward
