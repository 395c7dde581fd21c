// The visits of the world boss: who has dealt it how much damage, and what they get for that.
#include <algorithm>

#include "game_config_world_boss.pb.h"
#include "net/codes/bosses.h"
#include "server/profile.h"
#include "server/pvp_battles.h"
#include "server/requests/bosses/world_boss.h"
#include "server/requests/social/ranking.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr int hurtRank = 10, helpRank = 11;
// Goes into countLimit for a new player and again at the start of each visit that OwnVisit opens.
constexpr int fights = 5;

// The last visit of the boss that has begun before a time, by the hours in the client's settings.
Visit VisitAt(const World& world, std::int64_t time) {
    // NextDay() less one day is the midnight that began the present day. PayVisit also asks about
    // past visits, so the loop steps back by whole days until the midnight isn't after the given
    // time.
    std::int64_t today = world.NextDay() - day;
    while (today > time) today -= day;
    Visit last;
    // Yesterday comes first so that a window of today replaces it. Before today's first opening,
    // yesterday's last window stays. With no window in the settings, the result is a default
    // Visit.
    for (const std::int64_t midnight : {today - day, today}) {
        for (const Json& window : Setting(world, "worldBossOpenTime")) {
            // A window holds the hour and minute of its begin, then those of its end: [20, 0, 21,
            // 30] begins 72000 seconds after midnight and ends after 77400.
            const auto at = [&](std::size_t hour) {
                return midnight + window[hour].get<int>() * 3600 + window[hour + 1].get<int>() * 60;
            };
            // Only the begin is compared, so a visit that is already over still comes back.
            // MustBeHere looks at the end.
            if (at(0) <= time) last = {at(0), at(2)};
        }
    }
    return last;
}

// Health grows with the square of the level, shifted by ratio[0] and divided by ratio[1]. With
// 1000 health in the row of level 1 and a ratio of [9, 100], level 1 has 1000 * 10 * 10 / 100 =
// 1000 and level 2 has 1210.
std::int64_t HealthAt(const World& world, int level) {
    const Json ratio = Setting(world, "pveWorldBossRatio");
    const auto* row = FindRow<GameConfigWorldBoss>(
        world, [](const auto& boss) { return boss.id() == worldBossId && boss.level() == 1; });
    // The size is tested before ratio[1] is read, and a zero there would divide by zero below. The
    // result is at least 1 on both ways out, which BossAfter needs for its inner loop to end.
    if (!row || ratio.size() < 2 || ratio[1] == 0) return 1;
    const std::int64_t growth = level + ratio[0].get<std::int64_t>();
    return std::max<std::int64_t>(row->bosshp() * growth * growth / ratio[1].get<std::int64_t>(), 1);
}

// The boss after all this damage. Instead of dying it climbs a level, or several in a long fight.
Boss BossAfter(const World& world, const std::vector<Hit>& hits) {
    // The hits must come in order of time, as HitsOf returns them, because the order decides whose
    // blow ends a level.
    Boss boss;
    boss.hp = HealthAt(world, boss.level);
    for (const Hit& hit : hits) {
        boss.hp -= hit.injury;
        // Damage left over from one level goes on to the next. If 100 health is left and the next
        // levels have 120 and 140, a hit of 250 leaves -150, then -30, then 110, and the same blow
        // is credited with two kills.
        while (boss.hp <= 0) {
            boss.kills.push_back({boss.level, hit});
            boss.hp += HealthAt(world, ++boss.level);
        }
    }
    return boss;
}

// The players, ranked by their damage.
Json Ranking(const std::vector<Hit>& hits) {
    std::vector<Json> rows;
    for (const Hit& hit : hits) {
        // Each gpId has one row that adds up all its hits. The pointer into rows is used before
        // the next emplace_back, which could move them.
        Json* row = FindBy(rows, "gpId", hit.gpId);
        if (!row) row = &rows.emplace_back(Json{{"gpId", hit.gpId}, {"name", hit.name}, {"injury", 0}});
        AddTo((*row)["injury"], hit.injury);
    }
    // The stable sort keeps players with equal damage in the order of their first hits. They still
    // get different ranks.
    std::stable_sort(rows.begin(), rows.end(),
                     [](const Json& a, const Json& b) { return a["injury"] > b["injury"]; });
    for (std::size_t i = 0; i < rows.size(); ++i) rows[i]["rank"] = i + 1;
    return rows;
}

