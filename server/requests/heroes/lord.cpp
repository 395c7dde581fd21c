/*
 * Lets a player's lord learn talents, take them back and grow by experience. mainHeroInfo holds
 * the unspent points and talentInfo the learned levels; a level costs one point. StudyTalent turns
 * a point into a level, ResetTalents turns the levels back into points, and TeachLord works the
 * points out anew. They edit a copy of the lord, which reaches the player through out.Change.
 */
#include <algorithm>

#include "game_config_main_hero_level.pb.h"
#include "game_config_talent_level.pb.h"
#include "net/codes/heroes.h"
#include "net/codes/player.h"
#include "server/hero_growth.h"
#include "server/requests/requests.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr int noTalentPoints = 2202, nothingToReset = 2203, levelTooLow = 2204;

// Gives 0 for a talent that is not in the list, the same as for one that ResetTalents has set
// back.
int LevelOf(const Json& player, std::int64_t talentId) {
    const Json* talent = FindBy(player["talentInfo"], "id", talentId);
    return talent ? (*talent)["level"].get<int>() : 0;
}

void StudyTalent(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    Json lord = player["mainHeroInfo"];
    Json& talents = player["talentInfo"];
    const auto id = Number(in, "talentId", 1, 1 << 30);
    auto talent =
        std::find_if(talents.begin(), talents.end(), [&](const Json& known) { return known["id"] == id; });
    // Asks for the level after the current one: 1 for a new talent, 4 for one at level 3.
    const int level = talent == talents.end() ? 1 : (*talent)["level"].get<int>() + 1;
    const auto row = Row<GameConfigTalentLevel>(
        session.world, [&](const auto& next) { return next.id() == id && next.level() == level; });
    const bool isOpen = std::ranges::all_of(row.pretalentinfo(), [&](const auto& before) {
        return LevelOf(player, before.id()) >= before.level();
    });
    if (!isOpen) throw Refusal{BadRequest};
    if (PlayerLevel(session) < row.playerlevel()) throw Refusal{levelTooLow};
    if (lord["talentPoint"] < 1) throw Refusal{noTalentPoints};
    out.Take(player, Price(row.costinfo()));
    AddTo(lord["talentPoint"], -1);
    out.Change(player, {{"mainHeroInfo", lord}});
    // The iterator was found before the payment, so nothing up to here may add to the talent list
    // or replace it.
    if (talent == talents.end()) {
        talents.push_back({{"id", id}, {"level", level}});
    } else {
        (*talent)["level"] = level;
    }
    out.Push(NetCall::ON_TALENT_UPDATE, {{"id", id}, {"level", level}});
}

// Gives back all talent points. This is free the first time, and costs diamonds from then on.
void ResetTalents(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    Json lord = player["mainHeroInfo"];
    Json talents = player["talentInfo"];
    // True for an empty list, and also after a reset, which leaves the talents in the list at
    // level 0.
    const bool isEmpty =
        std::ranges::all_of(talents, [](const Json& talent) { return talent["level"] == 0; });
    if (isEmpty) throw Refusal{nothingToReset};
    if (lord["resetCount"] > 0) out.Take(player, Price(session.world, "talentResetCost"));
    for (Json& talent : talents) {
        AddTo(lord["talentPoint"], NumberOf(talent, "level"));
        talent["level"] = 0;
    }
    AddTo(lord["resetCount"], 1);
    out.Change(player, {{"mainHeroInfo", lord}, {"talentInfo", talents}});
}

}  // namespace

// The lord's talent points are those of its level, without those that the player has spent.
void TeachLord(Session& session, std::int64_t experience, Reply& out) {
    Json& player = session.Player();
    Json lord = player["mainHeroInfo"];
    AddTo(lord["exp"], experience);
    // The level is the number of rows whose experience is reached: with rows at 0, 100 and 300, an
    // experience of 150 makes level 2.
    const auto level = std::ranges::count_if(Rows<GameConfigMainHeroLevel>(session.world).root(),
                                             [&](const auto& row) { return row.exp() <= lord["exp"]; });
    // With a setting of 10, level 3 and 4 levels of talents learned, 10 + 3 - 1 - 4 = 8 points are
    // left.
    std::int64_t points = Setting(session.world, "talentDefaultPoint").get<std::int64_t>() + level - 1;
    for (const Json& talent : player["talentInfo"]) points -= talent["level"].get<std::int64_t>();
    lord["talentPoint"] = points;
    out.Change(player, {{"mainHeroInfo", lord}});
    UpdateHeroes(session, out);  // the lord's gate grows, too
}

// At level 1 without talents, TeachLord sets the points to talentDefaultPoint, so talentPoint here
// has to match that setting.
const AtFirst atFirst{{"mainHeroInfo",
                       {{"id", 1000},
                        {"exp", 0},
                        {"battleSword", 100},
                        {"skinId", 0},
                        {"talentPoint", 10},
                        {"resetCount", 0},
                        {"powerQuality", 1},
                        {"powerStar", 0},
                        {"powerStarExp", 0},
                        {"powerLucky", 0},
                        {"battleProp", Json::array({{{"attr", 18}, {"value", 1000}}})}}},
                      {"talentInfo", Json::array()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_LEVEL_UP_MAIN_HERO_SKILL, "talentId", WndType::MainSkill) = Strengthening(StudyTalent);
    on(NetProtocol::ON_RESET_TALENT_SKILL_POINT) = Strengthening(ResetTalents);
});

}  // namespace lordward::server
