// The ground of tests that ask for the challenges: a new player for whom all is open, and the client's
// tables.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <string>

#include "server/dispatcher.h"
#include "server/line_codec.h"
#include "server/new_player.h"
#include "server/requests/requests.h"
#include "server/test_client.h"

namespace lordward::server {

struct ChallengeRequests : testing::Test {
    ChallengeRequests() { Join("ada"); }

    // Somebody plays here, too, and from now on the requests are his.
    void Join(const std::string& loginId) {
        const Json player = NewPlayer(world, loginId, 1);
        gpId = player["gpId"];
        world.players[gpId] = player;
        SetExperience(140000);
    }

    Json Ask(int code, const Json& fields = Json::object()) {
        Envelope request{
            .code = code, .opId = RandomHex(16), .gpId = gpId, .isSigned = true, .fields = fields};
        return Json::parse(dispatcher.Answer(request, false));
    }
    int Status(int code, const Json& fields = Json::object()) { return Ask(code, fields)["sc"]; }
    Json& Player() { return *world.Player(gpId); }
    // What the client reports of a battle between players.
    static Json PvpResult(const Json& battle, bool isWin = true) {
        return {{"battleId", battle["battleId"]},
                {"id", battle["id"]},
                {"isWin", isWin ? 1 : 0},
                {"taskTime", 60},
                {"damageInfo", Json::object()}};
    }
    // The end of the one that a reply has brought.
    int EndPvpBattle(const Json& reply, bool isWin = true) {
        if (reply["sc"] != 0) return reply["sc"];
        return Status(NetProtocol::ON_SUBMIT_BATTLE_RESULT,
                      PvpResult(Entry(reply, NetCall::ON_LOAD_PVP_BATTLE_INFO), isWin));
    }
    void SaveLineUp(int playId, const Json& heroes) {
        Ask(NetProtocol::TEAM_EMBATTLE_SAVE,
            {{"playId", playId}, {"camp", false}, {"formation", heroes}, {"hideIndex", -1}});
    }
    // 1500 make level 9.
    void SetExperience(int points) {
        Player()["exp"] = points;
        for (Json& item : Player()["bagInfo"]) {
            if (item["type"] == 10004) item["num"] = points;
        }
    }
    bool HasLetter(const std::string& name) {
        const Json& mails = Player()["mails"];
        return std::any_of(mails.begin(), mails.end(),
                           [&](const Json& mail) { return mail["desc"] == "[mail:mail_text_" + name + "]"; });
    }
    void PassDay() {
        world.clockOffset += 86400;
        Ask(NetProtocol::ON_TIME_RESET);
    }

    World world{Options{.tables = BINARY_DIR "/assets/Config"}};
    Dispatcher dispatcher{world};
    std::string gpId;
};

}  // namespace lordward::server
