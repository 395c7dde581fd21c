#pragma once

#include "server/line_ups.h"
#include "server/requests/guild/guild.h"

namespace lordward::server {

// Empty without a guild.
std::string GuildName(const Session& session);

// The line-up that he has saved for a play, or else his strongest heroes.
LineUp GuildFighters(const Json& player, int playId, const World& world);

// The other members fight the guild's boss, too: what they have done by now.
void FightMeanwhile(Session& session);

// What the player has achieved brings the whole guild a gift.
void BringGift(Session& session, Reply& out);

// What the guild has won from its boss: [{"type", "num"}].
Json& Warehouse(Json& guild);
void AddToWarehouse(Json& guild, const std::vector<Item>& items);
// Refuses what isn't there.
void TakeFromWarehouse(Json& guild, const std::vector<Item>& items);

// Whether a player decides who joins. Whoever hasn't come for a week doesn't.
bool HasOfficer(World& world, const Json& guild);

// The boxes that the player has earned in his guild today and not taken come by mail: those of the guild's
// activity, and of his fights with its boss.
void PayBoxes(Session& session);

// The activity among the items is the guild's, and opens its boxes of the day; gives the others.
std::vector<Item> RaiseActivity(Session& session, const std::vector<Item>& items, Reply& out);

// Pays those members of a guild who were there on the day of the war that ends.
void PayWar(std::vector<Session>& players);
// What the last war has brought and the player hasn't claimed comes by letter.
void PayWarRewardsLeft(Session& session);
// It has dissolved.
void LeaveWar(const Session& session, const std::string& guild);

// What the guild's technology adds to an amount of what `prop` names: see GameConfigTechnologyLevel.
std::int64_t GuildBonus(const Session& session, int prop, std::int64_t amount);

// Ends the draws of the warehouse whose time is over. What the player has won comes in a letter.
void SettleLots(Session& session, Reply& out);

// Members of the player's guild who sit in no player's team: those who are made up, and the others who are
// there and could attack a point.
std::vector<const Person*> FreePeople(const Session& session);
std::vector<std::string> FreePlayers(const Session& session);

// Made-up captains of the player's guild who are about to attack a point, as the list of rooms tells them.
Json WarRooms(const Session& session);
// Refuses whoever can't fight in the team of such a room.
void RefuseAttack(const Session& session, const Json& room);
// Of the heroes whom the player brings.
std::int64_t PowerInWar(const Session& session);
// Into a team that attacks a point; without a captain it is the player's own.
void OpenWarRoom(Session& session, const std::string& pointId, const Person* captain, Reply& out);
// The point may change hands while the team gathers: its members see whom they would fight now.
void WatchWarPoint(World& world, const Json& room);
// Whoever leaves the guild fights for it no more.
void LeaveWarRoom(Session& session, Reply& out);
// All who sit in the player's room fight, each with the line-up that he has saved.
void BeginWarBattle(Session& session, Reply& out);

}  // namespace lordward::server
