// The fights with the world boss, and the news about them.
#include "server/requests/bosses/world_boss.h"

#include <algorithm>

#include "game_config_hero.pb.h"
#include "net/codes/bosses.h"
#include "net/codes/campaign.h"
#include "server/hero_growth.h"
#include "server/profile.h"
#include "server/pvp_battles.h"
#include "server/requests/bosses/bosses.h"
#include "server/requests/social/ranking.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// Carries a player through his fights with the world boss: he picks a team, starts and ends a
// fight or has it fought by itself, and rests before the next one. Two records of the player are
// used: worldBoss holds the fight count and, in timeFlag, the end of the rest, and worldBossVisit
// holds the team, the hits and the best injury of a visit. Start notes the visit in fight and End
// takes that note away, so each End needs a Start before it. Damage is written to the player's
// hits, and the boss's level and health are asked from CurrentBoss.
constexpr std::int64_t mostInjury = 1'000'000'000;

void SendBoss(Session& session, Reply& out) {
    const Boss boss = CurrentBoss(session.world);
    // A copy, so the boss's own values go to the client without being saved in the player's
    // record.
    Json data = session.Player()["worldBoss"];
    data.update({{"bossId", worldBossId},
                 {"level", boss.level},
                 {"bossHp", boss.hp},
                 {"battleCount", data["count"]}});
    out.Push(NetCall::WORLD_BOSS_BOSS_INFO, data);
}

void Load(Session& session, const Json&, Reply& out) {
    // Both flags must be set before TellRedBags runs: isWatching lets it send bags, and isTold
    // keeps it from sending the worldBoss record again, which SendBoss has just sent.
    OwnVisit(session).update({{"isWatching", true}, {"isTold", true}});
    SendBoss(session, out);
    TellRedBags(session, out);
}

void MustBeReady(Session& session) {
    MustBeHere(session.world);
    // Called for its effect: it may settle an earlier visit, so the count and the rest are read
    // only after it.
    OwnVisit(session);
    const Json& boss = session.Player()["worldBoss"];
    if (boss["count"] >= boss["countLimit"] || boss["timeFlag"] > session.world.Now()) {
        throw Refusal{BadRequest};
    }
}

// Called when a fight starts, so a fight that is never ended is still counted and still brings a
// rest.
void CountFight(Session& session) {
    Json& boss = session.Player()["worldBoss"];
    AddTo(boss["count"], 1);
    boss["timeFlag"] = session.world.Now() + NumberSetting(session.world, "worldBossFightCoolingTime");
}

// Refuses a borrowed hero if its owner lends another one by now.
void SendTeam(Session& session, const Json& in, Reply& out) {
    constexpr int otherHero = 7303;
    MustBeReady(session);
    Json& own = OwnVisit(session);
    const std::string owner = Text(in, "targetId");
    Json data = {{"team", ChosenTeam(session.Player(), own["team"])}};
    if (!owner.empty()) {
        const Json helpers = Helpers(session);
        // Compares with what ShowHelpers noted when it last sent the list. If the owner was shown
        // with hero 5 and lends hero 8 by now, nothing matches.
        const auto helper = std::find_if(helpers.begin(), helpers.end(), [&](const Json& lent) {
            return lent["gpId"] == owner && lent["heroId"] == own["shown"][owner];
        });
        if (helper == helpers.end()) throw Refusal{otherHero};
        const int heroId = (*helper)["heroId"];
        Json hero =
            NewHero(session.world,
                    Row<GameConfigHero>(session.world, [&](const auto& row) { return row.id() == heroId; }));
        // The lent hero's own level, grade and other values replace those of the new hero, which
        // supplies the fields that a helper lacks.
        hero.update(*helper);
        data["assistHero"] = hero;
    }
    out.Push(NetCall::WORLD_BOSS_EM_BATTLE_TEAM, data);
}

// The hero that stood at this place before, or else another one that has lost its place; 0 if all of them
// still stand.
Json WhoMadeRoom(const Json& before, const Json& team, std::size_t place) {
    const auto isIdle = [&](const Json& hero) { return hero != 0 && !Holds(team, hero); };
    if (place < before.size() && isIdle(before[place])) return before[place];
    // If the old team was 4, 7, 9 and the new one is 4, borrowed, 7, the hero 7 from the borrowed
    // place still stands elsewhere, so the place goes to 9.
    const auto idle = std::ranges::find_if(before, isIdle);
    return idle == before.end() ? Json(0) : *idle;
}

// Saves the player's team without the borrowed hero, whose place goes back to the hero that had made room for
// it.
void SaveTeam(Session& session, const Json& in, Reply&) {
    Json& saved = OwnVisit(session)["team"];
    Json team = in.at("team");
    // An index of -1 means that no hero is borrowed.
    const auto borrowed = Number(in, "index", -1, 20);
    if (borrowed >= 0) {
        Json& place = team.at(static_cast<std::size_t>(borrowed));
        // Emptied first, so that the borrowed hero isn't taken for one of the player's own that
        // still stands.
        place = 0;
        place = WhoMadeRoom(ChosenTeam(session.Player(), saved), team, static_cast<std::size_t>(borrowed));
    }
    saved = ReadTeam(session.Player(), team);
}

