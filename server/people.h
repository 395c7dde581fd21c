#pragma once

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
    int battleSword;
    const char* guild;
    bool isOnline;
    std::vector<int> heroes;
};

const std::vector<Person>& People();

// None for somebody who isn't one of them.
const Person* FindPerson(const std::string& gpId);

// What every list tells of a person.
Json Describe(const Person& person);

}  // namespace lordward::server
