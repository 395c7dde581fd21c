#include "player/player_info.h"

#include "boot/publishing/other_sdk_mgr.h"
#include "foundation/json_value.h"

namespace lordward {

void PlayerInfo::NetLoadInfo(const JsonValue& userJson) {
    GpId = userJson.Get("gpId").GetString();
    Name = userJson.Get("name").GetString();
    CreatedTime = userJson.Get("createdAt").GetLong();
    battleSword = userJson.Get("battleSword").GetInt();

    // The features' parts, in this order.
    if (userJson.HasKey("accountRewardInfo")) OtherSDKMgr::Instance().InitAccount(userJson);
}

}  // namespace lordward
