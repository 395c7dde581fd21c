#pragma once

#include "server/line_ups.h"
#include "server/requests/guild/guild.h"

namespace lordward::server {

// The name of the player's guild; empty without one.
std::string GuildName(const Session& session);

// The line-up that a player has saved for a play, or else his strongest heroes.
LineUp GuildFighters(const Json& player, int playId, const World& world);

// Catches up on the fights of made-up members against the guild's boss.
void FightMeanwhile(Session& session);

// Brings the whole guild a gift for something that the player has achieved.
void BringGift(Session& session, Reply& out);

// The items that the guild has won from its boss: [{"type", "num"}].
Json& Warehouse(Json& guild);
void AddToWarehouse(Json& guild, const std::vector<Item>& items);
// Refuses the request if the warehouse hasn't got the items.
void TakeFromWarehouse(Json& guild, const std::vector<Item>& items);

// Whether a real player decides who may join the guild. Officers who haven't played for a week don't count.
bool HasOfficer(World& world, const Json& guild);

// Sends by mail the boxes that the player has earned in his guild today and not claimed: those for the
// guild's activity, and those for his fights with its boss.
void PayBoxes(Session& session);

// Adds the activity among the items to the guild's activity, which opens its boxes of the day. Returns all
// other items.
std::vector<Item> RaiseActivity(Session& session, const std::vector<Item>& items, Reply& out);

// Pays members of a guild for the war that ends. `players` are those who were there on its day.
void PayWar(std::vector<Session>& players);
// Sends the last war's rewards by mail, if the player hasn't claimed them.
void PayWarRewardsLeft(Session& session);
// Takes a dissolved guild out of the war.
void LeaveWar(const Session& session, const std::string& guild);

// How much the guild's technology adds to an amount. `prop` names the kind of amount: see
// GameConfigTechnologyLevel.
std::int64_t GuildBonus(const Session& session, int prop, std::int64_t amount);

// Ends the warehouse's lots whose time is over. The items that the player has won come by mail.
void SettleLots(Session& session, Reply& out);

// Members of the player's guild who are in no real player's team: the made-up ones, and the real ones who are
// online and could attack a point.
std::vector<const Person*> FreePeople(const Session& session);
std::vector<std::string> FreePlayers(const Session& session);

// The rooms of made-up captains of the player's guild who are about to attack a point, as the list of rooms
// shows them.
Json WarRooms(const Session& session);
// Refuses a player who can't fight in the team of such a room.
void RefuseAttack(const Session& session, const Json& room);
// The battle power of the heroes that the player brings to the war.
std::int64_t PowerInWar(const Session& session);
// Opens a room for a team that attacks a point; without a captain it is the player's own.
void OpenWarRoom(Session& session, const std::string& pointId, const Person* captain, Reply& out);
// Watches the attacked point while the team gathers: it may change hands, and the team sees whom it would
// fight now.
void WatchWarPoint(World& world, const Json& room);
// Takes the player out of his team for the war when he leaves the guild.
void LeaveWarRoom(Session& session, Reply& out);
// Begins the battle for the point. All members of the room fight, each with the line-up that he has saved.
void BeginWarBattle(Session& session, Reply& out);

}  // namespace lordward::server
