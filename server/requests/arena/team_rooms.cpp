/*
 * Handles the requests around a team's room, from opening, inviting and joining to banning, lining
 * up and starting the battle. The room is one Json object, reached through RoomOf, whose
 * "roomStatus" says which requests are allowed; the Only... functions throw a Refusal before
 * anything changes. Made-up players act through LaterInRoom, whose callbacks get the room anew and
 * have to check it again, since it may have moved on. Rooms of made-up captains aren't stored but
 * computed by OpenRooms, and become real when a player enters. ForAll passes a change on to the
 * other members.
 */
#include "server/team_rooms.h"

#include <algorithm>
#include <ranges>
#include <set>

#include "game_config_battle_total_function.pb.h"
#include "game_config_function.pb.h"
#include "game_config_player_level.pb.h"
#include "net/codes/arena.h"
#include "pvp/pvp_constants.h"
#include "server/challengers.h"
#include "server/guilds.h"
#include "server/profile.h"
#include "server/requests/guild/guild_features.h"
#include "server/table_rows.h"
#include "server/team_line_ups.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr int levelTooLow = 2204, noFights = 8805, nobodyToInvite = 8811, isAway = 8814, placeTaken = 8816,
              isInTeam = 8817, hasLeft = 8818;

void OnlyCaptain(const Session& session) {
    if (RoomOf(session)["captainId"] != session.gpId) throw Refusal{BadRequest};
}

// Refuses a request that came too late for the room's present step.
void OnlyWhile(const Session& session, int status) {
    if (RoomOf(session)["roomStatus"] != status) throw Refusal{TeamHasBegun};
}

// Refuses a request about a member who has left meanwhile.
void OnlyMember(Json& room, const std::string& gpId) {
    if (!FindMember(room, gpId)) throw Refusal{hasLeft};
}

// Refuses the player if he has no fights left today in this team arena.
void OnlyWithFights(const Session& session, std::int64_t playId) {
    const bool isOfFive = playId == PvpPlayId::TeamArena5V5;
    // Other plays have no daily limit here, so callers can pass any play.
    if (!isOfFive && playId != PvpPlayId::TeamArena3V3) return;
    const Json& player = session.Player();
    const auto count = [&](const char* ofFive, const char* ofThree) {
        return player[isOfFive ? ofFive : ofThree].get<std::int64_t>();
    };
    const std::int64_t free =
        NumberSetting(session.world, isOfFive ? "teamArena5v5FreeCount" : "teamArena3v3FreeCount");
    // Bought fights add to the free ones: with 5 free and 2 bought, the player is refused once he
    // has fought 7. The counts bought come from BuyFights.
    if (count("arena5v5BattleCount", "arena3v3BattleCount") >=
        free + count("arena5v5BuyCount", "arena3v3BuyCount")) {
        throw Refusal{noFights};
    }
}

// The player level that opens the play itself; 1 for a guild war.
int OpenLevel(const World& world, const Json& play) {
    // Goes from the play to its schedule row and from there to the function that carries the
    // level. Without such a function, level 1 lets everybody in.
    const auto schedule = Row<GameConfigBattleTotalFunction>(
        world, [&](const auto& row) { return row.id() == play["playId"]; });
    const auto* function = FindRow<GameConfigFunction>(
        world, [&](const auto& row) { return row.id() == schedule.functionid(); });
    return function ? function->openlevel() : 1;
}

// The player level that each member of a team needs: that of the copy, too, if it asks for a higher one.
int LevelFor(const World& world, const Json& play) {
    // If a copy asks for level 30 and its play opens at 25, the result is 30.
    return std::max(IsCopy(play) ? CopyOf(world, play).openlevel() : 1, OpenLevel(world, play));
}

// The status that tells why the player can't take part in the play, or 0.
int Hindrance(const Session& session, const Json& play) {
    // Returns the status instead of throwing, so the lists of rooms can use it as a filter, while
    // OnlyUnhindered turns it into a refusal. A closed copy is reported before a low level.
    const World& world = session.world;
    if (IsCopy(play) && !IsOpenToday(world, CopyOf(world, play))) return ClosedToday;
    return PlayerLevel(session) < LevelFor(world, play) ? levelTooLow : 0;
}

void OnlyUnhindered(const Session& session, const Json& play) {
    if (const int hindrance = Hindrance(session, play)) throw Refusal{hindrance};
}

