#pragma once

#include <string>
#include <vector>

#include "server/json.h"

namespace lordward::server {

// The other players of this world. They are made up: they talk, make friends and stand in the rankings.
struct Person {
    const char* gpId;
    const char* name;
    int icon;
    int frame;
    int level;
    int vipLevel;
    int battleSword;  // of all his heroes together; 0: what their level makes of them
    const char* guild;
    bool isOnline;
    std::vector<int> heroes;
    double gear = 1;  // how many times as strong his heroes are as their level alone makes them
};

const std::vector<Person>& People();

// None for somebody who isn't one of them.
const Person* FindPerson(const std::string& gpId);
bool IsMadeUp(const std::string& gpId);

// What somebody who types a part of a name in small letters means, too.
bool HoldsWords(const std::string& name, const std::string& words);

// Small and capital letters don't tell two names apart.
bool IsSameName(const std::string& one, const std::string& other);

// Everybody whose name holds the words.
std::vector<const Person*> FindPeople(const std::string& words);

// What every list tells of a person.
Json Describe(const Person& person);

}  // namespace lordward::server
