// The whole client for tests, played by steps against a stand-in server.
#pragma once

#include <fstream>
#include <string>

#include "boot/startup/start_client.h"
#include "config/global_config.h"
#include "config/hooks.h"
#include "config/language_manager.h"
#include "engine/app/app.h"
#include "engine/app/options.h"
#include "engine/core/data_folder.h"
#include "foundation/hooks.h"
#include "net/hooks.h"
#include "net/net_cmd_manager.h"
#include "server/game_server.h"
#include "ui/hooks.h"

namespace lordward {

// What a new player does to get to the main screen, and one who comes back. The news of the server greet
// both.
inline constexpr const char* enterAsNewPlayer =
    "wait NotifyPanel 30\nsleep 0.5\ntap sureBtn\nsleep 0.5\n"
    "wait quickGameBtn 30\nsleep 0.5\ntap quickGameBtn\nwait startGameObj 30\nsleep 0.5\ntap startGameObj\n"
    "wait enterGameBtn 60\nsleep 0.5\ntap enterGameBtn\nwait storyBtn 60\nsleep 0.5\n";
inline constexpr const char* enterAgain =
    "wait NotifyPanel 30\nsleep 0.5\ntap sureBtn\nsleep 0.5\n"
    "wait startGameObj 30\nsleep 0.5\ntap startGameObj\nwait storyBtn 60\nsleep 1\n";

// The client's files stay for the next call, as long as the test's data folder. 0 when every step was done.
inline int PlaySteps(const server::GameServer& server, const std::string& steps) {
    const std::string data = DataFolder::Path(), client = data + "/client", file = data + "/steps";
    const std::string assets = SOURCE_DIR "/assets";
    const std::string port = "slbLocalPort=" + std::to_string(server.BalancerPort());
    std::ofstream(file) << steps << "quit\n";
    const char* arguments[] = {"lordward", "--headless",           "--assets", assets.c_str(),
                               "--data",   client.c_str(),         "--steps",  file.c_str(),
                               "--set",    port.c_str(),           "--set",    "isThirdSDK=false",
                               "--set",    "isUseLocalServer=true"};
    const int result = App::Run(std::size(arguments), arguments, &StartClient);
    DataFolder::Set(data);
    LanguageManager::GetInstance().Clear();
    NetCmdManager::Instance().Clear();
    GlobalConfig::Dispose();
    hooks = {};
    configHooks = {};
    netHooks = {};
    uiHooks = {};
    AppOptions::Current() = {};
    return result;
}

}  // namespace lordward
