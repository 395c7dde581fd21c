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

// The keys of times at which something was done, then of those until which something waits; also of lists of
// them. Every new one in the save belongs here. What was bought lasts for as long as was said: its end isn't
// among them, nor is a midnight, which is set below.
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

// An old save may lack the time, and there isn't always a war.
void Limit(Json& object, const char* key, std::int64_t latest) {
    if (object.is_object() && object.value(key, std::int64_t{0}) > latest) object[key] = latest;
}

// A midnight that is yet to come moves with the time zone. Only if it was to come long before the next one,
// the new day has begun there already.
void FitMidnight(Json& object, const char* key, const World& world) {
    const std::int64_t midnight = object.is_object() ? object.value(key, std::int64_t{0}) : 0;
    if (midnight > world.Now() && world.NextDay() - midnight < 12 * hour) object[key] = world.NextDay();
}

// How far the clock has gone back since somebody was last heard.
std::int64_t SecondsBack(const World& world, std::int64_t now) {
    std::int64_t latest = now;
    for (const auto& [gpId, player] : world.players) {
        latest = std::max(latest, player.value("lastHeard", std::int64_t{0}));
    }
    return latest - now;
}

// Mines and wild bosses that the clock was right for: an earlier end would cost what they bring. Whatever
// else waits may end early.
bool BeganInTime(const Json& data, std::int64_t now) {
    const auto isPast = [&](const char* key) { return data.contains(key) && data[key] <= now; };
    return isPast("occupyStartTime") || isPast("began");
}

bool IsEnd(const std::string& key) { return key == "occupyEndTime" || key == "deadline"; }

// Moves the times that are yet to come.
void MoveBack(Json& data, std::int64_t seconds, std::int64_t now, bool isTime = false) {
    if (data.is_structured()) {
        const bool isEndRight = BeganInTime(data, now);
        for (const auto& [key, part] : data.items()) {
            if (isEndRight && IsEnd(key)) continue;
            MoveBack(part, seconds, now, isTime || times.contains(key));
        }
    } else if (isTime && data.is_number_integer()) {
        const auto time = data.get<std::int64_t>();
        const std::int64_t unit = time / now < 100 ? 1 : 1000;  // people's talk counts in milliseconds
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

// Whoever plays hears of it: his client asks for the new day at that time.
void FitReset(World& world, const std::string& gpId, Json& player) {
    const Json before = player["nextResetTime"];
    FitMidnight(player, "nextResetTime", world);
    if (player["nextResetTime"] == before) return;
    Reply news;
    news.Change(player, {{"nextResetTime", player["nextResetTime"]}});
    Tell(world, gpId, news);
}

// Letters, dealers and free summons.
void FitToClock(Json& player, std::int64_t now) {
    for (Json& mail : player["mails"]) {
        for (const char* key : {"begin", "created"}) Limit(mail, key, now);
    }
    for (const char* list : {"fixedTimeStoreInfo", "drawRewardBaseInfo"}) {
        for (Json& entry : player[list]) {
            for (const char* key : {"nextRefreshTime", "closeTime", "nextFreeTime"}) {
                if (entry.contains(key) && entry[key] > now + day) entry[key] = 0;  // none waits for longer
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
