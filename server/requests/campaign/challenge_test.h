// The base of tests that ask for challenges: its player has a level that opens all of them.
#pragma once

#include <algorithm>
#include <string>

#include "net/codes/arena.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "server/player_test.h"

namespace lordward::server {

struct ChallengeRequests : PlayerRequests {
    ChallengeRequests() { SetExperience(140000); }

    void Join(const std::string& loginId) {
        PlayerRequests::Join(loginId);
        SetExperience(140000);
    }

    // What the client reports when a battle between players has ended.
    static Json PvpResult(const Json& battle, bool isWin = true) {
        return {{"battleId", battle["battleId"]},
                {"id", battle["id"]},
                {"isWin", isWin ? 1 : 0},
                {"taskTime", 60},
                {"damageInfo", Json::object()}};
    }
    // Reports the end of the battle that a reply has brought.
    int EndPvpBattle(const Json& reply, bool isWin = true) {
        if (reply["sc"] != 0) return reply["sc"];
        return Status(NetProtocol::ON_SUBMIT_BATTLE_RESULT,
                      PvpResult(Entry(reply, NetCall::ON_LOAD_PVP_BATTLE_INFO), isWin));
    }
    void SaveLineUp(int playId, const Json& heroes) {
        Ask(NetProtocol::TEAM_EMBATTLE_SAVE,
            {{"playId", playId}, {"camp", false}, {"formation", heroes}, {"hideIndex", -1}});
    }
    // 1500 points are level 9.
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
};

}  // namespace lordward::server
