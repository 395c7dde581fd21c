// The heroes that players lend one another for their fights with the world boss.
#include <algorithm>

#include "net/codes/bosses.h"
#include "server/hero_growth.h"
#include "server/profile.h"
#include "server/pvp_battles.h"
#include "server/requests/bosses/world_boss.h"
#include "server/requests/social/ranking.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// A player's hero as a helper for others; null if he hasn't got it.
Json Lent(const Json& gpId, const Json& ownerName, const Json& heroes, const Json& heroId) {
    const Json* hero = FindBy(heroes, "heroId", heroId);
    if (!hero) return nullptr;
    // The strength is stored as text, and HelpRanking reads it back with stoll, so it must be a
    // plain number in the hero's record.
    Json lent = {{"gpId", gpId}, {"ownerName", ownerName}, {"battleSword", (*hero)["battleSword"].dump()}};
    for (const char* key : {"heroId", "level", "grade", "starLevel", "battleProp"}) lent[key] = (*hero)[key];
    return lent;
}

Json Lent(const World& world, const Person& person, const Json& heroId) {
    return Lent(person.gpId, person.name, HeroesOf(person, world), heroId);
}

// The hero that a real player lends, or null.
Json LentBy(const Json& player) {
    // Gives null if the chosen hero isn't among the player's heroes, so callers must check before
    // they use it.
    return Lent(player["gpId"], player["name"], player["heroInfo"], player["worldBoss"]["heroId"]);
}

// Draws some heroes of made-up players as helpers.
void DealHelpers(Session& session, Json& own) {
    constexpr std::size_t offered = 5;
    own["helpers"] = Json::array();
    // Takes five people in a row from a random start and goes on from the beginning at the end of
    // the list: with ten people, a start at 7 gives 7, 8, 9, 0, 1.
    const auto first = static_cast<std::size_t>(session.world.Draw(0, 9));
    for (std::size_t i = 0; i < offered; ++i) {
        const Person& person = People()[(first + i) % People().size()];
        // Stores only who lends which hero. Helpers computes the strength anew at each request.
        own["helpers"].push_back({{"gpId", person.gpId}, {"heroId", session.world.OneOf(person.heroes)}});
    }
}

void ShowHelpers(Session& session, Json& own, Reply& out) {
    const Json helpers = Helpers(session);
    // Starts empty, so SendTeam accepts only heroes from the list sent last.
    own["shown"] = Json::object();
    for (const Json& lent : helpers) own["shown"][lent["gpId"].get<std::string>()] = lent["heroId"];
    out.Push(NetCall::WORLD_BOSS_HELP_HERO, helpers);
}

void SendHelpers(Session& session, const Json&, Reply& out) {
    Json& own = OwnVisit(session);
    // Draws only once, so repeated requests show the same made-up helpers until ChangeHelpers
    // draws others.
    if (own["helpers"].empty()) DealHelpers(session, own);
    ShowHelpers(session, own, out);
}

// Offers other helpers: for a price, or free after an automatic fight.
void ChangeHelpers(Session& session, const Json& in, Reply& out) {
    MustBeHere(session.world);
    Json& own = OwnVisit(session);
    // A value of 0 asks for the free change, which FightByItself grants; 1 pays for it.
    if (Number(in, "isFree", 0, 1) == 0) {
        if (!own["hasFreeHelpers"].get<bool>()) throw Refusal{BadRequest};
    } else {
        out.Take(session.Player(), Price(session.world, "worldBossAssistRefreshCost"));
    }
    // A paid change uses up the free one as well.
    own["hasFreeHelpers"] = false;
    DealHelpers(session, own);
    ShowHelpers(session, own, out);
}

