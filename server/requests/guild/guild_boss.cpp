// The guild's boss: fights, the ranking by damage, the officers' decisions, and the boxes that open with the
// boss's keys.
#include <algorithm>

#include "game_config_society_boss.pb.h"
#include "game_config_society_boss_level.pb.h"
#include "game_config_task_score_box.pb.h"
#include "net/codes/campaign.h"
#include "net/codes/guild.h"
#include "server/profile.h"
#include "server/requests/guild/guild_features.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr std::size_t boxCount = 12;

// The rows must be in ascending order of endlevel, as the first one that reaches the level is
// taken. With end levels 10 and 20, level 10 gets the first row and level 11 the second; level 25
// gets the second as well, since the last row serves all levels beyond the table.
const SocietyBossEntity& BossOfLevel(const World& world, std::int64_t level) {
    const auto& rows = Rows<GameConfigSocietyBoss>(world).root();
    if (rows.empty()) throw Refusal{BadRequest};
    for (const auto& row : rows) {
        if (level <= row.endlevel()) return row;
    }
    return *rows.rbegin();
}

// A boss's full health; the client computes the same.
std::int64_t MostHealth(const World& world, std::int64_t level) {
    // Health grows with the square of the level plus an offset. With a ratio of [9, 100] and 1000
    // bosshp, level 1 has 1000 * 10 * 10 / 100 = 1000 and level 11 has 1000 * 20 * 20 / 100 =
    // 4000. The division comes last so that rounding loses little. A missing ratio or a zero
    // divisor gives 0.
    const Json ratio = Setting(world, "pveWorldBossRatio");
    if (ratio.size() < 2 || ratio[1] == 0) return 0;
    const std::int64_t factor = level + ratio[0].get<std::int64_t>();
    return BossOfLevel(world, level).bosshp() * factor * factor / ratio[1].get<std::int64_t>();
}

// The guild's boss: {"level", "hp", "came", "hour", "hourSet", "injury" by member, "foughtUntil"}
Json& Boss(const Session& session) {
    const World& world = session.world;
    Json& boss = GuildOf(session)["boss"];
    // Made on first use. The made-up members' fights begin up to six hours in the past, so that
    // the first visitor finds a boss with some wounds, but never before the guild was founded: a
    // guild two hours old has two hours of fights.
    if (boss.is_null()) {
        const Json doubleTime = Setting(world, "societyBossDoubleInjuryTime");  // its hour and its length
        boss = {{"level", 1},
                {"hp", MostHealth(world, 1)},
                {"hour", doubleTime.empty() ? Json(20) : doubleTime[0]},
                {"hourSet", 0},
                {"injury", Json::object()},
                {"foughtUntil", std::max(world.Now() - 6 * hour, NumberOf(GuildOf(session), "createTime"))}};
    }
    return boss;
}

std::vector<Item> Loot(World& world, const SocietyBossEntity& boss) {
    const auto* row =
        FindRow<GameConfigSocietyBossLevel>(world, [&](const auto& each) { return each.id() == boss.id(); });
    // Each drop is drawn on its own, so one boss may leave several items or none. A boss without a
    // row leaves nothing.
    std::vector<Item> loot;
    if (!row) return loot;
    for (const auto& drop : row->killdropinfo()) {
        if (world.IsLucky(drop.rate())) loot.push_back({drop.type(), world.Draw(drop.min(), drop.max())});
    }
    return loot;
}

