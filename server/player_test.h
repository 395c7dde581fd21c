// The base of tests that send requests as a player's client does: it has a new player, and the client's
// tables.
#pragma once

#include <gtest/gtest.h>

#include <string>

#include "server/dispatcher.h"
#include "server/line_codec.h"
#include "server/new_player.h"
#include "server/requests/requests.h"

namespace lordward::server {

// The data of the reply's entry with that code; null if there is none.
inline Json Entry(const Json& reply, int code) {
    for (const Json& entry : reply.value("notifyList", Json::array())) {
        if (entry["resCmd"] == code) return entry["data"];
    }
    return {};
}

struct PlayerRequests : testing::Test {
    PlayerRequests() { Join("ada"); }

    // Adds another real player, who sends the requests from now on.
    void Join(const std::string& loginId) {
        const Json player = NewPlayer(world, loginId, 1);
        gpId = player["gpId"];
        world.players[gpId] = player;
    }

    Json Ask(int code, const Json& fields = Json::object()) {
        Envelope request{
            .code = code, .opId = RandomHex(16), .gpId = gpId, .isSigned = true, .fields = fields};
        return Json::parse(dispatcher.Answer(request, false));
    }
    int Status(int code, const Json& fields = Json::object()) { return Ask(code, fields)["sc"]; }
    Json& Player() { return *world.Player(gpId); }
    std::int64_t Owned(int item) { return ItemCount(Player(), item); }

    World world{Options{.tables = BINARY_DIR "/assets/Config"}};
    Dispatcher dispatcher{world};
    std::string gpId;
};

}  // namespace lordward::server
