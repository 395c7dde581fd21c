/*
 * Runs the game server as a process of its own. The arguments become Options, the save file is
 * locked, the server starts, and its real ports go to the standard output. From then on the main
 * thread only carries out admin lines from the standard input and prints an answer for each, until
 * the input ends. Wrong arguments end the process with status 2, a failure after that with status
 * 1.
 */
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <functional>
#include <iostream>
#include <map>
#include <stdexcept>
#include <string>

#include "server/admin.h"
#include "server/game_server.h"

using lordward::server::GameServer;
using lordward::server::Options;

namespace {

constexpr char usage[] = R"(lordward_server: the game's stand-in server, for this machine only

  --balancer-port N   accounts and server list (3000)
  --port N            the game itself (3001)
  --http-port N       table files (3002); port 0 takes any free one
  --save FILE         keep accounts and players in this file
  --tables DIR        hand out the encoded tables of this folder
  --sign TEXT         what clients sign their requests with
  --veterans          new players begin with everything that these --tables hold
  --testers           players may send the commands of the game master's panel
  --quiet             print no requests
  --attached          end with the standard input

While it runs, it reads lines from the standard input; "help" lists them.
)";

struct Arguments {
    Options options;
    bool isAttached = false;
};

Arguments ReadArguments(int count, char** arguments) {
    bool isAttached = false;
    // Unlike the default in Options, hurries is off here, so events that should come later do come
    // later.
    Options options{.port = 3001, .balancerPort = 3000, .httpPort = 3002, .hurries = false, .log = true};
    // These setters keep a reference to a field of the local options, so the map must not outlive
    // them.
    const auto port = [](std::uint16_t& to) {
        return [&to](const std::string& value) { to = std::stoi(value); };
    };
    const auto text = [](std::string& to) { return [&to](const std::string& value) { to = value; }; };
    const std::map<std::string, std::function<void(const std::string&)>> settings = {
        {"--port", port(options.port)},          {"--balancer-port", port(options.balancerPort)},
        {"--http-port", port(options.httpPort)}, {"--save", text(options.save)},
        {"--tables", text(options.tables)},      {"--sign", text(options.cryptSign)},
    };
    for (int i = 1; i < count; ++i) {
        const std::string name = arguments[i];
        const auto setting = settings.find(name);
        if (name == "--quiet") {
            options.log = false;
        } else if (name == "--veterans") {
            options.veterans = true;
        } else if (name == "--testers") {
            options.testers = true;
        } else if (name == "--attached") {
            isAttached = true;
        } else if (setting != settings.end() && i + 1 < count) {
            // Takes the next argument as the value and skips it. An option that needs a value but
            // comes last fails the test above and is reported like an unknown one.
            setting->second(arguments[++i]);
        } else {
            throw std::invalid_argument(name);
        }
    }
    // Veterans begin with what the tables hold, so they can't do without a folder of tables.
    if (options.veterans && options.tables.empty()) throw std::invalid_argument("no tables");
    return {options, isAttached};
}

// Locks the save file: two servers would overwrite each other's data. The lock ends with the process.
void LockPlayers(const std::string& save) {
    if (save.empty()) return;
    // The descriptor stays open on purpose, because closing it would give up the lock. O_CLOEXEC
    // keeps it from programs that this process might start.
    const int file = open((save + ".lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    // LOCK_NB makes a second server fail at once instead of waiting for the first to end.
    if (file >= 0 && flock(file, LOCK_EX | LOCK_NB) != 0) {
        throw std::runtime_error("another server is running on " + save);
    }
}

}  // namespace

int main(int count, char** arguments) {
    Arguments read;
    try {
        read = ReadArguments(count, arguments);
    } catch (const std::exception&) {
        std::cerr << usage;
        return 2;
    }
    try {
        // Locking comes before the server is made, so a second process gives up before it has a
        // server at all.
        LockPlayers(read.options.save);
        GameServer server(read.options);
        server.Start();
        // Printed only after Start(), which replaces port 0 by the port really taken. std::endl
        // flushes, so a program that reads this through a pipe gets it at once.
        std::cout << "port=" << server.Port() << " balancer-port=" << server.BalancerPort()
                  << " http-port=" << server.HttpPort() << std::endl;
        for (std::string line; std::getline(std::cin, line);) {
            std::cout << RunAdminLine(server, line) << std::endl;
        }
        // A server without an input runs until it's killed; everything is saved.
        while (!read.isAttached) pause();
    } catch (const std::exception& error) {
        std::cerr << "lordward_server: " << error.what() << std::endl;
        return 1;
    }
}
