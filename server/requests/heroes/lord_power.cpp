#include <algorithm>

#include "game_config_lord_power.pb.h"
#include "game_config_lord_power_skill.pb.h"
#include "game_config_lord_power_star.pb.h"
#include "net/codes/heroes.h"
#include "server/requests/requests.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr int allStars = 10;
const std::vector<Item> price = {{10001, 1000}, {11001, 1}};  // the setting "lordPowerStarUpCost1"

// The experience that the first stars of a quality need.
int ExperienceOf(const World& world, const Json& quality, int stars) {
    int sum = 0;
    const auto& rows = Rows<GameConfigLordPowerStar>(world);
    for (const auto& row : rows.root()) {
        if (row.quality() == quality && row.star() <= stars) sum += row.exp();
    }
    return sum;
}

// Gives the lord the skills of its star: one for battles against monsters, one for battles between players.
void Learn(const World& world, Json& lord) {
    for (const auto& row : Rows<GameConfigLordPowerSkill>(world).root()) {
        if (row.quality() != lord["powerQuality"] || row.star() != lord["powerStar"]) continue;
        lord[row.type() == 0 ? "powerSkills" : "arenaSkills"] =
            Json::array({{{"skillId", row.skillid()}, {"level", row.skilllevel()}}});
    }
}

bool CanPay(const Json& player) {
    return std::all_of(price.begin(), price.end(),
                       [&](const Item& cost) { return ItemCount(player, cost.type) >= cost.num; });
}

// Raises the lord's power once, or until it has reached a star or the player can't pay any more.
void Rise(Session& session, const Json& in, Reply& out) {
    constexpr int once = 0;
    Json& player = session.Player();
    Json lord = player["mainHeroInfo"];
    const bool isOnce = Number(in, "type", 0, 1) == once;
    const int star = lord["powerStar"];
    if (star >= allStars) throw Refusal{BadRequest};
    do {
        out.Take(player, price);
        AddTo(lord["powerStarExp"], session.world.Draw(8, 15));
        if (lord["powerStarExp"] >= ExperienceOf(session.world, lord["powerQuality"], star + 1))
            lord["powerStar"] = star + 1;
    } while (!isOnce && lord["powerStar"] == star && CanPay(player));
    Learn(session.world, lord);
    out.Change(player, {{"mainHeroInfo", lord}});
}

// Tries to reach the next quality. Each failure raises the chance of the next attempt.
void BreakThrough(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    Json lord = player["mainHeroInfo"];
    const int next = lord["powerQuality"].get<int>() + 1, luck = lord["powerLucky"];
    if (lord["powerStar"] < allStars) throw Refusal{StarsFirst};
    const auto row =
        Row<GameConfigLordPower>(session.world, [&](const auto& all) { return all.quality() == next; });
    out.Take(player, Price(row.surmountcost()));
    const bool isThrough = session.world.IsLucky(row.surmountsuccessrate() + luck * 10);
    if (isThrough) {
        lord.update({{"powerQuality", next}, {"powerStar", 0}, {"powerStarExp", 0}, {"powerLucky", 0}});
    } else {
        lord["powerLucky"] = std::min(luck + row.addluckvalue(), 100);
    }
    out.Push(NetCall::ON_LORD_POWER_BREAK_INFO, {{"result", isThrough ? 1 : 0}});
    Learn(session.world, lord);
    out.Change(player, {{"mainHeroInfo", lord}});
}

}  // namespace

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_LORD_POWER_BREAK, "", WndType::LordPower) = BreakThrough;
    on(NetProtocol::ON_LORD_POWER_STAR, "type", WndType::LordPower) = Rise;
});

}  // namespace lordward::server
