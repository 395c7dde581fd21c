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

// The handlers of all request codes.
class RequestTable {
  public:
    // Registers the handler of a request. The request must have exactly these fields, "heroId name:text
    // team:list?": those without a kind are whole numbers, those with "?" may be missing, and "*" stands for
    // any. It is refused until the player's level has opened its function (WndType). Requests that only load
    // something need no function, since clients send them at their start.
    Handler& operator()(int code, const char* fields = "", int function = 0);

    // For a code that several features share: this handler answers the requests for which `isOurs` is true.
    using IsOurs = std::function<bool(const Session& session, const Json& in)>;
    void Share(int code, IsOurs isOurs, Handler handler);

    // The request's handler. Refuses a request that has none, or whose function isn't open yet.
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

// Each file registers its own handlers, and the keys that it needs in the players' data:
//
//     const Requests requests([](RequestTable& on) {
//         on(NetProtocol::CHANGE_USER_NAME, "name:text") = Rename;
//     });
//     const AtFirst atFirst{{"name", "Lord"}, {"formerNames", Json::array()}};
struct Requests {
    explicit Requests(void (*add)(RequestTable& on));
};
RequestTable AllRequests();

// Keys that a new player has. Some are made anew for each player.
struct AtFirst {
    AtFirst(Json::initializer_list_t keys);
    explicit AtFirst(Json (*make)(const World& world));
};
Json AllAtFirst(const World& world);

// Keys that are reset each day; new players have them, too.
struct EachDay {
    EachDay(Json::initializer_list_t keys);
};
const Json& AllOfDay();

}  // namespace lordward::server