void CreateCopyRoom(Session& session, const Json& in, Reply& out) {
    RefuseInTeam(session);
    const auto chapter = Number(in, "instanceId", 1, 1000), difficulty = Number(in, "level", 1, 10);
    const Json play = {{"playId", PvpPlayId::TeamStory}, {"instanceId", chapter}, {"level", difficulty}};
    OnlyUnhindered(session, play);
    // Null in the captain's place: the player opens a room of his own, whereas Enter passes a
    // made-up captain.
    OpenRoom(session, play, nullptr, out);
}

void CreateArenaRoom(Session& session, const Json& in, Reply& out) {
    RefuseInTeam(session);
    const int play = Number(in, "type", 0, 1) == 1 ? PvpPlayId::TeamArena5V5 : PvpPlayId::TeamArena3V3;
    OnlyWithFights(session, play);
    OpenRoom(session, {{"playId", play}}, nullptr, out);
}

std::int64_t ExperienceOf(int level, const World& world) {
    for (const auto& row : Rows<GameConfigPlayerLevel>(world).root()) {
        if (row.level() == level) return row.exp();
    }
    // A level that the table lacks counts as 0 experience.
    return 0;
}

// The players whom a captain can invite: those who are online, his friends, or the members of his guild.
std::vector<std::string> Candidates(const Session& session, std::int64_t type) {
    enum { Online = 0, Friends = 1 };
    std::vector<std::string> people;
    if (type == Online) {
        people = OtherPlayers(session);
        std::erase_if(people, [&](const std::string& gpId) { return !session.world.isConnected(gpId); });
        for (const Person& person : People()) {
            if (person.isOnline) people.push_back(person.gpId);
        }
    } else if (type == Friends) {
        for (const auto& [gpId, gifts] : session.Player()["friends"].items()) people.push_back(gpId);
    } else if (IsInGuild(session)) {
        for (const Json& member : GuildOf(session)["members"]) {
            if (member["gpId"] != session.gpId) people.push_back(member["gpId"]);
        }
    }
    return people;
}

void SendCandidates(Session& session, const Json& in, Reply& out) {
    Json gamers = Json::array();
    // These times belong to the inviting player and are shown to him. The room has its own list,
    // "asked", by which Accept recognises an invited player.
    const Json asked = session.Player().value("askedIntoRoom", Json::object());
    const bool isInRoom = !session.Player()["teamRoom"].is_null();
    // Outside a room there is no play to fit, so level 1 filters nobody.
    const int level = isInRoom ? LevelFor(session.world, RoomOf(session)) : 1;
    for (const std::string& gpId : Candidates(session, Number(in, "type", 0, 2))) {
        Json gamer = DescribeOther(session, gpId);
        if (gamer["level"] < level) continue;
        gamer.update({{"gpName", gamer["name"]},
                      {"exp", ExperienceOf(gamer["level"], session.world)},
                      {"vipScore", 0},
                      {"inviteTime", asked.value(gpId, 0)}});
        const Person* person = FindPerson(gpId);
        // Inside a room, a made-up player is listed with the power that he would have in that
        // room.
        if (person && isInRoom) gamer["battleSword"] = PowerInRoom(session, RoomOf(session), *person);
        gamers.push_back(gamer);
    }
    out.Push(NetCall::ON_TEAM_INVITATION_LIST, {{"gamers", gamers}});
}

void Ask(const Session& session, const std::string& gpId) {
    Json& room = RoomOf(session);
    // Accept lets a player in only if he is noted here, and IsAsked reads the time to decide how
    // long a seat is kept for him.
    room["asked"][gpId] = session.world.Now();
    Json invitation = {{"fromGpId", session.gpId}, {"fromGpName", session.Player()["name"]}};
    // Keys that the room lacks, such as the copy's in an arena room, are sent as 0.
    for (const char* key : {"playId", "instanceId", "level"}) invitation[key] = room.value(key, 0);
    Tell(session.world, gpId, NetCall::ON_TEAM_INVITATION_TARGET, invitation);
}

