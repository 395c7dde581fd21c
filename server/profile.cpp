#include "server/profile.h"

#include "server/requests/guild/guild.h"
#include "server/vip.h"

namespace lordward::server {

Json DescribePlayer(const Session& session) {
    const Json& player = session.Player();
    Json profile = {{"gpId", session.gpId},
                    {"level", PlayerLevel(session)},
                    {"vipLevel", VipLevel(session)},
                    {"societyName", IsInGuild(session) ? GuildOf(session)["name"] : Json("")},
                    {"isOnline", 1}};
    for (const char* key : {"name", "icon", "iconFrame", "battleSword"}) profile[key] = player[key];
    return profile;
}

}  // namespace lordward::server
