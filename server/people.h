#pragma once

#include <string>
#include <vector>

#include "server/json.h"

namespace lordward::server {

// A made-up player of this world. Made-up players talk, make friends and stand in the rankings.
struct Person {
    const char* gpId;
    const char* name;
    int icon;
    int frame;
    int level;
    int vipLevel;
    int battleSword;  // of all his heroes; 0: computed from his level
    const char* guild;
    bool isOnline;
    std::vector<int> heroes;
    double gear = 1;  // his heroes' strength as a multiple of what their level alone gives
};

const std::vector<Person>& People();

// Null if no made-up player has this id.
const Person* FindPerson(const std::string& gpId);
bool IsMadeUp(const std::string& gpId);

// Whether a name contains the words that a player has typed. Capitals make no difference.
bool HoldsWords(const std::string& name, const std::string& words);

// Whether two names are the same but for capitals.
bool IsSameName(const std::string& one, const std::string& other);

// All made-up players whose names contain the words.
std::vector<const Person*> FindPeople(const std::string& words);

// A made-up player's entry in lists.
Json Describe(const Person& person);

}  // namespace lordward::server
