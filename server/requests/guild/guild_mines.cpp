#include <algorithm>
#include <optional>

#include "game_config_mine.pb.h"
#include "game_config_mine_map.pb.h"
#include "net/codes/guild.h"
#include "server/new_player.h"
#include "server/profile.h"
#include "server/requests/guild/guild_features.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr int minePlay = 10110102;
constexpr int mostUpgrades = 3;
constexpr int pointsOfPage = 9;
constexpr int areas = 2;
enum LogType { Robbed = 2, Driven = 3 };
enum EnemyType { RobbedBox = 1, TookPoint = 2 };
enum MineStatus { TakenMeanwhile = 5701, BoxIsGone = 5702 };

struct Place {
    std::int64_t area, page, index;
};

Place PlaceOf(const Json& object) {
    return {NumberOf(object, "area"), NumberOf(object, "page"), NumberOf(object, "index")};
}

Place ReadPlace(const Json& in) {
    return {Number(in, "area", 1, areas), Number(in, "page", 1, 1000),
            Number(in, "index", 0, pointsOfPage - 1)};
}

Json Describe(const Place& place) {
    return {{"area", place.area}, {"page", place.page}, {"index", place.index}};
}

bool IsAt(const Json& point, const Place& place) {
    return point["area"] == place.area && point["page"] == place.page && point["index"] == place.index;
}

constexpr std::size_t mostLines = 60;

// Adds lines to the log about what made-up players have done today.
void AddNews(const World& world, Json& log) {
    const std::int64_t today = world.NextDay() / day;
    const auto somebody = [&](std::int64_t n) {
        return People()[std::size_t(today + n) % People().size()].name;
    };
    for (std::int64_t i = 0; i < 5; ++i) {
        Json info = Describe({1, 1 + i / 2, (today + i) % pointsOfPage});
        info.update({{"occupierName", somebody(i)}, {"occupantName", somebody(i + 3)}});
        log.push_back({{"id", "news" + std::to_string(today) + "-" + std::to_string(i)},
                       {"type", i % 2 == 0 ? Driven : Robbed},
                       {"time", world.Now() - 1700 * (5 - i)},
                       {"logInfo", info}});
        if (log.size() > mostLines) log.erase(0);
    }
}

Json NewMines(const World& world) {
    Json log = Json::array();
    AddNews(world, log);
    return {{"points", Json::array()}, {"log", log}, {"enemies", Json::array()}, {"lines", 0}};
}

// The player's data of the mines: his own points, made-up players' points that he has robbed, the log, and
// his enemies.
Json& Mines(const Session& session) {
    Json& mines = session.Player()["mines"];
    if (mines.is_null()) mines = NewMines(session.world);
    return mines;
}

std::int64_t StepTime(const World& world) { return std::max(NumberSetting(world, "mineStepTime"), 1); }

MineEntity MineAt(const World& world, const Place& place) {
    const auto page = Row<GameConfigMineMap>(
        world, [&](const auto& row) { return row.area() == place.area && row.page() == place.page; });
    if (place.index >= page.map_size()) throw Refusal{BadRequest};
    const int id = page.map(static_cast<int>(place.index));
    return Row<GameConfigMine>(world, [&](const auto& row) { return row.id() == id; });
}

// A player as a fighter for a point.
Json Fighter(const Session& session, const std::string& gpId) {
    const World& world = session.world;
    if (const auto person = PersonNow(session, gpId)) return PvpPlayer(*person, world);
    const Json& player = OtherPlayer(session, gpId).Player();
    return PvpPlayer(player, GuildFighters(player, minePlay, world), world);
}

// A player's entry for the mines. Its battle power is that of the heroes who fight there, not of all his
// heroes.
Json DescribeMiner(const Session& session, const std::string& gpId) {
    Json profile = DescribeOther(session, gpId);
    const auto person = PersonNow(session, gpId);
    profile["battleSword"] = person ? Json(FieldedPower(*person)) : Fighter(session, gpId)["battleSword"];
    return profile;
}

