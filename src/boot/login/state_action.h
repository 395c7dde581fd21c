#pragma once

#include "engine/core/object.h"

namespace lordward {

// Where the login stands. login_states.h tells the road.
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

// One state of the login. It does its work when it is entered, and moves the login manager on by itself: at
// once, or when an answer arrives.
class StateAction : public Object {
  public:
    virtual void OnEnter() = 0;
};

}  // namespace lordward
