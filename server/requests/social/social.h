#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// Begins a new day of gifts between friends. Returns all friends, for the player's client.
Json EndFriendDay(Session& session);
// Tells the player of letters that have come since he last looked.
void TellNewMail(Session& session, Reply& out);
// Sends the player the lines that others wrote to him while he was away. Now and then a made-up player says
// something to all.
void Overhear(Session& session, Reply& out);
// Says a line to all players, also to those who come later.
void SayToAll(const Session& session, const Json& line, Reply& out);
// Says a line to a player; if he isn't online, he gets it when he comes.
void SayToPlayer(const Session& session, const std::string& gpId, const Json& line);

}  // namespace lordward::server
