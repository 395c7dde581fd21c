#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game_config_team_chapter.pb.h"
#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

// A room and its members: real players, and made-up ones in the other seats. The data of one real player
// holds it under "teamRoom"; in the data of the others, that key holds his id. The room's first keys are
// those that the client reads.
enum RoomStatus { Gathering = 0, BanHeroes = 5, LiningUp = 10, Fighting = 20, Matching = 30 };
enum RoomRefusal {
    ClosedToday = 6306,
    TeamFull = 8806,
    HeroBanned = 8807,
    TeamGone = 8810,
    NotReady = 8812,
    TeamHasBegun = 8813,
    NoTeamsOpen = 8830
};

// Whether the room is for a copy: a team's quest against monsters, not an arena.
bool IsCopy(const Json& room);
TeamChapterEntity CopyOf(const World& world, const Json& room);
// Whether the copy can be played today: each copy has its days of the week.
bool IsOpenToday(const World& world, const TeamChapterEntity& copy);

// The player's room; refuses the request if he is in none.
Json& RoomOf(const Session& session);
// Refuses a player who is in a room already.
void RefuseInTeam(const Session& session);
// Sends news to all real players of a room, but for the one who gets it with his answer.
void TellPlayers(World& world, const Json& room, const Reply& news, const std::string& butFor = "");

// Opens a room with the player in it: as its captain, or with a made-up captain.
void OpenRoom(Session& session, const Json& play, const Person* captain, Reply& out);
// Null if the room has no real player any more.
Json* FindRoom(World& world, const Json& roomId);
// Lets the player into another player's room.
void EnterRoom(Session& session, const std::string& roomId, Reply& out);
// The player leaves the room, and the others play on.
void LeaveRoom(Session& session, int how, Reply& out);
void CloseRoom(Session& session, Reply& out);
void CloseRoomForAll(Session& session, Reply& out);
// All rooms of the area's players.
std::vector<Json*> RoomsOfArea(const Session& session);
// Whether somebody sits in a room: then he can't be asked into another one.
bool SitsInRoom(const Session& session, const std::string& gpId);
// The room with the keys that the client reads.
Json DescribeRoom(const Json& room);
// Tells the client the values under these keys of the room.
void TellRoom(const Json& room, std::initializer_list<const char*> keys, Reply& out);

std::size_t Seats(const Json& room);
bool IsFull(const Json& room);
Json* FindMember(Json& room, const std::string& gpId);
// A made-up member of the room, at his present level.
Person PersonIn(World& world, const Json& room, const std::string& gpId);
// A made-up player joins the room, and says so.
void Join(World& world, Json& room, const Person& person, bool isRobot, Reply& out);
void Leave(World& world, Json& room, const std::string& gpId, int how, Reply& out);

// Calls `happen` after so many seconds, if the room still has a real player. All real players in it receive
// the news.
void LaterInRoom(World& world, const Json& room, double seconds,
                 std::function<void(World& world, Json& room, Reply& news)> happen);

// Whether all players but the captain are ready.
bool ArePlayersReady(World& world, const Json& room);
// A made-up captain begins as soon as all players are ready.
void AwaitReady(World& world, const Json& room);
void Begin(World& world, Json& room, Reply& out);
// The battle power of a made-up player in the room. For a guild war, only the heroes count that he can bring.
std::int64_t PowerInRoom(const Session& session, const Json& room, const Person& person);
// Takes the player back to the room after he has seen the end of the battle.
void ReturnToRoom(Session& session, Reply& out);

// Called after a restart of the server, which has lost the events to come: sets new timers for the teams'
// present steps.
void ResumeRooms(World& world);

}  // namespace lordward::server
