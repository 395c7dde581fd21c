#include "server/new_player.h"

#include "server/hero_growth.h"
#include "server/line_codec.h"
#include "server/requests/requests.h"

namespace lordward::server {
namespace {

Json Bag() {
    return {
        {{"type", 10000}, {"num", 1000}},   // diamonds
        {{"type", 10001}, {"num", 20000}},  // coins
        {{"type", 10004}, {"num", 0}},      // experience
        {{"type", 10010}, {"num", 120}},    // stamina
        {{"type", 10012}, {"num", 10}},     // scrolls for the altar
        {{"type", 10015}, {"num", 5}},      // plain scrolls for the altar
        {{"type", 10019}, {"num", 1}},      // a free rename
        {{"type", 10039}, {"num", 8}},      // calls for the hero trial, beside those of the day
        {{"type", 10043}, {"num", 60}},     // vitality
        {{"type", 10058}, {"num", 100}},    // chaos power
        {{"type", 10068}, {"num", 1}},      // a prayer
        {{"type", 60001}, {"num", 2}},      // a package of stamina, and items to try out
        {{"type", 60021}, {"num", 2}},     {{"type", 60022}, {"num", 1}},  {{"type", 60013}, {"num", 1}},
        {{"type", 60014}, {"num", 1}},     {{"type", 60023}, {"num", 1}},  {{"type", 12001}, {"num", 8}},
        {{"type", 35303}, {"num", 12}},    {{"type", 21101}, {"num", 10}},
    };
}

void Complete(Json& saved, const Json& fresh) {
    for (const auto& [key, value] : fresh.items()) {
        if (!saved.contains(key)) saved[key] = value;
        if (value.is_object() && saved[key].is_object()) Complete(saved[key], value);
    }
}

}  // namespace

Json NewDay(const World& world) {
    Json day = AllOfDay();
    day["nextResetTime"] = world.NextDay();
    return day;
}

Json NewPlayer(const World& world, const std::string& loginId, int areaId) {
    const std::string gpId = RandomHex(8);
    Json player = AllAtFirst(world);
    player.update({
        {"gpId", gpId},
        {"loginId", loginId},
        {"areaId", areaId},
        {"name", "Lord" + gpId.substr(0, 6)},
        {"inviteCode", gpId.substr(0, 8)},
        {"createdAt", world.Now()},
        // For each player the server was opened just now, so everybody sees the events of its first days.
        {"serverPublishTime", world.Now()},
        {"lastHeard", world.Now()},
        {"exp", 0},
        {"vipScore", 15},  // the first day's score
        {"battleSword", 100},
        {"bagInfo", Bag()},
        {"dayTickets", Json::object()},
    });
    player.update(NewDay(world));
    FillTickets(player);
    CountHeroes(world, player);
    return player;
}

void CompletePlayer(const World& world, Json& player) {
    Complete(player, NewPlayer(world, player["loginId"], player["areaId"]));
    RenewHeroes(world, player);
}

}  // namespace lordward::server