// Invites a player. A made-up one comes at once; a real one is asked.
void Invite(Session& session, const Json& in, Reply& out) {
    OnlyCaptain(session);
    World& world = session.world;
    Json& room = RoomOf(session);
    const std::string gpId = Text(in, "targetId");
    const Person* person = FindPerson(gpId);
    if (!person && !world.Player(gpId)) throw Refusal{BadRequest};
    if (!person && !world.isConnected(gpId)) throw Refusal{isAway};
    if (IsFull(room)) throw Refusal{TeamFull};
    // Being in this very room isn't an error: the invitation is noted, and the function returns
    // quietly further down.
    if (!FindMember(room, gpId) && SitsInRoom(session, gpId)) throw Refusal{isInTeam};
    // Noted before it is known whether anybody will come, so the captain sees the time of the
    // invitation even for a made-up player who is offline and doesn't react.
    session.Player()["askedIntoRoom"][gpId] = world.Now();
    out.Push(NetCall::ON_TEAM_INVITATION_LIST_UPDATE, {{"gamers", {{{"inviteTime", world.Now()}}}}});
    if (FindMember(room, gpId)) return;
    if (!person) return Ask(session, gpId);
    if (!person->isOnline) return;
    // The callback keeps the pointer, so the persons behind FindPerson have to outlive the delay.
    LaterInRoom(world, room, 1.5,
                [person](World& later, Json& same, Reply& news) { Join(later, same, *person, false, news); });
}

// The made-up players with a level that is high enough for the play: first those of people.h, then the
// challengers of the arenas, the weakest first.
std::vector<const Person*> PlayersOf(const Session& session, const Json& play) {
    const int level = LevelFor(session.world, play);
    std::vector<const Person*> people;
    const auto add = [&](const Person& person) {
        // Compares the level grown for this session, not the one in the person's entry.
        if (Grown(session, person).level >= level) people.push_back(&person);
    };
    std::ranges::for_each(People(), add);
    std::ranges::for_each(Challengers() | std::views::reverse, add);
    return people;
}

std::vector<const Person*> WhoMayJoin(const Session& session) {
    const Json& room = RoomOf(session);
    // In a guild war the choice is left to FreePeople; for other plays, those who already sit in a
    // room are taken out.
    if (room["playId"] == PvpPlayId::SocietyWar) return FreePeople(session);
    std::vector<const Person*> people = PlayersOf(session, room);
    std::erase_if(people, [&](const Person* person) { return SitsInRoom(session, person->gpId); });
    return people;
}

// Lets made-up players take the free seats one after the other, but for `kept` of them. Returns whether
// anybody comes.
bool FillSeats(const Session& session, std::size_t kept = 0) {
    const Json& room = RoomOf(session);
    // "filled" is the number of members to reach. The inner minimums keep the unsigned
    // subtractions from wrapping below zero. With 5 seats, 2 taken and 1 kept, filled is 4, so up
    // to 2 players come.
    const std::size_t taken = room["members"].size(), filled = Seats(room) - std::min(Seats(room), kept);
    const std::size_t coming = std::min(filled - std::min(filled, taken), WhoMayJoin(session).size());
    for (std::size_t i = 1; i <= coming; ++i) {
        LaterInRoom(session.world, room, double(i), [filled](World& later, Json& same, Reply& news) {
            // Looked up again at each arrival: meanwhile seats may have been taken, or the person
            // expected may have gone elsewhere. If the room has reached its number, nobody joins.
            const std::vector<const Person*> people = WhoMayJoin(PlayersIn(later, same)[0]);
            if (same["members"].size() < filled && !people.empty())
                Join(later, same, *people[0], !people[0]->isOnline, news);
        });
    }
    return coming > 0;
}

// Whether a player was asked within the last seconds, and could still come.
bool IsAsked(const Session& session, const std::string& gpId, std::int64_t seconds) {
    const Json asked = RoomOf(session).value("asked", Json::object());
    // With 40 seconds, a player asked at 1000 counts until 1039. One who was never asked has time
    // 0. Whoever disconnects or enters a room stops counting at once, which frees the seat kept
    // for him.
    return asked.value(gpId, std::int64_t{0}) + seconds > session.world.Now() &&
           session.world.isConnected(gpId) && OtherPlayer(session, gpId).Player()["teamRoom"].is_null();
}

// Fills the free seats. For a guild war, real members of the guild are asked first. A player who was asked
// has a while to come before a made-up one takes his seat; only after a longer time is he asked again.
void InviteAll(Session& session, const Json&, Reply&) {
    constexpr std::int64_t patience = 40;
    const std::int64_t pause = NumberSetting(session.world, "inviteToRoomCoolTime");
    OnlyCaptain(session);
    const Json& room = RoomOf(session);
    if (room["playId"] == PvpPlayId::SocietyWar) {
        for (const std::string& gpId : FreePlayers(session)) {
            // Uses the long pause, so pressing the button repeatedly doesn't send the same
            // invitation again.
            if (!IsAsked(session, gpId, pause)) Ask(session, gpId);
        }
    }
    const auto askedWithin = [&](std::int64_t seconds) {
        return std::ranges::count_if(
            OtherPlayers(session), [&](const std::string& gpId) { return IsAsked(session, gpId, seconds); });
    };
    const auto awaited = askedWithin(patience);
    // FillSeats stands first because it has to run in any case. The refusal needs both: no made-up
    // player comes, and no real one was asked within the pause.
    if (!FillSeats(session, std::size_t(awaited)) && askedWithin(pause) == 0) throw Refusal{nobodyToInvite};
    if (awaited == 0) return;
    // When the patience is over, nothing is kept any more, and made-up players take the seats
    // still free.
    LaterInRoom(session.world, room, patience,
                [](World& later, Json& same, Reply&) { FillSeats(PlayersIn(later, same)[0]); });
}

