/*
 * Merges the saved places of real players with the made-up challengers into one list of ids, where
 * index 0 is place 1. The list is built anew at each call and has room for one player per place,
 * so SettleArena must first separate those who share one.
 */
#include "server/arena_ladder.h"

#include <algorithm>
#include <map>
#include <set>
#include <utility>

#include "server/challengers.h"
#include "server/profile.h"

namespace lordward::server {

std::vector<std::string> ArenaLadder(const Session& session) {
    const Json area = session.Player()["areaId"];
    std::map<std::int64_t, std::string> players;
    for (const auto& [gpId, player] : session.world.players) {
        const std::int64_t place = player.at("currentArenaRank");
        if (place > 0 && player.at("areaId") == area) players[place] = gpId;
    }
    std::vector<std::string> ladder;
    for (const Person& person : Challengers()) ladder.emplace_back(person.gpId);
    for (const auto& [place, gpId] : players) {
        // The map yields places in ascending order, so later inserts don't shift players already
        // put in. A place beyond the end becomes the last.
        ladder.insert(ladder.begin() + std::min(place - 1, std::ssize(ladder)), gpId);
    }
    return ladder;
}

// A place beyond the ladder's end counts as free and comes back unchanged.
std::int64_t FreePlace(const std::vector<std::string>& ladder, std::int64_t place) {
    while (place <= std::ssize(ladder) && !IsMadeUp(ladder[std::size_t(place - 1)])) ++place;
    return place;
}

Json DescribeInArena(const Session& session, const std::string& gpId) {
    const Person* person = FindPerson(gpId);
    Json described = DescribeOther(session, gpId);
    described["battleSword"] =
        person ? PowerOf(*person, session.world) : PowerInArena(OtherPlayer(session, gpId).Player());
    return described;
}

void SettleArena(World& world) {
    std::set<std::pair<int, std::int64_t>> held;  // by area
    for (auto& [gpId, player] : world.players) {
        std::int64_t place = player["currentArenaRank"];
        if (place == 0) continue;
        while (!held.emplace(player["areaId"].get<int>(), place).second) ++place;
        // Three players of one area at 5, 5 and 6 end up at 5, 6 and 7.
        player["currentArenaRank"] = place;
    }
}

}  // namespace lordward::server
