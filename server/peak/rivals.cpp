/*
 * Makes up the opponents of the peak game and brings them and real players to one measure of
 * strength, the sum of their heroes' power. Rivals are built once and shared; whoever needs a
 * stronger or weaker one changes a copy, as RivalsOf does when it fits them to a player. For a
 * battle, Teams builds one fighter for each team and writes its power. HasWon and Settle read that
 * power, so they work only on what Teams returned: the first compares the sides team by team, the
 * second weakens losers to match a given outcome.
 */
#include "server/peak/rivals.h"

#include <algorithm>
#include <deque>
#include <functional>
#include <map>
#include <tuple>

#include "game_config_hero.pb.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr int rivalCount = 64;

// A team's fighter; its power is that of its heroes alone.
Json Team(const Json& player) {
    Json team = InARow(player);
    std::int64_t power = 0;
    for (Json& hero : team["teamHeros"]) {
        hero["battleSword"] = PowerOfFighter(hero);
        power += hero["battleSword"].get<std::int64_t>();
    }
    team["battleSword"] = power;
    return team;
}

double PowerOf(const Json& team) { return team["battleSword"]; }
// The divisor is at least 1, so a team without power causes no division by zero: 500 against 0 is
// a lead of 500.
double LeadOf(const Json& team, const Json& other) { return PowerOf(team) / std::max(PowerOf(other), 1.0); }

constexpr double clearLead = 1.4;  // with a smaller lead either team may win

// With a lead of 1.4 or more the loser stays as he is. Below that the factor is half the lead: a
// lead of 1.2 gives 0.6, and 1.2 / 0.6 is the sure lead of 2. The factor stays under 0.7, so it
// can't strengthen anybody.
void Lose(Json& loser, const Json& winner) {
    constexpr double sureLead = 2;
    const double lead = LeadOf(winner, loser);
    if (lead < clearLead) Weaken(loser, lead / sureLead);
}

// The result has five places whatever the line-up's length. From seven heroes, team 1 gets those
// at places 5 and 6, then three zeros.
LineUp TeamOf(const LineUp& lineUp, std::size_t team) {
    LineUp heroes;
    for (std::size_t place = team * heroesInTeam; place < (team + 1) * heroesInTeam; ++place) {
        heroes.push_back(place < lineUp.size() ? lineUp[place] : 0);
    }
    return heroes;
}

// Gives the rival the level and the gear with which his line-up has this power.
void Grow(Person& rival, std::int64_t power, const std::function<std::int64_t(const Person&)>& powerOf) {
    constexpr int highest = 60;
    // A binary search for the lowest level that reaches the power, which needs a power that
    // doesn't fall as the level rises. Level 60 itself is never tried here; the search ends there
    // when 59 is too weak.
    int least = 1, most = highest;
    while (least < most) {
        rival.level = (least + most) / 2;
        powerOf(rival) < power ? least = rival.level + 1 : most = rival.level;
    }
    // The last level tried may be one too low: between 3 and 4 the loop tries 3, finds it too weak
    // and ends with 4.
    rival.level = least;
    const std::int64_t plain = powerOf(rival);
    if (plain >= power || plain == 0) return;  // 0: there are no heroes without tables
    // Reached only when level 60 is too weak. Power is taken to grow evenly with gear, so
    // measuring it at gear 0 and at the gear of 1 that rivals start with is enough: with 400 and
    // 1000, a wanted 1300 needs 900 / 600 = 1.5.
    rival.gear = 0;
    const std::int64_t rest = powerOf(rival);
    rival.gear = double(power - rest) / double(plain - rest);
}

Json ShowHero(int heroId, int level, int star, int grade, std::int64_t power) {
    return {
        {"heroId", heroId}, {"level", level}, {"starLevel", star}, {"grade", grade}, {"battleSword", power}};
}

}  // namespace

const std::vector<Person>& Rivals() {
    static const std::vector<Person> rivals = [] {
        static const char* const names[] = {"Aurel",  "Brynn", "Corvo", "Dagny", "云起",  "Emeric", "Fenna",
                                            "Gareth", "白露",  "Hilde", "Ivo",   "Jorun", "Kael",   "长风",
                                            "Liora",  "Marek", "Nessa", "Orin",  "青禾",  "Petra",  "Quill"};
        static const char* const titles[] = {"", " II", " III", " IV"};
        static const int heads[] = {1, 2, 70001, 70003, 70005, 70007, 70009, 70015, 70018, 70020};
        // Person keeps bare pointers to its texts. A deque doesn't move its elements when it
        // grows, so the pointers stay valid; a vector would move them.
        static std::deque<std::string> texts;
        std::vector<Person> made;
        for (int i = 0; i < rivalCount; ++i) {
            const char* id = texts.emplace_back("r" + std::to_string(i + 1)).c_str();
            // The title changes after each run of 21 names, which keeps names distinct: number 22
            // becomes "Brynn II". Four titles are enough for 84 rivals.
            const char* name = texts.emplace_back(std::string(names[i % 21]) + titles[i / 21]).c_str();
            // Two rivals share each level, from 52 down to 21, which puts the best first.
            const int level = 52 - i / 2;
            made.push_back(
                {id, name, heads[i * 7 % 10], 80000 + i % 3, level, i % 6, 260 * level, "", i % 4 != 0, {}});
        }
        return made;
    }();
    return rivals;
}

const Person* FindRival(const std::string& gpId) {
    const auto found =
        std::ranges::find_if(Rivals(), [&](const Person& rival) { return gpId == rival.gpId; });
    return found == Rivals().end() ? nullptr : &*found;
}

// Skips the letter of the id and maps its number to 1 to 9: "r12" gives 1 + 12 % 9 = 4.
int AreaOf(const Person& rival) { return 1 + std::stoi(rival.gpId + 1) % 9; }

