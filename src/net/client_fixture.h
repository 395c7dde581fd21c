// For tests: the real client against the stand-in server, both in this process.
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <functional>
#include <mutex>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "config/hooks.h"
#include "config/language_manager.h"
#include "engine/core/log.h"
#include "engine/core/loop.h"
#include "engine/core/scene_object.h"
#include "engine/core/step_until.h"
#include "engine/core/test_data_folder.h"
#include "foundation/hooks.h"
#include "foundation/json_value.h"
#include "foundation/loom.h"
#include "foundation/qz_debug.h"
#include "net/codes/login.h"
#include "net/game_manager.h"
#include "net/hooks.h"
#include "net/net_heart_beat_manager.h"
#include "net/net_receive_manager.h"
#include "net/rivivev_manager.h"
#include "net/socket_io_command.h"
#include "net/socket_io_manager.h"
#include "net/socket_pinpon_manager.h"
#include "server/game_server.h"

namespace lordward {

// Each test gets fresh managers and its own server. What the hooks record is static, so the hooks
// capture nothing, and the constructor has to clear it.
class ClientTest : public testing::Test {
  protected:
    ClientTest() {
        // Lines can come from other threads as well, hence the lock.
        Log::SetListener([this](Log::Level, std::string_view line) {
            std::lock_guard guard(lock_);
            log_.append(line).append("\n");
        });
        QZDebug::EnableDebug = true;
        netHooks.showTip = [](const std::string& text) { tips.push_back(text); };
        netHooks.showConfirm = [](auto confirm, auto close, const std::string& text) {
            dialogs.push_back({text, confirm, close});
        };
        // The two hooks keep a balance: masks is 0 again when as many were removed as added.
        netHooks.addWaitMask = [] { ++masks; };
        netHooks.removeWaitMask = [] { --masks; };
        netHooks.logout = [] { ++logouts; };
        netHooks.playerId = [] { return playerId; };
        LanguageManager::GetInstance().Clear();  // so that texts show as their keys
        dialogs.clear();
        tips.clear();
        masks = logouts = 0;
        playerId.clear();

        Loom::noop();
        SceneObject* object = SceneObject::Create("net");
        object->Add<RivivevManager>()->ysArray = {"cryptSign=lordward"};
        object->Add<GameManager>();
        object->Add<NetHeartBeatManager>();
        object->Add<SocketIOManager>();
        object->Add<SocketPinponManager>();
        server.Start();
    }

    // Work and managers go first, while the hooks and the log listener that they may call are
    // still there. The listener has to go before the members do, because it writes to log_ through
    // this object.
    ~ClientTest() override {
        Loop::Reset();
        Loom::Clear();
        DisposeManagers();
        Log::SetListener(nullptr);
        QZDebug::EnableDebug = false;
        netHooks = {};
        configHooks = {};
        hooks = {};
    }

    template <class Condition>
    static bool StepUntil(Condition&& isSo) {
        // The namespace must be named, since this member hides the function that it calls.
        return lordward::StepUntil(isSo, 0.001f);
    }

    // Connects as a player who has a role.
    void Connect() {
        dialogs.clear();
        // The connection goes to the server in this process, at the port that it tells.
        SocketIOManager::Instance().Connect("127.0.0.1", server.Port());
        // Runs during the steps below. It fills playerId, which ends the waiting and is what the
        // playerId hook answers from then on.
        SocketIOCommand command(NetProtocol::CREATE_USER_INFO, [](const JsonValue& reply) {
            playerId = NetReceiveManager::ExtractCommand(50001, reply).Get("data").Get("gpId").GetString();
        });
        // There is no player id to send yet: this request is the one that creates the player.
        command.UnAddGID();
        command.AddField("loginId", "ada").AddField("areaId", 1).AddField("heroId", 1000).AddField("icon", 1);
        SocketIOManager::Instance().Send(command);
        // The list is emptied before confirm runs, so a dialog that confirm opens is kept for the
        // next step and not lost.
        const bool isThere = StepUntil([] {
            // The server of a busy machine may be late: try again.
            if (!dialogs.empty()) std::exchange(dialogs, {})[0].confirm();
            return !playerId.empty();
        });
        // Without a player the rest of the test would mean nothing.
        if (!isThere) throw std::runtime_error("nobody answers");
    }

    // A dialog that the player saw.
    struct Dialog {
        std::string text;
        SystemDelegate::VoidDelegate confirm, close;
    };
    // A test answers a dialog by calling its confirm or close.
    static inline std::vector<Dialog> dialogs;
    static inline std::vector<std::string> tips;
    static inline int masks;
    static inline int logouts;
    // Empty until Connect has succeeded.
    static inline std::string playerId;

    // Every line of the log so far.
    std::string LogText() {
        // The copy is made under the lock, so the caller can read it while more lines arrive.
        std::lock_guard guard(lock_);
        return log_;
    }

    // Declared before the private members, so it is destroyed after them. By then the listener is
    // gone, and a late line of the log can't reach the destroyed log_.
    server::GameServer server;

  private:
    TestDataFolder folder_;
    // Guards log_ and nothing else.
    std::mutex lock_;
    std::string log_;
};

}  // namespace lordward
