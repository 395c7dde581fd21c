#include <algorithm>
#include <cmath>

#include "game_config_hero.pb.h"
#include "game_config_world_boss.pb.h"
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

constexpr int bossId = 1200;
constexpr int hurtRank = 10, helpRank = 11;
constexpr int otherHero = 7303;
constexpr int fights = 5;
constexpr int boxes = 3;
constexpr int bagTime = 600, shares = 10;
// A red bag's share, in diamonds. Even if the smallest share is doubled, or taken five times, it brings more
// than that costs.
constexpr std::int64_t leastShare = 8, mostShare = 12;
constexpr std::int64_t mostInjury = 1'000'000'000;

struct Visit {
    std::int64_t begin = 0, end = 0;
};

// The last visit of the boss that has begun before a time, by the hours in the client's settings.
Visit VisitAt(const World& world, std::int64_t time) {
    std::int64_t today = world.NextDay() - day;
    while (today > time) today -= day;
    Visit last;
    for (const std::int64_t midnight : {today - day, today}) {
        for (const Json& window : Setting(world, "worldBossOpenTime")) {
            const auto at = [&](std::size_t hour) {
                return midnight + window[hour].get<int>() * 3600 + window[hour + 1].get<int>() * 60;
            };
            if (at(0) <= time) last = {at(0), at(2)};
        }
    }
    return last;
}

Visit Current(const World& world) { return VisitAt(world, world.Now()); }
bool IsHere(const World& world) { return world.Now() < Current(world).end; }

void MustBeHere(const World& world) {
    constexpr int bossGone = 7302;
    if (!IsHere(world)) throw Refusal{bossGone};
}

// A made-up player with the strength that he has during a visit. It's the same in all areas, as they see the
// same fight.
Person Visitor(const World& world, const Person& person, const Visit& visit) {
    std::int64_t first = visit.begin;
    for (const auto& [gpId, player] : world.players)
        first = std::min<std::int64_t>(first, player["createdAt"]);
    return Grown(person, 1 + (visit.begin - first) / day);
}

struct Hit {
    std::int64_t time;
    std::string gpId, name;
    std::int64_t injury;
};

// All damage that was dealt to the boss during a visit, the earliest first. Made-up players strike now and
// then.
std::vector<Hit> HitsOf(const World& world, const Visit& visit) {
    const std::int64_t until = std::min(world.Now(), visit.end);
    std::vector<Hit> hits;
    for (std::size_t i = 0; i < People().size(); ++i) {
        const Person person = Visitor(world, People()[i], visit);
        const auto pause = static_cast<std::int64_t>(40 + 7 * i);
        for (std::int64_t time = visit.begin + pause / 3, n = 0; time < until; time += pause, ++n) {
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
    std::stable_sort(hits.begin(), hits.end(), [](const Hit& a, const Hit& b) { return a.time < b.time; });
    return hits;
}

struct Kill {
    int level;
    Hit blow;
};
struct Boss {
    int level = 1;
    std::int64_t hp = 0;
    std::vector<Kill> kills;
};

std::int64_t HealthAt(const World& world, int level) {
    const Json ratio = Setting(world, "pveWorldBossRatio");
    const auto* row = FindRow<GameConfigWorldBoss>(
        world, [](const auto& boss) { return boss.id() == bossId && boss.level() == 1; });
    if (!row || ratio.size() < 2 || ratio[1] == 0) return 1;
    const std::int64_t growth = level + ratio[0].get<std::int64_t>();
    return std::max<std::int64_t>(row->bosshp() * growth * growth / ratio[1].get<std::int64_t>(), 1);
}

// The boss after all this damage. Instead of dying it climbs a level, or several in a long fight.
Boss BossAfter(const World& world, const std::vector<Hit>& hits) {
    Boss boss;
    boss.hp = HealthAt(world, boss.level);
    for (const Hit& hit : hits) {
        boss.hp -= hit.injury;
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
        Json* row = FindBy(rows, "gpId", hit.gpId);
        if (!row) row = &rows.emplace_back(Json{{"gpId", hit.gpId}, {"name", hit.name}, {"injury", 0}});
        AddTo((*row)["injury"], hit.injury);
    }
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
            return boss.id() == bossId && boss.level() == kill.level;
        });
        if (!row) continue;
        for (const Item& item : Price(row->killrewardinfo())) AddItem(rewards, item);
    }
    if (!rewards.empty()) Write(session, "boss", rewards);
}

