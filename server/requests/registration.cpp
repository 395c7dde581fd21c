/*
 * Gathers the request handlers and the starting keys of players from all files that declare them.
 * The constructors of Requests, AtFirst and EachDay run while static data is set up and only note
 * what they get. Later AllRequests builds the table from these notes, and AllAtFirst and AllOfDay
 * give the keys. For each request, Find checks the fields and the player's level before it chooses
 * a handler.
 */
#include "server/requests/registration.h"

#include <algorithm>
#include <iostream>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

#include "server/requests/requests.h"

namespace lordward::server {
namespace {

// Of any list that a client sends. Handlers look up each entry, and some of them describe a player for each:
// a longer list would hold up all players.
constexpr std::size_t mostEntries = 500;

// No kind means a whole number. A kind that isn't listed here matches nothing, so a misspelt one
// refuses every request that has the field.
bool IsOfKind(const Json& value, const std::string& kind) {
    if (kind.empty()) return value.is_number_integer();
    if (kind == "number") return value.is_number();
    if (kind == "text") return value.is_string();
    if (kind == "flag") return value.is_boolean();
    if (kind == "list") return value.is_array() && value.size() <= mostEntries;
    if (kind == "object") return value.is_object();
    return kind == "any";
}

bool HasFields(const Json& request, const std::string& all) {
    if (all == "*") return true;
    std::istringstream fields(all);
    // Counts the known fields that are present. If the count equals the request's size at the end,
    // there is no field that the description lacks. The command may be there without being
    // described.
    std::size_t found = request.contains("command") ? 1 : 0;
    for (std::string field; fields >> field;) {
        const bool isOptional = field.back() == '?';
        if (isOptional) field.pop_back();
        // Without a colon, find gives npos, and min turns it into the length: "heroId" gives 6, so
        // the whole text is the name and the kind is empty.
        const auto colon = std::min(field.find(':'), field.size());
        const auto value = request.find(field.substr(0, colon));
        if (value == request.end()) {
            if (!isOptional) return false;
            continue;
        }
        if (!IsOfKind(*value, field.substr(std::min(colon + 1, field.size())))) return false;
        ++found;
    }
    return found == request.size();
}

// A function, since static data of other files may be made before this file's.
std::vector<void (*)(RequestTable&)>& RequestFiles() {
    static std::vector<void (*)(RequestTable&)> files;
    return files;
}

std::vector<Json (*)(const World&)>& KeyMakers() {
    static std::vector<Json (*)(const World&)> makers;
    return makers;
}

Json& FirstKeys() {
    static Json keys = Json::object();
    return keys;
}

Json& DailyKeys() {
    static Json keys = Json::object();
    return keys;
}

// emplace doesn't overwrite, so a key brought twice is noticed instead of one value silently
// winning. Thrown while static data is set up, the error ends the program at its start.
void Add(Json& all, const Json& keys) {
    for (const auto& [key, value] : keys.items()) {
        if (!all.emplace(key, Json(value)).second) throw std::logic_error("Two files bring the key " + key);
    }
}

}  // namespace

// The caller assigns the handler to the returned reference, which stays valid in a map while
// others are added. Only the pointer to the fields is kept, so they should be a literal.
Handler& RequestTable::operator()(int code, const char* fields, int function) {
    Request& request = requests_[code];
    request.fields = fields;
    request.function = function;
    return request.handler;
}

// The code also needs an ordinary registration, because Find looks there first and applies its
// fields and function to shared requests, too.
void RequestTable::Share(int code, IsOurs isOurs, Handler handler) {
    shared_.emplace(code, std::pair(std::move(isOurs), std::move(handler)));
}

const Handler& RequestTable::Find(int code, const Session& session, const Json& in) const {
    const auto request = requests_.find(code);
    if (request == requests_.end() || !HasFields(in, request->second.fields)) {
        std::cerr << "No such request: " << in << std::endl;
        throw Refusal{BadRequest};
    }
    if (request->second.function != 0 && !IsOpen(session, request->second.function)) {
        throw Refusal{BadRequest};
    }
    const auto [first, last] = shared_.equal_range(code);
    for (auto shared = first; shared != last; ++shared) {
        // The first condition that holds wins, in the order of registration; the ordinary handler
        // is used only if none does.
        if (shared->second.first(session, in)) return shared->second.second;
    }
    return request->second.handler;
}

Requests::Requests(void (*add)(RequestTable& on)) { RequestFiles().push_back(add); }

RequestTable AllRequests() {
    RequestTable on;
    for (const auto add : RequestFiles()) add(on);
    return on;
}

AtFirst::AtFirst(Json::initializer_list_t keys) { Add(FirstKeys(), Json::object(keys)); }
// Keeps only the function. AllAtFirst calls it each time, so its values can depend on the world at
// that moment.
AtFirst::AtFirst(Json (*make)(const World& world)) { KeyMakers().push_back(make); }

Json AllAtFirst(const World& world) {
    // A copy, so the keys made for one player don't stay in the shared ones. Daily keys aren't
    // included; they come from AllOfDay.
    Json all = FirstKeys();
    for (const auto make : KeyMakers()) Add(all, make(world));
    return all;
}

EachDay::EachDay(Json::initializer_list_t keys) { Add(DailyKeys(), Json::object(keys)); }
const Json& AllOfDay() { return DailyKeys(); }

}  // namespace lordward::server