// The made-up player's point at this place, or null. Made-up players hold most points; they come and go by
// the clock.
Json MadeUpPoint(const Session& session, const Place& place, std::int64_t now) {
    const std::int64_t step = StepTime(session.world), shift = (mostUpgrades + 1) * step;
    const std::int64_t seed = place.area * 7919 + place.page * 613 + place.index * 97;
    const std::int64_t round = (now + seed * 131) / shift;
    const std::int64_t start = round * shift - seed * 131;
    const auto chance = static_cast<std::size_t>((seed + round * 31) % 1000);
    const std::int64_t upgrades = static_cast<std::int64_t>(chance % (mostUpgrades + 1));
    const std::int64_t end = start + (upgrades + 1) * step;
    if (chance % 5 < 2 || end <= now) return nullptr;
    // Each made-up player has favourite places, and at most one on a page.
    const auto person = static_cast<std::size_t>(place.area + 3 * place.page + place.index) % People().size();
    Json point = Describe(place);
    point.update({{"occupyStartTime", start},
                  {"occupyEndTime", end},
                  {"upgradeProgress", upgrades},
                  {"boxId", Json::array()},
                  {"profileInfo", DescribeMiner(session, People()[person].gpId)}});
    return point;
}

bool IsMine(const Session& session, const Json& point) {
    return point.is_object() && point["profileInfo"]["gpId"] == session.gpId;
}

// All real players of the area who have been in the mines.
std::vector<Session> Miners(const Session& session) {
    std::vector<Session> miners;
    std::vector<std::string> players = OtherPlayers(session);
    players.insert(players.begin(), session.gpId);
    for (const std::string& gpId : players) {
        const Session player = OtherPlayer(session, gpId);
        if (!player.Player()["mines"].is_null()) miners.push_back(player);
    }
    return miners;
}

// The point that a real player holds at this place, or null.
Json PlayersPoint(const Session& session, const Place& place, std::int64_t now) {
    for (const Session& player : Miners(session)) {
        for (Json point : Mines(player)["points"]) {
            if (!IsAt(point, place) || !IsMine(player, point) || point["occupyEndTime"] <= now) continue;
            point["profileInfo"] = DescribeMiner(session, player.gpId);  // the player's present data
            return point;
        }
    }
    return nullptr;
}

// When a real player has last left this place, or 0.
std::int64_t LeftAt(const Session& session, const Place& place) {
    std::int64_t time = 0;
    for (const Session& player : Miners(session)) {
        for (const char* list : {"points", "left"}) {
            for (const Json& point : Mines(player)[list]) {
                if (!IsAt(point, place) || !IsMine(player, point)) continue;
                time = std::max(time, NumberOf(point, "occupyEndTime"));
            }
        }
    }
    return time;
}

// The held point at this place; null if nobody holds it.
Json PointAt(const Session& session, const Place& place) {
    const std::int64_t now = session.world.Now();
    if (const Json held = PlayersPoint(session, place, now); held.is_object()) return held;
    Json point = MadeUpPoint(session, place, now);
    // A made-up player who was there before a real one doesn't come back.
    if (point.is_null() || point["occupyStartTime"] < LeftAt(session, place)) return nullptr;
    for (const Session& player : Miners(session)) {
        for (const Json& robbed : Mines(player)["points"]) {
            const bool isSame = IsAt(robbed, place) && robbed["occupyStartTime"] == point["occupyStartTime"];
            if (isSame && robbed["boxId"].size() > point["boxId"].size()) point["boxId"] = robbed["boxId"];
        }
    }
    return point;
}

// The player whose data keeps a point: its real holder. Points of made-up players are kept with the player
// who robs them.
Session KeeperOf(const Session& session, const Json& point) {
    const std::string gpId = point["profileInfo"]["gpId"];
    return session.world.Player(gpId) ? OtherPlayer(session, gpId) : session;
}

void SavePoint(const Session& session, const Json& point) {
    Json& points = Mines(KeeperOf(session, point))["points"];
    const auto known = std::find_if(points.begin(), points.end(),
                                    [&](const Json& other) { return IsAt(other, PlaceOf(point)); });
    known == points.end() ? points.push_back(point) : void(*known = point);
}

Json* MyPoint(const Session& session, std::int64_t area) {
    for (Json& point : Mines(session)["points"]) {
        if (IsMine(session, point) && point["area"] == area) return &point;
    }
    return nullptr;
}

