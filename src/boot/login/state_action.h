#pragma once

#include "engine/core/object.h"

namespace lordward {

// The states of the login; login_states.h shows their order.
enum class LoginState {
    Init,
    VersionCheck,
    ServerMaintain,
    LoadServer,
    AccountLogin,
    AccountLoginFinish,
    VornLogin,
    VornLoginFinish,
    Idle,
    SyncConfig,
    PlayerLogin,
    LoadPlayerData,
};

// One state of the login. A state does its work when it is entered, and then moves the login manager on to
// the next one: at once, or when an answer arrives.
class StateAction : public Object {
  public:
    virtual void OnEnter() = 0;
};

}  // namespace lordward
