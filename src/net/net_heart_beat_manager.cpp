/*
 * Runs a routine that sends a heartbeat again and again, and passes the time that the server
 * pushes on to GameManager.
 */
#include "net/net_heart_beat_manager.h"

#include "config/global_config.h"
#include "foundation/json_value.h"
#include "net/codes/login.h"
#include "net/game_manager.h"
#include "net/net_receive_manager.h"
#include "net/socket_io_command.h"
#include "net/socket_io_manager.h"

namespace lordward {

REGISTER_COMPONENT(NetHeartBeatManager);

void NetHeartBeatManager::OnCreate() {
    LastingComponent::OnCreate();
    NetReceiveManager::Instance().AddHandler(NetCall::SYNCHRO_TIME,
                                             Bind<&NetHeartBeatManager::SynchroTime>(this));
}

void NetHeartBeatManager::KeepHeartBeat() {
    // A second call changes nothing, so two routines never beat side by side.
    if (running_.IsRunning()) return;
    QZDebug::Log("[NetHeartBeatManager] Start HeartBeat. HeartRate: " + std::to_string(heartRate_) + "s");
    running_ = StartRoutine(Beat());
}

Routine NetHeartBeatManager::Beat() {
    constexpr int step = 5;
    while (true) {
        // The count is a member: after a stop, the next routine goes on from where it stood.
        while (heartRateNow_ <= heartRate_) {
            heartRateNow_ += step;
            co_await Seconds(step);
        }
        heartRateNow_ = 0;
        SendHeartBeat();
    }
}

void NetHeartBeatManager::SendHeartBeat() {
    // Read anew for each heartbeat, so a changed rate counts from the next wait on. Until the
    // first one the default of 10 holds.
    heartRate_ = GlobalConfig::Instance().heartRate;
    SocketIOCommand command(NetProtocol::HEART);
    command.SetNoBlock();
    SocketIOManager::Instance().Send(command);
}

void NetHeartBeatManager::SynchroTime(const JsonValue& push) {
    const JsonValue time = push.Get("data").Get("tc");
    if (!time.IsNull()) GameManager::Instance().SetCurrentTime(time.GetLong());
}

}  // namespace lordward