// Rewards the player for each level of the boss at which he struck the last blow.
void PayKills(Session& session, const std::vector<Kill>& kills) {
    std::vector<Item> rewards;
    for (const Kill& kill : kills) {
        if (kill.blow.gpId != session.gpId) continue;
        const auto* row = FindRow<GameConfigWorldBoss>(session.world, [&](const auto& boss) {
            return boss.id() == worldBossId && boss.level() == kill.level;
        });
        // The boss can climb beyond the levels in the table; those pay nothing.
        if (!row) continue;
        for (const Item& item : Price(row->killrewardinfo())) AddItem(rewards, item);
    }
    if (!rewards.empty()) Write(session, "boss", rewards);
}

// Pays everybody who was at that visit, not just the player whose request led here. A begin of 0
// marks a visit as paid, so OwnVisit doesn't pay it again when the others come back.
void PayVisit(World& world, std::int64_t begin) {
    const Visit visit = VisitAt(world, begin);
    // Hits, rankings and kills are worked out before the loop. HitsOf leaves out players whose
    // begin differs from the visit's, so once the loop has set a begin to 0, that player's damage
    // would be missing.
    const std::vector<Hit> hits = HitsOf(world, visit);
    const Json helpers = HelpRanking(world, visit), fighters = Ranking(hits);
    const std::vector<Kill> kills = BossAfter(world, hits).kills;
    const auto wasHere = [&](const Json& player) { return player["worldBossVisit"]["begin"] == begin; };
    for (Session& session : PlayersWho(world, wasHere)) {
        Json& player = session.Player();
        PayPlace(session, helpRank, PlaceOf(player, helpers));
        PayPlace(session, hurtRank, PlaceOf(player, fighters));
        PayKills(session, kills);
        player["worldBossVisit"]["begin"] = 0;
    }
}

// With begin at 0 there is no visit to pay, so OwnVisit skips PayVisit for a new player.
Json NewWorldBossVisit() {
    return {{"begin", 0},
            {"hits", Json::array()},
            {"best", 0},
            {"team", FirstTeam()},
            {"helpers", Json::array()},
            {"shown", Json::object()},
            {"hasFreeHelpers", false},
            {"fight", nullptr},
            {"isWatching", false},
            {"boxes", 0},
            {"bags", Json::object()},
            {"toldBags", 0},
            {"isTold", true}};
}

void SendFeed(Session& session, const Json& in, Reply& out) {
    // With a recentTime of 10 at second 1000, the hits from second 991 on are sent.
    const std::int64_t since = session.world.Now() - Number(in, "recentTime", 0, 600);
    Json recent = Json::array();
    for (const Hit& hit : HitsOf(session.world, CurrentVisit(session.world))) {
        if (hit.time <= since) continue;
        recent.push_back(
            {{"gpId", hit.gpId}, {"name", hit.name}, {"injury", hit.injury}, {"injuryTime", hit.time}});
    }
    out.Push(NetCall::WORLD_BOSS_HURT_INFO, {{"injuryInfo", recent}});
}

void SendRanking(Session& session, std::int64_t size, Reply& out) {
    // Called for its effect: it pays an older visit and moves the player's data to the present one
    // before his place is looked up.
    OwnVisit(session);
    const Json ranking = Ranking(HitsOf(session.world, CurrentVisit(session.world)));
    const std::int64_t place = PlaceOf(session.Player(), ranking);
    // Places count from 1 and the array from 0. Without a place there is no row to read, so the
    // damage is 0.
    const Json injury = place > 0 ? ranking[static_cast<std::size_t>(place - 1)]["injury"] : Json(0);
    out.Push(
        NetCall::WORLD_BOSS_ALL_HURT,
        {{"rank", place}, {"myRank", place}, {"myInjury", injury}, {"rankInfo", PageOf(ranking, 1, size)}});
}

}  // namespace

Visit CurrentVisit(const World& world) { return VisitAt(world, world.Now()); }

void MustBeHere(const World& world) {
    constexpr int bossGone = 7302;
    // The second of the end is already too late, just as HitsOf stops its own visitors before it.
    if (world.Now() >= CurrentVisit(world).end) throw Refusal{bossGone};
}