// Adds a line to the player's log of the mines, and sends it.
void Write(const Session& session, LogType type, const Json& who, const Json& whom, const Place& place,
           Reply& out) {
    Json& mines = Mines(session);
    mines["lines"] = NumberOf(mines, "lines") + 1;
    Json info = Describe(place);
    info.update({{"occupierName", who}, {"occupantName", whom}});
    mines["log"].push_back({{"id", "mine" + std::to_string(NumberOf(mines, "lines"))},
                            {"type", type},
                            {"time", session.world.Now()},
                            {"logInfo", info}});
    out.Push(NetCall::UPDATE_MINE_LOG, Json::array({mines["log"].back()}));
    if (mines["log"].size() > mostLines) mines["log"].erase(0);
}

// All held points of a page.
Json HeldOn(const Session& session, std::int64_t area, std::int64_t page) {
    Json points = Json::array();
    for (std::int64_t index = 0; index < pointsOfPage; ++index) {
        const Json point = PointAt(session, {area, page, index});
        if (point.is_object()) points.push_back(point);
    }
    return points;
}

// The bonus for so many members of a guild on one page, in thousandths.
std::int64_t BonusOf(const World& world, std::ptrdiff_t members) {
    std::int64_t bonus = 0;
    for (const Json& step : Setting(world, "mineNumberAddition")) {
        if (members >= step["num"]) bonus = std::max(bonus, NumberOf(step, "addition"));
    }
    return bonus;
}

// Members of one guild on a page get a bonus. A point keeps the best bonus that it has had, so the first one
// to leave takes nothing from the others.
void KeepBonus(const Session& session, const Json& held) {
    for (Json point : held) {
        const Json& guild = point["profileInfo"]["societyName"];
        if (guild == "" || !session.world.Player(point["profileInfo"]["gpId"])) continue;
        const auto members = std::ranges::count_if(
            held, [&](const Json& other) { return other["profileInfo"]["societyName"] == guild; });
        point["bonus"] = std::max(point.value("bonus", std::int64_t{0}), BonusOf(session.world, members));
        SavePoint(session, point);
    }
}

// Adds the boxes of a point that have fallen due and that nobody has taken. The last box falls due when the
// holder's time ends.
void AddBoxes(const World& world, const Json& point, std::int64_t held, std::vector<Item>& yield) {
    const Json& taken = point["boxId"];
    const MineEntity mine = MineAt(world, PlaceOf(point));
    for (const MineBox& box : mine.boxs()) {
        if (Holds(taken, box.id()) || box.id() * StepTime(world) > held) continue;
        for (const Item& item : Price(box.rewardinfo())) AddItem(yield, item);
    }
}

// Ends the player's hold of a point, and gives him what it has yielded.
void Settle(Session& session, std::int64_t area, Reply& out, bool isShown = true) {
    const Json* mine = MyPoint(session, area);
    if (!mine) return;
    const Place place = PlaceOf(*mine);
    const std::int64_t end = std::min(session.world.Now(), NumberOf(*mine, "occupyEndTime"));
    const std::int64_t held = end - NumberOf(*mine, "occupyStartTime");
    const std::int64_t coins = held * MineAt(session.world, place).productivity() / 60;
    std::vector<Item> yield;
    if (coins > 0) yield.push_back({Coins, coins + coins * mine->value("bonus", std::int64_t{0}) / 1000});
    AddBoxes(session.world, *mine, held, yield);
    Json& left = Mines(session)["left"];
    left.push_back(*mine);
    left.back()["occupyEndTime"] = end;
    constexpr std::size_t mostLeft = 10;
    if (left.size() > mostLeft) left.erase(0);
    Json& points = Mines(session)["points"];
    points.erase(
        std::remove_if(points.begin(), points.end(), [&](const Json& point) { return IsAt(point, place); }),
        points.end());
    if (!yield.empty()) out.Give(session.Player(), yield, isShown);
}

void SendPoint(const Session& session, const Place& place, Reply& out) {
    Json point = PointAt(session, place);
    if (point.is_null()) point = Describe(place);
    out.Push(NetCall::UPDATE_CUR_MINE, point);
}

// Shows a changed point to all other players, who may be looking at it.
void TellOthers(const Session& session, const Place& place) {
    for (const std::string& gpId : OtherPlayers(session)) {
        if (!session.world.isConnected(gpId)) continue;
        Reply news;
        SendPoint(OtherPlayer(session, gpId), place, news);
        Tell(session.world, gpId, news);
    }
}

void SendMyPoints(Session& session, const Json&, Reply& out) {
    Json points = Json::array();
    for (const Json& point : Mines(session)["points"]) {
        if (IsMine(session, point)) points.push_back(point);
    }
    out.Push(NetCall::UPDATE_MY_MINE, points);
}