// Deals damage to the boss. Returns whether that has slain it: then the next boss comes, a level higher.
bool Hurt(Session& session, const std::string& gpId, std::int64_t injury) {
    World& world = session.world;
    Json& boss = Boss(session);
    // A member's first blow creates his entry as null, which counts as 0.
    Json& sum = boss["injury"][gpId];
    sum = (sum.is_number() ? sum.get<std::int64_t>() : 0) + injury;
    boss["hp"] = NumberOf(boss, "hp") - injury;
    // Damage beyond the boss's health still counts for the ranking, but isn't carried over: with
    // 100 health left, a blow of 250 adds 250 to the member's sum, and the next boss comes with
    // full health.
    if (boss["hp"] > 0) return false;
    const std::int64_t level = NumberOf(boss, "level");
    // The loot has to be drawn with the old level, before the next boss takes its place.
    AddToWarehouse(GuildOf(session), Loot(world, BossOfLevel(world, level)));
    boss["level"] = level + 1;
    boss["hp"] = MostHealth(world, level + 1);
    boss["came"] = NumberOf(boss, "foughtUntil");
    return true;
}

std::int64_t MostLevelsDown(const Session& session) {
    // Keeps the boss at level 1 or higher: with a setting of 5, a boss of level 3 can go down by
    // 2, and one of level 1 by 0.
    return std::min<std::int64_t>(NumberSetting(session.world, "societyStoryBossMaxDownLevel"),
                                  NumberOf(Boss(session), "level") - 1);
}

// Lowers the boss's level. The boss keeps its wounds.
void Lower(const Session& session, std::int64_t levels) {
    Json& boss = Boss(session);
    // The level must be set before the health, which is capped by the new level's maximum: 900
    // health becomes 700 if that is the maximum, while 300 stays 300. Setting "came" gives the
    // weaker boss a full term before it may be lowered again.
    boss["level"] = NumberOf(boss, "level") - levels;
    boss["hp"] = std::min(NumberOf(boss, "hp"), MostHealth(session.world, NumberOf(boss, "level")));
    boss["came"] = NumberOf(boss, "foughtUntil");
}

bool IsMadeUpOfficer(const Json& member) {
    return member["societyDuty"] != Member && IsMadeUp(member["gpId"]);
}

// Lowers the boss if nobody has slain it for a long time: it has become too strong for the guild.
void LowerIfTooStrong(const Session& session) {
    constexpr std::int64_t longest = 36 * hour;
    const Json& boss = Boss(session);
    // Measures in the time up to which fights have been played, not in the present time, so that a
    // long absence is judged step by step as it is caught up. The first boss has no "came" and
    // counts as overdue, but at level 1 it goes down by 0 and merely gets its "came".
    if (NumberOf(boss, "foughtUntil") < boss.value("came", std::int64_t{0}) + longest) return;
    // Only made-up officers decide by themselves; if all officers are real players, the decision
    // is left to LowerLevel.
    if (std::ranges::any_of(GuildOf(session)["members"], IsMadeUpOfficer))
        Lower(session, MostLevelsDown(session));
}

}  // namespace

// Fights for the made-up members: each of them twice a day, with as much damage as a real player of the same
// battle power deals.
void FightMeanwhile(Session& session) {
    constexpr std::int64_t injuryForPower = 6;
    Json& boss = Boss(session);
    // The members take turns, one after each pause: 30 members give a pause of 24 minutes, and
    // everyone's turn comes round after 12 hours. The list is never empty here, as the player
    // himself is a member.
    const std::int64_t pause = 12 * hour / static_cast<std::int64_t>(GuildOf(session)["members"].size());
    // Plays all turns that have come due since the last call. Time that isn't enough for another
    // turn stays for the next call.
    while (NumberOf(boss, "foughtUntil") + pause <= session.world.Now()) {
        const std::int64_t time = NumberOf(boss, "foughtUntil") + pause;
        // Stored before the boss is lowered or hurt, because both take foughtUntil as the time of
        // the event.
        boss["foughtUntil"] = time;
        LowerIfTooStrong(session);
        const Json& members = GuildOf(session)["members"];
        // Each step adds one pause, so time / pause grows by exactly 1 and the turn passes to the
        // next member: with 4 members, 160000 gives index 0 and 160001 gives index 1. A real
        // player's turn passes without a fight.
        const Json member = members[static_cast<std::size_t>(time / pause) % members.size()];
        if (IsMadeUp(member["gpId"]))
            Hurt(session, member["gpId"], NumberOf(member, "battleSword") * injuryForPower);
    }
}

