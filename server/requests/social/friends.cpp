#include <algorithm>
#include <string>

#include "server/challengers.h"
#include "server/line_ups.h"
#include "server/profile.h"
#include "server/pvp_battles.h"
#include "server/requests/requests.h"

namespace lordward::server {
namespace {

constexpr int stamina = 10010;
constexpr int gift = 2;        // stamina
constexpr int mostGifts = 10;  // a day: the setting "recvEnergyLimit"

Json NewGifts() { return {{"sentEnergyCount", 0}, {"recvEnergyCount", 1}}; }

// By id, what a friend and the player have given each other today; and who asks to become one.
Json& Friends(Session& session) { return session.Player()["friends"]; }
Json& Asking(Session& session) { return session.Player()["friendRequests"]; }

Json DescribeFriend(const Session& session, const Person& person, const Json& gifts) {
    Json described = DescribeOther(session, person);
    described["updateAt"] = session.world.Now() - 3600 * (1 + person.level % 30);
    described.update(gifts);
    return described;
}

std::vector<const Person*> Named(const Json& in) {
    std::vector<const Person*> people;
    for (const Json& gpId : in.at("friendIds")) {
        people.push_back(FindPerson(gpId));
        if (!people.back()) throw Refusal{BadRequest};
    }
    return people;
}

Json AllFriends(Session& session) {
    Json friends = Json::array(), asking = Json::array();
    for (const auto& [gpId, gifts] : Friends(session).items()) {
        friends.push_back(DescribeFriend(session, *FindPerson(gpId), gifts));
    }
    for (const Json& gpId : Asking(session)) {
        asking.push_back(DescribeFriend(session, *FindPerson(gpId), Json::object()));
    }
    return {{"friendGiftRecvedCount", session.Player()["friendGifts"]},
            {"friendInfo", friends},
            {"friendRequestInfo", asking}};
}

// Everybody agrees at once.
void Befriend(Session& session, const Json& in, Reply& out) {
    Json added = Json::array();
    for (const Person* person : Named(in)) {
        Json& asking = Asking(session);
        asking.erase(std::remove(asking.begin(), asking.end(), person->gpId), asking.end());
        if (!Friends(session).contains(person->gpId)) Friends(session)[person->gpId] = NewGifts();
        added.push_back(DescribeFriend(session, *person, Friends(session)[person->gpId]));
    }
    out.Push(NetCall::ON_FRIEND_ADD_ARRAY, added);
}

void Remove(Session& session, const Json& in, Reply& out) {
    Json removed = Json::array();
    for (const Person* person : Named(in)) {
        Json& asking = Asking(session);
        asking.erase(std::remove(asking.begin(), asking.end(), person->gpId), asking.end());
        Friends(session).erase(person->gpId);
        removed.push_back(person->gpId);
    }
    out.Push(NetCall::ON_FRIEND_DEL_ARRAY, removed);
}

Json DescribeFound(const Session& session, const std::vector<const Person*>& people) {
    Json found = Json::array();
    for (const Person* person : people) found.push_back(DescribeFriend(session, *person, Json::object()));
    return found;
}

// Those whom he doesn't know yet.
void Recommend(Session& session, const Json&, Reply& out) {
    const Json& asking = Asking(session);
    std::vector<const Person*> strangers;
    for (const Person& person : People()) {
        const bool isKnown = Friends(session).contains(person.gpId) ||
                             std::find(asking.begin(), asking.end(), person.gpId) != asking.end();
        if (!isKnown) strangers.push_back(&person);
    }
    out.Push(NetCall::ON_FRIEND_RECOMMEND, DescribeFound(session, strangers));
}

void Find(Session& session, const Json& in, Reply& out) {
    const std::string wanted = Text(in, "inviteCode");
    const Person* invited = FindPerson(wanted);
    out.Push(NetCall::ON_FRIEND_SEARCH,
             DescribeFound(session, invited ? std::vector{invited} : FindPeople(wanted)));
}

// To or from one friend, or all of them.
void Give(Session& session, const Json& in, Reply& out) {
    Json changes = Json::array();
    for (auto& [gpId, gifts] : Friends(session).items()) {
        if (in.contains("targetGpId") && in["targetGpId"] != gpId) continue;
        if (gifts["sentEnergyCount"] == 1) continue;
        gifts["sentEnergyCount"] = 1;
        changes.push_back({{"gpId", gpId}, {"sentEnergyCount", 1}});
    }
    if (changes.empty()) throw Refusal{BadRequest};
    out.times = static_cast<std::int64_t>(changes.size());
    out.Push(NetCall::ON_FRIEND_SEND_POWER_ALL, changes);
}

void Collect(Session& session, const Json& in, Reply& out) {
    Json& taken = session.Player()["friendGifts"];
    Json changes = Json::array();
    for (auto& [gpId, gifts] : Friends(session).items()) {
        if (in.contains("targetGpId") && in["targetGpId"] != gpId) continue;
        if (gifts["recvEnergyCount"] != 1 || taken >= mostGifts) continue;
        gifts["recvEnergyCount"] = 2;
        taken = taken.get<int>() + 1;
        changes.push_back({{"gpId", gpId}, {"recvEnergyCount", 2}});
    }
    if (changes.empty()) throw Refusal{DailyLimit};
    out.Give(session.Player(), {{stamina, gift * static_cast<std::int64_t>(changes.size())}}, false);
    out.Push(NetCall::ON_FRIEND_REC_POWER, {{"friendGiftRecvedCount", taken}});
    out.Push(NetCall::ON_FRIEND_SEND_POWER_ALL, changes);
}

// The player as others see him, with those who lead his line-ups.
Json DescribeSelf(const Session& session) {
    constexpr std::size_t heroCount = 4;
    Json self = DescribePlayer(session);
    self["inviteCode"] = session.Player()["inviteCode"];
    for (const Json& hero : session.Player()["heroInfo"]) {
        if (self["teamInfo"].size() < heroCount) self["teamInfo"].push_back(hero);
    }
    return self;
}

void SendPerson(Session& session, const Json& in, Reply& out) {
    if (Text(in, "targetGpId") == session.gpId) {
        return out.Push(NetCall::PLAYER_INFO_DES, DescribeSelf(session));
    }
    const Person* person = FindPerson(Text(in, "targetGpId"));
    if (!person) throw Refusal{BadRequest};
    // Of those who fight in arenas, the power is that of their heroes.
    Json described =
        person->battleSword > 0 ? DescribeOther(session, *person) : DescribeFighter(*person, session.world);
    described["inviteCode"] = person->gpId;
    for (int id : person->heroes) {
        const Json hero = PvpHero(id, person->level, 0, person->gpId, session.world);
        Json shown;
        for (const char* key : {"heroId", "grade", "level", "starLevel"}) shown[key] = hero[key];
        described["teamInfo"].push_back(shown);
    }
    out.Push(NetCall::PLAYER_INFO_DES, described);
}

// His strongest heroes, two on each road.
LineUp StrongestOf(const Json& player) {
    constexpr std::size_t places[] = {3, 8, 13, 2, 7, 12};
    std::vector<Json> heroes = player["heroInfo"];
    std::ranges::sort(heroes, std::greater(),
                      [](const Json& hero) { return hero["battleSword"].get<int>(); });
    LineUp lineUp(15);
    for (std::size_t i = 0; i < std::min(heroes.size(), std::size(places)); ++i) {
        lineUp[places[i]] = heroes[i]["heroId"];
    }
    return lineUp;
}

// For the fun of it, with those who fight in the arena.
void TryFight(Session& session, const Json& in, Reply& out) {
    constexpr int arena = 10110101;
    const Person* person = FindPerson(Text(in, "targetGpId"));
    if (!person) throw Refusal{BadRequest};
    LineUp lineUp = SavedLineUp(session.Player(), arena);
    if (lineUp.empty()) lineUp = StrongestOf(session.Player());
    const Json own = PvpPlayer(session.Player(), lineUp, session.world);
    out.Push(NetCall::ON_ARENA_LOG,
             PvpBattle(arena, Json::array({own}), Json::array({PvpPlayer(*person, session.world)}), true));
}

}  // namespace

Json EndFriendDay(Session& session) {
    for (Json& gifts : Friends(session)) gifts = NewGifts();
    session.Player()["friendGifts"] = 0;
    return AllFriends(session);
}

const Requests requests([](RequestTable& on) {
    on[NetProtocol::PLAYER_INFO_DET] = SendPerson;
    on[NetProtocol::ON_FRIEND_ADD] = Befriend;
    on[NetProtocol::ON_FRIEND_ACCEPT] = Befriend;
    on[NetProtocol::ON_FRIEND_RECOMMEND] = Recommend;
    on[NetProtocol::ON_FRIEND_SEARCH] = Find;
    on[NetProtocol::ON_FRIEND_GIVE_STRENGTH] = Give;
    on[NetProtocol::ON_FRIEND_DEL] = Remove;
    on[NetProtocol::ON_FRIEND_BATTLE] = TryFight;
    on[NetProtocol::ON_FRIEND_ALL] = [](Session& session, const Json&, Reply& out) {
        out.Push(NetCall::ON_FRIEND_ALL, AllFriends(session));
    };
    on[NetProtocol::ON_FRIEND_GIVE_STRENGTH_ALL] = Give;
    on[NetProtocol::ON_FRIEND_RECEIVE_STRENGTH] = Collect;
    on[NetProtocol::ON_FRIEND_RECEIVE_STRENGTH_ALL] = Collect;
});

}  // namespace lordward::server
