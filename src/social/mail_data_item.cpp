/*
 * Reads a letter from the server's JSON and decides when it may be removed.
 */
#include "social/mail_data_item.h"

#include "foundation/json_value.h"
#include "foundation/player_text.h"
#include "net/game_manager.h"

namespace lordward {

void MailDataItem::Init(const JsonValue& json) {
    id = json.Get("id").GetString();
    title = PlayerText(json.Get("title"));
    desc = PlayerText(json.Get("desc"));
    begin = json.Get("begin").GetLong();
    end = json.Get("end").GetLong();
    type = json.Get("type").GetInt();
    rewardInfo = ReadRewards(json.Get("rewardInfo"));
    source = json.Get("source").GetString();
    created = json.Get("created").GetLong();
    isRead = json.Get("isRead").GetInt();
    isRecv = json.Get("isRecv").GetInt();
}

bool MailDataItem::isCanRemove() const {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    // With begin 100 and end 200, at time 150 a letter must be read and hold nothing unclaimed.
    // From 200 on it can go in any state, even with goods left.
    return now >= end || (IsRead() && !HasGoods_noRecv() && now >= begin);
}

}  // namespace lordward
