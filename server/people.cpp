/*
 * Finds made-up players by id or by name and describes them for lists. They come from four
 * sources, this file's own list and those of the challengers, the guilds and the peak rivals,
 * which Everybody gathers for both searches. The results are pointers into those lists, not
 * copies.
 */
#include "server/people.h"

#include <array>
#include <boost/algorithm/string/predicate.hpp>
#include <locale>

#include "server/challengers.h"
#include "server/guilds.h"
#include "server/peak/rivals.h"

namespace lordward::server {

const std::vector<Person>& People() {
    static const std::vector<Person> people = {
        {"p1", "Mira", 2, 80001, 24, 3, 31200, "Northwatch", true, {70001, 70003, 70005, 70009}},
        {"p2", "Aldric", 1, 80000, 21, 0, 18460, "Northwatch", true, {70002, 70003, 70006}},
        {"p3", "林溪", 70003, 80002, 31, 5, 52900, "青岚", true, {70001, 70007, 70009, 70015, 70018}},
        {"p4", "Bram the Old", 70005, 80000, 12, 0, 9800, "", false, {70002, 70005, 70003, 70009}},
        {"p5", "Sela", 70009, 80001, 27, 2, 40350, "Lanterns", true, {70006, 70007, 70009, 70020}},
        {"p6", "Otto", 70002, 80000, 9, 0, 6100, "", false, {70002, 70003, 70005}},
        {"p7", "夜行者", 70007, 80002, 22, 1, 27800, "青岚", false, {70003, 70007, 70018}},
        {"p8", "Nerin", 70015, 80000, 15, 0, 13900, "Lanterns", true, {70005, 70006, 70015}},
        {"p9", "Tamsin", 70018, 80001, 20, 4, 22750, "Northwatch", true, {70002, 70018, 70020}},
        {"p10", "Kesh", 70006, 80000, 7, 0, 4200, "", true, {70002, 70006, 70003}},
    };
    return people;
}

namespace {

// Holds pointers, so no list is copied. Its order is the order of the search: if two lists had the
// same id, FindPerson would return the one from the earlier list. A new source of people has to be
// added here to be found.
auto Everybody() { return std::array{&People(), &Challengers(), &GuildPeople(), &Rivals()}; }

}  // namespace

const Person* FindPerson(const std::string& gpId) {
    for (const auto* people : Everybody()) {
        for (const Person& person : *people) {
            if (gpId == person.gpId) return &person;
        }
    }
    return nullptr;
}

bool IsMadeUp(const std::string& gpId) { return FindPerson(gpId) != nullptr; }

// The classic locale folds only the letters A to Z, whatever the server's own locale is, so the
// bytes of a name such as 林溪 are compared as they are. Empty words match every name.
bool HoldsWords(const std::string& name, const std::string& words) {
    return boost::icontains(name, words, std::locale::classic());
}

bool IsSameName(const std::string& one, const std::string& other) {
    return boost::iequals(one, other, std::locale::classic());
}

// Keeps the order of the lists, and people who share a name are all returned.
std::vector<const Person*> FindPeople(const std::string& words) {
    std::vector<const Person*> found;
    for (const auto* people : Everybody()) {
        for (const Person& person : *people) {
            if (HoldsWords(person.name, words)) found.push_back(&person);
        }
    }
    return found;
}

// The badges build on each other: level 0 has none, 3 has the blue and the yearly one, and 5 has
// the super one too.
Json Describe(const Person& person) {
    return {{"gpId", person.gpId},
            {"name", person.name},
            {"icon", person.icon},
            {"iconFrame", person.frame},
            {"level", person.level},
            {"vipLevel", person.vipLevel},
            {"societyName", person.guild},
            {"battleSword", person.battleSword},
            {"isOnline", person.isOnline ? 1 : 0},
            // The player's VIP level here is his level in the game hall, too.
            {"qqAccountInfo",
             {{"blueVipLevel", person.vipLevel},
              {"isBlueVip", person.vipLevel > 0},
              {"isBlueYearVip", person.vipLevel >= 3},
              {"isSuperBlueVip", person.vipLevel >= 5}}}};
}

}  // namespace lordward::server