Json Enemy(EnemyType type, const Json& profile, std::int64_t time) {
    return {{"type", type}, {"id", 0}, {"profileInfo", profile}, {"time", time}};
}

// Adds an enemy to the player's list, in place of an older entry for the same deed.
void AddEnemy(const Session& session, const Json& enemy) {
    auto& enemies = Mines(session)["enemies"].get_ref<Json::array_t&>();
    std::erase_if(enemies, [&](const Json& older) {
        return older["type"] == enemy["type"] && older["profileInfo"]["gpId"] == enemy["profileInfo"]["gpId"];
    });
    enemies.push_back(enemy);
}

// Tells a real player that he has lost a box or his point to this player.
void Harm(const Session& session, const Json& point, LogType type) {
    Session victim = KeeperOf(session, point);
    if (victim.gpId == session.gpId) return;
    Reply news;
    Write(victim, type, session.Player()["name"], victim.Player()["name"], PlaceOf(point), news);
    AddEnemy(victim,
             Enemy(type == Driven ? TookPoint : RobbedBox, DescribePlayer(session), session.world.Now()));
    if (type == Driven) Settle(victim, NumberOf(point, "area"), news, false);
    SendMyPoints(victim, {}, news);
    Tell(session.world, victim.gpId, news);
}

// Once while the player holds a point, a made-up player takes a box that has been due there for a while.
void ReceiveVisitor(const Session& session, Json& mine, Reply& out) {
    constexpr std::int64_t quietTime = 1800;
    const std::int64_t now = session.world.Now(), start = NumberOf(mine, "occupyStartTime");
    const std::int64_t boxId = (now - start - quietTime) / StepTime(session.world);
    const bool isOver = NumberOf(mine, "occupyEndTime") <= now;
    Json& taken = mine["boxId"];
    if (isOver || mine.value("isVisited", false) || boxId < 1 || Holds(taken, boxId)) return;
    const Person& visitor = People()[static_cast<std::size_t>(start) % People().size()];
    const bool isMate = IsInGuild(session) && GuildNow(session, visitor) == GuildName(session);
    if (isMate) return;
    taken.push_back(boxId);
    mine["isVisited"] = true;
    Write(session, Robbed, visitor.name, session.Player()["name"], PlaceOf(mine), out);
    AddEnemy(session, Enemy(RobbedBox, Describe(visitor), now));
}

void SendPage(Session& session, const Json& in, Reply& out) {
    const std::int64_t area = Number(in, "area", 1, areas), page = Number(in, "page", 1, 1000);
    MineAt(session.world, {area, page, 0});
    for (std::int64_t held = 1; held <= areas; ++held) {
        if (Json* mine = MyPoint(session, held)) ReceiveVisitor(session, *mine, out);
    }
    const Json points = HeldOn(session, area, page);
    KeepBonus(session, points);
    Mines(session)["seenAt"] = session.world.Now();
    out.Push(NetCall::LOAD_MINE_PAGE, points);
    TellLineUp(session.Player(), minePlay, GuildFighters(session.Player(), minePlay, session.world), out);
}

void SendLog(Session& session, const Json& in, Reply& out) {
    const std::int64_t since = Number(in, "lastLoadTime", 0, std::int64_t{1} << 40);
    Json lines = Json::array();
    Json& log = Mines(session)["log"];
    if (log.back()["time"] < session.world.Now() - day) AddNews(session.world, log);
    for (const Json& line : log) {
        if (line["time"] >= since) lines.push_back(line);
    }
    out.Push(NetCall::UPDATE_MINE_LOG, lines);
}

// All held points of all pages.
Json AllHeld(const Session& session) {
    Json points = Json::array();
    for (const auto& page : Rows<GameConfigMineMap>(session.world).root()) {
        for (const Json& point : HeldOn(session, page.area(), page.page())) points.push_back(point);
    }
    return points;
}

void SendEnemies(Session& session, const Json&, Reply& out) {
    const Json held = AllHeld(session);
    Json enemies = Mines(session)["enemies"];
    for (Json& enemy : enemies) {
        const std::string gpId = enemy["profileInfo"]["gpId"];
        if (IsMadeUp(gpId) || session.world.Player(gpId)) enemy["profileInfo"] = DescribeMiner(session, gpId);
        Json& places = enemy["mine"] = Json::array();
        for (const Json& point : held) {
            if (point["profileInfo"]["gpId"] == gpId) places.push_back(Describe(PlaceOf(point)));
        }
    }
    out.Push(NetCall::LOAD_MINE_ENEMY, enemies);
}

