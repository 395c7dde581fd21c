#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// The head frames that the player may wear now, beside the plain one: those for his victories, and those that
// he was given.
Json FramesOf(const Session& session);
bool MayWear(const Session& session, const Json& frame);

// Moves head frames that the player was given from his bag to his list of frames. Each can be worn for as
// long as its row says.
void HangFrames(Session& session, Reply& out);

// Puts the plain frame on a player whose frame has expired.
void TakeDownFrames(Session& session);

}  // namespace lordward::server