// The visitor grows with the age of the world, counted from the oldest player's creation: 2.5 days
// before the visit gives day 3. Starting from visit.begin keeps the day at 1 or more.
Person Visitor(const World& world, const Person& person, const Visit& visit) {
    std::int64_t first = visit.begin;
    for (const auto& [gpId, player] : world.players)
        first = std::min<std::int64_t>(first, player["createdAt"]);
    return Grown(person, 1 + (visit.begin - first) / day);
}

// The hits of People() are computed anew at each call and not stored. They depend on the time, the
// person's place in the list and his strength on that day, so repeated calls agree on the past.
std::vector<Hit> HitsOf(const World& world, const Visit& visit) {
    const std::int64_t until = std::min(world.Now(), visit.end);
    std::vector<Hit> hits;
    for (std::size_t i = 0; i < People().size(); ++i) {
        const Person person = Visitor(world, People()[i], visit);
        // The first person strikes each 40 seconds, beginning 13 seconds into the visit; the
        // fourth each 61 seconds, beginning after 20.
        const auto pause = static_cast<std::int64_t>(40 + 7 * i);
        for (std::int64_t time = visit.begin + pause / 3, n = 0; time < until; time += pause, ++n) {
            // Luck runs from 0 to 40, so a hit is 80/140 to 120/140 of battleSword. The second hit
            // (n = 1) of the third person (i = 2) has (37 + 22) % 41 = 18, and a battleSword of
            // 1400 deals 1400 * 98 / 140 = 980.
            const auto luck = (n * 37 + static_cast<std::int64_t>(i) * 11) % 41;
            hits.push_back({time, person.gpId, person.name, person.battleSword * (80 + luck) / 140});
        }
    }
    // Real players' damage also counts if their fight ended after the visit.
    for (const auto& [gpId, player] : world.players) {
        const Json& own = player["worldBossVisit"];
        if (own["begin"] != visit.begin) continue;
        for (const Json& hit : own["hits"]) {
            hits.push_back({hit["time"], gpId, player["name"], hit["injury"]});
        }
    }
    // BossAfter needs the two groups mixed by time. At equal times, People() stay ahead of the
    // real players.
    std::stable_sort(hits.begin(), hits.end(), [](const Hit& a, const Hit& b) { return a.time < b.time; });
    return hits;
}

Boss CurrentBoss(const World& world) { return BossAfter(world, HitsOf(world, CurrentVisit(world))); }

Json& OwnVisit(Session& session) {
    Json& player = session.Player();
    Json& own = player["worldBossVisit"];
    const Visit now = CurrentVisit(session.world);
    if (own["begin"] == now.begin) return own;
    // This must come before the reset below, which empties the hits that the payment is computed
    // from.
    if (own["begin"] != 0) PayVisit(session.world, own["begin"]);
    // These stay: the player may be choosing a helper right now, or still be fighting.
    const Json team = own["team"], helpers = own["helpers"], shown = own["shown"], fight = own["fight"];
    own = NewWorldBossVisit();
    // Read before the count goes back to 0 below. Only a player who fought since the last reset
    // gets isTold as false.
    const bool hasFought = player["worldBoss"]["count"] != 0;
    own.update({{"begin", now.begin},
                {"team", team},
                {"helpers", helpers},
                {"shown", shown},
                {"fight", fight},
                {"isTold", !hasFought}});
    player["worldBoss"].update({{"count", 0}, {"countLimit", fights}, {"timeFlag", 0}});
    return own;
}

const AtFirst atFirst{{"worldBoss", {{"heroId", 0}, {"count", 0}, {"countLimit", fights}, {"timeFlag", 0}}},
                      {"worldBossVisit", NewWorldBossVisit()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::WORLD_BOSS_HURT_INFO, "recentTime") = SendFeed;
    on(NetProtocol::WORLD_BOSS_HURT_RANK) = [](Session& session, const Json&, Reply& out) {
        SendRanking(session, 50, out);
    };
    on(NetProtocol::WORLD_BOSS_LAST_HURT, "page pageNum") = [](Session& session, const Json& in, Reply& out) {
        SendRanking(session, Number(in, "pageNum", 1, 100), out);
    };
});

}  // namespace lordward::server
