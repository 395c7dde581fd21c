// Sends the heartbeat request, whose answer brings the server's time, every "heartRate" seconds of game time.
#pragma once

#include "engine/core/routine.h"
#include "net/lasting_component.h"

namespace lordward {

class JsonValue;

class NetHeartBeatManager : public LastingComponent<NetHeartBeatManager> {
  public:
    void KeepHeartBeat();
    void StopHeartBeat() { running_.Stop(); }
    void SendHeartBeat();
    void SendHeartBeatNow() { SendHeartBeat(); }
    // Sends nothing before the player's data have arrived: the server would send a client without a player
    // back to the login.
    void SendHeartBeatIfKept() {
        if (running_.IsRunning()) SendHeartBeat();
    }

    void OnCreate() override;

  private:
    Routine Beat();
    void SynchroTime(const JsonValue& push);

    RoutineHandle running_;
    int heartRate_ = 10;
    int heartRateNow_ = 0;
};

}  // namespace lordward