// A player's hero as a helper for others; null if he hasn't got it.
Json Lent(const Json& gpId, const Json& ownerName, const Json& heroes, const Json& heroId) {
    const Json* hero = FindBy(heroes, "heroId", heroId);
    if (!hero) return nullptr;
    Json lent = {{"gpId", gpId}, {"ownerName", ownerName}, {"battleSword", (*hero)["battleSword"].dump()}};
    for (const char* key : {"heroId", "level", "grade", "starLevel", "battleProp"}) lent[key] = (*hero)[key];
    return lent;
}

Json Lent(const World& world, const Person& person, const Json& heroId) {
    return Lent(person.gpId, person.name, HeroesOf(person, world), heroId);
}

// The hero that a real player lends, or null.
Json LentBy(const Json& player) {
    return Lent(player["gpId"], player["name"], player["heroInfo"], player["worldBoss"]["heroId"]);
}

// The ranking of the lent heroes by how often they were borrowed: the strongest about once a minute, others
// less often, by their power. Of the real players, it has those who have looked at the boss during this
// visit.
Json HelpRanking(const World& world, const Visit& visit) {
    constexpr std::int64_t pause = 60;
    const std::int64_t until = std::min(world.Now(), visit.end);
    const auto power = [](const Json& lent) { return std::stoll(lent["battleSword"].get<std::string>()); };
    std::vector<Json> rows;
    const auto add = [&](Json lent, std::int64_t since) {
        lent["assistCount"] = (until - since) / pause;
        rows.push_back(lent);
    };
    for (const char* gpId : {"p3", "p5", "p1", "p7", "p9", "p2"}) {
        const Person person = Visitor(world, *FindPerson(gpId), visit);
        add(Lent(world, person, person.heroes.front()), visit.begin - pause);
    }
    const auto strong = power(*std::ranges::max_element(rows, {}, power));
    for (const auto& [gpId, player] : world.players) {
        const Json& own = player["worldBossVisit"];
        const Json lent = LentBy(player);
        if (own["begin"] != visit.begin || own["isWatching"] != true || lent.is_null()) continue;
        add(lent, std::max(visit.begin, own.value("lentAt", visit.begin)));
    }
    for (Json& row : rows)
        row["assistCount"] = (NumberOf(row, "assistCount") * power(row) + strong - 1) / strong;
    std::erase_if(rows, [](const Json& row) { return row["assistCount"] < 1; });
    std::ranges::stable_sort(rows, std::greater(),
                             [](const Json& row) { return NumberOf(row, "assistCount"); });
    for (std::size_t i = 0; i < rows.size(); ++i) rows[i]["rank"] = i + 1;
    return rows;
}

