// The states of the login in their order:
//
//     Init → VersionCheck → LoadServer → AccountLogin → AccountLoginFinish → Idle
//     the start button → VornLogin → VornLoginFinish → SyncConfig → PlayerLogin → LoadPlayerData → main scene
//
// After a failure the login goes back to a state in which the player can try again: ServerMaintain before
// there is a server list, Idle after that. The same happens when he gives up on a server that doesn't answer.
#pragma once

#include "boot/login/state_action.h"

namespace lordward {

class JsonValue;

class InitStateAction : public StateAction {
  public:
    void OnEnter() override;
};

// Asks the balancer whether this build is current.
class VersionCheckStateAction : public StateAction {
  public:
    void OnEnter() override;

  private:
    void OnSuccess(const JsonValue& reply);
    void OnFail();
    void KeepChannel(const JsonValue& reply);
};

// Tells the player that there is no server, until he asks for a new try.
class ServerMaintainStateAction : public StateAction {
  public:
    void OnEnter() override;
};

// Gets the server list and chooses the server where the player last played.
class LoadServerStateAction : public StateAction {
  public:
    void OnEnter() override;

  private:
    void OnSuccess(const JsonValue& reply);
    void OnFail(const JsonValue& reply);
};

// Opens the edition's own login, unless the player is already logged in.
class AccountLoginStateAction : public StateAction {
  public:
    void OnEnter() override;
};

class AccountLoginFinishStateAction : public StateAction {
  public:
    void OnEnter() override;
};

// Waits until the player presses the start button.
class IdleStateAction : public StateAction {
  public:
    void OnEnter() override;
};

// Logs in to the game's platform with the provider's account.
class VornLoginStateAction : public StateAction {
  public:
    void OnEnter() override;

  private:
    void OnSuccess(const JsonValue& reply);
};

class VornLoginFinishStateAction : public StateAction {
  public:
    void OnEnter() override;
};

// Downloads the changed tables and loads all managers, see GameModuleLoadController.
class SyncConfigStateAction : public StateAction {
  public:
    void OnEnter() override;
};

// Asks the game server for the account's role, and opens the lasting connection.
class PlayerLoginStateAction : public StateAction {
  public:
    void OnEnter() override;

  private:
    void OnSuccess(const JsonValue& reply);
    void OnFail(const JsonValue& reply);
    void LoadAppShopPrice();
    void StartCreation();
};

// Fetches the player's data and opens the main scene.
class LoadPlayerDataStateAction : public StateAction {
  public:
    void OnEnter() override;

  private:
    void OnSuccess(const JsonValue& reply);
};

}  // namespace lordward