void UnlockRobots(Session& session, const Json&, Reply& out) {
    OnlyCaptain(session);
    Json& room = RoomOf(session);
    room["unlockRobot"] = 1;
    TellRoom(room, {"unlockRobot"}, out);
    TellPlayers(session.world, room, out, session.gpId);  // the others aren't told of the payment
    out.Take(session.Player(), Price(session.world, "teamUnlockRobotCost"));
}

void Remove(Session& session, const Json& in, Reply& out) {
    OnlyCaptain(session);
    World& world = session.world;
    Json& room = RoomOf(session);
    const std::string gpId = Text(in, "targetId");
    if (gpId == session.gpId) throw Refusal{BadRequest};
    OnlyMember(room, gpId);
    // A made-up member has no player record, so he is just taken out of the room. A real one
    // leaves through his own session, and his news goes into a separate reply that is sent to him,
    // not to the captain.
    if (!world.Player(gpId)) return Leave(world, room, gpId, 2, out);
    Session other{world, gpId, ""};
    Reply news;
    LeaveRoom(other, 2, news);
    news.Push(NetCall::ON_TEAM_MEMBER_LEAVE_FOR_ME, nullptr);
    Tell(world, gpId, news);
}

void MoveUp(Session& session, const Json& in, Reply& out) {
    OnlyCaptain(session);
    const std::string gpId = Text(in, "targetId");
    OnlyMember(RoomOf(session), gpId);
    Json& seats = RoomOf(session)["position"];
    const auto seat = std::find(seats.begin(), seats.end(), gpId);
    if (seat == seats.end() || seat == seats.begin()) throw Refusal{BadRequest};
    // Moves the member one place forward: from A, B, C, moving C makes A, C, B. The first member
    // has nobody to pass and is refused above.
    std::swap(*seat, *(seat - 1));
    TellRoom(RoomOf(session), {"position"}, out);
}

// For a guild war, a made-up captain begins without waiting until all are ready.
void AwaitWar(Session& session) {
    const Json& room = RoomOf(session);
    if (room["playId"] != PvpPlayId::SocietyWar || room["captainId"] == session.gpId) return;
    LaterInRoom(session.world, room, 8, [](World& later, Json& same, Reply& news) {
        // During the wait the room may have begun, or a real player may have become captain; then
        // the start is left to him.
        if (same["roomStatus"] == Gathering && !later.Player(same["captainId"])) Begin(later, same, news);
    });
}

void HandOver(Session& session, const Json& in, Reply& out) {
    OnlyCaptain(session);
    Json& room = RoomOf(session);
    const std::string gpId = Text(in, "targetId");
    OnlyMember(room, gpId);
    room["captainId"] = gpId;
    TellRoom(room, {"captainId"}, out);
    // The new captain may be made-up and won't send a request to begin.
    AwaitWar(session);
}

// The rooms of other real players with a free seat.
Json RoomsOfPlayers(const Session& session, std::int64_t playId) {
    Json rooms = Json::array();
    for (const std::string& gpId : OtherPlayers(session)) {
        Json& room = OtherPlayer(session, gpId).Player()["teamRoom"];
        // Stored rooms are listed while they gather, have a free seat and belong to a connected
        // player.
        if (!room.is_object() || room["playId"] != playId || room["roomStatus"] != Gathering ||
            IsFull(room) || !session.world.isConnected(gpId))
            continue;
        // Rooms that the player couldn't enter are left out instead of being refused later.
        if (Hindrance(session, room)) continue;
        if (playId == PvpPlayId::SocietyWar && room["societyId"] != session.Player()["societyId"]) continue;
        Json listed = {{"captainName", (*FindMember(room, room["captainId"]))["gpName"]},
                       {"gamerCountLimit", Seats(room)},
                       {"currentGamerCount", room["members"].size()},
                       {"status", Gathering}};
        // Optional keys are copied if present, so arena rooms show no copy and rooms outside a
        // guild war no war point.
        for (const char* key :
             {"roomId", "captainId", "instanceId", "level", "warPointId", "societyId", "isAttack"}) {
            if (room.contains(key)) listed[key] = room[key];
        }
        rooms.push_back(listed);
    }
    return rooms;
}

