#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// The head frames that a player may wear now, beside the plain one: of his victories, and those that he was
// given.
Json FramesOf(const Session& session);
bool MayWear(const Session& session, const Json& frame);

// Frames that were given with other things leave the bag, and can be worn for as long as their rows say.
void HangFrames(Session& session, Reply& out);

// Whose frame's time is over wears the plain one again.
void TakeDownFrames(Session& session);

}  // namespace lordward::server
