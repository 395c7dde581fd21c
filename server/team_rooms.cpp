/*
 * Keeps team rooms inside the players' JSON data and leads them from gathering over bans and
 * line-ups to the fight and back. Since the room can move from one player's data to another's,
 * callers reach it through RoomOf or FindRoom, and work on a copy when Keep is to store it anew.
 * Delayed steps go through LaterInRoom, which finds the room again by its roomId. Most such steps
 * also compare a value remembered when they were set, such as beginsAt or fights, so an outdated
 * timer does nothing. Much of the code takes the first entry of PlayersIn, so it needs a real
 * player in the room.
 */
#include "server/team_rooms.h"

#include <algorithm>
#include <string_view>

#include "net/codes/arena.h"
#include "net/codes/player.h"
#include "pvp/pvp_constants.h"
#include "server/challengers.h"
#include "server/guilds.h"
#include "server/line_codec.h"
#include "server/profile.h"
#include "server/pvp_battles.h"
#include "server/requests/guild/guild_features.h"
#include "server/table_rows.h"
#include "server/team_battles.h"
#include "server/team_line_ups.h"
#include "server/vip.h"

namespace lordward::server {
namespace {

Json Member(const std::string& gpId, const std::string& name) {
    return {{"gpId", gpId}, {"gpName", name},  {"vipScore", 0},
            {"ready", 0},   {"societyId", ""}, {"gamerType", 0}};
}

// The player as a member of the room. In a guild war, his power counts only the heroes that he brings, and he
// is always ready.
Json AsMember(const Session& session, const Json& room) {
    const Json& player = session.Player();
    Json member = Member(player["gpId"], player["name"]);
    member.update({{"icon", player["icon"]},
                   {"iconFrame", player["iconFrame"]},
                   {"level", PlayerLevel(session)},
                   {"vipScore", player["vipScore"]},
                   {"battleSword", player["battleSword"]},
                   {"societyId", player["societyId"]}});
    if (room["playId"] == PvpPlayId::SocietyWar)
        member.update({{"battleSword", PowerInWar(session)}, {"ready", 1}});
    return member;
}

// A made-up member is ready from the start, so he doesn't hold up the team. If no guild bears the
// person's guild name, societyId keeps the empty string from Member. The room must have its playId
// by now, because PowerInRoom reads it.
Json AsMember(const Session& session, const Json& room, const Person& person, bool isRobot) {
    Json member = Member(person.gpId, person.name);
    const auto guild = std::ranges::find(Guilds(), std::string_view(person.guild), &GuildSeed::name);
    if (guild != Guilds().end()) member["societyId"] = guild->id;
    member.update({{"icon", person.icon},
                   {"iconFrame", person.frame},
                   {"level", Grown(session, person).level},
                   {"vipScore", VipScore(session.world, person.vipLevel)},
                   {"battleSword", PowerInRoom(session, room, person)},
                   {"ready", 1},
                   {"gamerType", isRobot ? 1 : 0}});
    return member;
}

void Say(const Session& session, const Person& person, const char* text, Reply& out) {
    constexpr int teamTalk = 5;
    Json line = DescribeOther(session, person);
    // Now() counts seconds, but the message carries milliseconds.
    line.update({{"type", teamTalk}, {"message", ToBase64(text)}, {"time", session.world.Now() * 1000}});
    out.Push(NetCall::ON_SYNC_MESSAGE, Json::array({line}));
}

// Must run after every change of the members, as SitDown and Leave do: it sums up the power anew
// and allows the battle only in a full room. Setting beginsAt to 0 also calls off a countdown of
// AwaitBegin that is still running.
void TellMembers(Json& room, Reply& out) {
    std::int64_t power = 0;
    for (const Json& member : room["members"]) power += member["battleSword"].get<std::int64_t>();
    room.update({{"allowBattle", IsFull(room) ? 1 : 0}, {"attackBattleSword", power}, {"beginsAt", 0}});
    TellRoom(room, {"members", "position", "allowBattle", "attackBattleSword"}, out);
}

// A full team for a copy begins by itself after a while, if it has two members who aren't robots.
void AwaitBegin(World& world, Json& room) {
    // Made-up members who joined with isRobot false have gamerType 0 too, so they count here like
    // real players.
    const auto isPlayer = [](const Json& member) { return member["gamerType"] == 0; };
    if (!IsCopy(room) || !IsFull(room) || std::ranges::count_if(room["members"], isPlayer) < 2) return;
    const std::int64_t seconds = NumberSetting(world, "autoBeginCountDown"), time = world.Now() + seconds;
    // The start time doubles as the countdown's mark. With 10 seconds at time 1000, beginsAt is
    // 1010; if a member leaves at 1005, TellMembers sets it to 0, and the timer finds 0 instead of
    // 1010 and does nothing.
    room["beginsAt"] = time;
    LaterInRoom(world, room, double(seconds), [time](World& later, Json& same, Reply& news) {
        if (same["roomStatus"] == Gathering && same["beginsAt"] == time) BeginLineUp(later, same, news);
    });
}

// A made-up member leaves if the room hasn't filled up after a while; after each fight he waits anew.
void AwaitOthers(World& world, const Json& room, const std::string& gpId) {
    constexpr double patience = 90;
    const auto fightsOf = [](const Json& any) { return any.value("fights", 0); };
    LaterInRoom(world, room, patience,
                [gpId, fightsOf, fights = fightsOf(room)](World& later, Json& same, Reply& news) {
                    // The number of fights tells this wait from a later one: if the team has
                    // fought in the meantime, ReturnToRoom has raised the number and set a new
                    // timer. A room that is full when the timer fires keeps the member.
                    const bool isWaiting = same["roomStatus"] == Gathering && fightsOf(same) == fights;
                    if (isWaiting && !IsFull(same) && FindMember(same, gpId))
                        Leave(later, same, gpId, 1, news);
                });
}

// Stores the room in the data of its first real player; the data of the others holds his id.
void Keep(World& world, const Json& room) {
    const std::vector<Session> players = PlayersIn(world, room);
    // This also writes an id over the room in the data of the player who has held it, so the
    // argument must be a copy and not a reference to the stored room. The first player gets the
    // room back only after the loop.
    for (const Session& player : players) player.Player()["teamRoom"] = players[0].gpId;
    players[0].Player()["teamRoom"] = room;
}

// A player who has closed his game is taken out of the room a little later, if it has other real players.
void WatchPlayers(World& world, const Json& room) {
    constexpr double period = 30, patience = 60;
    LaterInRoom(world, room, period, [](World& later, Json& same, Reply&) {
        const std::vector<Session> players = PlayersIn(later, same);
        // With one real player left, the watch ends here without a new timer; EnterRoom starts it
        // again when a second one comes in.
        if (players.size() < 2) return;
        WatchPlayers(later, same);
        for (const Session& player : players) {
            if (later.isConnected(player.gpId)) continue;
            // The player has 60 more seconds to come back. The watch runs every 30 seconds, so
            // several of these timers can be under way for the same player; once one has removed
            // him, FindMember makes the others return.
            LaterInRoom(later, same, patience, [gpId = player.gpId](World& now, Json& still, Reply&) {
                if (now.isConnected(gpId) || still["roomStatus"] != Gathering || !FindMember(still, gpId))
                    return;
                Session gone{now, gpId, ""};
                // LeaveRoom informs the remaining players itself. What it would answer to the
                // absent player is dropped.
                Reply unheard;
                LeaveRoom(gone, 1, unheard);
            });
        }
    });
}

void SitDown(Json& room, const Json& member, Reply& out) {
    room["members"].push_back(member);
    room["position"].push_back(member["gpId"]);
    TellMembers(room, out);
    // Arrivals and departures share this message: operator is 0 for a new member, while Leave
    // passes on its own value.
    out.Push(NetCall::ON_TEAM_HAS_MEMBER_LEAVE,
             Json::array({{{"operator", 0}, {"quitGpName", member["gpName"]}}}));
}

// What the team does to prepare, and since when.
Json StepOf(const Json& room) {
    // The start times tell two steps of the same kind apart, for example the bans of two fights in
    // a row. A room that hasn't reached a step yet lacks its key, hence the default of 0.
    return {room["roomStatus"], room.value("beginBanHeroTime", std::int64_t{0}),
            room.value("beginEmbattleTime", std::int64_t{0})};
}

// The seconds that are left for the team's present step, as the players' clocks show them.
double TimeLeft(const World& world, const Json& room) {
    const auto left = [&](const char* begin, const char* setting) {
        const std::int64_t limit = NumberSetting(world, setting);
        // With a limit of 30 and a start at 1000, 20 seconds are left at 1010. The result is
        // negative when the time has run out, which ResumeRooms evens out, and it doesn't exceed
        // the limit even if the clock now stands before the start.
        return double(std::min(limit, room[begin].get<std::int64_t>() + limit - world.Now()));
    };
    if (room["roomStatus"] == BanHeroes) return left("beginBanHeroTime", "teamBanHeroTimeLimit");
    if (room["roomStatus"] == LiningUp) return left("beginEmbattleTime", "teamEmbattleTimeLimit");
    return 0;
}

}  // namespace

bool IsCopy(const Json& room) { return room["playId"] == PvpPlayId::TeamStory; }

TeamChapterEntity CopyOf(const World& world, const Json& room) {
    return Row<GameConfigTeamChapter>(world, [&](const auto& row) {
        return row.id() == room["instanceId"] && row.difficulty() == room["level"];
    });
}

bool IsOpenToday(const World& world, const TeamChapterEntity& copy) {
    return std::ranges::count(copy.opentime(), world.Weekday()) > 0;
}

Json& RoomOf(const Session& session) {
    Json& room = session.Player()["teamRoom"];
    if (room.is_null()) throw Refusal{TeamGone};
    // The result refers to the stored room, possibly in another player's data. It no longer holds
    // once Keep or CloseRoom has replaced that entry.
    return room.is_string() ? Session{session.world, room, ""}.Player()["teamRoom"] : room;
}

void TellPlayers(World& world, const Json& room, const Reply& news, const std::string& butFor) {
    // News without notifications, such as mere changes of the player's data, isn't sent to
    // anybody.
    if (!news.json.contains("notifyList")) return;
    for (const Session& player : PlayersIn(world, room)) {
        if (player.gpId != butFor) Tell(world, player.gpId, news);
    }
}

void RefuseInTeam(const Session& session) {
    constexpr int inTeamAlready = 8809;
    if (!session.Player()["teamRoom"].is_null()) throw Refusal{inTeamAlready};
}

void OpenRoom(Session& session, const Json& play, const Person* captain, Reply& out) {
    Json& player = session.Player();
    Json& room = player["teamRoom"];
    room = {{"roomId", RandomHex(6)},
            {"captainId", captain ? Json(captain->gpId) : player["gpId"]},
            {"createdTime", session.world.Now()},
            {"roomStatus", Gathering},
            {"isMatch", 0},
            {"allowBattle", 0},
            {"unlockRobot", captain ? 1 : 0},
            {"members", Json::array()},
            {"position", Json::array()}};
    // The play must be merged in before the members are added, since AsMember reads the room's
    // playId to work out their power. Its keys replace the defaults above where both have them.
    room.update(play);
    if (captain) {
        room["members"].push_back(AsMember(session, room, *captain, false));
        room["position"].push_back(captain->gpId);
    }
    room["members"].push_back(AsMember(session, room));
    room["position"].push_back(player["gpId"]);
    out.Change(player, {{"currentTeamRoomId", room["roomId"]}});
    out.Push(NetCall::ON_TEAM_INFO, DescribeRoom(room));
}

void CloseRoom(Session& session, Reply& out) {
    // If this player holds the room itself and not just an id, the room is gone for everybody.
    // LeaveRoom therefore hands it on first, and CloseRoomForAll closes it for the others too.
    session.Player()["teamRoom"] = nullptr;
    out.Push(NetCall::ON_TEAM_UPDATE, nullptr);
    out.Change(session.Player(), {{"currentTeamRoomId", ""}});
}

void CloseRoomForAll(Session& session, Reply& out) {
    // The list of players is complete before the first room is closed; afterwards the members
    // could no longer be read from it.
    for (Session& player : PlayersIn(session.world, RoomOf(session))) {
        Reply news;
        const bool isOwn = player.gpId == session.gpId;
        CloseRoom(player, isOwn ? out : news);
        if (!isOwn) Tell(session.world, player.gpId, news);
    }
}

Json* FindRoom(World& world, const Json& roomId) {
    for (const auto& [gpId, player] : world.players) {
        const Json& room = player["teamRoom"];
        // Entries with an id are skipped, so the pointer leads to the one place where changes to
        // the room count.
        if (room.is_object() && room["roomId"] == roomId) return &(*world.Player(gpId))["teamRoom"];
    }
    return nullptr;
}

std::vector<Json*> RoomsOfArea(const Session& session) {
    std::vector<std::string> players = OtherPlayers(session);
    players.push_back(session.gpId);
    std::vector<Json*> rooms;
    for (const std::string& gpId : players) {
        Json& room = (*session.world.Player(gpId))["teamRoom"];
        if (room.is_object()) rooms.push_back(&room);
    }
    return rooms;
}

bool SitsInRoom(const Session& session, const std::string& gpId) {
    // The search goes through the member lists, so it finds made-up players as well, who have no
    // teamRoom of their own.
    return std::ranges::any_of(RoomsOfArea(session), [&](Json* room) { return FindMember(*room, gpId); });
}

void EnterRoom(Session& session, const std::string& roomId, Reply& out) {
    World& world = session.world;
    const Json* found = FindRoom(world, roomId);
    if (!found) throw Refusal{TeamGone};
    if (IsFull(*found)) throw Refusal{TeamFull};
    if ((*found)["roomStatus"] != Gathering) throw Refusal{TeamHasBegun};
    // Keep needs a copy, as it overwrites the entry that found points to.
    Json room = *found;
    Reply news;
    SitDown(room, AsMember(session, room), news);
    Keep(world, room);
    TellPlayers(world, room, news, session.gpId);
    out.Change(session.Player(), {{"currentTeamRoomId", roomId}});
    out.Push(NetCall::ON_TEAM_INFO, DescribeRoom(room));
    // The countdown has to be noted in the stored room. In the local copy, beginsAt would be lost,
    // and the timer would find no match.
    AwaitBegin(world, RoomOf(session));
    if (PlayersIn(world, room).size() == 2) WatchPlayers(world, room);
}

void LeaveRoom(Session& session, int how, Reply& out) {
    World& world = session.world;
    // A copy, because the room may lie in the data of the very player who leaves. Leave takes him
    // out of it, Keep gives it to those who stay, and only then does CloseRoom clear his entry. If
    // he is the last real player, the room ends with him.
    Json room = RoomOf(session);
    if (PlayersIn(world, room).size() > 1) {
        Reply news;
        Leave(world, room, session.gpId, how, news);
        Keep(world, room);
        TellPlayers(world, room, news);
        // The one who left may have been the last who wasn't ready, so a made-up captain may be
        // able to begin now.
        AwaitReady(world, room);
    }
    CloseRoom(session, out);
}

Json DescribeRoom(const Json& room) {
    Json described = room;
    // These keys serve the server alone.
    for (const char* ours : {"teams", "beginsAt", "fights", "battle", "asked"}) {
        described.erase(ours);
    }
    return described;
}

void TellRoom(const Json& room, std::initializer_list<const char*> keys, Reply& out) {
    Json told = Json::object();
    for (const char* key : keys) {
        if (room.contains(key)) told[key] = room[key];
    }
    out.Push(NetCall::ON_TEAM_UPDATE, told);
}

std::size_t Seats(const Json& room) {
    return room["playId"] == PvpPlayId::TeamArena5V5 || room["playId"] == PvpPlayId::SocietyWar ? 5 : 3;
}
bool IsFull(const Json& room) { return room["members"].size() >= Seats(room); }

Json* FindMember(Json& room, const std::string& gpId) { return FindBy(room["members"], "gpId", gpId); }

Person PersonIn(World& world, const Json& room, const std::string& gpId) {
    return PersonNow(PlayersIn(world, room)[0], gpId).value();
}

void Join(World& world, Json& room, const Person& person, bool isRobot, Reply& out) {
    const Session player = PlayersIn(world, room)[0];
    // A person who can't join any more is passed over without a refusal, since nobody has asked
    // for an answer here.
    if (IsFull(room) || SitsInRoom(player, person.gpId) || room["roomStatus"] != Gathering) return;
    SitDown(room, AsMember(player, room, person, isRobot), out);
    AwaitBegin(world, room);
    if (isRobot) return;
    Say(player, person, "[15]", out);
    AwaitOthers(world, room, person.gpId);
}

void Leave(World& world, Json& room, const std::string& gpId, int how, Reply& out) {
    const Json* member = FindMember(room, gpId);
    if (!member) throw Refusal{BadRequest};
    // Copied before the removal, because member points into the array that is about to change.
    const Json name = (*member)["gpName"];
    const auto isHis = [&](const Json& entry) { return entry["gpId"] == gpId; };
    std::erase_if(room["members"].get_ref<Json::array_t&>(), isHis);
    if (room.contains("teams")) std::erase_if(room["teams"].get_ref<Json::array_t&>(), isHis);
    std::erase(room["position"].get_ref<Json::array_t&>(), Json(gpId));
    if (room["captainId"] == gpId) {
        // The captain's post goes to a real player, even if made-up members sit before him. The
        // leaving member is already out of the list, so he can't be chosen again.
        room["captainId"] = PlayersIn(world, room)[0].gpId;
        TellRoom(room, {"captainId"}, out);
    }
    TellMembers(room, out);
    out.Push(NetCall::ON_TEAM_HAS_MEMBER_LEAVE, Json::array({{{"operator", how}, {"quitGpName", name}}}));
}

void LaterInRoom(World& world, const Json& room, double seconds,
                 std::function<void(World& world, Json& room, Reply& news)> happen) {
    world.later.push_back({seconds, [id = room["roomId"], happen = std::move(happen)](World& later) {
                               // Only the id is kept until then: the room may have moved to
                               // another player or been closed, and a stored reference would
                               // dangle.
                               Json* same = FindRoom(later, id);
                               if (!same) return;
                               Reply news;
                               try {
                                   happen(later, *same, news);
                               } catch (const Refusal&) {
                                   return;  // the event is no longer possible
                               }
                               // By now the room may be in another player's data.
                               if (const Json* still = FindRoom(later, id)) TellPlayers(later, *still, news);
                           }});
}

std::int64_t PowerInRoom(const Session& session, const Json& room, const Person& person) {
    // A person without a battle power of his own gets it from PowerOf, and growth and guild war
    // play no part.
    if (person.battleSword == 0) return PowerOf(person, session.world);
    const Person grown = Grown(session, person);
    return room["playId"] == PvpPlayId::SocietyWar ? FieldedPower(grown) : grown.battleSword;
}

bool ArePlayersReady(World& world, const Json& room) {
    return std::ranges::all_of(room["members"], [&](const Json& member) {
        // Made-up members aren't in the world's player data, so they don't hold up the start
        // whatever their ready value.
        return member["gpId"] == room["captainId"] || member["ready"] == 1 || !world.Player(member["gpId"]);
    });
}

void AwaitReady(World& world, const Json& room) {
    if (world.Player(room["captainId"])) return;
    LaterInRoom(world, room, 2, [](World& later, Json& same, Reply& news) {
        // Checked again after the two seconds, for the captain may have left in the meantime and a
        // real player taken his place, who begins by himself.
        const bool isOwn = later.Player(same["captainId"]);
        if (!isOwn && same["roomStatus"] == Gathering && ArePlayersReady(later, same))
            Begin(later, same, news);
    });
}

void Begin(World& world, Json& room, Reply& out) {
    if (room["playId"] == PvpPlayId::SocietyWar) {
        Session player = PlayersIn(world, room)[0];
        return BeginWarBattle(player, out);
    }
    if (IsCopy(room)) return BeginLineUp(world, room, out);
    // The choices of the last fight must not carry over into this one.
    room.erase("teams");
    room.update({{"roomStatus", BanHeroes}, {"beginBanHeroTime", world.Now()}, {"banned", 0}});
    TellRoom(room, {"roomStatus", "beginBanHeroTime", "banned"}, out);
    const bool isOwn = world.Player(room["captainId"]);
    // A made-up captain bans nobody by hand, so the team waits just 3 seconds instead of the full
    // time.
    const double seconds = isOwn ? double(NumberSetting(world, "teamBanHeroTimeLimit")) : 3;
    LaterInRoom(world, room, seconds,
                [time = room["beginBanHeroTime"]](World& later, Json& same, Reply& news) {
                    // If the bans have ended early, or a later fight has begun its own, the status
                    // or the start time differs and the timer has no effect.
                    if (same["roomStatus"] == BanHeroes && same["beginBanHeroTime"] == time)
                        BeginLineUp(later, same, news);
                });
}

void ReturnToRoom(Session& session, Reply& out) {
    Json& room = RoomOf(session);
    // The first player to come back resets the room. Those after him find it gathering, so the
    // fight is counted once and they are only told the state.
    if (room["roomStatus"] == Fighting) {
        room.update({{"roomStatus", Gathering},
                     {"allowBattle", 0},
                     {"beginsAt", 0},
                     {"fights", room.value("fights", 0) + 1}});
        // Comes after the count of fights has gone up, because AwaitOthers remembers that count.
        // Robots don't get impatient and stay.
        for (const Json& member : room["members"]) {
            const std::string gpId = member["gpId"];
            if (IsMadeUp(gpId) && member["gamerType"] == 0) AwaitOthers(session.world, room, gpId);
        }
    }
    TellRoom(room, {"roomStatus", "members", "allowBattle"}, out);
}

void ResumeRooms(World& world) {
    constexpr double reconnecting = 15;
    for (auto& [gpId, player] : world.players) {
        const Json& room = player["teamRoom"];
        if (!room.is_object()) continue;
        WatchPlayers(world, room);
        if (room["playId"] == PvpPlayId::SocietyWar) WatchWarPoint(world, room);
        // Players get at least 15 seconds to connect again: with 4 seconds left the timer runs for
        // 15, with 20 left for 20. A room that is gathering or fighting gets a timer too, but it
        // does nothing.
        LaterInRoom(world, room, std::max(reconnecting, TimeLeft(world, room)),
                    [step = StepOf(room)](World& later, Json& same, Reply& news) {
                        if (StepOf(same) != step) return;
                        const Json& status = same["roomStatus"];
                        if (status == BanHeroes) return BeginLineUp(later, same, news);
                        if (status == LiningUp) return EndLineUp(later, same, news);
                        if (status == Matching) EndSearch(later, same, news);
                    });
    }
}

}  // namespace lordward::server