// The plays that the player can join in the list of rooms: all of today's copies for his level, or the arena.
std::vector<Json> PlaysFor(const Session& session, std::int64_t playId) {
    // An arena gives a single play, so the made-up rooms all get the same one; for copies,
    // OpenRooms goes round the list.
    if (playId != PvpPlayId::TeamStory) return {Json{{"playId", playId}}};
    std::vector<Json> plays;
    for (const auto& row : Rows<GameConfigTeamChapter>(session.world).root()) {
        const Json play = {{"playId", playId}, {"instanceId", row.id()}, {"level", row.difficulty()}};
        if (!Hindrance(session, play)) plays.push_back(play);
    }
    return plays;
}

// The rooms with a free seat. The rooms of made-up captains are computed, so a player who enters one finds
// what the list has shown.
Json OpenRooms(const Session& session, std::int64_t playId) {
    constexpr std::size_t roomCount = 14;
    Json rooms = RoomsOfPlayers(session, playId);
    if (playId == PvpPlayId::SocietyWar) {
        for (const Json& room : WarRooms(session)) rooms.push_back(room);
        return rooms;
    }
    const std::vector<Json> plays = PlaysFor(session, playId);
    std::set<const Person*> captains;
    // The plays take turns: with 3 of them, rooms 0, 3, 6, 9 and 12 have the first. If no copy is
    // open to the player, the list stays without made-up rooms.
    for (std::size_t i = 0; i < roomCount && !plays.empty(); ++i) {
        Json room = plays[i % plays.size()];
        const std::vector<const Person*> people = PlayersOf(session, room);
        const auto captain =
            std::ranges::find_if(people, [&](const Person* person) { return !captains.contains(person); });
        if (captain == people.end()) continue;
        // Marked as used before the check below, so a captain who sits elsewhere still uses up his
        // number. The other rooms keep their numbers and captains, on which EnterListed depends.
        captains.insert(*captain);
        if (SitsInRoom(session, (*captain)->gpId)) continue;
        // The id consists of the play and the number, as in "7-3"; EnterListed reads the play from
        // the part before the dash.
        room.update({{"roomId", std::to_string(playId) + "-" + std::to_string(i)},
                     {"captainId", (*captain)->gpId},
                     {"captainName", (*captain)->name},
                     {"gamerCountLimit", Seats(room)},
                     {"currentGamerCount", 1},
                     {"status", Gathering}});
        rooms.push_back(room);
    }
    return rooms;
}

void SendRooms(Session& session, const Json& in, Reply& out) {
    constexpr std::int64_t roomsOfPage = 10;
    const Json rooms = OpenRooms(session, Number(in, "playId", 1, 1 << 30));
    // Page 2 begins at index 10; with 14 rooms it has 4. A page past the end is empty, but the
    // total is still sent.
    const auto first = (Number(in, "pageNo", 1, 100) - 1) * roomsOfPage;
    Json page = Json::array();
    for (auto i = first; i < std::min<std::int64_t>(first + roomsOfPage, std::ssize(rooms)); ++i) {
        page.push_back(rooms[std::size_t(i)]);
    }
    out.Push(NetCall::ON_TEAM_SEARCH, {{"totalNum", rooms.size()}, {"rooms", page}});
}

// Takes either a stored room or an entry computed by OpenRooms. If FindRoom knows the id, the
// player joins the existing room; otherwise the room is opened now with the captain that the list
// named, and made-up players begin to fill it.
void Enter(Session& session, const Json& room, std::int64_t playId, Reply& out) {
    RefuseInTeam(session);
    OnlyWithFights(session, playId);
    if (playId == PvpPlayId::SocietyWar) RefuseAttack(session, room);
    if (const Json* found = FindRoom(session.world, room["roomId"])) {
        OnlyUnhindered(session, *found);
        return EnterRoom(session, room["roomId"], out);
    }
    const Person* captain = FindPerson(room["captainId"]);
    if (playId == PvpPlayId::SocietyWar) {
        OpenWarRoom(session, std::to_string(room["warPointId"].get<int>()), captain, out);
        FillSeats(session);
        // The captain is made-up here, so the start has to be arranged along with the entry.
        return AwaitWar(session);
    }
    Json play = {{"playId", playId}};
    // Takes over just the keys that define the play; names and counts were for the list.
    for (const char* key : {"instanceId", "level"}) {
        if (room.contains(key)) play[key] = room[key];
    }
    OpenRoom(session, play, captain, out);
    FillSeats(session);
}