Person AsMet(const Json& arena, const Person& person) {
    if (!arena.contains("met") || !arena["met"].contains(person.gpId)) return person;
    // A copy, because the person may belong to the shared list.
    Person met = person;
    met.level = arena["met"][person.gpId]["level"];
    met.battleSword = arena["met"][person.gpId]["battleSword"];
    met.gear = arena["met"][person.gpId].value("gear", met.gear);  // older saves have no gear
    return met;
}

// Grows with the square of the level above 20: the levels in Rivals() give 2 at 21 and 2048 at 52.
std::int64_t PeakScore(const Person& rival) {
    constexpr std::int64_t lowest = 20;
    return 2 * (rival.level - lowest) * (rival.level - lowest);
}

// Takes ten rows in a circle, starting five further for each next rival. With 40 heroes, r7 gets
// rows 35 to 39 and then 0 to 4. The choice depends on the id and the table alone, so changing a
// rival's level or gear keeps his heroes. An empty table gives an empty line-up.
LineUp RivalLineUp(const Person& rival, const World& world) {
    const auto& heroes = Rows<GameConfigHero>(world).root();
    LineUp lineUp;
    const int first = std::stoi(rival.gpId + 1) * 5;
    for (int i = 0; i < heroes.size() && lineUp.size() < teamCount * heroesInTeam; ++i) {
        lineUp.push_back(heroes[(first + i) % heroes.size()].id());
    }
    return lineUp;
}

Json ShowLineUp(const Person& rival, const World& world, const char* key) {
    const LineUp lineUp = RivalLineUp(rival, world);
    Json heroes = Json::array();
    for (int hero : lineUp) {
        heroes.push_back(ShowHero(hero, rival.level, 1 + rival.level / 10, 1 + rival.level / 8,
                                  PowerOfFighter(PvpHero(hero, rival, 0, world))));
    }
    return {{"teamInfo", lineUp}, {key, heroes}};
}

std::vector<Person> RivalsOf(std::int64_t power, const World& world) {
    // A player is offered rivals from every second place, so two of his three are clearly weaker than he is.
    constexpr int percent[] = {65, 80, 95};
    // The key must hold everything that tells one rival's hero from another's in PvpHero. If
    // another field of the person came to matter there, it would have to be added.
    std::map<std::tuple<int, int, double>, int> known;  // many rivals have the same heroes
    const auto powerOf = [&](const Person& rival) {
        std::int64_t sum = 0;
        for (int hero : RivalLineUp(rival, world)) {
            const auto [entry, isNew] = known.try_emplace({hero, rival.level, rival.gear});
            if (isNew) entry->second = PowerOfFighter(PvpHero(hero, rival, 0, world));
            sum += entry->second;
        }
        return sum;
    };
    // Works on a copy, so each call starts from the same levels and a gear of 1.
    std::vector<Person> rivals = Rivals();
    for (std::size_t place = 0; place < rivals.size(); ++place) {
        Person& rival = rivals[place];
        // Places 0 and 1 get 65 percent, 2 and 3 get 80, 4 and 5 get 95, then it starts again. For
        // a power of 10000 these are 6500, 8000 and 9500.
        Grow(rival, power * percent[place / 2 % std::size(percent)] / 100, powerOf);
        rival.battleSword = static_cast<int>(powerOf(rival));
    }
    return rivals;
}

// The heroes follow the order of the player's own list; only "teamInfo" tells their places. A
// line-up's hero whom he doesn't own appears there alone.
Json ShowLineUp(const Json& player, const LineUp& lineUp, const char* key) {
    Json heroes = Json::array();
    for (const Json& hero : player["heroInfo"]) {
        if (std::ranges::count(lineUp, hero["heroId"].get<int>()) == 0) continue;
        heroes.push_back(
            ShowHero(hero["heroId"], hero["level"], hero["starLevel"], hero["grade"], hero["battleSword"]));
    }
    return {{"teamInfo", lineUp}, {key, heroes}};
}

Json Teams(const Person& rival, const World& world) {
    Person fighter = rival;
    fighter.battleSword = 0;  // computed from the heroes
    Json teams = Json::array();
    for (std::size_t team = 0; team < teamCount; ++team) {
        teams.push_back(Team(PvpPlayer(fighter, world, TeamOf(RivalLineUp(rival, world), team))));
    }
    return teams;
}

Json Teams(const Json& player, const LineUp& lineUp, const World& world) {
    Json teams = Json::array();
    for (std::size_t team = 0; team < teamCount; ++team) {
        teams.push_back(Team(PvpPlayer(player, TeamOf(lineUp, team), world)));
    }
    return teams;
}

// A tie goes to the defender. With luck 1.1, a team of 950 counts as 1045 and beats 1000. The
// defenders need at least as many teams as the attackers.
bool HasWon(const Json& attackers, const Json& defenders, double luck) {
    for (std::size_t i = 0; i < attackers.size(); ++i) {
        if (PowerOf(attackers[i]) * luck <= PowerOf(defenders[i])) return false;
    }
    return true;
}

void Settle(Json& attackers, Json& defenders, bool isAttackWin) {
    std::vector<double> leads;
    for (std::size_t i = 0; i < attackers.size(); ++i) leads.push_back(LeadOf(attackers[i], defenders[i]));
    // The attacker has to lose with one team only: his clearly stronger teams may still win.
    const double lost = std::max(clearLead, std::ranges::min(leads));
    for (std::size_t i = 0; i < attackers.size(); ++i) {
        if (isAttackWin) {
            Lose(defenders[i], attackers[i]);
        } else if (leads[i] <= lost) {
            Lose(attackers[i], defenders[i]);
        }
    }
}

}  // namespace lordward::server
