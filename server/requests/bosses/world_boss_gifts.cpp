// What the world boss leaves behind: the boxes after each visit, and the red bags for its kills.
#include <algorithm>

#include "net/codes/bosses.h"
#include "server/profile.h"
#include "server/requests/bosses/bosses.h"
#include "server/requests/bosses/world_boss.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// Hands out boxes once a visit is over, and red bags while they last after each kill. What made-up
// players take is stored nowhere: it's computed anew from the time that has passed, so repeated
// requests tell the same story. What real players take is kept in their worldBossVisit, under
// boxes and bags, and SharesTaken gathers it from there. BagOf counts the made-up takers and
// SendBag lists them, so both must keep the same pace of 25 seconds.
constexpr int boxes = 3;
// The seconds until a bag expires, and the shares in it.
constexpr int bagTime = 600, shares = 10;
// A red bag's share, in diamonds. Even if the smallest share is doubled, or taken five times, it brings more
// than that costs.
constexpr std::int64_t leastShare = 8, mostShare = 12;

// Tells the client of the box that stands there after each visit.
void SendBox(Session& session, Reply& out) {
    const Visit visit = CurrentVisit(session.world);
    const Json& own = OwnVisit(session);
    out.Push(NetCall::WORLD_BOSS_BOX_OPEN_COUNT,
             {{"boxTime", visit.end}, {"availableCount", boxes - own["boxes"].get<int>()}});
}

// Numbers beyond the list start over, so 7 gives the entry at index 2. OpenBox draws an index,
// while SendBoxLog passes a running number, which must not be negative.
const std::vector<Item>& BoxContent(std::int64_t number) {
    static const std::vector<Item> contents[] = {
        {{Diamonds, 30}}, {{Coins, 8000}}, {{SummonScrolls, 1}}, {{Prestige, 40}}, {{10013, 5}}};
    return contents[static_cast<std::size_t>(number) % std::size(contents)];
}

void OpenBox(Session& session, const Json&, Reply& out) {
    const Visit visit = CurrentVisit(session.world);
    const std::int64_t now = session.world.Now();
    Json& own = OwnVisit(session);
    const int opened = own["boxes"];
    // Boxes can be opened from the end of the visit until just before the keep time is over: with
    // an end at 1000 and 3600 seconds, from 1000 to 4599.
    if (now < visit.end || now >= visit.end + NumberSetting(session.world, "worldBossBoxKeepTime") ||
        opened >= boxes) {
        throw Refusal{BadRequest};
    }
    own["boxes"] = opened + 1;
    out.Give(session.Player(), BoxContent(session.world.Draw(0, 4)));
    SendBox(session, out);
}

void SendBoxLog(Session& session, const Json&, Reply& out) {
    // Made-up players open one box every 7 seconds after the visit. While the visit lasts, this
    // isn't above 0 and the log stays empty.
    const std::int64_t since = (session.world.Now() - CurrentVisit(session.world).end) / 7;
    Json log = Json::array();
    // Lists the last eight at most, the newest first: 20 gives 20 down to 13, and 3 gives 3, 2, 1.
    for (std::int64_t i = since; i > std::max<std::int64_t>(since - 8, 0); --i) {
        // Person and content depend only on i, so an entry stays the same from one request to the
        // next.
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
        // Only players who have opened this bag have an entry under its id.
        if (!bags.contains(bag)) continue;
        taken.push_back(Share(gpId, player["name"], player["icon"], bags[bag]["time"], bags[bag]["num"]));
    }
    return taken;
}

// The red bag for a kill, from the player who struck the last blow. The made-up players leave a share for the
// player.
Json BagOf(Session& session, const Kill& kill) {
    // Made from the kill itself, so the id is the same each time the bag is computed. The level
    // tells apart kills within one second.
    const std::string id = std::to_string(kill.blow.time) + "_" + std::to_string(kill.level);
    const bool isOpen = OwnVisit(session)["bags"].contains(id);
    const Person* author = FindPerson(kill.blow.gpId);
    const Json log = SharesTaken(session.world, id);
    // The shares that made-up players must leave: those already taken by real players, and one for
    // this player until he has opened the bag.
    const std::int64_t kept = std::ssize(log) + (isOpen ? 0 : 1);
    // One made-up player comes every 25 seconds. After 120 seconds, with two real takers and the
    // bag unopened, kept is 3 and others is min(4, 7) = 4, so 6 shares are gone. After 300 seconds
    // it's min(12, 7) = 7, and one share is left.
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
    if (!OwnVisit(session)["isWatching"].get<bool>()) return bags;
    for (const Kill& kill : CurrentBoss(session.world).kills) {
        if (kill.blow.time + bagTime > session.world.Now()) bags.push_back(BagOf(session, kill));
    }
    return bags;
}

