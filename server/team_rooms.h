#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game_config_team_chapter.pb.h"
#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

// A room and those who play in it: players, and made-up people in the other seats. It lies in the data of one
// of the players, under "teamRoom"; the others have his id there. Its first keys are those that the client
// knows.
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

// A quest of a team against monsters, not an arena.
bool IsCopy(const Json& room);
TeamChapterEntity CopyOf(const World& world, const Json& room);
// Each has its days.
bool IsOpenToday(const World& world, const TeamChapterEntity& copy);

// Of the player who asks; refuses the request where he is in none.
Json& RoomOf(const Session& session);
// Refuses whoever is in a room already.
void RefuseInTeam(const Session& session);
// All who really play in it hear of it, but for the one who gets it with his answer.
void TellPlayers(World& world, const Json& room, const Reply& news, const std::string& butFor = "");

// Opens a room with the player in it, alone or in a made-up captain's.
void OpenRoom(Session& session, const Json& play, const Person* captain, Reply& out);
// Null when nobody plays in it.
Json* FindRoom(World& world, const Json& roomId);
// Into the room of another player.
void EnterRoom(Session& session, const std::string& roomId, Reply& out);
// The others play on without him.
void LeaveRoom(Session& session, int how, Reply& out);
void CloseRoom(Session& session, Reply& out);
void CloseRoomForAll(Session& session, Reply& out);
// Of the area's players.
std::vector<Json*> RoomsOfArea(const Session& session);
// Whoever does comes into no other.
bool SitsInRoom(const Session& session, const std::string& gpId);
// As the client reads it.
Json DescribeRoom(const Json& room);
// Tells of these keys.
void TellRoom(const Json& room, std::initializer_list<const char*> keys, Reply& out);

std::size_t Seats(const Json& room);
bool IsFull(const Json& room);
Json* FindMember(Json& room, const std::string& gpId);
// One of the made-up people in it, as far as he has come.
Person PersonIn(World& world, const Json& room, const std::string& gpId);
// He sits down, and says so.
void Join(World& world, Json& room, const Person& person, bool isRobot, Reply& out);
void Leave(World& world, Json& room, const std::string& gpId, int how, Reply& out);

// After so many seconds, if there is still somebody who plays in it. All of them hear the news.
void LaterInRoom(World& world, const Json& room, double seconds,
                 std::function<void(World& world, Json& room, Reply& news)> happen);

// Whether all but the captain have said so.
bool ArePlayersReady(World& world, const Json& room);
// A made-up captain begins as soon as they are.
void AwaitReady(World& world, const Json& room);
void Begin(World& world, Json& room, Reply& out);
// What a made-up person is worth there: in a war, only what he can bring counts.
std::int64_t PowerInRoom(const Session& session, const Json& room, const Person& person);
// Each player is back there once he has seen the end of the battle.
void ReturnToRoom(Session& session, Reply& out);

// After the server was away: what was to happen in the rooms is forgotten.
void ResumeRooms(World& world);

}  // namespace lordward::server
