/*
 * Decides which head frames a player may wear. Frames arrive as items in the bag; HangFrames turns
 * them into timed entries of `iconFrameTime`, and FramesOf derives the wearable ones from these
 * entries and from campaign progress. The stored `unlockIconFrames` is a copy of that result which
 * doesn't age by itself, so TakeDownFrames has to renew it once time has passed.
 */
#include "server/head_frames.h"

#include "game_config_icon_frame.pb.h"
#include "server/requests/campaign/story.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {
constexpr int plain = 80000;
}  // namespace

Json FramesOf(const Session& session) {
    constexpr int firstChapter = 110103, frameOfAshFord = 80001;
    const Json& player = session.Player();
    Json frames = Json::array();
    if (HasWonWave(player, firstChapter)) frames.push_back(frameOfAshFord);
    for (const Json& given : player["iconFrameTime"]) {
        const Json& end = given["expireTime"];
        // An expired entry stays in the list and is merely skipped. At the moment `end` itself the
        // frame is already gone.
        if (end == 0 || session.world.Now() < end) frames.push_back(given["iconFrame"]);
    }
    return frames;
}

bool MayWear(const Session& session, const Json& frame) {
    return frame == plain || Holds(FramesOf(session), frame);
}

void HangFrames(Session& session, Reply& out) {
    Json& player = session.Player();
    for (const IconFrameEntity& row : Rows<GameConfigIconFrame>(session.world).root()) {
        const std::int64_t count = ItemCount(player, row.id());
        if (count == 0) continue;
        Reply().Take(player, {{row.id(), count}});  // the bag shows no frames
        // With the clock at 1000, a row of 600 ends at 1600, while a row of 0 gives 0, which
        // FramesOf takes as endless.
        const std::int64_t end = row.expiretime() > 0 ? session.world.Now() + row.expiretime() : 0;
        player["iconFrameTime"].push_back({{"iconFrame", row.id()}, {"expireTime", end}});
        out.Change(player,
                   {{"iconFrameTime", player["iconFrameTime"]}, {"unlockIconFrames", FramesOf(session)}});
    }
}

void TakeDownFrames(Session& session) {
    Json& player = session.Player();
    if (!MayWear(session, player["iconFrame"])) player["iconFrame"] = plain;
    player["unlockIconFrames"] = FramesOf(session);
}

const AtFirst atFirst{{"unlockIconFrames", Json::array()}, {"iconFrameTime", Json::array()}};

}  // namespace lordward::server