void SendHelpRanking(Session& session, const Json&, Reply& out) {
    OwnVisit(session);
    const Json& player = session.Player();
    Json rows = HelpRanking(session.world, CurrentVisit(session.world));
    // Found while the ranks are still numbers; the loop below turns them into text for the client.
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
    // Comes before worldBoss is copied, since settling an earlier visit may change the player's
    // records.
    Json& own = OwnVisit(session);
    Json boss = player["worldBoss"];
    // Set only when no hero was lent before, so a change of hero keeps the time already counted.
    if (boss["heroId"] == 0) own["lentAt"] = session.world.Now();
    // Changes only the copy, which then goes to the player through out.Change.
    boss["heroId"] = in["heroId"];
    out.Change(player, {{"worldBoss", boss}});
}

}  // namespace

Json HelpRanking(const World& world, const Visit& visit) {
    constexpr std::int64_t pause = 60;
    // Borrowing stops with the visit, so the ranking doesn't change by time after its end.
    const std::int64_t until = std::min(world.Now(), visit.end);
    const auto power = [](const Json& lent) { return std::stoll(lent["battleSword"].get<std::string>()); };
    std::vector<Json> rows;
    const auto add = [&](Json lent, std::int64_t since) {
        // Counts whole minutes only: 150 seconds give 2.
        lent["assistCount"] = (until - since) / pause;
        rows.push_back(lent);
    };
    for (const char* gpId : {"p3", "p5", "p1", "p7", "p9", "p2"}) {
        const Person person = Visitor(world, *FindPerson(gpId), visit);
        // Starting one pause before the visit gives these helpers a count of 1 from its first
        // second.
        add(Lent(world, person, person.heroes.front()), visit.begin - pause);
    }
    // Taken before real players are added, so it's the strongest made-up helper. A real hero with
    // more power than this gains more than one count a minute.
    const auto strong = power(*std::ranges::max_element(rows, {}, power));
    for (const auto& [gpId, player] : world.players) {
        const Json& own = player["worldBossVisit"];
        const Json lent = LentBy(player);
        // Skips records left from another visit, players who haven't looked at the boss, and those
        // who lend no hero.
        if (own["begin"] != visit.begin || own["isWatching"] != true || lent.is_null()) continue;
        // A hero lent before the visit counts from its begin, one lent later from lentAt.
        add(lent, std::max(visit.begin, own.value("lentAt", visit.begin)));
    }
    // Scales the minutes by power and rounds up: 10 minutes at power 300 against 1000 give 3999 /
    // 1000 = 3, and at power 50 still 1.
    for (Json& row : rows)
        row["assistCount"] = (NumberOf(row, "assistCount") * power(row) + strong - 1) / strong;
    // Drops heroes that haven't been lent for a full minute yet.
    std::erase_if(rows, [](const Json& row) { return row["assistCount"] < 1; });
    // The highest count comes first. With equal counts the made-up helpers stay ahead, as they
    // were added first.
    std::ranges::stable_sort(rows, std::greater(),
                             [](const Json& row) { return NumberOf(row, "assistCount"); });
    for (std::size_t i = 0; i < rows.size(); ++i) rows[i]["rank"] = i + 1;
    return rows;
}

Json Helpers(Session& session) {
    Json helpers = Json::array();
    // Real players come first, each with the hero he lends at this moment, so the list can change
    // between two requests.
    for (const std::string& gpId : OtherPlayers(session)) {
        if (const Json lent = LentBy(session.world.players[gpId]); !lent.is_null()) helpers.push_back(lent);
    }
    for (const Json& chosen : OwnVisit(session)["helpers"]) {
        // The strength is that of the person now, while HelpRanking uses the one he has during the
        // visit.
        helpers.push_back(Lent(session.world, PersonNow(session, chosen["gpId"]).value(), chosen["heroId"]));
    }
    return helpers;
}

const Requests requests([](RequestTable& on) {
    on(NetProtocol::WORLD_BOSS_HELP_HERO, "heroId") = LendHero;
    on(NetProtocol::WORLD_BOSS_HELP_HERO_LIST) = SendHelpers;
    on(NetProtocol::WORLD_BOSS_UPDATE_HELP_HERO, "isFree") = ChangeHelpers;
    on(NetProtocol::WORLD_BOSS_GOOD_PERSON_RANK) = SendHelpRanking;
});

}  // namespace lordward::server
