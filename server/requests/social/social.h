#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// Friends give and take anew. Gives all of them, for the player.
Json EndFriendDay(Session& session);
// Letters that have come since the player last looked.
void TellNewMail(Session& session, Reply& out);
// What was written to the player while he was away; and now and then somebody says something to all.
void Overhear(Session& session, Reply& out);
// A line for all, also for those who come later.
void SayToAll(const Session& session, const Json& line, Reply& out);
// Whoever isn't there finds it when he comes.
void SayToPlayer(const Session& session, const std::string& gpId, const Json& line);

}  // namespace lordward::server
