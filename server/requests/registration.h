#pragma once

#include <functional>
#include <map>
#include <utility>

#include "server/json.h"
#include "server/world.h"

namespace lordward::server {

class Reply;
struct Session;

using Handler = std::function<void(Session& session, const Json& in, Reply& out)>;

// What answers each request code.
class RequestTable {
  public:
    // A request must have exactly these fields, "heroId name:text team:list?": those without a kind are whole
    // numbers, those with "?" may be missing, and "*" stands for any. It is refused until the player's level
    // has opened the function (WndType) that it belongs to. What only loads something needs none: clients do
    // that at their start.
    Handler& operator()(int code, const char* fields = "", int function = 0);

    // Of a code that several features have, this one answers the requests that are its own.
    using IsOurs = std::function<bool(const Session& session, const Json& in)>;
    void Share(int code, IsOurs isOurs, Handler handler);

    // Refuses a request that nothing answers, or not yet.
    const Handler& Find(int code, const Session& session, const Json& in) const;

  private:
    struct Request {
        const char* fields;
        int function;
        Handler handler;
    };
    std::map<int, Request> requests_;
    std::multimap<int, std::pair<IsOurs, Handler>> shared_;
};

// Each file adds by itself what it answers, and what players have for it in their data:
//
//     const Requests requests([](RequestTable& on) {
//         on(NetProtocol::CHANGE_USER_NAME, "name:text") = Rename;
//     });
//     const AtFirst atFirst{{"name", "Lord"}, {"formerNames", Json::array()}};
struct Requests {
    explicit Requests(void (*add)(RequestTable& on));
};
RequestTable AllRequests();

// Keys that a new player has. Some are made anew for each.
struct AtFirst {
    AtFirst(Json::initializer_list_t keys);
    explicit AtFirst(Json (*make)(const World& world));
};
Json AllAtFirst(const World& world);

// Keys that begin anew each day, and with the player.
struct EachDay {
    EachDay(Json::initializer_list_t keys);
};
const Json& AllOfDay();

}  // namespace lordward::server
