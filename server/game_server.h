#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "server/json.h"
#include "server/misbehaviour.h"
#include "server/options.h"
#include "server/world.h"

namespace lordward::server {

// The server's side of the game, on this machine only: accounts, areas and table files.
// It runs on a thread of its own; all functions may be called from any other thread.
class GameServer {
  public:
    // What Misbehave() takes besides request codes: heartbeats and downloads of table files.
    static constexpr int heartbeat = 0;
    static constexpr int tableFile = 1;

    // Throws where the save file is damaged.
    explicit GameServer(Options options = {});
    ~GameServer();

    // After Stop() the server is down: nobody can connect. Start() brings it back on the same ports.
    void Start();
    void Stop();

    std::uint16_t Port() const;
    std::uint16_t BalancerPort() const;
    std::uint16_t HttpPort() const;

    void Misbehave(int code, const Misbehaviour& how);
    void Behave();
    // Sends the held answers in the order of their requests, and holds no more.
    void Release();
    void SetMaintenance(bool on);

    // Sends an entry to every player that is connected.
    void Push(int code, const Json& data);
    // Sends any line to every connected player, such as EncodeLine(R"({"sc":-3})") or "F&...".
    void PushLine(const std::string& line);

    // Runs `edit` between two requests, to read or change accounts and players.
    void Edit(const std::function<void(World&)>& edit);

    // The codes of all requests so far, in the order in which they came.
    std::vector<int> Requests();

  private:
    class Impl;
    std::unique_ptr<Impl> impl_;
};

}  // namespace lordward::server