void ForgetEnemy(Session& session, const Json& in, Reply&) {
    Json& enemies = Mines(session)["enemies"];
    const std::string gpId = Text(in, "targetGpid");
    enemies.erase(std::remove_if(enemies.begin(), enemies.end(),
                                 [&](const Json& enemy) { return enemy["profileInfo"]["gpId"] == gpId; }),
                  enemies.end());
}

// Tells on which pages members of the player's guild hold points, and how many.
void SendGuildPoints(Session& session, const Json&, Reply& out) {
    const std::string guild = GuildName(session);
    Json pages = Json::array();
    for (const auto& page : Rows<GameConfigMineMap>(session.world).root()) {
        int members = 0;
        for (std::int64_t index = 0; index < pointsOfPage && !guild.empty(); ++index) {
            const Json point = PointAt(session, {page.area(), page.page(), index});
            members += point.is_object() && point["profileInfo"]["societyName"] == guild;
        }
        if (members == 0) continue;
        pages.push_back({{"societyMine", {{"area", page.area()}, {"page", page.page()}}}, {"num", members}});
    }
    out.Push(NetCall::LOAD_SOCIETY_MINE, pages);
}

Item PriceOf(const MineEntity& mine, std::int64_t upgrade) {
    if (upgrade >= mine.occupycostnum_size()) throw Refusal{BadRequest};
    return {mine.costtype(), mine.occupycostnum(static_cast<int>(upgrade))};
}

void Upgrade(Session& session, const Json& in, Reply& out) {
    const Place place = ReadPlace(in);
    Json point = PointAt(session, place);
    if (point.is_object() && !IsMine(session, point)) throw Refusal{TakenMeanwhile};
    if (point.is_null() || point["upgradeProgress"] >= mostUpgrades) throw Refusal{BadRequest};
    const std::int64_t upgrade = NumberOf(point, "upgradeProgress") + 1;
    out.Take(session.Player(), {PriceOf(MineAt(session.world, place), upgrade)});
    point["upgradeProgress"] = upgrade;
    point["occupyEndTime"] = NumberOf(point, "occupyEndTime") + StepTime(session.world);
    SavePoint(session, point);
    SendPoint(session, place, out);
    TellOthers(session, place);
}

void GiveBox(Session& session, const Json& in, Reply& out) {
    const World& world = session.world;
    Json& player = session.Player();
    const Place place = ReadPlace(in);
    const std::int64_t boxId = Number(in, "boxId", 1, 100);
    Json point = PointAt(session, place);
    // The holder may have left the point meanwhile, or lost it to another player.
    const int gone = IsMine(session, point) ? int{BadRequest} : int{BoxIsGone};
    if (point.is_null() || NumberOf(point, "occupyStartTime") + boxId * StepTime(world) > world.Now())
        throw Refusal{gone};
    Json& taken = point["boxId"];
    if (Holds(taken, boxId)) throw Refusal{BoxIsGone};
    const std::int64_t count = NumberOf(player, "minePlunderCount") + 1;
    if (count > NumberSetting(world, "minePlunderTimes")) throw Refusal{DailyLimit};
    const MineEntity mine = MineAt(world, place);
    if (boxId > mine.boxs_size()) throw Refusal{BadRequest};
    player["minePlunderCount"] = count;
    taken.push_back(boxId);
    SavePoint(session, point);
    if (!IsMine(session, point)) {
        Write(session, Robbed, player["name"], point["profileInfo"]["name"], place, out);
        Harm(session, point, Robbed);
    }
    TellOthers(session, place);
    out.Give(player, Price(mine.boxs(static_cast<int>(boxId) - 1).rewardinfo()));
}

