#pragma once

namespace lordward {

class JsonValue;

// The end of the login, for an old player as for a new one: takes the player's data out of the reply and
// opens the main scene. False when the data can't be used.
bool EnterMainScene(const JsonValue& reply);

}  // namespace lordward
