#include "server/clock.h"

#include <algorithm>
#include <iterator>
#include <set>
#include <sstream>
#include <string>

#include "server/profile.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// The keys of saved times: first those at which something was done, then those until which something waits;
// some hold lists of times. Each new key in the save belongs here. The end of something bought isn't among
// them, as it lasts for as long as was promised, nor is a midnight: FitMidnight corrects those.
const std::set<std::string> times = [] {
    std::istringstream keys(
        "askedIntoRoom began beginRecoveryTime came counted createAt createTime createdAt fightBossTime "
        "fightPlayerTime foughtUntil fullStartTime guildApplications joinTime killTime lastHeard "
        "lastRecvProfitTime leftGuild lentAt livedUntil logged moved newcomerAt occupyStartTime openBoxTime "
        "openTime receivedTime seenAt seized serverPublishTime starBuffShareTime time turntable updateAt "
        "updated updatedAt watch "

        "adCdTimeInfo cdTime deadline developEndTime finishTime lots nextAttack nextDanmuChatSpeakTime "
        "nextFreeTime nextGuest nextStarShare nextTalk occupyEndTime pandoraTime produceNextTaskTime "
        "resetAtlasCdTime resetCdTime timeFlag");
    return std::set<std::string>(std::istream_iterator<std::string>(keys), {});
}();

// Lowers a time that is later than the latest possible one. An old save may lack the key, and there isn't
// always a war.
void Limit(Json& object, const char* key, std::int64_t latest) {
    if (object.is_object() && object.value(key, std::int64_t{0}) > latest) object[key] = latest;
}

// Corrects a saved midnight that is still to come when the time zone has changed. If it is more than twelve
// hours before the next midnight, the new day has begun there already, and that midnight stays.
void FitMidnight(Json& object, const char* key, const World& world) {
    const std::int64_t midnight = object.is_object() ? object.value(key, std::int64_t{0}) : 0;
    if (midnight > world.Now() && world.NextDay() - midnight < 12 * hour) object[key] = world.NextDay();
}

// How far the clock has gone back since the last request of any player.
std::int64_t SecondsBack(const World& world, std::int64_t now) {
    std::int64_t latest = now;
    for (const auto& [gpId, player] : world.players) {
        latest = std::max(latest, player.value("lastHeard", std::int64_t{0}));
    }
    return latest - now;
}

// Whether a mine's hold or a wild boss began while the clock was right. Their ends stay as they are, since an
// earlier end would cost the players some of the yield; all else that waits may end early.
bool BeganInTime(const Json& data, std::int64_t now) {
    const auto isPast = [&](const char* key) { return data.contains(key) && data[key] <= now; };
    return isPast("occupyStartTime") || isPast("began");
}

bool IsEnd(const std::string& key) { return key == "occupyEndTime" || key == "deadline"; }

// Moves all saved times back that lie in the future.
void MoveBack(Json& data, std::int64_t seconds, std::int64_t now, bool isTime = false) {
    if (data.is_structured()) {
        const bool isEndRight = BeganInTime(data, now);
        for (const auto& [key, part] : data.items()) {
            if (isEndRight && IsEnd(key)) continue;
            MoveBack(part, seconds, now, isTime || times.contains(key));
        }
    } else if (isTime && data.is_number_integer()) {
        const auto time = data.get<std::int64_t>();
        const std::int64_t unit = time / now < 100 ? 1 : 1000;  // times of chat lines are in milliseconds
        if (time > now * unit) data = time - seconds * unit;
    }
}

void MoveBack(World& world) {
    const std::int64_t now = world.Now(), seconds = SecondsBack(world, now);
    if (seconds == 0) return;
    const auto moveAll = [&](auto& parts) {
        for (auto& [key, part] : parts) MoveBack(part, seconds, now);
    };
    moveAll(world.players);
    for (auto& [area, guilds] : world.guilds) moveAll(guilds);
    moveAll(world.wars);
    moveAll(world.heroComments);
    MoveBack(world.wildBosses, seconds, now);
    for (Json& game : world.winners) MoveBack(game, seconds, now);
}

// Tells a player about his corrected reset time: his client asks for the new day then.
void FitReset(World& world, const std::string& gpId, Json& player) {
    const Json before = player["nextResetTime"];
    FitMidnight(player, "nextResetTime", world);
    if (player["nextResetTime"] == before) return;
    Reply news;
    news.Change(player, {{"nextResetTime", player["nextResetTime"]}});
    Tell(world, gpId, news);
}

// Corrects the times of letters, stores and free summons.
void FitToClock(Json& player, std::int64_t now) {
    for (Json& mail : player["mails"]) {
        for (const char* key : {"begin", "created"}) Limit(mail, key, now);
    }
    for (const char* list : {"fixedTimeStoreInfo", "drawRewardBaseInfo"}) {
        for (Json& entry : player[list]) {
            for (const char* key : {"nextRefreshTime", "closeTime", "nextFreeTime"}) {
                if (entry.contains(key) && entry[key] > now + day) entry[key] = 0;  // waits a day at most
            }
        }
    }
}

}  // namespace

void FitToClock(World& world) {
    const std::int64_t giftEnds = world.Now() + NumberSetting(world, "societyGiftValidTime") * hour;
    for (auto& [gpId, player] : world.players) {
        FitReset(world, gpId, player);
        FitMidnight(player["arena"], "paidUntil", world);
        FitMidnight(player["starChapter"], "refreshTime", world);
        FitToClock(player, world.Now());
    }
    for (auto& [area, guilds] : world.guilds) {
        for (auto& [id, guild] : guilds) {
            guild.emplace("dayEnds", world.NextDay());  // an old save may lack it
            FitMidnight(guild, "dayEnds", world);
            for (Json& gift : guild["gifts"]) Limit(gift, "endTime", giftEnds);
        }
    }
    for (auto& [area, war] : world.wars) FitMidnight(war, "ends", world);
    MoveBack(world);
}

}  // namespace lordward::server
