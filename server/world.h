#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <map>
#include <random>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "server/json.h"
#include "server/options.h"

namespace lordward::server {

// In seconds.
constexpr std::int64_t hour = 3600, day = 24 * hour;

// The data in the save file. The keys of all times in it also stand in clock.cpp.
struct SavedState {
    // By uid: {"loginAccounts": [{"accountType", "account"}], "password"}; only accounts with an e-mail
    // address have a password.
    std::map<std::string, Json> accounts;
    // By gpId: the data that a login sends.
    std::map<std::string, Json> players;
    // By area and id: the guilds that a real player has joined or founded.
    std::map<std::string, std::map<std::string, Json>> guilds;
    // By area: today's guild war.
    std::map<std::string, Json> wars;
    // The finals of the present season, and the champions of earlier ones (peak/bracket.h).
    Json peakFinals = Json::object();
    // The wild bosses that can be fought now.
    Json wildBosses = Json::array();
    // By hero: the comments of all players.
    std::map<std::int64_t, Json> heroComments;
    // The last winners of each game of chance (requests/shop/winners.h).
    std::array<Json, 3> winners{Json::array(), Json::array(), Json::array()};

    bool operator==(const SavedState&) const = default;
};

// All data of the server. Used on the server's thread only.
struct World : SavedState {
    static constexpr std::int64_t opened = 1704067200;  // when the areas were opened to the public

    explicit World(Options settings);

    // Seconds since 1970.
    std::int64_t Now() const;
    // The server's offset from UTC in seconds.
    std::int64_t OffsetFromUtc() const;
    // What clients are told of it: whole hours. Where it has half an hour, too, they go by their own zone,
    // which is the same on this machine.
    int TimeZone() const;
    // From Monday, 1, to Sunday.
    int Weekday() const;
    // When the day after this one begins.
    std::int64_t NextDay() const;

    Json* Player(const std::string& gpId);
    Json* PlayerOf(const std::string& loginId, int areaId);

    // Writes the saved state to its file, if there is one and something has changed. Tells the connected
    // players if that fails.
    bool Save();

    Options options;
    bool maintenance = false;
    std::int64_t clockOffset = 0;  // moves the server's clock, for tests
    std::int64_t peakOffset = 0;   // moves the seasons of the peak game

    // True with a chance of so many in a thousand.
    bool IsLucky(double thousandths) { return Draw(0, 999999) < thousandths * 1000; }
    // A random whole number from the lowest to the highest.
    std::int64_t Draw(std::int64_t lowest, std::int64_t highest) {
        return std::uniform_int_distribution(lowest, highest)(dice);
    }
    // A random entry of a list.
    template <class List>
    auto& OneOf(List& list) {
        return list[static_cast<std::size_t>(Draw(0, std::ssize(list) - 1))];
    }
    std::mt19937_64 dice{std::random_device{}()};

    // The last answers to each player: {"opId", "gpId", "answer"}. When an answer was lost, the client sends
    // its request again: it must not act twice, not even after a restart of the server.
    Json answered = Json::array();
    // Pushes that wait to be sent, by the gpId of their player. A player who isn't connected doesn't get
    // them.
    std::vector<std::pair<std::string, Json>> news;
    std::function<bool(const std::string& gpId)> isConnected = [](const auto&) { return false; };
    // An event that comes some seconds after the present request.
    struct Event {
        double seconds;
        std::function<void(World&)> happen;
    };
    std::vector<Event> later;

  private:
    void Load();
    void GoBack();
    void Read(const std::string& path);
    void TellOfLoss();

    SavedState saved_;
    std::set<std::string> toldOfLoss_;  // gpIds of players who know that saving has failed
};

}  // namespace lordward::server
