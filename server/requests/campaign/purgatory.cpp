/*
 * Lets the player fight the purgatory's bosses with tickets, over many battles if need be.
 * OpenPurgatory adds bosses to the player's list as their chapters are won; Start and End refuse a
 * boss that isn't in it. Start stores the line-up and notes the battle, and End turns the result
 * into wounds, spent tickets and rewards. Health and resting time live in the boss's record, so
 * wounds last from one battle to the next.
 */
#include <algorithm>
#include <utility>

#include "game_config_monster.pb.h"
#include "game_config_purgatory_monster.pb.h"
#include "net/codes/campaign.h"
#include "server/requests/campaign/campaign.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr int bossWave = 3;

Json& Bosses(const Session& session) { return session.Player()["purgatoryMonsterInfo"]; }

// The reference points into the player's own list, so changes to it are stored. Don't keep it
// across OpenPurgatory, whose additions can move the entries.
Json& Boss(const Session& session, const Json& id) {
    Json* boss = FindBy(Bosses(session), "id", id);
    if (!boss) throw Refusal{BadRequest};
    return *boss;
}

// A monster without a row or without MaxHp gets 1, which still gives End a wound of 1 to divide
// by: (1 * 10 + 99) / 100 = 1.
std::int64_t HealthOf(const World& world, int monsterId) {
    const auto* row =
        FindRow<GameConfigMonster>(world, [&](const auto& monster) { return monster.id() == monsterId; });
    if (!row) return 1;
    for (const auto& attribute : row->basebattleprop()) {
        if (attribute.attr() == BaseEntity::MaxHp) return static_cast<std::int64_t>(attribute.value());
    }
    return 1;
}

// Whether the boss of an elite chapter on the first map was beaten.
bool IsElitePassed(const Session& session, int number) {
    // Number 1 stands for chapter 1201. One star in the boss's wave is enough; the other waves
    // aren't looked at.
    constexpr int elite = 1200;
    return std::ranges::any_of(session.Player()["chapterInfo"], [&](const Json& chapter) {
        return chapter["chapterId"] == elite + number &&
               std::ranges::any_of(chapter["waves"], [](const Json& wave) {
                   return wave["id"] == bossWave && wave["star"] > 0;
               });
    });
}

// Takes no tickets; End does. Once isFought is set, OpenPurgatory no longer replaces this boss's
// line-up with the campaign's.
void Start(Session& session, const Json& in, Reply& out) {
    Json& boss = Boss(session, in.at("id"));
    if (boss["cdTime"] > session.world.Now()) throw Refusal{BadRequest};
    boss.update({{"team", ReadTeam(session.Player(), in.at("team"))}, {"isFought", true}});
    session.Player()["purgatoryBattle"] = {{"id", boss["id"]}};
    out.Push(NetCall::ON_UPDATE_PURGATORY, boss);  // for a player who leaves the fight and comes back
}

// Each ticket takes a part of the boss's health: the more health the lord has left, the larger the part.
// Tickets that aren't needed to slay the boss stay with the player.
void End(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    Json& boss = Boss(session, in.at("id"));
    const std::int64_t ratio = Number(in, "ratio", 1, 10), now = session.world.Now();
    if (boss["cdTime"] > now || !in.at("reduceHp").is_number()) throw Refusal{BadRequest};
    const auto row = Row<GameConfigPurgatoryMonster>(
        session.world, [&](const auto& candidate) { return candidate.id() == boss["id"]; });
    const std::int64_t health = HealthOf(session.world, row.bossid());
    // No stars still take 10 percent, and three stars take 40.
    const std::int64_t part = 10 + 10 * StarsOfBattle(player, in["reduceHp"]);  // in percent
    // Rounded up: 40 percent of 1001 is a wound of 401.
    const std::int64_t wound = (health * part + 99) / 100, left = NumberOf(boss, "hp");
    // Also rounded up. With health 1000, 600 left and a wound of 400, (600 + 399) / 400 = 2
    // tickets slay the boss, even if the player offered 9.
    const std::int64_t tickets = std::min(ratio, (left + wound - 1) / wound);
    out.Take(player, {{PurgatoryTickets, tickets}});
    // The exchange clears the battle in the same step as it reads it. This comes after the tickets
    // were taken, so that the refill makes up for those spent on a battle from the day before.
    if (!IsOfToday(std::exchange(player["purgatoryBattle"], nullptr))) {  // yesterday's tickets are gone
        FillTickets(player);
        out.Change(player, {{"bagInfo", Json(player["bagInfo"])}});
    }
    // The last wound may be larger than what is left. Exactly 0 marks the boss as slain below.
    boss["hp"] = std::max<std::int64_t>(left - wound * tickets, 0);

    std::vector<Item> won = Price(row.challangerewardinfo());
    // The reward for a challenge is paid per ticket spent, the one for slaying once.
    for (Item& item : won) item.num *= tickets;
    if (boss["hp"] == 0) {
        for (const Item& item : Price(row.rewardinfo())) AddItem(won, item);
        const int minutes = NumberSetting(session.world, "purgatoryMonsterCdTime");
        // Health is restored at once, and cdTime alone keeps the boss from being fought until the
        // rest is over.
        boss.update({{"hp", health}, {"cdTime", now + 60 * minutes}});
    }
    out.Give(player, won, false);
    out.Push(NetCall::ON_UPDATE_PURGATORY1,
             {{"updatePurgatoryMonster", boss}, {"rewardInfo", RewardList(won)}});
}

}  // namespace

// Returns only the bosses that this call has added, so callers can report them as new. Calling it
// again is harmless to known bosses: those already fought keep their records, and the others get
// the current campaign line-up.
Json OpenPurgatory(Session& session) {
    Json& bosses = Bosses(session);
    for (Json& boss : bosses) {
        if (!boss.value("isFought", false)) boss["team"] = CampaignTeam(session.Player());
    }
    Json opened = Json::array();
    const auto& rows = Rows<GameConfigPurgatoryMonster>(session.world).root();
    for (const auto& row : rows) {
        // A row without an elite chapter is open from the first call.
        if (FindBy(bosses, "id", row.id()) ||
            (row.elitechapterid() > 0 && !IsElitePassed(session, row.elitechapterid())))
            continue;
        opened.push_back({{"id", row.id()},
                          {"hp", HealthOf(session.world, row.bossid())},
                          {"cdTime", 0},
                          {"team", CampaignTeam(session.Player())}});
        bosses.push_back(opened.back());
    }
    return opened;
}

// The list starts empty, so no boss can be fought until OpenPurgatory has run.
const AtFirst atFirst{{"purgatoryMonsterInfo", Json::array()}, {"purgatoryBattle", nullptr}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_PURGATORY_EMBATTLE, "id team:list", WndType::Purgatory) = Start;
    on(NetProtocol::ON_PURGATORY_BATTLE_FINISH, "id ratio reduceHp:number") = End;
});

}  // namespace lordward::server
