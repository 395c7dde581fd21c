// For tests: plays the whole client by steps, against a stand-in server.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "home/edition_steps.h"
#include "server/game_server.h"

namespace lordward {

// The steps to the main screen of a new player, and of one who comes back. The server's news greet both.
inline const std::string enterAsNewPlayer = EnterEdition(0);
inline const std::string enterAgain = readNews + startGame + "wait storyBtn 60\nsleep 1\n";

// Starts the client and plays the steps. Every logged error fails the test. A test may prepare the started
// client: listen to events, or replace a feature. The data of the managers can be checked until the test ends
// or plays again; the client's files last as long as the test's data folder. Returns 0 when every step was
// done. Settings are fields of the build record: "platformType=28", or "isOpenGuide=true" for the tutorial,
// which is off.
int PlaySteps(server::GameServer& server, const std::string& steps,
              const std::function<void()>& prepare = nullptr, const std::vector<std::string>& settings = {});

// For `prepare`: calls a function whenever the main scene has been entered.
void OnMainScene(const std::function<void()>& action);

// The same in a real but invisible window, drawn without a graphics card, in real time.
int PlayInWindow(server::GameServer& server, const std::string& steps);

// The client's state as a started program finds it: no scenes, no managers, no hooks but the defaults. Every
// test ends with this call automatically.
void FreshStart();

}  // namespace lordward
