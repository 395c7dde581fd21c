/*
 * Lets a player fight a mirror image of one of his heroes, mission after mission, with a separate
 * count of cleared missions for each hero. The count is also the index of the next row in the
 * mission table, so Fight and End both find the mission through NextMission. Fight notes the hero
 * in mirrorHero, because End doesn't get him from the finished battle. After a win End raises the
 * count and the score, gives the rewards and sends the new figures.
 */
#include <algorithm>

#include "game_config_hero.pb.h"
#include "game_config_mirror_trial.pb.h"
#include "game_config_mirror_trial_hero_prop.pb.h"
#include "game_config_mirror_trial_reward.pb.h"
#include "game_config_mirror_trial_title.pb.h"
#include "net/codes/arena.h"
#include "publishing/videos/gg_type.h"
#include "pvp/pvp_constants.h"
#include "server/hero_growth.h"
#include "server/line_ups.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// The missions that a hero has cleared; the entry is made when he has none yet.
Json& CountOf(Json& player, int heroId) {
    // The returned reference points into the array, so it holds until an entry for another hero is
    // added, which can move the others.
    Json& missions = player["mirrorTrialInfo"]["missionInfo"];
    if (Json* known = FindBy(missions, "heroId", heroId)) return (*known)["mission"];
    missions.push_back({{"heroId", heroId}, {"mission", 0}});
    return missions.back()["mission"];
}

// Three cleared missions lead to rows[3], the fourth row. When the count has reached the number of
// rows, there is nothing left to fight and the request is refused.
MirrorTrialEntity NextMission(const World& world, Json& player, int heroId) {
    const auto& rows = Rows<GameConfigMirrorTrial>(world).root();
    const int next = CountOf(player, heroId);
    if (next >= rows.size()) throw Refusal{BadRequest};
    return rows[next];
}

// The hero's mirror image as an opponent: one on each road, as strong as the window before the fight shows.
Json Mirror(const World& world, int heroId, const MirrorTrialEntity& mission) {
    const Person person = {"mirror", "Mirror", heroId, 80000, mission.level(), 0, 0, "", true, {}};
    const auto strength = Row<GameConfigMirrorTrialHeroProp>(
        world, [&](const auto& row) { return row.heroid() == heroId && row.mission() == mission.mission(); });
    Json heroes = Json::array();
    for (int place : {3, 8, 13}) {
        Json& hero = heroes.emplace_back(PvpHero(heroId, person, place, world));
        // Stars and attributes are set after PvpHero, so that the mission's values replace what it
        // has put there.
        hero["starLevel"] = mission.stars();
        SetAttributes(hero, strength.battleprop());
    }
    return PvpPlayer(person, heroes);
}

void Fight(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const int heroId = static_cast<int>(Number(in, "heroId", 1, 1 << 30));
    const MirrorTrialEntity mission = NextMission(session.world, player, heroId);
    const Json* hero = FindHero(player, heroId);
    // The player's own hero must have at least the stars and the level of his image.
    if (!hero || (*hero)["starLevel"] < mission.stars() || (*hero)["level"] < mission.level())
        throw Refusal{BadRequest};
    SendPvpBattle(player, PvpPlayId::Mirror,
                  Json::array({PvpPlayer(player, NeededLineUp(player, PvpPlayId::Mirror), session.world)}),
                  Json::array({Mirror(session.world, heroId, mission)}), out);
    player["mirrorHero"] = heroId;
}

// Raises the player's score. Each title that he reaches brings its reward once, and its bonus for as long as
// he holds it.
void AddScore(Session& session, int gain, std::vector<Item>& rewards) {
    Json& score = session.Player()["mirrorTrialInfo"]["score"];
    const std::int64_t before = score, now = before + gain;
    score = now;
    for (const auto& title : Rows<GameConfigMirrorTrialTitle>(session.world).root()) {
        // From 90 points to 110, a title at 100 or 110 pays now, while one at 90 was paid when it
        // was reached.
        if (title.score() <= before || title.score() > now) continue;
        for (const Item& item : Price(title.rewardinfo())) AddItem(rewards, item);
    }
}

void End(Session& session, const Json&, bool isWin, Reply& out) {
    Json& player = session.Player();
    if (!isWin) return;
    player["filmBattle"] = GGType::MirrorTrail;
    const int heroId = player["mirrorHero"];
    // The mission is read before the count rises; afterwards this would be the next one, or a
    // refusal after the last.
    const MirrorTrialEntity mission = NextMission(session.world, player, heroId);
    const auto hero = Row<GameConfigHero>(session.world, [&](const auto& row) { return row.id() == heroId; });
    const auto* reward = FindRow<GameConfigMirrorTrialReward>(session.world, [&](const auto& row) {
        return row.mission() == mission.mission() && row.quality() == hero.quality();
    });
    Json& count = CountOf(player, heroId);
    AddTo(count, 1);
    // A mission without a reward row for the hero's quality still counts as cleared, but brings
    // neither items nor score.
    if (reward) {
        std::vector<Item> rewards = Price(reward->rewardinfo());
        AddScore(session, reward->score(), rewards);
        out.Give(player, rewards, false);
        UpdateHeroes(session, out);
    }
    out.Push(NetCall::ON_MIRROR_UPDATE_INFO, {{"missionInfo", {{"heroId", heroId}, {"mission", count}}},
                                              {"score", player["mirrorTrialInfo"]["score"]}});
}

}  // namespace

const AtFirst atFirst{{"mirrorTrialInfo", {{"missionInfo", Json::array()}, {"score", 0}}}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::MIRROR_START_BATTLE, "heroId", WndType::Mirror) = Fight;
    OnPvpBattleEnd(PvpPlayId::Mirror, End);
});

}  // namespace lordward::server
