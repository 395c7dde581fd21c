/*
 * Copies a player's JSON object into the record, either whole or just the two gift counts.
 */
#include "social/friend_data.h"

#include "foundation/player_text.h"

namespace lordward {

void FriendData::SetInfo(const JsonValue& json) {
    gpid = json.Get("gpId").GetString();
    icon = json.Get("icon").GetInt();
    name = PlayerText(json.Get("name"));
    frame = JsonUtility::GetInt(json, "iconFrame", frame);
    societyName = PlayerText(json.Get("societyName"));
    lv = json.Get("level").GetInt();
    battleSword = json.Get("battleSword").GetLong();
    onLine = json.Get("isOnline").GetInt();
    updateAt = json.Get("updateAt").GetLong();
    UpdateEnergy(json);
}

void FriendData::UpdateEnergy(const JsonValue& json) {
    // The present value is the fallback, so a push that names only one count leaves the other
    // alone: a sentEnergy of 1 stays 1.
    sentEnergy = JsonUtility::GetInt(json, "sentEnergyCount", sentEnergy);
    recvEnergy = JsonUtility::GetInt(json, "recvEnergyCount", recvEnergy);
}

}  // namespace lordward