Json Bag(Session& session, const Json& in) {
    const std::string id = Text(in, "envelopeId");
    // Searching the current bags also refuses those that have expired and players who aren't
    // watching.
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
    // Takes the real shares off again, which leaves the number of made-up takers that BagOf
    // counted.
    const std::int64_t others = bag["recvCount"].get<std::int64_t>() - std::ssize(log);
    for (std::int64_t i = 0; i < others; ++i) {
        const std::int64_t taker = static_cast<std::int64_t>(first) + i;
        const Person& person = People()[static_cast<std::size_t>(taker) % People().size()];
        // Each taker comes up to 19 seconds before his 25-second mark, so no time lies in the
        // future. The first, with taker 4, comes at 25 - 28 % 20 = 17 seconds.
        const std::int64_t time = created + 25 * (i + 1) - taker * 7 % 20;
        // The remainder by 5 is 0 to 4, which gives 8 to 12 diamonds: taker 4 gets 8 + 28 % 5 =
        // 11.
        log.push_back(Share(person.gpId, person.name, person.icon, time,
                            leastShare + taker * 7 % (mostShare - leastShare + 1)));
    }
    std::int64_t last = created;
    for (const Json& share : log) last = std::max(last, share["opTime"].get<std::int64_t>());
    // The time of the last share is told only when all ten are gone; until then it's 0.
    bag.update({{"lootAllTime", bag["recvCount"] == shares ? last : 0}, {"log", log}});
    out.Push(NetCall::WORLD_BOSS_RED_BAG_INFO, bag);
}

void OpenBag(Session& session, const Json& in, Reply& out) {
    const Json bag = Bag(session, in);
    if (bag["status"] == 1) throw Refusal{AlreadyReceived};
    const auto way = Number(in, "type", 0, 2);
    constexpr std::int64_t times[] = {1, 2, 5};
    const char* prices[] = {"", "redEnvelopeMiddleCost", "redEnvelopeSeniorCost"};
    // The price is taken before the bag is marked as opened, so a refusal here leaves the bag
    // closed.
    if (way > 0) out.Take(session.Player(), Price(session.world, prices[way]));
    // The way picks the factor: a draw of 10 brings 10, 20 or 50 diamonds.
    const std::int64_t diamonds = session.world.Draw(leastShare, mostShare) * times[way];
    const std::string id = bag["id"];
    // This entry makes the bag count as opened, and SharesTaken shows it to other players too.
    OwnVisit(session)["bags"][id] = {{"time", session.world.Now()}, {"num", diamonds}};
    out.Give(session.Player(), {{Diamonds, diamonds}});
}

}  // namespace

void TellRedBags(Session& session, Reply& out) {
    Json& player = session.Player();
    Json& own = OwnVisit(session);
    // A player who fought during the last visit is told that he has all fights again.
    if (own["isTold"] != true) {
        own["isTold"] = true;
        out.Change(player, {{"worldBoss", Json(player["worldBoss"])}});
    }
    if (own["isWatching"] != true) return;
    // A reference, so the assignment below saves the time up to which bags were told.
    Json& told = own["toldBags"];
    Json news = Json::array();
    for (const Json& bag : Bags(session)) {
        if (bag["createTime"] > told) news.push_back(bag);
    }
    if (news.empty()) return;
    // Relies on the kills being in order of time, so that the last bag is the newest. The list
    // can't be empty here, as back() needs an element.
    told = news.back()["createTime"];
    out.Push(NetCall::WORLD_BOSS_RED_BAG_UPDATE, news);
}

const Requests requests([](RequestTable& on) {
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