void Start(Session& session, const Json&, Reply& out) {
    MustBeReady(session);
    CountFight(session);
    Json& own = OwnVisit(session);
    // Remembers the visit by its begin, so End can tell whether the record still belongs to it.
    own["fight"] = own["begin"];
    BeginBattle(session.Player(), ChosenTeam(session.Player(), own["team"]), out);
}

// The coins grow by 1 for each 50 points of injury: 150000 brings 2000 + 3000 = 5000. From 1000000
// on they stay at 22000.
std::vector<Item> PayFor(std::int64_t injury) {
    return {{Prestige, 20}, {Coins, 2000 + std::min<std::int64_t>(injury / 50, 20000)}};
}

void AddHit(Session& session, Json& own, std::int64_t injury, Reply& out) {
    const std::int64_t now = session.world.Now();
    own["hits"].push_back({{"time", now}, {"injury", injury}});
    own["best"] = std::max(injury, own["best"].get<std::int64_t>());
    const Json& player = session.Player();
    out.Push(NetCall::WORLD_BOSS_HURT_ITEM,
             {{"gpId", player["gpId"]}, {"name", player["name"]}, {"injury", injury}, {"injuryTime", now}});
}

// Ends a fight. Each fight counts once, and for the visit in which it began, unless that visit was paid
// meanwhile.
void End(Session& session, const Json& in, Reply& out) {
    // Read directly, without OwnVisit, which could settle the earlier visit before this fight is
    // added to it.
    Json& own = session.Player()["worldBossVisit"];
    // Takes the note away at once, so a second End for the same Start is refused.
    const Json visit = std::exchange(own["fight"], nullptr);
    if (visit.is_null()) throw Refusal{BadRequest};
    const std::int64_t injury = Number(in, "injury", 0, mostInjury);
    // If the record belongs to another visit by now, the hit isn't added, but the player still
    // gets his reward below.
    if (own["begin"] == visit) AddHit(session, own, injury, out);
    const std::vector<Item> won = PayFor(injury);
    out.Give(session.Player(), won, false);
    out.Push(NetCall::ON_BATTLE_END_REWARD, {{"injury", injury}, {"rewardInfo", RewardList(won)}});
    out.Change(session.Player(), {{"worldBoss", Json(session.Player()["worldBoss"])}});
}

// An automatic fight deals a little less damage than the player's best one.
void FightByItself(Session& session, const Json&, Reply& out) {
    MustBeReady(session);
    // There must be a fight before it, as the damage is derived from the best one.
    if (session.Player()["worldBoss"]["count"] == 0) throw Refusal{BadRequest};
    CountFight(session);
    Json& own = OwnVisit(session);
    own["hasFreeHelpers"] = true;
    // Rounded down: a best of 1005 gives 904. AddHit keeps the higher value as best, so repeated
    // automatic fights don't get weaker.
    const std::int64_t injury = own["best"].get<std::int64_t>() * 9 / 10;
    AddHit(session, own, injury, out);
    out.Give(session.Player(), PayFor(injury));
    SendBoss(session, out);
}

void EndRest(Session& session, const Json&, Reply& out) {
    constexpr int step = 10;
    Json& boss = session.Player()["worldBoss"];
    // The client may show the button a moment longer: then the rest is over, and costs nothing.
    const auto left = std::max<std::int64_t>(boss["timeFlag"].get<std::int64_t>() - session.world.Now(), 0);
    // Each 10 seconds begun count as one unit: 41 seconds left give 5, and 0 give 0.
    out.Take(session.Player(), Price(session.world, "worldBossFastCoolingCost", (left + step - 1) / step));
    boss["timeFlag"] = 0;
    SendBoss(session, out);
}

}  // namespace

const Requests requests([](RequestTable& on) {
    on(NetProtocol::WORLD_BOSS_FINISH_CD) = EndRest;
    on(NetProtocol::WORLD_BOSS_BATTLE, "", WndType::WorldBoss) = Start;
    on(NetProtocol::WORLD_BOSS_BATTLE_OVER, "injury assistantid:text") = End;
    on(NetProtocol::WORLD_BOSS_EMBATTLE, "team:list index") = SaveTeam;
    on(NetProtocol::WORLD_BOSS_LOAD) = Load;
    on(NetProtocol::WORLD_BOSS_LOAD_EMTEAM, "targetId:text") = SendTeam;
    on(NetProtocol::WORLD_BOSS_AUTO_BATTLE) = FightByItself;
});

}  // namespace lordward::server