void EnterListed(Session& session, const Json& in, Reply& out) {
    const std::string roomId = Text(in, "roomId");
    // Stored rooms come first, since their ids needn't have the form of computed ones.
    if (const Json* room = FindRoom(session.world, roomId))
        return Enter(session, *room, (*room)["playId"], out);
    const auto dash = roomId.find('-');
    if (dash == roomId.npos) throw Refusal{TeamGone};  // a real player's room, closed by now
    const std::int64_t playId = std::stoll("0" + roomId.substr(0, dash));
    // Computes the list again and searches it for the id. If the captain has found another room
    // meanwhile, the id is missing, and the room counts as gone.
    for (const Json& room : OpenRooms(session, playId)) {
        if (room["roomId"] == roomId) return Enter(session, room, playId, out);
    }
    throw Refusal{TeamGone};
}

void EnterAny(Session& session, const Json& in, Reply& out) {
    const std::int64_t playId = Number(in, "playId", 1, 1 << 30);
    const Json rooms = OpenRooms(session, playId);
    if (rooms.empty()) throw Refusal{NoTeamsOpen};
    // OpenRooms puts the rooms of real players first, so those are preferred to made-up ones.
    Enter(session, rooms[0], playId, out);
}

void Accept(Session& session, const Json& in, Reply& out) {
    RefuseInTeam(session);
    const std::string from = Text(in, "fromGpId");
    const Person* captain = FindPerson(from);
    if (!captain) {
        const Session other = OtherPlayer(session, from);
        if (other.Player()["teamRoom"].is_null()) throw Refusal{TeamGone};
        Json& room = RoomOf(other);
        // An id alone doesn't open the room: its own list must show that this player was asked.
        if (!room["asked"].contains(session.gpId)) throw Refusal{TeamGone};
        return Enter(session, room, room["playId"], out);
    }
    // The made-up captain may have joined some room since the invitation; he can't lead a second
    // one.
    if (SitsInRoom(session, from)) throw Refusal{TeamGone};
    OnlyWithFights(session, PvpPlayId::TeamArena3V3);
    OpenRoom(session, {{"playId", PvpPlayId::TeamArena3V3}}, captain, out);
    FillSeats(session);
}

void GetReady(Session& session, const Json& in, Reply& out) {
    OnlyWhile(session, Gathering);
    Json& room = RoomOf(session);
    OnlyWithFights(session, room["playId"]);
    (*FindMember(room, session.gpId))["ready"] = Number(in, "operator", 0, 1);
    TellRoom(room, {"members"}, out);
    // Has to come after the new value is stored, as it deals with the readiness of the room.
    AwaitReady(session.world, room);
}

void BeginAsCaptain(Session& session, const Json&, Reply& out) {
    OnlyCaptain(session);
    OnlyWhile(session, Gathering);
    Json& room = RoomOf(session);
    OnlyWithFights(session, room["playId"]);
    if (!ArePlayersReady(session.world, room)) throw Refusal{NotReady};
    Begin(session.world, room, out);
}

void Ban(Session& session, const Json& in, Reply& out) {
    OnlyCaptain(session);
    OnlyWhile(session, BanHeroes);
    // Stored before the line-up begins, because PutUp compares every hero with it.
    RoomOf(session)["banned"] = Number(in, "heroId", 1, 1 << 30);
    BeginLineUp(session.world, RoomOf(session), out);
}