// Gives the player a point. He only pays once he gets it, and after everything else, since a fight's result
// shows the first change of the bag.
void Take(Session& session, const Place& place, Reply& out, bool isShown = true) {
    const World& world = session.world;
    const Json* held = MyPoint(session, place.area);
    const std::optional<Place> left = held ? std::optional(PlaceOf(*held)) : std::nullopt;
    Settle(session, place.area, out, isShown);
    out.Take(session.Player(), {PriceOf(MineAt(world, place), 0)});
    Json point = Describe(place);
    point.update({{"occupyStartTime", world.Now()},
                  {"occupyEndTime", world.Now() + StepTime(world)},
                  {"upgradeProgress", 0},
                  {"boxId", Json::array()},
                  {"profileInfo", DescribePlayer(session)}});
    SavePoint(session, point);
    KeepBonus(session, HeldOn(session, place.area, place.page));
    SendPoint(session, place, out);
    TellOthers(session, place);
    if (left) TellOthers(session, *left);
}

// Whether the point was taken after the player had last loaded the page: he still sees it as free, and wants
// no fight for it.
bool IsNewsTo(const Session& session, const Json& point) {
    return point.is_object() && point["occupyStartTime"] > Mines(session).value("seenAt", std::int64_t{0});
}

// A free point is the player's at once; for any other he has to fight.
void Fight(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Place place = ReadPlace(in);
    const Json point = PointAt(session, place);
    if (IsMine(session, point)) throw Refusal{BadRequest};
    if (IsNewsTo(session, point)) throw Refusal{TakenMeanwhile};
    const Item price = PriceOf(MineAt(session.world, place), 0);
    if (ItemCount(player, price.type) < price.num) throw Refusal{NotEnoughItems};
    out.Change(player, {{"mineOccupyCount", NumberOf(player, "mineOccupyCount") + 1}});
    if (point.is_null()) return Take(session, place, out);
    player["mineFight"] = Describe(place);
    SendPvpBattle(player, minePlay, Json::array({Fighter(session, session.gpId)}),
                  Json::array({Fighter(session, point["profileInfo"]["gpId"])}), out);
}

[[maybe_unused]] const bool knowsEnd = OnPvpBattleEnd(minePlay, [](Session& session, const Json&, bool isWin,
                                                                   Reply& out) {
    const Json fight = std::exchange(session.Player()["mineFight"], nullptr);
    if (!isWin || !fight.is_object()) return;
    const Json point = PointAt(session, PlaceOf(fight));
    if (point.is_object()) {
        Write(session, Driven, session.Player()["name"], point["profileInfo"]["name"], PlaceOf(fight), out);
        Harm(session, point, Driven);
    }
    Take(session, PlaceOf(fight), out, false);
});

void EndTime(Session& session, const Json& in, Reply& out) {
    const std::int64_t area = Number(in, "area", 1, areas);
    const Json* mine = MyPoint(session, area);
    if (mine && (*mine)["occupyEndTime"] <= session.world.Now()) Settle(session, area, out);
}

}  // namespace

Json MinesOfVeteran(const World& world) {
    Json mines = NewMines(world);
    mines["enemies"].push_back(Enemy(TookPoint, Describe(*FindPerson("p1")), world.Now() - 7200));
    mines["enemies"].push_back(Enemy(RobbedBox, Describe(*FindPerson("p8")), world.Now() - 90000));
    return mines;
}

const AtFirst atFirst{{"mines", nullptr}, {"mineFight", nullptr}};
const EachDay eachDay{{"mineOccupyCount", 0}, {"minePlunderCount", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::LOAD_MINE_PAGE, "area page") = SendPage;
    on(NetProtocol::LOAD_MY_MINE) = SendMyPoints;
    on(NetProtocol::LOAD_MINE_LOG, "lastLoadTime") = SendLog;
    on(NetProtocol::LOAD_MINE_ENEMY) = SendEnemies;
    on(NetProtocol::DELETE_ENEMY_LOG, "targetGpid:text") = ForgetEnemy;
    on(NetProtocol::LOAD_SOCIETY_MINE) = SendGuildPoints;
    on(NetProtocol::LOAD_MINE_INFO, "area page index") = [](Session& session, const Json& in, Reply& out) {
        Mines(session)["seenAt"] = session.world.Now();
        SendPoint(session, ReadPlace(in), out);
    };
    on(NetProtocol::UPGRADE_MINE, "area page index") = Upgrade;
    on(NetProtocol::GET_BOX_REWARD, "area page index boxId") = GiveBox;
    on(NetProtocol::GET_MINE_MSG, "area") = EndTime;
    on(NetProtocol::MINE_FIGHT, "area page index", WndType::Mine) = Fight;
});

}  // namespace lordward::server
