// The whole client for tests, played by steps against a stand-in server.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "home/edition_steps.h"
#include "server/game_server.h"

namespace lordward {

// What a new player does to get to the main screen, and one who comes back. The news of the server greet
// both.
inline const std::string enterAsNewPlayer = EnterEdition(0);
inline const std::string enterAgain = readNews + startGame + "wait storyBtn 60\nsleep 1\n";

// Starts the client anew and plays it. Whatever it logs as an error fails the test. The test may prepare the
// client that has started: listen to events, take the place of a feature. What the player's managers know is
// there to be looked at until the test ends or plays again; the client's files last as long as the test's
// data folder. 0 when every step was done. Settings are fields of the build record: "platformType=28",
// or "isOpenGuide=true" for the tutorial, which is off.
int PlaySteps(server::GameServer& server, const std::string& steps,
              const std::function<void()>& prepare = nullptr, const std::vector<std::string>& settings = {});

// For such a preparation: does something whenever the main scene has been entered.
void OnMainScene(const std::function<void()>& action);

// The same in a window that nobody sees, drawn without a graphics card. Its clock is the real one.
int PlayInWindow(server::GameServer& server, const std::string& steps);

// The client's state as a started program finds it: no scenes, no managers, no hooks but the defaults. Every
// test ends with it by itself.
void FreshStart();

}  // namespace lordward