namespace {

void SendBoss(Session& session, const Json&, Reply& out) {
    // Catches up first, so that the health shown includes the fights of the made-up members. It
    // also refuses a player without a guild.
    FightMeanwhile(session);
    const World& world = session.world;
    const Json& boss = Boss(session);
    // The start of the present day. The client gets the double time as a point in time: hour 20
    // becomes today's start plus 20 hours.
    const std::int64_t today = world.NextDay() - day;
    out.Push(NetCall::ON_SOCIETY_STORY_LOAD_BOSS_INFO,
             {{"bossId", BossOfLevel(world, NumberOf(boss, "level")).id()},
              {"level", boss["level"]},
              {"hp", boss["hp"]},
              {"buyCount", session.Player().value("societyBossBuyCount", 0)},
              {"doubleInjuryTime", today + NumberOf(boss, "hour") * hour}});
}

// Shows the boss to the guild's other players, each with the fights that he has left.
void TellOthersOfBoss(const Session& session) {
    for (Session& player : OthersIn(session, GuildOf(session))) {
        Reply news;
        // Each player needs a reply of his own, because the number of bought fights differs.
        SendBoss(player, {}, news);
        Tell(session.world, player.gpId, news);
    }
}

void SetHour(Session& session, const Json& in, Reply&) {
    MustBeOfficer(session);
    Json& boss = Boss(session);
    // NextDay stays the same until the day is over, so it serves as a mark for today. It is kept
    // with the boss, so the hour can be set once a day by the whole guild, not by each officer.
    if (boss["hourSet"] == session.world.NextDay()) throw Refusal{DailyLimit};
    boss["hour"] = Number(in, "beginHour", 1, 23);
    boss["hourSet"] = session.world.NextDay();
    TellOthersOfBoss(session);
}

// Lowers the boss by some levels; refuses them if another officer has lowered it meanwhile.
void LowerLevel(Session& session, const Json& in, Reply&) {
    MustBeOfficer(session);
    const std::int64_t levels =
        Number(in, "level", 1, NumberSetting(session.world, "societyStoryBossMaxDownLevel"));
    // With a setting of 5 and a boss of level 3, a request for 3 passes the range above but is
    // refused here, since only 2 levels are left to go down.
    if (levels > MostLevelsDown(session)) throw Refusal{BossLevelChanged};
    Lower(session, levels);
    TellOthersOfBoss(session);
}

// Fights

std::int64_t FightsLeft(const Session& session) {
    const Json& player = session.Player();
    // With 2 free fights, 1 bought and 3 begun, none is left.
    return NumberSetting(session.world, "societyBossFreeBattleCount") +
           player.value("societyBossBuyCount", 0) - player.value("societyBossBattleCount", 0);
}

void BuyFight(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    MustBeInGuild(session);
    // The number bought so far today picks the price of the next one. It is raised only after the
    // diamonds are taken.
    const auto bought = player.value("societyBossBuyCount", std::size_t{0});
    out.Take(player, {{Diamonds, NextPrice(session.world, "societyBossBattleCost", bought)}});
    player["societyBossBuyCount"] = bought + 1;
    out.Push(NetCall::ON_SOCIETY_STORY_UPDATE_BOSS_INFO, {{"buyCount", bought + 1}});
}

Json& Team(const Session& session) {
    Json& team = session.Player()["societyBossTeam"];
    // A player who has never chosen a team gets the first one, which is stored, so callers can
    // also assign through the reference.
    if (team.is_null()) team = FirstTeam();
    return team;
}

// Stores the boss's present health: the player fights the boss that he sees now, even if another member slays
// it while he chooses his team.
void Enter(Session& session, const Json& in, Reply& out) {
    MustBeInGuild(session);
    if (FightsLeft(session) < 1) throw Refusal{DailyLimit};
    // Has to come before the health is stored: it lets the made-up members fight first, and the
    // stored value must be the one that the player is shown.
    SendBoss(session, in, out);
    session.Player()["societyBossHealth"] = Boss(session)["hp"];
    out.Push(NetCall::SOCIETY_EMBATTLE, ChosenTeam(session.Player(), Team(session)));
}

void Start(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    MustBeInGuild(session);
    // Tested again, because Enter uses up no fight and may be called any number of times.
    if (FightsLeft(session) < 1) throw Refusal{DailyLimit};
    Team(session) = ReadTeam(session.Player(), in.at("teams"));
    player["societyBossBattle"] = BeginBattle(player, Team(session), out);
    // The fight counts from its start, so one that is broken off is used up as well.
    out.Change(player, {{"societyBossBattleCount", player.value("societyBossBattleCount", 0) + 1}});
}

// Whether damage is doubled now. The double time may go on past midnight.
bool IsDoubleTime(const Session& session) {
    const Json length = Setting(session.world, "societyBossDoubleInjuryTime");
    const std::int64_t begin = session.world.NextDay() - day + NumberOf(Boss(session), "hour") * hour;
    const std::int64_t hours = length.size() >= 2 ? length[1].get<std::int64_t>() : 0;
    // Adding a day before taking the remainder keeps it from being negative. With hour 23 and a
    // length of 2, at 0:30 the difference is -22.5 hours, which becomes 1.5 and is doubled; at
    // 22:00 it is -1, which becomes 23 and isn't. A missing length means no double time.
    return (session.world.Now() - begin + day) % day < hours * hour;
}

void End(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    if (player["societyBossBattle"].is_null() || player["societyBossBattle"] != in.at("battleId")) {
        throw Refusal{BadRequest};
    }
    // Cleared before anything is paid, so a repeated report of the same battle is refused.
    player["societyBossBattle"] = nullptr;
    constexpr std::int64_t leastCoins = 10, mostCoins = 50;
    const auto reward = [&](const std::vector<Item>& won) {
        out.Give(player, won, false);
        out.Push(NetCall::ON_BATTLE_END_REWARD,
                 {{"battleId", in["battleId"]}, {"rewardInfo", RewardList(won)}});
    };
    // Must come before the first call of Boss, which would refuse a player without a guild and
    // leave him with nothing for his fight.
    if (!IsInGuild(session)) return reward({{GuildCoins, leastCoins}});  // expelled meanwhile
    const std::int64_t most = MostHealth(session.world, NumberOf(Boss(session), "level"));
    // The last blow may deal more damage than the boss has health: the damage counts up to the full health.
    const std::int64_t dealt = std::min(Number(in, "injury", 0, std::int64_t{1} << 40), most);
    // Doubled after the cap, so the damage counted may reach twice the boss's full health.
    const std::int64_t injury = dealt * (IsDoubleTime(session) ? 2 : 1);
    // Two members may slay the same boss, each in his own fight.
    const bool wasHisBlow = dealt >= player["societyBossHealth"];
    // Hurt has to stand first: behind a true wasHisBlow it would not be called, and the damage
    // would be lost.
    const bool isSlain = Hurt(session, session.gpId, injury) || wasHisBlow;
    if (isSlain) BringGift(session, out);
    TellOthersOfBoss(session);
    if (isSlain) return reward({{GuildCoins, mostCoins}, {GuildKey, 1}});
    // The coins depend on the health of the first boss, since later bosses may grow faster than a player
    // does.
    const std::int64_t first = std::max<std::int64_t>(MostHealth(session.world, 1), 1);
    // With a first boss of 1000 health, 500 damage gives 10 + 40 * 500 / 1000 = 30 coins; 2000
    // would give 90 and is cut to 50.
    reward({{GuildCoins, std::min(leastCoins + (mostCoins - leastCoins) * injury / first, mostCoins)}});
}

void GiveDailyBox(Session& session, const Json& in, Reply& out) {
    constexpr int kind = 5;
    Json& player = session.Player();
    const std::int64_t id = Number(in, "boxId", 1, 1 << 20);
    // The kind is matched along with the id, so that boxes of other kinds in the same table can't
    // be taken here.
    const auto row = Row<GameConfigTaskScoreBox>(
        session.world, [&](const auto& box) { return box.id() == id && box.type() == kind; });
    Json taken = player.value("societyBossDailyBoxes", Json::array());
    if (Holds(taken, id)) throw Refusal{AlreadyReceived};
    // The score is the number of fights begun today: a box with a target of 2 opens after the
    // second start.
    if (player.value("societyBossBattleCount", 0) < row.targetscore()) throw Refusal{BadRequest};
    taken.push_back(id);
    out.Give(player, Price(row.rewardinfo()));
    out.Change(player, {{"societyBossDailyBoxes", taken}});
}

// The ranking

void SendRanking(Session& session, const Json&, Reply& out) {
    FightMeanwhile(session);
    Json rows = Json::array();
    for (const Json& member : GuildOf(session)["members"]) {
        // The entry is constant, so a missing member must be tested for before it is read. Members
        // who haven't fought appear with 0; sums of those who have left stay stored but aren't
        // shown.
        const Json& injury = Boss(session)["injury"];
        const std::string gpId = member["gpId"];
        rows.push_back({{"gpId", gpId},
                        {"name", member["name"]},
                        {"icon", member["icon"]},
                        {"level", member["level"]},
                        {"duty", member["societyDuty"]},
                        {"battleSword", member["battleSword"]},
                        {"contribute", member["contribution"]},
                        {"injury", injury.contains(gpId) ? injury[gpId] : Json(0)}});
    }
    // Members with equal damage keep the guild's order, yet each gets a rank of his own.
    std::stable_sort(rows.begin(), rows.end(),
                     [](const Json& a, const Json& b) { return a["injury"] > b["injury"]; });
    for (std::size_t i = 0; i < rows.size(); ++i) rows[i]["rank"] = i + 1;
    out.Push(NetCall::ON_SOCIETY_STORY_LOAD_BOSS_DAMAGE_RANK, rows);
}

void ClearRanking(Session& session, const Json& in, Reply& out) {
    MustBeOfficer(session);
    // Only the sums are wiped; the boss keeps its level and health. SendRanking then plays the
    // turns that are due, so the new ranking may already hold some damage.
    Boss(session)["injury"] = Json::object();
    SendRanking(session, in, out);
}

// Boxes

Json BoxReward(World& world) {
    const std::vector<Item> rewards = {{10001, 5000}, {10000, 30}, {10007, 40},
                                       {10012, 1},    {60011, 1},  {11002, 3}};
    // A list of one item, the form in which the box stores it and OpenKeyBox reads it back.
    return RewardList({world.OneOf(rewards)});
}

// The guild's boxes. In the first set, made-up members have opened some already; when all boxes are open, a
// new set comes.
Json& KeyBoxes(const Session& session) {
    Json& boxes = GuildOf(session)["keyBoxes"];
    // Has to be noted before the boxes are replaced, as the loop below depends on it.
    const bool isNew = boxes.is_null();
    // One closed box is enough to keep the set.
    if (!isNew && FindBy(boxes, "closed", 0)) return boxes;
    const Json& members = GuildOf(session)["members"];
    boxes = Json::array();
    for (std::size_t i = 0; i < boxCount; ++i) {
        boxes.push_back({{"index", i}, {"closed", 0}});
        const Json& member = members[i % members.size()];
        // In the first set the boxes 2, 6 and 10 are open, each if the member whose turn it is is
        // made up. With 5 members, box 6 falls to member 1 and box 10 to member 0.
        if (!isNew || i % 4 != 2 || !IsMadeUp(member["gpId"])) continue;
        boxes.back().update(
            {{"closed", 1}, {"gpName", member["name"]}, {"rewardInfo", BoxReward(session.world)}});
    }
    return boxes;
}

void OpenKeyBox(Session& session, const Json& in, Reply& out) {
    Json& box = KeyBoxes(session)[static_cast<std::size_t>(Number(in, "index", 0, boxCount - 1))];
    // Checked before the key is taken, so a player who comes too late keeps it.
    if (box["closed"] != 0) throw Refusal{BoxTaken};
    Json& player = session.Player();
    out.Take(player, {{GuildKey, 1}});
    // The reward is drawn once and stored, so that the player receives just what the box shows to
    // everyone.
    box.update({{"closed", 1}, {"gpName", player["name"]}, {"rewardInfo", BoxReward(session.world)}});
    out.Give(player, ItemsIn(box["rewardInfo"]));
    out.Push(NetCall::ON_SOCIETY_STORY_OPEN_BOX, box);
    // Must stay last. If this was the last closed box, KeyBoxes replaces the whole set, so the
    // others get the new one, and the reference to the opened box is no longer valid.
    TellOthers(session, GuildOf(session), NetCall::ON_SOCIETY_STORY_LOAD_BOX, KeyBoxes(session));
}

}  // namespace