// Puts a hero into a pit, or empties the pit for hero 0. A hero that stood there moves to the new hero's old
// pit, or leaves the line-up.
void PutUp(Session& session, const Json& in, Reply& out) {
    OnlyWhile(session, LiningUp);
    Json& room = RoomOf(session);
    Json& team = TeamOf(room, session.gpId);
    const auto heroId = Number(in, "heroId", 0, 1 << 30), pit = Number(in, "index", 1, 5);
    // A member who has declared his line-up finished must take that back through FinishLineUp
    // before he can change it.
    if (team["status"] != 0) throw Refusal{BadRequest};
    // Without a ban the value is 0, which is also the request for emptying a pit, hence the first
    // condition.
    if (heroId != 0 && heroId == room.value("banned", 0)) throw Refusal{HeroBanned};
    for (const Json& other : room["teams"]) {
        // In a copy the teams share the five pits, so a pit held by another member is refused. In
        // other plays each team has its own, and the others are skipped.
        if (room["playId"] != PvpPlayId::TeamStory || other["gpId"] == session.gpId) continue;
        for (const Json& hero : other["heroInfo"]) {
            if (hero["index"] == pit) throw Refusal{placeTaken};
        }
    }
    auto& heroes = team["heroInfo"].get_ref<Json::array_t&>();
    const auto at = [&](const char* key, std::int64_t value) {
        return std::ranges::find_if(heroes, [&](const Json& hero) { return hero[key] == value; });
    };
    const auto known = at("heroId", heroId), before = at("index", pit);
    if (heroId != 0 && known != heroes.end()) {
        // If A moves from pit 2 to pit 4, where B stands, B gets 2 and A gets 4. A hero put on his
        // own pit stays there.
        if (before != heroes.end()) (*before)["index"] = (*known)["index"];
        (*known)["index"] = pit;
    } else {
        // The old hero goes before the number is compared with the limit, so a full team can still
        // exchange one hero for another.
        if (before != heroes.end()) heroes.erase(before);
        if (heroId != 0) {
            const Json* hero = FindHero(session.Player(), heroId);
            const bool hasRoom = int(heroes.size()) < HeroLimit(session.world, room, session.gpId);
            if (!hero || !hasRoom) throw Refusal{BadRequest};
            heroes.push_back(PlacedHero(*hero, pit));
        }
    }
    TellTeams(room, true, out);
}

void FinishLineUp(Session& session, const Json&, Reply& out) {
    OnlyWhile(session, LiningUp);
    Json& room = RoomOf(session);
    Json& team = TeamOf(room, session.gpId);
    // A member whose limit is 0 has no hero to place and may finish with an empty line-up.
    const bool mayFight = HeroLimit(session.world, room, session.gpId) > 0;
    if (mayFight && team["heroInfo"].empty()) throw Refusal{BadRequest};
    // The same request finishes the line-up and takes that back.
    team["status"] = team["status"] == 0 ? 1 : 0;
    TellTeams(room, true, out);
    // Waits some seconds for the other members; then the line-ups end. Members who have closed their games
    // aren't waited for.
    if (team["status"] == 0) return;
    // The wait grows with the team: 3 members give 4 seconds. Every member who finishes starts
    // such a wait.
    LaterInRoom(session.world, room, 1 + double(room["members"].size()),
                [](World& later, Json& same, Reply& news) {
                    // Judged when the wait is over, so somebody who has taken his finish back
                    // stops the end. For a made-up member the status alone counts, since he has no
                    // player record.
                    const bool areReady = std::ranges::all_of(same["teams"], [&](const Json& each) {
                        const std::string gpId = each["gpId"];
                        return each["status"] == 1 || (later.Player(gpId) && !later.isConnected(gpId));
                    });
                    // Several waits may run at once; after the first has ended the line-up, the
                    // status keeps the others from doing so again.
                    if (same["roomStatus"] == LiningUp && areReady) EndLineUp(later, same, news);
                });
}

// Asks another member to swap places in the order of the teams. Made-up players agree at once.
void AskForOrder(Session& session, const Json& in, Reply&) {
    OnlyWhile(session, LiningUp);
    World& world = session.world;
    Json& room = RoomOf(session);
    const std::string other = Text(in, "targetGp");
    TeamOf(room, other);
    if (world.Player(other)) {
        // Remembers whom the member asked, so that an answer can be matched to a request. A new
        // request replaces the previous one.
        TeamOf(room, session.gpId)["asks"] = other;
        return Tell(world, other, NetCall::ON_TEAM_CHANGE_INDEX_REQ,
                    {{"fromGp", session.Player()["name"]}, {"requestId", session.gpId}});
    }
    LaterInRoom(world, room, 1, [gpId = session.gpId, other](World&, Json& same, Reply& news) {
        std::swap(TeamOf(same, gpId)["order"], TeamOf(same, other)["order"]);
        TellTeams(same, true, news);
    });
}

void AnswerAboutOrder(Session& session, const Json& in, Reply& out) {
    OnlyWhile(session, LiningUp);
    Json& room = RoomOf(session);
    const bool isAgreed = Number(in, "agree", 0, 1) == 1;
    for (Json& team : room["teams"]) {
        // An answer counts only if the named member has really asked this player; otherwise the
        // places stay as they are.
        if (team["gpId"] != in.at("requestId") || team.value("asks", "") != session.gpId) continue;
        // Erased for a refusal, too, so a request can be answered once.
        team.erase("asks");
        if (!isAgreed) continue;
        Json& own = TeamOf(room, session.gpId);
        std::swap(team["order"], own["order"]);
        // Both have asked each other: the other's answer doesn't change the places back.
        if (own.value("asks", Json()) == team["gpId"]) own.erase("asks");
    }
    TellTeams(room, true, out);
}

