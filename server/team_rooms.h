#pragma once

#include <functional>
#include <string>

#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

// The room of a player and the made-up people who play with him. It lies in his data, under "teamRoom"; its
// first keys are those that the client knows.
enum RoomStatus { Gathering = 0, BanHeroes = 5, LiningUp = 10, Fighting = 20, Matching = 30 };

// Of the player who asks; refuses the request where he is in none.
Json& RoomOf(const Session& session);
// Refuses whoever is in a room already.
void RefuseInTeam(const Session& session);

// Opens a room with the player in it, alone or in somebody else's.
void OpenRoom(Session& session, const Json& play, const Person* captain, Reply& out);
void CloseRoom(Session& session, Reply& out);
// As the client reads it.
Json DescribeRoom(const Json& room);
// Tells of these keys.
void TellRoom(const Json& room, std::initializer_list<const char*> keys, Reply& out);

std::size_t Seats(const Json& room);
bool IsFull(const Json& room);
Json* FindMember(Json& room, const std::string& gpId);
// He sits down, and says so.
void Join(World& world, Json& player, const Person& person, bool isRobot, Reply& out);
void Leave(Json& room, const std::string& gpId, int how, Reply& out);

// After so many seconds, if the player is still in this room.
void LaterInRoom(Session& session, double seconds,
                 std::function<void(World& world, Json& player, Reply& out)> happen);

// The members choose their heroes: the others at once, one after the other.
void BeginLineUp(Session& session, Reply& out);
// How many heroes a member may put up: in a copy, all share one line-up.
int HeroLimit(const World& world, const Json& room, const std::string& gpId);
Json& TeamOf(Json& room, const std::string& gpId);
// One of the player's heroes in a pit.
Json PlacedHero(const Json& owned, std::int64_t pit);
void TellTeams(const Json& room, bool isUpdate, Reply& out);

// All are ready: they fight, or look for somebody to fight first.
void BeginTeamBattle(Session& session, Reply& out);

// After the server was away: what was to happen in the rooms is forgotten.
void ResumeRooms(World& world);

}  // namespace lordward::server
