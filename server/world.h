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

// What outlasts the server, in the save file. The keys of all times in it stand in clock.cpp, too.
struct SavedState {
    // By uid: {"loginAccounts": [{"accountType", "account"}], "password"}, the last one for own accounts.
    std::map<std::string, Json> accounts;
    // By gpId: the data that a login sends.
    std::map<std::string, Json> players;
    // By area and id: those that somebody who really plays here has joined or founded, as they are now.
    std::map<std::string, std::map<std::string, Json>> guilds;
    // By area: that of the day, between its guilds.
    std::map<std::string, Json> wars;
    // Of the season that runs, and the champions of those before (peak/bracket.h).
    Json peakFinals = Json::object();
    // Those that are about.
    Json wildBosses = Json::array();
    // By hero, for all players.
    std::map<std::int64_t, Json> heroComments;
    // Of each game of chance (requests/shop/winners.h).
    std::array<Json, 3> winners{Json::array(), Json::array(), Json::array()};

    bool operator==(const SavedState&) const = default;
};

// All that the server knows. Used on the server's thread only.
struct World : SavedState {
    static constexpr std::int64_t opened = 1704067200;  // when the areas were opened to the public

    explicit World(Options settings);

    // Seconds since 1970.
    std::int64_t Now() const;
    // The server's offset from UTC in whole hours.
    int TimeZone() const;
    // From Monday, 1, to Sunday.
    int Weekday() const;
    // When the day after this one begins.
    std::int64_t NextDay() const;

    Json* Player(const std::string& gpId);
    Json* PlayerOf(const std::string& loginId, int areaId);

    // Writes what lasts to the save file, if there is one and it has changed. Whoever plays hears of it when
    // that fails.
    bool Save();

    Options options;
    bool maintenance = false;
    std::int64_t clockOffset = 0;  // moves the server's clock, for tests
    std::int64_t peakOffset = 0;   // and the seasons of the peak game

    // Whether something with a chance of so many in a thousand happens.
    bool IsLucky(double thousandths) { return Draw(0, 999999) < thousandths * 1000; }
    // A whole number between the two, or one of them.
    std::int64_t Draw(std::int64_t lowest, std::int64_t highest) {
        return std::uniform_int_distribution(lowest, highest)(dice);
    }
    std::mt19937_64 dice{std::random_device{}()};

    // The last ones to each player: {"opId", "gpId", "answer"}. A request that is sent again as its answer
    // was lost must not act twice, not even when the server has begun anew meanwhile.
    Json answered = Json::array();
    // Replies without a request, for players by their gpId. Who isn't connected doesn't get his.
    std::vector<std::pair<std::string, Json>> news;
    std::function<bool(const std::string& gpId)> isConnected = [](const auto&) { return false; };
    // What happens some seconds after the request that is being answered.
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
    std::set<std::string> toldOfLoss_;  // by gpId, since it was last saved
};

}  // namespace lordward::server
