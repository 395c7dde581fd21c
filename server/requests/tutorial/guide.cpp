#include <algorithm>

#include "net/codes/player.h"
#include "server/requests/requests.h"

namespace lordward::server {
namespace {

// Stores how far the player is with a task of the tutorial. A finished task stays finished.
void SaveProgress(Session& session, const Json& in, Reply&) {
    const auto id = Number(in, "guideId", 1, 1 << 30);
    const auto step = in.contains("guideStep") ? Number(in, "guideStep", 0, 1 << 30) : 0;
    const bool isEnd = !in.contains("guideIsEnd") || Number(in, "guideIsEnd", 0, 1) == 1;
    Json& task = EntryOf(session.Player()["guideInfo"], {{"guideId", id}}, {{"guideIsEnd", 0}});
    task["guideStep"] = step;
    if (isEnd) task["guideIsEnd"] = 1;
}

}  // namespace

const AtFirst atFirst{{"guideInfo", Json::array()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::GUIDE_END, "guideId guideStep? guideIsEnd?") = SaveProgress;
});

}  // namespace lordward::server