// Wraps a request that changes the room: all other players in it hear of the change.
Handler ForAll(Handler change) {
    return [change = std::move(change)](Session& session, const Json& in, Reply& out) {
        change(session, in, out);
        TellPlayers(session.world, RoomOf(session), out, session.gpId);
    };
}

}  // namespace

// A null "teamRoom" means that the player is in no room, which SendCandidates, IsAsked and Accept
// test for.
const AtFirst atFirst{
    {"currentTeamRoomId", ""}, {"teamRoom", nullptr}, {"teamChapterAwardCountInfo", Json::array()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::TEAM_LOAD) = [](Session& session, const Json&, Reply& out) {
        Json& room = RoomOf(session);
        // The player has left a battle before its end.
        if (room["roomStatus"] == Fighting) room["roomStatus"] = Gathering;
        out.Push(NetCall::ON_TEAM_INFO, DescribeRoom(room));
    };
    on(NetProtocol::TEAM_CTREATE, "instanceId level", WndType::TeamCopy) = CreateCopyRoom;
    on(NetProtocol::PVP_TEAM_CTREATE, "type", WndType::TeamArena) = CreateArenaRoom;
    on(NetProtocol::TEAM_INVITATION_LIST, "type level") = SendCandidates;
    on(NetProtocol::TEAM_INVITATION_SEND, "targetId:text roomId:text") = Invite;
    on(NetProtocol::TEAM_INVITATION_OPERATOR, "fromGpId:text") = Accept;
    on(NetProtocol::TEAM_INVITATION_ONE, "roomId:text?") = InviteAll;
    on(NetProtocol::TEAM_UNLOCK_ROBOT) = UnlockRobots;
    on(NetProtocol::TEAM_REMOVE_MEMBER, "targetId:text roomId:text?") = ForAll(Remove);
    on(NetProtocol::TEAM_MOVE_MEMBER_POS, "targetId:text roomId:text?") = ForAll(MoveUp);
    on(NetProtocol::TEAM_CHANGE_LEADER, "targetId:text roomId:text?") = ForAll(HandOver);
    on(NetProtocol::TEAM_LEAVE, "roomId:text?") = [](Session& session, const Json&, Reply& out) {
        LeaveRoom(session, 1, out);
    };
    on(NetProtocol::TEAM_SEARCH, "playId pageNo") = SendRooms;
    on(NetProtocol::TEAM_ROOM_JOIN, "roomId:text") = EnterListed;
    on(NetProtocol::TEAM_ROOM_FAST_JOIN, "playId") = EnterAny;
    on(NetProtocol::TEAM_MEMBER_READY, "operator") = ForAll(GetReady);
    on(NetProtocol::TEAM_BATTLE_BEGIN) = ForAll(BeginAsCaptain);
    on(NetProtocol::TEAM_BAN_HERO, "heroId") = ForAll(Ban);
    on(NetProtocol::TEAM_ARRAY_LOAD_BATTLE_HERO) = [](Session& session, const Json&, Reply& out) {
        // "teams" may not exist yet; the request is then answered without any news.
        if (RoomOf(session).contains("teams")) TellTeams(RoomOf(session), false, out);
    };
    on(NetProtocol::TEAM_ARRAY_BATTLE_HERO, "heroId index") = ForAll(PutUp);
    on(NetProtocol::TEAM_ARRAY_READY) = ForAll(FinishLineUp);
    on(NetProtocol::TEAM_CHANGE_ARRAY_INDEX, "targetGp:text targetOrder") = AskForOrder;
    on(NetProtocol::TEAM_CHANGE_REQ_ANSWER, "requestId:any agree") = ForAll(AnswerAboutOrder);
    on(NetProtocol::TEAM_CANCEL_MATCH) = ForAll([](Session& session, const Json&, Reply& out) {
        OnlyCaptain(session);
        // Too late once the room has left the matching step: the battle can't be called back from
        // here.
        OnlyWhile(session, Matching);
        RoomOf(session).update({{"roomStatus", Gathering}, {"isMatch", 0}});
        TellRoom(RoomOf(session), {"roomStatus", "isMatch"}, out);
    });
});

}  // namespace lordward::server
