#include "server/challengers.h"

#include <algorithm>
#include <cmath>
#include <deque>

#include "pvp/pvp_constants.h"
#include "server/line_ups.h"

namespace lordward::server {
namespace {

constexpr int count = 159;

// The lists make 182 pairs of words before they repeat, so all 159 names differ.
const std::string& NameOf(int place) {
    static std::deque<std::string> names;
    constexpr const char* first[] = {"Sir", "Lady", "Old",   "Young", "Big",   "Tiny", "Lucky",
                                     "Mad", "Good", "Quick", "Slow",  "Brave", "Shy"};
    constexpr const char* second[] = {"Biscuit", "Turnip", "Napalot", "Axe",    "Otter",  "Pickle", "Button",
                                      "Goose",   "Barrel", "Thistle", "Muffin", "Badger", "Noodle", "Kettle"};
    while (std::ssize(names) < place) {
        const auto i = names.size();
        names.push_back(std::string(first[i % std::size(first)]) + " " + second[i % std::size(second)]);
    }
    return names[static_cast<std::size_t>(place - 1)];
}

// The higher the place, the higher both level and gear, as with real players. A challenger as strong by his
// level alone would have a much stronger lord, and more skills: battle power counts neither.
void Grow(Person& person, int place) {
    const double ahead = 1 - double(place) / count;    // the share of the challengers who are weaker
    const double lead = std::max(0.0, 2 * ahead - 1);  // 0 in the lower half, 1 at the top
    person.level = int(2 + 18 * ahead + 26 * std::pow(lead, 2));
    person.gear = 1 + 0.9 * ahead + 2.6 * std::pow(lead, 4);
}

Person MakePerson(int place) {
    static std::deque<std::string> ids;
    // Two mages are left out who strike all enemies three or four times: they are worth far more than their
    // battle power.
    constexpr int heroes[] = {70002, 70003, 70009, 70005, 70020, 70001, 70029, 70022,
                              70024, 70006, 70025, 70018, 70021, 70027, 70026, 70033};
    constexpr const char* guilds[] = {"Northwatch", "Lanterns", "", "青岚"};
    constexpr int largestTeam = 6;
    ids.push_back("a" + std::to_string(place));
    const int strength = count - place;  // 0 for the last place
    Person person{ids.back().c_str(),
                  NameOf(place).c_str(),
                  heroes[place % std::size(heroes)],
                  80000 + place % 3,
                  0,
                  strength / 30,
                  0,
                  guilds[place % std::size(guilds)],
                  place % 3 != 0,
                  {}};
    const int team = std::min(largestTeam, 3 + strength / 25);
    for (int i = 0; i < team; ++i) person.heroes.push_back(heroes[(place + i * 5) % std::size(heroes)]);
    Grow(person, place);
    return person;
}

}  // namespace

const std::vector<Person>& Challengers() {
    static const std::vector<Person> challengers = [] {
        std::vector<Person> made;
        for (int place = 1; place <= count; ++place) made.push_back(MakePerson(place));
        return made;
    }();
    return challengers;
}

std::int64_t PowerOf(const Person& person, const World& world) {
    return PvpPlayer(person, world)["battleSword"];
}

std::int64_t PowerInArena(const Json& player) {
    constexpr std::size_t team = 6;
    const std::int64_t lord = player["mainHeroInfo"]["battleSword"];
    return lord + PowerOf(player, SavedLineUp(player, PvpPlayId::Arena, true), team);
}

std::int64_t PlaceByPower(std::int64_t power, const World& world) {
    const auto& all = Challengers();
    const auto weaker = std::partition_point(
        all.begin(), all.end(), [&](const Person& person) { return PowerOf(person, world) > power; });
    return weaker - all.begin() + 1;
}

Json DescribeFighter(const Person& person, const World& world) {
    Json row = Describe(person);
    row["battleSword"] = PowerOf(person, world);
    return row;
}

}  // namespace lordward::server
