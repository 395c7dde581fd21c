/*
 * Serves a player's dealings with others: making and ending friendships, daily stamina gifts,
 * search, recommendations, profile pages and friendly fights. A friendship between real players is
 * stored twice, once in the "friends" of each, so a handler that changes one side also opens the
 * other player's session, changes his copy and sends him a notice through Tell. For made-up
 * players just the player's own side is written. The gift counters beside each friend's id decide
 * what Give and Collect may still do, and EndFriendDay starts them over. Handlers throw Refusal
 * with a status when nothing can be done, and otherwise push the changes into the reply.
 */
#include <algorithm>
#include <boost/algorithm/string/case_conv.hpp>
#include <string>

#include "net/codes/arena.h"
#include "net/codes/player.h"
#include "net/codes/social.h"
#include "server/line_ups.h"
#include "server/profile.h"
#include "server/pvp_battles.h"
#include "server/requests/requests.h"
#include "server/requests/social/social.h"

namespace lordward::server {
namespace {

constexpr int gift = 2;                  // stamina
constexpr int mostGifts = 10;            // a day; the setting "recvEnergyLimit"
constexpr std::size_t mostFriends = 30;  // the setting "friendLimit"

// The day's gifts between the player and a friend. Made-up friends have given theirs already.
Json NewGifts(const std::string& gpId) {
    // "recvEnergyCount" has three states: 0 while the friend has given nothing, 1 while his gift
    // waits, and 2 once Collect has taken it. "sentEnergyCount" goes from 0 to 1 in Give.
    return {{"sentEnergyCount", 0}, {"recvEnergyCount", IsMadeUp(gpId) ? 1 : 0}};
}

// The player's friends by id, with today's gifts between them; and the players who ask to become friends.
Json& Friends(Session& session) { return session.Player()["friends"]; }
// A plain list of ids, while the friends are an object with ids as keys; so one is searched with
// Holds and the other with contains.
Json& Asking(Session& session) { return session.Player()["friendRequests"]; }

// The gift counters are merged into the description. Callers that describe strangers or askers
// leave `gifts` out, and the row then gets no counters from here.
Json DescribeFriend(const Session& session, const std::string& gpId, const Json& gifts = Json::object()) {
    Json described = DescribeOther(session, gpId);
    const Person* person = FindPerson(gpId);
    // A made-up player has no stored time of his last visit, so one is derived from his level:
    // level 45 gives 45 % 30 = 15, thus 16 hours ago. It stays the same distance from now, between
    // 1 and 30 hours.
    described["updateAt"] = person ? Json(session.world.Now() - 3600 * (1 + person->level % 30))
                                   : OtherPlayer(session, gpId).Player()["lastHeard"];
    described.update(gifts);
    return described;
}

// Does nothing if there is no such request, so callers needn't check first.
void ForgetRequest(Session& session, const std::string& gpId) {
    Json& asking = Asking(session);
    asking.erase(std::remove(asking.begin(), asking.end(), gpId), asking.end());
}

Json AllFriends(Session& session) {
    Json friends = Json::array(), asking = Json::array();
    for (const auto& [gpId, gifts] : Friends(session).items()) {
        friends.push_back(DescribeFriend(session, gpId, gifts));
    }
    for (const Json& gpId : Asking(session)) asking.push_back(DescribeFriend(session, gpId));
    return {{"friendGiftRecvedCount", session.Player()["friendGifts"]},
            {"friendInfo", friends},
            {"friendRequestInfo", asking}};
}

// Returns false if they weren't friends. The day's counters are copied to "formerFriends" before
// the entry is erased, because AddFriend takes them from there; otherwise removing and adding a
// made-up friend would bring a new gift each time.
bool ForgetFriend(Session& session, const std::string& gpId) {
    Json& friends = Friends(session);
    if (!friends.contains(gpId)) return false;
    session.Player()["formerFriends"][gpId] = friends[gpId];
    friends.erase(gpId);
    return true;
}

// Adds a friend. One who was a friend earlier on the same day has given his gift already.
Json AddFriend(Session& session, const std::string& gpId) {
    // The friendship answers the request, so it must not stay in the list. For somebody who is a
    // friend already, the counters below are left as they are.
    ForgetRequest(session, gpId);
    if (!Friends(session).contains(gpId))
        Friends(session)[gpId] = session.Player()["formerFriends"].value(gpId, NewGifts(gpId));
    return DescribeFriend(session, gpId, Friends(session)[gpId]);
}

bool IsFull(Session& session) { return Friends(session).size() >= mostFriends; }

// The status that tells why the two can't become friends; 0 if both have room for another one.
int LackOfRoom(Session& session, const std::string& gpId) {
    constexpr int own = 5228, others = 5229;
    // A friend who is already in the list takes no further room, so a full list doesn't matter for
    // him.
    if (Friends(session).contains(gpId)) return 0;
    if (IsFull(session)) return own;
    // Made-up players have no list that could be full, so the player's own room is enough.
    if (FindPerson(gpId)) return 0;
    Session other = OtherPlayer(session, gpId);
    return IsFull(other) ? others : 0;
}

// Makes friends with players. Made-up ones agree at once. A real one is asked, unless he has asked the player
// before.
void Befriend(Session& session, const Json& in, Reply& out) {
    // Serves both adding and accepting, since the stored requests decide which it is: if the other
    // one has asked, both sides become friends, otherwise he gets a request.
    Json added = Json::array(), asked = Json::array();
    int refusal = 0;
    for (const Json& gpId : in.at("friendIds")) {
        // Room is checked anew for each id, as every friend added in this loop takes a place. With
        // 29 friends, the first of two new made-up ones is added and the second gets 5228.
        if (const int lack = LackOfRoom(session, gpId)) {
            refusal = lack;
            continue;
        }
        if (IsMadeUp(gpId)) {
            added.push_back(AddFriend(session, gpId));
            continue;
        }
        Session other = OtherPlayer(session, gpId);
        // He asked earlier, so the friendship is entered on both sides. AddFriend on his side also
        // clears a request that the player may have left with him.
        if (Holds(Asking(session), gpId)) {
            added.push_back(AddFriend(session, gpId));
            Tell(session.world, gpId, NetCall::ON_FRIEND_ADD_ARRAY,
                 Json::array({AddFriend(other, session.gpId)}));
            continue;
        }
        // Asking again leaves one entry in his list, but he is still told again below.
        if (!Holds(Asking(other), session.gpId)) Asking(other).push_back(session.gpId);
        asked.push_back(gpId);
        Tell(session.world, gpId, NetCall::ON_FRIEND_ADD_APPLY,
             Json::array({DescribeFriend(other, session.gpId)}));
    }
    // A refusal counts only if no id succeeded; otherwise the reply holds those that did, and the
    // others are passed over. With several reasons, the last one is thrown.
    if (refusal != 0 && added.empty() && asked.empty()) throw Refusal{refusal};
    if (!added.empty()) out.Push(NetCall::ON_FRIEND_ADD_ARRAY, added);
    if (!asked.empty()) out.Push(NetCall::ON_FRIEND_MY_APPLY_LIST, asked);
}

void Remove(Session& session, const Json& in, Reply& out) {
    // Also declines requests, because the request is dropped even for somebody who isn't a friend.
    for (const Json& gpId : in.at("friendIds")) {
        ForgetRequest(session, gpId);
        // ForgetFriend has to stand first in this condition: it does the removal, also for made-up
        // friends, who have no other side to update.
        if (!ForgetFriend(session, gpId) || IsMadeUp(gpId)) continue;
        Session other = OtherPlayer(session, gpId);
        ForgetFriend(other, session.gpId);
        Tell(session.world, gpId, NetCall::ON_FRIEND_DEL_ARRAY, Json::array({session.gpId}));
    }
    // Echoes all ids asked for, including those that weren't friends.
    out.Push(NetCall::ON_FRIEND_DEL_ARRAY, in["friendIds"]);
}

// Recommends players who aren't friends yet, and whom the player hasn't asked.
void Recommend(Session& session, const Json&, Reply& out) {
    // Real players come first and need the check of their own request lists. Made-up ones are
    // added afterwards, since they agree at once and never hold a request.
    std::vector<std::string> people = OtherPlayers(session);
    std::erase_if(people, [&](const std::string& gpId) {
        Session other = OtherPlayer(session, gpId);
        return Holds(Asking(other), session.gpId);
    });
    for (const Person& person : People()) people.push_back(person.gpId);
    Json strangers = Json::array();
    for (const std::string& gpId : people) {
        // Those who have asked the player are left out too: they are in his list of requests
        // already.
        if (Friends(session).contains(gpId) || Holds(Asking(session), gpId)) continue;
        strangers.push_back(DescribeFriend(session, gpId));
    }
    out.Push(NetCall::ON_FRIEND_RECOMMEND, strangers);
}

// Finds players by a part of their name, or by their whole code.
void Find(Session& session, const Json& in, Reply& out) {
    // Names are compared with the text as typed, but codes in lower case: "P10" becomes "p10" and
    // so finds the made-up player of that id.
    const std::string wanted = Text(in, "inviteCode"), code = boost::to_lower_copy(wanted);
    Json found = Json::array();
    for (const std::string& gpId : OtherPlayers(session)) {
        const Json& player = OtherPlayer(session, gpId).Player();
        if (player["inviteCode"] == code || HoldsWords(player["name"], wanted))
            found.push_back(DescribeFriend(session, gpId));
    }
    if (IsMadeUp(code)) found.push_back(DescribeFriend(session, code));
    for (const Person* person : FindPeople(wanted)) found.push_back(DescribeFriend(session, person->gpId));
    out.Push(NetCall::ON_FRIEND_SEARCH, found);
}

// Puts the gift on the friend's side. It sets 1 whatever was there, so a second call would make a
// collected gift collectable again; Give prevents that by checking "sentEnergyCount" first.
void SendGift(Session& session, const std::string& gpId) {
    if (IsMadeUp(gpId)) return;
    Session other = OtherPlayer(session, gpId);
    Friends(other)[session.gpId]["recvEnergyCount"] = 1;
    Tell(session.world, gpId, NetCall::ON_FRIEND_SEND_POWER,
         {{"gpId", session.gpId}, {"recvEnergyCount", 1}});
}

// Refuses a request about a player who isn't a friend: he may have ended the friendship meanwhile.
void RefuseStranger(Session& session, const Json& in) {
    // Without "targetGpId" the request is for all friends, and nothing is refused here.
    constexpr int noFriend = 5226;
    if (in.contains("targetGpId") && !Friends(session).contains(Text(in, "targetGpId")))
        throw Refusal{noFriend};
}

// Sends a gift to one friend, or to all of them.
void Give(Session& session, const Json& in, Reply& out) {
    RefuseStranger(session, in);
    Json changes = Json::array();
    for (auto& [gpId, gifts] : Friends(session).items()) {
        if (in.contains("targetGpId") && in["targetGpId"] != gpId) continue;
        // One who got his gift today is skipped, so a request for all still reaches the rest. If
        // nobody is left, or there are no friends, the list of changes stays empty and DailyLimit
        // is thrown.
        if (gifts["sentEnergyCount"] == 1) continue;
        gifts["sentEnergyCount"] = 1;
        SendGift(session, gpId);
        changes.push_back({{"gpId", gpId}, {"sentEnergyCount", 1}});
    }
    if (changes.empty()) throw Refusal{DailyLimit};
    out.times = static_cast<std::int64_t>(changes.size());
    out.Push(NetCall::ON_FRIEND_SEND_POWER_ALL, changes);
}

void Collect(Session& session, const Json& in, Reply& out) {
    RefuseStranger(session, in);
    // A reference to the stored counter, so the limit in the loop sees each gift as it is counted.
    // With 8 taken and 5 waiting, two are collected, for 4 stamina in all, and the other three
    // stay at 1, which EndFriendDay carries over.
    Json& taken = session.Player()["friendGifts"];
    Json changes = Json::array();
    for (auto& [gpId, gifts] : Friends(session).items()) {
        if (in.contains("targetGpId") && in["targetGpId"] != gpId) continue;
        if (gifts["recvEnergyCount"] != 1 || taken >= mostGifts) continue;
        gifts["recvEnergyCount"] = 2;
        AddTo(taken, 1);
        changes.push_back({{"gpId", gpId}, {"recvEnergyCount", 2}});
    }
    if (changes.empty()) throw Refusal{DailyLimit};
    out.Give(session.Player(), {{Stamina, gift * static_cast<std::int64_t>(changes.size())}}, false);
    out.Push(NetCall::ON_FRIEND_REC_POWER, {{"friendGiftRecvedCount", taken}});
    out.Push(NetCall::ON_FRIEND_SEND_POWER_ALL, changes);
}

// A real player's page, with the heroes of his arena defence.
Json DescribeWithHeroes(const Session& session) {
    const Json& player = session.Player();
    Json described = DescribePlayer(session);
    described["inviteCode"] = player["inviteCode"];
    const LineUp lineUp = ArenaLineUp(player, true);
    // The heroes come in the order of "heroInfo", not of the line-up. Places of the line-up
    // without a matching hero add nothing.
    for (const Json& hero : player["heroInfo"]) {
        if (std::ranges::count(lineUp, hero["heroId"].get<int>()) > 0) described["teamInfo"].push_back(hero);
    }
    return described;
}

void SendPerson(Session& session, const Json& in, Reply& out) {
    const std::string gpId = Text(in, "targetGpId");
    const Person* person = FindPerson(gpId);
    if (!person) return out.Push(NetCall::PLAYER_INFO_DES, DescribeWithHeroes(OtherPlayer(session, gpId)));
    Json described = DescribeOther(session, gpId);
    described["inviteCode"] = person->gpId;
    // Uses the level from the description, so that the heroes fit the level shown on the same
    // page.
    described["teamInfo"] = ShownHeroes(*person, described["level"], session.world);
    out.Push(NetCall::PLAYER_INFO_DES, described);
}

// A friendly fight, without a result: both sides use their line-ups for the arena.
void TryFight(Session& session, const Json& in, Reply& out) {
    constexpr int arena = 10110101;
    // The player fights with his attacking line-up, a real opponent with his defence.
    const auto ready = [&](const Json& player, bool isDefence) {
        return PvpPlayer(player, ArenaLineUp(player, isDefence), session.world);
    };
    const std::string gpId = Text(in, "targetGpId");
    const auto person = PersonNow(session, gpId);
    const Json other =
        person ? PvpPlayer(*person, session.world) : ready(OtherPlayer(session, gpId).Player(), true);
    out.Push(NetCall::ON_ARENA_LOG,
             PvpBattle(arena, Json::array({ready(session.Player(), false)}), Json::array({other}), true));
}

}  // namespace

// Starts a new day and returns the list to show. A gift that still waits is kept: counters of 1
// sent and 1 received become 0 and 1. After a collected gift, 1 and 2 become 0 and 0 for a real
// friend, but 0 and 1 for a made-up one, whose next gift is there at once.
Json EndFriendDay(Session& session) {
    for (auto& [gpId, gifts] : Friends(session).items()) {
        const bool isWaiting = gifts["recvEnergyCount"] == 1;
        gifts = NewGifts(gpId);
        if (isWaiting) gifts["recvEnergyCount"] = 1;
    }
    session.Player()["friendGifts"] = 0;
    // From now on, a friend who was removed yesterday comes back with new counters.
    session.Player()["formerFriends"] = Json::object();
    return AllFriends(session);
}

// A new player has no friends but finds two requests from made-up players, which he can accept at
// once.
const AtFirst atFirst{
    {"friends", Json::object()},
    {"friendGifts", 0},
    {"formerFriends", Json::object()},  // of today
    {"friendRequests", {"p1", "p10"}},
};

// Requests for one friend and for all share a handler, which tells them apart by "targetGpId".
const Requests requests([](RequestTable& on) {
    on(NetProtocol::PLAYER_INFO_DET, "targetGpId:text module") = SendPerson;
    on(NetProtocol::ON_FRIEND_ADD, "friendIds:list") = Befriend;
    on(NetProtocol::ON_FRIEND_ACCEPT, "friendIds:list") = Befriend;
    on(NetProtocol::ON_FRIEND_RECOMMEND) = Recommend;
    on(NetProtocol::ON_FRIEND_SEARCH, "inviteCode:text") = Find;
    on(NetProtocol::ON_FRIEND_GIVE_STRENGTH, "targetGpId:text") = Give;
    on(NetProtocol::ON_FRIEND_DEL, "friendIds:list") = Remove;
    on(NetProtocol::ON_FRIEND_BATTLE, "targetGpId:text") = TryFight;
    on(NetProtocol::ON_FRIEND_ALL) = [](Session& session, const Json&, Reply& out) {
        out.Push(NetCall::ON_FRIEND_ALL, AllFriends(session));
    };
    on(NetProtocol::ON_FRIEND_GIVE_STRENGTH_ALL) = Give;
    on(NetProtocol::ON_FRIEND_RECEIVE_STRENGTH, "targetGpId:text") = Collect;
    on(NetProtocol::ON_FRIEND_RECEIVE_STRENGTH_ALL) = Collect;
});

}  // namespace lordward::server