void PayVisit(World& world, std::int64_t begin) {
    const Visit visit = VisitAt(world, begin);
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

// The player's record of this visit. If an earlier visit hasn't been paid yet, all who took part in it are
// paid now.
Json& Own(Session& session) {
    Json& player = session.Player();
    Json& own = player["worldBossVisit"];
    const Visit now = Current(session.world);
    if (own["begin"] == now.begin) return own;
    if (own["begin"] != 0) PayVisit(session.world, own["begin"]);
    // These stay: the player may be choosing a helper right now, or still be fighting.
    const Json team = own["team"], helpers = own["helpers"], shown = own["shown"], fight = own["fight"];
    own = NewWorldBossVisit();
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

void SendBoss(Session& session, Reply& out) {
    const Boss boss = BossAfter(session.world, HitsOf(session.world, Current(session.world)));
    Json data = session.Player()["worldBoss"];
    data.update(
        {{"bossId", bossId}, {"level", boss.level}, {"bossHp", boss.hp}, {"battleCount", data["count"]}});
    out.Push(NetCall::WORLD_BOSS_BOSS_INFO, data);
}

void Load(Session& session, const Json&, Reply& out) {
    Own(session).update({{"isWatching", true}, {"isTold", true}});
    SendBoss(session, out);
    TellRedBags(session, out);
}

void SendFeed(Session& session, const Json& in, Reply& out) {
    const std::int64_t since = session.world.Now() - Number(in, "recentTime", 0, 600);
    Json recent = Json::array();
    for (const Hit& hit : HitsOf(session.world, Current(session.world))) {
        if (hit.time <= since) continue;
        recent.push_back(
            {{"gpId", hit.gpId}, {"name", hit.name}, {"injury", hit.injury}, {"injuryTime", hit.time}});
    }
    out.Push(NetCall::WORLD_BOSS_HURT_INFO, {{"injuryInfo", recent}});
}

void SendRanking(Session& session, const Visit& visit, std::int64_t size, Reply& out) {
    Own(session);
    const Json ranking = Ranking(HitsOf(session.world, visit));
    const std::int64_t place = PlaceOf(session.Player(), ranking);
    const Json injury = place > 0 ? ranking[static_cast<std::size_t>(place - 1)]["injury"] : Json(0);
    out.Push(
        NetCall::WORLD_BOSS_ALL_HURT,
        {{"rank", place}, {"myRank", place}, {"myInjury", injury}, {"rankInfo", PageOf(ranking, 1, size)}});
}

// Draws some heroes of made-up players as helpers.
void DealHelpers(Session& session, Json& own) {
    constexpr std::size_t offered = 5;
    own["helpers"] = Json::array();
    const auto first = static_cast<std::size_t>(session.world.Draw(0, 9));
    for (std::size_t i = 0; i < offered; ++i) {
        const Person& person = People()[(first + i) % People().size()];
        const auto last = static_cast<std::int64_t>(person.heroes.size()) - 1;
        own["helpers"].push_back(
            {{"gpId", person.gpId},
             {"heroId", person.heroes[static_cast<std::size_t>(session.world.Draw(0, last))]}});
    }
}

// The heroes that the player can borrow now.
Json Helpers(Session& session) {
    Json helpers = Json::array();
    for (const std::string& gpId : OtherPlayers(session)) {
        if (const Json lent = LentBy(session.world.players[gpId]); !lent.is_null()) helpers.push_back(lent);
    }
    for (const Json& chosen : Own(session)["helpers"]) {
        helpers.push_back(Lent(session.world, PersonNow(session, chosen["gpId"]).value(), chosen["heroId"]));
    }
    return helpers;
}

void ShowHelpers(Session& session, Json& own, Reply& out) {
    const Json helpers = Helpers(session);
    own["shown"] = Json::object();
    for (const Json& lent : helpers) own["shown"][lent["gpId"].get<std::string>()] = lent["heroId"];
    out.Push(NetCall::WORLD_BOSS_HELP_HERO, helpers);
}

void SendHelpers(Session& session, const Json&, Reply& out) {
    Json& own = Own(session);
    if (own["helpers"].empty()) DealHelpers(session, own);
    ShowHelpers(session, own, out);
}

// Offers other helpers: for a price, or free after an automatic fight.
void ChangeHelpers(Session& session, const Json& in, Reply& out) {
    MustBeHere(session.world);
    Json& own = Own(session);
    if (Number(in, "isFree", 0, 1) == 0) {
        if (!own["hasFreeHelpers"].get<bool>()) throw Refusal{BadRequest};
    } else {
        out.Take(session.Player(), Price(session.world, "worldBossAssistRefreshCost"));
    }
    own["hasFreeHelpers"] = false;
    DealHelpers(session, own);
    ShowHelpers(session, own, out);
}

void SendHelpRanking(Session& session, const Json&, Reply& out) {
    Own(session);
    const Json& player = session.Player();
    Json rows = HelpRanking(session.world, Current(session.world));
    const std::int64_t place = PlaceOf(player, rows);
    for (Json& row : rows) {
        for (const char* key : {"assistCount", "rank"}) row[key] = row[key].dump();
    }
    out.Push(NetCall::WORLD_BOSS_GOOD_PERSON, {{"rank", place}, {"rankInfo", rows}});
}

void LendHero(Session& session, const Json& in, Reply& out) {
    MustBeHere(session.world);
    Json& player = session.Player();
    if (!FindHero(player, in.at("heroId"))) throw Refusal{BadRequest};
    Json& own = Own(session);
    Json boss = player["worldBoss"];
    if (boss["heroId"] == 0) own["lentAt"] = session.world.Now();
    boss["heroId"] = in["heroId"];
    out.Change(player, {{"worldBoss", boss}});
}

void MustBeReady(Session& session) {
    MustBeHere(session.world);
    Own(session);
    const Json& boss = session.Player()["worldBoss"];
    if (boss["count"] >= boss["countLimit"] || boss["timeFlag"] > session.world.Now()) {
        throw Refusal{BadRequest};
    }
}

void CountFight(Session& session) {
    Json& boss = session.Player()["worldBoss"];
    AddTo(boss["count"], 1);
    boss["timeFlag"] = session.world.Now() + NumberSetting(session.world, "worldBossFightCoolingTime");
}

// Refuses a borrowed hero if its owner lends another one by now.
void SendTeam(Session& session, const Json& in, Reply& out) {
    MustBeReady(session);
    Json& own = Own(session);
    const std::string owner = Text(in, "targetId");
    Json data = {{"team", ChosenTeam(session.Player(), own["team"])}};
    if (!owner.empty()) {
        const Json helpers = Helpers(session);
        const auto helper = std::find_if(helpers.begin(), helpers.end(), [&](const Json& lent) {
            return lent["gpId"] == owner && lent["heroId"] == own["shown"][owner];
        });
        if (helper == helpers.end()) throw Refusal{otherHero};
        const int heroId = (*helper)["heroId"];
        Json hero =
            NewHero(session.world,
                    Row<GameConfigHero>(session.world, [&](const auto& row) { return row.id() == heroId; }));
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
    const auto idle = std::ranges::find_if(before, isIdle);
    return idle == before.end() ? Json(0) : *idle;
}

// Saves the player's team without the borrowed hero, whose place goes back to the hero that had made room for
// it.
void SaveTeam(Session& session, const Json& in, Reply&) {
    Json& saved = Own(session)["team"];
    Json team = in.at("team");
    const auto borrowed = Number(in, "index", -1, 20);
    if (borrowed >= 0) {
        Json& place = team.at(static_cast<std::size_t>(borrowed));
        place = 0;
        place = WhoMadeRoom(ChosenTeam(session.Player(), saved), team, static_cast<std::size_t>(borrowed));
    }
    saved = ReadTeam(session.Player(), team);
}

void Start(Session& session, const Json&, Reply& out) {
    MustBeReady(session);
    CountFight(session);
    Json& own = Own(session);
    own["fight"] = own["begin"];
    BeginBattle(session.Player(), ChosenTeam(session.Player(), own["team"]), out);
}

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
    Json& own = session.Player()["worldBossVisit"];
    const Json visit = std::exchange(own["fight"], nullptr);
    if (visit.is_null()) throw Refusal{BadRequest};
    const std::int64_t injury = Number(in, "injury", 0, mostInjury);
    if (own["begin"] == visit) AddHit(session, own, injury, out);
    const std::vector<Item> won = PayFor(injury);
    out.Give(session.Player(), won, false);
    out.Push(NetCall::ON_BATTLE_END_REWARD, {{"injury", injury}, {"rewardInfo", RewardList(won)}});
    out.Change(session.Player(), {{"worldBoss", Json(session.Player()["worldBoss"])}});
}

// An automatic fight deals a little less damage than the player's best one.
void FightByItself(Session& session, const Json&, Reply& out) {
    MustBeReady(session);
    if (session.Player()["worldBoss"]["count"] == 0) throw Refusal{BadRequest};
    CountFight(session);
    Json& own = Own(session);
    own["hasFreeHelpers"] = true;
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
    out.Take(session.Player(), Price(session.world, "worldBossFastCoolingCost", (left + step - 1) / step));
    boss["timeFlag"] = 0;
    SendBoss(session, out);
}

// Tells the client of the box that stands there after each visit.
void SendBox(Session& session, Reply& out) {
    const Visit visit = Current(session.world);
    const Json& own = Own(session);
    out.Push(NetCall::WORLD_BOSS_BOX_OPEN_COUNT,
             {{"boxTime", visit.end}, {"availableCount", boxes - own["boxes"].get<int>()}});
}

const std::vector<Item>& BoxContent(std::int64_t number) {
    static const std::vector<Item> contents[] = {
        {{Diamonds, 30}}, {{Coins, 8000}}, {{SummonScrolls, 1}}, {{Prestige, 40}}, {{10013, 5}}};
    return contents[static_cast<std::size_t>(number) % std::size(contents)];
}

void OpenBox(Session& session, const Json&, Reply& out) {
    const Visit visit = Current(session.world);
    const std::int64_t now = session.world.Now();
    Json& own = Own(session);
    const int opened = own["boxes"];
    if (now < visit.end || now >= visit.end + NumberSetting(session.world, "worldBossBoxKeepTime") ||
        opened >= boxes) {
        throw Refusal{BadRequest};
    }
    own["boxes"] = opened + 1;
    out.Give(session.Player(), BoxContent(session.world.Draw(0, 4)));
    SendBox(session, out);
}

void SendBoxLog(Session& session, const Json&, Reply& out) {
    const std::int64_t since = (session.world.Now() - Current(session.world).end) / 7;
    Json log = Json::array();
    for (std::int64_t i = since; i > std::max<std::int64_t>(since - 8, 0); --i) {
        const Person& person = People()[static_cast<std::size_t>(i * 3) % People().size()];
        log.push_back({{"gpName", person.name}, {"rewardInfo", RewardList(BoxContent(i))}});
    }
    out.Push(NetCall::WORLD_BOSS_BOX_OPEN_LOG, log);
}

Json Share(const std::string& gpId, const Json& name, const Json& icon, std::int64_t time,
           std::int64_t diamonds) {
    return {{"gpId", gpId},
            {"gpName", name},
            {"icon", icon},
            {"opTime", time},
            {"rewardInfo", RewardList({{Diamonds, diamonds}})}};
}

// The shares that real players have taken.
Json SharesTaken(const World& world, const std::string& bag) {
    Json taken = Json::array();
    for (const auto& [gpId, player] : world.players) {
        const Json& bags = player["worldBossVisit"]["bags"];
        if (!bags.contains(bag)) continue;
        taken.push_back(Share(gpId, player["name"], player["icon"], bags[bag]["time"], bags[bag]["num"]));
    }
    return taken;
}

// The red bag for a kill, from the player who struck the last blow. The made-up players leave a share for the
// player.
Json BagOf(Session& session, const Kill& kill) {
    const std::string id = std::to_string(kill.blow.time) + "_" + std::to_string(kill.level);
    const bool isOpen = Own(session)["bags"].contains(id);
    const Person* author = FindPerson(kill.blow.gpId);
    const Json log = SharesTaken(session.world, id);
    const std::int64_t kept = std::ssize(log) + (isOpen ? 0 : 1);
    const std::int64_t others = std::min((session.world.Now() - kill.blow.time) / 25, shares - kept);
    return {{"id", id},
            {"authorName", kill.blow.name},
            {"authorIcon", author ? Json(author->icon) : session.world.players[kill.blow.gpId]["icon"]},
            {"createTime", kill.blow.time},
            {"expiredTime", kill.blow.time + bagTime},
            {"maxCount", shares},
            {"recvCount", others + std::ssize(log)},
            {"status", isOpen ? 1 : 0}};
}

// The red bags that haven't expired. Only players who have looked at the boss during this visit get them.
Json Bags(Session& session) {
    Json bags = Json::array();
    if (!Own(session)["isWatching"].get<bool>()) return bags;
    for (const Kill& kill : BossAfter(session.world, HitsOf(session.world, Current(session.world))).kills) {
        if (kill.blow.time + bagTime > session.world.Now()) bags.push_back(BagOf(session, kill));
    }
    return bags;
}

Json Bag(Session& session, const Json& in) {
    const std::string id = Text(in, "envelopeId");
    for (const Json& bag : Bags(session)) {
        if (bag["id"] == id) return bag;
    }
    throw Refusal{BadRequest};
}

void SendBag(Session& session, const Json& in, Reply& out) {
    Json bag = Bag(session, in);
    const std::int64_t created = bag["createTime"];
    const std::size_t first = std::hash<std::string>{}(bag["id"]) % 1000;  // so each bag has other takers
    Json log = SharesTaken(session.world, bag["id"]);
    const std::int64_t others = bag["recvCount"].get<std::int64_t>() - std::ssize(log);
    for (std::int64_t i = 0; i < others; ++i) {
        const std::int64_t taker = static_cast<std::int64_t>(first) + i;
        const Person& person = People()[static_cast<std::size_t>(taker) % People().size()];
        const std::int64_t time = created + 25 * (i + 1) - taker * 7 % 20;
        log.push_back(Share(person.gpId, person.name, person.icon, time,
                            leastShare + taker * 7 % (mostShare - leastShare + 1)));
    }
    std::int64_t last = created;
    for (const Json& share : log) last = std::max(last, share["opTime"].get<std::int64_t>());
    bag.update({{"lootAllTime", bag["recvCount"] == shares ? last : 0}, {"log", log}});
    out.Push(NetCall::WORLD_BOSS_RED_BAG_INFO, bag);
}

void OpenBag(Session& session, const Json& in, Reply& out) {
    const Json bag = Bag(session, in);
    if (bag["status"] == 1) throw Refusal{AlreadyReceived};
    const auto way = Number(in, "type", 0, 2);
    constexpr std::int64_t times[] = {1, 2, 5};
    const char* prices[] = {"", "redEnvelopeMiddleCost", "redEnvelopeSeniorCost"};
    if (way > 0) out.Take(session.Player(), Price(session.world, prices[way]));
    const std::int64_t diamonds = session.world.Draw(leastShare, mostShare) * times[way];
    const std::string id = bag["id"];
    Own(session)["bags"][id] = {{"time", session.world.Now()}, {"num", diamonds}};
    out.Give(session.Player(), {{Diamonds, diamonds}});
}

}  // namespace

void TellRedBags(Session& session, Reply& out) {
    Json& player = session.Player();
    Json& own = Own(session);
    // A player who fought during the last visit is told that he has all fights again.
    if (own["isTold"] != true) {
        own["isTold"] = true;
        out.Change(player, {{"worldBoss", Json(player["worldBoss"])}});
    }
    if (own["isWatching"] != true) return;
    Json& told = own["toldBags"];
    Json news = Json::array();
    for (const Json& bag : Bags(session)) {
        if (bag["createTime"] > told) news.push_back(bag);
    }
    if (news.empty()) return;
    told = news.back()["createTime"];
    out.Push(NetCall::WORLD_BOSS_RED_BAG_UPDATE, news);
}

const AtFirst atFirst{{"worldBoss", {{"heroId", 0}, {"count", 0}, {"countLimit", 0}, {"timeFlag", 0}}},
                      {"worldBossVisit", NewWorldBossVisit()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::WORLD_BOSS_HELP_HERO, "heroId") = LendHero;
    on(NetProtocol::WORLD_BOSS_HELP_HERO_LIST) = SendHelpers;
    on(NetProtocol::WORLD_BOSS_UPDATE_HELP_HERO, "isFree") = ChangeHelpers;
    on(NetProtocol::WORLD_BOSS_GOOD_PERSON_RANK) = SendHelpRanking;
    on(NetProtocol::WORLD_BOSS_FINISH_CD) = EndRest;
    on(NetProtocol::WORLD_BOSS_HURT_RANK) = [](Session& session, const Json&, Reply& out) {
        SendRanking(session, Current(session.world), 50, out);
    };
    on(NetProtocol::WORLD_BOSS_LAST_HURT, "page pageNum") = [](Session& session, const Json& in, Reply& out) {
        SendRanking(session, Current(session.world), Number(in, "pageNum", 1, 100), out);
    };
    on(NetProtocol::WORLD_BOSS_BATTLE, "", WndType::WorldBoss) = Start;
    on(NetProtocol::WORLD_BOSS_BATTLE_OVER, "injury assistantid:text") = End;
    on(NetProtocol::WORLD_BOSS_EMBATTLE, "team:list index") = SaveTeam;
    on(NetProtocol::WORLD_BOSS_LOAD) = Load;
    on(NetProtocol::WORLD_BOSS_HURT_INFO, "recentTime") = SendFeed;
    on(NetProtocol::WORLD_BOSS_LOAD_EMTEAM, "targetId:text") = SendTeam;
    on(NetProtocol::WORLD_BOSS_AUTO_BATTLE) = FightByItself;
    on(NetProtocol::WORLD_BOSS_BOX_OPEN) = OpenBox;
    on(NetProtocol::WORLD_BOSS_BOX_OPEN_COUNT) = [](Session& session, const Json&, Reply& out) {
        SendBox(session, out);
    };
    on(NetProtocol::WORLD_BOSS_BOX_LOG) = SendBoxLog;
    on(NetProtocol::WORLD_BOSS_RED_BAG_LOAD) = [](Session& session, const Json&, Reply& out) {
        out.Push(NetCall::WORLD_BOSS_RED_BAG_LOAD, Bags(session));
    };
    on(NetProtocol::WORLD_BOSS_RED_BAG_INFO, "envelopeId:text") = SendBag;
    on(NetProtocol::WORLD_BOSS_RED_BAG_OPEN, "envelopeId:text type") = OpenBag;
});

}  // namespace lordward::server
