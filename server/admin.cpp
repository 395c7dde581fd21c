/*
 * Turns one typed line into an action on the running game server and answers with a short text.
 * The first word picks a branch, and the words after it are read from the same stream. Commands
 * that need more than one call have a helper, which works on the world inside Edit, keeps what the
 * clients need in a local variable and pushes it once Edit has returned. A standard exception
 * thrown on the way, by a number that doesn't parse or by a helper's own check, becomes the
 * answer.
 */
#include "server/admin.h"

#include <fstream>
#include <sstream>

#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "server/peak/season.h"
#include "server/pvp_battles.h"

namespace lordward::server {
namespace {

constexpr char help[] =
    "misbehave CODE [delay=MS] [copies=N] [piece=BYTES] [close=BYTES] [garbage=TEXT] [status=N] [times=N]\n"
    "    what happens to the answers to a request code (0: heartbeat lines, 1: table files)\n"
    "behave               end all misbehaviour\n"
    "hold CODE            keep back the answers to a request code\n"
    "release              send them now\n"
    "maintenance on|off\n"
    "day                  the next day begins for all who play\n"
    "hours N              N hours go by\n"
    "down                 nobody can connect\n"
    "up\n"
    "push CODE JSON       send an entry to every player now\n"
    "stage N              the peak game enters a stage: 1 score phase, 2 draw, 3 to 8 rounds, 9 champion\n"
    "fight                the player fights somebody weak, for a little gold\n"
    "duel [PLAY|FILE]     show every player a recorded battle: of a play (10110101: the arena), or one\n"
    "                     that a debug client has written (DebugConfig/PvpBattleLog)";

// Moves the server's clock forward by some seconds, and tells the clients the new time.
void PassTime(GameServer& server, const std::function<std::int64_t(const World&)>& secondsOf) {
    // Filled inside Edit, so that the clients get the very time that the change produced.
    std::int64_t now = 0;
    server.Edit([&](World& world) {
        // Asked before the offset changes, so "day" measures from the old time; if the number
        // doesn't parse, it throws here and the clock stays as it was.
        const std::int64_t seconds = secondsOf(world);
        world.clockOffset += seconds;
        now = world.Now();
        // The time counts as time online for all players.
        for (auto& [id, player] : world.players) {
            for (const char* key : {"chestSeconds", "totalOnlineTime"}) AddTo(player[key], seconds);
        }
    });
    server.Push(NetCall::ON_TIME_SYNC, {{"tc", now}});
}

// Reads KEY=VALUE words to the end of the line. Keys that don't occur keep their defaults, and of
// a repeated key the last one counts.
Misbehaviour ReadMisbehaviour(std::istream& words) {
    Misbehaviour how;
    for (std::string word; words >> word;) {
        const auto split = word.find('=');
        // Without '=' the whole word is the key and the value is empty: "delay" alone then fails
        // in stoi, while "garbage" alone gives an empty line.
        const std::string key = word.substr(0, split);
        const std::string value = split == std::string::npos ? "" : word.substr(split + 1);
        if (key == "delay") {
            how.delay = std::chrono::milliseconds(std::stoi(value));
        } else if (key == "copies") {
            how.copies = std::stoi(value);
        } else if (key == "piece") {
            how.piece = std::stoul(value);
        } else if (key == "close") {
            // Zero differs from leaving the key out: the connection then closes before a single
            // byte is sent.
            how.closeAfter = std::stoul(value);
        } else if (key == "garbage") {
            how.garbage = value + "\n";
        } else if (key == "status") {
            how.status = std::stoi(value);
        } else if (key == "times") {
            how.times = std::stoi(value);
        } else {
            throw std::invalid_argument(word);
        }
    }
    return how;
}

void EnterStage(GameServer& server, int stage) {
    // Checked before Edit, so a wrong number leaves the world untouched.
    if (stage < ScorePhase || stage > Champion) throw std::out_of_range("stages are 1 to 9");
    Json state;
    server.Edit([&](World& world) {
        EnterPeakStage(world, stage);
        state = PeakState(world);
    });
    server.Push(NetCall::ON_SYNC_MESSAGE, Json::array({state}));
}

void BeginEasyFight(GameServer& server) {
    Json battle;
    server.Edit([&](World& world) {
        // The next line dereferences begin(), which an empty map doesn't allow.
        if (world.players.empty()) throw std::out_of_range("nobody has logged in yet");
        battle = EasyPvpBattle(world.players.begin()->second, world);
    });
    server.Push(NetCall::ON_LOAD_PVP_BATTLE_INFO, battle);
}

// Shows a recorded battle to every player: one made for a play, or one read from a file.
void ShowRecording(GameServer& server, const std::string& source) {
    Json battle;
    // A file of that name wins over a play's number. An empty name opens nothing, so plain "duel"
    // gets the default play below.
    if (std::ifstream log(source); log) {
        battle = Json::parse(log);
        battle["isVideo"] = 1;
    } else {
        const int playId = source.empty() ? 10110101 : std::stoi(source);
        server.Edit([&](const World& world) { battle = RecordedPvpBattle(playId, world); });
    }
    server.Push(NetCall::ON_ARENA_LOG, battle);
    server.Push(NetCall::ON_BATTLE_END_REWARD, RewardsOfTeam(battle));
}

}  // namespace

std::string RunAdminLine(GameServer& server, const std::string& line) try {
    std::istringstream words(line);
    std::string command, argument;
    words >> command;
    // Where an argument is required, reading it is part of the condition: "hold" alone matches no
    // branch and gets the help text.
    if (command == "misbehave" && words >> argument) {
        // Both arguments are worked out before the call, so a misspelt key leaves the present
        // misbehaviour as it is.
        server.Misbehave(std::stoi(argument), ReadMisbehaviour(words));
    } else if (command == "behave") {
        server.Behave();
    } else if (command == "hold" && words >> argument) {
        server.Misbehave(std::stoi(argument), {.held = true});
    } else if (command == "release") {
        server.Release();
    } else if (command == "maintenance" && words >> argument) {
        // Whatever word isn't "on" switches maintenance off.
        server.SetMaintenance(argument == "on");
    } else if (command == "day") {
        // One second past midnight: at 23:59:00 the clock moves by 60 + 1 seconds.
        PassTime(server, [](const World& world) { return world.NextDay() - world.Now() + 1; });
    } else if (command == "hours" && words >> argument) {
        PassTime(server, [&](const World&) { return std::stoll(argument) * 3600; });
    } else if (command == "down") {
        server.Stop();
    } else if (command == "up") {
        server.Start();
    } else if (command == "push" && words >> argument) {
        // Parses all the rest of the line, so the JSON may contain spaces.
        server.Push(std::stoi(argument), Json::parse(words));
    } else if (command == "stage" && words >> argument) {
        EnterStage(server, std::stoi(argument));
    } else if (command == "fight") {
        BeginEasyFight(server);
    } else if (command == "duel") {
        words >> argument;
        ShowRecording(server, argument);
    } else {
        // "help" has no branch of its own and ends here, as an empty line does.
        return help;
    }
    return "ok";
} catch (const std::exception& error) {
    return std::string("can't do that: ") + error.what();
}

}  // namespace lordward::server
