/*
 * Keeps what the server last told about the two wheels: prizes, the time of the next free refresh,
 * the draw count and the boxes taken. Init binds the handlers to the message codes, and the data
 * handlers overwrite only what their message carries, so a partial push leaves the rest as it was.
 * Log messages aren't stored; they are passed on as a scene event.
 */
#include "shop/wheel/luckey_turntable_manager.h"

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "engine/core/boxed.h"
#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "items/knapsack_manager.h"
#include "net/codes/shop.h"
#include "net/net_cmd_manager.h"

namespace lordward {

template class ISingletonManager<LuckeyTurntableManager>;

void LuckeyTurntableManager::Init() {
    for (int code : {NetCall::LOAD_TURNTABLE_INFO, NetCall::TURNTABLE_BOX_REWARD_RECV_UPDATE}) {
        NetCmdManager::Register(code, Bind<&LuckeyTurntableManager::UpdateTurntableData>(this));
    }
    // Unwrapped here because UpdateTurntableBoxData takes the inner "data" object, which
    // UpdateTurntableData hands to it as well.
    NetCmdManager::Register(NetCall::TURNTABLE_BOX_DATA_UPDATE, Bind(this, [this](const JsonValue& push) {
                                UpdateTurntableBoxData(push.Get("data"));
                            }));
    for (int code : {NetCall::TURNTABLE_REWARD_LOG, NetCall::TURNTABLE_DIAMOND_REWARD_LOG}) {
        NetCmdManager::Register(code, Bind<&LuckeyTurntableManager::UpdateTurntableLog>(this));
    }
}

void LuckeyTurntableManager::UpdateTurntableData(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    if (data.HasKey("nextRefreshTime")) {
        // The server sends when the wheel was last refreshed.
        NextRefreshTime =
            TimeUtility::Later(data.Get("nextRefreshTime").GetLong(),
                               GlobalConfig::Instance().turntableRefreshTime * TimeUtility::hour);
    }
    // A wheel whose key is absent keeps its prizes. The order in the message matters: the panel
    // puts prize i on spot i and turns the wheel to that index.
    const auto read = [&](const char* key, int type) {
        if (!data.HasKey(key)) return;
        Refill(turntableData_[type], data.Get(key), [](auto& prizes, const JsonValue& prize) {
            prizes.push_back({prize.Get("gear").GetInt(), prize.Get("type").GetInt(),
                              prize.Get("num").GetInt(), prize.Get("rewardType").GetInt() > 0});
        });
    };
    read("normalTurntable", TurntableType::Normal);
    read("seniorTurntable", TurntableType::Senior);
    UpdateTurntableBoxData(data);
}

void LuckeyTurntableManager::UpdateTurntableBoxData(const JsonValue& data) {
    if (data.HasKey("drawCount")) DrawCount = data.Get("drawCount").GetInt();
    if (data.HasKey("recvInfo")) JsonUtility::CopyJsonToIntList(data.Get("recvInfo"), boxRecvInfo_);
}

void LuckeyTurntableManager::UpdateTurntableLog(const JsonValue& push) {
    QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_TURNTABLE_LOG, {push.Get("data")});
}

const CostList& LuckeyTurntableManager::GetCost(int type, int count) {
    const GlobalConfig& config = GlobalConfig::Instance();
    // Every type but Senior gets the normal price, and every count but 1 the price of ten.
    if (type == TurntableType::Senior) {
        return count == 1 ? config.seniorTurntableOneCost : config.seniorTurntableTenCost;
    }
    return count == 1 ? config.normalTurntableOneCost : config.normalTurntableTenCost;
}

bool LuckeyTurntableManager::CanPay(int type) {
    const CostList& cost = GetCost(type, 1);
    // An empty cost means that no price is set, so it counts as not payable rather than as free.
    return !cost.empty() && KnapsackManager::Instance().IsCostEnough(cost, false);
}

}  // namespace lordward