// Null has a meaning for both: Team fills in the first team, and End refuses a report while no
// battle is under way.
const AtFirst atFirst{{"societyBossTeam", nullptr}, {"societyBossBattle", nullptr}, {"societyBossHealth", 0}};
// The fights and the boxes taken are reset together, so each day's boxes have to be earned anew.
const EachDay eachDay{
    {"societyBossBattleCount", 0}, {"societyBossBuyCount", 0}, {"societyBossDailyBoxes", Json::array()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_SOCIETY_STORY_LOAD_BOSS_INFO) = SendBoss;
    on(NetProtocol::ON_SOCIETY_STORY_SET_DOUBLE_DAMAGE_TIME, "beginHour") = SetHour;
    on(NetProtocol::ON_SOCIETY_STORY_SET_BOSS_LEVEL, "level") = LowerLevel;
    on(NetProtocol::ON_SOCIETY_STORY_BUY_BATTLE_COUNT) = BuyFight;
    on(NetProtocol::ON_SOCIETY_LOAD_EMBATTLE_INFO) = Enter;
    // Saves the team without beginning a fight. Start reads a team from its own request and stores
    // it in the same place.
    on(NetProtocol::ON_SOCIETY_BOSS_EMBATTLE, "teams:list") = [](Session& session, const Json& in, Reply&) {
        Team(session) = ReadTeam(session.Player(), in.at("teams"));
    };
    on(NetProtocol::ON_SOCIETY_BATTLE_START, "teams:list") = Start;
    on(NetProtocol::ON_SOCIETY_BATTLE_OVER, "injury battleId:text") = End;
    on(NetProtocol::ON_GET_SOCIETY_BOSS_BOX_REWARD, "boxId") = GiveDailyBox;
    on(NetProtocol::ON_SOCIETY_STORY_LOAD_BOSS_DAMAGE_RANK) = SendRanking;
    on(NetProtocol::ON_SOCIETY_STORY_CLEAR_BOSS_DAMAGE_RANK) = ClearRanking;
    on(NetProtocol::ON_SOCIETY_STORY_LOAD_BOX) = [](Session& session, const Json&, Reply& out) {
        out.Push(NetCall::ON_SOCIETY_STORY_LOAD_BOX, KeyBoxes(session));
    };
    on(NetProtocol::ON_SOCIETY_STORY_OPEN_BOX, "index") = OpenKeyBox;
});

}  // namespace lordward::server
