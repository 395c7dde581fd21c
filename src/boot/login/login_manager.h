// Leads the player from the start of the program into the game, state by state, and updates the parts of the
// login screen that show the state. It exists while the login scene is loaded.
#pragma once

#include <map>
#include <memory>

#include "boot/login/state_action.h"
#include "engine/ui/widgets.h"

namespace lordward {

class LoginManager : public Component {
  public:
    static constexpr int LOGIN_NAME_LENGTH = 18;

    Ref<Label> playerNameTrans, serverNameTrans;
    Ref<SceneObject> downObj;  // the start button and its neighbours
    Ref<SceneObject> againLoginBtn;
    FIELDS(Component, playerNameTrans, serverNameTrans, downObj, againLoginBtn)

    // None outside of the login scene.
    static LoginManager* GetInstance() { return instance_.Get(); }

    // A state may move on while it is being entered: the last one entered is the current one.
    void UpdateState(LoginState state);
    bool IsIdleState() const { return currentState == LoginState::Idle; }

    void SetDownObjActive(bool active);
    // Makes the start button usable again.
    void ResetDownState();
    void RefreshPlayerName();
    void RefreshServerName();

    // Called when the player has given up on the game server.
    void OnConnectionLost();

    // Offers the login again after the player has closed the login window of a kit.
    void ShowLoginAgain(bool isShown);

    void OnCreate() override;
    void OnStart() override;

  private:
    void OnAgainLogin();

    static inline Ref<LoginManager> instance_;

    std::map<LoginState, std::unique_ptr<StateAction>> stateActions;
    LoginState currentState = LoginState::Init;
};

}  // namespace lordward
